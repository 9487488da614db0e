/*
 * Drops sweets into a jar in step with a share that the caller reports. stand_beside places the
 * jar and hands over the pictures, so it has to come before fill, which picks from them and drops
 * as many sweets as are still lacking. fallen_ counts those inside, so repeating a share drops
 * none.
 */
#include "games/panel_hosted/pop/pop_jar.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::pop {
namespace {

// In the jar, which is one unit wide. The sweets lie in rows of five and four by turns.
constexpr int full_jar = 36;
constexpr float width_in_jar = 0.22f;
constexpr vec2 between{0.175f, 0.152f};
constexpr float lowest = -0.66f;
constexpr float mouth = 0.95f;

// Nine sweets make a pair of rows, five below and four above, shifted by half a step to lie over
// the gaps. Number 7 is the third of an upper row: column 0.5, so x is 0.0875 and y is -0.508.
vec2 place_of(int number) {
    const int pair = number / 9, in_pair = number % 9;
    const bool upper = in_pair >= 5;
    const float column = static_cast<float>(upper ? in_pair - 5 : in_pair) - (upper ? 1.5f : 2);
    return {column * between.x, lowest + static_cast<float>(2 * pair + upper) * between.y};
}

}  // namespace

void Pop_Jar::stand_beside(float board_width, std::vector<std::shared_ptr<const Picture>> sweets) {
    sweets_ = std::move(sweets);
    const vec2 screen = Camera::main()->half_extent();
    const float edge = -board_width / 2, room = screen.x + edge;
    const float width = std::min(0.8f * room, 0.7f * screen.y);
    // The larger x is the one nearer to the board: the middle of a narrow room, or in a wide one a
    // fixed gap from the board's edge.
    const float x = std::max(edge - room / 2, edge - width / 2 - 0.12f * screen.y);
    transform().set_position({x, -0.25f * screen.y, 0});
    transform().set_local_scale({width, width, 1});
    object().set_active(true);
}

void Pop_Jar::fill(float share) {
    // A share of 0.5 makes 18 due; a smaller share than before takes nothing out.
    for (const int due = static_cast<int>(share * full_jar); fallen_ < due; ++fallen_) {
        if (fallen_ + 1 == full_jar / 2) cheer("一半啦！");
        const vec2 place = place_of(fallen_);
        Object& sweet =
            add_sprite(object(), "Sweet", {place.x / 2, mouth}, Random::pick(sweets_), width_in_jar, 3)
                .object();
        move_to(sweet, vec3(place, 0), 0.5f).ease(ease::out_bounce);
    }
    if (share == 1) punch_scale(object(), 0.15f, 0.8f);
}

void Pop_Jar::cheer(const char* words) {
    const float width = transform().local_scale().x;
    punch_scale(object(), 0.15f, 0.8f);
    raise_word(transform().position() + vec3(0, width, 0), words,
               {.size = 0.28f * width, .way = {0, 0.2f * width}, .seconds = 1.6f, .order_in_layer = 50});
    hub::play("SweetRainbow");
}

}  // namespace vt::pop
