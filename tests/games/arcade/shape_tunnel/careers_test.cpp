// Players who see late and miss run through the shape tunnel without a display.
#include <deque>
#include <random>

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "games/arcade/shape_tunnel/game_manager.h"
#include "games/arcade/shape_tunnel/obstacles.h"
#include "games/arcade/shape_tunnel/player.h"
#include "tests/engine/engine_fixture.h"

namespace vt::shape_tunnel {
namespace {

struct Skill {
    const char* name;
    float late;   // seconds
    float miss;   // degrees, most of the time
    float swift;  // degrees a second at most
};

// Gives 0 at the bottom of the pipe, 90 at positive x and negative angles on the other side.
float angle_of(vec3 place) {
    return glm::degrees(std::atan2(place.x, -place.y));
}

// Plays with one finger through InputFeed. It steers by an old sight plus an error, so every skill
// shares the same steering code.
class Runner {
  public:
    Runner(Skill skill, unsigned seed) : skill_(skill), chance_(seed) {}

    /// Before each frame.
    void steer() {
        const Object& player = ColorTunnelCollision::Instance->object();
        const float at = angle_of(player.transform().position());
        // That is 20 looks a second at 60 frames. The very first call looks, so `sights_` is never
        // empty when its front is read.
        if (frame_++ % 3 == 0) {
            sights_.push_back(look(at));
            // The front is the oldest sight kept. With `late` 0.15 four are kept, so the front is
            // three looks, or 9 frames, old.
            if (sights_.size() > static_cast<std::size_t>(skill_.late * 20) + 1) sights_.pop_front();
            // A new miss is drawn only when the goal jumps by more than 15 degrees; drawn at each
            // look, misses would largely average out. This needs the former `goal_`, which is
            // therefore replaced afterwards.
            if (std::abs(std::remainder(sights_.front() - goal_, 360.0f)) > 15)
                error_ = std::normal_distribution<float>(0, skill_.miss / 1.5f)(chance_);
            goal_ = sights_.front();
        }
        const float away = std::remainder(goal_ + error_ - at, 360.0f), step = skill_.swift / 60;
        // Going 0.3 of the way slows the turn near the goal: at `swift` 400, 10 degrees away gives
        // 3, while 90 gives the full step of 6.7. Within 3 degrees the finger rests.
        if (std::abs(away) > 3) swipe(std::clamp(away * 0.3f, -step, step));
    }
    void let_go() {
        if (std::exchange(down_, false)) InputFeed::release(0, finger_);
    }

  private:
    /// Where the player's own shape is in the next ring, or a gap.
    static float look(float at) {
        constexpr float nearest = 0.3f;
        const std::string& own = ColorTunnelCollision::Instance->tag();
        const Object* ring = nullptr;
        float depth = 60;
        // `depth` shrinks to the nearest obstacle found so far, whose parent is the ring to aim
        // at.
        for (const auto& each : all_of<ColorTunnelObstacle>()) {
            const float z = each->transform().position().z;
            if (!is_shape(each->object().tag()) || z < nearest || z > depth) continue;
            depth = z;
            ring = each->object().parent();
        }
        if (!ring) return at;
        // Two places are at most 180 degrees apart, so 400 lets the first shape of the own kind
        // win. Without one the answer stays `at`.
        float best = at, way = 400;
        for (const auto& shape : ring->children()) {
            if (shape->tag() != own) continue;
            const float place = angle_of(shape->transform().position());
            const float apart = std::abs(std::remainder(place - at, 360.0f));
            if (apart >= way) continue;
            way = apart;
            best = place;
        }
        return best;
    }

    void swipe(float degrees) {
        const vec2 size = Surface::screen_size();
        const float pixels = degrees * 2 * size.y / 1080;
        // Near the edge the finger is lifted and put down in the middle. That frame only presses,
        // and the turn asked for is dropped; so is that of the first call.
        if (!down_ || finger_.x + pixels < 5 || finger_.x + pixels > size.x - 5) {
            let_go();
            finger_ = size / 2.0f;
            InputFeed::press(0, finger_);
            down_ = true;
            return;
        }
        finger_.x += pixels;
        InputFeed::move(0, finger_);
    }

    Skill skill_;
    std::mt19937 chance_;
    std::deque<float> sights_;
    float goal_ = 0, error_ = 0;
    int frame_ = 0;
    vec2 finger_{0};
    bool down_ = false;
};

class ShapeTunnelCareers : public EngineTest {
  protected:
    // Plays one run in a freshly loaded scene and returns its score, cut off at `most` points.
    int run(Skill skill, unsigned seed, int most) {
        Scenes::load("ColorTunnel");
        frames(2);
        ColorTunnelGameManager::Instance->StartButton(1);
        Runner runner(skill, seed);
        const auto score = [] { return ColorTunnelGameManager::Instance->points->score(); };
        while (!ColorTunnelCollision::Instance->gameIsOver && score() < most) {
            runner.steer();
            frames(1);
        }
        // This Runner has no destructor to lift the finger, and the next run starts with a new one
        // that knows nothing of it.
        runner.let_go();
        return score();
    }
};

TEST_F(ShapeTunnelCareers, GoodHandsGetFarAndDoingNothingGetsNowhere) {
    // Good hands need 50 points in only one of four runs, while the four idle runs share a limit
    // of 4 points in total.
    int good = 0, idle = 0;
    for (unsigned seed = 0; seed < 4; ++seed) {
        good = std::max(good, run({"good", 0.15f, 3, 400}, seed, 50));
        idle += run({"idle", 0, 0, 0}, seed, 50);
    }
    EXPECT_EQ(good, 50);
    EXPECT_LE(idle, 4);
}

// GoogleTest skips names with this prefix unless told otherwise. It expects nothing and only
// prints a table for judging the difficulty.
TEST_F(ShapeTunnelCareers, DISABLED_Careers) {
    constexpr Skill players[] = {{"idle", 0, 0, 0},
                                 {"child", 0.7f, 12, 200},
                                 {"average", 0.4f, 8, 300},
                                 {"good", 0.25f, 5, 400},
                                 {"best", 0.15f, 3, 500}};
    for (const Skill& skill : players) {
        std::vector<int> scores;
        for (unsigned seed = 0; seed < 15; ++seed) scores.push_back(run(skill, seed, 400));
        std::sort(scores.begin(), scores.end());
        // Of 15 sorted scores, index 7 is the median; 1 and 13 leave out the single worst and best
        // run.
        std::printf("%-8s median %3d (%d to %d)\n", skill.name, scores[7], scores[1], scores[13]);
        std::fflush(stdout);
    }
}

}  // namespace
}  // namespace vt::shape_tunnel
