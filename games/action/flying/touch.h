#pragma once

#include <string>
#include <vector>

#include "engine/draw/color.h"
#include "engine/scene/object.h"
#include "games/common/event.h"

namespace vt::flying {

/// A pad that steers like a stick, wherever a finger goes down on it.
class AirplaneTouchControl : public Component {
  public:
    enum class AxisOption { Both, OnlyHorizontal, OnlyVertical };

    AxisOption axesToUse = AxisOption::Both;
    std::string horizontalAxisName = "Horizontal";
    std::string verticalAxisName = "Vertical";
    float Xsensitivity = 1;
    float Ysensitivity = 1;
    Ref<Object> baseImage, handleImage;  // the knob lies on the base
    float maxHandleDistance = 100;       // in pixels

    void on_enabled() override;
    void on_disabled() override;
    void on_pointer_down(const PointerEvent& event) override;
    void on_drag(const PointerEvent& event) override;
    void on_pointer_up(const PointerEvent& event) override;

  private:
    void set_axes(vec2 values);

    int id_ = -1;  // of the pointer that it follows
    vec2 center_{0};
};

/// A button of Controls on the screen. Its face shows that it is held.
class HeldButton : public Component {
  public:
    std::string button;

    void on_started() override;
    void on_disabled() override;  // a finger may hold it when the scene ends
    void on_pointer_down(const PointerEvent&) override;
    void on_pointer_up(const PointerEvent&) override;

  private:
    Color released_;
};

/// Shows the controls for touching or those for tilting.
class MobileInputUIActivator : public Component {
  public:
    std::vector<Ref<Object>> tiltUIElements, touchUIElements;

    void on_created() override;
    void on_started() override;

  private:
    void refresh();

    bool is_tilt_ui_mode_ = false;
};

}  // namespace vt::flying
