#pragma once

#include "engine/draw/line.h"
#include "engine/draw/sprite.h"
#include "engine/physics/body2.h"
#include "engine/scene/object.h"

namespace vt::knife_throw {

inline constexpr const char* knife_tag = "Knife";

/// Waits, flies up when it is thrown, and sticks in the log or strikes another knife. Its object lies where
/// the blade enters the wood.
class JabwoodKnife : public Component {
  public:
    bool isFire = false;    // it was thrown
    bool isHitted = false;  // it sticks in a log, or is out of play
    Ref<Trail> streak;

    void ThrowKnife();
    /// Becomes a part of the log, in that size.
    void stick_in(Object& log, float scale);
    /// Falls out of a log that bursts, in front of what is drawn at that order.
    void fall(int order);

    void on_contact_enter(const Contact& contact) override;

  private:
    void strike();
    bool touches_thrown_one(Object& log) const;
    void switch_colliders(bool on);
    void DestroyMe();
};

/// Of those that the shop has.
std::shared_ptr<const Picture> knife_picture(int knife);

/// A waiting knife, an object of its own.
JabwoodKnife& make_knife(int knife, Object& parent);

}  // namespace vt::knife_throw
