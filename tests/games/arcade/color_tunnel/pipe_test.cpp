/*
 * Starts the shape tunnel at each of three speeds and follows the pipe frame by frame, to see that
 * it moves evenly and stays in reach of its start.
 */
#include "engine/scene/time.h"
#include "games/arcade/color_tunnel/color_tunnel_game_manager.h"
#include "games/arcade/color_tunnel/color_tunnel_models.h"
#include "games/arcade/color_tunnel/color_tunnel_obstacles.h"
#include "tests/engine/engine_fixture.h"

namespace vt::color_tunnel {
namespace {

class ShapeTunnelPipe : public EngineTest, public testing::WithParamInterface<int> {};

TEST_P(ShapeTunnelPipe, FliesWithoutAJerkAndNeverRunsOut) {
    Scenes::load("ColorTunnel");
    frames(2);
    ColorTunnelGameManager::Instance->StartButton(GetParam());
    frames(5);
    const Transform& pipe = first_of<ColorTunnelPipeMove>()->transform();
    const float start = pipe.position().z, step = pace_of(GetParam()).flight / 60;
    float last = start;
    for (int i = 0; i < 120; ++i) {  // no ring is near yet
        frames(1);
        const float z = pipe.position().z;
        // When the pipe is set back by a whole period, the plain difference jumps by pipe_period;
        // the remainder takes that out and leaves the step of one frame.
        EXPECT_NEAR(std::remainder(last - z, pipe_period), step, 0.01f);
        EXPECT_GT(z, start - 40);
        last = z;
    }
}

INSTANTIATE_TEST_SUITE_P(Speeds, ShapeTunnelPipe, testing::Values(0, 1, 2));

}  // namespace
}  // namespace vt::color_tunnel
