/*
 * Links the menu, the game manager and what is shown beside the board. Choices on the menu set
 * chessPeople and currentLevel and end in LoadGame; ShowTip and the methods after it serve to show
 * the state of the game. Replay loads the scene anew, so the two settings are carried over in a
 * variable outside the component.
 */
#include "games/board/chinese_chess/chinese_chess_ui_manager.h"

#include "engine/scene/scenes.h"
#include "games/board/chinese_chess/chinese_chess_game_manager.h"
#include "hub/game.h"

namespace vt::chinese_chess {
namespace {

/// What a game that is loaded anew goes on with.
struct Again {
    int chessPeople;
    int currentLevel;
};
std::optional<Again> again;

}  // namespace

void ChineChessUIManager::on_started() {
    // Taken and emptied in one step: the start after a Replay goes straight into the game, and a
    // later start without one shows the menu again.
    const std::optional<Again> last = std::exchange(again, std::nullopt);
    hub::begin_music(*gameManager->audio->audioSource, last.has_value());
    if (!last) return StandaloneMode();
    gameManager->chessPeople = last->chessPeople;
    gameManager->currentLevel = last->currentLevel;
    LoadGame();
}

void ChineChessUIManager::StandaloneMode() {
    ui::open_screen(*menu);
}

void ChineChessUIManager::PVEMode() {
    gameManager->chessPeople = 1;
    modes->set_active(false);
    ui::open_screen(*levels);
}

void ChineChessUIManager::choose_mode() {
    levels->set_active(false);
    ui::open_screen(*modes);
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
    // Undoes what PVEMode did to the modes, so the menu shows them when it opens again.
    modes->set_active(true);
    levels->set_active(false);
    menu->set_active(false);
}

void ChineChessUIManager::UnDo() {
    gameManager->UnDo();
}

void ChineChessUIManager::Replay() {
    again = {gameManager->chessPeople, gameManager->currentLevel};
    Scenes::reload();
}

void ChineChessUIManager::ReturnToMain() {
    gameManager->Replay();
    game->set_active(false);
    StandaloneMode();
}

void ChineChessUIManager::ShowTip(std::string_view str, TurnTip::Tone tone) {
    tip->say(str, tone);
}

void ChineChessUIManager::show_turn(std::optional<int> side) {
    tip->set_turn(side);
}

void ChineChessUIManager::explain(std::string_view why_not) {
    ui::toast(*canvas, why_not);
}

void ChineChessUIManager::celebrate() {
    ui::celebrate(*canvas);
}

void ChineChessUIManager::show_result(int winner) {
    const bool computer = gameManager->chessPeople == 1;
    // 1 - winner is the losing side. If its king is still on the board, the game ended because
    // that side had no move left, not by a capture.
    const bool stuck = gameManager->chessBoard.has_king(1 - winner);
    const char* reason = stuck ? "对方无子可走" : winner == red ? "将被吃掉了" : "帅被吃掉了";
    // The person plays red against the computer, so a red win there replaces the reason with a
    // line of praise.
    result->come(winner == red ? "红方胜！" : "黑方胜！", computer && winner == red ? "你赢了电脑" : reason);
    result->object().at("Buttons/Other/Text").need<Label>().set_text(computer ? "换难度" : "菜单");
}

void ChineChessUIManager::hide_result() {
    result->go();
}

void ChineChessUIManager::show_captured(const std::vector<int>& pieces) {
    captured->show(pieces);
}

void ChineChessUIManager::allow_undo(bool possible) {
    undo->set_interactable(possible);
}

void ChineChessUIManager::choose_anew() {
    const bool computer = gameManager->chessPeople == 1;
    ReturnToMain();
    // ReturnToMain has opened the menu by now; PVEMode then swaps its modes for the levels, which
    // matches the button's label after a game against the computer.
    if (computer) PVEMode();
}

}  // namespace vt::chinese_chess
