/*
 * Ties the game session to the run and starts sessions, at once or after a delay.
 */
#include "games/arcade/trailkin/trailkin_game_manager.h"

namespace vt::trailkin {

void TK_GameManager::on_enabled() {
    gameSession->GameOver = [this] { GameOver(); };
}
void TK_GameManager::on_disabled() {
    // An empty function, so the session can still call it without reaching this manager.
    if (gameSession) gameSession->GameOver = [] {};
}

Sequence TK_GameManager::DelayStartGame(float delay) {
    co_await seconds(delay);
    StartNewSession();
}

void TK_GameManager::StartNewSession() {
    if (gameSession->IsSessionOver()) gameSession->Reset();
    gameSession->StartNewSession();
    begin_playing();
}

}  // namespace vt::trailkin
