#pragma once

#include <functional>

#include "engine/scene/object.h"

namespace vt {

/// "3, 2, 1" after a pause, in which thumbs find their places and eyes what comes next: a game that is
/// steered would crash if it went on at once. Comes by itself when the host lets the game go on, and when the
/// player is back in the application. Time stands still meanwhile.
///
///     add_resume_countdown(screen, [&game] { return game.flies(); });
class ResumeCountdown : public Component {
  public:
    std::function<bool()> needed;  // whether there is something to steer

    /// Ends with `then`, unless something else stops it for good.
    void begin(std::function<void()> then = {});

    void on_frame() override;
    void on_application_pause(bool paused) override;

  private:
    void hold(bool holds);
    Sequence count();

    Object& number() const { return object().at("Countdown"); }

    Ref<SequenceRun> counting_;
    std::function<void()> then_;
};

ResumeCountdown& add_resume_countdown(Object& screen, std::function<bool()> needed);

}  // namespace vt
