// What stands where in the flying bird's landscape object, and how large it is.

#include "engine/draw/camera.h"
#include "engine/scene/random.h"
#include "games/chrome_hosted/flying_bird/bird.h"
#include "games/chrome_hosted/flying_bird/effects.h"
#include "games/chrome_hosted/flying_bird/game_manager.h"
#include "games/chrome_hosted/flying_bird/landmarks.h"
#include "games/chrome_hosted/flying_bird/pipe.h"
#include "games/chrome_hosted/flying_bird/rules.h"
#include "games/chrome_hosted/flying_bird/scenery.h"
#include "hub/game.h"

namespace vt::flying_bird {
namespace {

// From back to front.
enum Order { far_land, landmarks, near_land, pillars, ground, clouds, bird_order };

constexpr float view_size = 4.8f;
constexpr float floor_height = -2;
constexpr float ceiling_height = 8.4f;
constexpr vec2 bird_start{0, 2.8f};

// One unit inside a segment, in the world. Together with the gravity it makes the game: gaps are 5.4, 4.6
// or 3.8 high and lie up to 2.4 above or below one another. Players who react late pass ten on easy, those
// who react well five or more on hard.
constexpr float segment_unit = 8;
// The middles start at 12, 22, 32, 42 and 52. When the bird gets to about 30 the first one goes to
// 62, and the course then reaches from 17 to 67.
constexpr int segment_count = 5;
constexpr float first_segment = 12;
constexpr float segment_middle = 4.8f;  // height; gaps lie 0.8 to 3.2 below it, around the bird
// Half a segment's length, so the pairs stay evenly spaced across the joints: 9.5, 14.5, 19.5 and
// so on.
constexpr float pair_distance = 5;
constexpr float narrowest_gap = 3.8f;
constexpr float trigger_behind = 18;  // the widest screens show 10 behind the bird
// Long enough to leave no way round. Over the lowest gap the upper pillar ends at 11.5, above the
// ceiling; under the highest one the lower pillar ends at -5.9, below the floor.
constexpr vec2 pillar_size{1.25f, 8};
constexpr float pillar_width = 1;  // of the solid part: a little narrower than it looks

constexpr float land_width = 60;  // more than twice the widest screen

/// The sounds that all parts of the course share.
struct Course {
    // Plain references, which serve while the course is built; the pillars keep their own Refs to
    // the sounds.
    Bird_GameManager& game;
    SoundSource& hit;
    SoundSource& die;
};

void make_pictures(Object& parent) {
    Object::make("Pictures", parent).add<Bird_ResourcesManager>([](Bird_ResourcesManager& pictures) {
        // look_of picks from these three lists by place, so their order matters: skin 0 is {1, 4,
        // 1}, which gives the second pillar, the fifth bird and the second land.
        pictures.SkinList = {"bird_blue", "bird_parrot", "bird_penguin", "bird_flamingo", "bird_chick"};
        pictures.BGList = {"land_desert", "land_meadow", "land_blossom", "land_snow"};
        pictures.PillarList = {"pillar_stone", "pillar_pipe"};
    });
}

/// Things drift down through the land, a few at a time: they must not hide the pattern.
Particles& make_weather(Object& camera) {
    Object& weather = Object::make("Weather", camera);
    // Just above the view and a little ahead, since the camera follows the bird to the right. As a
    // child of the camera it goes along by itself.
    weather.transform().set_local_position({4, view_size + 0.5f, 10});
    return weather.add<Particles>([](Particles& particles) {
        particles.rate = 1.6f;
        // In front of the landmarks, but behind the pillars, so that it cannot cover a gap's
        // edges.
        particles.order_in_layer = near_land;
        particles.look = {.life = {7, 9},
                          .speed = {0.9f, 1.5f},
                          .size = {0.25f, 0.42f},
                          .end_size = 1,
                          .direction = 250,
                          .spread = 40,
                          .area = {28, 0, 0},
                          .gravity = vec3(0),
                          .spin = {-90, 90}};
    });
}

Bird_Daze& make_daze(Object& parent, Object& bird, const std::shared_ptr<const Picture>& star) {
    Object& daze = Object::make("Daze", parent);
    // Hidden from the start; the stars below are its children and so are hidden with it.
    daze.set_active(false);
    for (int i = 0; i < 3; ++i)
        Object::make("Star", daze).add<Sprite>([&](Sprite& sprite) {
            sprite.picture = star;
            sprite.size = vec2(0.34f);
        });
    // It hangs under the effects and not under the bird, so it does not inherit the bird's
    // turning.
    return daze.add<Bird_Daze>([&](Bird_Daze& stars) { stars.head = bird; });
}

void make_effects(Object& parent, Object& camera, Object& bird) {
    Object& object = Object::make("Effects", parent);
    object.add<Bird_Effects>([&](Bird_Effects& effects) {
        effects.feather = Bird_ResourcesManager::load("feather");
        effects.star = Bird_ResourcesManager::load("star");
        // In the order of BGList, because show_land gets the same place in the list.
        for (const char* name : {"weather_desert", "weather_meadow", "weather_blossom", "weather_snow"})
            effects.weathers.push_back(Bird_ResourcesManager::load(name));
        effects.weather = make_weather(camera);
        // Comes after the star has been loaded above, as the daze copies that picture into its
        // three sprites.
        effects.daze = make_daze(object, bird, effects.star);
    });
}

Object& make_bird(Object& parent, Material& look) {
    Object& bird = Object::make("Bird", parent);
    // The game manager finds the bird by this tag and the pipes test contacts for it; without it
    // nothing would score or end the run.
    bird.set_tag("Player");
    bird.transform().set_local_position(vec3(bird_start, 0));
    bird.add<Body2>([](Body2& body) {
        body.type = BodyType::kinematic;  // until the first press
        body.gravity_scale = 0.85f;
        body.turn_drag = 0.5f;
    });
    bird.add<CircleCollider2>([](CircleCollider2& circle) {
        // Much smaller than the picture, which is 1.6 wide: a near miss that looks like a touch is
        // forgiven.
        circle.radius = 0.3f;
        circle.material.bounce = 0.35f;
    });
    hub::add_sound(bird, "BirdFlap");
    bird.add<Bird_Bird>();
    Object::make("Picture", bird).add<Sprite>([&](Sprite& sprite) {
        sprite.size = vec2(1.6f);
        sprite.order_in_layer = bird_order;
        // The middle one of the three wing beats. There may be no texture yet; the sprite is noted
        // and gets its picture when a skin is shown.
        look.show(sprite, 1);
    });
    return bird;
}

/// A solid part of a segment. All lengths are the world's.
Object& make_solid(Object& parent, const char* name, vec2 place, vec2 size, vec2 offset) {
    Object& solid = Object::make(name, parent);
    // The parent must lie inside a stretch, whose scale multiplies this again: a pillar 1 wide
    // becomes 0.125 here and 1 in the world.
    solid.transform().set_local_position(vec3(place, 0) / segment_unit);
    solid.add<BoxCollider2>([&](BoxCollider2& box) {
        box.size = size / segment_unit;
        box.offset = offset / segment_unit;
    });
    return solid;
}

/// The ground and the clouds, which keep the bird in view.
void make_bounds(Object& parent, float width) {
    constexpr float depth = 2;
    constexpr float soft = 0.22f;  // by so much the bird looks larger than it is
    // The stretch lies at 4.8, which is taken off here. The box hangs down from its place, so the
    // floor's upper side is at -1.78 and the ceiling's lower side at 8.18. Neither carries a
    // Bird_PipeUpOrDown, so touching them does not end the run.
    make_solid(parent, "floor", {0, floor_height + soft - segment_middle}, {width, depth}, {0, -depth / 2});
    make_solid(parent, "ceiling", {0, ceiling_height - soft - segment_middle}, {width, depth},
               {0, depth / 2});
}

void make_pillar(Object& pair, bool up, const Course& course) {
    const float side = up ? 1.0f : -1.0f;
    // Bird_Pipe looks its pillars up by these names. The object stands on the edge of the gap, 1.9
    // from its middle, and the box reaches away from it, so moving the object moves the edge.
    Object& pillar = make_solid(pair, up ? "pipe_up" : "pipe_down", {0, side * narrowest_gap / 2},
                                {pillar_width, pillar_size.y}, {0, side * pillar_size.y / 2});
    pillar.add<Bird_PipeUpOrDown>([&](Bird_PipeUpOrDown& pipe) {
        pipe.hitMusic = course.hit;
        pipe.dieMusic = course.die;
    });
    pillar.add<Sprite>([&](Sprite& sprite) {
        sprite.size = pillar_size / segment_unit;
        // The pivot is at the gap's end, so the picture grows away from the gap just as the box
        // does.
        sprite.pivot = {0.5f, up ? 0.0f : 1.0f};
        sprite.flip_y = up;
        sprite.fill = Sprite::Fill::nine_slice;
        // Its head keeps its form; the upper one stands on its head.
        sprite.border = up ? vec4(0, 144, 0, 24) : vec4(0, 24, 0, 144);
        sprite.border_scale = sprite.size.x / 240;
        sprite.order_in_layer = pillars;
        course.game.PipeMaterial.show(sprite);
    });
}

Bird_Pipe& make_pair(Object& segment, const char* name, float x, const Course& course) {
    Object& pair = Object::make(name, segment);
    // Only the height is random, and in the segment's unit: -0.4 to -0.1 is 3.2 to 0.8 below the
    // segment's middle.
    pair.transform().set_local_position({x / segment_unit, Random::real(lowest_gap, highest_gap), 0});
    make_pillar(pair, true, course);
    make_pillar(pair, false, course);
    // Made for the narrowest gap; SetUpOrDown enlarges it later. Bird_Pipe needs this box and both
    // pillars on its object, so they are made before it.
    add_trigger(pair, vec2(pillar_width, narrowest_gap) / segment_unit);
    return pair.add<Bird_Pipe>();
}

Object& make_stretch(Object& parent, const char* name, float x) {
    Object& stretch = Object::make(name, parent);
    stretch.transform().set_local_position({x, segment_middle, 0});
    // Whatever is put inside has to be given in eighths of a world unit.
    stretch.transform().set_local_scale(segment_unit);
    return stretch;
}

Object& make_segment(Object& parent, float x, const Course& course) {
    Object& segment = make_stretch(parent, "Segment", x);
    // As wide as the distance between segments, so that floors and ceilings meet without a hole.
    make_bounds(segment, segment_length);
    Bird_Pipe& first = make_pair(segment, "Pipe 1", -pair_distance / 2, course);
    Bird_Pipe& second = make_pair(segment, "Pipe 2", pair_distance / 2, course);
    Object& trigger = Object::make("MoveTrigger", segment);
    trigger.transform().set_local_position({trigger_behind / segment_unit, 0, 0});
    // In the segment's unit: 0.4 wide and 32 high in the world, so the bird cannot get past above
    // or below it.
    add_trigger(trigger, {0.05f, 4});
    // The trigger is the segment's child and moves along with it, ready for the next time.
    trigger.add<Bird_MoveTrigger>([&](Bird_MoveTrigger& move) {
        move.currentBg = segment;
        move.pipe1 = first;
        move.pipe2 = second;
    });
    return segment;
}

// The empty start is 30 wide around -8 and ends at 7, exactly where the first segment begins.
void make_course(Object& parent, const Course& course) {
    // Nothing to fly through at first: the bird gets under way.
    make_bounds(make_stretch(parent, "Start", first_segment - segment_length * 2), segment_length * 3);
    // Built from left to right, so firstBg ends up as the last one, at 52, from which the first
    // move is measured.
    for (int i = 0; i < segment_count; ++i)
        course.game.firstBg = make_segment(parent, first_segment + segment_length * i, course);
}

Sprite& make_strip(Object& parent, const char* name, vec2 tile, float pace, float height, Order order) {
    Object& strip = Object::make(name, parent);
    // Scenery shifts the strip back by up to one tile. The widest tile is 15.2, so of the 30 to
    // the right of the camera at least 14.8 remain.
    strip.add<Bird_Scenery>([&](Bird_Scenery& scenery) {
        scenery.tile = tile.x;
        scenery.pace = pace;
        scenery.height = height;
    });
    return strip.add<Sprite>([&](Sprite& sprite) {
        sprite.fill = Sprite::Fill::tiled;
        sprite.tile = tile;
        sprite.size = {land_width, tile.y};
        sprite.order_in_layer = order;
    });
}

void make_scenery(Object& parent, Material& land) {
    // The frames of BackMaterial from top to bottom: far, nearer, ground. At a pace of 0.2 a tile
    // of 12 takes 60 units of flight to go by.
    land.show(make_strip(parent, "Far", {12, 3}, 0.2f, -1.1f, far_land), 0);
    land.show(make_strip(parent, "Near", {12, 3}, 0.5f, -0.8f, near_land), 1);
    // The grass begins a little below the strip's upper edge.
    constexpr float depth = 3.8f;
    // The pace has to be 1, since the solid floor is fixed to the world too. The middle is at
    // -3.42 and the upper edge at -1.52, 0.48 above the floor height.
    land.show(make_strip(parent, "Ground", {15.2f, depth}, 1, floor_height + 0.48f - depth / 2, ground), 2);
    // Not part of the material, so the clouds stay the same for every skin. Their lower edge is at
    // 8, a little below the solid ceiling.
    make_strip(parent, "Clouds", {8, 2.4f}, 1, ceiling_height + 0.8f, clouds).picture =
        Bird_ResourcesManager::load("cloud");
}

void make_landmarks(Object& parent) {
    Object& object = Object::make("Landmarks", parent);
    constexpr float size = 3, distance = 12;
    // They stand at -12, 0, 12 and 24 within the row. They have no picture yet; Bird_Landmarks
    // sets it in each late frame.
    for (int i = 0; i < 4; ++i)
        add_sprite(object, "Landmark", {distance * static_cast<float>(i - 1), 0}, nullptr, size, landmarks);
    // At half pace a new landmark comes every 24 units of flight, and the twelve pictures begin
    // again after 288.
    object.add<Bird_Landmarks>([](Bird_Landmarks& marks) {
        marks.tile = distance;
        marks.pace = 0.5f;  // with the nearer hills
        marks.height = -0.25f;
        for (const char* name : {"mark_house", "mark_tractor", "mark_fountain", "mark_wheel", "mark_tent",
                                 "mark_coaster", "mark_elephant", "mark_giraffe", "mark_lighthouse",
                                 "mark_castle", "mark_volcano", "mark_dinosaur"})
            marks.pictures.push_back(Bird_ResourcesManager::load(name));
    });
}

// The order follows what each part needs: the strips, the bird and the pillars sign up with the
// game manager's materials, so it comes before them, and the effects need both the camera and the
// bird.
Object& build_landscape() {
    Object& landscape = Object::make("FlyingBird_Landscape");
    Object& camera = Object::make("Camera", landscape);
    camera.add<Camera>([](Camera& lens) { lens.size = view_size; });
    camera.add<Bird_FollowBird>();

    make_pictures(landscape);
    Bird_GameManager& game = Object::make("GameManager", landscape).add<Bird_GameManager>();
    make_scenery(landscape, game.BackMaterial);
    make_landmarks(landscape);
    Object& bird = make_bird(landscape, game.PlayerMaterial);
    make_effects(landscape, camera, bird);
    Object& sounds = Object::make("Sounds", landscape);
    make_course(landscape, {game, hub::add_sound(sounds, "BirdHit"), hub::add_sound(sounds, "BirdFall")});
    return landscape;
}

// The name is the same as that of the root object which the builder makes; keep the two alike.
const GameLandscape entry{"FlyingBird_Landscape", "A bird flies between pillars while the screen is held",
                          build_landscape};

}  // namespace
}  // namespace vt::flying_bird
