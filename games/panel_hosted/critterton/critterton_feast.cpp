/*
 * Stages the caught guests as sprites in front of the camera, in a row that jumps up or in a march
 * across the view. Both ways get their guests from invite, which sets the time of their removal at
 * once, so callers have nothing to clean up. Chained tweens do the rest, each starting the next
 * step when it ends.
 */
#include "games/panel_hosted/critterton/critterton_feast.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt::critterton {
namespace {

constexpr float between = 0.16f;     // seconds from one guest to the next
constexpr float level_line = -1.2f;  // where they stand, from the middle of the view
constexpr float parade_line = -2.3f;
constexpr int feast_order = 12;

void jump(Object& guest, const Guest& who, float side, float wait) {
    const float below = -Camera::main()->half_extent().y - side;
    // A whole side beneath the lower edge: with a half height of 5 and a side of 2 the guest waits
    // at -7, out of view.
    guest.transform().set_local_position({guest.transform().local_position().x, below, 0});
    // `who` is copied, because the caller's list may be gone before the delay is over.
    move_y_to(guest, level_line, 0.4f).ease(ease::out_back).delay(wait).then([&guest, who] {
        hub::play(who.kind.call, 0.7f, who.kind.pitch);
        move_y_to(guest, level_line + 0.5f, 0.22f).ease(ease::out_quad).repeat(6, true).then([&guest] {
            move_y_to(guest, -2 * Camera::main()->half_extent().y, 0.6f).ease(ease::in_back);
        });
    });
}

Object& invite(const Guest& who, float size, float seconds) {
    Object& guest = Object::make("Guest");
    destroy(guest, seconds);
    add_sprite(guest, who.picture, size, feast_order).tint = who.tint();
    if (who.golden) add_crown(guest, size, feast_order).transform().set_local_position({0, size / 2, 0});
    return guest;
}

}  // namespace

Object& add_crown(Object& wearer, float side, int order) {
    Object& crown =
        add_sprite(wearer, "Crown", {0, 0}, hub::picture("critterton", "crown"), 0.5f * side, order).object();
    crown.add<Particles>([side, order](Particles& sparks) {
        sparks.rate = 7;
        // One above the crown, so that the sparks are drawn over it.
        sparks.order_in_layer = order + 1;
        sparks.look = {.life = {0.6f, 1.1f},
                       .speed = {0.2f, 0.9f},
                       .size = {0.12f, 0.3f},
                       .colors = {look::spark, Color::white},
                       .area = {side, side, 0},
                       .gravity = vec3(0)};
    });
    return crown;
}

Object& hold_feast(const std::vector<Guest>& guests, float side) {
    Object& feast = Object::make("Feast");
    destroy(feast, feast_seconds);
    const auto count = static_cast<float>(guests.size());
    // Many guests move closer and shrink to fit. With side 2 and a half width of 5, four guests
    // keep a gap of 2.3, while eight get 10 / 8.2 = 1.22, which is then their size too.
    const float gap = std::min(1.15f * side, 2 * Camera::main()->half_extent().x / (count + 0.2f));
    const float size = std::min(side, gap);
    for (int i = 0; const Guest& who : guests) {
        Object& guest = invite(who, size, feast_seconds);
        guest.set_parent(&feast, false);
        // Centres the row: four guests with a gap of 2.3 stand from -3.45 to 3.45.
        const float place = (static_cast<float>(i) - (count - 1) / 2) * gap;
        guest.transform().set_local_position({place, 0, 0});
        jump(guest, who, size, static_cast<float>(i++) * between);
    }
    return feast;
}

void hold_parade(const std::vector<Guest>& guests, float side) {
    const float edge = Camera::main()->half_extent().x + side;
    const float gap = 1.05f * side;
    // Counts one gap more than the last guest has to walk, so that it is out of view before it is
    // destroyed. With edge 7, gap 2.1 and ten guests the speed is 35 / 9 = 3.89, and the last one
    // needs 32.9 / 3.89 = 8.46 of the 9 seconds.
    const float speed = (2 * edge + gap * static_cast<float>(guests.size())) / parade_seconds;
    for (int i = 0; const Guest& who : guests) {
        Object& guest = invite(who, side, parade_seconds);
        const float start = edge + gap * static_cast<float>(i++);
        guest.transform().set_local_position({start, parade_line, 0});
        // The march is split at the middle of the view, where the guest calls. Both legs take
        // their time from the same speed, so the guests stay in order.
        move_x_to(guest, 0, start / speed).then([&guest, who, edge, speed] {
            hub::play(who.kind.call, 0.5f, who.kind.pitch);
            move_x_to(guest, -edge, edge / speed);
        });
        // This bobbing has no end of its own; it lasts until the guest is destroyed.
        move_y_to(guest, parade_line + 0.4f, 0.2f).ease(ease::out_quad).repeat(-1, true);
    }
}

}  // namespace vt::critterton
