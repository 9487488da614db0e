#pragma once

#include "engine/physics/contact.h"
#include "engine/scene/object.h"

namespace vt::racing {

struct TrafficCar;

/// A car in the traffic: keeps its lane and its speed, changes lanes when something is close ahead, and
/// stops for good when it is hit. Its object stands 1 above the road. BKL_GameManager says when and where one
/// comes.
class BKL_CarController : public Component {
  public:
    // Set anew whenever it is placed.
    float speed = 0;     // units a second
    float turnTime = 0;  // seconds that a change of lanes takes
    bool isReverseCar = false;

    /// It was hit: no more driving and no more turns, and it can fall over.
    void stop_driving();
    bool stopMoving() const { return stopMoving_; }

    void on_enabled() override;
    void on_fixed_step() override;
    void on_frame() override;
    void on_contact_enter(const Contact& contact) override;

  private:
    void CheckAndTurn();
    void turn(int way);
    Sequence Turn(float x);
    Sequence Rotate(float angle);
    Sequence AddForce(vec3 dirCollision);

    vec3 movingDirection_{0, 0, 1};
    bool stopMoving_ = false;
    bool stopTurn_ = false;
    int turning_ = 0;      // so many of Turn and Rotate run
    bool passed_ = false;  // the player is ahead of it
};

/// A car of that kind, to be used again and again.
Object& make_traffic_car(const TrafficCar& plan);

}  // namespace vt::racing
