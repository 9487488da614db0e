// The first scene: it holds the bridge that the host speaks to, and waits for the host's first message.
#include "hub/main_scene.h"

#include "engine/engine.h"
#include "engine/scene/scenes.h"
#include "hub/host_bridge.h"

namespace vt {
namespace {

const SceneEntry main_scene{"Main", [] { Object::make("GantryOrAndroid").add<GantryOrAndroid>(); }};

}  // namespace

void open_main_scene() {
    Scenes::load("Main");
    Engine::current().frame(0);
}

}  // namespace vt
