#include "engine/draw/line.h"

#include <algorithm>

#include "engine/scene/time.h"

namespace vt {

void Line::keep() {
    finished_ = true;
    kept_ = nullptr;
}

void Line::draw(Batch& batch, const View& view) {
    if (points.size() < 2 || tint.a <= 0) return;
    const auto draw_all = [&] {
        gather();
        const float own_tile = picture ? width * picture->size().x / picture->size().y : 1;
        strip_.draw(batch, view, closed, round, {picture.get(), tile > 0 ? tile : own_tile});
    };
    // In perspective its pieces turn towards the viewer, wherever that one goes; and the world may bend.
    if (!finished_ || view.perspective || view.bend) return draw_all();
    if (!kept_ || version_ != transform().version()) {
        version_ = transform().version();
        kept_ = batch.keep(draw_all, picture);
    }
    batch.draw(*kept_);
}

void Line::gather() {
    const mat4& place = transform().world();
    const float last_width = end_width < 0 ? width : end_width;
    const Color last_tint = end_tint.a < 0 ? tint : end_tint;
    const float steps = static_cast<float>(points.size() - 1);
    strip_.clear();
    const auto add = [&](const vec3& point, float share, const Color& color) {
        strip_.add(in_world ? point : vec3(place * vec4(point, 1)), width + (last_width - width) * share,
                   color);
    };
    if (colors.size() > 1) return gather_colored(add);
    for (std::size_t i = 0; i < points.size(); ++i) {
        const float share = static_cast<float>(i) / steps;
        add(points[i], share, Color::lerp(tint, last_tint, share));
    }
}

/// Adds the points, and one more wherever a colour stands pure between two of them.
template <class Add>
void Line::gather_colored(const Add& add) {
    float length = 0;
    for (std::size_t i = 1; i < points.size(); ++i) length += glm::distance(points[i - 1], points[i]);
    const float stretch = std::max(length, 1e-6f) / static_cast<float>(colors.size() - 1);
    std::size_t pure = 1;  // the next colour on the way
    float passed = 0;
    add(points.front(), 0, colors.front());
    for (std::size_t i = 1; i < points.size(); ++i) {
        const float piece = glm::distance(points[i - 1], points[i]);
        for (; pure + 1 < colors.size() && static_cast<float>(pure) * stretch < passed + piece; ++pure) {
            const float at = static_cast<float>(pure) * stretch;
            add(glm::mix(points[i - 1], points[i], (at - passed) / piece), at / length, colors[pure]);
        }
        passed += piece;
        const float colors_passed = passed / stretch - static_cast<float>(pure - 1);
        add(points[i], passed / std::max(length, 1e-6f),
            Color::lerp(colors[pure - 1], colors[pure], std::clamp(colors_passed, 0.0f, 1.0f)));
    }
}

void Trail::on_disabled() {
    Drawable::on_disabled();
    clear();
}

void Trail::on_late_frame() {
    const double now = Time::now();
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
        const float left = std::clamp(1 - static_cast<float>(now - time) / seconds, 0.0f, 1.0f);
        strip_.add(place, width * left, tint.with_alpha(tint.a * left));
    };
    for (const Point& point : points_) add(point.place, point.time);
    if (emitting) add(transform().position(), now);
    strip_.draw(batch, view, false, true);
}

}  // namespace vt
