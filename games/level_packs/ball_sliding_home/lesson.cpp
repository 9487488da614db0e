/*
 * Finds the player's board on the level's quickest way and, after a short wait, shows the move
 * that follows it there. show picks the move and sets the wait; on_frame counts it down and calls
 * point_at once. A new board takes away the old hand and words first.
 */
#include "games/level_packs/ball_sliding_home/lesson.h"

#include "engine/scene/time.h"
#include "games/common/gesture.h"
#include "games/common/notice.h"
#include "games/level_packs/ball_sliding_home/bs_board.h"

namespace vt::ball_sliding_home {

void Lesson::show(const Board& board) {
    if (board == shown_) return;
    const bool first = shown_ == Board();
    shown_ = board;
    for (const Ref<Object>& part : {hand_, words_})
        if (part) destroy(*part);
    // Stays below 0 when the board is not on the way or is its end, so no hand comes.
    wait_ = -1;
    const Level& level = need<BS_Board>().level;
    // Replays the way from the start. With three moves, a board equal to the one after the first
    // move gets the second move.
    Board on_the_way = level.start;
    for (const Move move : level.quickest) {
        if (on_the_way == board) {
            move_ = move;
            wait_ = first ? 1.0f : 0.3f;  // the tiles appear before it
        }
        on_the_way.make(move);
    }
}

void Lesson::on_frame() {
    if (wait_ < 0) return;
    wait_ -= Time::step();
    // From here on the wait is below 0, so the hand is not made again in the next frame.
    if (wait_ < 0) point_at(move_);
}

void Lesson::point_at(Move move) {
    Object& canvas = *find_object("Canvas");
    const BS_Board& board = need<BS_Board>();
    const auto place = [&](Cell cell) {
        return place_on(canvas, transform().to_world(vec3(board.place(cell), 0)));
    };
    const bool turns = move.way == Way::none;
    hand_ = show_hand(canvas, turns ? Gesture::tap : Gesture::drag, place(move.cell),
                      place(move.cell + step(move.way)));
    show_notice(canvas, turns ? "点一点圆盘，接通小球回家的路" : "滑动木块，接通小球回家的路")
        .at(ui::Corner::bottom, {0, 60})
        .keep(words_);
}

}  // namespace vt::ball_sliding_home
