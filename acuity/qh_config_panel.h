#pragma once

#include "acuity/qh_drill_panel.h"

namespace vt {

/// The examiner's choices before a test.
class QH_ConfigPanel : public Component {
  public:
    Ref<DropDown> VersionDropdown, DistanceDropdown, StartPlanDropdown, EndPlanDropdown, EyeDropdown,
        EyeDistanceDropdown;
    Ref<Object> Text_Tip;  // shown when the last level comes before the first
    Ref<QH_DrillPanel> DrillPanel;

    /// Each time: a panel that is left while its tip shows never comes to hide it.
    void on_enabled() override { Text_Tip->set_active(false); }

    /// The confirm button: shows the presentation panel and begins the test there.
    void But_Affirm();

  private:
    Sequence WaitTipShow();
};

}  // namespace vt
