// The home screen, the packs and their levels.
#include "games/level_packs/connect_dots/scene.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::connect_dots {

using namespace level_packs;
using ui::Corner;

namespace {

// Held to the same rules as a real level, since from_text throws if they are broken. The three
// lines have 5, 7 and 6 cells, which makes the 18 of a 3 by 6 board; a change to one line has to
// be made up for by the others.
constexpr const char* small_board = R"(rule
{"rows": 3, "cols": 6, "cells": [[0,0,0,0,0,0], [0,0,0,0,0,0], [0,0,0,0,0,0]],
 "line_coords": [[2,0, 1,0, 0,0, 0,1, 0,2], [2,3, 2,2, 2,1, 1,1, 1,2, 1,3, 0,3], [0,4, 0,5, 1,5, 1,4, 2,4, 2,5]]})";

/// A small board with a finger at its last line.
void build_rule(Object& card) {
    // Shows the solution as if it were a board in progress, with one cell taken out of the last
    // line to show a move that is still under way.
    Object& ground =
        ui::plate(card, "Rule").size(860, 430).at(Corner::top, {0, -100}).with([](RoundBox& box) {
            box.set_color(Color::hex(0x2a3556));
            box.radius = 40;
        });
    BoardView& view = ui::box(ground, "Board").size(780, 390).object().add<BoardView>();
    view.lineColors = line_colors();
    view.Initialize();
    LinePuzzleGame_LevelData level = LinePuzzleGame_LevelData::from_text("the rule's picture", small_board);
    // A copy of the solution, so that the change below leaves the level itself as it is.
    LevelSaveData drawn{.placedLineSegments = level.LinePositions()};
    CellPositions& last = drawn.placedLineSegments.back();
    // Takes out one cell, the next to last, and not the last two. The third line loses (2,4): its
    // path stops at (1,4), while its end at (2,5) stays in the list.
    last.erase(last.end() - 2);
    view.SetupGrid(level);
    view.DrawLines(Board(level, drawn));
    Rect& hand = ui::icon(view.object(), "Hand", "hand").size(130, 130).rect();
    hand.set_pivot({0.39f, 0.94f});  // the fingertip
    // After the erasure the next to last cell is (1,4), where the path stops, so the fingertip
    // rests there and not on the far dot.
    hand.set_position(view.place_of(last.end()[-2]));
}

}  // namespace

LinePuzzleGame_MainScreen& build_home(Object& canvas) {
    LinePuzzleGame_MainScreen& home = add_screen<LinePuzzleGame_MainScreen>(canvas, "main");
    Object& card = ui::card(home.object(), "Card").size(1160, 900).at(Corner::centre, {0, -60});
    ui::banner(card, "Title", hub::title("LinePuzzleGame"));
    build_rule(card);
    ui::text(card, "HowToPlay", how_to_play("LinePuzzleGame").line).at(Corner::top, {0, -552}).size(1060, 80);
    // The name has to be the one that build_bundles gives its screen.
    heard(ui::button(card, "Start", "开始", ui::Style::good)
              .size(560, 170)
              .at(Corner::bottom, {0, 70})
              .click([] { LinePuzzleGame_ScreenManager::Instance()->Show("bundles"); }));
    return home;
}

namespace {

/// With a dot in the colour of its bundle.
Object& make_pack_item(Object& parent, int bundle) {
    // Builds one card and hands its changing parts to the LinePuzzleGame_PackListItem, which fills
    // them in for a pack. Name, description and amount start empty.
    Object& item = ui::card(parent, "Pack").size(1500, 232);
    item.need<RoundBox>().shadow = 24;
    heard(item.add<Button>());
    LinePuzzleGame_PackListItem& view = item.add<LinePuzzleGame_PackListItem>();

    // Bundles 0, 1 and 2 take the colours 2, 3 and 4 of the lines. With nine colours there, a
    // bundle above 6 would read past the end.
    ui::image(item, "Dot", hub::picture("connect_dots", "dot"))
        .size(236, 236)
        .at(Corner::left, {2, 0})
        ->tint = line_colors()[2 + bundle];
    // Centred on the dot: 78 + 84 / 2 is 120 from the left edge, the same as 2 + 236 / 2. If one
    // is resized, the other has to move with it.
    view.emblem = ui::image(item, "Sign").size(84, 84).at(Corner::left, {78, 0}).part();
    view.nameText = bold(left_text(item, "Name", 72, look::ink, {250, 96, 560, 24}));
    view.descriptionText = left_text(item, "Description", 42, look::faint_ink, {250, 28, 560, 132});

    auto& bar = add_progress_bar<LinePuzzleGame_ProgressBar>(item, "Progress", {460, 44}, ui::Style::good);
    ui::Made(bar.need<Rect>()).at(Corner::right, {-48, -34});
    view.progressBarContainer = bar;
    // A child of the bar, so it is hidden and shown together with it.
    view.progressText = bold(ui::text(bar.object(), "Text", "", 52).size(460, 70).at(Corner::top, {0, 76}));

    // Takes up the same right end of the card as the progress bar, so the two would overlap if
    // both were shown. The stars are a container of their own inside it and can be hidden while
    // the lock stays.
    Object& locked = ui::box(item, "Locked").size(540, 200).at(Corner::right, {-20, 0});
    ui::icon(locked, "Lock", "lock", look::quiet).size(100, 100).at(Corner::left, {10, 0});
    Object& stars = ui::row(locked, "Stars", 4).size(400, 100).at(Corner::right);
    view.starAmountText = ui::number(stars, "Amount", "", 60).size(230, 90).part();
    ui::icon(stars, "Icon", "gold_star").size(84, 84);
    view.lockedContainer = locked;
    view.starsLockedContainer = stars;
    one_thing_to_press(item);
    return item;
}

// Shared by the card of a level and the list that lays the cards out, so that they keep fitting
// each other.
constexpr vec2 field_size{220, 224};

Object& make_level_item(Object& parent) {
    Object& item = ui::card(parent, "Level").size(field_size).with([](RoundBox& box) {
        box.radius = look::small_radius;
        box.shadow = 18;
    });
    heard(item.add<Button>());
    LinePuzzleGame_LevelListItem& view = item.add<LinePuzzleGame_LevelListItem>();
    view.levelNumberText = bold(ui::text(item, "Number", "", 76).size(210, 96).at(Corner::top, {0, -14}));
    // All four signs get the same place and size. They would lie over each other, so the item has
    // to show one at most.
    const auto sign = [&item](const char* name, const char* icon, Color tint) -> Object& {
        return ui::icon(item, name, icon, tint).size(92, 92).at(Corner::bottom, {0, 20});
    };
    view.starIcon = sign("Star", "gold_star", Color::white);
    view.completeIcon = sign("Complete", "check", look::good);
    view.lockedIcon = sign("Lock", "lock", look::quiet);
    view.playIcon = sign("Play", "play", look::accent);
    one_thing_to_press(item);
    return item;
}

}  // namespace

LinePuzzleGame_BundleScreen& build_bundles(Object& canvas) {
    LinePuzzleGame_BundleScreen& bundles = add_screen<LinePuzzleGame_BundleScreen>(canvas, "bundles");
    // The two bundle buttons have to be there before heard dereferences them below.
    add_pack_list_to(bundles);
    heard(*bundles.leftBundleButton);
    heard(*bundles.rightBundleButton);
    // One maker for each of the three bundles. The number is captured by value because the makers
    // are kept and the loop variable is gone when they are called later.
    for (int bundle = 0; bundle < 3; ++bundle)
        bundles.pack_items.emplace_back(
            [bundle](Object& parent) -> Object& { return make_pack_item(parent, bundle); });
    return bundles;
}

LinePuzzleGame_LevelListScreen& build_levels(Object& canvas) {
    LinePuzzleGame_LevelListScreen& levels =
        add_screen<LinePuzzleGame_LevelListScreen>(canvas, "pack_levels");
    const LevelList list = add_level_list(levels.object(), field_size);
    levels.packNameText = list.name;
    levels.levelListScrollRect = list.scroll;
    levels.levelListContainer = list.container;
    // The function itself is handed over, so the screen can make as many cards as a pack needs.
    levels.levelListItemTemplate = make_level_item;
    return levels;
}

}  // namespace vt::connect_dots
