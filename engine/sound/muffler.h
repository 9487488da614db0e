#pragma once

#include "engine/scene/component.h"

namespace vt {

/// Muffles all sound, as behind a wall, while a game waits or pauses. Everything is heard clearly again when
/// it is disabled, and so at the latest when its scene ends.
class Muffler : public Component {
  public:
    /// Fades to clear (0) or muffled (1) in real time.
    void fade(float muffled, float seconds);

    void on_disabled() override;

  private:
    void apply(float muffled);

    float muffled_ = 0;
};

}  // namespace vt
