// The first screen, the list of tasks and the list of a task's levels.
#include "engine/sound/sound.h"
#include "engine/ui/build.h"
#include "games/brain/screens.h"
#include "games/common/switch_icon.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::brain {
namespace {

using ui::Corner;
using ui::Style;

std::shared_ptr<const Picture> icon_of(const Task& task) {
    return hub::picture("brain", "icon_" + std::string(task.stem));
}

}  // namespace

// Builds the first screen, which unlike the others starts visible. The handlers hold menu and
// sounds by reference, so both have to live as long as the buttons.
Object& build_main_menu(Object& canvas, BrainGamesMainMenuManager& menu, BrainGamesSoundManager& sounds) {
    Object& screen = ui::box(canvas, "MainMenu").fill();
    Object& card =
        ui::card(screen, "Card").size(1040, 900).at(Corner::centre, {0, -30}).stacked(44, {80, 76, 80, 130});
    ui::banner(card, "Title", "头脑训练");
    Object& pictures = ui::row(card, "Pictures", 40).size(880, 250);
    // These are positions in tasks(), counted from 0, so the list needs at least seven tasks.
    for (const std::size_t task : {0, 6, 3})
        ui::image(pictures, "Picture", icon_of(tasks()[task])).size(250, 250);
    ui::text(card, "HowToPlay", how_to_play("BrainGames").line, 54).size(880, 76);
    Object& buttons = ui::row(card, "Buttons", 40).size(880, 176);
    ui::icon_button(buttons, "Sound", "sound", Style::plain).click([&sounds] { sounds.ToggleFx(); });
    // Passes the function itself, not its present result, so the icon can ask for the state again
    // after a toggle.
    show_switch(buttons.at("Sound"), "sound", Sound::effects_on);
    ui::button(buttons, "Play", "开始", Style::good).size(500, 176).click([&menu] { menu.callGameScreen(); });
    ui::icon_button(buttons, "Music", "music", Style::plain).click([&sounds] { sounds.ToggleMusic(); });
    show_switch(buttons.at("Music"), "music", Sound::music_on);
    return screen;
}

namespace {

// Makes the button that opens one task. The handler keeps a reference to the task, so it must be
// given an entry of tasks() itself and not a temporary copy.
void build_task_item(Object& row, const Task& task, BrainGamesGameManager& manager) {
    Object& item = ui::button(row, std::string(task.stem), task.title, Style::plain)
                       .size(336, 324)
                       .click([&manager, &task] { manager.SelectGameTypeHandler(task.texts.Name); });
    item.need<RoundBox>().radius = look::radius;
    Label& title = item.at("Text").need<Label>();
    title.style.size = 54;
    // Insets run left, bottom, right, top. Of the height of 324 this leaves 324 - 236 - 16 = 72
    // for the title, just under the icon, which ends 20 + 212 = 232 below the top.
    title.rect().fill({10, 16, 10, 236});
    // The icon lets presses through, so that pressing it counts as pressing the button beneath.
    ui::image(item, "Icon", icon_of(task)).size(212, 212).at(Corner::top, {0, -20})->takes_presses = false;
}

}  // namespace

// Builds the list of tasks, hidden until the first screen hands over to it.
Object& build_task_list(Object& canvas, BrainGamesMainMenuManager& menu, BrainGamesGameManager& manager) {
    Object& screen = ui::box(canvas, "TaskList").fill().hidden();
    ui::icon_button(screen, "Back", "back", Style::plain)
        .at(Corner::top_left, vec2(look::gap, -look::gap))
        .click([&menu] { menu.backToMainScreen(); });
    Object& heading = ui::plate(screen, "Heading").size(640, 120).at(Corner::top, {0, -look::gap});
    ui::text(heading, "Text", "选一种练习", 64, Color::white).fill();
    Object& rows = ui::column(screen, "Tasks", 28).fill({0, 10, 0, 160});
    std::size_t next = 0;
    // The counts add up to 13 and have to match the number of tasks: a larger sum would read past
    // the end of tasks(), a smaller one would leave tasks out. The fullest row takes 5 * 336 + 4 *
    // 28 = 1792 of its 1900.
    for (const int count : {4, 5, 4}) {
        Object& row = ui::row(rows, "Row", 28).size(1900, 324);
        // The position runs on from row to row, so the second row starts with tasks()[4] and the
        // third with tasks()[9].
        for (int i = 0; i < count; ++i) build_task_item(row, tasks()[next++], manager);
    }
    return screen;
}

namespace {

// Builds the card beside the levels. Its picture and texts start empty and are handed to the
// manager, since one card serves whichever task is chosen.
void build_about(Object& parent, BrainGamesGameManager& manager) {
    Object& about = ui::card(parent, "About").size(520, 820).stacked(20, {40, 50, 40, 50});
    ui::image(about, "element_icon_Level").size(270, 270).keep(manager.task_icon);
    ui::text(about, "txt_showNameGame", "", 76).size(440, 100).keep(manager.task_title)->style.weight =
        Weight::bold;
    ui::text(about, "txt_Description", "", 52).size(450, 144).keep(manager.description);
    ui::button(about, "Help", "怎么玩", Style::quiet).size(380, 130).click([&manager] {
        manager.EnableObjectVisibility();
    });
    ui::text(about, "txt_nameGame", "", 10, Color::clear).floating().keep(manager.task_name);
}

// Makes the button of one level and registers it with the manager. The level is captured by value,
// because the caller's loop variable is gone by the time of a press.
void build_level_row(Object& parent, int level, BrainGamesGameManager& manager) {
    auto made = ui::button(parent, "Level" + std::to_string(level), std::to_string(level));
    made->sounds = false;  // a locked one sounds otherwise
    Object& button = made.click([&manager, level] { manager.selectLevelHandler(level); });
    button.need<RoundBox>().radius = 48;
    LevelRow& row = button.add<LevelRow>();
    row.number = button.at("Text").need<Label>();
    row.number->style.size = 120;
    // The 92 left free at the bottom make room for the row of stars, which stands 40 above the
    // lower edge.
    row.number->rect().fill({10, 92, 10, 20});
    ui::icon(button, "image_lock_icon", "lock", look::quiet)
        .size(60, 60)
        .at(Corner::top_right, {-12, -14})
        .keep(row.image_lock_icon);
    ui::stars(button, "Stars", 0, most_stars, 40).at(Corner::bottom, {0, 40}).keep(row.stars);
    // Rows are added in the order they are built, so levels[0] is level 1 and levels[i] is level i
    // + 1.
    manager.levels.emplace_back(row);
}

// Builds the instructions as a hidden neighbour of the level grid in the same row. With the card
// beside it, it takes 520 + 48 + 1240 = 1808 of the row's 1930, which leaves no room for the grid
// at the same time.
void build_help(Object& parent, BrainGamesGameManager& manager) {
    Object& card = ui::card(parent, "HelpCard")
                       .size(1240, 700)
                       .stacked(40, {90, 76, 90, 130})
                       .hidden()
                       .keep(manager.help_card);
    ui::banner(card, "Title", "怎么玩");
    ui::text(card, "txt_Help", "", 58).size(1060, 330).keep(manager.help_text);
    ui::button(card, "Close", "知道了", Style::good).click([&manager] { manager.DisableObjectVisibility(); });
}

}  // namespace

void build_level_list(Object& canvas, BrainGamesGameManager& manager) {
    Object& screen = ui::box(canvas, "LevelList").fill().hidden().keep(manager.level_list);
    ui::icon_button(screen, "Back", "back", Style::plain)
        .at(Corner::top_left, vec2(look::gap, -look::gap))
        .click([&manager] { manager.BackScreenHandler(1); });
    Object& parts = ui::row(screen, "Parts", 48).size(1930, 900).at(Corner::centre, {0, -60});
    build_about(parts, manager);
    Object& levels = ui::grid(parts, "levelsList", {248, 300}, vec2(24)).keep(manager.level_grid);
    // Has to count upwards from 1, as a row's place in manager.levels follows from the order of
    // these calls.
    for (int level = 1; level <= most_levels; ++level) build_level_row(levels, level, manager);
    build_help(parts, manager);
}

}  // namespace vt::brain
