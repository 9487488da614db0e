#include "engine/draw/strip.h"

namespace vt {
namespace {

constexpr float sharp = 0.4f;  // cosine of the turn from which on a corner is filled instead of shared

vec3 unit(const vec3& way) {
    const float length = glm::length(way);
    return length > 1e-9f ? way / length : vec3(0);
}

}  // namespace

void Strip::add(vec3 place, float width, const Color& color) {
    if (!points_.empty() && glm::distance(points_.back().place, place) < 1e-5f) return;
    points_.push_back({place, width / 2, color});
}

Strip::Piece Strip::piece_from(const Point& a, const Point& b, const View& view) const {
    const vec3 towards_viewer = view.perspective ? view.eye - a.place : -view.forward;
    const vec3 way = unit(b.place - a.place);
    return {way, unit(glm::cross(towards_viewer, way))};
}

/// A round corner from one side over `middle` to the other.
void Strip::draw_fan(Batch& batch, const Point& at, vec3 from, vec3 middle, vec3 to) {
    const auto edge = [&](const vec3& a, const vec3& b, float share) {
        return at.place + unit(glm::mix(a, b, share)) * at.half;
    };
    for (const auto& [a, b] : {std::pair(from, middle), std::pair(middle, to)})
        for (const float share : {0.0f, 0.25f, 0.5f, 0.75f})
            batch.quad({at.place, edge(a, b, share), edge(a, b, share + 0.125f), edge(a, b, share + 0.25f)},
                       at.color);
}

void Strip::draw(Batch& batch, const View& view, bool closed, bool round) {
    const std::size_t count = points_.size();
    if (count < 2) return;
    pieces_.clear();
    for (std::size_t i = 0; i + 1 < count; ++i)
        pieces_.push_back(piece_from(points_[i], points_[i + 1], view));
    if (closed) pieces_.push_back(piece_from(points_.back(), points_.front(), view));

    const std::size_t last = pieces_.size() - 1;
    // Where two pieces meet in a flat angle they share the line that halves it.
    const auto side_at = [&](std::size_t piece, std::size_t neighbour, bool has_neighbour) {
        const vec3 own = pieces_[piece].side;
        if (!has_neighbour) return own;
        const float flat = glm::dot(own, pieces_[neighbour].side);
        return flat > sharp ? (own + pieces_[neighbour].side) / (1 + flat) : own;
    };
    for (std::size_t i = 0; i <= last; ++i) {
        const Point& a = points_[i];
        const Point& b = points_[(i + 1) % count];
        const vec3 start = side_at(i, i > 0 ? i - 1 : last, i > 0 || closed) * a.half;
        const vec3 end = side_at(i, i < last ? i + 1 : 0, i < last || closed) * b.half;
        batch.quad({a.place - start, b.place - end, b.place + end, a.place + start},
                   {a.color, b.color, b.color, a.color});
        if (!round || (i == last && !closed)) continue;
        const Piece& next = pieces_[i < last ? i + 1 : 0];
        if (glm::dot(pieces_[i].side, next.side) > sharp) continue;
        const float outwards = glm::dot(pieces_[i].side, next.way) > 0 ? -1.0f : 1.0f;
        draw_fan(batch, b, pieces_[i].side * outwards, unit(pieces_[i].way - next.way), next.side * outwards);
    }
    if (!round || closed) return;
    draw_fan(batch, points_.front(), pieces_.front().side, -pieces_.front().way, -pieces_.front().side);
    draw_fan(batch, points_.back(), pieces_.back().side, pieces_.back().way, -pieces_.back().side);
}

}  // namespace vt
