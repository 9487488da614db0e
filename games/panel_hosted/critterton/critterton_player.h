// The animal that is to be caught: each kind passes its time in its own way.
#pragma once

#include <memory>

#include "engine/draw/sprite.h"

namespace vt::critterton {

/// How an animal passes its time.
enum class Manner { rest, hop, peek, sleep, run };

struct Kind {
    Manner manner = Manner::rest;
    const char* call = "";  // the sound of its voice
    float pitch = 1;
};

constexpr int animals = 16;  // in a set

constexpr Color gold = Color::hex(0xffdc5e);  // over the picture of a golden one

/// The kind of an animal of the set: 0 from the farm, 1 from the forest.
const Kind& kind(int set, int animal);

/// Where it is drawn, seen from its place, and how long it is drawn out; lengths in shares of its side.
struct Pose {
    float height = 0;
    float stretch = 1;  // 0.9: pressed flat, and wider for it
};
Pose pose(Manner manner, float seconds);

class CrittertonPlayer : public Component {
  public:
    Ref<Sprite> sprite;
    Ref<Sprite> hideout;  // it peeks out from behind it
    Ref<Object> crown;    // of a golden one
    float side = 1;
    float pace = 1;

    /// Becomes an animal of that manner.
    void become(std::shared_ptr<const Picture> picture, Manner manner, bool golden);
    /// Stays around this place; who runs, runs up and down there. Without it others move the animal.
    void stay(vec2 home, float reach);

    void on_frame() override;

  private:
    void snore();

    Manner manner_ = Manner::rest;
    float seconds_ = 0;
    float next_snore_ = 0;
    vec2 home_{0};
    float reach_ = 0;
};

}  // namespace vt::critterton
