/*
 * Builds the fish, bubbles and bones, and plays the jump into the boat. A caught fish passes
 * through three of these functions: make_fish picks its number, make_hooked_fish uses that number
 * for the matching picture, and leap_aboard takes the picture over for the jump. The tags set here
 * are what the trigger handlers of the fish and the hook go by.
 */
#include "games/snake_merge/fishing/templates.h"

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "games/common/rising_word.h"
#include "games/snake_merge/fishing/fish.h"
#include "games/snake_merge/fishing/water.h"
#include "hub/game.h"

namespace vt::fishing {
namespace {

// One number picks both a fish_ and a hooked_ picture, so the two series have to match.
constexpr int fish_kinds = 6;
constexpr int black_kinds = 3;

constexpr float fish_width = 1.05f;  // of the picture: the fish in it is 0.9 long
constexpr vec2 fish_body{0.8f, 0.4f};
constexpr vec2 mouth{0.11f, 0.46f};  // where it is in the picture, as shares
constexpr float black_width = 1.6f;
constexpr vec2 black_body{1.1f, 0.5f};

constexpr vec2 bucket{-1.2f, 3.5f};  // above the one in the boat
constexpr float leap_seconds = 0.4f;

Object& make_at(std::string name, vec2 place) {
    Object& object = Object::make(std::move(name));
    object.transform().set_local_position(vec3(place, 0));
    return object;
}

Rippling& add_rippling(Object& object, std::shared_ptr<const Picture> picture, float width, int order) {
    return object.add<Rippling>([&](Rippling& look) {
        look.picture = std::move(picture);
        look.width = width;
        look.order_in_layer = order;
    });
}

/// The jaws open and shut while it eats.
std::shared_ptr<const Clip> jaws(float seconds, std::vector<Key> open, std::vector<Key> shut) {
    // The names are those of the child objects that make_black_fish adds.
    return std::make_shared<const Clip>(
        Clip(seconds, true).shown(std::move(open), "Open").shown(std::move(shut), "Shut"));
}

}  // namespace

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("fishing", name);
}

Object& make_fish(vec2 place, float top_speed) {
    Object& object = make_at("Fish", place);
    object.set_tag(tags::fish);
    FishingFish& fish = object.add<FishingFish>();
    fish.drive.top = top_speed;
    fish.num = Random::range(0, fish_kinds);
    add_rippling(object, picture("fish_" + std::to_string(fish.num)), fish_width, fish_order);
    add_trigger(object, fish_body);
    return object;
}

Object& make_hooked_fish(FishingTarget& hook, vec2 place, int num) {
    Object& object = make_at("Fish2", place);
    object.set_tag(tags::hooked_fish);
    object.add<FishingFish2>().Target = hook;
    Rippling& look = add_rippling(object, picture("hooked_" + std::to_string(num)), fish_width, hooked_order);
    // The mouth becomes the origin, which FishingFish2 keeps on the hook, so the fish hangs and
    // turns by it.
    look.pivot = mouth;
    look.pace = 22;
    // The picture faces left, so the body lies to the right of the mouth: the trigger runs from 0
    // to 0.8.
    add_trigger(object, fish_body, {fish_body.x / 2, 0});
    throw_particles(vec3(place, 0), 7,
                    {.picture = picture("bubble"),
                     .life = {0.5f, 0.9f},
                     .speed = {0.6f, 1.6f},
                     .size = {0.1f, 0.24f},
                     .end_size = 1,
                     .gravity = {0, 3, 0},
                     .drag = 2});
    return object;
}

Object& make_black_fish(std::string name, vec2 place) {
    Object& object = make_at(std::move(name), place);
    object.set_tag(tags::black_fish);
    const std::string kind = "black_" + std::to_string(Random::range(0, black_kinds));
    // Both pictures ripple with one phase, so the body does not jump when the jaws switch.
    const float phase =
        add_rippling(Object::make("Open", object), picture(kind), black_width, black_order).phase;
    add_rippling(Object::make("Shut", object), picture(kind + "_shut"), black_width, black_order).phase =
        phase;
    add_trigger(object, black_body);
    // Swimming shows Open all the time. Eating loops over 0.4 seconds, Shut for the first 0.2 and
    // Open for the rest, so the two seconds of a meal hold five bites. FishingBlackfish sets the
    // Run switch.
    object.add<Animator>()
        .state("Swim", jaws(1, {{0, 1}}, {{0, 0}}))
        .state("Eat", jaws(0.4f, {{0, 0}, {0.2f, 1}}, {{0, 1}, {0.2f, 0}}))
        .start_in("Swim")
        .on_switch("Run", true, "Eat")
        .on_switch("Run", false, "Swim");
    object.add<FishingBlackfish>();
    return object;
}

Object& make_bubble(vec2 place, float size) {
    Object& object = make_at("Bubble", place);
    object.transform().set_local_scale(size);
    add_sprite(object, picture("bubble"), 0.5f, bubble_order);
    object.add<FishingGlobe>();
    return object;
}

Object& make_bones(vec2 place) {
    Object& object = make_at("Bone", place);
    add_sprite(object, picture("bones"), fish_width, bones_order);
    object.add<FishingBone>();
    return object;
}

void leap_aboard(Object& fish, Object& boat) {
    // A new object does the jump, because the caller destroys the hooked fish as soon as this
    // returns.
    Object& leaper = make_at("Leap", fish.transform().position());
    leaper.transform().set_local_degrees(fish.transform().degrees());
    add_rippling(leaper, fish.need<Rippling>().picture, fish_width, surface_order + 1);
    move_x_to(leaper, bucket.x, leap_seconds);
    move_y_to(leaper, bucket.y, leap_seconds).ease(ease::out_quad);
    turn_by(leaper, 200, leap_seconds);
    // The tweens last equally long, so removing the leaper here cuts none of them short. Both
    // references are to scene objects, not locals, so they can be used after this function
    // returns.
    scale_to(leaper, 0.4f, leap_seconds).ease(ease::in_quad).then([&leaper, &boat] {
        destroy(leaper);
        punch_scale(boat, 0.06f, 0.3f);
        raise_word(vec3(bucket, 0), "+1", {.way = {0, 0.7f}, .order_in_layer = surface_order + 1});
    });
    // The splash marks where it leaves the water: at the fish's x, but at the height of the
    // surface.
    throw_particles(vec3(fish.transform().position().x, surface_height, 0), 14,
                    {.life = {0.4f, 0.7f},
                     .speed = {2, 4},
                     .size = {0.08f, 0.18f},
                     .colors = {Color::white, Color::hex(0x9fe0ff)},
                     .spread = 100,
                     .gravity = {0, -9, 0}});
}

}  // namespace vt::fishing
