/*
 * Keeps a group of targets in the part of the screen that nothing covers, seen from a fixed pitch.
 * wanted() turns the group and the framing into a Shot: a point on the ground, the height of the
 * view there and a sideways shift. jump() takes that shot at once, on_late_frame() glides towards
 * it, and both end in place(). make_room() tries out framings beforehand and keeps one that shows
 * less ground.
 */
#include "games/arcade_template/follow/camera.h"

#include "engine/motion/easing.h"
#include "engine/scene/time.h"

namespace vt::follow {

GroupCamera::Shot GroupCamera::wanted() const {
    const Framing framing = behind_card ? Framing{.least_height = 15, .covered = vec4(0)} : this->framing;
    // Starts inside out, so the first thing included sets both corners.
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
    const float steep = std::sin(glm::radians(pitch));
    const vec2 free{1 - covered.x - covered.z, 1 - covered.y - covered.w};
    // Depth on the ground looks shorter by the sine of the pitch, and only the free share of the
    // screen counts. A depth of 10 at 30 degrees with half the height free needs a view 10 high; a
    // width of 16 at aspect 1.6 with all the width free also needs 10.
    const float along = size.z * steep / free.y, across = size.x / free.x / aspect;
    const float height = std::max({along, across, framing.least_height}) * framing.farther;
    // What is left on each side once the group fits. An aside of 1 or -1 uses it all and brings
    // the group to the edge of the free area.
    const vec2 to_spare = (height * vec2(free.x * aspect, free.y / steep) - vec2(size.x, size.z)) * 0.5f;
    const vec2 middle = vec2(low.x + high.x, low.z + high.z) * 0.5f + to_spare * framing.aside;
    // Moves the camera towards the more covered side, so that the group appears in the free part:
    // a larger covered.z shifts the camera right and the group left.
    return {vec3(middle.x, 0, middle.y), height,
            vec2((covered.z - covered.x) * aspect, covered.w - covered.y) * 0.5f};
}

GroupCamera::Framing GroupCamera::beside_sign(float sign_width) const {
    constexpr vec2 canvas{2048, 1296};  // so many units are always in view
    // A screen wider than the canvas shows more units. At aspect 2 the width is 2592, so a sign of
    // 1296 covers 0.5 + 0.25 = 0.75; the sign must be narrower than the view, or no free width
    // remains.
    const float width = std::max(canvas.x, canvas.y * need<Camera>().aspect());
    return {.margin = 0, .least_height = 7, .covered = {0, 0.26f, 0.5f + sign_width / 2 / width, 0.15f}};
}

void GroupCamera::make_room(const std::function<bool(vec3)>& is_ground) {
    constexpr float most_ground = 0.55f;
    constexpr vec2 ways[] = {{0, 0}, {-1, 0}, {1, 0}, {0, -1}, {0, 1}, {-1, -1}, {1, -1}, {-1, 1}, {1, 1}};
    Framing best = framing;
    float least = 1;
    // Nearer views come first, so the camera draws back only if moving aside doesn't help enough.
    for (const float farther : {1.0f, 1.12f, 1.25f, 1.4f})
        for (const float far : {0.45f, 0.9f})
            for (const vec2 way : ways) {
                // Leaves only the inner loop, but least no longer changes, so the remaining rounds
                // end here at once too.
                if (least <= most_ground) break;
                // wanted() reads framing, so each attempt is written there; the best one is put
                // back at the end.
                framing.farther = farther;
                framing.aside = way * far;
                const float ground = ground_in(wanted(), is_ground);
                // A later attempt must win by at least 0.02, which keeps the view from moving for
                // a trifle.
                if (ground > least - 0.02f) continue;
                least = ground;
                best = framing;
            }
    framing = best;
}

/// The share of the screen that it fills.
float GroupCamera::ground_in(const Shot& shot, const std::function<bool(vec3)>& is_ground) const {
    constexpr int columns = 16, rows = 12;
    const Camera& lens = need<Camera>();
    const float half = std::tan(glm::radians(lens.field_of_view / 2));
    const vec3 eye = place_for(shot);
    int filled = 0;
    for (int column = 0; column < columns; ++column)
        for (int row = 0; row < rows; ++row) {
            // The centre of each of 192 cells, from -1 to 1 across the screen.
            const vec2 on_screen = (vec2(column, row) + 0.5f) / vec2(columns, rows) * 2.0f - 1.0f;
            const vec3 ray = transform().forward() +
                             transform().right() * (on_screen.x * half * lens.aspect()) +
                             transform().up() * (on_screen.y * half);
            // Follows the ray to height 0. With the eye at 10 and ray.y at -0.5 the factor is -20,
            // so the point lies 20 rays ahead. This needs rays that point downwards.
            filled += is_ground(eye - ray * (eye.y / ray.y));
        }
    return static_cast<float>(filled) / (columns * rows);
}

void GroupCamera::jump() {
    if (!group) return;
    shot_ = wanted();
    // Clears the speeds as well, or the next frame would carry on the old movement.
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

vec3 GroupCamera::place_for(const Shot& shot) const {
    // The distance at which the view is shot.height high: 15 at a field of 60 degrees gives about
    // 13.
    const float distance = shot.height / 2 / std::tan(glm::radians(need<Camera>().field_of_view / 2));
    const vec3 aside = (transform().right() * shot.aside.x + transform().up() * shot.aside.y) * shot.height;
    return shot.middle + aside - transform().forward() * distance;
}

void GroupCamera::place() {
    // The turn comes first, because place_for reads the camera's directions.
    transform().set_local_degrees({pitch, 0, 0});
    transform().set_local_position(place_for(shot_));
}

}  // namespace vt::follow
