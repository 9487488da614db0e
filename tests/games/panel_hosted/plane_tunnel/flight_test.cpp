/*
 * Holds down the buttons of the flight scene and watches the player's roll: the left one turns it
 * negative, the right one positive. Presses go straight to the button objects, and frames() lets
 * the roll build up between them.
 */
#include "engine/input/pointer_event.h"
#include "games/panel_hosted/plane_tunnel/planes.h"
#include "games/panel_hosted/plane_tunnel/player.h"
#include "games/panel_hosted/plane_tunnel/view.h"
#include "tests/engine/engine_fixture.h"

namespace vt::plane_tunnel {
namespace {

class PlaneFlight : public EngineTest {};

TEST_F(PlaneFlight, RollsWhileAButtonIsHeldAndStopsAtAnyRelease) {
    Scenes::load(flight_scene);
    frames(2);
    const playerControl& player = *first_of<playerControl>();
    const auto all = all_of<btncontrol>();
    // The indexes below rely on this count and on left coming before right.
    ASSERT_EQ(all.size(), 3);
    btncontrol &left = *all[0], &right = *all[1];
    left.on_pointer_down({});
    frames(5);
    EXPECT_LT(player.roll(), 0);
    right.on_pointer_down({});
    EXPECT_EQ(player.roll(), 0) << "it begins anew";
    frames(5);
    EXPECT_GT(player.roll(), 0);
    // The right button is still held, yet letting go of the left one stops the roll.
    left.on_pointer_up({});
    frames(5);
    EXPECT_EQ(player.roll(), 0);
}

}  // namespace
}  // namespace vt::plane_tunnel
