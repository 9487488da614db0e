/*
 * Makes the lights, particles and engine sound around the craft. Effects for pools are made at
 * rest, and burst sets one off and returns how long it must be left alone. Dust and splashes are
 * thrown at once and need no pool. The hum listens to the game state and takes its pitch from the
 * player controller on the same object.
 */
#include "games/arcade_template/hover_craft/effects.h"

#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "engine/scene/time.h"
#include "engine/sound/sound_source.h"
#include "games/arcade_template/hover_craft/game_manager.h"
#include "games/arcade_template/hover_craft/player_controller.h"
#include "hub/game.h"

namespace vt::hover_craft {
namespace {

// These come before the looks below, which copy them: constants of one source file are initialised
// in the order they are written.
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

// Belongs on the object with the player controller, whose speed it reads.
struct Hum : Component {
    void on_created() override {
        sound_ = hub::add_endless_sound(object(), "RocketLoop", 0.22f);
        MagluntGameManager::GameStateChanged.tell(*this, [this](MagluntGameState state, MagluntGameState) {
            // Any state but Playing silences it, so a pause or a crash needs no call of its own.
            state == MagluntGameState::Playing ? sound_->play() : sound_->stop();
        });
    }
    // At a speed of 18 the pitch is 0.7 + 0.3 = 1, and at 60 it is 1.7.
    void on_frame() override { sound_->set_pitch(0.7f + need<MagluntPlayerController>().speed() / 60); }

  private:
    Ref<SoundSource> sound_;
};

struct Circling : Component {
    // Once around in 1.5 seconds, whatever the frame rate.
    void on_frame() override { transform().turn({0, 240 * Time::step(), 0}); }
};

// The name is more than a label: burst tells the effects apart by it. Order 50 puts the particles
// over the laser lines at 40 and 41.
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
    // Must match the name given in make_sparkle. If one is renamed alone, sparkles stay behind the
    // view and burst with the count of an explosion.
    const bool along = effect.name() == "HitItem";
    if (along) particles.along = Camera::main()->object();
    if (craft) particles.look.colors = {Color::white, Color::hex(0xa9f0ff), Color::hex(0x58c4f0), smoke};
    // The craft is asked first, so its 60 wins over the 14 of a sparkle and the 26 of an obstacle.
    particles.burst(craft ? 60 : along ? 14 : 26);
    // The longest life in the look, since all the particles start together: 0.9 seconds for an
    // explosion, 0.6 for a sparkle.
    return particles.look.life.high;
}

void raise_dust(vec3 middle, vec3 size) {
    hub::play("Land", 0.5f);
    // The height of the middle is ignored and the dust starts just above zero. The area is one
    // larger than the thing that landed, so some dust shows around it: 2 by 3 becomes 3 by 4.
    throw_particles({middle.x, 0.2f, middle.z}, 16,
                    {.life = {0.35f, 0.8f},
                     .speed = {1, 4},
                     .size = {0.4f, 1.1f},
                     .end_size = 1.6f,
                     .color = Color::hex(0xf2ecff, 0.75f),
                     .area = {size.x + 1, 0.2f, size.z + 1},
                     .gravity = {0, 1, 0},
                     .drag = 3,
                     .deep = true});
}

void splash(vec3 place) {
    constexpr vec3 in_view{2.5f, 1, 0};  // clear of the tile's edge
    // The strong upward pull makes the drops rise out of the swirl.
    throw_particles(place + in_view, 50,
                    {.life = {0.5f, 1.1f},
                     .speed = {2, 6},
                     .size = {0.4f, 1.0f},
                     .color = spark,
                     .colors = {Color::white, Color::hex(0xcbb8ff), Color::hex(0x8f7bff)},
                     .area = {1.2f, 0.2f, 1.2f},
                     .gravity = {0, 12, 0},
                     .drag = 1,
                     .glow = 0.4f,
                     .deep = true});
}

Object& make_trail() {
    Object& object = Object::make("Trail");
    object.add<Trail>([](Trail& trail) {
        // The length follows the speed: at 20 units a second, 0.3 seconds leave a trail of 6.
        trail.seconds = 0.3f;
        trail.width = 0.26f;
        trail.tint = Color::hex(0xa9f0ff, 0.8f);
    });
    return object;
}

Object& make_laser() {
    const auto add_line = [](Object& object, float width, Color tint, Color end, int order) {
        object.add<Line>([&](Line& line) {
            line.width = width;
            line.tint = tint;
            line.end_tint = end;
            line.order_in_layer = order;
        });
    };
    // The white core lies over a wider red glow. The glow is a child, so it comes and goes with
    // the beam, but it is a line of its own and needs the same points.
    Object& beam = Object::make("Laser");
    add_line(beam, 0.12f, Color::white, Color::white.with_alpha(0.5f), 41);
    add_line(Object::make("Glow", beam), 0.42f, Color::hex(0xff3d6e, 0.75f), Color::hex(0xff3d6e, 0.1f), 40);
    return beam;
}

void add_hum(Object& craft) {
    craft.add<Hum>();
}

Object& make_wind() {
    // The specks have no speed or gravity of their own; they seem to rush because the view moves
    // past them.
    return make_particles("Wind", {.life = 0.7f,
                                   .speed = 0,
                                   .size = {0.08f, 0.22f},
                                   .end_size = 1,
                                   .color = Color::white.with_alpha(0.9f),
                                   .area = {24, 9, 26},
                                   .gravity = vec3(0)});
}

Object& make_halo() {
    using namespace solids;
    // The balls sit on the ring, at its radius of 1.35. With four of them and 240 degrees a
    // second, one passes a given point every 0.375 seconds.
    static const MeshPtr mesh = (ring(1.35f, 0.1f, 32, 5) + ball(0.17f, 1).at({1.35f, 0, 0}).around(4))
                                    .coloured(Color::hex(0xffe37a))
                                    .glowing(1)
                                    .mesh();
    Model& halo = Model::make("Halo", mesh);
    halo.rim = 0;
    halo.object().add<Circling>();
    return halo.object();
}

}  // namespace vt::hover_craft
