#pragma once

#include <optional>
#include <string>

namespace vt {

/// The lines of standard input.
class Lines {
  public:
    /// The next line; none when there is none yet (with `wait`: when the input has ended).
    std::optional<std::string> next(bool wait);

  private:
    std::string unread_;
    bool ended_ = false;
};

}  // namespace vt
