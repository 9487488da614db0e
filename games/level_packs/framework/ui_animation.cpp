/*
 * Moves one property of an object, such as its position, scale, opacity or colour, from one value
 * to another over time. The static makers find or add an animation of the wanted type and fill it
 * in, but the caller sets the style and calls Play(). Play finds the target, may take the current
 * value as the start, and begins at once or after a delay. From then on on_frame adds up time and
 * applies the value, until end_pass either loops or finishes and calls OnAnimationFinished.
 */
#include "games/level_packs/framework/ui_animation.h"

#include <algorithm>

#include "engine/motion/easing.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "games/level_packs/framework/graphic.h"

namespace vt::level_packs {
namespace {

using Type = UIAnimation::Type;

// The delayed start is scheduled under this name and cancelled by it, so both sides have to use
// the same one.
constexpr const char* begin_call = "begin";

// Indexed by the enum's value, so the names have to stand in the order of Type.
const char* name_of(Type type) {
    constexpr const char* names[] = {"PositionX", "PositionY", "ScaleX", "ScaleY", "RotationZ",
                                     "Width",     "Height",    "Color",  "Alpha"};
    return names[static_cast<int>(type)];
}

/// What an animation of that type needs on its object; null: nothing.
const char* target_of(Type type) {
    switch (type) {
        case Type::Color:
            return "UI graphic";
        case Type::Alpha:
            return "opacity group";
        case Type::ScaleX:
        case Type::ScaleY:
        case Type::RotationZ:
            return nullptr;
        // Positions and sizes live on the Rect, whereas scale and rotation go to the transform.
        default:
            return "layout rectangle";
    }
}

float eased(UIAnimation::Style style, const Curve& curve, float t) {
    switch (style) {
        case UIAnimation::Style::EaseIn:
            return ease::in_cubic(t);
        case UIAnimation::Style::EaseOut:
            return ease::out_cubic(t);
        case UIAnimation::Style::Custom:
            // A custom style without a curve runs evenly, like the default.
            return curve ? curve(t) : t;
        default:
            return t;
    }
}

// Gives a list of its own, so that callers can add or destroy animations without disturbing a walk
// over the object's components.
std::vector<UIAnimation*> animations_of(const Object& object) {
    std::vector<UIAnimation*> found;
    for (const auto& component : object.components())
        if (auto* animation = dynamic_cast<UIAnimation*>(component.get())) found.push_back(animation);
    return found;
}

}  // namespace

// Runs at each Play, so a part added to the object since the last one is found. value(),
// set_value() and the colour calls use these pointers unchecked and rely on a true result here.
bool UIAnimation::resolve_target() {
    rectT = get<Rect>();
    canvasGroup = get<Group>();
    // Looked up for colour animations alone; for the other types it stays null.
    graphic = type == Type::Color ? graphic_of(object()) : nullptr;
    const char* needed = target_of(type);
    const bool there = !needed               ? true
                       : type == Type::Color ? static_cast<bool>(graphic)
                       : type == Type::Alpha ? static_cast<bool>(canvasGroup)
                                             : static_cast<bool>(rectT);
    if (!there)
        log_error(std::string("[UIAnimation] ") + name_of(type) + " on " + object().name() +
                  ": the object has no " + needed);
    return there;
}

float UIAnimation::value() const {
    switch (type) {
        case Type::PositionX:
            return rectT->position().x;
        case Type::PositionY:
            return rectT->position().y;
        case Type::ScaleX:
            return transform().local_scale().x;
        case Type::ScaleY:
            return transform().local_scale().y;
        case Type::RotationZ:
            return transform().local_degrees().z;
        case Type::Width:
            return rectT->size_delta().x;
        case Type::Height:
            return rectT->size_delta().y;
        case Type::Alpha:
            return canvasGroup->opacity;
        // A colour is no single number; Play and apply handle it apart.
        default:
            return 0;
    }
}

void UIAnimation::set_value(float value) {
    // Changes one axis of the present vector and gives back the whole, so that PositionX and
    // PositionY can run on one object at the same time. It takes vectors of two or three axes.
    const auto with = [value](auto vector, int axis) {
        vector[axis] = value;
        return vector;
    };
    switch (type) {
        case Type::PositionX:
            return rectT->set_position(with(rectT->position(), 0));
        case Type::PositionY:
            return rectT->set_position(with(rectT->position(), 1));
        case Type::ScaleX:
            return transform().set_local_scale(with(transform().local_scale(), 0));
        case Type::ScaleY:
            return transform().set_local_scale(with(transform().local_scale(), 1));
        case Type::RotationZ:
            return transform().set_local_degrees(with(transform().local_degrees(), 2));
        case Type::Width:
            return rectT->set_size_delta(with(rectT->size_delta(), 0));
        case Type::Height:
            return rectT->set_size_delta(with(rectT->size_delta(), 1));
        case Type::Alpha:
            canvasGroup->opacity = value;
            return;
        default:
            return;
    }
}

// Starts the animation from its beginning, also when it is already running. If the target is
// missing, it logs that and changes nothing else.
void UIAnimation::Play() {
    if (!resolve_target()) return;
    if (useCurrentFrom && type == Type::Color) fromColor = color_of(*graphic);
    // Read now and not after the delay, so a change made to the object while it waits is not taken
    // as the start.
    if (useCurrentFrom && type != Type::Color) fromValue = value();
    // Shows the starting value during a delay, too; otherwise the object keeps its present look
    // until the first frame of the run.
    if (startOnFirstFrame) apply(0);
    if (startDelay > 0)
        delay(begin_call, startDelay, [this] { begin(); });
    else
        begin();
}

void UIAnimation::begin() {
    elapsedTime = 0;
    isPlaying = true;
}

void UIAnimation::apply(float time) {
    // The time is capped, so a late frame still lands on the end: 0.35 of 0.3 seconds gives 1. A
    // duration of 0 or less also gives 1, which avoids the division.
    const float t = duration <= 0 ? 1 : std::min(time, duration) / duration;
    const float share = eased(style, animationCurve, t);
    // From 100 to 300 in 0.4 seconds, an even style gives a share of 0.25 after 0.1 seconds, and
    // so 150. The share is not limited here, so a custom curve may overshoot the end.
    if (type != Type::Color) return set_value(fromValue + (toValue - fromValue) * share);
    // Colours are held between their two ends, since an overshooting curve could push a channel
    // out of its range.
    const float kept = std::clamp(share, 0.0f, 1.0f);
    const auto mixed = [kept](float from, float to) { return from + (to - from) * kept; };
    set_color_of(*graphic, {mixed(fromColor.r, toColor.r), mixed(fromColor.g, toColor.g),
                            mixed(fromColor.b, toColor.b), mixed(fromColor.a, toColor.a)});
}

void UIAnimation::on_started() {
    if (playOnStart) Play();
}

// Cancels a start that is still waiting. One that already runs keeps its elapsed time and its
// playing mark.
void UIAnimation::on_disabled() {
    cancel(begin_call);
}

void UIAnimation::on_frame() {
    // One marked as destroyed leaves its target alone, even if a frame still reaches it.
    if (!isPlaying || isDestroyed) return;
    elapsedTime += Time::step();
    apply(elapsedTime);
    if (elapsedTime >= duration) end_pass();
}

void UIAnimation::end_pass() {
    isPlaying = false;
    if (loopType == LoopType::Reverse) {
        // Play would otherwise replace the swapped start with the current value. A pass from 0 to
        // 10 is followed by one from 10 to 0.
        useCurrentFrom = false;
        std::swap(fromValue, toValue);
        std::swap(fromColor, toColor);
    }
    // A loop goes through Play again, so startDelay holds before each pass, and neither the
    // removal nor OnAnimationFinished below is reached.
    if (loopType != LoopType::None) return Play();
    if (destroyOnFinish) {
        // Set before the callback, so that a callback asking for an animation of this type gets a
        // new one and not this one. SwapText relies on it.
        isDestroyed = true;
        destroy(*this);
    }
    OnAnimationFinished(object());
}

void UIAnimation::PlayAllById(Object& object, std::string_view id) {
    for (UIAnimation* animation : GetAnimationsById(object, id)) animation->Play();
}

void UIAnimation::StopAllById(Object& object, std::string_view id) {
    for (UIAnimation* animation : GetAnimationsById(object, id)) animation->Stop();
}

// Gives the first of that type or null; unlike GetUIAnimation, it adds none.
UIAnimation* UIAnimation::GetAnimation(Object& object, Type type) {
    for (UIAnimation* animation : animations_of(object))
        if (animation->type == type) return animation;
    return nullptr;
}

std::vector<UIAnimation*> UIAnimation::GetAnimationsById(Object& object, std::string_view id) {
    std::vector<UIAnimation*> found = animations_of(object);
    std::erase_if(found, [id](const UIAnimation* animation) { return animation->id != id; });
    return found;
}

// Ends them where they stand: the values are not moved to their ends, and OnAnimationFinished is
// not called.
void UIAnimation::DestroyAllAnimations(Object& object) {
    for (UIAnimation* animation : animations_of(object)) {
        animation->isDestroyed = true;
        animation->cancel(begin_call);
        destroy(*animation);
    }
}

// One animation for each type and object is used again while it lives, so that two do not pull at
// the same value. What the caller does not set anew, such as style, delay or callbacks, stays from
// the earlier use.
UIAnimation& UIAnimation::GetUIAnimation(Object& object, Type type) {
    for (UIAnimation* animation : animations_of(object))
        if (!animation->isDestroyed && animation->type == type) return *animation;
    return object.add<UIAnimation>([type](UIAnimation& animation) { animation.type = type; });
}

UIAnimation& UIAnimation::CreateUIAnimation(Object& object, Type type, float duration, bool useCurrentFrom) {
    UIAnimation& animation = GetUIAnimation(object, type);
    animation.useCurrentFrom = useCurrentFrom;
    animation.duration = duration;
    // Made animations remove themselves at their end, so the returned reference is for setting up
    // and starting, not for keeping.
    animation.destroyOnFinish = true;
    return animation;
}

UIAnimation& UIAnimation::CreateAnimation(Type type, Object& object, bool useCurrentFrom, float from,
                                          float to, float duration) {
    UIAnimation& animation = CreateUIAnimation(object, type, duration, useCurrentFrom);
    // With useCurrentFrom the given `from` is ignored, as Play reads the start itself.
    if (!useCurrentFrom) animation.fromValue = from;
    animation.toValue = to;
    return animation;
}

UIAnimation& UIAnimation::CreateColorAnimation(Object& object, bool useCurrentFrom, const vt::Color& from,
                                               const vt::Color& to, float duration) {
    UIAnimation& animation = CreateUIAnimation(object, Type::Color, duration, useCurrentFrom);
    if (!useCurrentFrom) animation.fromColor = from;
    animation.toColor = to;
    return animation;
}

// The makers without a `from` start at the value found when Play is called; the 0 they pass is not
// used.
UIAnimation& UIAnimation::PositionX(Rect& rect, float to, float duration) {
    return CreateAnimation(Type::PositionX, rect.object(), true, 0, to, duration);
}
UIAnimation& UIAnimation::PositionX(Rect& rect, float from, float to, float duration) {
    return CreateAnimation(Type::PositionX, rect.object(), false, from, to, duration);
}
UIAnimation& UIAnimation::PositionY(Rect& rect, float to, float duration) {
    return CreateAnimation(Type::PositionY, rect.object(), true, 0, to, duration);
}
UIAnimation& UIAnimation::PositionY(Rect& rect, float from, float to, float duration) {
    return CreateAnimation(Type::PositionY, rect.object(), false, from, to, duration);
}
// The Rect only leads to its object here; the scale itself is set on the transform.
UIAnimation& UIAnimation::ScaleX(Rect& rect, float to, float duration) {
    return CreateAnimation(Type::ScaleX, rect.object(), true, 0, to, duration);
}
UIAnimation& UIAnimation::ScaleX(Rect& rect, float from, float to, float duration) {
    return CreateAnimation(Type::ScaleX, rect.object(), false, from, to, duration);
}
UIAnimation& UIAnimation::ScaleY(Rect& rect, float to, float duration) {
    return CreateAnimation(Type::ScaleY, rect.object(), true, 0, to, duration);
}
UIAnimation& UIAnimation::ScaleY(Rect& rect, float from, float to, float duration) {
    return CreateAnimation(Type::ScaleY, rect.object(), false, from, to, duration);
}
// The angle is mixed as a plain number: from 350 to 10 degrees it turns back through 180 and does
// not take the short way over 360.
UIAnimation& UIAnimation::RotationZ(Rect& rect, float to, float duration) {
    return CreateAnimation(Type::RotationZ, rect.object(), true, 0, to, duration);
}
UIAnimation& UIAnimation::RotationZ(Rect& rect, float from, float to, float duration) {
    return CreateAnimation(Type::RotationZ, rect.object(), false, from, to, duration);
}
// Works on size_delta, so `from` and `to` are in its terms.
UIAnimation& UIAnimation::Width(Rect& rect, float to, float duration) {
    return CreateAnimation(Type::Width, rect.object(), true, 0, to, duration);
}
UIAnimation& UIAnimation::Width(Rect& rect, float from, float to, float duration) {
    return CreateAnimation(Type::Width, rect.object(), false, from, to, duration);
}
UIAnimation& UIAnimation::Height(Rect& rect, float to, float duration) {
    return CreateAnimation(Type::Height, rect.object(), true, 0, to, duration);
}
UIAnimation& UIAnimation::Height(Rect& rect, float from, float to, float duration) {
    return CreateAnimation(Type::Height, rect.object(), false, from, to, duration);
}
UIAnimation& UIAnimation::Alpha(Group& group, float to, float duration) {
    return CreateAnimation(Type::Alpha, group.object(), true, 0, to, duration);
}
UIAnimation& UIAnimation::Alpha(Group& group, float from, float to, float duration) {
    return CreateAnimation(Type::Alpha, group.object(), false, from, to, duration);
}
// Hands on the graphic's object alone; Play finds the graphic again through graphic_of.
UIAnimation& UIAnimation::Color(UiPart& graphic, const vt::Color& to, float duration) {
    return CreateColorAnimation(graphic.object(), true, {}, to, duration);
}
UIAnimation& UIAnimation::Color(UiPart& graphic, const vt::Color& from, const vt::Color& to, float duration) {
    return CreateColorAnimation(graphic.object(), false, from, to, duration);
}

// Fades the label out, changes its text while it cannot be seen, and fades it in, each in half the
// time: 0.4 seconds make 0.2 and 0.2. The label is held by reference and has to live until the
// fade out has ended.
void UIAnimation::SwapText(Label& text, std::string newText, float duration) {
    // The full opacity is set by hand, so a label that is half faded at the call still ends fully
    // visible.
    const vt::Color shown = text.color().with_alpha(1);
    const vt::Color gone = shown.with_alpha(0);
    UIAnimation& out = Color(text, shown, gone, duration * 0.5f);
    out.style = Style::EaseOut;
    out.OnAnimationFinished += [&text, newText = std::move(newText), shown, gone, duration](Object&) {
        text.set_text(newText);
        // The fade out is already marked as destroyed, so this is a fresh animation without its
        // callback, and the text is not swapped again.
        UIAnimation& in = Color(text, gone, shown, duration * 0.5f);
        in.style = Style::EaseOut;
        in.Play();
    };
    out.Play();
}

}  // namespace vt::level_packs
