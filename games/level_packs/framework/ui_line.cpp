/*
 * Turns a list of points into triangles: a rectangle for each segment, a half circle at both ends
 * and a wedge on the outer side of each bend. Changes of shape only mark the mesh as dirty, and it
 * is rebuilt when next asked for, by draw or by a caller. The colour is applied while drawing and
 * needs no rebuild.
 */
#include "games/level_packs/framework/ui_line.h"

#include <cmath>

#include "games/level_packs/framework/utilities.h"

namespace vt::level_packs {
namespace {

/// Nothing where it has no length.
vec2 normalized(vec2 v) {
    // Dividing by a length near zero would put infinities or NaN into the mesh.
    const float length = glm::length(v);
    return length > 1e-5f ? v / length : vec2(0);
}

// Positive where b lies counterclockwise of a, with y upwards: (1, 0) and (0, 1) give 1.
float cross(vec2 a, vec2 b) {
    return a.x * b.y - a.y * b.x;
}

}  // namespace

void ShuntboxUILine::SetThickness(float value) {
    thickness = value;
    dirty = true;
}

void ShuntboxUILine::SetLineRoundness(int value) {
    lineRoundness = value;
    dirty = true;
}

void ShuntboxUILine::SetPoints(const std::vector<vec2>& newPoints) {
    // The list is emptied before newPoints is read, so newPoints must not be LinePoints() itself.
    linePoints.clear();
    for (std::size_t i = 0; i < newPoints.size(); ++i)
        if (i == 0 || newPoints[i] != newPoints[i - 1]) linePoints.push_back(newPoints[i]);
    dirty = true;
}

const std::vector<vec2>& ShuntboxUILine::mesh() {
    if (dirty) build();
    dirty = false;
    return triangles;
}

void ShuntboxUILine::build() {
    triangles.clear();
    const std::size_t count = linePoints.size();
    if (count < 2) return;
    // The direction points away from the line, so the half circle bulges outwards.
    PopulateCircle(linePoints[0], linePoints[0] - linePoints[1], 180);
    vec2 last_direction(0);
    vec2 last_right(0);  // where the edges of the segment before end
    vec2 last_left(0);
    for (std::size_t i = 0; i + 1 < count; ++i) {
        const vec2 p = linePoints[i];
        const vec2 q = linePoints[i + 1];
        // Points edited through LinePoints() can still repeat. Skipping them keeps the last real
        // direction for measuring the next bend.
        if (p == q) continue;
        const vec2 direction = normalized(q - p);
        const vec2 side = vec2(direction.y, -direction.x) * thickness;
        triangles.insert(triangles.end(), {p - side, q - side, q + side, q + side, p + side, p - side});
        // Degrees from the last segment to this one, positive for a left turn. A left turn opens
        // its gap on the right edge, a right turn on the left. From (0, 0) over (10, 0) to (10,
        // 10) it is 90, and the wedge fills the lower right of the corner.
        const float turn =
            glm::degrees(std::atan2(cross(last_direction, direction), glm::dot(last_direction, direction)));
        if (i > 0 && turn > 0) FillGap(p + side, last_right, p, turn);
        if (i > 0 && turn < 0) FillGap(last_left, p - side, p, turn);
        last_direction = direction;
        last_right = q + side;
        last_left = q - side;
    }
    PopulateCircle(linePoints[count - 1], linePoints[count - 1] - linePoints[count - 2], 180);
}

void ShuntboxUILine::FillGap(vec2 point1, vec2 point2, vec2 pivot, float angle) {
    // The middle of the gap, seen from the pivot, is the centre of the wedge.
    PopulateCircle(pivot, point2 + (point1 - point2) * 0.5f - pivot, angle);
}

void ShuntboxUILine::PopulateCircle(vec2 centre, vec2 direction, float angle) {
    if (lineRoundness < 1) return;
    // The fan is centred on direction: it starts half the angle to one side and sweeps to the
    // other. A bend of 90 with a roundness of 3 takes three steps of 30 degrees. A negative angle
    // reverses the sweep.
    const vec2 start = normalized(Utilities::Rotate(direction, angle / 2));
    const float step = angle / static_cast<float>(lineRoundness);
    vec2 from = start;
    for (int i = 1; i <= lineRoundness; ++i) {
        const vec2 to = normalized(Utilities::Rotate(start, -step * static_cast<float>(i)));
        triangles.insert(triangles.end(), {centre + thickness * from, centre + thickness * to, centre});
        from = to;
    }
}

void ShuntboxUILine::draw(Batch& batch, const mat4& place, float, bool) {
    const std::vector<vec2>& corners = mesh();
    const auto at = [&](std::size_t i) { return vec3(place * vec4(corners[i], 0, 1)); };
    // The batch takes quads, so the third corner is given twice. Adding to i, rather than
    // subtracting from size(), keeps an empty mesh from wrapping around.
    for (std::size_t i = 0; i + 2 < corners.size(); i += 3)
        batch.quad({at(i), at(i + 1), at(i + 2), at(i + 2)}, tint);
}

}  // namespace vt::level_packs
