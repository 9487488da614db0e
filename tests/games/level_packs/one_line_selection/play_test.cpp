// Draws figures through the program's own input, and goes on from each result to the next level.
#include <map>

#include "games/level_packs/one_line_selection/one_line_stroke.h"
#include "tests/app/script.h"
#include "tests/engine/engine_fixture.h"

namespace vt::one_line {
namespace {

using testing::ElementsAre;

constexpr double panel_seconds = 1.85;  // until the result has grown

// Loading needs an engine for the assets; an invisible one lives just as long as this call.
std::vector<Step> steps(int world, int level) {
    const Engine engine({.visible = false, .assets = paths::assets});
    return solution(OneLine_LevelData::load(world, level));
}

/// A way that ends although edges are open.
std::vector<Step> dead_end(int world, int level) {
    const Engine engine({.visible = false, .assets = paths::assets});
    const Stroke fresh(OneLine_LevelData::load(world, level));
    // Tries each dot as a beginning and goes on to the last target offered until none is left. The
    // first way that leaves edges open is returned; if all of them happen to win, the result is
    // empty, which the caller has to check.
    for (const int begin : fresh.dots()) {
        Stroke stroke = fresh;
        stroke.begin_at(begin);
        std::vector<Step> path;
        while (!stroke.targets().empty()) {
            const int from = stroke.dot(), to = stroke.targets().back();
            stroke.reach(to);
            path.push_back({.from = from, .to = to});
        }
        if (!stroke.complete()) return path;
    }
    return {};
}

// Each test starts the program anew and stands in level 1 of world 1.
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
        // The figure has other children too; those whose names are not "Dot" and a number are
        // passed over.
        for (const Seen& part : game_.children("Figure"))
            if (int dot = 0; std::sscanf(part.name.c_str(), "Dot%d", &dot) == 1)
                found[dot] = {part.x, part.y};
        return found;
    }

    /// Runs along the first steps without lifting the finger.
    void draw(const std::vector<Step>& path, std::size_t count) {
        // Places are read once, before the press, so the figure must not move during the stroke.
        // The path must not be empty, and count must not exceed its size.
        const Places places = dots();
        const auto [x, y] = places.at(path.front().from);
        game_.press(x, y);
        game_.frames(1);
        for (std::size_t i = 0; i < count; ++i) {
            const auto [to_x, to_y] = places.at(path[i].to);
            game_.move(to_x, to_y);
            // A frame for each move, so that the program sees the finger at every dot and not just
            // at the last.
            game_.frames(1);
        }
        game_.release();
        game_.frames(1);
    }
    void draw(const std::vector<Step>& path) { draw(path, path.size()); }

    void go_on() {
        // The button can be clicked only when the result panel has finished growing.
        game_.seconds(panel_seconds);
        game_.click("Button_ContinueGame");
        game_.frames(6);
    }

    Script game_{{"OneLineSelection", "--size", "320x240"}};
};

// Leaves out the last step, takes one more back and then draws the last two: the level counts with
// the step that completes it, before any panel shows. Undoing and completing it again must not add
// a second entry.
TEST_F(OneStrokePlay, AWinCountsAtOnceAndOnce) {
    const auto path = steps(1, 1);
    draw(path, path.size() - 1);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre());
    game_.click("Undo");
    game_.frames(2);
    // The finger goes on from the stroke's end.
    draw({path.end() - 2, path.end()});
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1"));
    game_.click("Undo");
    game_.frames(2);
    draw({path.end() - 1, path.end()});
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1")) << "what is finished stays finished";
    go_on();
    EXPECT_EQ(game_.text("stageText"), "第 2 关");

    draw(steps(1, 2));
    // Leaving early must not cost the win, since it was recorded with the last step.
    game_.click("Home");  // before the panel has come
    game_.seconds(1);
    EXPECT_EQ(game_.text("Title/Total"), "2 / 600");
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1", "2"));
}

TEST_F(OneStrokePlay, HintsShowThreeStepsForOne) {
    const int count = static_cast<int>(steps(1, 1).size());
    for (int press = 1; press <= 4; ++press) {
        game_.click("Hint");
        game_.seconds(0.5);
        // A hint covers three steps, so a figure needs its steps divided by 3, rounded up. With 5
        // steps that is (5 + 2) / 3 = 2: of 12 hints 11 and then 10 are left, and further presses
        // cost nothing.
        EXPECT_EQ(game_.text("hintText"), std::to_string(12 - std::min(press, (count + 2) / 3)));
    }
    game_.click("Restart");
    game_.seconds(0.5);
    // What is left is the one child that is no number.
    EXPECT_TRUE(game_.children("Hints").size() == 1) << "the numbers are gone";
}

TEST_F(OneStrokePlay, AHintTakesBackWhatLeadsAstray) {
    const auto path = steps(1, 1);
    // The figure is a ring: begun one step late, it can't follow the numbers.
    draw({path.begin() + 1, path.end()}, 2);
    // Takes the wrong stroke back as a whole; otherwise the drawing below could not begin at the
    // first dot.
    game_.click("Hint");
    game_.seconds(0.5);
    draw(path, 2);
    game_.click("Hint");  // the stroke is on its way and stays
    game_.seconds(0.5);
    // Draws from the third step on, which wins only if the second hint has left the first two in
    // place.
    draw({path.begin() + 2, path.end()});
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1"));
}

// Holding the button repeats the undo until nothing is left. The proof is a new stroke that begins
// one dot later and closes the ring with the first step; had any step stayed, the stroke would
// have to go on from its old end.
TEST_F(OneStrokePlay, UndoHeldDownTakesTheWholeStrokeBack) {
    const auto path = steps(1, 1);
    draw(path, path.size() - 1);
    const Seen undo = game_.find("Undo").value();
    game_.press(undo.x, undo.y);
    game_.seconds(1.5);
    game_.release();
    game_.frames(2);
    // The figure is a ring: only a new stroke may begin elsewhere.
    draw({path.begin() + 1, path.end()});
    draw({path.begin(), path.begin() + 1});
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1"));
}

TEST_F(OneStrokePlay, AForbiddenWayIsRefusedAndChangesNothing) {
    const auto path = steps(1, 1);
    const auto [x, y] = dots().at(path[0].from);
    const auto [on_x, on_y] = dots().at(path[0].to);
    game_.press(x, y);
    game_.frames(1);
    game_.move(on_x, on_y);
    game_.frames(2);
    EXPECT_FALSE(game_.shows("Refusal"));
    // Halfway back along the edge just drawn, which may not be crossed again.
    game_.move((x + on_x) / 2, (y + on_y) / 2);
    game_.frames(2);
    EXPECT_TRUE(game_.shows("Refusal")) << "back over a line that is drawn";
    game_.move(on_x, on_y);
    game_.seconds(1);
    EXPECT_FALSE(game_.shows("Refusal"));
    game_.release();
    game_.frames(1);
    // The finger was lifted after one valid step. Drawing the rest from there wins, so the refusal
    // has neither removed that step nor added one.
    draw({path.begin() + 1, path.end()});
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("1"));
}

TEST_F(OneStrokePlay, ADeadEndIsNamedUntilAStepIsTakenBack) {
    // The fixture has opened level 1, so the way to another level leads through the start page.
    game_.click("Home");
    game_.seconds(1);
    open(1, 4);
    const std::vector<Step> path = dead_end(1, 4);
    // Without a way to get stuck the test would prove nothing, so it stops here.
    ASSERT_FALSE(path.empty());
    draw(path);
    // The notice comes after a while and not with the last step, hence the long wait.
    game_.seconds(5);
    EXPECT_TRUE(game_.shows("DeadEnd"));
    game_.click("Undo");
    game_.frames(2);
    EXPECT_FALSE(game_.shows("DeadEnd"));
}

/// All 600, for whoever changes levels or rules: takes some minutes.
TEST_F(OneStrokePlay, DISABLED_AllLevelsInARow) {
    for (int world = 1; world <= OneLine_LevelData::worlds; ++world) {
        // World 1 is open already. After a world's last level the program is back at the start
        // page, so the others must be opened from there.
        if (world > 1) open(world);
        for (int level = 1; level <= OneLine_LevelData::totalLevelsPerWorld; ++level) {
            // Stops at the first wrong level, as all that follow would be drawn on the wrong
            // figure.
            ASSERT_EQ(game_.text("stageText"), "第 " + std::to_string(level) + " 关");
            draw(steps(world, level));
            go_on();
        }
        game_.seconds(0.5);
    }
    EXPECT_EQ(game_.text("Title/Total"), "600 / 600");
}

}  // namespace
}  // namespace vt::one_line
