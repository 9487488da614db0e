/*
 * Moves the marks and the planets behind the game. Both take their pace from the speed of the
 * lines, so they stop with them in a pause or a crash. The marks are worked out anew in each frame
 * from one distance, while four planets are kept as sprites and used again and again.
 */
#include "games/arcade/space_lanes/scenery.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/scene/time.h"
#include "games/arcade/space_lanes/lines.h"

namespace vt::space_lanes {
namespace {

constexpr float reach = 5.5f;  // a little beyond the upper and lower edges
constexpr float edge = 2.62f;  // of the lanes
constexpr int lanes = 5;
constexpr float dash_step = 1.5f, light_step = 3;  // from one to the next; the longer is a multiple

// Planets.
constexpr float planet_size = 5;
constexpr float hidden = 0.6f;     // how far beyond the edge their middle is
constexpr float between = 10.5f;   // from one to the next on the same side
constexpr float slowness = 0.12f;  // against the lines

}  // namespace

void LaneMarks::on_frame() {
    // Wraps at the longer step. That is two steps of the dashes, so both patterns look the same at
    // 3 as at 0 and nothing jumps.
    passed_ = std::fmod(passed_ + SpaceAdventureObstaclesLine::fall() * Time::step(), light_step);
}

void LaneMarks::draw(Batch& batch, const View&) {
    const auto each = [&](float step, auto show) {
        // Starts at the top and sinks as passed_ grows: at 1.6 the first dash is at 5.4 and the
        // first light at 3.9.
        for (float y = reach - std::fmod(passed_, step); y > -reach; y -= step) show(y);
    };
    const auto dash = [&](float x, float y, vec2 size, Color color) {
        const mat4 place = glm::translate(mat4(1), vec3(x, y, 0));
        // A radius of half the width rounds the ends.
        batch.shape(place, {.size = size, .radius = size.x / 2, .top = color, .bottom = color});
    };
    each(dash_step, [&](float y) {
        for (int i = 1; i < lanes; ++i) {
            // Gives -1.5, -0.5, 0.5 and 1.5, the borders between lanes one unit wide.
            const float x = i - lanes / 2.0f;
            // The wider dark dash comes first and shows as a rim of 0.025 around the light one.
            dash(x, y, {0.09f, 0.44f}, Color(0.05f, 0.08f, 0.2f, 0.4f));
            dash(x, y, {0.04f, 0.39f}, Color(1, 1, 1, 0.7f));
        }
    });
    for (const float x : {-edge, edge}) {
        // One unbroken line from top to bottom: it looks the same however far it moves, so it
        // needs no passed_.
        dash(x, 0, {0.12f, 2 * reach}, Color(0.05f, 0.08f, 0.2f, 0.6f));
        dash(x, 0, {0.06f, 2 * reach}, Color(1, 1, 1, 0.95f));
        each(light_step, [&](float y) {
            constexpr float half = 0.18f;
            batch.quad(*beacon,
                       {vec3(x - half, y - half, 0),
                        {x + half, y - half, 0},
                        {x + half, y + half, 0},
                        {x - half, y + half, 0}},
                       Color::white);
        });
    }
}

void Planets::on_started() {
    // The middle of a planet lies 0.6 beyond the edge, so of a radius of 2.5 about 1.9 can be
    // seen.
    const float beside = Camera::main()->half_extent().x + hidden;
    for (const int side : {-1, 1})
        for (const float y : {between / 4, -between * 3 / 4}) {
            // The left side starts at 2.625 and -7.875, the right one at the opposite heights, so
            // planets pass by turns on both sides, 5.25 apart.
            const vec2 place{side * beside, side < 0 ? y : -y};
            planets_.emplace_back(
                add_sprite(object(), "Planet", place, pictures[next_++ % pictures.size()], planet_size, -10));
        }
}

void Planets::on_frame() {
    const float way = SpaceAdventureObstaclesLine::fall() * slowness * Time::step();
    for (const Ref<Sprite>& planet : planets_) {
        vec3 place = planet->transform().local_position();
        place.y -= way;
        if (place.y < -between) {
            // Goes up by two gaps, as each side has two planets, and keeps what it went too far:
            // -10.6 becomes 10.4. Setting a fixed height would let the gaps drift.
            place.y += 2 * between;
            // The picture changes here because the planet is out of sight.
            planet->picture = pictures[next_++ % pictures.size()];
        }
        planet->transform().set_local_position(place);
    }
    // What is far away goes along with the view.
    transform().set_position({0.7f * Camera::main()->transform().position().x, 0, 0});
}

}  // namespace vt::space_lanes
