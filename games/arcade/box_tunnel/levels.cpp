/*
 * A fixed table of levels and the arithmetic that takes a run through it. The owner adds points to
 * the public fields, and advance() compares score() with the table to step on by one level. The
 * two modes share the table but read different columns for their limits.
 */
#include "games/arcade/box_tunnel/levels.h"

#include <cstddef>

namespace vt::box_tunnel {
namespace {

const zr_LevelInfo& level(int index) {
    return levels()[static_cast<std::size_t>(index)];
}

}  // namespace

const std::vector<zr_LevelInfo>& levels() {
    static const std::vector<zr_LevelInfo> all{
        {"第1关", "", 3, 4, 200, false},        {"第2关", "", 5, 9, 450, false},
        {"第3关", "海湾", 7, 15, 750, true},    {"第4关", "", 9, 22, 1050, false},
        {"第5关", "花园", 10, 30, 1350, true},  {"第6关", "", 11, 39, 1650, false},
        {"第7关", "沙漠", 12, 49, 2000, true},  {"第8关", "", 13, 60, 2400, false},
        {"第9关", "极光", 14, 72, 2800, true},  {"第10关", "", 15, 85, 3200, false},
        {"第11关", "星夜", 16, 99, 3600, true}, {"第12关", "", 18, 114, 4000, false},
    };
    return all;
}

void Progress::begin() {
    progresiveScore = point = PointByLevel = 0;
    if (mode == zr_GameMode::PickUp) NextScoreByLevel = level(lastLevel).PointsNeeded;
}

void Progress::reset() {
    CurrentCompleteLevel = point = PointByLevel = lastLevel = 0;
}

float Progress::next_share() const {
    // Integer division drops what is below a hundredth: with 1 of 4 points it is 200 / 4 = 50, so
    // 0.5. NextScoreByLevel must not be 0 here.
    return static_cast<float>((PointByLevel * 100 + 100) / NextScoreByLevel) / 100;
}

bool Progress::advance() {
    const bool more = lastLevel + 1 < static_cast<int>(levels().size());
    const int needed =
        mode == zr_GameMode::PickUp ? level(lastLevel).PointsNeeded : level(lastLevel).ProgresiveNeeded;
    // The score has to exceed the limit: the first level, with 4, ends at point 5, and the second
    // then spans 9 - 4 = 5 points.
    if (!more || needed >= score()) return false;
    ++lastLevel;
    if (mode == zr_GameMode::PickUp) {
        PointByLevel = 0;
        NextScoreByLevel = level(lastLevel).PointsNeeded - level(lastLevel - 1).PointsNeeded;
    }
    if (level(lastLevel).isNewLevel) ++CurrentCompleteLevel;
    return true;
}

int Progress::GetLevelSpeed() const {
    if (mode == zr_GameMode::Free) return level(lastLevel).Speed;
    int speed = level(0).Speed;
    for (const zr_LevelInfo& each : levels())
        if (each.PointsNeeded < point) speed = each.Speed;
    return speed;
}

}  // namespace vt::box_tunnel
