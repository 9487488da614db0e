// Plays a tune on the line, through the program's own input; bangs on the keys; lets all notes fall.
#include <cmath>
#include <map>

#include "games/chrome_hosted/piano/melodies.h"
#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

// Picks both the option in the list and the melody that the test plays, so the two must be
// numbered alike.
constexpr int birthday = 1;

class PianoGamePlay : public testing::Test {
  protected:
    void SetUp() override {
        game_.seconds(2);
        game_.click("chooseList1");
        game_.seconds(0.5);
        game_.click("Option" + std::to_string(birthday));
        game_.seconds(0.5);
        game_.click("startGame");
        game_.frames(2);
        for (const Seen& seen : game_.children("Keyboard")) keys_[seen.name] = seen;
    }
    void tap(const std::string& key) { game_.tap(keys_[key].x, keys_[key].y + 20); }

    Script game_{{"PianoGame", "--size", "400x300"}};
    std::map<std::string, Seen> keys_;
};

TEST_F(PianoGamePlay, WhoeverPlaysOnTheLineWinsPoints) {
    const std::vector<piano::Note> tune = piano::melody(birthday);
    // The two frames that SetUp runs after the click on startGame.
    int frame = 2;
    float beats = 0;
    // The tune comes twice and beats runs on, so the second round follows without a gap.
    for (int time = 0; time < 2; ++time)
        for (const piano::Note& note : tune) {
            // The first one has 1000 units to fall, the others come 400 a beat later.
            const int due = static_cast<int>(std::lround((1000 + beats * 400) / 286 * 60));
            // due is worked out from the start, so rounding doesn't add up from note to note. The
            // first is due at 1000 / 286 * 60, frame 210, which is 208 frames from here; a beat
            // later it is frame 294.
            game_.frames(due - frame);
            frame = due;
            tap(note.name);
            beats += note.beats;
        }
    // 100 points are there at the start. The 25 notes, played twice, must bring more than 6 each
    // on average, so more than 400 in all.
    EXPECT_GT(std::atoi(game_.text("value1").c_str()), 100 + 6 * static_cast<int>(2 * tune.size()));
    game_.seconds(2);
    ASSERT_TRUE(game_.shows("PanelResult"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(game_.text("bureauScore")));
}

TEST_F(PianoGamePlay, NotesPlayedFarTooEarlyBringNothingAndTheTuneEndsByItsClock) {
    game_.seconds(0.3);  // a tap right after the start isn't heard
    for (int round = 0; round < 16; ++round) {
        for (const char* key : {"SOL3", "LA3", "SI3", "DO4", "RE4", "MI4", "FA4", "SOL4"}) tap(key);
        game_.seconds(0.4);
    }
    // Falling notes would be counted here too, so 27 means that the early taps have removed them.
    EXPECT_EQ(game_.children("Keyboard").size(), 27u) << "25 keys, their ground and the line are left";
    // By the sum in the test above, two rounds of 13.5 beats take (1000 + 27 * 400) / 286, about
    // 41.3 seconds. Although no note is left, the result may not come before the tune is over.
    game_.seconds(33.7);
    EXPECT_FALSE(game_.shows("PanelResult"));
    game_.seconds(2);
    ASSERT_TRUE(game_.shows("PanelResult"));
    EXPECT_TRUE(game_.shows("gameState/2")) << "passed";
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("100"));
}

TEST_F(PianoGamePlay, TwentyMissedNotesLose) {
    game_.seconds(18);
    // A missed note costs 5 of the 100 points, so 19 have been missed by now and the twentieth
    // ends the game.
    EXPECT_EQ(game_.text("value1"), "5");
    game_.seconds(2);
    ASSERT_TRUE(game_.shows("PanelResult"));
    EXPECT_TRUE(game_.shows("gameState/1"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

}  // namespace
}  // namespace vt
