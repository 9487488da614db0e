#pragma once

#include "engine/physics/contact.h"
#include "engine/scene/layers.h"

namespace vt::penguin {

/// What the penguin, its magnet and its bullets know things by.
namespace tags {

inline constexpr const char* player = "Player";
inline constexpr const char* monster = "Monster";  // what a thrown bullet destroys
inline constexpr const char* enemy = "Enemy";      // what kills whoever runs into it
inline constexpr const char* fruit = "Fruit";
inline constexpr const char* bullet = "Bullet";  // those to pick up, not a thrown one
inline constexpr const char* magnet = "Magnet";  // the pickup, not its field
inline constexpr const char* star = "Star";
inline constexpr const char* bridge = "Bridge";
inline constexpr const char* jetpack = "JetPack";
inline constexpr const char* boost = "SpeedBoost";

}  // namespace tags

inline bool is_penguin(const Contact& contact) {
    return contact.other.tag() == tags::player;
}

/// What one can stand on, who passes through whom.
inline constexpr int ground_layer = layers::first_free;
inline constexpr int monster_layer = layers::first_free + 1;
inline constexpr int leaping_layer = layers::first_free + 2;  // through the ground, too
inline constexpr int thrown_layer = layers::first_free + 3;

}  // namespace vt::penguin
