/*
 * Holds the table of all tasks and looks one up by name. An entry ties the texts of a task to its
 * layout, its number of levels and the function that makes its questions, so the rest of the game
 * can work from a Task without knowing which one it is.
 */
#include "games/brain/brain_games/tasks.h"

#include <algorithm>

#include "games/brain/brain_games/levels.h"

namespace vt::brain_games {

// The array is made at the first call and lives until the program ends, so spans and pointers into
// it stay valid.
std::span<const Task> tasks() {
    using Texts = BrainGamesStringsForTasks;
    // The numbers of levels are taken from the level tables, so a level added there counts here
    // without a change. The rules give the player worked examples, such as 4 - 4 + 1 = 1 for "-+",
    // and these have to agree with how the task is judged.
    static const Task all[] = {
        {Texts::Calculate, "加减运算", "Calculation", 10, "SimpleScreen",
         number_of(BrainGamesCalculationLevels), calculation, "算一算，按下正确的得数。\n例如 6+2，就按 8。"},
        {Texts::ChooseASymbol, "选择符号", "ChooseASymbol", 10, "SimpleScreen",
         number_of(BrainGamesChooseASymbolLevels), choose_a_symbol,
         "问号处该填哪个符号？\n例如 2 ? 3=5，就按“+”。"},
        {Texts::ChooseANumber, "选择数字", "ChooseANumber", 10, "SimpleScreen",
         number_of(BrainGamesChooseANumberLevels), choose_a_number,
         "问号处该填哪个数字？\n例如 3+?=5，就按 2。"},
        {Texts::CountingPictures, "图片计数", "CountingPictures", 8, "TwoMatrix3x4AndTextSymbolScreen",
         number_of(BrainGamesCountingPicturesLevels), counting_pictures,
         "数一数两边各有几个，再算出得数。\n3 个苹果加 4 个苹果，就按 7。"},
        {Texts::MovingNumbers, "移动数字", "MovingNumbers", 9, "MovingNumberScreen",
         number_of(BrainGamesMovingNumbersLevels), moving_numbers,
         "算出飘动的题目。\n减法和除法，大的数在前。"},
        {Texts::FlashingNumbers, "闪烁数字", "FlashingNumbers", 9, "SimpleScreen",
         number_of(BrainGamesFlashingNumbersLevels), flashing_numbers,
         "数字一个一个闪过，边看边加，\n最后按下总和。"},
        {Texts::ColorfulNumbers, "彩色数字", "ColorfulNumbers", 8, "Matrix_6x4_Txt",
         number_of(BrainGamesColorfulNumbersLevels), colorful_numbers,
         "只加上方指定颜色的数字。\n每道题要加的颜色都可能不同。"},
        {Texts::ShiningNumbers, "高亮数字", "ShiningNumbers", 5, "Matrix3x3",
         number_of(BrainGamesShiningNumbersLevels), shining_numbers, "把亮起来的数字加在一起，\n按下总和。"},
        {Texts::MinAndMax, "最大和最小", "MinAndMax", 6, "Cross", number_of(BrainGamesMinAndMaxLevels),
         min_and_max, "找出最大和最小的数，\n用中间的符号算一算，大的数在前。"},
        {Texts::GroupCounting, "组数运算", "GroupCounting", 10, "Matrix6x6",
         number_of(BrainGamesGroupCountingLevels), group_counting,
         "把所有数字加在一起。\n相同的数字用乘法，算得更快！"},
        {Texts::ThreeNumbers, "三个数字", "ThreeNumbers", 10, "SimpleScreen",
         number_of(BrainGamesThreeNumbersLevels), three_numbers, "三个数一起算：\n先乘除，后加减。"},
        {Texts::Equation, "方程式", "Equation", 10, "SimpleScreen", number_of(BrainGamesEquationLevels),
         equation, "按顺序选两个数字，让等式成立。\n例如 [ ] - [ ] = 8，先按 9，再按 1。"},
        {Texts::Choose2Symbols, "选择俩符号", "Choose2Symbols", 10, "SimpleScreen",
         number_of(BrainGamesChoose2SymbolsLevels), choose_2_symbols,
         "选一对符号，从左往右算，让等式成立。\n例如 4 [ ] 4 [ ] 1 = 1，就按“-+”。"},
    };
    return all;
}

// Compares with the Name in the texts, not with the title the player sees. The first match wins,
// so names have to be unique; an unknown one gives null.
const Task* find_task(std::string_view name) {
    // Both calls give a span over the same array, so their iterators may be compared.
    const auto found = std::find_if(tasks().begin(), tasks().end(),
                                    [name](const Task& task) { return task.texts.Name == name; });
    return found == tasks().end() ? nullptr : &*found;
}

}  // namespace vt::brain_games
