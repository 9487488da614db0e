#pragma once

#include <vector>

#include "games/brain/tasks/questions.h"

namespace vt::brain {

/// Puts a number and wrong ones on the buttons, in any order.
void offer(Question& question, int correctResult, std::vector<int> incorrectAnswers);
/// The same with the numbers as they stand.
void offer(Question& question, std::vector<int> answers);

}  // namespace vt::brain
