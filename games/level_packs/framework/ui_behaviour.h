#pragma once

#include "engine/ui/part.h"

namespace vt::level_packs {

/// Base of most of the family's UI components: the rectangle and the opacity group of its object, and three
/// ways to call for attention.
class UIBehaviour : public Component {
  public:
    Rect& RectT() const { return need<Rect>(); }
    /// Made when the object has none yet.
    Group& CG() const;

    /// Left and right `shakeAmount` times, and back to origX.
    void Shake(float origX, int shakeAmount, float shakeForce, float shakeAnimDuration);
    /// To `pulseForce` times its size and back.
    void Pulse(vec2 origScale, int pulseAmount, float pulseForce, float pulseAnimDuration);
    /// From side to side by `twistForce` degrees.
    void Twist(int twistAmount, float twistForce, float twistAnimDuration);

  protected:
    static void StopRoutine(const Ref<SequenceRun>& routine);

  private:
    void ShakeLeft(float origX, float animDuration, float shakeForce);
    void ShakeRight(float origX, float animDuration, float shakeForce);
    Sequence shake(float origX, int shakeAmount, float shakeForce, float shakeAnimDuration);
    Sequence pulse(vec2 origScale, int pulseAmount, float pulseForce, float pulseAnimDuration);
    Sequence twist(int twistAmount, float twistForce, float twistAnimDuration);

    Ref<SequenceRun> shakeRoutine;
    Ref<SequenceRun> pulseRoutine;
    Ref<SequenceRun> twistRoutine;
    mutable Ref<Group> canvasGroup;
};

using ShuntboxUIBehaviour = UIBehaviour;
using LinePuzzleGame_UIBehaviour = UIBehaviour;

/// Fits its part, which fills its canvas, to what of the screen is free of cutouts.
class SafeAreaAdjuster : public UIBehaviour {
  public:
    /// Heights from the lower edge of the screen, in pixels.
    struct SafeArea {
        float yMin;
        float yMax;
    };

    void on_started() override { AdjustScreen(); }

  protected:
    void AdjustScreen();
    /// Of a canvas of that size in pixels. Canvases leave out cutouts by themselves: all of it.
    virtual SafeArea safe_area(vec2 screen) const { return {0, screen.y}; }
};

using AdjustLayoutForSafeArea = SafeAreaAdjuster;

/// Knows the cutouts of one phone by heart.
class LinePuzzleGame_AdjustLayoutForSafeArea : public SafeAreaAdjuster {
  public:
    static SafeArea known_area(vec2 screen);

  protected:
    SafeArea safe_area(vec2 screen) const override { return known_area(screen); }
};

}  // namespace vt::level_packs
