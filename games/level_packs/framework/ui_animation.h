#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/callbacks.h"
#include "engine/ui/label.h"
#include "engine/ui/part.h"

namespace vt::level_packs {

/// A value between the beginning and the end of an animation, by the share of its time.
using Curve = std::function<float(float)>;

/// The component that moves one property of its object from one value to another. Most are built in code, and
/// gone when their pass has ended:
///
///     UIAnimation& move = UIAnimation::PositionX(RectT(), 0, 0.3f);
///     move.style = UIAnimation::Style::EaseOut;
///     move.OnAnimationFinished = [this](Object&) { stand(); };
///     move.Play();
///
/// An object has one for each property: a builder changes the one that is there, and it keeps its other
/// settings.
class UIAnimation : public Component {
  public:
    enum class Type { PositionX, PositionY, ScaleX, ScaleY, RotationZ, Width, Height, Color, Alpha };
    enum class LoopType { None, Repeat, Reverse };
    enum class Style { Linear, EaseIn, EaseOut, Custom };

    std::string id;
    Type type = Type::PositionX;
    LoopType loopType = LoopType::None;
    Style style = Style::Linear;
    float duration = 0;
    float startDelay = 0;  // before each pass
    bool startOnFirstFrame = false;
    bool useCurrentFrom = false;
    bool playOnStart = false;
    Curve animationCurve;
    float elapsedTime = 0;
    float fromValue = 0;
    float toValue = 0;
    vt::Color fromColor;
    vt::Color toColor;
    bool destroyOnFinish = false;
    Callbacks<Object&> OnAnimationFinished;

    bool IsPlaying() const { return isPlaying; }
    void Play();
    /// Leaves the value where it is. A pass that still waits for its delay begins nevertheless.
    void Stop() { isPlaying = false; }

    static void PlayAllById(Object& object, std::string_view id);
    static void StopAllById(Object& object, std::string_view id);
    static UIAnimation* GetAnimation(Object& object, Type type);
    static std::vector<UIAnimation*> GetAnimationsById(Object& object, std::string_view id);
    static void DestroyAllAnimations(Object& object);

    // From the present value, or from a given one.
    static UIAnimation& PositionX(Rect& rect, float to, float duration);
    static UIAnimation& PositionX(Rect& rect, float from, float to, float duration);
    static UIAnimation& PositionY(Rect& rect, float to, float duration);
    static UIAnimation& PositionY(Rect& rect, float from, float to, float duration);
    static UIAnimation& ScaleX(Rect& rect, float to, float duration);
    static UIAnimation& ScaleX(Rect& rect, float from, float to, float duration);
    static UIAnimation& ScaleY(Rect& rect, float to, float duration);
    static UIAnimation& ScaleY(Rect& rect, float from, float to, float duration);
    static UIAnimation& RotationZ(Rect& rect, float to, float duration);
    static UIAnimation& RotationZ(Rect& rect, float from, float to, float duration);
    static UIAnimation& Width(Rect& rect, float to, float duration);
    static UIAnimation& Width(Rect& rect, float from, float to, float duration);
    static UIAnimation& Height(Rect& rect, float to, float duration);
    static UIAnimation& Height(Rect& rect, float from, float to, float duration);
    static UIAnimation& Alpha(Group& group, float to, float duration);
    static UIAnimation& Alpha(Group& group, float from, float to, float duration);
    static UIAnimation& Color(UiPart& graphic, const vt::Color& to, float duration);
    static UIAnimation& Color(UiPart& graphic, const vt::Color& from, const vt::Color& to, float duration);

    static UIAnimation& CreateAnimation(Type type, Object& object, bool useCurrentFrom, float from, float to,
                                        float duration);
    static UIAnimation& CreateColorAnimation(Object& object, bool useCurrentFrom, const vt::Color& from,
                                             const vt::Color& to, float duration);

    /// Fades a text out, changes it and fades it in again.
    static void SwapText(Label& text, std::string newText, float duration);

    void on_started() override;
    void on_frame() override;
    void on_disabled() override;

  private:
    static UIAnimation& CreateUIAnimation(Object& object, Type type, float duration, bool useCurrentFrom);
    static UIAnimation& GetUIAnimation(Object& object, Type type);

    bool resolve_target();
    float value() const;
    void set_value(float value);
    void begin();
    void apply(float time);
    void end_pass();

    bool isPlaying = false;
    bool isDestroyed = false;
    Ref<Rect> rectT;
    Ref<UiPart> graphic;
    Ref<Group> canvasGroup;
};

using ShuntboxUIAnimation = UIAnimation;

}  // namespace vt::level_packs
