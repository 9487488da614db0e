/*
 * Lets one finger drag the paper window and arranges the bubble and the row of followers around
 * it. Pointer events begin and end a hold and report it to the manager, while on_frame moves the
 * window in between. Bubble and Followers know nothing of the finger: they read the window's
 * transform each frame, so they also keep up when something else moves it.
 */
#include "games/panel_hosted/critterton/critterton_window.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/millimetres.h"
#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/panel_hosted/critterton/critterton_manager.h"

namespace vt::critterton {
namespace {

constexpr float centring = 12;        // of the window below the finger, by the second
constexpr float least_drag = 3;       // millimetres
constexpr float least_bubble = 11;    // millimetres, to tell who it is
constexpr float bubble_share = 0.9f;  // of the window's side
constexpr float face_share = 0.72f;   // of the bubble's
constexpr float bubble_gap = 0.1f;
constexpr float row_gap = 0.85f;  // of their size
constexpr float hop_height = 0.18f;
constexpr float hops_a_unit = 3;
constexpr int follower_order = 1;

}  // namespace

void CrittertonMove::on_pointer_down(const PointerEvent& event) {
    // The first finger keeps the window; others are ignored until it is lifted.
    if (finger_ >= 0) return;
    finger_ = event.id;
    dragged_ = false;
    // A motion still running would pull the window against the finger.
    Tweens::stop(object());
    // Remembering the distance keeps the window from jumping to the finger at the press.
    hold_ = vec2(transform().position() - Camera::main()->to_world(event.position));
    Instance->hold(true);
}

void CrittertonMove::on_frame() {
    const Pointer* finger = finger_ >= 0 ? Input::touch(finger_) : nullptr;
    // Until the finger moves, even the centring waits, so a tap leaves the window where it lies.
    if (!finger || finger->position == finger->press_position) return;
    follow(finger->position);
    if (glm::distance(finger->position, finger->press_position) > least_drag * pixels_a_millimetre())
        dragged_ = true;
}

/// It sticks to the finger, and its middle soon lies below it.
void CrittertonMove::follow(vec2 screen) {
    // The decay depends on time and not on the number of frames: after 0.1 seconds about 30
    // percent of the distance is left.
    hold_ *= std::exp(-centring * Time::step());
    transform().set_position(vec3(vec2(Camera::main()->to_world(screen)) + hold_, 0));
}

void CrittertonMove::on_pointer_up(const PointerEvent& event) {
    if (event.id != finger_) return;
    // Takes in a last movement since the latest frame. dragged_ stays as it is until the next
    // press, so it can be asked after the release.
    if (event.position != event.press_position) follow(event.position);
    finger_ = -1;
    Instance->hold(false);
}

void Bubble::call_for(const Guest& who, bool riddle) {
    face->picture = riddle ? who.shadow : who.picture;
    // The gold tint is left out of a riddle, as it would give a golden one away.
    face->tint = riddle ? Color::white : who.tint();
    punch_scale(object(), 0.35f, 0.4f);
}

void Bubble::on_frame() {
    const float side = window->need<Sprite>().size.x * window->transform().local_scale().x;
    const float size = std::max(bubble_share * side, world_length(least_bubble));
    paper->size = vec2(size);
    face->size = vec2(face_share * size);
    const vec3 place = window->transform().position() + vec3(0, (side + size) / 2 + bubble_gap, 0);
    // Near the upper edge the bubble slides over the window rather than out of the view.
    const float top = Camera::main()->half_extent().y - size / 2;
    transform().set_position({place.x, std::min(place.y, top), 0});
}

void Followers::join(const Guest& who, vec2 place, float size) {
    // One size serves the whole row, so the latest to join sets the gap for all.
    size_ = size;
    Object& follower = Object::make("Follower");
    add_sprite(follower, who.picture, size, follower_order).tint = who.tint();
    follower.transform().set_position(vec3(place, 0));
    row_.push_back(Ref<Object>(follower));
}

void Followers::leave() {
    for (const Ref<Object>& follower : row_) {
        move_y_to(*follower, -2 * Camera::main()->half_extent().y, 0.5f).ease(ease::in_back);
        destroy(*follower, 0.5f);
    }
    // Emptied at once, though the objects live on for half a second: on_frame would otherwise pull
    // them back from their way out.
    row_.clear();
}

// Each is drawn along as if on a rope, towards the new place of the one before it. With a gap of
// 1.7 and a distance of 3.4 the factor is 0.5, which leaves it 1.7 behind; one that is nearer
// stays put.
void Followers::on_frame() {
    const float gap = row_gap * size_;
    vec2 leader = vec2(window->transform().position());
    for (const Ref<Object>& follower : row_) {
        const vec2 place = vec2(follower->transform().position());
        const float behind = glm::distance(place, leader);
        const vec2 next = behind > gap ? leader + (place - leader) * (gap / behind) : place;
        follower->transform().set_position(vec3(next, 0));
        Sprite& sprite = follower->need<Sprite>();
        if (next != place) sprite.flip_x = next.x > place.x;  // they look to the left
        // The hop follows the place and not the clock, so who stands still doesn't bob. Only the
        // pivot moves, which leaves the distances in the row untouched.
        sprite.pivot.y = 0.5f - hop_height * std::abs(std::sin(hops_a_unit * (next.x + next.y)));
        leader = next;
    }
}

}  // namespace vt::critterton
