/*
 * Leads from the main menu over the choice of a world and a level to the loading of the level's
 * scene. The home screen switches the panels and writes the chosen world to PA_GlobalValue, where
 * the level buttons read it for their stars and locks. A pressed level adds its number and has its
 * scene loaded.
 */
#include "games/action/penguin/home_screen.h"

#include <algorithm>
#include <cmath>

#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/action/penguin/global_value.h"
#include "games/action/penguin/progress.h"

namespace vt::penguin {

void PA_Menu_HomeScreen::on_created() {
    MainMenu->set_active(true);
    for (const Ref<Object>& panel : {WorldChoose, World1, World2, World3, Loading}) panel->set_active(false);
}

void PA_Menu_HomeScreen::on_started() {
    WorldReached = progress::world_reached();
}

void PA_Menu_HomeScreen::on_frame() {
    if (Input::pressed("escape")) Engine::current().quit();
}

void PA_Menu_HomeScreen::Play() {
    MainMenu->set_active(false);
    ui::open_screen(*WorldChoose);
}

void PA_Menu_HomeScreen::Menu() {
    for (const Ref<Object>& panel : {WorldChoose, World1, World2, World3}) panel->set_active(false);
    ui::open_screen(*MainMenu);
}

void PA_Menu_HomeScreen::show_world(int number, const Ref<Object>& world) {
    if (WorldReached < number) return;
    // Must precede the opening of the panel, since PA_Level::on_started looks up its progress by
    // this world.
    PA_GlobalValue::worldPlaying = number;
    ui::open_screen(*world);
    WorldChoose->set_active(false);
}

void PA_Menu_HomeScreen::LoadLevel(const std::string& nameScene) {
    Loading->set_active(true);
    Scenes::load(nameScene);
}

void PA_Menu_WorldChoose::on_started() {
    const int reached = progress::world_reached();
    const auto open = [&](int world, const Ref<Button>& button, const Ref<Object>& lock) {
        if (reached < world)
            button->set_interactable(false);
        else
            lock->set_active(false);
    };
    open(2, World2, Lock2);
    open(3, World3, Lock3);
}

void PA_Level::on_started() {
    const int world = PA_GlobalValue::worldPlaying;
    const int rating = progress::stars(world, level);
    // A rating of 2 shows the first two stars and hides the rest.
    for (int i = 0; i < static_cast<int>(Stars.size()); ++i)
        Stars[static_cast<std::size_t>(i)]->set_active(i < rating);
    const bool open = progress::highest_level(world) >= level;
    Locked->set_active(!open);
    if (!open) button->set_interactable(false);
}

void PA_Level::LoadLevel() {
    PA_GlobalValue::levelPlaying = level;
    // Otherwise the new level would start at the place and with the counts saved in another run.
    PA_GlobalValue::forget_checkpoint();
    // The object's name is the scene's name, so renaming the button changes what it loads.
    PA_Menu_HomeScreen::Instance()->LoadLevel(object().name());
}

void PA_World_1::slide(float by) {
    if (sliding) return;
    // Pages lie to the left of 0: three of them with a step of 720 allow 0 to -1440, and Next on
    // the last one stays there.
    newPosX = std::clamp(newPosX + by, -step * static_cast<float>(howManyBlocks - 1), 0.0f);
    sliding = true;
}

void PA_World_1::on_frame() {
    if (!sliding) return;
    constexpr float near = 10;
    vec2 place = BlockLevel->position();
    // Covers a share of what remains: with smooth 10 and a step of 1/60 s, 720 shrinks by 120. The
    // limit of 1 keeps a long frame from overshooting.
    place.x += (newPosX - place.x) * std::min(1.0f, smooth * Time::step());
    sliding = std::abs(place.x - newPosX) >= near;
    // The shrinking steps alone would hardly ever arrive, and slide() refuses presses until they
    // do, so the last bit is jumped.
    if (!sliding) place.x = newPosX;
    BlockLevel->set_position(place);
}

}  // namespace vt::penguin
