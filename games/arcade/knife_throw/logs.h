// Knife throwing: a log turns, and each press throws a knife into it; one that strikes another knife ends the
// run. All logs and bosses as plain data, and which of them comes when.
#pragma once

#include <string>
#include <vector>

#include "engine/motion/easing.h"

namespace vt::knife_throw {

/// A move of the log: it turns by so many degrees, anticlockwise above 0.
struct RotationVariation {
    float time = 1;
    float z = 0;
    Ease curve = ease::linear;
};

/// What may stand on the rim, in degrees clockwise from the right.
struct LevelVariation {
    float applePosibility = 0.5f;
    std::vector<float> AppleAngles = {};
    std::vector<float> KnifeAngles = {};
};

struct Log {
    int totalKnife = 5;  // that have to stick in it
    std::vector<RotationVariation> RandomRotation;
    std::vector<LevelVariation> RandomLevels;  // one of them is drawn
};

struct Boss {
    std::string Bossname;
    std::string picture;
    Log log;
};

/// One for each stage up to 49.
const std::vector<Log>& logs();
const std::vector<Boss>& bosses();

inline bool is_boss_stage(int stage) {
    return stage % 5 == 0;
}
/// The log of a stage without a boss; after the 50th a random one.
const Log& log_of(int stage);
/// The second look of wood.
inline bool is_blue(int stage) {
    return stage % 10 >= 5;
}

}  // namespace vt::knife_throw
