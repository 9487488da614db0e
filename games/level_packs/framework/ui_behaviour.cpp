/*
 * Plays short attention effects as coroutines that start one UIAnimation and wait out its duration
 * before the next, and insets a part from the cutouts of the screen. Shake, Pulse and Twist each
 * stop their own earlier run first, so a component has at most one of each kind under way. An
 * object has one animation for each property, so each step reuses the one of the step before.
 */
#include "games/level_packs/framework/ui_behaviour.h"

#include "engine/ui/canvas.h"
#include "games/level_packs/framework/ui_animation.h"

namespace vt::level_packs {

Group& UIBehaviour::CG() const {
    if (!canvasGroup) canvasGroup = get<Group>();
    if (!canvasGroup) canvasGroup = object().add<Group>();
    return *canvasGroup;
}

void UIBehaviour::StopRoutine(const Ref<SequenceRun>& routine) {
    if (routine) routine->stop();
}

void UIBehaviour::Shake(float origX, int shakeAmount, float shakeForce, float shakeAnimDuration) {
    StopRoutine(shakeRoutine);
    shakeRoutine = run(shake(origX, shakeAmount, shakeForce, shakeAnimDuration));
}

void UIBehaviour::Pulse(vec2 origScale, int pulseAmount, float pulseForce, float pulseAnimDuration) {
    StopRoutine(pulseRoutine);
    pulseRoutine = run(pulse(origScale, pulseAmount, pulseForce, pulseAnimDuration));
}

void UIBehaviour::Twist(int twistAmount, float twistForce, float twistAnimDuration) {
    StopRoutine(twistRoutine);
    twistRoutine = run(twist(twistAmount, twistForce, twistAnimDuration));
}

void UIBehaviour::ShakeLeft(float origX, float animDuration, float shakeForce) {
    UIAnimation::PositionX(RectT(), origX - shakeForce, animDuration).Play();
}

void UIBehaviour::ShakeRight(float origX, float animDuration, float shakeForce) {
    UIAnimation::PositionX(RectT(), origX + shakeForce, animDuration).Play();
}

// The moves start from the present position but aim at places counted from origX, so a shake that
// cuts off another doesn't drift. With origX 100, a force of 10 and 3 shakes it goes to 90, 110,
// 90 and back to 100. The run ends as the last move starts, not when it arrives.
Sequence UIBehaviour::shake(float origX, int shakeAmount, float shakeForce, float shakeAnimDuration) {
    for (int i = 0; i < shakeAmount; ++i) {
        if (i % 2 == 0)
            ShakeLeft(origX, shakeAnimDuration, shakeForce);
        else
            ShakeRight(origX, shakeAnimDuration, shakeForce);
        co_await seconds(shakeAnimDuration);
    }
    UIAnimation::PositionX(RectT(), origX, shakeAnimDuration).Play();
}

Sequence UIBehaviour::pulse(vec2 origScale, int pulseAmount, float pulseForce, float pulseAnimDuration) {
    // One pulse takes the whole duration, half to grow and half to return: a scale of 2 with a
    // force of 1.2 goes to 2.4, then to 2.
    const float half = pulseAnimDuration * 0.5f;
    for (int i = 0; i < pulseAmount; ++i)
        for (const float size : {pulseForce, 1.0f}) {
            UIAnimation::ScaleX(RectT(), origScale.x * size, half).Play();
            UIAnimation::ScaleY(RectT(), origScale.y * size, half).Play();
            co_await seconds(half);
        }
}

Sequence UIBehaviour::twist(int twistAmount, float twistForce, float twistAnimDuration) {
    UIAnimation::RotationZ(RectT(), 0, -twistForce, twistAnimDuration).Play();
    co_await seconds(twistAnimDuration);
    float angle = twistForce;
    for (int i = 0; i < twistAmount; ++i) {
        // Keeps the side on which this swing ends, because the closing move starts there. Two
        // swings with a force of 10 go 0 to -10, -10 to 10, 10 to -10 and -10 to 0.
        angle = i % 2 == 0 ? twistForce : -twistForce;
        UIAnimation::RotationZ(RectT(), -angle, angle, twistAnimDuration).Play();
        co_await seconds(twistAnimDuration);
    }
    UIAnimation::RotationZ(RectT(), angle, 0, twistAnimDuration).Play();
}

void SafeAreaAdjuster::AdjustScreen() {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    if (!canvas) return;
    // Pixels for one canvas unit: the area is worked out in pixels, and the offsets are divided by
    // this to get back to canvas units.
    const float pixels = canvas->scale();
    const vec2 screen = canvas->need<Rect>().size() * pixels;
    const SafeArea area = safe_area(screen);
    Rect& rect = RectT();
    rect.set_offset_max({rect.offset_max().x, -area.yMin / pixels});
    rect.set_offset_min({rect.offset_min().x, (screen.y - area.yMax) / pixels});
}

SafeAreaAdjuster::SafeArea LinePuzzleGame_AdjustLayoutForSafeArea::known_area(vec2 screen) {
    constexpr vec2 known_screen(1125, 2436);
    // The size is a product of floats, so it is compared with half a pixel of tolerance. Other
    // sizes, the same screen on its side included, get their full height.
    if (glm::distance(screen, known_screen) < 0.5f) return {102, 2304};
    return {0, screen.y};
}

}  // namespace vt::level_packs
