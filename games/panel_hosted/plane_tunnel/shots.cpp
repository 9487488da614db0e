/*
 * Fires shots, lets them break obstacles and throws the particles for each event. make_bullet()
 * starts a shot at a muzzle; it flies straight on until it meets an obstacle, counts a hit if that
 * one can break, and goes. zhangaiDestroy counts the hits down, flashes on each and breaks on the
 * last. The show functions keep no state and are called from here and from playerControl.
 */
#include "games/panel_hosted/plane_tunnel/shots.h"

#include "engine/draw/particles.h"
#include "engine/model/solids.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider3.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/panel_hosted/plane_tunnel/models.h"
#include "games/panel_hosted/plane_tunnel/tunnel.h"
#include "hub/game.h"

namespace vt::plane_tunnel {
namespace {

const Color spark = Color::hex(0xffe9a0), fire = Color::hex(0xff8f3d), smoke = Color::hex(0x5a6070);
// Half a unit back towards the camera, so that sparks are not buried in the obstacle.
constexpr vec3 nearer{0, 0, -0.5f};

}  // namespace

// Scatters the shot a little sideways. It reads `pianli`, so that has to be set before;
// make_bullet() builds the shot asleep and sets it there.
void bullet::on_created() {
    transform().move({Random::real(-pianli, pianli), Random::real(-pianli, pianli), 0});
}

void bullet::on_frame() {
    transform().move_local({0, 0, speed * Time::step()});
}

void bullet::on_trigger_enter(const Contact& contact) {
    const bool breaks = contact.other.tag() == "zhangaiDestroy";
    // Coins and ammunition are flown through; either kind of obstacle uses up the shot.
    if (!breaks && contact.other.tag() != "zhangai") return;
    if (breaks) contact.other.need<zhangaiDestroy>().hit();
    show_hit(transform().position() + nearer);
    destroy(object());
}

void zhangaiDestroy::on_started() {
    color = need<Model>().tint;
}

void zhangaiDestroy::hit() {
    // Shots leave in pairs, so a second one may still strike after the last hit; without this the
    // obstacle would break twice.
    if (HP <= 0) return;
    HP -= 1;
    if (HP <= 0) {
        // Takes the centre of the mesh, since the object's origin need not be in its middle.
        show_broken(transform().to_world(need<Model>().mesh->bounds().centre()), color);
        hub::play("PlaneBreak");
        return destroy(object());
    }
    hub::play("HitSoft", 0.5f, Random::real(0.9f, 1.15f));
    punch_scale(object(), 0.08f, 0.12f);
    run(recover());
}

// Goes back to the colour stored at the start and not to the tint found here: a hit during the
// flash would find white and keep it.
Sequence zhangaiDestroy::recover() {
    Model& model = need<Model>();
    model.tint = Color::white;
    model.glow = 0.6f;
    co_await seconds(0.1f);
    model.tint = color;
    model.glow = 0;
}

// extra_speed comes on top of the shot's own speed. Place and rotation are copied from the muzzle,
// so a shot keeps its course when the plane rolls on.
void make_bullet(const Transform& muzzle, float extra_speed) {
    build_asleep([&]() -> Object& {
        Model& model = Model::make("bullet", shot_mesh());
        model.transform().set_position(muzzle.position());
        model.transform().set_rotation(muzzle.rotation());
        model.object().add<CapsuleCollider3>([](CapsuleCollider3& collider) {
            collider.radius = 0.12f;
            // At 60 frames a second, 2.4 bridges the gaps between steps up to 144 units a second.
            collider.height = 2.4f;  // long enough to meet everything at its speed
            collider.axis = 2;
            collider.trigger = true;
        });
        model.object().add<existTime>();
        model.object().add<bullet>([&](bullet& flight) {
            flight.speed += extra_speed;
            flight.pianli = 0.06f;
        });
        return model.object();
    });
}

// A child of the holder, so that it keeps up with the plane. It shrinks for 0.07 seconds and its
// life ends at the same moment.
void flash_at(Object& holder, const Transform& muzzle) {
    static const MeshPtr mesh = solids::ball(0.2f, 1).coloured(spark).glowing(1).mesh();
    Model& flash = Model::make("fire", mesh, &holder);
    flash.transform().set_position(muzzle.position());
    flash.transform().set_local_scale({1, 1, 1.9f});
    scale_to(flash.object(), 0.1f, 0.07f);
    flash.object().add<existTime>([](existTime& life) { life.eTime = 0.07f; });
}

void show_hit(vec3 place) {
    throw_particles(place, 5,
                    {.life = {0.12f, 0.25f},
                     .speed = {3, 9},
                     .size = {0.12f, 0.3f},
                     .color = spark,
                     .gravity = vec3(0),
                     .glow = 0.6f,
                     .deep = true});
}

// Two bursts: 16 short, fast sparks for the blast, then 34 slower bits that last longer, in the
// obstacle's own colour and white, so that it seems to fall apart.
void show_broken(vec3 place, Color color) {
    throw_particles(place, 16,
                    {.life = {0.15f, 0.35f},
                     .speed = {8, 20},
                     .size = {0.3f, 0.8f},
                     .color = spark,
                     .colors = {spark, fire},
                     .gravity = vec3(0),
                     .glow = 0.8f,
                     .deep = true});
    throw_particles(place, 34,
                    {.life = {0.4f, 0.9f},
                     .speed = {3, 12},
                     .size = {0.2f, 0.6f},
                     .end_size = 0.3f,
                     .color = color,
                     .colors = {color, Color::white},
                     .area = vec3(1.2f),
                     .gravity = vec3(0),
                     .drag = 1.5f,
                     .deep = true});
}

void show_crash(vec3 place) {
    throw_particles(place, 50,
                    {.life = {0.5f, 1.3f},
                     .speed = {1, 9},
                     .size = {0.3f, 0.9f},
                     .end_size = 1.4f,
                     .color = fire,
                     .colors = {fire, spark, smoke, Color::white},
                     .gravity = vec3(0),
                     .drag = 2.5f,
                     .deep = true});
}

// Eight swings of 0.18 seconds take 1.44, longer than the half second before the end screen, so
// the culprit still pulses when that appears.
void show_culprit(Object& obstacle) {
    Model& model = obstacle.need<Model>();
    change_value(
        model, 0, 1, 0.18f, [&model](float glow) { model.glow = glow; }, "glow")
        .repeat(8, true);
}

// At speed 20 the sparks start 1.2 ahead of the thing and are pulled forward by 40 a second each
// second.
void show_pickup(vec3 place, vec3 speed) {
    // Goes along with the plane for a moment: else it would be out of view at once.
    throw_particles(place + speed * 0.06f, 10,
                    {.life = {0.2f, 0.45f},
                     .speed = {2, 6},
                     .size = {0.12f, 0.3f},
                     .color = spark,
                     .gravity = speed * 2.0f,
                     .glow = 0.5f,
                     .deep = true});
}

}  // namespace vt::plane_tunnel
