// What stands where in the drift car's world, and how it looks.
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/physics/collider2.h"
#include "engine/scene/random.h"
#include "engine/ui/build.h"
#include "games/arcade/drift_car/car.h"
#include "games/arcade/drift_car/circles.h"
#include "games/arcade/drift_car/game_manager.h"
#include "games/arcade/drift_car/screen.h"
#include "games/arcade/drift_car/skins.h"
#include "games/arcade/drift_car/sound_manager.h"
#include "games/arcade/drift_car/upgrades.h"
#include "games/common/follow.h"
#include "games/common/surfaces.h"
#include "hub/game.h"

namespace vt::drift_car {
namespace {

// From below: the ground, skid marks (3), rings, coins, the car.
constexpr int on_ground = 0, on_ring = 4, on_coins = 8, on_car = 10;

constexpr float view_size = 6;
// Comes to 6.4. The drawn circle takes 600 of the picture's 640 parts, so at this size it is 6
// across and matches the trigger of radius 3.
constexpr float ring_picture = 2 * Cindral_Circle::radius / 600 * 640;  // it has a margin

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("drift_car", name);
}

// The same as distanceBetweenCircles; if only one of them changes, the marks on the ground drift
// against the rings.
constexpr float ground_period = 10;  // as far as rings are apart

// Lays the ground from -10 to 20, three periods long, with a pattern that is the same after every
// period. That is what lets Repeating move it along with the camera without a visible jump, so
// anything added here has to recur at the same distance.
void build_ground(const Camera& camera) {
    Object& ground = Object::make("Ground");
    ground.add<Repeating>([&](Repeating& it) {
        it.period = {0, ground_period, 0};
        it.around = camera.object();
    });
    const float edge = camera.half_extent().x;
    // Not the whole wall: a car's nose reaches beyond its round collider.
    constexpr float shown = 0.3f;
    for (const float side : {-1.0f, 1.0f}) {
        // The centre lies half the shown width inside the edge, so the wall's outer side meets the
        // edge of the view. Its middle at y = 5 and its height of 30 cover the same stretch as the
        // three periods of marks.
        Sprite& wall = add_sprite(ground, "Barrier", {side * (edge - shown / 2), ground_period / 2},
                                  picture("barrier"), 0, on_ground + 1);
        wall.fill = Sprite::Fill::tiled;
        wall.size = {shown, 3 * ground_period};
        // Eight tiles to a period, each 1.25 high: a whole number, so the pattern fits after a
        // shift.
        wall.tile = {shown, ground_period / 8};
    }
    for (const float start : {-ground_period, 0.0f, ground_period}) {
        add_sprite(ground, "Arrow", {0, start + 3}, picture("arrow"), 1.5f, on_ground);
        // Dashes stand at 0.5, 3, 5.5 and 8 in each period, and the next one at 10.5 keeps the
        // step of 2.5. The columns go outwards by 4.4 and stop 1 before the edge: with an edge of
        // 10 they are at 4.4 and 8.8.
        for (const float side : {-1.0f, 1.0f})
            for (float y = 0.5f; y < ground_period; y += 2.5f)
                for (float x = 4.4f; x < edge - 1; x += 4.4f)
                    add_sprite(ground, "Dash", {side * x, start + y}, picture("dash"), 0.16f, on_ground);
    }
}

void build_start_line() {
    Sprite& line = add_sprite(Object::make("StartLine"), picture("start_line"), 0, on_ground);
    line.transform().set_local_position({0, 1.1f, 0});
    line.fill = Sprite::Fill::tiled;
    // Exactly seven tiles of 1.2, so none is cut off at the ends.
    line.size = {8.4f, 0.6f};
    line.tile = {1.2f, 0.6f};
}

Object& make_ring(int coin_count) {
    Object& ring = Object::make("Ring");
    add_trigger(ring, Cindral_Circle::radius);
    add_sprite(ring, "Dial", {0, 0}, picture("ring"), ring_picture, on_ring);
    Cindral_Circle& circle = ring.add<Cindral_Circle>();
    circle.circleImage = add_sprite(ring, "circleImage", {0, 0}, picture("fill"), ring_picture, on_ring + 1);
    circle.circleImage->fill = Sprite::Fill::radial;
    // Has no picture yet; the three it can take are put in GlossList.
    circle.Glosssprite = add_sprite(ring, "Glosssprite", {0, 0}, nullptr, ring_picture, on_ring + 2);
    for (const char* gloss : {"gloss_1", "gloss_2", "gloss_3"}) circle.GlossList.push_back(picture(gloss));
    for (int i = 0; i < coin_count; ++i) {
        constexpr float from_middle = 1.1f;
        // The sine goes to x and the cosine to y, so the first coin is at the top and the others
        // follow clockwise. Four coins stand at (0, 1.1), (1.1, 0), (0, -1.1) and (-1.1, 0). With
        // no coins the loop doesn't run, and nothing is divided by zero.
        const float angle = glm::radians(360.0f * i / coin_count);
        Sprite& coin = add_sprite(ring, "Coin", vec2(std::sin(angle), std::cos(angle)) * from_middle,
                                  picture("coin"), 0.6f, on_coins);
        add_trigger(coin.object(), 0.25f);
        coin.object().add<Cindral_Coin>();
        circle.coins.emplace_back(coin.object());
    }
    return ring;
}

Object& build_car() {
    constexpr vec2 start{-1, 0};
    Object& object = Object::make("Car");
    object.transform().set_local_position(vec3(start, 0));
    object.add<Body2>([](Body2& body) {
        // The world is seen from above, so nothing may pull the car down the screen.
        body.gravity_scale = 0;
        body.turn_drag = 0;
    });
    object.add<CircleCollider2>([](CircleCollider2& circle) {
        circle.radius = 0.4f;
        circle.material = {.friction = 0};
    });
    add_sprite(object, "Shadow", {0, 0}, picture("shadow"), 1.25f, on_car - 1);
    // Made without a picture, because the skin changer is handed this sprite on the next line.
    Sprite& sprite = add_sprite(object, "Picture", {0, 0}, nullptr, 0.92f, on_car);
    object.add<Cindral_SkinChanger>().spriteRenderer = sprite;
    object.add<Cindral_Car>().handling.lerpSpeedAngularVelocity = 5;
    Cindral_CarTrail& trails = object.add<Cindral_CarTrail>();
    for (const vec2 place :
         {vec2(-0.3f, 0.42f), vec2(0.3f, 0.42f), vec2(-0.3f, -0.44f), vec2(0.3f, -0.44f)}) {
        // The wheels are children of the car, so the places they mark move and turn with it. They
        // have no picture of their own.
        Object& wheel = Object::make("Wheel", object);
        wheel.transform().set_local_position(vec3(place, 0));
        trails.wheels.emplace_back(wheel);
    }
    trails.smoke = Object::make("Smoke", object).add<Particles>([](Particles& smoke) {
        // Just behind the rear wheels, which are at -0.44.
        smoke.transform().set_local_position({0, -0.45f, 0});
        smoke.look = {.life = {0.35f, 0.7f},
                      .speed = {0.2f, 0.8f},
                      .size = {0.2f, 0.36f},
                      .end_size = 2,
                      .color = Color(1, 1, 1, 0.7f),
                      .area = {0.4f, 0.2f, 0},
                      .gravity = {0, 0, 0}};
        smoke.order_in_layer = on_car - 2;
    });
    return object;
}

const Camera& build_camera(Object& car) {
    const Camera& camera = add_camera(nullptr, view_size);
    camera.object().add<Cindral_BoundsManager>();
    // Only the height is followed. The camera's x has to stay, because the walls were placed once
    // from its half width; never_back keeps it from sinking when the car turns downwards.
    camera.object().add<Follow>([&](Follow& follow) {
        follow.target = car;
        follow.axes = {0, 1, 0};
        follow.offset = vec3(0, 0.5f, 0);
        follow.never_back = {0, 1, 0};
    });
    return camera;
}

void build_scene() {
    Object& game = Object::make("GameManager");
    game.add<Cindral_GameManager>();
    game.add<Cindral_CoinManager>();
    game.add<Cindral_DistanceManager>();
    game.add<Cindral_SoundManager>().audioSource = game.add<SoundSource>();
    hub::add_music(Object::make("Music"), hub::random_music());
    // The nesting sets the order: the camera needs the car as its target, and the ground needs the
    // camera for its width and to repeat around.
    build_ground(build_camera(build_car()));
    build_start_line();
    Object::make("Rings").add<Cindral_CirclesGenerator>([](Cindral_CirclesGenerator& generator) {
        // The number of coins is drawn when the pool makes a ring, so a ring that is used again
        // keeps its number.
        generator.rings = Pool([]() -> Object& { return make_ring(Random::range(4, 7)); });
    });
    // Comes after the car and the managers, from which the panels read.
    build_screen(add_result_panel());
}

const GameScene entry{scene_name, "A drift car circles inside rings to refuel", build_scene};

}  // namespace
}  // namespace vt::drift_car
