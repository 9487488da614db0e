/*
 * Moves what passes the helicopter without fighting: mines and coin groups, coins from destroyed
 * enemies, parachutists and the ground. Each takes a new random course in on_enabled and, once out
 * of view, is only switched off, so it can be woken again. The ground alone never leaves; it jumps
 * back by one tile. Mines, groups and ground stop when the controller reports the end of the game,
 * while loose coins and parachutists move on.
 */
#include "games/chrome_hosted/helicopter/things.h"

#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/chrome_hosted/helicopter/const.h"
#include "games/chrome_hosted/helicopter/controller.h"
#include "games/chrome_hosted/helicopter/field.h"
#include "hub/game.h"

namespace vt::helicopter {
namespace {

constexpr float highest_stuff = 3.5f;
// How far beyond the edge a parachutist goes before it is switched off; its picture is 1.7 wide.
constexpr float outside = 1.6f;
// A parachutist reaches the helicopter's column within this time, so that there is one at a time.
constexpr float seconds_to_helicopter = 3.5f;
constexpr float highest_jump = 4.6f;  // below the bar
constexpr float lowest_rescue = -3, highest_rescue = 4;

bool over() {
    return Helicopter_HGameController::Instance->GameOver;
}

}  // namespace

void Helicopter_StuffOnTheRoad::on_created() {
    startPos = transform().position().x;
}

void Helicopter_StuffOnTheRoad::on_enabled() {
    // The x is the one the object was built with, so each passage begins at the same place, at
    // another height.
    transform().set_position({startPos, Random::real(-highest_stuff, highest_stuff), 0});
    if (object().tag() != Helicopter_Const::BONUS_TAG) return;
    int coins = Random::range(10, 17);
    // Makes an odd number even: 11 becomes 12. The coins beyond it are hidden, those at the right
    // end.
    coins += coins % 2;
    for (int i = static_cast<int>(childsList.size()) - 1; i >= 0; --i)
        childsList[static_cast<std::size_t>(i)]->set_active(i < coins);
}

void Helicopter_StuffOnTheRoad::on_started() {
    const auto sprites = object().all_in_children<Sprite>();
    // Half the total width of the sprites beyond the left edge: 0.72 * 16 / 2 = 5.76 for a group,
    // 0.6 for a mine. At least one sprite is needed.
    endPos = Field::now().left() - sprites.front()->drawn_size().x * static_cast<float>(sprites.size()) / 2;
    for (Sprite* sprite : sprites) childsList.emplace_back(sprite->object());
}

void Helicopter_StuffOnTheRoad::on_frame() {
    if (over()) return;
    transform().move({-speed * Time::step(), 0, 0});
    if (transform().position().x <= endPos) object().set_active(false);
}

void Helicopter_Coin::on_enabled() {
    const float up = Random::real(5.5f, 10);
    need<Body2>().set_velocity({-Random::real(6.5f, 9.5f), up});
}

void Helicopter_Coin::on_frame() {
    // Only the lower edge is checked, since gravity brings each coin down there.
    if (transform().position().y <= Field::now().bottom() - need<Sprite>().drawn_size().y / 2)
        object().set_active(false);
}

void Helicopter_Parachutist::on_enabled() {
    const Field field = Field::now();
    const vec3 from(Random::real(0, 5), highest_jump, 0);
    const vec3 meeting(field.helicopter(), Random::real(lowest_rescue, highest_rescue), 0);
    transform().set_position(from);
    // A steady velocity: from 4.6 down to -3 in 3.5 s is about -2.2 a second. The highest meeting
    // point, 4, is below the jump, so it always sinks and leaves the view in the end.
    drift_ = (meeting - from) / seconds_to_helicopter;
    need<Sprite>().picture = Random::pick(looks);
    transform().set_local_scale(0.2f);
    scale_to(object(), 1, 0.35f).ease(ease::out_back);
    hub::play("Whoosh", 0.6f);
}

void Helicopter_Parachutist::on_frame() {
    transform().move(drift_ * Time::step());
    transform().set_local_degrees({0, 0, 9 * static_cast<float>(std::sin(Time::now() * 2.6))});
    const vec3 place = transform().position();
    if (place.x < Field::now().left() - outside || place.y < Field::now().bottom() - outside)
        object().set_active(false);
}

void Helicopter_Ground::on_frame() {
    if (over()) return;
    const float tile = need<Sprite>().tile.x;
    const vec3 place = transform().position() - vec3(ground_speed * Time::step(), 0, 0);
    // With a tile of 10, x = -5.1 becomes 4.9; the picture repeats there, so the jump can't be
    // seen. One step must stay shorter than a tile.
    transform().set_position({place.x < -tile / 2 ? place.x + tile : place.x, place.y, 0});
}

}  // namespace vt::helicopter
