// The screen with the board, its counters and controls.
#include "engine/ui/make_part.h"
#include "games/level_packs/connect_dots/scene.h"

namespace vt::connect_dots {

using namespace level_packs;
using ui::Corner;

namespace {

// Used both as the space kept free beside the board and as the width of the columns, so the two
// stay equal.
constexpr float side_width = 180;  // for counters and buttons, on both sides of the board
constexpr float margin = 20;
constexpr vec2 counter_size{164, 150};

// Puts the grid and its finger on the clear ground and the cells in a box inside it, then ties
// them together. The view has to be set here, because both columns are built from it.
LinePuzzleGame_GameGrid& build_board(Object& screen) {
    // Larger than the cells: a line may begin a little beside its dot.
    Object& ground = ui::make<Image>(screen, "Board")
                         .fill({side_width, margin, side_width, bar_height})
                         .with([](Image& image) { image.tint = Color::clear; });
    LinePuzzleGame_GameGrid& grid = ground.add<LinePuzzleGame_GameGrid>();
    grid.finger = ground.add<BoardFinger>();
    BoardView& view = ui::box(ground, "Cells").fill(vec4(8)).object().add<BoardView>();
    view.lineColors = line_colors();
    grid.view = view;
    grid.cursorImage = ui::well(view.object(), "Cursor")
                           .hidden()
                           .with([](RoundBox& box) {
                               // The ring lies under the finger and must not catch the presses
                               // meant for the board.
                               box.takes_presses = false;
                               box.border = 5;
                               box.border_color = Color::white.with_alpha(0.8f);
                           })
                           .part();
    return grid;
}

/// Keeps a column beside the board, however wide that and the screen are.
class BesideBoard : public Component {
  public:
    Ref<BoardView> board;
    float side = 1;  // -1: on the left

    void on_frame() override {
        // Both distances run from the parent's middle to the column's middle. This one puts the
        // column right at the parent's edge.
        const float edge = object().parent()->need<Rect>().size().x / 2 - side_width / 2;
        // This one leaves two margins between board and column. With a board 1000 wide it is 500 +
        // 90 + 40 = 630; a parent 2000 wide allows 910, so 630 is taken, while one 1200 wide
        // allows only 510.
        const float near = board->board_size().x / 2 + side_width / 2 + 2 * margin;
        // Worked out anew each frame, so the column follows a change of board or screen size. Half
        // the bar's height downwards centres it in the space below the bar.
        need<Rect>().set_position({side * std::min(edge, near), -bar_height / 2});
    }
};

Object& add_column(Object& screen, const char* name, float side, BoardView& board) {
    Object& column = ui::column(screen, name, 24).size(side_width, 1296 - bar_height);
    // The board is set while the component is added, as on_frame uses it without a check.
    column.add<BesideBoard>([&](BesideBoard& place) {
        place.board = board;
        place.side = side;
    });
    return column;
}

Label& add_counter(Object& column, const char* name, const char* caption) {
    Object& counter = ui::value(column, name, caption, "0").size(counter_size);
    Label& value = counter.at("Value").need<Label>();
    value.style.size = 52;  // "100%" fits
    value.rect().set_size({counter_size.x, 84});
    return value;
}

Button& tool(Object& column, const char* name, const char* icon, ui::Style style,
             std::function<void()> action) {
    return heard(ui::icon_button(column, name, icon, style).click(std::move(action)));
}

}  // namespace

// Fills in the references that the grid and the game write to later. The buttons keep plain
// references to both, so both must live as long as the buttons can be clicked.
LinePuzzleGame_Screen& build_game(Object& canvas, LinePuzzleGame_GameManager& game) {
    LinePuzzleGame_Screen& screen = add_screen<LinePuzzleGame_Screen>(canvas, "game");
    Object& root = screen.object();
    LinePuzzleGame_GameGrid& grid = build_board(root);
    game.gameGrid = grid;

    Object& left = add_column(root, "Left", -1, *grid.view);
    grid.moveAmountText = add_counter(left, "Moves", "步数");
    grid.lineAmountText = add_counter(left, "Lines", "连线");
    grid.fillAmountText = add_counter(left, "Fill", "填满");
    game.lastLevelButton = tool(left, "Last", "arrow_left", ui::Style::plain, [&game] { game.LastLevel(); });

    Object& right = add_column(root, "Right", 1, *grid.view);
    // Goes through the game, which counts hints, while undo and reset go straight to the grid.
    Button& hint = tool(right, "Hint", "hint", ui::Style::warm, [&game] { game.ShowHint(); });
    Object& badge = ui::plate(hint.object(), "Count").size(62, 62).at(Corner::top_right, {14, 14});
    // Half of 62, which makes the plate a circle.
    badge.need<RoundBox>().radius = 31;
    // Lets a press on the badge through to the hint button below it.
    badge.need<RoundBox>().takes_presses = false;
    // Empty until the game starts a level and writes the count.
    game.hintAmountText = ui::number(badge, "Text", "", 42, Color::white).fill().part();
    grid.undoButton = tool(right, "Undo", "undo", ui::Style::plain, [&grid] { grid.UndoLastMove(); });
    tool(right, "Reset", "retry", ui::Style::plain, [&grid] { grid.ResetBoard(); });
    game.nextLevelButton =
        tool(right, "Next", "arrow_right", ui::Style::plain, [&game] { game.NextLevel(); });
    return screen;
}

}  // namespace vt::connect_dots
