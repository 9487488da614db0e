#pragma once

#include "engine/ui/label.h"
#include "engine/ui/scroll_view.h"
#include "games/common/singleton_component.h"

namespace vt::twin_ball {

enum class PR_LevelType { Character, GamePlay };

/// Fills its object with the buttons of a screen: all levels, or all characters.
class PR_LevelManager : public SingletonComponent<PR_LevelManager> {
  public:
    static constexpr int run_order = -1;  // the list has to know which level is next when it starts

    PR_LevelType levelType = PR_LevelType::Character;
    Ref<Label> levelText;    // of the level list
    Ref<ScrollView> scroll;  // the same
    Ref<Label> CoinText;     // of the shop

    static void BackToPreviousScene();

    void on_started() override;

  private:
    void GenerateSplitLevelUI();
    void GeneratePlayButtons();
    void UnlockCharacter(std::size_t charIndex);
    void UpdateScoreText();
};

}  // namespace vt::twin_ball
