/*
 * Draws operands, fits them to an operator and picks wrong answers that lie close to the right
 * one. Random picks come from shuffling a list of candidates and cutting it to length, so none
 * comes twice until the list runs out and 1 fills the rest. Nothing is kept between calls.
 */
#include "games/brain/tasks/secondary_functions.h"

#include <algorithm>
#include <numeric>

#include "engine/scene/random.h"

namespace vt::brain {
namespace {

constexpr int easy = 10;  // a larger first factor takes a second one below it

struct Window {
    int low;
    int high;
};

/// Where wrong answers look like right ones.
Window around(int answer, int maxValue) {
    constexpr int narrow = 4;
    // An answer above maxValue is bounded by the square instead: with a maxValue of 10, an answer
    // of 42 gets the window 33 to 51.
    const int bound = answer > maxValue ? maxValue * maxValue : maxValue;
    Window window;
    if (answer >= easy) {
        window = {answer - 9, std::min(answer + 9, bound)};
    } else {
        window = {std::max(answer - 5, 0), std::min(answer >= 5 ? answer + 5 : 10, bound)};
        if (answer == 0) ++window.high;
    }
    // Too few candidates would be left: answer 3 with maxValue 4 gives 0 to 4, and without 0 and 3
    // that is three numbers. The wider window, here 0 to 12, disregards the bound.
    if (window.high - window.low <= narrow) window = {std::max(answer - 9, 0), answer + 9};
    return window;
}

}  // namespace

int uniform(int low, int high) {
    return high < low ? low : Random::range(low, high + 1);
}

std::vector<int> CreateRandomNumbers(int numberOfElements, int maxValue) {
    std::vector<int> numbers(std::max(maxValue, 1));
    std::iota(numbers.begin(), numbers.end(), 1);
    Random::shuffle(numbers);
    numbers.resize(numberOfElements, 1);
    return numbers;
}

std::vector<int> CreateRandomNumbersForWrongAnswer(int numberOfValues, int maxValue, int notRepeatValue) {
    const Window window = around(notRepeatValue, maxValue);
    std::vector<int> numbers;
    for (int number = window.low; number <= window.high; ++number)
        if (number != notRepeatValue && number != 0) numbers.push_back(number);
    Random::shuffle(numbers);
    numbers.resize(numberOfValues, 1);
    return numbers;
}

std::vector<int> SearchForIntegerDivisors(int value) {
    std::vector<int> divisors;
    for (int divisor = 2; divisor <= value; ++divisor)
        if (value % divisor == 0) divisors.push_back(divisor);
    // Values below 2 end here, so the list is never empty.
    if (divisors.empty()) divisors.push_back(1);
    return divisors;
}

Operation CalculationAnCorrectionOperandsBasic(char operatorSymbol, int firstValue, int secondValue) {
    const bool multiplies = operatorSymbol == 'x' || operatorSymbol == '/';
    // Has to come before the operands are sorted: 12 and 30 for a division become, say, 12 and 7,
    // and then 84 / 7 = 12.
    if (multiplies && firstValue > easy) secondValue = uniform(1, easy - 1);
    const auto [smaller, larger] = std::minmax(firstValue, secondValue);
    switch (operatorSymbol) {
        case '-':
            return {larger, smaller, larger - smaller};
        case 'x':
            return {firstValue, secondValue, firstValue * secondValue};
        case '/':
            return {larger * smaller, smaller, larger};
        default:
            return {firstValue, secondValue, firstValue + secondValue};
    }
}

// There is no precedence: 2 + 3 x 4 makes 20. For 7 / 2 x 4 the fraction goes 7/1, 7/2, 28/2,
// which equals 14. It needs one operand more than operators; a division by 0 leaves `below` at 0,
// and the result is false.
bool leads_to(const std::vector<int>& operands, std::string_view operators, int result) {
    // As a fraction: what doesn't come out even leads nowhere else.
    int above = operands.front();
    int below = 1;
    for (std::size_t i = 0; i < operators.size(); ++i) {
        const int operand = operands[i + 1];
        if (operators[i] == '+') above += operand * below;
        if (operators[i] == '-') above -= operand * below;
        if (operators[i] == 'x') above *= operand;
        if (operators[i] == '/') below *= operand;
    }
    return below != 0 && above == result * below;
}

}  // namespace vt::brain
