// One question of each task, drawn for a level. Nothing here needs a scene.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

namespace vt::brain {

/// What one part of a question's field shows.
struct Cell {
    std::string text;
    int kind = 0;  // a picture, a colour, or that it is lit; 0 is none
};

struct Question {
    std::vector<Cell> cells;  // in the order of the field's parts; flashing numbers in the order of time
    std::string correctAnswer;
    std::array<std::string, 4> answers;  // on the left, right, upper and lower button
    char currentOperator = 0;            // two answers, joined by it, give the correct one
    Cell assignment;                     // takes the place of the task's own
    float seconds_shown = 0;             // of each flashing number
};

/// The colours of Cell::kind.
enum CellColor { red = 1, yellow, green, blue };

constexpr int pictures_to_count = 11;  // the first of them is never shown
constexpr int pictures_on_a_side = 12;

Question calculation(int level);
Question choose_a_symbol(int level);
Question choose_a_number(int level);
Question equation(int level);
Question three_numbers(int level);
Question choose_2_symbols(int level);
Question min_and_max(int level);
Question moving_numbers(int level);
Question flashing_numbers(int level);
Question counting_pictures(int level);
Question group_counting(int level);
Question colorful_numbers(int level);
Question shining_numbers(int level);

/// What two pressed answers give together.
int combine(int first, char currentOperator, int second);

}  // namespace vt::brain
