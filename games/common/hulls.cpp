/*
 * Turns the numbers of a plan into one solid by making the parts and adding them up. Most parts
 * are shaped around y or in the xy plane, then turned by 90 degrees about x so that they run along
 * z. What comes in pairs is made for the right side and mirrored. hull decides which parts there
 * are, and the helpers count on that: wings divides by the reach, so it needs a span above 0.
 */
#include "games/common/hulls.h"

#include <cmath>

namespace vt {

using namespace solids;

namespace {

const Color dark = Color::hex(0x2e3448), glass = Color::hex(0x24344f);

/// How wide the body is at a place from its end (0) to its tip (1), as a share of its width.
float fullness(const Hull& plan, float place) {
    constexpr float widest = 0.55f;
    // Grows from `tail` to 1 along a quarter of a sine, so it arrives at the widest place without
    // a kink.
    if (place < widest) return glm::mix(plan.tail, 1.0f, std::sin(place / widest * glm::half_pi<float>()));
    const float ahead = (place - widest) / (1 - widest);
    // The powers shape the nose: halfway from the widest place to the tip a blunt one (0) still
    // has 0.95 of the width, a needle (1) has 0.69. At the tip both come to 0, which closes the
    // body.
    return std::pow(1 - std::pow(ahead, glm::mix(3.5f, 1.5f, plan.nose)), glm::mix(0.5f, 0.85f, plan.nose));
}

/// Where the body is cut into rings, from its end to its tip. Colours change at these cuts, or their edges
/// would be ragged.
constexpr float cuts[] = {0,     0.04f, 0.1f,  0.18f, 0.28f, 0.4f,   0.55f, 0.65f,
                          0.74f, 0.81f, 0.87f, 0.92f, 0.96f, 0.985f, 1};
// These have to be among the cuts: whoever moves a stripe moves its cuts too.
constexpr float end_of_tail = 0.04f, stripe_begin = 0.74f, stripe_end = 0.81f;

Solid body(const Hull& plan) {
    std::vector<vec2> outline;
    for (const float place : cuts) outline.emplace_back(fullness(plan, place) / 2, place - 0.5f);
    // Reads z from -0.5 to 0.5 as the place from end to tip, so the painting has to come after the
    // turn and before the scaling. The belly is the lower quarter of the round, below both
    // diagonals.
    const auto colours = [&](vec3 place, vec3) {
        const bool belly = place.y < -std::abs(place.x);
        if (belly || place.z + 0.5f < end_of_tail) return dark;
        return place.z + 0.5f > stripe_begin && place.z + 0.5f < stripe_end ? plan.stripe : plan.paint;
    };
    return lathe(outline, 16)
        .turned({90, 0, 0})
        .painted(colours)
        .scaled({plan.width, plan.height, plan.length})
        .glossy(0.7f);
}

Solid canopy(const Hull& plan) {
    return globe(0.5f, 12, 8)
        .scaled({plan.width * 0.62f, plan.height * 0.7f, plan.length * 0.27f})
        .at({0, plan.height * 0.36f, plan.length * 0.05f})
        .coloured(glass)
        .glossy(1);
}

/// A wing or fin lying flat, from x = 0 to `reach`, and its light end.
Solid blade(float reach, float chord, float sweep, float taper, float thickness, Color paint, Color end) {
    // A point by its share of the reach and its edge, from -0.5 behind to 0.5 ahead. With reach 1,
    // chord 0.6, taper 0.6 and sweep 0.2 the root runs from -0.3 to 0.3 and the tip from -0.38 to
    // -0.02.
    const auto at = [&](float share, float edge) {
        return vec2(reach * share, chord * glm::mix(1.0f, taper, share) * edge - sweep * share);
    };
    const auto piece = [&](float from, float to) {
        const std::vector<vec2> outline{at(from, -0.5f), at(to, -0.5f), at(to, 0.5f), at(from, 0.5f)};
        return extrude(outline, thickness, thickness * 0.3f).turned({90, 0, 0});
    };
    return (piece(0, 0.78f).coloured(paint) + piece(0.78f, 1).coloured(end)).glossy(0.6f);
}

/// Both sides of what was made for the right one.
Solid both(const Solid& right) {
    return right + right.scaled({-1, 1, 1});
}

Solid wings(const Hull& plan) {
    const float reach = plan.span / 2, thickness = 0.035f + 0.02f * plan.chord;
    const Solid flat = blade(reach, plan.chord, plan.sweep, plan.taper, thickness, plan.paint, plan.stripe);
    // Lifts in proportion to x: nothing at the root, the full rise at the tip.
    const Solid right = flat.warped([&](vec3 p) { return p + vec3(0, plan.rise * p.x / reach, 0); });
    if (plan.decks < 2) return both(right.at({0, -0.08f * plan.height, 0}));

    const float low = -0.3f * plan.height, high = 0.95f * plan.height;
    const Solid strut = box({0.03f, high - low, 0.05f}, 0).coloured(dark);
    // The outer struts stand at 0.7 of the reach, so they take 0.7 of the rise and of the sweep to
    // meet both decks.
    const float half_way = (low + high) / 2 + plan.rise * 0.7f, back = -plan.sweep * 0.7f;
    return both(right.at({0, low, 0}) + right.at({0, high, 0}) +
                strut.at({reach * 0.7f, half_way, back + plan.chord * 0.2f}) +
                strut.at({reach * 0.7f, half_way, back - plan.chord * 0.2f}) +
                strut.at({plan.width * 0.3f, (low + high) / 2, 0}));
}

Solid fins(const Hull& plan) {
    const float chord = 0.17f * plan.length, end = -0.39f * plan.length;
    const Solid upright = blade(0.16f * plan.length + 0.4f * plan.height, chord, chord * 0.7f, 0.6f, 0.05f,
                                plan.paint, plan.stripe)
                              .turned({0, 0, 90});
    Solid all;
    if (plan.fins == 1) all += upright.at({0, 0.05f * plan.height, end});
    // The pair leans outwards by 14 degrees and stands further apart on a craft without wings.
    if (plan.fins >= 2)
        all += both(upright.turned({0, 0, -14}).at({plan.width * (plan.span > 0 ? 0.2f : 0.36f), 0, end}));
    if (plan.span > 0 && plan.fins > 0)
        all += both(blade(0.22f * plan.span, chord, chord * 0.5f, 0.6f, 0.04f, plan.paint, plan.stripe)
                        .at({0, 0, end}));
    return all;
}

Solid engines(const Hull& plan) {
    const float length = 0.32f * plan.length, radius = 0.2f * plan.height + 0.03f;
    const Solid jet =
        (lathe({{radius * 0.75f, -length / 2},
                {radius, -length * 0.2f},
                {radius, length * 0.3f},
                {radius * 0.8f, length / 2}},
               12)
             .coloured(dark) +
         ring(radius * 0.9f, radius * 0.3f, 12, 6).at({0, length * 0.45f, 0}).coloured(plan.stripe) +
         cylinder(radius * 0.6f, 0.02f, 0, 12).at({0, -length / 2, 0}).coloured(plan.glow).glowing(1))
            .turned({90, 0, 0})
            .glossy(0.6f);
    // The jet is 0.32 of the length long, so here it reaches back to -0.58 of it, while the body
    // ends at -0.5: the glowing end stands out.
    if (plan.engines == 1) return jet.at({0, 0, -0.42f * plan.length});
    if (plan.span <= 0) return both(jet.at({plan.width * 0.5f, 0.05f * plan.height, -0.3f * plan.length}));
    // At least half the body's width and the jet's radius from the middle, so that it clears the
    // body. Its share of the half span then tells how high and how far back the wing is at that
    // place.
    const float aside = glm::max(plan.span * 0.2f, plan.width * 0.5f + radius);
    const float share = aside / (plan.span / 2);
    return both(jet.at({aside, plan.rise * share - radius - 0.08f * plan.height, -plan.sweep * share}));
}

Solid pads(const Hull& plan) {
    const float radius = 0.3f * plan.width;
    const Solid pad =
        ring(radius, 0.35f * radius, 16, 6).coloured(dark) +
        cylinder(radius * 0.85f, 0.02f, 0, 14).at({0, -0.05f * radius, 0}).coloured(plan.glow).glowing(1);
    Solid all;
    for (int i = 0; i < plan.pads; ++i) {
        // A single pair sits in the middle, which also avoids 0 / 0; three pairs get -0.5, 0 and
        // 0.5.
        const float along =
            plan.pads == 1 ? 0 : static_cast<float>(i) / static_cast<float>(plan.pads - 1) - 0.5f;
        all += both(pad.at({plan.width * 0.42f, -0.42f * plan.height, along * plan.length * 0.55f}));
    }
    return all;
}

}  // namespace

Solid hull(const Hull& plan) {
    Solid all = body(plan) + canopy(plan) + fins(plan);
    if (plan.span > 0) all += wings(plan);
    if (plan.engines > 0) all += engines(plan);
    if (plan.pads > 0) all += pads(plan);
    if (plan.propeller)
        all += cone(0.17f * plan.height, 0.24f * plan.height, 0, by_itself, 10)
                   .turned({90, 0, 0})
                   .at(plan.tip())
                   .coloured(dark);
    return all;
}

Solid propeller(float radius, int blades) {
    // The dark part covers 0 to 0.8 of the radius, the light end the rest.
    const Solid one =
        box({0.14f * radius, radius * 0.8f, 0.03f}, 0).at({0, radius * 0.4f, 0}).coloured(dark) +
        box({0.14f * radius, radius * 0.2f, 0.03f}, 0)
            .at({0, radius * 0.9f, 0})
            .coloured(Color::hex(0xfff6e2));
    Solid all;
    for (int i = 0; i < blades; ++i)
        all += one.turned({0, 0, 360.0f * static_cast<float>(i) / static_cast<float>(blades)});
    return all;
}

}  // namespace vt
