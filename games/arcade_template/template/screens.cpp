/*
 * Builds the canvas of the game and switches its parts between title, run and result.
 * build_screens makes the parts and stores them in the references of Screens, with the button
 * handlers calling back into it; the Show methods then only turn those parts on and off and
 * animate them. What has to fade behind a window lies in the front box, whose Group step_back
 * controls, while header and windows lie directly on the canvas. The show_ methods remember the
 * last numbers, so that they can be called often without rebuilding texts.
 */
#include "games/arcade_template/template/screens.h"

#include <cmath>
#include <utility>

#include "engine/motion/tween.h"
#include "engine/ui/make_part.h"
#include "games/common/how_to_play_plate.h"
#include "games/common/parts.h"
#include "games/common/texts.h"
#include "games/common/title_blocks.h"
#include "hub/game.h"

namespace vt::arcade_template {
namespace {

constexpr float edge = 40;         // between what lies at the screen's edge and the edge
constexpr float big_button = 310;  // starts a run
constexpr vec2 score_in_play{0, -120};
constexpr vec2 score_at_end{0, -40};  // from the middle of the result

// ---- the header

Ref<Label> add_value(Object& header, const char* name, const char* icon, Color tint, float x) {
    Object& counter = ui::counter(header, name, icon, tint).at(ui::Corner::top_left, {x, -edge});
    return counter.at("Value").need<Label>();
}

void add_header(Screens& screens, Object& canvas) {
    Object& header = ui::box(canvas, "Header").fill().keep(screens.header);
    screens.coinText = add_value(header, "Coins", "gold_coin", Color::white, edge);
    screens.bestScore = add_value(header, "Best", "trophy", look::gold, edge + 300);
}

// ---- the buttons

/// Those that begin a run: on the title, and in the row of the result.
void add_run_buttons(Screens& screens, Object& front) {
    // The offset includes half the button, 40 + 155 = 195, whereas the row below is placed by the
    // screen's bottom and needs only the edge.
    ui::icon_button(front, "Play", "play", ui::Style::good)
        .at(vec2(0.5f, 0), {0, edge + big_button / 2})
        .keep(screens.playBtn)
        .click([&screens] { screens.StartGame(); });
    enlarge(*screens.playBtn, big_button);

    ui::row(front, "ResultButtons", 50)
        .size(1400, big_button)
        .at(ui::Corner::bottom, {0, edge})
        .keep(screens.resultButtons);
    ui::icon_button(*screens.resultButtons, "Restart", "retry", ui::Style::good)
        .keep(screens.restartBtn)
        .click([&screens] { screens.RestartGame(); });
    enlarge(*screens.restartBtn, big_button);
}

/// To the characters and to the settings.
void add_menu(Screens& screens, Object& front, bool has_settings) {
    Object& menu = ui::box(front, "MenuButtons").fill().keep(screens.menuButtons);
    Object& characters = ui::icon_button(menu, "Characters", "shop", ui::Style::accent)
                             .at(ui::Corner::bottom_left, {edge, edge})
                             .click([&screens] { screens.ShowCharacterSelectionScene(); });
    enlarge(characters, 220);
    // Without settings only this button is left out; build_screens makes the window regardless.
    if (!has_settings) return;
    ui::icon_button(menu, "Settings", "settings", ui::Style::plain)
        .at(ui::Corner::top_right, {-edge, -edge})
        .click([&screens] { screens.ShowSettingsUI(); });
}

// ---- the gift

Object& add_gift_button(Screens& screens, Object& front) {
    // The clear box carries the Button, so that picture, plate and the gap between them make one
    // target. The plate takes no presses of its own.
    Object& button = ui::make<RoundBox>(front, "DailyReward", vec2(400, 330))
                         .with([](RoundBox& box) { box.set_color(Color::clear); })
                         .at(ui::Corner::bottom_right, {-edge, edge});
    ui::icon(button, "Box", "gift_red").size(240, 240).at(vec2(0.5f, 1), {0, -120});
    ui::plate(button, "Plate").size(400, 92).at(ui::Corner::bottom).with([](RoundBox& box) {
        box.radius = 46;
        box.takes_presses = false;
    });
    ui::number(button.at("Plate"), "Text", "", 44, Color::white)
        .fill({20, 0, 20, 0})
        .keep(screens.dailyRewardBtnText);
    button.add<Button>([&](Button& it) {
        it.sounds = true;
        it.on_click_do([&screens] { screens.GrabDailyReward(); });
    });
    return button;
}

// ---- the result

/// A block like those of the title, beside the picture of the run's end where there is one.
Object& add_result(Screens& screens, Object& front, const Variant& variant) {
    constexpr vec2 size{620, 400};
    const bool tight = variant.title_at_end;  // it just fits between the title and the buttons
    const bool in_the_middle = tight || variant.shows_picture;
    // The first two heights count from the middle of the screen, the last from its top: with
    // neither title nor picture the row sits 390 below the top edge.
    const float height = tight ? 10 : in_the_middle ? 40 : -390;
    Object& row =
        ui::row(front, "Middle", 70).size(1900, 540).at(vec2(0.5f, in_the_middle ? 0.5f : 1), {0, height});
    // Made before the block, so it comes first in the row. Without a picture shareUI stays empty,
    // which step_back checks for.
    if (variant.shows_picture) screens.shareUI = add_share_ui(row);
    Object& block = ui::make<RoundBox>(row, "Result", size).with([&](RoundBox& box) {
        ui::raise(box, ui::Style::accent);
        box.radius = 80;
        box.lip = 20;
    });
    ui::text(block, "Caption", "得分", 64, Color::white)
        .at(ui::Corner::top, {0, -26})
        .size(400, 90)
        .with([](Label& label) { label.style.weight = Weight::bold; });
    ui::banner(block, "NewBest", "新纪录！", ui::Style::warm)
        .size(400, 124)
        .at(vec2(0.5f, 0), {0, tight ? 40 : -16})
        .keep(screens.newBestScore);
    screens.newBestScore->transform().set_local_degrees({0, 0, -4});
    letter(screens.newBestScore->at("Text").need<Label>(), 7);
    return block;
}

// ---- the settings

Ref<Object> add_switch(Object& card, const char* name, const char* icon, bool on, float x,
                       std::function<void()> toggle) {
    Object& button = ui::icon_button(card, name, icon, on ? ui::Style::good : ui::Style::quiet)
                         .at(vec2(0.5f), {x, 30})
                         .click(std::move(toggle));
    enlarge(button, 220);
    return button;
}

Object& add_settings(Screens& screens, Object& canvas) {
    Object& window = ui::veil(canvas, "Settings").hidden();
    Object& card = ui::card(window, "Card").size(900, 620);
    ui::banner(card, "Title", "设置");
    const auto music = [&screens] { screens.ToggleMusic(); };
    const auto sound = [&screens] { screens.ToggleSound(); };
    // Each switch is a pair of buttons in the same place with the same handler. show_switches
    // leaves one of the two visible, so the look changes by swapping them, not by recolouring.
    screens.musicOnBtn = add_switch(card, "MusicOn", "music", true, -190, music);
    screens.musicOffBtn = add_switch(card, "MusicOff", "music_off", false, -190, music);
    screens.soundOnBtn = add_switch(card, "SoundOn", "sound", true, 190, sound);
    screens.soundOffBtn = add_switch(card, "SoundOff", "sound_off", false, 190, sound);
    ui::text(card, "Music", "音乐", 56).at(vec2(0.5f), {-190, -150});
    ui::text(card, "Sound", "音效", 56).at(vec2(0.5f), {190, -150});
    ui::icon_button(card, "Close", "cross", ui::Style::plain).at(vec2(1, 1), {-20, -20}).click([&screens] {
        screens.HideSettingsUI();
    });
    return window;
}

// Accepts an empty reference, as some parts are not made here: characterSelectionUI, for one, is
// left for others to set.
void show(const Ref<Object>& part, bool on) {
    if (part) part->set_active(on);
}

}  // namespace

// Needs to run before any other method, since those use the references without checking most of
// them. The score is a child of the front box and not of the result plate, because it is shown
// alone during a run and moves onto the plate at the end.
void build_screens(Screens& screens, const Variant& variant, Object* parent) {
    Object& canvas = ui::canvas("Screens", 10, parent);
    Object& front = ui::box(canvas, "Front").fill();
    front.add<Group>();
    screens.mainCanvas = canvas;
    screens.front_ = front;

    screens.title = add_title_blocks(front, hub::title(variant.scene)).at(vec2(0.5f, 1), {0, -285}).object();
    auto plate = add_how_to_play(front, variant.scene).at(vec2(0.5f, 1), {0, -480});
    plate->takes_presses = false;
    plate->radius = 60;
    screens.how_to_play_ = plate.object();
    screens.result_ = add_result(screens, front, variant);
    add_header(screens, canvas);
    ui::text(front, "Score", "0", 190, Color::white)
        .size(700, 240)
        .at(vec2(0.5f, 1), score_in_play)
        .keep(screens.score)
        .with([](Label& label) { letter(label, 16); });
    add_run_buttons(screens, front);
    add_menu(screens, front, variant.has_settings);
    screens.dailyRewardBtn = add_gift_button(screens, front);
    screens.settingsUI = add_settings(screens, canvas);
    screens.rewardUI = add_reward_ui(canvas);
    // Undoes the step back of ShowRewardUI once the player closes the gift.
    screens.rewardUI->closed = [&screens] { screens.step_back(false); };
    // Comes last, so that a game's own parts can build on the finished ones, such as the row of
    // result buttons.
    screens.add_own_parts();
}

// Turns the canvas itself back on, since the character selection turns it off. The place and size
// that ShowGameOverUI gave the score are not put back here; a restart gets a new score label with
// the reloaded scene.
void Screens::Reset() {
    mainCanvas->set_active(true);
    for (const Ref<Object>& part : {characterSelectionUI, header, title, how_to_play_, result_, newBestScore,
                                    playBtn, resultButtons, menuButtons, dailyRewardBtn, settingsUI})
        show(part, false);
    score->object().set_active(false);
}

// Leaves the gift button alone, which has show_gift_button for itself.
void Screens::ShowStartUI() {
    for (const Ref<Object>& part : {header, title, how_to_play_, playBtn, menuButtons}) show(part, true);
    show(resultButtons, false);
    drop_in(*title);
    breathe(*playBtn);
}

// Shows the header too, because a restart goes straight into the run without the title having
// turned it on. The result parts are not touched and have to be hidden already, as Reset does.
void Screens::ShowGameUI() {
    for (const Ref<Object>& part : {title, how_to_play_, playBtn, menuButtons, dailyRewardBtn})
        show(part, false);
    show(header, true);
    score->object().set_active(true);
}

void Screens::ShowGameOverUI() {
    constexpr float seconds = 0.35f;
    show(result_, true);
    ui::pop_up(*result_);
    // The plate has only now become active, so the layout is brought up to date before its world
    // position is read as the target of the score below.
    mainCanvas->need<Canvas>().lay_out();
    show(resultButtons, true);
    show(menuButtons, true);
    for (Button* button : front_->all_in_children<Button>(true)) button->rest(0.5f);  // fingers still play
    Object& points = score->object();
    move_to_world(points, result_->transform().to_world(vec3(score_at_end, 0)), seconds).ease(ease::out_cubic);
    scale_to(points, 1.25f, seconds).ease(ease::out_back);
}

// Has to be paired with HideSettingsUI, which brings the front box back.
void Screens::ShowSettingsUI() {
    ui::open_screen(*settingsUI);
    step_back(true);
}

void Screens::HideSettingsUI() {
    settingsUI->set_active(false);
    step_back(false);
}

void Screens::ShowRewardUI(int reward) {
    step_back(true);
    // The last Close turned the panel off, so it is turned on before the feast begins.
    rewardUI->object().set_active(true);
    rewardUI->Reward(reward);
}

// Takes the entire canvas away, header included, instead of fading the front box as the windows
// do.
void Screens::ShowCharacterSelectionScene() {
    mainCanvas->set_active(false);
    show(characterSelectionUI, true);
}

void Screens::CloseCharacterSelectionScene() {
    mainCanvas->set_active(true);
    show(characterSelectionUI, false);
}

void Screens::step_back(bool back, float seconds) {
    Group& group = front_->need<Group>();
    // Switched at once and not at the end of the fade, so presses stop reaching the front box as
    // soon as a window opens, and work again while it is still fading in.
    group.takes_presses = !back;
    fade_to(group, back ? 0.0f : 1.0f, seconds);
    if (shareUI) shareUI->set_enabled(!back);
}

void Screens::show_values(int points, int best, int coins) {
    const auto set = [](Label& label, int value, int& shown) {
        // Stores the new value while comparing with the old. The remembered values start at -1, so
        // a first 0 is written as well.
        if (value != std::exchange(shown, value)) label.set_text(std::to_string(value));
    };
    set(*score, points, shown_score_);
    set(*bestScore, best, shown_best_);
    set(*coinText, coins, shown_coins_);
}

void Screens::show_new_score() {
    punch_scale(score->object(), 0.3f, 0.25f);
}

void Screens::show_new_best() {
    newBestScore->set_active(true);
    ui::pop_up(*newBestScore);
}

void Screens::ShowShareUI(std::shared_ptr<const Picture> picture) {
    shareUI->ImgTex = std::move(picture);
    shareUI->object().set_active(true);
}

void Screens::show_gift_button() {
    dailyRewardBtn->set_active(true);
    // Forgets the shown second, so that the next show_gift sets text, colour and motion even if
    // the number is the same.
    gift_seconds_.reset();
}

// Works only when the whole second changes, or when the gift falls due. Full days are dropped from
// the display: a wait of 90000 seconds shows 3600, one hour. A wait of 0.5 shows 0 and is not yet
// due, which is why the due state is remembered as -1.
void Screens::show_gift(double wait, std::string_view countdown) {
    constexpr double day = 86400;
    const bool due = wait <= 0;
    const int shown = due ? -1 : static_cast<int>(std::fmod(wait, day));
    if (std::exchange(gift_seconds_, shown) == shown) return;
    std::string caption(due ? "抓住你的奖励!" : countdown);
    // The countdown text has to contain {}; without it find returns npos and replace throws.
    if (!due) caption.replace(caption.find("{}"), 2, long_clock_text(shown));
    dailyRewardBtnText->set_text(caption);
    Object& box = dailyRewardBtn->at("Box");
    due ? rock(box) : rest(box);
    dailyRewardBtnText->set_color(due ? look::spark : Color::white);
}

void Screens::show_switches(bool sound_on, bool music_on) {
    show(soundOnBtn, sound_on);
    show(soundOffBtn, !sound_on);
    show(musicOnBtn, music_on);
    show(musicOffBtn, !music_on);
}

}  // namespace vt::arcade_template
