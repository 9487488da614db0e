#pragma once

#include <memory>
#include <string>

#include "engine/draw/drawable.h"
#include "engine/draw/picture.h"

namespace vt {

/// A picture in the world, centred on its object.
class Sprite : public Drawable {
  public:
    enum class Fill { whole, nine_slice, tiled, radial };

    std::shared_ptr<const Picture> picture;
    Color tint;
    /// In units; 0: the picture's own size at 100 pixels a unit. One of the two at 0 keeps the picture's
    /// proportions.
    vec2 size{0};
    vec2 pivot{0.5f};  // which point of it lies on the object, as shares of its size
    Fill fill = Fill::whole;
    vec4 border{0};              // nine-slice: left, bottom, right, top in the picture's pixels
    float border_scale = 0.01f;  // nine-slice: units a pixel of the border
    vec2 tile{1};                // tiled: the size of one tile in units
    float amount = 1;            // radial: how much a clock's hand has passed, from the top on
    bool flip_x = false;
    bool flip_y = false;
    float glow = 0;  // 0 covers what lies behind, 1 adds light to it

    const Color& color() const { return tint; }
    void set_color(const Color& color) { tint = color; }
    /// The size that it is drawn in, in units.
    vec2 drawn_size() const;

    void draw(Batch& batch, const View& view) override;

  private:
    void draw_part(Batch& batch, const mat4& place, vec2 low, vec2 high, vec2 uv_low, vec2 uv_high) const;
};

/// Gives an object a picture of that width in units (0: its own), in its proportions.
Sprite& add_sprite(Object& object, std::shared_ptr<const Picture> picture, float width, int order_in_layer);
/// The same on a new child at that place.
Sprite& add_sprite(Object& parent, std::string name, vec2 place, std::shared_ptr<const Picture> picture,
                   float width, int order_in_layer);

}  // namespace vt
