/*
 * Makes what lies on the track, and moves and retires the balls. make_thing builds a tilted body
 * with its sign, make_look adds a ball's paint, and make_ball the tag, trigger and controller for
 * the pools. A ball is retired by switching it off for later use, so its swing has to be cleared,
 * while gates, coins and grooves are made anew and carry a Wendrow_DestroyObject. Colours count
 * from 1, the arrays of paints and pools from 0.
 */
#include "games/arcade_template/curved_track/balls.h"

#include <cmath>

#include "engine/physics/collider3.h"
#include "engine/scene/time.h"
#include "games/arcade_template/curved_track/models.h"
#include "games/arcade_template/curved_track/player_ball.h"
#include "games/arcade_template/curved_track/player_controller.h"
#include "games/arcade_template/curved_track/track.h"

namespace vt::curved_track {
namespace {

/// Collected by the player alone.
struct Coin : Wendrow_CoinController {
  protected:
    bool is_taken_by(const Object& other) const override {
        return other.get_in_parents<Wendrow_PlayerBallController>() != nullptr;
    }
};

/// Stands on the track, tilted, with a sign that keeps its own colours.
Model& make_thing(std::string name, const MeshPtr& body, const MeshPtr& sign, const PaintPtr& paint) {
    Model& thing = Model::make(std::move(name), body);
    thing.paint = paint;
    thing.rim = 0;
    thing.transform().set_local_degrees({thing_tilt, 0, 0});
    thing.object().set_layer(content_layer);
    Model::make("Sign", sign, &thing.object()).rim = 0;
    return thing;
}

Object& make_ball(int colour) {
    Object& ball = make_look(colour);
    ball.set_tag(colour_tag(colour));
    add_ball_trigger(ball, ball_radius);
    ball.add<Wendrow_BallController>();
    return ball;
}

}  // namespace

std::string colour_tag(int colour) {
    return "Color" + std::to_string(colour);
}
std::string gate_tag(int colour) {
    return "ChangeTo" + colour_tag(colour);
}

// Clearing counter matters for reuse: swing leaves it alone, so the ball would start in the middle
// of its arc.
void Wendrow_BallController::ResetToDefault() {
    move = false;
    velocity = 0;
    counter = 0;
}

void Wendrow_BallController::swing(float by) {
    move = true;
    velocity = by;
    // Read from the present position, so the ball has to be placed before it is told to swing.
    rest_ = transform().position().x;
}

void Wendrow_BallController::on_frame() {
    if (move) {
        counter += Time::step() * speed;
        vec3 place = transform().position();
        // The cosine starts at 1, so the ball sets off from rest_ without a jump. From 12 with a
        // velocity of -12 it reaches -12 after half a turn of counter, then comes back.
        place.x = rest_ + velocity * (1 - std::cos(counter));
        transform().set_position(place);
    }
    // While isPlay is false no ball is put away, though a swinging one goes on swinging.
    if (!is_left_behind(need<Model>()) || !Wendrow_GameManager::Instance->playerController->isPlay) return;
    ResetToDefault();
    object().set_active(false);
}

void Wendrow_ObjectPooling::on_created() {
    SharedInstance = *this;
}

// take has nothing to draw from until this has run.
void Wendrow_ObjectPooling::on_started() {
    constexpr int amountToPool = 8;
    for (int colour = 1; colour <= colours; ++colour)
        pools_[static_cast<std::size_t>(colour - 1)] =
            Pool([colour]() -> Object& { return make_ball(colour); }, &object(), amountToPool);
}

Object& make_look(int colour) {
    const auto& paints = Wendrow_GameManager::Instance->materialObjectColor;
    Model& ball = make_thing("Ball" + std::to_string(colour), ball_mesh(), ball_sign(colour),
                             paints[static_cast<std::size_t>(colour - 1)]);
    ball.shadow = 1;
    ball.glow = 0.35f;
    return ball.object();
}

Object& make_gate(int colour) {
    const Wendrow_GameManager& game = *Wendrow_GameManager::Instance;
    Model& gate = make_thing("Gate" + std::to_string(colour), gate_mesh(), gate_signs(colour, game.spacing),
                             game.materialChangeColor[static_cast<std::size_t>(colour - 1)]);
    gate.glow = 0.6f;
    gate.transform().set_local_scale({game.width / gate_size.x, 1, 1});
    gate.object().set_tag(gate_tag(colour));
    constexpr float ahead = 4;  // the ball takes off before it would run into the ramp
    // Larger by 4 and shifted by 2, the trigger reaches 4 farther on the +y side and ends with the
    // gate on the other.
    add_trigger(gate.object(), gate_size + vec3(0, ahead, 0), {0, ahead / 2, 0});
    gate.object().add<Wendrow_DestroyObject>();
    return gate.object();
}

Object& make_coin(vec3 place) {
    Model& coin = Model::make("Coin", coin_mesh(), nullptr, place);
    coin.shadow = 1;
    coin.rim = 0;
    coin.object().set_tag("Gold");
    coin.object().set_layer(content_layer);
    add_ball_trigger(coin.object(), 3);
    coin.object().add<Coin>();
    coin.object().add<Wendrow_DestroyObject>();
    return coin.object();
}

Object& make_groove(vec3 middle, float width) {
    Model& groove = Model::make("Groove", groove_mesh(width), nullptr, middle);
    groove.rim = 0;
    groove.object().add<Wendrow_DestroyObject>();
    return groove.object();
}

}  // namespace vt::curved_track
