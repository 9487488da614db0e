#pragma once

namespace vt {

/// Coins, stars and the like that are taken one soon after the other: each sounds higher than the last.
///
///     coins_.add();
///     hub::play("CoinCollect", 1, coins_.pitch());
class Streak {
  public:
    /// So many seconds after the last one, another still belongs to it.
    explicit Streak(double soon) : soon_(soon) {}

    void add();
    int count() const { return count_; }
    /// That of the newest one's sound.
    float pitch() const;

  private:
    double soon_;
    double last_ = 0;
    int count_ = 0;
};

}  // namespace vt
