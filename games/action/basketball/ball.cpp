/*
 * Lets the player throw balls at a basket and catch stars with them. A waiting ball hands its
 * drags to BKBTheBall, which throws it once the finger is far enough away, lets go of it and makes
 * the next one half a second later. A thrown ball rises with its collider off, gets it back when
 * it falls, and ends at the first success or fail zone that it enters from above. A throw may also
 * bring a star, which flies to its place in the menu when a ball comes down on it.
 */
#include "games/action/basketball/ball.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "games/action/basketball/ball_shop.h"
#include "games/action/basketball/fans.h"
#include "games/action/basketball/game_manager.h"
#include "games/action/basketball/hoop.h"
#include "games/action/basketball/menus.h"
#include "hub/game.h"

namespace vt::basketball {
namespace {

// The picture is as large as the collider when the ball is at the hoop. While it waits, any part of the
// picture can be pressed.
constexpr float picture_width = 0.76f;
// At the start the picture's half width is 1.4 * 0.76 / 2 = 0.532, which fits the waiting radius.
// The flying collider is 0.66 wide, which the picture matches at a scale of about 0.87, on its way
// to 0.53.
constexpr float first_scale = 1.4f;
constexpr float scaleTo = 0.53f;
constexpr float waiting_radius = 0.53f;
constexpr float flying_radius = 0.33f;

constexpr float force = 10;
constexpr float torque = 100;
constexpr float mulDistaceDrag = 1.5f;
constexpr float allowFireDistance = 2;
constexpr float next_ball_delay = 0.5f;

constexpr float percentShowStar = 20;
constexpr float star_speed = 3;

constexpr int bounce_sounds = 3;

BKBBall& make_ball(vec2 place) {
    return build_asleep([place]() -> Object& {
               Object& object = Object::make("Ball");
               object.set_tag(tags::ball);
               object.transform().set_local_position(vec3(place, 0));
               object.add<CircleCollider2>([](CircleCollider2& collider) {
                   collider.radius = waiting_radius;
                   collider.material = {.friction = 0, .bounce = 0.4f};
               });
               object.add<Body2>([](Body2& body) {
                   // Kinematic until the throw, so gravity doesn't pull the waiting ball down.
                   body.type = BodyType::kinematic;
                   body.mass = 0.0222f;
                   body.inertia = 0.3f;
                   body.gravity_scale = 1.4f;
               });
               Sprite& look =
                   add_sprite(object, "Picture", {0, 0}, GetItemImage(0), picture_width, rising_order);
               look.transform().set_local_scale(first_scale);
               // Must be set before the ball's first frame, since on_frame uses it without a
               // check.
               object.add<BKBBall>().Ballsprite = look;
               return object;
           })
        .need<BKBBall>();
}

Object& make_star(vec2 place) {
    Object& star = Object::make("Star");
    star.transform().set_local_position(vec3(place, 0));
    add_sprite(star, ui::icon_picture("gold_star"), 0.62f, star_order);
    add_trigger(star, 0.3f);
    star.add<BKBStar>();
    scale_to(star, 1.12f, 0.6f).ease(ease::in_out_sine).repeat(-1, true);
    return star;
}

}  // namespace

void BKBBall::on_frame() {
    if (end) return;
    Transform& look = Ballsprite->transform();
    if (fire) {
        // The share of the remaining way equals the frame's seconds, so the shrinking slows down:
        // a first step of 0.02 s goes from 1.4 to 1.4 - 0.87 * 0.02 = 1.3826. The clamp keeps a
        // frame of more than a second from overshooting.
        const float share = std::clamp(Time::step(), 0.0f, 1.0f);
        look.set_local_scale(glm::mix(look.local_scale(), vec3(scaleTo), share));
    }
    // A waiting ball doesn't move and returns here, too. Getting the collider back only in the
    // fall lets the ball rise through the basket without touching rim or zones.
    if (need<Body2>().velocity().y >= 0) return;
    need<Collider2>().set_enabled(true);
    Ballsprite->order_in_layer = falling_order;
}

void BKBBall::on_drag(const PointerEvent& event) {
    BKBTheBall::Instance()->drag(*this, vec2(Camera::main()->to_world(event.position)));
}

void BKBBall::Fire() {
    fire = true;
    game_ = BKBGameManager::Instance()->game();
    CircleCollider2& collider = need<CircleCollider2>();
    collider.radius = flying_radius;
    collider.set_enabled(false);
}

void BKBBall::on_contact_enter(const Contact&) {
    hub::play("BasketballRim" + std::to_string(Random::range(0, bounce_sounds)), 0.5f);
    // One touch spoils the whole throw; nothing sets this back.
    isPerfect = false;
}

void BKBBall::on_trigger_enter(const Contact& contact) {
    const Object& zone = contact.other;
    const bool scored = zone.tag() == tags::success;
    // A ball exists for 0.2 s after its end; checking for that keeps it from counting twice.
    if (end || (!scored && zone.tag() != tags::fail)) return;
    const vec3 place = transform().position();
    // Entering from below counts for neither zone.
    if (place.y < zone.transform().position().y) return;
    BKBGameManager& manager = *BKBGameManager::Instance();
    if (scored) {
        manager.score(isPerfect, vec2(place));
        zone.get_in_parents<Hoop>()->swish();
        Fans::Instance()->cheer();
    } else {
        Fans::Instance()->sink();
        // Of two balls in the air the second may fall when the game is over already.
        if (game_ == manager.game()) manager.GameOver();
    }
    disappear();
}

void BKBBall::disappear() {
    constexpr float seconds = 0.2f;
    // Stops on_frame, which would otherwise switch the falling ball's collider on again in the
    // next frame. The fade waits 0.1 s and takes 0.1 s, so it is over when the object goes.
    end = true;
    need<Collider2>().set_enabled(false);
    fade_to(*Ballsprite, 0, seconds / 2).delay(seconds / 2);
    destroy(object(), seconds);
}

void BKBTheBall::on_started() {
    // Read before the first spawn, since SpawnBall puts this picture on the ball.
    BallSprite = GetItemImage(Preferences::integer(ball_shop.table().chosen));
    SpawnBall();
}

void BKBTheBall::drag(const BKBBall& ball, vec2 finger) {
    // A finger that stays down may go on dragging a ball already thrown. By then Ball is empty or
    // another one, so no ball is thrown twice.
    if (Ball.get() != &ball || BKBGameManager::Instance()->State != BKBGameManager::GameState::Playing)
        return;
    const vec2 way = finger - vec2(ball.transform().position());
    // The limit is 2 / 1.5 = 1.33 units: a drag of 1.3 gives 1.95 and waits, one of 1.4 gives 2.1
    // and throws, even with the finger still down.
    if (glm::length(way) * mulDistaceDrag > allowFireDistance) Fire(way);
}

void BKBTheBall::ChangeBallSprite(std::shared_ptr<const Picture> picture) {
    BallSprite = std::move(picture);
    if (Ball && BallSprite) Ball->Ballsprite->picture = BallSprite;
}

void BKBTheBall::SpawnBall() {
    Ball = make_ball(vec2(transform().position()));
    // make_ball starts with picture 0, which stays when the chosen id has no picture.
    ChangeBallSprite(BallSprite);
    punch_scale(Ball->object(), 0.15f, 0.3f);
}

void BKBTheBall::Fire(vec2 drag) {
    BKBMenuManager::Instance()->start_menu->HideMenu();
    BKBBasketManager& baskets = *BKBBasketManager::Instance();
    if (baskets.Mode == BKBBasketManager::BKBPlayMode::TimeChallenge) baskets.challenge->StartRun();
    hub::play("BasketballThrow", 0.5f);

    const vec2 direction = throw_direction(drag);
    Body2& body = Ball->need<Body2>();
    // Has to come before the force, which wouldn't move a kinematic body.
    body.type = BodyType::dynamic;
    body.add_force(force * direction);
    Ball->Fire();
    // A throw straight up spins like one to the left.
    body.add_torque(direction.x <= 0 ? torque : -torque);
    Ball = nullptr;
    delay(next_ball_delay, [this] { SpawnBall(); });
    SpawnTheStar();
}

void BKBTheBall::SpawnTheStar() {
    // Each throw has a chance of 20 / 100 = 0.2, but none while a star is still there.
    if (_Star || !Random::chance(percentShowStar / 100)) return;
    vec2 place = vec2(BKBGameManager::Instance()->basket->transform().position());
    if (BKBBasketManager::Instance()->Mode == BKBBasketManager::BKBPlayMode::Sliding)
        place.x += static_cast<float>(Random::range(-2, 2));
    _Star = make_star(place);
}

void BKBStar::on_trigger_enter(const Contact& contact) {
    if (collected || contact.other.tag() != tags::ball) return;
    // As with the zones, only a ball that comes from above counts.
    if (contact.other.transform().position().y < transform().position().y) return;
    collected = true;
    // Paid at the touch, not on arrival; the flight is only shown. The collected flag keeps a
    // second touch from paying again.
    ball_shop.earn(1);
    need<Sprite>().order_in_layer = caught_order;
    hub::play("StarEarned");
}

void BKBStar::on_frame() {
    if (!collected) return;
    const vec2 target = BKBMenuManager::Instance()->place_of_stars();
    // The target is asked for in each frame, so the star follows if it moves. At 3 units a second,
    // 6 units take 2 s.
    const vec2 place = move_towards(vec2(transform().position()), target, star_speed * Time::step());
    transform().set_position(vec3(place, 0));
    if (glm::distance(place, target) < 0.01f) destroy(object());
}

}  // namespace vt::basketball
