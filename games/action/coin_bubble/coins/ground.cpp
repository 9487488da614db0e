// What lies and sits around the play area, and moves over it.
#include "engine/motion/animator.h"
#include "games/action/coin_bubble/coins/idle_animation.h"
#include "games/action/coin_bubble/coins/models.h"
#include "games/action/coin_bubble/coins/things.h"
#include "games/action/coin_bubble/common/burst.h"
#include "games/action/coin_bubble/common/looks.h"
#include "games/action/coin_bubble/common/removal.h"
#include "games/common/models.h"
#include "games/common/surfaces.h"

namespace vt::coin_bubble {
namespace {

// The clips are static, so the gulls share them. They move the child named by picture, while
// place, heading and size are set on the parent. The parent's scale of 1.5 applies to the clip
// heights as well: the landing from 5 starts 7.5 units up.
void add_gull(vec3 place, float heading) {
    const auto nod = [](Object& object, float degrees) {
        object.transform().set_local_degrees({degrees, 0, 0});
    };
    static const auto land =
        std::make_shared<const Clip>(Clip(0.9f).y({{0, 5}, {0.9f, 0, ease::out_quad}}, picture));
    // Begins and ends at scale 1, so that it can repeat without a jump.
    static const auto breathe =
        std::make_shared<const Clip>(Clip(1.6f, true).scale({{0, 1}, {0.8f, 1.05f}, {1.6f, 1}}, picture));
    // Two pecks: down to 30 degrees, part of the way up to 10, down again, and level at 0.9
    // seconds.
    static const auto peck = std::make_shared<const Clip>(
        Clip(0.9f).value({{0, 0}, {0.2f, 30}, {0.35f, 10}, {0.5f, 30}, {0.9f, 0}}, nod, picture));
    // A hop of 0.35 and a smaller bounce of 0.15, back on the ground at 0.7 seconds.
    static const auto hop = std::make_shared<const Clip>(Clip(0.7f).y(
        {{0, 0}, {0.2f, 0.35f, ease::out_quad}, {0.4f, 0, ease::in_quad}, {0.55f, 0.15f}, {0.7f, 0}},
        picture));
    Object& gull_object = Object::make("Gull");
    gull_object.transform().set_local_position(place);
    gull_object.transform().set_local_degrees({0, heading, 0});
    gull_object.transform().set_local_scale(1.5f);
    add_picture(gull_object, drawn(gull));
    gull_object.add<Animator>();
    // Depends on the Animator added just before, which its on_started asks for.
    gull_object.add<DBXIdleAnimation>([](DBXIdleAnimation& idle) {
        idle.firstAnimation = land;
        idle.idleAnimation = breathe;
        idle.randomAnimations = {peck, hop};
    });
}

// The mesh comes from the cache in drawn, so all the rocks share one; size and heading belong to
// the object and may differ.
void add_scenery(Solid (*model)(), vec3 place, float size, float heading) {
    Model& made = Model::make("Scenery", drawn(model), nullptr, place);
    made.rim = 0;
    made.transform().set_local_scale(size);
    made.transform().set_local_degrees({0, heading, 0});
}

}  // namespace

Object& make_gust() {
    Object& gust = Object::make("Gust");
    gust.add<Burst>([](Burst& burst) {
        burst.count = 160;
        burst.look = {.life = {0.4f, 0.8f},
                      .speed = {14, 26},
                      .size = {0.1f, 0.35f},
                      .colors = {Color::hex(0xffe9bd), Color::hex(0xffffff), Color::hex(0xf2c98a)},
                      .direction = 0,
                      .spread = 12,
                      .area = {16, 1, 10},
                      .gravity = vec3(0)};
    });
    // Longer than the longest particle life of 0.8 seconds, so that particles born at the start
    // can fade out first.
    gust.add<DBXRemoveAfterTime>().removeAfterTime = 1;
    return gust;
}

void make_ground(const GameArea& area) {
    Object& lines = Object::make("Ground");
    lines.add<Model>([](Model& model) {
        model.tint = Color::hex(0xfff6dc, 0.45f);
        model.glow = 1;
        model.order_in_layer = -10;
    });
    // Has to equal the distance between the tiles that the patterns are built from, or they would
    // not match themselves after a shift by one period.
    lines.add<Repeating>().period = {lines_period, 0, lines_period};
    lines.add<DBXSandRuning>([](DBXSandRuning& running) {
        running.SandTextures = {ripples, dots, arcs, steps};
        running.period = lines_period;
    });
    constexpr float aside = 0.75f;
    // The area's width and height are its right and near edges, not sizes. Each corner therefore
    // lies 0.75 outside the area on both axes, and the scenery below is placed relative to these
    // corners.
    const vec3 far_left(area.x - aside, 0, area.y + aside), far_right(area.width + aside, 0, area.y + aside);
    const vec3 near_left(area.x - aside, 0, area.height - aside),
        near_right(area.width + aside, 0, area.height - aside);
    add_scenery(models::rocks, far_left, 2, 20);
    add_scenery(models::rocks, far_right, 2.2f, 200);
    add_scenery(models::rocks, near_left, 1.6f, 110);
    add_scenery(starfish, near_right, 1.5f, 15);
    add_scenery(palm, far_left + vec3(2.6f, 0, 1.9f), 1.15f, 150);
    add_scenery(palm, far_left + vec3(1.7f, 0, 2.3f), 0.9f, -20);
    add_scenery(parasol, far_right + vec3(-2, 0, 2), 1, 10);
    // On wide screens there is room beside the area, too.
    add_scenery(parasol, far_left + vec3(-4, 0, -2.5f), 1.1f, 40);
    add_scenery(starfish, far_left + vec3(-2.6f, 0, -4.5f), 1.3f, 70);
    add_scenery(models::rocks, near_left + vec3(-5, 0, 0.5f), 2, 60);
    add_scenery(palm, far_right + vec3(3.2f, 0, -1.5f), 1.1f, 30);
    add_scenery(models::rocks, far_right + vec3(5, 0, -5), 2.4f, 0);
    add_scenery(starfish, near_right + vec3(4, 0, 0.5f), 1.2f, 200);
    // A heading of 180 would look straight to the near side; 150 and 205 also turn the two gulls
    // inwards, towards the play area.
    add_gull(far_left + vec3(0.9f, 0, 0.1f), 150);
    add_gull(far_right - vec3(1, 0, 0), 205);
}

}  // namespace vt::coin_bubble
