/*
 * Plays out a whole turn on the board at once and records what happens as a list of steps to be
 * shown afterwards. A turn slides one bar, settles the board, pushes rows in from below and
 * settles again; push and settle append to steps_, and take_steps hands the list over and empties
 * it. waiting_ holds up to two rows that are chosen but not yet on the board. A blast's points
 * stay in owed_ until the next fall, clearing or push moves them into score_.
 */
#include "games/panel_hosted/sliding_bars/game.h"

#include <algorithm>
#include <iterator>

#include "engine/scene/random.h"

namespace vt::sliding_bars {
namespace {

constexpr int first_pushes = 4;  // two rows on the board, two that wait
constexpr int lifted_bars = 5;

struct Reward {
    int combo;
    int magnets;
};
constexpr Reward rewards[] = {{5, 1}, {15, 2}, {30, 3}};

constexpr Lesson lessons[] = {{5, 1, 3, "拖动发光的方块\n填上下面的缺口"},
                              {0, 1, 4, "填满一整行\n它就会消失"},
                              {2, 1, 3, "接连消除\n得分翻倍"},
                              {6, 4, 4, "一次多消几行\n试试看"}};
constexpr int rows_after_lesson[] = {1, 3, 6, 0};
constexpr std::size_t lesson_before_new_rows = 2;
constexpr int new_rows = 2;

}  // namespace

void Game::reset() {
    board_.clear();
    waiting_.clear();
    steps_.clear();
    score_ = owed_ = combo_ = 0;
    next_reward_ = lessons_done_ = 0;
    tutorial_ = false;
}

Steps Game::begin() {
    reset();
    for (int i = 0; i < first_pushes; ++i) push_new();
    settle();
    refill();
    return take_steps();
}

Steps Game::begin_tutorial() {
    reset();
    tutorial_ = true;
    leveling_.MakeTutorialBlock();
    push_lessons(first_pushes);
    settle();
    return take_steps();
}

void Game::push_lessons(int rows) {
    for (int i = 0; i < rows; ++i) push(leveling_.TutorialLineReturn());
}

void Game::push(Row row) {
    board_.rise();
    // The first two pushes only fill waiting_; from the third on, its front row comes in, once
    // rise() has freed row 0.
    if (waiting_.size() > 1) {
        for (const Bar& bar : waiting_.front()) board_.put(bar);
        waiting_.pop_front();
    }
    waiting_.push_back(row);
    steps_.push_back(Pushed{std::move(row)});
    time_passes();
}

void Game::time_passes() {
    score_ += std::exchange(owed_, 0);
}

void Game::settle() {
    while (true) {
        if (Falls falls{board_.settle()}; !falls.bars.empty()) {
            steps_.push_back(std::move(falls));
            time_passes();
        }
        Clearing clearing = board_.clear_full_rows();
        if (clearing.rows == 0) return;
        combo_ += clearing.rows;
        // Pays what the previous clearing still owes, which setting owed_ below would overwrite.
        // combo_ has already grown, so a second single row of 8 cells brings 8 * 2 = 16.
        time_passes();
        score_ += worth(clearing.cells);
        owed_ = worth(clearing.blast.cells);
        steps_.push_back(Cleared{std::move(clearing), combo_, worth(clearing.cells), owed_});
    }
}

void Game::refill() {
    while (board_.row_empty(1)) {
        const bool both = board_.row_empty(0);
        push_new();
        if (both) push_new();
        settle();
    }
}

const Lesson* Game::lesson() const {
    return tutorial_ && lessons_done_ < std::size(lessons) ? &lessons[lessons_done_] : nullptr;
}

bool Game::may_pick(const Bar& bar) const {
    return !lesson() || bar.covers(lesson()->x, lesson()->y);
}

Steps Game::move(int bar, int column) {
    const int combo_before = combo_;
    board_.slide(bar, column);
    settle();
    if (!tutorial_) push_new();
    if (lesson()) {
        push_lessons(rows_after_lesson[lessons_done_]);
        if (lessons_done_ == lesson_before_new_rows)
            for (int i = 0; i < new_rows; ++i) push_new();
        ++lessons_done_;
    }
    settle();
    if (!tutorial_) refill();
    // A clearing adds at least one to combo_, so an unchanged value means that the whole turn
    // cleared nothing.
    if (combo_ == combo_before) combo_ = 0;
    return take_steps();
}

std::vector<int> Game::earned_magnets() {
    std::vector<int> earned;
    // next_reward_ goes back only in reset(), so a lot is given once a game. A jump of combo_ from
    // 4 to 15 earns two lots at once, 1 and 2.
    while (!tutorial_ && next_reward_ < std::size(rewards) && combo_ >= rewards[next_reward_].combo)
        earned.push_back(rewards[next_reward_++].magnets);
    return earned;
}

std::vector<int> Game::lift() {
    std::vector<int> bars;
    for (const Bar& bar : board_.bars()) bars.push_back(bar.number);
    Random::shuffle(bars);
    bars.resize(std::min<std::size_t>(bars.size(), lifted_bars));
    for (const int bar : bars) board_.remove(bar);
    return bars;
}

Steps Game::after_lift() {
    settle();
    refill();
    return take_steps();
}

}  // namespace vt::sliding_bars
