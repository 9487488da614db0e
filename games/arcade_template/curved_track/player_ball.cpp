/*
 * Drives the player's ball by setting its velocity in each fixed step instead of leaving it to
 * forces: sideways from the finger, upwards from the curve of a hop, ahead from the speed in
 * force. Finger travel is gathered in both frames and fixed steps and spent in the fixed step.
 * Triggers decide what a meeting means by comparing tags, and the colour worn is itself a tag, so
 * a gate that changes it also changes which balls may be collected. The ball starts passive,
 * falls, and begins to roll at its first contact with the ground. The last part builds the ball,
 * whose order of children the controller relies on.
 */
#include "games/arcade_template/curved_track/player_ball.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider3.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/arcade_template/curved_track/balls.h"
#include "games/arcade_template/curved_track/camera.h"
#include "games/arcade_template/curved_track/models.h"
#include "games/arcade_template/curved_track/player_controller.h"
#include "hub/game.h"

namespace vt::curved_track {
namespace {

constexpr int first_colour = 3;
constexpr vec3 popup_below{0, -0.75f, 0};

Wendrow_PlayerController& controller() {
    return *Wendrow_GameManager::Instance->playerController;
}

/// The colour in a tag that ends with it, such as "Color2"; 0 when the tag begins otherwise.
int colour_in(const std::string& tag, std::string_view before) {
    // Only one digit fits: "Color2" after "Color" has 5 + 1 characters and gives 2, while
    // "ChangeToColor2" does not begin with "Color" and gives 0. Colours therefore count from 1, as
    // 0 means no match.
    return tag.size() == before.size() + 1 && tag.starts_with(before) ? tag.back() - '0' : 0;
}

void play(arcade_template::NamedSound& sound) {
    Wendrow_SoundManager::Instance->PlaySound(sound);
}

}  // namespace

void Wendrow_PlayerBallController::on_created() {
    // The children are found by their index, so this has to happen while the trail is still child
    // 0; the controller's spawn() takes it out of the ball later. The trails are kept in a list
    // because wear() could not find them through the ball after that.
    rigiBody = need<Body3>();
    body = object().child(1);
    for (Trail* trail : object().child(0).all_in_children<Trail>(true)) trailRender.emplace_back(trail);
}

void Wendrow_PlayerBallController::on_started() {
    // From here on the ball owns the speed: gates raise it, and on_frame writes it back to the
    // game manager.
    speed = Wendrow_GameManager::Instance->speed;
    wear(first_colour);
}

void Wendrow_PlayerBallController::on_frame() {
    // Once the ball has ended, the controller stays where it was last put, and with it what
    // follows the controller.
    if (die) return;
    follow_finger();
    Wendrow_GameManager::Instance->speed = speed;
    const vec3 place = transform().position();
    controller().transform().set_position(place);
    // The trail is no child of the ball in play, so it is moved by hand. Its lines stand 5 ahead
    // within it, which leaves them 0.5 behind the middle of the ball.
    controller().trail->transform().set_position(place - vec3(0, 0, 5.5f));
}

void Wendrow_PlayerBallController::on_fixed_step() {
    if (!controller().isPlay) return rigiBody->set_velocity(vec3(0));
    body->transform().turn({speed * Time::step() * 3, 0, 0});
    // Until the first landing the velocity is left alone, so that gravity can bring the ball down.
    if (first) return;
    float up = 0;
    if (hopped_ >= 0) {
        hopped_ += Time::step();
        // The speed that brings the ball from its present height to the wanted one within this
        // step. Since it starts from the real height, an error is made good in the next step and
        // does not add up.
        up = (hop_height(hopped_ / hop_time()) - rigiBody->position().y) / Time::step();
        // Comes after the height is worked out: land() clears hopped_, and this last step still
        // has to bring the ball back to y0_.
        if (hopped_ >= hop_time()) land();
    }
    // Read once more so that the newest travel counts in this step. Nothing counts twice, as each
    // reading moves prevPoint on.
    follow_finger();
    rigiBody->set_velocity({sideways(), up, velocity});
}

// ---- steering

void Wendrow_PlayerBallController::follow_finger() {
    const auto& touches = Input::touches();
    if (touches.size() != 1) {  // two fingers steer nothing
        // Forgetting the finger makes the one that remains start afresh from where it is, so the
        // ball does not jump by the distance between two fingers.
        finger_ = -1;
        seen_press_ = false;
        return;
    }
    const Pointer& touch = touches.front();
    // A new press counts from where it began, so travel before this first reading is not lost:
    // pressed at 300 and now at 310 gives 10. seen_press_ keeps a second reading of the same press
    // from starting there again.
    if (touch.pressed && !seen_press_)
        prevPoint = touch.press_position.x;
    else if (touch.id != finger_)
        prevPoint = touch.position.x;
    seen_press_ = touch.pressed;
    finger_ = touch.id;
    screenTravel += touch.position.x - std::exchange(prevPoint, touch.position.x);
}

float Wendrow_PlayerBallController::sideways() {
    constexpr float longest = 150;
    const Wendrow_GameManager& game = *Wendrow_GameManager::Instance;
    // The travel is used up even while the ball can't be steered yet, so swipes made before that
    // are dropped and not saved up.
    const float travel = std::clamp(std::exchange(screenTravel, 0.0f), -longest, longest);
    // Also guards the clamp below: limitDistance is 0 until the first landing, and the lower bound
    // would then be above the upper one.
    if (!start) return 0;
    // A force that lasts one step, and no further than the edge.
    const float x = rigiBody->position().x, step = Time::step();
    const float wanted = travel * game.swipeForce * step / rigiBody->mass;
    // Each bound is the speed that reaches the edge in exactly one step. With a limitDistance of
    // 25 the ball stays between -25 and 20.
    return std::clamp(wanted, (-limitDistance - x) / step, (limitDistance - 5 - x) / step);
}

void Wendrow_PlayerBallController::on_contact_enter(const Contact& contact) {
    // Only the first touch of the ground counts; the end of a hop is told by its time, in
    // on_fixed_step.
    if (!first || die || contact.other.tag() != "Plane") return;
    first = false;
    limitDistance = Wendrow_GameManager::Instance->width / 2;
    velocity = speed;
    delay(0.5f, [this] { start = true; });
    touch_down();
}

// ---- hops

float Wendrow_PlayerBallController::hop_time() const {
    // The time in which 50 units pass at this speed: about 0.42 seconds at 120, half of that at
    // 240.
    return 200 / speed * 0.25f;
}

float Wendrow_PlayerBallController::hop_height(float share) const {
    // Rises from 0 to 1 at the middle of the hop and falls back. The curve below is flat at both
    // ends: a share of 0.25 gives s = 0.5 and a height of 7.5 above y0_. A share beyond 1 is held
    // at the ground.
    const float s = std::clamp(share <= 0.5f ? 2 * share : 2 - 2 * share, 0.0f, 1.0f);
    return y0_ + 15 * s * s * (3 - 2 * s);
}

void Wendrow_PlayerBallController::land() {
    hopped_ = -1;
    collision = true;
    // Only now does the speed gained at the gate move the ball ahead; during the hop it kept the
    // old one.
    velocity = speed;
    touch_down();
}

void Wendrow_PlayerBallController::touch_down() {
    hub::play("Land", 0.35f);
    punch_scale(*body, 0.2f, 0.2f);
}

// ---- what it meets

void Wendrow_PlayerBallController::on_trigger_enter(const Contact& contact) {
    if (die || !controller().isPlay) return;
    Object& other = contact.other;
    // Has to come before the test for other colours, which a ball of the own colour would also
    // meet.
    if (other.tag() == object().tag()) return collect(other);
    if (other.tag() == "Gold") {
        play(Wendrow_SoundManager::Instance->coin);
        return controller().AddCoin(transform().position() + popup_below, object());
    }
    if (const int gate = colour_in(other.tag(), "ChangeToColor")) {
        if (collision) pass_gate(gate);
        return;
    }
    // Rolling between two lanes can touch two balls of one row. After one at 500 is collected, a
    // wrong one at 500.3 does no harm, but one at 520 ends the run.
    const bool same_row = std::abs(other.transform().position().z - coordinatesScore) < 0.5f;
    if (colour_in(other.tag(), "Color") && !same_row) end_at(other);
}

void Wendrow_PlayerBallController::collect(Object& ball) {
    Wendrow_BallController& other = ball.need<Wendrow_BallController>();
    const int points = other.move ? 4 : 1;
    createCollisionEffect();
    CreateScoreEffect(ball.transform().position());
    controller().AddScore(transform().position() + popup_below, object(), points);
    Wendrow_ScoreManager::Instance->AddScore(points);
    play(Wendrow_SoundManager::Instance->score);
    coordinatesScore = ball.transform().position().z;
    punch_scale(*body, 0.3f, 0.2f);
    // The ball came from the pool, so it is reset and switched off, not destroyed; its points and
    // place have been read by then.
    other.ResetToDefault();
    ball.set_active(false);
}

void Wendrow_PlayerBallController::pass_gate(int colour) {
    const Wendrow_GameManager& game = *Wendrow_GameManager::Instance;
    collision = false;
    wear(colour);
    speed = speed < game.limitSpeed ? speed * (1 + game.increaseSpeedRatio) : game.limitSpeed;
    play(Wendrow_SoundManager::Instance->jump);
    // After wear(), so that the pieces already have the new colour.
    createCollisionEffect();
    // The new sign is large for a moment.
    Object& shell = object().at("Shell");
    shell.transform().set_local_scale(2);
    scale_to(shell, 1, 0.45f).ease(ease::in_quad);
    y0_ = rigiBody->position().y;
    hopped_ = 0;
}

void Wendrow_PlayerBallController::end_at(Object& ball) {
    // Set first, as it makes the other handlers ignore whatever is met from now on.
    die = true;
    play(Wendrow_SoundManager::Instance->wrong);
    ball.need<Wendrow_BallController>().ResetToDefault();  // it stays where it was met
    ring_fatal(ball, ball_radius);
    // Not before the picture of this moment is taken, which it would hide.
    delay(0.05f, [this] { CreateScoreEffect(transform().position()); });
    // Shrunk to nothing and not destroyed, because the delayed burst still reads its place and its
    // body.
    transform().set_local_scale(0);
    rigiBody->gravity_scale = 0;
    Wendrow_CameraController& camera = Camera::main()->need<Wendrow_CameraController>();
    camera.ShakeCamera();
    camera.show_above_result(ball.transform().position());
    controller().Die();
}

void Wendrow_PlayerBallController::wear(int colour) {
    const Color& paint = Wendrow_GameManager::Instance->color(colour);
    object().set_tag(colour_tag(colour));
    body->set_tag(colour_tag(colour));
    body->need<Model>().tint = paint;
    Model& sign = object().at("Shell").child(0).need<Model>();
    sign.mesh = player_sign(colour);
    sign.object().set_name("Sign" + std::to_string(colour));
    for (const auto& trail : trailRender) trail->tint = paint;
}

void Wendrow_PlayerBallController::createCollisionEffect() {
    const Model& shown = body->need<Model>();
    collisionEffect->transform().set_position(transform().position());
    collisionEffect->object().set_parent(&object());
    collisionEffect->play(transform().position(), shown.mesh, shown.tint);
}

void Wendrow_PlayerBallController::CreateScoreEffect(vec3 position) {
    // Goes along for a part of the way: else it would be out of view at once.
    scoreEffect->play(position, body->need<Model>().mesh, body->need<Model>().tint, {0, 0, velocity * 0.85f});
}

// ---- how it is made

namespace {

void add_trail(Object& parent, float x, float width, float seconds) {
    Object& line = Object::make("Line", parent);
    line.transform().set_local_position({x, 0.3f - player_radius, 5});  // on the track, from below the ball
    line.add<Trail>([&](Trail& trail) {
        trail.width = width;
        trail.seconds = seconds;
        trail.least_step = 1;
    });
}

Object& add_trails(Object& ball, int number) {
    Object& trails = Object::make("Trail", ball);
    // Made first, to be child 0; it stays off until the controller's spawn() switches it on.
    trails.set_active(false);
    switch (number) {
        case 0:
            add_trail(trails, 0, 3.2f, 0.14f);
            break;
        case 1:
            for (const float x : {-1.4f, 1.4f}) add_trail(trails, x, 1, 0.16f);
            break;
        case 2:
            for (const float x : {-1.8f, 0.0f, 1.8f}) add_trail(trails, x, 0.8f, 0.13f);
            break;
        default:
            add_trail(trails, 0, 1.4f, 0.17f);
            for (const float x : {-2.2f, 2.2f}) add_trail(trails, x, 0.6f, 0.11f);
    }
    return trails;
}

Model& add_body(Object& ball, int number) {
    Model& body = Model::make("Body", player_body(number), &ball);
    body.rim = 0;
    body.shadow = 1;
    return body;
}

void add_shell(Object& ball) {
    Model& shell = Model::make("Shell", player_shell(), &ball);
    shell.rim = 0;
    // Has no mesh until wear() gives it one, and must be the shell's child 0, where wear() looks
    // for it.
    Model::make("Sign", nullptr, &shell.object()).rim = 0;
}

}  // namespace

Object& make_player(int number) {
    return build_asleep([&]() -> Object& {
        Object& ball = Object::make("PlayerBall");
        ball.set_layer(player_layer);
        add_trails(ball, number);
        add_body(ball, number);
        add_shell(ball);
        ball.add<SphereCollider3>([](SphereCollider3& collider) {
            collider.radius = player_radius;
            collider.material.friction = 0;
        });
        add_ball_trigger(Object::make("Touch", ball), player_radius);
        ball.add<Body3>([](Body3& made) {
            // So heavy that a swipe over a tenth of the screen leads to the next lane.
            made.mass = Surface::screen_size().x / 200;
            made.turns_about = {false, false, false};
        });
        ball.add<Wendrow_PlayerBallController>();
        return ball;
    });
}

Object& make_portrait(int number) {
    Object& portrait = Object::make("Portrait");
    Model& body = add_body(portrait, number);
    body.transform().set_local_position({0, 0.62f, 0});
    body.transform().set_local_scale(0.24f);
    // Counts down from the last colour and wraps, staying within 1 to colours: with three of them,
    // numbers 0 to 3 get 3, 2, 1, 3.
    body.tint = Wendrow_GameManager::Instance->color(colours - number % colours);
    return portrait;
}

}  // namespace vt::curved_track
