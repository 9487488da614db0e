#pragma once

#include <cstdint>
#include <functional>
#include <vector>

namespace vt {

/// What an object has on the graphics card. A phone may take all of that from an application in the
/// background: then it is made again, in the order in which it was first made. Declare it after the members
/// that it needs.
class CardPart {
  public:
    using Bytes = std::vector<std::uint8_t>;

    /// Runs `make` at once, without a copy, and again in every new context: with what `read` copied from the
    /// old one.
    explicit CardPart(std::function<void(const Bytes& copy)> make, std::function<Bytes()> read = {});
    ~CardPart();
    CardPart(const CardPart&) = delete;
    CardPart& operator=(const CardPart&) = delete;

    /// The application goes to the background, and its context may end: copies what only the card holds.
    static void copy_all();
    /// There is a new, empty context.
    static void make_all();
    /// The copies have served.
    static void drop_copies();

  private:
    std::function<void(const Bytes&)> make_;
    std::function<Bytes()> read_;
    Bytes copy_;
    CardPart* before_;
    CardPart* after_ = nullptr;
};

}  // namespace vt
