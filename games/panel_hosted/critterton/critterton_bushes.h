// Hide and seek: whoever hides comes up in one bush, ducks, and comes up in another.
#pragma once

#include <vector>

#include "games/panel_hosted/critterton/critterton_player.h"
#include "games/panel_hosted/critterton/critterton_rules.h"

namespace vt::critterton {

class Bushes : public Component {
  public:
    Ref<Object> window;    // nobody comes up below it
    float seconds = 2.6f;  // they stay up

    /// Side: of the animals.
    void grow(int count, const Field& field, float side);
    void clear();
    /// They hide now, and come up a moment later.
    void hide(std::vector<Ref<CrittertonPlayer>> hiders);
    /// A place for the window without a bush.
    vec2 clearing(const Field& field) const;
    /// Shakes the one that lies there.
    bool rustle(vec2 place);

    void on_frame() override;

  private:
    void deal();

    std::vector<Ref<Object>> bushes_;
    std::vector<Ref<CrittertonPlayer>> hiders_;
    float side_ = 1;
    float time_ = 0;
};

}  // namespace vt::critterton
