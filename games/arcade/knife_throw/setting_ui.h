#pragma once

#include "engine/ui/build.h"
#include "games/common/singleton_component.h"

namespace vt::knife_throw {

/// The settings panel: sound and vibration. It also keeps the apples up to date, which are always in view.
class JabwoodSettingUI : public SingletonComponent<JabwoodSettingUI> {
  public:
    // Set by who builds the panel.
    Ref<Object> UIParent;
    Ref<Toggle> soundToggle;
    Ref<Toggle> vibrationToggle;
    Ref<Label> appleLbl;

    void ShowUI();
    void CloseUI();

    void on_started() override;
    void on_frame() override;

  private:
    int shown_apples_ = -1;
};

/// The panel, closed.
JabwoodSettingUI& add_settings(Object& canvas);

}  // namespace vt::knife_throw
