#pragma once

#include "engine/model/solids.h"

/// Planes and hover crafts from a few numbers. All look along z, their middle at the origin; lengths are in
/// units:
///
///     Hull racer{.length = 2.4f, .span = 2, .sweep = 0.8f, .engines = 2, .paint = Color::hex(0xf2b632)};
///     const MeshPtr mesh = hull(racer).mesh();
///
///     Hull craft{.length = 1.6f, .width = 0.9f, .height = 0.4f, .span = 0, .fins = 2, .pads = 2};
///
/// The paint stands between dark edges and light stripes, so that a craft is known on any ground and through
/// a red or a green glass.
namespace vt {

struct Hull {
    float length = 2;
    float width = 0.42f;
    float height = 0.42f;
    float nose = 0.5f;   // 0 blunt, 1 a needle
    float tail = 0.35f;  // how much of its width is left at the end

    float span = 2;          // of the wings, from tip to tip; 0: it has none
    float chord = 0.6f;      // their length along the body
    float sweep = 0.2f;      // how far their tips lie behind; below 0: ahead
    float rise = 0.08f;      // how much higher their tips are
    float taper = 0.6f;      // how much of the chord is left at the tips
    int decks = 1;           // 2: a biplane
    int fins = 1;            // upright ones at the end, with a tailplane when it has wings: 0 to 2
    int engines = 0;         // jets with a glowing end: 1 in the tail, 2 below the wings or beside the body
    int pads = 0;            // pairs of glowing discs below, on which a craft hovers
    bool propeller = false;  // a spinner at the nose; hang `propeller()` there to see it turn

    Color paint = Color::hex(0x4f9de8);
    Color stripe = Color::hex(0xfff6e2);
    Color glow = Color::hex(0xa9f0ff);  // of jets and pads

    /// Where the propeller turns.
    vec3 tip() const { return {0, 0, length / 2}; }
};

Solid hull(const Hull& plan);
/// Blades around the z axis, dark with light ends.
Solid propeller(float radius, int blades = 3);

}  // namespace vt
