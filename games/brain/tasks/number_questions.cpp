// Questions whose numbers or pictures are spread over a field, or come one after another.
#include <algorithm>
#include <numeric>

#include "engine/scene/random.h"
#include "games/brain/answers.h"
#include "games/brain/strings_for_tasks.h"
#include "games/brain/tasks/levels.h"
#include "games/brain/tasks/secondary_functions.h"

namespace vt::brain {
namespace {

int sum_of(const std::vector<int>& numbers) {
    return std::accumulate(numbers.begin(), numbers.end(), 0);
}

}  // namespace

// The player has to find the lowest and the highest of four numbers and combine them with the
// symbol. Sorting puts these two at the ends.
Question min_and_max(int level) {
    const OperandLevel& rules = level_of(BrainGamesMinAndMaxLevels, level);
    const char symbol = Random::pick(rules.operators);
    std::vector<int> numbers = CreateRandomNumbers(4, rules.maxValueOperand);
    std::sort(numbers.begin(), numbers.end());
    int low = numbers.front();
    int high = numbers.back();
    int result = high + low;
    if (symbol == '-') result = high - low;
    // A large low gets a new, small partner: 12 and 40 may become 12 and 7, with 84 as the result.
    // From here on high can be the smaller of the two.
    if (symbol == 'x') {
        if (low > 10) high = uniform(1, 9);
        result = high * low;
    }
    // The quotient is chosen first and the dividend multiplied up from it, so nothing is left
    // over: 3 and 8 become 24 / 3 = 8.
    if (symbol == '/') {
        if (high > 10) low = uniform(1, 9);
        result = high;
        high *= low;
    }
    // The ends have moved, so the old middle numbers could now lie outside them. New ones come
    // from between: for 12 and 7, from 8 to 11.
    if (symbol == 'x' || symbol == '/') {
        const auto [smaller, larger] = std::minmax(low, high);
        numbers = {high, uniform(smaller + 1, larger - 1), uniform(smaller + 1, larger - 1), low};
    }
    Random::shuffle(numbers);

    Question question;
    for (const int number : numbers) question.cells.push_back({std::to_string(number)});
    // Added after the shuffle, so that the symbol stays in the fifth cell.
    question.cells.push_back({{symbol}});
    offer(question, result, CreateRandomNumbersForWrongAnswer(3, rules.maxValueOperand, result));
    return question;
}

Question flashing_numbers(int level) {
    const FlashingNumbersLevel& rules = level_of(BrainGamesFlashingNumbersLevels, level);
    const std::vector<int> operands = CreateRandomNumbers(rules.totalNumbers + 1, 9);
    const int sum = sum_of(operands);
    Question question{.seconds_shown = rules.seconds_shown};
    for (const int number : operands) question.cells.push_back({std::to_string(number)});
    offer(question, sum, CreateRandomNumbersForWrongAnswer(3, sum + 10, sum));
    return question;
}

Question counting_pictures(int level) {
    const CountingPicturesLevel& rules = level_of(BrainGamesCountingPicturesLevels, level);
    const char symbol = Random::pick(rules.operators);
    int right = uniform(1, rules.maxValueObjOnSide);
    int left = uniform(1, rules.maxValueObjOnSide);
    // Keeps a difference from going below zero.
    if (symbol == '-' && left < right) std::swap(left, right);
    const int result = symbol == '-' ? left - right : left + right;

    Question question{.cells = std::vector<Cell>(2 * pictures_on_a_side)};
    // Kinds end one below pictures_to_count because 0 is the kind that the field hides.
    const std::vector<int> kinds =
        CreateRandomNumbers(rules.maxDifferentTypesOnScreen, pictures_to_count - 1);
    // Places count from 1, hence the -1. The count on view is right as long as CreateRandomNumbers
    // repeats no place, since a repeated one would overwrite a picture.
    const auto fill = [&](int count, int first_cell) {
        for (const int place : CreateRandomNumbers(count, pictures_on_a_side))
            question.cells[first_cell + place - 1].kind = Random::pick(kinds);
    };
    fill(left, 0);
    fill(right, pictures_on_a_side);
    // The field reads the operator from the last cell, so it has to follow both groups.
    question.cells.push_back({{symbol}});
    offer(question, result, CreateRandomNumbersForWrongAnswer(3, 2 * rules.maxValueObjOnSide, result));
    return question;
}

Question group_counting(int level) {
    constexpr int cells = 36;  // the first one stays empty
    const GroupCountingLevel& rules = level_of(BrainGamesGroupCountingLevels, level);
    const int others = rules.numberDifferentOperandsOnScreen;
    // Parentheses matter here: so many copies of a single drawn number, not a list of two numbers.
    std::vector<int> numbers(uniform(rules.minOperandsOnScreen, rules.maxOperandsOnScreen - others),
                             uniform(1, 9));
    numbers.insert(numbers.end(), others, uniform(1, 9));
    const int sum = sum_of(numbers);

    Question question{.cells = std::vector<Cell>(cells)};
    // Places run up to 35 and are used without subtracting 1, which is what leaves the first cell
    // empty.
    const std::vector<int> places = CreateRandomNumbers(static_cast<int>(numbers.size()), cells - 1);
    for (std::size_t i = 0; i < numbers.size(); ++i)
        question.cells[places[i]].text = std::to_string(numbers[i]);
    offer(question, sum, CreateRandomNumbersForWrongAnswer(3, sum + 10, sum));
    return question;
}

namespace {

/// How many numbers each colour in play gets, in the order in which the colours were drawn.
std::vector<int> share_out(const std::vector<int>& colors, int total) {
    // Each colour starts with one. Blue gets its drawn amount in place of that one, the others get
    // it on top.
    std::vector<int> counts(colors.size(), 1);
    int left = total - static_cast<int>(colors.size());
    int amount = 0;
    for (std::size_t i = 0; i < colors.size(); ++i) {
        amount = uniform(1, left);
        counts[i] = colors[i] == blue ? amount : counts[i] + amount;
        left -= amount;
    }
    // The last amount is handed out a second time, so the counts need not add up to total. With 10
    // for two colours, neither blue, amounts of 3 and 4 give 4 and 5, then 4 and 9.
    counts[uniform(1, static_cast<int>(colors.size()) - 1)] += amount;
    return counts;
}

}  // namespace

Question colorful_numbers(int level) {
    constexpr int cells = 24;  // the first one stays empty
    const ColorfulNumbersLevel& rules = level_of(BrainGamesColorfulNumbersLevels, level);
    const std::vector<int> colors = CreateRandomNumbers(rules.differentColorsOnScreen, 4);
    const std::vector<int> counts = share_out(colors, rules.totalOperandsOnScreen);
    // The first colour drawn is not asked for. As the colours come in random order, this rules out
    // no particular one.
    const std::size_t counted = uniform(1, static_cast<int>(colors.size()) - 1);

    Question question{.cells = std::vector<Cell>(cells)};
    // The places are counted from the shares and not from the level, because the loop below takes
    // one for each number handed out.
    const std::vector<int> places =
        CreateRandomNumbers(std::accumulate(counts.begin(), counts.end(), 0), cells - 1);
    auto place = places.begin();
    int sum = 0;
    for (std::size_t i = 0; i < colors.size(); ++i)
        for (int k = 0; k < counts[i]; ++k) {
            const int number = uniform(1, rules.maxValueOperand);
            if (i == counted) sum += number;
            question.cells[*place++] = {std::to_string(number), colors[i]};
        }
    // Colours count from 1, while the assignment texts have no entry for "no colour", hence the -1
    // below.
    const int color = colors[counted];
    question.assignment = {std::string(BrainGamesStringsForTasks::ColorfulNumbers_Assignment[color - 1]),
                           color};
    offer(question, sum, CreateRandomNumbersForWrongAnswer(3, rules.maxValueOperand, sum));
    return question;
}

Question shining_numbers(int level) {
    const std::vector<int> selected = CreateRandomNumbers(level_of(BrainGamesShiningNumbersLevels, level), 9);
    const int sum = sum_of(selected);
    Question question;
    // All nine numbers go in, in rising order, so cell i stands for i + 1. The field reads just
    // the kind, where true becomes 1 for a lit cell.
    for (int number = 1; number <= 9; ++number) {
        const bool lit = std::find(selected.begin(), selected.end(), number) != selected.end();
        question.cells.push_back({std::to_string(number), lit});
    }
    offer(question, sum, CreateRandomNumbersForWrongAnswer(3, 54, sum));
    return question;
}

}  // namespace vt::brain
