#pragma once

#include "engine/model/paint.h"
#include "engine/scene/layers.h"
#include "engine/scene/object.h"
#include "games/arcade/sky_hover/segments.h"

namespace vt::sky_hover {

/// The far end of each segment, which nothing but the recycler meets.
inline constexpr int track_end_layer = layers::first_free, recycler_layer = layers::first_free + 1;

/// Ground with its side walls and nothing on it.
Object& make_empty_segment(int environment, const PaintPtr& ground);
Object& make_segment(const SegmentPlan& plan, int environment, const PaintPtr& ground);

}  // namespace vt::sky_hover
