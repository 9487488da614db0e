#pragma once

#include "engine/draw/sprite.h"
#include "engine/scene/object.h"
#include "games/level_packs/ball_path/ball_board.h"

namespace vt::ball_path {

/// A tile as it is seen: it grows when the level begins, slides, turns, and flies off when the ball is home
/// and it bore no track.
class BS_Tile : public Component {
  public:
    static constexpr float movSpeed = 15;        // units a second
    static constexpr float rotationSpeed = 900;  // degrees a second

    Tile tile;
    Cell cell;
    bool connected = false;  // part of the finished track
    bool rotating = false;
    Ref<Object> face;    // what turns: the track with what it is cut into
    Ref<Sprite> groove;  // the track
    Ref<Object> star;

    /// A quarter turn clockwise.
    void BeginRotation();
    /// Whether it lies at that place; otherwise it comes nearer by a frame's way.
    bool slide_to(vec2 place);
    /// Shows that it is held, or that it does not give way.
    void show_held(bool held);
    void refuse();
    void fly_off();

    void on_created() override;
    void on_frame() override;

  private:
    void ScaleAnim();
    void turn();
    void fall();

    float randomTime = 0;  // until it appears
    float timer = 0;
    bool scaleAnim = false;
    float rotation = 0;
    float targetZ = 0;
    bool flies_ = false;
    vec2 speed_{0};
};

}  // namespace vt::ball_path
