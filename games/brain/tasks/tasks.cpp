/*
 * Holds the table that ties each task's texts, key stem, field layout and level count to the
 * function that asks its questions, and finds a row by name. Both functions work on the same
 * constant array, so a row's address stays good for the whole run.
 */
#include "games/brain/tasks/tasks.h"

#include <algorithm>

#include "games/brain/tasks/levels.h"

namespace vt::brain {

std::span<const Task> tasks() {
    using Texts = BrainGamesStringsForTasks;
    // Built on the first call and kept until the program ends, which the returned span relies on.
    // The rows fill Task by position, and title, stem and layout share a type, so swapped ones
    // would still compile. The number after the stem is levels_with_keys, separate from the count
    // that number_of takes from the level table.
    static const Task all[] = {
        {Texts::Calculate, "加减运算", "Calculation", 10, "SimpleScreen",
         number_of(BrainGamesCalculationLevels), calculation},
        {Texts::ChooseASymbol, "选择符号", "ChooseASymbol", 10, "SimpleScreen",
         number_of(BrainGamesChooseASymbolLevels), choose_a_symbol},
        {Texts::ChooseANumber, "选择数字", "ChooseANumber", 10, "SimpleScreen",
         number_of(BrainGamesChooseANumberLevels), choose_a_number},
        {Texts::CountingPictures, "图片计数", "CountingPictures", 8, "TwoMatrix3x4AndTextSymbolScreen",
         number_of(BrainGamesCountingPicturesLevels), counting_pictures},
        {Texts::MovingNumbers, "移动数字", "MovingNumbers", 9, "MovingNumberScreen",
         number_of(BrainGamesMovingNumbersLevels), moving_numbers},
        {Texts::FlashingNumbers, "闪烁数字", "FlashingNumbers", 9, "SimpleScreen",
         number_of(BrainGamesFlashingNumbersLevels), flashing_numbers},
        {Texts::ColorfulNumbers, "彩色数字", "ColorfulNumbers", 8, "Matrix_6x4_Txt",
         number_of(BrainGamesColorfulNumbersLevels), colorful_numbers},
        {Texts::ShiningNumbers, "高亮数字", "ShiningNumbers", 5, "Matrix3x3",
         number_of(BrainGamesShiningNumbersLevels), shining_numbers},
        {Texts::MinAndMax, "最大和最小", "MinAndMax", 6, "Cross", number_of(BrainGamesMinAndMaxLevels),
         min_and_max},
        {Texts::GroupCounting, "组数运算", "GroupCounting", 10, "Matrix6x6",
         number_of(BrainGamesGroupCountingLevels), group_counting},
        {Texts::ThreeNumbers, "三个数字", "ThreeNumbers", 10, "SimpleScreen",
         number_of(BrainGamesThreeNumbersLevels), three_numbers},
        {Texts::Equation, "方程式", "Equation", 10, "SimpleScreen", number_of(BrainGamesEquationLevels),
         equation},
        {Texts::Choose2Symbols, "选择俩符号", "Choose2Symbols", 10, "SimpleScreen",
         number_of(BrainGamesChoose2SymbolsLevels), choose_2_symbols},
    };
    return all;
}

const Task* find_task(std::string_view name) {
    // Each call to tasks() gives a new span, but over the same array, so iterators from different
    // calls can be compared.
    const auto found = std::find_if(tasks().begin(), tasks().end(),
                                    [name](const Task& task) { return task.texts.Name == name; });
    return found == tasks().end() ? nullptr : &*found;
}

}  // namespace vt::brain
