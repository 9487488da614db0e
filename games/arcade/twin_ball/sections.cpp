#include "games/arcade/twin_ball/sections.h"

#include <algorithm>

namespace vt::twin_ball {
namespace {

using Pieces = std::vector<Piece>;

// What stands on the line, by difficulty: the higher it is, the better a tap has to be timed.
constexpr float low = 0.7f, middle = 0.9f, high = 1.1f;
// Where the balls are when they turn back.
constexpr float lane = 1.55f;

Piece block(int color, vec2 place, float height = piece_width) {
    return {Piece::Kind::block, place, height, color};
}
Piece obstacle(vec2 place, float height = piece_width) {
    return {Piece::Kind::obstacle, place, height};
}
Piece coin(vec2 place) {
    return {Piece::Kind::pickup, place};
}

Pieces operator+(Pieces some, const Pieces& others) {
    some.insert(some.end(), others.begin(), others.end());
    return some;
}

/// One on the right and one on the left.
Pieces both(const Piece& right) {
    Piece left = right;
    left.place.x *= -1;
    return {left, right};
}

/// A row of blocks on each side, from there to the rail.
Pieces walls(const std::vector<int>& colors, vec2 from) {
    Pieces all;
    for (const int color : colors) {
        all = all + both(block(color, from));
        from.x += piece_width + 0.1f;
    }
    return all;
}
/// They leave only the line free, or a window on each side of it.
constexpr float beside_line = 1.2f, beside_window = 2.7f;

PieceGroup still(Pieces pieces) {
    return {std::move(pieces)};
}

/// Goes to and fro.
PieceGroup gliding(const Piece& piece, vec2 way, float speed) {
    return {{piece}, {}, {.waypoints = {{way}, {-way}, {way}}, .moveSpeed = speed}};
}

PieceGroup turning(Pieces pieces, float degrees_a_second) {
    return {std::move(pieces), {}, {.rotateSpeed = degrees_a_second}};
}

/// The way after it is free, so that the new colour is seen in time.
PieceGroup switcher() {
    return still({{Piece::Kind::switcher, {0, -1.7f}}});
}

const Pieces coins_beside = both(coin({lane, 0}));

std::vector<Section> easy() {
    return {
        {1, 3, {still(coins_beside + Pieces{block(1, {0, 0}, low)})}},
        {1, 3, {still(walls({2, 0, 2, 0, 2}, {beside_line, 0}) + Pieces{coin({0, 0})})}},
        {1, 3, {switcher(), still({coin({0, 0.4f})})}},
        {1, 2, {still(walls({0, 1, 0}, {beside_window, 0}) + coins_beside + Pieces{block(3, {0, 0}, low)})}},
        {1, 2, {gliding(block(0, {0, 0}, low), {0, 0.3f}, 0.4f), still(coins_beside)}},
        // These coins are for balls of one colour.
        {1, 1, {still(both(block(2, {lane, -0.35f})) + both(coin({lane, 0.35f})))}},
        {1, 1, {turning({block(2, {0, 0}, low)}, 60), still(coins_beside)}},
    };
}

std::vector<Section> fair() {
    return {
        // Better early than late, and the other way round.
        {2, 3, {still(both(block(0, {lane, 1.6f})) + coins_beside + Pieces{block(2, {0, -0.2f}, middle)})}},
        {2, 3, {still(both(block(1, {lane, -1.6f})) + coins_beside + Pieces{block(3, {0, 0.2f}, middle)})}},
        {2, 3, {switcher(), still(both(coin({lane, 0.2f})))}},
        {2,
         2,
         {gliding(obstacle({-1.8f, 0}), {0.6f, 0}, 0.8f), gliding(obstacle({1.8f, 0}), {-0.6f, 0}, 0.8f),
          still({coin({0, 0})})}},
        {2,
         2,
         {still(walls({3, 2, 3}, {beside_window, 0}) + coins_beside + Pieces{obstacle({0, 0}, middle)})}},
        {2, 1, {gliding(block(1, {0, 0}, middle), {0, 0.25f}, 0.4f), still(coins_beside)}},
        {2, 1, {turning({obstacle({0, 0}, middle)}, 90), still(coins_beside)}},
    };
}

std::vector<Section> hard() {
    return {
        {3,
         3,
         {still(Pieces{block(0, {0, -high / 4}, high / 2), block(1, {0, high / 4}, high / 2)} +
                coins_beside)}},
        {3, 3, {turning({obstacle({0, 0}, high)}, 120), still(coins_beside)}},
        {3, 3, {switcher(), still({coin({0, 0.4f})})}},
        // Out after the walls, and no later.
        {3,
         2,
         {still(walls({0, 3, 0, 3, 0}, {beside_line, -1.7f}) + Pieces{block(2, {0, 0.2f}, high)} +
                coins_beside)}},
        {3, 2, {turning(both(block(3, {piece_width / 2, 0})), 90), still(coins_beside)}},
        {3,
         1,
         {{{block(1, {0, 0}, high)}, {}, {.rotateSpeed = 150, .rotatePingPong = true}}, still(coins_beside)}},
        {3,
         1,
         {still(both(obstacle({lane, 1.75f})) + both(obstacle({lane, -1.75f})) + coins_beside +
                Pieces{block(2, {0, 0}, high)})}},
    };
}

}  // namespace

const Section& first_section() {
    // Begins with the balls' own colour.
    static const Section first{
        1,
        1,
        {still(both(coin({lane, 0.55f})) + Pieces{block(0, {0, -1.6f}, low), block(1, {0, 0.55f}, low)})}};
    return first;
}

const std::vector<Section>& sections() {
    static const std::vector<Section> all = [] {
        std::vector<Section> list;
        for (const auto& some : {easy(), fair(), hard()}) {
            list.insert(list.end(), some.begin(), some.end());
            list.push_back(some.back());  // of each tier the last one listed is never drawn
        }
        return list;
    }();
    return all;
}

}  // namespace vt::twin_ball
