#pragma once

#include "engine/draw/camera.h"

namespace vt::orbit {

/// Turns about the planet and carries the creature, and what hunts and guards it, along.
class SpindrelTargetCameraController : public Component {
  public:
    static constexpr int run_order = -1;

    Ref<Object> target;  // the planet
    vec3 pointCenter{0};

    void on_started() override;
    void on_frame() override;
};

/// Stays over the creature and turns with it, upside down when it was caught.
class SpindrelCameraController : public Component {
  public:
    static constexpr int run_order = 5;

    Ref<Object> playerTransform;
    vec3 velocity{0};
    vec3 originalDistance{0};  // from the creature
    float smoothTime = 0.1f;

    void on_created() override;
    void on_started() override;
    void on_late_frame() override;

  private:
    /// Shows as much of the sky on tablets as on phones.
    void fit_view();
    Sequence take_player();
};

}  // namespace vt::orbit
