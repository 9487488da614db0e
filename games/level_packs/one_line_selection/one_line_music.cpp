/*
 * Keeps a piece of music going across scenes by remembering the clip and when it began, then
 * working out its present position from the clock.
 */
#include "games/level_packs/one_line_selection/one_line_music.h"

#include <cmath>
#include <memory>

#include "engine/scene/time.h"
#include "hub/game.h"

namespace vt::one_line {
namespace {

struct Playing {
    std::weak_ptr<const SoundClip> piece;
    double begun = 0;
};
Playing playing;

}  // namespace

void begin_music(Object& object) {
    const auto piece = hub::random_music();
    playing = {piece, Time::real_now()};
    hub::add_music(object, piece);
}

void go_on_with_music(Object& object) {
    const auto piece = playing.piece.lock();
    if (!piece) return begin_music(object);
    SoundSource& source = hub::add_music(object);
    source.set_clip(piece);
    // A piece of 200 seconds that began 450 seconds ago goes on at 50.
    source.play(static_cast<float>(
        std::fmod(Time::real_now() - playing.begun, static_cast<double>(piece->seconds()))));
}

}  // namespace vt::one_line
