/*
 * Turns the examiner's choices into a first record and a range of levels and starts the test in
 * QH_DrillPanel. A range that runs backwards starts nothing and brings up a tip for a second.
 */
#include "acuity/qh_config_panel.h"

namespace vt {

void QH_ConfigPanel::But_Affirm() {
    const int first = StartPlanDropdown->value();
    const int last = EndPlanDropdown->value();
    if (last < first) {
        run(WaitTipShow());
        return;
    }
    // The texts are taken as shown; DateTime is only filled provisionally, since StartGameTran
    // overwrites it.
    QH_Data record{.VersionDropdown = VersionDropdown->caption(),
                   .DistanceDropdown = DistanceDropdown->caption(),
                   .PlanDropdown = StartPlanDropdown->caption(),
                   .EyeDropdown = EyeDropdown->caption(),
                   .EyeDistanceDropdown = EyeDistanceDropdown->caption(),
                   .DateTime = "录入时间出错"};
    const std::vector<std::string>& options = StartPlanDropdown->options();
    // Shown first: the panel begins with an empty list of records, and the first one must not be lost.
    DrillPanel->object().set_active(true);
    // The end is exclusive, hence + 1: first 2 and last 4 pass levels 2, 3 and 4.
    DrillPanel->StartGameTran(VersionDropdown->value(), std::move(record),
                              {options.begin() + first, options.begin() + last + 1});
}

Sequence QH_ConfigPanel::WaitTipShow() {
    // Further presses while the tip is up start no second countdown.
    if (Text_Tip->active_self()) co_return;
    Text_Tip->set_active(true);
    co_await seconds(1);
    Text_Tip->set_active(false);
}

}  // namespace vt
