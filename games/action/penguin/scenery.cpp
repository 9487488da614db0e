/*
 * Turns a level map into the ground and the pictures around it. build_ground draws a line with two
 * rounded ends along each stretch of an outline that faces up, then hands the whole outline to an
 * edge collider. build_scenery plants ornaments, spreads far pictures that follow the camera, and
 * lays water into gaps with fish. It finds the ground by scanning the map and not by the
 * colliders, so neither builder needs the other to have run. Ornaments and far pictures share one
 * Dice, so an added roll changes everything placed after it.
 */
#include "games/action/penguin/scenery.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/sprite.h"
#include "engine/physics/collider2.h"
#include "games/action/penguin/effects.h"
#include "games/action/penguin/tags.h"
#include "games/action/penguin/things.h"
#include "hub/game.h"

namespace vt::penguin {
namespace {

// The other orders here are offsets from it: ponds 1 lower, ornaments 8, far pictures 13 to 15.
constexpr int ground_order = 0;
constexpr float thick = 1.5f;   // of the picture of the ground
constexpr float above = 0.25f;  // how far it stands out over what carries

/// The parts of an outline that face upwards, each from left to right.
std::vector<std::vector<vec2>> tops_of(const std::vector<vec2>& outline) {
    // An edge counts as top when x falls along it, which fits outlines that run counterclockwise
    // with y upwards. For (0,0), (4,0), (4,1), (0,1) only the edge from (4,1) to (0,1) does, and
    // the result is one top, (0,1) to (4,1).
    std::vector<std::vector<vec2>> tops;
    const std::size_t count = outline.size();
    const auto rises = [&](std::size_t i) { return outline[(i + 1) % count].x < outline[i % count].x; };
    // Without this a top that runs over the end of the list would be cut in two.
    std::size_t start = 0;
    while (start < count && rises(start)) ++start;  // begins between two of them
    for (std::size_t i = start; i < start + count; ++i) {
        if (!rises(i)) continue;
        // A new top begins where the edge before was none, so a vertical step separates two tops.
        // Adding count keeps the unsigned index from going below zero.
        if (tops.empty() || !rises(i + count - 1)) tops.push_back({outline[i % count]});
        tops.back().push_back(outline[(i + 1) % count]);
    }
    for (auto& top : tops) std::reverse(top.begin(), top.end());
    return tops;
}

constexpr float end_width = 0.5f;

/// The rounded end of the ground, within its length.
void add_end(Object& ground, vec2 place, int world, bool right) {
    Sprite& end = add_sprite(ground, "End", place + vec2(0, above), picture("end_" + std::to_string(world)),
                             end_width, ground_order);
    // The pivot is the outer upper corner, so the picture reaches inwards from the end of the
    // ground; the right end is the left one mirrored.
    end.pivot = {right ? 1 : 0, 1};
    end.flip_x = right;
}

/// How high the ground is below a place; none over a gap.
std::optional<float> ground_below(const LevelMap& map, int x) {
    // The scan runs down from the top row, so the topmost ground in the column counts. A cell is
    // centred on its y: ground in row 2 gives 2.5.
    for (int y = map.highest(); y >= map.lowest(); --y)
        if (map.at(x, y) == sign::ground) return static_cast<float>(y) + 0.5f;
    return std::nullopt;
}

/// Moves with the camera, less than the world does: it seems far away.
struct FarAway : Component {
    static constexpr int run_order = 1;  // after the camera
    float share = 0.5f;
    float height = 0.6f;

    void on_started() override { home_ = transform().position(); }
    void on_late_frame() override {
        const vec3 camera = Camera::main()->transform().position();
        // With a share of 0.55 the picture covers 0.55 of the camera's way and so passes at 0.45
        // of the world's pace; with a share of 1 it stays put on the screen.
        transform().set_position(home_ + vec3(camera.x * share, camera.y * height, 0));
    }

  private:
    vec3 home_{0};
};

/// The same numbers for each level, so that a level always looks the same.
struct Dice {
    std::uint32_t state;
    float roll() {
        // The product wraps at 32 bits, as unsigned numbers may. Dropping 8 bits leaves 24, which
        // a float holds exactly, so a roll is at least 0 and below 1.
        state = state * 1664525u + 1013904223u;
        return static_cast<float>(state >> 8) / 16777216.0f;
    }
};

struct Ornament {
    const char* name;
    float width;
    float sunk = 0.12f;  // into the ground
};
const std::vector<Ornament>& ornaments(int world) {
    static const std::vector<Ornament> of_worlds[] = {{{"pine", 2.3f},
                                                       {"igloo", 2.5f},
                                                       {"fence_1", 1.8f},
                                                       {"pine", 1.7f},
                                                       {"snowman", 1.25f},
                                                       {"boulder_1", 1.3f},
                                                       {"pine", 1.4f},
                                                       {"lamp_ice", 0.9f}},
                                                      {{"crystal_1", 1.9f},
                                                       {"boulder_2", 1.4f},
                                                       {"crystal_2", 1.6f},
                                                       {"lamp_ice", 0.9f},
                                                       {"crystal_3", 1.5f},
                                                       {"crystal_1", 1.2f},
                                                       {"crystal_2", 2.1f}},
                                                      {{"palm", 2.4f},
                                                       {"hut", 2.2f},
                                                       {"flowers", 1.1f},
                                                       {"fence_3", 1.8f},
                                                       {"lantern", 0.9f},
                                                       {"palm", 1.9f},
                                                       {"boulder_3", 1.3f},
                                                       {"tent", 2}}};
    // The world must be 1 to 3, since it indexes the lists directly.
    return of_worlds[world - 1];
}

bool free_around(const LevelMap& map, int x, int y) {
    for (int dx = -2; dx <= 2; ++dx)
        for (int dy = 0; dy <= 3; ++dy) {
            // The two lowest rows of the nearest three columns must be blank; farther out a "*" or
            // an "o" may stand as well.
            const std::string_view harmless = std::abs(dx) < 2 && dy < 2 ? " " : " *o";
            if (harmless.find(map.at(x + dx, y + dy)) == std::string_view::npos) return false;
        }
    return true;
}

void plant(const LevelMap& map, int world, Dice& dice) {
    const auto& kinds = ornaments(world);
    // Only the first kind is rolled; the rest follow in the order of the list, and a place that is
    // passed over uses up none.
    auto kind = static_cast<std::size_t>(dice.roll() * static_cast<float>(kinds.size()));
    for (float x = 2; x < static_cast<float>(map.width()); x += 3 + 4 * dice.roll()) {
        const int column = static_cast<int>(x);
        const auto height = ground_below(map, column);
        // A neighbouring gap has no height and so differs from this one, which keeps ornaments off
        // the brink as well as off steps.
        const bool flat =
            height && ground_below(map, column - 1) == height && ground_below(map, column + 1) == height;
        // Ground at 2.5 gives row 3, the first one above it.
        if (!flat || !free_around(map, column, static_cast<int>(*height + 0.5f))) continue;
        const Ornament& it = kinds[kind++ % kinds.size()];
        Object& ornament = make_at("Ornament", {x, *height - it.sunk});
        Sprite& look =
            add_sprite(ornament, picture(it.name), it.width * (0.9f + 0.2f * dice.roll()), ground_order - 8);
        look.pivot = {0.5f, 0};
        look.flip_x = dice.roll() < 0.5f;
    }
}

void add_far(vec2 place, const std::string& name, float width, float share, int depth) {
    Object& far = make_at("Far", place);
    add_sprite(far, picture(name), width, depth);
    far.add<FarAway>().share = share;
}

void drift(const LevelMap& map, int world, Dice& dice) {
    const std::string suffix = "_" + std::to_string(world);
    const float length = static_cast<float>(map.width());
    // Far pictures need less than the level's length, as they travel along: at camera x 200 one
    // with home 90 stands at 90 + 110 = 200, and for that length the row goes on to 112.
    for (float x = -4; x < length * 0.5f + 12; x += 6 + 4 * dice.roll())
        add_far({x, 2.6f + 1.4f * dice.roll()}, "high" + suffix, 1.6f + 1.1f * dice.roll(), 0.55f,
                ground_order - 14);
    if (world == 3) add_far({3.5f, 3.1f}, "moon", 1.5f, 1, ground_order - 15);
    for (float x = 0; x < length * 0.4f + 12; x += 8 + 4 * dice.roll())
        add_far({x, -3.1f + 0.7f * dice.roll()}, "low" + suffix, 2.6f + 1.2f * dice.roll(), 0.65f,
                ground_order - 13);
}

/// Where fish live, the gap is a pond.
void fill_ponds(const LevelMap& map) {
    for (const Thing& thing : map.things()) {
        if (thing.sign != sign::fish) continue;
        // The walk to either side stops only at a column with ground, so a fish needs ground
        // somewhere on its left and right.
        const int x = static_cast<int>(thing.middle.x);
        int left = x, right = x;
        while (!ground_below(map, left - 1)) --left;
        while (!ground_below(map, right + 1)) ++right;
        const float width = static_cast<float>(right - left + 1);
        Object& pond = make_at("Pond", {static_cast<float>(left + right) / 2, thing.middle.y + 0.75f});
        Sprite& water = add_sprite(pond, picture("pond"), 0, ground_order - 1);
        // A gap from column 10 to 12 is 3 wide and gets 3.5 of water, so 0.25 reaches behind each
        // bank.
        water.size = {width + 0.5f, 1.5f};
        water.pivot = {0.5f, 1};
    }
}

}  // namespace

void build_ground(const LevelMap& map, int world) {
    const auto look = hub::tile("penguin", "ground_" + std::to_string(world));
    for (std::vector<vec2>& outline : map.outlines()) {
        Object& ground = Object::make("Ground");
        ground.set_layer(ground_layer);
        for (std::vector<vec2>& top : tops_of(outline)) {
            add_end(ground, top.front(), world, false);
            add_end(ground, top.back(), world, true);
            // Makes room for the two ends; the tops are copies, so the collider's outline keeps
            // its full length.
            top.front().x += end_width;
            top.back().x -= end_width;
            Line& line = Object::make("Top", ground).add<Line>();
            std::reverse(top.begin(), top.end());  // its picture stands upright then
            // The points are the middle of the line: ground at 2.5 puts them at 2.0, and the upper
            // edge of the picture at 2.75.
            for (const vec2 point : top) line.points.emplace_back(point.x, point.y + above - thick / 2, 0);
            line.width = thick;
            line.picture = look;
            line.round = false;
            line.order_in_layer = ground_order;
            line.keep();
        }
        ground.add<EdgeCollider2>([&](EdgeCollider2& edge) {
            // Moved out only now, because tops_of has to read the outline first.
            edge.points = std::move(outline);
            edge.closed = true;
            edge.material.friction = 0;
        });
    }
}

void build_scenery(const LevelMap& map, int world) {
    Dice dice{static_cast<std::uint32_t>(map.width() * 7 + world)};
    plant(map, world, dice);
    drift(map, world, dice);
    fill_ponds(map);
}

}  // namespace vt::penguin
