#pragma once

#include <string>

namespace vt::brain_games {

/// What the player reads at the end of a level: the text for that many stars, with what
/// took the others.
std::string GetTextForPanelLevelCompleted(int currentScoreLevel, int numberIncorrAnswers,
                                          int numberQuestions);

}  // namespace vt::brain_games
