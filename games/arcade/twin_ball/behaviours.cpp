/*
 * Gives objects small behaviours of their own, such as gliding, turning, shaking the camera or
 * vanishing. Each component works alone: most take what they need in on_started(), and the moving
 * ones then write a transform step by step. The reckoning behind the glide and the moving objects
 * is done by glide() and Walker.
 */
#include "games/arcade/twin_ball/behaviours.h"

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/twin_ball/course.h"
#include "hub/game.h"

namespace vt::twin_ball {

void PR_BGScroller::on_frame() {
    vec3 place = transform().position();
    // glide() changes velocity_ as well, which therefore has to last from frame to frame.
    place.y = glide(place.y, velocity_, Time::step());
    transform().set_position(place);
}

void PR_MovingObject::on_started() {
    walker_ = Walker(movement, transform().local_position(), transform().local_degrees().z);
}

void PR_MovingObject::on_late_frame() {
    walker_.go_on(Time::step(), Time::now());
    // Place and angle are overwritten each frame, with depth 0, so changes made elsewhere don't
    // last.
    transform().set_local_position(vec3(walker_.place(), 0));
    transform().set_local_degrees({0, 0, walker_.degrees()});
}

void PR_RorateScript::on_fixed_step() {
    transform().turn({0, 0, speed * Time::step()});
}

void PR_RemoveAfterTimeScript::on_started() {
    destroy(object(), removeAfterTime);
}

void PR_DestroyAfterDistance::on_started() {
    mainCamera = Camera::main();
    delay(
        "CheckDistance", checkTime, [this] { CheckDistance(); }, checkTime);
}

void PR_DestroyAfterDistance::CheckDistance() {
    if (!mainCamera) return;
    // Depth doesn't count, only x and y.
    const vec2 way = transform().position() - mainCamera->transform().position();
    if (glm::length(way) > destroyAfterDistance) destroy(object());
}

void PR_ShakeCamera::on_started() {
    const Camera* camera = Camera::main();
    if (!camera) return;
    mainCamera = camera->object();
    cameraOrigin = mainCamera->transform().position();
    isShaking = true;
}

void PR_ShakeCamera::on_frame() {
    if (!isShaking) return;
    vec3 offset{0};
    if (shakeTime > 0) {
        shakeTime -= Time::step();
        for (int axis = 0; axis < 3; ++axis) offset[axis] = Random::real(-strength[axis], strength[axis]);
        // Once a frame, not a second: at 0.8 about a tenth is left after ten frames, so it fades
        // sooner at a higher frame rate.
        strength *= decay;
    } else {
        // The offset is zero in this last frame, which puts the camera back exactly where it was.
        isShaking = false;
    }
    mainCamera->transform().set_position(cameraOrigin + offset);
}

void PR_SoundController::on_started() {
    hub::play(sound);
}

}  // namespace vt::twin_ball
