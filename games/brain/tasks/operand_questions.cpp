// Questions in one line: two or three operands, and something to find out.
#include <algorithm>

#include "engine/scene/random.h"
#include "games/brain/answers.h"
#include "games/brain/tasks/levels.h"
#include "games/brain/tasks/secondary_functions.h"

namespace vt::brain {
namespace {

constexpr int tries = 50;  // for operands that leave only one answer right; 16 were enough so far

std::string text(int number) {
    return std::to_string(number);
}

// The operands may be changed to suit the symbol, so callers must print those in the Operation and
// not count on the numbers drawn here.
Operation draw(const OperandLevel& level, char symbol) {
    const int first = uniform(1, level.maxValueOperand);
    return CalculationAnCorrectionOperandsBasic(symbol, first, uniform(1, level.maxValueOperand));
}

Question in_line(std::string line) {
    return {.cells = {{std::move(line)}}};
}

}  // namespace

// Any character not listed adds. Division drops the remainder, so 7 / 2 gives 3.
int combine(int first, char currentOperator, int second) {
    switch (currentOperator) {
        case '-':
            return first - second;
        case 'x':
            return first * second;
        case '/':
            return second == 0 ? -1 : first / second;  // no result is below zero: a wrong answer
        default:
            return first + second;
    }
}

Question calculation(int level) {
    const OperandLevel& rules = level_of(BrainGamesCalculationLevels, level);
    const char symbol = Random::pick(rules.operators);
    const Operation drawn = draw(rules, symbol);
    Question question = in_line(text(drawn.first) + " " + symbol + " " + text(drawn.second) + " = ?");
    // Twice the maximum leaves room for sums: 10 + 10 = 20 at level 1.
    offer(question, drawn.result,
          CreateRandomNumbersForWrongAnswer(3, 2 * rules.maxValueOperand, drawn.result));
    return question;
}

Question choose_a_symbol(int level) {
    const OperandLevel& rules = level_of(BrainGamesChooseASymbolLevels, level);
    const char symbol = Random::pick(rules.operators);
    // Three symbols, to which the right one is added to make four. For "+-" a minus gives "++--";
    // in the other rows a division gives one of each, and a plus gives "+-x+".
    std::string symbols = rules.operators == "+-" ? "++-" : "+-x";
    symbols += symbol;
    Operation drawn = draw(rules, symbol);
    // Without this check 2 ? 2 = 4 could be asked, where both + and x are right. It captures drawn
    // by reference and so judges the latest draw.
    const auto only_one_fits = [&] {
        return std::all_of(symbols.begin(), symbols.end(), [&](char other) {
            return other == symbol || !leads_to({drawn.first, drawn.second}, {&other, 1}, drawn.result);
        });
    };
    // After 50 new draws the last one is used as it is, so the loop ends even for a level with few
    // fitting operands.
    for (int i = 0; i < tries && !only_one_fits(); ++i) drawn = draw(rules, symbol);

    Question question = in_line(text(drawn.first) + " ? " + text(drawn.second) + "=" + text(drawn.result));
    // The answer is kept as the symbol itself and not as a place, so shuffling afterwards does no
    // harm.
    question.correctAnswer = symbol;
    Random::shuffle(symbols);
    std::transform(symbols.begin(), symbols.end(), question.answers.begin(),
                   [](char each) { return std::string(1, each); });
    return question;
}

Question choose_a_number(int level) {
    const OperandLevel& rules = level_of(BrainGamesChooseANumberLevels, level);
    const char symbol = Random::pick(rules.operators);
    const Operation drawn = draw(rules, symbol);
    const bool hides_first = Random::chance(0.5f);
    const int hidden = hides_first ? drawn.first : drawn.second;
    // The inner parentheses make a string first. Without them "?" + symbol would add a character's
    // value to a pointer.
    Question question =
        in_line((hides_first ? "?" + (symbol + text(drawn.second)) : text(drawn.first) + symbol + "?") + "=" +
                text(drawn.result));
    offer(question, hidden, CreateRandomNumbersForWrongAnswer(3, hidden + 6, hidden));
    return question;
}

Question equation(int level) {
    const OperandLevel& rules = level_of(BrainGamesEquationLevels, level);
    const char symbol = Random::pick(rules.operators);
    const Operation drawn = draw(rules, symbol);
    Question question = in_line(std::string("[ ] ") + symbol + " [ ] = " + text(drawn.result));
    // The result and the operator are stored, not the two operands. This form of offer is given no
    // result, so correctAnswer has to be set here.
    question.currentOperator = symbol;
    question.correctAnswer = text(drawn.result);
    // Two wrong numbers join the two operands, which makes the four to choose from.
    std::vector<int> answers = CreateRandomNumbersForWrongAnswer(2, drawn.first + 10, drawn.first);
    answers.insert(answers.end(), {drawn.first, drawn.second});
    offer(question, std::move(answers));
    return question;
}

Question moving_numbers(int level) {
    const OperandLevel& rules = level_of(BrainGamesMovingNumbersLevels, level);
    const char symbol = Random::pick(rules.operators);
    const Operation drawn = draw(rules, symbol);
    // Three cells, since each text drifts on its own.
    Question question{.cells = {{text(drawn.first)}, {{symbol}}, {text(drawn.second)}}};
    offer(question, drawn.result, CreateRandomNumbersForWrongAnswer(3, rules.maxValueOperand, drawn.result));
    return question;
}

namespace {

bool binds(char symbol) {
    return symbol == 'x' || symbol == '/';
}

/// Joins two terms, and draws the second anew where the result would be below zero, uneven or too hard.
int join(int first, char symbol, int& second) {
    switch (symbol) {
        case '-':
            // 7 - 12 gets a new second number from 1 to 6. The reference carries it back to the
            // caller, which prints it.
            if (second > first) second = first < 1 ? 0 : uniform(1, first - 1);
            return first - second;
        case 'x':
            // Keeps products easy: above 10, the other factor has one digit.
            if (first > 10) second = uniform(1, 9);
            return first * second;
        case '/': {
            // The second number is replaced in any case, by a divisor of the first, so the
            // division leaves no remainder.
            const std::vector<int> divisors = SearchForIntegerDivisors(first);
            second = Random::pick(divisors);
            return first / second;
        }
        default:
            return first + second;
    }
}

}  // namespace

Question three_numbers(int level) {
    const OperandLevel& rules = level_of(BrainGamesThreeNumbersLevels, level);
    int first = uniform(5, rules.maxValueOperand);
    int second = uniform(1, rules.maxValueOperand);
    int third = uniform(1, rules.maxValueOperand);
    const char symbol = Random::pick(rules.operators);
    const char next_symbol = Random::pick(rules.operators);

    int result = 0;
    // Just in this case the right pair has to be worked out first, as in 2 + 3 x 4. Two binding
    // operators, as in 8 / 2 x 3, go from left to right below.
    if (binds(next_symbol) && !binds(symbol)) {
        const int term = join(second, next_symbol, third);
        // The term is fixed by now, so the first number gives way: 10 - 8 x 3 has a term of 24,
        // and first is drawn from 24 to 73, which puts the result between 0 and 49.
        if (symbol == '-' && first < term) first = uniform(term, term + 49);
        result = symbol == '-' ? first - term : first + term;
    } else {
        int term = 0;
        // Nothing depends on the first number yet, so both operands may be corrected here, where
        // join would change the second one alone.
        if (symbol == '/') {
            const Operation even = CalculationAnCorrectionOperandsBasic(symbol, first, second);
            first = even.first;
            second = even.second;
            term = even.result;
        } else {
            term = join(first, symbol, second);
        }
        // This can change the third number but not the first two, so the term found above still
        // matches what is printed.
        result = join(term, next_symbol, third);
    }
    Question question = in_line(text(first) + " " + symbol + " " + text(second) + " " + next_symbol + " " +
                                text(third) + " = ?");
    offer(question, result, CreateRandomNumbersForWrongAnswer(3, rules.maxValueOperand, result));
    return question;
}

namespace {

struct ThreeOperands {
    std::vector<int> operands;
    int result;
};

/// Operands for two operators that are used from left to right.
ThreeOperands draw(int maxValueOperand, std::string_view pair) {
    int first = uniform(1, maxValueOperand);
    int second = uniform(1, maxValueOperand);
    int third = uniform(1, maxValueOperand);
    // Puts the larger number first, so that a difference is not below zero.
    if ((pair[0] == '-' || pair[0] == '/') && first < second) std::swap(first, second);
    if (pair[0] == 'x' && second > 10) second = uniform(0, 10);
    if (pair[0] == '/' && first > 10) second = uniform(1, 9);
    // For a division, first is the quotient up to here and becomes the dividend on the next line:
    // 12 and 4 give a term of 12 and then 48 / 4. The term must be taken before first is
    // multiplied.
    const int term = pair[0] == '/' ? first : combine(first, pair[0], second);
    if (pair[0] == '/') first *= second;

    // A term of 5 and a third of 20 draw again from 0 to 15; 4 is kept, 9 becomes 0. The result is
    // not below zero either way.
    if (pair[1] == '-' && third > term) {
        third = uniform(0, third - term);
        if (third > term) third = 0;
    }
    if (pair[1] == 'x' && term > 10) third = uniform(0, 5);
    if (pair[1] == '/') {
        const std::vector<int> divisors = SearchForIntegerDivisors(term);
        third = Random::pick(divisors);
    }
    return {{first, second, third}, combine(term, pair[1], third)};
}

}  // namespace

Question choose_2_symbols(int level) {
    const Choose2SymbolsLevel& rules = level_of(BrainGamesChoose2SymbolsLevels, level);
    const std::string_view pair = Random::pick(rules.pairs);
    ThreeOperands drawn = draw(rules.maxValueOperand, pair);
    // Different pairs can meet in one result: 5 + 3 - 3 and 5 - 3 + 3 are both 5. Such operands
    // are drawn anew, up to the same limit as for single symbols.
    const auto only_one_fits = [&] {
        return std::all_of(rules.pairs.begin(), rules.pairs.end(), [&](std::string_view other) {
            return other == pair || !leads_to(drawn.operands, other, drawn.result);
        });
    };
    for (int i = 0; i < tries && !only_one_fits(); ++i) drawn = draw(rules.maxValueOperand, pair);

    Question question = in_line(text(drawn.operands[0]) + " [ ] " + text(drawn.operands[1]) + " [ ] " +
                                text(drawn.operands[2]) + " = " + text(drawn.result));
    question.correctAnswer = pair;
    // Not shuffled, because a pair's index decides which button it belongs to.
    std::copy(rules.pairs.begin(), rules.pairs.end(), question.answers.begin());
    return question;
}

}  // namespace vt::brain
