/*
 * Starts levels on the grid, spends hints and turns a solved level into progress, a popup and a
 * save. StartLevel gives the grid the same LevelSaveData that progress_ holds, so what is drawn
 * there is what gets saved. A solved level comes back as an event, whose handler updates progress_
 * first and then shows the popup. The popup's answer leads back to StartLevel or to another
 * screen.
 */
#include "games/level_packs/connect_dots/game_manager.h"

#include "games/level_packs/connect_dots/game_events.h"
#include "games/level_packs/framework/popups.h"
#include "games/level_packs/framework/screens.h"
#include "games/level_packs/framework/sounds.h"

namespace vt::connect_dots {

using level_packs::Data;
using level_packs::LinePuzzleGame_PopupManager;
using level_packs::LinePuzzleGame_SaveManager;
using level_packs::LinePuzzleGame_ScreenManager;
using level_packs::LinePuzzleGame_SoundManager;
using Events = LinePuzzleGame_GameEventManager;

void LinePuzzleGame_GameManager::on_created() {
    Events::Instance()->RegisterEventHandler(Events::EventId_ActiveLevelCompleted,
                                             [this](const std::string&, const Data& data) {
                                                 // The number of moves must be the first entry of the
                                                 // event's data, as it is read without a check.
                                                 OnActiveLevelComplete(*level_packs::data_at<int>(data, 0));
                                             });
    LinePuzzleGame_SaveManager::Instance()->Register(*this);
    // The starting amounts are for a player without a save; a loaded save keeps its own, even a
    // hint count of 0.
    if (!LoadSave()) {
        progress_.HintAmount = startingHints;
        progress_.NumLevelsTillAd = numLevelsBetweenAds;
    }
    gameGrid->Initialize();
    gameGrid->committed = [] { LinePuzzleGame_SaveManager::Instance()->save_soon(); };
    // Comes after loading on purpose, so that a value above 0 replaces the saved stars too.
    if (startingStars > 0) progress_.StarAmount = startingStars;
}

bool LinePuzzleGame_GameManager::LoadSave() {
    const auto saved = LinePuzzleGame_SaveManager::Instance()->LoadSave(*this);
    if (saved) progress_.Load(*saved);
    return saved.has_value();
}

void LinePuzzleGame_GameManager::on_application_pause(bool paused) {
    if (paused) LinePuzzleGame_SaveManager::Instance()->Save();
}

void LinePuzzleGame_GameManager::StartLevel(PackInfo& packInfo, LinePuzzleGame_LevelData& levelData) {
    if (!levelData.readable()) return;
    // Another finger may still draw: its line counts, and may solve the level.
    if (gameGrid->end_line()) return;
    LinePuzzleGame_PopupManager::Instance()->forget_waiting();
    activePackInfo = &packInfo;
    activeLevelData = &levelData;
    // Looking up an unknown id adds an empty pointer, which the next line fills. A level played
    // before keeps its board and goes on from there.
    auto& board = progress_.levelSaveDatas[levelData.Id()];
    if (!board) board = std::make_shared<LevelSaveData>();
    gameGrid->SetupLevel(levelData, board);
    show_hints();
    show_level_buttons();
    Events::Instance()->SendEvent(Events::EventId_LevelStarted);
    LinePuzzleGame_ScreenManager::Instance()->Show("game");
    if (progress_.NumLevelsTillAd < 1) progress_.NumLevelsTillAd = numLevelsBetweenAds;
}

// Null before a level was started and beyond both ends of the pack: from index 0 a step of -1
// gives -1, and from index 24 of 25 levels a step of 1 gives 25.
LinePuzzleGame_LevelData* LinePuzzleGame_GameManager::neighbour(int step) const {
    if (!activeLevelData) return nullptr;
    const int index = activeLevelData->LevelIndex + step;
    auto& levels = activePackInfo->LevelDatas();
    return index >= 0 && index < static_cast<int>(levels.size()) ? &levels[index] : nullptr;
}

void LinePuzzleGame_GameManager::start_neighbour(int step) {
    if (LinePuzzleGame_LevelData* level = neighbour(step)) StartLevel(*activePackInfo, *level);
}

void LinePuzzleGame_GameManager::show_hints() {
    hintAmountText->set_text(HintAmount() < 1 ? "+" : std::to_string(HintAmount()));
}

void LinePuzzleGame_GameManager::show_level_buttons() {
    const LinePuzzleGame_LevelData* next = neighbour(1);
    nextLevelButton->set_interactable(next && !IsLevelLocked(*next));
    lastLevelButton->set_interactable(neighbour(-1));
}

void LinePuzzleGame_GameManager::ShowHint() {
    // With freeHints a count of 0 passes here, and the maximum below keeps it from falling to -1.
    if (HintAmount() < 1 && !freeHints) return LinePuzzleGame_SoundManager::Instance()->Play("hint-used");
    if (gameGrid->busy()) return;  // the hint would be lost
    progress_.HintAmount = std::max(0, HintAmount() - 1);
    show_hints();
    gameGrid->ShowHint();
}

void LinePuzzleGame_GameManager::OnActiveLevelComplete(int moves) {
    // Must run before the popup is queued, since its result is what the popup shows.
    const LevelComplete done = progress_.complete(*activePackInfo, *activeLevelData, moves, numLevelsForGift);
    // A star that was earned on an earlier run is not announced again.
    if (done.earned_star && !done.had_star) Events::Instance()->SendEvent(Events::EventId_StarsIncreased);
    LinePuzzleGame_SoundManager::Instance()->Play("level-completed");
    LinePuzzleGame_PopupManager::Instance()->show_when_hidden(
        "level_complete", {done}, [this](bool, const Data& answer) { OnLevelCompletePopupClosed(answer); });
    LinePuzzleGame_SaveManager::Instance()->save_soon();
}

void LinePuzzleGame_GameManager::OnLevelCompletePopupClosed(const Data& data) {
    const auto* action = level_packs::data_at<std::string>(data, 0);
    // A popup closed without an answer leaves the solved level on the screen.
    if (!action) return;
    if (*action == "next_level") NextLevel();
    if (*action == "replay") StartLevel(*activePackInfo, *activeLevelData);
    if (*action == "back_to_level_list") LinePuzzleGame_ScreenManager::Instance()->Back();
    if (*action == "back_to_bundle_list") LinePuzzleGame_ScreenManager::Instance()->BackTo("bundles");
}

}  // namespace vt::connect_dots
