#pragma once

#include "engine/scene/object.h"

namespace vt {

/// Words of praise with their voices: "真好" to "不可思议". One pops up when something went well:
///
///     praise_ = add_praise(canvas);
///     praise_->cheer();
class Praise : public Component {
  public:
    static constexpr int kinds = 5;

    /// One of the first `choice` kinds, at random.
    void cheer(int choice = kinds);
};

/// One of their voices alone.
void praise_aloud();

/// Puts them on a canvas, at a place from its middle; hidden until the first.
Praise& add_praise(Object& canvas, vec2 place = {0, 120});

}  // namespace vt
