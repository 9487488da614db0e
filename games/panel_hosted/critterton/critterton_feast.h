// What a level ends with: all that were caught in it jump up and call, below the album of the golden ones.
#pragma once

#include <memory>
#include <vector>

#include "engine/draw/picture.h"
#include "engine/scene/object.h"
#include "games/panel_hosted/critterton/critterton_player.h"

namespace vt::critterton {

struct Guest {
    std::shared_ptr<const Picture> picture;
    Kind kind;
    bool golden = false;
};

constexpr float feast_seconds = 3.2f;

/// The golden animals of a set that were ever caught; kept from run to run.
class Album {
  public:
    explicit Album(int set = 0);
    bool has(int animal) const { return caught_ >> animal & 1; }
    int count() const;
    void add(int animal);
    /// Shows all of the set on the upper part of a canvas, those that are still missing as shadows.
    Object& show(Object& canvas) const;

  private:
    int set_;
    int caught_;
};

/// The picture of an animal of the set.
std::shared_ptr<const Picture> animal_picture(int set, int animal);

/// They are gone after `feast_seconds`.
void hold_feast(const std::vector<Guest>& guests, float side);

/// A small crown on a child of its own, above what has that side.
Object& add_crown(Object& wearer, float side, int order);

}  // namespace vt::critterton
