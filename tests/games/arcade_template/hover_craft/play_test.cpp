// Plays the hover craft through the real program.
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Each test gets a program of its own, run for a second before the body so that the title is up.
// The checks that all tests share sit in the destructor: a clean log and exit code 0.
class MagluntPlay : public testing::Test {
  protected:
    MagluntPlay() { game_.seconds(1); }
    ~MagluntPlay() override {
        EXPECT_THAT(game_.log(), Not(HasSubstr("error: ")));
        EXPECT_EQ(game_.end(), 0);
    }

    /// Nobody steers, until the result comes; gives the points.
    std::string fly_to_the_end() {
        // Looks once a game second, at most 120 times, so a run that doesn't end fails the next
        // line instead of hanging.
        for (int i = 0; i < 120 && !game_.shows("UGUI_Settlement"); ++i) game_.seconds(1);
        EXPECT_TRUE(game_.shows("UGUI_Settlement"));
        game_.seconds(2);
        return game_.text("Score");
    }

    Script game_{{"Maglunt", "--size", "400x300", "--seed", "5"}};
};

TEST_F(MagluntPlay, EachRunIsRecordedOnceAndTheNextFliesAtTheChosenSpeed) {
    game_.click("Play");
    const std::string first = fly_to_the_end();
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(first));
    game_.click("Button_ContinueGame");
    game_.seconds(1);
    game_.click("Restart2");
    game_.seconds(0.5);
    EXPECT_FALSE(game_.shows("Play"));
    game_.seconds(1.2);
    // Only 1.7 seconds have gone since Restart2, less than the two that the first pack takes at
    // 15, so points here mean a faster craft.
    EXPECT_NE(game_.text("Score"), "0") << "at 15 the first pack takes two seconds";
    const std::string second = fly_to_the_end();
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(first, second));
}

TEST_F(MagluntPlay, TheWayBackFromTheCraftsLeadsToTheTitle) {
    game_.click("Characters");
    game_.seconds(1);
    EXPECT_FALSE(game_.shows("Play"));
    game_.click("Close");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("Play"));
}

}  // namespace
}  // namespace vt
