#pragma once

#include <vector>

#include "engine/draw/sprite.h"
#include "games/arcade/drift_car/steering.h"
#include "games/common/pool.h"

namespace vt::drift_car {

class Cindral_Coin : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

/// A ring that refuels the car once it has driven all around inside it. It is switched off while it waits to
/// be used again.
class Cindral_Circle : public Component {
  public:
    static constexpr float radius = 3;

    std::vector<Ref<Object>> coins;
    Ref<Sprite> circleImage;  // shows how far it is filled
    Ref<Sprite> Glosssprite;
    std::vector<std::shared_ptr<const Picture>> GlossList;

    int coins_taken() const;

    void on_enabled() override;
    void on_started() override;
    void on_frame() override;
    void on_disabled() override;
    void on_trigger_enter(const Contact& contact) override;
    void on_trigger_stay(const Contact& contact) override;
    void on_trigger_exit(const Contact& contact) override;

  private:
    void OnGameReload();
    void OnCircleFilled();
    void UpdateCircleFillAmount();
    void UnfillCircle();
    vec2 offset_of(const Object& car) const;

    Sweep sweep_;
    float entry_ = 0;  // where the car drove in: degrees from the top, anticlockwise
    bool isFilled = false;
    bool isPlayerInCircle = false;
};

/// Puts rings above one another ahead of the car.
class Cindral_CirclesGenerator : public Component {
  public:
    float distanceBetweenCircles = 10;
    float startOffset = 8;  // of the first one, above the car
    Pool rings;

    void on_started() override;
    void on_frame() override;

  private:
    void GenerateCircle();
    float lastPlayerPositionY = 0;
    float nextCirclePositionY = 0;
};

}  // namespace vt::drift_car
