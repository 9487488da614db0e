/*
 * Turns moments of a run into particles, sounds and small motions. Two shared bursts, puff and
 * sparkle, give soft clouds and stars; crumbs, drops and dust have settings of their own.
 * Directions are worked out from the place alone, with the world's origin as the planet's middle,
 * so that things fall inward wherever on the round they start.
 */
#include "games/arcade_template/orbit/effects.h"

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "games/arcade_template/orbit/figure.h"
#include "games/arcade_template/orbit/food.h"
#include "games/arcade_template/orbit/layers.h"
#include "games/arcade_template/orbit/planet.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::orbit {
namespace {

/// What falls, falls to the planet.
vec3 weight(vec3 place, float strength) {
    // Points from the place to the origin, leaving out depth: (3, 4) with strength 10 gives (-6,
    // -8). The place must not be the origin itself, as a vector without length can't be
    // normalized.
    return -glm::normalize(vec3(vec2(place), 0)) * strength;
}
/// Particles count degrees from the right, anticlockwise.
float upwards(vec3 place) {
    // An angle of 0 becomes 90, straight up, and one of 90 becomes 0, to the right.
    return 90 - polar_of(place).angle;
}

void puff(vec3 place, int count, const Color& color, float size) {
    throw_particles(place, count,
                    {.life = {0.35f, 0.7f},
                     .speed = {0.8f, 2.6f},
                     .size = {size * 0.7f, size * 1.2f},
                     .end_size = 1.5f,
                     .color = color,
                     .end_color = color.with_alpha(0),
                     .gravity = vec3(0),
                     .drag = 3},
                    layers::sparks);
}

// Speeds vary from half the given one up to all of it. The pull is weaker than that on crumbs, so
// the stars hang in the air longer.
void sparkle(vec3 place, int count, float speed) {
    throw_particles(place, count,
                    {.picture = ui::icon_picture("gold_star"),
                     .life = {0.4f, 0.8f},
                     .speed = {speed * 0.5f, speed},
                     .size = {0.18f, 0.36f},
                     .gravity = weight(place, 4),
                     .drag = 1.5f,
                     .spin = {-220, 220}},
                    layers::sparks);
}

}  // namespace

// Reads the food's place and crumbs, so it has to be called while the food still exists. A
// creature without a figure just doesn't gulp.
void show_bite(Object& food, Object& creature) {
    const vec3 place = food.transform().position();
    const Color crumbs = food.need<SpindrelFood>().crumbs;
    throw_particles(place, 12,
                    {.life = {0.35f, 0.7f},
                     .speed = {1.5f, 4.5f},
                     .size = {0.1f, 0.24f},
                     .end_size = 0.5f,
                     .color = crumbs,
                     .end_color = crumbs,
                     .gravity = weight(place, 9),
                     .drag = 1},
                    layers::sparks);
    sparkle(place, 4, 3);
    raise_word(place, "+1", {.size = 0.8f, .way = {0.3f, 1.3f}, .order_in_layer = layers::words});
    hub::play("SpindrelBite");
    if (auto* figure = creature.get_in_children<Figure>()) figure->gulp();
}

void show_coin(Object& coin) {
    sparkle(coin.transform().position(), 8, 4);
}

// Shakes and tints the first child and not the food itself: the food's own place and scale are
// rewritten each frame while it swells, and a shake there would be lost or get in the way. The
// food must have a child; one without a sprite is only shaken.
void show_swelling(Object& food, float seconds) {
    shake(food.child(0), 0.07f, seconds);
    if (auto* look = food.child(0).get<Sprite>()) tint_to(*look, Color::hex(0xb9a0d8), seconds);
    hub::play("SpindrelSwell");
}

void show_gone_bad(Object& enemy) {
    puff(enemy.transform().position(), 12, Color::hex(0x6f4aa8, 0.8f), 0.6f);
    hub::play("SpindrelBad");
}

void show_waking(Object& star) {
    sparkle(star.transform().position(), 14, 5);
    punch_scale(star, 0.4f, 0.4f);
}

// Takes a place and a colour in place of the enemy, so the enemy needn't exist any more. The
// cloud, the mixed crumbs and the stars are three bursts on top of each other.
void show_burst(vec3 place, const Color& crumbs) {
    puff(place, 10, Color::white.with_alpha(0.85f), 0.8f);
    throw_particles(place, 20,
                    {.life = {0.5f, 0.9f},
                     .speed = {3, 8},
                     .size = {0.14f, 0.34f},
                     .end_size = 0.4f,
                     .colors = {crumbs, Color::hex(0x8a5cc4), Color::hex(0xfff2a0)},
                     .gravity = weight(place, 10),
                     .drag = 1.5f},
                    layers::sparks);
    sparkle(place, 10, 6);
}

void show_vanishing(const Object& enemy) {
    puff(enemy.transform().position(), 14, Color::hex(0x6f4aa8, 0.85f), 1);
}

// The drops leave in a fan that opens away from the planet, and the pull brings them back down.
// They are drawn one layer above the waves, or the water would hide them.
void show_splash(vec3 place) {
    throw_particles(place, 14,
                    {.life = {0.4f, 0.8f},
                     .speed = {2, 5.5f},
                     .size = {0.1f, 0.26f},
                     .end_size = 0.6f,
                     .colors = {Color::hex(0xd8f6ff), Color::hex(0x8fdcff), Color::white},
                     .direction = upwards(place),
                     .spread = 110,
                     .gravity = weight(place, 12)},
                    layers::waves + 1);
    hub::play("Splash", 0.5f);
}

// Drag and the lack of any pull keep the dust close to where it was thrown. It lies two layers
// below the creature because the feet take the layer between.
void show_dust(vec3 place) {
    throw_particles(place, 6,
                    {.life = {0.25f, 0.5f},
                     .speed = {0.6f, 2},
                     .size = {0.22f, 0.4f},
                     .end_size = 1.5f,
                     .color = Color::white.with_alpha(0.8f),
                     .direction = upwards(place),
                     .spread = 170,
                     .gravity = vec3(0),
                     .drag = 3},
                    layers::creature - 2);
}

}  // namespace vt::orbit
