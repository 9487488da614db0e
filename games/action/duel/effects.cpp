#include "games/action/duel/effects.h"

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/ui/look.h"
#include "hub/game.h"

namespace vt::duel {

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

void explode(Object& near, vec2 place, float width, float degrees) {
    Object& blast = Object::make("Explosion", screen_of(near));
    blast.transform().set_local_position(vec3(place, 0));
    blast.transform().set_local_degrees({0, 0, degrees});

    Sprite& ring = add_sprite(blast, "Ring", {0, 0}, hub::picture("duel", "ring"), width, depth::burst);
    ring.object().transform().set_local_scale(0.3f);
    scale_to(ring.object(), 1.25f, 0.35f).ease(ease::out_cubic);
    fade_to(ring, 0, 0.35f).ease(ease::in_quad);

    Sprite& flash =
        add_sprite(blast, "Flash", {0, 0}, hub::picture("duel", "blast"), width, depth::burst + 1);
    flash.object().transform().set_local_scale(0.4f);
    scale_to(flash.object(), 1, 0.12f).ease(ease::out_back);
    fade_to(flash, 0, 0.14f).delay(0.1f);

    Particles& sparks = blast.add<Particles>();
    sparks.order_in_layer = depth::burst + 2;
    sparks.look = {.life = {0.25f, 0.6f},
                   .speed = {2 * width, 4.5f * width},
                   .size = {0.08f * width, 0.17f * width},
                   .colors = {Color::white, look::spark, look::warm},
                   .gravity = vec3(0),
                   .drag = 3};
    sparks.burst(8 + static_cast<int>(4 * width));
    destroy(blast, 1);
}

}  // namespace vt::duel
