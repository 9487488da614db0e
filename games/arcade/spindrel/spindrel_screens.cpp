/*
 * Adds a card to the result screen that shows which missed food ended the run. The card is built
 * once, hidden and with two empty pictures; ShowGameOverUI fills them in when the game names a
 * culprit.
 */
#include "games/arcade/spindrel/spindrel_screens.h"

#include "games/arcade/spindrel/spindrel_game_manager.h"
#include "hub/game.h"

namespace vt::spindrel {

void SpindrelScreens::add_own_parts() {
    Object& row = resultButtons->parent()->at("Middle");
    Object& card = ui::card(row, "Story").size(800, 400).hidden().keep(story_);
    const vec2 middle(0.5f);
    missed_ = ui::image(card, "Missed").size(230, 230).at(middle, {-230, 76}).part();
    ui::icon(card, "Arrow", "arrow_right", look::ink).size(90, 90).at(middle, {-70, 80});
    culprit_ = ui::image(card, "Culprit").size(230, 230).at(middle, {130, 76}).part();
    ui::text(card, "Why", "漏掉的食物变坏，追上了你", 50).at(middle, {0, -72}).size(760, 70);
    ui::image(card, "Star", hub::picture("spindrel", "star")).size(92, 92).at(middle, {-250, -140});
    ui::text(card, "Help", "碰到星星，它会赶走敌人", 44).at(middle, {50, -142}).size(560, 64);
}

void SpindrelScreens::ShowGameOverUI() {
    const SpindrelGameManager& game = *SpindrelGameManager::Instance;
    // Without a culprit the card stays hidden, and the result looks like that of the base class.
    if (game.culprit) {
        missed_->picture = game.culprit_as_food;
        culprit_->picture = game.culprit;
        story_->set_active(true);
        ui::pop_up(*story_);
    }
    // Comes last, so the card is already filled and active when the base class shows the rest.
    arcade::SpindrelUIManager::ShowGameOverUI();
}

}  // namespace vt::spindrel
