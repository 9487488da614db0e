/*
 * Shows the bars of the board and animates what happens to them. make_bar builds an object with a
 * picture, a shadow and three hidden lights; callers then hold it, move it by rows or crack it,
 * and finish with break_away, explode or hang_below. Movement on the board is left to tweens,
 * while on_frame drives bars that have come loose, known by a gravity_ or spin_ other than zero.
 * The object stands on the left cell, so turning and scaling are done to the image and shadow
 * below it.
 */
#include "games/panel_hosted/sliding_bars/bar.h"

#include <cmath>
#include <string>

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/choice.h"
#include "hub/game.h"

namespace vt::sliding_bars {
namespace {

constexpr int bar_order = 10;  // the shadow lies one below
// High enough that the shadow of a held bar, at 19, still falls on the pictures of resting bars at
// 10.
constexpr int held_order = 20;
constexpr int lifted_order = 32;
constexpr int blast_order = 35;
constexpr float gravity = 9.8f * 6;
constexpr float gone_below = -7;

constexpr const char* skins[] = {"plain", "fruit", "animal", "sea"};
constexpr int looks = 4;  // of ordinary bars, in each skin

// Builds names such as bomb_2, or fruit_3_1 where a look is given; a negative look is left out.
std::shared_ptr<const Picture> picture_of(const char* what, int width, int look = -1) {
    std::string name = std::string(what) + "_" + std::to_string(width);
    if (look >= 0) name += "_" + std::to_string(look);
    return hub::picture("sliding_bars", name);
}

std::shared_ptr<const Picture> picture_of(const Bar& bar, int skin) {
    if (bar.kind == Kind::bomb) return picture_of("bomb", bar.width);
    if (bar.kind == Kind::stone) return picture_of("stone", bar.width);
    return picture_of(picked(skins, skin), bar.width, Random::range(0, looks));
}

/// Speeds up, and bounces a little at the end.
float anicurve(float t) {
    // Up to 0.75 the way grows with the square of t: at 0.375 a quarter of the fall is done. Then
    // the value dips to 0.94 at 0.875 and returns to 1, so the bar hops up by 6% of its fall and
    // still ends on its row.
    constexpr float landing = 0.75f, bounce = 0.06f;
    if (t < landing) return t * t / (landing * landing);
    return 1 - bounce * std::sin((t - landing) / (1 - landing) * 3.1415927f);
}

Sprite& add_picture(Object& bar, const char* name, vec2 size, int order) {
    // The object marks the middle of the left cell, so the picture moves right by half of the
    // remaining cells: by 1 for a width of 3.
    Sprite& sprite = Object::make(name, bar).add<Sprite>();
    sprite.transform().set_local_position({(size.x - 1) / 2, 0, 0});
    sprite.size = size;
    sprite.order_in_layer = order;
    return sprite;
}

void add_spark(Object& image, vec2 place, float rate) {
    Object& spark = Object::make("BombSpark", image);
    spark.transform().set_local_position({place, 0});
    Particles& particles = spark.add<Particles>();
    particles.order_in_layer = bar_order + 1;
    particles.rate = rate;
    particles.look = {.life = {0.2f, 0.4f},
                      .speed = {0.6f, 1.6f},
                      .size = {0.06f, 0.14f},
                      .color = Color::hex(0xffffff),
                      .end_color = Color::hex(0xffc02e, 0),
                      .gravity = {0, -3, 0}};
}

/// A frame of light around the bar; hidden at first.
Plate& add_light(Object& image, const char* name, int width, const Color& color) {
    Object& light = Object::make(name, image);
    Plate& plate = light.add<Plate>();
    plate.order_in_layer = bar_order + 1;
    plate.shape = {.size = {width + 0.12f, 1.12f}, .radius = 0.32f, .border = 0.13f};
    plate.set_color(color);
    light.set_active(false);
    return plate;
}

}  // namespace

void Plate::glow(bool on, float seconds) {
    object().set_active(on);
    if (!on) return;
    // An earlier pulse may have left the alpha low; each new one starts from full.
    set_color(color().with_alpha(1));
    fade_to(*this, 0.25f, seconds).ease(ease::in_out_sine).repeat(-1, true);
}

Barquell_BrokenEffect& make_bar(Object& parent, const Bar& bar, vec2 place, int skin) {
    Barquell_BrokenEffect* made = nullptr;
    build_asleep([&]() -> Object& {
        Object& object = Object::make("Bar" + std::to_string(bar.number), parent);
        made = &object.add<Barquell_BrokenEffect>();
        object.transform().set_local_position({place, 0});
        // Set here so that height() is right before the first rise or fall.
        made->height_ = place.y;
        made->number = bar.number;
        made->block_type = bar.width;
        const vec2 size{static_cast<float>(bar.width), 1};
        made->shadow = add_picture(object, "BlockShadow", size, bar_order - 1);
        made->image = add_picture(object, "BlockImage", size, bar_order);
        // One call serves both, since the look of an ordinary bar is random: a second call could
        // give the shadow another look than the image.
        made->image->picture = made->shadow->picture = picture_of(bar, skin);
        made->shadow->tint = Color(0, 0, 0, 0.4f);
        made->shadow->transform().move({0.12f, -0.16f, 0});
        made->shadow->object().set_active(false);
        Object& image = made->image->object();
        made->Tuto_light = add_light(image, "Tuto_light", bar.width, Color::white);
        made->BombEffect = add_light(image, "BombEffect", bar.width, Color::hex(0xffe27a));
        made->held_light = add_light(image, "HeldLight", bar.width, Color::white);
        made->held_light->order_in_layer = held_order + 1;
        // Measured from the image's middle: (width - 1) / 2 leads to the middle of the last cell,
        // so with a width of 2 the spark sits 0.67 to the right.
        if (bar.kind == Kind::bomb) add_spark(image, {(size.x - 1) / 2 + 0.17f, 0.24f}, 14);
        return object;
    });
    return *made;
}

Object& make_ghost(const Barquell_BrokenEffect& bar) {
    Object& ghost = Object::make("FakeBlock", bar.object().parent());
    ghost.transform().set_local_position(bar.transform().local_position());
    Sprite& image = add_picture(ghost, "BlockImage", bar.image->size, 2);
    // Taken from the bar itself, because picture_of could pick another look.
    image.picture = bar.image->picture;
    image.tint = Color::white.with_alpha(0.4f);
    return ghost;
}

void Barquell_BrokenEffect::on_frame() {
    // Both are zero while a bar belongs to the board, where tweens alone move it.
    if (gravity_ == 0 && spin_ == 0) return;
    const float step = Time::step();
    velocity_.y -= gravity_ * step;
    transform().move({velocity_ * step, 0});
    // Turning the object instead would swing the whole bar around its left cell.
    for (const auto& part : {image, shadow}) part->transform().turn({0, 0, spin_ * step});
    if (transform().position().y < gone_below) destroy(object());
}

void Barquell_BrokenEffect::hold(bool held) {
    image->order_in_layer = held ? held_order : bar_order;
    shadow->order_in_layer = held ? held_order - 1 : bar_order - 1;
    shadow->object().set_active(held);
    held_light->object().set_active(held);
    punch_scale(image->object(), 0.08f, 0.15f);
}

void Barquell_BrokenEffect::rise_to(float height) {
    // Changes at once, so height() already tells the goal while the tween is under way. fall_to
    // does the same.
    height_ = height;
    move_y_to(object(), height_, step_seconds).ease(ease::out_sine);
}

void Barquell_BrokenEffect::fall_to(int row) {
    height_ = row;
    move_y_to(object(), height_, step_seconds).ease(anicurve);
}

void Barquell_BrokenEffect::crack() {
    image->picture = picture_of("cracked", block_type);
    shake(image->object(), 0.12f, 0.3f);
    throw_particles(middle(), 14,
                    {.speed = {1.5f, 4},
                     .size = {0.08f, 0.2f},
                     .color = Color::hex(0xdfe5ee),
                     .area = {static_cast<float>(block_type), 0.6f, 0},
                     .gravity = {0, -14, 0}});
}

// What break_away and hang_below share. The shadow, otherwise shown only while a finger holds the
// bar, appears because the bar now floats above the board.
void Barquell_BrokenEffect::come_loose(int order) {
    BombEffect->glow(false);
    Tuto_light->glow(false);
    image->order_in_layer = order;
    shadow->order_in_layer = order - 1;
    shadow->object().set_active(true);
}

void Barquell_BrokenEffect::break_away(int order, float strongest) {
    come_loose(order);
    // Starting at 20 against a gravity of 58.8, a bar climbs for about 0.34 seconds and 3.4 units
    // before it drops.
    velocity_ = {Random::real(-4, 4), Random::real(20, strongest)};
    gravity_ = gravity;
    spin_ = Random::real(-360, 360);
    // This only hides the bar; its object lives on until on_frame finds it below gone_below.
    for (const auto& part : {image, shadow}) fade_to(*part, 0, 0.2f).delay(0.7f).ease(ease::out_quad);
}

void Barquell_BrokenEffect::explode() {
    BombEffect->glow(false);
    fade_to(*image, 0, 0.5f);
    scale_to(image->object(), 1.5f, 0.3f).ease(ease::out_quad);
    const Color fire = Color::hex(0xffe27a);
    throw_particles(middle(), 40,
                    {.life = {0.3f, 0.8f},
                     .speed = {2, 8},
                     .size = {0.25f, 0.7f},
                     .color = Color::white,
                     .end_color = Color::hex(0xff7a1e, 0),
                     .colors = {Color::white, fire, Color::hex(0x4a4452)},
                     .area = {static_cast<float>(block_type), 0.5f, 0},
                     .drag = 0.9f});
    // As a child of the image the flash takes on its growth too: at full scale its 2.2 units
    // become 3.3.
    Sprite& flash = Object::make("FxFire", image->object()).add<Sprite>();
    flash.picture = ui::icon_picture("explosion");
    flash.size = vec2(2.2f);
    flash.order_in_layer = blast_order;
    flash.transform().set_local_scale(0.3f);
    scale_to(flash.object(), 1, 0.25f).ease(ease::out_back);
    fade_to(flash, 0, 0.2f).delay(0.28f);
    // Leaves time for the effects on the object: the image fades for the whole 0.5 seconds, and
    // the flash is gone after 0.48.
    destroy(object(), 0.5f);
}

void Barquell_BrokenEffect::hang_below(vec3 magnet) {
    come_loose(lifted_order);
    // gravity_ and velocity_ stay zero, so on_frame only turns the parts, and the way towards the
    // magnet is left to the tween.
    spin_ = Random::real(-90, 90);
    // The magnet must be given in the coordinates of the bar's parent, as the local position is. A
    // bar at (2, 4) with a magnet at (4, 8) stops at (3, 6).
    move_to(object(), (transform().local_position() + magnet) / 2.0f, 0.8f).ease(ease::out_quad);
    for (const auto& part : {image, shadow}) scale_to(part->object(), 0.5f, 0.5f);
}

}  // namespace vt::sliding_bars
