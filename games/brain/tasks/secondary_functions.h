// The chance and the arithmetic that all tasks draw their questions with. Ranges include both ends.
#pragma once

#include <string_view>
#include <vector>

namespace vt::brain {

/// A whole number from `low` to `high`; `low` when there is none.
int uniform(int low, int high);

/// Different numbers from 1 to `maxValue`; where there are not enough, the rest are 1.
std::vector<int> CreateRandomNumbers(int numberOfElements, int maxValue);

/// Different numbers near a right answer, neither it nor 0. They stay below `maxValue`, or below its square
/// when the answer is larger.
std::vector<int> CreateRandomNumbersForWrongAnswer(int numberOfValues, int maxValue, int notRepeatValue);

/// All from 2 to the value that divide it; 1 when there is none.
std::vector<int> SearchForIntegerDivisors(int value);

struct Operation {
    int first;
    int second;
    int result;
};
/// Fits two drawn operands to "+", "-", "x" or "/": the larger comes first, products stay easy to work out,
/// and every division comes out even.
Operation CalculationAnCorrectionOperandsBasic(char operatorSymbol, int firstValue, int secondValue);

/// Whether the operators, used from left to right, lead to the result.
bool leads_to(const std::vector<int>& operands, std::string_view operators, int result);

}  // namespace vt::brain
