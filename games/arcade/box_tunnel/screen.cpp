// What lies over the tunnel, and what the buttons do.
#include "games/arcade/box_tunnel/screen.h"

#include "engine/scene/holds_time.h"
#include "games/arcade/box_tunnel/flash.h"
#include "games/arcade/box_tunnel/hud.h"
#include "games/arcade/box_tunnel/panels.h"
#include "games/arcade/box_tunnel/scenes.h"
#include "games/common/bar_value.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::box_tunnel {
namespace {

using ui::Corner;
using ui::Style;

/// Light words with a dark edge, which stand on nothing.
void outline(Label& label) {
    label.style.outline = 7;
    label.wraps = false;
}

// One image over the whole screen with three strengths of the same flash, chosen by state name.
// Its tint starts clear, so nothing shows until a clip plays.
void make_flash(Object& screen) {
    constexpr float most = 0.5f;
    // Begins at its peak with no fade in, then falls to 0 within the given time.
    const auto flash = [](float peak, float seconds) {
        return std::make_shared<const Clip>(
            Clip(seconds).alpha<Image>({{0, peak}, {seconds, 0, ease::out_quad}}));
    };
    // With most at 0.5 the peaks are 0.175, 0.35 and 0.5; the stronger the flash, the longer it
    // lasts.
    static const auto little = flash(most * 0.35f, 0.2f), middle = flash(most * 0.7f, 0.3f),
                      full = flash(most, 0.35f);
    Object& image = ui::image(screen, "Flash").fill().with([](Image& picture) {
        picture.tint = Color::clear;
        picture.keep_proportions = false;
        picture.covers_screen = true;
        // The image covers everything, so without this it could swallow presses meant for the
        // buttons.
        picture.takes_presses = false;
    });
    image.add<Animator>().state("little", little).state("middle", middle).state("full", full);
    image.add<zr_Showwave>().Vignette = hub::picture("box_tunnel", "vignette");
}

// Fills both places in GameModeScore: 0 gets the points and the progress bar with the gem, 1 the
// running score and the number that pops up. Parts that others must change later are handed to
// game, hud or style on the way.
void make_scores(Object& screen, zr_GameManager& game, zr_Stylish& style, zr_UIManager& hud) {
    static const auto bump =
        std::make_shared<const Clip>(Clip(0.25f).scale({{0, 1}, {0.08f, 1.2f, ease::out_quad}, {0.25f, 1}}));

    Object& picks = ui::box(screen, "PickUpScore").fill();
    game.GameModeScore[0] = picks;
    Label& points = add_bar_value(picks, "得分", "ScoreText", 0);
    hud.ScoreText = points;
    // add_bar_value returns just the number, so its box is reached through the parent; this relies
    // on the number lying directly in that box.
    hud.ScoreBox = points.object().parent();
    hud.PointScoreAnim = points.object().add<Animator>().state("Point", bump);

    Object& track =
        ui::plate(picks, "ScoreUI").size(640, 60).at(Corner::top, {30, -42}).with([&](RoundBox& box) {
            // Half of the plate's height of 60, which makes its ends round.
            box.radius = 30;
            box.border = 5;
            box.border_color = look::ink;
            box.takes_presses = false;
            style.FillImageBack = box;
        });
    hud.ScoreUI = track;
    // 552 wide and 14 from the right end, it leaves 74 of the plate's 640 free at the left. The
    // gem takes 68 of those, as it is 112 wide and sticks out by 44.
    auto bar = ui::progress(track, "FilledScoreImg", 0).size(552, 34).at(Corner::right, {-14, 0});
    bar.object().need<RoundBox>().set_color(look::ink);
    game.FilledScoreImg = bar.part();
    // Found by name inside what ui::progress built, so the name has to match the child there.
    RoundBox& filling = bar.object().at("Filling").need<RoundBox>();
    filling.border = 5;  // the plate has its colour
    filling.border_color = look::ink;
    style.FillImage = filling;
    ui::image(track, "Item", hub::picture("box_tunnel", "gem"))
        .size(112, 112)
        .at(Corner::left, {-44, 0})
        ->takes_presses = false;

    Object& lasts = ui::box(screen, "FreeScore").fill();
    game.GameModeScore[1] = lasts;
    game.ProgresiveScoreText = add_bar_value(lasts, "得分", "ProgresiveScoreText", 0);
    // Replaces the plain 0, so the number has six digits from the start.
    game.ProgresiveScoreText->set_text("000000");
    // Pops from 0.7 to 1.1 and settles at 1, whole until 0.3 s and gone at 0.6 s. The label itself
    // starts with alpha 0, so it is unseen before its first play.
    static const auto rise = std::make_shared<const Clip>(
        Clip(0.6f).alpha<Label>({{0, 1}, {0.3f, 1}, {0.6f, 0}}).scale({{0, 0.7f}, {0.15f, 1.1f}, {0.6f, 1}}));
    Label& risen = ui::number(lasts, "ScorePAnim", "", 92, Color::white.with_alpha(0))
                       .size(600, 110)
                       .at(Corner::top, {0, -44})
                       .with(outline);
    game.ScorePAnim = risen.object().add<Animator>().state("point", rise);
}

void make_texts(Object& screen, zr_GameManager& game, zr_Stylish& style, zr_UIManager& hud) {
    // The pause window looks this group up by its name, so it has to exist, with this name, before
    // make_pause_window runs.
    Object& names = ui::box(screen, "LevelNames").fill();
    game.LevelText = ui::title(names, "LevelText", "")
                         .size(1000, 130)
                         .at(Corner::top, {0, -156})
                         .with([](Label& label) {
                             outline(label);
                             label.style.size = 104;
                         })
                         .part();
    // The same label goes to both: the game writes its words, the style its colour.
    style.LevelText = game.LevelText;
    game.SubLevelText = ui::title(names, "SubLevelText", "", Color::white)
                            .size(1000, 110)
                            .at(Corner::top, {0, -270})
                            .with(outline)
                            .part();

    Object& ground = ui::plate(screen, "Instruction").size(900, 96).at(Corner::bottom, {0, 12});
    hud.InstructionGround = ground.need<RoundBox>();
    // Ground and text both start with alpha 0, so the instruction is there but unseen until their
    // colours change.
    hud.InstructionGround->set_color(Color::white.with_alpha(0));
    hud.InstructionGround->takes_presses = false;
    // The line is asked for under the menu's scene name, not under that of the scene being built.
    hud.InstructionText =
        ui::text(ground, "InstructionText", how_to_play(menu_scene).line, 48, Color::black.with_alpha(0))
            .fill({20, 0, 20, 0})
            .part();

    // Zero seconds long: it puts alpha at 0 at once.
    static const auto hidden = std::make_shared<const Clip>(Clip(0).alpha<Label>({{0, 0}}));
    static const auto coming = std::make_shared<const Clip>(
        Clip(0.15f).alpha<Label>({{0, 0}, {0.15f, 1}}).scale({{0, 0.6f}, {0.15f, 1}}));
    // Holds alpha at 1 as well as bumping the size, so a bump that cuts into the fade in still
    // shows the words whole.
    static const auto pum = std::make_shared<const Clip>(
        Clip(0.2f).alpha<Label>({{0, 1}}).scale({{0, 1}, {0.07f, 1.4f, ease::out_quad}, {0.2f, 1}}));
    static const auto going = std::make_shared<const Clip>(Clip(0.2f).alpha<Label>({{0, 1}, {0.2f, 0}}));
    Label& combo = ui::number(screen, "ComboText", "", 100, look::spark)
                       .size(700, 140)
                       .at(Corner::right, {-40, 250})
                       .with(outline);
    combo.object().add<zr_StreakManager>([&](zr_StreakManager& streak) {
        streak.ComboText = combo;
        // The switch "show" leads to Show from Hidden or Hide, and to Hide from Show or Pum. Hide
        // doesn't go back to Hidden by itself, hence the second way into Show. No switch leads to
        // Pum: it has to be played by name.
        streak.Anim = combo.object()
                          .add<Animator>()
                          .state("Hidden", hidden)
                          .state("Show", coming)
                          .state("Pum", pum)
                          .state("Hide", going)
                          .start_in("Hidden")
                          .on_switch("show", true, "Show", "Hidden")
                          .on_switch("show", true, "Show", "Hide")
                          .on_switch("show", false, "Hide", "Show")
                          .on_switch("show", false, "Hide", "Pum");
    });
}

// Starts hidden and is shown through BeginAnim. Its buttons call straight into the game.
void make_begin_screen(Object& screen, zr_GameManager& game, zr_UIManager& hud) {
    Object& begin = ui::box(screen, "BeginScreen").fill().hidden();
    hud.BeginAnim = add_show_animation(begin);
    Object& start = ui::button(begin, "StartButton", "开始", Style::good)
                        .size(620, 190)
                        .at(Corner::centre, {0, 60})
                        .click([&game] { game.StartGame(); });
    // The words are a child of the button named "Text", enlarged here to suit its height of 190.
    start.at("Text").need<Label>().style.size = 92;
    ui::icon_button(begin, "HomeButton", "home", Style::plain)
        .at(Corner::top_right, {-28, -24})
        .click([&game] { game.Quit(); });
}

/// Words of several sizes, one below the other.
Label& figures(Object& parent, const char* name, vec2 size) {
    // The label gets the plain name and its background the name with "Ground" added, so the two
    // can be told apart in the tree.
    Object& well = ui::well(parent, std::string(name) + "Ground").size(size).at(Corner::top, {0, -110});
    return ui::text(well, name, "", 50).fill({20, 14, 20, 14}).with([](Label& label) {
        label.style.line_height = 1.15f;
        // Keeps the first line in place however many lines the text has.
        label.vertical = Label::Vertical::top;
    });
}

// Needs game.Settlement, which is used here without a test. Most of the parts go to hud, which
// fills in the numbers after a run.
void make_end_screen(Object& screen, zr_GameManager& game, zr_UIManager& hud) {
    Object& end = ui::box(screen, "GameOverScreen").fill().hidden();
    hud.MenuAnim = add_show_animation(end);
    // Names this screen as what lies behind the result panel, so the two needn't be seen at once.
    game.Settlement->object().add<ShowsAlone>([&](ShowsAlone& it) { it.behind = end; });
    Object& card = ui::card(end, "Card").size(1240, 920).at(Corner::centre, {0, -30});
    ui::banner(card, "Title", "游戏结束");

    hud.GameOverScoreText = figures(card, "GameOverScoreText", {1140, 300});
    // Three wells of 364 and two gaps of 24 make exactly 1140. The top at 434 leaves 24 below the
    // score, which starts at 110 and is 300 high.
    Object& others = ui::row(card, "Others", 24).size(1140, 230).at(Corner::top, {0, -434});
    Object& level = ui::well(others, "Level").size(364, 230);
    ui::text(level, "Caption", "关卡").at(Corner::top, {0, -13}).size(330, 66);
    hud.LevelGameOverText =
        ui::number(level, "LevelGameOverText", "1", 125).at(Corner::bottom, {0, 14}).size(330, 146).part();
    hud.BestScoreText = figures(others, "BestScoreText", {364, 230});
    hud.LastScoreText = figures(others, "LastScoreText", {364, 230});

    hud.NewHighScoreBox = ui::icon(card, "NewHighScoreBox", "trophy", look::warm_low)
                              .size(170, 170)
                              .at(Corner::top_right, {-110, -170})
                              .hidden()
                              .object();

    // Again 1140 in all: 340 + 340 + 412 and two gaps of 24. A change to one width has to be made
    // up by another.
    Object& buttons = ui::row(card, "Buttons", 24).size(1140, 150).at(Corner::bottom, {0, 44});
    ui::button(buttons, "HomeButton", "主菜单", Style::quiet).size(340, 150).click([&game] { game.Quit(); });
    ui::button(buttons, "ResultButton", "排行榜", Style::accent).size(340, 150).click([&game] {
        game.ShowLoaderboard();
    });
    ui::button(buttons, "AgainButton", "再来一次", Style::good).size(412, 150).click([&hud] {
        hud.OnPlayAgain();
    });

    // Appears within 0.2 s, stands until 1.6 s, then fades while it grows to 1.2.
    static const auto cheer = std::make_shared<const Clip>(
        Clip(2)
            .alpha<Group>({{0, 0}, {0.2f, 1}, {1.6f, 1}, {2, 0}})
            .scale({{0, 0.3f}, {0.35f, 1, ease::out_back}, {1.6f, 1}, {2, 1.2f}}));
    Object& news = ui::plate(end, "NewHighScoreAnim").size(760, 132).at(Corner::bottom, {0, 10}).hidden();
    news.need<RoundBox>().takes_presses = false;
    ui::icon(news, "Icon", "trophy", look::gold).size(96, 96).at(Corner::left, {60, 0});
    ui::title(news, "Text", "新纪录！", look::gold).fill({140, 0, 40, 0});
    // The clip fades a Group, so this component has to be here; through it the plate, icon and
    // words fade as one. Taking no presses leaves them to the buttons underneath.
    news.add<Group>().takes_presses = false;
    hud.NewHighScoreAnim = news.add<Animator>().state("show", cheer);
}

// Has to run after make_texts, because it looks up "LevelNames" on the screen. The window holds
// two pages on one card, and hud changes between them by number.
void make_pause_window(Object& screen, zr_GameManager& game, zr_UIManager& hud) {
    static const auto change = std::make_shared<const Clip>(
        Clip(0.4f).scale({{0, 1}, {0.2f, 0.85f, ease::in_quad}, {0.4f, 1, ease::out_back}}));
    Object& window = ui::veil(screen, "PauseWindow").hidden();
    // Added switched off, so that time isn't held just because the window has been built.
    window.add<HoldsTime>([](HoldsTime& hold) { hold.set_enabled(false); });
    window.add<ShowsAlone>([&](ShowsAlone& it) { it.behind = screen.at("LevelNames"); });
    game.PauseAnim = add_show_animation(window);
    Object& card = ui::card(window, "Card").size(880, 760).at(Corner::centre, {0, -30});
    hud.PMWindows = card.add<Animator>().state("change", change);
    // The window holds time while it is in use; a clip that ran on game time would stand still
    // then.
    hud.PMWindows->set_real_time(true);
    ui::banner(card, "Title", "休息一下").size(640, 156);

    // The order of the calls is the page's number: Choices becomes 0 and Options 1, which the
    // calls of ChangePauseWindow below rely on.
    const auto page = [&](const char* name) -> Object& {
        Object& made = ui::column(card, name, 28).fill({40, 40, 40, 100});
        hud.PauseWindows.emplace_back(made);
        return made;
    };
    Object& choices = page("Choices");
    constexpr vec2 size{640, 150};
    // The same call as the pause button's, so Pause has to work both ways.
    ui::button(choices, "ResumeButton", "继续", Style::good).size(size).click([&game] { game.Pause(); });
    ui::button(choices, "OptionsButton", "选项", Style::accent).size(size).click([&hud] {
        hud.ChangePauseWindow(1);
    });
    ui::button(choices, "HomeButton", "主菜单", Style::quiet).size(size).click([&game] { game.Quit(); });

    Object& options = page("Options");
    // Puts away the second page alone, so the window first opens with the choices.
    options.set_active(false);
    // The labels and the slider are kept by hud, which has to bring them up to date when a setting
    // changes.
    hud.QualityText = add_option(options, "QualityButton", "画质", [&hud] { hud.SetQuality(); });
    hud.AudioEnableText = add_option(options, "AudioButton", "声音", [&hud] { hud.SetAudioEnable(); });
    hud.VolumeSlider = add_volume(options, [&hud](float value) { hud.SetVolume(value); });
    ui::button(options, "BackButton", "返回", Style::quiet).size(460, 120).click([&hud] {
        hud.ChangePauseWindow(0);
    });
}

}  // namespace

// Builds the whole canvas and wires it up. The buttons keep references to game and hud, so both
// have to live as long as the screen does. The hud is added before the parts, since each of them
// fills in some of its fields.
void make_screen(zr_GameManager& game, zr_Stylish& style) {
    Object& screen = ui::canvas("Screen");
    make_flash(screen);
    zr_UIManager& hud = screen.add<zr_UIManager>();
    make_scores(screen, game, style, hud);
    make_texts(screen, game, style, hud);
    // Stands in the same corner and at the same offset as the begin screen's home button, so it
    // starts hidden and the two must not show together.
    hud.PauseButton = ui::icon_button(screen, "PauseButton", "pause", Style::plain)
                          .at(Corner::top_right, {-28, -24})
                          .click([&game] { game.Pause(); })
                          .hidden()
                          .object();
    make_begin_screen(screen, game, hud);
    make_end_screen(screen, game, hud);
    make_pause_window(screen, game, hud);
}

}  // namespace vt::box_tunnel
