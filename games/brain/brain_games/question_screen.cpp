// The question with its four answers, and the panels that come over it.
#include "engine/ui/build.h"
#include "games/brain/brain_games/screens.h"

namespace vt::brain_games {
namespace {

using ui::Corner;
using ui::Style;

constexpr float answers_height = 452;
constexpr float top_height = 250;
constexpr float lesson_height = 184;
constexpr vec2 question_size{1340, 548};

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

    Object& state = ui::plate(parts, "State")
                        .size(516, look::touch)
                        .at(Corner::top_right, vec2(-look::gap, -look::gap))
                        .keep(manager.state);
    ui::text(state, "txt_currenLevelNumberInGame", "", 56, Color::white)
        .size(150, 100)
        .at(Corner::left, {20, 0})
        .keep(manager.question_number)
        ->style.weight = Weight::bold;
    ui::stars(state, "starParentObject", most_stars, most_stars, 60)
        .at(Corner::right, {-14, 0})
        .keep(manager.star_row);
}

void build_time_bar(Object& parts, BrainGamesGameManager& manager) {
    constexpr float height = 36;
    Object& ground = ui::plate(parts, "TimeBar")
                         .size(question_size.x, height + 24)
                         .at(Corner::top, {0, -look::gap - look::touch - 16})
                         .hidden();
    Object& bar = ui::progress(ground, "timeBar", 1, Style::accent).fill(vec4(12));
    const float width = question_size.x - 24;
    for (const float limit : star_limits)
        if (limit > 0.1f)
            ui::image(bar, "Limit").size(6, height).at(Corner::left, {width * limit - 3, 0})->tint =
                Color::white;
    manager.time_bar = bar.add<BrainGamesTimeBar>();
}

void build_question(Object& parts, BrainGamesGameManager& manager) {
    Object& room = ui::box(parts, "Room").fill({0, answers_height, 0, top_height});
    Object& card = ui::card(room, "Question").size(question_size).keep(manager.question_card);
    build_fields(ui::box(card, "parentScreen").fill({36, 24, 36, 24}).keep(manager.fields));
    // Not to be taken for a number of the question.
    Object& ready = ui::box(card, "GetReady").fill().hidden().keep(manager.get_ready);
    ui::title(ready, "Title", "准备开始").at(Corner::top, {0, -36});
    ui::text(ready, "Hint", "点一下，马上开始", 40, look::faint_ink)
        .at(Corner::bottom, {0, 10})
        .size(800, 52);
    Object& disc = ui::well(ready, "Disc").size(280, 280).at(Corner::bottom, {0, 76}).with([](RoundBox& box) {
        box.radius = 140;
        box.set_color(look::accent);
    });
    ui::text(disc, "countdown", "", 190, Color::white).fill().keep(manager.countdown)->style.weight =
        Weight::bold;
    // Beside it too, but not over the buttons above.
    ui::image(ready, "Skip")
        .fill({-600, -100, -600, 0})
        .click([&manager] { manager.skip_countdown(); })
        ->tint = Color::clear;
}

void build_answers(Object& parts, BrainGamesGameManager& manager) {
    constexpr vec2 size{530, 190};
    constexpr float gap = 26;
    const float column = size.x + gap;
    const float row = size.y + gap;
    const struct {
        const char* name;
        vec2 place;
    } places[] = {{"btLeft", {-column, row / 2}},
                  {"btRight", {column, row / 2}},
                  {"btUp", {0, row}},
                  {"btDown", {0, 0}}};
    Object& answers = ui::box(parts, "Answers").size(3 * column, 2 * row).at(Corner::bottom, {0, gap});
    for (std::size_t i = 0; i < manager.buttons.size(); ++i) {
        Object& object =
            ui::button(answers, places[i].name, " ").size(size).at(Corner::bottom, places[i].place);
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

/// How the task is played, above a question to try it at. Its answers are pressed as later.
void build_practice(Object& screen, BrainGamesGameManager& manager) {
    Object& panel = ui::box(screen, "panelTraining").fill().hidden().keep(manager.practice_panel);
    ui::button(panel, "Start", "准备好了", Style::good)
        .size(516, look::touch)
        .at(Corner::top_right, vec2(-look::gap, -look::gap))
        .click([&manager] { manager.TrainingConfirmationHandler(); });
    Object& lesson = ui::card(panel, "Lesson")
                         .across(Corner::top, lesson_height, 64, -look::gap - look::touch - 20)
                         .keep(manager.lesson);
    ui::title(lesson, "Title", "").size(380, 150).at(Corner::left, {36, 0}).keep(manager.practice_title);
    ui::text(lesson, "Rule", "", 70).fill({450, 18, 40, 18}).keep(manager.rule);
}

void build_completed(Object& screen, BrainGamesGameManager& manager) {
    Object& panel = ui::card(screen, "panelLevelCompleted")
                        .size(1240, 860)
                        .at(Corner::centre, {0, -30})
                        .stacked(44, {90, 76, 90, 140})
                        .hidden()
                        .keep(manager.result_panel);
    Object& title = ui::banner(panel, "Title", "完成了");
    manager.result_title = title.at("Text").need<Label>();
    Object& stars = ui::plate(panel, "Stars").size(920, 210);
    ui::stars(stars, "panelLevelCompletedStartParent", 0, most_stars, 150).keep(manager.won_stars);
    ui::text(panel, "txt_levelCompleted", "", 54).size(1060, 230).keep(manager.result);
    ui::button(panel, "Back", "继续", Style::good).size(640, 176).click([&manager] {
        manager.BackScreenHandler(2);
    });
}

}  // namespace

void build_question_screen(Object& canvas, BrainGamesGameManager& manager) {
    Object& screen = ui::box(canvas, "GameScreen").fill().hidden().keep(manager.question_screen);
    Object& parts = ui::box(screen, "Parts").fill().keep(manager.question_parts);
    build_top(parts, manager);
    build_time_bar(parts, manager);
    build_question(parts, manager);
    build_answers(parts, manager);
    build_practice(screen, manager);
    build_completed(screen, manager);
}

}  // namespace vt::brain_games
