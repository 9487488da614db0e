#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/bundle.h"

namespace vt {

/// All pictures of a bundle, in the byte order of their names. Each is decoded when it is first asked for, so
/// that a large set neither halts a game nor fills the memory.
class PictureSet {
  public:
    explicit PictureSet(std::shared_ptr<Bundle> bundle);
    /// Of one picture.
    explicit PictureSet(std::shared_ptr<const Picture> picture) { pictures_.push_back({"", picture}); }
    PictureSet() = default;

    int size() const { return static_cast<int>(pictures_.size()); }
    /// `small`: at half its size, for where many are shown at once; the first call decides. None when it is
    /// damaged.
    std::shared_ptr<const Picture> at(int place, bool small = false);

  private:
    struct Item {
        std::string name;
        std::shared_ptr<const Picture> picture;
    };
    std::shared_ptr<Bundle> bundle_;
    std::vector<Item> pictures_;
};

}  // namespace vt
