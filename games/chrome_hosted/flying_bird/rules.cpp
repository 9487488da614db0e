#include "games/chrome_hosted/flying_bird/rules.h"

#include "games/common/choice.h"

namespace vt::flying_bird {

Look look_of(int skin) {
    static constexpr Look looks[] = {{1, 4, 1}, {1, 0, 1}, {1, 2, 3}, {0, 1, 0}, {1, 3, 2}};
    return picked(looks, skin);
}

Gap gap_of(int difficulty) {
    if (difficulty == 0) return {0.1f, false};
    if (difficulty == 1) return {0.05f, false};
    return {0, difficulty == 3};
}

std::optional<float> next_height(float height) {
    // A tween ends on its target; the margin is for the rounding of what the parents do to it.
    constexpr float margin = 1e-4f;
    if (height >= highest_gap - margin) return lowest_gap;
    if (height <= lowest_gap + margin) return highest_gap;
    return std::nullopt;
}

}  // namespace vt::flying_bird
