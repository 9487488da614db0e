/*
 * Keeps which pictures of a book are won, as bits in the preferences next to the book's number,
 * and finds each character's picture and word. The number decides the edition: even books use the
 * first, odd ones the second.
 */
#include "games/chrome_hosted/alphabet_board/alphabet_board_book.h"

#include <algorithm>
#include <bit>

#include "engine/storage/preferences.h"
#include "games/chrome_hosted/alphabet_board/alphabet_board_letters.h"
#include "hub/game.h"

namespace vt::alphabet_board {
namespace {

// What begins with each letter, and the names of the digits. The pictures bear the characters' names, those
// of the second edition with a 2 behind.
constexpr const char* letter_words[][26] = {
    {"Apple 苹果",   "Balloon 气球", "Cat 小猫",         "Dog 小狗",       "Elephant 大象", "Fish 小鱼",
     "Grapes 葡萄",  "House 房子",   "Ice cream 冰淇淋", "Jellyfish 水母", "Kangaroo 袋鼠", "Lion 狮子",
     "Monkey 猴子",  "Nest 鸟巢",    "Octopus 章鱼",     "Panda 熊猫",     "Queen 女王",    "Rabbit 兔子",
     "Sun 太阳",     "Tiger 老虎",   "Umbrella 雨伞",    "Violin 小提琴",  "Whale 鲸鱼",    "X-ray X光片",
     "Yo-yo 溜溜球", "Zebra 斑马"},
    {"Ant 蚂蚁",       "Bee 蜜蜂",       "Car 小汽车",        "Duck 鸭子",        "Egg 鸡蛋",
     "Frog 青蛙",      "Giraffe 长颈鹿", "Helicopter 直升机", "Island 小岛",      "Juice 果汁",
     "Kite 风筝",      "Lemon 柠檬",     "Mushroom 蘑菇",     "Noodles 面条",     "Owl 猫头鹰",
     "Penguin 企鹅",   "Question 问号",  "Rocket 火箭",       "Snail 蜗牛",       "Train 火车",
     "Unicorn 独角兽", "Volcano 火山",   "Watermelon 西瓜",   "Xmas tree 圣诞树", "Yarn 毛线球",
     "Zoo 动物园"}};
constexpr const char* digit_words[] = {"Zero 零", "One 一", "Two 二",   "Three 三", "Four 四",
                                       "Five 五", "Six 六", "Seven 七", "Eight 八", "Nine 九"};

}  // namespace

Book::Book(bool digits) : digits_(digits), size_(static_cast<int>(letters(digits).size())) {
    number_ = std::max(Preferences::integer(key() + "Number"), 0);
    // Bits beyond the last character are dropped, since full() compares the number of set bits
    // with the size.
    won_ = Preferences::integer(key()) & ((1 << size_) - 1);
    if (!full()) return;
    // Moving on happens in memory only: until the next add, the preferences still hold the full
    // book, and each new Book read from them takes the same step again. An object that becomes
    // full by add stays full until another one replaces it.
    ++number_;
    won_ = 0;
}

std::string Book::key() const {
    return digits_ ? "AlphabetBoardDigits" : "AlphabetBoardLetters";
}

const std::string& Book::name(int character) const {
    return letters(digits_)[character].name;
}

int Book::count() const {
    return std::popcount(static_cast<unsigned>(won_));
}

void Book::add(int character) {
    won_ |= 1 << character;
    // The number is saved with each picture, because the constructor may have raised it without
    // storing it.
    Preferences::set(key() + "Number", number_);
    Preferences::set(key(), won_);
}

std::shared_ptr<const Picture> Book::picture(int character, int number) const {
    return hub::picture("alphabet_board", name(character) + (number % editions == 0 ? "" : "2"));
}

std::string Book::word(int character) const {
    if (digits_) return digit_words[character];
    const std::string& letter = name(character);
    // The sum is an int, so the cast is needed to append it as a character: A gives Aa.
    return "<color=#ffd65c>" + letter + static_cast<char>(letter[0] + 'a' - 'A') + "</color>  " +
           letter_words[number_ % editions][character];
}

}  // namespace vt::alphabet_board
