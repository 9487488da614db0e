/*
 * Makes the objects for explosions, sparkles, trails and laser beams, and sets the first two off.
 * Explosion and sparkle are the same kind of particle object with different looks; burst() tells
 * them apart by the object's name and picks the count of particles from it. Trail and beam are
 * complete once made and need no burst.
 */
#include "games/arcade/maglunt/maglunt_effects.h"

#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"

namespace vt::maglunt {
namespace {

// These stay above the two looks, which copy them: constants of a file are initialised from top to
// bottom.
const Color spark = Color::hex(0xffe9a0), fire = Color::hex(0xff8f3d), smoke = Color::hex(0x5a6070);

const ParticleLook blast{.life = {0.4f, 0.9f},
                         .speed = {3, 11},
                         .size = {0.3f, 0.9f},
                         .end_size = 0.4f,
                         .color = fire,
                         .colors = {fire, spark, Color::white, smoke},
                         .area = vec3(1),
                         .gravity = {0, -3, 0},
                         .drag = 2,
                         .deep = true};
const ParticleLook glitter{.life = {0.25f, 0.6f},
                           .speed = {2, 6},
                           .size = {0.12f, 0.32f},
                           .color = spark,
                           .colors = {spark, Color::white},
                           .gravity = {0, 2, 0},
                           .drag = 2,
                           .glow = 0.5f,
                           .deep = true};

// Only sets the look and the drawing order; nothing is thrown until burst() is called on the
// object.
Object& make_particles(const char* name, const ParticleLook& look) {
    Object& object = Object::make(name);
    object.add<Particles>([&](Particles& particles) {
        particles.look = look;
        particles.order_in_layer = 50;
    });
    return object;
}

}  // namespace

Object& make_explosion() {
    return make_particles("HitObstacle", blast);
}

Object& make_sparkle() {
    return make_particles("HitItem", glitter);
}

float burst(Object& effect, bool craft) {
    Particles& particles = effect.need<Particles>();
    // The name given in make_sparkle is the key here. Under another name the sparkle would stay
    // behind in the world and throw 26 particles instead of 14.
    const bool along = effect.name() == "HitItem";
    if (along) particles.along = Camera::main()->object();
    // The craft's own end outranks the kind of effect: 60 if craft is set, else 14 for a sparkle
    // and 26 for an explosion.
    particles.burst(craft ? 60 : along ? 14 : 26);
    // The longest life a particle can draw, thus 0.9 for an explosion and 0.6 for a sparkle.
    return particles.look.life.high;
}

Object& make_trail() {
    Object& object = Object::make("Trail");
    object.add<Trail>([](Trail& trail) {
        trail.seconds = 0.3f;
        trail.width = 0.26f;
        trail.tint = Color::hex(0xa9f0ff, 0.8f);
    });
    return object;
}

Object& make_laser() {
    Object& object = Object::make("Laser");
    object.add<Line>([](Line& line) {
        line.width = 0.14f;
        line.tint = Color::hex(0xfff6c0);
        line.end_tint = Color::hex(0xff5a6e, 0.3f);
        line.order_in_layer = 40;
    });
    return object;
}

}  // namespace vt::maglunt
