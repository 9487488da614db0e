/*
 * Makes the meadow's ground pieces and obstacles out of solids. A ground piece is flat turf on a
 * slab of three layers, with kerbs along its closed sides, joined into a single mesh for its turn
 * type. Meshes are built when they are first needed and kept in statics, so later pieces and
 * obstacles share them.
 */
#include "games/arcade/trailkin/trailkin_scenery.h"

#include <array>

#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "engine/scene/random.h"

namespace vt::trailkin {
namespace {

using namespace solids;

// In cells, one unit each: a piece is 6 wide and 36 long, whichever way it lies.
constexpr float across = 6, along = 36;

const Color grass = Color::hex(0x78b987), dark_grass = Color::hex(0x6fb07f);
const Color kerb = Color::hex(0xe9f0cf), earth = Color::hex(0x5d8f74), base = Color::hex(0x476f62);

/// A stretch of kerb on an edge, from one place to another.
Solid kerb_between(vec2 from, vec2 to) {
    // The ends may come in either order, thanks to abs. An edge along one axis has size 0 on the
    // other, so the margin of 0.16 gives the strip its width and lets kerbs overlap at corners:
    // {0, 0} to {0, 36} becomes a box of 0.16 by 36.16 around {0, 18}.
    const vec2 middle = (from + to) * 0.5f, size = glm::abs(to - from);
    return box({size.x + 0.16f, 0.12f, size.y + 0.16f}, 0.04f)
        .at({middle.x, 0.02f, middle.y})
        .coloured(kerb)
        .glossy(0);
}

/// The sides on which the piece is closed, in its own measures from {0, 0} to {6, 36} or {36, 6}.
Solid kerbs(TurnType turn) {
    switch (turn) {
        case TurnType::VerToVer:
            return kerb_between({0, 0}, {0, along}) + kerb_between({across, 0}, {across, along});
        case TurnType::LeftToVer:
            // Closed are the whole side at x = 0, the end at y = 0, and the side at x = 6 from 6
            // onwards. That leaves two openings, each 6 wide: the first stretch of the side at x =
            // 6, and the far end at y = 36.
            return kerb_between({0, 0}, {0, along}) + kerb_between({0, 0}, {across, 0}) +
                   kerb_between({across, across}, {across, along});
        case TurnType::RightToVer:
            return kerb_between({across, 0}, {across, along}) + kerb_between({0, 0}, {across, 0}) +
                   kerb_between({0, across}, {0, along});
        case TurnType::VerToLeft:
            return kerb_between({0, across}, {along, across}) + kerb_between({along, 0}, {along, across}) +
                   kerb_between({0, 0}, {along - across, 0});
        case TurnType::VerToRight:
            return kerb_between({0, across}, {along, across}) + kerb_between({0, 0}, {0, across}) +
                   kerb_between({across, 0}, {along, 0});
        case TurnType::LeftToLeft:
        case TurnType::RightToRight:
            break;
    }
    // The two straight pieces that lie along x come here: both long sides closed, both ends open.
    return kerb_between({0, 0}, {along, 0}) + kerb_between({0, across}, {along, across});
}

MeshPtr ground(TurnType turn) {
    const bool upright = turn == TurnType::VerToVer || turn == TurnType::LeftToVer || turn == TurnType::RightToVer;
    const vec2 size = upright ? vec2(across, along) : vec2(along, across);
    const auto chequered = [](vec3 place, vec3) {
        // Odd sums are dark: cell {2, 3} gives 5. A negative odd sum leaves -1, which counts as
        // odd too.
        const int cell = static_cast<int>(std::floor(place.x)) + static_cast<int>(std::floor(place.z));
        return cell % 2 ? dark_grass : grass;
    };
    const vec3 middle(size.x / 2, 0, size.y / 2);
    const Solid turf = terrain(size, static_cast<int>(size.x), static_cast<int>(size.y),
                               [](float, float) { return 0.0f; })
                           .at(middle)
                           .painted(chequered)
                           .glossy(0);
    // The top layer ends at -0.01, just under the turf at 0, so that the two surfaces don't
    // flicker through each other. The layers below overlap a little, and the middle one is set in
    // by 0.06 on each side.
    const Solid slab = box({size.x, 0.3f, size.y}, 0).at(middle - vec3(0, 0.16f, 0)).coloured(dark_grass) +
                       box({size.x - 0.12f, 0.7f, size.y - 0.12f}, 0).at(middle - vec3(0, 0.6f, 0)).coloured(earth) +
                       box({size.x, 0.25f, size.y}, 0).at(middle - vec3(0, 1.05f, 0)).coloured(base);
    // Moves the middle of the first cell from {0.5, 0.5} to the origin, so whole numbers are the
    // middles of cells.
    return (turf + slab.glossy(0) + kerbs(turn)).at({-0.5f, 0, -0.5f}).mesh();
}

}  // namespace

TK_EnvironmentChunkVisualController& make_ground_piece(Object& container, TurnType turn) {
    // One place for each of the seven turn types, with the enum's value as index. Another type
    // needs a longer array.
    static std::array<MeshPtr, 7> meshes;
    MeshPtr& mesh = meshes[static_cast<std::size_t>(turn)];
    if (!mesh) mesh = ground(turn);
    Model& piece = Model::make("Ground", mesh, &container);
    piece.rim = 0;
    return piece.object().add<TK_EnvironmentChunkVisualController>();
}

void add_obstacle(Object& piece, Obstacle kind, vec3 place) {
    static const MeshPtr bush = ball(0.42f, 1).scaled({1, 0.9f, 1}).standing().faceted().shaded(Color::hex(0x3f8f5f), Color::hex(0x7fcf80)).mesh();
    static const MeshPtr tree = ball(0.8f, 1).standing().faceted().shaded(Color::hex(0x3f8f5f), Color::hex(0x7fcf80)).mesh();
    static const MeshPtr beam = box({0.3f, 0.6f, 1.8f}).standing().coloured(kerb).mesh();
    // A bush fits into one cell. A tree is 1.6 wide and stands where four cells meet, and a beam
    // of 1.8 lies over two cells along z, so place is the cell with the lowest coordinates.
    const vec3 middle = kind == Obstacle::tree ? vec3(0.5f, 0, 0.5f) : kind == Obstacle::bush ? vec3(0) : vec3(0, 0, 0.5f);
    Model& thing = Model::make("Obstacle", kind == Obstacle::tree ? tree : kind == Obstacle::bush ? bush : beam, &piece);
    thing.transform().set_position(place + middle);
    thing.shadow = 0.7f;
}

}  // namespace vt::trailkin
