/*
 * Holds the tables and sums that shape a run. Formations are written as eight letters and read
 * into slots; the score picks a tunnel, and the tunnel picks a window on the list of formations.
 * The chosen speed sets the flight, the times between rings and how soon more formations join in
 * the first tunnel.
 */
#include "games/arcade/color_tunnel/color_tunnel_rules.h"

#include <algorithm>
#include <iterator>

namespace vt::color_tunnel {
namespace {

const std::array<std::string, shape_count> tags{"Cube Instance", "Prism Instance", "Sphere Instance"};

/// A ring in eight letters, clockwise from the top: "." a gap, "?" any shape, and the first letters of the
/// shapes.
Ring ring(std::string_view letters) {
    // A letter's place in this text is the number of its slot: P is at 3, which is Slot::prism.
    // The order must match the enum, and a ring takes exactly eight of these letters.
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

const std::vector<Formation>& formations() {
    // The order counts, because formations_known picks by index: an entry put in the middle shifts
    // what the later windows cover.
    static const std::vector<Formation> all{
        {.ring = ring("C..P..S.")},
        {.ring = ring("CC.PP.SS")},
        {.ring = ring("P..CC.S.")},
        {.ring = ring("C.P.S.?.")},
        {.ring = ring("CPS..?..")},
        // second tunnel
        {.ring = ring("C..P..S."), .spiral = true},
        {.ring = ring("CC.PP.SS"), .spiral = true},
        {.ring = ring("CS.PC.SP")},
        {.ring = ring("S.CC.PP."), .spiral = true},
        // third
        {.ring = ring("C.P.S.?."), .giant = true},
        {.ring = ring("S.C.P.?."), .giant = true},
        {.ring = ring("?.PSC.??")},
        {.ring = ring("CS.PC.SP"), .spiral = true},
        // fourth
        {.ring = ring("C.P.S.?."), .swift = true},
        {.ring = ring("CC.PP.SS"), .swift = true},
        {.ring = ring("PCS.SCP.")},
        {.ring = ring("CPS?CPS?")},
        // all others
        {.ring = ring("CS.PC.SP"), .spiral = true, .swift = true},
        {.ring = ring("P.S.C.?."), .giant = true, .swift = true},
        {.ring = ring("CPS?CPS?"), .spiral = true},
        {.ring = ring("PCS.SCP."), .swift = true},
    };
    return all;
}

const std::vector<Ring>& lessons() {
    static const std::vector<Ring> all{ring(".S.S.S.S"), ring(".S.CPS.C"), ring(".P.SCP.S")};
    return all;
}

int tunnel_of(int score) {
    constexpr int points = 15;
    return score / points;
}

std::string_view tunnel_name(int tunnel) {
    constexpr std::string_view names[] = {"", "螺旋阵", "巨人阵", "旋风阵", "极速隧道"};
    return names[std::min<std::size_t>(tunnel, std::size(names) - 1)];
}

Known formations_known(int speed, int score) {
    // First index and count: {2, 7} covers entries 2 to 8, the last three of the first tunnel and
    // the four of the second.
    constexpr Known by_tunnel[] = {{0, 5}, {2, 7}, {5, 8}, {8, 9}, {12, 9}};
    const int tunnel = tunnel_of(score);
    if (tunnel > 0) return by_tunnel[std::min<std::size_t>(tunnel, std::size(by_tunnel) - 1)];
    constexpr int points_each[] = {5, 3, 1};  // after so many points another one joins
    const std::size_t at_first = speed == 0 ? 3 : 4;
    // At speed 0 a score of 7 gives 3 + 7 / 5 = 4 formations, and from 10 on the cap of 5 holds.
    return {0, std::min(at_first + score / points_each[std::clamp(speed, 0, 2)], by_tunnel[0].count)};
}

Pace pace_of(int speed) {
    switch (speed) {
        case 0:
            return {2, 15, {2.4f, 0.03f, 1.1f}};
        case 2:
            return {6, 25, {1.7f, 0.02f, 0.6f}};
        default:
            return {4, 20, {2, 0.025f, 0.75f}};
    }
}

float swipe_degrees(float pixels, float movementSpeed, float screen_height) {
    constexpr float usual_height = 1080;
    constexpr float usual_frame = 1 / 60.0f;
    // A fixed frame time keeps the swipe independent of the real frame rate. At a movementSpeed of
    // 60, 108 pixels on a height of 1080 and 216 on 2160 both give 108 degrees.
    return pixels * usual_height / std::max(screen_height, 1.0f) * movementSpeed * usual_frame;
}

}  // namespace vt::color_tunnel
