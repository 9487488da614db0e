/*
 * Builds eight animals, four mothers and their young, out of squashed balls, cones and tubes.
 * Small helpers shape eyes, feet, ears and the like; each maker joins them into Parts, whose
 * meshes go into an Animal together with the points where head, arm and tail are attached. Heads,
 * arms and tails are modelled around their own joint, bodies around a point on the ground. Nothing
 * is built until someone calls through the table in families(), and once() then keeps the result
 * for good.
 */
#include "games/arcade_template/follow/animals.h"

#include <algorithm>

#include "engine/model/outline.h"
#include "engine/model/solids.h"

namespace vt::follow {
namespace {

using namespace solids;

const Color ink = Color::hex(0x3b2a2c), white = Color::hex(0xffffff), cream = Color::hex(0xfff0d2);
const Color red = Color::hex(0xe8473f), orange = Color::hex(0xff9a2e), blush = Color::hex(0xffa79a);

/// What gets the line around it, and what lies on it.
struct Part {
    // Only the hull is handed over as the shape to be outlined. Fine details belong in marks,
    // where a line of their own would swamp them.
    Solid hull;
    Solid marks;

    MeshPtr mesh(float line = 0.028f) const {
        // The first mesh is what is seen, hull and marks together; the second is the shape that
        // the ink line follows.
        return outlined(*(hull + marks).mesh(), *hull.mesh(), line, ink);
    }
};

Solid egg(vec3 half, vec3 place, int detail) {
    // Scaling comes before moving, so half is the true half size and place the true centre. The
    // other order would scale the place as well.
    return ball(1, detail).scaled(half).at(place).glossy(0.05f);
}
/// As finely made as its thickness needs.
Solid egg(vec3 half, vec3 place = vec3(0)) {
    // The smallest half size decides: a comb lobe of 0.05 gets detail 2, a hen's body of 0.33 gets
    // 3.
    return egg(half, place, std::min({half.x, half.y, half.z}) < 0.1f ? 2 : 3);
}

/// The same on both sides.
Solid both(const Solid& solid) {
    // Mirrors across x = 0, so callers model one side only, away from the middle. A solid centred
    // on x = 0 would be laid over itself.
    return solid + solid.scaled({-1, 1, 1});
}

Solid eyes(vec3 place, float radius) {
    const Solid eye = egg({radius * 0.85f, radius * 1.1f, radius * 0.8f}, place, 2).coloured(ink).glossy(1);
    // Offsets are multiples of the radius, so the gleam keeps its spot on an eye of another size.
    // For a radius of 0.05 it sits about 0.03 above and 0.03 in front of the eye's centre. As
    // both() mirrors it, the gleams lie slightly outwards on either side.
    const Solid gleam =
        egg(vec3(radius * 0.36f), place + vec3(0.1f, 0.55f, 0.62f) * radius, 1).coloured(white).glowing(1);
    return both(eye + gleam);
}

Solid cheeks(vec3 place, float radius) {
    return both(egg({radius, radius * 0.7f, radius * 0.5f}, place, 2).coloured(blush).glowing(0.2f));
}

/// Two feet or shoes that stand on the ground.
Solid feet(float apart, float z, vec3 half, Color colour) {
    // The centre is as high as half the foot, so the sole touches y = 0.
    return both(egg(half, {apart, half.y, z}, 2).coloured(colour));
}

// ---- hen and chicks

Animal hen() {
    Animal it;
    it.size = 1.12f;
    it.body = Part{
        egg({0.36f, 0.33f, 0.43f}, {0, 0.42f, 0})
                .warped([](vec3 p) {
                    const float back = std::max(-p.z, 0.0f);
                    return vec3(p.x * (1 - 0.5f * back), p.y + 0.75f * back * back, p.z);
                })
                .shaded(Color::hex(0xf3cf9e), white) +
            feet(0.13f, 0.06f, {0.08f, 0.05f, 0.13f}, orange),
        {}}.mesh();

    // Three overlapping lobes, the middle one highest. They are part of the hull below, so the
    // comb gets the line too.
    const Solid comb = egg({0.045f, 0.1f, 0.08f}, {0, 0.27f, 0.1f}) +
                       egg({0.05f, 0.13f, 0.09f}, {0, 0.31f, 0}) +
                       egg({0.045f, 0.1f, 0.08f}, {0, 0.26f, -0.11f});
    // Head and throat are two eggs. The beak's cone turns 97 degrees, a little more than the
    // quarter turn that would point it straight ahead, so its tip dips.
    it.head = Part{egg({0.22f, 0.23f, 0.22f}, {0, 0.07f, 0}).coloured(white) +
                       egg({0.19f, 0.17f, 0.17f}, {0, -0.1f, -0.05f}).coloured(white) + comb.coloured(red) +
                       cone(0.085f, 0.2f, 0, 0.02f, 10)
                           .scaled({1, 1, 0.8f})
                           .turned({97, 0, 0})
                           .at({0, 0.05f, 0.29f})
                           .coloured(orange),
                   eyes({0.125f, 0.12f, 0.165f}, 0.055f) +
                       egg({0.055f, 0.085f, 0.05f}, {0, -0.08f, 0.2f}, 2).coloured(red) +
                       cheeks({0.17f, 0.03f, 0.14f}, 0.05f)}
                  .mesh();
    // Places the head's origin relative to the body; a change to the body's shape may need a new
    // joint here, or a gap opens at the neck.
    it.head_at = {0, 0.74f, 0.27f};

    // Modelled downwards and backwards from the shoulder, so that the wing swings about its upper
    // front end. The pale feathers lie on its outer side, at positive x.
    it.arm = Part{egg({0.075f, 0.17f, 0.27f}, {0, -0.1f, -0.08f}).coloured(Color::hex(0xf6dcb4)),
                  egg({0.03f, 0.05f, 0.12f}, {0.06f, -0.13f, -0.16f}, 2).coloured(white) +
                      egg({0.03f, 0.05f, 0.12f}, {0.06f, -0.04f, -0.14f}, 2).coloured(white)}
                 .mesh();
    it.arm_at = {0.35f, 0.56f, 0.06f};

    Solid fan;
    // Each feather is lifted by about its own half length before it is turned, so all five spread
    // from one root at the origin.
    for (const float turn : {-50.0f, -25.0f, 0.0f, 25.0f, 50.0f})
        fan += egg({0.075f, 0.21f, 0.05f}, {0, 0.2f, 0})
                   .shaded(white, Color::hex(0xd98a52))
                   .turned({0, 0, turn});
    // Tilts the whole fan backwards after the feathers have been spread; tilting first would
    // spread them in another plane.
    it.tail = Part{fan.turned({-38, 0, 0}), {}}.mesh();
    it.tail_at = {0, 0.6f, -0.33f};
    return it;
}

Animal chick() {
    const Color yellow = Color::hex(0xffe067), pale = Color::hex(0xfff3b0);
    Animal it;
    it.size = 1.3f;
    // The small egg at the back is the tail. It belongs to the body, so the tail mesh stays unset,
    // and users of an Animal must expect that.
    it.body = Part{
        egg({0.25f, 0.22f, 0.26f}, {0, 0.27f, 0}).shaded(Color::hex(0xffc94a), yellow) +
            egg({0.07f, 0.06f, 0.08f}, {0, 0.36f, -0.25f}, 2).coloured(yellow) +
            feet(0.09f, 0.06f, {0.06f, 0.035f, 0.1f}, orange),
        {}}.mesh();
    it.head =
        Part{egg({0.215f, 0.2f, 0.205f}, {0, 0.1f, 0}).shaded(yellow, pale) +
                 (egg({0.034f, 0.03f, 0.1f}, {0, 0, -0.06f}, 2).turned({28, 0, 0}) +
                  both(egg({0.028f, 0.026f, 0.08f}, {0, 0, -0.05f}, 2).turned({22, 38, 0})))
                     .at({0, 0.29f, 0.03f})
                     .coloured(Color::hex(0xffc247)) +
                 cone(0.065f, 0.13f, 0, 0.015f, 10).turned({97, 0, 0}).at({0, 0.09f, 0.24f}).coloured(orange),
             eyes({0.1f, 0.155f, 0.16f}, 0.055f) + cheeks({0.16f, 0.06f, 0.13f}, 0.04f)}
            .mesh();
    it.head_at = {0, 0.42f, 0.07f};
    it.arm =
        Part{egg({0.05f, 0.1f, 0.14f}, {0, -0.07f, -0.03f}, 2).coloured(Color::hex(0xffce4f)), {}}.mesh();
    it.arm_at = {0.24f, 0.34f, 0.02f};
    return it;
}

// ---- duck and ducklings

/// A flat bill, and the nostrils on it.
Solid bill(float size) {
    // Scaled after it is placed, so its reach in front of the origin shrinks with it: 0.27 for
    // size 1, about 0.19 for 0.72.
    return egg({0.13f, 0.05f, 0.19f}, {0, 0, 0.08f}, 2).scaled(size).coloured(orange);
}

Animal duck() {
    const Color brown = Color::hex(0xb9814f), light = Color::hex(0xe9c796), teal = Color::hex(0x3c9fb5);
    Animal it;
    it.size = 1.1f;
    it.body = Part{
        egg({0.33f, 0.27f, 0.47f}, {0, 0.33f, -0.02f})
                .warped([](vec3 p) {
                    // The bend begins 0.1 behind the middle. At the rear end, z = -0.49, back is
                    // 0.39: the width falls to 57 %, the point rises by 0.15 and moves another
                    // 0.14 backwards, which forms a pointed tail within the body.
                    const float back = std::max(-p.z - 0.1f, 0.0f);
                    return vec3(p.x * (1 - 1.1f * back), p.y + 1.0f * back * back, p.z - 0.35f * back);
                })
                .shaded(light, brown) +
            egg({0.2f, 0.22f, 0.19f}, {0, 0.48f, 0.26f}).coloured(light) +
            feet(0.14f, 0.08f, {0.1f, 0.035f, 0.14f}, orange),
        {}}.mesh();
    it.head =
        Part{egg({0.2f, 0.19f, 0.21f}, {0, 0.15f, 0.02f}).shaded(light, brown) + bill(1).at({0, 0.09f, 0.2f}),
             eyes({0.125f, 0.2f, 0.13f}, 0.05f) + cheeks({0.16f, 0.1f, 0.12f}, 0.04f) +
                 both(egg({0.015f, 0.01f, 0.025f}, {0.035f, 0.14f, 0.31f}, 1).coloured(ink))}
            .mesh();
    it.head_at = {0, 0.74f, 0.28f};
    it.arm = Part{egg({0.075f, 0.15f, 0.32f}, {0, -0.08f, -0.14f}).shaded(brown, Color::hex(0x9c6a40)),
                  egg({0.03f, 0.055f, 0.11f}, {0.06f, -0.08f, -0.24f}, 2).coloured(teal) +
                      egg({0.025f, 0.018f, 0.11f}, {0.07f, -0.005f, -0.24f}, 2).coloured(white)}
                 .mesh();
    it.arm_at = {0.32f, 0.46f, 0.08f};
    return it;
}

Animal duckling() {
    const Color yellow = Color::hex(0xffe45e), brown = Color::hex(0xa9743f);
    Animal it;
    it.size = 1.3f;
    // The brown back is a mark that just breaks through: the body's top lies at 0.24 + 0.19 =
    // 0.43, that of the patch at 0.40 + 0.05 = 0.45. A lower patch would vanish inside the body.
    it.body = Part{egg({0.23f, 0.19f, 0.3f}, {0, 0.24f, 0}).shaded(Color::hex(0xffd04a), yellow) +
                       egg({0.06f, 0.07f, 0.09f}, {0, 0.34f, -0.29f}, 2).coloured(brown) +
                       feet(0.09f, 0.07f, {0.07f, 0.03f, 0.1f}, orange),
                   egg({0.13f, 0.05f, 0.24f}, {0, 0.4f, -0.05f}).coloured(brown)}
                  .mesh();
    it.head =
        Part{egg({0.195f, 0.18f, 0.195f}, {0, 0.1f, 0}).coloured(yellow) + bill(0.72f).at({0, 0.06f, 0.17f}),
             egg({0.12f, 0.07f, 0.16f}, {0, 0.24f, -0.04f}, 2).coloured(brown) +
                 eyes({0.105f, 0.145f, 0.145f}, 0.05f) + cheeks({0.15f, 0.05f, 0.11f}, 0.035f)}
            .mesh();
    it.head_at = {0, 0.42f, 0.12f};
    it.arm =
        Part{egg({0.045f, 0.09f, 0.15f}, {0, -0.06f, -0.05f}, 2).coloured(Color::hex(0xffca45)), {}}.mesh();
    it.arm_at = {0.22f, 0.31f, 0.03f};
    return it;
}

// ---- sow and piglets

const Color pink = Color::hex(0xffb3b8), deep_pink = Color::hex(0xf38a97), patch = Color::hex(0x8a5a55);

Solid snout(float size) {
    // The disc is flattened along z while it still lies flat. The quarter turn then makes z its
    // height, so the snout ends up wider than high.
    const Solid disc = cylinder(0.125f, 0.12f, 0.035f).scaled({1, 1, 0.8f}).turned({90, 0, 0});
    const Solid nostrils = both(egg({0.022f, 0.035f, 0.015f}, {0.045f, 0, 0.06f}, 1).coloured(patch));
    return (disc.coloured(deep_pink) + nostrils).scaled(size);
}

/// A floppy ear that hangs over to the front.
Solid pig_ears(float size) {
    // The ear is raised before it is turned, so it tips forwards and outwards about its root.
    const Solid ear = egg({0.11f, 0.17f, 0.04f}, {0, 0.12f, 0}).turned({38, 0, -28}).scaled(size);
    // The offset is multiplied by size too, so the ears stay on a head that is scaled alike.
    return both(ear.coloured(deep_pink).at(vec3(0.14f, 0.15f, 0) * size));
}

MeshPtr curly_tail(float size) {
    std::vector<vec3> path;
    // Fifteen points wind through 14 * 0.62 = 8.7 radians, almost one and a half turns, while they
    // move back by 0.22 times size. The cosine term starts at 0, so the curl begins at its lowest
    // point.
    for (int i = 0; i <= 14; ++i) {
        const float turn = static_cast<float>(i) * 0.62f, out = static_cast<float>(i) * 0.016f;
        path.push_back(vec3(std::sin(turn) * 0.065f, 0.05f + 0.065f * (1 - std::cos(turn)), -out) * size);
    }
    // The tube thins towards the tip, and the line is finer than the usual 0.028 to suit so slim a
    // shape.
    return Part{tube(path, 0.035f * size, 0.02f * size).coloured(deep_pink), {}}.mesh(0.02f);
}

Solid trotters(float apart, float fore, float back, vec3 half) {
    const Solid leg = egg(half, vec3(0), 2).coloured(deep_pink);
    // One leg serves for all four: placed fore and back, then mirrored. Its centre is at half.y,
    // which puts the trotters on the ground.
    return both(leg.at({apart, half.y, fore}) + leg.at({apart, half.y, back}));
}

Animal sow() {
    Animal it;
    it.size = 1.1f;
    // The two patches differ in size and place, so they are set singly and not through both().
    it.body = Part{egg({0.37f, 0.33f, 0.47f}, {0, 0.43f, -0.04f}).shaded(deep_pink, pink) +
                       trotters(0.19f, 0.2f, -0.26f, {0.09f, 0.11f, 0.1f}),
                   egg({0.2f, 0.1f, 0.17f}, {0.13f, 0.68f, -0.2f}).turned({0, 0, -6}).coloured(patch) +
                       egg({0.13f, 0.1f, 0.11f}, {-0.23f, 0.61f, 0.06f}).coloured(patch)}
                  .mesh();
    it.head = Part{egg({0.26f, 0.24f, 0.24f}, {0, 0.05f, 0.02f}).coloured(pink) +
                       snout(1).at({0, 0.0f, 0.27f}) + pig_ears(1),
                   eyes({0.125f, 0.12f, 0.185f}, 0.045f) + cheeks({0.19f, 0.0f, 0.15f}, 0.055f)}
                  .mesh();
    it.head_at = {0, 0.62f, 0.36f};
    it.arm = Part{egg({0.085f, 0.13f, 0.1f}, {0, -0.09f, 0}, 2).shaded(deep_pink, pink), {}}.mesh();
    it.arm_at = {0.27f, 0.32f, 0.22f};
    it.tail = curly_tail(1.3f);
    it.tail_at = {0, 0.5f, -0.5f};
    return it;
}

Animal piglet() {
    Animal it;
    it.size = 1.25f;
    // The same helpers as for the sow, with shorter legs and one patch. Body, snout and ears each
    // have their own scale, as the young have large heads for their bodies.
    it.body = Part{egg({0.23f, 0.2f, 0.28f}, {0, 0.27f, -0.03f}).shaded(deep_pink, pink) +
                       trotters(0.12f, 0.12f, -0.16f, {0.06f, 0.075f, 0.065f}),
                   egg({0.11f, 0.06f, 0.1f}, {0.07f, 0.43f, -0.12f}, 2).coloured(patch)}
                  .mesh();
    it.head = Part{egg({0.215f, 0.195f, 0.2f}, {0, 0.07f, 0}).coloured(pink) +
                       snout(0.72f).at({0, 0.04f, 0.205f}) + pig_ears(0.78f),
                   eyes({0.1f, 0.135f, 0.15f}, 0.05f) + cheeks({0.155f, 0.04f, 0.12f}, 0.04f)}
                  .mesh();
    it.head_at = {0, 0.42f, 0.14f};
    it.arm = Part{egg({0.055f, 0.085f, 0.065f}, {0, -0.06f, 0}, 2).shaded(deep_pink, pink), {}}.mesh();
    it.arm_at = {0.18f, 0.22f, 0.13f};
    it.tail = curly_tail(0.85f);
    it.tail_at = {0, 0.32f, -0.3f};
    return it;
}

// ---- cat and kittens

struct Fur {
    // The belly colour also serves for paws, muzzle and the tip of the tail.
    Color coat, belly, stripes;
};

/// Bands across the back of a body of that size.
Solid bands(vec3 half, vec3 place, std::initializer_list<float> along, Color colour) {
    Solid all;
    for (const float z : along) {
        // The entries are fractions of the half length and must lie between -1 and 1, or the root
        // has no real value. The share is how thick an ellipsoid is there: at -0.72 it is about
        // 0.69.
        const float share = std::sqrt(1 - z * z);
        // The band's top reaches 0.5 + 0.55 = 1.05 times the height of the body at that place, so
        // it shows just above the back, while its lower part is hidden inside.
        all += egg({half.x * share * 1.0f, half.y * share * 0.55f, half.z * 0.1f},
                   place + vec3(0, half.y * share * 0.5f, half.z * z), 2)
                   .coloured(colour);
    }
    return all;
}

Solid cat_head(float size, const Fur& fur) {
    const Solid ear = cone(0.115f, 0.25f, 0, 0.03f, 10).scaled({1, 1, 0.55f}).turned({22, 0, -33});
    // Scaled as a whole at the end, so cat_face has to be given the same size to fit on it.
    return (egg({0.27f, 0.225f, 0.23f}, {0, 0.07f, 0}).coloured(fur.coat) +
            both(ear.at({0.185f, 0.27f, 0.01f}).coloured(fur.coat)))
        .scaled(size);
}

Solid cat_face(float size, const Fur& fur) {
    // A smaller cone with the turn of the outer ear, set 0.04 further forward so that it shows on
    // the front.
    const Solid inner = cone(0.065f, 0.16f, 0, 0.01f, 8).scaled({1, 1, 0.5f}).turned({22, 0, -33});
    // Two whiskers for one side, spreading outwards from the muzzle; both() supplies the others.
    const Solid whisker = tube({{0.1f, 0.01f, 0.2f}, {0.33f, 0.05f, 0.16f}}, 0.008f, 0.004f, 4) +
                          tube({{0.1f, -0.01f, 0.2f}, {0.33f, -0.03f, 0.16f}}, 0.008f, 0.004f, 4);
    return (both(inner.at({0.18f, 0.25f, 0.05f}).coloured(blush)) +
            both(egg({0.075f, 0.06f, 0.06f}, {0.05f, 0, 0.195f}, 2).coloured(fur.belly)) +
            egg({0.03f, 0.022f, 0.025f}, {0, 0.045f, 0.245f}, 1).coloured(deep_pink) +
            egg({0.028f, 0.02f, 0.13f}, {0, 0.285f, 0.02f}, 2).coloured(fur.stripes) +
            both(egg({0.022f, 0.02f, 0.1f}, {0.075f, 0.272f, 0.01f}, 2).coloured(fur.stripes)) +
            both(whisker.coloured(white)) + eyes({0.115f, 0.125f, 0.18f}, 0.056f))
        .scaled(size);
}

Solid cat_tail(const std::vector<vec3>& path, float radius, const Fur& fur) {
    // The path needs at least one point, as its last one carries the tip. The ball there is 1.2
    // times the tail's radius and so covers the tube's thinner end.
    return tube(curve(path), radius, radius * 0.85f).coloured(fur.coat) +
           egg(vec3(radius * 1.2f), path.back(), 2).coloured(fur.belly);
}

// Makes what cat and kitten share. The caller still has to set head_at, tail and tail_at, and the
// size if it isn't 1.
Animal cat_like(const Fur& fur, vec3 half, float head_size, float leg) {
    // leg is half the height of a paw, so paws centred at that height stand on the ground and the
    // belly hangs level with their middle. For the cat the body's centre is at 0.26 + 0.11 = 0.37.
    const vec3 middle{0, half.y + leg, -0.03f};
    const Solid paw = egg({leg * 0.72f, leg, leg * 0.85f}, vec3(0), 2).coloured(fur.belly);
    Animal it;
    it.body = Part{egg(half, middle).shaded(fur.belly, fur.coat) +
                       both(paw.at({half.x * 0.55f, leg, half.z * 0.55f}) +
                            paw.at({half.x * 0.6f, leg, -half.z * 0.6f})),
                   bands(half * 1.03f, middle, {-0.72f, -0.4f, -0.08f}, fur.stripes)}
                  .mesh();
    it.head = Part{cat_head(head_size, fur), cat_face(head_size, fur)}.mesh();
    it.arm = Part{
        egg({leg * 0.7f, leg * 1.25f, leg * 0.8f}, {0, -leg * 0.8f, 0}, 2).shaded(fur.belly, fur.coat),
        {}}.mesh();
    it.arm_at = {half.x * 0.8f, half.y * 0.9f, half.z * 0.6f};
    return it;
}

Animal cat() {
    const Fur tabby{Color::hex(0xf6a04d), cream, Color::hex(0xc0622a)};
    Animal it = cat_like(tabby, {0.28f, 0.26f, 0.42f}, 1, 0.11f);
    it.size = 1.15f;
    it.head_at = {0, 0.6f, 0.33f};
    // The path starts at the joint and curves up behind the body with a slight sway to one side,
    // so the tail isn't flat when seen from behind.
    it.tail = Part{
        cat_tail({{0, 0, 0}, {0, 0.14f, -0.12f}, {0.08f, 0.34f, -0.14f}, {0.03f, 0.52f, -0.05f}}, 0.06f,
                 tabby),
        {}}.mesh();
    it.tail_at = {0, 0.42f, -0.4f};
    return it;
}

Animal kitten() {
    const Fur grey{Color::hex(0xe8dccf), white, Color::hex(0x9b8478)};
    Animal it = cat_like(grey, {0.19f, 0.17f, 0.26f}, 0.82f, 0.075f);
    // Well below the usual 42, since the ears stand high on a head that is large for the body.
    it.looks_up = 14;
    it.size = 1.3f;
    it.head_at = {0, 0.41f, 0.14f};
    it.tail =
        Part{cat_tail({{0, 0, 0}, {0, 0.1f, -0.08f}, {-0.04f, 0.25f, -0.06f}}, 0.042f, grey), {}}.mesh();
    it.tail_at = {0, 0.3f, -0.24f};
    return it;
}

// The maker is a template argument, so each one has a static of its own. The first call builds the
// animal; later calls return the same object, and references to it stay valid until the program
// ends.
template <Animal (*make)()>
const Animal& once() {
    static const Animal animal = make();
    return animal;
}

}  // namespace

const std::vector<Family>& families() {
    // Holds functions, not animals, so fetching the list builds no meshes. Chick and duckling
    // share one sound at different pitches, while piglet and kitten answer with their mother's
    // sound played higher.
    static const std::vector<Family> all{
        {"Hen", "Chick", {"TrailHen"}, {"TrailPeep"}, once<hen>, once<chick>},
        {"Duck", "Duckling", {"TrailDuck"}, {"TrailPeep", 0.85f}, once<duck>, once<duckling>},
        {"Sow", "Piglet", {"TrailSow"}, {"TrailSow", 1.8f}, once<sow>, once<piglet>},
        {"Cat", "Kitten", {"TrailCat"}, {"TrailCat", 1.6f}, once<cat>, once<kitten>}};
    return all;
}

}  // namespace vt::follow
