// Stones that bounce over a floor and between walls, as high after five minutes as at first; bullets that fly
// up through them; and a cart below, which no stone may touch.
#pragma once

#include <vector>

#include "engine/scene/transform.h"

namespace vt::stone_cart {

/// What the player has bought; it lasts from run to run.
struct Gun {
    int power = 1;           // damage of a bullet
    float interval = 0.07f;  // seconds between volleys
};

struct StoneKind {
    float radius;
    int coins;
    int inner;  // kind of the two stones inside; -1: none
};
/// Small, medium, big.
constexpr StoneKind stone_kinds[] = {{0.5f, 2, -1}, {0.7f, 4, 0}, {1, 6, 1}};
constexpr int inner_stones = 2;
/// A stone with all that it holds.
constexpr int count_with_inner(int kind) {
    return kind < 0 ? 0 : 1 + inner_stones * count_with_inner(stone_kinds[kind].inner);
}

struct Stone {
    int number = 0;
    int kind = 0;
    int full = 0;  // hit points at the start
    int hp = 0;    // left
    vec2 place{0};
    vec2 velocity{0};
    bool gliding = false;  // comes in, to `goal`
    vec2 goal{0};
    bool frozen = false;
    float radius() const { return stone_kinds[kind].radius; }
};

struct Bullet {
    vec2 place{0};
    std::vector<int> hit;  // numbers of the stones that it has gone through
};

/// What happened in a step.
struct Event {
    enum class Kind { hit, broken, cart_hit };
    Kind kind;
    int stone;
    vec2 place;
    int damage = 0;  // never more than the stone had left
    int coins = 0;
};

/// Where everything may be.
struct Bounds {
    float half_width = 5;  // from the middle to each wall
    float entry = 6;       // from the middle to where stones come in, out of sight
    float floor = -4;
    float ceiling = 6;
};

class Field {
  public:
    /// `most`: so many stones may be there for another to come.
    void start(const Bounds& bounds, const Gun& gun, int most);
    /// `late`: so many seconds ago it was due; it has flown on since.
    void fire(vec2 muzzle, float late = 0);
    std::vector<Event> step(float seconds, vec2 cart);

    const std::vector<Stone>& stones() const { return stones_; }
    const std::vector<Bullet>& bullets() const { return bullets_; }
    /// What a new stone's hit points are drawn around.
    int base_hp() const { return base_; }

  private:
    void grow();
    void spawn();
    void move(Stone& stone, float seconds) const;
    void shoot(Bullet& bullet, float seconds, std::vector<Event>& events);
    /// Lets out what a stone holds, and another one come.
    void break_up(const Stone& stone);

    Bounds bounds_;
    Gun gun_;
    std::vector<Stone> stones_;
    std::vector<Bullet> bullets_;
    int most_ = 1;
    int base_ = 10;
    int broken_ = 1;
    int counted_ = 0;             // with those still inside others
    int small_ = 0, medium_ = 0;  // spawned
    int next_number_ = 0;
    bool over_ = false;  // the cart was hit: the stones bounce on, and nothing more is hit
};

/// What an upgrade's next level costs, and how far both can go.
struct Upgrade {
    int level = 0;
    int price = 0;
    bool full = false;
};
Upgrade speed_upgrade(float interval);
Upgrade power_upgrade(int power);
constexpr float speed_step = 0.0005f;

}  // namespace vt::stone_cart
