#pragma once

#include <string>

#include "app/frame_stats.h"
#include "app/hand.h"
#include "app/lines.h"
#include "app/options.h"
#include "app/stand_in_host.h"
#include "engine/engine.h"

namespace vt {

/// The desktop program: the system with a stand-in for its host, in a window or without a display.
class Program {
  public:
    explicit Program(Options options);
    /// Runs until it is told to end; the process's exit code.
    int run();

    /// Frames of the length that was asked for, as fast as the machine can.
    void frames(int count);
    void frame(double seconds);
    int frame_rate() const { return options_.frame_rate; }
    void quit() { engine_.quit(); }
    bool quitting() const { return engine_.quitting(); }
    Hand& hand() { return hand_; }
    FrameStats& stats() { return stats_; }

  private:
    void start_run();
    void take_line(const std::string& line);
    void take_message(const std::string& line);

    Options options_;
    StandInHost host_;
    Engine engine_;
    Hand hand_;
    FrameStats stats_;
    Lines lines_;
};

}  // namespace vt
