/*
 * Keeps the books of a flight and passes the buttons on to the player. At the start it hands the
 * chosen plane's ammunition to the player, then turns the distance flown into a score at each
 * fixed step. Coins are counted here and stored in gameOver alone, so a restart before that drops
 * them.
 */
#include "games/panel_hosted/plane_tunnel/manager.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "games/panel_hosted/plane_tunnel/planes.h"
#include "hub/game.h"

namespace vt::plane_tunnel {

void gameManage::on_started() {
    constexpr float plane_scale = 0.75f;
    player = find_tagged("player")->need<playerControl>();
    const int number = shop.chosen();
    // Set before begin(), so that the player starts with its ammunition already known.
    player->bulletCount = planes()[static_cast<std::size_t>(number)].ammunition;
    Object& plane = make_plane(number);
    plane.set_parent(planePoint.get(), false);
    plane.transform().set_local_scale(plane_scale);
    show_ammunition(player->bulletCount);
    player->begin();
    coinCount = shop.coins();
    coinText->text = std::to_string(coinCount);
}

void gameManage::on_fixed_step() {
    // One point for 10 units along z, cut to a whole number: 47 gives 4. Behind the origin it
    // stays 0.
    score = std::max(0, static_cast<int>(player->transform().position().z / 10));
    scoreText->text = std::to_string(score);
}

void gameManage::show_ammunition(int left) {
    bulletCountText->text = std::to_string(left);
}

void gameManage::coinAdd() {
    coinText->text = std::to_string(++coinCount);
    punch_scale(coinText->object(), 0.2f, 0.2f);
}

void gameManage::btnRestart() {
    Scenes::reload();
}

/// Not between the crash and the end, where leaving would cost the flight's score and coins.
void gameManage::btnPause() {
    if (!player->gameOverDO) pause->open();
}

void gameManage::btnMain() {
    Scenes::load(shop_scene);
}

void gameManage::gameOver() {
    showScore();
    // This is the whole purse and not a gain to be added: 120 at the start and 7 picked up store
    // 127.
    Preferences::set(coins_key, coinCount);
    controls->set_active(false);
    header->set_active(false);
    hub::play("Lose");
    gameOverUI->set_active(true);
    ui::pop_up(gameOverUI->at("Card"));
}

void gameManage::showScore() {
    // Read before it is overwritten, so the card shows the former best: 55 after a best of 40
    // shows both and stores 55.
    const int best = Preferences::integer(best_key);
    scoreTextOver->text = std::to_string(score);
    bestScoreText->text = std::to_string(best);
    if (best < score) Preferences::set(best_key, score);
}

}  // namespace vt::plane_tunnel
