/*
 * Keeps a group of targets in view from a fixed pitch. wanted works out the ideal shot,
 * on_late_frame glides towards it, jump takes it at once, and place turns the shot into a position
 * of the camera.
 */
#include "games/arcade/trailkin/trailkin_camera.h"

#include "engine/motion/easing.h"
#include "engine/scene/time.h"

namespace vt::trailkin {

GroupCamera::Shot GroupCamera::wanted() const {
    // Starts inside out, so the first place included sets both corners. If there is none, the size
    // is hugely negative, least_height wins and the middle is the origin.
    vec3 low(1e9f), high(-1e9f);
    const auto include = [&](vec3 place, float radius) {
        low = glm::min(low, place - radius);
        high = glm::max(high, place + radius);
    };
    for (const TargetGroup::Member& member : group->members)
        if (member.target) include(member.target->transform().position(), member.radius);
    for (const vec3 place : group->places) include(place, 1);
    const vec3 size = high - low + 2 * framing.margin;
    const vec4 covered = framing.covered;
    const float aspect = need<Camera>().aspect();
    // Ground seen at a slant looks shorter by the sine of the pitch. Covers of 0.26 and 0.15 leave
    // 0.59 of the screen, so the view must be 1 / 0.59 times as high.
    const float along = size.z * std::sin(glm::radians(pitch)) / (1 - covered.y - covered.w);
    const float across = size.x / (1 - covered.x - covered.z) / aspect;
    const vec3 middle = (low + high) * 0.5f;
    return {vec3(middle.x, 0, middle.z), std::max({along, across, framing.least_height}),
            vec2((covered.z - covered.x) * aspect, covered.w - covered.y) * 0.5f};
}

GroupCamera::Framing GroupCamera::beside_sign(float sign_width) const {
    constexpr vec2 canvas{2048, 1296};  // so many units are always in view
    // At an aspect of 2 the canvas is 2592 wide, and a sign of 800 in its middle covers 0.5 + 400
    // / 2592, about 0.65, counted from one side.
    const float width = std::max(canvas.x, canvas.y * need<Camera>().aspect());
    return {.margin = 0, .least_height = 7, .covered = {0, 0.26f, 0.5f + sign_width / 2 / width, 0.15f}};
}

void GroupCamera::jump() {
    if (!group) return;
    shot_ = wanted();
    // Old speeds would carry the camera past the new shot in the next frames.
    drift_ = vec3(0);
    shifting_ = vec2(0);
    zooming_ = 0;
    place();
}

void GroupCamera::on_late_frame() {
    if (!group) return;
    const Shot goal = wanted();
    shot_.middle = smooth_damp(shot_.middle, goal.middle, drift_, 0.45f, Time::step());
    shot_.height = smooth_damp(shot_.height, goal.height, zooming_, 0.7f, Time::step());
    shot_.aside = smooth_damp(shot_.aside, goal.aside, shifting_, 0.7f, Time::step());
    place();
}

void GroupCamera::place() {
    const Camera& lens = need<Camera>();
    // Here the field of view spans just the wanted height: 10 at 60 degrees gives 5 / 0.577, about
    // 8.7.
    const float distance = shot_.height / 2 / std::tan(glm::radians(lens.field_of_view / 2));
    // Turned first, as right, up and forward below depend on it.
    transform().set_local_degrees({pitch, 0, 0});
    const vec3 aside =
        (transform().right() * shot_.aside.x + transform().up() * shot_.aside.y) * shot_.height;
    transform().set_local_position(shot_.middle + aside - transform().forward() * distance);
}

}  // namespace vt::trailkin
