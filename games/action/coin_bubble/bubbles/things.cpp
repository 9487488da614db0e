/*
 * Builds the objects of the bubble game from code: bubbles, shots, blocks and the effects of hits,
 * losses and breaks. The make functions return a fresh object with its parts attached, ready to be
 * used as a template by create. Looks are shared, so that the menu's bubbles and those in play are
 * drawn by the same add_bubble_look and choose_look. Animation clips reach their pictures by child
 * name, so those names must agree with the ones given here.
 */
#include "games/action/coin_bubble/bubbles/things.h"

#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/physics/body2.h"
#include "engine/physics/collider2.h"
#include "engine/scene/random.h"
#include "games/action/coin_bubble/bubbles/bubble.h"
#include "games/action/coin_bubble/common/burst.h"
#include "games/action/coin_bubble/common/looks.h"
#include "games/action/coin_bubble/common/removal.h"
#include "games/action/coin_bubble/common/sounds.h"
#include "hub/game.h"

namespace vt::coin_bubble {
namespace {

const Color drop_colors[] = {Color::white, Color::hex(0xbfe6ff), Color::hex(0xfff3c4)};

/// An effect that throws particles and is heard, a little differently each time.
Object& make_effect(const char* name, const char* sound, int count, ParticleLook look) {
    Object& effect = Object::make(name);
    effect.add<Burst>([&](Burst& burst) {
        burst.count = count;
        burst.look = std::move(look);
    });
    effect.add<FZKPlaySound>().sound = sound;
    effect.add<FZKRemoveAfterTime>().removeAfterTime = 0.4f;
    return effect;
}

ParticleLook drops() {
    return {.life = {0.35f, 0.7f},
            .speed = {8, 18},
            .size = {0.4f, 0.9f},
            .colors = {std::begin(drop_colors), std::end(drop_colors)},
            .gravity = {0, -9, 0}};
}

/// Both squeeze the picture, never the bubble itself.
std::shared_ptr<const Clip> squeeze(float wide, float high) {
    // Width and height run as separate tracks on one scale, so each setter keeps the other's
    // current value; otherwise the later track would undo the earlier.
    const auto width = [](Object& picture, float value) {
        picture.transform().set_local_scale({value, picture.transform().local_scale().y, 1});
    };
    const auto height = [](Object& picture, float value) {
        picture.transform().set_local_scale({picture.transform().local_scale().x, value, 1});
    };
    // Swings past the rest size and settles at 1. A width of 1.16 goes to 0.84, 1.03 and 1, while
    // a height of 0.82 goes to 1.18, 0.97 and 1, so one is wide while the other is low.
    return std::make_shared<const Clip>(
        Clip(0.35f)
            .value({{0, wide}, {0.14f, 2 - wide}, {0.24f, 1.03f}, {0.35f, 1}}, width, "Picture")
            .value({{0, high}, {0.14f, 2 - high}, {0.24f, 0.97f}, {0.35f, 1}}, height, "Picture"));
}

}  // namespace

std::shared_ptr<const Picture> bubble_picture(const std::string& name) {
    return hub::picture("bubble_splitting", name);
}

BubbleLook add_bubble_look(Object& picture) {
    Sprite& body = add_sprite(picture, "Body", {0, 0}, bubble_picture("body"), bubble_width, 10);
    add_sprite(picture, "Rim", {0, 0}, bubble_picture("rim"), bubble_width, 11);
    // The gloss has no picture until choose_look picks one. The rim is left out of the result
    // because it keeps its look.
    return {body, add_sprite(picture, "Gloss", {0, 0}, nullptr, bubble_width, 12)};
}

void choose_look(Sprite& body, Sprite& gloss) {
    gloss.picture = bubble_picture("gloss_" + std::to_string(Random::range(1, 5)));
    body.tint = {Random::real(0, 1), Random::real(0, 1), Random::real(0, 1)};
}

Object& make_bubble() {
    // Built on the first call and shared by all later bubbles, which is possible because a
    // finished clip is constant.
    static const auto bounce = squeeze(1.16f, 0.82f), spawn = squeeze(0.7f, 0.7f);
    Object& bubble = Object::make("Bubble");
    bubble.set_layer(bubble_layer);
    bubble.transform().set_local_scale(bubble_scale);
    // Without turning, the gloss stays on the same side of the bubble.
    bubble.add<Body2>().turns = false;
    // No friction and full bounce let a bubble keep its speed when it strikes a wall or a block.
    bubble.add<CircleCollider2>([](CircleCollider2& circle) {
        circle.radius = bubble_width / 2;
        circle.material = {.friction = 0, .bounce = 1};
    });
    bubble.add<Animator>().state("BubbleBounce", bounce).state("BubbleSpawn", spawn);
    // The picture is a child so that the squeeze leaves the scale of the bubble, and with it the
    // collider, alone. Its name is the one that the clips look for.
    const BubbleLook look = add_bubble_look(Object::make("Picture", bubble));
    bubble.add<FZKBubble>([&](FZKBubble& it) {
        it.sprite = look.body;
        it.Glosssprite = look.gloss;
    });
    return bubble;
}

Object& make_shot() {
    constexpr float radius = 0.5f;
    Object& shot = Object::make("Shot");
    add_trigger(shot, radius);
    // The picture is as wide as the trigger, so what is seen is what hits.
    add_sprite(shot, bubble_picture("shot"), 2 * radius, 20);
    shot.add<FZKShot>();
    shot.add<FZKPlaySound>().sound = "BubbleShot";
    shot.add<FZKRemoveAfterTime>();
    return shot;
}

Object& make_block() {
    Object& block = Object::make("Block");
    block.add<BoxCollider2>([](BoxCollider2& box) {
        box.size = block_size;
        box.material.friction = 0;
    });
    const std::string look = "block_" + std::to_string(Random::range(1, 4));
    // Higher than what bubbles meet: it reaches down to the next row.
    constexpr float height = 0.44f;
    // The shift of (0.3 - 0.44) / 2 = -0.07 brings the picture's top level with the box at 0.15.
    // Its foot comes to -0.29, just above the next row's box, which begins at -0.3.
    add_sprite(block, "Picture", {0, (block_size.y - height) / 2}, bubble_picture(look), block_size.x, 0);
    block.add<FZKBlock>();
    return block;
}

Object& make_pop_effect() {
    // The clip lasts 0.4, as long as make_effect lets the object live. A longer one would be cut
    // off.
    static const auto spread =
        std::make_shared<const Clip>(Clip(0.4f)
                                         .alpha<Sprite>({{0, 1}, {0.15f, 0.9f}, {0.4f, 0}}, "Splash")
                                         .scale({{0, 0.5f}, {0.25f, 1, ease::out_quad}}, "Skin")
                                         .alpha<Sprite>({{0, 0.9f}, {0.25f, 0}}, "Skin"));
    Object& effect = make_effect("Pop", "Pop", 12, drops());
    add_sprite(effect, "Splash", {0, 0}, bubble_picture("splash"), bubble_width * 1.2f, 15)
        .object()
        .add<FZKRandomizeTransform>();
    add_sprite(effect, "Skin", {0, 0}, bubble_picture("rim"), bubble_width, 14);
    effect.add<Animator>().state("Spread", spread).start_in("Spread");
    return effect;
}

Object& make_fall_effect() {
    // drops returns a fresh value, so these changes do not reach the pop effect.
    ParticleLook look = drops();
    look.speed = {7, 14};
    look.spread = 70;
    return make_effect("Fall", "Splash", 30, look);
}

Object& make_break_effect() {
    // The crumbs start spread over the block's whole area, not from its centre.
    return make_effect("Break", "BlockBreak", 9,
                       {.picture = bubble_picture("crumb"),
                        .life = {0.5f, 0.9f},
                        .speed = {1.5f, 4},
                        .size = {0.14f, 0.3f},
                        .end_size = 0.4f,
                        .end_color = Color::white,
                        .area = {block_size.x, block_size.y, 0},
                        .gravity = {0, -12, 0},
                        .spin = {-400, 400}});
}

}  // namespace vt::coin_bubble
