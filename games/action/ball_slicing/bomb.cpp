/*
 * Sets off a bomb that the blade has touched. The round is ended first; then come splinters,
 * blast, camera shake and colour fringes, and the balls nearby are pushed away. The main camera
 * must carry both effect components.
 */
#include "games/action/ball_slicing/bomb.h"

#include "engine/draw/camera.h"
#include "engine/physics/physics3.h"
#include "engine/scene/random.h"
#include "games/action/ball_slicing/debris.h"
#include "games/action/ball_slicing/effects.h"
#include "games/action/ball_slicing/round.h"

namespace vt::ball_slicing {

void BallSlicingDestroyBomb::GameOverBombDestroy() {
    BallSlicingGameController::Instance()->TakeBallAndEndGame();
    const vec3 place = transform().position();
    make_splinters(place);
    throw_blast(place - vec3(0, 0, 20));
    Camera::main()->need<BallSlicingSimpleCameraShake>().StartShake();
    Camera::main()->need<BallSlicingChromaticAberration>().StartAberration();
    ExplosionBlastForce();
    object().set_active(false);
}

void BallSlicingDestroyBomb::ExplosionBlastForce() {
    constexpr float radius = 48, strength = 3;
    const vec3 place = transform().position();
    std::vector<Collider3*> near;
    Physics3::in_ball(place, radius, near, {.layers = layers::all});
    for (const Collider3* each : near) {
        Body3* body = each->get<Body3>();
        // Only what is tagged as a ball is pushed, though the search covers all layers.
        if (!body || each->object().tag() != BallSlicingTags::ballTag) continue;
        // The way from the bomb isn't normalised: a ball 10 units off gets an impulse of 30.
        body->add_impulse(strength * (each->transform().position() - place));
        body->add_turn_impulse(Random::in_ball());
    }
}

}  // namespace vt::ball_slicing
