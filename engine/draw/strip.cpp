/*
 * Builds a flat band along a row of points, turned towards the viewer. `add` collects the points;
 * `draw` makes a piece between each two neighbours, lets pieces share an edge at gentle turns and
 * fills sharp ones with fans if corners are round. `draw_quad` and `draw_fan` hand everything to
 * the batch as quads. The points stay until `clear`, so a band can be drawn again.
 */
#include "engine/draw/strip.h"

#include <algorithm>
#include <cmath>

namespace vt {
namespace {

// About 66 degrees.
constexpr float sharp = 0.4f;  // cosine of the turn from which on a corner is filled instead of shared

vec3 unit(const vec3& way) {
    const float length = glm::length(way);
    return length > 1e-9f ? way / length : vec3(0);
}

}  // namespace

void Strip::add(vec3 place, float width, const Color& color) {
    // Points that all but coincide give a piece no direction, so the later one is dropped together
    // with its width and colour.
    if (!points_.empty() && glm::distance(points_.back().place, place) < 1e-5f) return;
    points_.push_back({place, width / 2, color});
}

Strip::Piece Strip::piece_from(const Point& a, const Point& b, const View& view) const {
    // In perspective the direction to the viewer differs from point to point; otherwise it is the
    // same everywhere. Looking along -z at a piece that runs along +x, the cross product gives +y,
    // its left side.
    const vec3 towards_viewer = view.perspective ? view.eye - a.place : -view.forward;
    const vec3 way = unit(b.place - a.place);
    return {way, unit(glm::cross(towards_viewer, way))};
}

void Strip::draw_quad(Batch& batch, const Piece& piece, const std::array<Corner, 4>& corners,
                      const StripSkin& skin) {
    std::array<vec3, 4> places;
    std::array<Color, 4> colors;
    for (std::size_t i = 0; i < 4; ++i) {
        places[i] = corners[i].at.place + corners[i].offset;
        colors[i] = corners[i].at.color;
    }
    if (!skin.picture) return batch.quad(places, colors);
    const vec2 low = skin.picture->uv_low();
    const vec2 size = skin.picture->uv_high() - low;
    // Whole tiles taken off keep it exact on long lines.
    const float whole = std::floor(corners[0].at.along / skin.tile);
    std::array<vec2, 4> uvs;
    for (std::size_t i = 0; i < 4; ++i) {
        const auto& [at, offset] = corners[i];
        // At a slanted joint the corners lie a little before or behind their point. Counting that
        // in keeps the picture from shearing there.
        const float along = (at.along + glm::dot(offset, piece.way)) / skin.tile - whole;
        // The right edge gives 0, the middle 0.5 and the left edge 1. Shared corners do too, since
        // their part along `side` is still exactly `half`.
        const float across = 0.5f + glm::dot(offset, piece.side) / std::max(2 * at.half, 1e-6f);
        uvs[i] = low + size * vec2(along, std::clamp(across, 0.0f, 1.0f));
    }
    batch.quad(skin.picture->source(), places, uvs, colors);
}

/// A round corner from one side over `middle` to the other.
void Strip::draw_fan(Batch& batch, const Point& at, const Piece& piece, vec3 from, vec3 middle, vec3 to,
                     const StripSkin& skin) {
    const auto edge = [&](const vec3& a, const vec3& b, float share) {
        return Corner{at, unit(glm::mix(a, b, share)) * at.half};
    };
    // Each half of the corner takes four quads, made of the centre and three points on the rim an
    // eighth of the half apart.
    for (const auto& [a, b] : {std::pair(from, middle), std::pair(middle, to)})
        for (const float share : {0.0f, 0.25f, 0.5f, 0.75f})
            draw_quad(batch, piece,
                      {Corner{at, vec3(0)}, edge(a, b, share), edge(a, b, share + 0.125f),
                       edge(a, b, share + 0.25f)},
                      skin);
}

void Strip::draw(Batch& batch, const View& view, bool closed, bool round, const StripSkin& skin) {
    const std::size_t count = points_.size();
    if (count < 2) return;
    points_.front().along = skin.start;
    if (skin.picture)
        for (std::size_t i = 1; i < count; ++i)
            points_[i].along = points_[i - 1].along + glm::distance(points_[i - 1].place, points_[i].place);
    pieces_.clear();
    for (std::size_t i = 0; i + 1 < count; ++i)
        pieces_.push_back(piece_from(points_[i], points_[i + 1], view));
    if (closed) pieces_.push_back(piece_from(points_.back(), points_.front(), view));

    const std::size_t last = pieces_.size() - 1;
    // Where two pieces meet in a flat angle they share the line that halves it.
    const auto side_at = [&](std::size_t piece, std::size_t neighbour, bool has_neighbour) {
        const vec3 own = pieces_[piece].side;
        if (!has_neighbour) return own;
        // The division lengthens the shared side so that the band keeps its width. At a turn of 60
        // degrees `flat` is 0.5 and the length 1.15; up to `sharp` it stays below 1.2.
        const float flat = glm::dot(own, pieces_[neighbour].side);
        return flat > sharp ? (own + pieces_[neighbour].side) / (1 + flat) : own;
    };
    for (std::size_t i = 0; i <= last; ++i) {
        const Point& a = points_[i];
        const Point& b = points_[(i + 1) % count];
        const vec3 start = side_at(i, i > 0 ? i - 1 : last, i > 0 || closed) * a.half;
        const vec3 end = side_at(i, i < last ? i + 1 : 0, i < last || closed) * b.half;
        draw_quad(batch, pieces_[i], {Corner{a, -start}, Corner{b, -end}, Corner{b, end}, Corner{a, start}},
                  skin);
        if (!round || (i == last && !closed)) continue;
        const Piece& next = pieces_[i < last ? i + 1 : 0];
        // The same limit as in `side_at`: where the pieces share an edge there is no gap to fill.
        if (glm::dot(pieces_[i].side, next.side) > sharp) continue;
        // The gap opens on the side away from the turn. From +x to +y, a left turn, it lies on the
        // right: the fan goes from -y over the diagonal to +x.
        const float outwards = glm::dot(pieces_[i].side, next.way) > 0 ? -1.0f : 1.0f;
        draw_fan(batch, b, pieces_[i], pieces_[i].side * outwards, unit(pieces_[i].way - next.way),
                 next.side * outwards, skin);
    }
    if (!round || closed) return;
    const Piece &first = pieces_.front(), &end = pieces_.back();
    // The open ends get half circles, over the direction that leads away from the band.
    draw_fan(batch, points_.front(), first, first.side, -first.way, -first.side, skin);
    draw_fan(batch, points_.back(), end, end.side, end.way, -end.side, skin);
}

}  // namespace vt
