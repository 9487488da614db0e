#pragma once

#include <memory>
#include <vector>

#include "engine/motion/clip.h"
#include "engine/scene/object.h"

namespace vt::coin_bubble {

/// Plays an intro, then the idle clip, and others from time to time.
class DBXIdleAnimation : public Component {
  public:
    std::shared_ptr<const Clip> firstAnimation;
    std::shared_ptr<const Clip> idleAnimation;
    std::vector<std::shared_ptr<const Clip>> randomAnimations;
    vec2 randomAnimationDelay{3, 10};

    void on_started() override;

  private:
    Sequence play_all();
};

}  // namespace vt::coin_bubble
