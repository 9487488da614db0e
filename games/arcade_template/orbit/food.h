#pragma once

#include <functional>

#include "engine/draw/sprite.h"
#include "engine/physics/contact.h"
#include "engine/scene/object.h"

namespace vt::orbit {

using Template = std::function<Object&()>;

/// Waits in the sky to be eaten. What is missed swells and goes bad.
class SpindrelFood : public Component {
  public:
    Template enemyAvailable;  // what it turns into
    float targetScale = 1.3f;
    float timeToReachTarget = 0.5f;
    float boundMove = 3.5f;  // the length of the way that it goes up and down
    float maxSpeed = 12;

    Color crumbs;  // when it is eaten
    Ref<Sprite> look;
    std::shared_ptr<const Picture> sad;  // its looks once it was missed

    int level = 0;  // rises with the score; below 1 it stands still
    float speed = 0;

    Sequence ScaleZoomOut();

    void on_started() override;
    void on_frame() override;

  private:
    vec3 pointCenter{0};
    vec3 boundPos{0};
    float direction_ = 1;  // 1: towards the planet
    float startScale = 1;
    float percentScaled = 0;
};

/// Behind the creature, and goes with it: what gets there was missed.
class SpindrelBoundLeft : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

}  // namespace vt::orbit
