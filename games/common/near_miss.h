#pragma once

#include "engine/scene/object.h"

namespace vt {

/// Whether the finger pressed beside that UI part, but so near that it was meant: people miss by millimetres,
/// and small parts lie close together.
bool barely_missed(const Object& part);

}  // namespace vt
