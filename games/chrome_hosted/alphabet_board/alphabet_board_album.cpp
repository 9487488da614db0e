/*
 * Lays out the slots of a book on both sides of the sheet and moves a won picture into its slot.
 * The writing code calls mark when a character begins, add and then show when it is finished, and
 * keep when its picture should fly; feast follows when the book is full. Slots are indexed by
 * character. Slots, pictures and the word hang under one page object, which open replaces as a
 * whole.
 */
#include "games/chrome_hosted/alphabet_board/alphabet_board_album.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "games/common/board_room.h"
#include "hub/game.h"

namespace vt::alphabet_board {
namespace {

constexpr int longest_column = 7;
constexpr float largest_slot = 210;
constexpr float edge = 14;
constexpr float flight_seconds = 0.45f;
constexpr float leave_seconds = 0.25f;

}  // namespace

void Album::open(bool digits) {
    book_ = Book(digits);
    slots_.clear();
    if (page_) destroy(*page_);
    page_ = ui::box(object(), "Page").fill().object();
    const vec2 screen = need<Rect>().size();
    const float room = screen.y - BoardRoom::bar_height - 2 * edge;
    const int count = book_.size();
    const int left = (count + 1) / 2;  // so many stand on the left
    // Both divisions round up. 26 letters put 13 on a side, in 2 columns of up to 7 rows; 10
    // digits put 5 in a single column.
    const int columns = (left + longest_column - 1) / longest_column;
    const int rows = (left + columns - 1) / columns;
    const float size = std::min(room / static_cast<float>(rows), largest_slot);
    for (int i = 0; i < count; ++i) {
        const int at = i % left;
        const float from_left = edge + size * (static_cast<float>(at % columns) + 0.5f);
        // from_left already holds one edge, so the right block takes off two to end one edge
        // before the screen's border.
        const float x = i < left ? from_left - screen.x / 2
                                 : screen.x / 2 - size * static_cast<float>(columns) - 2 * edge + from_left;
        const float y = size * (static_cast<float>(rows - 1) / 2 - static_cast<float>(at / columns)) -
                        BoardRoom::bar_height / 2;
        make_slot(i, {x, y}, size);
    }
}

void Album::make_slot(int character, vec2 place, float size) {
    const std::string& name = book_.name(character);
    Object& slot = ui::box(*page_, "Slot" + name).size(vec2(size * 0.94f)).at(vec2(0.5f), place);
    ui::text(slot, "Name", name, size * 0.5f, Color::white).fill().with([size](Label& label) {
        label.style.weight = Weight::bold;
        label.style.outline = size * 0.045f;
    });
    slots_.push_back({slot, {}});
    if (!book_.has(character)) return;
    slot.at("Name").set_active(false);
    Object& picture = add_picture(character, size * 0.94f);
    picture.need<Rect>().set_position(place);
    slots_.back().picture = picture;
}

Object& Album::add_picture(int character, float size) {
    auto picture = ui::image(*page_, "Picture", book_.picture(character)).size(vec2(size));
    picture->keep_proportions = true;
    picture->takes_presses = false;
    if (book_.golden())
        ui::image(picture, "Star", ui::icon_picture("gold_star"))
            .size(vec2(size * 0.36f))
            .at(ui::Corner::bottom_right)
            ->takes_presses = false;
    return picture;
}

void Album::mark(int character) {
    Slot& slot = slots_[character];
    // A character that is written again loses its picture on the page until keep brings the new
    // one; the book still has it.
    if (slot.picture) destroy(*slot.picture);
    Object& name = slot.place->at("Name");
    name.set_active(true);
    name.need<Label>().style.color = look::gold;
    scale_to(name, 1.5f, 0.4f).ease(ease::out_back);
}

void Album::show(int character) {
    shown_ = character;
    const float unit = need<Rect>().size().y / 10;  // of the world
    picture_ = add_picture(character, 3.7f * unit);
    picture_->need<Rect>().set_position(vec2(2.05f, 0.3f) * unit);
    ui::pop_up(*picture_);
    word_ = ui::plate(*page_, "Word")
                .size(7.6f * unit, 1.3f * unit)
                .at(vec2(0.5f), vec2(0, -2.9f) * unit)
                .object();
    word_->need<RoundBox>().takes_presses = false;
    ui::text(*word_, "Text", book_.word(character), 0.66f * unit, Color::white).fill()->style.weight =
        Weight::bold;
    ui::pop_up(*word_);
}

void Album::keep() {
    // Nothing is on show, or keep has already handed the picture over to its slot.
    if (!picture_) return;
    destroy(*word_);
    Slot& slot = slots_[shown_];
    slot.place->at("Name").set_active(false);
    // The picture keeps its large size and is scaled instead, so that its width ends up equal to
    // the slot's.
    const float share = slot.place->need<Rect>().size().x / picture_->need<Rect>().size().x;
    move_to(*picture_, slot.place->transform().local_position(), flight_seconds).ease(ease::in_out_sine);
    scale_to(*picture_, share, flight_seconds).ease(ease::in_out_sine);
    hub::play("CoinCollect", 0.5f);
    slot.picture = picture_;
    picture_ = nullptr;
}

void Album::feast() {
    hub::play("Cheer");
    ui::celebrate(object());
    // The hops wait until the last picture has landed, and each starts 0.05 seconds after the one
    // before, so the 26th begins at 1.7 seconds.
    float wait = flight_seconds;
    for (const Slot& slot : slots_) {
        if (!slot.picture) continue;
        // Measured from the slot, since the newest picture is still in flight and not yet at its
        // final height.
        const float height = slot.place->transform().local_position().y;
        move_y_to(*slot.picture, height + 60, 0.22f).ease(ease::out_sine).delay(wait).repeat(6, true);
        wait += 0.05f;
    }
    Object& news = ui::card(*page_, "Full").size(980, 700).at(vec2(0.5f), {0, -BoardRoom::bar_height / 2});
    news.need<RoundBox>().takes_presses = false;
    ui::banner(news, "Title", "图片集齐啦！", ui::Style::warm);
    auto gift = ui::image(news, "Gift", ui::icon_picture("gift_blue")).size(330, 330).at(vec2(0.5f), {0, 40});
    gift->takes_presses = false;
    shake(gift, 12, feast_seconds);
    ui::text(news, "Next", "下一册开始啦，有新图片！", look::text_size)
        .across(ui::Corner::bottom, 150, 50, 40);
    ui::pop_up(news);
    // Starts at 3.75 seconds, so that the card has shrunk away when feast_seconds are over and the
    // next book may be opened. Capturing the reference binds the object itself, not a local
    // variable.
    delay("Leave", feast_seconds - leave_seconds, [&news] {
        scale_to(news, 0, leave_seconds).ease(ease::in_cubic).then([&news] { destroy(news); });
    });
}

}  // namespace vt::alphabet_board
