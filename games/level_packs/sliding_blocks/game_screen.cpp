// The screen with the board and its controls.
#include "engine/motion/animator.h"
#include "games/common/board_room.h"
#include "games/level_packs/sliding_blocks/build.h"
#include "games/level_packs/sliding_blocks/game_manager.h"

namespace vt::sliding_blocks {

using namespace level_packs;
using ui::Corner;

namespace {

constexpr float board_size = 1080;
// Added on both sides, so the floor measures 1080 + 2 * 22 = 1124.
constexpr float rim = 22;  // around the board
constexpr float controls_width = 296;

/// Keeps the controls to the left of the board, in the middle of a narrow stretch and near the board on a
/// wide one.
class BesideBoard : public Component {
  public:
    // Must be set before the first frame, as on_frame uses it unchecked.
    Ref<Rect> board;

    void on_frame() override {
        // Half the board's width as it appears, with its scale. Worked out anew each frame, so the
        // controls follow when the board or its parent changes size.
        const float edge = board->size().x / 2 * board->transform().local_scale().x;
        const float room = object().parent()->need<Rect>().size().x / 2 - edge;
        constexpr float widest = controls_width + 2 * 60;
        // Room beyond 416 is ignored. With an edge at 562, a room of 300 puts the centre at -712,
        // the middle of the stretch. A room of 600 puts it at -770, which leaves a gap of 60
        // between the board and the controls.
        need<Rect>().set_position({-edge - std::min(room, widest) / 2, board->position().y});
    }
};

/// Light arrows that lead out through the gap.
Rect& build_exit(Object& board) {
    constexpr float length = 260, height = 160;
    Object& exit = ui::box(board, "Exit").size(length, height).at(Corner::bottom_right);
    // With the pivot at the middle of the left side, the exit's position is the point the arrows
    // start from.
    exit.need<Rect>().set_pivot({0, 0.5f});
    for (int i = 0; i < 3; ++i) {
        const float place = 62 + 76 * static_cast<float>(i);
        Object& arrow = ui::box(exit, "Arrow").at(Corner::left, {place, 0}).size(90, 90);
        // A quarter turn makes the chevron that points down point to the right, out of the board.
        arrow.transform().set_local_degrees({0, 0, 90});
        arrow.add<Group>();
        // The dark, larger chevron comes first and the gold one lies over it, which leaves a dark
        // outline.
        for (const bool edge : {true, false}) {
            Image& line =
                ui::icon(arrow, edge ? "Edge" : "Line", "chevron_down", edge ? look::ink : look::gold)
                    .size(vec2(edge ? 184 : 160));
            line.takes_presses = false;
        }
        // Each arrow swells 0.18 after the one before, so a wave runs outwards. The last begins at
        // 0.36 and is back at 0.82 by 0.96, and all rest until 1.5. The first and last keys are
        // equal, so a repeat shows no jump.
        const float begin = 0.18f * static_cast<float>(i);
        arrow.add<Animator>()
            .state("Lead", std::make_shared<const Clip>(Clip(1.5f, true)
                                                            .scale({{0, 0.82f},
                                                                    {begin, 0.82f},
                                                                    {begin + 0.25f, 1.08f},
                                                                    {begin + 0.6f, 0.82f},
                                                                    {1.5f, 0.82f}})))
            .start_in("Lead");
    }
    return exit.need<Rect>();
}

ShuntboxGameArea& build_board(Object& screen) {
    constexpr float size = board_size + 2 * rim;
    Object& floor = ui::well(screen, "GameArea").size(size, size).with([](RoundBox& box) {
        box.set_color(Color::hex(0x0c1230, 0.42f));
        box.radius = 30;
    });
    floor.add<BoardRoom>([](BoardRoom& room) { room.margin = 16; });
    Object& board = ui::box(floor, "Board").size(board_size, board_size);
    // The area sits on the floor, but its boardContainer is the inner board, so the rim is not
    // part of the cells' space.
    ShuntboxGameArea& area = floor.add<ShuntboxGameArea>();
    area.boardContainer = board.need<Rect>();
    area.exit = build_exit(board);
    Object& lines = ui::box(board, "grid_lines").fill();
    area.gridImage = lines.add<ShuntboxGridImage>([](ShuntboxGridImage& grid) {
        grid.Thickness = 4;
        grid.line_color = Color::white.with_alpha(0.25f);
    });
    // Adds one line over the whole board and appends it to area.borders, so the order of the calls
    // is the order in which the lines lie on each other.
    const auto border = [&](float thickness, Color color) {
        Object& line = ui::box(board, "border").fill();
        // Puts the line's own origin in the board's corner instead of its middle.
        line.need<Rect>().set_pivot({0, 0});
        line.need<Rect>().fill();
        area.borders.emplace_back(line.add<ShuntboxUILine>([&](ShuntboxUILine& part) {
            part.takes_presses = false;
            part.SetThickness(thickness);
            part.SetLineRoundness(8);
            part.set_color(color);
        }));
    };
    // The wide dark line goes first. The light one covers its middle and leaves (13 - 8) / 2 = 2.5
    // of dark on either side.
    border(13, look::ink);
    border(8, Color::hex(0xfff1d6));
    return area;
}

/// The moves against the level's par.
void build_moves(Object& controls, ShuntboxGameArea& area) {
    Object& card = ui::card(controls, "Moves").size(controls_width, 200);
    ui::text(card, "Caption", "步数 / 目标", 40, look::faint_ink).at(Corner::top, {0, -18}).size(280, 56);
    // Left empty here: the game area holds this label and writes the amount.
    area.movesMadeAmountText =
        ui::number(card, "Amount", "", 88).at(Corner::top, {0, -72}).size(280, 100).part();
}

ui::Made<Button> tool(Object& controls, const char* name, const char* icon, const char* word) {
    auto made = ui::button(controls, name, word, ui::Style::plain).size(controls_width, 120);
    heard(made);
    Label& label = made.object().at("Text").need<Label>();
    // The wider inset on the left moves the word away from the icon.
    label.rect().fill({92, 8, 24, 8});
    label.style.size = 54;
    ui::icon(made, "Icon", icon, look::ink).size(72, 72).at(Corner::left, {38, 0})->takes_presses = false;
    return made;
}

}  // namespace

// The board is built first because the controls refer to its area. The click handlers keep
// references to the screen and the area, so both must live as long as the buttons.
ShuntboxGameScreen& build_game(Object& canvas) {
    ShuntboxGameScreen& game = add_screen<ShuntboxGameScreen>(canvas, "game");
    ShuntboxGameArea& area = build_board(game.object());
    game.gameArea = area;
    Object& controls = ui::column(game.object(), "Controls", 40).size(controls_width, 900);
    // This is the floor's rect and not the inner board's, so the controls keep their distance from
    // the rim.
    controls.add<BesideBoard>([&](BesideBoard& place) { place.board = area.need<Rect>(); });
    build_moves(controls, area);

    Object& hint = heard(ui::icon_button(controls, "Hint", "hint", ui::Style::accent)
                             .size(controls_width, 190)
                             .click([&game] { game.OnHintClicked(); }))
                       .object();
    // Raised to leave space for the price plate at the bottom of the button.
    hint.at("Icon").need<Rect>().set_position({0, 32});
    Object& cost = ui::plate(hint, "Cost").size(176, 64).at(Corner::bottom, {0, 14});
    ui::icon(cost, "Coin", "gold_coin").size(56, 56).at(Corner::left, {10, 0});
    // A press on the price has to reach the hint button beneath it.
    cost.need<RoundBox>().takes_presses = false;
    game.hintCostText = ui::number(cost, "Amount", "", 46, Color::white).fill({66, 0, 10, 0}).part();

    Button& undo = tool(controls, "Undo", "undo", "撤销").click([&area] { area.UndoLastMove(); });
    tool(controls, "Reset", "retry", "重来").click([&area] { area.ResetActiveGame(); });
    // Runs at each change of the board and reads the active state unchecked, so a level must be
    // active whenever changed is called. Once the hint is used, neither undoing nor buying is
    // possible; before that, undoing needs at least one stored move.
    area.changed += [&undo, &buy = hint.need<Button>()] {
        const ShuntboxLevelSaveData& state = *ShuntboxGameManager::Instance()->ActiveLevelSaveData();
        undo.set_interactable(!state.hintUsed && !state.undos.empty());
        buy.set_interactable(!state.hintUsed);
    };
    return game;
}

}  // namespace vt::sliding_blocks
