#pragma once

#include <array>
#include <functional>

#include "engine/scene/component.h"

namespace vt::brain {

/// How full the bar is when each star goes.
inline constexpr std::array star_limits{0.8f, 0.64f, 0.48f, 0.32f, 0.01f};

/// Runs out during a level and takes a star at each limit. Its object shows it as progress.
class BrainGamesTimeBar : public Component {
  public:
    /// Takes a star from the player; false when there is none left.
    std::function<bool()> take_star;

    void ResetScrollBar();
    void StartScrollBar() { running_ = true; }
    /// Keeps what is left.
    void StopScrollBar() { running_ = false; }

    void on_started() override { ResetScrollBar(); }
    void on_frame() override;

  private:
    float left_ = 1;
    std::size_t stars_taken_ = 0;
    bool running_ = false;
};

}  // namespace vt::brain
