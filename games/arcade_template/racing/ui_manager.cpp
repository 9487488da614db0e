/*
 * Adds the racing game's own parts to the template's screens: three pedals, a board with the speed
 * and a tutorial of two cards. add_own_parts builds them and fills the Refs, so it has to run
 * before the methods that switch these parts on and off. The overrides for the stages of a run let
 * the base class act first. Presses go out through functions that the game ties, and on_frame
 * fetches the speed through another.
 */
#include "games/arcade_template/racing/ui_manager.h"

#include "games/common/gesture.h"
#include "games/common/parts.h"

namespace vt::racing {
namespace {

constexpr const char* tutorial_seen = "firstTime";
constexpr float speed_shown_after = 0.25f;  // seconds

/// Acts on the press, not on its end: a lane change can't wait for the thumb to lift.
class Pedal : public Component {
  public:
    std::function<void()> pressed;

    // An empty std::function throws when called, so add_pedal sets pressed as it adds the
    // component.
    void on_pointer_down(const PointerEvent&) override { pressed(); }
};

Ref<Object> add_pedal(Object& front, const char* name, const char* icon, ui::Style style, ui::Corner corner,
                      vec2 place, std::function<void()> pressed) {
    Object& button = ui::icon_button(front, name, icon, style).at(corner, place);
    button.need<Button>().sounds = false;
    enlarge(button, 250);
    ui::Made<Rect>(button.need<Rect>()).at(corner, place);
    button.add<Pedal>([&](Pedal& pedal) { pedal.pressed = std::move(pressed); });
    return button;
}

/// A card with a hand that steers; a tap goes on.
Ref<Object> add_lesson(Object& tutorial, const char* name, const char* words, vec2 way,
                       std::function<void()> next) {
    Object& cover = ui::veil(tutorial, name).click(std::move(next));
    Object& card = ui::plate(cover, "Card").size(1000, 520).at(vec2(0.5f), {0, -30});
    card.need<RoundBox>().radius = 70;
    // Lets presses through to the cover, so a tap on the card goes on just as one beside it does.
    card.need<RoundBox>().takes_presses = false;
    ui::text(card, "Text", words, 76, Color::white).at(ui::Corner::bottom, {0, 40}).size(940, 110);
    const vec2 middle{0, 70};
    // With way = {220, 0} the hand goes from (-220, 70) to (220, 70).
    show_hand(card, Gesture::swipe, middle - way, middle + way);
    return cover;
}

}  // namespace

void BKL_UIManager::add_own_parts() {
    Object& front = *resultButtons->parent();
    using ui::Corner;
    // TurnLeftButton is looked up at the press, so the game can tie it after the buttons are made.
    LeftBtn = add_pedal(front, "Left", "arrow_left", ui::Style::accent, Corner::bottom_left, {40, 40},
                        [this] { TurnLeftButton(); });
    RightBtn = add_pedal(front, "Right", "arrow_right", ui::Style::accent, Corner::bottom_right, {-40, 40},
                         [this] { TurnRightButton(); });
    SpeedBtn = add_pedal(front, "Speed", "arrow_up", ui::Style::warm, Corner::bottom_right, {-40, 330},
                         [this] { TurnSpeedButton(); });

    Object& board =
        ui::plate(front, "Velocity").size(250, 112).at(Corner::top_right, {-200, -40}).keep(velocityBoard);
    board.need<RoundBox>().radius = 56;
    board.need<RoundBox>().takes_presses = false;
    velocityText = ui::text(board, "Text", "0", 68, Color::white).fill({30, 0, 30, 0}).part();
    velocityText->style.weight = Weight::bold;
    ui::plate(board, "Note").size(250, 64).at(vec2(0.5f, 0), {0, -44}).keep(velocityNote);
    velocityNote->need<RoundBox>().takes_presses = false;
    ui::text(*velocityNote, "Text", "最高速度", 42, Color::white).fill({10, 0, 10, 0});

    // The wreck lies below the result, with nothing over it.
    ui::Made<Rect>(front.at("Middle").need<Rect>()).at(Corner::top, {0, -300});
    ui::Made<Rect>(resultButtons->need<Rect>()).at(Corner::bottom, {400, 40});

    Object& lessons = ui::box(*mainCanvas, "Tutorial").fill().keep(tutorial);
    swipeUp = add_lesson(lessons, "SwipeUp", "向上滑动加速", {0, 90}, [this] { HideTutorial(); });
    swipeLR = add_lesson(lessons, "SwipeLR", "左右滑动换车道", {220, 0}, [this] { ShowSwipeup(); });
}

// The cards come one after the other: a tap on swipeLR calls ShowSwipeup, and a tap on swipeUp
// calls HideTutorial.
void BKL_UIManager::ShowTutorial() {
    step_back(true, 0);
    tutorial->set_active(true);
    swipeLR->set_active(true);
    swipeUp->set_active(false);
}

void BKL_UIManager::HideTutorial() {
    step_back(false);
    tutorial->set_active(false);
}

void BKL_UIManager::ShowSwipeup() {
    swipeLR->set_active(false);
    ui::open_screen(*swipeUp);
}

void BKL_UIManager::on_frame() {
    // timeCount grows only during a run, since && skips the addition otherwise. With frames of 0.1
    // seconds the third one, at 0.3, refreshes the speed. maxSpeed sees these readings alone, so a
    // short peak between two of them doesn't count.
    if (arcade_template::GameManager<variant>::is_playing() &&
        (timeCount += Time::step()) > speed_shown_after) {
        timeCount = 0;
        const float speed = currentSpeed();
        maxSpeed = std::max(maxSpeed, speed);
        velocityText->set_text(std::to_string(static_cast<int>(speed)));
    }
    UIManager::on_frame();
}

void BKL_UIManager::Reset() {
    UIManager::Reset();
    show_car(false);
    velocityBoard->set_active(false);
    HideTutorial();
}

void BKL_UIManager::ShowStartUI() {
    UIManager::ShowStartUI();
    if (Preferences::integer(tutorial_seen) != 0) return;
    // Stored before the cards appear, so they don't come back even if the player leaves halfway
    // through.
    Preferences::set(tutorial_seen, 1);
    ShowTutorial();
}

void BKL_UIManager::ShowGameUI() {
    UIManager::ShowGameUI();
    show_car(true);
    velocityBoard->set_active(true);
    velocityNote->set_active(false);
}

void BKL_UIManager::ShowGameOverUI() {
    UIManager::ShowGameOverUI();
    show_car(false);
    // The board now shows the highest reading, cut to a whole number: 87.9 as 87. on_frame writes
    // to this label only while a run is played, so the number stays.
    velocityText->set_text(std::to_string(static_cast<int>(maxSpeed)));
    velocityNote->set_active(true);
}

void BKL_UIManager::show_car(bool on) {
    for (const Ref<Object>& button : {SpeedBtn, LeftBtn, RightBtn}) button->set_active(on);
}

}  // namespace vt::racing
