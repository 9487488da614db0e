/*
 * Builds, piece by piece in code, the objects a run spawns and the creature that meets them. Each
 * maker works inside build_asleep: it makes a root object, hangs the looks below it as children,
 * adds colliders, and last the component that drives the whole, which receives what it needs
 * through a setup function. Idle movement belongs to the look alone, so the root and its collider
 * keep their shape. A food also carries the means to make the enemy of its own kind, and both draw
 * on one table of kinds. The lists hand out makers, not finished objects.
 */
#include "games/arcade_template/orbit/things.h"

#include <cmath>
#include <numbers>

#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/physics/collider2.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/arcade_template/orbit/effects.h"
#include "games/arcade_template/orbit/enemy.h"
#include "games/arcade_template/orbit/figure.h"
#include "games/arcade_template/orbit/game_manager.h"
#include "games/arcade_template/orbit/generator.h"
#include "games/arcade_template/orbit/items.h"
#include "games/arcade_template/orbit/layers.h"
#include "games/arcade_template/orbit/player.h"
#include "hub/game.h"

namespace vt::orbit {
namespace {

// A full turn in radians, as std::sin and std::cos take it.
constexpr float circle = 2 * std::numbers::pi_v<float>;

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("orbit", name);
}

Object& make_tagged(const char* name, const char* tag) {
    Object& object = Object::make(name);
    object.set_tag(tag);
    return object;
}

// The corners lie 9 degrees apart, so corner 10 is at (0, radius). The first one isn't repeated at
// the end: closed draws the last side.
void add_ring(Object& owner, float radius, float width, const Color& color, int order) {
    owner.add<Line>([&](Line& ring) {
        constexpr int corners = 40;
        for (int i = 0; i < corners; ++i) {
            const float angle = circle * static_cast<float>(i) / corners;
            ring.points.push_back(vec3(std::cos(angle), std::sin(angle), 0) * radius);
        }
        ring.closed = true;
        ring.width = width;
        ring.tint = color;
        ring.order_in_layer = order;
    });
}

/// Rocks, breathes or turns for ever, each in its own time.
class Sways : public Component {
  public:
    float degrees = 0;  // to each side
    float breath = 0;   // share of its size
    // Length of one cycle. It must not be zero, since every frame divides by it.
    float seconds = 1.6f;
    bool spins = false;  // as a coin does

    // Starts anywhere in the cycle, so that things made together don't move in step.
    void on_created() override { phase_ = Random::real(0, 1); }
    void on_frame() override {
        // The remainder keeps the phase between 0 and 1: with 1.6 seconds a cycle, a step of 0.016
        // s adds 0.01.
        phase_ = std::fmod(phase_ + Time::step() / seconds, 1.0f);
        const float wave = std::sin(circle * phase_);
        transform().set_local_degrees({0, 0, degrees * wave});
        // Twice the pace of the rocking: it swells and shrinks two times while it swings once to
        // each side.
        const float size = 1 + breath * std::sin(2 * circle * phase_);
        // A coin's turn is faked by its width: full at phase 0, edge-on at 0.25, full again at
        // 0.5. The lower limit of 0.12 leaves a thin strip where the picture would otherwise
        // vanish.
        const float turned = spins ? std::max(std::abs(std::cos(circle * phase_)), 0.12f) : 1;
        // Rotation and scale are set outright in each frame, so a tilt or size given to this
        // object by other means is lost. Turn or scale its parent instead.
        transform().set_local_scale({size * turned, size, 1});
    }

  private:
    float phase_ = 0;
};

// The movement sits on the child, so the owner's own transform, and a collider added to the owner,
// neither rock nor breathe.
Sprite& add_look(Object& owner, std::shared_ptr<const Picture> look, float width, int order,
                 const std::function<void(Sways&)>& how) {
    Sprite& sprite = add_sprite(owner, "Look", vec2(0), std::move(look), width, order);
    sprite.object().add<Sways>(how);
    return sprite;
}

// The name is only the end of a picture's name: "apple" stands for food_apple, sad_apple and
// bad_apple. A new kind needs all three pictures.
struct FoodKind {
    const char* name;
    Color crumbs;
};
// Makers keep references to these entries long after the function that made them has returned, so
// the table has to live as long as the program.
const FoodKind food_kinds[] = {
    {"apple", Color::hex(0xff5a36)}, {"cheese", Color::hex(0xffc928)}, {"cupcake", Color::hex(0xffe3c4)}};

/// An enemy's first child: sleeps until it is hit.
class Explosion : public Component {
  public:
    Color crumbs;
    void on_enabled() override { show_burst(transform().position(), crumbs); }
};

Object& make_enemy(const FoodKind& kind) {
    return build_asleep([&]() -> Object& {
        Object& enemy = make_tagged("Enemy", "Enemy");
        // Made before the look, which would otherwise take its place as the first child.
        Object& explosion = Object::make("Explosion", enemy);
        // Has to be off in its own right: if it were active, it would burst as soon as the enemy
        // wakes, not when it is hit.
        explosion.set_active(false);
        explosion.add<Explosion>([&](Explosion& it) { it.crumbs = kind.crumbs; });
        Sprite& look = add_look(enemy, picture(std::string("bad_") + kind.name), 1.7f, layers::enemies,
                                [](Sways& sways) {
                                    sways.degrees = 9;
                                    sways.breath = 0.05f;
                                    sways.seconds = 0.9f;
                                });
        // Eight corners, 45 degrees apart, at 0.5 from the middle, while the picture is 1.7 wide
        // and so reaches 0.85 to each side.
        enemy.add<PolygonCollider2>([](PolygonCollider2& body) {
            constexpr int corners = 8;
            constexpr float radius = 0.5f;  // the tips of its spikes don't count
            body.trigger = true;
            for (int i = 0; i < corners; ++i) {
                const float angle = circle * static_cast<float>(i) / corners;
                body.points.push_back(vec2(std::cos(angle), std::sin(angle)) * radius);
            }
        });
        enemy.add<SpindrelEnemy>([&](SpindrelEnemy& it) { it.look = look; });
        return enemy;
    });
}

Object& make_food(const FoodKind& kind) {
    return build_asleep([&]() -> Object& {
        Object& food = make_tagged("Food", "Food");
        Sprite& look =
            add_look(food, picture(std::string("food_") + kind.name), 1.9f, layers::things, [](Sways& sways) {
                sways.degrees = 8;
                sways.breath = 0.03f;
            });
        add_trigger(food, 0.6f);
        food.add<SpindrelFood>([&](SpindrelFood& it) {
            it.look = look;
            it.sad = picture(std::string("sad_") + kind.name);
            // Nothing is made here: the food only keeps the maker, so that the enemy it yields is
            // of the same kind. The reference leads to an entry of food_kinds; a kind from the
            // stack would be gone by the time of the call.
            it.enemyAvailable = [&kind]() -> Object& { return make_enemy(kind); };
            it.crumbs = kind.crumbs;
        });
        return food;
    });
}

/// The one in the middle of the shop's row, which is the largest, shows what it can do. Flat as it is, it
/// doesn't turn with the row's models.
class Portrait : public Component {
  public:
    // Must be set before the first late frame, which uses it unchecked.
    Ref<Object> figure;

    void on_late_frame() override {
        constexpr float in_the_middle = 1.3f, round = 5.2f, ground = 0.6f;
        // The inverse cancels the parent's turn: if the row turns the portrait by 30 degrees, the
        // figure gets -30 and still faces the viewer.
        figure->transform().set_local_rotation(glm::inverse(transform().local_rotation()));
        const bool shown = transform().local_scale().x > in_the_middle;
        // Falls back to 0 as soon as it leaves the middle, so each show begins with the walk.
        phase_ = shown ? std::fmod(phase_ + Time::step(), round) : 0;
        using Motion = Figure::Motion;
        // One round: it walks for 2.2 seconds, flies until 4, sinks until it is nearly down, then
        // walks on until 5.2. The height is still that of the frame before.
        const bool flies = phase_ > 2.2f && phase_ < 4, sinks = phase_ >= 4 && height_ > 0.05f;
        figure->need<Figure>().motion = !shown  ? Motion::stands
                                        : flies ? Motion::flies
                                        : sinks ? Motion::sinks
                                                : Motion::walks;
        // At 1.1 a second it takes half a second to rise to 0.55 and as long to come down. A
        // figure that leaves the middle in flight also comes down this way, though it already
        // stands.
        height_ = move_towards(height_, flies ? 0.55f : 0, Time::step() * 1.1f);
        figure->transform().set_local_position({0, ground + height_, 0});
    }

  private:
    float phase_ = 0;  // seconds
    float height_ = 0;
};

Object& make_tree(const char* name, float width) {
    return build_asleep([&]() -> Object& {
        Object& tree = make_tagged("Tree", "Tree");
        add_sprite(tree, "Look", vec2(0), picture(name), width, layers::trees).pivot = {0.5f, 0.04f};
        add_trigger(tree, 0.3f);
        tree.add<SpindrelTree>();
        return tree;
    });
}

}  // namespace

// The number chooses the figure. The controller is added last, when the children, the collider and
// the body are all in place.
Object& make_creature(int number) {
    return build_asleep([&]() -> Object& {
        Object& creature = make_tagged("Player", "Player");
        add_figure(Object::make("Figure", creature), number);
        Object& around = Object::make("Around", creature);
        add_ring(Object::make("Ring", around), 0.8f, 0.05f, Color::white.with_alpha(0.55f),
                 layers::things - 1);

        // A touch area beside the body's solid circle, on a child with a tag of its own, so that a
        // touch of the range can be told from one of the body.
        Object& range = Object::make("Range", creature);
        range.set_tag("PlayerRange");
        add_trigger(range, 0.75f);
        range.add<SpindrelRangeCollect>();
        Object::make("Splash", creature).add<Particles>([](Particles& drops) {
            drops.order_in_layer = layers::waves + 1;
            drops.look = {.life = {0.3f, 0.6f},
                          .speed = {1.5f, 4},
                          .size = {0.08f, 0.2f},
                          .end_size = 0.6f,
                          .colors = {Color::hex(0xd8f6ff), Color::hex(0x8fdcff), Color::white},
                          .gravity = vec3(0),
                          .drag = 1};
        });
        creature.add<CircleCollider2>([](CircleCollider2& body) {
            body.radius = 0.6f;
            body.material.friction = 0;
        });
        creature.add<Body2>([](Body2& body) {
            body.gravity_scale = 0;  // the planet pulls
            body.turns = false;
            body.interpolated = false;  // it is carried by the rig; shown_place() glides
            body.fast = true;
        });
        creature.add<SpindrelPlayerController>();
        return creature;
    });
}

// Has no tag, collider or controller. The figure is a child, so that Portrait can undo the turn of
// the object around it.
Object& make_portrait(int number) {
    return build_asleep([&]() -> Object& {
        Object& portrait = Object::make("Portrait");
        Object& figure = Object::make("Figure", portrait);
        add_figure(figure, number);
        portrait.add<Portrait>([&](Portrait& it) { it.figure = figure; });
        return portrait;
    });
}

// In the order of food_kinds. Each call of an entry builds a new food.
std::vector<Template> foods() {
    std::vector<Template> all;
    for (const FoodKind& kind : food_kinds)
        all.emplace_back([&kind]() -> Object& { return make_food(kind); });
    return all;
}

std::vector<Template> trees() {
    return {[]() -> Object& { return make_tree("tree_round", 2.3f); },
            []() -> Object& { return make_tree("tree_fir", 2.1f); },
            []() -> Object& { return make_tree("tree_palm", 2.2f); },
            []() -> Object& { return make_tree("tree_flower", 1.7f); }};
}

// Neither rocks nor breathes, as both amounts stay 0: only the width changes, between full and
// 0.12 of it.
Object& make_coin() {
    return build_asleep([&]() -> Object& {
        Object& coin = make_tagged("Coin", "Coin");
        add_look(coin, ui::icon_picture("gold_coin"), 0.95f, layers::things,
                 [](Sways& sways) { sways.spins = true; });
        add_trigger(coin, 0.45f);
        return coin;
    });
}

Object& make_magnet() {
    return build_asleep([&]() -> Object& {
        // One number for the trigger and both rings, so that the drawn circle has the size of the
        // area that counts.
        constexpr float reach = 2.6f;
        Object& magnet = make_tagged("Magnet", "Magnet");
        Sprite& look = add_look(magnet, picture("magnet"), 2, layers::things, [](Sways& sways) {
            sways.degrees = 14;
            sways.breath = 0.05f;
        });
        Object& field = Object::make("Field", magnet);
        // A wide dark ring with a narrower light one over it, which leaves a dark rim on both
        // sides. The light ring is a child of the field, so that switching the field shows or
        // hides the two together.
        add_ring(field, reach, 0.16f, Color::hex(0x3a1420, 0.75f), layers::things - 2);
        add_ring(Object::make("Light", field), reach, 0.08f, Color::hex(0xfff2d0), layers::things - 1);
        field.set_active(false);
        add_trigger(magnet, reach);
        magnet.add<SpindrelMagnet>([&](SpindrelMagnet& it) {
            it.look = look.object();
            it.field = field;
        });
        return magnet;
    });
}

Object& make_star() {
    return build_asleep([&]() -> Object& {
        // Name and tag differ here: whatever looks for it by tag needs "Protecter", in this
        // spelling.
        Object& star = make_tagged("Star", "Protecter");
        Object::make("Halo", star).add<Particles>([](Particles& halo) {
            halo.order_in_layer = layers::things - 1;
            halo.look = {.life = {0.3f, 0.6f},
                         .speed = {0.6f, 1.6f},
                         .size = {0.08f, 0.2f},
                         .color = Color::hex(0xfff2a0),
                         .end_color = Color::hex(0xffb81e, 0),
                         .gravity = vec3(0)};
        });
        add_look(star, picture("star"), 1.7f, layers::things, [](Sways& sways) {
            sways.degrees = 10;
            sways.breath = 0.06f;
        });
        add_trigger(star, 0.55f);
        star.add<SpindrelProtecter>();
        return star;
    });
}

}  // namespace vt::orbit
