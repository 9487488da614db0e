#pragma once

#include <string>

namespace vt::brain {

/// What the player reads at the end of a level: one of the texts for that many stars.
std::string GetTextForPanelLevelCompleted(int currentScoreLevel, int numberIncorrAnswers,
                                          int numberQuestions);

}  // namespace vt::brain
