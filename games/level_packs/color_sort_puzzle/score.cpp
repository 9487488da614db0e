/*
 * Goal solves the level once, when it is constructed, and derives the star limits from that
 * length. PourCount asks the manager each frame and touches the plate only when the count has
 * changed; it finds its parts by the names that add_pour_count() gives them.
 */
#include "games/level_packs/color_sort_puzzle/score.h"

#include "engine/motion/tween.h"
#include "games/level_packs/color_sort_puzzle/way_out.h"

namespace vt::color_sort {

Goal::Goal(const Tubes& level) : fewest_(static_cast<int>(find_way_out(level).pours.size())) {}

// With 20 as the fewest, three stars allow 20 + 2 + 1 = 23 pours and two allow 30 + 2 = 32.
int Goal::most_pours(int stars) const {
    return stars == 3 ? fewest_ + fewest_ / 10 + 1 : fewest_ * 3 / 2 + 2;
}

void PourCount::on_frame() {
    if (manager->pours() == shown_) return;
    shown_ = manager->pours();
    const int stars = goal.stars(shown_);
    Object& row = object().at("Stars");
    if (stars != lit_) punch_scale(row, 0.2f, 0.4f);
    lit_ = stars;
    ui::light_stars(row, stars);
    const std::string most = stars > 1 ? "/" + std::to_string(goal.most_pours(stars)) : "";
    object().at("Count").need<Label>().text = std::to_string(shown_) + most;
}

ui::Made<RoundBox> add_pour_count(Object& canvas, ColorSortPuzzleGameManager& manager, const Goal& goal) {
    auto plate = ui::plate(canvas, "Pours").size(440, 124);
    ui::stars(plate, "Stars", 3, 3, 58).at(ui::Corner::left, {24, 0});
    ui::number(plate, "Count", "0", 60, Color::white).fill({226, 0, 20, 0});
    plate.object().add<PourCount>([&](PourCount& count) {
        count.manager = manager;
        count.goal = goal;
    });
    return plate;
}

}  // namespace vt::color_sort
