#pragma once

#include <glm/glm.hpp>
#include <vector>

namespace vt {

/// Twice the area inside an outline; below 0 when it runs clockwise.
float double_area(const std::vector<glm::vec2>& outline);
bool is_convex(const std::vector<glm::vec2>& outline);
/// Cuts an outline that doesn't cross itself into triangles: three points each.
std::vector<glm::vec2> cut_into_triangles(std::vector<glm::vec2> outline);

}  // namespace vt
