#pragma once

#include <functional>

#include "engine/draw/pixel_memory.h"

namespace vt {

/// What an object has on the GPU. A phone may take all of that from an application in the
/// background: then it is made again, in the order in which it was first made. Declare it after the members
/// that it needs.
class GpuPart {
  public:
    using Bytes = PixelBytes;

    /// Runs `make` at once, and again in every new context, where `fill` puts the content back: what nothing
    /// else can give is copied by `read` before; without that, `fill` gets no copy and fetches it itself.
    explicit GpuPart(std::function<void()> make, std::function<Bytes()> read = {},
                     std::function<void(const Bytes&)> fill = {});
    ~GpuPart();
    GpuPart(const GpuPart&) = delete;
    GpuPart& operator=(const GpuPart&) = delete;

    /// The application goes to the background, and its context may end: copies what only the GPU holds.
    static void copy_all();
    /// There is a new, empty context.
    static void make_all();
    /// The copies have served.
    static void drop_copies();

  private:
    std::function<void()> make_;
    std::function<Bytes()> read_;
    std::function<void(const Bytes&)> fill_;
    Bytes copy_;
    GpuPart* before_;
    GpuPart* after_ = nullptr;
};

}  // namespace vt
