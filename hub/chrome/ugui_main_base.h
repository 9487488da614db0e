#pragma once

#include <string>
#include <vector>

#include "engine/ui/build.h"
#include "hub/start_choice.h"

namespace vt {

struct ListData;

/// The start panel of games with a scene of their own: title, what to do, up to three choices, start button.
/// The game adds its start to MyDelegate and reads the choices with StartChoice.
class UGUI_MainBase : public Component {
  public:
    using MyContinueGameDelegate = Callbacks<>;
    /// Called when the player starts.
    MyContinueGameDelegate MyDelegate;

    /// Whether it lies over the game until the player presses start.
    bool waits() const { return waits_ && !started_; }
    /// The start press. Runs by itself half a second after a retry.
    void OnButtonStartGame();

    void on_created() override;
    void on_enabled() override;
    /// Before a run that starts by itself, a finger that stays down is the game's as soon as it starts.
    void on_pointer_down(const PointerEvent& press) override;

  private:
    void SetDropdown(const Ref<DropDown>& dropdown, const std::vector<std::string>& vs, const char* name);
    std::string NameOf(const std::vector<std::string>& vs, const char* name) const;

    Ref<Label> Image_Title;
    Ref<DropDown> LevelDropdown;
    Ref<DropDown> SkinsDropdown;
    Ref<DropDown> DifficultyDropdown;
    const ListData* listData = nullptr;
    bool waits_ = true;
    bool started_ = false;
};

/// Puts the start panel into a scene that is being built.
UGUI_MainBase& add_start_panel();

}  // namespace vt
