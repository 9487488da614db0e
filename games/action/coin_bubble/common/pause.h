#pragma once

#include "engine/scene/object.h"

namespace vt::coin_bubble {

/// Time stands still as long as an object holds it, and goes on with the object's end.
void hold_time(Object& object, bool held);
/// Everything in the scene lets go of time.
void let_time_go();

/// Holds time from its start until it is told to go on.
class DBXPause : public Component {
  public:
    bool pauseOnStart = true;

    void Pause() { hold_time(object(), true); }
    void Resume() { hold_time(object(), false); }

    void on_started() override {
        if (pauseOnStart) Pause();
    }
};

}  // namespace vt::coin_bubble
