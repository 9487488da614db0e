// The first scene: it holds the bridge that the host speaks to, and waits for the host's first message.
#include "hub/main_scene.h"

#include "engine/engine.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "hub/game.h"
#include "hub/host_bridge.h"

namespace vt {
namespace {

const SceneEntry main_scene{"Main", [] { Object::make("GantryOrAndroid").add<GantryOrAndroid>(); }};

}  // namespace

void open_main_scene() {
    Button::set_click_sound([] { hub::play("ButtonClick"); });
    Scenes::load("Main");
    Engine::current().frame(0);
}

}  // namespace vt
