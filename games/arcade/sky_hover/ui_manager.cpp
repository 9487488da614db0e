/*
 * Switches between the title, the flight display and the result as the game state changes, and
 * passes button presses on to the managers of game, player and sound. State changes arrive through
 * the listener set in on_created. The numbers and the sound buttons are instead read afresh in
 * on_frame, so nothing has to report a new value here.
 */
#include "games/arcade/sky_hover/ui_manager.h"

#include <charconv>
#include <iterator>

#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "games/arcade/sky_hover/game_manager.h"
#include "games/arcade/sky_hover/player_controller.h"
#include "games/common/title_blocks.h"

namespace vt::sky_hover {
namespace {

/// As short as it can be: 85, 87.5.
std::string text_of(float number) {
    // The shortest text of a float takes at most 15 characters: a sign, nine digits, a point and
    // an exponent such as e-38. No closing zero is written, so the string is made from its two
    // ends.
    char text[16];
    return {text, std::to_chars(text, std::end(text), number).ptr};
}

}  // namespace

void ZephraneUIManager::on_created() {
    ZephraneGameManager::GameStateChanged.tell(*this, [this](ZephraneGameState state) {
        if (state == ZephraneGameState::Playing) show_playing();
        if (state == ZephraneGameState::GameOver) delay(0.5f, [this] { ShowGameOverUI(); });
    });
}

void ZephraneUIManager::on_started() {
    // After a restart the title is skipped, and the screens stay as they were built until Playing
    // arrives.
    if (ZephraneGameManager::isRestart) return;
    gameplayUI->set_active(false);
    // The title and the result share this screen, so one is hidden whenever the other shows.
    gameOverUI->set_active(true);
    result->set_active(false);
    title->set_active(true);
    drop_in(title->at("Title"));
}

void ZephraneUIManager::show_playing() {
    gameplayUI->set_active(true);
    gameOverUI->set_active(false);
}

void ZephraneUIManager::ShowGameOverUI() {
    constexpr int most_ends = 4;
    gameplayUI->set_active(false);
    ui::open_screen(*gameOverUI);
    title->set_active(false);
    result->set_active(true);
    // Ends one to four only show the result; the fifth also loads the scene anew.
    if (++indexConut > most_ends) Scenes::reload();
}

void ZephraneUIManager::on_frame() {
    UpdateMusicButtons();
    UpdateMuteButtons();
    const ZephraneScoreManager& points = *ZephraneScoreManager::Instance;
    distanceTxt->set_text("距离: " + std::to_string(points.Score()) + " M");
    speedTxt->set_text("速度: " + text_of(ZephranePlayerController::Instance->MovingSpeed) + " Km/h");
    bestScoreTxt->set_text("最佳距离: " + std::to_string(points.HighScore()) + " M");
    coinsTxt->set_text(std::to_string(ZephraneCoinManager::Instance->Coins()));
}

void ZephraneUIManager::UpdateMusicButtons() {
    const bool off = ZephraneSoundManager::Instance->IsMusicOff();
    musicOffBtn->set_active(off);
    musicOnBtn->set_active(!off);
}

void ZephraneUIManager::UpdateMuteButtons() {
    const bool muted = ZephraneSoundManager::Instance->IsMuted();
    soundOffBtn->set_active(muted);
    soundOnBtn->set_active(!muted);
}

void ZephraneUIManager::PlayBtn(int index) {
    constexpr float speeds[] = {45, 65, 85};
    // PlayBtn(1) sets 65. An index outside 0 to 2 keeps the present speed, and the run starts all
    // the same.
    if (index >= 0 && index < 3) ZephranePlayerController::Instance->MovingSpeed = speeds[index];
    Material->mesh = Random::pick(Textures);
    ZephraneGameManager::Instance->PlayingGame();
}

void ZephraneUIManager::RestartBtn(float delay) {
    ZephraneGameManager::Instance->LoadScene(game_scene, delay);
}

void ZephraneUIManager::CharacterBtn() {
    ZephraneGameManager::Instance->LoadScene(ships_scene, 0.5f);
}

void ZephraneUIManager::SettingBtn() {
    servicesAnim->play("servicesBtns_Hide");
    settingAnim->play("settingBtns_Show");
}

void ZephraneUIManager::BackBtn() {
    settingAnim->play("settingBtns_Hide");
    servicesAnim->play("servicesBtns_Show");
}

void ZephraneUIManager::ToggleSound() {
    ZephraneSoundManager::Instance->ToggleMute();
}

void ZephraneUIManager::ToggleMusic() {
    ZephraneSoundManager::Instance->ToggleMusic();
}

void ZephraneUIManager::PlayButtonSound() {
    ZephraneSoundManager& sounds = *ZephraneSoundManager::Instance;
    sounds.PlaySound(sounds.button);
}

}  // namespace vt::sky_hover
