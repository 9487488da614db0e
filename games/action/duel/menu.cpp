/*
 * Carries out the menu's button presses: it shows and hides panels, asks the loading manager for
 * other screens and writes choices to the shared settings. Panels come and go through open and
 * close, which pair an animation with a delayed hiding named after the part. on_frame slides the
 * outer difficulty buttons according to difficultyMenuOpen.
 */
#include "games/action/duel/menu.h"

#include <algorithm>

#include "engine/engine.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/action/duel/loading.h"
#include "games/action/duel/settings.h"

namespace vt::duel {
namespace {

using Settings = DuelmarkPlayerMenuSettings;

// The order is that of the toggles, which build_modes fills from its own table; an entry moved in
// one place must move in the other.
constexpr bool Settings::*modes[] = {&Settings::noWalls,       &Settings::randomWalls,
                                     &Settings::bouncyBullets, &Settings::randomExplosions,
                                     &Settings::volcano,       &Settings::increasedDamage,
                                     &Settings::healthRegen,   &Settings::cooldownReduction,
                                     &Settings::tripleBullet,  &Settings::shield};

}  // namespace

void DuelmarkPlayerUIManager::StartGame() {
    // The mark is set before the tutorial loads, so it opens by itself only once. Load also
    // changes levelName at once, so the next test then returns.
    if (!Preferences::has("HasPlayed")) {
        Preferences::set("HasPlayed", 1);
        LoadLevel("Tutorial");
    }
    if (Settings::Instance()->levelName != "Menu") return;
    leavingPanel->set_active(false);
    chooseDifficultyPanel->set_active(false);
}

void DuelmarkPlayerUIManager::LoadLevel(const std::string& levelName) {
    DuelmarkPlayerLoadingManager::Instance()->Load(levelName);
}

void DuelmarkPlayerUIManager::on_frame() {
    if (!difficultyButtons[0]) return;  // another screen
    const float speed = difficultyMenuOpen ? difficultyButtonsExpandSpeed : difficultyButtonsShrinkSpeed;
    // A share of the way that is left: at speed 5 a step of 0.02 seconds covers a tenth. The clamp
    // keeps a long step, such as 0.25 seconds giving 1.25, from overshooting.
    const float share = std::clamp(speed * Time::step(), 0.0f, 1.0f);
    const float apart = difficultyMenuOpen ? 5 : 0;
    for (const auto& [button, x] :
         {std::pair(difficultyButtons[0], -apart), std::pair(difficultyButtons[2], apart)}) {
        const vec3 place = button->transform().position();
        button->transform().set_position(glm::mix(place, vec3(x, place.y, 0), share));
    }
}

// Cancelling comes first, or a hiding still on its way would remove the part again. Delays go by
// the part's name, so parts handled here need different names.
void DuelmarkPlayerUIManager::show(Object& part) {
    cancel(part.name());
    part.need<Group>().takes_presses = true;
    part.set_active(true);
}

void DuelmarkPlayerUIManager::hide_later(Object& part, float seconds) {
    cancel(part.name());
    part.need<Group>().takes_presses = false;
    delay(part.name(), seconds, [&part] { part.set_active(false); });
}

void DuelmarkPlayerUIManager::open(Object& panel) {
    show(panel);
    panel.need<Animator>().play("Enter");
}

// The 0.2 seconds outlast the "Exit" clip of 0.17, so the panel is gone from view before it is
// switched off.
void DuelmarkPlayerUIManager::close(Object& panel) {
    panel.need<Animator>().trigger("Exit");
    hide_later(panel, 0.2f);
}

void DuelmarkPlayerUIManager::LoadDifficultyMenu() {
    open(*chooseDifficultyPanel);
    heroes->set_switch("Away", true);
    buttons->set_active(false);
    difficultyMenuOpen = true;
}

// Uses show rather than set_active, since a press on the leaving panel's path may have left the
// buttons without presses.
void DuelmarkPlayerUIManager::BackFromDifficulty() {
    show(*buttons);
    difficultyMenuOpen = false;
    heroes->set_switch("Away", false);
    close(*chooseDifficultyPanel);
}

void DuelmarkPlayerUIManager::ChangeDifficulty(const std::string& difficulty) {
    Settings::Instance()->difficulty = difficulty;
}

void DuelmarkPlayerUIManager::LoadLeavingPanel() {
    open(*leavingPanel);
    hide_later(*buttons, 0.17f);
}

void DuelmarkPlayerUIManager::FromLeavingToMenu() {
    show(*buttons);
    close(*leavingPanel);
}

void DuelmarkPlayerUIManager::Exit() {
    Engine::current().quit();
}

void DuelmarkPlayerUIManager::ComingSoonActiveTrue() {
    open(*comingSoonPanel);
    // A second press within the second starts the wait anew; otherwise the first one's delay would
    // close the panel early.
    cancel("ExitComingSoon");
    delay("ExitComingSoon", 1, [this] { close(*comingSoonPanel); });
}

void DuelmarkPlayerUIManager::ExplainStatsWindow() {
    const bool shown = statsExplainWindow->active_self();
    statsExplainWindow->set_active(!shown);
    questionMark->set_active(shown);
}

// Reads the settings at each opening, so switches changed but not saved the last time fall back.
// There must be no more toggles than entries in modes.
void DuelmarkPlayerGameModesPanel::on_enabled() {
    for (std::size_t i = 0; i < toggles.size(); ++i) toggles[i]->set_on(*Settings::Instance().*modes[i]);
}

void DuelmarkPlayerGameModesPanel::SaveStatus() {
    for (std::size_t i = 0; i < toggles.size(); ++i) *Settings::Instance().*modes[i] = toggles[i]->on();
}

}  // namespace vt::duel
