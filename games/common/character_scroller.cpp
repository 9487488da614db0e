/*
 * Lines up copies of a shop's characters in a row or a ring, lets a finger push them, and glides
 * the nearest one to the middle when the finger lifts. place_characters fills listCharacter and
 * painted_ in the order of the shop's goods, so one number serves both lists and the shop. The
 * pointer callbacks only note what happened; on_frame does the moving through follow_finger and
 * refreshes price and buttons. The glide and the spin are sequences over many frames, and an
 * earlier run is stopped before a new one starts.
 */
#include "games/common/character_scroller.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "hub/game.h"

namespace vt {
namespace {

constexpr const char* snapping = "SnapAndRotate";
constexpr float full_turn = 2 * std::numbers::pi_v<float>;

Color times(const Color& a, const Color& b) {
    return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}

void show(const Ref<Button>& button, bool shown) {
    if (button) button->object().set_active(shown);
}

}  // namespace

void CharacterScroller::on_started() {
    place_characters(shop->chosen());
    StartRotateCurrentCharacter();
}

// Does nothing until place_characters has set currentCharacter. Later it forgets a finger that was
// still held and puts the current character exactly in the middle.
void CharacterScroller::on_enabled() {
    finger_.reset();
    if (!currentCharacter) return;
    // Closed in the middle of a snap, it opens at rest.
    if (in_circle())
        turn_ring(characterAngleSpace * static_cast<float>(current()) - currentAngle);
    else
        move_all(centerPoint.x - currentCharacter->transform().local_position().x);
    StartRotateCurrentCharacter();
}

// Needs a number within the list for the first one: listCharacter.at throws on any other.
void CharacterScroller::place_characters(int first) {
    Object& stage = need<Showcase>().stage();
    need<Showcase>().camera().perspective = in_circle();
    characterAngleSpace = full_turn / static_cast<float>(characters.size());
    currentAngle = characterAngleSpace * static_cast<float>(first);
    for (std::size_t i = 0; i < characters.size(); ++i) {
        Object& copy = characters[i]();
        copy.set_parent(&stage, false);
        copy.transform().set_local_degrees(originalRotation);
        listCharacter.emplace_back(copy);
        painted_.emplace_back();
        remember<Model>(copy, painted_.back());
        remember<Sprite>(copy, painted_.back());
        const int number = static_cast<int>(i);
        copy.transform().set_local_position(centerPoint);
        // The first one stands at the middle and the others count from it: with apart 1,
        // characterSpace 3 and first 2, number 0 goes to x = -6. In a ring, turn_ring(0) below
        // replaces these places.
        MoveAndScale(copy.transform(), {apart * characterSpace * static_cast<float>(number - first), 0, 0});
        paint(number);
    }
    if (in_circle()) turn_ring(0);
    currentCharacter = listCharacter.at(static_cast<std::size_t>(first));
}

void CharacterScroller::paint(int character) {
    const Color light = shop->owns(character) ? Color::white : lockColor;
    // Starts from the colour the part was made with, so painting twice doesn't darken it and white
    // restores it after a purchase. The Ref is asked first because tint points into the part.
    for (const Painted& part : painted_[static_cast<std::size_t>(character)])
        if (part.part) *part.tint = times(part.own, light);
}

// A valid number only once place_characters has run; a character that isn't found gives the list's
// length.
int CharacterScroller::current() const {
    const auto found = std::find(listCharacter.begin(), listCharacter.end(), currentCharacter);
    return static_cast<int>(found - listCharacter.begin());
}

void CharacterScroller::on_pointer_down(const PointerEvent& event) {
    // The first finger keeps the row until follow_finger lets it go; others are ignored meanwhile.
    if (finger_) return;
    finger_ = event.id;
    lifted_ = false;
    hasMoved = false;
    startPos = endPos = event.position.x;
    startTime = Time::now();
}

void CharacterScroller::on_pointer_up(const PointerEvent& event) {
    // Only marks the lift, so that follow_finger can still take in the last movement before it
    // snaps.
    if (finger_ == event.id) lifted_ = true;
}

void CharacterScroller::on_frame() {
    if (finger_) follow_finger();
    show_price();
    show_buttons();
}

void CharacterScroller::follow_finger() {
    for (const PointerInput& input : Input::events())
        if (input.id == *finger_ && input.kind == PointerInput::Kind::move) endPos = input.position.x;
    const float dx = startPos - endPos;
    const auto passed = static_cast<float>(Time::now() - startTime);
    // Small movements add up over frames until they reach the threshold, because startPos stays
    // put until swipe moves it. Without passed > 0, swipe could divide by zero.
    if (std::abs(dx) >= swipeThresholdX && passed > 0) swipe(dx, passed);
    if (!lifted_) return;
    finger_.reset();
    // A tap that never reached the threshold leaves the row as it is.
    if (hasMoved) snap();
}

void CharacterScroller::swipe(float dx, float seconds) {
    hasMoved = true;
    stop(snapping);
    // Asked first so that the way back to the original rotation starts once, not at every swipe of
    // the same drag.
    if (isCurrentCharacterRotating) StopRotateCurrentCharacter(true);
    // 50 pixels to the right in 0.1 s give dx = -50 and a speed of 50; with scrollSpeedFactor 0.25
    // and a frame of 0.02 s the line moves by 0.25.
    const float speed = -dx / seconds / 10;
    const float move = speed * scrollSpeedFactor * Time::step();
    if (in_circle())
        turn_ring(move * characterAngleSpace / -5);
    else
        move_all(move);
    startPos = endPos;
    startTime = Time::now();
}

void CharacterScroller::snap() {
    // Kept before currentCharacter changes, as spin_again compares the two.
    lastCurrentCharacter = currentCharacter;
    currentCharacter = in_circle() ? FindCharacterNearestToCenterCircleVer() : FindCharacterNearestToCenter();
    stop(snapping);
    if (in_circle())
        run(SnapAndRotateCircleVer(), snapping);
    else
        run(SnapAndRotate(centerPoint.x - currentCharacter->transform().local_position().x), snapping);
}

void CharacterScroller::move_all(float by) {
    for (const auto& character : listCharacter) MoveAndScale(character->transform(), {by, 0, 0});
}

// Corrects the angle by one full turn at most, so a single call must not turn the ring further
// than that.
void CharacterScroller::turn_ring(float by) {
    currentAngle += by;
    if (currentAngle > full_turn) currentAngle -= full_turn;
    if (currentAngle < 0) currentAngle += full_turn;
    for (std::size_t i = 0; i < listCharacter.size(); ++i)
        MoveAndScaleCircleVer(listCharacter[i]->transform(), static_cast<int>(i));
}

void CharacterScroller::MoveAndScale(Transform& character, vec3 move) {
    vec3 place = character.local_position() + move;
    // Size and depth depend on x alone: nearness is 1 at the middle and 0 from half a
    // characterSpace on. With characterSpace 3, a character 0.75 away has nearness 0.5 and,
    // between scales 1 and 1.5, gets 1.25.
    const float reach = characterSpace * 0.5f;
    const float nearness = std::max(1 - std::abs(place.x - centerPoint.x) / reach, 0.0f);
    place.z = centerPoint.z + moveForwardAmount * nearness;
    character.set_local_position(place);
    character.set_local_scale(glm::mix(minScale, maxScale, nearness) * originalScale);
}

void CharacterScroller::MoveAndScaleCircleVer(Transform& character, int number) {
    const float angle = characterAngleSpace * static_cast<float>(number) - currentAngle;
    const vec3 from_middle(std::sin(angle), 0, -std::cos(angle));
    character.set_local_position(centerPoint + characterScrollerRadius * from_middle);
    // acos of the cosine folds the angle into 0 to pi, so both sides count alike and whole turns
    // drop out. The clamp keeps rounding from leaving acos's domain.
    const float from_front = std::acos(std::clamp(std::cos(angle), -1.0f, 1.0f));
    const float nearness = std::max(1 - from_front / (characterAngleSpace / 2), 0.0f);
    character.set_local_scale(glm::mix(minScale, maxScale, nearness) * originalScale);
}

Object& CharacterScroller::FindCharacterNearestToCenterCircleVer() const {
    // Just short of a full turn the rounding gives the list's length, which the remainder takes
    // back to 0: with four characters, 6.0 / 1.571 is 3.82, rounds to 4 and means number 0.
    const auto number = static_cast<std::size_t>(std::nearbyint(currentAngle / characterAngleSpace));
    return *listCharacter[number % listCharacter.size()];
}

Object& CharacterScroller::FindCharacterNearestToCenter() const {
    const auto distance = [this](const Ref<Object>& character) {
        return glm::distance(character->transform().local_position(), centerPoint);
    };
    // The list must not be empty, since the found element is dereferenced at once.
    return **std::min_element(listCharacter.begin(), listCharacter.end(),
                              [&](const auto& a, const auto& b) { return distance(a) < distance(b); });
}

Sequence CharacterScroller::SnapAndRotate(float snapDistance) {
    play_tick();
    const float distance = std::abs(snapDistance), sign = snapDistance < 0 ? -1 : 1;
    for (float moved = 0; moved < distance;) {
        // Even speed, with the last step cut to what remains, so the row neither overshoots nor
        // stops short.
        const float step = std::min(distance / snapTime * Time::step(), distance - moved);
        move_all(sign * step);
        moved += step;
        co_await next_frame();
    }
    spin_again();
}

Sequence CharacterScroller::SnapAndRotateCircleVer() {
    play_tick();
    const float target = characterAngleSpace * std::nearbyint(currentAngle / characterAngleSpace);
    while (std::abs(currentAngle - target) > 0.01f) {
        // Covers a share of the remaining angle each frame, so it slows down towards the target:
        // with eight characters, snapTime 0.3 and a frame of 0.02 s, about 52%. The cap at 1
        // prevents overshooting after a long frame.
        const float share = Time::step() / snapTime * 10 * characterAngleSpace;
        turn_ring((target - currentAngle) * std::min(share, 1.0f));
        co_await next_frame();
    }
    spin_again();
}

void CharacterScroller::spin_again() {
    // Swiping has stopped the spin, so it starts again even when the same character returns to the
    // middle.
    if (currentCharacter == lastCurrentCharacter && isCurrentCharacterRotating) return;
    StopRotateCurrentCharacter(false);
    StartRotateCurrentCharacter();
}

void CharacterScroller::StartRotateCurrentCharacter() {
    // Two spins at once would turn the character at double speed.
    if (spin_) spin_->stop();
    spin_ = run(CRRotateCharacter(currentCharacter));
    isCurrentCharacterRotating = true;
}

void CharacterScroller::StopRotateCurrentCharacter(bool resetRotation) {
    if (spin_) spin_->stop();
    isCurrentCharacterRotating = false;
    if (resetRotation) run(CRResetCharacterRotation(currentCharacter));
}

// Takes its own Ref, so it stays with this character when currentCharacter changes.
Sequence CharacterScroller::CRRotateCharacter(Ref<Object> character) {
    while (true) {
        character->transform().turn({0, rotateSpeed * Time::step(), 0});
        co_await next_frame();
    }
}

Sequence CharacterScroller::CRResetCharacterRotation(Ref<Object> character) {
    const vec3 start = character->transform().local_degrees();
    // Only the y angle sets the time: 90 degrees off at 180 a second takes 0.5 s. With no
    // difference the loop is skipped.
    const float duration = std::abs(originalRotation.y - start.y) / resetRotateSpeed;
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += Time::step();
        const float share = std::min(elapsed / duration, 1.0f);
        character->transform().set_local_degrees(glm::mix(start, originalRotation, share));
        co_await next_frame();
    }
}

void CharacterScroller::show_price() {
    const int good = current();
    if (totalCoins) totalCoins->text = std::to_string(shop->coins());
    if (priceText) {
        priceText->text = std::to_string(shop->price(good));
        priceText->object().set_active(!shop->is_free(good));
    }
    if (priceImg) priceImg->object().set_active(!shop->is_free(good));
}

// The three conditions exclude each other, so one button shows at a time, and owning comes before
// being able to pay.
void CharacterScroller::show_buttons() {
    const int good = current();
    const bool owned = shop->owns(good), payable = shop->can_pay(good);
    show(selectButon, owned);
    show(unlockButton, !owned && payable);
    show(lockButton, !owned && !payable);
}

void CharacterScroller::UnlockCharacter() {
    // A refused purchase changes nothing here.
    if (!shop->buy(current())) return;
    show(unlockButton, false);
    show(selectButon, true);
    paint(current());
    play_unlock();
}

void CharacterScroller::SelectCharacter() {
    shop->choose(current());
}

void CharacterScroller::play_tick() {
    hub::play("Tick");
}

void CharacterScroller::play_unlock() {
    hub::play("Unlock");
}

}  // namespace vt
