// Where the parts of each field stand. All fields are as large as the smallest screen has room for.
#include "engine/ui/make_part.h"
#include "games/brain/screens.h"
#include "hub/game.h"

namespace vt::brain {
namespace {

using ui::Corner;

// Makes an empty field over the whole area of its parent. It starts hidden, as the fields lie on
// top of each other.
Object& field(Object& fields, const char* name) {
    return ui::box(fields, name).fill().hidden();
}

void build_simple(Object& field) {
    auto& screen = field.add<BrainGamesFlashingNumbersInterfacePlaceholder>();
    screen.cells.emplace_back(ui::number(field, "Text", "", 230).fill().part());
}

// Builds four numbers around a centre. The order of the cells is up, left, right, down, centre, so
// whatever fills them by index depends on the order of this list.
void build_cross(Object& field) {
    auto& screen = field.add<BrainGamesInterfacePlaceholder>();
    const struct {
        const char* name;
        vec2 place;
    } ends[] = {
        {"UP_TXT", {0, 176}}, {"LEFT_TXT", {-400, 0}}, {"RIGHT_TXT", {400, 0}}, {"DOWN_TXT", {0, -176}}};
    for (const auto& end : ends) {
        Object& ground = ui::well(field, end.name).size(340, 146).at(Corner::centre, end.place);
        screen.cells.emplace_back(ui::number(ground, "Text", "", 124).fill().part());
    }
    Object& centre = ui::well(field, "CENTRE_TXT").size(150, 150).with([](RoundBox& box) {
        box.set_color(look::accent);
        box.radius = 75;
    });
    // Added after the four ends, which makes the centre cells[4].
    screen.cells.emplace_back(ui::number(centre, "Text", "", 130, Color::white).fill().part());
}

// Builds the digits 1 to 9, with the digit n in cells[n - 1]. The texts are set here already,
// unlike in the other fields.
void build_3x3(Object& field) {
    auto& screen = field.add<BrainGamesShiningNumbersInterfacePlaceholder>();
    // Three rows take 3 * 152 + 2 * 16 = 488 of the 500 that the card leaves inside its margins.
    Object& grid = ui::grid(field, "Cells", {210, 152}, vec2(16), 3).fill();
    for (int number = 1; number <= 9; ++number) {
        Object& cell = ui::well(grid, "Cell");
        cell.add<Group>();
        Label& label = ui::number(cell, "Text", "", 110).fill();
        label.set_text(std::to_string(number));
        screen.cells.emplace_back(label);
    }
}

// Builds 36 cells, added one after another, so that cell i is at row i / 6 and column i % 6 if the
// grid fills row by row.
void build_6x6(Object& field) {
    auto& screen = field.add<BrainGamesInterfacePlaceholder>();
    // As high as the card, so that the digits are as large as they can be.
    Object& grid = ui::grid(field, "Cells", {211, 86}, vec2(0), 6).fill({0, -8, 0, -8});
    // Room above and below the cell keeps a text from shrinking to its height.
    for (int i = 0; i < 36; ++i)
        screen.cells.emplace_back(ui::number(ui::box(grid, "Cell"), "Text", "", 95).size(200, 170).part());
}

// Builds 24 places for a number with a mark. cells[i] and marks[i] belong to the same plate and
// must be added together. The plates start hidden, so a place stays empty until its plate is
// activated.
void build_6x4(Object& field) {
    auto& screen = field.add<BrainGamesColorfulNumbersInterfacePlaceholder>();
    // Six columns take 6 * 211 = 1266 of the 1268 inside the card, and four rows exactly its 500.
    Object& grid = ui::grid(field, "Cells", {211, 125}, vec2(0), 6).fill();
    for (int i = 0; i < 24; ++i) {
        // Number and mark lie on a plate of their own.
        Object& plate = ui::well(ui::box(grid, "Cell"), "Plate").size(204, 118).hidden();
        // The number starts at 62, where the mark ends: 8 from the edge and 54 wide.
        Label& label = ui::number(plate, "Text", "", 102).fill({62, 0, 4, 0});
        label.style.outline = 6;
        screen.cells.emplace_back(label);
        screen.marks.emplace_back(ui::image(plate, "Mark").size(54, 54).at(Corner::left, {8, 0}).part());
    }
}

// Builds two groups of pictures with an operator between them. The pictures of both sides share
// one list, the left group first, so the right one starts at index pictures_on_a_side.
void build_pictures(Object& field) {
    auto& screen = field.add<BrainGamesCountingPicturesInterfacePlaceholder>();
    for (int i = 0; i < pictures_to_count; ++i)
        screen.things.push_back(hub::picture("brain", "count_" + std::to_string(i)));
    // The two grounds take 2 * 574 = 1148 of the width of 1268, which leaves 120 for the operator
    // of 116.
    for (const auto& [name, side] : {std::pair{"LeftGroup", Corner::left}, {"RightGroup", Corner::right}}) {
        Object& ground = ui::well(field, "Ground").size(574, 500).at(side);
        Object& group = ui::grid(ground, name, vec2(130), vec2(8, 24), 4).fill();
        for (int i = 0; i < pictures_on_a_side; ++i)
            screen.pictures.emplace_back(ui::image(group, "Picture").part());
    }
    // The only cell of this field; the amounts are shown by pictures alone.
    screen.cells.emplace_back(ui::number(field, "Operator", "", 220, look::accent).size(116, 260).part());
}

// Builds three hidden plates without giving them a place of their own, so they have to be
// positioned before they are shown.
void build_moving(Object& field) {
    auto& screen = field.add<BrainGamesMovingNumbersInterfacePlaceholder>();
    for (int i = 0; i < 3; ++i) {
        Object& ground = ui::well(field, "TextOneSymbol").size(270, 150).hidden().with([](RoundBox& box) {
            box.set_color(look::gold);  // unlike the answers, which are pressed
            box.border = 8;
            box.border_color = look::ink;
        });
        screen.cells.emplace_back(ui::number(ground, "Text", "", 116).fill({14, 0, 14, 0}).part());
    }
}

}  // namespace

// Builds all the fields up front, so that changing the task only means activating another one.
void build_fields(Object& fields) {
    build_simple(field(fields, "SimpleScreen"));
    build_pictures(field(fields, "TwoMatrix3x4AndTextSymbolScreen"));
    build_3x3(field(fields, "Matrix3x3"));
    build_cross(field(fields, "Cross"));
    build_6x6(field(fields, "Matrix6x6"));
    build_6x4(field(fields, "Matrix_6x4_Txt"));
    build_moving(field(fields, "MovingNumberScreen"));
}

}  // namespace vt::brain
