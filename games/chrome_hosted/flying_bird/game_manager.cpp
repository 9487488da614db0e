/*
 * Leads a run from the start panel into play and puts the chosen look on everything. The panel
 * calls back into Init, which reads the choices, dresses the scene and sets the menu state; the
 * next press starts the play. The pipes raise the score and set the end state through the shared
 * instance.
 */
#include "games/chrome_hosted/flying_bird/game_manager.h"

#include "engine/input/input.h"
#include "games/chrome_hosted/flying_bird/bird.h"
#include "games/chrome_hosted/flying_bird/effects.h"
#include "games/chrome_hosted/flying_bird/pipe.h"
#include "games/chrome_hosted/flying_bird/rules.h"
#include "hub/game.h"

namespace vt::flying_bird {
namespace {

// The index is a place in SkinList, 0 to 4, so a new bird there needs a colour here too.
Color feather_color(int bird) {
    static constexpr Color colors[] = {Color::hex(0x6fc4ff), Color::hex(0xff6a55), Color::hex(0x5a6a9c),
                                       Color::hex(0xff9cc4), Color::hex(0xffd84a)};
    return colors[bird];
}

}  // namespace

std::shared_ptr<const Picture> Bird_ResourcesManager::load(const std::string& name) {
    return hub::picture("flying_bird", name);
}

void Bird_GameManager::on_created() {
    GameState = GAMESTATE_None;
    manager = Bird_ResourcesManager::Instance;
    Player = find_tagged("Player");
}

void Bird_GameManager::on_started() {
    show_skin(0);  // behind the start panel
    FGUI = add_chrome(object(), "Bird", [this] { Init(); });
}

void Bird_GameManager::SetScore(int value) {
    score = value;
    FGUI->SetGameValue(0, std::to_string(score), true);
}

void Bird_GameManager::Init() {
    GameState = GAMESTATE_MENU;
    FGUI->SetGameValue(0, "0", false);
    show_skin(FGUI->selectIndexs[1]);
    // The pipes add the widening to where they stand, so a second call would widen the gaps again.
    for (Bird_Pipe* pipe : all_of<Bird_Pipe>()) pipe->SetUpOrDown(FGUI->selectIndexs[2]);
}

void Bird_GameManager::show_skin(int skin) {
    const Look look = look_of(skin);
    const auto pick = [](const std::vector<std::string>& names, int place) {
        return Bird_ResourcesManager::load(names.at(place));
    };
    PipeMaterial.set_main_texture(pick(manager->PillarList, look.pillar));
    PlayerMaterial.set_main_texture(pick(manager->SkinList, look.bird));
    BackMaterial.set_main_texture(pick(manager->BGList, look.land));
    Bird_Effects::Instance->feathers = feather_color(look.bird);
    Bird_Effects::Instance->show_land(look.land);
}

void Bird_GameManager::on_frame() {
    // Until Init has run the state is None, so presses meant for the start panel do not start the
    // play.
    if (GameState != GAMESTATE_MENU || !Input::pointer().pressed) return;
    GameState = GAMESTATE_PLAYING;
    Player->need<Bird_Bird>().getLife();
}

}  // namespace vt::flying_bird
