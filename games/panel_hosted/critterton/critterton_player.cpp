/*
 * Keeps the tables of both sets of animals, and moves the picture of a CrittertonPlayer by its
 * manner. Small functions turn a time into a pose, which is a height and a stretch; on_frame
 * advances the clock, picks the pose and sets sprite, shade and crown from it. become resets the
 * clock and the manner, so hide, step_out and stay belong after it: they build on the manner it
 * has set.
 */
#include "games/panel_hosted/critterton/critterton_player.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <string>

#include "engine/scene/time.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::critterton {
namespace {

using enum Manner;

constexpr const char* names[] = {"farm_", "forest_"};

// The first index is the set, as in names and same_shapes, and the second is the number in the
// picture's name, so entries can't change places unless the pictures do.
constexpr Kind kinds[][animals] = {
    {{sleep, "TrailSow"},
     {rest, "CritterCow"},
     {run, "CritterHorse"},
     {hop, "CritterRooster"},
     {sleep, "CritterSheep"},
     {hop, "CritterSheep", 1.3f},
     {run, "TrailDuck"},
     {peek, "TrailHen", 0.8f},
     {hop, "CritterSqueak", 0.8f},
     {run, "CritterDog"},
     {peek, "TrailCat"},
     {peek, "CritterSqueak"},
     {hop, "TrailPeep"},
     {rest, "CritterHorse", 0.7f},
     {peek, "CritterSheep", 0.8f},
     {rest, "TrailDuck", 0.85f}},
    {{sleep, "CritterBear"},
     {run, "CritterDog", 1.3f},
     {peek, "CritterWolf"},
     {sleep, "CritterOwl"},
     {run, "CritterSheep", 0.9f},
     {peek, "CritterMonkey", 0.8f},
     {hop, "CritterSqueak"},
     {sleep, "TrailSow", 1.4f},
     {hop, "CritterFrog"},
     {hop, "CritterMonkey"},
     {peek, "CritterBear", 1.4f},
     {run, "TrailSow", 0.9f},
     {peek, "CritterSqueak", 0.7f},
     {rest, "CritterSqueak", 0.9f},
     {sleep, "CritterBear", 1.2f},
     {hop, "CritterBear", 1.6f}},
};

/// Each bit an animal: duck and goose; raccoon and badger, and all round heads with small ears.
constexpr unsigned same_shapes[][2] = {{1u << 6 | 1u << 15},
                                       {1u << 5 | 1u << 10, 1u | 1u << 8 | 1u << 14 | 1u << 15}};

constexpr float breath_seconds = 2.4f;
constexpr float hop_seconds = 0.9f;
constexpr float peek_seconds = 2.8f;
constexpr float step_seconds = 0.3f;
constexpr float run_seconds = 3.2f;  // there and back
constexpr float snore_seconds = 1.1f;
constexpr float pant_seconds = 0.4f;
constexpr float out_of_bush = 0.34f;  // how high it comes, in shares of its side
constexpr float ducked = 0.5f;        // how much smaller it makes itself there

float wave(float seconds, float period) {
    return std::sin(2 * std::numbers::pi_v<float> * seconds / period);
}

/// In the air for most of the time, and pressed flat where it lands.
Pose hopping(float seconds) {
    // One hop takes 0.9 seconds, of which 0.63 are in the air. The height is a parabola with its
    // peak of 1.3 / 4 = 0.325 sides halfway; on landing the stretch dips to 0.84 and is back at 1
    // for the next hop.
    const float share = seconds / hop_seconds - std::floor(seconds / hop_seconds);
    if (share > 0.7f) return {0, 1 - 0.16f * std::sin((share - 0.7f) / 0.3f * std::numbers::pi_v<float>)};
    const float way = share / 0.7f;
    return {1.3f * way * (1 - way), 1.05f};
}

/// Ears, then all of the head, and down again.
Pose peeking(float seconds) {
    // The clamp cuts the sine at both ends, so the animal lingers below and above. The smoothed
    // value then carries it from -0.12, a little under the ground, to 0.36 sides.
    const float up = std::clamp(1.6f * wave(seconds, peek_seconds) + 0.3f, 0.0f, 1.0f);
    return {0.48f * up * up * (3 - 2 * up) - 0.12f, 1};
}

Pose panting(float seconds) {
    return {0, 0.92f + 0.07f * wave(seconds, pant_seconds)};
}

}  // namespace

Guest animal(int set, int number) {
    const std::string name = names[set] + std::to_string(number);
    return {.picture = hub::picture("critterton", name),
            .kind = kinds[set][number],
            .shadow = hub::picture("critterton", name + "_shadow")};
}

bool alike(int set, int one, int other) {
    // Shifts bind tighter than &, so this is true when one mask has both bits: in set 0 animals 6
    // and 15 are alike, 6 and 7 aren't.
    const auto holds_both = [&](unsigned shape) { return shape >> one & shape >> other & 1; };
    return std::any_of(std::begin(same_shapes[set]), std::end(same_shapes[set]), holds_both);
}

Pose pose(Manner manner, float seconds) {
    switch (manner) {
        case hop:
            return hopping(seconds);
        case peek:
            return peeking(seconds);
        case sleep:
            return {0, 0.86f + 0.05f * wave(seconds, breath_seconds)};
        case run:
            return {0.12f * std::abs(wave(seconds, 2 * step_seconds)), 1};
        case rest:
        case hide:
            break;
    }
    return {0, 1 + 0.025f * wave(seconds, breath_seconds)};
}

void CrittertonPlayer::become(const Guest& who) {
    sprite->picture = who.picture;
    sprite->tint = who.tint();
    sprite->flip_x = false;
    shade->picture = who.shadow;
    manner_ = who.kind.manner;
    seconds_ = 0;
    next_breath_ = 0.5f;
    out = 1;
    tired = false;
    hideout->object().set_active(manner_ == peek);
    crown->set_active(who.golden);
}

void CrittertonPlayer::hide() {
    manner_ = Manner::hide;
    hideout->object().set_active(false);
}

void CrittertonPlayer::step_out() {
    // A peeking pose sinks below the ground, which would show without the bush.
    if (manner_ == peek) manner_ = rest;
    hideout->object().set_active(false);
}

void CrittertonPlayer::stay(vec2 home, float reach) {
    home_ = home;
    // With a reach of 0 on_frame leaves the position alone, so others may move the animal.
    reach_ = manner_ == Manner::run ? reach : 0;
    transform().set_position(vec3(home, 0));
}

void CrittertonPlayer::on_frame() {
    seconds_ += pace * Time::step();
    Pose now = tired ? panting(seconds_) : pose(manner_, seconds_);
    if (manner_ == Manner::hide) now.height = out_of_bush * out;
    const float size = side * (1 - ducked * (1 - out));
    const float height = size * now.stretch;
    // Width shrinks as height grows, so the area stays the same: at a stretch of 0.86 a side of
    // 2.3 becomes about 2.67 by 1.98.
    sprite->size = {size / now.stretch, height};
    sprite->pivot = {0.5f, (0.5f - now.height) * side / height};  // its feet keep to the ground
    crown->transform().set_local_position({0, side * (now.height - 0.5f) + height, 0});
    if (tired)
        breathe("呼");
    else if (manner_ == sleep)
        breathe("z");
    if (reach_ != 0) {
        transform().set_position(vec3(home_ + vec2(reach_ * wave(seconds_, run_seconds), 0), 0));
        // A quarter period ahead, the sine has the sign of the present speed: above 0 the animal
        // runs to the right, and the picture is turned.
        sprite->flip_x = wave(seconds_ + run_seconds / 4, run_seconds) > 0;  // they look to the left
    }
    shade->size = sprite->size;
    shade->pivot = sprite->pivot;
    shade->flip_x = sprite->flip_x;
    shade->tint = Color::white.with_alpha(dark);
}

void CrittertonPlayer::breathe(const char* word) {
    if (seconds_ < next_breath_) return;
    // Counted on the animal's own clock, so a quicker pace also breathes quicker.
    next_breath_ = seconds_ + snore_seconds;
    const float size = side * transform().local_scale().x;
    raise_word(transform().position() + vec3(0.4f * size, 0.3f * size, 0), word,
               {.size = 0.3f + 0.25f * size, .way = vec2(0.3f, 0.5f) * size, .seconds = 1.3f});
}

}  // namespace vt::critterton
