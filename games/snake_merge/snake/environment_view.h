#pragma once

#include "games/common/showcase.h"
#include "games/snake_merge/snake/view.h"

namespace vt::snake {

class K_V_HomeViewController;

/// The card of a landscape: sells it, and then begins a run in it.
class K_V_EnvironmentItemController : public Component {
  public:
    int environmentIndex = 0;
    Ref<Showcase> background;
    Ref<Object> lockPanel;
    Ref<Button> unlockBtn;
    Ref<Label> unlockPriceTxt, environmentNameTxt;

    void UnlockBtn();
    void SelectBtn();

    void on_started() override;

  private:
    Sequence check_price();
};

/// A row of equal cells that a finger draws sideways; left alone it comes to rest on one.
class K_V_ScrollviewSnap : public Component {
  public:
    float step = 1;  // from one cell to the next
    int count = 1;
    float snapTime = 0.3f;
    Ref<Rect> content;

    void on_drag_begin(const PointerEvent&) override;
    void on_drag(const PointerEvent& event) override;
    void on_drag_end(const PointerEvent&) override;
};

/// The landscapes to choose from.
class K_V_EnvironmentViewController : public View {
  public:
    Ref<Object> environmentItemScrollView;
    Ref<K_V_HomeViewController> home;

    void OnShow() override;
    void CloseEnvironmentViewBtn();

    void on_created() override { put_away(); }
    void on_disabled() override { put_away(); }

  private:
    void put_away() { put_y(*environmentItemScrollView, 500); }
};

K_V_EnvironmentViewController& add_environment_view(K_V_HomeViewController& home);

}  // namespace vt::snake
