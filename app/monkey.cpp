#include "app/monkey.h"

#include <algorithm>
#include <array>
#include <vector>

#include "app/program.h"
#include "app/screen_place.h"
#include "engine/draw/surface.h"
#include "engine/scene/random.h"

namespace vt {
namespace {

constexpr int fingers = 3;
constexpr float gestures_a_frame = 0.05f;  // of a finger that is free
constexpr int longest_drag = 40;           // in frames

vec2 anywhere() {
    const vec2 size = Surface::current().size();
    return {Random::real(0, size.x), Random::real(0, size.y)};
}

/// A point on something that can be pressed, if there is anything.
vec2 target() {
    const std::vector<Object*> things = things_to_press();
    const auto place = things.empty() ? std::nullopt : screen_place(*Random::pick(things));
    if (!place) return anywhere();
    const vec2 low = glm::max(place->low, vec2(0)), high = glm::min(place->high, Surface::current().size());
    return {Random::real(low.x, high.x), Random::real(low.y, high.y)};
}

/// Asks for a whole gesture of at most so many frames; how many it takes.
int begin_gesture(Hand& hand, int finger, int most) {
    const vec2 from = Random::chance(0.5f) ? target() : anywhere();
    const vec2 to = Random::chance(0.5f) ? from : anywhere();
    const int moves = std::min(Random::chance(0.5f) ? 2 : Random::range(1, longest_drag), most - 2);
    hand.press(from, finger);
    for (int i = 1; i <= moves; ++i)
        hand.move(glm::mix(from, to, static_cast<float>(i) / static_cast<float>(moves)), finger);
    hand.release(finger);
    return moves + 2;
}

}  // namespace

void play_at_random(Program& program, int frames) {
    std::array<int, fingers> busy{};
    for (int left = frames; left > 0; --left) {
        for (int finger = 0; finger < fingers; ++finger) {
            int& rest = busy[finger];
            if (rest > 0)
                --rest;
            else if (left > 2 && !program.hand().down(finger) && Random::chance(gestures_a_frame))
                rest = begin_gesture(program.hand(), finger, left) - 1;
        }
        program.frames(1);
    }
}

}  // namespace vt
