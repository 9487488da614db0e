#pragma once

#include <vector>

#include "engine/ui/build.h"
#include "games/common/singleton_component.h"

namespace vt::knife_throw {

/// One knife in the shop's grid.
struct JabwoodShopItem {
    Ref<RoundBox> bgImage;
    Ref<Image> knifeImage;
    Ref<Object> selectIamge;

    void UpdateUIColor(bool owned) const;
};

/// The knife shop. It stands on an object that stays active, since a random purchase goes on while the panel
/// is closed.
class JabwoodKnifeShop : public SingletonComponent<JabwoodKnifeShop> {
  public:
    // Set by who builds the panel.
    Ref<Object> shopUIParent;
    Ref<Object> shopPageContent;
    Ref<Label> unlockKnifeCounterLbl;
    Ref<Button> unlockNowBtn;
    Ref<Button> unlockRandomBtn;
    Ref<Image> selectedKnifeImage;
    Ref<Object> knifeBackeffect;

    void ShowShop();
    void CloseShop();
    void UpdateUI();
    void UnlockKnife();
    void UnlockRandomKnife();

    void on_created() override;

  private:
    void add_item(int index);
    void OnClick(int index);
    void highlight(int index);
    void take_over(int index);
    Sequence UnlockRandomCoKnife();

    std::vector<JabwoodShopItem> shopItems;
    int selectedItem = -1;  // the highlighted one
    bool unlockingRandom = false;
};

/// The panel with its shop, closed.
JabwoodKnifeShop& add_knife_shop(Object& canvas);

}  // namespace vt::knife_throw
