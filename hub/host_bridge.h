#pragma once

#include <string>

#include "hub/singleton.h"

namespace vt {

/// Receives the host's messages and calls the host. Lives in the first scene; the first one survives scene
/// loads.
class GantryOrAndroid : public MonoSingleton<GantryOrAndroid> {
  public:
    void on_created() override;
    void on_frame() override;

    /// Hands a message of the host to the operation of that name. One that fails or that nobody knows is
    /// logged.
    static void receive(const std::string& message, const std::string& argument);

    /// Starts a run with the given game configuration (in run_start.cpp).
    void ReceiveGameConfigMessage(const std::string& Json);
    /// "0" pauses when the time scale is exactly 1, "1" resumes when it is exactly 0; all else changes
    /// nothing.
    void GameStopOrPlay(const std::string& str);
    /// Sends the play record to the host.
    void AndroidCommon(const std::string& str);
    /// Hands the acuity test's results to the host, which uploads them.
    static void gantryUploadAndroid(const std::string& str);

  private:
    int frames_of_run_ = 0;
    bool silenced_ = false;  // by the host's pause
};

}  // namespace vt
