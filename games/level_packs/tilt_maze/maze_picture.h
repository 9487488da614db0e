#pragma once

#include "engine/ui/build.h"
#include "games/level_packs/tilt_maze/maze.h"

namespace vt::tilt_maze {

/// A maze, small, on a canvas.
class MazePicture : public UiPart {
  public:
    Color tint = look::ink;
    float width = 4;  // of its walls, in units of the canvas

    MazePicture() { takes_presses = false; }
    void show(const Maze& maze);

    const Color& color() const { return tint; }
    void set_color(const Color& color) { tint = color; }
    void draw(Batch& batch, const mat4& place, float unit_of_pixel, bool on_pixels) override;

  private:
    struct Piece {
        vec2 from;
        vec2 to;
    };
    std::vector<Piece> pieces_;
    vec2 hole_{0};
};

ui::Made<MazePicture> add_maze_picture(Object& parent, const Maze& maze, float side);

}  // namespace vt::tilt_maze
