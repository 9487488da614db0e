/*
 * Builds a canvas with two words at the same place, which one clip shows one after the other. The
 * clip finds them by their names "Ready" and "Go", so these must match those given to add_call.
 * The canvas ends itself after the length of the clip.
 */
#include "games/action/coin_bubble/common/ready_go.h"

#include "engine/motion/animator.h"
#include "engine/ui/build.h"
#include "games/action/coin_bubble/common/removal.h"
#include "games/action/coin_bubble/common/sounds.h"

namespace vt::coin_bubble {
namespace {

void add_call(Object& canvas, const char* name, const char* words) {
    ui::text(canvas, name, words, 220, Color::white)
        .size(900, 300)
        .at(ui::Corner::centre, {0, 120})
        .with([](Label& label) {
            label.style.weight = Weight::title;
            label.style.outline = 16;
        });
}

}  // namespace

Object& make_ready_go() {
    constexpr float go = 0.65f, end = 1.3f;  // as they are spoken
    // Built once and shared by all calls. "Ready" grows for 0.25 s and vanishes at 0.65 s, where
    // "Go" appears at 0.4 of its size, reaches 1.1 at 0.9 s, holds until 1.15 s and shrinks to
    // nothing at 1.3 s.
    static const auto calls =
        std::make_shared<const Clip>(Clip(end)
                                         .scale({{0, 0}, {0.25f, 1, ease::out_back}}, "Ready")
                                         .shown({{0, 1}, {go, 0}}, "Ready")
                                         .shown({{0, 0}, {go, 1}}, "Go")
                                         .scale({{go, 0.4f},
                                                 {go + 0.25f, 1.1f, ease::out_back},
                                                 {end - 0.15f, 1.1f},
                                                 {end, 0, ease::in_quad}},
                                                "Go"));
    Object& canvas = ui::canvas("ReadyGo", 5);
    add_call(canvas, "Ready", "准备");
    add_call(canvas, "Go", "开始");
    canvas.add<Animator>().state("Calls", calls).start_in("Calls");
    canvas.add<FZKRemoveAfterTime>().removeAfterTime = end;
    canvas.add<DBXPlaySound>([](DBXPlaySound& call) {
        call.sound = "CallReadyGo";
        call.playDelay = 0.01f;  // not before time runs
    });
    return canvas;
}

}  // namespace vt::coin_bubble
