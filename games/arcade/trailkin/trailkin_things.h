#pragma once

#include "games/arcade/trailkin/trailkin_environment.h"

/// Small things that come and go while the family is on its way.
namespace vt::trailkin {

class TK_JumpLineController;

/// Goes with its owner, wherever that moves.
TK_JumpLineController& make_jump_line(Object& owner);
/// A puff where an animal takes off.
void make_step_effect(vec3 place);
/// For a pool.
Object& make_coin();

/// Each way has its note: who leads the young right plays the tune that their mother hopped.
void play_note(Cell way, float volume);
/// The cell that the young have reached lights up, and its note sounds.
void show_step(Cell cell, Cell way);
/// The young have come to their mother. Hearts rise over them, and not over the way that she goes on.
void show_meeting(vec3 young);
/// A cross lies on the wrong cell, and the one that would have been right is lit. From there a light runs
/// once more along the way.
void show_mistake(Cell wrong, const std::vector<Cell>& way);

/// Keeps an animal's eyes on something.
void watch(Object& animal, Object& target);

}  // namespace vt::trailkin
