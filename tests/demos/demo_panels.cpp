// The panels of games with a scene of their own. A tap on the pattern ends the run, each time in another way.
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/scene/scenes.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/chrome/ugui_settlement.h"
#include "hub/moving_pattern.h"

namespace vt {
namespace {

// The panels call MyDelegate to set playing, and the next press clears it, so a press counts only
// between a start and the end of that run.
struct TapGame : Component {
    Ref<UGUI_GameBase> bar;
    Ref<UGUI_Settlement> result;
    int runs = 0;
    bool playing = false;

    void on_frame() override {
        if (!playing || !Input::pointer().pressed) return;
        playing = false;
        // Runs cycle through four endings. Run 1 gives prompt 1 and score 37, run 3 gives prompt 3
        // and 111 % 100 = 11, and run 4 gives prompt 0, hence score -1 and game type 1.
        const int prompt = ++runs % 4;
        const int score = prompt ? runs * 37 % 100 : -1;
        bar->SetValueText(1, std::to_string(score), true);
        result->object().set_active(true);
        result->SetEndDate(score, "点一点", false,
                           static_cast<UGUI_Settlement::GameType>(prompt ? prompt : 1), runs % 2 ? 1250 : -1);
    }
};

void build_demo_panels() {
    Object::make("Camera").add<Camera>();
    Object::make("Pattern").add<BackgroundRunning>();
    TapGame& game = Object::make("Game").add<TapGame>();
    game.bar = add_game_bar();
    UGUI_MainBase& start = add_start_panel();
    game.result = add_result_panel();
    // Both delegates keep a reference to the game, not a copy, so the flag they set is the one
    // on_frame reads.
    start.MyDelegate += [&game] { game.playing = true; };
    game.result->MyDelegate += [&game] { game.playing = true; };
}

const SceneEntry demo_panels{"DemoPanels", build_demo_panels};

}  // namespace
}  // namespace vt
