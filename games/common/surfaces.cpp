/*
 * Builds tiles, dashes and roads out of flat boxes placed by the height of their upper side, and
 * moves such surfaces so that they seem endless. The builders return solids around the origin;
 * Repeating then shifts the finished object by whole periods or scrolls it within one.
 */
#include "games/common/surfaces.h"

#include <cmath>

#include "engine/scene/time.h"

namespace vt {

using namespace solids;

namespace surfaces {
namespace {

// Marks are twice this thick with their top at this height, so their lower half sinks into the
// surface and no two faces lie in one plane.
constexpr float mark_height = 0.03f;
constexpr Color underside = Color::hex(0x3a3f52);

/// A box whose upper side lies that high.
Solid plate(vec3 size, float top, Color colour) {
    return box(size, 0).at({0, top - size.y / 2, 0}).coloured(colour).glossy(0.1f);
}

}  // namespace

Solid tile(vec3 size, Color top, Color edge, float border) {
    // The coloured layer takes the upper 30% of the thickness, the dark underside the rest. The
    // top lies 0.02 below the edges.
    const float frame = size.y * 0.3f;
    // The strips across are shorter by both borders, so the corners aren't built twice.
    const Solid along = plate({border, frame, size.z}, 0, edge),
                across = plate({size.x - 2 * border, frame, border}, 0, edge);
    const float x = (size.x - border) / 2, z = (size.z - border) / 2;
    return plate({size.x - 2 * border, frame, size.z - 2 * border}, -0.02f, top) +
           plate({size.x, size.y - frame, size.z}, -frame, underside) + along.at({x, 0, 0}) +
           along.at({-x, 0, 0}) + across.at({0, 0, z}) + across.at({0, 0, -z});
}

Solid dashes(float length, float period, vec2 size, Color colour) {
    const Solid one = plate({size.x, 2 * mark_height, size.y}, mark_height, colour);
    Solid all;
    // Starts half a period in from the end: length 20 and period 10 give marks at -5 and 5.
    for (float z = (period - length) / 2; z < length / 2; z += period) all += one.at({0, 0, z});
    return all;
}

Solid road(const Road& plan) {
    const float half = plan.width() / 2, kerb = 0.25f;
    const Solid line = plate({0.14f, 2 * mark_height, plan.length}, mark_height, plan.marks);
    // The kerb stands 0.08 above the road and is thicker by as much, so both end at the same depth
    // below.
    const Solid side = plate({kerb, plan.thickness + 0.08f, plan.length}, 0.08f, plan.edge);
    Solid all = plate({plan.width() - 2 * kerb, plan.thickness, plan.length}, 0, plan.surface) +
                side.at({half - kerb / 2, 0, 0}) + side.at({kerb / 2 - half, 0, 0}) +
                line.at({half - plan.verge, 0, 0}) + line.at({plan.verge - half, 0, 0});
    // Lines lie on the left border of each lane but the first: three lanes of 3 give -1.5 and 1.5.
    for (int lane = 1; lane < plan.lanes; ++lane)
        all += dashes(plan.length, plan.period, {0.16f, plan.period * 0.4f}, plan.marks)
                   .at({plan.middle(lane) - plan.lane / 2, 0, 0});
    return all.cut({0, 0, cut});
}

}  // namespace surfaces

void Repeating::on_started() {
    rest_ = transform().local_position();
    if (around) start_ = around->transform().position();
}

void Repeating::on_late_frame() {
    moved_ += speed * Time::step();
    const vec3 way = around ? around->transform().position() - start_ : vec3(0);
    vec3 place = rest_;
    for (int axis = 0; axis < 3; ++axis) {
        // A period of 0 leaves the axis at rest and keeps the divisions below from dividing by
        // zero.
        if (period[axis] <= 0) continue;
        // Wraps into one period, backwards too: with period 10, -1 becomes 9.
        moved_[axis] -= std::floor(moved_[axis] / period[axis]) * period[axis];
        // Counted from the resting place each frame, so errors don't add up. With period 10, a way
        // of 27 shifts it by 20 and one of -3 by -10.
        place[axis] += std::floor(way[axis] / period[axis]) * period[axis] + moved_[axis];
    }
    transform().set_local_position(place);
}

}  // namespace vt
