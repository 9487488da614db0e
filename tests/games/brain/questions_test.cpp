// Many questions of every task and level, worked out by what the player sees of them.
#include "games/brain/tasks/questions.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>
#include <optional>
#include <set>
#include <string>

#include "engine/scene/random.h"
#include "games/brain/result_text.h"
#include "games/brain/tasks/secondary_functions.h"
#include "games/brain/tasks/tasks.h"

namespace vt::brain {
namespace {

using testing::AllOf;
using testing::Each;
using testing::ElementsAre;
using testing::Ge;
using testing::HasSubstr;
using testing::Le;

/// What "12 + 4 x 3" gives; none when a division doesn't come out even.
std::optional<int> value_of(std::string line) {
    // Without spaces, number and symbol follow each other directly, so the loop below can step
    // over one of each in a round.
    line.erase(std::remove(line.begin(), line.end(), ' '), line.end());
    int sum = 0;
    int term = 0;
    int sign = 1;
    // The first number is read as if a plus stood before it: it adds the still empty term, 0, to
    // the sum and opens the first real term.
    char symbol = '+';
    for (std::size_t at = 0; at < line.size();) {
        std::size_t length = 0;
        const int number = std::stoi(line.substr(at), &length);
        if (symbol == 'x') term *= number;
        if (symbol == '/') {
            // A null result stands for a division by 0 or one with a remainder, so "7/2" has no
            // value here.
            if (number == 0 || term % number != 0) return std::nullopt;
            term /= number;
        }
        if (symbol == '+' || symbol == '-') {
            // A plus or minus closes the term before it, while x and / go on working on the open
            // one. In "12+4x3", reading 4 moves 12 into the sum, x 3 turns the term into 12, and
            // the return adds it for 24.
            sum += sign * term;
            sign = symbol == '-' ? -1 : 1;
            term = number;
        }
        at += length;
        if (at < line.size()) symbol = line[at++];
    }
    return sum + sign * term;
}

/// Whether a line such as "12 ? 4=3" is true with that in its gaps.
bool holds(std::string line, const std::string& gap, const std::vector<std::string>& filling) {
    // Each part fills the first gap still left, so the order of the parts is that of the gaps.
    // There must be no more parts than gaps, as replace throws when find comes back with npos.
    for (const std::string& part : filling) line.replace(line.find(gap), gap.size(), part);
    const std::size_t equals = line.find('=');
    // An empty optional equals no number, so a line with an uneven division counts as false.
    return value_of(line.substr(0, equals)) == std::stoi(line.substr(equals + 1));
}

// Tries ordered pairs, an answer with itself included, and is content with the first that makes
// the equation true.
bool one_of_all_pairs_fits(const Question& question) {
    for (const std::string& first : question.answers)
        for (const std::string& second : question.answers)
            if (holds(question.cells[0].text, "[ ]", {first, second})) return true;
    return false;
}

/// Whether an answer is right by what the field shows.
bool is_right(const Task& task, const Question& question, const std::string& answer) {
    const std::string& line = question.cells[0].text;
    // The answer holds both symbols in one string: "+x" puts + in the first gap and x in the
    // second.
    if (task.stem == "Choose2Symbols") return holds(line, "[ ]", {answer.substr(0, 1), answer.substr(1)});
    if (line.find('=') != std::string::npos) return holds(line, "?", {answer});

    std::vector<int> numbers;
    // Keeps the numbers the player is asked about: those of the assignment's kind, or of the kind
    // one above it in ShiningNumbers, where the comparison adds 1. Symbols and empty cells drop
    // out, as their text doesn't begin with a digit.
    for (const Cell& cell : question.cells)
        if (!cell.text.empty() && std::isdigit(static_cast<unsigned char>(cell.text[0])) &&
            cell.kind == question.assignment.kind + (task.stem == "ShiningNumbers"))
            numbers.push_back(std::stoi(cell.text));
    const auto between = [](int first, const Cell& symbol, int second) {
        return value_of(std::to_string(first) + symbol.text + std::to_string(second));
    };
    std::optional<int> result;
    if (task.stem == "MovingNumbers") {
        result = between(numbers[0], question.cells[1], numbers[1]);
    } else if (task.stem == "MinAndMax") {
        // The larger number goes first: 3, 9 and 5 with a minus in the last cell give 9-3, so 6.
        const auto [low, high] = std::minmax_element(numbers.begin(), numbers.end());
        result = between(*high, question.cells.back(), *low);
    } else if (task.stem == "CountingPictures") {
        // The first pictures_on_a_side cells are one side, the rest the other. A cell counts as a
        // picture when its kind isn't 0.
        const auto middle = question.cells.begin() + pictures_on_a_side;
        const auto count = [](auto begin, auto end) {
            return static_cast<int>(std::count_if(begin, end, [](const Cell& cell) { return cell.kind; }));
        };
        result = between(count(question.cells.begin(), middle), question.cells.back(),
                         count(middle, question.cells.end()));
    } else {
        // The remaining tasks ask for the sum of the numbers kept above.
        result = std::accumulate(numbers.begin(), numbers.end(), 0);
    }
    return result == std::stoi(answer);
}

TEST(BrainGamesQuestions, HaveTheirRightAnswerOnAButtonAndNoOtherThatIsRight) {
    for (const Task& task : tasks())
        for (int level = 1; level <= task.levels; ++level)
            for (unsigned seed = 0; seed < 400; ++seed) {
                // Seeding before each question makes it repeatable: the seed in the trace is
                // enough to get a failing one again.
                Random::seed(seed);
                const Question question = task.ask(level);
                SCOPED_TRACE(std::string(task.texts.Name) + " " + std::to_string(level) + ": " +
                             question.cells[0].text + " seed " + std::to_string(seed));
                // Here the player puts two answers together, so no single one can be checked; it
                // is enough that some pair solves the equation.
                if (question.currentOperator) {
                    ASSERT_TRUE(one_of_all_pairs_fits(question));
                    continue;
                }
                // The loop below would pass if the right answer were missing and the others were
                // all wrong, so its presence is checked first.
                ASSERT_THAT(question.answers, testing::Contains(question.correctAnswer));
                for (const std::string& answer : question.answers)
                    ASSERT_EQ(is_right(task, question, answer), answer == question.correctAnswer) << answer;
            }
}

TEST(BrainGamesQuestions, OfferWrongNumbersNearTheRightOne) {
    // Both limits are inclusive: beside a right 9, wrong numbers may run from 4 to 14, but not be
    // 9.
    const struct {
        int right, bound, low, high;
    } cases[] = {{0, 20, 1, 11},    {3, 20, 1, 10},      {9, 20, 4, 14},      {25, 10, 16, 34},
                 {47, 100, 38, 56}, {420, 20, 411, 429}, {395, 20, 386, 400}, {1, 3, 2, 10}};
    for (const auto& [right, bound, low, high] : cases)
        for (int i = 0; i < 50; ++i) {
            const std::vector<int> wrong = CreateRandomNumbersForWrongAnswer(3, bound, right);
            EXPECT_THAT(wrong, Each(AllOf(Ge(low), Le(high), testing::Ne(right))));
            EXPECT_TRUE(wrong[0] != wrong[1] && wrong[1] != wrong[2] && wrong[0] != wrong[2]);
        }
}

TEST(BrainGamesQuestions, AnEquationTakesAnyPairThatGivesItsResult) {
    EXPECT_EQ(combine(9, '+', 3), 12);
    EXPECT_EQ(combine(1, '-', 9), -8);
    // The remainder is dropped here, whereas value_of gives no result for such a division.
    EXPECT_EQ(combine(7, '/', 2), 3);
    // Dividing by 0 gives -1 instead of stopping the program.
    EXPECT_EQ(combine(7, '/', 0), -1);
}

TEST(BrainGamesQuestions, TheResultIsDrawnByTheStarsAloneAndSaysHowManyWereRight) {
    for (int stars = 0; stars <= most_stars; ++stars) {
        std::set<std::string> seen;
        for (int i = 0; i < 300; ++i) seen.insert(GetTextForPanelLevelCompleted(stars, 3, 10));
        // The set keeps different texts, and 300 draws make it very likely that each turns up. No
        // stars leave most_stars + 1 texts to draw from, full stars just one.
        EXPECT_EQ(static_cast<int>(seen.size()), most_stars + 1 - stars) << "whatever the mistakes";
        EXPECT_THAT(seen, Each(HasSubstr("正确回答了10个测试问题中的7个")));
    }
}

}  // namespace
}  // namespace vt::brain
