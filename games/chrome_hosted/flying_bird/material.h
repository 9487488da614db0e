#pragma once

#include <memory>
#include <vector>

#include "engine/draw/sprite.h"

namespace vt::flying_bird {

/// One look that many sprites share. Its main texture is cut into equal frames; each sprite shows one of
/// them.
class Material {
  public:
    explicit Material(int columns = 1, int rows = 1) : columns_(columns), rows_(rows) {}

    /// Counted from the top left, row by row.
    void show(Sprite& sprite, int frame = 0);
    void set_main_texture(const std::shared_ptr<const Picture>& picture);

  private:
    struct User {
        Ref<Sprite> sprite;
        int frame;
    };
    int columns_;
    int rows_;
    std::vector<std::shared_ptr<const Picture>> frames_;
    std::vector<User> users_;
};

}  // namespace vt::flying_bird
