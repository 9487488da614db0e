/*
 * Plays the following game by turning what is on the screen into swipes. watch() looks at every
 * second frame and writes the mother's steps into way_ until it is the player's turn; lead() then
 * swipes them one after the other, and play() repeats the two for each turn. err() reads the first
 * step of way_ to know which one not to take, so it needs a watch() that returned true before it.
 */
#include "tests/games/arcade_template/follow/trail_player.h"

#include <cmath>

namespace vt::follow {
namespace {

constexpr int swipe_frames = 6;
constexpr int pause_frames = 12;  // between two swipes

}  // namespace

TrailPlayer::View TrailPlayer::look() {
    View view;
    for (const Seen& seen : game_.look()) {
        const auto has = [&](const char* component) {
            return std::count(seen.components.begin(), seen.components.end(), component) > 0;
        };
        // The count goes up for each of the young, but only the first one found gives the place
        // and the scale: it is 0.6 cells wide, so 24 pixels would mean cells of 40.
        if (has("TK_FollowerController") && view.young++ == 0) {
            view.first = seen;
            view.cell = seen.width / 0.6;
        }
        if (has("TK_LeaderController")) view.mother = seen;
        if (seen.name == "StepEffect") view.takeoffs.push_back(seen);
        if (seen.name == "TurnRing") view.turn = true;
    }
    return view;
}

char TrailPlayer::way_between(const Seen& from, const Seen& to) const {
    // On the screen y grows downwards, so going up is from.y minus to.y. A tie counts as up or
    // down.
    const double aside = to.x - from.x, up = from.y - to.y;
    if (std::abs(aside) > std::abs(up)) return aside > 0 ? 'r' : 'l';
    return up > 0 ? 'u' : 'd';
}

bool TrailPlayer::watch() {
    constexpr int step = 2;
    way_.clear();
    bool at_takeoff = false;
    // Stays 0 until the first takeoff, then counts frames 1, 3, 5 and so on. When it passes 12 the
    // young have landed, and the way from the front one to this way's first mark is read once.
    // That mark is found from the end, as older ones may lie before it: with 3 marks and 2 steps
    // in way_ it is index 0.
    int since_first = 0;
    char first = 0;
    // Eight seconds at 60 frames each; if no turn has come by then, the run is taken to be over.
    for (int frames = 0; frames < 60 * 8; frames += step) {
        const View view = look();
        // A ring only ends the watch once the first step is known, so one that is still there from
        // the turn before is passed over.
        if (view.turn && first) break;
        if (!view.takeoffs.empty() && !view.turn) {
            const Seen& last = view.takeoffs.back();
            // Marks stay visible, so the newest counts only while she is within 0.45 cells of it,
            // and at_takeoff lets it count just once. The first only starts the clock; each later
            // one adds the step from the mark before it.
            const bool near = std::hypot(last.x - view.mother.x, last.y - view.mother.y) < 0.45 * view.cell;
            if (near && !at_takeoff) {
                if (since_first > 0 && view.takeoffs.size() > 1)
                    way_ += way_between(view.takeoffs[view.takeoffs.size() - 2], last);
                if (since_first == 0) since_first = 1;
            }
            at_takeoff = near;
        }
        // The young land on their place while she takes off.
        if (since_first > 0 && since_first <= 12 && (since_first += step) > 12)
            first = way_between(view.first, view.takeoffs[view.takeoffs.size() - way_.size() - 1]);
        game_.frames(step);
    }
    if (!first) return false;
    // The step of the young to her first mark is read apart from the steps between marks, but it
    // is the first they have to make, so it goes in front.
    way_.insert(way_.begin(), first);
    return true;
}

void TrailPlayer::swipe(char way) {
    const double from_x = height_ * 0.6, from_y = height_ * 0.7, far = height_ * 0.2;
    const double right = way == 'r' ? far : way == 'l' ? -far : 0;
    const double up = way == 'u' ? far : way == 'd' ? -far : 0;
    // The thumbs take turns, so each swipe is made with another pointer than the one before.
    thumb_ = 1 - thumb_;
    game_.press(from_x, from_y, thumb_);
    // The finger moves a sixth of the way in each frame: at a height of 600 that is 120 pixels in
    // steps of 20.
    for (int i = 1; i <= swipe_frames; ++i) {
        game_.frames(1);
        game_.move(from_x + right * i / swipe_frames, from_y - up * i / swipe_frames, thumb_);
    }
    game_.release(thumb_);
}

void TrailPlayer::err() {
    const int before = young();
    for (const char way : {'l', 'r', 'd', 'u'}) {
        // A swipe that is blocked costs nobody, so the next direction is tried; once one of the
        // young is lost, the rest are skipped.
        if (way == way_[0] || young() < before) continue;
        swipe(way);
        game_.seconds(1);
    }
}

void TrailPlayer::lead() {
    for (std::size_t i = 0; i < way_.size(); ++i) {
        // Leaves each step time to be carried out before the next swipe.
        if (i > 0) game_.frames(pause_frames);
        swipe(way_[i]);  // after the last one their mother sets off again at once
    }
}

int TrailPlayer::play(int most_turns) {
    for (int turn = 0; turn < most_turns; ++turn) {
        if (!watch()) return turn;
        lead();
    }
    return most_turns;
}

int TrailPlayer::young() {
    return look().young;
}

}  // namespace vt::follow
