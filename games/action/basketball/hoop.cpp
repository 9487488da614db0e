/*
 * Builds a hoop from four picture layers, two round colliders for the ends of the ring and a
 * trigger below it, and swings its nets. The object's origin is the middle of the ring, and the
 * parts are placed from it. on_created() keeps the two nets, which swish() later stretches.
 */
#include "games/action/basketball/hoop.h"

#include <cmath>

#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "hub/game.h"

namespace vt::basketball {
namespace {

constexpr float opening = 2.4f;
constexpr float ring_radius = 0.06f;  // of its cross-section
constexpr float zone_depth = 0.35f;

// All layers have the same frame.
constexpr float frame_width = 3;
constexpr vec2 ring_in_frame{0.5f, 100 / 270.0f};

Object& add_layer(Object& hoop, const char* name, Order order) {
    Sprite& layer = add_sprite(hoop, name, {0, 0}, picture(name), frame_width, order);
    // With the ring's middle as pivot the layers line up, and a net that is stretched stays
    // hanging from the ring.
    layer.pivot = ring_in_frame;
    return layer.object();
}

}  // namespace

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("basketball", name);
}

void Hoop::on_created() {
    add_layer(object(), "hoop_back", board_order);
    nets_ = {add_layer(object(), "net_back", back_net_order),
             add_layer(object(), "net_front", front_net_order)};
    add_layer(object(), "rim_front", ring_order);

    // Without friction: a ball's spin would kick it off the ring.
    for (const float side : {-1.0f, 1.0f})
        object().add<CircleCollider2>([&](CircleCollider2& ring) {
            ring.radius = ring_radius;
            // The radius is added to keep the whole opening free: centres at 1.26, inner edges at
            // 1.2.
            ring.offset = {side * (opening / 2 + ring_radius), 0};
            ring.material = {.friction = 0, .bounce = 0.4f};
        });
    Object& zone = Object::make("Success", object());
    zone.set_tag(tags::success);
    zone.transform().set_local_position({0, -zone_depth, 0});
    add_trigger(zone, {opening / 2, 0.1f});
}

void Hoop::swish() {
    constexpr float swings = 2.5f;
    change_value(
        *this, 0, 1, 0.8f,
        [this](float share) {
            // Two and a half swings that die away: at a share of 0.1 the net is 1.315 long and
            // 0.895 wide, at 1 it has its own size again.
            const float longer = 0.35f * (1 - share) * std::sin(share * swings * 6.2832f);
            for (const auto& net : nets_) net->transform().set_local_scale({1 - longer / 3, 1 + longer, 1});
        },
        "net");
}

}  // namespace vt::basketball
