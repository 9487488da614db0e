/*
 * Formats numbers with leading zeros and counts a label up in a sequence, a step every tenth of a
 * second.
 */
#include "games/arcade/twin_ball/counting.h"

#include <cstdio>

#include "engine/ui/label.h"

namespace vt::twin_ball {

std::string three_digits(int number) {
    char digits[16];
    std::snprintf(digits, sizeof digits, "%03d", number);
    return digits;
}

void PR_Counting::count_to(int total) {
    run(count(total));
}

Sequence PR_Counting::count(int total) {
    constexpr int one_by_one = 11;
    for (int left = total; left > 0;) {
        // Halves what is left: 100 shows 50, 75, 88, 94, then 95 to 100 singly. A total of 0
        // leaves the text alone.
        left = left < one_by_one ? left - 1 : left / 2;
        need<Label>().text = three_digits(total - left);
        co_await seconds(0.1f);
    }
}

}  // namespace vt::twin_ball
