#pragma once

#include <cstdint>
#include <random>
#include <string>

#include "app/hand.h"
#include "engine/scene/object.h"

namespace vt {

class Program;

/// How somebody's hands are.
struct HandsKind {
    const char* name;
    float reaction;  // seconds from seeing something to pressing it
    float pace;      // seconds between two presses that were planned together
    float hold;      // seconds that a tap lasts; when that is longer than the pace, presses overlap
    float miss;      // millimetres, on average
    int thumbs;
    bool palm;   // rests on the screen
    bool blind;  // taps one spot for a while, then another
};

/// Who carries out what a script presses: exact fingers, or hands like people's. Their chance is their own: a
/// seed gives the same game to all of them.
class Player {
  public:
    Player(Program& program, std::uint64_t seed);

    /// "exact", "blind", "child", "average" or "good"; false for any other.
    bool become(const std::string& kind);
    const HandsKind& kind() const { return *kind_; }

    /// Positions in pixels from the lower left corner. All three come late by the reaction, while the script
    /// goes on.
    void press(vec2 position, int finger = 0);
    void move(vec2 position, int finger = 0);
    void release(int finger = 0);
    /// People let their reaction pass first, and follow a thing that moves meanwhile. A tap right after
    /// another was planned with it and comes at their pace, by the other thumb.
    void tap(vec2 position, int finger = 0);
    void tap(Object& object);
    /// The script looked, or let time pass: what it presses next answers what it saw.
    void look() { planned_ = false; }

    void wait(float seconds);
    float real(float low, float high);
    bool chance(float probability) { return real(0, 1) < probability; }
    /// One of a list that is not empty.
    template <class List>
    const auto& pick(const List& list) {
        return list[chance_() % list.size()];
    }

  private:
    void tap_like_people(const Ref<Object>& followed, vec2 position);
    vec2 missed(vec2 aim);
    vec2 off(float millimetres);
    void rest_palm();
    void choose_thumb();

    Program& program_;
    const HandsKind* kind_;
    std::mt19937_64 chance_;
    vec2 tremor_{0};
    vec2 spot_{0};  // of the blind one
    int thumb_ = 0;
    bool planned_ = false;
};

}  // namespace vt
