// Stones that bounce over a floor and between walls, as high after five minutes as at first; bullets that fly
// up through them; and a cart below, which no stone may touch. Now and then a gift comes down, and a giant.
#pragma once

#include <optional>
#include <vector>

#include "engine/scene/transform.h"

namespace vt::pebblorn {

/// What the player has bought; it lasts from run to run.
struct Gun {
    int power = 1;           // damage of a bullet
    float interval = 0.07f;  // seconds between volleys
};

/// Where the bullets leave the cart, from its middle: more barrels with more power, and with a wide shot.
std::vector<float> muzzles(int power, bool wide);
constexpr int most_barrels = 9;

struct StoneKind {
    float radius;
    int coins;  // that it throws at least
    int inner;  // kind of the stones inside; -1: none
    int inner_stones;
};
/// Small, medium, big, and the giant.
constexpr StoneKind stone_kinds[] = {{0.5f, 2, -1, 0}, {0.7f, 4, 0, 2}, {1, 6, 0, 2}, {1.3f, 40, 0, 4}};
constexpr int giant = 3;
/// A stone with all that it holds.
constexpr int count_with_inner(int kind) {
    return kind < 0 ? 0 : 1 + stone_kinds[kind].inner_stones * count_with_inner(stone_kinds[kind].inner);
}

/// How a stone bounces.
enum class Bounce { plain, heavy, light };

struct Stone {
    int number = 0;
    int kind = 0;
    Bounce bounce = Bounce::plain;
    int full = 0;  // hit points at the start
    int hp = 0;    // left
    vec2 place{0};
    vec2 velocity{0};
    bool gliding = false;  // comes in, to `goal`
    vec2 goal{0};
    bool frozen = false;
    float radius() const { return stone_kinds[kind].radius; }
};

/// Hangs on a parachute until the cart catches it or it has lain on the floor for a while.
struct Gift {
    enum class Kind { wide_shot, slow_stones, shield };
    static constexpr int kinds = 3;
    Kind kind = Kind::wide_shot;
    vec2 place{0};
    float lain = 0;  // seconds on the floor
};

struct Bullet {
    vec2 place{0};
    std::vector<int> hit;  // numbers of the stones that it has gone through
};

/// What happened in a step.
struct Event {
    enum class Kind { hit, broken, caught, shield_broken, cart_hit };
    Kind kind;
    int stone;
    vec2 place;
    int damage = 0;  // never more than the stone had left
    int coins = 0;
    bool was_giant = false;
    Gift::Kind gift = {};
};

/// Where everything may be.
struct Bounds {
    float half_width = 5;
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
    /// At most one at a time.
    const std::optional<Gift>& gift() const { return gift_; }
    /// Seconds that a caught gift still works; a shield lasts until it is needed.
    float left_of(Gift::Kind kind) const { return left_[static_cast<int>(kind)]; }
    bool shielded() const { return left_of(Gift::Kind::shield) > 0; }
    /// What a new stone's hit points are drawn around.
    int base_hp() const { return base_; }

  private:
    void grow();
    void spawn();
    int next_kind();
    float pace() const;
    Bounce next_bounce(int kind) const;
    void drop_gifts(float seconds, vec2 cart, std::vector<Event>& events);
    void touch(Stone& stone, vec2 cart, std::vector<Event>& events);
    void move(Stone& stone, float seconds) const;
    void shoot(Bullet& bullet, float seconds, std::vector<Event>& events);
    int coins_of(const Stone& stone) const;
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
    float seconds_ = 0;  // of the run
    float next_giant_ = 0;
    int since_giant_ = 0;  // stones that came
    float next_gift_ = 0;
    int last_gift_ = 0;
    std::optional<Gift> gift_;
    float left_[Gift::kinds] = {};
    float spared_ = 0;   // seconds in which nothing hurts, after a shield broke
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

}  // namespace vt::pebblorn
