#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/build.h"

namespace vt {

struct ListData;

/// What the player chooses on a start panel.
enum class PanelChoice { level, skin, difficulty };

/// The start panel of games with a scene of their own: title, up to three choices, start button. The game adds its start to
/// MyDelegate.
class UGUI_MainBase : public Component {
  public:
    /// Called in the order in which they were added, when the player starts.
    std::vector<std::function<void()>> MyDelegate;

    /// The player's choice for a scene; one outside the scene's list counts as the first.
    static int Chosen(PanelChoice kind, const std::string& sceneName);
    static int Chosen(PanelChoice kind);

    void OnButtonStartGame();

    void on_enabled() override;

  private:
    void SetDropdown(PanelChoice kind);
    bool started_ = false;
};

/// Puts the start panel into a scene that is being built.
UGUI_MainBase& add_start_panel();

}  // namespace vt
