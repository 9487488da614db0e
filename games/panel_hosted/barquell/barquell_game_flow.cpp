// How games of sliding bars begin, go on and end, and what magnets do.
#include <algorithm>
#include <utility>

#include "engine/draw/world_text.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "games/common/flight.h"
#include "games/panel_hosted/barquell/barquell_entity.h"
#include "games/panel_hosted/barquell/barquell_game_controller.h"
#include "games/panel_hosted/barquell/barquell_screen_manager.h"
#include "games/panel_hosted/barquell/barquell_sound_manager.h"

namespace vt::barquell {
namespace {

using Sounds = Barquell_SoundManager;

constexpr int loose_order = 28;
constexpr float loose_leap = 22;
constexpr float fade_seconds = 0.5f;
constexpr float patience = 10;            // without a move, before a hand shows one
constexpr float swallow_seconds = 0.35f;  // in which the bars vanish in the magnet

struct Drag {
    Bar bar;
    int column;
};

/// The one that clears the most rows, and of equal ones the longest.
Drag best_drag(const Board& board) {
    // Tries every column each bar can reach on a copy of the board, and lets it settle before
    // counting, since falling bars may fill the rows. Pairs compare rows first: (1, 1) beats (0,
    // 5), and (1, 3) beats (1, 1). Of equal moves the first found stays.
    Drag best{};
    std::pair<int, int> most;
    for (const Bar& bar : board.bars()) {
        const Stretch way = board.stretch(bar);
        for (int column = way.min; column <= way.max; ++column) {
            Board after = board;
            after.slide(bar.number, column);
            after.settle();
            const std::pair worth{after.clear_full_rows().rows, std::abs(column - bar.x)};
            if (worth <= most) continue;
            best = {bar, column};
            most = worth;
        }
    }
    return best;
}

}  // namespace

// Sorted by row and then by column, since the board's own order is no order on screen. Walking the
// result backwards, as break_all does, starts at the top right.
Barquell_GameController::Bars Barquell_GameController::on_board() const {
    std::vector<Bar> bars = game_.board().bars();
    std::stable_sort(bars.begin(), bars.end(),
                     [](const Bar& a, const Bar& b) { return std::pair(a.y, a.x) < std::pair(b.y, b.x); });
    Bars found;
    for (const Bar& bar : bars) found.push_back(bars_.at(bar.number));
    return found;
}

// Does nothing and returns false when no move is allowed. The reset gets false so that it doesn't
// start an ordinary game beside the tutorial.
bool Barquell_GameController::DoTutorial() {
    if (!may_act()) return false;
    ReSetGame(false);
    run(StartToturialHurdleUpdate());
    return true;
}

/// Bars break away one after another, from the last to the first.
Sequence Barquell_GameController::break_all(float pause_after) {
    const Bars bars = on_board();
    Sounds::break_sound();
    for (std::size_t i = bars.size(); i-- > 0;) {
        // EndAction may have dimmed it, and it should break away at full strength.
        bars[i]->image->tint.a = 1;
        bars[i]->break_away(loose_order, loose_leap);
        // So 20 bars take one second; every fourth adds a sound.
        co_await seconds(0.05);
        if (i % 4 == 0) Sounds::break_sound();
    }
    co_await seconds(pause_after);
}

Sequence Barquell_GameController::ReStartAction() {
    // An empty board has nothing to break and goes straight to the reset.
    if (!game_.board().bars().empty()) {
        co_await seconds(0.5);
        co_await break_all(1);
    }
    ReSetGame(true);
}

// Puts everything back to the start of a game, and begins one if told to. Otherwise the caller
// must start something, or the state stays NONE.
void Barquell_GameController::ReSetGame(bool now) {
    CURRENT_STATE = Barquell_GAME_STATE::NONE;
    ClearSelection();
    lesson_target->glow(false);
    lesson_words->set_active(false);
    UI_WarningArea->set_active(false);
    UI_BestTrophy->play("Default");
    CurrentScore = 0;
    // Read once here and kept for the whole game, while the stored score may rise with every move.
    best_before_ = Barquell_Entity::BestScore();
    screen_manager->uGUI_Settlement->begin_run();
    bombs_explained_ = stones_explained_ = false;
    cancel("HideWords");
    UI_BestScore->text = std::to_string(best_before_);
    // Stops a score that is still counting, which would write over the zero set next.
    Tweens::stop(*this);
    shown_score_ = 0;
    UI_CurrentScore->text = "0";
    Item_Magnetic_Total = 0;
    show_magnets();
    UI_Magnetic_Item_Btn->need<Animator>().play("Default");
    // Bars sent off by break_all are still listed here and may be gone by now, hence the check.
    for (const auto& [number, bar] : bars_)
        if (bar) destroy(bar->object());
    bars_.clear();
    HurdleList.clear();
    if (now) run(StartHurdleUpdate());
}

Sequence Barquell_GameController::StartHurdleUpdate() {
    Steps steps = game_.begin();
    show_scenery();
    goal->show_score(0, stage_points, best_before_);
    co_await play(std::move(steps));
    CURRENT_STATE = Barquell_GAME_STATE::PLAY;
    // In the very first game the hand counts as having waited its 10 seconds, and so shows a move
    // at once.
    if (Barquell_Entity::first_game()) hand_.waited = patience;
    screen_manager->show_glow();
}

// Runs each frame. In a lesson the hand is due without waiting and shows the lesson's move;
// otherwise it shows the best one after 10 seconds. It hides while a bar is held.
void Barquell_GameController::help() {
    if (hand_) hand_->set_active(!SelectBlock);
    const Lesson* lesson = game_.lesson();
    if (!hand_.is_due(CURRENT_STATE == Barquell_GAME_STATE::PLAY, lesson ? 0 : patience)) return;
    const Board& board = game_.board();
    const Drag drag = lesson ? Drag{*board.at(lesson->x, lesson->y), lesson->column} : best_drag(board);
    // No move is worth showing when the bar would stay where it is.
    if (drag.column == drag.bar.x) return;
    const vec3 from = bars_.at(drag.bar.number)->middle();
    // The bar's middle shifts by whole columns: from column 1 to 4 is 3 to the right.
    const vec3 to = from + vec3(drag.column - drag.bar.x, 0, 0);
    hand_ = show_hand(*canvas, Gesture::drag, place_on(*canvas, from), place_on(*canvas, to));
}

Sequence Barquell_GameController::StartToturialHurdleUpdate() {
    // The bars must be there before show_lesson, which looks its bar up in bars_.
    co_await play(game_.begin_tutorial());
    CURRENT_STATE = Barquell_GAME_STATE::PLAY;
    show_lesson();
}

/// Lights the bar that is to be moved, and shows whereto.
void Barquell_GameController::show_lesson() {
    // There must be a lesson; callers make sure of that.
    const Lesson& lesson = *game_.lesson();
    goal->show(game_.lessons_done(), "教学还有" + std::to_string(game_.lessons_left()) + "步",
               ui::icon_picture("gold_star"));
    const Barquell_BrokenEffect& bar = *bars_.at(game_.board().at(lesson.x, lesson.y)->number);
    const float middle = static_cast<float>(bar.block_type - 1) / 2;
    // From here on this place hides the member of the same name, used above. A bar of 4 that
    // belongs in column 1 has its middle at 2.5.
    const vec3 goal{lesson.column + middle, lesson.y, 0};
    bar.Tuto_light->glow(true);
    lesson_target->transform().set_local_position(goal);
    lesson_target->shape.size.x = bar.block_type;
    lesson_target->glow(true);
    lesson_words->set_active(true);
    lesson_words->at("Text").need<Label>().text = lesson.words;
}

/// Goes on to the next one; after the last, a game begins.
void Barquell_GameController::end_lesson() {
    // The move has been made already, so this is the next lesson, or null after the last.
    if (game_.lesson()) {
        CURRENT_STATE = Barquell_GAME_STATE::PLAY;
        show_lesson();
        return;
    }
    Barquell_Entity::set_IsItemMagneticAble(Barquell_Entity::tutorial_done);
    ReSetGame(true);
}

void Barquell_GameController::EndAction() {
    UI_WarningArea->set_active(false);
    // What ended the game stays bright.
    for (const auto& bar : on_board())
        if (bar->height() < end_row)
            fade_to(*bar->image, 0.4f, fade_seconds).delay(Random::real(0, fade_seconds));
        else
            bar->Tuto_light->glow(true, 0.25f);
    log_info("GameOver游戏结束");
    // The stored best score was raised during the game, so a record shows only against the one
    // from before.
    screen_manager->GameOver(best_before_ < CurrentScore);
}

// To be called after each change of the total: the number changes at once, and the lit face fades
// in or out with it.
void Barquell_GameController::show_magnets() {
    UI_Magnetic_Item_Btn->at("Count/ItemCounter").need<Label>().text = std::to_string(Item_Magnetic_Total);
    fade_to(UI_Magnetic_Item_Btn->at("Face/BtnItemMagetic_On").need<Image>(), Item_Magnetic_Total > 0 ? 1 : 0,
            fade_seconds);
}

vec3 Barquell_GameController::magnet_button_place() const {
    const Rect& button = UI_Magnetic_Item_Btn->need<Rect>();
    // From the button's middle on the canvas to the screen and on to the world, where the magnet
    // lives; z is set to 0, the board's plane.
    const vec3 place = camera->to_world(vec2(button.transform().to_world(vec3(button.centre(), 0))));
    return {place.x, place.y, 0};
}

// A tap without a magnet explains them, and one on an empty board spends none.
void Barquell_GameController::Item_Magnetic() {
    if (!may_act()) return;
    auto& button = UI_Magnetic_Item_Btn->need<Animator>();
    button.play("Default");
    if (Item_Magnetic_Total < 1) {
        Sounds::GameSound(0);
        button.play("BtnItemMagetic");
        // Another tap starts the explanation over, so that two don't fade the same text against
        // each other.
        stop("Magnetic_Explain");
        run(Magnetic_Explain(), "Magnetic_Explain");
    } else if (game_.board().bars().empty()) {
        button.play("BtnItemMagetic");
    } else {
        run(Item_Magnetic_Act());
    }
}

Sequence Barquell_GameController::Magnetic_Explain() {
    fade_to(*UI_Magnetic_Explain, 1, fade_seconds);
    co_await seconds(fade_seconds + 1.5);
    fade_to(*UI_Magnetic_Explain, 0, fade_seconds);
}

// Needs at least one magnet, which Item_Magnetic checks. Moves stay blocked until the bars are
// swallowed and the rest of the board has settled.
Sequence Barquell_GameController::Item_Magnetic_Act() {
    constexpr vec3 over_board{3.5f, 7.75f, 0};
    CURRENT_STATE = Barquell_GAME_STATE::WATING;
    --Item_Magnetic_Total;
    show_magnets();
    // Out of bars_ from here on, so the steps after the lift can't move them; that is why they are
    // destroyed below.
    const Bars lifted = take(game_.lift());
    Sounds::GameSound(20);
    Object& magnet = *UI_Magnetic;
    magnet.transform().set_local_position(magnet_button_place());
    magnet.transform().set_local_scale(0);
    magnet.set_active(true);
    scale_to(magnet, 1, 0.5f).ease(ease::out_back);
    move_to(magnet, over_board, 1).ease(ease::out_back);
    co_await seconds(0.4);
    Sounds::GameSound(18);
    // Together with the 0.4 before, this is the second the magnet needs to arrive; only then do
    // bars hang from it, one every 0.1 seconds.
    co_await seconds(0.6);
    for (const auto& bar : lifted) {
        bar->hang_below(over_board);
        Sounds::GameSound(19);
        co_await seconds(0.1);
    }
    co_await seconds(1);
    Sounds::GameSound(21);
    for (const auto& bar : lifted) {
        move_to(bar->object(), over_board, swallow_seconds).ease(ease::in_quad);
        scale_to(bar->object(), 0, swallow_seconds).ease(ease::in_quad);
    }
    co_await seconds(swallow_seconds);
    // Swallowing and flying back share one second: 0.35 and 0.65.
    co_await fly_to(*UI_Magnetic_Item_Btn, magnet.need<Sprite>(), 1 - swallow_seconds).wait();
    for (const auto& bar : lifted) destroy(bar->object());
    // What stood on the lifted bars falls now, which may clear rows and score as after a move.
    co_await play(game_.after_lift());
    WarningCheck();
    CURRENT_STATE = Barquell_GAME_STATE::PLAY;
}

Sequence Barquell_GameController::Item_Get_Magnetic_Act(int magnets) {
    Object& gift = *UI_Magnetic_Get;
    gift.at("Count").need<WorldText>().text = "+" + std::to_string(magnets);
    Sounds::GameSound(16);
    gift.transform().set_local_position({3.6f, 4.65f, 0});
    gift.transform().set_local_scale(0);
    gift.set_active(true);
    scale_to(gift, 0.9f, 0.5f).ease(ease::out_back);
    co_await seconds(1);
    co_await fly_to(*UI_Magnetic_Item_Btn, gift.need<Sprite>(), 1, "+" + std::to_string(magnets)).wait();
    // Added only when the gift has reached the button, so the number there grows as it lands.
    Item_Magnetic_Total += magnets;
    Sounds::GameSound(17);
    show_magnets();
}

}  // namespace vt::barquell
