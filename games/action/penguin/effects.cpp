/*
 * Shows brief effects at a place in the level: bursts of particles, and for a jump also a ring
 * that widens and fades. Callers pass the place and at most a size or a count, while the look of
 * each effect is fixed here. A jump and a defeat are put together from the simpler effects.
 */
#include "games/action/penguin/effects.h"

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "games/action/penguin/objects.h"
#include "hub/game.h"

namespace vt::penguin {

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("penguin", name);
}

void show_jump(vec3 feet) {
    // Built at the first jump and shared by later ones, which is possible because the clip is
    // const. The ring grows from 0.4 to 1.2 while its alpha falls from 0.9 to 0.
    static const auto widen = std::make_shared<const Clip>(
        Clip(0.3f).scale({{0, 0.4f}, {0.3f, 1.2f, ease::out_quad}}).alpha<Sprite>({{0, 0.9f}, {0.3f, 0}}));
    build_asleep([&]() -> Object& {
        Object& made = Object::make("JumpFx");
        made.transform().set_local_position(feet);
        add_sprite(made, picture("ring"), 1.4f, 6);
        made.add<Animator>().state("Widen", widen).start_in("Widen");
        // As long as the clip, so that the ring goes just when it has faded. Change both times
        // together.
        made.add<PA_AutoDestroy>().time = 0.3f;
        return made;
    });
    show_smoke(feet, 0.7f);
}

void show_smoke(vec3 place, float size) {
    // Only sizes above 1 get the thick cloud: the 1.5 of a defeat throws 14 puffs, the 0.7 of a
    // jump throws 4. Speed and size grow along, so 1.5 gives speeds from 0.9 to 2.4.
    throw_particles(place, size > 1 ? 14 : 4,
                    {.picture = picture("puff"),
                     .life = {0.35f, 0.6f},
                     .speed = {0.6f * size, 1.6f * size},
                     .size = {0.3f * size, 0.5f * size},
                     .end_size = 1.4f,
                     .end_color = Color::white.with_alpha(0),
                     .gravity = {0, 1, 0},
                     .spin = {-90, 90}},
                    14);
}

void show_sparks(vec3 place, int count) {
    throw_particles(place, count,
                    {.picture = picture("spark"),
                     .life = {0.35f, 0.6f},
                     .speed = {3, 6},
                     .size = {0.25f, 0.45f},
                     .end_size = 0.3f,
                     .end_color = Color::white,
                     .drag = 2,
                     .spin = {-400, 400}},
                    22);
}

void show_defeat(vec3 place) {
    show_sparks(place, 10);
    show_smoke(place, 1.5f);
}

void show_snow(vec3 place) {
    throw_particles(place, 7,
                    {.picture = picture("puff"),
                     .life = {0.25f, 0.45f},
                     .speed = {1.5f, 3.5f},
                     .size = {0.12f, 0.22f},
                     .end_size = 0.5f,
                     .end_color = Color::white.with_alpha(0.4f)},
                    22);
}

void show_splash(vec3 place) {
    // The strong downward gravity makes the drops fall back, whereas that of the smoke points up
    // and lets it rise.
    throw_particles(place, 14,
                    {.picture = picture("drop"),
                     .life = {0.4f, 0.8f},
                     .speed = {3, 6.5f},
                     .size = {0.15f, 0.32f},
                     .end_size = 0.5f,
                     .end_color = Color::white.with_alpha(0.5f),
                     .spread = 80,
                     .gravity = {0, -12, 0}},
                    22);
}

}  // namespace vt::penguin
