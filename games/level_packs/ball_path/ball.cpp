/*
 * Rolls a ball from waypoint to waypoint, picks up stars on the way, ends the level at the last
 * one and opens the dialog a little later. BS_Ball moves the transform and reports to the game and
 * sound managers, whose instances have to exist by then. RollingBall knows nothing of waypoints:
 * it derives its spin from how far the transform has moved, and draws the ball. build_ball puts
 * both on one object and gives them a trail.
 */
#include "games/level_packs/ball_path/ball.h"

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/level_packs/ball_path/game_manager.h"
#include "games/level_packs/ball_path/sound_manager.h"
#include "hub/game.h"

namespace vt::ball_path {
namespace {

// Layers count from here: the trail one below, leaping stars on it, the ball one above.
constexpr int over_tiles = 10;

/// A star that is picked up leaps towards the player and is gone.
void let_star_leap(const Sprite& star) {
    // A copy leaps, because the caller switches the picked-up star off right away.
    Sprite& leaping = Object::make("LeapingStar").add<Sprite>();
    Object& object = leaping.object();
    leaping.picture = star.picture;
    leaping.size = star.size;
    leaping.order_in_layer = over_tiles;
    object.transform().set_position(star.transform().position());
    move_y_to(object, star.transform().position().y + 1, 0.6f).ease(ease::out_cubic);
    scale_to(object, 1.6f, 0.6f).ease(ease::out_cubic);
    // The fade begins at 0.35 s and lasts 0.25 s, so it ends with the leap at 0.6 s, and the copy
    // can go.
    fade_to(leaping, 0, 0.25f).delay(0.35f).then([&object] { destroy(object); });
    throw_particles(star.transform().position(), 16,
                    {.life = {0.4f, 0.8f},
                     .speed = {1.5f, 4},
                     .size = {0.08f, 0.2f},
                     .colors = {Color::hex(0xfff3b8), look::spark}});
}

}  // namespace

void BS_Ball::on_frame() {
    constexpr float until_dialog = 1.2f;
    // Comes before the check of goalAchieved, so the frame of the arrival already counts towards
    // the dialog's delay.
    if (move) roll();
    BS_GameManager& game = *BS_GameManager::instance;
    if (!game.goalAchieved) return;
    timer += Time::step();
    if (timer > until_dialog) game.ShowLevelCompletedDialog(game.stars);
}

void BS_Ball::roll() {
    const vec2 at = vec2(transform().position());
    // Two points from the start: the first stays where the ball set out, the last follows it.
    if (trail->points.empty()) trail->points = {vec3(at, 0), vec3(at, 0)};
    // `waypoints` must not be empty while `move` is set, as the target is read without a check.
    const vec2 way = waypoints[targetWaypointNum] - at;
    const float step = movSpeed * Time::step();
    // Within one step of the waypoint the ball lands exactly on it: with 0.15 left and a step of
    // 0.2 it doesn't overshoot. This also keeps a way of length zero from being normalised.
    const bool there = glm::length(way) <= step;
    transform().set_position(vec3(there ? waypoints[targetWaypointNum] : at + glm::normalize(way) * step, 0));
    trail->points.back() = transform().position();
    // Comes before the arrival, so that a star lying at the goal is counted when the level is
    // finished.
    pick_up_stars();
    if (!there) return;
    // Fixes the corner in the trail; the new last point is the one that follows the ball from now
    // on.
    trail->points.push_back(transform().position());
    // The index isn't moved past the end, so it remains valid after the arrival.
    if (targetWaypointNum + 1 == waypoints.size()) return arrive();
    ++targetWaypointNum;
}

void BS_Ball::pick_up_stars() {
    constexpr float reach = 0.45f;
    BS_GameManager& game = *BS_GameManager::instance;
    for (Object* star : all_tagged("star-collectable")) {
        // Measured in the plane; a star's depth makes no difference.
        if (glm::distance(vec2(star->transform().position()), vec2(transform().position())) > reach) continue;
        let_star_leap(star->need<Sprite>());
        star->set_active(false);
        ++game.stars;
        BS_SoundManager::instance->PlaySound(*BS_SoundManager::instance->scoreSound);
    }
}

void BS_Ball::arrive() {
    BS_GameManager& game = *BS_GameManager::instance;
    BS_SoundManager& sounds = *BS_SoundManager::instance;
    sounds.rollSound->stop();
    sounds.PlaySound(*sounds.goalSound);
    game.goalAchieved = true;
    // Stops roll(), so the arrival isn't played again in the next frame.
    move = false;
    game.FinishLevel();
    punch_scale(object(), 0.35f, 0.4f);
    throw_particles(
        transform().position(), 60,
        {.life = {0.7f, 1.4f},
         .speed = {2, 7},
         .size = {0.1f, 0.28f},
         .colors = {look::spark, Color::hex(0xfff6dc), Color::hex(0xff9d5c), Color::hex(0x7ed0ff)}});
}

// Turns the ball by the way it has really moved, whether it rolled itself or was carried by its
// tile. The angle is the way divided by the radius, as for rolling without slipping: a ball of
// size 1 that moves 0.5 turns by one radian. The axis lies in the plane, square to the way, and
// the new turn is multiplied from the left since that axis is not the ball's own. Normalising
// keeps rounding errors from adding up.
void RollingBall::on_late_frame() {
    const vec3 way = transform().position() - last_;
    last_ = transform().position();
    const float length = glm::length(way);
    // A ball at rest has no axis: the division by `length` would fail.
    if (length < 1e-5f) return;
    // What faces the player runs ahead.
    turn_ = glm::normalize(glm::angleAxis(length / (size / 2), vec3(way.y, -way.x, 0) / length) * turn_);
}

// Paints from back to front: shadow, body, dots, then the light. The body and the light keep their
// orientation while the dots wander with `turn_`, which makes a flat picture look like a rolling
// ball.
void RollingBall::draw(Batch& batch, const View&) {
    const mat4& place = transform().world();
    const float radius = size / 2;
    const auto disc = [&](vec2 middle, vec2 axes, float angle, float softness, const Color& color) {
        // The shape is a disc of diameter 1, so `axes` are full widths and not radii.
        mat4 own = glm::translate(place, vec3(middle, 0));
        own = glm::rotate(own, angle, vec3(0, 0, 1));
        own = glm::scale(own, vec3(axes, 1));
        batch.shape(own,
                    {.size = vec2(1), .radius = 0.5f, .softness = softness, .top = color, .bottom = color});
    };
    disc({0.05f, -0.09f}, vec2(size * 1.3f), 0, 0.25f, Color(0.1f, 0.04f, 0, 0.6f));
    const auto layer = [&](const char* name) {
        const auto picture = hub::picture("ball_path", name);
        if (!picture) return;
        // The matrix's columns hold right, up and position in the world, so the picture follows
        // the object's scale, as in the punch at the goal.
        const vec3 right = vec3(place[0]) * radius, up = vec3(place[1]) * radius, middle = vec3(place[3]);
        batch.quad(*picture,
                   {middle - right - up, middle + right - up, middle + right + up, middle - right + up},
                   Color::white);
    };
    layer("ball");
    // The corners of a body with twenty faces, evenly spread.
    constexpr float near = 0.526f, far = 0.851f;
    // Each corner lies at distance 1 from the middle (0.526² + 0.851² is about 1), so turning
    // keeps them on a unit sphere.
    constexpr vec3 dots[] = {{0, near, far}, {0, -near, far}, {0, near, -far}, {0, -near, -far},
                             {near, far, 0}, {-near, far, 0}, {near, -far, 0}, {-near, -far, 0},
                             {far, 0, near}, {-far, 0, near}, {far, 0, -near}, {-far, 0, -near}};
    constexpr float dot = 0.25f;  // as a share of the size
    for (const vec3& each : dots) {
        const vec3 at = turn_ * each;
        // Negative z faces the player. Dots close to the rim are left out too, where they would be
        // mere slivers.
        if (at.z > -0.1f) continue;  // on the far side
        // Narrowed towards the rim as on a sphere: at z = -1 a dot is round, at -0.5 half as wide
        // as it is high. The angle points the narrow axis away from the middle.
        disc(vec2(at) * radius * 0.94f, vec2(-at.z, 1) * size * dot, std::atan2(at.y, at.x), 0,
             Color::hex(0x1d3f8f));
    }
    layer("ball_light");
}

BS_Ball& build_ball(Object& tile, float cell) {
    return build_asleep([&]() -> Object& {
               // It goes where the tile goes.
               Object& ball = Object::make("Ball", tile);
               RollingBall& look = ball.add<RollingBall>();
               look.size = cell * 0.4f;
               look.order_in_layer = over_tiles + 1;
               // An object without a parent, drawn in world coordinates, so what has been drawn
               // stays behind when ball and tile move.
               Line& trail = Object::make("Trail").add<Line>();
               trail.in_world = true;
               trail.width = cell * 0.13f;
               trail.tint = Color::hex(0xf6dc93);
               trail.order_in_layer = over_tiles - 1;
               // roll() uses the trail without a check, so it has to be set before the ball first
               // moves.
               ball.add<BS_Ball>().trail = trail;
               return ball;
           })
        .need<BS_Ball>();
}

}  // namespace vt::ball_path
