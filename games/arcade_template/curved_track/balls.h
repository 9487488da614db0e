#pragma once

#include <array>

#include "engine/model/model.h"
#include "engine/scene/layers.h"
#include "games/arcade_template/curved_track/course.h"
#include "games/common/pool.h"

/// What lies on the track.
namespace vt::curved_track {

/// The layers of the player's body, which only the ground stops, and of all that lies on it.
inline constexpr int player_layer = layers::first_free, content_layer = layers::first_free + 1;

/// A coloured ball. Some swing from one side of the track to the other.
class Wendrow_BallController : public Component {
  public:
    bool move = false;   // it swings, and counts more
    float velocity = 0;  // half the way of a swing; below 0 to the left

    void ResetToDefault();
    void swing(float by);

    void on_frame() override;

  private:
    static constexpr float speed = 5;  // of the swing, in radians a second

    float counter = 0;  // how far the swing is
    float rest_ = 0;    // where it began
};

/// The balls of each colour.
class Wendrow_ObjectPooling : public Component {
  public:
    static inline Ref<Wendrow_ObjectPooling> SharedInstance;

    Object& take(int colour, vec3 place) { return pools_[static_cast<std::size_t>(colour - 1)].take(place); }

    void on_created() override;
    void on_started() override;

  private:
    std::array<Pool, colours> pools_;
};

/// "Color2" or "ChangeToColor2".
std::string colour_tag(int colour);
std::string gate_tag(int colour);

/// A ball to be looked at alone.
Object& make_look(int colour);
Object& make_gate(int colour);
Object& make_coin(vec3 place);
/// In which a ball swings; `middle` lies on the track.
Object& make_groove(vec3 middle, float width);

}  // namespace vt::curved_track
