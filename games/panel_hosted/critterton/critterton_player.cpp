#include "games/panel_hosted/critterton/critterton_player.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/scene/time.h"
#include "games/common/rising_word.h"

namespace vt::critterton {
namespace {

using enum Manner;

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

constexpr float breath_seconds = 2.4f;
constexpr float hop_seconds = 0.9f;
constexpr float peek_seconds = 2.8f;
constexpr float step_seconds = 0.3f;
constexpr float run_seconds = 3.2f;  // there and back
constexpr float snore_seconds = 1.1f;

float wave(float seconds, float period) {
    return std::sin(2 * std::numbers::pi_v<float> * seconds / period);
}

/// In the air for most of the time, and pressed flat where it lands.
Pose hopping(float seconds) {
    const float share = seconds / hop_seconds - std::floor(seconds / hop_seconds);
    if (share > 0.7f) return {0, 1 - 0.16f * std::sin((share - 0.7f) / 0.3f * std::numbers::pi_v<float>)};
    const float way = share / 0.7f;
    return {1.3f * way * (1 - way), 1.05f};
}

/// Ears, then all of the head, and down again.
Pose peeking(float seconds) {
    const float up = std::clamp(1.6f * wave(seconds, peek_seconds) + 0.3f, 0.0f, 1.0f);
    return {0.48f * up * up * (3 - 2 * up) - 0.12f, 1};
}

}  // namespace

const Kind& kind(int set, int animal) {
    return kinds[set][animal];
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
            break;
    }
    return {0, 1 + 0.025f * wave(seconds, breath_seconds)};
}

void CrittertonPlayer::become(std::shared_ptr<const Picture> picture, Manner manner, bool golden) {
    sprite->picture = std::move(picture);
    sprite->tint = golden ? gold : Color::white;
    sprite->flip_x = false;
    manner_ = manner;
    seconds_ = 0;
    next_snore_ = 0.5f;
    hideout->object().set_active(manner == peek);
    crown->set_active(golden);
}

void CrittertonPlayer::stay(vec2 home, float reach) {
    home_ = home;
    reach_ = manner_ == Manner::run ? reach : 0;
    transform().set_position(vec3(home, 0));
}

void CrittertonPlayer::on_frame() {
    seconds_ += pace * Time::step();
    const Pose now = pose(manner_, seconds_);
    const float height = side * now.stretch;
    sprite->size = {side / now.stretch, height};
    sprite->pivot = {0.5f, (0.5f - now.height) * side / height};  // its feet keep to the ground
    crown->transform().set_local_position({0, side * (now.height - 0.5f) + height, 0});
    if (manner_ == sleep) snore();
    if (reach_ == 0) return;
    transform().set_position(vec3(home_ + vec2(reach_ * wave(seconds_, run_seconds), 0), 0));
    sprite->flip_x = wave(seconds_ + run_seconds / 4, run_seconds) > 0;  // they look to the left
}

void CrittertonPlayer::snore() {
    if (seconds_ < next_snore_) return;
    next_snore_ = seconds_ + snore_seconds;
    const float size = side * transform().local_scale().x;
    raise_word(transform().position() + vec3(0.4f * size, 0.3f * size, 0), "z",
               {.size = 0.3f + 0.25f * size, .way = vec2(0.3f, 0.5f) * size, .seconds = 1.3f});
}

}  // namespace vt::critterton
