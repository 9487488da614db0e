#pragma once

#include "engine/ui/build.h"
#include "games/level_packs/color_sort_puzzle/color_sort_puzzle_game_manager.h"

namespace vt::color_sort {

/// Up to three stars for few pours; one for every level that is won.
class Goal {
  public:
    Goal() = default;
    explicit Goal(const Tubes& level);
    /// The most pours that still bring so many stars, two or three.
    int most_pours(int stars) const;
    int stars(int pours) const { return pours <= most_pours(3) ? 3 : pours <= most_pours(2) ? 2 : 1; }

  private:
    int fewest_ = 0;  // or nearly so
};

/// Counts the pours on a plate, beside the stars that they leave.
class PourCount : public Component {
  public:
    Ref<ColorSortPuzzleGameManager> manager;
    Goal goal;

    void on_frame() override;

  private:
    int shown_ = -1;
    int lit_ = 3;
};
ui::Made<RoundBox> add_pour_count(Object& canvas, ColorSortPuzzleGameManager& manager, const Goal& goal);

}  // namespace vt::color_sort
