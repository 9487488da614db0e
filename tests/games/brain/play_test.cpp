// Plays levels through the program's own input: reads the questions, works them out and presses the answers.
#include <fstream>
#include <sstream>

#include "tests/app/script.h"

namespace vt::brain {
namespace {

using testing::HasSubstr;

/// A button with the right answer to "7 + 5 = ?", or with a wrong one.
std::string find_button(Script& game, bool right) {
    // Reads only the two numbers and the symbol, and stops before the "= ?". Whatever isn't '-' is
    // taken for a plus, so this suits questions that add or subtract.
    std::istringstream line(game.text("SimpleScreen/Text"));
    int first = 0;
    int second = 0;
    char symbol = 0;
    line >> first >> symbol >> second;
    const std::string answer = std::to_string(symbol == '-' ? first - second : first + second);
    // Returns the first button that shows the answer, or with right false the first that shows
    // something else.
    for (const char* button : {"btLeft", "btRight", "btUp", "btDown"})
        if ((game.text(std::string(button) + "/Text") == answer) == right) return button;
    ADD_FAILURE() << "no button for " << line.str();
    return "btLeft";
}

void press(Script& game, const std::string& button) {
    game.click(button);
    game.frames(20);  // a new screen takes no press at once
}

void open_levels(Script& game) {
    game.seconds(1);
    press(game, "MainMenu/Card/Buttons/Play");
    press(game, "TaskList/Tasks/Row/Calculation");
}

// Goes through the practice panel to the first question; the 2.6 seconds cover the countdown,
// which has to end before an answer counts.
void start_level(Script& game, const std::string& level) {
    press(game, level);
    game.seconds(0.5);
    press(game, "panelTraining/Start");
    game.seconds(2.6);
}

void answer(Script& game, int questions, bool right) {
    for (int i = 0; i < questions; ++i) {
        press(game, find_button(game, right));
        // Lets the next question come, as find_button has to read the new one.
        game.seconds(0.4);
    }
}

std::string stored(const Script& game) {
    std::ifstream file(game.data() / "preferences.json");
    std::string text(std::istreambuf_iterator<char>(file), {});
    // Without spaces and line breaks a test can look for a key and its value however the file is
    // laid out.
    std::erase_if(text, [](char c) { return c == ' ' || c == '\n'; });
    return text;
}

TEST(BrainGamesPlay, TenRightAnswersWinFiveStarsThatOutliveTheProgram) {
    Script game({"BrainGames", "--size", "320x240"});
    open_levels(game);
    press(game, "levelsList/Level2");  // locked
    EXPECT_FALSE(game.shows("GameScreen"));
    start_level(game, "levelsList/Level1");
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "1/10");
    answer(game, 10, true);
    EXPECT_THAT(game.text("txt_levelCompleted"), HasSubstr("10个测试问题中的10个"));
    game.seconds(1);
    EXPECT_THAT(stored(game), HasSubstr(R"("Key_Calculation.Level_1_TotalPoints":5)"));

    // A second program on the first one's data folder has to learn from what was stored there that
    // Level2 is open; in the first, a press on it did nothing.
    Script later({"BrainGames", "--size", "320x240", "--data", game.data().string()});
    open_levels(later);
    press(later, "levelsList/Level2");
    EXPECT_TRUE(later.shows("panelTraining"));
}

TEST(BrainGamesPlay, AnEquationTakesTwoPressesAlsoOfOneButton) {
    Script game({"BrainGames", "--size", "320x240", "--seed", "2"});
    game.seconds(1);
    press(game, "MainMenu/Card/Buttons/Play");
    press(game, "Equation");
    start_level(game, "levelsList/Level1");
    const std::string number = game.text("btLeft/Text");
    game.click("btLeft");
    game.frames(5);
    // The first press fills the first place and leaves the second empty; the same button may then
    // fill that one too.
    EXPECT_THAT(game.text("SimpleScreen/Text"), testing::StartsWith(number + " + [ ] = "));
    game.click("btLeft");
    game.frames(5);
    EXPECT_THAT(game.text("SimpleScreen/Text"), testing::StartsWith(number + " + " + number + " = "));
    game.seconds(0.4);
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "2/10");
}

TEST(BrainGamesPlay, WrongAnswersCostStarsAndTheNextLevelOpensAllTheSame) {
    Script game({"BrainGames", "--size", "320x240"});
    open_levels(game);
    start_level(game, "levelsList/Level1");
    answer(game, 6, false);
    answer(game, 4, true);
    EXPECT_THAT(game.text("txt_levelCompleted"), HasSubstr("10个测试问题中的4个"));
    game.seconds(1);
    // Four right answers of ten earn 0 stars, yet finishing the level is enough to open Level2.
    EXPECT_THAT(stored(game), HasSubstr(R"("Key_Calculation.Level_1_TotalPoints":0)"));
    press(game, "panelLevelCompleted/Back");
    press(game, "levelsList/Level2");
    EXPECT_TRUE(game.shows("panelTraining"));
}

// The wrong answer in Level1 costs one star, leaving 4. Level2 must begin at 1/10 and earn 5, so
// neither the count nor the mistake carries over.
TEST(BrainGamesPlay, ANewLevelCountsAnew) {
    Script game({"BrainGames", "--size", "320x240"});
    open_levels(game);
    start_level(game, "levelsList/Level1");
    answer(game, 1, false);
    answer(game, 9, true);
    EXPECT_THAT(game.text("txt_levelCompleted"), HasSubstr("10个测试问题中的9个"));
    press(game, "panelLevelCompleted/Back");
    start_level(game, "levelsList/Level2");
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "1/10");
    answer(game, 10, true);
    game.seconds(1);
    EXPECT_THAT(stored(game), HasSubstr(R"("Key_Calculation.Level_1_TotalPoints":4)"));
    EXPECT_THAT(stored(game), HasSubstr(R"("Key_Calculation.Level_2_TotalPoints":5)"));
}

// Play lasts 34 + 27 = 61 seconds, which passes both limits and leaves 5 - 2 = 3 stars. The 40
// seconds go by with the help open, and the 2.6 are the countdown that follows it.
TEST(BrainGamesPlay, TimeTakesAStarAfter33AndAfter60SecondsButNoneDuringHelp) {
    Script game({"BrainGames", "--size", "320x240"});
    open_levels(game);
    start_level(game, "levelsList/Level1");
    game.seconds(34);
    press(game, "Parts/Help");
    game.seconds(40);
    press(game, "panelTraining/Start");
    game.seconds(2.6 + 27);
    answer(game, 10, true);
    game.seconds(1);
    EXPECT_THAT(stored(game), HasSubstr(R"("Key_Calculation.Level_1_TotalPoints":3)"));
}

TEST(BrainGamesPlay, AnswersCountFromTheFirstQuestionOnAndOneCountsOnce) {
    Script game({"BrainGames", "--size", "320x240"});
    open_levels(game);
    press(game, "levelsList/Level1");
    EXPECT_FALSE(game.shows("btLeft")) << "practice is only looked at";
    press(game, "panelTraining/Start");
    game.click("btLeft");
    game.seconds(2);
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "0/10") << "nothing cuts the countdown short";
    game.seconds(0.5);
    const std::string right = find_button(game, true);
    // While the host has stopped the game the click must not count, so 1/10 still shows after play
    // goes on.
    game.say("GameStopOrPlay 0");
    game.click(right);
    game.frames(2);
    game.say("GameStopOrPlay 1");
    game.seconds(0.5);
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "1/10") << "nothing counts while the host holds it";
    game.click(right);
    game.click(right);
    game.frames(22);
    const Seen pressed = *game.find(right);
    // Goes down before the next question and is lifted after it; a press belongs to the moment at
    // which it began, so the count stays at 2/10.
    game.press(pressed.x, pressed.y);
    game.frames(8);
    game.release();
    game.seconds(0.5);
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "2/10")
        << "a press before the next question isn't for it";
    const Seen held = *game.find(find_button(game, false));
    // Holds a wrong button while the right one is pressed. If lifting it counted, the number would
    // move past 3/10 and the ten right answers at the end would be spoiled.
    game.press(held.x, held.y, 1);
    answer(game, 1, true);
    game.release(1);
    game.seconds(0.5);
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "3/10") << "nor is one that another finger held";
    answer(game, 8, true);
    EXPECT_THAT(game.text("txt_levelCompleted"), HasSubstr("10个测试问题中的10个"));
}

TEST(BrainGamesPlay, ATapThatComesTooEarlyCostsNoOther) {
    Script game({"BrainGames", "--size", "320x240"});
    open_levels(game);
    start_level(game, "levelsList/Level1");
    game.click(find_button(game, true));
    game.frames(20);
    // After 20 frames the first question is still up, so this press is too early; 8 frames later
    // the second has come, and the same button must work at once.
    game.click("btUp");
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "1/10");
    game.frames(8);
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "2/10");
    game.click("btUp");
    game.seconds(0.5);
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "3/10");
}

TEST(BrainGamesPlay, HelpAndBackStopWhatWasGoingOn) {
    Script game({"BrainGames", "--size", "320x240"});
    open_levels(game);
    start_level(game, "levelsList/Level1");
    answer(game, 3, true);
    press(game, "Parts/Help");
    game.frames(1);
    press(game, "Parts/Help");  // nothing to help with during practice
    game.seconds(0.5);
    press(game, "panelTraining/Start");
    game.seconds(1);
    // Pressed during the countdown: the 1 second before and the 1.6 after make up the 2.6 that
    // start_level waits. Three answers were given, so 4/10 must show.
    press(game, "Parts/Help");
    game.seconds(1.6);
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "4/10");

    press(game, find_button(game, true));
    // Leaves while the next question is still due; a second later the game screen must not have
    // come back.
    press(game, "Parts/Back");  // before the next question comes
    game.seconds(1);
    EXPECT_FALSE(game.shows("GameScreen"));
    // The four answers given before leaving are dropped, so the level starts from its first
    // question again.
    start_level(game, "levelsList/Level1");
    EXPECT_EQ(game.text("txt_currenLevelNumberInGame"), "1/10");
}

}  // namespace
}  // namespace vt::brain
