/*
 * Steers the player's plane, fires its volleys and ends the run when something hits it; the flight
 * of all bullets is here as well. The plane acts only while the manager says that the game runs,
 * whereas bullets fly on regardless. Each volley goes through the manager's BulletFire, and a
 * bullet switches itself off once it is out of view.
 */
#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/physics/contact.h"
#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "games/panel_hosted/vertical_shooter/manager.h"
#include "hub/game.h"

namespace vt::vertical_shooter {
namespace {

constexpr float spin = 150;  // degrees a second, of a boss's bullet

}  // namespace

void PlaneWars_Player::StartInit(int difficulty) {
    log_info(std::to_string(difficulty));
    // The picture goes by the difficulty, as in "player_0".
    show_layers(object(), "player_" + std::to_string(difficulty));
}

void PlaneWars_Player::on_frame() {
    if (!gameManager->running()) return;
    steer();
    timer += Time::step();
    if (timer < FireSpeed) return;
    // Starts again from zero and drops what was left over, so a long frame brings one volley and
    // not several.
    timer = 0;
    // One bullet from each gun of the level: one, two or three. The sound below is played once for
    // them all.
    for (const vec2 gun : level_of(gameManager->difficulty()).guns)
        gameManager->BulletFire(transform().position() + vec3(gun, 0), PlaneWars_BullettType::PlayerBullet);
    hub::play("Shot", 0.25f);
}

/// Follows the finger, and leans into the curve.
void PlaneWars_Player::steer() {
    // Stays 0 while no finger is down, which lets the plane level out.
    float way = 0;
    if (const Pointer& pointer = Input::pointer(); pointer.down) {
        const vec3 place = transform().position();
        way = Camera::main()->to_world(pointer.position).x - place.x;
        // At 60 frames a second it covers 18 / 60 = 0.3 of the remaining way in each. The upper
        // bound keeps a frame longer than 1/18 second from carrying it past the finger.
        const float share = std::clamp(smoothing * Time::step(), 0.0f, 1.0f);
        transform().set_position({place.x + way * share, place.y, place.z});
    }
    // A finger 1 unit to the right asks for -12 degrees; from about 2.1 units on the lean stays at
    // 25.
    const float goal = std::clamp(way * -12, -25.0f, 25.0f);
    lean += (goal - lean) * std::min(1.0f, 12 * Time::step());
    transform().set_local_degrees({0, 0, lean});
}

// Everything but the plane's own bullets is deadly, enemies and their shots alike.
void PlaneWars_Player::on_trigger_enter(const Contact& contact) {
    const PlaneWars_Bullet* bullet = contact.other.get<PlaneWars_Bullet>();
    if (bullet && bullet->type == PlaneWars_BullettType::PlayerBullet) return;  // it has just left the gun
    const PlaneWars_Enemy* enemy = contact.other.get<PlaneWars_Enemy>();
    // An enemy's picture hangs below its place, so the blast goes to its middle; a bullet bursts
    // where it is.
    gameManager->TransBoom(enemy ? enemy->middle() : contact.other.transform().position(), 1);
    gameManager->TransBoom(transform().position(), 1.6f);
    contact.other.set_active(false);
    // Switched off until StartGame switches it on again.
    object().set_active(false);
    gameManager->GameOver();
    log_info("游戏结束");
}

void PlaneWars_Bullet::on_frame() {
    const bool up = type == PlaneWars_BullettType::PlayerBullet;
    const float way = gameManager->BulletFlySpeed * Time::step();
    transform().set_position(transform().position() + vec3(0, up ? way : -way, 0));
    // The angle comes from the common clock, so all bullets of bosses turn in step.
    if (type == PlaneWars_BullettType::BossBullet)
        transform().set_local_degrees({0, 0, spin * static_cast<float>(Time::now())});
    // One unit beyond the edge, above or below, so that it doesn't vanish in sight.
    if (std::abs(transform().position().y) > gameManager->half_view().y + 1) object().set_active(false);
}

}  // namespace vt::vertical_shooter
