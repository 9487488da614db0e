#pragma once

#include "games/arcade_template/follow/environment.h"

/// Small things that come and go while the family is on its way.
namespace vt::follow {

class TK_JumpLineController;

/// Goes with its owner, wherever that moves.
TK_JumpLineController& make_jump_line(Object& owner);
/// A puff where an animal takes off.
void make_step_effect(vec3 place);
/// For a pool.
Object& make_coin();

/// The cell that the young have reached lights up.
void show_step(Cell cell);
/// The young have come to their mother. Hearts rise over them, and not over the way that she goes on.
void show_meeting(vec3 young);
/// A cross lies on the wrong cell.
void show_mistake(Cell wrong);

/// Keeps an animal's eyes on something.
void watch(Object& animal, Object& target);

}  // namespace vt::follow
