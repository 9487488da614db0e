// A hole, and whoever looks out of it: those with a face want to be hit, things don't.
#pragma once

#include <string>

#include "engine/draw/sprite.h"
#include "engine/physics/collider2.h"

namespace vt::whack_mole {

constexpr int figures = 6;
constexpr int targets = 3;  // the first ones; the others are better left alone

/// One hole. Its children are the mark of a hit, the hammer, the rays of a golden figure and the stars about
/// a stuck hammer; its own sprite shows the figure.
class WhackMole_Item : public Component {
  public:
    /// A hammer comes by itself: it strikes the face that looks out here, or whoever waits, who comes out at
    /// once.
    void rain();
    /// Whoever waits comes out.
    void call();
    /// A face comes out at once, if nobody is out here.
    bool invite();
    /// The hammer that sticks here can't be pulled out yet.
    void quiver();
    /// Whether a face looks out that wants to be hit.
    bool wants_hit() const { return phase_ == Phase::up && Id < targets; }
    /// The same, or one that comes out just now.
    bool has_face() const { return phase_ == Phase::opening ? Id < targets : wants_hit(); }

    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_pointer_down(const PointerEvent&) override;

  private:
    enum class Phase { waiting, opening, up, struck, closing };
    /// What a figure does while it is up.
    enum class Manner { stands, ducks, hops, sways };

    void Init();
    void SetOpenColorImage();
    void SetCloseColorImage();
    void sink(float depth);
    void fidget();
    /// Shows a figure, whose name the hole bears meanwhile.
    void show(const std::string& figure);
    void hit();
    void miss();
    void tell(bool target);
    void explain(const char* words, float seconds);
    /// The hammer comes down, and sticks there for so many seconds.
    void strike(float stuck);
    void stick(float seconds);
    Object& lift_hammer();

    std::string skin_;  // the first part of its figures' names
    Ref<Sprite> sr;
    Phase phase_ = Phase::waiting;
    Manner manner_ = Manner::stands;
    bool golden_ = false;
    bool early_ = false;  // pressed while the figure was rising
    bool rained_on_ = false;
    bool invited_ = false;
    bool blocked_ = false;  // by the hammer
    int Id = 0;             // the figure shown
    float timer = 0;
    float randTime = 0;
    float hammer_height_ = 0;
};

}  // namespace vt::whack_mole
