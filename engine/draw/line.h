#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/draw/drawable.h"
#include "engine/draw/strip.h"

namespace vt {

/// A line through any number of points, with round corners and ends, facing the viewer.
class Line : public Drawable {
  public:
    /// In the object's own space, unless `in_world` is set.
    std::vector<vec3> points;
    bool in_world = false;
    bool closed = false;
    float width = 0.1f;
    float end_width = -1;  // at the last point; below 0: the same
    Color tint;
    Color end_tint = Color(1, 1, 1, -1);  // at the last point; opacity below 0: the same
    bool round = true;
    /// Two or more: the colours along it, evenly spread over its length, in place of the tints.
    std::vector<Color> colors;
    /// Lies along it again and again: one that repeats (Texture::Kind).
    std::shared_ptr<const Picture> picture;
    float tile = 0;  // units of the line that the picture takes; 0: what keeps its proportions

    const Color& color() const { return tint; }
    void set_color(const Color& color) { tint = color; }

    /// While it grows: so many of its first points stay as they are. Once they are many, they cost next to
    /// nothing.
    std::size_t settled = 0;

    /// It is finished, and its fields stay as they are: from now on it costs next to nothing. Ask again after
    /// a change.
    void keep();

    void draw(Batch& batch, const View& view) override;

  private:
    void gather(std::size_t from, std::size_t to);
    template <class Add>
    void gather_colored(std::size_t from, std::size_t to, const Add& add);
    float length_to(std::size_t end) const;
    StripSkin skin_from(std::size_t point) const;

    Strip strip_;
    bool finished_ = false;
    std::uint32_t version_ = 0;  // of the Transform, when it was kept
    std::shared_ptr<const Batch::Kept> kept_;
    std::size_t kept_points_ = 0;
};

/// The way that its object went in the last seconds, as a line that fades out.
class Trail : public Drawable {
  public:
    float seconds = 0.5f;
    float width = 0.2f;
    Color tint;
    float least_step = 0.05f;  // units between two points
    bool emitting = true;

    const Color& color() const { return tint; }
    void set_color(const Color& color) { tint = color; }
    void clear() { points_.clear(); }

    void on_late_frame() override;
    void on_disabled() override;
    void draw(Batch& batch, const View& view) override;

  private:
    struct Point {
        vec3 place;
        double time;
    };
    std::vector<Point> points_;
    Strip strip_;
};

}  // namespace vt
