#pragma once

#include <string>

namespace vt::duel {

/// What is known about a match when it has ended.
struct MatchFacts {
    bool won = false;
    float seconds = 0;
    float damage_dealt = 0, enemy_health = 0;  // the health with which the fight began
    float damage_taken = 0, health = 0;
    float seconds_in_zone = 0, zone_seconds = 0;  // and for how long the zone gave something
};

/// How much each part of the score is worth.
struct ScoreWeights {
    float maxScoreForTime = 50000;
    float maxScoreForDealtDamage = 25000;
    float maxScreForTakenDamage = 12500;
    float maxScoreForStayingInPowerupZone = 12500;
    float losingScoreMultiplier = 0.5f;
};

/// The parts of the health that the opponent lost and the player kept, 0 to 1.
float share_dealt(const MatchFacts& match);
float share_kept(const MatchFacts& match);
float score_of(const MatchFacts& match, const ScoreWeights& weights = {});

/// Minutes, seconds and hundredths: "01:15:50".
std::string time_played(float seconds);

}  // namespace vt::duel
