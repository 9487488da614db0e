#pragma once

#include <tuple>
#include <vector>

#include "engine/physics/collider.h"
#include "engine/physics/contact.h"

namespace vt {

/// The pairs of colliders that touch. Gathered during a fixed step, told after it to both sides: all that
/// began, all that go on, all that ended, each in the order in which the colliders were made. Inside the
/// engine only.
class Contacts {
  public:
    /// Whether a component hears of this collider's contacts; pairs that nobody hears of need not be added.
    static bool anybody_hears(const Collider& collider);
    /// `push` is the direction that pushes `a` away, `velocity` that of b against a.
    void add(Collider& a, Collider& b, bool trigger, vec3 point = {}, vec3 push = {}, vec3 velocity = {});
    void tell();
    /// The collider is being destroyed: who touched it hears that it left.
    void forget(Collider& collider);

  private:
    enum class Moment { enter, stay, exit };
    struct Pair {
        Collider* a;
        Collider* b;
        bool trigger;
        std::uint32_t found;  // of several points, the one found first counts
        vec3 point;
        vec3 push;
        vec3 velocity;
        bool fresh = true;  // touches since this step
        bool told = false;  // somebody has heard that it began, and not yet that it ended

        auto key() const { return std::tuple(a->number(), b->number(), trigger); }
        bool involves(const Collider& collider) const { return a == &collider || b == &collider; }
    };

    void compare_with_last();
    static void tell_both(const Pair& pair, Moment moment);
    static void tell_side(const Pair& pair, bool first, Moment moment);

    std::vector<Pair> pairs_;
    std::vector<Pair> last_;
    std::vector<Pair> ended_;
    bool telling_ = false;
};

}  // namespace vt
