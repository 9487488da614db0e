#pragma once

#include <vector>

#include "engine/draw/drawable.h"
#include "games/level_packs/one_stroke/levels.h"

namespace vt::one_stroke {

/// The colours of a figure; each load of the scene may show others.
class OneLine_ThemeChanger : public Component {
  public:
    static constexpr int run_order = -1;
    struct Theme {
        Color dotColor;
        Color drawingLineColor;
        Color lineColor;  // of a finished edge
    };
    std::vector<Theme> themes;
    static inline Theme current;

    void on_created() override;
};

/// What lies over what.
enum Order {
    open_edge_order,
    finished_edge_order,
    mark_order,
    stretching_order,
    marker_order,
    dot_order,
    label_order
};

/// A straight band with round ends in a dark casing, which keeps it in sight over every pattern.
void draw_band(Batch& batch, vec2 from, vec2 to, float width, const Color& color, float casing = 0.05f);
void draw_disc(Batch& batch, vec2 middle, float radius, const Color& color);

/// One edge: open, or finished in the theme's colour. An edge to be crossed several times is red and bears a
/// pip for each pass still to make; a one-way edge bears an arrow.
class OneLine_WaysUI : public Drawable {
  public:
    OneLine_Ways way;
    bool isConnected = false;  // all passes are made
    int connectTime = 0;       // passes made
    float pips_at = 0.5f;      // share of the way from the first end

    void createUI();
    /// Takes a pass that began at that dot.
    void chageColor(int from);
    /// Takes the last pass back.
    void moveBack();
    /// Lights up for a moment, after that many seconds.
    void shine(float after) { shine_ = -after; }

    vec2 start() const;
    vec2 end() const;
    /// A fifth of the way from the first end.
    vec2 pointOnLine() const;

    /// Its pips and its arrow.
    void draw_marks(Batch& batch) const;

    void on_frame() override;
    void draw(Batch& batch, const View& view) override;

  private:
    float width() const;
    void draw_pips(Batch& batch) const;
    void draw_arrow(Batch& batch) const;

    Color color_;
    Color before_;  // as it was until the last pass
    float width_before_ = 0;
    bool from_start_ = true;  // how the last pass ran
    float share_ = 1;         // of the edge that shows it
    float shine_ = 10;        // seconds since it lit up
};

/// What an edge bears, above all edges.
class Marks : public Drawable {
  public:
    Ref<OneLine_WaysUI> edge;
    void draw(Batch& batch, const View&) override { edge->draw_marks(batch); }
};

/// A dot.
class Knot : public Drawable {
  public:
    static constexpr float radius = 0.18f;

    void draw(Batch& batch, const View& view) override;
};

/// A ring that grows from a dot and fades, again and again: where the stroke stands.
class OneLine_DotAnimation : public Drawable {
  public:
    float scalingSpeed = 1.5f;
    float targetScale = 2;
    bool isEnabled = false;

    void setEnableAtPosition(bool enable, vec3 position);

    void on_frame() override;
    void draw(Batch& batch, const View& view) override;

  private:
    float scale_ = 0.6f;
};

}  // namespace vt::one_stroke
