/*
 * Turns fingers into moves of sliding bars and shows what game_ makes of them. Each frame goes
 * through Controller to pick, drag and drop; a drop in a new column runs BlockSetup, which gives
 * the move to game_ and plays the returned steps in order: falls, pushed rows and cleared rows.
 * bars_ finds a shown bar by its number in game_, and HurdleList holds the numbers of rows still
 * waiting below the board. CURRENT_STATE leaves PLAY before the steps start and returns to it
 * after the last, so code that shows steps must end by setting it.
 */
#include "games/panel_hosted/barquell/barquell_game_controller.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "games/common/rim.h"
#include "games/common/rising_word.h"
#include "games/panel_hosted/barquell/barquell_entity.h"
#include "games/panel_hosted/barquell/barquell_screen_manager.h"
#include "games/panel_hosted/barquell/barquell_sound_manager.h"
#include "hub/game.h"
#include "hub/start_choice.h"

namespace vt::barquell {
namespace {

using Sounds = Barquell_SoundManager;

constexpr float step_seconds = Barquell_BrokenEffect::step_seconds;
constexpr float new_row_height = -2.3f;  // out of view; the row above it shows what comes next
constexpr Color waiting_color = Color::hex(0xb4bccc);
constexpr int cleared_order = 28, blasted_order = 25;
constexpr float cleared_leap = 25, blasted_leap = 22;
constexpr int stages_to_feast = 5;

struct Scenery {
    const char* rim;
    float lowered = 0;  // for grass to grow below the board
};
// Shown in this order, one for each stage, and from the start again after the last.
constexpr Scenery sceneries[] = {{"rim_meadow", 1.3f}, {"rim_leaves"}, {"rim_autumn", 1.3f}, {"rim_clouds"},
                                 {"rim_snow", 1.3f},   {"rim_dusk"},   {"rim_night"},        {"rim_storm"}};

/// The nearest whole number; a half goes to the even one.
int round_to_cell(float place) {
    // So 2.5 gives 2 and 3.5 gives 4 in the usual rounding mode. Cells have their middle on whole
    // numbers.
    return static_cast<int>(std::nearbyint(place));
}

vec3 middle_of(const std::vector<Ref<Barquell_BrokenEffect>>& bars) {
    vec3 sum{0};
    for (const auto& bar : bars) sum += bar->middle();
    // With no bars the divisor is 1 and the result the origin, instead of a division by zero.
    return sum / static_cast<float>(std::max<std::size_t>(bars.size(), 1));
}

}  // namespace

void Barquell_GameController::on_started() {
    UI_BestScore->text = std::to_string(Barquell_Entity::BestScore());
    show_magnets();
    show_scenery();
}

void Barquell_GameController::on_frame() {
    Controller();
    help();
}

// A press made while no move is allowed is remembered in pressing_ and used as soon as may_act
// agrees, if the finger is still down. A newer press replaces it. With time stopped nothing is
// picked, dragged or dropped.
void Barquell_GameController::Controller() {
    if (Time::scale() == 0) return;
    for (const Pointer& touch : Input::touches()) {
        if (touch.pressed) pressing_ = touch.id;
        if (touch.id != pressing_ || !may_act()) continue;
        // Spent even if nothing gets picked, so one press picks at most once.
        pressing_ = none;
        // Picks where the finger went down, not where it is now. The drag below then catches up in
        // the same frame with the way it has gone since.
        if (touch.down) pick(touch.id, camera->to_world(touch.press_position));
    }
    if (!SelectBlock) return;
    const Pointer* finger = Input::touch(finger_);
    if (finger) drag(camera->to_world(finger->position));
    // The last position is dragged to before the drop, so that a quick flick counts in full. A
    // finger that is gone altogether drops the bar as well.
    if (!finger || !finger->down) drop();
}

void Barquell_GameController::pick(int finger, vec2 point) {
    const Bar* bar = game_.board().at(round_to_cell(point.x), round_to_cell(point.y));
    if (!bar || !game_.may_pick(*bar)) return;
    SelectBlock = bars_.at(bar->number);
    // How far the bar can slide, worked out once; the board doesn't change during a drag.
    select_ = game_.board().stretch(*bar);
    finger_ = finger;
    FirstSelectPoint = point;
    FirstBlockPoint = {bar->x, bar->y};
    FakeBlock = make_ghost(*SelectBlock);
    SelectBlock->hold(true);
    // The guide's lines are inactive here, hence the search that includes inactive children.
    for (Plate* line : MoveGuide->object().all_in_children<Plate>(true)) line->shape.size.x = bar->width;
    MoveGuide->object().set_active(true);
}

// Moves the bar by the finger's way since the press, not to the finger, so it doesn't jump when
// seized off its corner. A bar at 2, pressed at 3.1 and dragged to 4.6, goes to 3.5, if its
// stretch allows.
void Barquell_GameController::drag(vec2 point) {
    const float x = std::clamp(FirstBlockPoint.x + point.x - FirstSelectPoint.x,
                               static_cast<float>(select_.min), static_cast<float>(select_.max));
    SelectBlock->transform().set_local_position({x, FirstBlockPoint.y, 0});
    const vec3 guide = MoveGuide->transform().local_position();
    const float middle = static_cast<float>(SelectBlock->block_type - 1) / 2;
    // The guide snaps to whole columns while the bar follows smoothly. A bar's position is its
    // first cell, so the middle adds half of the width less one: 1 for a bar of 3.
    MoveGuide->transform().set_local_position({std::nearbyint(x) + middle, guide.y, 0});
}

void Barquell_GameController::drop() {
    Barquell_BrokenEffect& bar = *SelectBlock;
    int column = round_to_cell(bar.transform().local_position().x);
    const int first = round_to_cell(FirstBlockPoint.x);
    // A column that game_ refuses sends the bar back to where it came from.
    if (!game_.may_drop(column)) column = first;
    bar.transform().set_local_position({column, FirstBlockPoint.y, 0});
    // Asked before the move, which may clear the bar from the board.
    const Kind kind = game_.board().find(bar.number)->kind;
    ClearSelection();
    // Back in its own column, it is no move: game_ hears nothing of it and no new row comes.
    if (column == first) {
        Sounds::GameSound(0);
        return;
    }
    Sounds::GameSound(kind == Kind::bomb ? 7 : kind == Kind::stone ? 8 : 6);
    run(BlockSetup(bar.number, column));
}

// Also called by a reset, when there may be neither a held bar nor a ghost.
void Barquell_GameController::ClearSelection() {
    if (SelectBlock) SelectBlock->hold(false);
    SelectBlock = nullptr;
    MoveGuide->object().set_active(false);
    if (FakeBlock) destroy(*FakeBlock);
    FakeBlock = nullptr;
}

Sequence Barquell_GameController::BlockSetup(int bar, int column) {
    CURRENT_STATE = Barquell_GAME_STATE::WATING;
    lesson_target->glow(false);
    screen_manager->glow->set_active(false);
    // Kept from before the move, so that the difference below is the rows this move cleared: from
    // 4 to 7 makes 3 rows, and a cheer of kind 2.
    const int combo = game_.combo();
    co_await play(game_.move(bar, column));
    if (const int rows = game_.combo() - combo; rows > 1) praise->cheer(std::min(rows - 1, Praise::kinds));
    WarningCheck();
    // A lesson skips records, the end of the game and gifts; end_lesson sets the next state.
    if (game_.in_tutorial()) {
        end_lesson();
        co_return;
    }
    // Compared with the best score from before this game, as the stored one has risen already. The
    // check of the current animation keeps it from starting anew with each move.
    if (best_before_ < CurrentScore && UI_BestTrophy->current() != "Beaten") UI_BestTrophy->play("Beaten");
    if (game_.over()) {
        CURRENT_STATE = Barquell_GAME_STATE::FINISH;
        EndAction();
        co_return;
    }
    explain_kinds();
    // Gifts are waited for before PLAY, so the next move can't begin while one is still flying.
    for (const int magnets : game_.earned_magnets()) co_await Item_Get_Magnetic_Act(magnets);
    CURRENT_STATE = Barquell_GAME_STATE::PLAY;
}

// Shows the steps strictly one after another, each waiting for the one before. The bars of a step
// must still be in bars_, because at() throws for an unknown number.
Sequence Barquell_GameController::play(Steps steps) {
    for (const Step& step : steps) {
        if (const Cleared* cleared = std::get_if<Cleared>(&step)) {
            co_await DeleteRow(*cleared);
            continue;
        }
        if (const Falls* falls = std::get_if<Falls>(&step))
            for (const Fall& fall : falls->bars) bars_.at(fall.bar)->fall_to(fall.y);
        // Asked before push, which fills bars_. The first row of a new game finds it empty and
        // needs no wait, for there is nothing to see moving.
        const bool nothing_moves = bars_.empty();
        if (const Pushed* pushed = std::get_if<Pushed>(&step)) push(pushed->waiting);
        if (!nothing_moves) co_await seconds(step_seconds);
        // Here the warning can just go out, as soon as a step has been shown; WarningCheck lights
        // it after the last one.
        if (!game_.warned()) UI_WarningArea->set_active(false);
    }
}

// Rows wait in two places: a new one is made at -2.3, the next push lifts it to -1.3, where it
// shows dimmed, and the one after puts it on the board at 0.
void Barquell_GameController::push(const Row& row) {
    std::vector<int> entering;
    // With fewer than two rows waiting none enters, so the first pushes of a game only fill the
    // queue.
    if (HurdleList.size() > 1) {
        entering = HurdleList.front();
        HurdleList.pop_front();
    }
    // Lifts the waiting rows too. The entering one would end at -0.3, so the loop below must come
    // after this and set it to 0.
    for (const auto& [number, bar] : bars_) bar->rise_to(bar->height() + 1);
    for (const int number : entering) {
        bars_.at(number)->rise_to(0);
        tint_to(*bars_.at(number)->image, Color::white, step_seconds);
    }
    // Only the next row is in view.
    if (!HurdleList.empty())
        for (const int number : HurdleList.front())
            tint_to(*bars_.at(number)->image, waiting_color, step_seconds);
    HurdleList.emplace_back();
    const int skin = StartChoice::get("Barquell", StartChoice::skin);
    for (const Bar& bar : row) {
        Barquell_BrokenEffect& made = make_bar(object(), bar, {bar.x, new_row_height}, skin);
        // Unseen at first; the next push brings it to the waiting colour.
        made.image->tint = waiting_color.with_alpha(0);
        bars_[bar.number] = made;
        HurdleList.back().push_back(bar.number);
    }
}

// From here on the caller alone holds these bars: falls and pushes no longer reach them, nor does
// the clean-up of a reset, so the caller has to see them off. A number given twice would throw at
// the second at().
Barquell_GameController::Bars Barquell_GameController::take(const std::vector<int>& numbers) {
    Bars taken;
    for (const int number : numbers) {
        taken.push_back(bars_.at(number));
        bars_.erase(number);
    }
    return taken;
}

// Shows cleared rows and, if a bomb was among them, the blast afterwards. Broken bars leave bars_
// at once and fly off by themselves; stones that are merely hit stay and crack.
Sequence Barquell_GameController::DeleteRow(Cleared cleared) {
    const Clearing& bars = cleared.bars;
    const Bars broken = take(bars.broken);
    for (const auto& bar : broken) {
        throw_particles(
            bar->middle(), 6 * bar->block_type,
            {.speed = {1, 4}, .size = {0.1f, 0.24f}, .area = {static_cast<float>(bar->block_type), 0.6f, 0}});
        bar->break_away(cleared_order, cleared_leap);
    }
    for (const int stone : bars.hit) bars_.at(stone)->crack();
    Sounds::break_sound();
    if (!bars.hit.empty()) Sounds::GameSound(5);
    if (cleared.combo > 1) {
        ComboAction(cleared.combo);
        camera_animator->play("Nudge");
    }
    if (cleared.points > 0) {
        cheer(middle_of(broken), cleared.points, cleared.combo);
        ScoreCountTo(cleared.points);
    }
    co_await seconds(step_seconds);

    const Clearing::Blast& blast = bars.blast;
    if (blast.doomed.empty()) co_return;
    constexpr float fuse_seconds = 0.7f, blink_seconds = 0.1f;
    // All that the blast will reach blinks while the fuse burns, so the player sees what is
    // coming.
    for (const int doomed : blast.doomed) bars_.at(doomed)->BombEffect->glow(true, blink_seconds);
    Sounds::GameSound(3);
    co_await seconds(fuse_seconds);

    if (blast.doomed.size() > 1) Sounds::break_sound();
    for (const int stone : blast.hit) {
        // A stone that was only hit stays on the board, so its blinking has to be stopped.
        bars_.at(stone)->BombEffect->glow(false);
        bars_.at(stone)->crack();
    }
    const Bars bombs = take(blast.bombs);
    for (const auto& bomb : bombs) bomb->explode();
    // Bombs are taken out above and the other bars here, so no number may stand in both lists.
    for (const auto& bar : take(blast.broken)) bar->break_away(blasted_order, blasted_leap);
    if (!blast.hit.empty()) Sounds::GameSound(5);
    camera_animator->play("CameraShake");
    Sounds::GameSound(4);
    log_info("炸弹");
    if (cleared.blast_points > 0) {
        cheer(middle_of(bombs), cleared.blast_points, cleared.combo);
        ScoreCountTo(cleared.blast_points);
    }
}

void Barquell_GameController::ComboAction(int count) {
    constexpr int last = 9;
    // Called for combos from 2 up, which makes 2 the first sound, number 0.
    Sounds::ComboSound(count <= last ? count - 2 : last);
}

/// The points, and how many rows in a row they were won with.
void Barquell_GameController::cheer(vec3 place, int points, int combo) {
    const Color edge = Color::hex(0x2a1a6a);
    raise_word(place, "+" + std::to_string(points),
               {.size = 0.9f, .outline = edge, .way = {0, 1.3f}, .order_in_layer = 40});
    if (combo < 2) return;
    // Grows with the combo up to 1.5, reached at 12 (0.9 + 0.05 * 12), and rises above the points
    // but no higher than 8, to stay in view.
    raise_word({3.5f, std::min(place.y + 1.5f, 8.0f), 0}, "连消×" + std::to_string(combo),
               {.size = std::min(0.9f + 0.05f * combo, 1.5f),
                .color = Color::white,
                .outline = edge,
                .way = {0, 0.8f},
                .seconds = 0.6f,  // the next one may follow at once
                .order_in_layer = 41});
}

/// The points count at once; the texts count up to them.
void Barquell_GameController::ScoreCountTo(int points) {
    CurrentScore += points;
    if (!game_.in_tutorial()) pass_goals(CurrentScore - points);
    // Starts from the score shown now, which show_score keeps up to date, so points won during a
    // count carry on from there without a jump.
    change_value(
        *this, shown_score_, CurrentScore, 0.3f, [this](float score) { show_score(static_cast<int>(score)); },
        "score");
    punch_scale(UI_CurrentScore->object(), 0.2f, 0.3f);
}

void Barquell_GameController::show_score(int score) {
    shown_score_ = score;
    UI_CurrentScore->text = std::to_string(score);
    // Once the count reaches the old best score, both texts rise together.
    if (score >= best_before_) UI_BestScore->text = UI_CurrentScore->text;
}

// Compares the score before and after the points, so each goal is cheered once even when one move
// leaps over it.
void Barquell_GameController::pass_goals(int before) {
    // At once, since the app may be closed in the middle of a run.
    UGUI_Settlement::reach(CurrentScore);
    if (CurrentScore > Barquell_Entity::BestScore()) Barquell_Entity::set_BestScore(CurrentScore);
    const int stage = CurrentScore / stage_points;
    if (stage > before / stage_points) {
        show_scenery();
        cheer_at_score(std::to_string(stage * stage_points) + "分！");
        // Whole divisions: from stage 4 to 6 the fives go from 0 to 1, so the feast isn't missed
        // though stage 5 was skipped.
        if (stage / stages_to_feast > before / stage_points / stages_to_feast) ui::celebrate(*canvas);
    } else if (best_before_ > 0 && before <= best_before_ && CurrentScore > best_before_) {
        cheer_at_score("新纪录！");
    }
    goal->show_score(CurrentScore, stage_points, best_before_);
}

/// It changes with every stage. The next one is read meanwhile: so large a picture would halt a frame.
void Barquell_GameController::show_scenery() {
    const std::size_t stage = points() / stage_points;
    // With 8 sceneries, stage 8 shows the first again.
    const Scenery& shown = sceneries[stage % std::size(sceneries)];
    show_rim(*scenery, shown.rim);
    scenery->transform().set_local_position({0, -shown.lowered, 10});
    scenery->tint.a = 0;
    fade_to(*scenery, 1, 0.8f);
    ui::icon_picture(sceneries[(stage + 1) % std::size(sceneries)].rim);
}

void Barquell_GameController::cheer_at_score(const std::string& words) {
    hub::play("StarEarned");
    // Below the score, where it covers nothing of the board.
    const Rect& card = goal->object().parent()->need<Rect>();
    ui::floating_text(*canvas, card.position() - vec2(0, card.size().y / 2 + 170), words, look::gold, 84);
    punch_scale(goal->object(), 0.2f, 0.4f);
}

// Explains each kind once a game; ReSetGame clears the marks. If both are new at once, bombs come
// first and stones after a later move, as there is room for one text.
void Barquell_GameController::explain_kinds() {
    const auto is_there = [this](Kind kind) {
        const std::vector<Bar>& bars = game_.board().bars();
        return std::any_of(bars.begin(), bars.end(), [kind](const Bar& bar) { return bar.kind == kind; });
    };
    const char* words = nullptr;
    if (!bombs_explained_ && is_there(Kind::bomb)) {
        bombs_explained_ = true;
        words = "炸弹来了\n填满它那一行\n就会炸开周围";
    } else if (!stones_explained_ && is_there(Kind::stone)) {
        stones_explained_ = true;
        words = "石块很硬\n要消两次才碎";
    }
    if (!words) return;
    constexpr float reading_seconds = 8;
    lesson_words->set_active(true);
    lesson_words->at("Text").need<Label>().text = words;
    ui::pop_up(*lesson_words);
    // Named, so that a reset can cancel it; otherwise it could hide the words of a lesson begun
    // meanwhile.
    delay("HideWords", reading_seconds, [this] { lesson_words->set_active(false); });
}

// The button calls for attention only when there is danger and a magnet to use against it.
void Barquell_GameController::WarningCheck() {
    UI_WarningArea->set_active(game_.warned());
    UI_Magnetic_Item_Btn->need<Animator>().play(game_.warned() && Item_Magnetic_Total > 0 ? "BtnItemMagetic2"
                                                                                          : "Default");
}

}  // namespace vt::barquell
