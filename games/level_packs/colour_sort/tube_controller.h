#pragma once

#include <array>

#include "engine/draw/sprite.h"
#include "games/level_packs/colour_sort/liquid_image.h"
#include "games/level_packs/colour_sort/stream.h"

namespace vt::colour_sort {

class ColorSortPuzzleGameManager;

/// Paints a layer in the colour that its object's name chooses; any other name leaves it as it is.
class ColorSortPuzzle_LiquiDPivot : public Component {
  public:
    void on_created() override;
};

/// At which tilt the uppermost of so many layers starts and stops flowing, in degrees.
struct ColorSortPuzzleRotationData {
    static constexpr float SAngle4[Layers::most] = {84, 75, 65, 55};
    static constexpr float EAngle4[Layers::most] = {90, 84, 75, 65};
};

/// One tube: it rises when it is chosen, flies over another and pours into it, layer by layer.
class ColorSortPuzzleTubeController : public Component {
  public:
    static constexpr float lifted = 2;  // so high it rises

    vec3 Pos{0};              // where it rests
    Ref<Object> ColorsPivot;  // holds the layers, and stays level while the tube tilts
    Ref<Stream> PourSprite;
    std::array<Ref<Object>, Layers::most> ColorObjects;  // the layers, from the bottom up
    Ref<ColorSortPuzzleGameManager> GM;
    Ref<Object> cork;  // closes it when it is full

    const Layers& layers() const { return layers_; }
    bool isFull() const { return layers_.full(); }
    /// It pours or receives: until that has ended it takes part in nothing else.
    bool in_motion() const { return NextTube || source_ || isAddingColor; }
    /// Rises by two units, or sinks back.
    void lift(bool up);
    /// Into another tube when that takes the whole run; otherwise it returns.
    void PourColor(ColorSortPuzzleTubeController& OtherTube);

    void on_started() override;
    void on_frame() override;

  private:
    struct Flight {
        vec3 from{0}, to{0};
        float tilt_from = 0, tilt_to = 0;
        float seconds = 0, passed = 0;
    };

    bool CheckCapacity(int run, Liquid liquid) const { return layers_.accepts(run, liquid); }
    void RotateTube();
    void AddColor(Liquid liquid);
    void RemoveColor();
    void begin_layer();
    void pour_on();
    void end_pour();
    void fly_to(vec3 place, float tilt, float seconds);
    void fly();
    void grow_layer();
    void grow_when_full();
    void close();
    void set_tilt(float tilt);
    void lay_liquid_level();
    void sway();
    void show_in_front(bool front);
    LiquidImage& image(int layer) const;
    float surface() const;  // in the world

    Layers layers_;
    Flight flight_;
    float tilt_ = 0;                              // degrees, towards the receiving tube on its left
    Ref<ColorSortPuzzleTubeController> NextTube;  // the one that it pours into
    Ref<ColorSortPuzzleTubeController> source_;   // the one that it receives from
    bool isrotating = false;
    float rotationLerp = 0;
    float RotStart = 0, RotEnd = 0;
    bool IsAddColor = false;  // the layer that flows has still to be handed over
    bool isAddingColor = false;
    float ColorLerp = 0;
    float last_x_ = 0, speed_ = 0;     // sideways
    float sway_ = 0, sway_speed_ = 0;  // of the surface
};

}  // namespace vt::colour_sort
