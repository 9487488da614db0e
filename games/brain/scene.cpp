// Thirteen quick tasks with numbers: the way in.
#include "engine/draw/camera.h"
#include "engine/ui/build.h"
#include "games/brain/screens.h"
#include "hub/game.h"

namespace vt::brain {
namespace {

// Puts the three managers on the canvas before any screen is built, because the builders bind them
// into click handlers and store the parts they make in them.
void build_scene() {
    Object::make("Camera").add<Camera>();
    Object& canvas = ui::canvas("BrainGames");
    auto& sounds = canvas.add<BrainGamesSoundManager>();
    auto& manager = canvas.add<BrainGamesGameManager>();
    manager.sounds = sounds;
    auto& menu = canvas.add<BrainGamesMainMenuManager>();
    menu.main_menu = build_main_menu(canvas, menu, sounds);
    menu.task_list = build_task_list(canvas, menu, manager);
    manager.task_list = menu.task_list;
    build_level_list(canvas, manager);
    build_question_screen(canvas, manager);
}

// Hands over build_scene as a function, so that nothing is built when this constant is
// initialised.
const GameScene scene{"BrainGames", "Quick sums and number puzzles against the clock", build_scene};

}  // namespace
}  // namespace vt::brain
