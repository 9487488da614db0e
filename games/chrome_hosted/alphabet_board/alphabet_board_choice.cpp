/*
 * Builds the grid of characters to choose from and, when it starts, decorates it with what the
 * saved book holds. make_choice makes the buttons in the order of letters(), and
 * Choice::on_started finds them again by that index, so nothing may be put before them in Keys.
 * The book is read once, at that start, and a full one already counts as the next, empty one.
 */
#include "games/chrome_hosted/alphabet_board/alphabet_board_choice.h"

#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_book.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_letters.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::alphabet_board {
namespace {

constexpr float key = 210;
constexpr float gap = 26;

/// Where a player should go on.
void point_out(Object& button) {
    RoundBox& face = button.need<RoundBox>();
    face.border = 12;
    face.border_color = look::warm;
    change_value(face, 6, 16, 0.5f, [&face](float width) { face.border = width; })
        .ease(ease::in_out_sine)
        .repeat(-1, true);
}

/// How many pictures the book has, and what there is for all of them.
void add_count(Object& cell, const Book& book, float width) {
    const std::string all = std::to_string(book.size());
    // The well is centred on its cell, so a wider one is shifted by half of the excess to keep its
    // left edge: 446 wide moves by 118 and covers the cell to the right too.
    auto count = ui::well(cell, "Count").size(width, key).at(vec2(0.5f), {(width - key) / 2, 0});
    ui::image(count, "Gift", ui::icon_picture("gift_blue"))
        .size(136, 136)
        .at(ui::Corner::top, {0, -10})
        ->takes_presses = false;
    ui::text(count, "Text", std::to_string(book.count()) + "/" + all, look::text_size)
        .across(ui::Corner::bottom, 64, 0, 4)
        ->style.weight = Weight::bold;
    count.click([&gift = count.object().at("Gift"), &canvas = *cell.get_in_parents<Canvas>(), all] {
        punch_scale(gift, 0.25f, 0.4f);
        hub::play("Pencil");
        if (!canvas.object().find("Toast"))
            ui::toast(canvas.object(), "集齐" + all + "张图片，就有新的一册！");
    });
}

}  // namespace

void Choice::on_started() {
    const Book book(digits);
    Object& keys = object().at("Card/Keys");
    bool pointed_out = false;
    for (int i = 0; i < book.size(); ++i) {
        Object& button = keys.child(i);
        // In the first book there is no earlier picture to show, so a character not yet won stays
        // plain; in later books it shows the one from the book before, pale.
        if (book.has(i) || !book.first()) {
            const float side = key * 0.58f;
            auto picture = ui::image(button, "Picture", book.has(i) ? book.picture(i) : book.last_picture(i))
                               .size(side, side)
                               .at(ui::Corner::bottom_right, {-8, 18});
            picture->keep_proportions = true;
            picture->takes_presses = false;
            if (!book.has(i)) picture->tint = Color::white.with_alpha(0.3f);
            button.at("Text").need<Rect>().fill({0, 84, 96, 0});
            button.at("Text").need<Label>().style.size = 96;
        }
        // The exchange runs only for a character without a picture, so the first such one is
        // pointed out and no other.
        if (!book.has(i) && !std::exchange(pointed_out, true)) point_out(button);
    }
    add_count(ui::box(keys, "Book"), book, digits ? 2 * key + gap : key);
}

Object& make_choice(Object& canvas, const char* name, bool digits, const std::function<void(int)>& chosen) {
    const std::vector<Letter>& set = letters(digits);
    const int columns = digits ? 6 : 9;
    // 26 letters in 9 columns make 3 rows with one cell left; 10 digits in 6 columns make 2 rows
    // with two left, which the wider count of the digits fills.
    const int rows = static_cast<int>(set.size()) / columns + 1;  // there is room for the count
    Object& room = ui::box(canvas, name).size(vec2(columns, rows) * (key + gap) + 100.0f);
    room.add<BoardRoom>().largest = 1.1f;  // on long phones it leaves more than a third of the pattern
    Object& card = ui::card(room, "Card").fill();
    Object& keys = ui::grid(card, "Keys", vec2(key), vec2(gap), columns).fill(vec4(50));
    for (int i = 0; i < static_cast<int>(set.size()); ++i) {
        const std::string& letter = set[i].name;
        Object& button = ui::button(keys, letter, letter, ui::Style::plain).click([chosen, i] { chosen(i); });
        button.at("Text").need<Label>().style.size = 130;
    }
    // on_started reads digits to pick the book, so it has to be set before that runs.
    room.add<Choice>().digits = digits;
    room.set_active(false);
    return room;
}

}  // namespace vt::alphabet_board
