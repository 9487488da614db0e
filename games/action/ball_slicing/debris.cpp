/*
 * Builds the short-lived remains of balls and bombs. Solid pieces hang below a parent, whose
 * BallSlicingDestroyGameObject pushes them apart when it starts and removes them all when its time
 * is up. Flat pictures grow, shrink or fade by tweens timed to end no later than their object.
 * Drops, smoke and sparks are particles, thrown independently of these objects.
 */
#include "games/action/ball_slicing/debris.h"

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/model/model.h"
#include "engine/motion/tween.h"
#include "engine/physics/body3.h"
#include "engine/scene/random.h"
#include "engine/ui/build.h"
#include "games/action/ball_slicing/effects.h"
#include "games/action/ball_slicing/models.h"
#include "hub/game.h"

namespace vt::ball_slicing {
namespace {

constexpr const char* pictures = "ball_slicing";
/// How far the upright cut is turned for each cut_kind, in degrees.
constexpr float turns[] = {0, 90, -45, 45};

/// A splash lies there for a while, fades and dries up.
class BallSlicingSplatterFade : public Component {
  public:
    static constexpr float timeBeforeFadeStarts = 0.5f;

    // Fading and shrinking end after 1.5 seconds, the object goes after 2.5, so no tween outlives
    // it.
    void on_started() override {
        destroy(object(), timeBeforeFadeStarts + 2);
        fade_to(need<Sprite>(), 0, 1).delay(timeBeforeFadeStarts);
        scale_to(object(), 0, 1).delay(timeBeforeFadeStarts);  // half faded, it looks like the pattern
    }
};

// Offset, turn and scale are relative to the parent. The piece gets a body but no speed here; the
// push comes from the parent's component set up in add_end.
void add_piece(Object& parent, const MeshPtr& mesh, vec3 offset, vec3 degrees, float size) {
    Model& model = Model::make("Piece", mesh, &parent, offset);
    model.rim = 0;
    model.transform().set_local_degrees(degrees);
    model.transform().set_local_scale(size);
    model.object().add<Body3>().inertia = 0.006f;  // light enough to tumble
}

// That component pushes the children it finds when it starts, so the pieces have to be added by
// then. A push of 0 leaves them alone, and without a sound it is silent.
void add_end(Object& object, float seconds, float push, const char* sound = nullptr) {
    object.add<BallSlicingDestroyGameObject>([&](BallSlicingDestroyGameObject& end) {
        end.lifetime = seconds;
        end.pushChildAmount = push;
        end.destroySound = sound;
    });
}

}  // namespace

// `cut` indexes turns and must be 0 to 3.
void make_halves(int look, int cut, vec3 place, float size) {
    constexpr float apart = 2, push = 600;
    build_asleep([&]() -> Object& {
        Object& halves = Object::make("Halves");
        halves.transform().set_position(place);
        // The second half is the first turned by 180 degrees, on the opposite side. For cut 0 they
        // lie at x = 2 and x = -2, and the push gives each a force of 2 * 600 = 1200 outwards.
        for (const float turn : {turns[cut], turns[cut] + 180}) {
            const float angle = glm::radians(turn);
            add_piece(halves, half_mesh(look), apart * vec3(std::cos(angle), std::sin(angle), 0),
                      {0, 0, turn}, size);
        }
        add_end(halves, 2, push);
        return halves;
    });
}

void make_streak(int cut, vec3 place) {
    constexpr float length = 46, seconds = 0.28f;
    Object& streak = Object::make("Streak");
    streak.transform().set_position(place);
    Sprite& light = add_sprite(streak, "Light", {0, 0}, hub::picture(pictures, "streak"), length, 30);
    // The picture's length runs along x, so 90 degrees more lay it along the cut: upright for cut
    // 0, level for cut 1.
    light.transform().set_local_degrees({0, 0, 90 + turns[cut]});
    light.transform().set_local_scale({0.4f, 1, 1});
    // Grows longer while it thins to nothing, in just the time after which the object is removed.
    scale_to(light.object(), {1.1f, 0, 1}, seconds).ease(ease::out_quad);
    add_end(streak, seconds, 0);
}

void make_splatter(int look, vec3 place, const quat& rotation) {
    constexpr float width = 30;
    const char* const splashes[] = {"splash_0", "splash_1", "splash_2"};
    Object& object = Object::make("Splatter");
    object.transform().set_position(place);
    object.transform().set_rotation(rotation);
    // The tint is the ball's juice colour, mixed 40% towards white.
    add_sprite(object, hub::picture(pictures, Random::pick(splashes)), width, -10).tint =
        Color::lerp(juice(look), Color::white, 0.4f);
    object.add<BallSlicingSplatterFade>();
}

// The drops are pulled down by 100, as strongly as the balls during a round, so both fall alike.
void throw_drops(int look, vec3 place) {
    throw_particles(place, 16,
                    {.life = {0.35f, 0.7f},
                     .speed = {18, 55},
                     .size = {0.8f, 2.4f},
                     .end_size = 0.3f,
                     .colors = {juice(look), Color::white},
                     .gravity = {0, -100, 0}});
}

void make_splinters(vec3 place) {
    constexpr int count = 9;
    constexpr float push = 1500;
    build_asleep([&]() -> Object& {
        Object& pieces = Object::make("Splinters");
        pieces.transform().set_position(place);
        for (int i = 0; i < count; ++i) {
            // Nine pieces stand 40 degrees apart on a circle of radius 3, each turned by its own
            // angle: the third lies at 80 degrees and is turned by 80. The cast keeps the division
            // from being one of integers.
            const float angle = glm::radians(360.0f * static_cast<float>(i) / count);
            add_piece(pieces, splinter_mesh(i % splinters), 3.0f * vec3(std::cos(angle), std::sin(angle), 0),
                      {0, 0, 40.0f * static_cast<float>(i)}, 1);
        }
        // Each piece starts 3 from the centre, so the push is a force of 3 * 1500 = 4500.
        add_end(pieces, 2, push, "ExplosionBig");
        return pieces;
    });
}

void throw_blast(vec3 place) {
    constexpr float flash = 0.45f, width = 52;
    Object& blast = Object::make("Blast");
    blast.transform().set_position(place);
    Sprite& burst = add_sprite(blast, "Burst", {0, 0}, ui::icon_picture("explosion"), width, 49);
    burst.transform().set_local_scale(0.3f);
    scale_to(burst.object(), 1, flash).ease(ease::out_back);
    // Full for the first half of the flash, gone at its end, when the object is removed as well.
    fade_to(burst, 0, flash / 2).delay(flash / 2);
    add_end(blast, flash, 0);
    // Large, slow puffs that drift upwards, as their gravity is positive. They live for up to 1.1
    // seconds, longer than the blast object with its 0.45.
    throw_particles(place, 26,
                    {.life = {0.5f, 1.1f},
                     .speed = {10, 50},
                     .size = {6, 13},
                     .end_size = 1.5f,
                     .colors = {Color::hex(0xfff3c0), Color::hex(0xffb02e), Color::hex(0x4a4664)},
                     .gravity = {0, 12, 0},
                     .drag = 2.5f});
    // Small sparks, much faster than the puffs, which fall.
    throw_particles(place, 50,
                    {.life = {0.4f, 0.9f},
                     .speed = {60, 130},
                     .size = {0.8f, 2},
                     .colors = {Color::white, Color::hex(0xffe14d)},
                     .gravity = {0, -60, 0},
                     .drag = 1},
                    51);
}

}  // namespace vt::ball_slicing
