/*
 * Lays rings ahead of the car and fills them as it sweeps round inside. Entering starts the sweep,
 * staying feeds it and leaving lets it shrink frame by frame; a full sweep raises CircleFilled,
 * which the car answers with fuel. Coins are switched off rather than destroyed, and that is how a
 * ring counts those taken. The generator adds a ring each time the car has advanced far enough.
 */
#include "games/arcade/drift_car/circles.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade/drift_car/car.h"
#include "games/arcade/framework/events.h"

namespace vt::drift_car {

namespace {

bool is_car(const Contact& contact) {
    return contact.other.get<Cindral_Car>() != nullptr;
}

}  // namespace

void Cindral_Coin::on_trigger_enter(const Contact& contact) {
    if (!is_car(contact)) return;
    Cindral_Events::CoinPickedUp.Call();
    sparkle(transform().position(), 10);
    object().set_active(false);
}

int Cindral_Circle::coins_taken() const {
    return static_cast<int>(
        std::count_if(coins.begin(), coins.end(), [](const auto& coin) { return !coin->active_self(); }));
}

void Cindral_Circle::on_enabled() {
    Cindral_Events::GameReload += handler<&Cindral_Circle::OnGameReload>(*this);
    // A ring may be switched on again after use, so what is left of its last sweep is cleared
    // here.
    isFilled = isPlayerInCircle = false;
    sweep_.begin({});
    UpdateCircleFillAmount();
}

void Cindral_Circle::on_disabled() {
    Cindral_Events::GameReload -= handler<&Cindral_Circle::OnGameReload>(*this);
}

void Cindral_Circle::on_started() {
    Glosssprite->picture = Random::pick(GlossList);
}

void Cindral_Circle::OnGameReload() {
    object().set_active(false);
}

void Cindral_Circle::on_frame() {
    constexpr float left_behind = 20;
    const float car = Cindral_Car::Instance()->transform().position().y;
    if (car > transform().position().y + left_behind) return object().set_active(false);
    if (!isFilled && !isPlayerInCircle && sweep_.degrees() > 0) UnfillCircle();
}

vec2 Cindral_Circle::offset_of(const Object& car) const {
    return vec2(car.transform().position() - transform().position());
}

void Cindral_Circle::on_trigger_enter(const Contact& contact) {
    if (isFilled || !is_car(contact)) return;
    isPlayerInCircle = true;
    const vec2 offset = offset_of(contact.other);
    sweep_.begin(offset);
    // Degrees counter-clockwise from the top: a car entering at the right, (1, 0), gives -90, and
    // one at the left gives 90.
    entry_ = glm::degrees(std::atan2(-offset.x, offset.y));
}

void Cindral_Circle::on_trigger_stay(const Contact& contact) {
    if (isFilled || !is_car(contact)) return;
    sweep_.follow(offset_of(contact.other));
    if (sweep_.filled()) return OnCircleFilled();
    UpdateCircleFillAmount();
}

void Cindral_Circle::on_trigger_exit(const Contact& contact) {
    if (is_car(contact)) isPlayerInCircle = false;
}

void Cindral_Circle::UpdateCircleFillAmount() {
    circleImage->amount = sweep_.degrees() / 360;
    // The engine fills clockwise from the top.
    Transform& place = circleImage->transform();
    place.set_local_degrees({0, 0, entry_});
    // The flip applies before the turn, so a counter-clockwise sweep also starts at the entry
    // point and grows the other way. A sweep of 90 degrees fills 0.25.
    place.set_local_scale({sweep_.clockwise() ? 1 : -1, 1, 1});
}

void Cindral_Circle::UnfillCircle() {
    constexpr float unfillAmountSpeed = 350;  // degrees a second
    // Half a ring, 180 degrees, is gone in about half a second.
    sweep_.shrink(unfillAmountSpeed * Time::step());
    UpdateCircleFillAmount();
}

void Cindral_Circle::OnCircleFilled() {
    // Must go out before the coins are switched off, because the car asks coins_taken, which
    // counts the inactive ones. With one of three coins taken it gets 7 + 1 = 8 fuel; after the
    // loop it would be 10.
    Cindral_Events::CircleFilled.Call(*this);
    isFilled = true;
    circleImage->amount = 1;
    for (const Ref<Object>& coin : coins) {
        if (coin->active_self()) sparkle(coin->transform().position(), 4);
        coin->set_active(false);
    }
    // Light runs outwards from all of it.
    throw_particles(transform().position(), 1,
                    {.picture = circleImage->picture,
                     .life = 0.6f,
                     .speed = 0,
                     .size = circleImage->size.x,
                     .end_size = 1.4f,
                     .color = Color(1, 1, 1, 0.6f),
                     .gravity = {0, 0, 0},
                     .glow = 1});
    punch_scale(object(), 0.08f, 0.4f);
}

void Cindral_CirclesGenerator::on_started() {
    lastPlayerPositionY = Cindral_Car::Instance()->transform().position().y;
    nextCirclePositionY = lastPlayerPositionY + startOffset;
    // From y 0, with a startOffset of 10 and a distance of 8, these two stand at 10 and 18, and
    // the one at 26 follows once the car is past 8.
    GenerateCircle();
    GenerateCircle();
}

void Cindral_CirclesGenerator::on_frame() {
    if (lastPlayerPositionY + distanceBetweenCircles < Cindral_Car::Instance()->transform().position().y)
        GenerateCircle();
}

void Cindral_CirclesGenerator::GenerateCircle() {
    rings.take({0, nextCirclePositionY, 0});
    lastPlayerPositionY = Cindral_Car::Instance()->transform().position().y;
    // Counted on from the last ring and not from the car, so the spacing stays exact however far
    // the car overshoots in a frame.
    nextCirclePositionY += distanceBetweenCircles;
}

}  // namespace vt::drift_car
