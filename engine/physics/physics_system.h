#pragma once

#include <memory>

namespace vt {

class System;

/// 2D and 3D physics, and the pointer on objects with colliders.
std::unique_ptr<System> make_physics_system();

}  // namespace vt
