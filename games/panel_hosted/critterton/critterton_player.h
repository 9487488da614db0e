// The animal that is to be caught: each kind passes its time in its own way.
#pragma once

#include <memory>

#include "engine/draw/sprite.h"

namespace vt::critterton {

/// How an animal passes its time.
enum class Manner { rest, hop, peek, sleep, run, hide };

struct Kind {
    Manner manner = Manner::rest;
    const char* call = "";  // the sound of its voice
    float pitch = 1;
};

constexpr int animals = 16;  // in a set

constexpr Color gold = Color::hex(0xffdc5e);  // over the picture of a golden one

struct Guest {
    std::shared_ptr<const Picture> picture;
    Kind kind;
    bool golden = false;
    std::shared_ptr<const Picture> shadow;  // in the night

    Color tint() const { return golden ? gold : Color::white; }
};
/// Every run begins with this one from the farm: a rabbit, which is at home in the forest, too.
constexpr int first_animal = 8;
/// An animal of the set: 0 from the farm, 1 from the forest.
Guest animal(int set, int number);
/// Whether two of a set can hardly be told apart by their shadows.
bool alike(int set, int one, int other);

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
    Ref<Sprite> shade;    // lies over it in the night
    Ref<Object> crown;    // of a golden one
    float side = 1;
    float pace = 1;
    float out = 1;       // of a bush: 0 when it has ducked
    float dark = 0;      // 1: nothing but its shadow is seen
    bool tired = false;  // too much to run away

    /// Not ducked in a bush.
    bool in_view() const { return out > 0.15f; }
    void become(const Guest& who);
    /// The same for one that hides in bushes which don't move with it.
    void hide();
    /// Out of the bush from which some kinds peek, to be seen whole.
    void step_out();
    /// Stays around this place; who runs, runs up and down there. Without it others move the animal.
    void stay(vec2 home, float reach);

    void on_frame() override;

  private:
    void breathe(const char* word);

    Manner manner_ = Manner::rest;
    float seconds_ = 0;
    float next_breath_ = 0;
    vec2 home_{0};
    float reach_ = 0;
};

}  // namespace vt::critterton
