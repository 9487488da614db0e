/*
 * Keeps the score and state of a run. Init reads the player's choices from the chrome and starts
 * it, and UpdateScore ends it at zero or at the pass score. The holes ask IsStartGame and config
 * themselves, so clearing the flag is enough to halt them.
 */
#include "games/chrome_hosted/whack_mole/manager.h"

#include "games/common/choice.h"
#include "hub/game.h"

namespace vt::whack_mole {

BOOST_DESCRIBE_STRUCT(WhackMoleConfig, (), (Level, Score, PassScore, RandTimeRange, ClickWaitTime))

void WhackMole_GameManager::on_started() {
    whackMole_FGUI = add_chrome(object(), "WhackMole", [this] { Init(); });
}

void WhackMole_GameManager::Init() {
    config_ = hub::table_row<WhackMoleConfig>("WhackMoleConfig", whackMole_FGUI->selectIndexs[2]);
    score = config_.Score;
    whackMole_FGUI->SetGameValue(0, "0", false);
    isStartGame = true;
    OpenLevel(whackMole_FGUI->selectIndexs[0]);
}

void WhackMole_GameManager::OpenLevel(int level) {
    // All are hidden first, so a map from an earlier run doesn't stay beside the new one.
    for (const Ref<Object>& map : mapObjList) map->set_active(false);
    picked(mapObjList, level)->set_active(true);
}

void WhackMole_GameManager::UpdateScore(bool isAdd) {
    score += isAdd ? points : -points;
    // Settled before a result is shown. With a PassScore of 100, a hit at 90 points clears the
    // flag and passes.
    isStartGame = score > 0 && score < config_.PassScore;
    if (score >= config_.PassScore) whackMole_FGUI->passed(score);
    if (score <= 0) whackMole_FGUI->lost(score);
    whackMole_FGUI->SetGameValue(0, std::to_string(score), true);
}

}  // namespace vt::whack_mole
