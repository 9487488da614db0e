/*
 * Runs the search over a small line of numbers and checks distances, shortest paths and early
 * stops. The search hands a position and a visitor to moves, which calls the visitor for each
 * legal next position. Distances are small enough to count by hand.
 */
#include "tools/levels/search.h"

#include <gmock/gmock.h>

using namespace vt::levels;
using testing::ElementsAre;

namespace {

// Positions 0 to 99; a move adds 1 or 10, or goes back by 1.
void walk(int position, auto visit) {
    for (const int next : {position + 1, position + 10, position - 1})
        if (next >= 0 && next < 100) visit(next);
}
// walk is a template through its auto parameter and cannot be passed as a value, so a lambda wraps
// it.
const auto moves = [](int position, auto visit) { walk(position, visit); };

TEST(Search, TellsTheDistanceOfEveryPosition) {
    Search<int> search;
    search.run({0}, moves);
    EXPECT_EQ(search.steps().size(), 100U);
    // Three tens and four ones; passing by 40 and going back takes ten.
    EXPECT_EQ(search.distance(34), 7);
    EXPECT_EQ(search.distance(19), 3);  // 0, 10, 20, 19
    EXPECT_EQ(search.distance(100), -1);
    EXPECT_TRUE(std::is_sorted(search.steps().begin(), search.steps().end(),
                               [](const auto& a, const auto& b) { return a.distance < b.distance; }));
}

TEST(Search, MeasuresFromTheNearestOfSeveralStarts) {
    Search<int> search;
    search.run({0, 50}, moves);
    // Counted from 50, while 2 below is nearer to 0.
    EXPECT_EQ(search.distance(51), 1);
    EXPECT_EQ(search.distance(2), 2);
}

TEST(Search, StopsAtTheFirstSolutionOrTheLimit) {
    Search<int> search;
    ASSERT_TRUE(search.run({0}, moves, [](int position) { return position == 29; }));
    EXPECT_THAT(search.path(), ElementsAre(0, 10, 20, 30, 29));
    EXPECT_LT(search.steps().size(), 100U);

    EXPECT_FALSE(search.run(
        {0}, moves, [](int position) { return position == 99; }, 20));
    EXPECT_TRUE(search.path().empty());
    // One position adds at most three, so a limit looked at between positions can be passed from
    // 19 to 22.
    EXPECT_LE(search.steps().size(), 22U);
}

}  // namespace
