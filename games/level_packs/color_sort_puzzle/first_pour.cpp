/*
 * Watches the tubes each frame and, once they have rested a while, points at the one to tap next.
 * With no tube lifted it looks for one worth lifting; with one lifted it looks for its target.
 * After three spells of motion it points at nothing more. point_at alone makes and removes the
 * hand and the words.
 */
#include "games/level_packs/color_sort_puzzle/first_pour.h"

#include <algorithm>

#include "engine/scene/time.h"
#include "games/common/gesture.h"
#include "games/common/notice.h"
#include "games/level_packs/color_sort_puzzle/color_sort_puzzle_game_manager.h"

namespace vt::color_sort {
namespace {

constexpr int pours_to_show = 3;
constexpr float pause = 0.6f;
constexpr vec3 foot{0, -2.3f, 0};  // the hand covers no layer there

using Tube = ColorSortPuzzleTubeController;

/// Onto its own colour where that is possible.
Tube* best_target(const std::vector<Ref<Tube>>& tubes, const Tube& from) {
    // Keeps the first tube that fits, and gives it up only when it is empty and a later one is
    // not.
    Tube* best = nullptr;
    for (const Ref<Tube>& to : tubes)
        if (changes_something(from.layers(), to->layers()) &&
            (!best || (best->layers().empty() && !to->layers().empty())))
            best = to.get();
    return best;
}

}  // namespace

void FirstPour::on_frame() {
    const auto& manager = need<ColorSortPuzzleGameManager>();
    const auto& tubes = manager.tubesInGame;
    const bool in_motion =
        std::any_of(tubes.begin(), tubes.end(), [](const Ref<Tube>& tube) { return tube->in_motion(); });
    // Counts the beginning of a motion, not each frame of it: still, moving, moving, still adds
    // one. Several tubes moving together also count once.
    if (in_motion && !std::exchange(was_in_motion_, in_motion)) ++shown_pours_;
    was_in_motion_ = in_motion;
    rests_ = in_motion ? 0 : rests_ + Time::step();
    // With all tubes switched off the level is hidden behind a panel, and a hand would point at
    // nothing.
    const bool hidden = std::none_of(tubes.begin(), tubes.end(),
                                     [](const Ref<Tube>& tube) { return tube->object().active(); });
    if (hidden || rests_ < pause || shown_pours_ >= pours_to_show) return point_at(nullptr);
    if (const Tube* lifted = manager.selectedTube()) return point_at(best_target(tubes, *lifted));
    Tube* best = nullptr;
    for (const Ref<Tube>& from : tubes) {
        const Tube* to = best_target(tubes, *from);
        // The first tube with any target is kept until one is found that can pour onto its own
        // colour; that one ends the search.
        if (to && (!best || !to->layers().empty())) best = from.get();
        if (to && !to->layers().empty()) break;
    }
    point_at(best);
}

void FirstPour::point_at(const Tube* tube) {
    // Called every frame, so an unchanged tube has to leave the hand as it is; otherwise it would
    // be made anew each time.
    if (pointed_.get() == tube) return;
    pointed_ = tube;
    for (const Ref<Object>& part : {hand_, words_})
        if (part) destroy(*part);
    if (!tube) return;
    const auto& manager = need<ColorSortPuzzleGameManager>();
    hand_ = show_hand(*canvas, Gesture::tap, place_on(*canvas, tube->Pos + foot));
    words_ =
        show_notice(*canvas, manager.selectedTube() ? "再点一杯，倒进去" : "点一杯，把它拿起来").object();
}

}  // namespace vt::color_sort
