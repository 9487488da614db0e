// Draw each figure in one stroke: twelve worlds of fifty figures, and the way to them.
#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/make_part.h"
#include "games/common/how_to_play_plate.h"
#include "games/level_packs/one_stroke/picture.h"
#include "games/level_packs/one_stroke/player_data.h"
#include "games/level_packs/one_stroke/ui_controller.h"
#include "hub/game.h"

namespace vt::one_stroke {
namespace {

using ui::Corner;
using ui::Style;

// It has to exist in every world, as build_world() shows this same level for each.
constexpr int shown_level = 42;     // the figure that stands for its world
// The title plate is 116 high and begins 24 below the top, so it ends at 140 and leaves 10 units
// free.
constexpr float head_height = 150;  // the line on how to play takes as much below

/// The lines of each world's figures: light, to be seen through every glass.
constexpr Color inks[] = {Color::hex(0x9fdcff), Color::hex(0xffd56b), Color::hex(0xa8f3bf),
                          Color::hex(0xe0c3ff), Color::hex(0xffbdd0), Color::hex(0x9ff0f0),
                          Color::hex(0xffcf9f), Color::hex(0xc9e58a), Color::hex(0xb9ccff),
                          Color::hex(0xffe28f), Color::hex(0xf5b8ff), Color::hex(0xffffff)};

// The picture has no lines yet: the caller, or later the controller, calls show() on it.
FigurePicture& add_picture(Object& parent, vec2 size, vec2 place, Color ink, float width) {
    return ui::make<FigurePicture>(parent, "Figure", size)
        .at(Corner::centre, place)
        .with([&](FigurePicture& picture) {
            picture.tint = ink;
            picture.width = width;
        })
        .part();
}

// The text starts empty. Fixed words are set through the returned label, while the controller
// finds the others by name and fills them in.
Label& words(Object& parent, const char* name, vec2 size, Corner corner, vec2 place, float font,
             Color color) {
    return ui::number(parent, name, "", font, color).size(size).at(corner, place).part();
}

/// A dark plate with an edge in its world's colour; pressing it calls the handler.
Object& add_tile(Object& parent, const std::string& name, Color ink, std::function<void()> pressed) {
    Object& tile = ui::plate(parent, name).with([&](RoundBox& box) {
        box.radius = 36;
        box.border = 5;
        box.border_color = ink.with_alpha(0.75f);
    });
    tile.add<Button>([&](Button& button) {
        button.sounds = true;
        // The handler is taken by value and moved on into the button, so it may outlive the call
        // that built the tile.
        button.on_click_do(std::move(pressed));
    });
    return tile;
}

// The names given here are the paths by which OneLine_UIController::UpdateWorld() finds the parts,
// so both have to change together. The figure is set once, while the name, the progress and the
// lock are filled in later.
void build_world(Object& list, OneLine_UIController& menu, int world, float height) {
    // Worlds count from 1 and the colours from 0, so world 12 takes the last of the twelve.
    const Color ink = inks[world - 1];
    Object& entry = add_tile(list, "World" + std::to_string(world), ink,
                             [&menu, world] { menu.EnableStageScreen(world); });
    // The picture gives up 184 units of the cell's height to the name and the progress below it: a
    // cell 330 high leaves 146 for the figure, moved 58 up from the middle.
    add_picture(entry, {272, height - 184}, {0, 58}, ink, 7).show(world, shown_level);
    words(entry, "PackageName", {300, 60}, Corner::bottom, {0, 68}, 50, Color::white);
    Object& button = ui::box(entry, "Button").size(300, 60).at(Corner::bottom, {0, 14});
    ui::icon(button, "Star", "star", look::gold).size(44, 44).at(Corner::left, {48, 0});
    words(button, "ProgressText", {180, 60}, Corner::right, {-36, 0}, 40, Color::white);
    ui::icon(button, "Locked", "lock", Color::white).size(56, 56);
}

/// The last entry is no world.
void build_sign(Object& list) {
    Object& sign = ui::plate(list, "Soon").with([](RoundBox& box) { box.radius = 36; });
    words(sign, "Text", {300, 80}, Corner::centre, {0, 0}, 50, Color::white).text = "敬请期待";
    sign.add<Group>().opacity = 0.8f;  // as what is locked
}

/// Seven columns on a long screen, else five, in cells that leave the title and the line below free.
ui::Made<Grid> add_world_grid(Object& screen, vec2 canvas) {
    // Both numbers cover the margins passed to fill() below and some spare room: 80 is twice 20
    // plus 40, and the height loses twice head_height plus 32.
    const vec2 room = canvas - vec2(80, 2 * head_height + 32);
    // With twelve worlds and the sign there are 13 entries: seven columns make two rows, five make
    // three. A canvas 1440 high counts as wide from just over 2664 units.
    const bool wide = canvas.x > 1.85f * canvas.y;
    const int columns = wide ? 7 : 5;
    const float gap = wide ? 46 : 36;
    // Only the scarce direction is computed, with the gaps between the cells taken off first. A
    // canvas of 2340 by 1080 has 2260 units across, so (2260 - 6 * 46) / 7 gives cells about 283
    // wide; one of 1920 by 1440 would allow 345 in height and is held to 330.
    const vec2 cell = wide ? vec2(std::min(360.0f, (room.x - 6 * gap) / 7), 430)
                           : vec2(360, std::min(330.0f, (room.y - 2 * gap) / 3));
    return ui::grid(screen, "Worlds", cell, vec2(gap), columns).fill({20, head_height, 20, head_height});
}

Object& build_worlds(Object& canvas, OneLine_UIController& menu) {
    Object& screen = ui::box(canvas, "WorldScreen").fill();
    Object& title = ui::plate(screen, "Title").size(760, 116).at(Corner::top, {0, -24});
    words(title, "Total", {330, 100}, Corner::right, {-24, 0}, 56, look::gold);
    words(title, "Name", {330, 100}, Corner::left, {24, 0}, 66, Color::white).text = "一笔画";
    // keep() stores the grid in the controller, and the lines below already build into it through
    // menu.packagesContent.
    auto worlds = add_world_grid(screen, canvas.need<Rect>().size()).keep(menu.packagesContent);
    for (int world = 1; world <= OneLine_LevelData::worlds; ++world)
        build_world(*menu.packagesContent, menu, world, worlds->cell.y);
    // The sign has to be the last child, because the controller takes all children but the last
    // for worlds.
    build_sign(*menu.packagesContent);
    add_how_to_play(screen, "OneLineSelection").at(Corner::bottom, {0, 24});
    return screen;
}

// Builds a tile with the parts for every state at once: locked, open and crossed.
// LevelScreenReader() then switches them on and off by name, so the tiles are reused for whichever
// world is chosen.
void build_level(Object& list, OneLine_UIController& menu, int level) {
    Object& tile = add_tile(list, "Level" + std::to_string(level), Color::white.with_alpha(0.5f),
                            [&menu, level] { menu.LoadLevel(level); });
    words(tile, "Number", {80, 56}, Corner::top_left, {8, -6}, 44, Color::white).text = std::to_string(level);
    Object& unlocked = ui::box(tile, "Unlocked").fill();
    // The crossed and the open state each have a picture of their own, as they differ in colour
    // and line width; only one of the two is shown at a time.
    Object& crossed = ui::box(unlocked, "Star1").fill();
    add_picture(crossed, {134, 100}, {0, -24}, look::gold, 5);
    ui::icon(crossed, "Star", "star", look::gold).size(46, 46).at(Corner::top_right, {-12, -10});
    Object& open = ui::box(unlocked, "Star2").fill();
    add_picture(open, {134, 100}, {0, -24}, Color::white.with_alpha(0.6f), 4);
    ui::icon(open, "Star", "star_empty", Color::white).size(46, 46).at(Corner::top_right, {-12, -10});
    ui::icon(tile, "Locked", "lock", Color::white).size(64, 64).at(Corner::centre, {0, -22});
    ui::icon(tile, "Hint", "hint", look::gold).size(54, 54).at(Corner::top_right, {-8, -8});
}

Object& build_levels(Object& canvas, OneLine_UIController& menu) {
    // It starts hidden, since the scene opens with the list of worlds.
    Object& screen = ui::box(canvas, "LevelScreen").fill().hidden();
    ui::icon_button(screen, "Back", "back", Style::plain).at(Corner::top_left, {30, -20}).click([&menu] {
        menu.EnableWorldScreen();
    });
    // The plate has to stay the second child of the screen, after the back button: the controller
    // reaches it as child(1).
    Object& head = ui::plate(screen, "Head").size(760, 116).at(Corner::top, {0, -24});
    words(head, "title", {400, 100}, Corner::left, {24, 0}, 66, Color::white);
    words(head, "Score", {280, 100}, Corner::right, {-24, 0}, 56, look::gold);
    // Ten columns put the fifty levels in five rows: 10 * 170 + 9 * 24 = 1916 units across and 5 *
    // 190 + 4 * 24 = 1046 in height.
    ui::grid(screen, "Levels", {170, 190}, {24, 24}, 10)
        .fill({20, 10, 20, head_height})
        .keep(menu.levelsContent);
    // Tiles are added in the order of their levels, since the controller finds level n as child n
    // - 1.
    for (int level = 1; level <= OneLine_UIController::totalLevelInWorld; ++level)
        build_level(*menu.levelsContent, menu, level);
    return screen;
}

void build_selection() {
    Object::make("Camera").add<Camera>();
    Object::make("Progress").add<OneLine_PlayerData>();
    Object& canvas = ui::canvas("Canvas");
    canvas.need<Canvas>().lay_out();  // what it holds depends on its size
    // The controller comes before the screens because their buttons capture it and their grids are
    // stored in it. The two screens are handed to it afterwards, and it uses them only once it has
    // started.
    auto& menu = canvas.add<OneLine_UIController>();
    menu.worldScene = build_worlds(canvas, menu);
    menu.levelScreen = build_levels(canvas, menu);
}

const GameScene selection_entry{"OneLineSelection", "Figures are drawn in one stroke", build_selection};

}  // namespace
}  // namespace vt::one_stroke
