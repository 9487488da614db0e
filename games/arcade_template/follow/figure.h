#pragma once

#include "engine/scene/object.h"
#include "games/arcade_template/follow/animals.h"

/// How an animal moves on the spot.
namespace vt::follow {

/// Gives an object the body of an animal and an animator that knows the triggers "Jump" (1/6 s), "Call",
/// "Cheer" and "Die" (0.5 s: startled, with its arms up).
void add_figure(Object& owner, const Animal& animal);

/// Turns the head after something, as far as a neck allows.
class Gaze : public Component {
  public:
    static constexpr int run_order = 2;

    Ref<Object> target;  // none: straight on
    Ref<Object> head;
    float highest = 42;  // degrees

    void on_late_frame() override;

  private:
    vec2 turn_{0};  // up and aside, in degrees
};

}  // namespace vt::follow
