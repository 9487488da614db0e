/*
 * Keeps the rules apart from the scene: it draws and mixes the pictures of a run, and counts score
 * and time in Round. A round is started, then confirmed, and only then do pass and tap have an
 * effect. Both report through an Outcome and share gain, which alone decides whether the run is
 * over.
 */
#include "games/chrome_hosted/picture_finding/rules.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/scene/random.h"

namespace vt::picture_finding {

void ListRandom(std::vector<int>& pictures) {
    const int count = static_cast<int>(pictures.size());
    for (int& picture : pictures) std::swap(picture, pictures[Random::range(0, count - 1)]);
}

std::vector<int> LevelRandom(int pictures_in_skin, int cells) {
    std::vector<int> pictures(pictures_in_skin);
    std::iota(pictures.begin(), pictures.end(), 0);
    ListRandom(pictures);
    // Cut only after mixing, so that chance decides which pictures stay; none comes twice.
    pictures.resize(std::min(cells, pictures_in_skin));
    return pictures;
}

void fill_up(std::vector<int>& pictures, int cells, int target) {
    const auto wanted = static_cast<std::size_t>(cells);
    if (pictures.size() == 1) pictures.resize(wanted, target);  // there is no other
    // The copies are read again as the list grows: {4, 1, 2} with target 4 becomes 4, 1, 2, 1, 2
    // and so on. The list must not be empty.
    for (std::size_t i = 0; pictures.size() < wanted; ++i)
        if (const int picture = pictures[i]; picture != target) pictures.push_back(picture);
}

void Round::start(const ClickHappyConfig& config) {
    config_ = config;
    score_ = config.Score;
    left_ = config.DownTime;
    since_mixed_ = 0;
    playing_ = false;
    over_ = false;
}

int Round::seconds_left() const {
    // Rounded up, so 0.2 seconds still show as 1.
    return static_cast<int>(std::ceil(std::max(left_, 0.0f)));
}

void Round::gain(int change, Outcome& outcome) {
    score_ += change;
    // Only a gain can win, even if the score was high enough from the start.
    outcome.won = change > 0 && score_ >= config_.PassScore;
    outcome.lost = score_ <= 0;
    over_ = outcome.won || outcome.lost;
    if (over_) playing_ = false;
}

Outcome Round::pass(float seconds) {
    Outcome outcome;
    if (!playing_) return outcome;
    since_mixed_ += seconds;
    if (since_mixed_ > config_.ReshTime) {
        since_mixed_ = 0;
        outcome.mixed = true;
    }
    left_ -= seconds;
    if (left_ > 0) return outcome;
    // The same target gets its full time again, while the clock for mixing runs on.
    left_ = config_.DownTime;
    outcome.too_slow = true;
    gain(-points, outcome);
    return outcome;
}

Outcome Round::tap(bool is_target) {
    Outcome outcome;
    if (!playing_) return outcome;
    outcome.hit = is_target;
    outcome.mistake = !is_target;
    if (is_target) {
        since_mixed_ = 0;
        left_ = config_.DownTime;
        outcome.mixed = true;
    }
    gain(is_target ? points : -points, outcome);
    return outcome;
}

}  // namespace vt::picture_finding
