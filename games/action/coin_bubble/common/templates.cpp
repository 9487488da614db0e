/*
 * Builds an object from a template while it sleeps, so that it has its place and rotation before
 * it wakes.
 */
#include "games/action/coin_bubble/common/templates.h"

namespace vt::coin_bubble {

Object* create(const Template& made_from, vec3 place, const quat& rotation) {
    if (!made_from) return nullptr;
    return &build_asleep([&]() -> Object& {
        Object& object = made_from();
        object.transform().set_position(place);
        object.transform().set_rotation(rotation);
        return object;
    });
}

}  // namespace vt::coin_bubble
