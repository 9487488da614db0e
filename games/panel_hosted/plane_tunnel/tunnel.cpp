/*
 * Lays a straight row of tunnel segments ahead of the player's plane, one more whenever it enters
 * the next segment, and destroys those that a destroyBox touches. Timers raise flags for coins and
 * ammunition, which are read when a segment is laid. The segments stay on the z axis: the curves
 * come from two values that CurveController eases towards its targets and hands to the
 * environment, while timers flip the targets' signs.
 */
#include "games/panel_hosted/plane_tunnel/tunnel.h"

#include <cmath>

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"

namespace vt::plane_tunnel {
namespace {

/// When something comes again that comes every so many seconds, more or less.
double next_time(float mean) {
    // A mean of 14 gives something between about 9.3 and 18.7 seconds from now.
    return Time::now() + mean + Random::real(-mean / 3, mean / 3);
}

}  // namespace

void create::on_started() {
    const auto count = static_cast<std::size_t>(createDistInStart / holeLenght);
    for (std::size_t i = 0; i < count; ++i)
        add(Random::pick(holeObj), holeLenght * static_cast<float>(i), false);
    player = find_tagged("player");
    playerPosZ = holeLenght;
    timeTemp = Time::now() + coinTimeCD;
    timeTempBullet = Time::now() + bulletCD;
}

void create::add(const Template& build, float z, bool turned) {
    Object& segment = build_asleep([&]() -> Object& {
        Object& made = build();
        made.set_parent(&object(), false);
        return made;
    });
    segment.transform().set_position({0, 0, z});
    if (turned) segment.transform().set_degrees({0, 0, static_cast<float>(Random::range(0, 360))});
}

void create::on_fixed_step() {
    const float z = player->transform().position().z;
    // Asked before the laying below, so a segment laid in this same step already has coins.
    if (Time::now() > timeTemp) {
        coinTimeDO = true;
        run(end_coins());
        timeTemp = next_time(coinTimeCD);
    }
    // With 100 units to keep and segments of 15, the start lays six, at 0 to 75. Once z passes 15,
    // ahead is 75 and the new one goes to 90, right behind the last; the next is due at 30. One
    // step lays one segment at most, so the plane must not cross two borders in a step.
    if (z > playerPosZ) {
        const float ahead = holeLenght * std::floor((createDistInStart - holeLenght) / holeLenght);
        add_next(holeLenght * std::floor((z + ahead) / holeLenght));
        playerPosZ = holeLenght * std::floor((z + holeLenght) / holeLenght);
    }
    if (Time::now() > timeTempBullet) {
        bulletDO = true;
        timeTempBullet = next_time(bulletCD);
    }
}

void create::add_next(float z) {
    // Coins go first and leave bulletDO raised, so a box that falls due during them comes in the
    // first segment after them.
    if (coinTimeDO) return add(holeCoin, z, false);
    if (!std::exchange(bulletDO, false)) return add(Random::pick(holeObj), z, true);
    add(holeBullet, z, true);
}

Sequence create::end_coins() {
    // The row is measured in time: at 30 units a second, 4 seconds cover 120 units, or 8 segments
    // of 15.
    co_await seconds(coinTime);
    coinTimeDO = false;
}

void destroyBox::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == "hole") destroy(contact.other);
}

void CurveController::on_started() {
    camTrans = Camera::main()->object();
    CurveX = startX;
    CurveY = startY;
    TargetX = EndX;
    TargetY = -EndY;
    bend();
    camTrans->transform().set_local_rotation(leaning());
    // The sideways bend turns round a quarter as often as the vertical one.
    delay(
        "XCurve", 4 * TimeToChange, [this] { XCurve(); }, 4 * TimeToChange);
    delay(
        "YCurve", TimeToChange, [this] { YCurve(); }, TimeToChange);
}

void CurveController::on_frame() {
    if (!canUpdate) return;
    // Capped at 1, so that a long frame lands on the target and not beyond it.
    const float share = std::min(SpeedToChange * Time::step(), 1.0f);
    CurveX = glm::mix(CurveX, TargetX, share);
    CurveY = glm::mix(CurveY, TargetY, share);
    bend();
    Transform& camera = camTrans->transform();
    const quat now = camera.local_rotation(), wanted = leaning();
    // A quaternion and its negative are the same rotation; taking the one on the near side keeps
    // the camera from rolling the long way round. The blend shortens the quaternion, hence the
    // normalize.
    const quat nearest = glm::dot(now, wanted) < 0 ? -wanted : wanted;
    camera.set_local_rotation(glm::normalize(glm::lerp(now, nearest, std::min(10 * Time::step(), 1.0f))));
}

void CurveController::bend() const {
    first_of<Environment>()->bend = {CurveX, CurveY};
}

quat CurveController::leaning() const {
    const vec3 degrees = camTrans->transform().local_degrees();
    // Pitch and yaw stay as they are; a CurveX of 0.005 rolls the camera by 10 degrees.
    return from_degrees({degrees.x, degrees.y, CurveX * 2000});
}

void RandColor::on_frame() {
    timer += Time::step();
    if (timer < WaitTime) return;
    timer = 0;
    paint();
}

void RandColor::paint() {
    need<Model>().tint = {Random::real(0, 1), Random::real(0, 1), Random::real(0, 1)};
}

}  // namespace vt::plane_tunnel
