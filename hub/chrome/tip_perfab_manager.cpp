/*
 * Shows short texts on plates that rise and are hidden when the move ends. A hidden plate is taken
 * for the next text, so there are as many as were ever shown at once.
 */
#include "hub/chrome/tip_perfab_manager.h"

#include <algorithm>

#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "engine/ui/build.h"

namespace vt {
namespace {

constexpr float rise_seconds = 1.2f;

/// How high a tip rises, as a share of the screen's height.
float rise() {
    return Surface::exists() && !Surface::current().full_screen() ? 1.0f / 4 : 1.0f / 6;
}

Object& make_tip(Object& parent) {
    Object& tip = ui::plate(parent, "Tip").size(470, 180);
    tip.need<RoundBox>().takes_presses = false;
    ui::text(tip, "Text", "", look::text_size, Color::white).fill({30, 0, 30, 0});
    return tip;
}

}  // namespace

void TipPerfabManager::TipError(const std::string& text) {
    const auto free = std::find_if(TipPerfabOjb.begin(), TipPerfabOjb.end(),
                                   [](const Ref<Object>& tip) { return !tip->active_self(); });
    Object& tip = free == TipPerfabOjb.end() ? *TipPerfabOjb.emplace_back(make_tip(object())) : **free;
    tip.set_active(true);
    tip.transform().set_local_position({0, 0, 0});
    tip.at("Text").need<Label>().text = text;
    // On a canvas 1200 high the tip rises 300, or 200 in full screen. It moves in real time, so it
    // also vanishes while the game is paused.
    const float height = object().get_in_parents<Canvas>()->object().need<Rect>().size().y;
    move_y_to(tip, height * rise(), rise_seconds).in_real_time().then([&tip] { tip.set_active(false); });
}

}  // namespace vt
