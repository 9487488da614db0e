/*
 * Counts balls cut in quick succession and shows the number from three on. Each cut goes to the
 * window, which on_frame keeps supplied with the time passed. A combo moves the text to the place
 * nearest the ball, adds points and fades the text in; a delayed call fades it out after four
 * seconds.
 */
#include "games/action/ball_slicing/combo.h"

#include <algorithm>

#include "engine/motion/animator.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "games/action/ball_slicing/round.h"
#include "games/common/gesture.h"
#include "hub/game.h"

namespace vt::ball_slicing {

void BallSlicingBallDestroyCombo::on_created() {
    ballComboNum = find_tagged(BallSlicingTags::comboNumTag)->need<Label>();
    ballComboNum->set_enabled(false);
}

void BallSlicingBallDestroyCombo::on_started() {
    for (const Object* anchor : all_tagged(BallSlicingTags::comboTextLocations))
        comboTextLocations.push_back(anchor->transform().position());
    fade(0);
}

void BallSlicingBallDestroyCombo::on_frame() {
    window.pass(Time::step());
}

void BallSlicingBallDestroyCombo::CheckTimeAndRecordBall(vec3 ballPosition) {
    const int count = window.cut();
    if (count < 3) return;
    // At least one tagged place must exist, as the end of an empty list can't be read.
    const vec3 nearest = *std::min_element(
        comboTextLocations.begin(), comboTextLocations.end(), [&](const vec3& a, const vec3& b) {
            return glm::distance(a, ballPosition) < glm::distance(b, ballPosition);
        });
    object().child(0).need<Rect>().set_position(place_on(object(), {nearest.x, nearest.y, 0}));
    // Beyond nine the text still moves, but brings no points, sound or new number.
    if (count <= 9) ActivateAndTweenComboText(count);
}

void BallSlicingBallDestroyCombo::ActivateAndTweenComboText(int count) {
    Animator& comboAnim = *object().get_in_children<Animator>();
    if (comboAnim.current() != BallSlicingTags::comboAnimStringToHash)
        comboAnim.trigger(BallSlicingTags::comboAnimStringToHash);
    // Added at each count from 3 to 9, on top of the point for the ball itself: counts of 3, 4 and
    // 5 in turn bring 6.
    BallSlicingGameController::Instance()->score() += 2;
    fade(1);
    ballComboNum->set_enabled(true);
    ballComboNum->set_text(std::to_string(count));
    // Rises with the combo: three balls play note 0, nine play note 6.
    hub::play("Combo", 1, Sound::pitch_of_note(count - 3));
    cancel("DeactivateComboText");  // that of the last combo would hide this one early
    delay("DeactivateComboText", 4, [this] { fade(0); });
}

// Stops a fade that is still running, or two would write the same opacity in turn. The new one
// starts from the opacity reached, so nothing jumps.
void BallSlicingBallDestroyCombo::fade(float target) {
    stop_all();
    run(FadeComboText(target));
}

Sequence BallSlicingBallDestroyCombo::FadeComboText(float aValue) {
    constexpr float aTime = 0.5f;
    Group& comboTweenCanvasGroup = need<Group>();
    const float from = comboTweenCanvasGroup.opacity;
    for (float t = 0; t < 1; t += Time::step() / aTime) {
        comboTweenCanvasGroup.opacity = from + (aValue - from) * t;
        co_await next_frame();
    }
    // The loop ends without having written the exact target.
    comboTweenCanvasGroup.opacity = aValue;
}

}  // namespace vt::ball_slicing
