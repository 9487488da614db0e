#pragma once

#include "engine/draw/color.h"
#include "engine/scene/object.h"
#include "games/chrome_hosted/helicopter/levels.h"
#include "games/chrome_hosted/helicopter/upgrades.h"

/// The things that come and go in the air and on the ground: how they look, how large and how strong they
/// are.
namespace vt::helicopter {

/// From back to front.
enum Order {
    ground_order,
    tower_order,
    thing_order,
    enemy_order,
    shot_order,
    coin_order,
    player_order,
    bar_order
};

Object& make_shot(const Weapon& weapon, const char* tag);
Object& make_enemy_bullet();
Object& make_rocket();
Object& make_coin();

Object& make_enemy(EnemyKind kind);
Object& make_tower(float x);
/// The parent of a boss, which dances with it.
Object& make_normal_boss();
Object& make_normal_boss_2();
Object& make_big_boss();

Object& make_mine(float x);
Object& make_coin_group(int number, float x);
Object& make_parachutist();

/// Adds a child that shows one of the game's pictures.
Object& add_picture(Object& parent, const char* name, const char* picture, float width, int order,
                    vec2 place = vec2(0));

/// Puffs that drift off to the left and upwards.
void add_smoke(Object& object, float rate, const Color& color, int order);

}  // namespace vt::helicopter
