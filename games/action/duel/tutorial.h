#pragma once

#include <string>
#include <vector>

#include "engine/ui/label.h"
#include "games/action/duel/startable.h"

namespace vt::duel {

class DuelmarkPlayerPowerUpManager;
class DuelmarkPlayerRandomEvents;

/// Shows the duel step by step: shooting, each event, and each gift of the zone.
class DuelmarkPlayerTutorialManager : public Component, public DuelmarkPlayerIStartable {
  public:
    enum class TutorialState {
        None,
        Shooting,
        RandomWalls,
        NoWalls,
        BouncyBullets,
        RandomExplosions,
        Volcano,
        DamageIncrease,
        HealthRegen,
        CooldownReduction,
        TripleShooting,
        Shield
    };

    Ref<Label> instructionText;
    std::vector<std::string> instructions;
    Ref<Object> proceedButton;
    Ref<DuelmarkPlayerRandomEvents> randomEvents;
    Ref<DuelmarkPlayerPowerUpManager> powerUps;

    void StartGame() override;
    /// The proceed button's press: ends what was shown, and begins the next thing.
    void press();

    void on_frame() override;
    void on_late_frame() override;

  private:
    /// What a state shows, and how that ends.
    struct Lesson;
    static const Lesson& lesson_of(TutorialState state);

    void Proceed();
    void show_button(float after_seconds);
    void StartShooting();

    TutorialState tutorialState = TutorialState::None;
    bool lesson_runs_ = false;
    bool finished_ = false;
    int instructionNum = 0;
};

}  // namespace vt::duel
