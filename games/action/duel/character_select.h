#pragma once

#include <string>
#include <vector>

#include "engine/ui/label.h"
#include "games/action/duel/startable.h"

namespace vt::duel {

class DuelmarkPlayerPlayer;

/// What a character can do, in four numbers.
class DuelmarkPlayerCharacterSelectStats : public Component {
  public:
    Ref<Label> healthText;
    Ref<Label> damageText;
    Ref<Label> speedText;
    Ref<Label> bulSpeedText;

    void ChangeTexts(int index);
};

/// Where something comes from, rests and goes to.
struct TransitionPoints {
    vec2 left{0};
    vec2 middle{0};
    vec2 right{0};
};

/// Pages through the roster: a belt brings one fighter into the middle and takes the last one away.
class DuelmarkPlayerSelectCharacter : public Component, public DuelmarkPlayerIStartable {
  public:
    std::vector<Ref<Object>> Characters;  // the places on the belt, used again and again
    TransitionPoints characterTransitionPoints;
    TransitionPoints conveyorTransitionPoints;
    float characterChangeSpeed = 10;
    std::vector<Ref<Object>> Names;  // of the whole roster
    Ref<Object> changeButtons;
    Ref<Object> DemoCharacter;

    void StartGame() override;
    void ChangeCharacterRight();
    void ChangeCharacterLeft();
    /// The one that is shown fights the next match.
    void SelectCharacterButton();

    void on_frame() override;

  private:
    void bring_next(int step);
    void UpdateUI();

    Ref<Object> conveyorBelt;
    Ref<DuelmarkPlayerCharacterSelectStats> characterSelectStats;
    int charactersCount = 0;
    int characterID = 0;
    int prevID = 0;
    int convCharacterID = 0;
    int direction_ = 0;  // 1: paged right, -1: left, 0: not yet
};

/// Pages by a swipe.
class DuelmarkPlayerCharacterSelectSwipe : public Component, public DuelmarkPlayerIStartable {
  public:
    float threshold = 1.5f;  // units of the world

    void StartGame() override;
    void on_drag_begin(const PointerEvent& event) override;
    void on_drag_end(const PointerEvent& event) override;

  private:
    Ref<DuelmarkPlayerSelectCharacter> cs;
    vec2 StartPos{0};
};

/// Lets the demo fighter shoot to both sides in turn.
class DuelmarkPlayerCharacterSelectShooting : public Component {
  public:
    Ref<DuelmarkPlayerPlayer> pl;
    void on_started() override;

  private:
    void ShootIt();

    vec2 current{0};  // where the next shot goes
};

}  // namespace vt::duel
