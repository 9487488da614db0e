#pragma once

#include <vector>

#include "engine/sound/sound_source.h"
#include "games/common/praise.h"
#include "games/level_packs/color_sort_puzzle/color_sort_puzzle_level_handler.h"
#include "games/level_packs/color_sort_puzzle/color_sort_puzzle_tube_controller.h"

namespace vt::color_sort {

/// Turns taps into pours, and knows when a level is won or can't be.
class ColorSortPuzzleGameManager : public Component {
  public:
    static constexpr int run_order = -100;  // before the tubes, which report to it when they start

    inline static bool isGameOver = false;

    int EmptyTubes = 0;
    int FullTubes = 0;
    std::vector<Ref<ColorSortPuzzleTubeController>> tubesInGame;
    Ref<Object> Win;  // the panel
    Ref<ColorSortPuzzleLevelHandler> LevelHandler;
    Ref<SoundSource> audioSource;  // of the music
    Ref<Object> restart_button;
    Ref<Praise> praise;

    /// The lifted tube that waits for another one; null when there is none.
    ColorSortPuzzleTubeController* selectedTube() const;
    void TubeClicked(ColorSortPuzzleTubeController& TubeObj);
    /// How many have been made.
    int pours() const { return pours_; }
    Tubes tubes() const;
    /// Nothing moves, nor will it without the player.
    bool waits() const;
    void AddEmpty();
    void AddFull();
    void RemoveEmpty() { --EmptyTubes; }
    void RemoveFull() { --FullTubes; }
    /// The last layer of a full tube has come to rest.
    void cheer(ColorSortPuzzleTubeController& tube);
    void Button_MusicOnClick();

    void on_started() override;
    void on_frame() override;

  private:
    /// A tube that was tapped, and the one that it is to pour into, as soon as both are at rest.
    struct Wish {
        Ref<ColorSortPuzzleTubeController> from, to;
        bool lifted = false;
    };

    void fulfil_wishes();
    bool fulfil(std::size_t index);
    bool has_to_wait(const ColorSortPuzzleTubeController& tube, std::size_t index) const;
    void test_win();

    std::vector<Wish> wishes_;  // in their order; only the last one may still lack its second tube
    int pours_ = 0;
    int filled_at_ = -9;       // after so many pours a tube was filled last
    bool islevelStart = true;  // its first two seconds, in which no win counts
};

}  // namespace vt::color_sort
