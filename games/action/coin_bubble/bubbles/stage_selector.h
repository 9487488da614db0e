#pragma once

#include <string>
#include <vector>

#include "engine/ui/build.h"

namespace vt::coin_bubble {

struct FZKStage {
    std::string stageName;
    float sceneGravity = -7;
    std::string sceneName = "Level1";  // its best score is stored under this
    int starsToUnlock = 0;
    float highscore = 0;
};

/// The menu's stages, one at a time: the best score and the stars of each, and how many more open it.
class FZKStageSelector : public Component {
  public:
    std::vector<FZKStage> stages;
    int scoreForStar = 100;
    int maximumStars = 3;
    Ref<Label> highScoreText;
    Ref<Label> starTextObject;  // the stage's name, or what it still needs
    Ref<Rect> starBar;          // as wide as its stars
    Ref<Image> stagePicture;
    Ref<Button> buttonNextStage;
    Ref<Button> buttonPrevStage;
    Ref<Button> buttonStartGame;

    void ChangeStage(int change);
    void StartGame();
    void on_started() override;

  private:
    int stars_of(const FZKStage& stage) const;

    int currentStage = 0;
    int totalStars = 0;
    vec2 starBarSize{0};
};

}  // namespace vt::coin_bubble
