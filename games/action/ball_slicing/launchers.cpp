/*
 * Throws balls and bombs up into the field. The controller counts down, asks the salvo rules how
 * many of each are due, and gives every throw its own random wait. A launcher then takes an object
 * from a pool and sends it off. The tagged pools must exist before the launchers start, and the
 * launchers before the controller is created.
 */
#include "games/action/ball_slicing/launchers.h"

#include "engine/physics/physics3.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "hub/game.h"

namespace vt::ball_slicing {
namespace {

constexpr float game_gravity = 100, usual_gravity = 9.8f;

}  // namespace

void BallSlicingObjectPoolScript::launch(vec3 place, const quat& rotation, vec3 velocity) {
    Object& launched = pool_.take(place, [&](Object& object) { object.transform().set_rotation(rotation); });
    // Set on every launch, so an object used before doesn't keep its old speed.
    launched.need<Body3>().set_velocity(velocity);
}

void BallSlicingBallLauncher::on_started() {
    ballPoolScripts = find_tagged(BallSlicingTags::BallPools)->all_in_children<BallSlicingObjectPoolScript>();
    bombPoolScript = find_tagged(BallSlicingTags::OtherPools)->get_in_children<BallSlicingObjectPoolScript>();
    // Gravity belongs to the whole physics world, not to this launcher, so on_destroyed puts the
    // usual value back. All launchers set the same value, so repeating it changes nothing.
    Physics3::set_gravity({0, -game_gravity, 0});
}

void BallSlicingBallLauncher::on_destroyed() {
    Physics3::set_gravity({0, -usual_gravity, 0});
}

void BallSlicingBallLauncher::LoadAndFireRandomBall() {
    fire(*Random::pick(ballPoolScripts), quat(1, 0, 0, 0));
}
void BallSlicingBallLauncher::LoadAndFireBomb() {
    fire(*bombPoolScript, transform().rotation());
}

void BallSlicingBallLauncher::fire(BallSlicingObjectPoolScript& pool, const quat& rotation) {
    const float force = Random::real(forceMin, forceMax);
    const float slant = Random::real(minXValue, maxXValue);
    // The slant is a share of the force, so the angle doesn't depend on the strength: 0.25 at a
    // force of 80 gives 20 sideways and 80 up. The launcher's own rotation then turns the whole.
    pool.launch(transform().position(), rotation, transform().rotation() * vec3(slant * force, force, 0));
    hub::play("BallSlicingLaunch", 0.6f);
}

void BallSlicingLauncherController::on_created() {
    timer = need<BallSlicingCountdownTimer>();
    for (const Object* launcher : all_tagged(BallSlicingTags::bottomBallLaunchers))
        bottomBallLaunchers.push_back(&launcher->need<BallSlicingBallLauncher>());
}

void BallSlicingLauncherController::ReduceLaunchTimersAndLaunchObjects() {
    timeBetweenLaunches -= Time::step();
    if (timeBetweenLaunches > 0) return;
    const int kind = Random::range(0, 3);
    // Regular salvos depend on the balls missed so far, the others on the time left.
    const Salvo salvo = need<BallSlicingGameController>().regular()
                            ? salvos.regular(kind, BallSlicingGameVariables::BallsMissed)
                            : salvos.chill(timer->timeLeft);
    // The countdown isn't reset here, so the next call asks again at once.
    if (salvo.balls == 0) return;  // they wait, and then come at once
    request(salvo.balls, &BallSlicingBallLauncher::LoadAndFireRandomBall);
    request(salvo.bombs, &BallSlicingBallLauncher::LoadAndFireBomb);
    timeBetweenLaunches = initialTimeBetweenLaunches;
}

void BallSlicingLauncherController::request(int count, void (BallSlicingBallLauncher::*fire)()) {
    for (int i = 0; i < count; ++i)
        delay(Random::real(minWaitTime, maxWaitTime),
              [this, fire] { (Random::pick(bottomBallLaunchers)->*fire)(); });
}

}  // namespace vt::ball_slicing
