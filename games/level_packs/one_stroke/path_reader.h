#pragma once

#include <functional>
#include <map>

#include "games/level_packs/one_stroke/figure.h"
#include "games/level_packs/one_stroke/stroke.h"

namespace vt::one_stroke {

/// The line from the stroke's end to the finger.
class StretchingLine : public Drawable {
  public:
    vec2 from{0};
    vec2 to{0};
    bool shown = false;

    void draw(Batch& batch, const View& view) override;
};

/// Follows the finger from dot to dot, and shows what the stroke becomes.
class OneLine_PathReader : public Component {
  public:
    Ref<OneLine_DotAnimation> marker;
    Ref<StretchingLine> linePath;
    std::function<void()> completed;  // every edge is

    /// Builds the figure of the selected level.
    void readJson();

    const Stroke& stroke() const { return stroke_; }
    const std::vector<Ref<OneLine_WaysUI>>& edges() const { return edges_; }
    const std::map<int, Ref<Knot>>& dots() const { return dots_; }
    bool finished() const { return finished_; }

    /// Takes the last pass back.
    void revertConnection();
    /// Begins the level anew.
    void resetGame();

    void on_frame() override;

  private:
    void add_edge(const OneLine_Ways& way);
    void add_dot(int dot);
    void press(vec2 place);
    void MoveLine(vec2 from, vec2 to);
    void EndLine();
    bool checkIfColliderCollider(vec2 place);
    bool iSStatingFromRightPosition(int dot) const { return !stroke_.started() || dot == stroke_.dot(); }
    void canStartLine(int dot);
    void answer(const OneLine_WaysUI& edge, int dot);
    bool CheckForWins();
    int dot_at(vec2 place) const;
    vec2 place_of(int dot) const;

    Stroke stroke_;
    std::vector<Ref<OneLine_WaysUI>> edges_;
    std::map<int, Ref<Knot>> dots_;
    bool isLineStarted = false;
    bool finished_ = false;
};

}  // namespace vt::one_stroke
