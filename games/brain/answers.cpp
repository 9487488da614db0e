/*
 * Turns numbers into shuffled answer texts for a question.
 */
#include "games/brain/answers.h"

#include <algorithm>

#include "engine/scene/random.h"

namespace vt::brain {

void offer(Question& question, std::vector<int> answers) {
    Random::shuffle(answers);
    // question.answers must already have room for all the numbers.
    std::transform(answers.begin(), answers.end(), question.answers.begin(),
                   [](int answer) { return std::to_string(answer); });
}

void offer(Question& question, int correctResult, std::vector<int> incorrectAnswers) {
    question.correctAnswer = std::to_string(correctResult);
    // With 7 right and 5, 6, 9 wrong, four answers get shuffled.
    incorrectAnswers.push_back(correctResult);
    offer(question, std::move(incorrectAnswers));
}

}  // namespace vt::brain
