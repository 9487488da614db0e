#pragma once

#include "engine/draw/sprite.h"
#include "engine/scene/object.h"

namespace vt::coin_bubble {

class FZKGameController;

/// A bubble: each hit makes it smaller and adds its twin, until it is too small to be seen.
class FZKBubble : public Component {
  public:
    float splitSizeChange = -0.1f;
    float minimumSize = 0.3f;
    float bounceUp = 10;
    float bounceRight = 5;
    Ref<Sprite> sprite;
    Ref<Sprite> Glosssprite;

    void Split();
    void on_started() override;
    void on_frame() override;

  private:
    static inline Ref<FZKGameController> gameController;
};

/// A block of the floor: breaks under the bubble that it throws back.
struct FZKBlock : Component {
    void on_enabled() override;
    void on_contact_enter(const Contact& contact) override;
};

/// Splits the first bubble that it meets.
struct FZKShot : Component {
    void on_trigger_enter(const Contact& contact) override;
};

}  // namespace vt::coin_bubble
