// The question with its four answers, and the panels that come over it.
#include <algorithm>

#include "engine/ui/build.h"
#include "games/brain/brain_games/screens.h"

namespace vt::brain_games {
namespace {

using ui::Corner;
using ui::Style;

constexpr vec2 answer_size{530, 190};
constexpr float answer_gap = 26;
// Kept free above the question's room; place_answers takes it off the top.
constexpr float top_height = 250;
constexpr float lesson_height = 184;
constexpr vec2 question_size{1340, 548};

// The click handlers here and in the other builders hold a reference to the manager, so it has to
// outlive the buttons.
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
    // Starts from most_stars, where the row on the result panel starts from 0: here stars get
    // lost, there they are shown as won.
    ui::stars(state, "starParentObject", most_stars, most_stars, 60)
        .at(Corner::right, {-14, 0})
        .keep(manager.star_row);
}

/// Below the stars, beside the time bar.
void build_note(Object& parts, BrainGamesGameManager& manager) {
    // Gets no size here, since its width depends on the screen; place_answers sets it.
    Object& note = ui::plate(parts, "Note")
                       .at(Corner::top_right, vec2(-look::gap, -look::gap - look::touch - 16))
                       .hidden()
                       .keep(manager.note);
    ui::number(note, "Text", "", 66, Color::white).fill({18, 4, 18, 4});
}

void build_time_bar(Object& parts, BrainGamesGameManager& manager) {
    constexpr float height = 36;
    // The ground is 36 + 24 = 60 high. The inset of 12 on each side leaves the bar its 36 and a
    // width of 1316, the same width the marks are reckoned from.
    Object& ground = ui::plate(parts, "TimeBar")
                         .size(question_size.x, height + 24)
                         .at(Corner::top, {0, -look::gap - look::touch - 16})
                         .hidden();
    Object& bar = ui::progress(ground, "timeBar", 1, Style::accent).fill(vec4(12));
    const float width = question_size.x - 24;
    // A mark is 6 wide, so taking off 3 centres it on its limit: 0.5 gives 1316 * 0.5 - 3 = 655.
    // Limits of 0.1 or less get no mark.
    for (const float limit : star_limits)
        if (limit > 0.1f)
            ui::image(bar, "Limit").size(6, height).at(Corner::left, {width * limit - 3, 0})->tint =
                Color::white;
    // Sits on the bar itself, so its parent is the ground; to hide the whole thing, switch off the
    // parent.
    manager.time_bar = bar.add<BrainGamesTimeBar>();
}

void build_question(Object& parts, BrainGamesGameManager& manager) {
    // place_answers finds this room as the parent of the question's card and resizes it, so the
    // card has to stay its direct child.
    Object& room = ui::box(parts, "Room").fill();
    Object& card = ui::card(room, "Question").size(question_size).keep(manager.question_card);
    build_fields(ui::box(card, "parentScreen").fill({36, 24, 36, 24}).keep(manager.fields));
    // Not to be taken for a number of the question.
    Object& ready = ui::box(card, "GetReady").fill().hidden().keep(manager.get_ready);
    ui::title(ready, "Title", "准备开始").at(Corner::top, {0, -36});
    ui::text(ready, "Hint", "点一下，马上开始", 40, look::faint_ink)
        .at(Corner::bottom, {0, 10})
        .size(800, 52);
    // A radius of half the side makes the square a disc; change both together.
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
    Object& answers = ui::box(parts, "Answers").fill();
    // The order counts: place_answers looks up the position of a button by its index here.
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
        // Capturing button by reference reaches the component, not the loop's local name, so the
        // handler works for as long as the component lives.
        object.need<Button>().on_click_do([&manager, &button] { manager.ButtonSelectAnswerHandler(button); });
        manager.buttons[i] = button;
    }
}

/// How the task is played, above a question to try it at. Its answers are pressed as later.
void build_practice(Object& screen, BrainGamesGameManager& manager) {
    Object& panel = ui::box(screen, "panelTraining").fill().hidden().keep(manager.practice_panel);
    // Has the size and corner of the State plate, so it takes that place while the player
    // practises.
    ui::button(panel, "Start", "准备好了", Style::good)
        .size(516, look::touch)
        .at(Corner::top_right, vec2(-look::gap, -look::gap))
        .click([&manager] { manager.TrainingConfirmationHandler(); });
    Object& lesson = ui::card(panel, "Lesson")
                         .across(Corner::top, lesson_height, 64, -look::gap - look::touch - 20)
                         .keep(manager.lesson);
    ui::title(lesson, "Title", "").size(380, 150).at(Corner::left, {36, 0}).keep(manager.practice_title);
    // The title ends at 36 + 380 = 416, so a left inset of 450 keeps the rule clear of it.
    ui::text(lesson, "Rule", "", 70).fill({450, 18, 40, 18}).keep(manager.rule);
}

Object& build_value(Object& values, const char* name, std::string_view caption) {
    // Three of these with two gaps of 30 take 1050 of the 1080 that the row of values has.
    return ui::value(values, name, caption).size(330, look::touch).with([](RoundBox& box) {
        box.set_color(look::well);
        box.border = box.lip = box.shadow = 0;
    });
}

void build_completed(Object& screen, BrainGamesGameManager& manager) {
    // A child of the screen and not of Parts, so it can stay up when the question's parts are
    // switched off.
    Object& panel = ui::card(screen, "panelLevelCompleted")
                        .size(1260, 1000)
                        .at(Corner::centre, {0, -36})
                        .stacked(36, {80, 66, 80, 120})
                        .hidden()
                        .keep(manager.result_panel);
    Object& title = ui::banner(panel, "Title", "完成了");
    manager.result_title = title.at("Text").need<Label>();
    Object& stars = ui::plate(panel, "Stars").size(920, 190);
    ui::stars(stars, "panelLevelCompletedStartParent", 0, most_stars, 150).keep(manager.won_stars);
    ui::text(panel, "txt_levelCompleted", "", 54).size(1080, 215).keep(manager.result);
    Object& values = ui::row(panel, "Values", 30).size(1080, look::touch);
    manager.seconds_used = build_value(values, "Seconds", "用时");
    manager.longest_streak = build_value(values, "Streak", "最长连对");
    manager.best_stars = build_value(values, "Best", "最好成绩");
    Object& ways_on = ui::row(panel, "WaysOn", 36).size(1100, 160).keep(manager.ways_on);
    ui::icon_button(ways_on, "Back", "list", Style::plain).click([&manager] {
        manager.BackScreenHandler(2);
    });
    // The handler copies the method pointer, as the parameter is gone once add_way returns; the
    // manager is held by reference.
    const auto add_way = [&](const char* name, const char* words, Style style, auto way) -> Object& {
        auto made = ui::button(ways_on, name, words, style).size(430, 160);
        made->sounds = false;  // the level does
        return made.click([&manager, way] { (manager.*way)(); });
    };
    add_way("Again", "再来一次", Style::accent, &BrainGamesGameManager::play_again);
    manager.play_on_button = add_way("Next", "下一关", Style::good, &BrainGamesGameManager::play_on);
}

}  // namespace

// Needs the buttons, the card and the note to be built already. It sets sizes and positions
// outright and adds to none, so it can run again for another screen size.
void place_answers(BrainGamesGameManager& manager) {
    const vec2 screen = manager.need<Rect>().size();
    const bool in_a_row = screen.y < 1400;
    vec2 size = answer_size;
    // Four buttons and five gaps have to fit the width. On a screen 1920 wide that gives (1920 -
    // 26) / 4 - 26 = 447.5, and 4 * 447.5 + 5 * 26 = 1920. At 2400 it would give 567.5, so the
    // button keeps its 530.
    if (in_a_row) size.x = std::min(size.x, (screen.x - answer_gap) / 4 - answer_gap);
    const vec2 step = size + answer_gap;
    // In steps from the bottom centre, for btLeft, btRight, btUp and btDown. With a step of 556 by
    // 216, btLeft lands at x = -556 and y = 108 + 26 = 134, halfway between btUp and btDown.
    constexpr vec2 crossed[] = {{-1, 0.5f}, {1, 0.5f}, {0, 1}, {0, 0}};
    // From left to right this reads btLeft, btUp, btDown, btRight, so the outer two keep their
    // sides.
    constexpr vec2 row[] = {{-1.5f, 0}, {1.5f, 0}, {-0.5f, 0}, {0.5f, 0}};
    for (std::size_t i = 0; i < manager.buttons.size(); ++i) {
        Rect& button = manager.buttons[i]->need<Rect>();
        button.set_size(size);
        button.set_position(step * (in_a_row ? row : crossed)[i] + vec2(0, answer_gap));
    }
    // One row takes 216 + 26 = 242 from the bottom, two take 458; the room for the question begins
    // above that.
    const float height = (in_a_row ? 1 : 2) * step.y + answer_gap;
    manager.question_card->parent()->need<Rect>().fill({0, height, 0, top_height});
    // The time bar is centred, so half of what it leaves of the width, less the margin, is free at
    // its side. The note stays 12 short of that and is at most 480 wide.
    const float beside_time_bar = (screen.x - question_size.x) / 2 - look::gap;
    manager.note->need<Rect>().set_size({std::min(beside_time_bar - 12, 480.0f), 96});
}

// Fills the manager's references, which place_answers reads, so this has to run first. The
// practice and result panels hang beside Parts, so they don't vanish with it.
void build_question_screen(Object& canvas, BrainGamesGameManager& manager) {
    Object& screen = ui::box(canvas, "GameScreen").fill().hidden().keep(manager.question_screen);
    Object& parts = ui::box(screen, "Parts").fill().keep(manager.question_parts);
    build_top(parts, manager);
    build_note(parts, manager);
    build_time_bar(parts, manager);
    build_question(parts, manager);
    build_answers(parts, manager);
    build_practice(screen, manager);
    build_completed(screen, manager);
}

}  // namespace vt::brain_games
