/*
 * Runs the timed parts of the panels, each from its own on_frame. The countdown and the score
 * share FindHoleVars::levelTimer: one lowers it during play, the other counts up to what was left.
 * The star's frame and the title move in small fixed ticks, so their speed doesn't depend on the
 * frame rate.
 */
#include "games/level_packs/tilt_maze/panels.h"

#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/sound/sound_source.h"
#include "games/level_packs/tilt_maze/game_menus.h"
#include "games/level_packs/tilt_maze/scene_parts.h"

namespace vt::tilt_maze {

void FindHoleTimerCountDown::on_frame() {
    float& left = FindHoleVars::levelTimer;
    left -= Time::step();
    need<Label>().set_text(std::to_string(static_cast<int>(left)));
    if (left > 0) return;
    first_of<FindHoleGameMenus>()->GameOver();
    // Stops itself, so GameOver is called once.
    set_enabled(false);
}

void FindHoleScoreCounting::on_frame() {
    constexpr float step = 0.2f;
    constexpr int steps[] = {2, 5, 9};
    timer_ += Time::step();
    if (timer_ >= step) {
        timer_ = 0;
        ++count_;
    }
    text->set_text("剩余 " + std::to_string(count_) + " 秒");
    while (lit_ < stars.size() && count_ >= steps[lit_]) light(lit_++);
    // Checked after the stars, so the last count can still light one. With 5.5 left it stops at 6,
    // with two stars lit.
    if (static_cast<float>(count_) >= FindHoleVars::levelTimer) set_enabled(false);
}

void FindHoleScoreCounting::light(std::size_t star) {
    light_star(*stars[star]);
    punch_scale(stars[star]->object(), 0.4f, 0.4f);
    starFrames[star]->set_active(true);
    find_object("starSound")->need<SoundSource>().play();
}

void FindHoleStarFrame::on_frame() {
    constexpr float step = 0.03f;
    for (timer_ += Time::step(); timer_ >= step; timer_ -= step) tick();
    need<Image>().set_color(Color::white.with_alpha(std::max(alpha_, 0.0f)));
    transform().set_local_scale({scale_, scale_, 1});
    // Drawing stops at alpha 0, but the count runs on to -1, so the object stays unseen for about
    // ten ticks before it goes.
    if (alpha_ <= -1) destroy(object());
}

void FindHoleStarFrame::tick() {
    const float way = rising_ ? 1.0f : -1.0f;
    alpha_ += 0.1f * way;
    scale_ += 0.01f * way;
    if (alpha_ >= 1) rising_ = false;
}

void FindHoleTittleAnimation::on_frame() {
    constexpr float step = 0.01f, change = 0.001f, largest = 1.1f;
    for (timer_ += Time::step(); timer_ >= step; timer_ -= step) {
        scale_ += growing_ ? change : -change;
        if (scale_ >= largest) growing_ = false;
        if (scale_ <= 1) growing_ = true;
    }
    transform().set_local_scale({scale_, scale_, 0});
}

}  // namespace vt::tilt_maze
