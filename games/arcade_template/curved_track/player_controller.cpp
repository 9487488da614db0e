/*
 * Builds the track as an endless row from a fixed set of slabs: each one laid takes the place at
 * the far end and moves that end on by one length. Two timed sequences only leave notes for the
 * next slab, one that something is due on it and one how far the track winds by now, and lay()
 * picks both up. When play begins the ball is spawned and the winding starts to drift; Die() stops
 * the sequences and then tells the listeners. The rest shows numbers and coins that rise beside
 * the ball and fade.
 */
#include "games/arcade_template/curved_track/player_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/arcade_template/curved_track/balls.h"
#include "games/arcade_template/curved_track/models.h"
#include "games/arcade_template/curved_track/player_ball.h"
#include "games/arcade_template/curved_track/track.h"

namespace vt::curved_track {

void Wendrow_PlayerController::on_created() {
    Wendrow_GameManager::GameStateChanged.tell(*this, [this](Wendrow_GameState state, Wendrow_GameState) {
        isPlay = state == Wendrow_GameState::Playing;
        // Each change to Playing makes a new ball and starts another Curved(), while playerBall
        // and trail hold just the latest.
        if (!isPlay) return;
        spawn();
        run(Curved());
    });
}

void Wendrow_PlayerController::on_started() {
    const Wendrow_GameManager& game = *Wendrow_GameManager::Instance;
    // Set before the first slabs are laid, as lay() copies these values into each of them.
    offsetShaderX = -1000;
    offsetShaderY = 819.13f;
    // Moves both edges by the same amount, so the middle of the track stays put: edges at -25 and
    // 25 with a width of 40 become -20 and 20.
    const float too_wide = (originalPoint2.x - originalPoint1.x - game.width) / 2;
    originalPoint1.x += too_wide;
    originalPoint2.x -= too_wide;
    // Both ends of the count are included, so this makes one slab more than limitPlane. None of
    // them carries anything, because instantiate() starts afterwards.
    for (int i = 0; i <= game.limitPlane; ++i) CreatePlane();
    run(instantiate());
}

void Wendrow_PlayerController::CreatePlane() {
    const Wendrow_GameManager& game = *Wendrow_GameManager::Instance;
    Object& plane = make_slab(*object().parent());
    plane.need<Wendrow_CreateMesh>().createMesh(game.width, game.lenght);
    // Only new slabs are listed. A slab that is used again is still in the list, so ReUsePlane
    // must not add it.
    slabs_.emplace_back(plane.need<Wendrow_CreateMesh>());
    lay(plane);
}

void Wendrow_PlayerController::ReUsePlane(Object& plane) {
    lay(plane);
}

void Wendrow_PlayerController::lay(Object& plane) {
    const Wendrow_GameManager& game = *Wendrow_GameManager::Instance;
    // Taken before the far end moves on: the old far end is the near edge of this slab.
    const vec3 near_edge = (originalPoint1 + originalPoint2) * 0.5f;
    plane.transform().set_position(near_edge);
    originalPoint1.z += game.lenght;
    originalPoint2.z += game.lenght;
    // One note serves one slab. If several fall due before a slab is laid, they count as one, and
    // the course advances only when a piece is really placed.
    if (std::exchange(isCreateBall, false)) place(course_.next(), near_edge);
    // The winding is fixed at the moment of laying; later drift shows only in slabs laid after
    // this one.
    plane.need<Wendrow_CreateMesh>().QOffset = {offsetShaderX, offsetShaderY};
    plane.need<Model>().tint = color ? game.planeFirstColor : game.planeSecondColor;
    color = !color;
}

vec2 Wendrow_PlayerController::bend_below() const {
    const float here = transform().position().z, length = Wendrow_GameManager::Instance->lenght;
    for (const auto& slab : slabs_) {
        const float ahead = here - slab->transform().position().z;
        // The near edge belongs to the slab and the far one to the next, so a place on a seam has
        // one answer: a slab at 100 with a length of 25 covers 100 up to, but not including, 125.
        if (ahead >= 0 && ahead < length) return slab->QOffset;
    }
    // No slab lies below: the winding of the far end stands in.
    return {offsetShaderX, offsetShaderY};
}

Sequence Wendrow_PlayerController::instantiate() {
    for (;;) {
        co_await seconds(Wendrow_GameManager::Instance->timeCreateBall);
        // Goes by time and not by distance, so pieces lie further apart as the ball gets faster.
        isCreateBall = true;
    }
}

Sequence Wendrow_PlayerController::Curved() {
    for (;;) {
        co_await seconds(0.1);
        // Waits until one drift has ended before it picks the next goal, so two drifts never pull
        // at the same values.
        co_await LerpXY(Random::real(-1000, 1000), Random::real(-1000, 1000));
    }
}

Sequence Wendrow_PlayerController::LerpXY(float randomX, float RandomY) {
    constexpr float run_time = 20;
    const float originX = offsetShaderX, originY = offsetShaderY;
    for (float t = 0; t < run_time;) {
        co_await next_frame();
        t += Time::step();
        // Held at 1, so that a long last frame ends on the goal and not past it. Halfway, after 10
        // seconds, a drift from -1000 to 1000 is at 0.
        const float share = std::min(t / run_time, 1.0f);
        offsetShaderX = std::lerp(originX, randomX, share);
        offsetShaderY = std::lerp(originY, RandomY, share);
    }
}

// ---- what comes on the track

void Wendrow_PlayerController::place(const Piece& piece, vec3 slab) {
    // A gate or a swinging ball has the slab to itself; only a row goes on to the loop below,
    // which fills every lane and may add a coin.
    switch (piece.kind) {
        case Piece::Kind::gate:
            return CreateSlope(piece.colour, slab);
        case Piece::Kind::swinging_ball:
            return CreateBall(piece.colour, piece.lane, slab, true);
        case Piece::Kind::row:
            break;
    }
    for (int lane = 0; lane < lanes; ++lane)
        CreateBall(piece.row[static_cast<std::size_t>(lane)], lane, slab, false);
    if (piece.coin) CreateCoin(*piece.coin, slab);
}

vec3 Wendrow_PlayerController::beside(vec3 slab, int lane) const {
    return slab +
           vec3(side_of_lane[static_cast<std::size_t>(lane)] * Wendrow_GameManager::Instance->spacing, 0, 0);
}

void Wendrow_PlayerController::CreateSlope(int colour, vec3 slab) {
    Object& gate = make_gate(colour);
    gate.set_parent(object().parent());
    gate.transform().set_position(slab + vec3(0, 2.5f, 0));
}

void Wendrow_PlayerController::CreateBall(int colour, int lane, vec3 slab, bool swings) {
    // The near edge of the slab plus 10; the ball's middle is then raised by its radius, so that
    // it rests on the track.
    const vec3 place = beside(slab, lane) + vec3(0, 0, 10);
    Object& ball = balls->take(colour, place + vec3(0, ball_radius, 0));
    if (!swings) return;
    const float half = 0.33f * Wendrow_GameManager::Instance->width;
    // Against the side of the lane, so the swing leads across the middle. With a width of 50 half
    // is 16.5: from -16 the groove's middle is at 0.5 and its ends are at -16 and 17.
    const float inwards = -side_of_lane[static_cast<std::size_t>(lane)] * half;
    ball.need<Wendrow_BallController>().swing(inwards);
    make_groove(place + vec3(inwards, 0, 0), 2 * half).set_parent(object().parent());
}

void Wendrow_PlayerController::CreateCoin(int lane, vec3 slab) {
    // 60 units beyond the row of balls, which stands at 10.
    make_coin(beside(slab, lane) + vec3(0, 2.5f, 70)).set_parent(object().parent());
}

// ---- the ball

void Wendrow_PlayerController::spawn() {
    Object& ball = Wendrow_CharacterManager::Instance->current()();
    ball.transform().set_position(transform().position());
    playerBall = ball;
    Wendrow_PlayerBallController& player = ball.need<Wendrow_PlayerBallController>();
    player.scoreEffect = scoreEffect;
    player.collisionEffect = collisionEffect;
    // Taken while it is still child 0. Once it has no parent, the ball's on_frame moves it, and
    // shrinking the ball at the end leaves it as it is.
    trail = ball.child(0);
    trail->set_active(true);
    trail->set_parent(nullptr);
}

void Wendrow_PlayerController::Die() {
    // Has to be hidden by itself, since it is not part of the ball.
    trail->set_active(false);
    stop_all();
    PlayerDied();
}

// ---- numbers

void Wendrow_PlayerController::AddScore(vec3 position, Object& parent, int score) {
    Object& popup = Object::make("AddScore");
    // Starts at -1 and is turned before use, so the first number appears 6 to the right and the
    // next 6 to the left.
    popup_side_ = -popup_side_;
    WorldText& text = Object::make("Text", popup).add<WorldText>([&](WorldText& made) {
        made.text = "+" + std::to_string(score);
        made.style = {.size = score > 1 ? 5.5f : 4.5f,
                      .weight = Weight::title,
                      .color = Color::white,
                      .outline = 0.45f,
                      .outline_color = ink};
        made.order_in_layer = 60;
    });
    text.transform().set_local_position({popup_side_ * 6, 4, 0});
    show_popup(popup, position, parent);
}

void Wendrow_PlayerController::AddCoin(vec3 position, Object& parent) {
    Object& popup = Object::make("AddCoin");
    Object& coin = Object::make("Picture", popup);
    coin.transform().set_local_position({0, 8, 0});
    add_sprite(coin, ui::icon_picture("gold_coin"), 4, 60);
    show_popup(popup, position, parent);
}

void Wendrow_PlayerController::show_popup(Object& popup, vec3 position, Object& parent) {
    popup.transform().set_position(position);
    // Only the camera's tilt is taken over, so that the popup faces the viewer.
    popup.transform().set_degrees({Camera::main()->transform().degrees().x, 0, 0});
    popup.set_parent(&parent);
    // Must follow set_parent: the sequence begins by reading the place relative to the ball, and
    // rises from there while the ball rolls on.
    run(MoveAndFade(popup));
}

Sequence Wendrow_PlayerController::MoveAndFade(Ref<Object> popup) {
    constexpr float run_time = 1.5f;
    const vec3 start = popup->transform().local_position();
    // A score has only the text and a coin only the picture, so one of these two is null.
    WorldText* const text = popup->get_in_children<WorldText>();
    Sprite* const picture = popup->get_in_children<Sprite>();
    for (float t = 0; t < run_time;) {
        co_await next_frame();
        // The popup hangs on the ball and may go with it during the wait. This is checked before
        // text or picture is touched, as both belong to the popup.
        if (!popup) co_return;
        t += Time::step();
        const float share = std::min(t / run_time, 1.0f);
        popup->transform().set_local_position(start + vec3(0, share, 0));
        if (text) text->set_color(text->color().with_alpha(1 - share));
        if (picture) picture->set_color(picture->color().with_alpha(1 - share));
    }
    destroy(*popup);
}

}  // namespace vt::curved_track
