/*
 * Keeps the lists of what a run has put into the world, and makes, hides and replaces the
 * creature. A change of character destroys the old creature at once but makes the new one at the
 * end of the frame, so playerController can be empty in between and is checked first where that
 * matters. A run shows the creature that PrepareGame has hidden, and its end empties the world and
 * stops the generator.
 */
#include "games/arcade_template/orbit/game_manager.h"

#include "games/arcade_template/orbit/cameras.h"
#include "games/arcade_template/orbit/effects.h"
#include "games/arcade_template/orbit/player.h"

namespace vt::orbit {
namespace {

void destroy_all(Things& things) {
    // Objects can be gone before their entries are, so empty references are passed over.
    for (const Ref<Object>& thing : things)
        if (thing) destroy(*thing);
    things.clear();
}

}  // namespace

// The lists are static and outlast the manager, so they may still hold entries of an earlier one.
// They are emptied before the first creature is made.
void SpindrelGameManager::on_created() {
    // The host may have left in the middle of a run.
    for (Things* things : {&foods, &enemys, &trees, &items, &coins}) things->clear();
    SpindrelSoundManager& sounds = *SpindrelSoundManager::Instance;
    sounds.explosion = {"ExplosionSmall"};
    sounds.collectItem = {"SpindrelItem"};
    SpindrelPlayerController::PlayerDied.tell(*this, [this] { GameOver(); });
    SpindrelCharacterScroller::ChangeCharacter.tell(*this,
                                                    [this](int character) { CreateNewCharacter(character); });
    CreateNewCharacter(SpindrelCharacterManager::Instance->CurrentCharacterIndex());
}

void SpindrelGameManager::PrepareGame() {
    isPlayerWalking = false;
    HidePlayer();
    OwnGameManager::PrepareGame();
}

void SpindrelGameManager::CreateNewCharacter(int curChar) {
    if (playerController) destroy_now(playerController->object());
    // A second change within the same frame replaces the waiting one; otherwise both would make a
    // creature.
    stop("make_character");
    run(make_character(curChar), "make_character");
}

Sequence SpindrelGameManager::make_character(int number) {
    co_await end_of_frame();
    const auto& characters = SpindrelCharacterManager::Instance->characters;
    Object& character = characters.at(static_cast<std::size_t>(number))();
    character.transform().set_position(startPlayerPosition);
    playerController = character.need<SpindrelPlayerController>();
}

void SpindrelGameManager::HidePlayer() {
    if (playerController) playerController->object().set_active(false);
}
void SpindrelGameManager::ShowPlayer() {
    if (playerController) playerController->object().set_active(true);
}

void SpindrelGameManager::start_run() {
    run(DelayStartGame());
    // Switched on at once, while the creature appears and play begins only at the end of the
    // frame.
    generatorManager->set_active(true);
}

Sequence SpindrelGameManager::DelayStartGame() {
    co_await end_of_frame();
    ShowPlayer();
    begin_playing();
}

void SpindrelGameManager::DestroyEnemys() {
    // The clouds need the enemies' places, so they are shown before anything is destroyed.
    for (const Ref<Object>& enemy : enemys)
        if (enemy) show_vanishing(*enemy);
    destroy_all(enemys);
}

void SpindrelGameManager::on_game_over() {
    // Enemies go without a cloud here, unlike in DestroyEnemys.
    for (Things* things : {&foods, &trees, &items, &enemys}) destroy_all(*things);
    generatorManager->set_active(false);
}

}  // namespace vt::orbit
