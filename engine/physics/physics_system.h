#pragma once

#include <memory>

namespace vt {

class System;

/// 2D and 3D physics; tells the pointer which collider it is on.
std::unique_ptr<System> make_physics_system();

}  // namespace vt
