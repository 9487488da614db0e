/*
 * Controls the penguin: keys are read in each frame, while running, flying and the search for
 * ground happen in each fixed step. Running starts with Play(); from then on run_on() overwrites
 * the velocity, so whatever throws the penguin must go through throw_by(), or CannonFire() as well
 * for a long flight. Contacts report the slope that the next step follows, and triggers lead to
 * pick_up(). Once die is set, input, movement and pick-ups stop.
 */
#include "games/action/penguin/player.h"

#include <cmath>

#include "engine/input/input.h"
#include "engine/physics/physics2.h"
#include "engine/scene/time.h"
#include "games/action/penguin/effects.h"
#include "games/action/penguin/game_manager.h"
#include "games/action/penguin/global_value.h"
#include "games/action/penguin/objects.h"
#include "games/action/penguin/sound_manager.h"
#include "games/action/penguin/tags.h"
#include "games/action/penguin/things.h"

namespace vt::penguin {
namespace {

constexpr const char* smoke = "smoke";
// One factor both ways, so a second boost undoes the first.
constexpr float boost_factor = 1.45f;

}  // namespace

void PA_PlayerController::on_created() {
    Magnet->set_active(false);
}

void PA_PlayerController::on_started() {
    rig = need<Body2>();
    anim = need<Animator>();
    // Taken from the body before anything changes it; jumps and slides return to this value.
    gravityNormal = rig->gravity_scale;
    wear_jetpack(PA_GlobalValue::isUsingJetpack);
}

void PA_PlayerController::Play() {
    anim->set_switch("Walk", true);
    play = true;
}

// Gives the same flight whatever the speed before. For the next steps slopes are ignored, counted
// down by run_on(): a slope still touched at take-off would otherwise replace the upward speed.
void PA_PlayerController::throw_by(vec2 force) {
    slope_ = {0, 1};
    leaving_ = 2;
    rig->set_velocity(vec2(0));
    rig->add_force(force);
}

void PA_PlayerController::Jump() {
    if (die || PA_GameManager::CurrentState() != GameState::Playing) return;
    // Remembered even when no jump follows, as the jetpack pushes for as long as this is set and
    // Slide() leaves the gravity alone meanwhile.
    isJumpHold = true;
    if (isUsingJetPack) {
        show_flame(true);
        rig->gravity_scale = gravityNormal;
        return;
    }
    if (!isGrounded) return;
    PA_SoundManager::PlaySfx("Jump");
    // Stays in force while the key is held; JumpOff() puts back the normal gravity, so the length
    // of the press shapes the jump.
    rig->gravity_scale = gravityJump;
    throw_by({0, jumpForce});
    show_jump(smokePoint->transform().position());
}

void PA_PlayerController::JumpOff() {
    if (die) return;
    isJumpHold = false;
    if (isUsingJetPack)
        show_flame(false);
    else
        rig->gravity_scale = gravityNormal;
}

void PA_PlayerController::Attack() {
    if (die || isCannonFiring || PA_GameManager::Bullets() < 1) return;
    --PA_GameManager::Bullets();
    PA_SoundManager::PlaySfx("Swish");
    anim->trigger("Thrown");
    Object& bullet = make_thrown_bullet(throwPoint->transform().position());
    bullet.transform().set_degrees({0, 0, 30});
    // With the bullet turned by 30 degrees, its right is about (0.87, 0.5): forwards and somewhat
    // up.
    bullet.need<Body2>().add_force(vec2(bullet.transform().right()) * throwForce);
}

void PA_PlayerController::Slide(bool slide) {
    if (die) return;
    anim->set_switch("Slide", slide);
    // Only the circle at the feet stays solid during a slide, so the penguin fits under low
    // things.
    boxColl1->set_enabled(!slide);
    boxColl2->set_enabled(!slide);
    // Stopped before a new start, so that repeated slides don't run several smoke sequences at
    // once.
    stop(smoke);
    if (slide) {
        run(CreateSmoke(0.1f), smoke);
        rig->gravity_scale = gravitySlide;
    } else if (!isJumpHold) {
        rig->gravity_scale = gravityNormal;
    }
}

// Has no end of its own: it runs until Slide() stops it by name or Dead() stops everything.
Sequence PA_PlayerController::CreateSmoke(float time) {
    while (true) {
        co_await seconds(time);
        if (isGrounded) show_smoke(smokePoint->transform().position());
    }
}

void PA_PlayerController::CannonFire() {
    // Keeps run_on() from setting the velocity, and Attack() from throwing, until probe_ground()
    // finds ground.
    isCannonFiring = true;
    anim->set_switch("Walk", true);
}

void PA_PlayerController::Dead() {
    if (die) return;
    die = true;
    anim->trigger("Die");
    JetPack->set_active(false);
    // Ends the running sequences and the pending delays, so nothing started in life acts on the
    // dead penguin.
    stop_all();
    cancel_all();
    rig->set_velocity(vec2(0));
    rig->gravity_scale = 0.5f;
    // Without colliders the body drops through the level, slowly because of the low gravity.
    for (const auto& part : object().components())
        if (auto* collider = dynamic_cast<Collider2*>(part.get())) collider->set_enabled(false);
}

void PA_PlayerController::on_frame() {
    if (!die) read_keys();
    anim->set_switch("Height", rig->velocity().y > 0);
}

void PA_PlayerController::read_keys() {
    if (Input::pressed("up")) Jump();
    if (Input::released("up")) JumpOff();
    if (Input::pressed("right")) Attack();
    if (Input::pressed("down")) Slide(true);
    if (Input::released("down")) Slide(false);
}

// The order matters: run_on() sets the velocity before the jetpack's force is added, and
// die_when_stuck() needs the isGrounded just found by probe_ground().
void PA_PlayerController::on_fixed_step() {
    if (die) return;
    run_on();
    if (isUsingJetPack && isJumpHold) rig->add_force({0, jetPackForce});
    probe_ground();
    die_when_stuck();
}

void PA_PlayerController::run_on() {
    if (leaving_ > 0) --leaving_;
    if (!play || isCannonFiring) return;
    // Speed is a distance for each step, turned into a velocity here; the vertical part is kept
    // for jumps and falls. On a slope it follows the ground: a normal of (-0.6, 0.8) climbs 0.75
    // for each unit forwards.
    vec2 velocity(speed / Time::fixed_step(), rig->velocity().y);
    // Up and down slopes as fast as on flat ground.
    if (slope_.x != 0) velocity.y = -velocity.x * slope_.x / slope_.y;
    rig->set_velocity(velocity);
    // Used up in each step, so the penguin goes back to level running unless a contact reports the
    // slope again.
    slope_ = {0, 1};
}

void PA_PlayerController::probe_ground() {
    // Static only to keep its memory between steps.
    static std::vector<Collider2*> found;
    Physics2::in_circle(checkGround->transform().position(), 0.2f, found,
                        {.layers = layers::mask(ground_layer), .triggers = false});
    isGrounded = !found.empty();
    if (isGrounded) isCannonFiring = false;
    anim->set_switch("isGround", isGrounded);
}

// Hanging against a wall shows as no vertical speed without ground below. Horizontal speed is no
// help, since run_on() sets it in each step. The state must last 0.1 seconds, so the brief
// standstill at the top of a jump doesn't count.
void PA_PlayerController::die_when_stuck() {
    constexpr float still = 0.001f;  // a held body trembles
    if (std::abs(rig->velocity().y) >= still || isGrounded || isUsingJetPack) {
        timeStuck = 0.1f;
        return;
    }
    timeStuck -= Time::fixed_step();
    if (timeStuck <= 0) PA_GameManager::Instance()->GameOver();
}

void PA_PlayerController::on_trigger_enter(const Contact& contact) {
    if (!die) pick_up(contact.other);
}

// Acts by tag, and things with another tag are left alone. Fruit and stars lose their collider
// first, so they can't be collected twice while their animation plays; the other pick-ups are
// taken away at once.
void PA_PlayerController::pick_up(Object& thing) {
    const std::string& tag = thing.tag();
    // Sparks appear at the thing's x but at the penguin's height.
    const vec3 place(thing.transform().position().x, transform().position().y, 0);
    const auto take = [&] {
        show_sparks(place, 10);
        take_away(thing);
    };
    if (tag == tags::fruit) {
        thing.need<CircleCollider2>().set_enabled(false);
        PA_SoundManager::PlaySfx("Bubble", 0.5f);
        PA_GameManager::SetHearts(PA_GameManager::Hearts() + 1);
        thing.need<Animator>().trigger("Collected");
        show_sparks(place, 4);
    } else if (tag == tags::bullet) {
        PA_SoundManager::PlaySfx("CoinCollect");
        PA_GameManager::Bullets() += 10;
        take();
    } else if (tag == tags::magnet) {
        PA_SoundManager::PlaySfx("CoinCollect");
        Magnet->set_active(true);
        WaitAndDisableMagnet(magnetTimer);
        take();
    } else if (tag == tags::star) {
        thing.need<CircleCollider2>().set_enabled(false);
        PA_SoundManager::PlaySfx("CoinCollect", 0.7f);
        ++PA_GameManager::Stars();
        PA_GameManager::Score() += 10;
        thing.need<Animator>().trigger("Collected");
        show_sparks(place, 4);
    } else if (tag == tags::bridge) {
        if (auto* bridge = thing.get<PA_Bridge>()) bridge->Work();
    } else if (tag == tags::jetpack) {
        rig->set_velocity(vec2(0));
        // A jetpack picked up while one is worn takes it off.
        wear_jetpack(!isUsingJetPack);
        take();
    } else if (tag == tags::boost) {
        speed = isBoost ? speed / boost_factor : speed * boost_factor;
        isBoost = !isBoost;
        take();
    }
}

/// By `delay`, which runs on in a cannon.
void PA_PlayerController::WaitAndDisableMagnet(float time) {
    delay(time, [this] {
        if (Magnet) Magnet->set_active(false);
    });
}

void PA_PlayerController::wear_jetpack(bool worn) {
    isUsingJetPack = worn;
    JetPack->set_active(worn);
    // The up key may already be held, so the flame starts at the matching strength.
    if (worn) show_flame(isJumpHold);
}

void PA_PlayerController::show_flame(bool strong) {
    JetPackFire->rate = strong ? 100 : 25;
    JetPackSound->set_volume(strong ? 0.85f : 0.3f);
}

void PA_PlayerController::on_contact_enter(const Contact& contact) {
    if (contact.other.tag() == tags::enemy) PA_GameManager::Instance()->GameOver();
    // The first touch counts as well, so the slope is known from the moment of landing.
    on_contact_stay(contact);
}

void PA_PlayerController::on_contact_stay(const Contact& contact) {
    constexpr float steepest = 0.6f;
    if (leaving_ > 0) return;  // else it would run on along the slope and not fly
    // Accepts slopes of about 3 to 53 degrees. Walls and ceilings fall out, level ground keeps the
    // default (0, 1), and the lower bound means that run_on() doesn't divide by zero.
    if (contact.other.layer() == ground_layer && contact.normal.y > steepest && contact.normal.y < 0.999f)
        slope_ = vec2(contact.normal);
}

void PA_UI_Controller::on_started() {
    player = first_of<PA_PlayerController>();
}

}  // namespace vt::penguin
