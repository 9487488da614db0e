#pragma once

#include "engine/model/model.h"

namespace vt::color_tunnel {

/// Shows who begins, or has met nothing for a while, what to do: a ring of light around the next shape of the
/// player's own kind, and a hand that swipes until the player has been steered.
class ColorTunnelGuide : public Component {
  public:
    Ref<Model> light;
    Ref<Object> screen;  // for the hand

    void on_started() override;
    void on_late_frame() override;

    /// A point was made: the player knows how.
    void scored(int points);

  private:
    const Object* next_own_shape() const;
    void show_way(const Object* shape);

    Ref<Object> player_;
    Ref<Object> hint_;
    vec3 start_{0};
    int points_ = 0;
    double last_point_ = 0;
};

}  // namespace vt::color_tunnel
