#include "games/arcade/space_lanes/scenery.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/space_lanes/lines.h"

namespace vt::space_lanes {
namespace {

constexpr float reach = 5.5f;  // a little beyond the upper and lower edges
constexpr float edge = 2.62f;  // of the lanes
constexpr int lanes = 5;

// Scenery.
constexpr float nearest = 2.9f;  // to the middle
constexpr float margin = 1.7f;   // at the sides, for arrows and numbers
constexpr float column = 3;      // about as wide as what stands in it
constexpr float between = 3.7f;  // from one to the next below it
constexpr int rows = 4;
constexpr float height = rows * between;
constexpr float smallest = 1.3f, largest = 1.9f;
constexpr float slowness = 0.12f;  // against the lines

}  // namespace

void LaneMarks::on_frame() {
    constexpr float period = 12;  // both distances below go into it
    passed_ = std::fmod(passed_ + SpaceAdventureObstaclesLine::fall() * Time::step(), period);
}

void LaneMarks::draw(Batch& batch, const View&) {
    constexpr float dash_step = 1.5f, light_step = 3;
    const auto each = [&](float step, auto show) {
        for (float y = reach - std::fmod(passed_, step); y > -reach; y -= step) show(y);
    };
    const auto dash = [&](float x, float y, vec2 size, Color color) {
        const mat4 place = glm::translate(mat4(1), vec3(x, y, 0));
        batch.shape(place, {.size = size, .radius = size.x / 2, .top = color, .bottom = color});
    };
    each(dash_step, [&](float y) {
        for (int i = 1; i < lanes; ++i) {
            const float x = i - lanes / 2.0f;
            dash(x, y, {0.1f, 0.58f}, Color(0.05f, 0.08f, 0.2f, 0.5f));
            dash(x, y, {0.05f, 0.52f}, Color(1, 1, 1, 0.85f));
        }
    });
    for (const float x : {-edge, edge}) {
        dash(x, 0, {0.12f, 2 * reach}, Color(0.05f, 0.08f, 0.2f, 0.6f));
        dash(x, 0, {0.06f, 2 * reach}, Color(1, 1, 1, 0.95f));
        each(light_step, [&](float y) {
            constexpr float half = 0.24f;
            batch.quad(*beacon,
                       {vec3(x - half, y - half, 0),
                        {x + half, y - half, 0},
                        {x + half, y + half, 0},
                        {x - half, y + half, 0}},
                       Color::white);
        });
    }
}

/// Neighbours stand at different heights.
void Scenery::on_started() {
    const float width = Camera::main()->half_extent().x - margin - nearest;
    const int columns = std::max(1, static_cast<int>(std::lround(width / column)));
    for (int i = 0; i < columns; ++i)
        for (const int side : {-1, 1})
            for (int row = 0; row < rows; ++row) {
                Sprite& sprite = add_sprite(object(), "Thing", vec2(0), nullptr, 1, -10);
                const float above = between * (row + 0.5f * i + (side > 0 ? 0.4f : 0));
                things_.push_back({sprite, side * (nearest + width * (i + 0.5f) / columns),
                                   std::fmod(above, height) - height / 2});
                renew(things_.back());
            }
}

void Scenery::renew(const Thing& thing) {
    thing.sprite->picture = pictures[next_++ % pictures.size()];
    thing.sprite->size = vec2(Random::real(smallest, largest));
}

void Scenery::on_frame() {
    const float way = SpaceAdventureObstaclesLine::fall() * slowness * Time::step();
    const float from = Camera::main()->transform().position().x;
    for (Thing& thing : things_) {
        thing.y -= way;
        if (thing.y < -height / 2) {
            thing.y += height;
            renew(thing);
        }
        // What is far away goes along with the view.
        thing.sprite->transform().set_local_position({thing.x + 0.7f * from, thing.y, 0});
    }
}

}  // namespace vt::space_lanes
