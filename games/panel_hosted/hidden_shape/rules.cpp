/*
 * Supplies the fixed data of the shadow quiz: the pictures of each skin and the settings of each
 * difficulty. Both functions look up a number chosen on the start panel, and the controller reads
 * them when a run begins.
 */
#include "games/panel_hosted/hidden_shape/rules.h"
#include "games/common/choice.h"

#include <algorithm>

namespace vt::hidden_shape {

const std::vector<Shape>& shapes_of(int skin) {
    // The first text is shown on the buttons and compared as the answer, the second names the
    // picture's file. Names must differ within a list, or two buttons could offer the same one.
    // The length of a list is also the length of a run: these 36 animals, all answered rightly,
    // give 10 * (1 + 2 + ... + 36) = 6660 points.
    static const std::vector<Shape> animals = {
        {"大象", "elephant"},  {"袋鼠", "kangaroo"},  {"骆驼", "camel"},      {"乌龟", "turtle"},
        {"鸭子", "duck"},      {"螃蟹", "crab"},      {"章鱼", "octopus"},    {"蝙蝠", "bat"},
        {"天鹅", "swan"},      {"鲸鱼", "whale"},     {"蝴蝶", "butterfly"},  {"马", "horse"},
        {"恐龙", "dinosaur"},  {"长颈鹿", "giraffe"}, {"兔子", "rabbit"},     {"公鸡", "rooster"},
        {"龙虾", "lobster"},   {"蝎子", "scorpion"},  {"火烈鸟", "flamingo"}, {"企鹅", "penguin"},
        {"老鹰", "eagle"},     {"鹿", "deer"},        {"猪", "pig"},          {"海豚", "dolphin"},
        {"鲨鱼", "shark"},     {"蜘蛛", "spider"},    {"蚂蚁", "ant"},        {"犀牛", "rhinoceros"},
        {"大猩猩", "gorilla"}, {"壁虎", "lizard"},    {"刺猬", "hedgehog"},   {"老鼠", "mouse"},
        {"小猫", "cat"},       {"蚊子", "mosquito"},  {"龙", "dragon"},       {"水母", "jellyfish"}};
    // A run through these 33 pictures can bring 5610 points, so totals of different skins don't
    // compare directly.
    static const std::vector<Shape> food = {
        {"香蕉", "banana"},       {"葡萄", "grapes"},      {"菠萝", "pineapple"},
        {"樱桃", "cherries"},     {"胡萝卜", "carrot"},    {"玉米", "corn"},
        {"蘑菇", "mushroom"},     {"辣椒", "pepper"},      {"梨", "pear"},
        {"鸡腿", "drumstick"},    {"冰淇淋", "ice_cream"}, {"棒棒糖", "lollipop"},
        {"牛角包", "croissant"},  {"西兰花", "broccoli"},  {"纸杯蛋糕", "cupcake"},
        {"披萨", "pizza"},        {"汉堡包", "hamburger"}, {"西瓜", "watermelon"},
        {"柠檬", "lemon"},        {"苹果", "apple"},       {"糖果", "candy"},
        {"甜甜圈", "doughnut"},   {"大蒜", "garlic"},      {"饮料", "drink"},
        {"薯条", "french_fries"}, {"爆米花", "popcorn"},   {"虾", "shrimp"},
        {"花生", "peanuts"},      {"茄子", "eggplant"},    {"生日蛋糕", "birthday_cake"},
        {"面条", "noodles"},      {"鸡蛋", "egg"},         {"丸子", "dango"}};
    static const std::vector<Shape> things = {
        {"自行车", "bicycle"},       {"直升机", "helicopter"}, {"帆船", "sailboat"}, {"火箭", "rocket"},
        {"拖拉机", "tractor"},       {"飞机", "airplane"},     {"雨伞", "umbrella"}, {"剪刀", "scissors"},
        {"锤子", "hammer"},          {"钥匙", "key"},          {"吉他", "guitar"},   {"茶壶", "teapot"},
        {"椅子", "chair"},           {"铃铛", "bell"},         {"船锚", "anchor"},   {"气球", "balloon"},
        {"蜡烛", "candle"},          {"小号", "trumpet"},      {"扳手", "wrench"},   {"萨克斯", "saxophone"},
        {"皇冠", "crown"},           {"眼镜", "glasses"},      {"梯子", "ladder"},   {"电话", "telephone"},
        {"奖杯", "trophy"},          {"灯泡", "light_bulb"},   {"裤子", "trousers"}, {"袜子", "socks"},
        {"手套", "gloves"},          {"裙子", "dress"},        {"火车", "train"},    {"摩托车", "motorcycle"},
        {"滑板车", "kick_scooter"},  {"牙刷", "toothbrush"},   {"勺子", "spoon"},    {"磁铁", "magnet"},
        {"购物车", "shopping_cart"}, {"玩具熊", "teddy_bear"}, {"城堡", "castle"},   {"仙人掌", "cactus"}};
    // The position here is the number of the skin, so a new list belongs at the end to keep the
    // others' numbers. The array holds copies and is static, because the caller gets a reference
    // that must outlive the call.
    static const std::vector<Shape> skins[] = {animals, food, things};
    return picked(skins, skin);
}

// Higher choices give less time, a smaller shape and, from 2 on, one that fades. Choice 2 starts
// with 10 seconds and a shape at 0.4 of its size that fades over 2 seconds, again and again. The
// seconds are just the start, as each right answer adds timeBonus to them.
Difficulty difficulty_of(int choice) {
    switch (choice) {
        case 1:
            return {20, 0.7f, 0};
        case 2:
            return {10, 0.4f, 2};
        case 3:
            return {8, 0.3f, 1};
        // Choice 0 and any number not listed get the easiest game: 30 seconds and a shape in full
        // size that stays.
        default:
            return {30, 1, 0};
    }
}

}  // namespace vt::hidden_shape
