#pragma once

#include <memory>
#include <string>

#include "engine/motion/clip.h"
#include "engine/scene/object.h"

namespace vt::coin_bubble {

/// Plays a panel's intro in real time, so that it moves while the game stands still.
class DBXAnimateUI : public Component {
  public:
    std::shared_ptr<const Clip> introAnimation;
    bool playOnEnabled = true;

    void PlayAnimation();
    void on_enabled() override;
    void on_frame() override;

  private:
    float animationTime = 0;
    bool isAnimating = false;
};
using FZKAnimateUI = DBXAnimateUI;

/// The usual intro: a panel springs up to its size.
void add_intro(Object& panel);

/// Says how the game begins, as the device is used.
struct DBXTextByPlatform : Component {
    std::string computerText = "CLICK TO START";
    std::string mobileText = "TAP TO START";
    std::string consoleText = "PRESS 'A' TO START";

    void on_started() override;
};

/// A number as panels show it: without a fraction when it is whole.
std::string number_text(float number);

/// Whether the system runs on a phone or a tablet.
bool on_mobile();

/// Makes a button ask the object with a tag for something.
class DBXButtonFunction : public Component {
  public:
    std::string targetTag = "GameController";
    std::string mouseDownFunction;
    int parameter = 0;

    void ExecuteMouseDown();
    void on_started() override;

  private:
    Ref<Object> targetObject;
};

}  // namespace vt::coin_bubble
