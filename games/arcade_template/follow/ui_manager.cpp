/*
 * Adds the button that opens the host's result card, and tells listeners through CardOpened when a
 * card covers the screen or has gone.
 */
#include "games/arcade_template/follow/ui_manager.h"

#include "games/common/parts.h"

namespace vt::follow {

void TK_UIManager::add_own_parts() {
    // Undoes what OpenUGUI_Settlement did, so the two must change together.
    result_.add([this] {
        step_back(false);
        CardOpened(false);
    });
    ui::icon_button(*resultButtons, "Leaderboard", "trophy", ui::Style::warm)
        .keep(leaderboardBtn)
        .click([this] { OpenUGUI_Settlement(); });
    enlarge(*leaderboardBtn, 250);
}

void TK_UIManager::OpenUGUI_Settlement() {
    step_back(true);
    // The score is read at this moment.
    result_.open(TK_ScoreManager::Instance->Score(), "跟着妈妈走");
    CardOpened(true);
}

void TK_UIManager::ShowCharacterSelectionScene() {
    UIManager::ShowCharacterSelectionScene();
    CardOpened(true);
}

void TK_UIManager::CloseCharacterSelectionScene() {
    UIManager::CloseCharacterSelectionScene();
    CardOpened(false);
}

}  // namespace vt::follow
