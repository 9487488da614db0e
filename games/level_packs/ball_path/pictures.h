#pragma once

#include <memory>
#include <string>

#include "engine/draw/picture.h"
#include "games/level_packs/ball_path/ball_board.h"

namespace vt::ball_path {

/// One of the game's own pictures.
std::shared_ptr<const Picture> game_picture(const std::string& name);

/// The wood of a tile; it comes in several pieces, so that no two neighbours look alike.
std::shared_ptr<const Picture> ground_picture(Tile tile, Cell cell);
/// The groove of a track, and the stroke that a hint draws over it.
std::shared_ptr<const Picture> track_picture(Kind kind);
std::shared_ptr<const Picture> hint_picture(Kind kind);

/// A small picture of a whole board, on a canvas.
Object& draw_board(Object& parent, const Board& board, float side);

}  // namespace vt::ball_path
