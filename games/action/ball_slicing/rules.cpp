#include "games/action/ball_slicing/rules.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/random.h"
#include "games/common/texts.h"

namespace vt::ball_slicing {

float stroke_angle(vec2 stroke) {
    return std::atan2(stroke.x, stroke.y) * 57.29578f;
}

int cut_kind(float angle) {
    const float line = angle < 0 ? angle + 180 : angle;  // there and back cut alike
    if (line < 22.5f || line > 157.5f) return 0;
    if (line > 22.5f && line < 67.5f) return 2;
    if (line > 112.5f && line < 157.5f) return 3;
    return 1;
}

Salvo Salvos::regular(int kind, int missed) {
    if (missed > 2) return {};
    Salvo salvo;
    if (kind == 0) {
        salvo.balls = bottomLauncherSalvoAmount++;
    } else {
        salvo = kind == 1 ? Salvo{BombSalvoAmount + 2, BombSalvoAmount - 1}
                          : Salvo{BombSalvoAmount + 1, BombSalvoAmount};
        if (++BombSalvoAmount > maxBombSalvoAmt) BombSalvoAmount = Random::range(1, maxBombSalvoAmt);
    }
    if (bottomLauncherSalvoAmount == maximumSimultaneousBallLaunches)
        bottomLauncherSalvoAmount = resetBallLauncherAmount;
    return salvo;
}

Salvo Salvos::chill(float time_left) {
    Salvo salvo;
    if (time_left > 1.5f) salvo.balls = bottomLauncherSalvoAmount++ + chillModeExtraBalls;
    if (bottomLauncherSalvoAmount == maximumSimultaneousBallLaunches)
        bottomLauncherSalvoAmount = resetBallLauncherAmount + chillModeExtraBalls;
    return salvo;
}

void ComboWindow::pass(float seconds) {
    if (left_ > 0) {
        left_ -= seconds;
        return;
    }
    left_ = length;
    count_ = 0;
}

std::string timer_text(float seconds) {
    const int whole = std::max(static_cast<int>(seconds), 0);
    return std::to_string(whole / 60) + ":" + two_digits(whole % 60);
}

}  // namespace vt::ball_slicing
