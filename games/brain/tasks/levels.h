// How hard each level of each task is.
#pragma once

#include <array>
#include <cstddef>
#include <string_view>

namespace vt::brain {

// One character of operators is picked for each sign in a question. The maximum bounds the first
// draw of an operand; later corrections, such as multiplying up a dividend, can go beyond it.
struct OperandLevel {
    int maxValueOperand;
    std::string_view operators;
};
struct CountingPicturesLevel {
    // So many kinds are drawn, and each picture picks one of them, so fewer may turn up.
    int maxDifferentTypesOnScreen;
    int maxValueObjOnSide;
    std::string_view operators;
};
struct FlashingNumbersLevel {
    // One less than what is shown: flashing_numbers draws one more, so 3 gives four numbers.
    int totalNumbers;
    float seconds_shown;
};
struct ColorfulNumbersLevel {
    int maxValueOperand;
    int totalOperandsOnScreen;
    // Needs at least 2, as the colour asked for is picked from the second one on, and at most 4,
    // the number of colours there are.
    int differentColorsOnScreen;
};
struct GroupCountingLevel {
    int minOperandsOnScreen;
    // Includes the differing numbers: {8, 12, 3} gives 8 to 9 copies of one number and 3 of
    // another.
    int maxOperandsOnScreen;
    int numberDifferentOperandsOnScreen;
};
struct Choose2SymbolsLevel {
    int maxValueOperand;
    std::array<std::string_view, 4> pairs;  // on the left, right, upper and lower button
};

// The last row of each table serves any number outside it.
inline constexpr OperandLevel BrainGamesCalculationLevels[] = {
    {10, "+-"},   {20, "+-"}, {50, "+-x/"}, {100, "+-"}, {20, "+-x/"}, {500, "+-"},
    {1000, "+-"}, {20, "+-"}, {10, "+-"},   {10, "+-"},  {10, "+-"}};
inline constexpr OperandLevel BrainGamesChooseASymbolLevels[] = {
    {10, "+-"},   {20, "+-"},   {50, "+-x/"}, {100, "+-"},  {20, "+-x/"}, {500, "+-"},
    {1000, "+-"}, {30, "+-x/"}, {40, "+-x/"}, {50, "+-x/"}, {10, "+-"}};
inline constexpr OperandLevel BrainGamesChooseANumberLevels[] = {
    {10, "+-"},   {20, "+-"},  {10, "x/"},    {100, "+-"},    {10, "x/"}, {500, "+-"},
    {1000, "+-"}, {500, "x/"}, {500, "+-x/"}, {1000, "+-x/"}, {10, "+"}};
inline constexpr CountingPicturesLevel BrainGamesCountingPicturesLevels[] = {
    {1, 8, "+"},   {2, 8, "+"},   {3, 8, "+-"},  {1, 12, "+-"}, {2, 12, "+-"},
    {3, 12, "+-"}, {4, 12, "+-"}, {5, 12, "+-"}, {2, 12, "+-"}};
inline constexpr OperandLevel BrainGamesMovingNumbersLevels[] = {
    {20, "+"},     {100, "+-"}, {100, "+-"}, {100, "+-"},   {100, "x/"},
    {100, "+-x/"}, {100, "+-"}, {100, "x/"}, {100, "+-x/"}, {20, "+"}};
inline constexpr FlashingNumbersLevel BrainGamesFlashingNumbersLevels[] = {
    {3, 2}, {4, 2}, {5, 2}, {6, 1}, {7, 1}, {5, 2}, {6, 1}, {7, 1}, {7, 1}, {3, 2}};
inline constexpr ColorfulNumbersLevel BrainGamesColorfulNumbersLevels[] = {
    {10, 4, 2}, {10, 6, 2},  {10, 8, 2},  {20, 6, 3}, {20, 8, 3},
    {20, 8, 4}, {20, 10, 4}, {20, 12, 4}, {10, 4, 2}};
inline constexpr int BrainGamesShiningNumbersLevels[] = {2, 3, 4, 5, 6, 2};  // cells that are lit
inline constexpr OperandLevel BrainGamesMinAndMaxLevels[] = {
    {10, "+-"}, {20, "+-"}, {50, "+-"}, {100, "+-"}, {30, "+-x/"}, {50, "+-x/"}, {10, "+-"}};
inline constexpr GroupCountingLevel BrainGamesGroupCountingLevels[] = {
    {3, 5, 0},  {4, 7, 0},  {5, 10, 0}, {4, 8, 1},   {5, 8, 2}, {4, 7, 1},
    {6, 10, 2}, {8, 12, 3}, {8, 15, 4}, {11, 20, 5}, {3, 5, 0}};
inline constexpr OperandLevel BrainGamesThreeNumbersLevels[] = {
    {20, "+"}, {20, "+-"}, {100, "+"}, {20, "x/"}, {100, "+-"}, {100, "+-"}, {100, "+-x/"}, {20, "+"}};
inline constexpr OperandLevel BrainGamesEquationLevels[] = {
    {20, "+"}, {20, "+-"}, {100, "+"}, {100, "x/"}, {100, "+-"}, {100, "+-"}, {100, "+-x/"}, {20, "+"}};
// Where a pair mixes both kinds of operator, x or / stands first. Using them from left to right
// then agrees with the usual precedence; a pair such as "+x" would break that.
inline constexpr Choose2SymbolsLevel BrainGamesChoose2SymbolsLevels[] = {
    {20, {"+-", "-+", "++", "--"}},  {30, {"x/", "/x", "xx", "//"}}, {50, {"+-", "-+", "++", "--"}},
    {100, {"+-", "-+", "++", "--"}}, {30, {"x-", "/+", "x+", "/-"}}, {1, {"+-", "-+", "++", "--"}}};

// The last row is the fallback and not a level of its own, so a table of 11 rows has 10 levels.
template <class Level, std::size_t rows>
constexpr int number_of(const Level (&)[rows]) {
    return static_cast<int>(rows) - 1;
}
// Levels count from 1: with 11 rows, level 3 gets the row at index 2, while 0, -1 and 11 all get
// the last one. The row count comes from the array type, so a table must be passed as an array,
// not as a pointer.
template <class Level, std::size_t rows>
constexpr const Level& level_of(const Level (&levels)[rows], int number) {
    const bool known = number >= 1 && number < static_cast<int>(rows);
    return levels[known ? number - 1 : rows - 1];
}

}  // namespace vt::brain
