/*
 * Runs one flight from start to end screen. At the start it builds the chosen plane, hands it to
 * the player and notes the old best; during the flight it turns distance into score, counts coins
 * and shows messages; at the end it fills in the results and the way to the next plane. Coins and
 * best score are stored as they come, so leaving midway loses neither.
 */
#include "games/arcade/plane_main/plane_main_manager.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "games/arcade/plane_main/plane_main_planes.h"
#include "games/common/gesture.h"
#include "hub/game.h"

namespace vt::plane_main {
namespace {

constexpr float plane_scale = 0.75f;
constexpr int few_shots = 10;
const Color few_color = Color::hex(0x8a1230);  // dark enough to be read through red glasses
constexpr float thumbs_still_play = 0.5f;      // seconds after the end

}  // namespace

void gameManage::on_started() {
    // The scene needs an object tagged "player" with a playerControl on it; what follows here and
    // in the fixed step relies on it.
    player = find_tagged("player")->need<playerControl>();
    const int number = shop.chosen();
    player->bulletCount = planes()[static_cast<std::size_t>(number)].ammunition;
    Object& plane = make_plane(number);
    plane.set_parent(planePoint.get(), false);
    plane.transform().set_local_scale(plane_scale);
    show_ammunition(player->bulletCount);
    player->begin();
    coinText->text = std::to_string(shop.coins());
    // Kept apart from the stored best, which on_fixed_step overwrites during the flight. Without
    // this copy the score could never be seen to pass the old one.
    best_before_ = Preferences::integer(best_key);
}

void gameManage::on_fixed_step() {
    // One point for ten units flown, cut down to whole ones: z = 257 gives 25. Behind the start it
    // stays 0.
    score = std::max(0, static_cast<int>(player->transform().position().z / 10));
    scoreText->text = std::to_string(score);
    // At once: a flight may be left at any moment.
    if (Preferences::integer(best_key) < score) Preferences::set(best_key, score);
    // A first flight, with no best above 0, has no record to beat, so neither this message nor the
    // celebration at the end comes up.
    if (!beats_best_ && best_before_ > 0 && score > best_before_) show_record();
}

void gameManage::show_ammunition(int left) {
    bulletCountText->text = std::to_string(left);
    // The warning colour starts at exactly 10 shots; at 11 the number still has its usual one.
    bulletCountText->style.color = left > few_shots ? look::ink : few_color;
}

void gameManage::show_empty() {
    punch_scale(bulletCountText->object(), 0.3f, 0.25f);
    hub::play("Denied", 0.5f);
}

/// The old best has just been passed.
void gameManage::show_record() {
    beats_best_ = true;
    punch_scale(scoreText->object(), 0.5f, 0.4f);
    announce("超过纪录！");
    hub::play("Combo");
}

void gameManage::announce(std::string_view words) {
    // Measured from the middle of the header: if that is 1920 high, the words start at 960 - 330 =
    // 630 above it.
    ui::floating_text(*header, {0, header->need<Rect>().size().y / 2 - 330}, words, look::gold, 90);
}

void gameManage::say_beside_plane(std::string_view words) {
    const vec2 plane = place_on(*header, planePoint->transform().position());
    ui::floating_text(*header, plane + vec2(260, 60), words, look::gold, 72);
}

// The shop's purse and the flight's own count go up together; the header shows the purse, the end
// screen what this flight brought.
void gameManage::coinAdd() {
    shop.earn(1);
    ++coins_;
    // Added before pitch and count are read, so the coin just taken is part of the row. The count
    // is then at least 1, and the test below fires at 5, 10, 15 and not at 0.
    in_row_.add();
    hub::play("CoinCollect", 0.8f, in_row_.pitch());
    if (in_row_.count() % 5 == 0) say_beside_plane("连收" + std::to_string(in_row_.count()));
    coinText->text = std::to_string(shop.coins());
    punch_scale(coinText->object(), 0.2f, 0.2f);
}

void gameManage::btnPause() {
    // After the crash the end screen has its own buttons, so the pause window stays shut.
    if (!player->gameOverDO) pause->open();
}

void gameManage::on_application_pause(bool paused) {
    // The app can be put aside before on_started has found the player, and btnPause would read it.
    if (paused && player) btnPause();
}

void gameManage::btnRestart() {
    Scenes::reload();
}

void gameManage::btnMain() {
    Scenes::load(shop_scene);
}

void gameManage::gameOver() {
    pause->counts_down = false;
    showScore();
    controls->set_active(false);
    header->set_active(false);
    ui::open_screen(*gameOverUI);
    // The buttons come half a second late, so that a thumb still steering or firing doesn't press
    // one by chance.
    for (const auto& button : endButtons->children()) ui::come_later(*button, thumbs_still_play);
}

// Picks the first plane in the shop's order that isn't owned, even if a later one would be
// cheaper. Once all are owned, both the text and the bar are hidden.
void gameManage::show_next_plane() {
    int next = 0;
    while (next < shop.count() && shop.owns(next)) ++next;
    const bool any = next < shop.count();
    nextPlane->object().set_active(any);
    nextPlaneBar->object().set_active(any);
    if (!any) return;
    // With a price of 150 and 90 coins, 60 are missing and the bar stands at 0.6. With 200 coins
    // the result is below 0, the other text is shown and the bar is held at 1.
    const int missing = shop.price(next) - shop.coins();
    nextPlane->text =
        missing > 0 ? "再收集" + std::to_string(missing) + "金币，就有新飞机" : "金币够了，去机库换新飞机！";
    nextPlaneBar->set_value(
        std::min(static_cast<float>(shop.coins()) / static_cast<float>(shop.price(next)), 1.0f));
}

void gameManage::showScore() {
    scoreTextOver->text = std::to_string(score);
    // The best from before this flight, even if it has just been beaten: the stored one may
    // already equal the new score.
    bestScoreText->text = std::to_string(best_before_);
    coinTextOver->text = "+" + std::to_string(coins_);
    newBest->set_active(beats_best_);
    show_next_plane();
    hub::play(beats_best_ ? "NewRecord" : "Lose");
    if (beats_best_) ui::celebrate(*gameOverUI);
}

}  // namespace vt::plane_main
