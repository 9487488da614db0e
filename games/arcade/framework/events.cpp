/*
 * Passes every scene load on as SceneLoaded, through a callback registered during static
 * initialisation.
 */
#include "games/arcade/framework/events.h"

#include "engine/scene/scenes.h"

namespace vt::drift_car {
namespace {

[[maybe_unused]] const bool relays = [] {
    Scenes::on_loaded([](const std::string&) { Cindral_Events::SceneLoaded.Call(); });
    return true;
}();

}  // namespace
}  // namespace vt::drift_car
