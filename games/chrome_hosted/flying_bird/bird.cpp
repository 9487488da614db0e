/*
 * Flies the bird with a physics body and dresses it with a picture that beats its wings and leans.
 * `on_created` fetches the parts that the other methods use, `getLife` lets the body fall, and
 * `tumble` lets it spin after a hit. Holding the pointer lifts it only while the game is being
 * played.
 */
#include "games/chrome_hosted/flying_bird/bird.h"

#include <algorithm>
#include <cmath>

#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/chrome_hosted/flying_bird/effects.h"
#include "games/chrome_hosted/flying_bird/game_manager.h"
#include "games/chrome_hosted/flying_bird/rules.h"

namespace vt::flying_bird {
namespace {

// Started anew at every frame, the flap would only hum.
constexpr double flap_seconds = 0.2;
constexpr float steepest_climb = 24;
constexpr float steepest_fall = -55;

}  // namespace

void Bird_Bird::on_created() {
    rb = need<Body2>();
    rb->mass = 1;
    flapping_ = need<SoundSource>();
    picture_ = object().at("Picture");
}

void Bird_Bird::getLife() {
    rb->type = BodyType::dynamic;
    rb->turns = false;
    rb->set_velocity({0, 0});
}

void Bird_Bird::tumble() {
    rb->turns = true;
    rb->set_turn_speed(-260);
    shake(first_of<Bird_FollowBird>()->object(), 0.15f, 0.5f);
}

void Bird_Bird::on_frame() {
    if (Bird_GameManager::Instance->GameState == GAMESTATE_PLAYING) {
        beat_wings();
        climb_while_held();
    }
    // Outside the test, so the picture follows the speed in the other game states too.
    lean();
}

void Bird_Bird::beat_wings() {
    timer += Time::step();
    const float beat = 1.0f / frameNumber;
    if (timer < beat) return;
    // The rest is kept, so the beat stays even: at 0.11 seconds one picture is shown and 0.01
    // carried over.
    timer -= beat;
    ++frameCount;
    Bird_GameManager::Instance->PlayerMaterial.show(picture_->need<Sprite>(), frameCount % 3);
}

void Bird_Bird::climb_while_held() {
    if (!Input::pointer().down) return;
    // Set anew in each held frame, so gravity cannot slow the climb; the sound and the puff below
    // wait for `flap_seconds`.
    rb->set_velocity(climb);
    if (Time::now() - last_flap_ < flap_seconds) return;
    last_flap_ = Time::now();
    flapping_->play();
    Bird_Effects::Instance->puff(vec2(transform().position()) + vec2(-0.4f, -0.15f));
}

void Bird_Bird::lean() {
    const float speed = rb->velocity().y;
    // A climb at 2 units a second gives 16 degrees, and 3 reaches the limit of 24; a fall at 5
    // gives -45.
    const float wanted = std::clamp(speed * (speed > 0 ? 8.0f : 9.0f), steepest_fall, steepest_climb);
    // The exponential makes the easing the same at any frame rate; a frame of 1/60 second covers
    // about 14% of the way.
    leaning_ += (wanted - leaning_) * (1 - std::exp(-9 * Time::step()));
    picture_->transform().set_local_degrees({0, 0, leaning_});
}

void Bird_FollowBird::on_started() {
    target = find_tagged("Player");
    offset = {1.99f, -1.5088f, -10};
    lowest.y = camera_middle - 2.4f;
    highest.y = camera_middle + 2.4f;
}

}  // namespace vt::flying_bird
