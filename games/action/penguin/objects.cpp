/*
 * Holds the things in a level that react to the penguin, and the camera that follows it. Most wait
 * for the penguin to enter a trigger, then use a flag or their enabled state to keep one visit
 * from counting twice. Springs and cannon move the penguin through
 * PA_PlayerController::throw_by(), which clears its old velocity. Stars work as a pair with the
 * magnet: the field enables the star's component, and from then on its frame callback flies it to
 * the penguin.
 */
#include "games/action/penguin/objects.h"

#include <algorithm>
#include <cmath>

#include "engine/input/input.h"
#include "engine/scene/time.h"
#include "games/action/penguin/effects.h"
#include "games/action/penguin/game_manager.h"
#include "games/action/penguin/sound_manager.h"
#include "games/action/penguin/tags.h"

namespace vt::penguin {

void PA_Castle::on_trigger_enter(const Contact& contact) {
    if (!is_penguin(contact) || !enabled()) return;
    PA_GameManager::Instance()->GameSuccess();
    Light->set_active(true);
    need<Animator>().trigger("Close");
    contact.other.set_active(false);
    set_enabled(false);
}

// Two locks guard the push: isJump holds until the penguin has left the trigger, allowPush until
// rate seconds have passed. Both must be open, so a penguin that jitters at the edge isn't thrown
// twice in quick succession.
void PA_Springs::on_trigger_enter(const Contact& contact) {
    if (!is_penguin(contact) || !allowPush || isJump) return;
    need<Animator>().trigger("Push");
    PA_SoundManager::PlaySfx(sound);
    contact.other.need<PA_PlayerController>().throw_by({0, force});
    isJump = true;
    run(Wait(rate));
}

void PA_Springs::on_trigger_exit(const Contact& contact) {
    if (is_penguin(contact)) isJump = false;
}

Sequence PA_Springs::Wait(float time) {
    allowPush = false;
    co_await seconds(time);
    allowPush = true;
}

void PA_Canon::on_started() {
    player = first_of<PA_PlayerController>();
    anim = need<Animator>();
}

// The cannon works in stages: isRotate is set on entry, loaded_ once the penguin is hidden, and
// only with both can on_late_frame() fire.
void PA_Canon::on_trigger_enter(const Contact& contact) {
    if (!is_penguin(contact) || isRotate) return;
    anim->set_switch("Rotate", true);
    isRotate = true;
    player->need<Animator>().set_switch("Walk", false);
    run(DisablePlayer(0.1f));
    coll1->set_enabled(false);
}

Sequence PA_Canon::DisablePlayer(float time) {
    co_await seconds(time);
    penguinHead->set_active(true);
    player->object().set_active(false);
    loaded_ = true;
}

void PA_Canon::on_late_frame() {
    // A scale of 0 means that time stands still, and a press then must not fire.
    if (isRotate && loaded_ && Time::scale() > 0 && Input::anything_pressed()) fire();
}

// The penguin is moved to the muzzle while still hidden, so it doesn't flash up at the place where
// it entered. CannonFire() keeps its running speed from replacing the speed of the shot until it
// lands.
void PA_Canon::fire() {
    PA_SoundManager::PlaySfx(soundFire);
    anim->set_switch("Rotate", false);
    penguinHead->set_active(false);
    const Transform& muzzle = FirePoint->transform();
    Transform& penguin = player->transform();
    penguin.set_position({vec2(muzzle.position()), penguin.position().z});
    player->object().set_active(true);
    player->CannonFire();
    player->throw_by(vec2(muzzle.right()) * force);
    show_smoke(muzzle.position(), 2);
    isRotate = false;
}

void PA_Bridge::Work() {
    // The penguin may touch the bridge again while it shakes; only the first call starts the fall.
    if (std::exchange(working_, true)) return;
    PA_SoundManager::PlaySfx(soundBridge);
    need<Animator>().trigger("Shake");
    run(Falling(delayFalling));
}

Sequence PA_Bridge::Falling(float time) {
    co_await seconds(time);
    need<Body2>().type = BodyType::dynamic;
    set_enabled(false);
}

void PA_Box::on_trigger_enter(const Contact& contact) {
    if (!is_penguin(contact) || delay_) return;
    PA_SoundManager::PlaySfx(soundWater);
    show_splash(contact.other.transform().position() - vec3(0, 0.4f, 0));
    delay_ = true;
    // The splash can come again after delayTime, measured from entry and not from leaving the
    // water.
    delay(delayTime, [this] { delay_ = false; });
}

void PA_Star::on_frame() {
    // Looked up again in each frame until found, as the star may be drawn in while there is no
    // active penguin to find.
    if (!player) player = first_of<PA_PlayerController>();
    if (!player) return;  // hidden in a cannon
    transform().set_position(
        move_towards(transform().position(), player->transform().position(), speed * Time::step()));
}

void PA_Star::on_clip_event(std::string_view name) {
    // The animation decides when the star goes, by an event in its clip.
    if (name == "Destroy") Destroy();
}

void PA_Magnet::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == tags::star)
        if (auto* star = contact.other.get<PA_Star>()) star->set_enabled(true);
}

void PA_CameraFollow::on_started() {
    player = first_of<PA_PlayerController>()->object();
}

void PA_CameraFollow::on_late_frame() {
    // At the pace of fixed steps, and yet in each frame: it would jerk.
    const float share = 1 - std::pow(1 - std::clamp(smooth, 0.0f, 1.0f), Time::step() / Time::fixed_step());
    const vec3 penguin = player->transform().position();
    vec3 place = transform().position();
    // The limits hold the target, not the penguin: with offsetX 3 and limitedRight 100 the view
    // stops once the penguin passes 97. Each lower limit must not exceed its upper one, which
    // std::clamp requires.
    const vec2 target(std::clamp(penguin.x + offsetX, limitedLeft, limitedRight),
                      std::clamp(penguin.y, limitedDown, limitedUp));
    place += vec3(target - vec2(place), 0) * share;
    transform().set_position(place);
}

}  // namespace vt::penguin
