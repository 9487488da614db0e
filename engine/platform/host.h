#pragma once

#include <string>
#include <vector>

namespace vt {

/// The application that embeds the system, as the system calls it.
class Host {
  public:
    virtual ~Host() = default;
    /// Calls a method of the host with text arguments; throws when the host can't take the call.
    virtual void call(const std::string& method, const std::vector<std::string>& arguments) = 0;

    /// The host in place; calls to none throw too.
    static Host& current();
    /// Puts a host in place for as long as it lives; null: none.
    static void set_current(Host* host);
};

}  // namespace vt
