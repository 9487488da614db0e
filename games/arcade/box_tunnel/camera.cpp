/*
 * Places the camera behind the player and turns, zooms, shakes and slows what is seen. The
 * follower reads the player's place and wall late in the frame, eases towards them, and then hands
 * its own turn on to the sky and sun. Leaning, dipping and shaking work on local transforms, so
 * they add to what a parent object does. Changes of wall and slow motion arrive as events. A new
 * dip, shake, zoom or slowdown stops the running one of its component first, so an old sequence
 * can't end the new one early.
 */
#include "games/arcade/box_tunnel/camera.h"

#include <algorithm>

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/box_tunnel/game_speed.h"
#include "games/arcade/box_tunnel/movers.h"
#include "games/arcade/box_tunnel/player.h"
#include "hub/game.h"

namespace vt::box_tunnel {
namespace {

using enum zr_LevelSides;

/// Towards the tunnel's inside.
vec3 inwards(zr_LevelSides side) {
    switch (side) {
        case Left:
            return {1, 0, 0};
        case Right:
            return {-1, 0, 0};
        case Up:
            return {0, -1, 0};
        case Down:
            break;
    }
    return {0, 1, 0};
}

}  // namespace

// Must agree with inwards(): the up direction (0, 1, 0) turned by -90 degrees about z gives (1, 0,
// 0), which is inwards(Left).
float roll_of(zr_LevelSides side) {
    switch (side) {
        case Left:
            return -90;
        case Right:
            return 90;
        case Up:
            return 180;
        case Down:
            break;
    }
    return 0;
}

// The pose set up in the scene is the rest pose, and the offsets to the player are measured from
// it, so Target, lens and air must be set before this runs.
void zr_CameraController::on_created() {
    defaultPosition = transform().position();
    defaultRotation = transform().rotation();
    const vec3 away = defaultPosition - Target->transform().position();
    distance = away.z;
    verticalDif = away.y;
    DefaultFoV = lens->field_of_view;
    sun_from_ = air->sun_from;
    zr_GlobalEvents::OnStartPlay.tell(*this, [this] { isPlay = true; });
    zr_GlobalEvents::OnFailGame.tell(*this, [this] { isPlay = false; });
    zr_GlobalEvents::OnChangeSide.tell(*this, [this](zr_LevelSides, bool) {
        // Following resumes after half the wait and rolling after all of it: with RateChange 0.05
        // that is 0.025 and 0.05 seconds.
        RateWaitFollow = Time::now() + RateChange * 0.5f;
        RateWaitRot = Time::now() + RateChange;
    });
    zr_GlobalEvents::OnSlowMotion.tell(*this, [this](float duration) {
        stop_all();
        run(OnSlowMotion(duration));
    });
}

void zr_CameraController::on_late_frame() {
    if (!Target) return;
    if (Time::now() > RateWaitFollow) follow();
    if (Time::now() > RateWaitRot) roll();
    zoom();
    // Read after roll(), so that sky and sun match this frame's turn. The sun's first direction is
    // turned anew each time, which keeps it fixed to the view and adds up no error.
    air->up = transform().up();
    air->sun_from = transform().rotation() * sun_from_;
}

// Outside a run it drifts back to the rest place. In a run verticalDif is measured away from the
// current wall: with 2 and the wall Left, the aim is 2 further along +x than the player.
void zr_CameraController::follow() {
    vec3 target = defaultPosition;
    if (isPlay)
        target = Target->transform().position() + vec3(0, 0, distance) +
                 verticalDif * inwards(zr_ChangerManager::Instance()->Side());
    // The clamp keeps a long frame from overshooting: at a share of 1 the camera lands just on its
    // target.
    const float share = std::clamp(Time::step() * EaseLerp(LerpFollow), 0.0f, 1.0f);
    transform().set_position(glm::mix(transform().position(), target, share));
}

void zr_CameraController::roll() const {
    quat target = defaultRotation;
    if (isPlay) {
        // Only the turn about z is replaced; the other two angles stay as they are. The slerp
        // takes the short way, so from Up (180) to Left (-90) it rolls 90 degrees and not 270.
        const vec3 now = to_degrees(transform().rotation());
        target = from_degrees({now.x, now.y, roll_of(zr_ChangerManager::Instance()->Side())});
    }
    const float share = std::clamp(Time::step() * EaseLerp(LerpRot), 0.0f, 1.0f);
    transform().set_rotation(glm::slerp(transform().rotation(), target, share));
}

void zr_CameraController::zoom() const {
    // Real time, as the zoom must not slow down with the game. At 60 frames a second the share is
    // about 0.017 on the way in and 0.067 on the way out.
    const float share = std::clamp(Time::real_step() * (inZoom ? 1.0f : 4.0f), 0.0f, 1.0f);
    lens->field_of_view = glm::mix(lens->field_of_view, inZoom ? FoVTarget : DefaultFoV, share);
}

Sequence zr_CameraController::OnSlowMotion(float duration) {
    inZoom = true;
    co_await real_seconds(duration);
    inZoom = false;
}

void zr_CameraTil::on_created() {
    zr_GlobalEvents::OnChangeSide.tell(*this, [this](zr_LevelSides, bool) {
        stop_all();
        run(dip());
    });
}

void zr_CameraTil::on_frame() {
    const auto way = static_cast<float>(zr_PlayerController::Instance()->MovementValue());
    const float share = std::clamp(Time::step() * EaseLerp(smooth), 0.0f, 1.0f);
    // The target has no pitch, so this also levels the view again after dip(), which has no way
    // back of its own.
    transform().set_local_rotation(
        glm::slerp(transform().local_rotation(), from_degrees({0, 0, way * tiltAngle}), share));
}

Sequence zr_CameraTil::dip() {
    co_await seconds(DelayDown);
    // Read after the wait, since on_frame() goes on leaning the view meanwhile. Each step below is
    // worked out from this fixed start, so turns made in between don't add up.
    const quat from = transform().local_rotation();
    const quat to = from * from_degrees({DownAmount, 0, 0});
    for (float t = 0; t < 1;) {
        t += Time::step() / m_time;
        transform().set_local_rotation(glm::slerp(from, to, std::min(t, 1.0f)));
        co_await next_frame();
    }
}

void zr_Shaker::on_created() {
    origin_position_ = transform().local_position();
    origin_rotation_ = transform().local_rotation();
}

// A shake that is cut off leaves no offset behind, because the next one starts from the stored
// rest pose. ShakesPresents needs an entry for the preset, else at() throws.
void zr_Shaker::Do(Preset preset) {
    stop_all();
    run(shake(ShakesPresents.at(preset)));
}

// Fades by frames, not seconds: 0.02 with a decay of 0.002 lasts about ten frames. The decay must
// be above zero for the loop to end.
Sequence zr_Shaker::shake(Info info) {
    for (float intensity = info.ShakeIntensity; intensity > 0; intensity -= info.ShakeDecay) {
        transform().set_local_position(origin_position_ + Random::in_ball() * intensity);
        const auto aside = [&] { return Random::real(-intensity, intensity) * info.ShakeAmount; };
        const quat& rest = origin_rotation_;
        // The four parts are changed one by one, so the result must be brought back to length 1 to
        // be a pure turn.
        transform().set_local_rotation(
            glm::normalize(quat(rest.w + aside(), rest.x + aside(), rest.y + aside(), rest.z + aside())));
        co_await next_frame();
    }
    transform().set_local_position(origin_position_);
    transform().set_local_rotation(origin_rotation_);
}

void zr_SlowMotion::DoSlow(float duration, float TimeScale, bool shake) {
    stop_all();
    run(slow(duration, TimeScale, shake));
}

Sequence zr_SlowMotion::slow(float duration, float TimeScale, bool shake) {
    zr_GlobalEvents::OnSlowMotion(duration);
    hub::play("BoxSlowIn");
    set_game_speed(TimeScale);
    // Counted in real seconds: 2 seconds of game time at a scale of 0.1 would last 20.
    co_await real_seconds(duration);
    set_game_speed(1);
    hub::play("BoxSlowOut");
    if (shake) zr_Shaker::Instance()->Do(zr_Shaker::slow_motion_end);
}

}  // namespace vt::box_tunnel
