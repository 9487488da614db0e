#pragma once

#include "engine/model/solids.h"
#include "engine/scene/object.h"

/// Roads, tiles and other surfaces that rush past, built of thin boxes: marks stay sharp at any distance, and
/// gaps show the moving pattern as it is. The upper side lies at height 0, the middle at the origin, and the
/// way leads along z:
///
///     Model& road = Model::make("Road", surfaces::road({.length = 300}).mesh());
///     road.object().add<Repeating>([&](Repeating& it) {
///         it.period = {0, 0, 10};
///         it.around = car;
///     });
///
/// Marks run along the way. Bars across it flicker: at a speed of v they have to lie v / 15 apart or more, or
/// they seem to run backwards.
namespace vt {

namespace surfaces {

/// Long pieces are cut at multiples of this, so that they bend and what lies on them doesn't sink in.
inline constexpr float cut = 2.5f;

/// A thick plate with bright edges: a hole beside it reads as a hole, whatever moves behind it.
Solid tile(vec3 size, Color top, Color edge = Color::hex(0xfff6e2), float border = 0.12f);

/// Marks of that size, one in the middle of each period.
Solid dashes(float length, float period, vec2 size, Color colour = Color::hex(0xfff6e2));

struct Road {
    float length = 20;  // a whole number of periods
    float lane = 3;     // the width of one
    int lanes = 3;
    float verge = 0.6f;  // beside the outer lanes
    float thickness = 0.5f;
    float period = 10;  // from a lane mark to the next
    Color surface = Color::hex(0x59617a);
    Color marks = Color::hex(0xfff6e2);
    Color edge = Color::hex(0xc9cfdc);

    float width() const { return lane * static_cast<float>(lanes) + 2 * verge; }
    /// The middle of a lane, counted from the left.
    float middle(int number) const {
        return (static_cast<float>(number) - static_cast<float>(lanes - 1) / 2) * lane;
    }
};
Solid road(const Road& plan);

}  // namespace surfaces

/// Makes a surface endless: it moves on only by whole periods, which nobody sees. It either scrolls where it
/// is, or stays around something that moves over it.
class Repeating : public Component {
  public:
    static constexpr int run_order = 1;  // after what moves `around`

    vec3 period{0, 0, 10};  // what its marks repeat after; 0: it doesn't move along that axis
    vec3 speed{0};          // units a second, to scroll
    Ref<Object> around;     // keeps its distance to it, and lies still under it

    void on_started() override;
    void on_late_frame() override;

  private:
    vec3 rest_{0};
    vec3 start_{0};  // where `around` was
    vec3 moved_{0};
};

}  // namespace vt
