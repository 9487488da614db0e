#pragma once

#include <vector>

#include "games/brain/brain_games/questions.h"

namespace vt::brain_games {

/// Puts a number and wrong ones on the buttons, in any order.
void offer(Question& question, int correctResult, std::vector<int> incorrectAnswers);
/// The same with the numbers as they stand.
void offer(Question& question, std::vector<int> answers);

}  // namespace vt::brain_games
