#include "games/action/ball_slicing/menu.h"

#include "engine/input/input.h"
#include "engine/motion/easing.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "games/action/ball_slicing/scenes.h"
#include "games/action/ball_slicing/state.h"

namespace vt::ball_slicing {
namespace {

constexpr const char* muted_key = "mutedAudio";

}  // namespace

void BallSlicingSettingsAndPauseMenu::on_created() {
    standstill = object().add<HoldsTime>([](HoldsTime& hold) { hold.set_enabled(false); });
}

void BallSlicingSettingsAndPauseMenu::on_started() {
    constexpr float pause = 0.25f;
    delay(
        "Tarv_SlowUpdate", pause, [this] { UpdateUIText(); }, pause);
    UpdateUIText();
    SetupAudio();
}

void BallSlicingSettingsAndPauseMenu::on_frame() {
    MoveMenuWhenReady();
    if (Input::pressed("escape") && !theGameIsResetting) CallPauseAndMenu();
}

void BallSlicingSettingsAndPauseMenu::MoveMenuWhenReady() {
    constexpr float moveSpeed = 2.5f;
    const float moved = moveSpeed * Time::real_step();  // time may stand still
    tintedColorBG->set_active(readyToMove || step > 0);
    open->set_active(!tintedColorBG->active_self());
    pauseMenu->need<Rect>().set_position(
        glm::mix(slideFromPosition, slideToPosition, ease::in_out_cubic(step)));
    step = glm::clamp(step + (readyToMove ? moved : -moved), 0.0f, 1.0f);
    pauseMenu->takes_presses = readyToMove;
    close->set_active(standstill->enabled());
}

void BallSlicingSettingsAndPauseMenu::PauseGame() {
    standstill->set_enabled(!standstill->enabled());
}

void BallSlicingSettingsAndPauseMenu::CallPauseAndMenu() {
    if (onlyMenuIsUp) return;
    readyToMove = !readyToMove;
    PauseGame();
}

void BallSlicingSettingsAndPauseMenu::CallMenuOnly() {
    if (theGameIsResetting) return;  // the player left in the moment between the round's end and this
    onlyMenuIsUp = true;
    readyToMove = !readyToMove;
}

void BallSlicingSettingsAndPauseMenu::leave() {
    theGameIsResetting = true;
    delay(3.6f, [this] { theGameIsResetting = false; });
    if (standstill->enabled()) PauseGame();
    onlyMenuIsUp = false;
    readyToMove = !readyToMove;
    BallSlicingGameVariables::BallsMissed = 0;
}

void BallSlicingSettingsAndPauseMenu::FaderReloadLevel() {
    leave();
    delay(1.15f,
          [] { BallSlicingGameVariables::RegularModeScore = BallSlicingGameVariables::ChillModeScore = 0; });
    delay(1.25f, [] { Scenes::reload(); });
}

void BallSlicingSettingsAndPauseMenu::FaderLoadMainMenu() {
    leave();
    delay(1, [] { Scenes::load(scenes::menu); });
}

void BallSlicingSettingsAndPauseMenu::SetupAudio() {
    musicOnOffSlider = object().get_in_children<Slider>(true);
    musicASource->set_volume(0.3f);
    const int muted = Preferences::integer(muted_key);
    if (muted != 0 && muted != 1) return;
    musicASource->set_muted(muted == 1);
    musicOnOffSlider->set_value(static_cast<float>(muted));
}

void BallSlicingSettingsAndPauseMenu::MuteAudio() {
    const bool muted = Preferences::integer(muted_key) == 0;
    musicASource->set_muted(muted);
    Preferences::set(muted_key, muted ? 1 : 0);
    musicOnOffSlider->set_value(muted ? 1 : 0);
}

void BallSlicingSettingsAndPauseMenu::UpdateUIText() {
    menuScoreField->set_text(std::to_string(BallSlicingGameVariables::Experience()));
    menuLevelField->set_text(std::to_string(BallSlicingGameVariables::Level()));
}

}  // namespace vt::ball_slicing
