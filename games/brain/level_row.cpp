/*
 * Sets the lock, stars and colours of one level's button from the saved state.
 */
#include "games/brain/level_row.h"

#include "engine/ui/make_part.h"

namespace vt::brain {

void LevelRow::show(const BrainGamesPlayerDataManager::Level& level) {
    image_lock_icon->set_active(!level.open);
    ui::light_stars(*stars, level.stars);
    RoundBox& face = need<RoundBox>();
    ui::raise(face, ui::Style::accent);
    number->set_color(level.open ? Color::white : look::quiet);
    // An open level keeps the accent face; a locked one has face and lip recoloured below.
    if (level.open) return;
    face.set_color(look::well);
    face.lip_color = look::line;
}

}  // namespace vt::brain
