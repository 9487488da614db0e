/*
 * Follows the pipe for two seconds of flight and checks that it moves evenly while its position
 * jumps back again and again, so that it never ends.
 */
#include "games/arcade/shape_tunnel/game_manager.h"
#include "games/arcade/shape_tunnel/models.h"
#include "games/arcade/shape_tunnel/obstacles.h"
#include "tests/engine/engine_fixture.h"

namespace vt::shape_tunnel {
namespace {

using ShapeTunnelPipe = EngineTest;

TEST_F(ShapeTunnelPipe, FliesWithoutAJerkAndNeverRunsOut) {
    Scenes::load("ColorTunnel");
    frames(2);
    ColorTunnelGameManager::Instance->StartButton(1);
    frames(5);
    const Transform& pipe = first_of<ColorTunnelPipeMove>()->transform();
    const float start = pipe.position().z, step = 20 / 60.0f;
    float last = start;
    for (int i = 0; i < 120; ++i) {  // no ring is near yet
        frames(1);
        const float z = pipe.position().z;
        // When the pipe jumps back by a whole period, the remainder takes the jump out and leaves
        // the plain step of a third of a unit.
        EXPECT_NEAR(std::remainder(last - z, pipe_period), step, 0.01f);
        // 120 steps make 40 units, so a pipe that never jumped back would come down to this bound.
        EXPECT_GT(z, start - 40);
        last = z;
    }
}

}  // namespace
}  // namespace vt::shape_tunnel
