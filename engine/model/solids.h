#pragma once

#include <functional>
#include <vector>

#include "engine/model/solid.h"

/// The simple bodies that models are put together from. All stand around the origin, upright along y, unless
/// told otherwise. Edges are softened a little by themselves: `soft` is the width of that, 0 for a knife's
/// edge.
namespace vt::solids {

inline constexpr float by_itself = -1;

Solid box(vec3 size, float soft = by_itself);
/// A ball of equal triangles: 20, 80, 320, 1280 with detail 0 to 3.
Solid ball(float radius, int detail = 2);
/// A ball with poles, cut like a globe.
Solid globe(float radius, int sides = 14, int rings = 8);
Solid cylinder(float radius, float height, float soft = by_itself, int sides = 16);
/// Narrows upwards, to a point or to another radius.
Solid cone(float radius, float height, float top_radius = 0, float soft = by_itself, int sides = 16);
/// A cylinder with round ends; `height` is that of the whole.
Solid capsule(float radius, float height, int sides = 14);
/// A ring that lies flat: `radius` to the middle of the band, which is `thickness` across.
Solid ring(float radius, float thickness, int sides = 24, int band_sides = 8);
/// An outline turned about the upright axis: (distance from the axis, height) from bottom to top. Open ends
/// are closed.
Solid lathe(const std::vector<vec2>& outline, int sides = 16);
/// An outline in x and y, counterclockwise or clockwise and without crossings, made `depth` thick along z.
Solid extrude(const std::vector<vec2>& outline, float depth, float soft = by_itself);
/// A round tube along a path, narrowing to `end_radius`.
Solid tube(const std::vector<vec3>& path, float radius, float end_radius = by_itself, int sides = 8);
/// A flat rectangle that faces up.
Solid plane(vec2 size, int cells = 1);
/// Ground in x and z with a height for each place; a `base` above 0 closes it below, that deep under height
/// 0.
Solid terrain(vec2 size, int cells_x, int cells_z, const std::function<float(float x, float z)>& height,
              float base = 0);

// Outlines, and lines to lead tubes along.
std::vector<vec2> polygon(int corners, float radius);
std::vector<vec2> star(int points, float radius, float inner_radius);
/// The same outline with each corner cut to an arc that begins `radius` before it.
std::vector<vec2> rounded(const std::vector<vec2>& outline, float radius, int steps = 4);
/// A smooth line through all points.
std::vector<vec3> curve(const std::vector<vec3>& points, int steps = 6);

}  // namespace vt::solids
