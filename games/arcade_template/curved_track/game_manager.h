#pragma once

#include <array>
#include <vector>

#include "engine/model/paint.h"
#include "games/arcade_template/curved_track/course.h"
#include "games/arcade_template/curved_track/variant.h"

/// A ball rolls down a track that winds through the air, and keeps to balls of its own colour.
namespace vt::curved_track {

class Wendrow_PlayerController;

/// The run with its measures and colours. Lengths are in units, speeds in units a second.
class Wendrow_GameManager : public arcade_template::OwnGameManager<Wendrow_GameManager, variant> {
  public:
    float width = 50;                  // of the track
    float spacing = 12;                // from the middle lane to the others
    float speed = 200;                 // of the player's ball, as it is now
    float lenght = 25;                 // of a slab
    float timeCreateBall = 0.5f;       // seconds from one row to the next
    int limitPlane = 60;               // there is one slab more
    float swipeForce = 2000;           // for each pixel
    float increaseSpeedRatio = 0.05f;  // at each gate
    float limitSpeed = 300;

    // Of the slabs, by turns.
    Color planeFirstColor = Color::white;
    Color planeSecondColor{0.5f, 0.5f, 0.5f};

    // Of the balls and gates.
    Color color1{1, 0.9215686f, 0.01568627f};
    Color color2{0, 1, 0};
    Color color3{1, 0, 0};
    const Color& color(int number) const { return number == 1 ? color1 : number == 2 ? color2 : color3; }

    Ref<Wendrow_PlayerController> playerController;

    // What the balls and the gates of each colour are painted with, colour 1 first.
    using Paints = std::array<PaintPtr, colours>;
    Paints materialObjectColor{make_paint(), make_paint(), make_paint()};
    Paints materialChangeColor{make_paint(), make_paint(), make_paint()};

    /// Colours the air at the far end of the track.
    PaintPtr SkyMaterial;
    std::vector<Color> SkyColors;
    int colorIndex = 0;
    float timeIndex = 0.3f;  // seconds from one sky colour to the next

    void SkyRandColor();

    void on_created() override;
    void on_started() override;
};

}  // namespace vt::curved_track
