/*
 * Lists the balls that stars can buy and finds the pictures for bought and locked ones.
 */
#include "games/action/basketball/ball_shop.h"

#include "engine/platform/log.h"
#include "hub/game.h"

namespace vt::basketball {

// An id is both a key here and part of a picture's name, so keys must run from 0 without gaps.
const Shop ball_shop{
    {.coins = "BKBStars",
     .chosen = "BKBChoosenBall",
     .goods = {
         {"0"}, {"1", 20}, {"2", 30}, {"3", 40}, {"4", 50}, {"5", 70}, {"6", 90}, {"7", 120}, {"8", 150}}}};

std::shared_ptr<const Picture> GetItemImage(int ID) {
    if (ID >= 0 && ID < ball_shop.count()) return hub::picture("basketball", "ball_" + std::to_string(ID));
    log_error("There are no item with this ID, please check the ID");
    return nullptr;
}

std::shared_ptr<const Picture> locked_image(int ID) {
    return hub::picture("basketball", "locked_" + std::to_string(ID));
}

}  // namespace vt::basketball
