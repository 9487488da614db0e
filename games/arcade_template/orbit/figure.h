#pragma once

#include <array>

#include "engine/draw/sprite.h"

namespace vt::orbit {

/// The four creatures, in the order of the shop: hen, duck, pig and cat.
inline constexpr int creatures = 4;

/// A creature's looks: body, wing and two feet, moved by what it does.
class Figure : public Component {
  public:
    enum class Motion { stands, walks, flies, sinks, swims, dazed };
    Motion motion = Motion::stands;

    int creature = 0;

    /// It has eaten something.
    void gulp();
    /// Wider or higher for a moment, as one lump of dough: it takes off, or lands.
    void squash(float by);

    void on_created() override;
    void on_frame() override;

  private:
    /// How it holds its parts; degrees and units.
    struct Pose {
        float height = 0, lean = 0, wing = 0, wing_size = 1;
        std::array<vec2, 2> feet{};
        std::array<float, 2> toes{};
    };
    Pose wanted() const;
    void show() const;

    Ref<Object> whole_, wing_;
    std::array<Ref<Object>, 2> feet_;
    Ref<Object> stars_;  // around the head of one that is dazed
    Pose pose_;
    float phase_ = 0;  // seconds
    float squash_ = 0, squash_speed_ = 0;
};

/// Gives an object the looks of a creature, which looks to the right. Its middle is that of the round body.
Figure& add_figure(Object& owner, int creature);

}  // namespace vt::orbit
