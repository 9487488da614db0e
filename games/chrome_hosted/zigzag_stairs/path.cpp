/*
 * Produces the staircase step by step and holds the table of levels. next() either goes on with a
 * true and a false branch side by side or lays a step of the current run, whose last step may open
 * such a branch. All of it works from next_, the place of the step to come, so the steps must be
 * taken in order.
 */
#include "games/chrome_hosted/zigzag_stairs/path.h"

#include "engine/scene/random.h"

namespace vt::zigzag_stairs {
namespace {

constexpr int branch_steps = 4;
constexpr float branch_distance = 1.65f;  // out of a hop's reach

}  // namespace

void Path::advance(vec2& place, bool left) const {
    place += vec2(left ? -step_way.x : step_way.x, step_way.y);
}

// plain_left_ counts the steps still to come in a run: drawn as 1 to 3 on the first step, it makes
// runs of two to four. After a branch it is still 0, so the path turns then.
std::vector<Step> Path::next(bool diamonds) {
    if (branching_ && branch_left_ > 0) {
        --branch_left_;
        const Step true_step{Step::Kind::plain, next_};
        const Step false_step{Step::Kind::false_branch, branch_};
        advance(next_, left_);
        advance(branch_, !left_);
        return {true_step, false_step};
    }
    branching_ = false;
    if (plain_left_ < 1) {
        left_ = !left_;
        plain_left_ = Random::range(1, 4);
    } else {
        --plain_left_;
    }
    return {lay(diamonds)};
}

Step Path::lay(bool diamonds) {
    Step step{Step::Kind::plain, next_};
    if (plain_left_ == 0) {
        static constexpr Step::Kind last[] = {Step::Kind::common, Step::Kind::themed, Step::Kind::spikes};
        step.kind = last[Random::range(0, 3)];
        // In a run to the left onwards() is -1, so the obstacle is 1, on the right.
        step.obstacle = -onwards();  // the path turns only after the step that follows
    }
    step.diamond = Random::range(0, 8) >= 6 && diamonds;
    if (step.kind == Step::Kind::spikes) {
        branching_ = true;
        branch_left_ = branch_steps;
        // The branch starts on the obstacle's side, 1.65 away where a hop covers 0.554, and then
        // leads further off.
        branch_ = next_ + vec2(-branch_distance * onwards(), step_way.y);
    }
    advance(next_, left_);
    return step;
}

const std::vector<Level>& levels() {
    static const std::vector<Level> all = {
        {0, 6, "500", "第一关", "第二关"},         {500, 5, "1000", "第二关", "第三关"},
        {1000, 4, "2000", "第三关", "第四关"},     {2000, 3, "3000", "第四关", "第五关"},
        {3000, 2, "4000", "第五关", "第六关"},     {4000, 1, "5000", "第六关", "极限挑战"},
        {5000, 0.5f, "超越自我", "极限挑战", "无"}};
    return all;
}

const Level* level_of(int score) {
    const Level* found = nullptr;
    for (const Level& level : levels()) {
        // Leaves before a higher level could be found: 500 gives none, 499 the first and 501 the
        // second.
        if (score == level.above) return nullptr;
        if (score > level.above) found = &level;
    }
    return found;
}

}  // namespace vt::zigzag_stairs
