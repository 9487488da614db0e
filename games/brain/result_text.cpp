/*
 * Picks one of the texts for the stars reached and puts the player's numbers into its blanks.
 */
#include "games/brain/result_text.h"

#include "games/brain/strings_for_tasks.h"
#include "games/brain/tasks/secondary_functions.h"

namespace vt::brain {
namespace {

// The blank must occur in the text: otherwise find returns npos and replace throws
// std::out_of_range.
void fill_in(std::string& text, std::string_view blank, int number) {
    text.replace(text.find(blank), blank.size(), std::to_string(number));
}

}  // namespace

std::string GetTextForPanelLevelCompleted(int currentScoreLevel, int numberIncorrAnswers,
                                          int numberQuestions) {
    const auto choice = uniform(currentScoreLevel, 5);
    std::string text(BrainGamesStringsForTasks::GuideTextStarAnswer[currentScoreLevel][choice]);
    // With 10 questions and 3 wrong answers this shows 7.
    fill_in(text, "{DCorrAnswers}", numberQuestions - numberIncorrAnswers);
    fill_in(text, "{DQuestions}", numberQuestions);
    return text;
}

}  // namespace vt::brain
