// Ball slicing: balls fly up and are cut in mid-air, several at once for more points, and bombs are spared.
#pragma once

#include <string>

#include "engine/scene/transform.h"

namespace vt::ball_slicing {

/// The direction of a stroke in degrees: 0 is up, 90 right, -90 left.
float stroke_angle(vec2 stroke);

/// How a ball falls apart, by the stroke's angle: cut upright (0), across (1), from the lower left to the
/// upper right (2), or from the upper left to the lower right (3).
int cut_kind(float angle);

struct Salvo {
    int balls = 0;
    int bombs = 0;
};

/// How many balls and bombs come at once, more from salvo to salvo.
struct Salvos {
    int bottomLauncherSalvoAmount = 2;
    int maximumSimultaneousBallLaunches = 8;
    int resetBallLauncherAmount = 3;
    int chillModeExtraBalls = 0;
    int BombSalvoAmount = 1;
    int maxBombSalvoAmt = 3;

    /// Balls alone (`kind` 0), or with bombs among them (1 and 2); nothing once three are missed.
    Salvo regular(int kind, int missed);
    /// Nothing in the last 1.5 seconds.
    Salvo chill(float time_left);
};

/// Counts the balls that are cut within half a second. The windows follow each other, whatever is cut.
class ComboWindow {
  public:
    void pass(float seconds);
    /// How many it makes in this window; 0 between two of them.
    int cut() { return left_ > 0 ? ++count_ : 0; }

  private:
    static constexpr float length = 0.5f;
    float left_ = length;
    int count_ = 0;
};

/// "1:30" for 90 seconds.
std::string timer_text(float seconds);

}  // namespace vt::ball_slicing
