/*
 * Holds the fixed data of the shadow game: the sets of pictures to guess and the settings of each
 * difficulty. The controller's Init copies one set and shuffles and shortens that copy, while
 * SetFREE turns a Difficulty into the clock, the shadow's size and its fade.
 */
#include "games/panel_hosted/hsg_game/hsg_game_rules.h"
#include "games/common/choice.h"

#include <algorithm>

namespace vt::hsg_game {

// Returns a reference to tables that are built once, at the first call, and live until the program
// ends. The first string of an entry is both the text on a button and what is_right compares, so
// names within a set must differ or two buttons would count as right. The second is the file name
// for hub::picture. UpdateLevel needs one name per button; the shortest set here has 13.
const std::vector<Shape>& shapes_of(int skin) {
    static const std::vector<Shape> skins[] = {{{"大象", "elephant"},
                                                {"袋鼠", "kangaroo"},
                                                {"骆驼", "camel"},
                                                {"乌龟", "turtle"},
                                                {"蜗牛", "snail"},
                                                {"鸭子", "duck"},
                                                {"螃蟹", "crab"},
                                                {"章鱼", "octopus"},
                                                {"蝙蝠", "bat"},
                                                {"天鹅", "swan"},
                                                {"鲸鱼", "whale"},
                                                {"蝴蝶", "butterfly"},
                                                {"马", "horse"},
                                                {"恐龙", "dinosaur"}},
                                               {{"香蕉", "banana"},
                                                {"葡萄", "grapes"},
                                                {"菠萝", "pineapple"},
                                                {"樱桃", "cherries"},
                                                {"胡萝卜", "carrot"},
                                                {"玉米", "corn"},
                                                {"蘑菇", "mushroom"},
                                                {"辣椒", "pepper"},
                                                {"梨", "pear"},
                                                {"鸡腿", "drumstick"},
                                                {"冰淇淋", "ice_cream"},
                                                {"棒棒糖", "lollipop"},
                                                {"牛角包", "croissant"}},
                                               {{"自行车", "bicycle"},
                                                {"直升机", "helicopter"},
                                                {"帆船", "sailboat"},
                                                {"火箭", "rocket"},
                                                {"拖拉机", "tractor"},
                                                {"飞机", "airplane"},
                                                {"雨伞", "umbrella"},
                                                {"剪刀", "scissors"},
                                                {"锤子", "hammer"},
                                                {"钥匙", "key"},
                                                {"吉他", "guitar"},
                                                {"茶壶", "teapot"},
                                                {"椅子", "chair"},
                                                {"铃铛", "bell"}}};
    return picked(skins, skin);
}

// The values are the seconds on the clock, the shadow's part of the full size, and the seconds of
// its fade, where 0 means none. Choice 2 thus starts with 10 seconds and a shadow at 0.4 of the
// full size that fades over 2 seconds. Choice 0 and unknown numbers get the easiest setting.
Difficulty difficulty_of(int choice) {
    switch (choice) {
        case 1:
            return {20, 0.7f, 0};
        case 2:
            return {10, 0.4f, 2};
        case 3:
            return {8, 0.3f, 1};
        default:
            return {30, 1, 0};
    }
}

}  // namespace vt::hsg_game
