/*
 * Shapes the effects out of simple solids and sets them moving. Streaks lives through the run: it
 * makes its lights and flames once and shows or hides them by scale alone. The functions for hits,
 * wrecks, bumps and coins instead make short-lived models or particles for one event, and the
 * models are removed after a fixed time. Where a speed is passed in, it is handed on to the
 * pieces, so that they travel along with the crash and aren't left behind on the road.
 */
#include "games/arcade_template/racing/effects.h"

#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade_template/racing/models.h"
#include "games/common/models.h"
#include "hub/game.h"

namespace vt::racing {
namespace {

constexpr float view_length = 120, streak_length = 9;

const Color spark = Color::hex(0xffe9a0), fire = Color::hex(0xff8f3d);

// Three stars, one inside the other. The dark one is the largest and lies a little further along
// z, so it shows as a rim around the fire.
Solid burst() {
    using namespace solids;
    const Color edge = Color::hex(0x3a2a30);
    return extrude(star(9, 1.75f, 1.0f), 0.1f, 0).at({0, 0, 0.12f}).coloured(edge) +
           extrude(star(9, 1.55f, 0.85f), 0.12f, 0).coloured(fire).glowing(1) +
           extrude(star(9, 0.95f, 0.5f), 0.16f, 0).coloured(Color::hex(0xfff6d8)).glowing(1);
}
Solid hubcap() {
    return solids::cylinder(0.34f, 0.1f, 0.03f, 12).coloured(Color::hex(0xc3ccd9)).glossy(1);
}
Solid bumper() {
    return solids::box({1.9f, 0.22f, 0.24f}, 0.05f).coloured(Color::hex(0x272c3d));
}
Solid shard() {
    return solids::box({0.5f, 0.05f, 0.35f}, 0).coloured(Color::hex(0xfff6e2)).glossy(0.8f);
}

// An entry is thrown as often as it is listed, so a wreck loses seven pieces, four of them shards.
constexpr MakeSolid parts[] = {hubcap, hubcap, bumper, shard, shard, shard, shard};

/// Hops over the road until it lies still.
struct FlyingPart : Component {
    vec3 velocity{0};
    vec3 spin{Random::real(-700, 700), Random::real(-300, 300), Random::real(-700, 700)};

    // Goes after five seconds, whether it lies still by then or not.
    void on_started() override { destroy(object(), 5); }
    void on_frame() override {
        constexpr float gravity = 24, rest = 0.12f;
        velocity.y -= gravity * Time::step();
        vec3 place = transform().position() + velocity * Time::step();
        // On the road it bounces with 45% of its fall, so -10 becomes 4.5, and keeps 70% of its
        // sideways speed. Gravity pushes it below the limit again and again, and each touch brakes
        // it further until it rests.
        if (place.y < rest) {
            place.y = rest;
            velocity *= vec3(0.7f, -0.45f, 0.7f);
            spin *= 0.5f;
        }
        transform().set_position(place);
        transform().turn(spin * Time::step());
    }
};

Solid streak() {
    return solids::box({0.07f, 0.07f, streak_length}, 0).coloured(Color::white).glowing(1);
}

Solid flames() {
    const auto flame = [](float radius, float length, Color colour) {
        return solids::cone(radius, length, 0, 0, 8)
            .turned({-90, 0, 0})
            .at({0, 0, -length / 2})
            .coloured(colour)
            .glowing(1);
    };
    const Solid one = flame(0.24f, 1.6f, fire) + flame(0.15f, 1.1f, Color::hex(0xfff6d8)).at({0, 0.12f, 0});
    return one.at({0.6f, 0, 0}) + one.at({-0.6f, 0, 0});
}

/// Beside the road or above it, never where cars drive.
vec3 streak_place(float z) {
    const bool above = Random::chance(0.35f);
    const float side = Random::chance(0.5f) ? 1.0f : -1.0f;
    return above ? vec3(Random::real(-11, 11), Random::real(7, 12), z)
                 : vec3(side * Random::real(11.5f, 17), Random::real(0.5f, 8), z);
}

}  // namespace

// The player must be set by now, as the flames are hung on it.
void Streaks::on_created() {
    for (const MakeSolid part : parts) mesh_of(part);  // a crash must not wait for them
    mesh_of(burst);
    constexpr int count = 36;
    for (int i = 0; i < count; ++i) {
        Model& light = Model::make("Light", mesh_of(streak), &object());
        // Spread evenly over the view, 120 / 36 or about 3.3 apart, and at scale 0 until lit.
        light.transform().set_position(streak_place(view_length * static_cast<float>(i) / count));
        light.transform().set_local_scale(0);
        lights_.emplace_back(light.object());
    }
    flames_ = Model::make("Flames", mesh_of(flames), player.get(), {0, -0.42f, -2.35f}).object();
}

void Streaks::on_frame() {
    // Three a second: lights and flames take a third of a second to come or go.
    shown_ = move_towards(shown_, lit_ ? 1.0f : 0.0f, Time::step() * 3);
    flames_->transform().set_local_scale({shown_, shown_, shown_ * Random::real(0.6f, 1.2f)});
    const float here = player->transform().position().z - 14;
    for (const Ref<Object>& light : lights_) {
        Transform& place = light->transform();
        place.set_local_scale({shown_, shown_, shown_});
        // With the car at 100, a light that falls behind 86 jumps to 206. This goes on while they
        // are dark too, so they are around the car when they are lit.
        if (place.position().z < here) place.set_position(streak_place(here + view_length));
    }
}

void show_hit(vec3 place, vec3 speed) {
    Model& flash = Model::make("Flash", mesh_of(burst), nullptr, place + vec3(0, 0.6f, -0.5f));
    flash.transform().set_local_degrees({0, 0, Random::real(0, 90)});
    flash.transform().set_local_scale(0.5f);
    // The flash grows until 0.16 s, shrinks from 0.2 to 0.32 and is removed at 0.35. The move
    // covers 0.35 s of the given speed in that same time, so it keeps up with the crash.
    scale_to(flash.object(), 1.5f, 0.16f).ease(ease::out_back);
    scale_to(flash.object(), 0, 0.12f).delay(0.2f);
    move_to(flash.object(), flash.transform().position() + speed * 0.35f, 0.35f);
    destroy(flash.object(), 0.35f);
    throw_particles(place, 40,
                    {.life = {0.4f, 1.1f},
                     .speed = {4, 16},
                     .size = {0.15f, 0.55f},
                     .end_size = 0.3f,
                     .colors = {spark, fire, spark, Color::white},
                     .area = vec3(1) + speed * 0.05f,
                     .gravity = vec3(0, -8, 0) + speed * 0.8f,
                     .deep = true});
}

void show_wreck(Object& car, vec3 speed) {
    for (const MakeSolid part : parts) {
        // Hung beside the car, not on it, so the parts fly free of the car's own movement.
        Model& model = Model::make("Part", mesh_of(part), car.parent());
        model.shadow = 1;
        model.transform().set_position(car.transform().position() +
                                       vec3(Random::real(-1, 1), 0.5f, Random::real(-2, 2)));
        model.object().add<FlyingPart>([&](FlyingPart& flight) {
            // Each part keeps 50 to 95% of the speed, so they spread out along the road, and at
            // least 6 upwards, so each one hops.
            flight.velocity = speed * Random::real(0.5f, 0.95f) +
                              vec3(Random::real(-9, 9), Random::real(6, 15), Random::real(-3, 6));
        });
    }
    car.add<Particles>([](Particles& smoke) {
        smoke.rate = 26;
        smoke.look = {
            .life = {0.7f, 1.5f},
            .speed = {0.3f, 1.5f},
            .size = {0.6f, 1.3f},
            .end_size = 2.2f,
            .colors = {Color::hex(0x3a3f52, 0.75f), Color::hex(0x6a7082, 0.7f), Color::hex(0xdfe3ec, 0.7f)},
            .area = vec3(0.8f),
            .gravity = {0, 3, 0}};
    });
}

void show_bump(vec3 place, vec3 speed) {
    const float pace = glm::length(speed);
    // Slow touches make neither sound nor sparks.
    if (pace < 5) return;
    // A speed of 20 plays at 0.5; from 28 on the volume stays at 0.7.
    hub::play("HitSoft", std::min(pace / 40, 0.7f), Random::real(0.7f, 0.95f));
    throw_particles(place, 12,
                    {.life = {0.2f, 0.5f},
                     .speed = {2, 8},
                     .size = {0.1f, 0.25f},
                     .colors = {spark, Color::white},
                     .gravity = vec3(0, -9, 0) + speed,
                     .deep = true});
}

void show_coin(Object& car) {
    // A child of the car, so it rises above it while the car drives on. It shrinks from 0.3 to
    // 0.48 s, just before it is removed.
    Model& coin = Model::make("Taken", mesh_of(models::coin), &car, {0, 1.2f, 0});
    coin.transform().set_local_scale(3);
    move_y_to(coin.object(), 3.6f, 0.35f).ease(ease::out_quad);
    scale_to(coin.object(), 0, 0.18f).delay(0.3f);
    destroy(coin.object(), 0.5f);
}

}  // namespace vt::racing
