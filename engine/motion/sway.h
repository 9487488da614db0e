#pragma once

#include "engine/scene/object.h"

namespace vt {

/// Shows an object beside its place or in another size for as long as this lives: a shake, a bump, a button
/// that gives. Only drawing sees it, so that it never disturbs who moves or scales the object meanwhile.
class Sway {
  public:
    explicit Sway(Object& object);
    ~Sway();
    Sway(const Sway&) = delete;
    Sway& operator=(const Sway&) = delete;

    vec3 offset{0};
    float size = 1;

    /// Around drawing; inside the engine only.
    static void put_on_all();
    static void take_off_all();

  private:
    Ref<Object> object_;
    vec3 own_position_{0};
    vec3 own_scale_{1};
    bool on_ = false;
};

}  // namespace vt
