/*
 * Builds the player, the items, the creatures and the short effects from code. Each maker creates
 * an object, hangs a visible child under it and adds components that later move, touch or remove
 * it. The clips find that child by name, mostly `picture`, so a clip and the parts it moves must
 * agree on names. Clips are function statics: the first call builds them and later copies share
 * them. The spawn lists at the end hand out makers rather than objects, so nothing in them exists
 * until a maker is called.
 */
#include "games/action/coin_bubble/coins/things.h"

#include "engine/draw/sprite.h"
#include "engine/model/solids.h"
#include "engine/motion/animator.h"
#include "engine/physics/body3.h"
#include "engine/physics/collider3.h"
#include "games/action/coin_bubble/coins/enemy.h"
#include "games/action/coin_bubble/coins/item.h"
#include "games/action/coin_bubble/coins/models.h"
#include "games/action/coin_bubble/common/burst.h"
#include "games/action/coin_bubble/common/looks.h"
#include "games/action/coin_bubble/common/removal.h"
#include "games/action/coin_bubble/common/sounds.h"
#include "games/common/figure.h"
#include "hub/game.h"

namespace vt::coin_bubble {
namespace {

using ClipPtr = std::shared_ptr<const Clip>;

// Moves a finished clip into shared, constant storage, so that many animators can hold the same
// one.
ClipPtr shared(Clip&& clip) {
    return std::make_shared<const Clip>(std::move(clip));
}

// Sets the whole local rotation and does not add to it, so a track that uses it puts the other two
// axes back to 0.
void turn_y(Object& object, float degrees) {
    object.transform().set_local_degrees({0, degrees, 0});
}

// The outline is given as radius and height: a brim out to 0.35, then a crown that narrows from
// 0.25 to a closed top at 0.2. The band's radius of 0.245 lets it hug the foot of the crown.
Solid straw_hat() {
    const Color straw = Color::hex(0xffe08a), band = Color::hex(0xd8343f);
    return solids::lathe({{0.33f, 0}, {0.35f, 0.02f}, {0.25f, 0.05f}, {0.22f, 0.17f}, {0, 0.2f}}, 18)
               .coloured(straw) +
           solids::ring(0.245f, 0.05f, 18, 6).at({0, 0.07f, 0}).coloured(band);
}

FigureMeshes explorer() {
    return dressed({.top = Color::hex(0xff7a3d),
                    .trousers = Color::hex(0x2f6fd0),
                    .shoes = Color::hex(0xfff6e2),
                    .on_head = straw_hat().turned({-30, 0, 0}).at({0, 0.1f, -0.08f})});
}

/// They beat while the figure is fast.
Object& add_wings(Object& chest) {
    // The left wing mirrors the right: its angle is 180 minus the other's, so -30 goes with 210
    // and 35 with 145. First and last keys are equal, which lets the loop close without a jump.
    static const ClipPtr beat = shared(Clip(0.24f, true)
                                           .value({{0, -30}, {0.12f, 35}, {0.24f, -30}}, turn_y, "Right")
                                           .value({{0, 210}, {0.12f, 145}, {0.24f, 210}}, turn_y, "Left"));
    Object& wings = Object::make("Wings", chest);
    wings.transform().set_local_position({0, 0.22f, -0.16f});
    // The names are those the beat's tracks look for.
    for (const char* side : {"Right", "Left"}) Model::make(side, drawn(wing), &wings).rim = 0;
    wings.add<Animator>().state("Beat", beat).start_in("Beat");
    // They begin hidden; make_player keeps them in the player's `wings`.
    wings.set_active(false);
    return wings;
}

/// The last that is seen of what has lain on the ground.
const ClipPtr& shrinking() {
    // Scales the child called `picture` and not the object itself, so whatever uses this clip
    // needs such a child.
    static const ClipPtr clip = shared(Clip(0.5f).scale({{0, 1}, {0.5f, 0, ease::in_back}}, picture));
    return clip;
}

/// A cloud of dust, out of which only the hat comes down again.
Object& make_death_effect() {
    // The second axis turns half as far. At 720 degrees it has made 360, so both are back at full
    // turns and the hat lands upright.
    const auto tumble = [](Object& hat, float degrees) {
        hat.transform().set_local_degrees({degrees, degrees / 2, 0});
    };
    // The hat rises to 3.2 by 0.4 s and reaches the ground at 0.9 s, just as the tumbling ends;
    // then it hops once to 0.3 and lies still from 1.1 s.
    static const ClipPtr fly = shared(
        Clip(1.2f)
            .y({{0, 1.3f}, {0.4f, 3.2f, ease::out_quad}, {0.9f, 0, ease::in_quad}, {1, 0.3f}, {1.1f, 0}},
               picture)
            .value({{0, 0}, {0.9f, 720}}, tumble, picture));
    Object& effect = Object::make("Death");
    effect.add<Burst>([](Burst& burst) {
        burst.count = 50;
        burst.look = {.life = {0.6f, 1.2f},
                      .speed = {2, 6},
                      .size = {0.3f, 0.8f},
                      .colors = {Color::white, Color::hex(0xffe08a), Color::hex(0xff7a3d)},
                      .gravity = {0, -5, 0},
                      .deep = true};
    });
    add_picture(effect, set_off(straw_hat)).transform().set_local_scale(1.2f);
    effect.add<Animator>().state("Fly", fly).start_in("Fly");
    effect.add<DBXShakeCamera>().strength = vec3(0.35f, 0.35f, 0);
    effect.add<DBXPlaySound>().sound = "ExplosionSmall";
    // After its time the hat shrinks away, which works because add_picture gave it the name the
    // clip looks for.
    effect.add<DBXRemoveAfterTime>().removeAnimation = shrinking();
    return effect;
}

Object& make_glitter() {
    Object& effect = Object::make("Glitter");
    effect.add<Burst>([](Burst& burst) {
        burst.count = 14;
        burst.look = {.life = {0.35f, 0.7f},
                      .speed = {1.5f, 3.5f},
                      .size = {0.1f, 0.24f},
                      .colors = {Color::white, Color::hex(0xffe36b)},
                      .gravity = {0, -3, 0},
                      .deep = true};
    });
    // The object may go long before its particles, which live up to 0.7 s: Burst throws them once
    // at the start, at a place and not tied to the object.
    effect.add<DBXRemoveAfterTime>().removeAfterTime = 0.1f;
    return effect;
}

/// An item that lies on the ground for a while; what is seen of it comes below.
Object& make_item(const char* name, const char* sound, DBXTouchFunction function, const ClipPtr& idle) {
    static const ClipPtr spawn = shared(Clip(0.45f).scale({{0, 0}, {0.45f, 1, ease::out_back}}, picture));
    Object& item = Object::make(name);
    add_ball_trigger(item, 0.35f);
    item.add<Animator>();
    // The function is moved out of the parameter through a reference, so this setup has to run
    // before make_item returns.
    item.add<DBXItem>([&](DBXItem& it) {
        it.touchFunctions = {std::move(function)};
        it.pickupEffect = make_glitter;
        it.spawnAnimation = spawn;
        it.idleAnimation = idle;
        it.soundPickup = sound;
    });
    item.add<DBXRemoveAfterTime>().removeAnimation = shrinking();
    return item;
}

Object& make_coin() {
    // About an axis that leans back, so that its face shows.
    const auto turn = [](Object& object, float degrees) {
        // The spin is applied first and the lean of 40 degrees after it. In the other order the
        // lean would go round with the spin and the coin would wobble.
        object.transform().set_local_rotation(from_degrees({40, 0, 0}) * from_degrees({0, degrees, 0}));
    };
    // Linear, so that the speed stays even where 360 meets 0 and the loop starts again.
    static const ClipPtr spin =
        shared(Clip(1.6f, true).value({{0, 0}, {1.6f, 360, ease::linear}}, turn, picture));
    // Only the parameter is given; by default the touch calls ChangeScore on the object tagged
    // GameController, here with 10.
    Object& coin = make_item("Coin", "CoinCollect", {.functionParameter = 10}, spin);
    Model& model = add_picture(coin, set_off(gold_coin));
    model.glow = 0.35f;  // its shaded side is gold, too
    model.transform().set_local_position({0, 0.42f, 0});
    return coin;
}

Object& make_bag() {
    static const ClipPtr rock = shared(Clip(1.2f, true).turn({{0, -7}, {0.6f, 7}, {1.2f, -7}}, picture));
    Object& bag = make_item("Bag", "CoinShower", {.functionParameter = 30}, rock);
    add_picture(bag, set_off(coin_bag));
    return bag;
}

// The kind travels as a float to ActivatePowerup. fast_feet, for example, becomes 1, which is also
// the index of its picture, "wings".
Object& make_powerup(Powerup kind) {
    static const ClipPtr hover =
        shared(Clip(1.4f, true).y({{0, 0.45f}, {0.7f, 0.65f}, {1.4f, 0.45f}}, picture));
    Object& item =
        make_item("Powerup", "PowerUp",
                  {.functionName = "ActivatePowerup", .functionParameter = static_cast<float>(kind)}, hover);
    Sprite& sign = add_sprite(item, picture, {0, 0.45f},
                              hub::picture("coin_collecting", powerup_pictures[kind]), 0.95f, 0);
    // The sign is flat, so it is turned to the camera in each frame. The extra half turn makes its
    // other side point there.
    sign.object().add<DBXLookAt>(
        [](DBXLookAt& look) { look.lookAwayFromTarget = look.alwaysLookAtTarget = true; });
    return item;
}

// The shape is a function, passed on to set_off. The clips do not depend on it, so all creatures
// share them.
Object& make_creature(Solid (*shape)()) {
    const auto lean = [](Object& object, float degrees) {
        object.transform().set_local_degrees({0, 0, degrees});
    };
    static const ClipPtr spawn =
        shared(Clip(1)
                   .scale({{0, 0}, {0.7f, 1, ease::out_back}}, picture)
                   .value({{0, -20}, {0.3f, 16}, {0.6f, -10}, {1, 0}}, lean, picture));
    // One sway to each side goes with two hops. The hops peak at 0.125 and 0.375 s, when the body
    // passes upright, and it is down when it leans farthest.
    static const ClipPtr walk =
        shared(Clip(0.5f, true)
                   .value({{0, -8}, {0.25f, 8}, {0.5f, -8}}, lean, picture)
                   .y({{0, 0}, {0.125f, 0.07f}, {0.25f, 0}, {0.375f, 0.07f}, {0.5f, 0}}, picture));
    // The single key holds the lean at 0; without it a creature that stops in mid-step would stay
    // tilted.
    static const ClipPtr stand = shared(
        Clip(1.2f, true).scale({{0, 1}, {0.6f, 1.06f}, {1.2f, 1}}, picture).value({{0, 0}}, lean, picture));
    constexpr float radius = 0.45f;
    Object& creature = Object::make("Creature");
    add_ball_trigger(creature, radius);
    creature.add<Animator>([](Animator& animator) {
        // A new creature plays "Spawn" to its end, then stands; after that the "Speed" switch
        // moves it between standing and walking. In on_switch the state to enter comes before the
        // state to leave.
        animator.state("Spawn", spawn).state("Walk", walk).state("Stand", stand).start_in("Spawn");
        animator.at_end("Spawn", "Stand")
            .on_switch("Speed", true, "Walk", "Stand")
            .on_switch("Speed", false, "Stand", "Walk");
    });
    creature.add<DBXEnemy>([](DBXEnemy& enemy) {
        // "TouchTarget" is not the tag of a fixed object: it means the one that touched, which is
        // asked to die.
        enemy.touchFunctions = {{.functionName = "Die", .targetTag = "TouchTarget"}};
        enemy.soundHitTarget = "HitSoft";
    });
    add_picture(creature, set_off(shape));
    // Pale ones: neither the pattern's own, nor any that would dim the white of the eyes.
    creature.add<DBXRandomizeColor>().colorList = {Color::hex(0xfff0a0), Color::hex(0xb5ddff),
                                                   Color::hex(0xdcc4ff), Color::hex(0xffd3a6),
                                                   Color::hex(0xf4f6ff)};
    return creature;
}

}  // namespace

// The outer object carries body, collider and DBXPlayer, while the figure below it carries the
// animator, because the poses move the figure's parts. "Fly" is entered from "Walk" alone, so a
// standing player has to start moving first; it is left when either switch turns off.
DBXPlayer& make_player() {
    static const FigureMeshes meshes = explorer();
    static const ClipPtr stand = posed(
        2.4f,
        [](float at) {
            Pose pose;
            // One full wave as `at` goes from 0 to 1, so the loop closes smoothly. The arms swing
            // between 7 and 11 degrees.
            const float breath = std::sin(at * 6.2831853f);
            pose.chest.x = 1.5f * breath;
            pose.arms[0].out = pose.arms[1].out = 9 + 2 * breath;
            return pose;
        },
        true);
    static const ClipPtr walk = posed(
        0.6f, [](float at) { return stride(at, 0.6f); }, true);
    static const ClipPtr fly = posed(
        0.45f, [](float at) { return stride(at, 1); }, true);
    Object& player = Object::make("Player");
    player.set_tag("Player");
    // A kinematic body goes where the code puts it and is not pushed by forces.
    player.add<Body3>().type = BodyType::kinematic;
    player.add<SphereCollider3>().radius = 0.4f;
    Object& figure = add_figure(player, meshes);
    DBXPlayer& made = player.add<DBXPlayer>();
    made.deathEffect = make_death_effect;
    // Hung on the chest, the wings follow its movement.
    made.wings = add_wings(figure.need<Figure>().chest());
    made.animatorObject = figure.add<Animator>();
    (*made.animatorObject)
        .state("Stand", stand)
        .state("Walk", walk)
        .state("Fly", fly)
        .start_in("Stand")
        .on_switch("Speed", true, "Walk", "Stand")
        .on_switch("Speed", false, "Stand", "Walk")
        .on_switch("Speed", false, "Stand", "Fly")
        .on_switch("IsFlying", true, "Fly", "Walk")
        .on_switch("IsFlying", false, "Walk", "Fly");
    return made;
}

Object& make_mark() {
    static const ClipPtr close =
        shared(Clip(0.4f).scale({{0, 0.3f}, {0.12f, 1, ease::out_quad}, {0.4f, 0, ease::in_quad}}, picture));
    Object& mark = Object::make("Mark");
    add_picture(mark, drawn([] { return solids::ring(0.3f, 0.09f, 24, 4).glowing(1); }));
    mark.add<Animator>().state("Close", close).start_in("Close");
    // Taken from the clip, so that the mark goes exactly when it has shrunk to nothing, even if
    // the clip's length is changed.
    mark.add<FZKRemoveAfterTime>().removeAfterTime = close->seconds();
    return mark;
}

std::vector<DBXSpawn> all_items() {
    // The meshes are asked for in advance, so that the first spawn need not wait for them. The hat
    // is among them for the death effect.
    for (Solid (*model)() : {gold_coin, coin_bag, straw_hat}) set_off(model);  // while the title shows
    // The chances add up to 18: 12 for coins, 3 for bags and 1 for each powerup. A maker takes no
    // arguments, so a function that needs a kind is wrapped in a lambda.
    return {{make_coin, 12},
            {make_bag, 3},
            {[]() -> Object& { return make_powerup(double_points); }, 1},
            {[]() -> Object& { return make_powerup(fast_feet); }, 1},
            {[]() -> Object& { return make_powerup(giant_size); }, 1}};
}

std::vector<DBXSpawn> all_creatures() {
    for (Solid (*model)() : {crab, urchin}) set_off(model);
    return {{[]() -> Object& { return make_creature(crab); }, 1},
            {[]() -> Object& { return make_creature(urchin); }, 1}};
}

}  // namespace vt::coin_bubble
