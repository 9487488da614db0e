/*
 * Shows one stage at a time and starts the chosen one. on_started loads the best scores and adds
 * up their stars before it calls ChangeStage, which needs that sum to tell whether a stage is
 * open. StartGame hands the choice over through the controller's statics, since the menu itself
 * does not live on into the stage. There must be at least one stage.
 */
#include "games/action/coin_bubble/bubbles/stage_selector.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "games/action/coin_bubble/bubbles/controller.h"
#include "games/action/coin_bubble/bubbles/things.h"
#include "games/action/coin_bubble/common/panels.h"

namespace vt::coin_bubble {
namespace {

// The chosen stage is remembered under this key between visits to the menu.
constexpr const char* stagePlayerPrefs = "CurrentStage";

}  // namespace

void FZKStageSelector::on_started() {
    buttonNextStage->on_click_do([this] { ChangeStage(1); });
    buttonPrevStage->on_click_do([this] { ChangeStage(-1); });
    buttonStartGame->on_click_do([this] { StartGame(); });
    starBarSize = starBar->size();
    for (FZKStage& stage : stages) {
        stage.highscore = Preferences::real(stage.sceneName + "HighScore");
        totalStars += stars_of(stage);
    }
    currentStage = Preferences::integer(stagePlayerPrefs, currentStage);
    // A change of 0 fills the card for the first time and also brings a stored number that is out
    // of range back into it.
    ChangeStage(0);
}

int FZKStageSelector::stars_of(const FZKStage& stage) const {
    // With 100 points a star, 250 gives 2.5 and so 2 stars, and 720 is held at 3.
    const float stars = stage.highscore / static_cast<float>(scoreForStar);
    return static_cast<int>(std::clamp(stars, 0.0f, static_cast<float>(maximumStars)));
}

void FZKStageSelector::ChangeStage(int change) {
    const int last = static_cast<int>(stages.size()) - 1;
    currentStage += change;
    if (currentStage > last)
        currentStage = 0;
    else if (currentStage < 0)
        currentStage = last;
    Preferences::set(stagePlayerPrefs, currentStage);
    const FZKStage& stage = stages[currentStage];
    const float shown = static_cast<float>(stars_of(stage)) / static_cast<float>(maximumStars);
    starBar->set_size({starBarSize.x * shown, starBarSize.y});
    highScoreText->text = number_text(stage.highscore);
    // A stage that needs 5 stars when 3 are won lacks 2: the button is off and the text names the
    // 2 in place of the stage.
    const int missing = stage.starsToUnlock - totalStars;
    buttonStartGame->set_interactable(missing <= 0);
    starTextObject->text = missing > 0 ? "还需要 " + std::to_string(missing) + " 个星解锁" : stage.stageName;
    stagePicture->picture = bubble_picture("stage_" + std::to_string(currentStage + 1));
    ui::pop_up(stagePicture->object());
}

void FZKStageSelector::StartGame() {
    Scenes::load("FZK_Stage");
    FZKGameController::gravity = stages[currentStage].sceneGravity;
    FZKGameController::sceneName = stages[currentStage].sceneName;
}

}  // namespace vt::coin_bubble
