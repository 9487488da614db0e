#pragma once

#include <functional>
#include <vector>

#include "engine/ui/build.h"
#include "games/chrome_hosted/tile_linking/board.h"
#include "hub/chrome/fgui_manager.h"

namespace vt::tile_linking {

class LLK_GameManager;

/// One level, by the name that the table has for it.
struct LainLianKanConfig {
    int X = 0;           // columns
    int Y = 0;           // rows
    int SpawnCount = 0;  // how many different pictures there are
    int Size = 0;        // of a cell
};

/// One tile.
class LainLianKan_Tile : public Component {
  public:
    Ref<LLK_GameManager> lainLianKan_GameManager;
    Cell pos;

    void on_started() override;
    /// Its frame: shown or not.
    void SetTileTexture(bool lit);
    /// Lifted while it is the first one chosen.
    void lift(bool up);
    void vanish();

  private:
    struct {
        Color top, bottom;
    } resting_;
};

/// Runs along the way between two tiles that were linked, and draws it.
class LainLianKan_DrawLine : public Component {
  public:
    float rate = 0.15f;  // seconds for each leg
    float width = 100;   // of a cell

    /// Ends when it has arrived. A newer way takes it over.
    Sequence MoveToWaypoint(std::vector<vec2> waypoints);

  private:
    void draw_leg(vec2 from, vec2 to, float seconds);
};

/// Runs the game.
class LLK_GameManager : public Component {
  public:
    std::function<LainLianKan_Tile&(Object& board, float side)> TilePrefab;
    Ref<Object> TilePrefabSpown;  // the board
    Ref<LainLianKan_DrawLine> drawLine;

    void on_started() override;
    void on_frame() override;

    /// Begins a run with the player's choices.
    void StartInit();
    void SelectTile(LainLianKan_Tile& Cur);

  private:
    void choose(LainLianKan_Tile* tile);
    void link(LainLianKan_Tile& a, LainLianKan_Tile& b, const std::vector<Cell>& way);
    void refuse(LainLianKan_Tile& tile);
    /// Shows the way and then looks whether the game goes on.
    Sequence follow(std::vector<Cell> way);
    void change_score(int by);
    /// On the board. The cells of the empty ring lie closer.
    vec2 place_of(Cell cell) const;

    Ref<FGUIManager> FGUI;
    Board board_;
    Ref<LainLianKan_Tile> tileA;
    int score = 100;
    int pairs_left_ = 0;
    bool isStartGame = false;
    float calTime = 0;  // the blinking frame's clock
};

}  // namespace vt::tile_linking
