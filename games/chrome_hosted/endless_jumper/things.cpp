/*
 * Runs the tiles, enemies, coins, shots and power-ups that the manager's pools hand out again and
 * again. What depends on the kind or on the last use is therefore set in `on_enabled`, and tiles
 * and enemies take their place at that moment as the middle of their patrol, so they must be
 * placed before they are enabled. Each frame moves or turns what needs it and gives back what is
 * below the view; contacts lead to bounces, points, a flight or the end of the game.
 */
#include "games/chrome_hosted/endless_jumper/things.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "engine/physics/contact.h"
#include "engine/scene/time.h"
#include "engine/ui/look.h"
#include "games/chrome_hosted/endless_jumper/manager.h"
#include "games/chrome_hosted/endless_jumper/player.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::endless_jumper {
namespace {

constexpr float fall_gravity = 1.5f;
constexpr float shot_impulse = 12;
constexpr float turn_speed = 4;  // at which a falling shot points downwards
constexpr float flight_speed = 12;
constexpr float powerTime[] = {2, 3.5f};
constexpr float glide_seconds = 0.5f;  // after the power has run out
constexpr int enemy_points = 10;
constexpr float enemy_speeds[] = {1.2f, 2, 2.8f};
constexpr float enemy_distances[] = {1.5f, 2.5f, 2};

Hopscale_GameManager& game() {
    return *Hopscale_GameManager::Instance;
}

// Gives the thing back once it is below the view. The type must name the pool that it came from.
bool leave(Component& thing, Hopscale_ObjectType type) {
    if (!game().below_view(thing.object())) return false;
    game().AddInActiveObjectToPool(thing.object(), type);
    return true;
}

}  // namespace

bool Patrol::walk(float& value, float start) {
    value += (ahead ? speed : -speed) * Time::step();
    // Only the end that it walks towards is tested, so overshooting cannot make it turn twice.
    // With start 0, distance 1.5 and steps of 0.12, it goes from 1.45 to 1.57, turns, and is back
    // at 1.45 in the next frame.
    const bool turned = ahead ? value > start + distance : value < start - distance;
    if (turned) ahead = !ahead;
    return turned;
}

void Hopscale_Tile::on_enabled() {
    tileType = kind_of(object());
    need<Sprite>().picture = hub::picture("endless_jumper", "tile_" + std::to_string(tileType));
    const TileSetting& setting = game().Advance.tiles[tileType];
    patrol_.speed = setting.speed;
    patrol_.distance = setting.distance;
    startPos = transform().position();
    // `drop` may have given it weight in an earlier use.
    need<Body2>().gravity_scale = 0;
}

void Hopscale_Tile::on_frame() {
    if (patrol_.speed > 0) {
        vec3 place = transform().position();
        const int axis = tileType == up_and_down ? 1 : 0;
        patrol_.walk(place[axis], startPos[axis]);
        transform().set_position(place);
    }
    leave(*this, Hopscale_ObjectType::Tile);
}

/// Only a landing counts: whoever comes from below passes through.
void Hopscale_Tile::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Player" || contact.other.need<Body2>().velocity().y >= 0) return;
    // A broken tile falls and gives no bounce, a one-time tile falls but still bounces, and a
    // spring bounces with 1.5 times the force.
    if (tileType == broken || tileType == one_time) drop();
    if (tileType == broken) return hub::play("BreakStone", 0.7f);
    punch_scale(object(), 0.1f, 0.2f);
    contact.other.need<Hopscale_Player>().Junp(tileType == spring ? 1.5f : 1);
}

void Hopscale_Tile::drop() {
    need<Body2>().gravity_scale = fall_gravity;
    shake(object(), 0.08f, 0.2f);
}

void Hopscale_Enemy::on_enabled() {
    const int kind = kind_of(object());
    need<Sprite>().picture = hub::picture("endless_jumper", "enemy_" + std::to_string(kind));
    patrol_.speed = enemy_speeds[kind];
    patrol_.distance = enemy_distances[kind];
    // `ahead` outlives a stay in the pool, so the picture has to be turned to match it.
    transform().set_local_scale({patrol_.ahead ? -1 : 1, 1, 1});  // the pictures look to the left
    startPos = transform().position();
}

void Hopscale_Enemy::on_frame() {
    vec3 place = transform().position();
    if (patrol_.walk(place.x, startPos.x))
        transform().set_local_scale(transform().local_scale() * vec3(-1, 1, 1));
    transform().set_position(place);
    leave(*this, Hopscale_ObjectType::Enemy);
}

void Hopscale_Enemy::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == "Player") return game().EndGame();
    // A shot hits only while it is not falling; on its way down it passes through.
    if (contact.other.tag() != "Bullet" || contact.other.need<Body2>().velocity().y < 0) return;
    const vec3 place = transform().position();
    hub::play("ExplosionSmall");
    // The word has to agree with `enemy_points`.
    raise_word(place, "+10");
    throw_particles(place, 16,
                    {.speed = {2, 6}, .colors = {look::spark, Color::white, Color::hex(0xff8a3d)}});
    game().AddInActiveObjectToPool(object(), Hopscale_ObjectType::Enemy);
    game().AddInActiveObjectToPool(contact.other, Hopscale_ObjectType::Bullet);
    game().add_score(enemy_points);
}

void Hopscale_Coin::on_frame() {
    leave(*this, Hopscale_ObjectType::Coin);
}

void Hopscale_Coin::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() != "Player") return;
    throw_particles(transform().position(), 8, {.speed = {1, 4}, .color = look::spark});
    game().AddInActiveObjectToPool(object(), Hopscale_ObjectType::Coin);
    game().add_coin();
    hub::play("CoinCollect");
}

void Hopscale_Bullet::on_enabled() {
    // A shot from the pool may still have its old speed. From rest, the impulse of 12 on a mass of
    // 0.5 gives 24 units a second.
    need<Body2>().set_velocity({0, 0});
    need<Body2>().add_impulse({0, shot_impulse});
}

void Hopscale_Bullet::on_frame() {
    const float speed = need<Body2>().velocity().y;
    // Rising, it points up at 0 degrees; falling at 2 units a second it has turned by 90, and from
    // 4 on by 180.
    transform().set_local_degrees({0, 0, 180 * std::clamp(-speed / turn_speed, 0.0f, 1.0f)});
    leave(*this, Hopscale_ObjectType::Bullet);
}

void Hopscale_PowerUp::on_enabled() {
    itemType = kind_of(object());
    need<Sprite>().picture = hub::picture("endless_jumper", "item_" + std::to_string(itemType));
    need<Sprite>().set_enabled(true);
    fly = false;
}

void Hopscale_PowerUp::on_trigger_enter(const Contact& contact) {
    if (fly || contact.other.tag() != "Player") return;
    player = contact.other.need<Hopscale_Player>();
    // Only the picture goes: the item must stay active, because its own `on_frame` carries the
    // jumper.
    need<Sprite>().set_enabled(false);
    player->fly(true);
    used[itemType]->set_active(true);
    fly = true;
    hub::play("PowerUp");
    run(StopFly());
}

Sequence Hopscale_PowerUp::StopFly() {
    co_await seconds(powerTime[itemType]);
    used[itemType]->set_active(false);
    co_await seconds(glide_seconds);
    if (player) player->fly(false);
    fly = false;
}

void Hopscale_PowerUp::on_frame() {
    // During a flight the item is soon below the view, but going back to the pool then would end
    // the lift before `StopFly` has given the jumper its weight back.
    if (!fly)
        leave(*this, Hopscale_ObjectType::Item);
    else if (player)
        player->transform().set_position(player->transform().position() +
                                         vec3(0, flight_speed * Time::step(), 0));
}

}  // namespace vt::endless_jumper
