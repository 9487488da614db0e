#pragma once

#include <memory>

#include "engine/motion/animator.h"
#include "engine/ui/image.h"
#include "games/common/singleton_component.h"

namespace vt::box_tunnel {

/// A short flash over the whole screen, or around its edges.
class zr_Showwave : public SingletonComponent<zr_Showwave> {
  public:
    enum class Type { Vignette, Full };
    std::shared_ptr<const Picture> Vignette;

    void Play(std::string_view name, const Color& color, Type type) {
        Image& image = need<Image>();
        image.tint = color.with_alpha(0);
        image.picture = type == Type::Vignette ? Vignette : nullptr;
        need<Animator>().play(name);
    }
};

}  // namespace vt::box_tunnel
