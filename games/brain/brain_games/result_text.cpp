/*
 * Takes a closing text for the number of stars and writes the counts of right answers and of
 * questions into its blanks.
 */
#include "games/brain/brain_games/result_text.h"

#include "games/brain/brain_games/secondary_functions.h"
#include "games/brain/brain_games/strings_for_tasks.h"

namespace vt::brain_games {
namespace {

// The text has to contain the blank: without it find gives npos, and replace throws.
void fill_in(std::string& text, std::string_view blank, int number) {
    text.replace(text.find(blank), blank.size(), std::to_string(number));
}

}  // namespace

std::string GetTextForPanelLevelCompleted(int currentScoreLevel, int numberIncorrAnswers,
                                          int numberQuestions) {
    const auto stars = currentScoreLevel;
    const auto choice = uniform(currentScoreLevel, 5);
    // A copy, so the table keeps its blanks.
    std::string text(BrainGamesStringsForTasks::GuideTextStarAnswer[stars][choice]);
    fill_in(text, "{DCorrAnswers}", numberQuestions - numberIncorrAnswers);
    fill_in(text, "{DQuestions}", numberQuestions);
    return text;
}

}  // namespace vt::brain_games
