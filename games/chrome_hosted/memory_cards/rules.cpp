/*
 * Deals the cards in shuffled pairs and keeps the score of a run, which start resets and reveal
 * moves on, one turned-up picture at a time.
 */
#include "games/chrome_hosted/memory_cards/rules.h"

#include <numeric>
#include <utility>

#include "engine/scene/random.h"

namespace vt::memory_cards {

std::vector<int> deal(int cards, int pictures) {
    std::vector<int> shuffled(pictures);
    std::iota(shuffled.begin(), shuffled.end(), 0);
    Random::shuffle(shuffled);

    std::vector<int> dealt;
    for (int pair = 0; pair < cards / 2; ++pair) {
        // 18 cards take the first 9 of the shuffled pictures if there are at least 18; with fewer,
        // chance picks for each pair.
        const int place = pictures >= cards ? pair : Random::range(0, pictures);
        dealt.insert(dealt.end(), 2, shuffled[place]);
    }
    Random::shuffle(dealt);
    return dealt;
}

void Round::start(const CardGameConfig& config, int cards) {
    *this = {};
    score_ = config.Score;
    pass_score_ = config.PassScore;
    cards_left_ = cards;
}

Round::Outcome Round::reveal(int picture) {
    if (end_ != End::none) return Outcome::none;
    if (first_ < 0) {
        first_ = picture;
        return Outcome::first;
    }
    // Forgets the first picture on a pair and a miss alike.
    if (std::exchange(first_, -1) == picture) {
        score_ += points;
        cards_left_ -= 2;
        if (cards_left_ == 0 || score_ >= pass_score_) end(End::won);
        return Outcome::pair;
    }
    score_ -= points;
    if (score_ < 1) end(End::lost);
    return Outcome::miss;
}

}  // namespace vt::memory_cards
