#pragma once

#include "games/action/basketball/rules.h"
#include "games/common/singleton_component.h"

namespace vt::basketball {

/// Rests until there are points enough, then goes between two places, and later between three.
class BKBBasket : public Component {
  public:
    Round round;

    void on_frame() override;
    void Reset();

  private:
    bool allowMoving = false;
};

/// The basket of the time challenge, with its clock, which runs on real time.
class BKBBasketTimeChallenge : public Component {
  public:
    Round round;
    float timer = 20;        // seconds
    float timerToMove = 12;  // what is left of them when the basket begins to move

    void on_frame() override;
    /// Starts the clock, unless it runs.
    void StartRun();
    void Reset();
    /// What the clock shows.
    float shown() const { return isRunning ? timeLeft : timer; }

  private:
    bool isRunning = false;
    double timeStart = 0;
    float timeLeft = 0;
};

/// Slides from one end to the other and begins anew.
class BKBBasketSliding : public Component {
  public:
    vec2 des1{0};  // where it ends
    vec2 des2{0};  // where it begins
    float speed = 1;

    void on_frame() override;
};

/// Goes to and fro once there are points enough. Its waypoints are given against where it stands.
class BKBNormalBasket : public Component {
  public:
    ToAndFro way;

    void on_started() override;
    void on_frame() override;
};

/// Shows one of its children, another one each time it comes into view.
class BKBBaskList : public Component {
  public:
    void on_enabled() override;
};

/// Shows the basket of the mode that is played.
class BKBBasketManager : public SingletonComponent<BKBBasketManager> {
  public:
    enum class BKBPlayMode { Endless, Sliding, TimeChallenge };
    BKBPlayMode Mode = BKBPlayMode::Endless;
    std::array<Ref<Object>, 3> groups;  // what belongs to each mode
    Ref<BKBBasketTimeChallenge> challenge;

    void on_created() override { show(Mode); }

    void Endless() { show(BKBPlayMode::Endless); }
    void Sliding() { show(BKBPlayMode::Sliding); }
    void TimeChallenge() { show(BKBPlayMode::TimeChallenge); }

  private:
    void show(BKBPlayMode mode);
};

}  // namespace vt::basketball
