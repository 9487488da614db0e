#pragma once

#include "engine/draw/sprite.h"
#include "games/panel_hosted/sliding_bars/board.h"

namespace vt::sliding_bars {

/// A rounded plate or frame in the world, centred on its object.
class Plate : public Drawable {
  public:
    Shape shape;

    const Color& color() const { return shape.top; }
    void set_color(const Color& color) { shape.top = shape.bottom = color; }
    void draw(Batch& batch, const View&) override { batch.shape(transform().world(), shape); }
    /// Shown and pulsing, or hidden.
    void glow(bool on, float seconds = 0.5f);
};

/// A bar as it is seen. It stands where its left cell lies, below that its picture around its own middle.
class Barquell_BrokenEffect : public Component {
  public:
    int number = 0;
    int block_type = 1;  // how many cells it is wide
    Ref<Sprite> image;
    Ref<Sprite> shadow;
    Ref<Plate> Tuto_light;  // the tutorial asks for this bar
    Ref<Plate> BombEffect;  // its fuse burns
    Ref<Plate> held_light;  // a finger holds it

    void on_frame() override;

    /// Above the others while a finger holds it.
    void hold(bool held);
    void rise_to(float height);
    void fall_to(int row);
    /// The row in which it stands, or to which it is on its way; those that wait stand below 0.
    float height() const { return height_; }
    /// A stone's first hit.
    void crack();
    /// Leaps up, turns and drops out of the picture.
    void break_away(int order, float strongest);
    void explode();
    /// Leaves the board half-way towards a magnet, where it hangs and turns until that takes it.
    void hang_below(vec3 magnet);
    vec3 middle() const { return image->transform().position(); }

    static constexpr float step_seconds = 0.3f;  // of a rise or a fall

  private:
    void come_loose(int order);
    friend Barquell_BrokenEffect& make_bar(Object& parent, const Bar& bar, vec2 place, int skin);

    float height_ = 0;
    vec2 velocity_{0};
    float gravity_ = 0;
    float spin_ = 0;  // degrees a second
};

/// Makes the object of a bar. The skin is the player's choice; it repaints ordinary bars only.
Barquell_BrokenEffect& make_bar(Object& parent, const Bar& bar, vec2 place, int skin);
/// The faint copy that stays where a bar was while it is dragged.
Object& make_ghost(const Barquell_BrokenEffect& bar);

}  // namespace vt::sliding_bars
