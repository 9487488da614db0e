#pragma once

#include <cstdint>
#include <functional>

#include "engine/scene/object.h"

namespace vt::flying {

/// A turn drawn so that every one is equally likely.
quat random_turn();

/// Leads a flock that flies around it.
class BoidMaster : public Component {
  public:
    std::function<Object&()> boidTemplate;  // makes a bird with its BoidUnit
    int spawnCount = 10;
    float spawnRadius = 100;
    float neighborDistance = 10;
    float speed = 10;
    float speedVariation = 1;
    float rotationCoefficient = 5;
    std::uint32_t searchLayer = 0;  // a mask: the layer on which the birds' colliders lie

    Object& Spawn();
    Object& Spawn(vec3 position);

    void on_started() override;
};

/// A bird: keeps away from those near it, flies the way they fly, and stays with them.
class BoidUnit : public Component {
  public:
    Ref<BoidMaster> master;

    void on_frame() override;

  private:
    vec3 heading() const;
};

}  // namespace vt::flying
