#pragma once

#include <vector>

#include "engine/model/mesh.h"
#include "engine/scene/transform.h"

/// The four families and what they are made of.
namespace vt::follow {

/// The movable parts of an animal that looks along z, and where they are joined to its body.
struct Animal {
    MeshPtr body, head, arm, tail;  // the left arm, a wing or a paw; the right one is its mirror image
    vec3 head_at{0}, arm_at{0}, tail_at{0};
    float size = 1;
    float looks_up = 42;  // degrees to which it raises its head: ears must not vanish behind it
};

/// A sound effect and how much higher it is played: 2 is an octave.
struct Voice {
    const char* sound = "";
    float pitch = 1;
};

struct Family {
    const char* mother_name;  // for objects
    const char* young_name;
    Voice call;                 // of the mother
    Voice answer;               // of her young
    const Animal& (*mother)();  // formed at the first call
    const Animal& (*young)();
};

/// Hen, duck, sow and cat with their young, in this order.
const std::vector<Family>& families();

}  // namespace vt::follow
