#pragma once

namespace vt {

class Program;

/// Plays whatever is shown for so many frames with the player's hands, as somebody who knows no rules: starts
/// runs, taps, holds and drags what is there, swipes. Prints a line for each run that ended.
void play_like_a_newcomer(Program& program, int frames);

}  // namespace vt
