/*
 * Turns the finger's places into a smooth line and lets paint run down from it. AddPoint keeps
 * places that are far enough apart and has the end of the curve computed again. A drip is a child
 * object with its own line and its own easing, so it doesn't need the stroke's component to go on
 * running. At the end finish removes that component and leaves the line.
 */
#include "games/board/drawing/stroke.h"

#include <algorithm>

#include "engine/scene/object.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/board/drawing/bezier_path.h"
#include "games/board/drawing/ease.h"

namespace vt::drawing {
namespace {

constexpr float smoothness = 0.3f;
constexpr double seconds_between_drips = 0.15;
constexpr vec3 dot_end{-0.015f, -0.015f, 0};

}  // namespace

// Places, widths and speed must be set before. Both points start at the same place: the first
// stays there and on_frame pulls the second down.
void DrawingAndColoring_PaintLine::Begin() {
    lineRenderer = need<Line>();
    lineRenderer->points = {firstPoint, firstPoint};
    lineRenderer->width = lineRenderer->end_width = startWidth;
    isLerping = true;
}

void DrawingAndColoring_PaintLine::on_frame() {
    if (!isLerping) return;
    const float share = eased_share(speed);
    vec3& end = lineRenderer->points.back();
    end += (targetPoint - end) * share;
    lineRenderer->end_width += (targetWidth - lineRenderer->end_width) * share;
    // The place alone decides the end; the width stops wherever it is by then.
    if (glm::distance(end, targetPoint) > 0.001f) return;
    // Nobody sees the rest of the way.
    isLerping = false;
    lineRenderer->keep();
}

void DrawingAndColoring_Line::on_created() {
    lineRenderer = need<Line>();
    // So the first drip comes 0.15 seconds after the start at the earliest.
    previousTime = Time::now();
}

void DrawingAndColoring_Line::AddPoint(vec2 point) {
    const vec3 p(point, 0);
    // The second point is taken at any distance; later ones must be 0.05 from the last one kept.
    // Slow movement adds up: after steps of 0.02 the third is taken, at 0.06.
    if (points.size() >= 2 && glm::distance(p, points.back()) < offsetBetweenPoints) return;
    points.push_back(p);
    // Only a kept point gets here, so a resting finger lets no paint run.
    if (createPaintLines && Time::now() - previousTime >= seconds_between_drips) {
        previousTime = Time::now();
        CreatePaintLine(p);
    }
    BezierInterpolate();
}

/// A new point changes only the last two curves: the rest stays.
void DrawingAndColoring_Line::BezierInterpolate() {
    if (points.size() < 2) return;
    constexpr std::size_t needed = 4;  // to steer two curves
    // With 6 points there are 5 curves. The path is made from points 2 to 5, curves 0 to 2 are
    // kept, and curves 3 and 4 are drawn anew as curves 1 and 2 of the path. Its curve 0 only
    // helps to steer them. Taking the maximum first keeps the unsigned subtraction from wrapping
    // with fewer points.
    const std::size_t first = std::max(points.size(), needed) - needed;
    DrawingAndColoring_BezierPath path;
    path.Interpolate({points.begin() + static_cast<std::ptrdiff_t>(first), points.end()}, smoothness);

    const std::size_t curves = points.size() - 1;
    const std::size_t kept = std::max<std::size_t>(curves, 2) - 2;
    std::vector<vec3>& drawn = lineRenderer->points;
    curve_ends_.resize(kept);
    // Cuts the line back to the end of the last kept curve; what is left is settled.
    drawn.resize(kept > 0 ? curve_ends_.back() : 0);
    lineRenderer->settled = drawn.size();
    if (drawn.empty()) drawn.push_back(points.front());
    for (std::size_t curve = kept; curve < curves; ++curve) {
        const std::vector<vec3> found = path.FindDrawingPoints(static_cast<int>(curve - first));
        // A curve's first point is already there as the end of the one before, or as the stroke's
        // first point, so it is skipped.
        drawn.insert(drawn.end(), found.begin() + 1, found.end());
        curve_ends_.push_back(drawn.size());
    }
}

void DrawingAndColoring_Line::become_dot() {
    // Needs at least one point. The small offset gives the dot two different ends.
    lineRenderer->points = {points.front(), points.front() + dot_end};
}

void DrawingAndColoring_Line::finish() {
    lineRenderer->keep();
    destroy(*this);
}

void DrawingAndColoring_Line::CreatePaintLine(vec3 position) {
    Object& drip = build_asleep([&]() -> Object& {
        Object& made = Object::make("PaintLine", object());
        made.set_layer(object().layer());
        made.add<Line>([this](Line& line) {
            line.tint = lineRenderer->tint;
            line.colors = lineRenderer->colors;
            line.picture = lineRenderer->picture;
            line.order_in_layer = lineRenderer->order_in_layer;
            line.round = roundedEdges;
        });
        return made;
    });
    const float width = lineRenderer->width;
    const float drop = Random::real(0.2f, 1.3f);
    DrawingAndColoring_PaintLine& paint = drip.add<DrawingAndColoring_PaintLine>();
    // All sizes depend on the stroke's width: at 0.1 a drip starts between 0.02 and 0.07 wide and
    // its tip goes to between 0.01 and 0.04.
    paint.startWidth = Random::real(0.2f * width, 0.7f * width);
    paint.targetWidth = Random::real(0.1f * width, 0.4f * width);
    paint.speed = Random::real(0.1f, 6);
    paint.firstPoint = position;
    paint.targetPoint = position - vec3(0, drop, 0);
    // Begin reads the fields above, so it comes last.
    paint.Begin();
}

}  // namespace vt::drawing
