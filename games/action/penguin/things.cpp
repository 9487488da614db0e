// What is picked up, what helps the penguin on, and what kills without being a monster.
#include "games/action/penguin/things.h"

#include "engine/draw/sprite.h"
#include "games/action/penguin/effects.h"
#include "games/action/penguin/game_manager.h"
#include "games/action/penguin/objects.h"
#include "games/action/penguin/tags.h"

namespace vt::penguin {
namespace {

// The parts of things are layered by offsets from this, from 6 below for the castle's light to 12
// above for the cannon's carriage.
constexpr int thing_order = 5;

void animate(Object& object, std::shared_ptr<const Clip> clip, const char* state = "Idle") {
    object.add<Animator>().state(state, std::move(clip)).start_in(state);
}

std::shared_ptr<const Clip> bobbing() {
    // It begins and ends at the same height, so the loop has no jump. Only the child "Look" moves;
    // the trigger on the object itself stays where it is.
    static const auto clip = std::make_shared<const Clip>(
        Clip(1.2f, true).y({{0, -0.06f}, {0.6f, 0.06f}, {1.2f, -0.06f}}, "Look"));
    return clip;
}

/// Flies up and fades; a star is gone then.
std::shared_ptr<const Clip> collected() {
    // The picture swells to 1.45 within 0.12 seconds, then shrinks while it rises, and starts to
    // fade only at 0.25. The event comes with the last key, when nothing is visible any more.
    static const auto clip =
        std::make_shared<const Clip>(Clip(0.4f)
                                         .y({{0, 0}, {0.4f, 0.9f, ease::out_quad}}, "Look")
                                         .scale({{0, 1}, {0.12f, 1.45f}, {0.4f, 0.3f}}, "Look")
                                         .alpha<Sprite>({{0, 1}, {0.25f, 1}, {0.4f, 0}}, "Look")
                                         .event(0.4f, "Destroy"));
    return clip;
}

Object& make_collectable(vec2 place, const char* tag, const char* look, float width) {
    Object& object = make_at(tag, place);
    // The clips find this child by its name, so both must change together.
    add_sprite(object, "Look", {0, 0}, picture(look), width, thing_order);
    object.set_tag(tag);
    add_trigger(object, 0.46f);
    object.add<Animator>()
        .state("Idle", bobbing())
        .state("Collected", collected())
        .on_trigger("Collected", "Collected")
        .start_in("Idle");
    return object;
}

void make_pickup(vec2 place, const char* tag, const char* look) {
    Object& object = make_at(tag, place);
    // The rays are a child of their own, so they turn while the picture before them bobs.
    add_sprite(object, "Rays", {0, 0}, picture("rays"), 1.7f, thing_order - 1)
        .object()
        .add<PA_RotateAround>();
    add_sprite(object, "Look", {0, 0}, picture(look), 0.9f, thing_order);
    object.set_tag(tag);
    add_trigger(object, {0.8f, 0.8f});
    animate(object, bobbing());
}

/// Two golden chains as high as anybody flies, and between them what they give.
void make_gate(const Thing& thing, const char* tag, const char* look) {
    Object& object = make_at(tag, thing.middle);
    object.set_tag(tag);
    add_trigger(object, {0.5f, thing.size.y});
    Sprite& chains = add_sprite(object, "Chains", {0, 0}, picture("curtain"), 1.3f, thing_order - 2);
    // The full height replaces the one that came with the width; tiling then repeats the links
    // instead of stretching them.
    chains.size = {1.3f, thing.size.y};
    chains.fill = Sprite::Fill::tiled;
    chains.tile = {1.3f, 1};
    // The first icon stands 0.7 above the lower end. A gate 8 high has them at -3.3, -1.1, 1.1 and
    // 3.3.
    const float first = 0.7f - thing.size.y / 2;
    for (float y = first; y < thing.size.y / 2; y += 2.2f) {
        add_sprite(object, "Rays", {0, y}, picture("rays"), 1.5f, thing_order - 1)
            .object()
            .add<PA_RotateAround>();
        add_sprite(object, "Icon", {0, y}, picture(look), 0.85f, thing_order);
    }
}

void make_spring(const Thing& thing) {
    static const auto rest = std::make_shared<const Clip>(Clip(0.1f));
    // The spring is squashed to half its height, shoots up to 1.9 and swings out at 1, its own
    // height. As make_seen puts the pivot at the foot, it stretches upwards only.
    static const auto push = std::make_shared<const Clip>(Clip(0.45f).value(
        {{0, 0.5f}, {0.1f, 1.9f, ease::out_quad}, {0.24f, 0.8f}, {0.36f, 1.1f}, {0.45f, 1}},
        [](Object& look, float high) {
            look.transform().set_local_scale({1, high, 1});
        },
        "Look"));
    Object& spring = make_seen("Spring", thing.middle, "spring", thing.size.x, thing_order, {0, -0.5f});
    // The trigger is 0.1 narrower at each side than the spring and reaches from -0.495 to -0.045,
    // so it starts at about the foot of the picture.
    add_trigger(spring, {thing.size.x - 0.2f, 0.45f}, {0, -0.27f});
    spring.add<PA_Springs>();
    spring.add<Animator>()
        .state("Rest", rest)
        .state("Push", push)
        .on_trigger("Push", "Push")
        .start_in("Rest");
}

void make_cannon(vec2 place) {
    constexpr vec2 axle{0, 0.35f}, muzzle{0.95f, 0};
    constexpr float steep = 58, flat = 38;
    static const auto rest = std::make_shared<const Clip>(Clip(0.1f).turn({{0, 45}}, "Barrel"));
    // The swing begins and ends at the 45 degrees of the rest, so it starts from there without a
    // jump and repeats smoothly.
    static const auto swing = std::make_shared<const Clip>(
        Clip(2, true).turn({{0, 45}, {0.5f, steep}, {1.5f, flat}, {2, 45}}, "Barrel"));
    Object& cannon = make_at("Cannon", place);
    Object& barrel = make_at("Barrel", axle, &cannon);
    add_sprite(barrel, "Look", {0.25f, 0}, picture("barrel"), 1.75f, thing_order + 11);
    // One order below the barrel, so the barrel covers the part of the head that is inside. It is
    // hidden at first, and PA_Canon gets hold of it below.
    Sprite& head = add_sprite(barrel, "PenguinHead", {1.26f, 0}, picture("head"), 0.8f, thing_order + 10);
    head.object().transform().set_local_degrees({0, 0, -90});
    head.object().set_active(false);
    add_sprite(cannon, "Carriage", {0, -0.08f}, picture("carriage"), 1.15f, thing_order + 12);
    CircleCollider2& mouth = cannon.add<CircleCollider2>([](CircleCollider2& circle) {
        circle.radius = 0.5f;
        circle.offset = {0, 0.1f};
        circle.trigger = true;
    });
    cannon.add<PA_Canon>([&](PA_Canon& canon) {
        canon.coll1 = mouth;
        // As a child of the barrel it turns along, and its place counts from the axle. At 45
        // degrees it is about 0.67 to the right of the cannon's middle and 0.35 + 0.67 = 1.02
        // above it.
        canon.FirePoint = make_at("FirePoint", muzzle, &barrel);
        canon.penguinHead = head.object();
    });
    cannon.add<Animator>()
        .state("Rest", rest)
        .state("Rotate", swing)
        .on_switch("Rotate", true, "Rotate", "Rest")
        .on_switch("Rotate", false, "Rest", "Rotate")
        .start_in("Rest");
}

void make_bridge(const Thing& thing, int world) {
    constexpr float thick = 0.35f;
    static const auto rest = std::make_shared<const Clip>(Clip(0.1f).turn({{0, 0}}, "Look"));
    static const auto shake =
        std::make_shared<const Clip>(Clip(0.12f, true).turn({{0, -3}, {0.06f, 3}, {0.12f, -3}}, "Look"));
    Object& bridge = make_seen("Bridge", thing.middle, "bridge_" + std::to_string(world), thing.size.x,
                               thing_order, {0, 0.56f});
    // make_seen puts the pivot at the foot; here it moves to the upper edge, so the planks hang
    // from 0.56 and shake about the middle of that edge.
    bridge.at("Look").need<Sprite>().pivot = {0.5f, 1};
    bridge.set_tag(tags::bridge);
    bridge.set_layer(ground_layer);
    bridge.add<Body2>([](Body2& body) {
        body.type = BodyType::fixed;
        body.turns = false;
    });
    bridge.add<BoxCollider2>([&](BoxCollider2& planks) {
        planks.size = {thing.size.x, thick};
        // The planks reach from 0.15 to 0.5, which puts their surface half a unit above the
        // middle, as with a cell of ground.
        planks.offset = {0, 0.5f - thick / 2};
        planks.material.friction = 0;
    });
    // A thin strip from 0.5 to 0.7, right on top of the planks: it notices what is on the bridge,
    // not what passes beneath.
    add_trigger(bridge, {thing.size.x - 0.2f, 0.2f}, {0, 0.6f});
    bridge.add<PA_Bridge>();
    bridge.add<Animator>()
        .state("Rest", rest)
        .state("Shake", shake)
        .on_trigger("Shake", "Shake")
        .start_in("Rest");
}

void make_puddle(const Thing& thing) {
    Object& puddle = make_seen("Puddle", thing.middle, "puddle", thing.size.x, thing_order + 9, {0, -0.72f});
    // A puddle 3 wide has a trigger of 2.6, so its outer 0.2 at each end does nothing.
    add_trigger(puddle, {thing.size.x - 0.4f, 0.3f}, {0, -0.35f});
    puddle.add<PA_Box>();
}

/// Solid, and deadly.
Object& make_enemy(const char* name, vec2 place, vec2 size, vec2 offset) {
    Object& object = make_at(name, place);
    object.set_tag(tags::enemy);
    // This collider is no trigger, so running into it is reported as a contact and not as a
    // trigger entered.
    object.add<BoxCollider2>([&](BoxCollider2& box) {
        box.size = size;
        box.offset = offset;
        box.material.friction = 0;
    });
    return object;
}

void make_spikes(vec2 place, int world) {
    // The box is 0.62 wide under a picture of 1, so the outermost spikes can be brushed without
    // harm.
    Object& spikes = make_enemy("Spikes", place, {0.62f, 0.55f}, {0, -0.22f});
    add_sprite(spikes, "Look", {0, -0.56f}, picture("spikes_" + std::to_string(world)), 1, thing_order + 1)
        .pivot = {0.5f, 0};
}

/// They reach down to what a sliding penguin passes under, and higher than it can jump.
void make_icicles(vec2 place, int world) {
    constexpr float low = -0.72f, height = 3.7f;
    // The offset is the middle of the box: -0.72 + 1.85 = 1.13, so it reaches from -0.72 up to
    // 2.98. The picture's foot hangs 0.03 lower.
    Object& icicles = make_enemy("Icicles", place, {0.7f, height}, {0, low + height / 2});
    add_sprite(icicles, "Look", {0, low - 0.03f}, picture("icicles_" + std::to_string(world)), 1.35f,
               thing_order + 1)
        .pivot = {0.5f, 0};
}

void make_pillar(const Thing& thing, int world) {
    Object& pillar = make_enemy("Pillar", thing.middle, {0.7f, thing.size.y - 0.1f}, {0, 0});
    Sprite& look =
        add_sprite(pillar, "Look", {0, 0}, picture("pillar_" + std::to_string(world)), 1, thing_order + 1);
    look.size = {1, thing.size.y};
    look.fill = Sprite::Fill::nine_slice;
    // The upper and lower 60 pixels keep their shape, at this scale about 0.47 units each, and
    // only the part between them stretches with the height.
    look.border = {0, 60, 0, 60};
    look.border_scale = 1.0f / 128;
}

void make_ceiling(const Thing& thing) {
    constexpr float cloud = 2;
    Object& ceiling = make_at("Ceiling", thing.middle);
    // On the ground's layer it counts as something to stand on, like the ground itself.
    ceiling.set_layer(ground_layer);
    ceiling.add<EdgeCollider2>([&](EdgeCollider2& edge) {
        edge.points = {{-thing.size.x / 2, 0}, {thing.size.x / 2, 0}};
        edge.material.friction = 0;
    });
    // A ceiling 6 wide gets clouds at -2, 0 and 2. Each is 2.5 wide, so neighbours overlap by 0.5
    // and leave no gap.
    for (float x = cloud / 2; x <= thing.size.x; x += cloud)
        add_sprite(ceiling, "Cloud", {x - thing.size.x / 2, 0.16f}, picture("cloud"), cloud * 1.25f,
                   thing_order - 3);
}

void make_checkpoint(vec2 place) {
    static const auto lowered = std::make_shared<const Clip>(Clip(0.1f).y({{0, 0.15f}}, "Flag"));
    // It starts from the height of the lowered flag, and the easing carries it a little past the
    // top before it settles.
    static const auto raised =
        std::make_shared<const Clip>(Clip(0.5f).y({{0, 0.15f}, {0.5f, 1.35f, ease::out_back}}, "Flag"));
    Object& flag = make_seen("CheckPoint", place, "pole", 0.5f, thing_order - 1, {0, -0.52f});
    add_sprite(flag, "Flag", {0.06f, 0.15f}, picture("flag"), 0.95f, thing_order).pivot = {0, 0.5f};
    // The strip reaches from -0.5 to 7.5, so flying over the checkpoint counts as well.
    add_trigger(flag, {0.5f, 8}, {0, 3.5f});
    flag.add<PA_CheckPoint>();
    flag.add<Animator>()
        .state("Lowered", lowered)
        .state("Raised", raised)
        .on_trigger("Raise", "Raised")
        .start_in("Lowered");
}

void make_castle(vec2 place, int world) {
    // Rolled up behind the arch.
    static const auto unroll = [](Object& door, float share) {
        constexpr float top = 1.4f, height = 1.95f;
        door.transform().set_local_scale({1, share, 1});
        // The middle sinks by half of what unrolls, which holds the upper edge at 1.4: a share of
        // 0.1 puts it at about 1.3, the full door at 0.425.
        door.transform().set_local_position({0, top - share * height / 2, 0});
    };
    // A single key holds the door at a tenth of its length, where the closing clip takes over.
    static const auto open = std::make_shared<const Clip>(Clip(0.1f).value({{0, 0.1f}}, unroll, "Door"));
    static const auto close = std::make_shared<const Clip>(
        Clip(0.4f).value({{0, 0.1f}, {0.4f, 1, ease::out_bounce}}, unroll, "Door"));
    Object& castle =
        make_seen("Castle", place, "castle_" + std::to_string(world), 5.2f, thing_order - 3, {0, -0.55f});
    // Light, gate, door and castle have rising orders, so the door drops in front of the gateway
    // and behind the arch.
    Sprite& gate = add_sprite(castle, "Gate", {0, -0.5f}, picture("gate"), 1.5f, thing_order - 5);
    gate.pivot = {0.5f, 0};
    add_sprite(castle, "Door", {0, 0}, picture("door"), 1.5f, thing_order - 4);
    Sprite& light = add_sprite(castle, "Light", {0, 1.4f}, picture("shine"), 9, thing_order - 6);
    light.object().add<PA_RotateAround>();
    light.object().set_active(false);
    // From -0.5 to 8.5, so that whoever arrives in the air is noticed too.
    add_trigger(castle, {0.6f, 9}, {0.1f, 4});
    castle.add<PA_Castle>().Light = light.object();
    castle.add<Animator>()
        .state("Open", open)
        .state("Closed", close)
        .on_trigger("Close", "Closed")
        .start_in("Open");
}

}  // namespace

Object& make_at(const std::string& name, vec2 place, Object* parent) {
    Object& object = Object::make(name, parent);
    // The place counts from the parent if there is one, otherwise it is a place in the world.
    object.transform().set_local_position({place, 0});
    return object;
}

Object& make_seen(const std::string& name, vec2 place, const std::string& shown, float width, int above,
                  vec2 offset) {
    Object& object = make_at(name, place);
    // With the pivot at the foot, the offset says where the picture's lower edge goes, whatever
    // its height. Clips depend on the name "Look".
    add_sprite(object, "Look", offset, picture(shown), width, above).pivot = {0.5f, 0};
    return object;
}

void take_away(Object& thing) {
    // Switched off before destroy is called, so it is out of play whenever that takes effect.
    thing.set_active(false);
    destroy(thing);
}

void make_thing(const Thing& thing, int world) {
    const vec2 place = thing.middle;
    switch (thing.sign) {
        case sign::star:
            make_collectable(place, tags::star, "star", 0.82f).add<PA_Star>();
            return;
        case sign::fruit: {
            // The fruit changes every seven columns, so a row of neighbours looks alike: x 20
            // gives 20 / 7 = 2 and "fruit_3", and from x 28 it starts again with "fruit_1". A
            // negative x could give a negative index.
            constexpr const char* fruit[] = {"fruit_1", "fruit_2", "fruit_3", "fruit_4"};
            make_collectable(place, tags::fruit, fruit[static_cast<int>(place.x) / 7 % 4], 0.98f);
            return;
        }
        case sign::bullets:
            return make_pickup(place, tags::bullet, "snowballs");
        case sign::magnet:
            return make_pickup(place, tags::magnet, "magnet");
        case sign::jetpack:
            return make_gate(thing, tags::jetpack, "jetpack");
        case sign::boost:
            return make_gate(thing, tags::boost, "boost");
        case sign::spring:
            return make_spring(thing);
        case sign::cannon:
            return make_cannon(place);
        case sign::bridge:
            return make_bridge(thing, world);
        case sign::puddle:
            return make_puddle(thing);
        case sign::spikes:
            return make_spikes(place, world);
        case sign::icicles:
            return make_icicles(place, world);
        case sign::pillar:
            return make_pillar(thing, world);
        case sign::ceiling:
            return make_ceiling(thing);
        case sign::checkpoint:
            return make_checkpoint(place);
        case sign::castle:
            return make_castle(place, world);
        default:
            // Every sign without a case above ends up here, so a new kind of thing needs its own
            // case.
            return make_monster(thing, world);
    }
}

}  // namespace vt::penguin
