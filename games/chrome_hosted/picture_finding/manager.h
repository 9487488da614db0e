#pragma once

#include <memory>
#include <vector>

#include "engine/assets/picture_set.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/picture_finding/rules.h"
#include "hub/chrome/fgui_manager.h"
#include "hub/singleton.h"

namespace vt::picture_finding {

/// One cell of a grid.
class ClickHappy_ItemVo : public Component {
  public:
    int ID = -1;
    void show(int id, std::shared_ptr<const Picture> picture);
    void on_started() override;
};

/// The target that is shown before the grid, with its confirm button.
class ClickHappy_ChooseImg : public Component {
  public:
    Ref<Image> img_only;
    bool IsActive = false;
    void show(int id, std::shared_ptr<const Picture> picture);
    void hide();
};

/// Runs the game: the only one who knows both the rules and the scene.
class ClickHappy_GameManager : public MonoSingleton<ClickHappy_GameManager> {
  public:
    void on_started() override;
    void on_frame() override;

    /// Sets up a run with the player's choices; called when the player starts.
    void Init();
    /// The confirm button on the target: the grid fills and time runs.
    void StartCurrentLevelItemVoLists();
    /// A cell was tapped.
    void ConfirmUI(ClickHappy_ItemVo& cell);

  private:
    std::shared_ptr<const Picture> picture_of(int id);
    Sequence load_pictures();
    void choose_grid(int level);
    void RefreshListSpriteUI();
    void show_score(bool is_score);
    void show_points(int change);
    void show_countdown();
    void react(const Outcome& outcome);

    Ref<FGUIManager> ClickHappy;
    PictureSet skin_;
    std::vector<Ref<ClickHappy_ItemVo>> itemVos;
    std::vector<int> LevelRandomItemVos;  // the pictures of this run
    int currentID = 0;                    // the target among them
    Round round_;
    int shown_seconds_ = -1;
};

}  // namespace vt::picture_finding
