// The item panel, and the score board at a game's end.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/ui/build.h"
#include "games/snake_merge/farm/items.h"

namespace vt::farm {

class GV_TouchGame;

/// Sells one item for coins. The board waits while it is open.
class GV_PanelBuyItem : public Component {
  public:
    Ref<GV_TouchGame> touchGame;
    Ref<Object> buyItemContainer;
    Ref<Label> lbName;
    Ref<Label> lbCost;
    Ref<Label> lbDetail;
    Ref<Object> btnYes;

    void offer(const Item& item);
    void OnClick(const std::string& name);

  private:
    void refreshInfo(const Item& item);
};

/// Shows what a game that has ended was worth, and offers a new one.
class GV_PanelScoreBoard : public Component {
  public:
    Ref<Label> basicScore;
    Ref<Label> totalStep;
    Ref<Label> itemUsed;
    Ref<Label> totalScore;
    std::vector<Ref<Object>> jlist;  // the rows of the plants, by their level
    Ref<Label> lb11;
    Ref<Label> lb12;

    void refreshView();
    void OnClick();
};

GV_PanelBuyItem& add_item_panel(Object& canvas);
GV_PanelScoreBoard& add_score_board(Object& canvas);

}  // namespace vt::farm
