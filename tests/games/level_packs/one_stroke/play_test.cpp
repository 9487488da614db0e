// Draws figures through the program's own input, and goes on from each result to the next level.
#include <map>

#include "games/level_packs/one_stroke/stroke.h"
#include "tests/app/script.h"
#include "tests/engine/engine_fixture.h"

namespace vt::one_stroke {
namespace {

using testing::ElementsAre;

constexpr double told_after = 1.4;     // a figure is finished
constexpr double panel_seconds = 1.6;  // until the result has grown

std::vector<Step> steps(int world, int level) {
    const Engine engine({.visible = false, .assets = paths::assets});
    return solution(OneLine_LevelData::load(world, level));
}

class OneStrokePlay : public testing::Test {
  protected:
    OneStrokePlay() {
        game_.seconds(1);
        open(1);
    }

    void open(int world, int level = 1) {
        game_.click("World" + std::to_string(world));
        game_.seconds(0.5);
        game_.click("Level" + std::to_string(level));
        game_.frames(10);
    }

    using Places = std::map<int, std::pair<double, double>>;
    Places dots() {
        Places found;
        for (const Seen& part : game_.children("Figure"))
            if (int dot = 0; std::sscanf(part.name.c_str(), "Dot%d", &dot) == 1)
                found[dot] = {part.x, part.y};
        return found;
    }

    /// Runs along the first steps without lifting the finger.
    void draw(const std::vector<Step>& path, std::size_t count) {
        const Places places = dots();
        const auto [x, y] = places.at(path.front().from);
        game_.press(x, y);
        game_.frames(1);
        for (std::size_t i = 0; i < count; ++i) {
            const auto [to_x, to_y] = places.at(path[i].to);
            game_.move(to_x, to_y);
            game_.frames(1);
        }
        game_.release();
        game_.frames(1);
    }
    void draw(const std::vector<Step>& path) { draw(path, path.size()); }

    /// From the panel that has just come.
    void go_on() {
        game_.seconds(panel_seconds);
        game_.click("Button_ContinueGame");
        game_.seconds(0.3);  // until the next scene hears presses
    }

    Script game_{{"OneLineSelection", "--size", "320x240"}};
};

TEST_F(OneStrokePlay, AWinIsStoredAtOnceAndToldWhenThePanelComes) {
    const auto path = steps(1, 1);
    draw(path, path.size() - 1);
    game_.click("Undo");
    game_.frames(2);
    // The finger goes on from the stroke's end.
    draw({path.end() - 2, path.end()});
    EXPECT_THAT(game_.record().ScoresList, ElementsAre());
    game_.click("Undo");
    game_.frames(2);
    draw({path.end() - 1, path.end()});
    game_.seconds(told_after);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1")) << "what is finished stays finished";
    go_on();
    EXPECT_EQ(game_.text("stageText"), "第 2 关");

    draw(steps(1, 2));
    game_.click("Home");
    game_.seconds(1);
    EXPECT_EQ(game_.text("Title/Total"), "2 / 600");
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1"));
}

TEST_F(OneStrokePlay, AStrokeBeginsWithAPressOnADot) {
    const auto path = steps(1, 1);
    const Places places = dots();
    game_.press(160, 4);  // beside the figure
    for (const Step& step : path) {
        game_.frames(1);
        game_.move(places.at(step.from).first, places.at(step.from).second);
    }
    game_.frames(1);
    game_.release();
    game_.frames(1);
    // It may still begin anywhere.
    draw({path.begin() + 1, path.end()});
    draw({path.begin(), path.begin() + 1});
    game_.seconds(told_after);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1"));
}

TEST_F(OneStrokePlay, HintsShowThreeStepsForOneAndLeaveTheStroke) {
    const auto path = steps(1, 1);
    const int count = static_cast<int>(path.size());
    for (int press = 1; press <= 4; ++press) {
        game_.click("Hint");
        game_.seconds(0.5);
        EXPECT_EQ(game_.text("hintText"), std::to_string(12 - std::min(press, (count + 2) / 3)));
    }
    game_.click("Restart");
    game_.seconds(0.5);
    EXPECT_TRUE(game_.children("Hints").size() == 1) << "the numbers are gone";
    // The figure is a ring: begun one step late, the stroke isn't the solution's.
    draw({path.begin() + 1, path.end()});
    game_.click("Hint");
    game_.frames(2);
    draw({path.begin(), path.begin() + 1});
    game_.seconds(told_after);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1"));
}

/// All 600, for whoever changes levels or rules: takes some minutes.
TEST_F(OneStrokePlay, DISABLED_AllLevelsInARow) {
    for (int world = 1; world <= OneLine_LevelData::worlds; ++world) {
        if (world > 1) open(world);
        for (int level = 1; level <= OneLine_LevelData::totalLevelsPerWorld; ++level) {
            ASSERT_EQ(game_.text("stageText"), "第 " + std::to_string(level) + " 关");
            draw(steps(world, level));
            game_.seconds(told_after);
            go_on();
        }
        game_.seconds(0.5);
    }
    EXPECT_EQ(game_.text("Title/Total"), "600 / 600");
}

}  // namespace
}  // namespace vt::one_stroke
