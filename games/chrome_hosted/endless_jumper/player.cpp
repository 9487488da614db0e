/*
 * Steers the jumper, lets it shoot and gives it its bounces. In a running game `on_frame` asks
 * `steering` for a step from the keys or a finger, hands it to `move` and `lean`, and lets a press
 * shoot while `IsFire` holds. Height is left to the physics body: a trigger contact or a tile
 * calls `Junp`, and a power-up takes the body out of the physics with `fly`.
 */
#include "games/chrome_hosted/endless_jumper/player.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "games/chrome_hosted/endless_jumper/manager.h"
#include "games/common/choice.h"
#include "games/common/swipe.h"
#include "hub/game.h"

namespace vt::endless_jumper {
namespace {

constexpr const char* skins[] = {"fox", "penguin", "rabbit", "frog"};
constexpr float jump_impulse = 10;
constexpr float key_step = 0.1f;      // units a frame
constexpr float finger_step = 0.01f;  // units a pixel
constexpr float most_step = 0.5f;     // units a frame, for each second that the engine has run
constexpr float reload_seconds = 0.25f;
constexpr float most_lean = 14;  // degrees
constexpr float lean_seconds = 0.08f;

}  // namespace

void Hopscale_Player::on_started() {
    sr = object().at("Picture").get<Sprite>();
    body_ = get<Body2>();
    box_ = get<Collider2>();
    half_view_ = Camera::main()->half_extent().x;
    const std::string name = picked(skins, Hopscale_GameManager::Instance->skin());
    fire = hub::picture("endless_jumper", name);
    normal = hub::picture("endless_jumper", name + "_shot");
    sr->picture = fire;
}

void Hopscale_Player::on_frame() {
    if (Hopscale_GameManager::Instance->gameState() != Hopscale_GameState::RUNNING || Time::scale() == 0)
        return;
    const std::optional<float> way = steering();
    // Without a step `move` is skipped, since a 0 would turn the jumper to the left; `lean` still
    // runs, to bring it upright.
    if (way) move(*way);
    lean(way.value_or(0));
    if (pressed_half() != Way::none && IsFire) shoot();
}

/// By the keys, or by a finger that moves alone.
std::optional<float> Hopscale_Player::steering() const {
    const Pointer& pointer = Input::pointer();
    // A moving finger goes before the keys: 20 pixels to the right give 0.2 units. A resting one
    // falls through to them.
    if (Input::touches().size() == 1 && pointer.down && !pointer.pressed &&
        pointer.position != pointer.previous)
        return (pointer.position.x - pointer.previous.x) * finger_step;
    if (Input::held("right")) return key_step;
    if (Input::held("left")) return -key_step;
    return std::nullopt;
}

void Hopscale_Player::move(float way) {
    transform().set_local_scale({way > 0 ? 1 : -1, 1, 1});
    const float most = most_step * static_cast<float>(Time::now());
    vec3 place = transform().position();
    place.x += std::clamp(way, -most, most);
    // Leaving by one side brings it in at the other. Both tests are strict, so a jumper put
    // exactly on the edge is not sent back in the next frame.
    if (place.x < -half_view_)
        place.x = half_view_;
    else if (place.x > half_view_)
        place.x = -half_view_;
    transform().set_position(place);
}

/// Into the way it goes, whichever side that is: its scale mirrors the turn.
void Hopscale_Player::lean(float way) {
    // A key's 0.1 gives the full -14 degrees, a finger's 0.05 gives -7.
    const float wanted = std::min(std::abs(way) / key_step, 1.0f) * -most_lean;
    // The limit of 1 lets a frame longer than 0.08 seconds end on the wanted angle, not beyond it.
    lean_ += (wanted - lean_) * std::min(Time::step() / lean_seconds, 1.0f);
    sr->transform().set_local_degrees({0, 0, lean_});
}

void Hopscale_Player::shoot() {
    Hopscale_GameManager::Instance->shoot();
    hub::play("Flip1");
    sr->picture = normal;
    // Closed until the delay has run out, so there are at most four shots a second.
    IsFire = false;
    delay("Fire", reload_seconds, [this] {
        sr->picture = fire;
        IsFire = true;
    });
}

void Hopscale_Player::Junp(float x) {
    hub::play("Jump");
    // The old speed goes first, so that a long fall does not weaken the leap and repeated calls do
    // not add up.
    body_->set_velocity({0, 0});
    body_->add_impulse({0, jump_impulse * x});
    // It is squeezed by the ground and stretched by the leap.
    Object& picture = sr->object();
    // Only the picture is scaled: the jumper's own scale holds the side it looks to.
    picture.transform().set_local_scale({1.25f, 0.75f, 1});
    scale_to(picture, 1, 0.25f).ease(ease::out_back);
    throw_particles(transform().position() - vec3(0, 0.6f, 0), 5,
                    {.life = {0.2f, 0.4f},
                     .speed = {1, 2.5f},
                     .size = {0.12f, 0.26f},
                     .color = Color::white,
                     .direction = 90,
                     .spread = 170,
                     .gravity = {0, -4, 0}});
}

void Hopscale_Player::fly(bool flying) {
    body_->set_velocity({0, 0});
    body_->type = flying ? BodyType::kinematic : BodyType::dynamic;
    box_->set_enabled(!flying);
}

void Hopscale_Player::on_trigger_stay(const Contact& contact) {
    // The start platform bounces it from here, by its tag; the tiles call `Junp` themselves.
    if (contact.other.tag() == "PlatForm") Junp(1);
    if (contact.other.tag() == "Floor") Hopscale_GameManager::Instance->EndGame();
}

}  // namespace vt::endless_jumper
