/*
 * Runs a timed row of picks on a grid of coloured cells. Init makes the cells and sizes the grid
 * by the chosen level; Refresh then deals new colours onto the same cells after each pick, whether
 * right, wrong or late. on_frame runs two clocks, one for the run and one for the pick, and a pick
 * restarts the second. The run is passed when its time is over and lost when the score falls below
 * 1.
 */
#include "games/chrome_hosted/odd_colour/manager.h"

#include <cmath>

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/praise.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::odd_colour {
namespace {

constexpr const char* FlaseAudioClips[] = {"Wrong0", "Wrong1", "Wrong2"};

// The places of the values on the bar.
enum Value { score_value, time_value, pick_value };

}  // namespace

void ColorChoice_Item::on_started() {
    need<Button>().on_click_do([this] { CooseButton(); });
}

void ColorChoice_Item::CooseButton() {
    if (IsColor)
        Manager->CooseTrue();
    else
        Manager->CooseFalse();
}

void ColorChoice_Manager::on_started() {
    FGUI = add_chrome(object(), "ColorChoice", [this] { Init(); });
}

void ColorChoice_Manager::Init() {
    const int level = FGUI->selectIndexs[0];
    const int difficulty = FGUI->selectIndexs[2];
    isStartGame = true;
    // At level 2 and difficulty 1 a pick lasts 3 seconds and is worth 5 * 2 = 10 points.
    timer = timer_of(difficulty);
    pauseTime = static_cast<float>(timer);
    AddScore = worth_of(level, difficulty);
    show_score();

    const int side = side_of(level);
    Grid& grid = Parent->need<Grid>();
    grid.columns = side;
    // Fills a grid 1400 wide with gaps of 10, the sizes set in scene.cpp: at level 0 three cells
    // of 460 and two gaps make 1400.
    grid.cell = vec2((1380 - 10 * static_cast<float>(level)) / side);
    for (int i = 0; i < side * side; ++i) {
        ColorChoice_Item& cell = Item(*Parent);
        cell.Manager = this;
        Items.emplace_back(cell);
    }
    board->set_active(true);
    ui::pop_up(*board);
    Refresh();
}

void ColorChoice_Manager::Refresh() {
    const Deal next = deal(static_cast<int>(Items.size()));
    for (const auto& cell : Items) {
        cell->IsColor = cell == Items[next.odd];
        cell->object().set_name(cell->IsColor ? "OddCell" : "Cell");  // for scripts that play
        cell->need<RoundBox>().set_color(cell->IsColor ? next.odd_color : next.color);
        // One that still looked pressed would look like the odd one.
        cell->need<Button>().renew();
    }
    const Color& color = next.odd_color;
    log_info("第" + std::to_string(next.odd) + "个，颜色(" + std::to_string(color.r) + ", " +
             std::to_string(color.g) + ", " + std::to_string(color.b) + ")");
}

void ColorChoice_Manager::CooseTrue() {
    praise_aloud();
    Score += AddScore;
    pauseTime = static_cast<float>(timer);
    show_score();
    FGUI->ShowPoints(score_value, AddScore);
    punch_scale(*board, 0.015f, 0.2f);
    Refresh();
}

void ColorChoice_Manager::CooseFalse() {
    hub::play(Random::pick(FlaseAudioClips));
    Score -= AddScore;
    pauseTime = static_cast<float>(timer);
    // From 100 points at 10 a pick, the tenth miss in a row loses. The score can also fall below
    // 0, so the result is given as 0.
    if (Score < 1) {
        end();
        FGUI->lost(0);
        hub::play("Lose");
    }
    show_score();
    FGUI->ShowPoints(score_value, -AddScore);
    shake(*board, 18, 0.4f);
    Refresh();
}

void ColorChoice_Manager::on_frame() {
    if (!isStartGame) return;
    playTime -= Time::step();
    // Checked before the pick's clock: if both run out in one frame, the run is passed and no
    // points are lost.
    if (playTime <= 0) {
        end();
        FGUI->passed(Score);
        return hub::play("Win");
    }
    pauseTime -= Time::step();
    // CooseFalse refills pauseTime, so a late pick costs its points once.
    if (pauseTime <= 0) CooseFalse();
    show_clocks();
}

void ColorChoice_Manager::end() {
    isStartGame = false;
    object().set_active(false);
}

void ColorChoice_Manager::show_score() {
    FGUI->SetGameValue(score_value, std::to_string(Score), false);
}

void ColorChoice_Manager::show_clocks() {
    FGUI->SetGameValue(time_value, clock_text(playTime), false);
    FGUI->SetGameValue(pick_value, std::to_string(static_cast<int>(std::ceil(pauseTime))), false);
}

}  // namespace vt::odd_colour
