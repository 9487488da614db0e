/*
 * Puts the hub's result panel into the scene and adds a large trophy button that opens it.
 */
#include "games/arcade/template/trailkin.h"

#include "games/arcade/template/parts.h"

namespace vt::arcade {

void TK_UIManager::add_own_parts() {
    result_.add();
    ui::icon_button(*resultButtons, "Leaderboard", "trophy", ui::Style::warm)
        .keep(leaderboardBtn)
        .click([this] { OpenUGUI_Settlement(); });
    enlarge(*leaderboardBtn, 250);
}

}  // namespace vt::arcade
