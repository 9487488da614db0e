/*
 * Takes the two root folders from the running engine's options, with a closing slash so that names
 * can be appended directly.
 */
#include "hub/resource_const.h"

#include "engine/engine.h"

namespace vt {

std::string ResourceConst::PersistentDataPath::PERSISTENDATAPATH() {
    return Engine::current().options().data.string() + "/";
}

std::string ResourceConst::StreamingAssets::STREAMINGASSETS() {
    return (Engine::current().options().assets / "streaming").string() + "/";
}

}  // namespace vt
