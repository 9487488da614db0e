// What comes into being in a duel: fighters, bullets, and what events throw into the arena.
#include "engine/draw/line.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "games/action/duel/bullet.h"
#include "games/action/duel/effects.h"
#include "games/action/duel/enemy.h"
#include "games/action/duel/hazards.h"
#include "games/action/duel/layers.h"
#include "games/action/duel/player.h"
#include "hub/game.h"

namespace vt::duel {
namespace {

std::shared_ptr<const Picture> own_picture(const std::string& name) {
    return hub::picture("duel", name);
}

// Neither gravity nor a collision's spin acts on these bodies, so a fighter stays upright however
// it is hit.
Body2& add_body(Object& object, BodyType type) {
    return object.add<Body2>([&](Body2& body) {
        body.type = type;
        body.gravity_scale = 0;
        body.turns = false;
    });
}

// Sets up what the player and the opponent share. F must have the members that are filled in here:
// figure, firePoint, shieldGraphics, healthBar and healthSlider.
template <class F>
F& build_fighter(const char* name) {
    Object& object = Object::make(name);
    object.set_layer(arena_layer);
    add_body(object, BodyType::dynamic);
    object.add<BoxCollider2>().material = {.friction = 0, .bounce = 0.5f};
    F& fighter = object.add<F>();
    fighter.figure = Object::make("Figure", object).add<Figure>();
    fighter.figure->build();
    fighter.firePoint = Object::make("FirePoint", object);

    Sprite& shield = add_sprite(object, "Shield", {0, 0}, own_picture("shield"), 2.7f, depth::figure + 6);
    // Built along with the fighter but hidden; the fighter keeps the object so that it can show it
    // later.
    shield.object().set_active(false);
    fighter.shieldGraphics = shield.object();

    constexpr vec2 bar_size{1.3f, 0.2f};
    Object& bar = Object::make("HealthBar", object);
    bar.add<DuelmarkPlayerHitpointPositionScript>([](DuelmarkPlayerHitpointPositionScript& over) {
        // Both places are the same, so the bar stays 1.48 above the fighter whichever of them is
        // used.
        over.rightPos = over.leftPos = {0, 1.48f};
    });
    add_sprite(bar, "Frame", {0, 0}, own_picture("bar"), bar_size.x + 0.14f, depth::bar);
    // Four times as wide as the bar, and scaled down to it; it grows from the bar's left end.
    Sprite& fill = add_sprite(bar, "Fill", {bar_size.x / 2, 0}, own_picture("bar_fill"), 0, depth::bar + 1);
    fill.size = {4 * bar_size.x, bar_size.y};
    fill.pivot = {0, 0.5f};
    // In the bar's own coordinates the pivot lies at x = 0.65, and the negative scale mirrors the
    // fill leftwards from there: 5.2 * 0.25 = 1.3 wide, it ends at -0.65. Code that changes the
    // scale must keep the sign, or the fill is drawn outside the frame.
    fill.transform().set_local_scale({-0.25f, 1, 1});
    fighter.healthBar = bar;
    fighter.healthSlider = fill.object();
    return fighter;
}

Object& build_player() {
    DuelmarkPlayerPlayer& player = build_fighter<DuelmarkPlayerPlayer>("Player");
    player.object().set_tag("Player");
    return player.object();
}

Object& build_enemy() {
    DuelmarkPlayerEnemy& enemy = build_fighter<DuelmarkPlayerEnemy>("Enemy");
    enemy.object().set_tag("Enemy");
    // A mask, not the layer's number. Fighters and spawned walls share this layer, so a search by
    // the mask can find either.
    enemy.enemyLayer = layers::mask(arena_layer);
    return enemy.object();
}

/// Triggers are tested once a step: two bullets that come towards each other must not skip that.
constexpr vec2 bullet_size{0.5f, 0.25f};

// The width changes only the picture and the trail. The trigger stays 0.5 by 0.25 for each
// character, so the bear's bullet at 1.25 hits no wider than the hedgehog's at 0.85.
Object& build_bullet(const char* character, float width) {
    Object& bullet = Object::make("Bullet");
    add_body(bullet, BodyType::kinematic);
    add_trigger(bullet, bullet_size);
    bullet.add<DuelmarkPlayerBullet>();
    // Begins without a picture; the look below gets the text that its pictures go by, such as
    // "bullet_fox".
    add_sprite(bullet, nullptr, width, depth::bullet);
    bullet.add<BulletLook>().pictures = std::string("bullet_") + character;
    bullet.add<Trail>([&](Trail& trail) {
        // One step below the bullet, so that the trail never covers it.
        trail.order_in_layer = depth::bullet - 1;
        trail.seconds = 0.12f;
        trail.width = 0.3f * width;
        trail.tint = Color::white.with_alpha(0.75f);
    });
    return bullet;
}

/// Goes with the fighter that carries it, as a part of its body: so it never hurts that one.
Object& build_plasma_ball() {
    // Sets both the trigger and the rings, which are 2 * 1.4 = 2.8 wide, so the ball hurts where
    // it is seen.
    constexpr float radius = 1.4f;
    Object& ball = Object::make("PlazmaBall");
    ball.set_tag("PlazmaBall");
    add_trigger(ball, radius);
    ball.add<DuelmarkPlayerPlazmaBallDamage>();
    // Two rings from one picture, the second mirrored. They turn in opposite directions and at
    // different speeds, 2.4 and 3.7 seconds a round, so the pattern does not visibly repeat soon.
    for (const float turns : {1.0f, -1.0f}) {
        Sprite& ring = add_sprite(ball, "Ring", {0, 0}, own_picture("plasma"), 2 * radius, depth::figure - 1);
        ring.flip_x = turns < 0;
        turn_by(ring.object(), turns * 360, turns > 0 ? 2.4f : 3.7f).repeat(-1);
    }
    return ball;
}

Object& build_wall() {
    constexpr vec2 size{1.9f, 0.42f};
    Object& wall = Object::make("SpawnedWall");
    wall.set_tag("SpawnedWalls");
    wall.set_layer(arena_layer);
    wall.add<BoxCollider2>().size = size;
    // The picture is 2.02 wide and the collider 1.9, so things touch the wall slightly inside its
    // drawn edge.
    add_sprite(wall, own_picture("crate_wall"), size.x + 0.12f, depth::walls);
    punch_scale(wall, 0.3f, 0.35f);
    return wall;
}

/// As wide as the blast that follows.
Object& build_warning() {
    Object& warning = Object::make("Warning");
    warning.set_tag("PreExplosion");
    // The width of 2.4 is twice the trigger's radius of 1.2 in build_blast. Change both together,
    // or the mark shows the wrong area.
    Sprite& mark = add_sprite(warning, "Mark", {0, 0}, own_picture("warning"), 2.4f, depth::walls + 2);
    // Starts half as large again and settles to its true size in a quarter of a second.
    mark.transform().set_local_scale(1.5f);
    scale_to(mark.object(), 1, 0.25f).ease(ease::out_back);
    fade_to(mark, 0.65f, 0.125f).repeat(8, true);
    // Keeps the component's own default time, whereas the blast sets a shorter or longer one for
    // itself.
    warning.add<DuelmarkPlayerAutoDestroy>();
    return warning;
}

/// Bursts as soon as it is there.
class Bursts : public Component {
  public:
    // Waits for the start because the builder takes no position: whoever makes the blast places it
    // afterwards, and a burst from within build_blast would appear at the wrong spot.
    void on_started() override {
        explode(object(), vec2(transform().position()), 2.6f);
        hub::play("Explosion", 0.6f);
    }
};

Object& build_blast() {
    Object& blast = Object::make("RandomExplosion");
    blast.set_tag("RandomExplosion");
    add_trigger(blast, 1.2f);
    blast.add<DuelmarkPlayerRandomExplosion>();
    blast.add<Bursts>();
    // The trigger lasts 0.3 seconds, so a fighter who moves in just after the burst can still meet
    // it.
    blast.add<DuelmarkPlayerAutoDestroy>().destroyTime = 0.3f;
    return blast;
}

Object& build_rock() {
    Object& rock = Object::make("Rock");
    add_body(rock, BodyType::kinematic);
    add_trigger(rock, 0.42f);
    rock.add<DuelmarkPlayerVolcanoProjectile>();
    // A child carries the pictures, so that they can grow from a fifth of their size while the
    // trigger on the rock keeps its radius of 0.42.
    Object& look = Object::make("Look", rock);
    look.transform().set_local_scale(0.2f);
    scale_to(look, 1, 0.25f);  // where the view is high, it is seen from the start
    Sprite& flames = add_sprite(look, "Flames", {0, 0.35f}, own_picture("flames"), 1.15f, depth::bullet);
    scale_to(flames.object(), {0.88f, 1.14f, 1}, 0.12f).repeat(-1, true);
    // Apart from the flames, so that the stone can spin while they keep pointing up.
    Sprite& stone = add_sprite(look, "Stone", {0, 0}, own_picture("rock"), 0.95f, depth::bullet + 1);
    turn_by(stone.object(), 360, 1.6f).repeat(-1);
    return rock;
}

// Callers ask for these names as plain text, as the tutorial's screen does with "DuelmarkPlayer",
// so a name changed here must change there too. A builder takes no arguments; the lambdas
// therefore fix each bullet's character and width.
const TemplateEntry templates[] = {
    {"DuelmarkPlayer", build_player},
    {"DuelmarkEnemy", build_enemy},
    {"DuelmarkBullet_fox", []() -> Object& { return build_bullet("fox", 1); }},
    {"DuelmarkBullet_bear", []() -> Object& { return build_bullet("bear", 1.25f); }},
    {"DuelmarkBullet_rabbit", []() -> Object& { return build_bullet("rabbit", 0.9f); }},
    {"DuelmarkBullet_owl", []() -> Object& { return build_bullet("owl", 1.15f); }},
    {"DuelmarkBullet_hedgehog", []() -> Object& { return build_bullet("hedgehog", 0.85f); }},
    {"DuelmarkBullet_octopus", []() -> Object& { return build_bullet("octopus", 1); }},
    {"PlazmaBall", build_plasma_ball},
    {"DuelmarkWall", build_wall},
    {"DuelmarkWarning", build_warning},
    {"DuelmarkBlast", build_blast},
    {"DuelmarkRock", build_rock}};

}  // namespace
}  // namespace vt::duel
