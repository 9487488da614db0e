// Plays a tune on the line, through the program's own input; then lets all notes fall.
#include <cmath>
#include <map>

#include "games/chrome_hosted/piano_game/piano_game_melodies.h"
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

// Serves both as the melody's number and as the number in the name of its list option.
constexpr int birthday = 1;

class PianoGamePlay : public testing::Test {
  protected:
    // The tune is chosen before the start. Tests count their time from the end of this method, so
    // further frames here would shift every note that is played by the clock.
    void SetUp() override {
        game_.seconds(2);
        game_.click("chooseList1");
        game_.seconds(0.5);
        game_.click("Option" + std::to_string(birthday));
        game_.seconds(0.5);
        game_.click("startGame");
        game_.frames(2);
    }
    Script game_{{"PianoGame", "--size", "400x300"}};
};

TEST_F(PianoGamePlay, WhoeverPlaysOnTheLineWins) {
    std::map<std::string, Seen> keys;
    for (const Seen& seen : game_.children("Keyboard")) keys[seen.name] = seen;
    const std::vector<piano_game::Note> tune = piano_game::melody(birthday);
    int frame = 0;
    float beats = 0;
    // The game goes through the tune twice, so beats runs on over both rounds.
    for (int time = 0; time < 2; ++time)
        for (const piano_game::Note& note : tune) {
            // The first one has 670 units to fall, the others come 400 a beat later.
            const int due = static_cast<int>(std::lround((670 + beats * 400) / 286 * 60));
            // Each due frame is counted from the start, so rounding errors don't add up. The first
            // is 670 / 286 * 60 = 140.56, so 141; a beat later means about 84 frames more.
            game_.frames(due - frame);
            frame = due;
            game_.tap(keys[note.name].x, keys[note.name].y + 20);
            beats += note.beats;
        }
    // The score begins at 100 and a note gives at most 10; with 25 notes played twice this asks
    // for more than 400, over 6 a note.
    EXPECT_GT(std::atoi(game_.text("value1").c_str()), 100 + 6 * static_cast<int>(2 * tune.size()));
    game_.frames(2);
    EXPECT_EQ(game_.text("value2"), std::to_string(2 * tune.size()));
    game_.seconds(10);
    ASSERT_TRUE(game_.shows("PanelResult"));
    // The record must hold the same score that the result panel shows.
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(game_.text("bureauScore")));
    EXPECT_EQ(game_.text("gameState/2/Word"), "过关了");
    game_.click("continueGame");
    game_.seconds(2);
    EXPECT_THAT(game_.text("chooseList1/Caption"), testing::HasSubstr("两只老虎")) << "the next tune";
    // The stars stand in the list's options, so it has to be opened again to read them.
    game_.click("chooseList1");
    game_.seconds(0.5);
    EXPECT_THAT(game_.text("Option" + std::to_string(birthday) + "/Text"), testing::HasSubstr("★★★★"));
}

TEST_F(PianoGamePlay, TheTuneWaitsForItsFirstNoteSoThatNobodyLosesPointsAtOnce) {
    // Far longer than the 2.3 seconds that the first note needs to fall, yet no points are gone.
    game_.seconds(8);
    EXPECT_EQ(game_.text("value1"), "100");
    game_.click("SOL3");
    game_.frames(2);
    EXPECT_EQ(game_.text("value1"), "110");
    game_.click("SOL3");  // the finger bounced: the next note is still to come
    game_.frames(2);
    EXPECT_EQ(game_.text("value2"), "1");
}

TEST_F(PianoGamePlay, AWrongKeyIsEarlyOnlyForANoteInView) {
    // By now the first note has come down and waits, so the keys are tried against a tune that
    // stands still.
    game_.seconds(3);
    // Presses a key and gives the words that float up two frames later.
    const auto said = [&](const std::string& key) {
        game_.seconds(1.5);
        game_.click(key);
        game_.frames(2);
        return game_.text("FloatingText");
    };
    EXPECT_EQ(said("LA4"), "按错了") << "the tune has no such note";
    EXPECT_EQ(said("SOL4"), "按错了") << "still above the screen";
    EXPECT_EQ(said("LA3"), "早了");
}

TEST_F(PianoGamePlay, WhoeverBangsOnTheKeysSoonComesToTheEndButHasNotPassed) {
    std::map<std::string, Seen> keys;
    for (const Seen& seen : game_.children("Keyboard")) keys[seen.name] = seen;
    // The bound keeps the test from hanging if the summary never comes.
    for (int round = 0; round < 20 && !game_.shows("Summary"); ++round) {
        for (const char* key : {"SOL3", "LA3", "SI3", "DO4", "RE4", "MI4", "FA4", "SOL4"})
            game_.tap(keys[key].x, keys[key].y + 20);
        game_.seconds(0.4);
    }
    ASSERT_TRUE(game_.shows("Summary"));
    // The result panel follows the summary only after a while.
    game_.seconds(2.8);
    ASSERT_TRUE(game_.shows("PanelResult"));
    EXPECT_EQ(game_.text("gameState/1/Word"), "再试一次");
}

TEST_F(PianoGamePlay, TwentyMissedNotesLose) {
    // Has to cover the wait for the first note as well as the twenty misses.
    game_.seconds(32);
    ASSERT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

}  // namespace
}  // namespace vt
