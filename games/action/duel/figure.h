#pragma once

#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"

namespace vt::duel {

/// How a character moves.
struct Motion {
    float breath = 1.8f;   // seconds from one breath to the next
    float sway = 5;        // degrees by which tail, cloak or tentacles swing
    float recoil = 0.14f;  // units by which a shot throws the gun back
    float kick = 5;        // and degrees by which it turns the body
};
/// Gives a fighter's animator the states of one who moves so. The shot itself falls in the event "Shoot".
void add_states(Animator& animator, const Motion& motion);

/// What a fighter looks like: a few pictures that move against each other, all within a rim. The player's
/// fighter has a light one, the opponent's a dark one.
class Figure : public Component {
  public:
    static constexpr float width = 2.4f;  // of a picture, in units

    /// Makes the parts; `show` gives them their pictures.
    void build();
    void show(const std::string& pictures, bool opponent);

  private:
    struct Part {
        const char* file;  // how the names of its pictures end
        Ref<Sprite> picture;
        Ref<Sprite> rim;
    };
    Sprite& add_part(const char* name, const char* file, int order, bool rim);

    std::vector<Part> parts_;
    std::string shown_;
};

}  // namespace vt::duel
