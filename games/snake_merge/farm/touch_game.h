#pragma once

#include <array>

#include "engine/draw/world_text.h"
#include "games/snake_merge/farm/game.h"
#include "games/snake_merge/farm/items.h"
#include "games/snake_merge/farm/panels.h"
#include "games/snake_merge/farm/pieces.h"

namespace vt::farm {

/// Runs the board: hands taps to the rules, and shows what follows from them.
class GV_TouchGame : public Component {
  public:
    Ref<Object> container;  // of the pieces
    Ref<Object> grid;       // of the ground below them
    Ref<Object> selected;   // marks the chosen cell
    std::array<Ref<Object>, 3> ready;
    Ref<Object> preview;
    Ref<Object> moneyC;
    std::array<Ref<Object>, std::size(items)> redplus;
    Ref<Object> gameover;
    Ref<WorldText> lb_scoreTxt;
    Ref<WorldText> lb_coin;
    Ref<GV_PanelBuyItem> panelBuyItem;
    Ref<GV_PanelScoreBoard> panelScoreBoard;

    void on_started() override;
    void on_frame() override;

    /// Lets an animal go to a free cell, if there is one beside it.
    bool move_animal(GV_MonsterAction& action);
    void itemBought(const Item& item);

  private:
    void touch(const std::string& name, vec2 place);
    void touchItems(const Item& item);

    void show(const Steps& steps);
    void show(const Placed& step);
    void show(const Touched& step);
    void show(const Merged& step);
    void show(const Opened& step);
    void show(const Buried& step);
    void show(const Bombed& step);
    void show(const DugUp& step);
    void show(const Dealt& step);
    void show(const Kept& step);
    void show(const Exchanged& step);
    void show(const Taken& step);
    void show(const Laid& step);
    void show(const Ended& step);
    void waitlastjewadded();

    /// Shows the held piece where it would be placed, and what would merge with it.
    void show_choice();
    void stopZooms();
    void lay_ground();
    void refreshCoin();
    /// Puts a new piece on the board.
    Object& stand(Cell cell, int code);
    Object& make_held(int code, vec3 place, float scale);
    void hold(Object& piece);
    void clear(Cell cell);

    Game game;
    std::array<Ref<Object>, 36> pieces;
    Ref<Object> readyJew0;
    std::array<Ref<Object>, 2> stored;
    Ref<Object> previewJew;
    Ref<Object> cJew;
    std::vector<Ref<GV_Jew>> zoomed;
};

/// Where a cell lies in the world.
vec3 setPos(Cell cell);

}  // namespace vt::farm
