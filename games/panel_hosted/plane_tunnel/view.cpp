/*
 * Turns the plane's movement into what is seen and heard: the camera follows and rolls with it,
 * the model leans, and its speed sets the pitch of the sound and the field of view. The camera and
 * PlaneFlight look up the object tagged "player" when they start, so it must exist by then.
 */
#include "games/panel_hosted/plane_tunnel/view.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/input/pointer_event.h"
#include "engine/model/environment.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/sound/sound_source.h"
#include "engine/ui/image.h"
#include "games/panel_hosted/plane_tunnel/player.h"
#include "hub/game_date_manager.h"

namespace vt::plane_tunnel {

void cameraRotate::on_started() {
    player = find_tagged("player");
    dist = transform().position().z - player->transform().position().z;
}

void cameraRotate::on_late_frame() {
    const vec3 degrees = transform().degrees(), place = transform().position();
    // The shorter way round: with the camera at 350 degrees and the plane at 10, the difference is
    // 20 and not -340, so the target is 370.
    const float beside = std::remainder(player->transform().degrees().z - degrees.z, 360.0f);
    const float roll = smooth_damp(degrees.z, degrees.z + beside, zVelocity, smooth, Time::step());
    transform().set_degrees({degrees.x, degrees.y, roll});
    transform().set_position({place.x, place.y, player->transform().position().z + dist});

    // The up direction and the sun turn with the camera, so the light keeps its place in the
    // picture.
    const quat turn = from_degrees({0, 0, roll});
    Environment& air = need<Environment>();
    air.up = turn * vec3(0, 1, 0);
    air.sun_from = turn * vec3(-0.5f, 0.9f, -0.9f);
}

Sequence cameraJump::jump() {
    const vec3 place = transform().local_position();
    for (const double end = Time::now() + jumpLength; Time::now() < end; co_await seconds(jumpCD)) {
        // Always measured from the place at the start, so that the jolts don't add up.
        const vec3 aside{Random::real(-strength, strength), Random::real(-strength, strength), 0};
        transform().set_local_position(place + aside);
    }
    transform().set_local_position(place);
}

void PlaneFlight::on_started() {
    player_ = find_tagged("player")->need<playerControl>();
}

void PlaneFlight::on_frame() {
    constexpr float most = 32;
    const float wanted = -most * player_->roll() / player_->speedRotate;
    lean_ = glm::mix(lean_, wanted, std::min(8 * Time::step(), 1.0f));
    // Added after the smoothing and not kept in lean_, so the sway of 2 degrees doesn't feed back
    // into the lean.
    const float sway = 2 * std::sin(static_cast<float>(Time::now()) * 2.3f);
    transform().set_local_degrees({0, 0, lean_ + sway});
    // From standstill to top speed the pitch goes from 0.7 to 1.4 and the field of view from 58 to
    // 74.
    const float pace = player_->speed / playerControl::top_speed;
    need<SoundSource>().set_pitch(0.7f + 0.7f * pace);
    Camera::main()->field_of_view = 58 + 16 * pace;
}

void btncontrol::on_pointer_down(const PointerEvent&) {
    scale_to(object(), 0.92f, 0.06f).in_real_time();
    need<RoundBox>().border = 12;
    // Must be set before the first press, as must keyUp before the release: calling an empty
    // std::function throws.
    keyDown();
}

void btncontrol::on_pointer_up(const PointerEvent&) {
    scale_to(object(), 1, 0.1f).in_real_time();
    need<RoundBox>().border = 5;
    keyUp();
}

void soundResources::play(const std::string& name) {
    need<SoundSource>().play(GameDateManager::GetSoundMusicDic(name));
}

}  // namespace vt::plane_tunnel
