#pragma once

#include <functional>
#include <optional>

#include "engine/motion/sway.h"
#include "engine/scene/callbacks.h"
#include "engine/ui/part.h"

namespace vt {

/// Makes its object a button: it gives under the finger and calls its handlers at a click. What it looks like
/// is the business of the parts on and below the object.
class Button : public Component {
  public:
    Callbacks<> clicked;
    void on_click_do(std::function<void()> handler) { clicked += std::move(handler); }

    bool interactable() const { return interactable_; }
    /// One that can't be pressed is shown faint.
    void set_interactable(bool interactable);

    /// Whether a click is heard. Buttons of panels are; what a game lets the player tap has the game's own
    /// sounds.
    bool sounds = false;
    /// What a click sounds like; nothing by default.
    static void set_click_sound(std::function<void()> play);

    void press();
    /// For so many real seconds no press is meant for it, nor is one that began before: it comes below
    /// fingers that still play.
    void rest(float seconds);
    /// From now on it stands for something else: neither the last press nor a second tap was meant for it.
    void renew();

    void on_pointer_down(const PointerEvent&) override;
    void on_pointer_up(const PointerEvent&) override;
    void on_click(const PointerEvent& event) override;
    void on_disabled() override;

  private:
    void squeeze(float size);

    bool interactable_ = true;
    bool held_ = false;
    double hears_after_ = -1;  // in real time: only fingers that come down later mean it
    std::optional<Sway> sway_;
};

/// A switch of two states.
class Toggle : public Component {
  public:
    Callbacks<bool> changed;

    /// Whether a click is heard.
    bool sounds = true;

    bool on() const { return on_; }
    /// Tells its handlers only what the player does, not what is set here.
    void set_on(bool on);

    void on_started() override { show(true); }
    void on_click(const PointerEvent&) override;

  private:
    void show(bool at_once);
    bool on_ = false;
};

/// A knob on a track, or a track without a knob that shows progress.
class Slider : public Component {
  public:
    Callbacks<float> changed;

    /// 0 to 1.
    float value() const { return value_; }
    void set_value(float value);

    void on_pointer_down(const PointerEvent& event) override { follow(event); }
    void on_drag_begin(const PointerEvent&) override {}
    void on_drag(const PointerEvent& event) override { follow(event); }
    void on_started() override { set_value(value_); }

  private:
    void follow(const PointerEvent& event);
    float value_ = 0;
};

}  // namespace vt
