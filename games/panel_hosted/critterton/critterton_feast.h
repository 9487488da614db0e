// What a level ends with: all that were caught in it jump up and call; and the parade at the end of a run.
#pragma once

#include <vector>

#include "engine/draw/picture.h"
#include "engine/scene/object.h"
#include "games/panel_hosted/critterton/critterton_player.h"

namespace vt::critterton {

constexpr float feast_seconds = 3.2f;

/// Holds all guests, who are gone after `feast_seconds`.
Object& hold_feast(const std::vector<Guest>& guests, float side);

/// All of them march past, from the right to the left, and are gone after `parade_seconds`.
constexpr float parade_seconds = 9;
void hold_parade(const std::vector<Guest>& guests, float side);

/// A small crown on a child of its own, above what has that side.
Object& add_crown(Object& wearer, float side, int order);

}  // namespace vt::critterton
