/*
 * Lets the player drag one bar along its row, then shows step by step what Game has made of the
 * move. Each frame Controller picks, drags or drops; a drop in a new column runs BlockSetup, which
 * gets the whole turn from Game and has play animate its steps. Game is thus already at the end of
 * the turn while bars_ and HurdleList still catch up, so they must take in the steps in order.
 * CURRENT_STATE is WATING meanwhile, which makes may_act refuse a new pick.
 */
#include "games/panel_hosted/sliding_bars/game_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "games/common/rim.h"
#include "games/common/rising_word.h"
#include "games/panel_hosted/sliding_bars/entity.h"
#include "games/panel_hosted/sliding_bars/sound_manager.h"
#include "hub/start_choice.h"

namespace vt::sliding_bars {
namespace {

using Sounds = Barquell_SoundManager;

constexpr float step_seconds = Barquell_BrokenEffect::step_seconds;
constexpr float new_row_height = -2.5f;  // out of view; the row above it shows what comes next
constexpr Color waiting_color = Color::hex(0xb4bccc);
constexpr int cleared_order = 28, blasted_order = 25;
constexpr float cleared_leap = 25, blasted_leap = 22;

/// The nearest whole number; a half goes to the even one.
int round_to_cell(float place) {
    return static_cast<int>(std::nearbyint(place));
}

vec3 middle_of(const std::vector<Ref<Barquell_BrokenEffect>>& bars) {
    vec3 sum{0};
    for (const auto& bar : bars) sum += bar->middle();
    // An empty list gives the origin instead of a division by zero.
    return sum / static_cast<float>(std::max<std::size_t>(bars.size(), 1));
}

}  // namespace

void Barquell_GameController::on_started() {
    UI_BestScore->text = std::to_string(Barquell_Entity::BestScore());
    count_magnets();
    light_magnets(false, 0);
    show_rim(*scenery, "rim_meadow");
}

void Barquell_GameController::Controller() {
    if (Time::scale() == 0) return;
    const Pointer& pointer = Input::pointer();
    if (pointer.pressed && may_act()) pick(camera->to_world(pointer.press_position));
    if (!SelectBlock) return;
    // The bar moves before the release is looked at, so drop rounds its latest place, even if
    // press and release fall into one frame.
    drag(camera->to_world(pointer.position));
    if (!pointer.down) drop();
}

void Barquell_GameController::pick(vec2 point) {
    const Bar* bar = game_.board().at(round_to_cell(point.x), round_to_cell(point.y));
    if (!bar || !game_.may_pick(*bar)) return;
    SelectBlock = bars_.at(bar->number);
    select_ = game_.board().stretch(*bar);
    FirstSelectPoint = point;
    FirstBlockPoint = {bar->x, bar->y};
    FakeBlock = make_ghost(*SelectBlock);
    SelectBlock->hold(true);
    for (Plate* line : MoveGuide->object().all_in_children<Plate>(true)) line->shape.size.x = bar->width;
    MoveGuide->object().set_active(true);
    if (hand_) hand_->set_active(false);
}

void Barquell_GameController::drag(vec2 point) {
    // The bar keeps its distance to the finger within its free stretch. At column 2, pressed at
    // 3.4 and with the finger now at 5, it would go to 2 + 5 - 3.4 = 3.6; a stretch that ends at 3
    // holds it at 3.
    const float x = std::clamp(FirstBlockPoint.x + point.x - FirstSelectPoint.x,
                               static_cast<float>(select_.min), static_cast<float>(select_.max));
    SelectBlock->transform().set_local_position({x, FirstBlockPoint.y, 0});
    const vec3 guide = MoveGuide->transform().local_position();
    // A bar is placed by its left cell but the guide by its middle, so for a width of 3 the guide
    // stands one column further right.
    const float middle = static_cast<float>(SelectBlock->block_type - 1) / 2;
    MoveGuide->transform().set_local_position({x + middle, guide.y, 0});
}

void Barquell_GameController::drop() {
    Barquell_BrokenEffect& bar = *SelectBlock;
    int column = round_to_cell(bar.transform().local_position().x);
    const int first = round_to_cell(FirstBlockPoint.x);
    // A column that the lesson doesn't ask for counts as no move.
    if (!game_.may_drop(column)) column = first;
    bar.transform().set_local_position({column, FirstBlockPoint.y, 0});
    // Looked up before the move, which may take the bar off the board.
    const Kind kind = game_.board().find(bar.number)->kind;
    ClearSelection();
    // Back in its own column, the bar has cost no turn, and the hand that pick hid shows again.
    if (column == first) {
        Sounds::GameSound(0);
        if (hand_) hand_->set_active(true);
        return;
    }
    Sounds::GameSound(kind == Kind::bomb ? 7 : kind == Kind::stone ? 8 : 6);
    run(BlockSetup(bar.number, column));
}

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
    if (hand_) destroy(*hand_);
    // move works out the whole turn before play shows any of it; the questions to game_ below are
    // about the turn's end.
    co_await play(game_.move(bar, column));
    WarningCheck();
    // Lessons leave early, so neither the best score nor the end row counts in them.
    if (game_.in_tutorial()) {
        end_lesson();
        co_return;
    }
    if (Barquell_Entity::BestScore() < CurrentScore && UI_BestTrophy->current() != "Beaten")
        UI_BestTrophy->play("Beaten");
    // Comes before the magnets: a lost game hands out none and stays in FINISH.
    if (game_.over()) {
        CURRENT_STATE = Barquell_GAME_STATE::FINISH;
        EndAction();
        co_return;
    }
    for (const int magnets : game_.earned_magnets()) co_await Item_Get_Magnetic_Act(magnets);
    CURRENT_STATE = Barquell_GAME_STATE::PLAY;
}

Sequence Barquell_GameController::play(Steps steps) {
    for (const Step& step : steps) {
        if (const Cleared* cleared = std::get_if<Cleared>(&step)) {
            co_await DeleteRow(*cleared);
            // DeleteRow does its own waiting; falls and pushes share the wait below, one for all
            // bars of a step.
            continue;
        }
        if (const Falls* falls = std::get_if<Falls>(&step))
            for (const Fall& fall : falls->bars) bars_.at(fall.bar)->fall_to(fall.y);
        if (const Pushed* pushed = std::get_if<Pushed>(&step)) push(pushed->waiting);
        co_await seconds(step_seconds);
    }
}

// Repeats on the objects what Game::push did to the rows. HurdleList has to gain and lose rows
// exactly as waiting_ does, or bars would enter on the wrong push.
void Barquell_GameController::push(const Row& row) {
    std::vector<int> entering;
    if (HurdleList.size() > 1) {
        entering = HurdleList.front();
        HurdleList.pop_front();
    }
    for (const auto& [number, bar] : bars_) bar->rise_to(bar->height() + 1);
    for (const int number : entering) {
        // Waiting bars start at -2.5, from where rises of one would miss row 0, so those that
        // enter are sent there outright.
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
        // Invisible until the next push, when this row becomes the front of HurdleList and is
        // tinted in.
        made.image->tint = waiting_color.with_alpha(0);
        bars_[bar.number] = made;
        HurdleList.back().push_back(bar.number);
    }
}

// Once out of bars_, a bar is passed over by later pushes and falls and can break away where it
// is. at() throws on an unknown number, so a bar can be taken just once.
Barquell_GameController::Bars Barquell_GameController::take(const std::vector<int>& numbers) {
    Bars taken;
    for (const int number : numbers) {
        taken.push_back(bars_.at(number));
        bars_.erase(number);
    }
    return taken;
}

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

    // The blast follows as a second act. Doomed bars have to stay in bars_ while their fuses burn,
    // since they are looked up there again afterwards.
    const Clearing::Blast& blast = bars.blast;
    if (blast.doomed.empty()) co_return;
    constexpr float fuse_seconds = 0.7f, blink_seconds = 0.1f;
    for (const int doomed : blast.doomed) bars_.at(doomed)->BombEffect->glow(true, blink_seconds);
    Sounds::GameSound(3);
    co_await seconds(fuse_seconds);

    if (blast.doomed.size() > 1) Sounds::break_sound();
    for (const int stone : blast.hit) {
        // A cracked stone stays on the board, so its glow has to be put out.
        bars_.at(stone)->BombEffect->glow(false);
        bars_.at(stone)->crack();
    }
    const Bars bombs = take(blast.bombs);
    for (const auto& bomb : bombs) bomb->explode();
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
    // Needs a count of 2 or more: 2 plays sound 0, 9 plays sound 7, and higher counts play sound
    // 9.
    constexpr int last = 9;
    Sounds::ComboSound(count <= last ? count - 2 : last);
}

/// The points, and how many rows in a row they were won with.
void Barquell_GameController::cheer(vec3 place, int points, int combo) {
    const Color edge = Color::hex(0x2a1a6a);
    raise_word(place, "+" + std::to_string(points),
               {.size = 0.9f, .outline = edge, .way = {0, 1.3f}, .order_in_layer = 40});
    if (combo < 2) return;
    // 3.5 is the middle of columns 0 to 7. The word grows up to a combo of 12, where 0.9 + 0.6
    // reaches the limit of 1.5.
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
    // Starts from the number in view, so points that arrive while the text still counts carry on
    // without a jump.
    change_value(
        *this, shown_score_, CurrentScore, 0.3f, [this](float score) { show_score(static_cast<int>(score)); },
        "score");
    punch_scale(UI_CurrentScore->object(), 0.2f, 0.3f);
}

void Barquell_GameController::show_score(int score) {
    shown_score_ = score;
    UI_CurrentScore->text = std::to_string(score);
    // Only the label follows here; the stored best score stays as it was until EndAction.
    if (score >= Barquell_Entity::BestScore()) UI_BestScore->text = UI_CurrentScore->text;
}

void Barquell_GameController::WarningCheck() {
    UI_WarningArea->set_active(game_.warned());
    UI_Magnetic_Item_Btn->need<Animator>().play(game_.warned() && Item_Magnetic_Total > 0 ? "BtnItemMagetic2"
                                                                                          : "Default");
}

}  // namespace vt::sliding_bars
