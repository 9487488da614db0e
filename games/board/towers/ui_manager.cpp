#include "games/board/towers/ui_manager.h"

#include <algorithm>

#include "engine/input/input.h"
#include "games/board/towers/audio.h"

namespace vt::towers {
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
}

void TowersUIManager::on_frame() {
    if (gameState != TowersGameState::MENU) return;
    if (!clicked && Input::pointer().pressed) {
        click_sound();
        TowersAudioManager::Instance->PlayMusic(TowersAudioManager::Instance->gameMusic);
        ShowGameplay();
    } else if (clicked && released()) {
        clicked = false;
    }
}

void TowersUIManager::ShowGameplay() {
    show(TowersGameState::PLAYING);
    click_sound();
}

void TowersUIManager::ShowPauseMenu() {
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
}

}  // namespace vt::towers
