#pragma once

#include <string>
#include <vector>

#include "engine/sound/sound_source.h"
#include "engine/ui/build.h"

namespace vt {

class UGUI_MainBase;
class UGUI_Settlement;

/// The bar over a running game: up to five values on the left; retry, back to the start panel and music on
/// the right.
class UGUI_GameBase : public Component {
  public:
    /// False: the next start panel starts the game by itself.
    static inline bool IsMain = true;
    std::string score = "0";

    /// Shows a value below the caption at that place in the game's list, 0 to 4; with IsScore it is also what
    /// retry and back record. The parts are named by place, whatever the game shows there: "Time/Text_Time"
    /// is the first.
    void SetValueText(int index, const std::string& str, bool IsScore);
    /// "+2" or "-1" rises below a value, where it covers nothing of the game.
    void ShowChange(int index, const std::string& change, bool gained);

    void Button_RefreshOnClick();
    void Button_SetMainOnClick();
    void Button_MusicOnClick();
    /// Ends the music for good.
    void Close_Button_MusicOnClick();

    void on_created() override;
    void on_started() override;
    void on_frame() override;

  private:
    /// Ends the run before its end: it is played again, or the start panel waits.
    void LeaveRun(bool again) const;
    void ShowSides(float step);

    std::vector<Ref<Label>> ShowTitleName;  // the captions
    std::vector<Ref<Label>> SetTextName;    // the values
    Ref<Group> LeftControl, RightControl;
    Ref<UGUI_MainBase> start_;  // the panels of the same scene
    Ref<UGUI_Settlement> result_;
    bool has_values_ = false;
};

/// Puts the bar into a scene that is being built.
UGUI_GameBase& add_game_bar();

}  // namespace vt
