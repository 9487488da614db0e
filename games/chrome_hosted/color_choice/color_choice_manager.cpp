/*
 * Runs a timed search for the one cell of another colour. A press goes from the cell through the
 * manager's ignores() to CooseTrue or CooseFalse, which change score and streak and, unless the
 * run is lost, deal again through Refresh. on_frame counts down the run and the single pick,
 * starts the stages and treats a pick that ran out as a miss. seen_at_ ties these together: until
 * it is reached the old colours are still showing, so presses are ignored and the pick clock
 * stands still.
 */
#include "games/chrome_hosted/color_choice/color_choice_manager.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::color_choice {
namespace {

constexpr const char* FlaseAudioClips[] = {"Wrong0", "Wrong1", "Wrong2"};

constexpr int sprint_seconds = 30;
constexpr int ticks = 10;

constexpr float end_seconds = 1;  // the last miss is seen before the result

constexpr CellLook looks[] = {{Shape::square},         {Shape::round, "smile"},    {Shape::diamond, "kite"},
                              {Shape::square, "gift"}, {Shape::round, "ladybird"}, {Shape::diamond, "gem"},
                              {Shape::square, "cat"}};

// What the minutes after the first are called.
constexpr const char* stage_names[] = {"", "转起来！", "混起来！"};
constexpr float sway_degrees = 6;
constexpr float sway_seconds = 9;
// Tilted by 6 degrees, a square spans cos + sin, or 1.10 times its side: 1400 * 0.93 * 1.10 is
// about 1431, within the board's width of 1472.
constexpr float swaying_size = 0.93f;  // the tilted grid stays on its board

constexpr float wave_slowness = 0.0004f;  // seconds a unit

constexpr float beside_the_grid = 880;

vec2 place_of(const Component& cell) {
    return vec2(cell.transform().local_position());
}

// The places of the values on the bar.
enum Value { score_value, time_value, pick_value };

}  // namespace

void ColorChoice_Item::on_started() {
    need<Button>().on_click_do([this] { CooseButton(); });
}

void ColorChoice_Item::CooseButton() {
    if (Manager->ignores(*this)) return;
    if (IsColor)
        Manager->CooseTrue();
    else
        Manager->CooseFalse(this);
}

void ColorChoice_Item::let_go() {
    Button& button = need<Button>();
    button.set_enabled(false);
    button.set_enabled(true);
}

void ColorChoice_Item::paint(const Color& color, float delayed) {
    // A colour still waiting from an earlier call would otherwise replace this one later.
    cancel("Color");
    if (delayed == 0) return need<RoundBox>().set_color(color);
    delay("Color", delayed, [this, color] { need<RoundBox>().set_color(color); });
}

void ColorChoice_Item::confess(float seconds) {
    RoundBox& box = need<RoundBox>();
    box.border = 18;
    box.border_color = box.color().g > 0.45f ? look::ink : look::gold;  // seen on dark cells too
    delay("Confess", seconds, [&box] { box.border = 0; });
    punch_scale(object(), 0.06f, seconds);
}

void ColorChoice_Item::cheer(float delayed) {
    punch_scale(object(), -0.35f, 0.4f).delay(delayed);
}

void ColorChoice_Item::take(const CellLook& look, float side) {
    const bool diamond = look.shape == Shape::diamond;
    need<RoundBox>().radius = look.shape == Shape::round ? side / 2 : side * 0.09f;
    transform().set_local_degrees({0, 0, diamond ? 45 : 0});
    // On its corner a square is 1.41 sides wide, at 0.76 still 1.07, and the rounded corners take
    // off about 0.06. At level 0 that is some 468 units, just under the 470 from one cell to the
    // next.
    transform().set_local_scale(diamond ? 0.76f : 1);
    figure->object().set_active(look.figure);
    if (look.figure) figure->picture = hub::picture("color_choice", look.figure);
}

void ColorChoice_Manager::on_started() {
    FGUI = add_chrome(object(), "ColorChoice", [this] { Init(); });
}

void ColorChoice_Manager::Init() {
    const int level = FGUI->selectIndexs[0];
    const int difficulty = FGUI->selectIndexs[2];
    isStartGame = true;
    // pauseTime equal to timer means that the pick has not begun to run; on_frame relies on it.
    timer = pauseTime = timer_of(difficulty);
    AddScore = worth_of(level, difficulty);
    show_score();

    const int side = side_of(level);
    Grid& grid = Parent->need<Grid>();
    grid.columns = side;
    // The cells and the gaps of 10 between them fill 1400 at each level: level 0 has 3 * 460 + 2 *
    // 10, level 1 has 4 * 342.5 + 3 * 10.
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

void ColorChoice_Manager::Refresh(float delayed) {
    const Deal next = deal(static_cast<int>(Items.size()));
    // The same cell can be drawn twice running. Then odd_before_ equals odd_, and ignores() still
    // lets it count because it asks for IsColor first.
    odd_before_ = std::exchange(odd_, Items[next.odd]);
    seen_at_ = Time::now() + delayed;
    Group& presses = Parent->need<Group>();
    presses.takes_presses = delayed == 0;
    // An opening left over from an earlier deal would let presses through before these colours are
    // seen.
    cancel("Open");
    if (delayed > 0) delay("Open", delayed, [&presses] { presses.takes_presses = true; });
    for (const auto& cell : Items) {
        cell->IsColor = cell == odd_;
        cell->object().set_name(cell->IsColor ? "OddCell" : "Cell");  // for scripts that play
        cell->paint(cell->IsColor ? next.odd_color : next.color, delayed);
    }
    const Color& color = next.odd_color;
    log_info("第" + std::to_string(next.odd) + "个，颜色(" + std::to_string(color.r) + ", " +
             std::to_string(color.g) + ", " + std::to_string(color.b) + ")");
}

bool ColorChoice_Manager::ignores(const ColorChoice_Item& cell) const {
    const double seen = Time::now() - seen_at_;
    return !isStartGame || seen < 0 || (!cell.IsColor && odd_before_ == &cell && seen < forgiven_seconds);
}

// What concerns the found cell, its place and its release, must come before Refresh, which points
// odd_ at another one. On a feast the new deal comes from come_back_changed, hence the early
// return.
void ColorChoice_Manager::CooseTrue() {
    Score += AddScore;
    pauseTime = timer;
    // Beside the board: the new colours are to be compared at once.
    show_points({beside_the_grid, place_of(*odd_).y}, AddScore);
    // All cells alike: one that moved would look like the odd one.
    odd_->let_go();
    punch_scale(*board, 0.015f, 0.2f);
    show_score();
    ++streak_;
    show_streak();
    if (streak_ % feast_streak == 0) return feast();
    praise_aloud();
    Refresh();
}

void ColorChoice_Manager::show_streak() {
    // Shifted by one so that a full row is seen: a streak of 5 lights 5 stars and 6 lights 1,
    // where a plain remainder would give 0 for 5.
    const int lit = streak_ == 0 ? 0 : (streak_ - 1) % feast_streak + 1;
    streak_text->set_text(std::to_string(streak_));
    ui::light_stars(*streak_stars, lit);
    if (lit > 0) punch_scale(streak_stars->child(lit - 1), 0.5f, 0.3f);
}

void ColorChoice_Manager::feast() {
    const vec2 middle = place_of(*odd_);
    // The jump spreads outwards from the found cell: one 470 units away starts about 0.19 seconds
    // later.
    for (const auto& cell : Items) cell->cheer(glm::distance(place_of(*cell), middle) * wave_slowness);
    praise->cheer(std::min(streak_ / feast_streak + 1, Praise::kinds));
    ++feasts_;
    come_back_changed();
}

void ColorChoice_Manager::come_back_changed() {
    hub::play("LevelUp", 0.7f);
    // The look changes after the same delay as the colours, so both are new at one moment.
    delay("Look", feast_seconds, [this] { change_look(); });
    Refresh(feast_seconds);
}

void ColorChoice_Manager::change_look() {
    const float side = Parent->need<Grid>().cell.x;
    const int columns = Parent->need<Grid>().columns;
    for (int i = 0; const auto& cell : Items) {
        // Row plus column gives a chequerboard for odd and even numbers of columns alike; the
        // cell's number alone would give stripes when the columns are even.
        const bool other = stage_ == mixed_stage && (i / columns + i % columns) % 2 == 1;
        // other adds 1, so the mixed cells wear the look that the next feast brings. The remainder
        // wraps round: after 6 feasts, looks 6 and 0 mix.
        cell->take(looks[(feasts_ + other) % std::size(looks)], side);
        ++i;
    }
}

void ColorChoice_Manager::begin_stage(int stage) {
    stage_ = stage;
    for (const auto& cell : Items) cell->cheer(place_of(*cell).x * wave_slowness / 2 + 0.15f);
    ui::floating_text(*board, {0, -200}, stage_names[stage], look::gold, 200);
    scale_to(*Parent, swaying_size, feast_seconds).ease(ease::in_out_quad);
    come_back_changed();
}

void ColorChoice_Manager::sway() {
    if (stage_ == 0) return;
    // sway_ stays 0 through the first stage, so the tilt starts from level without a jerk. A whole
    // swing to and fro takes 9 seconds.
    sway_ += Time::step() / sway_seconds;
    Parent->transform().set_local_degrees(
        {0, 0, sway_degrees * std::sin(sway_ * 2 * std::numbers::pi_v<float>)});
}

// Without a picked cell the time ran out, and the lost points rise from the odd cell instead.
void ColorChoice_Manager::CooseFalse(ColorChoice_Item* picked) {
    hub::play(Random::pick(FlaseAudioClips));
    Score -= AddScore;
    pauseTime = timer;
    show_points(place_of(picked ? *picked : *odd_), -AddScore);
    streak_ = 0;
    show_streak();
    if (picked) shake(picked->object(), 18, 0.4f);
    show_score();
    // A score of 0 already loses. This comes before Refresh so that lose() still finds the missed
    // cell in odd_.
    if (Score < 1) return lose();
    odd_->confess(confess_seconds);
    Refresh(confess_seconds);
}

void ColorChoice_Manager::lose() {
    // This stops both clocks and makes ignores() drop each tap, while the object stays on until
    // the delayed end() so that the odd cell can be seen.
    isStartGame = false;
    Parent->need<Group>().takes_presses = false;
    odd_->confess(end_seconds);
    FGUI->wait = end_seconds;
    FGUI->lost(0);
    delay("End", end_seconds, [this] {
        end();
        hub::play("Lose");
    });
}

void ColorChoice_Manager::on_frame() {
    if (!isStartGame) return;
    const int second = static_cast<int>(playTime);
    playTime -= Time::step();
    // The second just left is passed on: going from 30.01 to 29.99 calls count_down(30).
    if (static_cast<int>(playTime) != second) count_down(second);
    if (playTime <= 0) {
        end();
        FGUI->passed(Score);
        return hub::play("Win");
    }
    sway();
    // Only the pick clock waits for the colours; the run clock above has already gone on.
    if (Time::now() >= seen_at_) {
        const int stage = stage_at(playTime);
        // Comparing floats for equality works here because pauseTime is copied from timer and
        // stays untouched until the first subtraction below. A stage thus begins between two picks
        // and never cuts one short.
        const bool pick_begins = pauseTime == timer;
        if (pick_begins && stage != stage_) return begin_stage(stage);
        pauseTime -= Time::step();
    }
    if (pauseTime <= 0) CooseFalse();
    show_clocks();
}

/// The last half minute is called out, and its last seconds tick.
void ColorChoice_Manager::count_down(int second) {
    if (second <= ticks) hub::play("CountdownTick", 0.6f);
    if (second != sprint_seconds) return;
    hub::play("CountdownGo");
    ui::floating_text(*Parent, {beside_the_grid, 0}, std::to_string(second) + "秒！", look::gold, 130);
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
    // Rounded up, so that the number shows 1 until the time is really over.
    FGUI->SetGameValue(pick_value, std::to_string(static_cast<int>(std::ceil(pauseTime))), false);
    pick_bar->set_value(pauseTime / timer);
}

void ColorChoice_Manager::show_points(vec2 place, int points) {
    ui::floating_text(*Parent, place, (points > 0 ? "+" : "") + std::to_string(points),
                      points > 0 ? look::gold : look::bad, 130);
}

}  // namespace vt::color_choice
