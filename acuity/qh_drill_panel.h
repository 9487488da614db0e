#pragma once

#include <string>
#include <vector>

#include "acuity/optotype.h"
#include "acuity/qh_data.h"
#include "engine/ui/build.h"

namespace vt {

/// Shows one optotype after the other, sized for distance and level, and counts steps and answers for each
/// level. When it is hidden, the test is over: its records go to the host and into the history.
class QH_DrillPanel : public Component {
  public:
    Ref<Label> Text_Self;  // on the mode button: "自动" or "手动"
    Ref<Label> Title;
    Ref<Label> Text_Tip;
    Ref<Optotype> OnlyImage;
    Ref<Button> But_Top, But_Down, But_True, But_False;  // shown in manual mode only

    /// Begins a test; the panel must be shown by then.
    void StartGameTran(int v, QH_Data da, std::vector<std::string> pl);
    /// The mode button: automatic to manual and back.
    void ButtonSelfOnClick();
    /// One picture forward or back.
    void DownOrTopOnClick(bool isAction);
    /// An answer, right or wrong; always goes one picture forward.
    void TrueOrFalseOnClick(bool isAction);

    void on_enabled() override;
    void on_disabled() override;
    void on_frame() override;

  private:
    bool automatic() const { return Text_Self->text == "自动"; }
    QH_Data* data();
    void switch_level(int by);
    void show_picture(std::size_t place);
    void show_size();
    void show_tip();

    float timer = 0;
    int index = 0;
    int Versio = 0;
    std::vector<std::string> SpriteList;
    std::vector<std::string> PlaneList;
    std::string level_;            // whose record is counted into
    std::vector<QH_Data> DataDic;  // a record for each level, in the order in which they were first shown
};

}  // namespace vt
