/*
 * Turns points into strips for the batch. A Line gathers its points with their widths and colours,
 * and lets the batch keep the part that no longer changes, so that only the rest is gathered in
 * each frame. A Trail collects the places of its object in on_late_frame and draws them thinner
 * and fainter with age. Both refill `strip_` for each part that they draw.
 */
#include "engine/draw/line.h"

#include <algorithm>

#include "engine/scene/time.h"

namespace vt {
namespace {

constexpr std::size_t many_points = 2000;  // from so many on it pays to keep those that have settled

}  // namespace

void Line::keep() {
    finished_ = true;
    // Makes the next draw gather all points anew; without this, changed fields would not show.
    kept_ = nullptr;
}

void Line::draw(Batch& batch, const View& view) {
    if (points.size() < 2 || tint.a <= 0) return;
    const auto draw_part = [&](std::size_t from, std::size_t to) {
        gather(from, to);
        strip_.draw(batch, view, closed, round, skin_from(from));
    };
    // In perspective its pieces turn towards the viewer, wherever that one goes; and the world may bend.
    const std::size_t still = finished_ ? points.size() : closed || settled < many_points ? 0 : settled;
    if (still == 0 || view.perspective || view.bend) return draw_part(0, points.size());
    // While it grows, its colours move: by too little to be seen until they are kept anew.
    if (!kept_ || version_ != transform().version() || still > kept_points_ + points.size() / 50) {
        // Reached at first, when the Transform has changed, or when the still part has outgrown
        // the kept one by more than a fiftieth of all points: with 5000 points, by more than 100.
        version_ = transform().version();
        kept_points_ = still;
        kept_ = batch.keep([&] { draw_part(0, still); }, picture);
    }
    batch.draw(*kept_);
    // Begins at the last kept point, not after it, so that no gap opens between the parts.
    if (!finished_) draw_part(kept_points_ - 1, points.size());
}

/// Its length up to that point, in its own measure.
float Line::length_to(std::size_t end) const {
    float length = 0;
    for (std::size_t i = 1; i <= end; ++i) length += glm::distance(points[i - 1], points[i]);
    return length;
}

StripSkin Line::skin_from(std::size_t point) const {
    if (!picture) return {};
    // A width of 0.1 and a picture of 200 by 50 pixels give a tile 0.4 units long.
    const float own_tile = width * picture->size().x / picture->size().y;
    // Points outside the world's space are scaled by the Transform before they reach the strip, so
    // the length is too; the scale along x stands for all directions. It lets the picture go on
    // where the part before ended.
    const float scale = in_world ? 1 : glm::length(vec3(transform().world()[0]));
    return {picture.get(), tile > 0 ? tile : own_tile, length_to(point) * scale};
}

void Line::gather(std::size_t from, std::size_t to) {
    const mat4& place = transform().world();
    const float last_width = end_width < 0 ? width : end_width;
    const Color last_tint = end_tint.a < 0 ? tint : end_tint;
    // Not 0, since `draw` has turned away lines with fewer than two points. The share counts
    // points, not length: number 5 of 0 to 10 gets 0.5 wherever it lies.
    const float steps = static_cast<float>(points.size() - 1);
    strip_.clear();
    const auto add = [&](const vec3& point, float share, const Color& color) {
        strip_.add(in_world ? point : vec3(place * vec4(point, 1)), width + (last_width - width) * share,
                   color);
    };
    if (colors.size() > 1) return gather_colored(from, to, add);
    for (std::size_t i = from; i < to; ++i) {
        const float share = static_cast<float>(i) / steps;
        add(points[i], share, Color::lerp(tint, last_tint, share));
    }
}

/// Adds the points, and one more wherever a colour stands pure between two of them.
template <class Add>
void Line::gather_colored(std::size_t from, std::size_t to, const Add& add) {
    // The lower limit prevents a division by 0 when all points lie in one place.
    const float length = std::max(length_to(points.size() - 1), 1e-6f);
    const float stretch = length / static_cast<float>(colors.size() - 1);
    float passed = length_to(from);
    std::size_t pure = 1;  // the next colour on the way
    while (pure + 1 < colors.size() && static_cast<float>(pure) * stretch <= passed) ++pure;
    const auto add_here = [&](const vec3& point) {
        // With a stretch of 5 and 7 passed, `pure` is 2, and 7 / 5 - 1 = 0.4 lies between the
        // second and the third colour.
        const float colors_passed = passed / stretch - static_cast<float>(pure - 1);
        add(point, passed / length,
            Color::lerp(colors[pure - 1], colors[pure], std::clamp(colors_passed, 0.0f, 1.0f)));
    };
    add_here(points[from]);
    for (std::size_t i = from + 1; i < to; ++i) {
        const float piece = glm::distance(points[i - 1], points[i]);
        // A piece from 4 to 7 that meets a pure colour at 5 gets a point after a third of its way.
        // The last colour needs none, as it stands at the end.
        for (; pure + 1 < colors.size() && static_cast<float>(pure) * stretch < passed + piece; ++pure) {
            const float at = static_cast<float>(pure) * stretch;
            add(glm::mix(points[i - 1], points[i], (at - passed) / piece), at / length, colors[pure]);
        }
        passed += piece;
        add_here(points[i]);
    }
}

void Trail::on_disabled() {
    Drawable::on_disabled();
    // Otherwise a line would lead from the old place to the new one when it is enabled again.
    clear();
}

void Trail::on_late_frame() {
    const double now = Time::now();
    // Also runs when nothing is emitted, so that the rest of the trail still runs out.
    std::erase_if(points_, [&](const Point& point) { return now - point.time > seconds; });
    const vec3 place = transform().position();
    if (emitting && (points_.empty() || glm::distance(points_.back().place, place) >= least_step))
        points_.push_back({place, now});
}

void Trail::draw(Batch& batch, const View& view) {
    if (points_.empty() || tint.a <= 0) return;
    const double now = Time::now();
    strip_.clear();
    const auto add = [&](const vec3& place, double time) {
        // With `seconds` at 0.5, a point 0.2 seconds old keeps 0.6 of its width and opacity.
        const float left = std::clamp(1 - static_cast<float>(now - time) / seconds, 0.0f, 1.0f);
        strip_.add(place, width * left, tint.with_alpha(tint.a * left));
    };
    for (const Point& point : points_) add(point.place, point.time);
    // The last stored point may lie almost `least_step` behind; this one joins the trail to its
    // object.
    if (emitting) add(transform().position(), now);
    strip_.draw(batch, view, false, true);
}

}  // namespace vt
