/*
 * Counts the points, keeps the best of each mode in Preferences, and leads from the end of a game
 * to the next. score() adds to Point; GameOver() saves it, shows the menu and puts off reset(),
 * which clears the points and resets the baskets that it knows.
 */
#include "games/action/basketball/game_manager.h"

#include "engine/storage/preferences.h"
#include "games/action/basketball/ball_shop.h"
#include "games/action/basketball/menus.h"
#include "games/common/gesture.h"
#include "hub/game.h"

namespace vt::basketball {
namespace {

constexpr int starsDefault = 100;

/// The key of the best points in the mode that is played.
const char* best_key() {
    switch (BKBBasketManager::Instance()->Mode) {
        case BKBBasketManager::BKBPlayMode::Endless:
            return "BKBModeNormal";
        case BKBBasketManager::BKBPlayMode::Sliding:
            return "BKBModeSliding";
        default:
            return "BKBModeDual";
    }
}

}  // namespace

void BKBGameManager::on_started() {
    const std::string& stars = ball_shop.table().coins;
    // Given when nothing is stored yet, so stars spent down to 0 aren't filled up again.
    if (!Preferences::has(stars)) Preferences::set(stars, starsDefault);
}

int BKBGameManager::SavedPoints() const {
    return Preferences::integer(best_key());
}

void BKBGameManager::score(bool perfect, vec2 place) {
    if (!perfect) {
        combo = 1;
        Point += 1;
        return;
    }
    // Perfect, perfect, plain, perfect gives 2 + 4 + 1 + 2 = 9: a plain hit starts the row anew.
    Point += 2 * combo;
    hub::play("BasketballPerfect", 0.5f);
    Object& canvas = BKBMenuManager::Instance()->object();
    ui::floating_text(canvas, place_on(canvas, vec3(place, 0)), "+" + std::to_string(2 * combo),
                      Color::hex(0xff2020), 110);
    ++combo;
}

void BKBGameManager::GameOver() {
    ++game_;
    // Saved before ShowMenu() reads it, so that a new best shows at once.
    if (SavedPoints() < Point) Preferences::set(best_key(), Point);
    BKBMenuManager::Instance()->start_menu->ShowMenu();
    hub::play("BasketballOver", 0.5f);
    delay(0.1f, [this] { reset(); });
}

void BKBGameManager::reset() {
    Point = 0;
    combo = 1;
    basket->Reset();
    BKBBasketManager::Instance()->challenge->Reset();
}

}  // namespace vt::basketball
