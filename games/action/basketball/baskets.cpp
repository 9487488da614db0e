/*
 * Moves the baskets frame by frame and shows those of the mode in play. The next place comes from
 * a Round, a ToAndFro or a plain step towards a goal, and put() writes it to the transform. Points
 * from BKBGameManager set two of the baskets going, while the time challenge goes by its own clock
 * and ends the game itself.
 */
#include "games/action/basketball/baskets.h"

#include "engine/motion/easing.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/action/basketball/game_manager.h"

namespace vt::basketball {
namespace {

// The points from which on a basket moves, and from which on it goes to a third place.
constexpr int pointToMove = 10;
constexpr int pointToMove2 = 20;

vec2 place_of(const Component& basket) {
    return vec2(basket.transform().position());
}
void put(Component& basket, vec2 place) {
    basket.transform().set_position(vec3(place, 0));
}

}  // namespace

void BKBBasket::on_frame() {
    put(*this, round.advance(place_of(*this), allowMoving, Time::step()));
    const int points = BKBGameManager::Instance()->Point;
    if (points >= pointToMove) allowMoving = true;
    if (points >= pointToMove2) round.limitDes = 3;
}

// The basket isn't put back here: without allowMoving, advance() leads it to its centre at its
// usual speed.
void BKBBasket::Reset() {
    round.currentDestination = 0;
    allowMoving = false;
}

void BKBBasketTimeChallenge::on_frame() {
    // Subtracted as double and narrowed afterwards, so a large clock value costs no precision.
    // Started at 1000 with a timer of 20, it has 12 left at 1008, when the basket begins to move.
    if (isRunning) timeLeft = timer - static_cast<float>(Time::real_now() - timeStart);
    put(*this, round.advance(place_of(*this), isRunning && timeLeft <= timerToMove, Time::step()));
    if (!isRunning || timeLeft > 0) return;
    BKBGameManager::Instance()->GameOver();
    // Stops the clock at once, for the reset in GameOver() comes 0.1 seconds later and the next
    // frame would end the game again.
    Reset();
}

void BKBBasketTimeChallenge::StartRun() {
    if (isRunning) return;
    isRunning = true;
    timeStart = Time::real_now();
    timeLeft = timer;
}

void BKBBasketTimeChallenge::Reset() {
    round.currentDestination = 0;
    isRunning = false;
}

void BKBBasketSliding::on_frame() {
    const vec2 place = move_towards(place_of(*this), des1, speed * Time::step());
    put(*this, glm::distance(place, des1) < 0.01f ? des2 : place);
}

void BKBNormalBasket::on_started() {
    // Done once: a second pass would add the place again.
    for (vec2& waypoint : way.waypoints) waypoint += place_of(*this);
}

void BKBNormalBasket::on_frame() {
    if (BKBGameManager::Instance()->Point >= pointToMove) put(*this, way.advance(Time::step()));
}

void BKBBaskList::on_enabled() {
    const int shown = Random::range(0, object().child_count());
    for (int i = 0; i < object().child_count(); ++i) object().child(i).set_active(i == shown);
}

void BKBBasketManager::show(BKBPlayMode mode) {
    Mode = mode;
    challenge->Reset();
    for (std::size_t i = 0; i < groups.size(); ++i)
        groups[i]->set_active(static_cast<int>(i) == static_cast<int>(mode));
}

}  // namespace vt::basketball
