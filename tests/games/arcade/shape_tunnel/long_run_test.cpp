// A long run through the shape tunnel, without a display.
#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "games/arcade/shape_tunnel/game_manager.h"
#include "games/arcade/shape_tunnel/obstacles.h"
#include "games/arcade/shape_tunnel/player.h"
#include "tests/engine/engine_fixture.h"

namespace vt::shape_tunnel {
namespace {

float angle_of(vec3 place) {
    return glm::degrees(std::atan2(place.x, -place.y));
}

// Steers by what it sees in the same frame and without error, so a low score points to the game
// and not to the player's hands.
class Runner {
  public:
    // Lifts the finger when the Runner goes out of scope, so that it doesn't stay pressed in the
    // next run.
    ~Runner() { let_go(); }

    /// Before each frame.
    void steer() {
        constexpr float most = 7;  // degrees a frame
        const float at = angle_of(ColorTunnelCollision::Instance->object().transform().position());
        // The shorter way round, with its sign: from 170 to -170 degrees it is +20, not -340.
        const float away = std::remainder(look(at) - at, 360.0f);
        // At 60 frames a second the limit of 7 makes 420 degrees a second, reached from about 23
        // degrees away; closer in, the turn gets gentler.
        if (std::abs(away) > 3) swipe(std::clamp(away * 0.3f, -most, most));
    }
  private:
    /// Where the player's own shape is in the next ring, or a gap.
    static float look(float at) {
        constexpr float nearest = 0.3f;
        const std::string& own = ColorTunnelCollision::Instance->tag();
        const Object* ring = nullptr;
        float depth = 60;
        for (const auto& each : all_of<ColorTunnelObstacle>()) {
            const float z = each->transform().position().z;
            // Skips obstacles that have no shape tag, are nearer than 0.3 or lie farther than the
            // nearest found so far.
            if (!is_shape(each->object().tag()) || z < nearest || z > depth) continue;
            depth = z;
            ring = each->object().parent();
        }
        if (!ring) return at;
        float best = at, way = 400;
        for (const auto& shape : ring->children()) {
            // Several shapes of the own kind may be in a ring; the one with the shortest way round
            // wins.
            if (shape->tag() != own) continue;
            const float place = angle_of(shape->transform().position());
            const float apart = std::abs(std::remainder(place - at, 360.0f));
            if (apart >= way) continue;
            way = apart;
            best = place;
        }
        return best;
    }

    void let_go() {
        if (std::exchange(down_, false)) InputFeed::release(0, finger_);
    }

    void swipe(float degrees) {
        const vec2 size = Surface::screen_size();
        // Two pixels a degree at a height of 1080, scaled with the screen: 7 degrees are 14 pixels
        // there and 7 at 540.
        const float pixels = degrees * 2 * size.y / 1080;
        if (!down_ || finger_.x + pixels < 5 || finger_.x + pixels > size.x - 5) {
            // Must come before `finger_` moves to the middle, since the release is sent from where
            // the finger was.
            let_go();
            finger_ = size / 2.0f;
            InputFeed::press(0, finger_);
            down_ = true;
            return;
        }
        finger_.x += pixels;
        InputFeed::move(0, finger_);
    }

    vec2 finger_{0};
    bool down_ = false;
};

class ShapeTunnelLongRun : public EngineTest {
  protected:
    // Loads the scene again, so it also serves to start over within one test.
    void begin() {
        Scenes::load("ColorTunnel");
        frames(2);
        ColorTunnelGameManager::Instance->StartButton(1);
    }
    static bool over() { return ColorTunnelCollision::Instance->gameIsOver; }
    static int score() { return ColorTunnelGameManager::Instance->points->score(); }
};

TEST_F(ShapeTunnelLongRun, WhoFollowsTheOwnShapeGetsFarAndDoingNothingGetsNowhere) {
    begin();
    // The Runner lives only as long as the loop, so its finger is up before the idle run begins.
    // Stopping at 50 makes the exact comparison below possible.
    for (Runner runner; !over() && score() < 50; frames(1)) runner.steer();
    EXPECT_EQ(score(), 50);
    begin();
    while (!over()) frames(1);
    EXPECT_LE(score(), 4);
}

}  // namespace
}  // namespace vt::shape_tunnel
