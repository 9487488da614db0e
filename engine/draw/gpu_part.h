#pragma once

#include <cstdint>
#include <functional>
#include <vector>

namespace vt {

using PixelBytes = std::vector<std::uint8_t>;

/// What an object has on the GPU. A phone may take all of that from an application in the
/// background: then it is made again, in the order in which it was first made. Declare it after the members
/// that it needs.
class GpuPart {
  public:
    /// Runs `make` at once, and again in every new context, where `fill` puts the content back: what nothing
    /// else can give is copied by `read` before; without that, `fill` gets no copy and fetches it itself.
    explicit GpuPart(std::function<void()> make, std::function<PixelBytes()> read = {},
                     std::function<void(const PixelBytes&)> fill = {});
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
    std::function<PixelBytes()> read_;
    std::function<void(const PixelBytes&)> fill_;
    PixelBytes copy_;
    GpuPart* before_;
    GpuPart* after_ = nullptr;
};

}  // namespace vt
