/*
 * Counts the player's way through the runs and keeps it in the preferences. A win adds a plane,
 * then lowers the drag, then begins a new cycle, and the score is computed afresh from these
 * three.
 */
#include "games/panel_hosted/odd_plane/rules.h"

#include <algorithm>
#include <cmath>

#include "engine/storage/preferences.h"

namespace vt::odd_plane {
namespace {

constexpr float drag_step = 0.5f;
constexpr float least_drag = 2;      // where it would arrive, the first drag comes again
constexpr float points_a_drag = 18;  // nine counts of planes for each step of 0.5
// Sixteen drags, from 10 down to 2.5, times nine counts of planes.
constexpr int points_a_cycle = 144;

}  // namespace

void Progress::win() {
    ++CreatCount;
    int step = CreatCount - fewest_planes + 1;
    if (CreatCount > most_planes) {
        CreatCount = fewest_planes;
        step = 1;
        // A win with twelve planes at drag 10 goes on with four at 9.5, and scores 1 + 18 * 0.5 =
        // 10.
        Mass -= drag_step;
        // A win with twelve planes at 2.5 would reach 2, so the drag returns to 10 and the score
        // goes from 144 to 145.
        if (Mass <= least_drag) {
            Mass = first_drag;
            ++WriteIndex;
        }
    }
    Score =
        points_a_cycle * WriteIndex + static_cast<int>(std::ceil(step + points_a_drag * (first_drag - Mass)));
}

Progress Progress::load() {
    Progress stored;
    stored.CreatCount = std::clamp(Preferences::integer("PlaneAllianceCreatCount", fewest_planes),
                                   fewest_planes, most_planes);
    // The lower limit is 2.5, the last drag that win() leaves in place.
    stored.Mass =
        std::clamp(Preferences::real("PlaneAllianceMass", first_drag), least_drag + drag_step, first_drag);
    stored.WriteIndex = Preferences::integer("PlaneAllianceWriteIndex");
    stored.Score = Preferences::integer("PlaneAllianceScore");
    return stored;
}

void Progress::save() const {
    Preferences::set("PlaneAllianceCreatCount", CreatCount);
    Preferences::set("PlaneAllianceMass", Mass);
    Preferences::set("PlaneAllianceWriteIndex", WriteIndex);
    Preferences::set("PlaneAllianceScore", Score);
}

}  // namespace vt::odd_plane
