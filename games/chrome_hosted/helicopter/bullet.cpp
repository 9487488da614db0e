/*
 * Flies shots in a straight line and switches them off once they are out of view. A shot gets its
 * direction when it is enabled: an enemy's is aimed at the helicopter then and does not follow it
 * later, while the player's keeps the direction it was given. The tag decides which of the two it
 * is.
 */
#include "games/chrome_hosted/helicopter/bullet.h"

#include <cmath>

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/chrome_hosted/helicopter/const.h"
#include "games/chrome_hosted/helicopter/field.h"
#include "games/chrome_hosted/helicopter/player.h"

namespace vt::helicopter {
namespace {

constexpr float half_length = 0.6f;  // of the longest shot

}  // namespace

bool hurts_player(const Object& object) {
    return object.tag() == Helicopter_Const::ENEMY_BULLET_TAG ||
           object.tag() == Helicopter_Const::ENEMY_ROCKET_TAG;
}

void Helicopter_BulletMove::on_enabled() {
    // The player's shots keep playerDirect, to the right unless set otherwise.
    if (!hurts_player(object())) return;
    const vec3 aim =
        Helicopter_PlayerController::Instance->transform().position() + vec3(0, Random::real(-miss, miss), 0);
    playerDirect = glm::normalize(aim - transform().position());
    // Turns the picture along the flight: a shot straight to the left, (-1, 0), is turned by 180
    // degrees.
    transform().set_degrees({0, 0, glm::degrees(std::atan2(playerDirect.y, playerDirect.x))});
}

void Helicopter_BulletMove::on_frame() {
    transform().move(playerDirect * speed * Time::step());
    if (has_left_view()) object().set_active(false);
}

/// Enemies may fire from just outside on the right.
bool Helicopter_BulletMove::has_left_view() const {
    const vec3 place = transform().position();
    const Field field = Field::now();
    if (place.x <= field.left() - half_length) return true;
    // Counts only for shots flying right, so an enemy's shot fired beyond this edge isn't removed
    // before it comes into view.
    if (playerDirect.x > 0 && place.x >= field.right + half_length) return true;
    return place.y > field.top() + half_length || place.y < field.bottom() - half_length;
}

}  // namespace vt::helicopter
