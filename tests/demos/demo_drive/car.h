#pragma once

#include "engine/model/model.h"

namespace vt::demo_drive {

/// A small car that looks along z and stands on height 0. What is painted is a model of its own, so that the
/// paint leaves wheels and windows alone.
Object& make_car(const PaintPtr& paint);

}  // namespace vt::demo_drive
