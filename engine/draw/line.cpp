#include "engine/draw/line.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/time.h"

namespace vt {
namespace {

/// A point of a line with what it looks like there.
struct Station {
    vec3 place;
    float half_width;
    Color color;
};

vec3 across(const vec3& from, const vec3& to, const View& view) {
    const vec3 towards_viewer = view.perspective ? view.eye - from : -view.forward;
    const vec3 side = glm::cross(to - from, towards_viewer);
    const float length = glm::length(side);
    return length > 1e-9f ? side / length : vec3(0);
}

void draw_joint(Batch& batch, const Station& at, const vec3& right, const vec3& up) {
    constexpr int wedges = 5;  // each two wedges of a disc
    for (int i = 0; i < wedges; ++i) {
        const auto edge = [&](int corner) {
            const float turn = 6.2831853f * static_cast<float>(corner) / (2 * wedges);
            return at.place + (right * std::cos(turn) + up * std::sin(turn)) * at.half_width;
        };
        batch.quad({at.place, edge(2 * i), edge(2 * i + 1), edge(2 * i + 2)}, at.color);
    }
}

void draw_piece(Batch& batch, const Station& a, const Station& b, const View& view) {
    const vec3 side = across(a.place, b.place, view);
    batch.quad({a.place - side * a.half_width, b.place - side * b.half_width, b.place + side * b.half_width, a.place + side * a.half_width},
               {a.color, b.color, b.color, a.color});
}

}  // namespace

void Line::draw(Batch& batch, const View& view) {
    if (points.size() < 2 || tint.a <= 0) return;
    placed_.clear();
    for (const vec3& point : points) placed_.push_back(in_world ? point : transform().to_world(point));
    const std::size_t count = placed_.size();
    const vec3 up_hint = std::abs(view.forward.y) > 0.99f ? vec3(0, 0, 1) : vec3(0, 1, 0);
    const vec3 right = glm::normalize(glm::cross(up_hint, view.forward));
    const vec3 up = glm::cross(view.forward, right);
    const float last_width = end_width < 0 ? width : end_width;
    const Color last_tint = end_tint.a < 0 ? tint : end_tint;
    const auto station = [&](std::size_t i) {
        const float share = static_cast<float>(i) / static_cast<float>(count - 1);
        return Station{placed_[i], (width + (last_width - width) * share) / 2, Color::lerp(tint, last_tint, share)};
    };
    for (std::size_t i = 0; i + 1 < count; ++i) draw_piece(batch, station(i), station(i + 1), view);
    if (closed) draw_piece(batch, station(count - 1), station(0), view);
    // See-through joints would show twice where pieces meet.
    if (!round || tint.a < 1) return;
    for (std::size_t i = 0; i < count; ++i) draw_joint(batch, station(i), right, up);
}

void Trail::on_disabled() {
    Drawable::on_disabled();
    clear();
}

void Trail::on_late_frame() {
    const double now = Time::now();
    std::erase_if(points_, [&](const Point& point) { return now - point.time > seconds; });
    const vec3 place = transform().position();
    if (emitting && (points_.empty() || glm::distance(points_.back().place, place) >= least_step)) points_.push_back({place, now});
}

void Trail::draw(Batch& batch, const View& view) {
    if (points_.empty() || tint.a <= 0) return;
    const double now = Time::now();
    const auto station = [&](const Point& point) {
        const float left = std::clamp(1 - static_cast<float>(now - point.time) / seconds, 0.0f, 1.0f);
        return Station{point.place, width * left / 2, tint.with_alpha(tint.a * left)};
    };
    for (std::size_t i = 0; i + 1 < points_.size(); ++i) draw_piece(batch, station(points_[i]), station(points_[i + 1]), view);
    if (emitting) draw_piece(batch, station(points_.back()), station({transform().position(), now}), view);
}

}  // namespace vt
