/*
 * Ties each shape to its tag and name, holds the table of rings, and turns swipes into degrees.
 * The tags stand in the order of Shape, which serves as their index.
 */
#include "games/arcade/shape_tunnel/rules.h"

#include <algorithm>

namespace vt::shape_tunnel {
namespace {

const std::array<std::string, shape_count> tags{"Cube Instance", "Prism Instance", "Sphere Instance"};

/// A ring in eight letters, clockwise from the top: "." a gap, "?" any shape, and the first letters of the
/// shapes.
Ring ring(std::string_view letters) {
    // A letter's place here is its Slot: "." gives 0, a gap, and "S" gives 4, a sphere. Rings need
    // exactly eight letters, all from this list.
    constexpr std::string_view known = ".?CPS";
    Ring ring{};
    std::transform(letters.begin(), letters.end(), ring.begin(),
                   [&](char letter) { return static_cast<Slot>(known.find(letter)); });
    return ring;
}

}  // namespace

std::string name_of(Shape shape) {
    return tag_of(shape).substr(0, tag_of(shape).find(' '));
}

const std::string& tag_of(Shape shape) {
    return tags[static_cast<std::size_t>(shape)];
}

bool is_shape(std::string_view tag) {
    return std::find(tags.begin(), tags.end(), tag) != tags.end();
}

const std::vector<Ring>& rings() {
    static const std::vector<Ring> all{
        ring("C..P..S."), ring("CC.PP.SS"), ring("P..CC.S."), ring("C.P.S.?."),
        ring("CPS..?.."), ring("CS.PC.SP"), ring("S.CC.PP."), ring("S.C.P.?."),
        ring("?.PSC.??"), ring("PCS.SCP."), ring("CPS?CPS?"),
    };
    return all;
}

float swipe_degrees(float pixels, float movementSpeed, float screen_height) {
    constexpr float usual_height = 1080;
    constexpr float usual_frame = 1 / 60.0f;
    // At speed 30 a pixel turns half a degree on a screen 1080 high, a quarter on one of 2160.
    return pixels * usual_height / std::max(screen_height, 1.0f) * movementSpeed * usual_frame;
}

}  // namespace vt::shape_tunnel
