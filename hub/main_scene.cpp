// The first scene: it holds the bridge that the host speaks to, and waits for the host's first message.
#include "engine/scene/scenes.h"
#include "hub/host_bridge.h"

namespace vt {
namespace {

const SceneEntry main_scene{"Main", [] { Object::make("GantryOrAndroid").add<GantryOrAndroid>(); }};

}  // namespace
}  // namespace vt
