#pragma once

#include <vector>

#include "engine/draw/sprite.h"
#include "games/panel_hosted/sliding_picture/board.h"
#include "games/panel_hosted/sliding_picture/skins.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::sliding_picture {

class Merrypuzzle_Grid;

/// One tile: slides when it is pressed beside the blank.
class Merrypuzzle_Tile : public Component {
  public:
    Ref<Merrypuzzle_Grid> grid;
    int number = 0;
    void on_pointer_down(const PointerEvent&) override;
};

/// Runs the game: shows the picture, mixes the tiles, and ends when all are home.
class Merrypuzzle_Grid : public Component {
  public:
    std::vector<Ref<Merrypuzzle_Tile>> tiles;  // in solved order; the last one is the blank
    std::vector<vec3> posistions;              // of the cells, row by row from the top left
    Ref<UGUI_MainBase> mainBase;
    Ref<UGUI_GameBase> gameBase;
    Ref<UGUI_Settlement> settlement;
    Ref<Object> plate;     // lies under the tiles, from the start on
    Ref<Object> preview;   // the whole picture before the game
    Ref<Sprite> tile_tip;  // and small beside the board

    void on_started() override;
    void on_frame() override;

    /// Begins a run; the start panel calls it.
    void Init();
    void press(Merrypuzzle_Tile& tile);

  private:
    /// Has the chosen picture cut up.
    void prepare();
    Sequence begin();
    void ShuffleTiles();
    void finish();

    Board board_;
    Skins skin_;
    int chosen_ = -1;
    bool IsStart = false;
    bool isMoving = true;  // tiles don't react
    std::int64_t timeStart = 0;
    std::int64_t shown_seconds_ = -1;
};

}  // namespace vt::sliding_picture
