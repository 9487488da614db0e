/*
 * Models the four landscapes in code and sets them up as scenery. Small functions join primitives
 * into a Solid for each ground and wall, in a tile's own measure: centred on the origin, with the
 * ground at height 0. environment_pack gathers those functions with the obstacles, a colour and a
 * piece of music for each landscape. make_wall and decorate then have mesh_of turn the functions
 * into meshes and put the models in place. Walls are modelled for the right side and mirrored for
 * the left.
 */
#include "games/snake_merge/snake/landscapes.h"

#include <cmath>

#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "engine/scene/random.h"
#include "games/common/models.h"
#include "games/snake_merge/snake/ingame_manager.h"
#include "games/snake_merge/snake/obstacles.h"
#include "games/snake_merge/snake/palette.h"

namespace vt::snake {
namespace {

using namespace solids;

// Tiles are centred on z = 0, so one reaches from -7.5 to 7.5.
constexpr float half = tile_length / 2;

// ---- ground

/// A slab in two close tones, whose fields are as wide as a block.
Solid slab(Color light, Color dark, Color side) {
    const auto chequered = [=](vec3 place, vec3) {
        // Fields are 2 wide and 2.5 long, and neighbours differ in parity. At x = 0.5, z = 1 the
        // sum is 100 + 100, which is even and dark; at x = 1.5 it is 101 + 100 and light. The
        // extra 0.5 puts the borders on odd x, so seven whole fields fill the width of 14. The six
        // rows are an even number, so the pattern carries on into the next tile.
        const int field = static_cast<int>(std::floor(place.x / 2 + 100.5f)) +
                          static_cast<int>(std::floor(place.z / 2.5f + 100));
        return field % 2 ? light : dark;
    };
    // Cut where the colours change.
    const Solid top =
        terrain({tile_width, tile_length}, 14, 6, [](float, float) { return 0.0f; }).painted(chequered);
    // The box reaches from -0.71 to -0.01. Its top stays just below the painted surface, as two
    // faces at the same height would flicker.
    return (top + box({tile_width, 0.7f, tile_length}, 0).at({0, -0.36f, 0}).coloured(side)).glossy(0);
}

/// Small things here and there, always in the same places.
Solid strewn(const Solid& thing, int count, float seed) {
    Solid all;
    for (int i = 0; i < count; ++i) {
        // The multipliers belong to a known low-discrepancy sequence, which spreads points evenly
        // without chance or clumps. With i = 0 and seed 1 the share is (0.755, 0.570), which gives
        // a turn of about 272 degrees, x = 3.16 and z = 0.98. Places stay within 6.2 of the middle
        // across and 7 along, so things keep off the tile's rim.
        const vec2 share = glm::fract(vec2(0.754878f, 0.569840f) * (static_cast<float>(i) + seed));
        all += thing.turned({0, 360 * share.x, 0})
                   .at({(share.x - 0.5f) * (tile_width - 1.6f), 0, (share.y - 0.5f) * (tile_length - 1)});
    }
    return all;
}

Solid blades(Color colour) {
    // Half as high as 0.02 and centred at 0.01, each blade dips slightly into the ground, so no
    // gap shows beneath it.
    const Solid blade = ball(1, 0).scaled({0.06f, 0.02f, 0.2f});
    return (blade.turned({0, -34, 0}).at({-0.12f, 0.01f, 0}) + blade.at({0, 0.01f, 0.06f}) +
            blade.turned({0, 34, 0}).at({0.12f, 0.01f, 0}))
        .coloured(colour)
        .glossy(0);
}

Solid forest_ground() {
    // The last argument is the seed. The four grounds use 1 to 4, so their patterns differ.
    return slab(Color::hex(0x86c987), Color::hex(0x7bbf7e), Color::hex(0x4d7d5c)) +
           strewn(blades(Color::hex(0x9bd894)), 22, 1);
}
Solid desert_ground() {
    const Solid ripple = ball(1, 1).scaled({0.55f, 0.02f, 0.07f}).coloured(Color::hex(0xfdebbd)).glossy(0);
    return slab(Color::hex(0xf2d695), Color::hex(0xeacb86), Color::hex(0xa8794a)) + strewn(ripple, 18, 2);
}
Solid garden_ground() {
    const Solid stone =
        cylinder(0.34f, 0.04f, 0.01f, 8).scaled({1.2f, 1, 0.9f}).coloured(Color::hex(0xa9b2de)).glossy(0);
    return slab(Color::hex(0x7f88bf), Color::hex(0x7680b8), Color::hex(0x474c7c)) + strewn(stone, 12, 3);
}
Solid snow_ground() {
    const Solid drift = ball(1, 1).scaled({0.5f, 0.03f, 0.3f}).coloured(Color::white).glossy(0);
    return slab(Color::hex(0xdcebfa), Color::hex(0xcfe2f5), Color::hex(0x7fa3c9)) + strewn(drift, 14, 4);
}

// ---- walls, as they stand on the right

/// As long as a tile, so that it closes the track whatever stands on it.
Solid plinth(vec2 size, Color low, Color high) {
    return box({size.x, size.y, tile_length}, 0.08f).standing().shaded(low, high).glossy(0);
}
Solid along(const Solid& thing, int count, float from = 0) {
    Solid all;
    // Splits the tile into equal sections and puts a copy in the middle of each: three copies
    // stand at -5, 0 and 5. The shift in from moves the whole row along the track.
    const float step = tile_length / static_cast<float>(count);
    for (int i = 0; i < count; ++i)
        all += thing.at({0, 0, (static_cast<float>(i) + 0.5f) * step - half + from});
    return all;
}

/// On the right of the track. Its inner side ends where the tile does, without a gap between them.
Solid wall(const Solid& form) {
    // The origin is the tile's edge. The form moves 0.3 outwards, and the footing, from -0.02 to
    // 0.78, reaches a little under the ground's side to close the seam.
    return form.at({0.3f, 0, 0}) +
           box({0.8f, 0.4f, tile_length}, 0).at({0.38f, -0.22f, 0}).coloured(Color::hex(0x4a4458));
}

Solid logs() {
    // The pale core is 0.06 longer than the bark, so a cut end shows at both sides. Three cores of
    // 5 fill the tile exactly.
    const Solid log =
        cylinder(0.3f, tile_length / 3 - 0.06f, 0.05f, 10).turned({90, 0, 0}).coloured(Color::hex(0xa87449)) +
        cylinder(0.22f, tile_length / 3, 0.01f, 10).turned({90, 0, 0}).coloured(Color::hex(0xf0cd97));
    // The lower logs end at height 0.6 and the thinner ones begin at 0.54, so the upper row rests
    // in the lower one.
    return (along(log.at({0, 0.3f, 0}), 3) + along(log.scaled({0.6f, 0.6f, 1}).at({0.05f, 0.72f, 0}), 3))
        .glossy(0);
}
Solid hedge() {
    // Stretched to a length of 1.5, which is also the step of ten along a tile, so the bushes meet
    // without holes.
    const Solid bush = ball(0.6f, 1)
                           .scaled({0.75f, 0.85f, 1.25f})
                           .roughened(0.05f, 3)
                           .faceted()
                           .shaded(Color::hex(0x3c8f52), Color::hex(0xa3dc6e));
    return (plinth({0.7f, 0.5f}, Color::hex(0x2f7546), Color::hex(0x56a85a)) +
            along(bush.at({0, 0.5f, 0}), 10))
        .glossy(0.05f);
}
Solid forest_trees() {
    // The negative x scale further down mirrors the second round tree, so that it doesn't look
    // like a copy of the first.
    return wall(logs() + models::round_tree().scaled(2.6f).at({0.55f, 0, -4.4f}) +
                models::fir_tree().scaled(2.5f).at({0.6f, 0, 0.8f}) +
                models::round_tree().scaled({-2.1f, 2.3f, 2.1f}).at({0.5f, 0, 5.2f}));
}
Solid forest_hedge() {
    return wall(hedge() + models::birch().scaled(2.4f).at({0.5f, 0, 2.6f}) +
                models::flowers(Color::hex(0xffd0e0)).scaled(2.2f).at({-0.1f, 0.9f, -4}) +
                models::flowers(Color::hex(0xfff0b0)).scaled(2.2f).at({-0.1f, 0.9f, -1}));
}

Solid cactus() {
    const Solid trunk = capsule(0.2f, 1.7f, 9).at({0, 0.8f, 0}),
                arm = tube({{0, 0.7f, 0}, {0.42f, 0.74f, 0}, {0.5f, 0.95f, 0}, {0.5f, 1.3f, 0}}, 0.13f, 0.12f,
                           8);
    // The second arm is the first one mirrored, slightly narrower and 0.25 higher.
    return (trunk + arm + arm.scaled({-0.9f, 1, 1}).at({0, 0.25f, 0}))
               .shaded(Color::hex(0x3f8f5c), Color::hex(0x9bd07a))
               .glossy(0.05f) +
           ball(0.12f, 1).at({0, 1.68f, 0}).coloured(Color::hex(0xff9ab8));
}
Solid sandstone() {
    // Ten bricks of 1.42 in steps of 1.5 leave joints of 0.08. The upper row is shifted by 0.3 so
    // that its joints don't lie over the lower ones; it sticks out of one end of the tile by 0.26,
    // where the next tile's row starts later by as much.
    const Solid brick = box({0.62f, 0.42f, 1.42f}, 0.06f);
    return (along(brick.at({0, 0.21f, 0}), 10).coloured(Color::hex(0xd9a565)) +
            along(brick.scaled({0.92f, 1, 1}).at({0, 0.62f, 0}), 10, 0.3f).coloured(Color::hex(0xefc286)))
        .glossy(0);
}
Solid dunes() {
    const Solid dune = ball(1, 2).scaled({0.5f, 0.85f, 1.6f});
    return (plinth({0.66f, 0.5f}, Color::hex(0xc4925a), Color::hex(0xe9bf80)) +
            along(dune.at({0, 0.16f, 0}), 6).shaded(Color::hex(0xcf9d60), Color::hex(0xfbe0a6)))
        .glossy(0);
}
Solid desert_cacti() {
    return wall(sandstone() + cactus().scaled(1.5f).at({0.65f, 0, -3.6f}) +
                cactus().scaled({-1.1f, 1.2f, 1.1f}).at({0.6f, 0, 4.4f}));
}
Solid desert_dunes() {
    const Solid arch = models::crag().scaled({1.5f, 2.2f, 1.5f}).painted([](vec3 place, vec3) {
        // Bands of 0.35 in turn, measured after the scaling. Adding 10 keeps fmod's input
        // positive, and at height 0 it yields 0.2, so the lowest band changes colour at 0.15.
        return std::fmod(place.y + 10, 0.7f) < 0.35f ? Color::hex(0xd98b58) : Color::hex(0xf0b07a);
    });
    return wall(dunes() + arch.at({0.7f, 0, 1.5f}) + cactus().scaled(1).at({0.6f, 0, -5}));
}

Solid iron_fence() {
    // The bars begin at 0.3, inside the plinth of 0.42, so they don't float above it.
    const Solid bar =
        cylinder(0.045f, 1.1f, 0, 6).at({0, 0.85f, 0}) + cone(0.09f, 0.22f, 0, 0, 6).at({0, 1.5f, 0});
    const Solid pillar = box({0.6f, 1.5f, 0.6f}, 0.05f).standing().coloured(Color::hex(0xb9c0e4)) +
                         box({0.76f, 0.14f, 0.76f}, 0.03f).at({0, 1.54f, 0}).coloured(cream) +
                         ball(0.26f, 2).at({0, 1.84f, 0}).coloured(Color::hex(0xfff0b8)).glowing(1);
    // One pillar stands near the start of the tile and one near its middle. The far end has none,
    // since the next tile brings its own.
    return plinth({0.66f, 0.42f}, Color::hex(0x6a72a8), Color::hex(0xa3abd8)) + along(bar, 15).coloured(ink) +
           box({0.06f, 0.08f, tile_length}, 0).at({0, 1.2f, 0}).coloured(ink) +
           pillar.at({0, 0, -half + 0.4f}) + pillar.at({0, 0, 0.1f});
}
Solid night_hedge() {
    const Solid bush = ball(0.6f, 1)
                           .scaled({0.75f, 0.9f, 1.25f})
                           .roughened(0.05f, 6)
                           .faceted()
                           .shaded(Color::hex(0x34507e), Color::hex(0x86b2d6));
    const Solid rose = ball(0.11f, 1).coloured(Color::hex(0xffffff)).glowing(0.6f);
    // Negative x is the side towards the track, so the glowing roses are seen from there. They
    // join after glossy and keep their own finish.
    return (plinth({0.7f, 0.5f}, Color::hex(0x2f4570), Color::hex(0x5878a6)) +
            along(bush.at({0, 0.5f, 0}), 10))
               .glossy(0.05f) +
           along(rose.at({-0.36f, 0.72f, 0.1f}) + rose.at({-0.2f, 1, -0.5f}), 5);
}
/// A stone with a round top, as they stand in old gardens.
Solid headstone() {
    // The points go round once: both lower corners, then a half circle of radius 0.4 about height
    // 0.75, from (0.4, 0.75) over (0, 1.15) to (-0.4, 0.75).
    std::vector<vec2> outline{{-0.4f, 0}, {0.4f, 0}};
    for (int i = 0; i <= 8; ++i)
        outline.emplace_back(0.4f * std::cos(glm::pi<float>() * static_cast<float>(i) / 8),
                             0.75f + 0.4f * std::sin(glm::pi<float>() * static_cast<float>(i) / 8));
    return extrude(outline, 0.24f, 0.04f).coloured(Color::hex(0xc6cdea)).glossy(0) +
           box({1.1f, 0.16f, 0.5f}, 0.03f).at({0, 0.08f, 0}).coloured(Color::hex(0x8e97c4));
}
Solid garden_fence() {
    return wall(iron_fence() + models::poplar()
                                   .scaled({2, 1.9f, 2})
                                   .painted([](vec3 place, vec3) {
                                       // Painted after the scaling, so 3.4 is a height in the
                                       // finished tree; at 1.7 the two colours are mixed half and
                                       // half.
                                       return Color::lerp(Color::hex(0x2f4e78), Color::hex(0x9cc4e6),
                                                          place.y / 3.4f);
                                   })
                                   .at({0.75f, 0, 3.9f}));
}
Solid garden_hedge() {
    // The stones are modelled broad along x, and the quarter turn makes the broad side face the
    // track.
    return wall(night_hedge() + headstone().scaled(1.5f).turned({0, -90, 0}).at({0.75f, 0, -3.5f}) +
                headstone().scaled(1.2f).turned({0, -90, 0}).at({0.75f, 0, 0.5f}) +
                models::lamp().scaled({-1, 1, 1}).at({0.6f, 0, 5}));
}

Solid snowy(const Solid& tree) {
    // Replaces the tree's own colours: brown up to 0.45 for the trunk, then white on faces that
    // look upwards and green-blue on the others. The limit is in the unscaled tree's measure, so
    // callers scale afterwards.
    return tree.painted([](vec3 place, vec3 facing) {
        if (place.y < 0.45f) return Color::hex(0x8a6048);
        return facing.y > 0.25f ? Color::white : Color::hex(0x5c9db0);
    });
}
Solid snow_bank() {
    const Solid heap = ball(1, 2).scaled({0.5f, 0.8f, 1.5f});
    return (plinth({0.66f, 0.55f}, Color::hex(0x9dbfe0), Color::white) +
            along(heap.at({0, 0.22f, 0}), 7).shaded(Color::hex(0xa8c8e8), Color::white))
        .glossy(0.1f);
}
Solid ice_wall() {
    const Solid block =
        box({0.58f, 0.95f, 1.42f}, 0.1f).standing().shaded(Color::hex(0x6fb6e8), Color::hex(0xe9f8ff));
    // Gloss is set before the snow caps are added, so the ice shines and the caps are unaffected.
    return along(block, 10).glossy(0.9f) +
           along(ball(0.4f, 1).scaled({0.85f, 0.35f, 1.5f}).at({0, 0.97f, 0}), 10).coloured(Color::white);
}
Solid snow_firs() {
    return wall(snow_bank() + snowy(models::fir_tree()).scaled(2.8f).at({0.6f, 0, -4}) +
                snowy(models::fir_tree()).scaled({2, 2.2f, 2}).at({0.6f, 0, 3.2f}));
}
Solid snowman() {
    // Nose, eyes and buttons lie on the -z side, which is the one a player meets, as the distance
    // grows with z.
    const Solid scarf = ring(0.24f, 0.11f, 14, 6).at({0, 0.98f, 0}).coloured(Color::hex(0xe8493a));
    return (ball(0.5f, 2).at({0, 0.42f, 0}) + ball(0.34f, 2).at({0, 1.22f, 0}))
               .coloured(Color::white)
               .glossy(0.05f) +
           scarf +
           cone(0.07f, 0.34f, 0, 0, 8)
               .turned({-90, 0, 0})
               .at({0, 1.22f, -0.44f})
               .coloured(Color::hex(0xff8a2e)) +
           (ball(0.05f, 1).at({0.12f, 1.32f, -0.3f}) + ball(0.05f, 1).at({-0.12f, 1.32f, -0.3f}) +
            ball(0.05f, 1).at({0, 0.62f, -0.47f}) + ball(0.05f, 1).at({0, 0.42f, -0.5f}) +
            cylinder(0.3f, 0.06f, 0, 14).at({0, 1.5f, 0}) + cylinder(0.2f, 0.3f, 0.02f, 14).at({0, 1.66f, 0}))
               .coloured(ink);
}
Solid snow_ice() {
    return wall(ice_wall() + snowman().scaled(1.3f).turned({0, 60, 0}).at({0.85f, 0, 0.5f}) +
                snowy(models::fir_tree()).scaled(2.1f).at({0.6f, 0, 5.4f}));
}

}  // namespace

// The index follows the order of the table. at() throws for one outside it, and a negative index
// becomes a huge one in the cast and is refused too. The table is static, so the reference stays
// valid, and it holds functions, so nothing is modelled by looking a pack up.
const K_V_EnvironmentPack& environment_pack(int index) {
    using namespace obstacle_models;
    static constexpr std::array<K_V_EnvironmentPack, environments> packs{
        {{forest_ground,
          {stump, mushroom, mossy_rock},
          {forest_trees, forest_hedge},
          Color::hex(0x9fd0ff),
          "BGM_03"},
         {desert_ground,
          {small_cactus, clay_pot, red_rock},
          {desert_cacti, desert_dunes},
          Color::hex(0xffd79a),
          "BGM_02"},
         {garden_ground,
          {pumpkin, moon_lantern, night_rock},
          {garden_fence, garden_hedge},
          Color::hex(0xa9b0f0),
          "BGM_09"},
         {snow_ground,
          {snowball, ice_crystal, frozen_stump},
          {snow_firs, snow_ice},
          Color::hex(0xb4dcff),
          "BGM_07"}}};
    return packs.at(static_cast<std::size_t>(index));
}

const K_V_EnvironmentPack& chosen_environment() {
    // Looked up at each call, so a new choice counts from the next call on.
    return environment_pack(K_V_IngameManager::EnvironmentIndex);
}

Model& make_wall(const K_V_EnvironmentPack& pack, float side, Object* parent) {
    // Picks one of the pack's two walls at random. The side serves as the x scale, so -1 mirrors
    // the wall; the caller still has to move it to the tile's edge.
    Model& wall = Model::make("Wall", mesh_of(Random::pick(pack.listWallTemplate)), parent);
    wall.transform().set_local_scale({side, 1, 1});
    return wall;
}

void decorate(Object& holder, const K_V_EnvironmentPack& pack, const std::vector<vec3>& places) {
    for (const vec3 place : places) {
        // Places are tile centres in the holder's space. For (0, 0, 15) the ground lies there and
        // the walls stand at x = -7 and x = 7. An empty list adds nothing.
        Model::make("Ground", mesh_of(pack.groundTemplate), &holder, place).rim = 0;
        for (const float side : {-1.0f, 1.0f})
            make_wall(pack, side, &holder)
                .transform()
                .set_local_position(place + vec3(side * tile_width / 2, 0, 0));
    }
}

}  // namespace vt::snake
