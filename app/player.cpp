/*
 * Carries out a script's presses on the program's Hand, as exactly or as clumsily as the chosen
 * row of the table says. press, move and release only queue something with a delay and return,
 * while a tap by people runs frames itself until the finger lands. The delay belongs to the shared
 * Hand, so each method sets it back to 0 when done. planned_ links one tap to the next: a tap sets
 * it, look() clears it, and it decides between pace and reaction.
 */
#include "app/player.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "app/program.h"
#include "app/screen_place.h"
#include "engine/draw/millimetres.h"
#include "engine/draw/surface.h"
#include "engine/scene/world.h"

namespace vt {
namespace {

// Fields left out are zero. The pace of 0 is what makes "exact" skip all human behaviour in tap().
// For "average" the hold of 0.3 is longer than the pace of 0.25, so its presses overlap.
constexpr HandsKind kinds[] = {
    {.name = "exact", .thumbs = 1},
    {.name = "blind", .reaction = 0.2f, .pace = 0.2f, .hold = 0.08f, .thumbs = 1, .blind = true},
    {.name = "child", .reaction = 0.8f, .pace = 0.5f, .hold = 0.25f, .miss = 3, .thumbs = 1, .palm = true},
    {.name = "average", .reaction = 0.4f, .pace = 0.25f, .hold = 0.3f, .miss = 2, .thumbs = 2},
    {.name = "good", .reaction = 0.25f, .pace = 0.18f, .hold = 0.12f, .miss = 1, .thumbs = 2},
};

// A finger number apart from those of the thumbs, 0 and 1.
constexpr int palm = 9;
constexpr float new_spot = 0.02f;   // how often the blind one turns to another
constexpr float palm_lifts = 0.2f;  // before a tap
constexpr float child_stops = 0.08f;

// Rounded to the nearest frame: 0.18 seconds are 10.8 frames and become 11.
int frames_in(float seconds) {
    return static_cast<int>(std::lround(seconds * 60));
}

// The tolerance of 1.5 pixels leaves room for positions that were rounded to whole pixels when the
// script read them.
bool is_middle(const Object& object, vec2 point) {
    const auto place = object.active() ? screen_place(object) : std::nullopt;
    return place && glm::distance((place->low + place->high) * 0.5f, point) < 1.5f;
}

/// Scripts tap the middles of what they saw: the thing that has it there.
Ref<Object> thing_at(vec2 point) {
    for (Object* object : World::current().objects())
        if (is_middle(*object, point)) return object;
    return nullptr;
}

}  // namespace

Player::Player(Program& program, std::uint64_t seed) : program_(program), kind_(&kinds[0]), chance_(seed) {}

bool Player::become(const std::string& name) {
    const auto kind = std::find_if(std::begin(kinds), std::end(kinds),
                                   [&](const HandsKind& each) { return each.name == name; });
    if (kind == std::end(kinds)) return false;
    kind_ = kind;
    thumb_ = 0;
    // A kind without a palm never gets past the first check in rest_palm(), so a palm left down
    // here would stay there.
    if (program_.hand().down(palm) && !kind_->palm) program_.hand().release(palm);
    return true;
}

void Player::press(vec2 position, int finger) {
    // Drawn before missed() uses it, and kept for the moves that follow, so a drag starts with the
    // error of its press.
    tremor_ = off(kind_->miss);
    program_.hand().delay(frames_in(kind_->reaction));
    program_.hand().press(missed(position), finger);
    program_.hand().delay(0);
}

void Player::move(vec2 position, int finger) {
    // Most of the old error stays and a little new is added, so the finger drifts rather than
    // jumps about.
    tremor_ = tremor_ * 0.9f + off(kind_->miss) * 0.15f;
    program_.hand().delay(frames_in(kind_->reaction));
    program_.hand().move(missed(position), finger);
    program_.hand().delay(0);
}

void Player::release(int finger) {
    program_.hand().delay(frames_in(kind_->reaction));
    program_.hand().release(finger);
    program_.hand().delay(0);
}

void Player::tap(vec2 position, int finger) {
    // People choose the thumb themselves; the finger that was asked for counts only for exact
    // hands.
    if (kind_->pace > 0) return tap_like_people(thing_at(position), position);
    program_.hand().press(position, finger);
    program_.hand().release(finger);
}

void Player::tap(Object& object) {
    const auto place = screen_place(object);
    const vec2 middle = place ? (place->low + place->high) * 0.5f : vec2(0);
    if (kind_->pace > 0) return tap_like_people(&object, middle);
    tap(middle);
}

void Player::tap_like_people(const Ref<Object>& followed, vec2 position) {
    const auto middle = [&] {
        const auto place = followed && followed->active() ? screen_place(*followed) : std::nullopt;
        return place ? (place->low + place->high) * 0.5f : position;
    };
    // Measured before the waiting starts, so that the aim keeps its distance from the middle of a
    // moving thing: aimed 1 pixel right of a middle at 100, it ends at 141 when the middle has
    // gone to 140. Without a thing it is zero and the position stays.
    const vec2 offset = position - middle();
    if (kind_->palm && chance(child_stops)) wait(2);
    // A thing that goes while it is aimed at is hit where it was last seen.
    for (int left = frames_in(planned_ ? kind_->pace : kind_->reaction); left > 0; --left) {
        // The game goes on during the aim. For "average" that takes 24 frames after a look and 15
        // for a planned tap.
        program_.frames(1);
        position = middle() + offset;
    }
    rest_palm();
    choose_thumb();

    Hand& hand = program_.hand();
    tremor_ = off(kind_->miss);
    hand.press(missed(position), thumb_);
    // Press, roll and release are all queued in the same frame. With a hold of 0.3 seconds the
    // roll comes 9 frames after the press and the release 18 after it, by which time the next tap
    // may have begun.
    hand.delay(frames_in(kind_->hold / 2));
    hand.move(missed(position) + off(0.2f), thumb_);  // a fingertip rolls
    hand.delay(frames_in(kind_->hold));
    hand.release(thumb_);
    hand.delay(0);
    program_.frames(1);
    planned_ = true;
}

/// The next one, once it is free; one that a script left on the screen is lifted.
void Player::choose_thumb() {
    // A single thumb stays 0; two take turns.
    thumb_ = (thumb_ + 1) % kind_->thumbs;
    Hand& hand = program_.hand();
    if (hand.down(thumb_)) hand.release(thumb_);
    while (hand.busy(thumb_)) program_.frames(1);
}

vec2 Player::missed(vec2 aim) {
    const vec2 size = Surface::screen_size();
    if (kind_->blind) {
        // A spot of (0, 0) means that none has been chosen yet. The aim is ignored; with a chance
        // of 0.02 a spot serves for about 50 calls.
        if (spot_ == vec2(0) || chance(new_spot)) spot_ = {real(0, size.x), real(0, size.y)};
        return spot_;
    }
    return glm::clamp(aim + tremor_, vec2(0), size);
}

/// So far away on average, in any direction, and hardly ever more than twice as far.
vec2 Player::off(float millimetres) {
    // The two draws add up to 1 on average and stay below 2: a miss of 2 millimetres is never 4.
    const float far = millimetres * pixels_a_millimetre() * (real(0, 1) + real(0, 1));
    const float turn = real(0, 2 * std::numbers::pi_v<float>);
    return far * vec2(std::cos(turn), std::sin(turn));
}

/// In the lower right corner, where a hand that writes lies.
void Player::rest_palm() {
    Hand& hand = program_.hand();
    if (!kind_->palm || hand.busy(palm)) return;
    const float inside = 6 * pixels_a_millimetre();
    // Tested once before each tap by people; a palm that was lifted comes down again before the
    // next one, unless it is busy.
    if (!hand.down(palm))
        hand.press({Surface::screen_size().x - inside, inside}, palm);
    else if (chance(palm_lifts))
        hand.release(palm);
}

void Player::wait(float seconds) {
    program_.frames(frames_in(seconds));
}

float Player::real(float low, float high) {
    // The top 24 of 64 bits, as many as a float holds exactly. Between 0 and 1 the result never
    // reaches 1, so chance(0) never comes true and chance(1) always does.
    return low + (high - low) * static_cast<float>(chance_() >> 40) / static_cast<float>(1 << 24);
}

}  // namespace vt
