/*
 * Leads the player through the tutorial, one press of the button at a time. The first press lets
 * the player shoot, and the first touch after that opens the lessons. From then on each press ends
 * the running lesson and begins the next, in the order of TutorialState. The text moves on
 * separately, through instructionNum, so the states and the instructions must stay in step. After
 * the last lesson one more press leads to the menu.
 */
#include "games/action/duel/tutorial.h"

#include "engine/input/input.h"
#include "games/action/duel/bullet.h"
#include "games/action/duel/loading.h"
#include "games/action/duel/player.h"
#include "games/action/duel/power_ups.h"
#include "games/action/duel/random_events.h"

namespace vt::duel {

// Holds either an event with its undo or the name of a power-up. An event without an undo would
// cancel a power-up when it ends, so set both or neither.
struct DuelmarkPlayerTutorialManager::Lesson {
    void (DuelmarkPlayerRandomEvents::*event)() = nullptr;
    void (DuelmarkPlayerRandomEvents::*undo)() = nullptr;
    const char* power_up = nullptr;

    void begin(DuelmarkPlayerTutorialManager& tutorial) const {
        if (event) return ((*tutorial.randomEvents).*event)();
        tutorial.powerUps->StartPowerUp(power_up);
    }
    void end(DuelmarkPlayerTutorialManager& tutorial) const {
        if (undo) return ((*tutorial.randomEvents).*undo)();
        tutorial.powerUps->CancelPowerUp();
    }
};

const DuelmarkPlayerTutorialManager::Lesson& DuelmarkPlayerTutorialManager::lesson_of(TutorialState state) {
    using Events = DuelmarkPlayerRandomEvents;
    // The order must be that of the enum from RandomWalls on: Volcano is 6, RandomWalls 2, so it
    // takes entry 4. None and Shooting would fall before the table.
    static const Lesson lessons[] = {{&Events::SpawnWalls, &Events::DestroySpawnedWalls},
                                     {&Events::TeleportWalls, &Events::DestroyTeleportWalls},
                                     {&Events::BouncyBullets, &Events::DestroyBouncyBullets},
                                     {&Events::RandomExplosionsForTutorial, &Events::DestroyRandomExplosions},
                                     {&Events::Volcano, &Events::DestroyVolcano},
                                     {.power_up = "DamageIncrease"},
                                     {.power_up = "HealthRegeneration"},
                                     {.power_up = "CooldownReduction"},
                                     {.power_up = "TripleShooting"},
                                     {.power_up = "Shield"}};
    return lessons[static_cast<int>(state) - static_cast<int>(TutorialState::RandomWalls)];
}

void DuelmarkPlayerTutorialManager::StartGame() {
    proceedButton->set_active(false);
    instructionText->set_text(instructions.at(0));
    // Half a second after the stop below, so the first press finds the events and the zone already
    // halted.
    show_button(1.5f);
    // Both have begun by themselves.
    delay(1, [this] {
        randomEvents->StopEventsForTutorial();
        powerUps->StopPowerUps();
    });
}

void DuelmarkPlayerTutorialManager::Proceed() {
    // Thirteen steps lead from text 0 to text 13: twelve by presses and one by the first shot. One
    // more would make at() throw.
    instructionText->set_text(instructions.at(++instructionNum));
}

void DuelmarkPlayerTutorialManager::show_button(float after_seconds) {
    delay(after_seconds, [this] { proceedButton->set_active(true); });
}

void DuelmarkPlayerTutorialManager::press() {
    // Must come first, since no text is left to proceed to.
    if (finished_) return DuelmarkPlayerLoadingManager::Instance()->Load("Menu");
    Proceed();
    proceedButton->set_active(false);
    // The button stays hidden here; on_frame brings it back once the player has shot.
    if (tutorialState == TutorialState::None) return StartShooting();
    // Asked for before the return below, as the closing text needs the button for its last press.
    show_button(0.5f);
    if (lesson_runs_) {
        lesson_of(tutorialState).end(*this);
        finished_ = tutorialState == TutorialState::Shield;
        if (finished_) return;
        tutorialState = static_cast<TutorialState>(static_cast<int>(tutorialState) + 1);
    }
    lesson_of(tutorialState).begin(*this);
    lesson_runs_ = true;
}

void DuelmarkPlayerTutorialManager::StartShooting() {
    first_of<DuelmarkPlayerPlayer>()->isEnabled = true;
    // The finger on the button is not yet a shot.
    delay(0.2f, [this] { tutorialState = TutorialState::Shooting; });
}

void DuelmarkPlayerTutorialManager::on_frame() {
    if (tutorialState != TutorialState::Shooting || !Input::pointer().down) return;
    // Leaving Shooting at once makes this happen for a single touch, not in each frame while the
    // finger is down.
    tutorialState = TutorialState::RandomWalls;
    delay(2, [this] { Proceed(); });
    show_button(0.5f);
}

/// After the shots of this frame: nobody gets hurt here.
void DuelmarkPlayerTutorialManager::on_late_frame() {
    // Repeated in each frame because new bullets arrive with their own damage.
    for (DuelmarkPlayerBullet* bullet : all_of<DuelmarkPlayerBullet>()) bullet->damage = 0;
}

}  // namespace vt::duel
