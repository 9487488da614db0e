#pragma once

#include "engine/model/model.h"
#include "games/arcade_template/curved_track/game_manager.h"

/// The track's slabs and the air around it. The track lies straight along z; only the picture bends.
namespace vt::curved_track {

/// Whether all of a thing is behind the camera and behind the player.
bool is_left_behind(const Model& thing);

/// Builds a slab, and brings it back to the far end of the track when it is left behind.
class Wendrow_CreateMesh : public Component {
  public:
    /// How far the track winds to the right and up since this slab was laid.
    vec2 QOffset{0};

    void createMesh(float width, float length);
    void on_frame() override;
};

/// Ends things on the track that are left behind.
class Wendrow_DestroyObject : public Component {
  public:
    void on_frame() override;
};

/// Bends the world as the slab below the player says, and gives the far end of the track the sky's colour.
class Air : public Component {
  public:
    static constexpr int run_order = 1;  // after the player

    void on_frame() override;

  private:
    vec2 changing_{0};
};

Object& make_slab(Object& parent);

}  // namespace vt::curved_track
