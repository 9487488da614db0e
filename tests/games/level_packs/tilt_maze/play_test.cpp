// Plays through the program's own input: a finger that goes around the maze.
#include <cmath>
#include <list>
#include <numbers>
#include <random>
#include <thread>

#include "engine/storage/safe_file.h"
#include "tests/app/script.h"
#include "tests/new_folder.h"
#include "tests/paths.h"
#include "tools/levels/tilt_maze/player.h"

namespace vt::tilt_maze {
namespace {

const std::vector<Maze>& mazes() {
    static const std::vector<Maze> all = read_mazes(
        SafeFile::read(std::string(paths::assets) + "/resources/Levels/FindHoleMenu/mazes.txt").value_or(""));
    return all;
}

/// What is stored of somebody who has come to the last maze.
constexpr const char* all_open = "{\"levelUnlock\": 30}";

/// The finger that turns the maze of a running level, and eyes for what it shows.
class Wheel {
  public:
    Wheel(Script& game, const Maze& maze) : game_(game), maze_(maze) {
        const Seen wheel = *game.find("Maze/Level");
        middle_ = {wheel.x, wheel.y};
        unit_ = wheel.width / 9.6;
        game.press(middle_.x + reach(), middle_.y);
    }

    /// Where the ball is and how the maze stands; none when the ball is gone.
    std::optional<Rolling> look() {
        std::optional<Rolling> now;
        vec2 mark(0), marked(0);
        std::size_t spikes = 0;
        const auto choose = [&](vec2 own, vec2 seen) {
            if (glm::length(own) > glm::length(mark)) mark = own, marked = seen;
        };
        for (const Seen& part : game_.look("Maze")) {
            if (part.path == "Maze/Ball") now = Rolling{.ball = place(part)};
            if (part.path == "Maze/Level/Hole") choose(maze_.hole, place(part));
            if (part.path == "Maze/Level/obstacle") choose(maze_.spikes.at(spikes++).foot, place(part));
        }
        if (now) now->angle = glm::degrees(std::atan2(marked.y, marked.x) - std::atan2(mark.y, mark.x));
        return now;
    }

    void turn_finger_to(float degrees) {
        const double angle = glm::radians(static_cast<double>(degrees));
        game_.move(middle_.x + reach() * std::cos(angle), middle_.y - reach() * std::sin(angle));
    }

  private:
    double reach() const { return 3.5 * unit_; }
    vec2 place(const Seen& part) const {
        return vec2((part.x - middle_.x) / unit_, (middle_.y - part.y) / unit_);
    }

    Script& game_;
    const Maze& maze_;
    glm::dvec2 middle_{0};
    double unit_ = 1;
};

/// Until the ball is in the hole, or gone, or the time is over.
void roll_to_hole(Script& game, const Maze& maze) {
    constexpr int frames = 24, watched = 4;  // of a plan, and those in which it measures the ball's speed
    const RollingMaze head(maze);
    Wheel wheel(game, maze);
    std::optional<Rolling> now = head.start();
    float wanted = 0;
    while (now && game.shows("PauseButton")) {
        const Plan plan = best_plan(head, *now, wanted);
        std::optional<Rolling> before;
        for (int frame = 0; frame < frames; frame += 2) {
            wheel.turn_finger_to(wanted + plan.added(frame * Plan::steps / frames + 1));
            if (frame == frames - watched) before = wheel.look();
            game.frames(2);
        }
        wanted += plan.first;
        now = wheel.look();
        if (now && before) now->speed = (now->ball - before->ball) * (60.0f / watched);
    }
    game.release();
}

/// Some levels, each until it is won, with a few tries.
void play_levels(int first, int count) {
    const NewFolder data(all_open);
    Script game({"FindHoleMenu", "--size", "1280x960", "--data", data.path});
    game.frames(10);
    game.click("Play");
    game.frames(30);
    game.click(std::to_string(first));
    for (int level = first; level < first + count; ++level) {
        int tries = 0;
        for (; tries < 4; ++tries) {
            game.frames(5);
            roll_to_hole(game, mazes().at(static_cast<std::size_t>(level - 1)));
            game.seconds(1.8);
            if (game.shows("LevelCompletedDialog")) break;
            ASSERT_TRUE(game.shows("GameOverMenu")) << level;
            game.click("GameOverMenu/Card/Buttons/Again");
        }
        ASSERT_LT(tries, 4) << "level " << level << " is not won";
        std::printf("level %d: %d lost, %s\n", level, tries,
                    game.text("LevelCompletedDialog/Card/Left").c_str());
        game.click("LevelCompletedDialog/Card/Buttons/Next");
    }
    EXPECT_EQ(game.log().find("error: "), std::string::npos) << game.log();
}

TEST(FindHoleCareer, EveryMazeIsWonByTheFinger) {
    std::vector<std::jthread> players;  // side by side: it is a long way
    for (int first = 1; first <= 30; first += 6) players.emplace_back([first] { play_levels(first, 6); });
}

/// A minute of turning as wildly as a finger can, from level to level: nothing but a hole, spikes or the time
/// ends a run.
void turn_wildly(int level) {
    const NewFolder data(all_open);
    Script game({"FindHoleMenu", "--size", "640x480", "--data", data.path});
    game.frames(10);
    game.click("Play");
    game.frames(30);
    game.click(std::to_string(level));
    game.frames(5);
    const Maze& maze = mazes().at(static_cast<std::size_t>(level - 1));
    std::mt19937 random(static_cast<unsigned>(level));
    std::optional<Wheel> wheel(std::in_place, game, maze);
    for (int frame = 0; frame < 60 * 60; frame += 3) {
        // It jumps about, and then spins as fast as the wheel can follow.
        const bool spins = frame / 400 % 2 == 1;
        wheel->turn_finger_to(
            static_cast<float>(spins ? frame / 3 * 45 % 360 : static_cast<int>(random() % 360)));
        game.frames(3);
        const auto now = wheel->look();
        if (now && game.shows("PauseButton")) {
            const vec2 place = turned(now->ball, -now->angle);
            const float farthest = maze.walls[0].size() == 5
                                       ? std::max(std::abs(place.x), std::abs(place.y)) * 1.4142f
                                       : glm::length(place);
            ASSERT_LT(farthest, Maze::radius) << "the ball is out of maze " << level;
            continue;
        }
        game.release();
        game.seconds(2);
        game.click(game.shows("GameOverMenu") ? "GameOverMenu/Card/Buttons/Again"
                                              : "LevelCompletedDialog/Card/Buttons/Again");
        game.frames(5);
        wheel.emplace(game, maze);
    }
}

TEST(FindHoleWildness, NoTurningFreesTheBall) {
    std::vector<std::jthread> players;
    for (const int level : {4, 17, 30}) players.emplace_back([level] { turn_wildly(level); });
}

}  // namespace
}  // namespace vt::tilt_maze
