#pragma once

#include <vector>

#include "engine/model/solids.h"

/// Cars from a few numbers. All look along z and stand on height 0, their middle above the origin; lengths
/// are in units. Outlines are seen from the side: how far ahead of the middle, and how high:
///
///     const Car beetle{.body = {{-1.4f, 0.8f}, {0.7f, 0.85f}, {1.4f, 0.7f}}, .paint = Color::hex(0x5fb4f0)};
///     const MeshPtr mesh = car(beetle).mesh();
///
/// The back has long lamps that lie, the front round ones beside a grille, so that one sees which way a car
/// goes, through a red or a green glass too.
namespace vt {

struct Car {
    std::vector<vec2> body{{-1.9f, 0.5f}, {-1.85f, 0.95f}, {0.9f, 0.92f}, {1.85f, 0.72f}, {1.9f, 0.45f}};
    /// Its corners: behind below, behind above, ahead above, ahead below. None: the car is open.
    std::vector<vec2> cabin{{-1.5f, 0.9f}, {-1.05f, 1.45f}, {0.1f, 1.45f}, {0.8f, 0.9f}};
    float width = 1.8f;
    float cabin_width = 1.5f;
    float floor = 0.3f;  // so high lies its underside
    std::vector<float> axles{-1.15f, 1.15f};
    float wheel = 0.36f;  // radius
    int windows = 2;      // on each side
    float closed = 0;     // the share of the cabin's sides, from behind, that has none
    float lamps = 0.7f;   // how high they are

    Color paint = Color::hex(0x4f9de8);

    /// How far its body reaches at that height.
    float front(float height) const;
    float back(float height) const;
};

Solid car(const Car& plan);
/// The two parts of it, for cars whose paint changes: what bears the paint, in white, and all the rest.
Solid painted_part(const Car& plan);
Solid bare_part(const Car& plan);

/// A flat thing on a slope that is seen from the side, such as a window: between two points, that wide.
Solid on_slope(vec2 from, vec2 to, float width, Color colour);

}  // namespace vt
