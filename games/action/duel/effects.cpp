/*
 * Short-lived visual effects are put together here from sprites, tweens and particles, next to
 * helpers that create objects on the right screen. The root of an object's tree counts as its
 * screen, so whatever is hung there disappears with it. flash and explode get a holder from
 * make_effect, which lives for one second, and add pictures and sparks to it. splinter needs no
 * holder and throws its particles straight from points on the wall.
 */
#include "games/action/duel/effects.h"

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/ui/canvas.h"
#include "engine/ui/look.h"
#include "hub/game.h"

namespace vt::duel {

// Climbs from parent to parent until there is none left. An object without a parent is its own
// screen.
Object& screen_of(Object& object) {
    Object* top = &object;
    while (top->parent()) top = top->parent();
    return *top;
}

Object& spawn(std::string_view name, Object& near, vec2 place, float degrees) {
    Object& copy = *Templates::make(name, &screen_of(near));
    copy.transform().set_position(vec3(place, 0));
    copy.transform().set_degrees({0, 0, degrees});
    return copy;
}

Object& add_world_canvas(Object& parent, std::string name, vec2 size, int order) {
    Object& canvas = Object::make(std::move(name), parent);
    // The rect is sized in canvas units and the scale below shrinks it again. A size of 2 becomes
    // 200 units here, and 200 times 0.01 is 2 units of the world.
    canvas.add<Rect>().set_size(size / canvas_unit);
    canvas.add<Canvas>([order](Canvas& made) {
        made.in_world = true;
        made.order_in_layer = order;
    });
    canvas.transform().set_local_scale(canvas_unit);
    return canvas;
}

namespace {

Object& make_effect(const char* name, Object& near, vec2 place, float degrees) {
    Object& effect = Object::make(name, screen_of(near));
    effect.transform().set_local_position(vec3(place, 0));
    effect.transform().set_local_degrees({0, 0, degrees});
    // The holder takes its sprites and particles with it after one second, so what is added to it
    // has to finish sooner. The longest sparks of explode live 0.6 seconds.
    destroy(effect, 1);
    return effect;
}

}  // namespace

void flash(Object& near, vec2 place, float degrees) {
    Object& shot = make_effect("Flash", near, place, degrees);
    Sprite& flame = add_sprite(shot, "Flame", {0.3f, 0}, hub::picture("duel", "muzzle"), 0.9f, depth::burst);
    // The flame starts narrow and grows to full size in 0.06 seconds. The fade waits just as long,
    // so it begins at full size and ends at 0.13 seconds.
    flame.transform().set_local_scale({0.3f, 0.6f, 1});
    scale_to(flame.object(), 1, 0.06f).ease(ease::out_quad);
    fade_to(flame, 0, 0.07f).delay(0.06f);
    Particles& smoke = shot.add<Particles>();
    smoke.order_in_layer = depth::burst;
    smoke.look = {.life = {0.2f, 0.4f},
                  .speed = {1, 4},
                  .size = {0.08f, 0.18f},
                  .colors = {Color::white, look::spark},
                  .direction = degrees,
                  .spread = 50,
                  .gravity = vec3(0),
                  .drag = 4};
    smoke.burst(5);
}

void explode(Object& near, vec2 place, float width, float degrees) {
    Object& blast = make_effect("Explosion", near, place, degrees);

    // The ring swells past its full size while it fades. Both tweens last 0.35 seconds, so it is
    // gone when it stops growing.
    Sprite& ring = add_sprite(blast, "Ring", {0, 0}, hub::picture("duel", "ring"), width, depth::burst);
    ring.object().transform().set_local_scale(0.3f);
    scale_to(ring.object(), 1.25f, 0.35f).ease(ease::out_cubic);
    fade_to(ring, 0, 0.35f).ease(ease::in_quad);

    // Drawn one step above the ring. It reaches full size after 0.12 seconds and fades from 0.1 to
    // 0.24, so the ring outlasts it.
    Sprite& flash =
        add_sprite(blast, "Flash", {0, 0}, hub::picture("duel", "blast"), width, depth::burst + 1);
    flash.object().transform().set_local_scale(0.4f);
    scale_to(flash.object(), 1, 0.12f).ease(ease::out_back);
    fade_to(flash, 0, 0.14f).delay(0.1f);

    Particles& sparks = blast.add<Particles>();
    sparks.order_in_layer = depth::burst + 2;
    // Speed and size grow with the width, so a wide blast looks like a small one enlarged. For a
    // width of 3.2 the sparks start at 6.4 to 14.4 units a second.
    sparks.look = {.life = {0.25f, 0.6f},
                   .speed = {2 * width, 4.5f * width},
                   .size = {0.08f * width, 0.17f * width},
                   .colors = {Color::white, look::spark, look::warm},
                   .gravity = vec3(0),
                   .drag = 3};
    // The cast drops the fraction: a width of 3.2 gives 12.8, so 12, and 20 sparks in all.
    sparks.burst(8 + static_cast<int>(4 * width));
}

void splinter(Object& wall, float length) {
    const ParticleLook planks{.picture = hub::picture("duel", "plank"),
                              .life = {0.5f, 0.9f},
                              .speed = {2, 5},
                              .size = {0.55f, 0.85f},
                              .end_size = 0.7f,
                              .gravity = {0, -9, 0},
                              .spin = {-500, 500}};
    // The three points are shares of the length in the wall's own space, and to_world brings in
    // its turn and place. A length of 10 gives -3.5, 0 and 3.5 along the wall.
    for (const float along : {-0.35f, 0.0f, 0.35f})
        throw_particles(wall.transform().to_world({along * length, 0, 0}), 3, planks, depth::burst);
}

}  // namespace vt::duel
