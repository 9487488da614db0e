#pragma once

#include <vector>

#include "engine/sound/sound_source.h"
#include "games/level_packs/colour_sort/level_handler.h"
#include "games/level_packs/colour_sort/tube_controller.h"

namespace vt::colour_sort {

/// Turns taps into pours, and knows when a level is won.
class ColorSortPuzzleGameManager : public Component {
  public:
    static constexpr int run_order = -100;  // before the tubes, which report to it when they start

    inline static bool isGameOver = false;

    int EmptyTubes = 0;
    int FullTubes = 0;
    std::vector<Ref<ColorSortPuzzleTubeController>> tubesInGame;
    Ref<ColorSortPuzzleTubeController> selectedTube;  // the lifted one
    Ref<Object> Win;                                  // the panel
    Ref<ColorSortPuzzleLevelHandler> LevelHandler;
    Ref<SoundSource> audioSource;  // of the music

    void TubeClicked(ColorSortPuzzleTubeController& TubeObj);
    void AddEmpty();
    void AddFull();
    void RemoveEmpty() { --EmptyTubes; }
    void Button_MusicOnClick();

    void on_started() override;

  private:
    void test_win();

    bool islevelStart = true;  // its first two seconds, in which no win counts
};

}  // namespace vt::colour_sort
