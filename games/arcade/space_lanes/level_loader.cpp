/*
 * Covers the change of scenes with two steel doors that slide apart at the start of a scene and
 * shut before the next one. add_level_loader builds the doors, the veil and the dial and registers
 * both clips under the names that the loader plays. LoadLevel starts the closing clip together
 * with a sequence that loads the scene after a fixed wait, so the two times have to fit. The
 * change of difficulty and the result of a run also pass through the loader.
 */
#include "games/arcade/space_lanes/level_loader.h"

#include <iterator>

#include "engine/motion/animator.h"
#include "engine/scene/scenes.h"
#include "games/arcade/space_lanes/counters.h"
#include "games/arcade/space_lanes/lines.h"
#include "games/arcade/space_lanes/pictures.h"
#include "games/arcade/space_lanes/rules.h"
#include "hub/game.h"

namespace vt::space_lanes {
namespace {

constexpr int over_everything = 200;
constexpr float door_width = 600;
constexpr float door_height = 1700;  // more than any screen has
constexpr float away = 2000;         // from the middle: out of every screen

std::shared_ptr<const Clip> opening() {
    // The doors rest shut for 0.1 seconds while the dial shrinks, and are gone at 0.6.
    return std::make_shared<const Clip>(Clip(0.6f)
                                            .x({{0, 0}, {0.1f, 0}, {0.6f, -away, ease::in_quad}}, "Left")
                                            .x({{0, 0}, {0.1f, 0}, {0.6f, away, ease::in_quad}}, "Right")
                                            .scale({{0, 1}, {0.16f, 0, ease::in_back}}, "LoadBar")
                                            .shown({{0, 0}}, "Veil"));
}
std::shared_ptr<const Clip> closing() {
    // The doors meet at 0.35; the dial begins to grow at 0.3 and is full at 0.45.
    return std::make_shared<const Clip>(Clip(0.45f)
                                            .x({{0, -away}, {0.35f, 0, ease::out_quad}}, "Left")
                                            .x({{0, away}, {0.35f, 0, ease::out_quad}}, "Right")
                                            .scale({{0, 0}, {0.3f, 0}, {0.45f, 1, ease::out_back}}, "LoadBar")
                                            .shown({{0, 1}}, "Veil"));
}

void add_door(Object& doors, const char* name, float side) {
    Object& door = ui::box(doors, name).size(door_width, door_height);
    // The pivot is the inner edge, so at x = 0 the doors meet in the middle: the left one covers
    // -600 to 0, the right one 0 to 600.
    door.need<Rect>().set_pivot({side < 0 ? 1 : 0, 0.5f});
    door.transform().set_local_position({side * away, 0, 0});
    Image& steel = ui::image(door, "Steel", picture("door")).size(door_width, door_height);
    steel.fill = Image::Fill::tiled;
    steel.pixel = 2;
    // The left door keeps a scale of 1 and the right one gets -1, which makes it the mirror image.
    steel.transform().set_local_scale({-side, 1, 1});
}

}  // namespace

void SpaceAdventureLevelLoader::on_started() {
    if (openDoors) need<Animator>().play("OpenDoors");
}

void SpaceAdventureLevelLoader::DifModel() {
    int& dif = SpaceAdventureObstacleLineSpawner::dif;
    // Wraps round: with three entries, 2 is followed by 0.
    dif = (dif + 1) % static_cast<int>(std::size(difficulties));
    DifTxt->text = difficulties[dif].mode;
}

void SpaceAdventureLevelLoader::LoadLevel(const std::string& sceneIndex) {
    need<Animator>().play("CloseDoors");
    hub::play("LanesDoors");
    // The sequence takes the name by value, as it runs on after this call, when the caller's
    // string may be gone.
    run(LoadLevelAsync(sceneIndex));
}

/// The new scene is there in the next frame: nothing is left to wait for.
Sequence SpaceAdventureLevelLoader::LoadLevelAsync(std::string sceneIndex) {
    // Longer than the 0.45 seconds of the closing clip, so the doors are shut when the scene
    // changes.
    co_await seconds(0.5f);
    Scenes::load(sceneIndex);
}

void SpaceAdventureLevelLoader::GameUI() {
    _Settlement->ended(SpaceAdventureScore::GetAmount(), SpaceAdventureWallet::GetAmount());
}

SpaceAdventureLevelLoader& add_level_loader() {
    static const auto open = opening(), close = closing();
    Object& doors = ui::canvas("LevelLoaderManager", over_everything);
    ui::veil(doors).hidden();
    add_door(doors, "Left", -1);
    add_door(doors, "Right", 1);
    ui::image(doors, "LoadBar", picture("dial")).size(300, 300).object().add<SpaceAdventureLoadBar>();
    doors.add<Animator>().state("OpenDoors", open).state("CloseDoors", close);
    return doors.add<SpaceAdventureLevelLoader>();
}

}  // namespace vt::space_lanes
