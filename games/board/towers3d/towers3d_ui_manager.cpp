/*
 * Switches the panels of the tower game by its state, starts a round from the menu and decides
 * when the hint shows. Every change of state goes through show(), which sets the state and the
 * panels together and restarts the idle time. on_frame() looks after the hint in each state, but
 * after presses only in the menu.
 */
#include "games/board/towers3d/towers3d_ui_manager.h"

#include <algorithm>

#include "engine/input/input.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/board/towers3d/towers3d_audio.h"
#include "games/board/towers3d/towers3d_game_manager.h"
#include "games/common/swipe.h"

namespace vt::towers3d {
namespace {

void click_sound() {
    TowersAudioManager::Instance->PlayEffects(TowersAudioManager::Instance->buttonClick);
}

bool released() {
    const auto& events = Input::events();
    return std::any_of(events.begin(), events.end(), [](const PointerInput& event) {
        return event.kind == PointerInput::Kind::release || event.kind == PointerInput::Kind::cancel;
    });
}

}  // namespace

void TowersUIManager::on_started() {
    show(TowersGameState::MENU);
}

void TowersUIManager::show(TowersGameState state) {
    gameState = state;
    mainMenuGui->set_active(state == TowersGameState::MENU);
    gameplayGui->set_active(state == TowersGameState::PLAYING || state == TowersGameState::PAUSED);
    pauseGui->set_active(state == TowersGameState::PAUSED);
    gameOverGui->set_active(state == TowersGameState::GAMEOVER);
    idle_since_ = Time::now();
}

void TowersUIManager::on_frame() {
    show_hint();
    if (gameState != TowersGameState::MENU) return;
    // ShowMainMenu() sets clicked, so the press that led back to the menu can't start a new round
    // at once; a release or cancel must come first.
    if (!clicked && pressed_half() != Way::none) {
        click_sound();
        TowersAudioManager::Instance->PlayMusic(TowersAudioManager::Instance->gameMusic);
        ShowGameplay();
    } else if (clicked && released()) {
        clicked = false;
    }
}

void TowersUIManager::show_hint() {
    constexpr double patience = 5;
    const TowersObstacle* block = TowersGameManager::Instance()->moving();
    const bool waits = gameState == TowersGameState::PLAYING && block && block->waitingToDrop;
    // Once play has had a frame without a waiting block, the hint comes only after five idle
    // seconds; before that it shows at once.
    if (gameState == TowersGameState::PLAYING && !waits) tried_ = true;
    // A pause sets the idle time back too.
    if (!waits) idle_since_ = Time::now();
    hint->set_active(waits && (!tried_ || Time::now() - idle_since_ > patience));
}

void TowersUIManager::ShowGameplay() {
    show(TowersGameState::PLAYING);
    click_sound();
}

void TowersUIManager::ShowPauseMenu() {
    // A second call while paused would only click again.
    if (gameState == TowersGameState::PAUSED) return;
    show(TowersGameState::PAUSED);
    click_sound();
}

void TowersUIManager::HidePauseMenu() {
    show(TowersGameState::PLAYING);
    click_sound();
}

void TowersUIManager::ShowMainMenu() {
    clicked = true;
    show(TowersGameState::MENU);
    click_sound();
}

void TowersUIManager::ShowGameOver() {
    show(TowersGameState::GAMEOVER);
    ui::come_later(gameOverGui->at("Card"), ui::result_seconds);
}

}  // namespace vt::towers3d
