/*
 * Builds the passing sights around the family: jump lines, puffs, coins, lit cells, hearts and
 * crosses. Marks on the ground go through one path, where light_up puts a shared mesh on a cell
 * and fade_away later dims and destroys that model. The meshes are built at first use and kept, so
 * a mark costs just an object. Tints are set per model and leave the shared mesh untouched.
 */
#include "games/arcade_template/follow/things.h"

#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider3.h"
#include "engine/ui/build.h"
#include "games/arcade_template/follow/figure.h"
#include "games/arcade_template/follow/game_manager.h"
#include "games/arcade_template/follow/jump_line.h"
#include "games/arcade_template/follow/leader.h"
#include "games/common/models.h"
#include "hub/game.h"

namespace vt::follow {
namespace {

const Color light = Color::hex(0xfff7d0), dark = Color::hex(0x2c3a52);

// The line gets a child object of its own, so that two of them can lie under one owner. The higher
// order is drawn on top.
Line& add_line(Object& owner, const char* name, Color tint, float width, int order) {
    Object& object = Object::make(name, owner);
    return object.add<Line>([&](Line& line) {
        line.in_world = true;
        line.tint = tint;
        line.width = width;
        line.order_in_layer = order;
    });
}

// The outline is drawn upright, 0.88 wide around the origin, and the quarter turn lays it on the
// ground. It stays white so that the tint of the model decides the colour.
MeshPtr tile() {
    using namespace solids;
    static const MeshPtr mesh =
        extrude(rounded({{-0.44f, -0.44f}, {0.44f, -0.44f}, {0.44f, 0.44f}, {-0.44f, 0.44f}}, 0.16f), 0.03f,
                0)
            .turned({90, 0, 0})
            .coloured(Color::white)
            .glossy(0)
            .glowing(1)
            .mesh();
    return mesh;
}

MeshPtr cross() {
    using namespace solids;
    static const MeshPtr mesh = [] {
        const Solid bar = box({0.8f, 0.04f, 0.17f}, 0.01f);
        const Solid both = bar.turned({0, 45, 0}) + bar.turned({0, -45, 0});
        return outlined(*both.coloured(Color::white).glossy(0).glowing(1).mesh(), 0.05f, dark);
    }();
    return mesh;
}

// The small lift keeps the mark from lying in one plane with whatever is at the height of the
// cell.
Model& light_up(const MeshPtr& mesh, Cell cell, Color tint) {
    Model& lit = Model::make("Light", mesh, nullptr, place_of(cell) + vec3(0, 0.02f, 0));
    lit.tint = tint;
    lit.rim = 0;
    return lit;
}

// Holds the model by reference until the end and then destroys its object, so a caller must not
// destroy it earlier without ending the change, nor use it afterwards.
void fade_away(Model& lit, float after, float seconds) {
    change_value(lit, lit.tint.a, 0, seconds, [&lit](float alpha) { lit.tint.a = alpha; })
        .delay(after)
        .then([&lit] { destroy(lit.object()); });
}

}  // namespace

// The dark line lies below and is wider: (0.3 - 0.17) / 2 leaves a rim of 0.065 on both sides of
// the light one.
TK_JumpLineController& make_jump_line(Object& owner) {
    Object& object = Object::make("JumpLine", owner);
    return object.add<TK_JumpLineController>([&](TK_JumpLineController& line) {
        line.edge = add_line(object, "Edge", dark, 0.3f, 0);
        line.lineRenderer = add_line(object, "Line", light, 0.17f, 1);
    });
}

// It has no owner to go with, so it carries the component that removes it.
void make_step_effect(vec3 place) {
    static const ParticleLook puff{.life = {0.25f, 0.45f},
                                   .speed = {0.6f, 1.5f},
                                   .size = {0.12f, 0.24f},
                                   .color = Color(1, 1, 1, 0.75f),
                                   .area = {0.3f, 0, 0.3f},
                                   .gravity = {0, 0.4f, 0},
                                   .drag = 3,
                                   .deep = true};
    Object& effect = Object::make("StepEffect");
    effect.transform().set_position(place + vec3(0, 0.08f, 0));
    effect.add<TK_AutoDestroySelf>();
    effect.add<Particles>([](Particles& particles) { particles.look = puff; }).burst(7);
}

Object& make_coin() {
    Object& coin = Object::make("Coin");
    coin.transform().set_local_degrees({50, 0, 0});  // its face to the camera, which looks down
    add_ball_trigger(coin, 0.35f);
    coin.add<TK_CoinController>();
    // The offset is in the tilted frame of the coin: of 0.3 along its own y, about 0.19 is height.
    Model& shown = Model::make("Model", mesh_of(models::coin), &coin, {0, 0.3f, 0});
    shown.transform().set_local_scale(1.35f);
    shown.shadow = 0.6f;
    shown.gloss = 0.15f;  // it faces the sun and would be white
    return coin;
}

// Gone after 0.2 + 0.7 = 0.9 seconds.
void show_step(Cell cell) {
    fade_away(light_up(tile(), cell, light.with_alpha(0.75f)), 0.2f, 0.7f);
}

void show_meeting(vec3 young) {
    hub::play("TrailMet");
    throw_particles(young + vec3(0, 0.9f, 0), 6,
                    {.picture = ui::icon_picture("heart"),
                     .life = {0.6f, 1.0f},
                     .speed = {0.8f, 1.8f},
                     .size = {0.3f, 0.45f},
                     .end_size = 0.6f,
                     .color = Color::hex(0xffd3dd),
                     .spread = 90,
                     .area = {0.5f, 0, 0.3f},
                     .gravity = {0, 1, 0},
                     .drag = 1});
}

// The punch of 0.3 seconds is over before the fading starts at 0.8, and the cross is gone at 1.1.
void show_mistake(Cell wrong) {
    Model& crossed = light_up(cross(), wrong, light);
    punch_scale(crossed.object(), 0.3f, 0.3f);
    fade_away(crossed, 0.8f, 0.3f);
}

void watch(Object& animal, Object& target) {
    animal.need<Gaze>().target = target;
}

}  // namespace vt::follow
