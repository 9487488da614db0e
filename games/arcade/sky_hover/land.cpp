/*
 * Builds the meshes of the track and its surroundings from plain shapes and numbers. Floors go
 * through Mosaic, which cuts flat pieces at the lanes' slots and the segment's ends; the other
 * models join solids directly. The public functions at the end pick a model by environment or look
 * and pass it to mesh_of. Pieces that cross a segment's end, and patterns that repeat along z,
 * have to fit their own next copy.
 */
#include "games/arcade/sky_hover/land.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "games/arcade/sky_hover/segments.h"
#include "games/common/models.h"

namespace vt::sky_hover {
namespace {

using namespace solids;

const Color ice_light = Color::hex(0xd6f6ff), dusk_light = Color::hex(0xffc4ec);
const Color lamp_light = Color::hex(0xffd884), metal = Color::hex(0x5a6688), snow = Color::hex(0xfff6e2);
// Indexed by environment, in the same order as the tables of floors, arches and scenery.
const Color lights[] = {ice_light, dusk_light, lamp_light};

constexpr float lane = 25, piece = 25;  // the width of one; the length that floors repeat after
constexpr float slot = 2.4f;            // between two lanes, where the moving pattern shows

/// What is left of a shape between two lines across an axis.
std::vector<vec2> between(const std::vector<vec2>& shape, int axis, float low, float high) {
    std::vector<vec2> rest = shape;
    // One pass for each limit, the second working on what the first has left. The side turns the
    // sign, so that positive means outside in both: with a low limit of -10, a corner at -12 is 2
    // beyond.
    for (const auto& [limit, side] : {std::pair(low, -1.0f), {high, 1.0f}}) {
        const std::vector<vec2> whole = std::exchange(rest, {});
        for (std::size_t i = 0; i < whole.size(); ++i) {
            const vec2 from = whole[i], to = whole[(i + 1) % whole.size()];
            const float from_beyond = (from[axis] - limit) * side, to_beyond = (to[axis] - limit) * side;
            if (from_beyond <= 0) rest.push_back(from);
            // Adds the point where an edge crosses the limit. From 2 beyond to 6 within, that is a
            // quarter of the way. A corner exactly on the limit gives a product of 0 and isn't
            // added twice.
            if (from_beyond * to_beyond < 0)
                rest.push_back(glm::mix(from, to, from_beyond / (from_beyond - to_beyond)));
        }
    }
    return rest;
}

/// Flat pieces in many shades of grey, cut where lanes and segments end.
class Mosaic {
  public:
    /// Corners as a clock goes, seen from above.
    void add(const std::vector<vec2>& corners, float height, float grey) {
        // Axis 1 of these flat corners is z in the model.
        const std::vector<vec2> inside = between(corners, 1, -segment_depth / 2, segment_depth / 2);
        // Lane borders lie at -112.5, -87.5 and so on, which leaves lanes centred on multiples of
        // 25. Each strip loses half a slot at both sides and is 22.6 wide. Strips outside the
        // track come back empty and add nothing.
        for (float left = -4.5f * lane; left < track_half_width; left += lane)
            add_part(between(inside, 0, glm::max(left + slot / 2, -track_half_width),
                             glm::min(left + lane - slot / 2, track_half_width)),
                     height, grey);
    }
    void add_rectangle(vec2 middle, vec2 size, float height, float grey) {
        const vec2 half = size / 2.0f;
        // Near left, far left, far right, near right: the clockwise order that add asks for.
        add({middle - half, middle + half * vec2(-1, 1), middle + half, middle + half * vec2(1, -1)}, height,
            grey);
    }
    Solid solid() const { return Solid(part_).glossy(0); }

  private:
    void add_part(const std::vector<vec2>& corners, float height, float grey) {
        // Taken before the corners go in, since the triangles refer to points by their index in
        // the whole part.
        const int first = static_cast<int>(part_.points.size());
        for (const vec2 corner : corners) part_.points.emplace_back(corner.x, height, corner.y);
        const Color colour(grey, grey, grey);
        // A fan from the first corner: six corners give four triangles, fewer than three give
        // none. It fits convex shapes only, and cutting a convex shape keeps it convex.
        for (int i = 2; i < static_cast<int>(corners.size()); ++i)
            part_.triangles.push_back({{first, first + i - 1, first + i}, {colour, colour, colour}});
    }

    Solid::Part part_;
};

/// Always the same for the same place, from 0 to 1.
float chance(int row, int column) {
    const float wave = std::sin(static_cast<float>(row) * 12.9898f + static_cast<float>(column) * 78.233f);
    // The fraction is taken from the floor upwards, so a negative wave works too: -3.25 gives
    // 0.75.
    return glm::fract(wave * 437.585f);
}

/// What shows between the pieces of a floor: its light edges.
void add_bed(Mosaic& floor) {
    // Starts half a piece from the near end, as the other loops over pieces do. The segment has to
    // hold a whole number of pieces, or the pattern breaks at the seam.
    for (float z = (piece - segment_depth) / 2; z < segment_depth / 2; z += piece)
        floor.add_rectangle({0, z}, {2 * track_half_width, piece}, 0, 0.98f);
}

// The bed lies at 0, the pieces at one layer, their ornaments at two and the light lines at three.
// Surfaces at the same height would flicker through each other.
constexpr float inlay = 0.06f;  // the height from one layer of a floor to the next

/// Six-sided floes with frost on some of them.
void add_floes(Mosaic& floor) {
    // Rows are one and a half radii apart, as hexagons standing on a corner need to interlock:
    // 8.33 for a radius of 5.56.
    constexpr float row_depth = piece / 3, radius = row_depth / 1.5f;
    constexpr int rows = 3 * static_cast<int>(segment_depth / piece), columns = 21;
    constexpr float width = 2 * track_half_width / columns;
    const auto hexagon = [](vec2 middle, float size) {
        const float x = width / 2 * size, z = radius * size;
        return std::vector<vec2>{middle + vec2(0, z),  middle + vec2(x, z / 2),   middle + vec2(x, -z / 2),
                                 middle + vec2(0, -z), middle + vec2(-x, -z / 2), middle + vec2(-x, z / 2)};
    };
    // The middle of row -1 lies 4.17 before the segment, but its floes reach about 5.3, so their
    // tips show inside. The same holds at the far end.
    for (int row = -1; row <= rows; ++row)  // those at both ends are cut: the next segment has the rest
        for (int column = 0; column < columns + std::abs(row % 2); ++column) {
            const float shift = row % 2 ? 0 : 0.5f;
            const vec2 middle(width * (static_cast<float>(column) + shift) - track_half_width,
                              row_depth * (static_cast<float>(row) + 0.5f) - segment_depth / 2);
            // Row -1 takes the shade of the last row, and the row past the end that of row 0, so
            // both halves of a cut floe match across the seam. For the shift to match as well, the
            // number of rows must be even.
            const float light = chance((row + rows) % rows, column);
            floor.add(hexagon(middle, 0.95f), inlay, 0.66f + 0.12f * light);
            if (light > 0.55f) floor.add(hexagon(middle, 0.6f), 2 * inlay, 0.74f + 0.12f * light);
        }
}

/// Cut like a gem: each field has four faces that catch the light differently.
void add_facets(Mosaic& floor) {
    constexpr float width = lane / 2;
    int column = 0;
    for (float x = width / 2 - track_half_width; x < track_half_width; x += width, ++column) {
        // Neighbouring columns start with different parity, so the tips of their fields lean to
        // opposite sides.
        int row = column % 2;
        for (float z = (piece - segment_depth) / 2; z < segment_depth / 2; z += piece, ++row) {
            const vec2 half(width / 2 - 0.25f, piece / 2 - 0.3f), middle(x, z);
            // All four faces lie flat at one height; the tip off the middle and the four greys
            // alone make them look cut.
            const vec2 top = middle + vec2(row % 2 ? 2 : -2, 4);
            const vec2 a = middle - half, b = middle + half * vec2(-1, 1), c = middle + half,
                       d = middle + half * vec2(1, -1);
            // Shared by the four faces, so that the contrast between them stays the same from
            // field to field.
            const float light = 0.06f * chance(row, column);
            floor.add({a, b, top}, inlay, 0.72f + light);
            floor.add({b, c, top}, inlay, 0.62f + light);
            floor.add({c, d, top}, inlay, 0.8f + light);
            floor.add({d, a, top}, inlay, 0.68f + light);
        }
    }
}

/// Plates with cut corners, and grates or ribs in them by turns.
void add_deck(Mosaic& floor) {
    int column = 0;
    for (float x = lane / 4 - track_half_width; x < track_half_width; x += lane / 2, ++column) {
        // Starting at the column's number makes ribs and grates alternate across the track as well
        // as along it.
        int row = column;
        for (float z = (piece - segment_depth) / 2; z < segment_depth / 2; z += piece, ++row) {
            constexpr float cut = 2;
            const vec2 half(lane / 4 - 0.25f, piece / 2 - 0.3f);
            std::vector<vec2> plate;
            for (const auto& [side, ahead] : {std::pair(-1, 1), {1, 1}, {1, -1}, {-1, -1}}) {
                const vec2 corner = vec2(x, z) + half * vec2(side, ahead);
                const vec2 across = corner - vec2(cut * static_cast<float>(side), 0),
                           along = corner - vec2(0, cut * static_cast<float>(ahead));
                // Keeps the eight corners clockwise. At the far left one the outline comes up the
                // side, so the point along the side is first; at the far right it comes across, so
                // the other is.
                const bool along_first = side != ahead;
                plate.push_back(along_first ? along : across);
                plate.push_back(along_first ? across : along);
            }
            floor.add(plate, inlay, 0.7f + 0.1f * chance(row, column));
            const bool ribs = row % 2;
            for (const float aside : {-3.0f, 0.0f, 3.0f})
                floor.add_rectangle({x + aside, z}, {ribs ? 0.8f : 2.1f, ribs ? 17.0f : 8.0f}, 2 * inlay,
                                    ribs ? 0.88f : 0.52f);
        }
    }
}

Solid ground_model(int environment) {
    void (*const floors[])(Mosaic&) = {add_floes, add_facets, add_deck};
    Mosaic floor;
    add_bed(floor);
    // After the bed, whose light surface shows through the gaps. The number has to be from 0 to 2,
    // as nothing checks it.
    floors[environment](floor);
    return floor.solid();
}

/// At both sides of each slot: throughout, with diamonds, or broken.
Solid lanes_model(int environment) {
    // In environment 2 a line is 15 long in a piece of 25, which leaves gaps of 10.
    const Solid line = plane({0.5f, environment == 2 ? piece * 0.6f : piece});
    // The diamond is raised by 0.02 so that it doesn't share a plane with the line it lies on.
    const Solid one = environment == 1 ? line + plane(vec2(1.4f)).turned({0, 45, 0}).at({0, 0.02f, 0}) : line;
    Solid all;
    // Here x is the middle of a slot, which holds as long as the track's half width is a multiple
    // of the lane. The lines are centred 1.45 from it: half the slot and half their own width, so
    // they touch its edge.
    for (float x = lane / 2 - track_half_width; x < track_half_width; x += lane)
        for (float z = (piece - segment_depth) / 2; z < segment_depth / 2; z += piece)
            for (const float side : {-0.5f, 0.5f}) all += one.at({x + side * (slot + 0.5f), 3 * inlay, z});
    return all.coloured(lights[environment]).glossy(0).glowing(1);
}

// ---- over the track

constexpr float arch_height = 46;

/// A bow of ice, lit from within.
Solid ice_arch() {
    const auto bow = [](float reach, float height) {
        std::vector<vec3> way;
        constexpr int steps = 32;
        for (int i = 0; i <= steps; ++i) {
            // Half an ellipse: step 0 is the left foot, step 16 the crown at full height, step 32
            // the right foot.
            const float angle = std::numbers::pi_v<float> * static_cast<float>(i) / steps;
            way.emplace_back(-reach * std::cos(angle), height * std::sin(angle), 0);
        }
        return way;
    };
    return tube(bow(track_half_width, arch_height), 1.2f, 1.2f, 6)
               .coloured(Color::hex(0x5f9be8))
               .glossy(0.7f) +
           tube(bow(track_half_width - 2, arch_height - 2), 0.6f, 0.6f, 5).coloured(ice_light).glowing(1);
}

/// Two shards that lean on each other, with a light where they meet. They stand upright beside the track: the
/// camera flies close by.
Solid crystal_arch() {
    const vec3 top(0, arch_height, 0);
    Solid all = lathe({{0, -5}, {2.4f, 0}, {0, 5}}, 4).faceted().at(top).coloured(dusk_light).glowing(0.9f);
    for (const float side : {-1.0f, 1.0f}) {
        // Foot and knee share their x, which keeps the lower 24 units upright; above, the shard
        // leans in and stops 3 short of the middle, beside the light.
        const vec3 foot(side * track_half_width, 0, 0), knee(foot.x, 24, 0);
        all += tube({foot, knee, top + vec3(side * 3, 0, 0)}, 2, 0.9f, 5)
                   .faceted()
                   .shaded(Color::hex(0x6a4ab8), Color::hex(0xf0d8ff))
                   .glossy(0.7f);
    }
    return all;
}

/// A girder with lamps below it.
Solid gantry() {
    constexpr float height = 40, reach = track_half_width;
    const Solid post = box({2, height, 2}, 0.2f).at({0, height / 2, 0}).coloured(metal);
    Solid all = post.at({reach, 0, 0}) + post.at({-reach, 0, 0});
    for (const float rail : {0.0f, 4.0f})
        all += box({2 * reach, 0.8f, 0.8f}, 0.1f).at({0, height - rail, 0}).coloured(snow);
    // One strut and lamp over each border between lanes. The strut spans 36 to 40 and so joins the
    // two rails, and the lamp hangs just below the lower one.
    for (float x = -reach + lane / 2; x < reach; x += lane)
        all += box({0.6f, 4, 0.6f}, 0).at({x, height - 2, 0}).coloured(metal) +
               box({5, 0.9f, 1.4f}, 0.2f).at({x, height - 5, 0}).coloured(lamp_light).glowing(1);
    return all;
}

// ---- beside the track

Solid side_wall_model() {
    constexpr float height = 2.6f;
    Solid all = box({0.8f, 0.5f, segment_depth}, 0).at({0, height, 0}).coloured(snow) +
                box({0.5f, 0.3f, segment_depth}, 0).at({0, height * 0.45f, 0}).coloured(metal);
    // Posts reach from 0.3 below the ground to 3.9, and the lamps start at 3.85, so no gap shows.
    // With half a piece left at each end, the spacing carries on into the next segment.
    for (float z = (piece - segment_depth) / 2; z < segment_depth / 2; z += piece)
        all += box({1.1f, height + 1.6f, 1.1f}, 0.15f).at({0, height / 2 + 0.5f, z}).coloured(metal) +
               box({1.2f, 0.5f, 1.2f}, 0.1f).at({0, height + 1.5f, z}).coloured(ice_light).glowing(0.8f);
    return all;
}

Solid on_islet(const Solid& thing, float size, vec3 place) {
    // Scaled together before being moved: the thing keeps its footing on the islet, and place
    // stays in the track's units. A tree 0.55 aside stands 6.6 aside at size 12.
    return (models::islet(1.1f) + thing).scaled(size).at(place);
}

Solid firs() {
    return on_islet(models::fir_tree() + models::fir_tree().scaled(0.7f).at({0.55f, 0, 0.3f}), 12,
                    {24, -3, -80}) +
           on_islet(models::crag(), 14, {38, -6, 0}) + on_islet(models::birch(), 11, {20, -4, 75});
}

Solid crystals() {
    const auto crystal = [](float height) {
        // The profile is in shares of the height, so a crystal of 20 is 4 in radius at its widest
        // and reaches 8 below its origin.
        return lathe({{0, -0.4f * height}, {0.2f * height, 0}, {0.17f * height, 0.5f * height}, {0, height}},
                     6)
            .faceted()
            .shaded(Color::hex(0x6a4ab8), Color::hex(0xf0d8ff))
            .glossy(0.8f);
    };
    return crystal(20).turned({0, 0, -8}).at({22, -3, -85}) +
           crystal(12).turned({0, 0, 12}).at({31, -5, -78}) + crystal(26).turned({6, 0, -4}).at({42, -8, 5}) +
           crystal(16).at({19, -4, 80});
}

Solid masts() {
    // The beam runs from the mast towards the track: 18 long, from a mast at 19, it ends 1 from
    // the side wall. The larger mast's beam is 22.5 long and ends at 7.5.
    const Solid mast = cylinder(0.7f, 26, 0, 8).coloured(metal) +
                       ring(5, 0.9f, 20, 6).turned({90, 0, 0}).at({0, 9, 0}).coloured(snow) +
                       ball(1.5f, 1).at({0, 9, 0}).coloured(lamp_light).glowing(1) +
                       box({18, 1, 1}, 0.2f).at({-9, -7, 0}).coloured(metal);
    return mast.at({19, 6, -70}) + mast.scaled(1.25f).at({30, 6, 50});
}

// ---- marks

/// Arrow heads, diamonds or double lines.
Solid mark(int look) {
    if (look == 0) {
        // The half head spans x from 0 to 2.6 and is bent back by 1.4 for each unit, so its outer
        // end lies 3.64 behind the tip. Its mirror image adds the left half.
        const Solid right = plane({2.6f, 1.8f}).at({1.3f, 0, 0}).warped([](vec3 place) {
            return place - vec3(0, 0, place.x * 1.4f);
        });
        const Solid head = right + right.scaled({-1, 1, 1});
        return head + head.at({0, 0, 4}) + head.at({0, 0, 8});
    }
    if (look == 1) {
        // Stretched after the turn: the other order would make a long rectangle set askew.
        const Solid diamond = plane(vec2(1.5f)).turned({0, 45, 0}).scaled({1, 1, 2.5f});
        return diamond + diamond.at({0, 0, 7});
    }
    return plane({0.7f, 14}).at({-1.8f, 0, 0}) + plane({0.7f, 14}).at({1.8f, 0, 0});
}

/// In every lane, in turns with its neighbours.
Solid marks_model(int look) {
    constexpr float behind = 100, ahead = 700;
    const Solid one = mark(look).coloured(Color::hex(0xb4c8f0)).glossy(0);
    Solid all;
    for (int column = -3; column <= 3; ++column)
        for (float z = column % 2 ? mark_period / 2 - behind : -behind; z < ahead; z += mark_period)
            all += one.at({lane * static_cast<float>(column), 3 * inlay, z});
    return all;
}

Solid wind_model() {
    constexpr int periods = 3, columns = 25;
    const Solid streak = cone(0.09f, 9, 0, 0, 4).turned({-90, 0, 0}).coloured(Color::white).glowing(1);
    Solid all;
    for (int period = 0; period < periods; ++period)
        for (int column = 0; column < columns; ++column) {
            // One streak at a chance place in each of 25 equal strips, so they spread over the
            // width without bunching up. The first argument of chance merely tells the three draws
            // for x, z and height apart.
            const float x = (static_cast<float>(column) + chance(0, column)) / columns * 2 - 1;
            // The draw leaves out the period, so the three stretches are alike and a shift by
            // wind_period isn't seen. Moved back by one period below, they cover -120 to 240.
            const float z = (static_cast<float>(period) + chance(1, column)) * wind_period;
            all += streak.at({x * track_half_width, 2 + 16 * chance(2, column), z - wind_period});
        }
    return all;
}

}  // namespace

const MeshPtr& ground_mesh(int environment) {
    return mesh_of(ground_model, environment);
}
const MeshPtr& lanes_mesh(int environment) {
    return mesh_of(lanes_model, environment);
}
const MeshPtr& arch_mesh(int environment) {
    // The order must match that of lights and of the floors, or an environment gets another one's
    // arch.
    Solid (*const models[])() = {ice_arch, crystal_arch, gantry};
    return mesh_of(models[environment]);
}
const MeshPtr& scenery_mesh(int environment) {
    Solid (*const models[])() = {firs, crystals, masts};
    return mesh_of(models[environment]);
}
const MeshPtr& side_wall_mesh() {
    return mesh_of(side_wall_model);
}
const MeshPtr& marks_mesh(int look) {
    return mesh_of(marks_model, look);
}
const MeshPtr& wind_mesh() {
    return mesh_of(wind_model);
}

}  // namespace vt::sky_hover
