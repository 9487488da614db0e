/*
 * Links the game to the panels around it. The chrome calls StartGameCallback with the player's
 * choices, which sets up the level and the helicopter, fills the bar and runs the hangar sequence,
 * where upgrades are bought. During the flight others report hit points, score and coins to be
 * shown. At the end the coins are banked and the result appears with a voice. The level number,
 * the bank and the tracks are kept elsewhere and only read or changed through their functions.
 */
#include "games/chrome_hosted/helicopter/ui_manager.h"

#include <utility>

#include "engine/input/ignore_presses.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/helicopter/controller.h"
#include "games/chrome_hosted/helicopter/player.h"
#include "games/chrome_hosted/helicopter/sounds.h"
#include "hub/game.h"

namespace vt::helicopter {
namespace {

// The places of the values on the bar.
enum Value { hit_points_value, score_value, coins_value, level_value, next_level_value };

constexpr double hangar_seconds = 1;
// The index of the girl in the second choice of the panel; any other index gives the boy.
constexpr int girl = 1;

std::string level_text(int number) {
    return "第 " + std::to_string(number) + " 关";
}

// Each cell needs a child named "Owned", the mark shown only on levels that the player has.
void fill_cell(RoundBox& cell, bool owned) {
    cell.top = owned ? Color::hex(0xffe27a) : look::well;
    cell.bottom = owned ? look::gold : look::well;
    cell.border_color = owned ? look::warm_low : look::line;
    cell.object().at("Owned").set_active(owned);
}

}  // namespace

void Helicopter_UIManager::on_started() {
    _FGUI = add_chrome(object(), "Whirlmond", [this] { StartGameCallback(); });
    // After a retry the run starts by itself in 0.1 s: a thumb that is back before that is heard in it.
    if (!FGUIManager::IsMainPanel) ignore_presses(0.15f);
}

void Helicopter_UIManager::StartGameCallback() {
    Helicopter_HGameController& game = *Helicopter_HGameController::Instance;
    // The panel counts from 0, levels from 1. The level must be chosen before Init, which reads it
    // back from the controller.
    game.choose_level(_FGUI->selectIndexs[0] + 1);
    Helicopter_SoundManager::play(Effect::readygo);
    Helicopter_SoundManager::Instance->chopGoingLoop->play();
    Helicopter_PlayerController::Instance->SetUp();
    game.helicopteCanTouch = true;
    Init(game.mapLevel, _FGUI->selectIndexs[1]);
}

void Helicopter_UIManager::Init(int mapLevel, int sexSelect) {
    _FGUI->SetGameValue(score_value, "0", false);
    _FGUI->SetGameValue(coins_value, "0", false);
    _FGUI->SetGameValue(level_value, level_text(mapLevel), false);
    // The last level has no next one, so a word for "none" stands there.
    _FGUI->SetGameValue(next_level_value, mapLevel < level_count ? level_text(mapLevel + 1) : "无", false);
    helicopter->picture = portrait->picture =
        hub::picture("helicopter", sexSelect == girl ? "helicopter_girl" : "helicopter_boy");
    ground->picture = hub::picture("helicopter", "land_" + std::to_string(mapLevel));
    run(Play(), "Play");
    totalCoinInHangar->set_text(std::to_string(static_cast<int>(bank())));
}

Sequence Helicopter_UIManager::Play() {
    Helicopter_SoundManager::play(Effect::click);
    hangar->set_active(true);
    _FGUI->uiPanel->object().set_active(false);
    // All three rows draw on one bank, in this order. With 1500 coins and armour and gun at level
    // 1, the armour takes 1000 and the gun, at 1000 too, has to wait for another run.
    for (const Trail& trail : trails) Upgrade(trail);
    // The sequence pauses here while frames go on; the panel hidden above comes back only when it
    // resumes.
    co_await seconds(hangar_seconds);
    hangar->set_active(false);
    _FGUI->uiPanel->object().set_active(true);
    Helicopter_SoundManager::play(Effect::click);
}

/// Shows the levels that the player has, and buys one more if that can be.
void Helicopter_UIManager::Upgrade(const Trail& trail) {
    // Read before buying, because the old level is also the index of the new cell: at level 2
    // cells 0 and 1 are filled and a purchase fills cell 2. A trail thus needs as many cells as
    // its track's limit.
    const auto owned = static_cast<std::size_t>(trail.track->level());
    for (std::size_t i = 0; i < trail.cells.size(); ++i) fill_cell(*trail.cells[i], i < owned);
    if (trail.track->buy()) {
        RoundBox& cell = *trail.cells[owned];
        fill_cell(cell, true);
        punch_scale(cell.object(), 0.7f, 0.35f);
    }
    show_drones();
}

void Helicopter_UIManager::show_drones() const {
    drones1->set_active(drones_track.level() > 0);
    // The second drone comes only with the last level, 10.
    drones2->set_active(drones_track.level() == drones_track.limit);
}

void Helicopter_UIManager::SetPlayerHP(int HP) {
    _FGUI->SetGameValue(hit_points_value, std::to_string(HP), false);
}
void Helicopter_UIManager::show_score(int score) {
    _FGUI->SetGameValue(score_value, std::to_string(score), true);
}
void Helicopter_UIManager::show_coins(int coins) {
    _FGUI->SetGameValue(coins_value, std::to_string(coins), false);
}

void Helicopter_UIManager::bank_coins() {
    const int coins = Helicopter_HGameController::Instance->Coin;
    // Adds only what came since the last call: at 30 coins it banks 30, at 35 another 5, and a
    // repeated call nothing. So it may be called both when the run is decided and in GameOver.
    add_to_bank(static_cast<float>(coins - std::exchange(banked_, coins)));
}

void Helicopter_UIManager::GameOver() {
    const Helicopter_HGameController& game = *Helicopter_HGameController::Instance;
    bank_coins();
    const bool lost = Helicopter_PlayerController::Instance->Dead();
    if (lost)
        _FGUI->lost(game.GetDataScore, game.Coin);
    else
        _FGUI->passed(game.GetDataScore, game.Coin);
    // The first index is lost as a number: false takes the upper row, for a level passed, true the
    // lower.
    static constexpr Effect voices[2][3] = {{Effect::gamesucess, Effect::great, Effect::xiaoyang},
                                            {Effect::playagain, Effect::boy, Effect::ganbugan}};
    Helicopter_SoundManager::play(Random::pick(voices[lost]));
}

}  // namespace vt::helicopter
