/*
 * Builds the meshes of the meadow in code: pieces of ground with kerbs and walls, marks that slide
 * along the walls, and obstacles. Ground and marks are built once for each kind and then shared,
 * while the form of an obstacle is picked at random on each call. A piece is modelled from its
 * corner at {0, 0} and shifted by half a cell at the end, so that its origin is the centre of its
 * first cell. Obstacles that take several cells are moved from such a centre to the middle of
 * their cells.
 */
#include "games/arcade_template/follow/scenery.h"

#include <array>

#include "engine/model/model.h"
#include "engine/scene/random.h"
#include "games/arcade_template/follow/game_manager.h"
#include "games/common/models.h"

namespace vt::follow {
namespace {

using namespace solids;

// A piece as it leads up the screen or aside. Its sides: the turf hangs over a wall, which stands on a base.
constexpr float across = 6, along = 36;
// Heights below the turf, which lies at 0: the wall is 0.65 high and stands 0.07 behind the edge.
constexpr float wall_top = -0.3f, wall_bottom = -0.95f, wall_set_back = 0.07f;

const Color grass = Color::hex(0x7bbc89), dark_grass = Color::hex(0x70b07f), tuft = Color::hex(0x8ccb97);
const Color kerb = Color::hex(0xeaf1d2), wall = Color::hex(0x5b8c73), base = Color::hex(0x46705f);
const Color mark = Color::hex(0x7fae8f), straw = Color::hex(0xf2cf73), dark_straw = Color::hex(0xc99a45);

// ---- marks on the walls

/// One picture of them, `marks_period` wide and high.
Solid marks_of(int picture) {
    // Two pictures have a case of their own; the third, like any other number, is the flat box.
    switch (picture) {
        case 0:
            return ball(1, 1).scaled({0.13f, 0.055f, 0.03f}).turned({0, 0, 24});
        case 1:
            return cylinder(0.07f, 0.04f, 0.01f, 10).turned({90, 0, 0});
        default:
            return box({0.34f, 0.06f, 0.04f}, 0.015f);
    }
}

MeshPtr marks_mesh(int picture) {
    // Filled on first use and then kept. The picture is an index into it, so it has to be at least
    // 0 and below marks_pictures.
    static std::array<MeshPtr, marks_pictures> meshes;
    MeshPtr& mesh = meshes[static_cast<std::size_t>(picture)];
    if (mesh) return mesh;
    const Solid one = marks_of(picture).coloured(mark).glossy(0);
    // Those that have gone beyond an edge are behind the turf, the base or the pillars at the ends.
    Solid all;
    // The rows lie at -1.12, -0.77 and -0.42, one period apart, and the middle one is shifted
    // sideways by 0.45, half a period.
    for (int row = 0; row < 3; ++row)
        for (float x = 0.5f; x < along - 1; x += marks_period.x)
            all += one.at(
                {x + (row % 2 ? marks_period.x / 2 : 0), wall_bottom - 0.17f + marks_period.y * row, 0});
    return mesh = all.mesh();
}

// ---- ground

/// A stretch of kerb on an edge, from one place to another.
Solid kerb_between(vec2 from, vec2 to) {
    // From {0, 0} to {0, 36} this gives a strip 0.16 wide and 36.16 long. The extra 0.08 at each
    // end lets two strips close a corner.
    const vec2 middle = (from + to) * 0.5f, size = glm::abs(to - from);
    return box({size.x + 0.16f, 0.14f, size.y + 0.16f}, 0.04f)
        .at({middle.x, 0.02f, middle.y})
        .coloured(kerb)
        .glossy(0);
}

/// The sides on which the piece is closed, in its own measures from {0, 0} to {6, 36} or {36, 6}.
Solid kerbs(TurnType turn) {
    // Each turn leaves two gaps as wide as the way, one where it comes in and one where it leads
    // on. LeftToVer, for one, is open on its right side from 0 to 6 and at its far end, while its
    // left side and its near end are closed.
    switch (turn) {
        case TurnType::VerToVer:
            return kerb_between({0, 0}, {0, along}) + kerb_between({across, 0}, {across, along});
        case TurnType::LeftToVer:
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
    // For the straight pieces that lead aside: both short ends stay open.
    return kerb_between({0, 0}, {along, 0}) + kerb_between({0, across}, {along, across});
}

// Decides the shape of a piece, 6 by 36 or 36 by 6, and whether make_ground_piece adds marks to
// it.
bool leads_up(TurnType turn) {
    return turn == TurnType::VerToVer || turn == TurnType::LeftToVer || turn == TurnType::RightToVer;
}

// A ball of radius 1 can take the half sizes directly as its scale.
Solid blade_of(vec3 half) {
    return ball(1, 1).scaled(half);
}

/// Three blades of grass here and there, always in the same places.
Solid tufts(vec2 size) {
    const Solid blade = blade_of({0.05f, 0.01f, 0.17f});
    const Solid one = (blade.turned({0, -32, 0}).at({-0.1f, 0.01f, 0}) + blade.at({0, 0.01f, 0.05f}) +
                       blade.turned({0, 32, 0}).at({0.1f, 0.01f, 0}))
                          .coloured(tuft)
                          .glossy(0);
    Solid all;
    for (int i = 0; i < 26; ++i) {
        // Multiples of two fixed fractions scatter the tufts without any chance in it. The first
        // has shares of about 0.75 and 0.57 and so stands near 4.38 and 20.47 on a piece of 6 by
        // 36. The 0.3 keeps the tufts off the edges.
        const vec2 share = glm::fract(vec2(0.754878f, 0.569840f) * static_cast<float>(i + 1));
        all += one.at({0.3f + share.x * (size.x - 0.6f), 0, 0.3f + share.y * (size.y - 0.6f)});
    }
    return all;
}

MeshPtr ground(TurnType turn) {
    const vec2 size = leads_up(turn) ? vec2(across, along) : vec2(along, across);
    const vec3 middle(size.x / 2, 0, size.y / 2);
    const auto chequered = [](vec3 place, vec3) {
        // The place (2.5, 3.5) gives 2 + 3 = 5, which is odd and so dark.
        const int cell = static_cast<int>(std::floor(place.x)) + static_cast<int>(std::floor(place.z));
        return cell % 2 ? dark_grass : grass;
    };
    // A box is placed by its centre, so its height is the mean of top and bottom: the wall from
    // -0.3 to -0.95 sits at -0.625.
    const auto slab = [&](float top, float bottom, float set_back, Color colour) {
        return box({size.x - 2 * set_back, top - bottom, size.y - 2 * set_back}, 0)
            .at(middle + vec3(0, (top + bottom) / 2, 0))
            .coloured(colour);
    };
    const Solid turf =
        terrain(size, static_cast<int>(size.x), static_cast<int>(size.y), [](float, float) { return 0.0f; })
            .at(middle)
            .painted(chequered);
    // The extra 0.1 of height sinks a pillar 0.05 into the turf above and into the base below. Its
    // front is at the very edge, 0.07 before the wall, so it covers marks that slide past the
    // ends.
    const Solid pillar = box({0.9f, wall_top - wall_bottom + 0.1f, 0.1f}, 0)
                             .at({0, (wall_top + wall_bottom) / 2, 0.05f})
                             .coloured(wall);
    const Solid sides = slab(-0.01f, wall_top, 0, dark_grass) +
                        slab(wall_top, wall_bottom, wall_set_back, wall) +
                        slab(wall_bottom, wall_bottom - 0.3f, 0, base) + pillar.at({0.45f, 0, 0}) +
                        pillar.at({size.x - 0.45f, 0, 0});
    return (turf.glossy(0) + sides.glossy(0) + tufts(size) + kerbs(turn)).at({-0.5f, 0, -0.5f}).mesh();
}

// ---- obstacles, in the cells that they take

Solid in_four_cells(const Solid& tree) {
    // Moves a tree from the centre of its first cell to the corner where its four cells meet.
    return tree.at({0.5f, 0, 0.5f});
}
Solid in_two_cells(const Solid& thing) {
    // The two cells lie one behind the other, so their middle is half a cell further in z.
    return thing.at({0, 0, 0.5f});
}

Solid apple_tree() {
    Solid apples;
    // They all hang on the side of negative z, towards the player, and are scaled together with
    // the tree to stay on its crown.
    for (const vec3 place :
         {vec3(0.2f, 1.02f, -0.34f), vec3(-0.22f, 0.9f, -0.32f), vec3(0.02f, 1.25f, -0.25f),
          vec3(0.42f, 0.85f, -0.15f), vec3(-0.35f, 1.1f, -0.1f)})
        apples += ball(0.06f, 1).at(place);
    return in_four_cells(
        (models::round_tree() + apples.coloured(Color::hex(0xe8574a))).scaled({1.5f, 0.9f, 1.5f}));
}
Solid birch() {
    return in_four_cells(models::birch().scaled({1.5f, 0.85f, 1.5f}));
}
Solid fir() {
    return in_four_cells(models::fir_tree().scaled({1.7f, 0.9f, 1.7f}));
}

Solid fence() {
    // The scale comes before the turn: 2.6 is the depth of the fence, which lies along x after the
    // quarter turn.
    return in_two_cells(models::fence(2).scaled({1, 1.1f, 2.6f}).turned({0, 90, 0}));
}
Solid fence_with_flowers() {
    // The fence has already been moved to its cells, so these places count from the centre of the
    // first one, with one bunch near each centre.
    return fence() + models::flowers(Color::hex(0xfff3c4)).scaled(1.7f).at({0.25f, 0, 0.05f}) +
           models::flowers(Color::hex(0xffc2d8)).scaled(1.7f).at({0.22f, 0, 1});
}

/// A round bale that lies on its side.
Solid bale(float radius, float length) {
    // Built upright, with bands slightly wider than the straw so that they show, then laid along z
    // and raised by its radius to rest on the ground.
    return (cylinder(radius, length, 0.05f, 18).coloured(straw) +
            (cylinder(radius * 1.02f, 0.06f, 0, 18).at({0, length * 0.25f, 0}) +
             cylinder(radius * 1.02f, 0.06f, 0, 18).at({0, -length * 0.25f, 0}) +
             ring(radius * 0.55f, 0.03f, 18, 4).at({0, length / 2, 0}) +
             ring(radius * 0.55f, 0.03f, 18, 4).at({0, -length / 2, 0}))
                .coloured(dark_straw))
        .glossy(0)
        .turned({90, 0, 0})
        .at({0, radius, 0});
}
Solid hay_bales() {
    // The centres are 0.94 apart and a bale is 0.85 long, which leaves a gap of 0.09.
    return in_two_cells(bale(0.4f, 0.85f).at({0, 0, -0.47f}) + bale(0.4f, 0.85f).at({0, 0, 0.47f}));
}
Solid hay_stack() {
    const Solid under = bale(0.36f, 0.8f).turned({0, 90, 0});
    // The lower two lie 0.72 apart, twice their radius, and so touch. The third rests in the
    // hollow halfway between them, at -0.16; its height of 0.62 is about 0.36 times the root of 3.
    return in_two_cells(under.at({0, 0, -0.52f}) + under.at({0, 0, 0.2f}) + under.at({0, 0.62f, -0.16f}) +
                        bale(0.3f, 0.6f).turned({0, 35, 0}).at({0, 0, 0.72f}));
}

Solid bush() {
    return models::bush().scaled({1.5f, 1.3f, 1.5f});
}
Solid blossoming_bush() {
    Solid blossoms;
    // The factor 1.4 carries the blossoms outwards, as the bush itself is enlarged by 1.5 and 1.3.
    for (const vec3 place : {vec3(0.15f, 0.42f, -0.2f), vec3(-0.2f, 0.4f, -0.15f), vec3(0, 0.52f, 0.05f),
                             vec3(0.26f, 0.36f, 0.05f), vec3(-0.1f, 0.3f, -0.32f)})
        blossoms += ball(0.055f, 1).at(place * 1.4f);
    return bush() + blossoms.coloured(Color::hex(0xfff0f4));
}
Solid low_bush() {
    // The -1 mirrors the bush in x, which gives another form from the same model.
    return bush().scaled({-1, 0.8f, 1});
}

using Form = Solid (*)();

Form any_form(Obstacle kind) {
    static const std::array<Form, 3> trees{apple_tree, birch, fir}, bushes{bush, blossoming_bush, low_bush};
    static const std::array<Form, 2> fences{fence, fence_with_flowers}, hay_stacks{hay_bales, hay_stack};
    switch (kind) {
        case Obstacle::tree:
            return Random::pick(trees);
        case Obstacle::fence:
            return Random::pick(fences);
        case Obstacle::hay_stack:
            return Random::pick(hay_stacks);
        // Left to the last return, which also gives a form for a value without a case.
        case Obstacle::bush:
            break;
    }
    return Random::pick(bushes);
}

}  // namespace

void SideMarks::on_started() {
    // The marks are made without a mesh, so they get it here, for the picture that is current when
    // they start.
    need<Model>().mesh = marks_mesh(TK_GameManager::Instance->picture());
}

void SideMarks::on_frame() {
    // An offset of 1 is one whole period, 0.9 along or 0.35 up. The near edge of a piece lies at z
    // -0.5, so the marks sit on the wall 0.07 behind it.
    const vec2 moved = TK_GameManager::Instance->texture_offset() * marks_period;
    transform().set_local_position({moved.x, moved.y, wall_set_back - 0.5f});
}

TK_EnvironmentChunkVisualController& make_ground_piece(Object& container, TurnType turn) {
    // One mesh for each of the seven turns, indexed by the enum. A new turn needs a larger array
    // here and a case in kerbs.
    static std::array<MeshPtr, 7> meshes;
    MeshPtr& mesh = meshes[static_cast<std::size_t>(turn)];
    if (!mesh) mesh = ground(turn);
    Model& piece = Model::make("Ground", mesh, &container);
    piece.rim = 0;
    // Pieces that lead aside turn their long wall to the player, and only these get marks.
    if (!leads_up(turn)) Model::make("Marks", nullptr, &piece.object()).object().add<SideMarks>();
    return piece.object().add<TK_EnvironmentChunkVisualController>();
}

void add_obstacle(Object& piece, Obstacle kind, vec3 place) {
    Model& thing = Model::make("Obstacle", mesh_of(any_form(kind)), &piece);
    // The place is one in the world, not measured from the piece, although the piece is the
    // parent.
    thing.transform().set_position(place);
    thing.shadow = 0.6f;
}

}  // namespace vt::follow
