/*
 * Draws a maze as a few strokes: show works out the pieces once, in units of the maze, and draw
 * only scales them to the part's area.
 */
#include "games/level_packs/tilt_maze/maze_picture.h"

#include "engine/ui/make_part.h"
#include "games/common/stroke.h"

namespace vt::tilt_maze {

void MazePicture::show(const Maze& maze) {
    pieces_.clear();
    hole_ = maze.hole;
    for (const std::vector<vec2>& wall : maze.walls) {
        // Of an arc every third point will do.
        const std::size_t step = wall.size() > 5 ? 3 : 1;
        // Each piece starts where the last one ended, and the cut at the last index keeps the
        // wall's end: 8 points give 0-3, 3-6 and 6-7. Walls of fewer than two points give none.
        for (std::size_t i = 0; i + 1 < wall.size(); i += step)
            pieces_.push_back({wall[i], wall[std::min(i + step, wall.size() - 1)]});
    }
}

void MazePicture::draw(Batch& batch, const mat4& place, float, bool) {
    const Area room = area();
    // The width alone sets the scale, so the area should be square: a side of 112 makes 14 for
    // each unit.
    const float scale = (room.high.x - room.low.x) / (2 * Maze::radius);
    const vec2 middle = (room.low + room.high) / 2.0f;
    for (const Piece& piece : pieces_)
        draw_stroke(batch, place, middle + piece.from * scale, middle + piece.to * scale, width, tint);
    const vec2 hole = middle + hole_ * scale;
    draw_stroke(batch, place, hole, hole, 2.4f * width, tint);
}

ui::Made<MazePicture> add_maze_picture(Object& parent, const Maze& maze, float side) {
    auto made = ui::make<MazePicture>(parent, "Maze", vec2(side));
    made->show(maze);
    return made;
}

}  // namespace vt::tilt_maze
