/*
 * Shows the state of the game in menus, clock and shop, and passes taps on to it. Running labels
 * are written anew every frame from the managers, so nobody has to report a change; the score
 * panel takes its numbers once, in ShowMenu(). Starting a game, loading the scene and changing the
 * music go through BKBMenuManager.
 */
#include "games/action/basketball/menus.h"

#include "engine/draw/camera.h"
#include "engine/scene/scenes.h"
#include "games/action/basketball/ball.h"
#include "games/action/basketball/ball_shop.h"
#include "games/action/basketball/game_manager.h"
#include "games/common/gesture.h"
#include "hub/game.h"

namespace vt::basketball {

void BKBStartMenu::on_frame() {
    score1->text = std::to_string(BKBGameManager::Instance()->Point);
}

void BKBStartMenu::Play() {
    // HideMenu() and ShowMenu() leave this card alone, so it doesn't come back when a game ends.
    PlayBut->set_active(false);
    BKBMenuManager::Instance()->StartGame();
    HideMenu();
}

void BKBStartMenu::HideMenu() {
    score1->object().set_active(true);
    ScorePanel->set_active(false);
}

void BKBStartMenu::ShowMenu() {
    score1->object().set_active(false);
    const BKBGameManager& manager = *BKBGameManager::Instance();
    // Copied now, for GameOver() has the points set back to 0 a moment later.
    score2->text = std::to_string(manager.Point);
    best->text = std::to_string(manager.SavedPoints());
    ScorePanel->set_active(true);
    ui::pop_up(*ScorePanel);
}

void BKBMenuManager::StartGame() {
    Button_MusicOnClick();
    BKBGameManager::Instance()->State = BKBGameManager::GameState::Playing;
}

void BKBMenuManager::RestartGame() {
    Scenes::reload();
}

void BKBMenuManager::HomeScene() {
    Scenes::load("BKBGame");
}

void BKBMenuManager::Button_MusicOnClick() {
    hub::begin_music(*audioSource);
}

vec2 BKBMenuManager::place_of_stars() const {
    return vec2(Camera::main()->to_world(vec2(star_menu->transform().position())));
}

void BKBUI::on_frame() {
    // In the order of BKBPlayMode, whose value is the index.
    constexpr const char* names[] = {"vove · 标准模式", "vove · 滑动模式", "vove · 挑战模式"};
    stars->text = std::to_string(ball_shop.coins());
    gameMode->text = names[static_cast<int>(BKBBasketManager::Instance()->Mode)];
}

void BKBTimeDisplay::on_late_frame() {
    const BKBBasketManager& baskets = *BKBBasketManager::Instance();
    const bool shown = baskets.Mode == BKBBasketManager::BKBPlayMode::TimeChallenge;
    Display->set_active(shown);
    if (!shown) return;
    // The place hangs on the hoop, which moves in on_frame(); read in the late step, it is that of
    // this frame.
    Display->need<Rect>().set_position(place_on(object(), displayPos->transform().position()));
    text->text = seconds_text(baskets.challenge->shown());
}

void BKBItem::CheckUnlock() {
    const bool isUnlock = ball_shop.owns(ID);
    price->set_active(!isUnlock);
    itemImage->picture = isUnlock ? GetItemImage(ID) : locked_image(ID);
}

void BKBItem::Click() {
    if (ball_shop.owns(ID)) {
        BKBTheBall::Instance()->ChangeBallSprite(GetItemImage(ID));
        ball_shop.choose(ID);
        hub::play("Select");
        Shop->set_active(false);
        return;
    }
    // Buying doesn't choose: the shop stays open, and a second tap takes the ball. If buy() fails,
    // nothing changes here.
    if (!ball_shop.buy(ID)) return;
    CheckUnlock();
    hub::play("Unlock");
}

}  // namespace vt::basketball
