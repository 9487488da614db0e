#pragma once

#include "games/arcade/drift_car/steering.h"
#include "games/common/singleton_component.h"

namespace vt::drift_car {

/// Which half of the screen is held. Lies below all panels; its object has an Image.
class Cindral_TouchpadInput : public SingletonComponent<Cindral_TouchpadInput> {
  public:
    /// The arrow keys steer, too. The left side wins.
    Side held() const;
    /// Also by a finger that steers no more, because another one has been lifted.
    bool touched() const { return fingers_ > 0; }

    void on_pointer_down(const PointerEvent& event) override;
    void on_drag(const PointerEvent& event) override { press(event); }
    /// Any release lets go of both sides.
    void on_pointer_up(const PointerEvent& event) override;

  private:
    void press(const PointerEvent& event);

    Side pressed_ = Side::none;
    int fingers_ = 0;
};

/// Leads through a run: waiting, running, paused, finished.
class Cindral_GameManager : public Component {
  public:
    static bool IsGameStarted() { return isGameStarted; }
    static bool IsGameFinished() { return isGameFinished; }

    /// The tank is empty.
    static void Finish();
    static void Replay();
    /// Time stands still while the pause panel shows.
    static void Pause();
    static void Resume();

    void on_created() override;

  private:
    void OnPointerDown();
    void OnPointerUp();

    static inline bool isGameStarted = false;
    static inline bool isGameFinished = false;
    static inline bool isPointerDownOnFinish = false;  // what is lifted then begins no new run
};

}  // namespace vt::drift_car
