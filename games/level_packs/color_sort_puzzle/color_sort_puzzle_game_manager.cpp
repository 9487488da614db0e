/*
 * Queues the player's taps as wishes, each a tube to lift and later one to pour into, and carries
 * them out when the tubes are at rest. TubeClicked changes the queue, and fulfil_wishes works
 * through it after each tap and in each frame. Tubes report through AddEmpty and AddFull, whose
 * counts decide the win. isGameOver is shared by the whole class and blocks taps, praise and a
 * second win.
 */
#include "games/level_packs/color_sort_puzzle/color_sort_puzzle_game_manager.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt::color_sort {
namespace {

constexpr float admired_seconds = 1.5f;  // the sorted tubes are to be seen
constexpr std::size_t most_wishes = 4;   // what is planned further ahead is forgotten by then

}  // namespace

void ColorSortPuzzleGameManager::on_started() {
    // The flag is read and cleared in one go, so it holds for a single load.
    hub::begin_music(*audioSource, std::exchange(ColorSortPuzzleLevelHandler::keeps_music, false));
    Time::set_scale(1);
    islevelStart = true;
    delay(2, [this] { islevelStart = false; });
    // It is static and outlives the scene, so a level loaded after a win would otherwise ignore
    // taps.
    isGameOver = false;
}

void ColorSortPuzzleGameManager::Button_MusicOnClick() {
    hub::begin_music(*audioSource);
}

void ColorSortPuzzleGameManager::on_frame() {
    fulfil_wishes();
}

Tubes ColorSortPuzzleGameManager::tubes() const {
    Tubes tubes;
    for (const auto& tube : tubesInGame) tubes.push_back(tube->layers());
    return tubes;
}

bool ColorSortPuzzleGameManager::waits() const {
    // A lifted tube without a target counts as waiting for the player; a wish with a target does
    // not, because it will go on by itself.
    const bool open = wishes_.empty() || selectedTube();
    return !isGameOver && open && wishes_.size() <= 1 &&
           std::none_of(tubesInGame.begin(), tubesInGame.end(),
                        [](const auto& tube) { return tube->in_motion() || !tube->object().active(); });
}

ColorSortPuzzleTubeController* ColorSortPuzzleGameManager::selectedTube() const {
    const bool waits = !wishes_.empty() && wishes_.back().lifted && !wishes_.back().to;
    return waits ? wishes_.back().from.get() : nullptr;
}

void ColorSortPuzzleGameManager::TubeClicked(ColorSortPuzzleTubeController& TubeObj) {
    if (isGameOver) return;
    const bool open = !wishes_.empty() && !wishes_.back().to;
    // The limit stops a new wish only. When the fourth still lacks its target, the tap that names
    // it is taken.
    if (!open && wishes_.size() == most_wishes) return;
    if (!open) {
        wishes_.push_back({.from = TubeObj});
        hub::play("ColorLift");
    } else if (wishes_.back().from.get() != &TubeObj) {
        wishes_.back().to = TubeObj;
    } else {
        // A second tap on the same tube takes the wish back. If the tube had to wait and was not
        // lifted yet, there is nothing to put down.
        if (wishes_.back().lifted) TubeObj.lift(false);
        wishes_.pop_back();
        hub::play("ColorStand");
    }
    fulfil_wishes();
}

void ColorSortPuzzleGameManager::fulfil_wishes() {
    // After an erase the next wish has moved to index i, so i stays. A wish done early may free a
    // tube for a later one in the same pass.
    for (std::size_t i = 0; i < wishes_.size();)
        if (fulfil(i))
            wishes_.erase(wishes_.begin() + static_cast<std::ptrdiff_t>(i));
        else
            ++i;
}

/// Whether nothing is left of it to be done.
bool ColorSortPuzzleGameManager::fulfil(std::size_t index) {
    Wish& wish = wishes_[index];
    if (!wish.lifted) {
        if (has_to_wait(*wish.from, index)) return false;
        // An earlier pour may have filled this tube since it was tapped; the wish is then dropped,
        // even if it has a target.
        if (wish.from->isFull()) return true;
        wish.from->lift(true);
        wish.lifted = true;
    }
    // Without a target the wish stays in the queue, and its tube is the one that selectedTube
    // returns.
    if (!wish.to || has_to_wait(*wish.to, index)) return false;
    // Taken before the attempt, so a refusal is shown with what the tube held then.
    const Layers poured = wish.from->layers();
    if (wish.from->PourColor(*wish.to)) {
        ++pours_;
        return true;
    }
    wish.to->refuse(poured);
    hub::play("ColorRefuse");
    return true;
}

bool ColorSortPuzzleGameManager::has_to_wait(const ColorSortPuzzleTubeController& tube,
                                             std::size_t index) const {
    // Earlier wishes go first. With A into B and then B into C queued, B is not lifted until the
    // first wish is gone and B is at rest.
    return tube.in_motion() ||
           std::any_of(wishes_.begin(), wishes_.begin() + static_cast<std::ptrdiff_t>(index),
                       [&](const Wish& wish) { return wish.from.get() == &tube || wish.to.get() == &tube; });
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
    // Each tube has to be counted as empty or full: five tubes with three full and two empty are
    // won, while one mixed tube leaves the sum at four.
    if (islevelStart || isGameOver || EmptyTubes + FullTubes != static_cast<int>(tubesInGame.size())) return;
    isGameOver = true;
    Win->set_active(true);
    ui::come_later(Win->at("Ground"), admired_seconds);
    delay(0.5f, [this] {
        hub::play("Win");
        ui::celebrate(*Win);
    });
    // The level is hidden at the moment the panel's ground is due, so the sorted tubes stay in
    // sight until then.
    delay(admired_seconds, [this] { LevelHandler->pause(); });
}

void ColorSortPuzzleGameManager::cheer(ColorSortPuzzleTubeController& tube) {
    // The note rises with the count of full tubes: with three full it is note 2.
    hub::play("ColorFull", 1, Sound::pitch_of_note(FullTubes - 1));
    punch_scale(tube.object(), 0.12f, 0.45f);
    constexpr int soon = 3;  // pours
    // The first fill is never praised, since filled_at_ starts at -9. Fills after pours 5 and 8
    // are 3 apart, so the second is. The exchange stands before the test of isGameOver so that the
    // pour is noted in any case.
    if (pours() - std::exchange(filled_at_, pours()) <= soon && !isGameOver) praise->cheer();
    const vec3 mouth = tube.transform().position() + vec3(0, glass::rim + 0.4f, 0);
    const Color color = color_of(tube.layers().top());
    const ParticleLook drops{.life = {0.5f, 1.1f},
                             .speed = {3, 9},
                             .size = {0.18f, 0.5f},
                             .colors = {color, Color::lerp(color, Color::white, 0.6f)},
                             .spread = 130,
                             .gravity = {0, -12, 0}};
    throw_particles(mouth, 30, drops);
    // The stars keep the life, speed, spread and gravity of the drops and change only what
    // follows.
    ParticleLook stars = drops;
    stars.picture = ui::icon_picture("gold_star");
    stars.size = {0.5f, 0.95f};
    stars.end_size = 0.6f;
    stars.colors = {Color::white};
    stars.spin = {-200, 200};
    throw_particles(mouth, 9, stars);
}

}  // namespace vt::color_sort
