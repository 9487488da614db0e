/*
 * Turns presses into casts and runs the round's clock. Each frame takes the touches, refreshes the
 * score, shows the status only between the start and the result, then drains the time. Buttonplay
 * starts the round through the manager, and an empty bar ends it through Endgame.
 */
#include "games/snake_merge/fishing/home.h"

#include <algorithm>

#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "hub/chrome/ugui_game_base.h"

namespace vt::fishing {
namespace {

// A full bar of 1 lasts 60 / 1.3, about 46 seconds.
constexpr float drain_speed = 1.3f / 60;  // of the bar, a second

}  // namespace

void FishingHome::Buttonplay() {
    Ma->begin();
}

void FishingHome::ButtonHome() {
    UGUI_GameBase::IsMain = true;  // the start panel waits for the player
    Scenes::reload();
}

void FishingHome::BTUFishing() {
    if (hook->Hunt || Rope->Fishing || Rope->length() > FishingRope::rest_length || !Ma->Startgame) return;
    Rope->Fishing = true;
    Ma->play("Cast");
}

void FishingHome::on_frame() {
    const std::vector<Pointer>& touches = Input::touches();
    if (std::any_of(touches.begin(), touches.end(), [](const Pointer& touch) { return touch.pressed; }))
        BTUFishing();
    show_score();
    Game->set_active(Ma->Startgame && !Ma->settlement->object().active());
    if (Ma->Startgame && time_left_ > 0) drain();
}

void FishingHome::show_score() {
    // shown_score_ starts at -1, so the first frame writes 0 as well.
    if (std::exchange(shown_score_, Ma->Score) == Ma->Score) return;
    TextScore->text = "分数：" + std::to_string(Ma->Score);
    if (Ma->Score > 0) punch_scale(TextScore->object(), 0.2f, 0.3f);
}

void FishingHome::drain() {
    time_left_ = std::max(time_left_ - drain_speed * Time::step(), 0.0f);
    Imagebarlife->set_value(time_left_);
    // The clamp makes exactly 0 reachable, and on_frame stops draining there, so this runs once.
    if (time_left_ == 0) Ma->Endgame();
}

}  // namespace vt::fishing
