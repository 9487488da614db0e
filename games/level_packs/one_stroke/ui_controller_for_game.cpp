/*
 * Runs the scene in which one figure is drawn: it fits the camera to the figure, keeps the texts
 * current and handles the win. When the reader reports the figure complete,
 * ShowAnimationOnAllNodes() plays the effects, stores the win and opens the panel after a delay;
 * the panel's delegate then leads to the next level. World and level come from the static
 * selection in OneLine_LevelData, which outlives the change of scene.
 */
#include "games/level_packs/one_stroke/ui_controller_for_game.h"

#include <algorithm>
#include <set>

#include "engine/draw/camera.h"
#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "games/level_packs/one_stroke/player_data.h"
#include "hub/game.h"
#include "hub/resource_manager.h"

namespace vt::one_stroke {
namespace {

constexpr float side_room = 226;  // for the buttons, in units of the canvas
constexpr float edge_room = 26;   // above and below
constexpr float around = 0.36f;   // of the outermost dots
constexpr float shine_along_path = 0.75f;
constexpr float nearest = 1.75f;     // half the height that the camera shows at least
constexpr float panel_after = 1.3f;  // seconds in which the finished figure is seen

int world() {
    return OneLine_LevelData::worldSelected;
}
int level() {
    return OneLine_LevelData::levelSelected;
}

}  // namespace

void OneLine_UIControllerForGame::on_started() {
    UpdateHint();
    hub::add_music(object(), hub::random_music());
    settlement->MyDelegate += [this] { LoadNextLevel(); };
    // The handler is in place before readJson() builds the figure, and the camera is fitted last
    // because it needs the dots.
    reader->completed = [this] { ShowAnimationOnAllNodes(); };
    reader->readJson();
    fit_camera();
}

void OneLine_UIControllerForGame::on_frame() {
    // A turned or resized screen changes the room between the buttons, so the camera is fitted
    // anew; otherwise this costs one comparison a frame.
    if (fitted_ != Surface::screen_size()) fit_camera();
}

/// Brings the figure as close as the room between the buttons allows.
void OneLine_UIControllerForGame::fit_camera() {
    fitted_ = Surface::screen_size();
    if (reader->dots().empty()) return;
    vec2 low(1e9f), high(-1e9f);
    for (const auto& [position, dot] : reader->dots()) {
        // The margin makes room for the dots themselves, and keeps the extent at 0.72 or more, so
        // dots in a single row or column cause no division by zero below.
        low = glm::min(low, vec2(dot->transform().position()) - around);
        high = glm::max(high, vec2(dot->transform().position()) + around);
    }
    const float scale = canvas->need<Canvas>().scale();
    const vec4 insets = Surface::insets();
    // The room is measured in pixels: the insets are used as they are, while the side and edge
    // room are in canvas units and need the scale.
    const vec2 room_low = vec2(insets.x, insets.y) + vec2(side_room, edge_room) * scale;
    const vec2 room_high = fitted_ - vec2(insets.z, insets.w) - vec2(side_room, edge_room) * scale;
    const vec2 fits = (room_high - room_low) / (high - low);
    // Pixels for one unit of the world, limited by width, height and the closest view. On a screen
    // 1080 high the last limit is 540 / 1.75, about 309, which keeps a tiny figure from filling
    // the screen.
    const float pixels = std::min({fits.x, fits.y, fitted_.y / 2 / nearest});
    Camera& camera = *Camera::main();
    camera.size = fitted_.y / 2 / pixels;
    // Uneven insets move the middle of the room away from the middle of the screen. If it lies 50
    // pixels to the right at 100 pixels a unit, the camera goes 0.5 to the left, and the figure
    // appears in the middle of the room.
    const vec2 aside = ((room_low + room_high) / 2.0f - fitted_ / 2.0f) / pixels;
    camera.transform().set_position(vec3((low + high) / 2.0f - aside, -10));
}

void OneLine_UIControllerForGame::UpdateHint() {
    hintText->text = std::to_string(OneLine_PlayerData::instance->NumberOfHints);
    stageText->text = "第 " + std::to_string(level()) + " 关";
    packageName->text = OneLine_LevelData::name(world());
}

void OneLine_UIControllerForGame::press_hint() {
    // Once the figure is finished, showHints() is not even asked; when it returns false, the label
    // stays still.
    if (reader->finished() || !hints->showHints()) return;
    UpdateHint();
    punch_scale(hintText->object(), 0.4f, 0.3f);
}

void OneLine_UIControllerForGame::OpenHomeMode() {
    ResourceManager::GetInstance().LoadSceneAsync("OneLineSelection", false);
}

void OneLine_UIControllerForGame::ShowAnimationOnAllNodes() {
    reader->marker->isEnabled = false;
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
    // Dots are shared by several edges, and an edge may be crossed more than once; the set lets
    // each dot hop only at its first appearance.
    std::set<int> hopped;
    for (std::size_t i = 0; i < path.size(); ++i) {
        // The delays share a fixed time whatever the length of the stroke: with 10 passes, the
        // fifth starts after 0.75 * 4 / 10 = 0.3 seconds. All of them start before the panel
        // comes.
        const float after = shine_along_path * static_cast<float>(i) / static_cast<float>(path.size());
        OneLine_WaysUI& edge = *reader->edges()[static_cast<std::size_t>(path[i])];
        edge.shine(after);
        for (const int dot : {edge.way.startingGridPosition, edge.way.endGridPositon})
            if (hopped.insert(dot).second)
                punch_scale(reader->dots().at(dot)->object(), 0.6f, 0.4f).delay(after);
    }
    store_win();
    delay("ShowWinUi", panel_after, [this] { ShowWinUi(); });
}

/// At once: whoever leaves before the panel comes has won as well.
void OneLine_UIControllerForGame::store_win() {
    OneLine_PlayerData& player = *OneLine_PlayerData::instance;
    // This has to be asked before SetLevelCrossed() below; afterwards the level would count as
    // crossed and bring no hints.
    if (!player.IsLevelCrossed(world(), level()) && OneLine_LevelData::isLevelIsHintLevel(world(), level())) {
        const int gain = OneLine_LevelData::hintGainForWorld.at(static_cast<std::size_t>(world() - 1));
        player.NumberOfHints += gain;
        player.SaveData();
        UpdateHint();
        ui::floating_text(*hint_button, {-40, -150}, "+" + std::to_string(gain));
    }
    // Saves the file as well, unless the level was crossed before.
    player.SetLevelCrossed(world(), level());
}

void OneLine_UIControllerForGame::ShowWinUi() {
    hub::play("OneLineWin");
    settlement->object().set_active(true);
    // The win is already stored by now, so the total includes this level.
    settlement->SetEndDate(OneLine_PlayerData::instance->GetTotalLevelCrossed(), "dazaz", true,
                           UGUI_Settlement::GameType::PassLevel, UGUI_Settlement::none);
}

void OneLine_UIControllerForGame::LoadNextLevel() {
    // The last level of a world leads back to the selection; after any other, the same scene is
    // loaded again and reads the raised number.
    if (level() == OneLine_LevelData::totalLevelsPerWorld) return OpenHomeMode();
    ++OneLine_LevelData::levelSelected;
    ResourceManager::GetInstance().LoadSceneAsync("OneLineGame", false);
}

}  // namespace vt::one_stroke
