/*
 * Keeps the score of a run and the stored best score, and announces changes through two static
 * events. AddScore feeds UpdateHighScore, which writes a better value to the preferences at once,
 * so a record survives a run that is cut off.
 */
#pragma once

#include "engine/storage/preferences.h"
#include "games/arcade_template/template/manager.h"
#include "games/common/event.h"

namespace vt::arcade_template {

/// The points of this run, and the best ever.
template <const Variant& variant>
class ScoreManager : public Manager<ScoreManager<variant>, variant.other_managers> {
  public:
    static constexpr int run_order = -20;
    static inline Event<int> ScoreUpdated;
    static inline Event<int> HighscoreUpdated;

    int Score() const { return score_; }
    int HighScore() const { return high_score_; }
    /// Whether the last points raised the best score.
    bool HasNewHighScore() const { return has_new_high_score_; }

    // Fires no event, so whoever shows the values has to read them.
    void Reset() {
        score_ = 0;
        high_score_ = Preferences::integer(variant.high_score);
        has_new_high_score_ = false;
    }
    void AddScore(int amount) {
        score_ += amount;
        ScoreUpdated(score_);
        // Compared before UpdateHighScore raises the best, or it would never be true: with a best
        // of 10, going from 9 to 11 sets it. Listeners of ScoreUpdated still see the flag of the
        // points before.
        has_new_high_score_ = high_score_ < score_;
        UpdateHighScore(score_);
    }
    void UpdateHighScore(int new_high_score) {
        // Equalling the best is no record.
        if (new_high_score <= high_score_) return;
        high_score_ = new_high_score;
        Preferences::set(variant.high_score, high_score_);
        HighscoreUpdated(high_score_);
    }

    void on_started() override { Reset(); }

  private:
    int score_ = 0;
    int high_score_ = 0;
    bool has_new_high_score_ = false;
};

}  // namespace vt::arcade_template
