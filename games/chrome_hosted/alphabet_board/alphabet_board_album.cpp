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

// What begins with each letter, and the names of the digits. The pictures bear the characters' names.
constexpr const char* letter_words[] = {
    "Apple 苹果",   "Balloon 气球", "Cat 小猫",         "Dog 小狗",       "Elephant 大象", "Fish 小鱼",
    "Grapes 葡萄",  "House 房子",   "Ice cream 冰淇淋", "Jellyfish 水母", "Kangaroo 袋鼠", "Lion 狮子",
    "Monkey 猴子",  "Nest 鸟巢",    "Octopus 章鱼",     "Panda 熊猫",     "Queen 女王",    "Rabbit 兔子",
    "Sun 太阳",     "Tiger 老虎",   "Umbrella 雨伞",    "Violin 小提琴",  "Whale 鲸鱼",    "X-ray X光片",
    "Yo-yo 溜溜球", "Zebra 斑马"};
constexpr const char* digit_words[] = {"Zero 零", "One 一", "Two 二",   "Three 三", "Four 四",
                                       "Five 五", "Six 六", "Seven 七", "Eight 八", "Nine 九"};

}  // namespace

void Album::open(bool digits, int first) {
    digits_ = digits;
    first_ = first;
    const std::vector<Letter>& set = letters(digits);
    const vec2 screen = need<Rect>().size();
    const float room = screen.y - BoardRoom::bar_height - 2 * edge;
    const int count = static_cast<int>(set.size()) - first;
    const int left = (count + 1) / 2;  // so many stand on the left
    const int columns = (left + longest_column - 1) / longest_column;
    const int rows = (left + columns - 1) / columns;
    const float size = std::min(room / static_cast<float>(rows), largest_slot);
    for (int i = 0; i < count; ++i) {
        const int at = i % left;
        const float from_left = edge + size * (static_cast<float>(at % columns) + 0.5f);
        const float x = i < left ? from_left - screen.x / 2
                                 : screen.x / 2 - size * static_cast<float>(columns) - 2 * edge + from_left;
        const float y = size * (static_cast<float>(rows - 1) / 2 - static_cast<float>(at / columns)) -
                        BoardRoom::bar_height / 2;
        make_slot(set[first + i], {x, y}, size);
    }
}

void Album::make_slot(const Letter& letter, vec2 place, float size) {
    Object& slot = ui::box(object(), "Slot" + letter.name).size(vec2(size * 0.94f)).at(vec2(0.5f), place);
    ui::text(slot, "Name", letter.name, size * 0.5f, Color::white).fill().with([size](Label& label) {
        label.style.weight = Weight::bold;
        label.style.outline = size * 0.045f;
        label.style.outline_color = look::ink;
    });
    slots_.emplace_back(slot);
}

std::shared_ptr<const Picture> Album::picture_of(int letter) const {
    return hub::picture("alphabet_board", letters(digits_)[letter].name);
}

/// "Aa Apple 苹果": the small letter is seen too.
std::string Album::word_of(int letter) const {
    if (digits_) return digit_words[letter];
    const std::string& name = letters(false)[letter].name;
    return "<color=#ffd65c>" + name + static_cast<char>(name[0] + 'a' - 'A') + "</color>  " +
           letter_words[letter];
}

void Album::mark(int letter) {
    Object& name = slot(letter).at("Name");
    name.need<Label>().style.color = look::gold;
    scale_to(name, 1.5f, 0.4f).ease(ease::out_back);
}

void Album::show(int letter) {
    shown_ = letter;
    const float unit = need<Rect>().size().y / 10;  // of the world
    picture_ = ui::image(object(), "Picture", picture_of(letter))
                   .size(vec2(3.7f * unit))
                   .at(vec2(0.5f), vec2(2.05f, 0.3f) * unit)
                   .with([](Image& image) {
                       image.keep_proportions = true;
                       image.takes_presses = false;
                   })
                   .object();
    ui::pop_up(*picture_);
    word_ = ui::plate(object(), "Word")
                .size(7.6f * unit, 1.3f * unit)
                .at(vec2(0.5f), vec2(0, -2.9f) * unit)
                .object();
    word_->need<RoundBox>().takes_presses = false;
    ui::text(*word_, "Text", word_of(letter), 0.66f * unit, Color::white).fill()->style.weight = Weight::bold;
    ui::pop_up(*word_);
}

void Album::keep() {
    if (!picture_) return;
    destroy(*word_);
    Object& place = slot(shown_);
    place.at("Name").set_active(false);
    const float share = place.need<Rect>().size().x / picture_->need<Rect>().size().x;
    move_to(*picture_, place.transform().local_position(), flight_seconds).ease(ease::in_out_sine);
    scale_to(*picture_, share, flight_seconds).ease(ease::in_out_sine);
    hub::play("CoinCollect", 0.5f);
    picture_ = nullptr;
}

}  // namespace vt::alphabet_board
