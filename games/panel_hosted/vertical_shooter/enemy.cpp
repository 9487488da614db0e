/*
 * Carries an enemy through its lives: it is placed, flies or sweeps, shoots, and is worn down by
 * the player's bullets. A life ends when the object is switched off, and on_enabled begins the
 * next with a new place and fresh hit points. The skin and the values for the difficulty are set
 * in on_started, after the first on_enabled. Both need gameManager and kind to be set beforehand.
 */
#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/panel_hosted/vertical_shooter/manager.h"
#include "hub/game.h"

namespace vt::vertical_shooter {
namespace {

constexpr float boss_height = 2;

/// From a boss that won't last much longer.
void smoke(vec3 place) {
    // The end colour differs only in its alpha, so the smoke thins out without changing its tint,
    // and the upward gravity makes it rise.
    throw_particles(place, 2,
                    {.life = {0.5f, 1},
                     .speed = {0.3f, 1},
                     .size = {0.2f, 0.35f},
                     .end_size = 1.8f,
                     .color = Color(0.9f, 0.92f, 1, 0.8f),
                     .end_color = Color(0.9f, 0.92f, 1, 0),
                     .area = {1, 0.8f, 0},
                     .gravity = {0, 1.5f, 0}});
}

void throw_splinters(vec3 place) {
    throw_particles(place, 5,
                    {.life = {0.15f, 0.35f},
                     .speed = {2, 5},
                     .size = {0.1f, 0.24f},
                     .colors = {Color::white, look::spark},
                     .direction = -90,
                     .spread = 150});
}

}  // namespace

void PlaneWars_Enemy::on_enabled() {
    const vec2 half = gameManager->half_view();
    // Keeps half a picture's width from the edge: with a half view of 3 and a size of 1.7, places
    // run from -2.15 to 2.15.
    const float side = half.x - kind->size / 2;
    if (kind->boss()) {
        // A boss appears in full view and grows from a tenth of its size, where the others fly in
        // from above.
        transform().set_position({Random::real(-side, side), boss_height, 0});
        vector = Random::chance(0.5f) ? 1.0f : -1.0f;
        transform().set_local_scale(0.1f);
        scale_to(object(), 1, 0.6f).ease(ease::out_back);
        hub::play("Warning", 0.7f);
    } else {
        // An enemy's picture hangs below its place by its full size. With a half height of 5 and a
        // size of 2.3 the lowest place is 7.3, so the lower edge just touches the top of the view.
        // The spread up to 10 makes them arrive at different times.
        transform().set_position(
            {Random::real(-side, side), Random::real(half.y + kind->size, 2 * half.y), 0});
    }
    // A new one begins with the hit points of its kind; from its second life on they count the difficulty.
    bloom = Bloom ? Bloom : kind->Bloom;
}

void PlaneWars_Enemy::on_started() {
    show_layers(object(), kind->skin(Random::range(0, kind->skins)));
    const Level& level = level_of(gameManager->difficulty());
    // At difficulty 2 an Enemy_3 gets 3 * 3 = 9 hit points, which count from the next on_enabled,
    // and a speed of 1.2 * 2 = 2.4, which counts at once.
    Bloom = kind->Bloom * level.toughness;
    Speed = kind->Speed * level.speed;
}

void PlaneWars_Enemy::on_frame() {
    if (!gameManager->running()) return;
    if (kind->boss())
        sweep();
    else
        fly();
    // A kind with a Timer of 0 never shoots. For the others the time to the next shot stands still
    // until their place is below the upper edge.
    if (kind->Timer == 0 || transform().position().y >= gameManager->half_view().y) return;
    timer += Time::step();
    if (timer >= kind->Timer) fire();
}

void PlaneWars_Enemy::fly() {
    transform().set_position(transform().position() - vec3(0, Speed * Time::step(), 0));
    // The picture hangs below the place, so it is wholly out of view by now.
    if (transform().position().y < -gameManager->half_view().y) object().set_active(false);
}

/// From side to side; at an edge it turns inwards.
void PlaneWars_Enemy::sweep() {
    // The way is subtracted, so 1 leads to the left and -1 to the right.
    const vec3 place = transform().position() - vec3(vector * Speed * Time::step(), 0, 0);
    transform().set_position(place);
    const float edge = gameManager->half_view().x;
    // Sets the direction instead of reversing it: a boss that is still beyond the edge in the next
    // frame keeps turning inwards and doesn't tremble there.
    if (place.x < -edge) vector = -1;
    if (place.x > edge) vector = 1;
}

void PlaneWars_Enemy::fire() {
    timer = 0;
    // The shot leaves at the lower edge of the picture: for an Enemy_2 of size 1.8 that is 1.8
    // below its place, for a Boss_1 of size 3.2 it is 1.6.
    gameManager->BulletFire(middle() - vec3(0, kind->size / 2, 0), kind->bullet);
    punch_scale(object(), 0.12f, 0.25f);
}

// Only the player's bullets do harm here; a crash with the plane is dealt with in
// PlaneWars_Player.
void PlaneWars_Enemy::on_trigger_enter(const Contact& contact) {
    const PlaneWars_Bullet* bullet = contact.other.get<PlaneWars_Bullet>();
    if (!bullet || bullet->type != PlaneWars_BullettType::PlayerBullet) return;
    throw_splinters(contact.other.transform().position());
    // The bullet is used up whether or not the enemy survives it.
    contact.other.set_active(false);
    if (--bloom > 0) {
        hub::play("HitMetal", 0.5f);
        punch_scale(object(), 0.08f, 0.12f);
        // Half is a whole number and taken from the kind, not from the difficulty: 15 / 2 is 7, so
        // a Boss_1 smokes at each hit that leaves it 6 or fewer.
        if (kind->boss() && bloom < kind->Bloom / 2) smoke(middle());
        return;
    }
    gameManager->AddScore(kind->Score, middle());
    gameManager->TransBoom(middle(), kind->size);
    object().set_active(false);
}

}  // namespace vt::vertical_shooter
