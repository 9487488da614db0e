#include "games/arcade/box_tunnel/layouts.h"

#include <algorithm>
#include <cstddef>

#include "engine/scene/random.h"

namespace vt::box_tunnel {
namespace {

using enum zr_LevelSides;
using Motion = Block::Motion;
using Blocks = std::vector<Block>;

constexpr float thick = 3;            // of a block, away from its wall
constexpr float end = tunnel_half;    // of a wall
constexpr float inner = end - thick;  // where a block on the next wall begins
constexpr float beam = 1.4f;
constexpr float blade = 23.7f;

/// A block on a wall, from one place along it to another.
Block on(zr_LevelSides side, float from, float to) {
    const float along = (from + to) / 2, away = tunnel_half - thick / 2;
    if (side == Left || side == Right)
        return {.middle = {side == Left ? -away : away, along}, .size = {thick, to - from}};
    return {.middle = {along, side == Down ? -away : away}, .size = {to - from, thick}};
}

/// A block that slides along its wall between two places.
Block sliding(zr_LevelSides side, float length, float from, float to) {
    Block block = on(side, from, from + length);
    block.motion = Motion::slide;
    block.to = on(side, to - length, to).middle;
    block.Lerp = 3;
    return block;
}

vec2 turned(vec2 place) {
    return {-place.y, place.x};
}
/// By quarter turns.
Blocks turned(Blocks blocks, int times) {
    for (int i = 0; i < times; ++i)
        for (Block& block : blocks) {
            block.middle = turned(block.middle);
            block.size = {block.size.y, block.size.x};
            if (block.motion == Motion::slide) block.to = turned(block.to);
        }
    return blocks;
}
Blocks mirrored(Blocks blocks) {
    for (Block& block : blocks) block.middle.x = -block.middle.x;
    return blocks;
}

constexpr float open_end = 8;  // floor and left wall are free from here on

/// What floor and left wall leave free is narrowed where they face each other.
Blocks cap() {
    return {on(Up, open_end, end), on(Right, open_end, inner)};
}

/// Floor and left wall.
Blocks corner() {
    Blocks all = cap();
    all.push_back(on(Down, -end, open_end));
    all.push_back(on(Left, -inner, open_end));
    return all;
}

/// The floor and both upper corners, so that the sides are left half open.
Blocks gate() {
    return {on(Down, -end, end), on(Left, 2, end), on(Right, 2, end)};
}

/// A beam from each wall's middle to the opposite one.
Blocks cross() {
    constexpr float half = 6;
    return {on(Down, -half, half),  on(Up, -half, half),         on(Left, -half, half),
            on(Right, -half, half), {.size = {beam, 2 * inner}}, {.size = {2 * inner, beam}}};
}

/// All around but for the middle of each wall.
Blocks ring() {
    constexpr float half = 5;
    Blocks all;
    for (int quarter = 0; quarter < 4; ++quarter)
        for (const Block& block : turned(Blocks{on(Down, half, end), on(Right, -inner, -half)}, quarter))
            all.push_back(block);
    return all;
}

/// Half of each wall, one after the other.
Blocks pinwheel() {
    Blocks all;
    for (int quarter = 0; quarter < 4; ++quarter)
        all.push_back(turned(Blocks{on(Down, -end, 0)}, quarter).front());
    return all;
}

/// Two corners that face each other.
Blocks diagonal() {
    return {on(Down, -end, 0), on(Left, -inner, 0), on(Up, 0, end), on(Right, 0, inner)};
}

/// Two posts from floor to ceiling between blocks on the side walls.
Blocks posts() {
    Blocks all{on(Left, -6, 6), on(Right, -6, 6)};
    for (const float x : {-6.0f, 6.0f}) {
        all.push_back(on(Down, x - 3, x + 3));
        all.push_back(on(Up, x - 3, x + 3));
        all.push_back({.middle = {x, 0}, .size = {beam, 2 * inner}});
    }
    return all;
}

/// The same corner, where a block patrols each wall.
Blocks shuttles() {
    Blocks all = cap();
    all.push_back(sliding(Down, 9, -end, open_end));
    all.push_back(sliding(Left, 8, -inner, open_end));
    return all;
}

Blocks spinner() {
    return {{.size = {blade, 2}, .motion = Motion::spin, .to = {1, 0}, .Lerp = 1.2f}};
}

Blocks pendulum() {
    return {{.size = {blade, 2}, .motion = Motion::swing, .to = {90, 0}, .Lerp = 2, .Delay = 0.2f}};
}

/// The cross without its beams: its ends open and close.
Blocks pulse() {
    Blocks all = cross();
    all.resize(4);
    for (Block& block : all) {
        block.motion = Motion::grow;
        block.to = block.size.x > block.size.y ? vec2(0.35f, 1) : vec2(1, 0.35f);
        block.Lerp = 2.5f;
        block.Delay = 0.1f;
    }
    return all;
}

std::vector<Layout> make_layouts() {
    std::vector<Layout> all{
        {.blocks = corner()},
        {.blocks = turned(corner(), 1), .Secuence = {2, 3, 1, 0}},
        {.blocks = turned(corner(), 2)},
        {.blocks = turned(corner(), 3), .Secuence = {1, 3, 1, 0}},
        {.blocks = cross(), .Secuence = {5, 4, 0}},
        {.blocks = ring()},
        {.blocks = pinwheel(), .Secuence = {7, 6, 7, 0}},
        {.blocks = mirrored(pinwheel()), .Secuence = {6, 7, 0}},
        {.blocks = gate()},
        {.blocks = turned(gate(), 1)},
        {.blocks = turned(gate(), 2), .Secuence = {8, 10, 0}},
        {.blocks = turned(gate(), 3), .Secuence = {9, 11, 8, 0}},
        {.blocks = spinner(), .ExtraSpaceTime = 3, .Rejects = {13, 20}},
        {.blocks = pendulum(), .ExtraSpaceTime = 3, .Rejects = {12, 20}},
        {.blocks = shuttles(), .Rejects = {15}},
        {.blocks = turned(shuttles(), 2), .Rejects = {14}},
        {.blocks = diagonal(), .Secuence = {17, 16, 17, 0}, .Possibilities = 3},
        {.blocks = mirrored(diagonal())},
        {.blocks = posts()},
        {.blocks = turned(posts(), 1), .Secuence = {18, 19, 0}, .Possibilities = 3},
        {.blocks = pulse(), .ExtraSpaceTime = 2, .Rejects = {12, 13}},
    };
    for (std::size_t i = 0; i < all.size(); ++i) all[i].ID = static_cast<int>(i);
    return all;
}

}  // namespace

const std::vector<Layout>& layouts() {
    static const std::vector<Layout> all = make_layouts();
    return all;
}

void LayoutChoice::count_point() {
    if (!isInSecuence) --CurrentSecuence;
}

int LayoutChoice::SelectNext(const std::vector<Layout>& all, const Layout* last) {
    if (isInSecuence) return GetNextSecuence();
    if (!CanSecuence() || !last || last->Secuence.empty() || Random::range(0, last->Possibilities) != 0)
        return GetNextNormal(all, last);
    SecuenceArray = last->Secuence;
    CurrentSecuence = 0;
    isInSecuence = true;
    return SecuenceArray.front();
}

int LayoutChoice::GetNextSecuence() {
    if (++CurrentSecuence < static_cast<int>(SecuenceArray.size()) - 1)
        return SecuenceArray[static_cast<std::size_t>(CurrentSecuence)];
    isInSecuence = false;
    CurrentSecuence = 0;
    return 0;
}

int LayoutChoice::GetNextNormal(const std::vector<Layout>& all, const Layout* last) {
    std::vector<int> candidates;
    for (const Layout& each : all) candidates.push_back(each.ID);
    if (!last) return Random::pick(candidates);
    const auto remove_one = [&candidates](int id) {
        const auto found = std::find(candidates.begin(), candidates.end(), id);
        if (found != candidates.end()) candidates.erase(found);
    };
    remove_one(last->ID);
    const std::vector<int> others = candidates;
    for (const int id : last->Rejects) remove_one(id);
    if (candidates.empty()) candidates = others;
    return candidates.empty() ? last->ID : Random::pick(candidates);
}

}  // namespace vt::box_tunnel
