/*
 * Helps when the player hesitates: it points at the next tube of a way out, or at the restart
 * button when there is none. on_frame first lets notice_moves compare lifted tube and pours with
 * what was last seen, then shows a hand once the patience has run out. way_ is worked out again
 * only after a pour, and both show and patience rely on it, so noticing comes first.
 */
#include "games/level_packs/color_sort_puzzle/guide.h"

#include "engine/motion/tween.h"
#include "games/common/notice.h"
#include "hub/game.h"

namespace vt::color_sort {
namespace {

constexpr vec3 at_foot{0, glass::foot + 0.3f, 0};  // the hand covers no layer there

}  // namespace

void Guide::on_frame() {
    const bool waits = need<ColorSortPuzzleGameManager>().waits();
    if (waits) notice_moves();
    if (hand_.is_due(waits, patience())) show();
    // The words have no clock of their own and go when the hand has gone.
    if (!hand_ && words_) destroy(*words_);
}

void Guide::notice_moves() {
    const auto& manager = need<ColorSortPuzzleGameManager>();
    const auto& tubes = manager.tubesInGame;
    int lifted = -1;
    for (int i = 0; i < static_cast<int>(tubes.size()); ++i)
        if (tubes[i].get() == manager.selectedTube()) lifted = i;
    if (lifted == seen_lifted_ && manager.pours() == seen_pours_) return;
    // Read before the hand is ended: lifting a tube while the hand was there counts as being led,
    // and the target is then shown without a long wait.
    led_ = hand_ && lifted >= 0;
    hand_.end();
    seen_lifted_ = lifted;
    // Lifting or putting back changes no layers, so the way found earlier still holds and the
    // search is spared.
    if (manager.pours() == seen_pours_) return;
    seen_pours_ = manager.pours();
    way_ = find_way_out(manager.tubes());
}

float Guide::patience() const {
    constexpr float at_once = 0.6f, soon = 4, late = 12;
    // A lost level with pours left gets 4 seconds before the player is told; with none left there
    // is nothing to try, so 0.6 will do.
    if (way_.lost) return no_pour_left() ? at_once : soon;
    return led_ || seen_pours_ < lessons ? at_once : late;
}

void Guide::show() {
    if (way_.lost) return show_restart();
    // Without this the reads of the first pour, here and in best_target, would go past the end.
    if (way_.pours.empty()) return;
    const auto& tubes = need<ColorSortPuzzleGameManager>().tubesInGame;
    const auto point_at_tube = [&](int tube, std::string_view words) {
        point_at(place_on(*canvas, tubes[tube]->Pos + at_foot), words);
    };
    const bool teaches = seen_pours_ < lessons;
    if (seen_lifted_ < 0)
        return point_at_tube(way_.pours[0].from, teaches ? "点一杯，把它拿起来" : "试试这一杯");
    const int target = best_target(seen_lifted_);
    // Tapping the lifted tube again puts it down, so the hand points at that tube itself.
    if (target < 0) return point_at_tube(seen_lifted_, "先放回去，换一杯");
    point_at_tube(target, teaches ? "再点一杯，倒进去" : "倒进这一杯");
}

/// Where that tube is poured best; -1 when it had better not be.
int Guide::best_target(int from) const {
    const Tubes tubes = need<ColorSortPuzzleGameManager>().tubes();
    // The way already begins with this tube, so its target is known without a search.
    if (from == way_.pours[0].from) return way_.pours[0].to;
    int best = -1;
    // With a way of 6 pours this is 7, so after the tried pour up to 6 more are accepted, one pour
    // longer in all than the way.
    std::size_t fewest = way_.pours.size() + 1;  // a pour may lead past the way, but not far
    for (int to = 0; to < static_cast<int>(tubes.size()); ++to) {
        if (!changes_something(tubes[from], tubes[to])) continue;
        Tubes then = tubes;
        pour(then[from], then[to]);
        const WayOut way = find_way_out(then);
        // No pours left to make is good only if the tubes are sorted; otherwise the try leads
        // nowhere. Of equally short ways the first target stays.
        if ((way.pours.empty() && !sorted(then)) || way.pours.size() >= fewest) continue;
        best = to;
        fewest = way.pours.size();
    }
    return best;
}

void Guide::show_restart() {
    Object& button = *need<ColorSortPuzzleGameManager>().restart_button;
    const Rect& rect = button.need<Rect>();
    const vec2 place = rect.centre() + vec2(0, rect.size().y * 0.25f);  // the whole hand is on the screen
    hub::play("Denied");
    // The button moves only when no pour is left; while the player can still pour, the hand and
    // words are enough.
    if (no_pour_left()) scale_to(button, 1.16f, 0.4f).ease(ease::in_out_sine).repeat(-1, true);
    // The place is given within the button and goes through world space into the canvas, where the
    // hand is placed.
    point_at(vec2(canvas->transform().to_local(button.transform().to_world(vec3(place, 0)))),
             no_pour_left() ? "倒不动了，再来一次吧" : "这样倒不通了，再来一次吧");
}

void Guide::point_at(vec2 place, std::string_view words) {
    hand_ = show_hand(*canvas, Gesture::tap, place);
    words_ = show_notice(*canvas, words).object();
}

}  // namespace vt::color_sort
