/*
 * Small components that change how an object looks or where it stands. Most settle it once at the
 * start, by a random pick or by the camera's view. The two that go on, DBXLookAt and
 * DBXShakeCamera, find their target by tag, keep it and work on it in each frame.
 */
#include "games/action/coin_bubble/common/looks.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/model/model.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/common/models.h"
#include "games/common/surfaces.h"

namespace vt::coin_bubble {

void DBXRandomizeColor::on_started() {
    const Color color = Random::pick(colorList);
    for (Model* model : object().all_in_children<Model>()) model->tint = color;
}

void FZKRandomizeTransform::on_started() {
    transform().set_degrees({0, 0, Random::real(rotationRange.x, rotationRange.y)});
    transform().set_local_scale(Random::real(scaleRange.x, scaleRange.y));
}

void DBXLookAt::on_created() {
    lookAtObject = find_tagged(lookAtTag);
    look();
}

void DBXLookAt::on_frame() {
    if (alwaysLookAtTarget) look();
}

void DBXLookAt::look() {
    if (lookAtObject)  // and as upright as it
        transform().look_at(lookAtObject->transform().position(), lookAtObject->transform().up());
    else
        transform().look_at(lookAtPosition);
    // look_at has just set the whole rotation, so this half turn does not add up over the frames.
    if (lookAwayFromTarget) transform().turn({0, 180, 0});
}

void DBXShakeCamera::on_started() {
    cameraObject = find_tagged("MainCamera");
    cameraOrigin = cameraObject->transform().position();
    // Both are used up during a shake; the copies let StartShake begin again at full strength.
    strengthDefault = strength;
    shakeTimeDefault = shakeTime;
    if (playOnAwake) run(shake_later());
}

Sequence DBXShakeCamera::shake_later() {
    if (delay > 0) co_await seconds(delay);
    StartShake();
}

void DBXShakeCamera::StartShake() {
    isShaking = true;
    strength = strengthDefault;
    shakeTime = shakeTimeDefault;
}

void DBXShakeCamera::on_frame() {
    if (!isShaking || Time::step() == 0) return;  // in a pause it would shake on and on
    if (shakeTime > 0) {
        shakeTime -= Time::step();
        const vec3 offset(Random::real(-strength.x, strength.x), Random::real(-strength.y, strength.y),
                          Random::real(-strength.z, strength.z));
        // The offset is added to the place remembered at the start and not to the last one, so the
        // camera cannot drift away.
        cameraObject->transform().set_position(cameraOrigin + offset);
        // Makes the fading independent of the frame rate: a step of 1/60 s leaves 0.8 to the power
        // 0.5, about 0.894, and two of them leave 0.8.
        strength *= std::pow(decay, 30 * Time::step());
    } else {
        cameraObject->transform().set_position(cameraOrigin);
        isShaking = false;
    }
}

void DBXSandRuning::on_started() {
    need<Model>().mesh = mesh_of(Random::pick(SandTextures));
    if (Random::chance(0.5f)) IsXY = true;
    // Between 0.3 and 1 times the length after which the lines repeat.
    const float speed = Random::real(0.3f, 1) * period;
    need<Repeating>().speed = IsXY ? vec3(-speed, 0, 0) : vec3(0, 0, -speed);
}

void FZKAlignToScreen::on_started() {
    const Camera& camera = *Camera::main();
    vec3 place = transform().position();
    if (alignTo == "Left") place.x = camera.to_world({0, 0}).x;
    if (alignTo == "Right") place.x = camera.to_world({camera.screen_size().x, 0}).x;
    transform().set_position(place);
}

}  // namespace vt::coin_bubble
