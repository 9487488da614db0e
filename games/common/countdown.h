#pragma once

namespace vt {

/// Seconds that run out.
///
///     if (left_.pass(Time::step())) end();
///     show(left_.shown());
class Countdown {
  public:
    void set(float seconds) { seconds_ = seconds; }
    /// Gives time, or takes it.
    void add(float seconds) { seconds_ += seconds; }
    float seconds() const { return seconds_; }
    /// Whole seconds, as the bar shows them: 0 only when all are over.
    int shown() const;

    /// True when none is left.
    bool pass(float step);

  private:
    float seconds_ = 0;
};

}  // namespace vt
