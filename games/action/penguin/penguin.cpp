// The penguin's body, its pictures and how they move.
#include "engine/draw/sprite.h"
#include "games/action/penguin/effects.h"
#include "games/action/penguin/monsters.h"
#include "games/action/penguin/objects.h"
#include "games/action/penguin/tags.h"
#include "games/action/penguin/things.h"
#include "hub/game.h"

namespace vt::penguin {
namespace {

// The drawing order of the body. All other parts count from it, from the magnet's waves at 4 below
// to the thrown snowball at 4 above.
constexpr int penguin_order = 12;
constexpr float foot = -0.5f;  // the soles, below the middle of the standing body

/// A part that turns about the place where it is joined.
void add_limb(Object& look, const char* name, vec2 joint, const char* shown, float width, vec2 pivot,
              int above) {
    Sprite& limb = add_sprite(look, name, joint, picture(shown), width, penguin_order + above);
    // The joint lies at this point of the picture, so the turns in the clips swing a limb about
    // its joint and not about its middle.
    limb.pivot = pivot;
}

// Look sits at the soles, so joints are heights above the ground and a turn of Look tips the whole
// figure about its feet. The names given here are the paths that clip() animates; rename both
// together.
void add_look(Object& penguin) {
    Object& look = make_at("Look", {0, foot}, &penguin);
    add_limb(look, "FarWing", {0.12f, 0.62f}, "wing", 0.26f, {0.5f, 0.9f}, -2);
    add_limb(look, "FarFoot", {0.12f, 0.16f}, "foot", 0.42f, {0.3f, 0.7f}, -1);
    add_limb(look, "Body", {0, 0.04f}, "penguin", 1.1f, {0.5f, 0}, 0);
    add_limb(look, "NearFoot", {-0.08f, 0.14f}, "foot", 0.42f, {0.3f, 0.7f}, 1);
    add_limb(look, "Wing", {-0.1f, 0.64f}, "wing", 0.3f, {0.5f, 0.9f}, 2);
}

using Keys = std::vector<Key>;

// Builds one pose or movement from tracks for the same six properties, so that each state sets all
// that another may have changed. Height is the position of Look itself, so standing is foot and
// not 0.
std::shared_ptr<const Clip> clip(float seconds, bool loops, Keys turn, Keys height, Keys wing, Keys near_foot,
                                 Keys far_foot) {
    // Copied before wing is moved from below. The far wing swings the other way and less far: -50
    // becomes 35.
    Keys far_wing = wing;
    for (Key& key : far_wing) key.value = -0.7f * key.value;
    return std::make_shared<const Clip>(Clip(seconds, loops)
                                            .turn(std::move(turn), "Look")
                                            .y(std::move(height), "Look")
                                            .turn(std::move(wing), "Look/Wing")
                                            .turn(std::move(far_wing), "Look/FarWing")
                                            .turn(std::move(near_foot), "Look/NearFoot")
                                            .turn(std::move(far_foot), "Look/FarFoot"));
}

// A single key, for a part that holds still through the clip.
Keys at(float value) {
    return {{0, value}};
}

// The clips are static: built at the first call and shared by later penguins. PA_PlayerController
// drives the states through the switches Walk, Slide, isGround and Height and the triggers Thrown
// and Die, so these names must match there.
void add_animator(Object& penguin) {
    static const auto idle = clip(1.2f, true, {{0, -2}, {0.6f, 2}, {1.2f, -2}}, at(foot),
                                  {{0, -6}, {0.6f, -16}, {1.2f, -6}}, at(0), at(0));
    // One round is two steps: the feet swing in opposite directions and the body rises twice, at
    // 0.09 and 0.27. The first and last keys are equal, so the loop has no jump.
    static const auto walk =
        clip(0.36f, true, {{0, -9}, {0.18f, -3}, {0.36f, -9}},
             {{0, foot}, {0.09f, foot + 0.07f}, {0.18f, foot}, {0.27f, foot + 0.07f}, {0.36f, foot}},
             {{0, -50}, {0.18f, 20}, {0.36f, -50}}, {{0, 42}, {0.18f, -42}, {0.36f, 42}},
             {{0, -42}, {0.18f, 42}, {0.36f, -42}});
    static const auto rise = clip(0.2f, false, {{0, 0}, {0.2f, 10}}, at(foot), {{0, -20}, {0.2f, -130}},
                                  {{0, 0}, {0.2f, -40}}, {{0, 0}, {0.2f, -10}});
    // The wings begin at -130, where Rise leaves them, so the change between the two doesn't show.
    static const auto fall =
        clip(0.16f, true, at(-6), at(foot), {{0, -130}, {0.08f, -85}, {0.16f, -130}}, at(15), at(-25));
    // Tipped by more than 80 degrees about the soles, the body would lie half in the ground; the
    // extra 0.34 lifts it out.
    static const auto slide = clip(0.3f, true, {{0, -84}, {0.15f, -80}, {0.3f, -84}}, {{0, foot + 0.34f}},
                                   {{0, -30}, {0.15f, -10}, {0.3f, -30}}, at(-60), at(-50));
    static const auto thrown = clip(0.22f, false, {{0, 8}, {0.1f, -14}, {0.22f, -4}}, at(foot),
                                    {{0, -190}, {0.1f, -40}, {0.22f, -10}}, at(20), at(-20));
    static const auto die =
        clip(0.5f, false, {{0, 0}, {0.5f, 170, ease::out_quad}}, {{0, foot}, {0.5f, 0.5f}},
             {{0, -60}, {0.25f, -150}, {0.5f, -120}}, {{0, -30}, {0.5f, 30}}, {{0, 30}, {0.5f, -30}});
    Animator& animator = penguin.add<Animator>();
    animator.state("Idle", idle).state("Walk", walk).state("Rise", rise).state("Fall", fall);
    animator.state("Slide", slide).state("Thrown", thrown).state("Die", die);
    // Without a source state this holds from anywhere. No rule leads out of Die, so it is final.
    animator.on_trigger("Die", "Die");
    // Slide is missing here on purpose of the rules below: a throw during a slide leaves the
    // sliding pose as it is.
    for (const char* from : {"Idle", "Walk", "Rise", "Fall", "Thrown"}) {
        animator.on_switch("Slide", true, "Slide", from);
        animator.on_trigger("Thrown", "Thrown", from);
    }
    // Both return to Idle, from where the Walk and isGround switches lead on to the state that
    // fits.
    animator.on_switch("Slide", false, "Idle", "Slide").at_end("Thrown", "Idle");
    animator.on_switch("isGround", false, "Rise", "Idle").on_switch("isGround", false, "Rise", "Walk");
    // Height is true while the penguin moves upwards, so Rise and Fall change over at the top of a
    // jump. Landing is handled from Fall alone, which Rise reaches as soon as the climb ends.
    animator.on_switch("Height", false, "Fall", "Rise");
    animator.on_switch("Height", true, "Rise", "Fall");
    animator.on_switch("isGround", true, "Idle", "Fall").on_switch("Walk", true, "Walk", "Idle");
    animator.on_switch("Walk", false, "Idle", "Walk");
    // Set before the start, since a false isGround would send Idle to Rise.
    animator.set_switch("isGround", true);
    animator.start_in("Idle");
}

// One circle for the feet and two boxes above it. None has friction, because the controller sets
// the running speed itself and contact with ground or walls shouldn't brake it.
void add_body(Object& penguin, PA_PlayerController& player) {
    constexpr PhysicsMaterial smooth{.friction = 0};
    penguin.add<Body2>([](Body2& body) {
        // The controller reads this value when it starts and returns to it after jumps and slides.
        body.gravity_scale = 2.5f;
        body.turns = false;
    });
    penguin.add<CircleCollider2>([&](CircleCollider2& feet) {
        feet.radius = 0.3f;
        // The centre is one radius above the soles, so the circle's lowest point is exactly at
        // foot.
        feet.offset = {0, foot + 0.3f};
        feet.material = smooth;
    });
    const auto add_box = [&](vec2 size, float middle) -> BoxCollider2& {
        return penguin.add<BoxCollider2>([&](BoxCollider2& box) {
            box.size = size;
            box.offset = {0, middle};
            box.material = smooth;
        });
    };
    // The boxes stack from -0.2 to 0.25 and from 0.25 to 0.6. Slide() switches off both, which
    // leaves the circle from -0.5 to 0.1: a height of 0.6 in place of 1.1.
    player.boxColl1 = add_box({0.56f, 0.45f}, 0.025f);
    player.boxColl2 = add_box({0.48f, 0.35f}, 0.425f);
}

// Flame and sound are children of the pack, so switching the pack on or off takes them along. The
// controller only changes their strength.
void add_jetpack(Object& penguin, PA_PlayerController& player) {
    Object& pack = make_at("JetPack", {-0.36f, 0.06f}, &penguin);
    add_sprite(pack, picture("jetpack"), 0.42f, penguin_order + 3);
    player.JetPack = pack;
    player.JetPackSound = hub::add_endless_sound(pack, "RocketLoop", 0.3f);
    // The sound thus starts when wear_jetpack() activates the pack, with no call of its own.
    player.JetPackSound->set_plays_when_enabled(true);
    player.JetPackFire = make_at("Fire", {-0.02f, -0.34f}, &pack).add<Particles>([](Particles& fire) {
        fire.order_in_layer = penguin_order - 3;
        fire.look = {.picture = picture("puff"),
                     .life = {0.15f, 0.3f},
                     .speed = {2, 4},
                     .size = {0.2f, 0.34f},
                     .end_size = 0.3f,
                     .color = Color::hex(0xfff1a8),
                     .end_color = Color::hex(0xff7a1a, 0.2f),
                     .direction = 260,
                     .spread = 24,
                     .gravity = {0, 0, 0}};
    });
}

// The controller's on_created() already uses Magnet to switch the field off, so the field must be
// assigned before that runs.
void add_magnet_field(Object& penguin, PA_PlayerController& player) {
    constexpr float radius = 2.4f;
    // The waves shrink to a quarter and fade at both ends of the round, so the jump back to full
    // size is invisible.
    static const auto pulse = std::make_shared<const Clip>(
        Clip(0.7f, true)
            .scale({{0, 1}, {0.7f, 0.25f, ease::in_quad}}, "Waves")
            .alpha<Sprite>({{0, 0}, {0.2f, 0.7f}, {0.55f, 0.7f}, {0.7f, 0}}, "Waves"));
    Object& field = make_at("Magnet", {0, 0}, &penguin);
    // With a body of its own: the penguin's would hear, and pick up, all that the field touches.
    field.add<Body2>().type = BodyType::kinematic;
    add_trigger(field, radius);
    field.add<PA_Magnet>();
    // Twice the radius, so at full size the picture is as wide as the trigger.
    add_sprite(field, "Waves", {0, 0}, picture("waves"), 2 * radius, penguin_order - 4);
    field.add<Animator>().state("Pulse", pulse).start_in("Pulse");
    player.Magnet = field;
}

}  // namespace

// The controller is added first because the helpers store their parts in it. The look is built
// before the animator, whose clips address its parts by name.
Object& make_penguin() {
    Object& penguin = Object::make("Penguin");
    penguin.set_tag(tags::player);
    penguin.set_layer(layers::character);
    PA_PlayerController& player = penguin.add<PA_PlayerController>();
    add_look(penguin);
    add_body(penguin, player);
    add_jetpack(penguin, player);
    add_magnet_field(penguin, player);
    player.throwPoint = make_at("ThrowPoint", {0.35f, foot + 0.4f}, &penguin);
    player.smokePoint = make_at("SmokePoint", {-0.1f, foot}, &penguin);
    // The middle of the circle in which probe_ground() looks for ground, so it belongs at the
    // soles.
    player.checkGround = make_at("CheckGround", {0, foot}, &penguin);
    add_animator(penguin);
    return penguin;
}

// Built asleep, so that place, layer and parts are all set before the bullet takes part in the
// scene. The caller gives it its push afterwards.
Object& make_thrown_bullet(vec3 place) {
    // The return type is written out because a lambda would otherwise return the object by value.
    return build_asleep([&]() -> Object& {
        Object& bullet = Object::make("ThrownBullet");
        bullet.set_layer(thrown_layer);
        bullet.transform().set_local_position(place);
        bullet.add<Body2>();
        bullet.add<CircleCollider2>().radius = 0.14f;
        bullet.add<PA_Bullet>();
        add_sprite(bullet, picture("snowball"), 0.34f, penguin_order + 4);
        return bullet;
    });
}

}  // namespace vt::penguin
