// How games of sliding bars begin, go on and end, and what magnets do.
#include <algorithm>
#include <utility>

#include "engine/draw/world_text.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "games/common/gesture.h"
#include "games/panel_hosted/sliding_bars/entity.h"
#include "games/panel_hosted/sliding_bars/game_controller.h"
#include "games/panel_hosted/sliding_bars/screen_manager.h"
#include "games/panel_hosted/sliding_bars/sound_manager.h"

namespace vt::sliding_bars {
namespace {

using Sounds = Barquell_SoundManager;

constexpr int loose_order = 28;
constexpr float loose_leap = 22;
constexpr float fade_seconds = 0.5f;

}  // namespace

Barquell_GameController::Bars Barquell_GameController::on_board() const {
    // Sorts a copy, as the board promises no order. Call it only when bars_ has caught up with the
    // board, since at() throws for a bar that is missing there.
    std::vector<Bar> bars = game_.board().bars();
    std::stable_sort(bars.begin(), bars.end(),
                     [](const Bar& a, const Bar& b) { return std::pair(a.y, a.x) < std::pair(b.y, b.x); });
    Bars found;
    for (const Bar& bar : bars) found.push_back(bars_.at(bar.number));
    return found;
}

bool Barquell_GameController::DoTutorial() {
    if (!may_act()) return false;
    // With false, no ordinary game starts. The state stays NONE until the first lesson's rows have
    // been shown, so a second call meanwhile is refused.
    ReSetGame(false);
    run(StartToturialHurdleUpdate());
    return true;
}

/// Bars that are there break away one after another, from the last to the first.
Sequence Barquell_GameController::ReStartAction() {
    co_await seconds(0.5);
    canvas->set_active(true);
    const Bars bars = on_board();
    Sounds::break_sound();
    // The index is unsigned: testing it before the decrement ends the loop at 0 and skips an empty
    // board. With 10 bars the sound comes again at 8, 4 and 0.
    for (std::size_t i = bars.size(); i-- > 0;) {
        bars[i]->break_away(loose_order, loose_leap);
        co_await seconds(0.05);
        if (i % 4 == 0) Sounds::break_sound();
    }
    co_await seconds(1);
    ReSetGame(true);
}

// Clears what is shown; Game resets itself in begin and begin_tutorial. The state NONE keeps bars
// from being picked until the new rows have been played.
void Barquell_GameController::ReSetGame(bool now) {
    CURRENT_STATE = Barquell_GAME_STATE::NONE;
    // Comes before the bars are destroyed, because it still has to let go of the held one.
    ClearSelection();
    if (hand_) destroy(*hand_);
    lesson_target->glow(false);
    lesson_words->set_active(false);
    UI_WarningArea->set_active(false);
    UI_BestTrophy->play("Default");
    CurrentScore = 0;
    UI_BestScore->text = std::to_string(Barquell_Entity::BestScore());
    // A score that is still counting up would otherwise write over the 0 set next.
    Tweens::stop(*this);
    shown_score_ = 0;
    UI_CurrentScore->text = "0";
    Item_Magnetic_Total = 0;
    count_magnets();
    light_magnets(false, 0);
    UI_Magnetic_Item_Btn->need<Animator>().play("Default");
    for (const auto& [number, bar] : bars_)
        if (bar) destroy(bar->object());
    bars_.clear();
    HurdleList.clear();
    if (now) run(StartHurdleUpdate());
}

Sequence Barquell_GameController::StartHurdleUpdate() {
    co_await play(game_.begin());
    // Only now can bars be picked, as they stand where game_ has them.
    CURRENT_STATE = Barquell_GAME_STATE::PLAY;
}

Sequence Barquell_GameController::StartToturialHurdleUpdate() {
    co_await play(game_.begin_tutorial());
    CURRENT_STATE = Barquell_GAME_STATE::PLAY;
    show_lesson();
}

/// Lights the bar that is to be moved, and shows whereto.
void Barquell_GameController::show_lesson() {
    // Needs an open lesson and a bar in its cell; neither pointer is tested here.
    const Lesson& lesson = *game_.lesson();
    const Barquell_BrokenEffect& bar = *bars_.at(game_.board().at(lesson.x, lesson.y)->number);
    const float middle = static_cast<float>(bar.block_type - 1) / 2;
    // The middle of the bar at its goal: column 3 and a width of 2 give 3.5.
    const vec3 goal{lesson.column + middle, lesson.y, 0};
    bar.Tuto_light->glow(true);
    lesson_target->transform().set_local_position(goal);
    lesson_target->shape.size.x = bar.block_type;
    lesson_target->glow(true);
    hand_ = show_hand(*canvas, Gesture::drag, place_on(*canvas, bar.middle()), place_on(*canvas, goal));
    lesson_words->set_active(true);
    lesson_words->at("Text").need<Label>().text = lesson.words;
}

/// Goes on to the next one; after the last, a game begins.
void Barquell_GameController::end_lesson() {
    // move has already counted the finished lesson, so this is the next one, or none after the
    // last.
    if (game_.lesson()) {
        CURRENT_STATE = Barquell_GAME_STATE::PLAY;
        show_lesson();
        return;
    }
    constexpr int finished = 10;
    Barquell_Entity::set_IsItemMagneticAble(finished);
    ReSetGame(true);
}

void Barquell_GameController::EndAction() {
    UI_WarningArea->set_active(false);
    // A delay of up to 0.5 and a fade of 0.5 leave the last bar dimmed within a second.
    for (const auto& bar : on_board())
        fade_to(*bar->image, 0.4f, fade_seconds).delay(Random::real(0, fade_seconds));
    log_info("GameOver游戏结束");
    // Worked out before the new best score is stored, which would make the two equal. A tie does
    // not count as beaten.
    const bool beaten = Barquell_Entity::BestScore() < CurrentScore;
    screen_manager->GameOver(beaten);
    if (beaten) Barquell_Entity::set_BestScore(CurrentScore);
}

void Barquell_GameController::count_magnets() {
    UI_Magnetic_Item_Btn->at("Count/ItemCounter").need<Label>().text = std::to_string(Item_Magnetic_Total);
}

/// The button is bright while there are magnets.
void Barquell_GameController::light_magnets(bool lit, float seconds) {
    fade_to(UI_Magnetic_Item_Btn->at("Face/BtnItemMagetic_On").need<Image>(), lit ? 1 : 0, seconds);
}

vec3 Barquell_GameController::magnet_button_place() const {
    const Rect& button = UI_Magnetic_Item_Btn->need<Rect>();
    const vec3 place = camera->to_world(vec2(button.transform().to_world(vec3(button.centre(), 0))));
    return {place.x, place.y, 0};
}

void Barquell_GameController::Item_Magnetic() {
    if (CURRENT_STATE == Barquell_GAME_STATE::WATING || SelectBlock) return;
    auto& button = UI_Magnetic_Item_Btn->need<Animator>();
    button.play("Default");
    if (Item_Magnetic_Total < 1) {
        Sounds::GameSound(0);
        button.play("BtnItemMagetic");
        // An explanation that is still running would fade out in the middle of the new one.
        stop("Magnetic_Explain");
        run(Magnetic_Explain(), "Magnetic_Explain");
    } else if (game_.board().bars().empty()) {
        // There is nothing to lift, so no magnet is spent.
        button.play("BtnItemMagetic");
    } else if (may_act()) {
        run(Item_Magnetic_Act());
    }
}

Sequence Barquell_GameController::Magnetic_Explain() {
    fade_to(*UI_Magnetic_Explain, 1, fade_seconds);
    // Half a second to fade in, then 1.5 seconds in full view.
    co_await seconds(fade_seconds + 1.5);
    fade_to(*UI_Magnetic_Explain, 0, fade_seconds);
}

Sequence Barquell_GameController::Item_Magnetic_Act() {
    constexpr vec3 over_board{3.5f, 7.75f, 0};
    CURRENT_STATE = Barquell_GAME_STATE::WATING;
    --Item_Magnetic_Total;
    count_magnets();
    if (Item_Magnetic_Total == 0) light_magnets(false, fade_seconds);
    // The bars leave game_ and bars_ here, but the gaps stay open until after_lift; WATING keeps
    // moves out in between. As bars_ no longer holds these objects, ReSetGame would not find them,
    // and this sequence destroys them itself.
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
    // 0.4 + 0.6 make up the second that the magnet takes to arrive; the bars are hung below it
    // after that.
    co_await seconds(0.6);
    for (const auto& bar : lifted) {
        bar->hang_below(over_board);
        Sounds::GameSound(19);
        co_await seconds(0.1);
    }
    co_await seconds(1);
    Sounds::GameSound(21);
    const vec3 home = magnet_button_place();
    move_to(magnet, home, 1).ease(ease::in_out_back);
    scale_to(magnet, 0, 1).ease(ease::in_back);
    for (const auto& bar : lifted) {
        move_to(bar->object(), home, 1).ease(ease::in_quad);
        scale_to(bar->object(), 0, 1).ease(ease::in_back);
    }
    co_await seconds(1);
    magnet.set_active(false);
    for (const auto& bar : lifted) destroy(bar->object());
    // Clearings that follow from a lift raise the combo, but one that clears nothing leaves it as
    // it was, unlike a move.
    co_await play(game_.after_lift());
    WarningCheck();
    CURRENT_STATE = Barquell_GAME_STATE::PLAY;
}

// BlockSetup awaits one lot after the other while the state is still WATING, so two gifts don't
// share the object and no move comes between.
Sequence Barquell_GameController::Item_Get_Magnetic_Act(int magnets) {
    Object& gift = *UI_Magnetic_Get;
    gift.at("Count").need<WorldText>().text = "+" + std::to_string(magnets);
    Sounds::GameSound(16);
    gift.transform().set_local_position({3.6f, 4.65f, 0});
    gift.transform().set_local_scale(0);
    gift.set_active(true);
    scale_to(gift, 0.9f, 0.5f).ease(ease::out_back);
    co_await seconds(1);
    move_to(gift, magnet_button_place(), 1).ease(ease::in_out_back);
    scale_to(gift, 0.5f, 1).ease(ease::in_out_back);
    co_await seconds(1.2);
    scale_to(gift, 0, 0.5f);
    // Tested before the sum grows, so that the button lights up only when there were no magnets
    // before.
    if (Item_Magnetic_Total == 0) light_magnets(true, fade_seconds);
    Item_Magnetic_Total += magnets;
    co_await seconds(0.2);
    Sounds::GameSound(17);
    co_await seconds(0.3);
    // 0.2 + 0.3 is the half second of shrinking, after which the gift can go; the number on the
    // button changes last.
    gift.set_active(false);
    count_magnets();
}

}  // namespace vt::sliding_bars
