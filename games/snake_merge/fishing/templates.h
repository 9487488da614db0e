#pragma once

#include "games/snake_merge/fishing/rope.h"

namespace vt::fishing {

/// From back to front.
enum Order {
    ground,
    bubble_order,
    rope_order,
    fish_order,
    hooked_order,
    hook_order,
    black_order,
    bones_order,
    kelp_order,
    boat_order,
    surface_order
};

/// By these, what touches knows what it has touched.
namespace tags {
constexpr const char* fish = "Fish";
constexpr const char* hooked_fish = "Fish2";
constexpr const char* black_fish = "BlackFish";
constexpr const char* boat = "Player";
}  // namespace tags

constexpr float surface_height = 2.5f;

std::shared_ptr<const Picture> picture(const std::string& name);

// What comes into the water and goes again.
Object& make_fish(vec2 place, float top_speed);
Object& make_hooked_fish(FishingTarget& hook, vec2 place, int num);
Object& make_black_fish(std::string name, vec2 place);
Object& make_bubble(vec2 place, float size);
Object& make_bones(vec2 place);

/// The caught fish leaps into the boat, which feels it, and is gone.
void leap_aboard(Object& fish, Object& boat);

}  // namespace vt::fishing
