/*
 * Carries out the cut of a ball. CutBall reports it to the combo counter, leaves halves, a streak,
 * drops and often a splash, and plays a sound. Then a ball of the game scores and is switched off,
 * while one of the menu bursts and loads the scene of its mode.
 */
#include "games/action/ball_slicing/ball.h"

#include "engine/model/model.h"
#include "engine/motion/animator.h"
#include "engine/physics/collider3.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "games/action/ball_slicing/debris.h"
#include "games/action/ball_slicing/round.h"
#include "games/action/ball_slicing/scenes.h"
#include "games/action/ball_slicing/slicer.h"
#include "hub/game.h"

namespace vt::ball_slicing {
namespace {

/// No direction for a tap.
vec3 unit(vec3 way) {
    // Dividing by a length of 0 would give NaN, which would spread into the places of streak and
    // splash.
    const float length = glm::length(way);
    return length > 0 ? way / length : vec3(0);
}

}  // namespace

// Balls of the menu leave both references empty. That suffices, as CutBall checks comboCounter and
// only count(), for balls of the game, uses ballTweenIcon.
void BallSlicingDestroyBall::on_started() {
    if (!inGameScene) return;
    ballTweenIcon = find_tagged(BallSlicingTags::ballTweenIcon);
    if (const Object* canvas = find_tagged(BallSlicingTags::comboCanvasTag))
        comboCounter = canvas->get<BallSlicingBallDestroyCombo>();
}

// count() has to come last: it moves the ball to the origin, and PlayBallDestroyParticle reads the
// ball's place again.
void BallSlicingDestroyBall::CutBall(int cut) {
    const vec3 place = need<Body3>().position();
    if (comboCounter) comboCounter->CheckTimeAndRecordBall(place);
    const vec3 direction = unit(BallSlicingTarvTouchSlicer::Instance()->GetSlicerDirection());
    make_halves(look, cut, place, transform().scale().x);
    make_streak(cut, place + 4.0f * direction - vec3(0, 0, Random::real(9.8f, 10)));
    PlayBallDestroyParticle(direction);
    constexpr const char* splatSounds[] = {"BallSlicingSplat0", "BallSlicingSplat1", "BallSlicingSplat2"};
    hub::play(Random::pick(splatSounds));
    inGameScene ? count() : open_mode();
}

void BallSlicingDestroyBall::PlayBallDestroyParticle(vec3 direction) {
    const vec3 place = transform().position();
    // True for 85% of the cuts; the drops below are thrown at every one.
    if (Random::real(0, 5) > 0.75f) {
        // A reference to the shared depth, so each splash lies 0.01 in front of the one before and
        // new ones cover old ones.
        float& depth = BallSlicingGameVariables::splatterQuadSpawnDistance;
        const quat turn = direction == vec3(0) ? quat(1, 0, 0, 0) : look_rotation({0, 0, 1}, direction);
        make_splatter(look, place + 4.0f * direction + vec3(0, 0, depth), turn);
        depth -= 0.01f;
    }
    throw_drops(look, place - vec3(0, 0, 3));
}

void BallSlicingDestroyBall::count() {
    ++BallSlicingGameController::Instance()->score();
    ballTweenIcon->need<Animator>().trigger(BallSlicingTags::cutBallAnimTrigger);
    object().set_active(false);
    transform().set_position(vec3(0));
}

void BallSlicingDestroyBall::open_mode() {
    const char* const scene = sceneToLoadIfNot == 2   ? scenes::regular
                              : sceneToLoadIfNot == 3 ? scenes::chill
                                                      : nullptr;
    constexpr float burst = 1;  // seconds in which one sees it fall apart
    if (scene) delay(burst, [scene] { Scenes::load(scene); });
    // With their colliders off, no ball can be hit during the second before the scene loads. Every
    // object with this tag must have a capsule.
    for (const Object* ball : all_tagged(BallSlicingTags::ballTag))
        ball->need<CapsuleCollider3>().set_enabled(false);
    hub::play("BallSlicingOpen");
    for (Model* model : object().all_in_children<Model>()) model->set_enabled(false);
}

}  // namespace vt::ball_slicing
