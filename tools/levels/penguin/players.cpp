/*
 * Estimates how much sloppiness a list of presses forgives by playing it 300 times on one
 * Simulation, with random errors in place. Player::wins() steps a run, lets act() press and
 * release by the penguin's x, and updates Hearts once a step. A cannon ends the run and the next
 * one starts where the shot lands, while hearts, random state and place in the list carry over.
 * Presses are taken strictly in list order, so they must be sorted by place.
 */
#include "tools/levels/penguin/players.h"

#include <algorithm>
#include <random>

namespace vt::penguin {
namespace {

/// Loses one every three seconds and eats what it touches.
class Hearts {
  public:
    explicit Hearts(const Simulation& level) {
        for (const Thing& thing : level.things())
            if (thing.sign == sign::fruit) fruit_.push_back(thing.middle);
    }
    /// False when none is left.
    bool step(vec2 penguin) {
        // 150 steps of 0.02 seconds make three seconds, so without fruit the 5 hearts last 750
        // steps, or 15 seconds.
        constexpr int drain = 150;
        constexpr float reach = 0.75f;
        while (next_ < fruit_.size() && fruit_[next_].x < penguin.x - reach) ++next_;
        // Both loops stop at the first fruit too far right, so fruit must come in ascending x and
        // the penguin must not go back.
        for (std::size_t i = next_; i < fruit_.size() && fruit_[i].x < penguin.x + reach; ++i)
            if (glm::distance(fruit_[i], penguin) < reach) {
                hearts_ = std::min(7, hearts_ + 1);
                // Sinking eaten fruit out of reach, rather than erasing it, keeps next_ and i
                // valid.
                fruit_[i].y = -100;
            }
        if (++steps_ % drain == 0) --hearts_;
        return hearts_ > 0;
    }

  private:
    std::vector<vec2> fruit_;
    std::size_t next_ = 0;
    int hearts_ = 5;
    int steps_ = 0;
};

// Good for one call of wins(), which uses up hearts and presses. Level and presses are held by
// reference and must outlive it.
class Player {
  public:
    Player(const Simulation& level, const std::vector<Press>& presses, float off, unsigned seed)
        : level_(level), presses_(presses), hearts_(level), chance_(seed), off_(0, off) {}

    bool wins() {
        Moment start;
        while (true) {
            Simulation::Run run(level_, start);
            while (run.now().alive && !run.now().in_cannon && !run.now().at_goal) {
                act(run);
                run.step();
                if (!hearts_.step({run.now().x, run.now().y})) return false;
            }
            if (!run.now().in_cannon) return run.now().at_goal;
            start = fired(run.now().x);
            if (!start.alive) return false;
        }
    }

  private:
    // Turns an error in seconds into units: 0.1 seconds late is 0.35 units at 3.5 units a second,
    // and more under a boost.
    float place(float wanted) { return wanted + off_(chance_) * level_.speed_at(wanted); }

    void act(Simulation::Run& run) {
        const float x = run.now().x;
        if (next_ == presses_.size()) return;
        const Press& press = presses_[next_];
        if (press.deed == Deed::fire) return;
        // Errors are drawn once for a press, or its limits would jitter from step to step. The
        // release lies at least 0.2 units after the press.
        if (!planned_) {
            from_ = place(press.from);
            to_ = std::max(from_ + 0.2f, place(press.to));
            planned_ = true;
        }
        if (!pressed_ && x >= from_) {
            const bool flies = press.deed == Deed::fly;
            // Still in the air, so the jump stays pending and is tried again on the next step.
            if (jumps(press.deed) && !flies && !run.now().grounded) return;
            pressed_ = true;
            if (jumps(press.deed)) run.press_jump();
            if (press.deed == Deed::slide) run.hold({.slide = true});
            if (press.deed == Deed::drop) run.hold({});
            if (press.deed == Deed::throw_ball) run.throw_ball();
        }
        if (!pressed_ || (lasts(press.deed) && x < to_)) return;
        if (lasts(press.deed)) run.hold({});
        pressed_ = planned_ = false;
        ++next_;
    }

    Moment fired(float x) {
        while (next_ < presses_.size() && presses_[next_].deed != Deed::fire) ++next_;
        ++next_;
        pressed_ = planned_ = false;
        // With no cannon within 1.5 units of where the run ended, the dead moment below makes
        // wins() return false.
        for (const Thing& thing : level_.things())
            if (thing.sign == sign::cannon && std::abs(thing.middle.x - x) < 1.5f)
                return level_.fired_from(thing, std::uniform_real_distribution<float>(38, 58)(chance_));
        Moment lost;
        lost.alive = false;
        return lost;
    }

    const Simulation& level_;
    const std::vector<Press>& presses_;
    Hearts hearts_;
    std::mt19937 chance_;
    std::normal_distribution<float> off_;
    std::size_t next_ = 0;
    bool planned_ = false, pressed_ = false;
    float from_ = 0, to_ = 0;
};

}  // namespace

float share_that_wins(const Simulation& level, const std::vector<Press>& presses, float off) {
    constexpr unsigned players = 300;
    unsigned winners = 0;
    // Fixed seeds make the same input give the same share on every call.
    for (unsigned seed = 0; seed < players; ++seed)
        winners += Player(level, presses, off, seed).wins() ? 1 : 0;
    return static_cast<float>(winners) / players;
}

}  // namespace vt::penguin
