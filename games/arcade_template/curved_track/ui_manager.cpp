#include "games/arcade_template/curved_track/ui_manager.h"

#include <cmath>

namespace vt::curved_track {
namespace {

/// From behind the viewer, so many degrees up. Strength 1.2 is the light of a run.
void shine(const Ref<Environment>& light, float height, float strength) {
    if (!light) return;
    const float up = glm::radians(height), share = std::sqrt(strength / 1.2f);
    const Color sun = Environment().sun;
    light->sun_from = {0, std::sin(up), -std::cos(up)};
    light->sun = {sun.r * share, sun.g * share, sun.b * share};
}

}  // namespace

void Wendrow_UIManager::ShowCharacterSelectionScene() {
    UIManager::ShowCharacterSelectionScene();
    shine(DirectionalLight, 20, 1.4f);
}

void Wendrow_UIManager::CloseCharacterSelectionScene() {
    UIManager::CloseCharacterSelectionScene();
    shine(DirectionalLight, 60, 1.2f);
}

}  // namespace vt::curved_track
