#pragma once

#include <vector>

#include "engine/draw/particles.h"
#include "engine/physics/body2.h"
#include "games/arcade/drift_car/steering.h"
#include "games/common/singleton_component.h"

namespace vt::drift_car {

class Cindral_Circle;

/// Sparks fly where the car touches something.
void sparkle(vec3 place, int count);

/// Drives by itself, turns and drifts while a side is held, and burns fuel. The run lasts as long as that.
class Cindral_Car : public SingletonComponent<Cindral_Car> {
  public:
    Handling handling;
    float minVelocityXForDrifting = 0.3f;
    float startTankCapacity = 100;
    float tankMinusPerSecond = 8;

    bool IsDrifting() const { return glm::abs(motion_.velocity.x) > minVelocityXForDrifting; }
    /// Above 1 when it holds more than its size.
    float GetTankCapacityProgress() const { return currentTankCapacity / startTankCapacity; }

    void on_created() override;
    void on_fixed_step() override;
    void on_contact_enter(const Contact& contact) override;
    /// The end of any contact counts, also when it still touches something else.
    void on_contact_exit(const Contact&) override;

  private:
    void OnGameStarted();
    void OnCircleFilled(Cindral_Circle& circle);
    void IncreaseTankCapacity(int value);
    void UpdateLocalVelocity();
    void StopCar();

    Ref<Body2> body_;
    Motion motion_;  // the turn is the body's
    float currentTankCapacity = 0;
    bool isInCollisionWithBound = false;
};

/// Skid marks behind the wheels while the car drifts. They stay on the ground and fade out.
class Cindral_CarTrail : public Component {
  public:
    std::vector<Ref<Object>> wheels;
    Ref<Particles> smoke;

    void on_frame() override;

  private:
    void GenerateTrails();
    void UnparentTrails();

    std::vector<Ref<Object>> trails_;
    bool wasDrifting = false;
};

/// The walls at the left, right and lower edge of the view. Stands on the camera.
class Cindral_BoundsManager : public Component {
  public:
    void on_started() override;
};

}  // namespace vt::drift_car
