/*
 * A first tap lifts a tube into selectedTube; the second puts it back or pours it into the tapped
 * one. Changed counts arrive through AddEmpty() and AddFull(), and each of these tests whether
 * both together cover all tubes in the game.
 */
#include "games/level_packs/colour_sort/game_manager.h"

#include "hub/game.h"

namespace vt::colour_sort {

void ColorSortPuzzleGameManager::on_started() {
    Button_MusicOnClick();
    delay(2, [this] { islevelStart = false; });
    isGameOver = false;
}

void ColorSortPuzzleGameManager::Button_MusicOnClick() {
    hub::begin_music(*audioSource);
}

void ColorSortPuzzleGameManager::TubeClicked(ColorSortPuzzleTubeController& TubeObj) {
    if (TubeObj.in_motion()) return;
    if (!selectedTube) {
        selectedTube = TubeObj;
        TubeObj.lift(true);
        return;
    }
    // The selection is cleared before the pour begins, so the next tap lifts a tube again.
    const auto lifted = std::exchange(selectedTube, nullptr);
    lifted.get() == &TubeObj ? TubeObj.lift(false) : lifted->PourColor(TubeObj);
}

void ColorSortPuzzleGameManager::AddEmpty() {
    ++EmptyTubes;
    test_win();
}

void ColorSortPuzzleGameManager::AddFull() {
    ++FullTubes;
    test_win();
}

void ColorSortPuzzleGameManager::test_win() {
    if (islevelStart || isGameOver || EmptyTubes + FullTubes != static_cast<int>(tubesInGame.size())) return;
    isGameOver = true;
    Win->set_active(true);
    LevelHandler->pause();
    hub::play("Win");
}

}  // namespace vt::colour_sort
