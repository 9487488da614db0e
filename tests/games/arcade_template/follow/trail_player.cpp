#include "tests/games/arcade_template/follow/trail_player.h"

#include <cmath>
#include <numbers>

namespace vt::follow {
namespace {

constexpr int swipe_frames = 6;

/// Neither back nor on the way.
char wrong_step(char last, char next) {
    const std::string all = "ulrd", back = "drlu";
    for (const char way : all)
        if (way != next && way != back[all.find(last)]) return way;
    return 'd';
}

}  // namespace

TrailPlayer::View TrailPlayer::look() {
    View view;
    for (const Seen& seen : game_.look()) {
        const auto has = [&](const char* component) {
            return std::count(seen.components.begin(), seen.components.end(), component) > 0;
        };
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
    const double aside = to.x - from.x, up = from.y - to.y;
    if (std::abs(aside) > std::abs(up)) return aside > 0 ? 'r' : 'l';
    return up > 0 ? 'u' : 'd';
}

bool TrailPlayer::watch() {
    constexpr int step = 2;
    way_.clear();
    bool at_takeoff = false;
    int since_first = 0;
    char first = 0;
    for (int frames = 0; frames < 60 * 8; frames += step) {
        const View view = look();
        if (view.turn && first) break;
        if (!view.takeoffs.empty() && !view.turn) {
            const Seen& last = view.takeoffs.back();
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
    way_.insert(way_.begin(), first);
    return true;
}

void TrailPlayer::swipe(char way) {
    const double from_x = height_ * 0.6, from_y = height_ * 0.7, far = height_ * 0.2;
    const double straight = way == 'r' ? 0 : way == 'u' ? 90 : way == 'l' ? 180 : 270;
    const double askew = std::uniform_real_distribution(-slant_, slant_)(chance_);
    const double angle = (straight + askew) * std::numbers::pi / 180;
    thumb_ = 1 - thumb_;
    game_.press(from_x, from_y, thumb_);
    for (int i = 1; i <= swipe_frames; ++i) {
        game_.frames(1);
        const double gone = far * i / swipe_frames;
        game_.move(from_x + gone * std::cos(angle), from_y - gone * std::sin(angle), thumb_);
    }
    game_.release(thumb_);
}

void TrailPlayer::err() {
    const int before = young();
    for (const char way : {'l', 'r', 'd', 'u'}) {
        if (way == way_[0] || young() < before) continue;
        swipe(way);
        game_.seconds(1);
    }
}

void TrailPlayer::lead(const std::string& ways) {
    for (std::size_t i = 0; i < ways.size(); ++i) {
        if (i > 0) game_.frames(std::max(static_cast<int>(pace_ * 60) - swipe_frames, 1));
        if (ways[i] == '!') {
            swipe(wrong_step(i == 0 ? 'u' : ways[i - 1], ways[i + 1]));
            game_.seconds(0.9);
            continue;
        }
        swipe(ways[i]);  // after the last one their mother sets off again at once
    }
}

int TrailPlayer::play(int most_turns, const Memory& memory) {
    for (int turn = 0; turn < most_turns; ++turn) {
        if (!watch()) return turn;
        if (std::getenv("TRAIL_LOG")) std::printf("%s (%d)\n", way_.c_str(), young());
        lead(memory(way_));
    }
    return most_turns;
}

int TrailPlayer::young() {
    return look().young;
}

}  // namespace vt::follow
