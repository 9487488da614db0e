#pragma once

#include <array>
#include <glm/glm.hpp>
#include <vector>

namespace vt {

/// Twice the area inside an outline; below 0 when it runs clockwise.
float double_area(const std::vector<glm::vec2>& outline);
bool is_convex(const std::vector<glm::vec2>& outline);
/// Cuts an outline that doesn't cross itself into triangles, each the indices of three points, anticlockwise.
std::vector<std::array<int, 3>> cut_into_triangles(const std::vector<glm::vec2>& outline);

}  // namespace vt
