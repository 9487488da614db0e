#pragma once

#include <vector>

#include "engine/model/solid.h"

namespace vt {

/// The normal of every corner of every triangle, in order. Neighbours within the part's crease angle share
/// one, in which large surfaces count most: so faces look flat and their soft edges round.
std::vector<vec3> corner_normals(const Solid::Part& part);

/// How much of the sky the surroundings of a solid take away from a place: 0 in the open, towards 1 in a
/// nook.
class Nooks {
  public:
    explicit Nooks(const Solid& solid);
    float at(vec3 place, vec3 normal) const;

  private:
    static constexpr int longest_side = 28;
    static constexpr int margin = 8;  // cells around the solid, so that no look-up leaves the grid

    void fill(vec3 a, vec3 b, vec3 c);
    float filled(vec3 place) const;

    vec3 low_{0};
    float cell_ = 1;
    glm::ivec3 size_{1};
    std::vector<std::uint8_t> cells_;
};

}  // namespace vt
