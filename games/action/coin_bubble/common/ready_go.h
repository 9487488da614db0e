#pragma once

#include "engine/scene/object.h"

namespace vt::coin_bubble {

/// Calls "准备，开始" while a game waits to begin.
Object& make_ready_go();

}  // namespace vt::coin_bubble
