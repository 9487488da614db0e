#pragma once

#include "app/options.h"
#include "engine/platform/host.h"

namespace vt {

/// Plays the host's part on a desktop: prints each call on a line, the method and a JSON array of its
/// arguments.
class StandInHost : public Host {
  public:
    StandInHost() { set_current(this); }
    ~StandInHost() override { set_current(nullptr); }
    void call(const std::string& method, const std::vector<std::string>& arguments) override;

    /// The configuration message for a run, with a leaderboard of ten.
    static std::string configuration(const Options& options);
};

}  // namespace vt
