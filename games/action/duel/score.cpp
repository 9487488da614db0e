/*
 * Reduces the facts of a finished match to one number and formats its duration. score_of adds four
 * weighted parts, for damage dealt, speed, health kept and time in the zone, and scales the sum
 * down after a defeat.
 */
#include "games/action/duel/score.h"

#include "games/common/texts.h"

namespace vt::duel {

float share_dealt(const MatchFacts& match) {
    // Capped, as a last hit can exceed the health that was left: 110 dealt against 100 counts as
    // 1, not 1.1.
    return match.damage_dealt > match.enemy_health ? 1 : match.damage_dealt / match.enemy_health;
}

float share_kept(const MatchFacts& match) {
    return match.damage_taken > match.health ? 0 : (match.health - match.damage_taken) / match.health;
}

float score_of(const MatchFacts& match, const ScoreWeights& weights) {
    // A match that ended before the first gift has no zone time, and would divide by zero.
    const float in_zone = match.zone_seconds > 0 ? match.seconds_in_zone / match.zone_seconds : 0;
    // The time part falls off ever more slowly: by default 50000 at 0 s, 25000 after one minute,
    // 16667 after two.
    const float score = share_dealt(match) * weights.maxScoreForDealtDamage +
                        weights.maxScoreForTime / (match.seconds / 60 + 1) +
                        share_kept(match) * weights.maxScreForTakenDamage +
                        in_zone * weights.maxScoreForStayingInPowerupZone;
    return match.won ? score : score * weights.losingScoreMultiplier;
}

std::string time_played(float seconds) {
    const int minutes = static_cast<int>(seconds) / 60;
    const int whole = static_cast<int>(seconds - 60 * static_cast<float>(minutes));
    // Cuts off instead of rounding. For 75.5 s: 1 minute, 15 seconds, then 7550 - 1500 - 6000 =
    // 50.
    const int hundredths = static_cast<int>(100 * seconds - 100 * static_cast<float>(whole) -
                                            6000 * static_cast<float>(minutes));
    return two_digits(minutes) + ":" + two_digits(whole) + ":" + two_digits(hundredths);
}

}  // namespace vt::duel
