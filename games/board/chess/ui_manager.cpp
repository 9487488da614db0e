/*
 * Turns presses on the menu into a running game: a mode sets how many people play, against the
 * computer a level follows, and both ways end in LoadGame. Presses during a game are passed on to
 * the game manager.
 */
#include "games/board/chess/ui_manager.h"

#include "engine/scene/scenes.h"
#include "games/board/chess/game_manager.h"

namespace vt::chess {

void ChineChessUIManager::on_started() {
    gameManager->audio->ChangeBGM(0);
    StandaloneMode();
}

void ChineChessUIManager::StandaloneMode() {
    ui::open_screen(*menu);
}

void ChineChessUIManager::PVEMode() {
    gameManager->chessPeople = 1;
    modes->set_active(false);
    ui::open_screen(*levels);
}

void ChineChessUIManager::PVPMode() {
    gameManager->chessPeople = 2;
    LoadGame();
}

void ChineChessUIManager::LevelOption(int Level) {
    gameManager->currentLevel = Level;
    LoadGame();
}

void ChineChessUIManager::LoadGame() {
    game->set_active(true);
    gameManager->ResetGame();
    // PVEMode hid the modes and showed the levels; both are put back here, so the menu opens at
    // its modes next time.
    modes->set_active(true);
    levels->set_active(false);
    menu->set_active(false);
}

void ChineChessUIManager::UnDo() {
    gameManager->UnDo();
}

void ChineChessUIManager::Replay() {
    Scenes::reload();
}

void ChineChessUIManager::ReturnToMain() {
    gameManager->Replay();
    game->set_active(false);
    StandaloneMode();
}

void ChineChessUIManager::ShowTip(std::string_view str, bool golden) {
    tip->say(str, golden);
}

}  // namespace vt::chess
