#include "engine/draw/line.h"

#include <algorithm>

#include "engine/scene/time.h"

namespace vt {

void Line::draw(Batch& batch, const View& view) {
    if (points.size() < 2 || tint.a <= 0) return;
    const mat4& place = transform().world();
    const float last_width = end_width < 0 ? width : end_width;
    const Color last_tint = end_tint.a < 0 ? tint : end_tint;
    const float steps = static_cast<float>(points.size() - 1);
    strip_.clear();
    for (std::size_t i = 0; i < points.size(); ++i) {
        const float share = static_cast<float>(i) / steps;
        strip_.add(in_world ? points[i] : vec3(place * vec4(points[i], 1)),
                   width + (last_width - width) * share, Color::lerp(tint, last_tint, share));
    }
    strip_.draw(batch, view, closed, round);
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
