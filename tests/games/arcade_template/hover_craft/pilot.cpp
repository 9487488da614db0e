/*
 * Steers the craft by planning over the obstacles and holes of the scene and pressing one side of
 * the screen. steer() is meant to run once a frame: at every sixth call look() lists the blocks
 * and way_through() picks the next place across the path, and between these calls the craft keeps
 * heading for goal_. hold() turns that into input and remembers the side in held_, so that events
 * are sent only when it changes. let_go() has to end a flight, or a press stays down.
 */
#include "tests/games/arcade_template/hover_craft/pilot.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/physics/collider3.h"
#include "games/arcade_template/hover_craft/obstacle_controller.h"
#include "games/arcade_template/hover_craft/path.h"

namespace vt::hover_craft {
namespace {

constexpr float craft_half_width = 0.6f;

// Things that end below the craft or begin above it don't matter. The band reaches further down
// than up: 0.7 below the craft's height and 0.4 above it.
bool at_craft_height(const Collider3::Bounds& bounds) {
    return bounds.min.y < craft_height + 0.4f && bounds.max.y > craft_height - 0.7f;
}

}  // namespace

std::vector<Pilot::Block> Pilot::look() {
    std::vector<Block> blocks;
    for (Object* tagged : all_tagged("Obstacle"))
        for (const auto& component : tagged->components()) {
            // An obstacle may have several colliders and each becomes a block of its own, so that
            // gaps between them stay visible.
            const auto* collider = dynamic_cast<const Collider3*>(component.get());
            if (!collider || !at_craft_height(collider->bounds())) continue;
            const Collider3::Bounds bounds = collider->bounds();
            // Colliders can sit on a part of an obstacle, so the block takes the name of the
            // parent where there is one.
            const std::string& name = tagged->parent() ? tagged->parent()->name() : tagged->name();
            blocks.push_back({name, bounds.min.x, bounds.max.x, bounds.min.z, bounds.max.z});
        }
    for (const Object* pack : all_tagged("Path"))
        for (const auto& tile : pack->children()) {
            // A missing tile is one that isn't active. Its place is still known and tells where
            // the hole is.
            if (tile->active()) continue;
            const vec3 place = tile->transform().position();
            // Along the path a tile begins trap_depth before its position and is pack_length long.
            // Across it the hole is taken half a craft narrower on each side.
            blocks.push_back({"Hole", place.x - trap_depth, place.x + pack_length - trap_depth,
                              place.z - lane_width / 2 + craft_half_width,
                              place.z + lane_width / 2 - craft_half_width});
        }
    return blocks;
}

/// The next step on the cheapest way past all that is in its mind.
float Pilot::way_through(const std::vector<Block>& seen, vec3 place, float speed) {
    // Time is cut into rows of 0.2 seconds and the path's width into cells of 0.25 units. Looking
    // 4 seconds ahead makes 20 rows, which lie 3 units apart at a speed of 15 and 9 at 45.
    constexpr float ahead = 4, moment = 0.2f, cell = 0.25f, turn_speed = 10;  // seconds and units
    const float step = moment * speed;
    // Both outer lanes are included, hence the one more.
    constexpr int cells = static_cast<int>(2 * outer_lane / cell) + 1;
    using Costs = std::array<float, cells>;
    const auto across = [](int k) { return static_cast<float>(k) * cell - outer_lane; };
    const int rows = static_cast<int>(ahead / moment);
    // In one row the craft can move 0.2 * 10 = 2 units sideways, which is 8 cells.
    constexpr int reach = static_cast<int>(moment * turn_speed / cell);

    std::vector<Costs> costs(static_cast<std::size_t>(rows), Costs{});
    for (const Block& block : seen)
        for (int row = 0; row < rows; ++row) {
            const float x = place.x + step * static_cast<float>(row);
            const bool before = x + step / 2 + 1 < block.near;  // nobody dodges in the last moment
            // A block matters to the rows that it covers, with a margin of half a step and 1 unit,
            // and to those up to one second of flight before it.
            if (x - step / 2 - 1 > block.far || x + speed < block.near) continue;
            for (int k = 0; k < cells; ++k) {
                const float room =
                    std::max(block.right - across(k), across(k) - block.left) - craft_half_width;
                float& cost = costs[static_cast<std::size_t>(row)][static_cast<std::size_t>(k)];
                if (room < 0.8f) cost += before ? 2.0f : room < 0 ? 1000.0f : 5.0f;
                if (room < 1.5f) cost += 0.5f;
            }
        }
    std::vector<std::array<int, cells>> ways(costs.size());
    // Goes from the far end back to the craft. The last row keeps its own costs; each row before
    // it adds the cheapest way on from every cell, so in the end a cell holds the cost of the
    // whole flight from there.
    for (std::size_t row = costs.size() - 1; row-- > 0;)
        for (int k = 0; k < cells; ++k) {
            float least = 1e9f;
            for (int j = std::max(k - reach, 0); j <= std::min(k + reach, cells - 1); ++j) {
                // Moving sideways costs 0.3 a cell, so among ways that are otherwise equal the
                // straighter one wins.
                const float cost =
                    costs[row + 1][static_cast<std::size_t>(j)] + 0.3f * static_cast<float>(std::abs(j - k));
                // Only a lower cost replaces the choice, so of two equal ones the cell with the
                // smaller z stays.
                if (cost >= least) continue;
                least = cost;
                ways[row][static_cast<std::size_t>(k)] = j;
            }
            costs[row][static_cast<std::size_t>(k)] += least;
        }
    // The nearest cell to the craft, kept within the table even if the craft is a little outside
    // the outer lanes.
    const int at = std::clamp(static_cast<int>(std::round((place.z + outer_lane) / cell)), 0, cells - 1);
    // Only the first step of the plan is used, as the next plan is made a few frames later from
    // the new place.
    return across(ways.front()[static_cast<std::size_t>(at)]);
}

void Pilot::steer() {
    const Object* craft = find_tagged("Player");
    if (!craft) return let_go();
    const vec3 place = craft->transform().position();
    // The count goes up in each call that finds a craft, and the first call already plans, so
    // there is a goal before it is used.
    if (frame_++ % 6 == 0) goal_ = way_through(look(), place, craft->need<MagluntPlayerController>().speed());
    const float away = goal_ - place.z;
    // Steering begins only when the goal is 0.45 units away, but then goes on until 0.1 is left.
    // With one limit for both the press would flicker on and off around it.
    hold(std::abs(away) < (held_ ? 0.1f : 0.45f) ? 0 : away > 0 ? 1 : -1);
}

void Pilot::let_go() {
    hold(0);
}

void Pilot::hold(int side) {
    if (side == held_) return;
    const vec2 size = Surface::screen_size();
    // The old press ends before a new one begins, since both sides use the same pointer 0.
    if (held_ != 0) InputFeed::release(0, {0, 0});
    // A larger z lies to the left on the screen, so a positive side presses at a fifth of the
    // width and a negative one at four fifths.
    if (side != 0) InputFeed::press(0, {size.x * (side > 0 ? 0.2f : 0.8f), size.y * 0.3f});
    held_ = side;
}

}  // namespace vt::hover_craft
