// What the monsters look like, where they can be touched, and what wakes them.
#include "engine/motion/animator.h"
#include "engine/physics/collider2.h"
#include "games/action/penguin/effects.h"
#include "games/action/penguin/monsters.h"
#include "games/action/penguin/objects.h"
#include "games/action/penguin/tags.h"
#include "games/action/penguin/things.h"

namespace vt::penguin {
namespace {

// The base for the order of drawing. Parts of a monster are set relative to it, so a change moves
// them all together.
constexpr int monster_order = 8;
constexpr float sight = 13;  // how near the penguin is when a moving monster sets out

std::string of_world(const char* name, int world) {
    return std::string(name) + "_" + std::to_string(world);
}

// A single state that runs from the start. The clip must name a child that the monster has, "Look"
// in most cases.
void animate(Object& monster, Clip clip) {
    monster.add<Animator>().state("Move", std::make_shared<const Clip>(std::move(clip))).start_in("Move");
}

/// As much wider as it is lower.
void squeeze(Object& look, float high) {
    // Width and height add up to 2: at a height of 0.92 the width is 1.08, so the body seems to
    // keep its bulk.
    look.transform().set_local_scale({2 - high, high, 1});
}

// The last key equals the first, so the loop has no jump where it starts again.
Clip breathe() {
    return Clip(0.9f, true).value({{0, 1}, {0.45f, 0.92f}, {0.9f, 1}}, squeeze, "Look");
}
Clip waddle() {
    return Clip(0.3f, true).turn({{0, -7}, {0.15f, 7}, {0.3f, -7}}, "Look");
}

/// The body, and the zone above it for whoever jumps on it. It is narrower than the body: runners meet that
/// first.
template <class Kind>
Kind& add_monster(Object& monster, float radius = 0.35f, float zone = 0.5f) {
    monster.set_tag(tags::monster);
    monster.set_layer(monster_layer);
    // The zone begins where the body ends. With a radius of 0.35 the body goes from -0.5 to 0.2
    // and the zone from 0.2 to 0.6; its middle follows the radius, so this holds for other sizes
    // too.
    add_trigger(monster, {zone, 0.4f}, {0, 2 * radius - 0.3f});
    monster.add<CircleCollider2>([&](CircleCollider2& body) {
        body.radius = radius;
        body.offset = {0, radius - 0.5f};
        // Without friction, neither the ground nor a touch slows a monster down.
        body.material.friction = 0;
    });
    return monster.add<Kind>();
}

void add_body(Object& monster, BodyType type, float gravity = 2.5f) {
    monster.add<Body2>([&](Body2& body) {
        body.type = type;
        body.gravity_scale = gravity;
        // The body stays upright. The swinging that is seen comes from the clip, which turns the
        // look and not the collider.
        body.turns = false;
    });
}

/// An upright zone ahead of a place, which the penguin can't miss, clear of the water below the level.
Object& make_tripwire(vec2 place, float ahead) {
    // The heights are those of the level and not of the monster: from -3.4 to 16, wherever the
    // monster stands. So a tripwire works for high and low places alike.
    constexpr float width = 0.4f, low = -3.4f, high = 16;
    Object& tripwire = make_at("Tripwire", {place.x - ahead, (high + low) / 2});
    add_trigger(tripwire, {width, high - low});
    return tripwire;
}

/// Lets it sleep until the penguin is near.
void wake_near(Object& monster) {
    // Reads the position now, so the monster must already stand in its place. The tripwire is an
    // object of its own and stays put when the monster moves.
    make_tripwire(vec2(monster.transform().position()), sight).add<PA_MonsterBlock>().BlockMonster = monster;
}

// Has no Body2, so it stays where it is put. drop adds one to make it fall.
Object& make_sitter(vec2 place, const std::string& look) {
    Object& monster = make_seen("Monster", place, look, 1.05f, monster_order, {0, -0.5f});
    add_monster<PA_MonsterV>(monster);
    animate(monster, breathe());
    return monster;
}

void make_walker(vec2 place, int world) {
    Object& monster =
        make_seen("Monster", place, of_world("walker", world), 1.05f, monster_order, {0, -0.5f});
    add_monster<PA_MonsterWalk>(monster);
    add_body(monster, BodyType::dynamic);
    animate(monster, waddle());
    wake_near(monster);
}

void make_hanging(vec2 place) {
    constexpr float ahead = 5.5f, thread = 5;
    Object& monster = make_seen("Monster", place, "hanging", 0.9f, monster_order, {0, -0.5f});
    PA_MonsterIV& hanging = add_monster<PA_MonsterIV>(monster);
    add_body(monster, BodyType::fixed);
    animate(monster, breathe());
    monster.add<Line>([](Line& line) {
        line.width = 0.05f;
        line.tint = Color::hex(0xf4f8ff);
        // One below the monster, so the thread ends behind it.
        line.order_in_layer = monster_order - 1;
    });
    Object& anchor = make_at("Anchor", place + vec2(0, thread));
    add_sprite(anchor, picture("anchor"), 1.5f, monster_order);
    hanging.linePoint = anchor;
    // add_body has to come first, since need asks for the Body2 that it adds.
    make_tripwire(place, ahead).add<PA_DetectMonsterFalling>().monsterIV = monster.need<Body2>();
}

void make_fish(vec2 place) {
    constexpr float ahead = 8;
    Object& monster = make_seen("Monster", place, "fish", 0.95f, monster_order - 6, {0, -0.45f});
    PA_MonsterFish& fish = add_monster<PA_MonsterFish>(monster);
    // Must follow add_monster, which sets the monster layer. On that one the ground would stop the
    // fish.
    monster.set_layer(leaping_layer);
    add_body(monster, BodyType::fixed, 2);
    animate(monster, waddle());
    make_tripwire(place, ahead).add<PA_MonsterFishDetect>().monster = fish;
}

/// A burrow with eyes in the dark, and who lives there.
void make_surprise(vec2 place, int world) {
    constexpr float ahead = 4.5f;
    make_seen("Burrow", place, of_world("burrow", world), 1.5f, monster_order - 2, {0, -0.5f});
    Object& eyes = make_seen("Eyes", place, "eyes", 0.5f, monster_order - 1, {0, -0.2f});
    // Sits on the child that carries the picture, not on the eyes' own object.
    eyes.at("Look").add<PA_MonsterEyes>();
    // One tripwire handles both the eyes and the sitter. The draw orders are 6 for the burrow, 7
    // for the eyes and 8 for the sitter, so it comes out in front.
    make_tripwire(place, ahead).add<PA_MonsterBlock>([&](PA_MonsterBlock& block) {
        block.isSurprise = true;
        block.BlockEyes = eyes;
        block.BlockMonster = make_sitter(place, of_world("sitter", world));
    });
}

void make_pipe(vec2 place) {
    constexpr vec2 size{0.8f, 1.35f};
    Object& pipe = make_seen("Pipe", place, "pipe", 0.95f, monster_order + 1, {0, -0.5f});
    // Drawn one below the pipe, so its lower part is hidden as it rises from 0.28 to 0.42 and
    // sinks again.
    add_sprite(pipe, "Snapper", {0, 0.28f}, picture("snapper"), 0.95f, monster_order);
    pipe.set_layer(monster_layer);
    pipe.add<BoxCollider2>([&](BoxCollider2& box) {
        box.size = size;
        // Half the height less 0.5 puts the foot of the box at -0.5, level with the other
        // monsters, and its top at 0.85.
        box.offset = {0, size.y / 2 - 0.5f};
    });
    pipe.add<PA_MonsterPipe>();
    animate(pipe, Clip(0.8f, true)
                      .y({{0, 0.28f}, {0.4f, 0.42f}, {0.8f, 0.28f}}, "Snapper")
                      .turn({{0, -5}, {0.4f, 5}, {0.8f, -5}}, "Snapper"));
}

/// Too high to be jumped over: a snowball clears the way.
void make_giant(vec2 place, int world) {
    constexpr float height = 3.6f;
    Object& giant = make_seen("Giant", place, of_world("giant", world), 1.25f, monster_order, {0, -0.5f});
    giant.set_tag(tags::monster);
    giant.set_layer(monster_layer);
    // One box from -0.5 to 3.1, with no zone on top as add_monster would give it.
    giant.add<BoxCollider2>([&](BoxCollider2& box) {
        box.size = {0.9f, height};
        box.offset = {0, height / 2 - 0.5f};
    });
    giant.add<PA_MonsterV>();
    animate(giant, Clip(1.6f, true).turn({{0, -2}, {0.8f, 2}, {1.6f, -2}}, "Look"));
}

void make_bullet(vec2 place) {
    Object& bullet = make_seen("EnemyBullet", place, "missile", 1.05f, monster_order, {0, -0.5f});
    add_monster<PA_EnemyBullet>(bullet, 0.42f, 0.3f);  // so fast that it might bring its zone before its body
    // Kinematic, so gravity does not pull it down on its way.
    add_body(bullet, BodyType::kinematic);
    animate(bullet, Clip(0.5f, true).y({{0, -0.5f}, {0.25f, -0.42f}, {0.5f, -0.5f}}, "Look"));
    wake_near(bullet);
}

// The world is a template argument so that each version is a plain function of a place, which the
// boss can keep in its list and call later. A lambda in the list would have to capture it.
template <int world>
Object& drop(vec2 place) {
    return build_asleep([&]() -> Object& {
        Object& monster = make_sitter(place, of_world("sitter", world));
        // Dynamic, so that the sitter falls from the boss.
        add_body(monster, BodyType::dynamic);
        return monster;
    });
}

void make_boss(vec2 place, int world) {
    constexpr float below = 0.7f;  // the counters stay free
    // The look is 3.2 high, far more than the other monsters, hence the lower place and the larger
    // offset.
    Object& boss = make_seen("Boss", place - vec2(0, below), of_world("boss", world), 3.2f, monster_order + 2,
                             {0, -1.2f});
    boss.add<PA_Boss>([&](PA_Boss& it) {
        it.eyes =
            add_sprite(boss, "Eyes", {0, 0.35f}, picture("boss_eye"), 0.95f, monster_order + 3).object();
        // A child of the boss, 1 below its middle, so the point moves along with it.
        it.dropMonsterPoint = make_at("DropPoint", {0, -1}, &boss);
        if (world == 3)
            it.Monsters = {drop<3>, drop<2>};
        else
            it.Monsters = {drop<1>};
    });
    // Made once and shared by all bosses, as the clips are constant.
    static const auto hover =
        std::make_shared<const Clip>(Clip(1.4f, true).turn({{0, -3}, {0.7f, 3}, {1.4f, -3}}, "Look"));
    // Does not loop: it squeezes to 0.8, stretches to 1.1 and ends at 1 after 0.35 s. Then at_end
    // leads back to hovering, ready for the next trigger.
    static const auto push = std::make_shared<const Clip>(
        Clip(0.35f).value({{0, 1}, {0.1f, 0.8f}, {0.22f, 1.1f}, {0.35f, 1}}, squeeze, "Look"));
    boss.add<Animator>()
        .state("Hover", hover)
        .state("Drop", push)
        .on_trigger("Drop", "Drop")
        .at_end("Drop", "Hover")
        .start_in("Hover");
    wake_near(boss);
}

}  // namespace

// Turns a map's sign into a monster at that spot. Signs that are no monster's fall through to the
// default and make nothing.
void make_monster(const Thing& thing, int world) {
    const vec2 place = thing.middle;
    switch (thing.sign) {
        case sign::walker:
            return make_walker(place, world);
        case sign::sitter:
            make_sitter(place, of_world("sitter", world));
            return;
        case sign::hanging:
            return make_hanging(place);
        case sign::fish:
            return make_fish(place);
        case sign::surprise:
            return make_surprise(place, world);
        case sign::pipe:
            return make_pipe(place);
        case sign::giant:
            return make_giant(place, world);
        case sign::bullet:
            return make_bullet(place);
        case sign::boss:
            return make_boss(place, world);
        default:
            return;
    }
}

}  // namespace vt::penguin
