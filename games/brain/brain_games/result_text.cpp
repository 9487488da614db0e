#include "games/brain/brain_games/result_text.h"

#include <algorithm>

#include "games/brain/brain_games/tasks.h"

namespace vt::brain_games {
namespace {

void fill_in(std::string& text, std::string_view blank, int number) {
    text.replace(text.find(blank), blank.size(), std::to_string(number));
}

}  // namespace

std::string GetTextForPanelLevelCompleted(int currentScoreLevel, int numberIncorrAnswers,
                                          int numberQuestions) {
    // The mistakes alone would have left so many stars; time took the others.
    const int left_by_mistakes = std::max(most_stars - numberIncorrAnswers, currentScoreLevel);
    std::string text(BrainGamesStringsForTasks::GuideTextStarAnswer[currentScoreLevel][left_by_mistakes]);
    fill_in(text, "{DCorrAnswers}", numberQuestions - numberIncorrAnswers);
    fill_in(text, "{DQuestions}", numberQuestions);
    return text;
}

}  // namespace vt::brain_games
