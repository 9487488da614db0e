#pragma once

#include "engine/storage/preferences.h"

namespace vt::ball_slicing {

/// Three balls missed or one bomb cut end the first; the other lasts 90 seconds.
enum class BallSlicingGameModes { RegularGameMode, ChillGameMode };

/// Tags of objects, a trigger and a state of animators, and stored keys.
struct BallSlicingTags {
    static constexpr const char* ballTag = "Ball";
    static constexpr const char* bombTag = "Bomb";
    static constexpr const char* comboNumTag = "ComboNumberText";
    static constexpr const char* comboCanvasTag = "ComboCanvas";
    static constexpr const char* comboTextLocations = "PossibleComboTextLocations";
    static constexpr const char* bottomBallLaunchers = "BottomBallLaunchers";
    static constexpr const char* ballTweenIcon = "BallTweenIcon";
    static constexpr const char* cutBallAnimTrigger = "CutBall";
    static constexpr const char* BallPools = "ColorBallPools";
    static constexpr const char* OtherPools = "OtherPools";
    static constexpr const char* comboAnimStringToHash = "PlayComboTween";
    static constexpr const char* experience = "playerExperience";
    static constexpr const char* highestRegularScore = "highestRegularModeScore";
    static constexpr const char* highestChillScore = "highestChillModeScore";
};

/// What outlasts a scene. The best scores and the experience are read where they are stored.
struct BallSlicingGameVariables {
    static inline int BallsMissed = 0;  // 5 after a bomb
    static inline int RegularModeScore = 0;
    static inline int ChillModeScore = 0;
    static inline float splatterQuadSpawnDistance = 55;  // how far behind the balls the next splash lies

    static int& score(BallSlicingGameModes mode) {
        return mode == BallSlicingGameModes::ChillGameMode ? ChillModeScore : RegularModeScore;
    }
    static int RegularModeHighestScore() {
        return Preferences::integer(BallSlicingTags::highestRegularScore);
    }
    static int ChillModeHighestScore() { return Preferences::integer(BallSlicingTags::highestChillScore); }
    static int Experience() { return Preferences::integer(BallSlicingTags::experience); }
    static int Level() { return Experience() / 500; }
};

}  // namespace vt::ball_slicing
