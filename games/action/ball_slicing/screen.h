// What lies on the screen over the game.
#pragma once

#include "games/action/ball_slicing/menu.h"
#include "games/action/ball_slicing/round.h"

namespace vt::ball_slicing {

/// The settings and the button that opens them. In a round they offer a new one and the way back, too.
void add_settings_menu(Object& canvas, bool in_round);

/// Scores, lives, time and all that a round shows; ties them to their components.
void add_round_parts(Object& canvas, BallSlicingGameController& game, BallSlicingCountdownTimer& timer);

/// The number of balls that are cut at once.
void add_combo_display();

}  // namespace vt::ball_slicing
