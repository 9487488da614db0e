/*
 * Chooses the next finger move for a box that slides round the walls of a square tunnel. A place
 * in the cross-section becomes one number along a closed way and back, so that left, right and
 * flip are steps on a loop. Moving blocks are tested by a fixed area derived from their motion,
 * not by where they stand at the moment. An item that can be reached in time comes first;
 * otherwise a search runs outward from the box to an open place.
 */
#include "tests/games/arcade/box_tunnel/way.h"

#include <algorithm>
#include <cmath>

namespace vt::box_tunnel {
namespace {

constexpr float wall = 2 * ride;

bool apart(vec2 middle, vec2 half, vec2 other, vec2 other_half) {
    const vec2 gap = glm::abs(middle - other) - half - other_half;
    return gap.x >= 0 || gap.y >= 0;
}

/// Whether a box lies outside of a circle around the tunnel's middle.
bool beyond(float radius, vec2 place, vec2 half) {
    return glm::length(glm::max(glm::abs(place) - half, vec2(0))) >= radius;
}

bool is_open(const Block& block, vec2 place, vec2 half) {
    switch (block.motion) {
        case Block::Motion::still:
        case Block::Motion::grow:
            return apart(block.middle, block.size / 2.0f, place, half);
        case Block::Motion::slide:
            // The box around both ends of the slide: size 2 going from x = -3 to x = 1 gives
            // middle -1 and half size 3, so -4 to 2.
            return apart((block.middle + block.to) / 2.0f,
                         (block.size + glm::abs(block.to - block.middle)) / 2.0f, place, half);
        case Block::Motion::swing:
        case Block::Motion::spin:
            break;
    }
    // Half the diagonal covers the corners at any angle. block.middle is not read here: the circle
    // lies around the tunnel's middle.
    return beyond(glm::length(block.size) / 2, place, half);
}

}  // namespace

vec2 way::place(float at) {
    at -= std::floor(at / length) * length;
    const float along = std::fmod(at, wall) - ride;
    switch (static_cast<int>(at / wall)) {
        case 0:
            return {along, -ride};
        case 1:
            return {ride, along};
        case 2:
            return {-along, ride};
        default:
            return {-ride, -along};
    }
}

float way::at(vec2 place) {
    const float away[] = {place.y + ride, ride - place.x, ride - place.y, place.x + ride};
    const float along[] = {place.x, place.y, -place.x, -place.y};
    const auto nearest = std::min_element(std::begin(away), std::end(away)) - std::begin(away);
    // On a tie min_element takes the first, so a corner belongs to the earlier wall: (ride, -ride)
    // is the end of the floor, at 2 * ride.
    return static_cast<float>(nearest) * wall + along[nearest] + ride;
}

zr_LevelSides way::side(float at) {
    static constexpr zr_LevelSides sides[] = {zr_LevelSides::Down, zr_LevelSides::Right, zr_LevelSides::Up,
                                              zr_LevelSides::Left};
    return sides[static_cast<int>((at - std::floor(at / length) * length) / wall)];
}

float way::opposite(float at) {
    vec2 there = place(at);
    const bool vertical = side(at) == zr_LevelSides::Up || side(at) == zr_LevelSides::Down;
    (vertical ? there.y : there.x) *= -1;
    // In a corner two walls have the same place.
    const auto quarter = std::floor(at / wall);
    const float begin = (quarter + 2) * wall;
    // The result may pass length, which place() wraps again: from 7 * ride the mirrored place is
    // at 3 * ride and comes back as 11 * ride.
    return std::clamp(way::at(there) < begin - length / 2 ? way::at(there) + length : way::at(there), begin,
                      begin + wall);
}

float way::between(float from, float to) {
    // The shorter way round: from 7.5 * ride to 0.5 * ride it is +1 * ride, not -7 * ride.
    return std::remainder(to - from, length);
}

bool way::is_open(const Layout& layout, vec2 place, vec2 half) {
    return std::all_of(layout.blocks.begin(), layout.blocks.end(),
                       [&](const Block& block) { return box_tunnel::is_open(block, place, half); });
}

namespace {

constexpr vec2 room{box_half + 0.8f};

Move to_open_place(vec2 place, const Layout& layout) {
    constexpr float flip_cost = 2, step = 0.5f;
    const auto open = [&](float at) { return way::is_open(layout, way::place(at), room); };
    const float from = way::at(place), over = way::opposite(from);
    for (float far = 0; far < way::length / 2; far += step) {
        if (open(from + far)) return Move::right;
        if (open(from - far)) return Move::left;
        // A flip counts as much as sliding 2 units: at far = 3 it is tried for places 1 unit to
        // either side of the landing.
        if (far >= flip_cost && (open(over + far - flip_cost) || open(over - far + flip_cost)))
            return Move::flip;
    }
    return Move::none;
}

Move to_item(vec2 place, const Coming& next, float units_a_second) {
    constexpr float near = 0.6f, slide = 20, obstacle_end = 4;  // units, and units a second
    const float way = way::between(way::at(place), way::at(*next.item));
    // 4 units of way take 0.2 s, and 0.3 s are kept in hand, so at 20 units a second the item must
    // be more than 14 ahead.
    const bool in_time = std::abs(way) / slide + 0.3f < (next.ahead - obstacle_end) / units_a_second;
    if (!in_time || std::abs(way) < near) return Move::none;
    return way < 0 ? Move::left : Move::right;
}

}  // namespace

Move next_move(vec2 place, const Coming& next, float units_a_second) {
    if (!next.layout) return Move::none;
    if (next.item)
        if (const Move move = to_item(place, next, units_a_second); move != Move::none) return move;
    return way::is_open(*next.layout, place, room) ? Move::none : to_open_place(place, *next.layout);
}

}  // namespace vt::box_tunnel
