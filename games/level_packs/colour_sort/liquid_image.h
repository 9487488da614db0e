#pragma once

#include "engine/draw/drawable.h"
#include "games/level_packs/colour_sort/liquid.h"

namespace vt::colour_sort {

/// The inside of a glass, in the space of its tube.
namespace glass {
inline constexpr float size = 1.3f;  // a unit of the drawing
inline constexpr float rim = 2.5f;   // from there it tilts over the middle of another
inline constexpr float ground = rim - 4.9f * size;
inline constexpr float foot = ground - 0.1f * size;
inline constexpr float half_width = 0.7f * size;
inline constexpr float corner = 0.5f * size;  // radius at the ground
inline constexpr float filled = 3.5f * size;  // by four layers
inline constexpr float layer = filled / Layers::most;
}  // namespace glass

Color color_of(Liquid liquid);

/// One layer: from its object's lower to its upper edge, level however the glass tilts and cut to its inside,
/// with the sign of its colour. The surface may sway.
class LiquidImage : public Drawable {
  public:
    Liquid liquid = 0;
    bool lowest = false;   // fills the ground, too
    bool highest = false;  // bears the surface
    float sway = 0;        // rise of the upper edge a unit to the right
    float sway_below = 0;
    Ref<Object> tube;

    void draw(Batch& batch, const View& view) override;
};

}  // namespace vt::colour_sort
