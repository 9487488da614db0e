/*
 * Builds knives and takes each from waiting to its end. A waiting knife is kinematic with its
 * colliders off; ThrowKnife turns them on, makes the body dynamic and pushes it up.
 * on_contact_enter then either calls strike, which ends the game, or hands the knife to the log's
 * OnJabwood. stick_in and fall are called from outside to fix a knife to a log and to drop it
 * again. isFire and isHitted keep this order: contacts count only after the throw and before the
 * first hit.
 */
#include "games/arcade/knife_throw/knife.h"

#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "engine/physics/contact.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "games/arcade/knife_throw/circle.h"
#include "games/arcade/knife_throw/effects.h"
#include "games/arcade/knife_throw/play_manager.h"
#include "games/arcade/knife_throw/sound_manager.h"
#include "hub/game.h"

namespace vt::knife_throw {
namespace {

constexpr float speed = 30;
constexpr int knife_order = 0;  // below the log: the wood hides the tip

void add_collider(Object& knife, float middle, vec2 size) {
    knife.add<BoxCollider2>([&](BoxCollider2& box) {
        box.offset = {0, middle};
        box.size = size;
        box.set_enabled(false);
    });
}

/// Light behind the handle of a knife that flies.
Trail& add_streak(Object& knife) {
    Object& object = Object::make("Streak", knife);
    object.transform().set_local_position({0, -0.7f, 0});
    return object.add<Trail>([](Trail& trail) {
        trail.seconds = 0.12f;
        trail.width = 0.25f;
        trail.tint.a = 0.75f;
        trail.order_in_layer = knife_order - 1;
        trail.emitting = false;
    });
}

}  // namespace

std::shared_ptr<const Picture> knife_picture(int knife) {
    return hub::picture("knife_throw", "knife_" + std::to_string(knife));
}

JabwoodKnife& make_knife(int knife, Object& parent) {
    Object& made = build_asleep([&]() -> Object& {
        Object& object = Object::make("Knife", parent);
        object.set_tag(knife_tag);
        Sprite& sprite = add_sprite(object, knife_picture(knife), 0.25f, knife_order);
        sprite.size = {0.25f, 1};
        // The sprite is one unit long, so the tip reaches 0.2 above the object's origin and the
        // handle 0.8 below it.
        sprite.pivot = {0.5f, 0.8f};
        object.add<Body2>([](Body2& body) {
            body.type = BodyType::kinematic;
            body.fast = true;
            body.turns = false;
        });
        // The blade takes seven degrees of the rim. The handle is slimmer than it looks, since a log that
        // turns fast sweeps it far to the side while another knife flies past.
        add_collider(object, -0.2f, {0.1375f, 0.4f});
        // The blade's box runs from 0 to -0.4 and this one from there to -0.76. The tip above the
        // origin has no box.
        add_collider(object, -0.58f, {0.0625f, 0.36f});
        object.add<JabwoodKnife>().streak = add_streak(object);
        return object;
    });
    return made.need<JabwoodKnife>();
}

void JabwoodKnife::switch_colliders(bool on) {
    for (BoxCollider2* box : object().all_in_children<BoxCollider2>()) box->set_enabled(on);
}

void JabwoodKnife::ThrowKnife() {
    isFire = true;
    Tweens::stop(object());  // it may still be on its way up
    switch_colliders(true);
    Body2& body = need<Body2>();
    body.type = BodyType::dynamic;
    body.add_impulse({0, speed});
    streak->emitting = true;
    hub::play("Swish");
}

void JabwoodKnife::on_contact_enter(const Contact& contact) {
    // Once strike or stick_in has set isHitted, later contacts of the same throw change nothing.
    if (!isFire || isHitted) return;
    if (const JabwoodKnife* other = contact.other.get<JabwoodKnife>()) {
        // A knife that still waits is ignored. Those in the log count, since stick_in sets isFire
        // on them too.
        if (other->isFire) strike();
    } else if (JabwoodCircle* log = contact.other.get<JabwoodCircle>()) {
        // A strike in the same step counts, though it is told later.
        touches_thrown_one(log->object()) ? strike() : log->OnJabwood(*this);
    }
}

// Finds the knives that stick because stick_in made them children of the log. It has to be asked
// before this knife becomes one as well, or its boxes would be compared with themselves.
bool JabwoodKnife::touches_thrown_one(Object& log) const {
    const std::vector<BoxCollider2*> theirs = log.all_in_children<BoxCollider2>();  // only knives have boxes
    for (const BoxCollider2* own : object().all_in_children<BoxCollider2>())
        for (const BoxCollider2* other : theirs)
            if (own->touches(*other)) return true;
    return false;
}

void JabwoodKnife::strike() {
    isHitted = true;
    JabwoodGamePlayManager& game = *JabwoodGamePlayManager::Instance();
    // Set at once, while GameOver itself follows half a second later.
    game.isGameOver = true;
    switch_colliders(false);
    hub::play("HitMetal");
    throw_sparks(transform().position());
    JabwoodSoundManager::playVibrate();
    Body2& body = need<Body2>();
    body.turns = true;
    // The upward flight is cleared first, so the impulse below alone decides the way: down, and a
    // little to either side.
    body.set_velocity({0, 0});
    body.set_turn_speed(Random::real(20, 50) * 25);
    body.add_impulse({Random::real(-5, 5), -30});
    DestroyMe();
    // The fade in DestroyMe takes 2 seconds, so the knife still exists when this comes due.
    delay(0.5f, [&game] { game.GameOver(); });
    log_info("Game  Over from Knife");
}

void JabwoodKnife::stick_in(Object& log, float scale) {
    // Both are set here since a knife may be put into a log without a throw; others must strike it
    // all the same.
    isFire = isHitted = true;
    streak->emitting = false;
    switch_colliders(true);
    Body2& body = need<Body2>();
    body.type = BodyType::kinematic;
    body.interpolated = false;  // the log carries it on from where it is
    body.set_velocity({0, 0});
    object().set_parent(&log);
    // Set after the parent, because a local scale is relative to it.
    transform().set_local_scale(scale);
}

void JabwoodKnife::fall(int order_in_layer) {
    // Without colliders a falling knife cannot be struck by the next one thrown.
    switch_colliders(false);
    Body2& body = need<Body2>();
    body.interpolated = true;
    let_fall(body, 10);
    need<Sprite>().order_in_layer = order_in_layer;
    DestroyMe();
}

void JabwoodKnife::DestroyMe() {
    fade_to(need<Sprite>(), 0, 2).then([this] { destroy(object()); });
}

}  // namespace vt::knife_throw
