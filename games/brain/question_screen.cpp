// The question with its four answers, the practice panel and the one at the end of a level.
#include <algorithm>
#include <cmath>

#include "engine/ui/build.h"
#include "games/brain/screens.h"

namespace vt::brain {
namespace {

using ui::Corner;
using ui::Style;

// The size in the crosswise layout; in a row the buttons may become narrower, though not lower.
constexpr vec2 answer_size{530, 190};
constexpr float answer_gap = 26;
// The strip kept free above the question for the top row and the time bar.
constexpr float top_height = 250;
constexpr vec2 question_size{1340, 548};

// Builds the row along the upper edge: the way back and help, the assignment, and the question
// number with the stars.
void build_top(Object& parts, BrainGamesGameManager& manager) {
    ui::icon_button(parts, "Back", "back", Style::plain)
        .at(Corner::top_left, vec2(look::gap, -look::gap))
        .click([&manager] { manager.BackScreenHandler(2); });
    ui::icon_button(parts, "Help", "help", Style::plain)
        .at(Corner::top_left, vec2(look::gap + look::touch + 20, -look::gap))
        .click([&manager] { manager.CallHelp(); })
        .keep(manager.help);

    Object& assignment =
        ui::plate(parts, "txt_Assignment").size(930, look::touch).at(Corner::top, {0, -look::gap});
    ui::text(assignment, "Text", "", 56, Color::white).fill({36, 0, 36, 0}).keep(manager.assignment);
    ui::image(assignment, "Mark").size(72, 72).at(Corner::left, {40, 0}).keep(manager.assignment_mark);

    Object& state =
        ui::plate(parts, "State").size(516, look::touch).at(Corner::top_right, vec2(-look::gap, -look::gap));
    ui::text(state, "txt_currenLevelNumberInGame", "", 56, Color::white)
        .size(150, 100)
        .at(Corner::left, {20, 0})
        .keep(manager.question_number)
        ->style.weight = Weight::bold;
    ui::stars(state, "starParentObject", most_stars, most_stars, 60)
        .at(Corner::right, {-14, 0})
        .keep(manager.star_row);
}

// Builds the hidden time bar, with a white line at the limits where a star is at stake.
void build_time_bar(Object& parts, BrainGamesGameManager& manager) {
    constexpr float height = 36;
    Object& ground = ui::plate(parts, "TimeBar")
                         .size(question_size.x, height + 24)
                         .at(Corner::top, {0, -look::gap - look::touch - 16})
                         .hidden();
    Object& bar = ui::progress(ground, "timeBar", 1, Style::accent).fill(vec4(12));
    // The bar lies 12 inside its plate on each side, so it is 1340 - 24 = 1316 wide and 36 high,
    // as high as the lines.
    const float width = question_size.x - 24;
    // A line is 6 wide and moved back by 3 to centre it on its limit: for 0.5 it starts at 658 - 3
    // = 655. Limits of 0.1 or less get none.
    for (const float limit : star_limits)
        if (limit > 0.1f)
            ui::image(bar, "Limit").size(6, height).at(Corner::left, {width * limit - 3, 0})->tint =
                Color::white;
    manager.time_bar = bar.add<BrainGamesTimeBar>();
}

// Builds the card for the questions. It must stay a direct child of Room, because
// fit_question_screen reaches that box as the card's parent.
void build_question(Object& parts, BrainGamesGameManager& manager) {
    Object& room = ui::box(parts, "Room").fill();
    Object& card = ui::card(room, "Question").size(question_size).keep(manager.question_card);
    build_fields(ui::box(card, "parentScreen").fill({36, 24, 36, 24}).keep(manager.fields));
    // A disc, so that its number isn't taken for one of the question.
    Object& disc = ui::well(card, "Countdown").size(400, 400).hidden().with([](RoundBox& box) {
        box.radius = 200;
        box.set_color(look::accent);
    });
    // The manager keeps the label, but what is hidden is the disc around it, so showing the
    // countdown means activating the label's parent.
    ui::text(disc, "countdown", "", 270, Color::white).fill().keep(manager.countdown)->style.weight =
        Weight::bold;
}

// Builds the four answer buttons. Their sizes and places are provisional until fit_question_screen
// sets them, which relies on the order left, right, up, down.
void build_answers(Object& parts, BrainGamesGameManager& manager) {
    Object& answers = ui::box(parts, "Answers").fill().keep(manager.answers);
    constexpr const char* names[] = {"btLeft", "btRight", "btUp", "btDown"};
    for (std::size_t i = 0; i < manager.buttons.size(); ++i) {
        Object& object = ui::button(answers, names[i], " ").size(answer_size).at(Corner::bottom);
        object.need<RoundBox>().radius = look::radius;
        AnswerButton& button = object.add<AnswerButton>();
        button.label = object.at("Text").need<Label>();
        ui::icon(object, "Mark", "right")
            .size(104, 104)
            .at(Corner::top_right, {16, 20})
            .hidden()
            .keep(button.mark);
        object.need<Button>().on_click_do([&manager, &button] { manager.ButtonSelectAnswerHandler(button); });
        manager.buttons[i] = button;
    }
}

// Builds the panel that asks the player to confirm before the practice question. It is as high as
// one answer, and fit_question_screen centres it in the room of the answers.
void build_practice(Object& parts, BrainGamesGameManager& manager) {
    Object& panel = ui::card(parts, "panelTraining")
                        .size(1340, answer_size.y)
                        .at(Corner::bottom)
                        .hidden()
                        .keep(manager.practice_panel);
    ui::title(panel, "Title", "先看一道练习题").size(700, 120).at(Corner::left, {60, 0});
    ui::button(panel, "Start", "准备好了", Style::good).at(Corner::right, {-40, 0}).click([&manager] {
        manager.TrainingConfirmationHandler();
    });
}

// Builds the panel for the end of a level. It hangs on the screen and not on question_parts, so
// that it can still be seen when those are hidden.
void build_completed(Object& screen, BrainGamesGameManager& manager) {
    Object& panel = ui::card(screen, "panelLevelCompleted")
                        .size(1260, 900)
                        .at(Corner::centre, {0, -36})
                        .stacked(44, {80, 76, 80, 130})
                        .hidden()
                        .keep(manager.result_panel);
    ui::banner(panel, "Title", "完成了");
    Object& stars = ui::plate(panel, "Stars").size(920, 210);
    ui::stars(stars, "panelLevelCompletedStartParent", 0, most_stars, 150).keep(manager.won_stars);
    ui::text(panel, "txt_levelCompleted", "", 54).size(1080, 215).keep(manager.result);
    ui::button(panel, "Back", "继续", Style::good).size(640, 176).click([&manager] {
        manager.BackScreenHandler(2);
    });
}

}  // namespace

// Works out the layout from the canvas size, which it reads from the manager's own object. The
// buttons, card and practice panel must have been built before. It sets everything anew, so it can
// be called again after a change of size.
void fit_question_screen(BrainGamesGameManager& manager) {
    const vec2 screen = manager.need<Rect>().size();
    const bool in_a_row = screen.y < 1400;
    vec2 size = answer_size;
    // Four buttons and five gaps have to fit the width: at 1920 each gets (1920 - 26) / 4 - 26 =
    // 447.5, and 4 * 447.5 + 5 * 26 = 1920.
    if (in_a_row) size.x = std::min(size.x, (screen.x - answer_gap) / 4 - answer_gap);
    const vec2 step = size + answer_gap;
    // Places in steps from the middle of the lower edge, in the order of manager.buttons.
    // Crosswise a step is 216 high, so with the gap added the lowest button stands at 26, the side
    // ones at 134 and the top one at 242.
    constexpr vec2 crossed[] = {{-1, 0.5f}, {1, 0.5f}, {0, 1}, {0, 0}};
    constexpr vec2 row[] = {{-1.5f, 0}, {1.5f, 0}, {-0.5f, 0}, {0.5f, 0}};
    for (std::size_t i = 0; i < manager.buttons.size(); ++i) {
        Rect& button = manager.buttons[i]->need<Rect>();
        button.set_size(size);
        button.set_position(step * (in_a_row ? row : crossed)[i] + vec2(0, answer_gap));
    }
    // The room the answers take: 216 + 26 = 242 for one row, 2 * 216 + 26 = 458 crosswise.
    const float height = (in_a_row ? 1 : 2) * step.y + answer_gap;
    manager.practice_panel->need<Rect>().set_position({0, (height - answer_size.y) / 2});
    Rect& room = manager.question_card->parent()->need<Rect>();
    // Must come before room.size() is read below, since the card's scale depends on the height
    // left here.
    room.fill({0, height, 0, top_height});

    constexpr float share_of_screen = 0.365f;  // so that a third of the pattern stays in view
    // The scale at which the card covers that share of the screen. At 1920 by 1440 it is the root
    // of 1009152 / 734320, about 1.17.
    const float largest =
        std::sqrt(share_of_screen * screen.x * screen.y / (question_size.x * question_size.y));
    const float fitting = room.size().y / (question_size.y + look::gap);
    // The card grows with the room but never shrinks below its designed size. std::clamp requires
    // largest to be at least 1, which holds from a screen area of about 2.01 million, such as 1920
    // by 1080.
    manager.question_card->transform().set_local_scale(std::clamp(fitting, 1.0f, largest));
}

void build_question_screen(Object& canvas, BrainGamesGameManager& manager) {
    Object& screen = ui::box(canvas, "GameScreen").fill().hidden().keep(manager.question_screen);
    Object& parts = ui::box(screen, "Parts").fill().keep(manager.question_parts);
    build_top(parts, manager);
    build_time_bar(parts, manager);
    build_question(parts, manager);
    build_answers(parts, manager);
    build_practice(parts, manager);
    build_completed(screen, manager);
}

}  // namespace vt::brain
