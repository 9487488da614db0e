/*
 * Models the obstacles of the landscapes, three for each, as functions without arguments that a
 * landscape's pack can point to. Each joins coloured primitives into one Solid standing on height
 * 0 around the origin, roughly one unit wide. The rocks share one boulder shape, and the frozen
 * stump builds on the plain one.
 */
#include "games/snake_merge/snake/obstacles.h"

#include <cmath>

#include "engine/model/solids.h"
#include "games/snake_merge/snake/palette.h"

namespace vt::snake::obstacle_models {

using namespace solids;

namespace {

Solid boulder(Color low, Color high, unsigned seed) {
    // Colours and seed are all that tell the rocks apart. The centre at 0.4 is lower than the
    // radius, so the rock sits slightly in the ground.
    return ball(0.52f, 1)
        .scaled({1, 0.95f, 1})
        .roughened(0.05f, seed)
        .faceted()
        .at({0, 0.4f, 0})
        .shaded(low, high)
        .glossy(0);
}

}  // namespace

Solid stump() {
    return cylinder(0.46f, 0.7f, 0.05f, 12).standing().coloured(Color::hex(0x7d5238)) +
           cylinder(0.38f, 0.06f, 0.01f, 12).at({0, 0.7f, 0}).coloured(Color::hex(0xffdfae)) +
           ring(0.2f, 0.04f, 12, 4).at({0, 0.73f, 0}).coloured(Color::hex(0xa87449)) +
           cylinder(0.52f, 0.14f, 0.04f, 12).standing().coloured(Color::hex(0x523423));
}
Solid mushroom() {
    Solid dots;
    // 1.2566 is a fifth of a full turn in radians, so the five dots go evenly round the cap.
    for (int i = 0; i < 5; ++i)
        dots += ball(0.09f, 1).at({0.32f * std::cos(1.2566f * static_cast<float>(i)), 0.8f,
                                   0.32f * std::sin(1.2566f * static_cast<float>(i))});
    return cylinder(0.2f, 0.6f, 0.03f, 10).standing().coloured(cream) +
           lathe({{0.2f, 0.44f}, {0.52f, 0.5f}, {0.46f, 0.74f}, {0.26f, 0.92f}, {0, 0.98f}}, 14)
               .smooth()
               .coloured(Color::hex(0xd3362f))
               .glossy(0.5f) +
           (dots + ball(0.11f, 1).at({0, 0.97f, 0})).coloured(Color::white);
}
Solid mossy_rock() {
    return boulder(Color::hex(0x54586e), Color::hex(0xd8d4e0), 2);
}
Solid small_cactus() {
    const auto ribs = [](vec3 place, vec3) {
        // The angle round the axis times 8 gives eight light ribs. The limit of 0.2 instead of 0
        // makes them narrower than the dark ones, about 44 to 56.
        return std::sin(std::atan2(place.z, place.x) * 8) > 0.2f ? Color::hex(0xa9dc84)
                                                                 : Color::hex(0x2c7a4e);
    };
    return ball(0.5f, 3).scaled({1, 1.05f, 1}).at({0, 0.45f, 0}).painted(ribs).smooth().glossy(0) +
           ball(0.16f, 1).at({0, 0.98f, 0}).coloured(Color::hex(0xff7fa8));
}
Solid clay_pot() {
    // Pairs are radius and height. The last point turns inwards and down again, which forms the
    // lip.
    return lathe({{0.26f, 0}, {0.48f, 0.28f}, {0.5f, 0.5f}, {0.3f, 0.82f}, {0.36f, 0.96f}, {0.2f, 0.94f}}, 16)
               .coloured(Color::hex(0xb5552f))
               .glossy(0.3f) +
           ring(0.49f, 0.07f, 16, 5).at({0, 0.44f, 0}).coloured(cream) +
           ring(0.36f, 0.07f, 16, 5).at({0, 0.92f, 0}).coloured(Color::hex(0x6f2f1a));
}
Solid red_rock() {
    return boulder(Color::hex(0x8a4a34), Color::hex(0xf2b684), 5);
}
Solid pumpkin() {
    Solid ribs;
    // Each rib is moved off the axis before it is turned, so the turn carries it round: eight
    // steps of 45 degrees close the circle.
    for (int i = 0; i < 8; ++i)
        ribs += ball(0.3f, 1)
                    .scaled({0.8f, 1.25f, 1})
                    .at({0.24f, 0.38f, 0})
                    .turned({0, 45 * static_cast<float>(i), 0});
    return ribs.coloured(Color::hex(0xff9230)).glossy(0.3f) +
           tube({{0, 0.7f, 0}, {0.04f, 0.88f, 0}, {0.14f, 0.98f, 0}}, 0.07f, 0.05f, 6)
               .coloured(Color::hex(0x2f5c3a));
}
Solid moon_lantern() {
    return lathe({{0.46f, 0}, {0.46f, 0.12f}, {0.2f, 0.24f}, {0.18f, 0.4f}}, 12)
               .coloured(Color::hex(0x42486e)) +
           ball(0.38f, 2).at({0, 0.72f, 0}).coloured(Color::hex(0xfff1ba)).glowing(0.9f) +
           ring(0.39f, 0.06f, 16, 5).at({0, 0.72f, 0}).coloured(Color::hex(0x42486e));
}
Solid night_rock() {
    return boulder(Color::hex(0x2c3056), Color::hex(0xc5ccf0), 7);
}
Solid snowball() {
    // The dark lumps are on both the front and the back, so they show from either side.
    return ball(0.5f, 2).at({0, 0.45f, 0}).shaded(Color::hex(0x6d97c4), Color::white).glossy(0) +
           (ball(0.07f, 1).at({0.2f, 0.6f, -0.42f}) + ball(0.07f, 1).at({-0.2f, 0.6f, -0.42f}) +
            ball(0.07f, 1).at({0.2f, 0.6f, 0.42f}) + ball(0.07f, 1).at({-0.2f, 0.6f, 0.42f}))
               .coloured(ink);
}
Solid ice_crystal() {
    // The shard starts at the origin, so the smaller, tilted copies keep their feet near the
    // ground and spread from a common base.
    const Solid shard = lathe({{0, 0}, {0.2f, 0.06f}, {0.24f, 0.62f}, {0, 1.05f}}, 6).faceted();
    return (shard + shard.scaled(0.75f).turned({0, 20, 28}).at({-0.12f, 0, 0.1f}) +
            shard.scaled(0.7f).turned({24, 0, -26}).at({0.14f, 0, 0.08f}) +
            shard.scaled(0.6f).turned({-30, 0, 0}).at({0, 0, -0.12f}))
        .shaded(Color::hex(0x2f78c4), Color::hex(0xd9f4ff))
        .glossy(1);
}
Solid frozen_stump() {
    // The snow cap begins at 0.68, below the stump's top, and rises to 0.94, so it covers the cut
    // face and its ring without a gap.
    return stump() + lathe({{0.44f, 0.68f}, {0.48f, 0.78f}, {0.2f, 0.92f}, {0, 0.94f}}, 12)
                         .smooth()
                         .coloured(Color::white)
                         .glossy(0);
}

}  // namespace vt::snake::obstacle_models
