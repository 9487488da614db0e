/*
 * Runs the screen on which one figure is drawn. At the start it hooks the win sequence to the
 * reader and the next level to the result panel, then fits the camera; each frame it watches for a
 * new screen size and a dead end. A win passes from the animation on the dots to ShowWinUi, which
 * pays hints, records the level, updates the run of unaided figures and then fills the panel. That
 * run and the last helped figure are static, so they outlast the scene, which is loaded anew for
 * each level.
 */
#include "games/level_packs/one_line_selection/one_line_ui_controller_for_game.h"

#include <algorithm>
#include <set>

#include "engine/draw/camera.h"
#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/ui/make_part.h"
#include "games/common/gesture.h"
#include "games/common/notice.h"
#include "games/common/praise.h"
#include "games/level_packs/one_line_selection/one_line_music.h"
#include "games/level_packs/one_line_selection/one_line_picture.h"
#include "games/level_packs/one_line_selection/one_line_player_data.h"
#include "hub/game.h"
#include "hub/resource_manager.h"

namespace vt::one_line {
namespace {

constexpr float side_room = 226;  // for the buttons, in units of the canvas
constexpr float edge_room = 26;   // above and below
constexpr float tip_room = 130;   // below, where a line of words stands
constexpr float around = 0.36f;   // of the outermost dots
constexpr float shine_along_path = 0.75f;
constexpr int praised_after = 3;  // figures in a row
constexpr int figures_to_a_feast = 10;
constexpr float nearest = 1.75f;  // half the height that the camera shows at least

constexpr double held_seconds = 0.4;    // until a held button acts again
constexpr double again_seconds = 0.12;  // and from then on

int world() {
    return OneLine_LevelData::worldSelected;
}
int level() {
    return OneLine_LevelData::levelSelected;
}
std::pair<int, int> here() {
    return {world(), level()};
}

/// What is new in a world, until its first level is crossed.
const char* tip_for(int world) {
    switch (world) {
        case 1:
            return "按住圆点一笔画完，每条线只走一次";
        case 4:
            return "有箭头的线，只能顺着箭头走";
        case 6:
            return "红线上有几个白点，就要走几次";
        default:
            return nullptr;
    }
}

}  // namespace

void HeldDown::on_pointer_down(const PointerEvent&) {
    held_ = true;
    // The first call comes at once, the second after 0.4 s and the others 0.12 s apart, so a
    // button held for 0.7 s acts about four times.
    next_ = Time::now() + held_seconds;
    pressed();
}

void HeldDown::on_frame() {
    if (!held_ || Time::now() < next_) return;
    // Counting from now and not from the missed moment means that a slow frame skips calls instead
    // of making them up in a burst.
    next_ = Time::now() + again_seconds;
    pressed();
}

void OneLine_UIControllerForGame::on_started() {
    UpdateHint();
    go_on_with_music(object());
    settlement->MyDelegate.push_back([this] { LoadNextLevel(); });
    // Set before the figure is read, so that the reader has its callback from the first stroke on.
    reader->completed = [this] { ShowAnimationOnAllNodes(); };
    reader->readJson();
    // This comes before fit_camera, which leaves more room at the bottom when tip_ is set.
    give_tip();
    fit_camera();
    // Only the very first level shows a hand, which drags along the first edge from its start to
    // its end.
    if (world() == 1 && level() == 1 && !reader->edges().empty()) {
        const OneLine_WaysUI& first = *reader->edges().front();
        hand_ = show_hand(*canvas, Gesture::drag, place_on(*canvas, vec3(first.start(), 0)),
                          place_on(*canvas, vec3(first.end(), 0)));
    }
}

void OneLine_UIControllerForGame::on_frame() {
    if (fitted_ != Surface::screen_size()) fit_camera();
    if (hand_ && reader->stroke().started()) destroy(*hand_);
    // Acts only when the state changes. Calling it each frame would start the sound and the tweens
    // over and over.
    if (dead_end->active_self() != reader->stuck()) show_dead_end(reader->stuck());
}

/// Brings the figure as close as the room between the buttons allows.
void OneLine_UIControllerForGame::fit_camera() {
    // Noted before the early return, so that a figure without dots doesn't bring on_frame back
    // here each frame.
    fitted_ = Surface::screen_size();
    if (reader->dots().empty()) return;
    // The bounds start inside out, so the first dot replaces both. The margin around each dot
    // makes them at least 0.72 wide and high, even for dots in one line, and the division below
    // never meets a zero.
    vec2 low(1e9f), high(-1e9f);
    for (const auto& [position, dot] : reader->dots()) {
        low = glm::min(low, vec2(dot->transform().position()) - around);
        high = glm::max(high, vec2(dot->transform().position()) + around);
    }
    const float scale = canvas->need<Canvas>().scale();
    const vec4 insets = Surface::insets();
    // The room is measured in pixels: the insets are added as they are, while the margins, given
    // in canvas units, are multiplied by the scale.
    const vec2 room_low = vec2(insets.x, insets.y) + vec2(side_room, tip_ ? tip_room : edge_room) * scale;
    const vec2 room_high = fitted_ - vec2(insets.z, insets.w) - vec2(side_room, edge_room) * scale;
    const vec2 fits = (room_high - room_low) / (high - low);
    // Pixels for one unit of the world. The tighter direction decides, and the third value keeps
    // small figures from growing too large: on a screen 1080 pixels high it is 540 / 1.75, about
    // 309.
    const float pixels = std::min({fits.x, fits.y, fitted_.y / 2 / nearest});
    Camera& camera = *Camera::main();
    camera.size = fitted_.y / 2 / pixels;
    // The middle of the room is seldom the middle of the screen, so the camera moves the opposite
    // way. With a tip, a scale of 1, no insets and a height of 1080, the room runs from 130 to
    // 1054; its middle is 52 pixels too high, and at 200 pixels a unit the camera goes down by
    // 0.26.
    const vec2 aside = ((room_low + room_high) / 2.0f - fitted_ / 2.0f) / pixels;
    camera.transform().set_position(vec3((low + high) / 2.0f - aside, -10));
}

void OneLine_UIControllerForGame::give_tip() {
    const char* words = tip_for(world());
    if (words && OneLine_PlayerData::instance->LevelCrossedForOneWorld(world()) == 0)
        show_notice(*canvas, words).at(ui::Corner::bottom, {0, 16}).keep(tip_);
}

void OneLine_UIControllerForGame::UpdateHint() {
    hintText->text = std::to_string(OneLine_PlayerData::instance->NumberOfHints);
    stageText->text = "第 " + std::to_string(level()) + " 关";
    packageName->text = OneLine_LevelData::name(world());
}

void OneLine_UIControllerForGame::press_hint() {
    if (reader->finished()) return;
    if (!hints->showHints()) {
        // A refusal always shakes the button, but the words about used-up hints appear only when
        // the count really is below 1.
        shake(*hint_button, 12, 0.25f);
        if (OneLine_PlayerData::instance->NumberOfHints < 1)
            show_notice(*canvas, "提示用完了，带灯泡的关里有", 2.5f);
        return hub::play("OneLineRefused");
    }
    // Remembering this figure makes ShowWinUi set the run back to 0 when it is won.
    helped_ = here();
    UpdateHint();
    punch_scale(hintText->object(), 0.4f, 0.3f);
    // Passes are counted from 1 for the player: with four already made, the words name step 5.
    const std::size_t step = reader->stroke().crossed().size() + 1;
    // Beside the dot where the stroke goes on, towards the middle.
    const vec2 dot = place_on(*canvas, reader->marker->transform().position());
    ui::floating_text(*canvas, dot + vec2(0, dot.y > 0 ? -190 : 110), "从" + std::to_string(step) + "画起",
                      Color::white, 60);
}

void OneLine_UIControllerForGame::undo() {
    // Asked before the stroke is changed, since taking back may leave nothing started. With no
    // stroke there is nothing to take back, and the run goes on.
    if (reader->stroke().started() && !reader->finished()) helped_ = here();
    reader->revertConnection();
}

void OneLine_UIControllerForGame::restart() {
    if (!reader->finished()) helped_ = here();
    reader->resetGame();
}

void OneLine_UIControllerForGame::OpenHomeMode() {
    ResourceManager::GetInstance().LoadSceneAsync("OneLineSelection", false);
}

/// Stays until the stroke can go on again: the button that takes back calls.
void OneLine_UIControllerForGame::show_dead_end(bool stuck) {
    dead_end->set_active(stuck);
    Tween call = scale_to(*undo_button, stuck ? 1.16f : 1.0f, stuck ? 0.4f : 0.15f);
    if (!stuck) return;
    // A stroke that began at a wrong dot can't be saved by one step back, so the words then advise
    // another starting dot.
    dead_end->at("Words").need<Label>().set_text(reader->stroke().begins_well() ? "没路了\n退一步"
                                                                                : "换个点\n开始画");
    call.ease(ease::in_out_sine).repeat(-1, true);
    hub::play("OneLineStuck");
    punch_scale(*dead_end, 0.25f, 0.4f);
}

void OneLine_UIControllerForGame::ShowAnimationOnAllNodes() {
    reader->marker->isEnabled = false;
    if (tip_) tip_->set_active(false);
    for (const auto& [position, dot] : reader->dots()) {
        Object& ring = Object::make("Pulse", reader->object());
        ring.add<OneLine_DotAnimation>([&](OneLine_DotAnimation& pulse) {
                pulse.order_in_layer = marker_order;
                pulse.targetScale = 2.5f;
                pulse.scalingSpeed = 2.5f;
            })
            .setEnableAtPosition(true, dot->transform().position());
    }
    // A light runs along the whole stroke, and each dot hops when it comes by.
    const std::vector<int> path = reader->stroke().crossed();
    std::set<int> hopped;
    for (std::size_t i = 0; i < path.size(); ++i) {
        // The start times are spread over 0.75 s however long the stroke is: four passes light up
        // at 0, 0.19, 0.38 and 0.56 s. An edge passed twice keeps the later time, because shine
        // overwrites the earlier one.
        const float after = shine_along_path * static_cast<float>(i) / static_cast<float>(path.size());
        OneLine_WaysUI& edge = *reader->edges()[static_cast<std::size_t>(path[i])];
        edge.shine(after);
        for (const int dot : {edge.way.startingGridPosition, edge.way.endGridPositon})
            if (hopped.insert(dot).second)
                punch_scale(reader->dots().at(dot)->object(), 0.6f, 0.4f).delay(after);
    }
    ShowWinUi();
}

/// Stores and records the win at once; the panel lets the figure be seen first.
void OneLine_UIControllerForGame::ShowWinUi() {
    OneLine_PlayerData& player = *OneLine_PlayerData::instance;
    // This has to be asked before SetLevelCrossed below; afterwards the level would count as
    // crossed and the gain would never be paid. Winning the same level again pays nothing.
    if (!player.IsLevelCrossed(world(), level()) && OneLine_LevelData::isLevelIsHintLevel(world(), level())) {
        // Worlds count from 1 and the array from 0, so world 3 reads entry 2.
        const int gain = OneLine_LevelData::hintGainForWorld.at(static_cast<std::size_t>(world() - 1));
        player.NumberOfHints += gain;
        player.SaveData();
        UpdateHint();
        ui::floating_text(*hint_button, {-40, -150}, "+" + std::to_string(gain));
    }
    hub::play("OneLineWin");
    player.SetLevelCrossed(world(), level());
    // A win without help lengthens the run, also on a level crossed before. Praise comes at 3, 6,
    // 9 and so on.
    in_a_row_ = helped_ == here() ? 0 : in_a_row_ + 1;
    helped_ = {};
    const bool praised = in_a_row_ > 0 && in_a_row_ % praised_after == 0;
    if (praised) praise_aloud();
    settlement->celebrates = praised || reached_goal();
    settlement->object().set_active(true);
    settlement->SetEndDate(player.GetTotalLevelCrossed(), "dazaz", true, UGUI_Settlement::GameType::PassLevel,
                           UGUI_Settlement::none);
    show_figure_in_result();
    show_progress_in_result();
}

/// Confetti would tire after every short figure.
bool OneLine_UIControllerForGame::reached_goal() {
    // Relies on SetLevelCrossed having run, so that this win is included and the count is at least
    // 1; a 0 would pass the remainder test too.
    const int made = OneLine_PlayerData::instance->LevelCrossedForOneWorld(world());
    return made == 1 || made % figures_to_a_feast == 0 ||
           OneLine_LevelData::isLevelIsHintLevel(world(), level());
}

/// The figure takes the place of the usual picture.
void OneLine_UIControllerForGame::show_figure_in_result() {
    const std::string words = in_a_row_ == 0   ? "画成了"
                              : in_a_row_ == 1 ? "一气呵成"
                                               : "一气呵成 ×" + std::to_string(in_a_row_);
    // Both prompts are dressed alike, so it doesn't matter here which of them the panel shows.
    for (const char* name : {"NewRecord", "PassLevel"}) {
        Object& prompt = settlement->object().at("Ground/Result/WithPrompt").at(name);
        prompt.at("Picture").set_active(false);
        prompt.at("Word").need<Label>().set_text(words);
        ui::make<FigurePicture>(prompt, "Figure", {420, 256})
            .at(ui::Corner::top)
            .with([](FigurePicture& picture) {
                picture.tint = OneLine_ThemeChanger::current.dotColor;
                picture.width = 16;
                picture.show(world(), level());
            });
    }
}

/// How far it is until the next world opens, and then to the last figure of this one.
void OneLine_UIControllerForGame::show_progress_in_result() {
    constexpr int opens_next = OneLine_LevelData::prvLevelToCrossToUnLock;
    const int made = OneLine_PlayerData::instance->LevelCrossedForOneWorld(world());
    // Equality still belongs to the next world, so that the win which reaches the threshold can
    // announce the opening. Beyond it, and in the last world, the bar counts towards all levels of
    // this world.
    const bool towards_next = world() < OneLine_LevelData::worlds && made <= opens_next;
    const int goal = towards_next ? opens_next : OneLine_LevelData::totalLevelsPerWorld;
    std::string words = OneLine_LevelData::name(towards_next ? world() + 1 : world());
    if (!towards_next)
        words += "  " + std::to_string(made) + "/" + std::to_string(goal);
    else if (made == goal)
        words = "“" + words + "”打开了！";
    else
        words = "再画" + std::to_string(goal - made) + "幅，打开“" + words + "”";
    const Object& more = settlement->object().at("Ground/Result/More");
    // With a goal of 20, two figures give 0.1 and are shown as an empty bar, while three give 0.15
    // and are shown as they are.
    const auto share = [goal](int figures) {
        constexpr float seen_as_bar = 0.13f;  // a shorter one looks like a button
        const float done = static_cast<float>(figures) / static_cast<float>(goal);
        return done < seen_as_bar ? 0 : done;
    };
    // The bar is built as it stood before this win and then grows by one figure, once the panel's
    // own wait and another 0.3 s are over.
    Slider& way = ui::progress(*more.parent(), "Way", share(made - 1), ui::Style::warm).size(760, 76).part();
    way.object().set_index_in_parent(more.index_in_parent() + 1);
    ui::text(way.object(), "Words", words, 42).fill();
    change_value(way, share(made - 1), share(made), 0.5f, [&way](float now) {
        way.set_value(now);
    }).delay(settlement->wait + 0.3f);
}

void OneLine_UIControllerForGame::LoadNextLevel() {
    // The last level leads back to the selection, so levelSelected never passes the end of a
    // world.
    if (level() == OneLine_LevelData::totalLevelsPerWorld) return OpenHomeMode();
    // The number is static, and the newly loaded scene finds its level through it.
    ++OneLine_LevelData::levelSelected;
    ResourceManager::GetInstance().LoadSceneAsync("OneLineGame", false);
}

}  // namespace vt::one_line
