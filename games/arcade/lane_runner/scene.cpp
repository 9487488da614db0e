// What stands where in the lane runner, and the values of all that lies on the road.
#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/physics/collider3.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/arcade/lane_runner/controller.h"
#include "games/arcade/lane_runner/follow_camera.h"
#include "games/arcade/lane_runner/game_controller.h"
#include "games/arcade/lane_runner/models.h"
#include "games/arcade/lane_runner/sound_manager.h"
#include "games/arcade/lane_runner/track.h"
#include "games/common/bar_value.h"
#include "games/common/models.h"
#include "games/common/surfaces.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::lane_runner {
namespace {

using enum EndlessRunItem::TypeItem;

// Used both for the entry at the end and for looking up the how-to-play row, so the two can't
// drift apart.
constexpr const char* scene_name = "Parkour_GamePlay";

const HitEffect glitter{.look = {.life = {0.25f, 0.5f},
                                 .speed = {1, 3},
                                 .size = {0.08f, 0.2f},
                                 .colors = {look::spark, Color::hex(0xfff6c8)},
                                 .area = {0.5f, 0.6f, 0}},
                        .count = 8,
                        .time = 0.6f};
const HitEffect shine{.look = {.life = {0.4f, 0.8f},
                               .speed = {1.5f, 4.5f},
                               .size = {0.1f, 0.28f},
                               .colors = {Color::white, Color::hex(0x8fe3ff), look::spark},
                               .area = {0.6f, 1, 0},
                               .gravity = {0, -2, 0}},
                      .count = 30,
                      .time = 1};
// A function and not a constant like the two above, so hub::picture is called when an obstacle is
// made and not while the program's globals are being set up.
HitEffect splinters() {
    return {.look = {.picture = hub::picture("lane_runner", "splinter"),
                     .life = {0.5f, 0.9f},
                     .speed = {3, 8},
                     .size = {0.16f, 0.5f},
                     .end_size = 0.5f,
                     .colors = {Color::hex(0xfff6e2), Color::hex(0xe4572e), Color::hex(0x3f7fb8)},
                     .area = {1, 1.2f, 0},
                     .gravity = {0, -14, 0},
                     .spin = {-500, 500},
                     .deep = true},
            .count = 22,
            .time = 1};
}

/// One that is switched off until it is put on the road.
Object& make_item(EndlessRunItem::TypeItem type, const HitEffect& effect,
                  const std::function<void(EndlessRunItem&)>& set_up) {
    // The track calls need<EndlessRunItem> on what a template returns and writes the itemID
    // itself, so a template that builds its object another way must still add that component.
    Object& object = Object::make("Item");
    object.set_active(false);
    object.set_tag("Item");
    // set_up runs last and fills in what differs by kind: score, damage or duration.
    object.add<EndlessRunItem>([&](EndlessRunItem& item) {
        item.typeItem = type;
        item.effectHit = effect;
        set_up(item);
    });
    return object;
}

// The mesh sits on a child, so it can be raised or turned without moving the item or its trigger.
// The child's name matters: make_passing_obstacle finds it as "Model".
Model& add_model(Object& object, const MeshPtr& mesh, vec3 place = vec3(0)) {
    Model& model = Model::make("Model", mesh, &object, place);
    model.rim = 0;
    model.shadow = 0.7f;
    return model;
}

/// A model that begins to move when the runner comes near.
void add_turning_model(Object& object, const MeshPtr& mesh, const std::shared_ptr<const Clip>& clip) {
    // The mesh is built around its own origin, so it is lifted to 0.65, the same height as the
    // middle of the ball triggers in make_coin and make_power_up. Change one and the other has to
    // follow.
    Model& model = add_model(object, mesh, {0, 0.65f, 0});
    Animator& animation =
        model.object().add<Animator>().state("CoinAnimation", clip).start_in("CoinAnimation");
    // The animator sits on the model's object, while ItemRotate sits on the item and only holds a
    // reference to it.
    object.add<ItemRotate>([&](ItemRotate& rotate) { rotate.animation = animation; });
}

// Sets the whole local rotation, so a tilt about x or z given to the same object is lost as soon
// as a clip runs.
void turn_about_y(Object& object, float degrees) {
    object.transform().set_local_degrees({0, degrees, 0});
}

Object& make_coin() {
    // Static, so the coins share one clip however many the track makes. It turns evenly, 180
    // degrees at 0.5, and ends at 360, which looks like 0, so a repeat shows no jump.
    static const auto spin =
        std::make_shared<const Clip>(Clip(1, true).value({{0, 0}, {1, 360, ease::linear}}, turn_about_y));
    Object& object = make_item(Coin, glitter, [](EndlessRunItem& item) { item.scoreAdd = 1; });
    add_turning_model(object, with_line(coin_model), spin);
    add_ball_trigger(object, 0.35f, {0, 0.65f, 0});
    return object;
}

// The size and middle are those of the trigger and are independent of the mesh, so a changed model
// needs its numbers here checked too.
Object& make_obstacle(EndlessRunItem::TypeItem type, const MeshPtr& mesh, vec3 size, vec3 middle) {
    Object& object = make_item(type, splinters(), [](EndlessRunItem& item) {
        item.decreaseLife = 1;
        item.speedMove = 4;
    });
    add_model(object, mesh);
    add_trigger(object, size, middle);
    return object;
}

/// The same, for one that passes through the camera's view of the runner.
Object& make_passing_obstacle(EndlessRunItem::TypeItem type, const MeshPtr& mesh, vec3 size) {
    // Half the height as the middle puts the box on the road: the gate's, 2 high, reaches from 0
    // to 2. It therefore also covers the gap under the gate, and whoever rolls through still
    // enters it; the type Obstacle_Roll is what sets the gate apart.
    Object& object = make_obstacle(type, mesh, size, {0, size.y / 2, 0});
    // Needs the child that add_model made, so this can only follow make_obstacle.
    object.add<SeenThrough>([&](SeenThrough& it) { it.model = object.at("Model").need<Model>(); });
    return object;
}

Object& make_barrier() {
    // The trigger ends at 0.45, a little below the top of the mesh at half a unit, so a jump that
    // just grazes the top doesn't count.
    return make_obstacle(Obstacle, with_line(barrier_model), {1.4f, 0.45f, 0.3f}, {0, 0.225f, 0});
}

/// Its front harms; its sides throw back whoever changes the lane beside it, and one can run along its roof.
Object& make_block() {
    // The runner comes from lower z and the block's front is at -1. The trigger spans z -1.3 to
    // -0.9, so it is met shortly before the front, and its height of 1.6 keeps it clear of the
    // roof, where one may run.
    Object& object = make_obstacle(Obstacle, with_line(block_model), {1.2f, 1.6f, 0.4f}, {0, 0.8f, -1.1f});
    // Each wall is a child of its own, so it is moved and switched on and off along with the
    // block.
    const auto wall = [&](vec3 size, vec3 middle) {
        Object::make("Wall", object).add<BoxCollider3>([&](BoxCollider3& box) {
            box.size = size;
            box.offset = middle;
        });
    };
    // The sides fill x 0.6 to 0.7 on either hand, just outside the trigger's half width of 0.6.
    // The roof fills heights 1.7 to 1.8 and is 1.4 wide, so it ends flush with the outer faces of
    // the sides.
    wall({0.1f, 1.8f, 2}, {0.65f, 0.9f, 0});
    wall({0.1f, 1.8f, 2}, {-0.65f, 0.9f, 0});
    wall({1.4f, 0.1f, 2}, {0, 1.75f, 0});
    return object;
}

Object& make_gate() {
    return make_passing_obstacle(Obstacle_Roll, with_line(gate_model), {1.4f, 2, 0.3f});
}

Object& make_cart() {
    return make_passing_obstacle(Moving_Obstacle, with_line(cart_model), {1.2f, 1.4f, 1.8f});
}

Object& make_power_up(EndlessRunItem::TypeItem type, const MeshPtr& mesh, float duration, float value = 0) {
    // One clip for the four kinds of power-up. The turns of 28 and -28 degrees lie at a quarter
    // and three quarters of the 1.2, and both ends are 0, so the sway repeats smoothly.
    static const auto sway = std::make_shared<const Clip>(
        Clip(1.2f, true).value({{0, 0}, {0.3f, 28}, {0.9f, -28}, {1.2f, 0}}, turn_about_y));
    Object& object = make_item(type, shine, [&](EndlessRunItem& item) {
        item.duration = duration;
        item.itemEffectValue = value;
    });
    add_turning_model(object, mesh, sway);
    add_ball_trigger(object, 0.5f, {0, 0.65f, 0});
    return object;
}

/// Their order gives the numbers in the patterns.
std::vector<Parkour_PatternSystem::Template> items() {
    // A cell's type is the place in this list plus one: the magnet stands eighth, so type 8
    // fetches it. Add new templates at the end, or the numbers behind the existing ones shift.
    return {make_coin,
            make_barrier,
            make_block,
            make_gate,
            make_cart,
            []() -> Object& { return make_power_up(ItemJump, with_line(wings_model), 10); },
            []() -> Object& { return make_power_up(ItemSprint, with_line(bolt_model), 4, 20); },
            []() -> Object& { return make_power_up(ItemMagnet, with_line(models::magnet), 10); },
            []() -> Object& { return make_power_up(ItemMultiply, with_line(twice_model), 10, 2); }};
}

/// A piece of road with two arches over it.
Object& make_floor(int look) {
    Object& floor = Model::make("Floor", mesh_of(road, look)).object();
    // With floors 32 apart, arches at -8 and 8 stand 16 from each other and also 16 from the next
    // floor's first, so their rhythm doesn't show the seams.
    for (const float z : {-8.0f, 8.0f}) Model::make("Arch", mesh_of(arch, look), &floor, {0, 0, z});
    return floor;
}

/// What shows that a power-up lasts, on the figure itself.
void add_gear(Controller& controller, const Figure& figure) {
    // Makes a piece switched off and pairs it with a pointer to one of the controller's times, so
    // a further piece of gear needs only one more call here.
    const auto wear = [&](const char* name, const MeshPtr& mesh, Object& where, vec3 place, float size,
                          float Controller::*time) {
        Model& model = Model::make(name, mesh, &where, place);
        model.rim = 0;
        model.transform().set_local_scale(size);
        model.object().set_active(false);
        controller.worn.push_back({model.object(), time});
    };
    wear("Wings", with_line(wings_model), figure.chest(), {0, 0.26f, -0.2f}, 0.8f, &Controller::timeJump);
    wear("Twice", with_line(twice_model), figure.chest(), {0, 0.14f, -0.24f}, 0.42f,
         &Controller::timeMultiply);
    wear("HeldMagnet", with_line(models::magnet), figure.right_hand(), {0, -0.12f, 0}, 0.6f,
         &Controller::timeMagnet);

    // Hangs on the runner's object and not on a part of the figure, so the streaks don't swing
    // with the body's movements.
    Model& wind = Model::make("Wind", mesh_of(wind_model), &controller.object());
    wind.tint = Color(1, 1, 1, 0.7f);
    wind.object().set_active(false);
    wind.object().add<Repeating>([](Repeating& streaks) {
        // The period has to be the one the mesh repeats after, or the streaks jump at each wrap.
        // They move towards lower z, against the runner's way.
        streaks.period = {0, 0, wind_period};
        streaks.speed = {0, 0, -26};
    });
    controller.worn.push_back({wind.object(), &Controller::timeSprint});
}

/// Rises where the runner lands, rolls or changes the lane.
Particles& add_dust(Object& runner) {
    return Object::make("Dust", runner).add<Particles>([](Particles& dust) {
        // Without gravity and with drag, the puffs slow down and hang instead of falling as the
        // splinters do.
        dust.look = {.life = {0.25f, 0.5f},
                     .speed = {0.4f, 1.6f},
                     .size = {0.12f, 0.26f},
                     .end_size = 2,
                     .color = Color::hex(0xfff6e2, 0.6f),
                     .direction = 90,
                     .spread = 160,
                     .area = {0.5f, 0.1f, 0.3f},
                     .gravity = {0, 0, 0},
                     .drag = 3};
    });
}

/// Circles over the head of whoever has run into something.
Object& add_stars(const Figure& figure) {
    static const auto circle = std::make_shared<const Clip>(
        Clip(1.4f, true).value({{0, 0}, {1.4f, 360, ease::linear}}, turn_about_y));
    Object& stars = Model::make("Stars", with_line(dizzy_model), &figure.chest(), {0, 1.02f, 0}).object();
    stars.set_active(false);
    stars.add<Animator>().state("Circle", circle).start_in("Circle");
    return stars;
}

Object& make_runner() {
    return build_asleep([]() -> Object& {
        Object& runner = Object::make("Player");
        const CharacterController& body = runner.add<CharacterController>();
        // Takes its measures from the character controller, so the trigger matches the body. The
        // offset of half the height lets it reach from the feet at 0 up to body.height.
        runner.add<CapsuleCollider3>([&](CapsuleCollider3& capsule) {
            capsule.trigger = true;
            capsule.radius = body.radius;
            capsule.height = body.height;
            capsule.offset = {0, body.height / 2, 0};
        });

        Object& ahead = Object::make("CoinRotation", runner);
        // Reaches from the runner to 20 ahead and 3 to either side, which takes in the outer lanes
        // at 1.8.
        add_trigger(ahead, {6, 8, 20}, {0, 3, 10});
        ahead.add<CoinRotation>();
        Object& magnet = Object::make("Magnet", runner);
        magnet.set_active(false);
        // Spans z -1.5 to 5.5, so it also takes in a little of what lies just behind the runner.
        add_trigger(magnet, {6, 10, 7}, {0, 1, 2});
        magnet.add<Magnet>();

        Object& figure = add_figure(runner, runner_meshes());
        Parkour_AnimationManager& animation = runner.add<Parkour_AnimationManager>();
        animation.animation = add_clips(figure);
        animation.stars = add_stars(figure.need<Figure>());
        Controller& controller = runner.add<Controller>();
        controller.dust = add_dust(runner);
        // This assignment replaces the whole list, so it must stay before add_gear, which appends
        // to it. The magnet's field and the magnet in the hand share timeMagnet.
        controller.worn = {{magnet, &Controller::timeMagnet}};
        add_gear(controller, figure.need<Figure>());
        return runner;
    });
}

void make_track(int look) {
    Model::make("Start", mesh_of(road, look));  // the runner comes from here
    Object::make("Track").add<Parkour_PatternSystem>([look](Parkour_PatternSystem& track) {
        track.item_Pref = items();
        // Captures the look by value, because the track calls this while loading, long after
        // make_track has returned.
        track.floor_Pref = [look]() -> Object& { return make_floor(look); };
        track.patternItem = patterns();
    });
}

void make_camera() {
    Object& camera = Object::make("Camera");
    camera.add<Camera>([](Camera& lens) { lens.perspective = true; });
    camera.add<CameraFollow>();
    camera.add<Environment>([](Environment& air) {
        // Just before the runner reaches z 64, the farthest floor, at 128, ends at 144, which is
        // 80 ahead. New floors thus join on no nearer than where the fog is full; fewer floors or
        // a larger fog_end would bring that edge into view.
        air.fog_start = 55;
        air.fog_end = 80;
        air.fog = Color::hex(0xdfe9f7, 0.3f);
    });
}

void make_sounds() {
    Object& object = Object::make("Sounds");
    SoundSource& music = hub::add_music(object);
    // Only sets the clip. Parkour_SoundManager starts it once loading is complete.
    music.set_clip(hub::music("BGM_07"));
    object.add<Parkour_SoundManager>([&](Parkour_SoundManager& sounds) {
        sounds.bgmSound = music;
        // On the left the name the game asks for, on the right the effect that is played.
        sounds.sound_List = {{"Jump", "Jump"},           {"Step", "Swish"},        {"Roll", "Slide"},
                             {"GetCoin", "CoinCollect"}, {"HitOBJ", "BreakStone"}, {"GetItem", "PowerUp"}};
    });
}

/// What to do, and how far the track is.
void make_loading_card(Object& screen, GameController& game) {
    Object& card = ui::card(screen, "Loading").size(1080, 300).at(ui::Corner::bottom, {0, 120});
    game.loading = card;
    show_how_to_play(ui::row(card, "HowToPlay").size(1000, 120).at(ui::Corner::top, {0, -40}), scene_name);
    game.progressBar =
        ui::progress(card, "ProgressBar", 0).size(880, 56).at(ui::Corner::bottom, {0, 56}).part();
}

void build_scene() {
    Time::set_frame_rate(60);
    Object::make("GameAttribute").add<GameAttribute>();
    // Drawn once and passed down, so the start, the floors and their arches match for the whole
    // run.
    make_track(Random::range(0, looks));
    make_camera();
    make_sounds();
    // Must exist before the game controller is set up, which hangs the coin count and the loading
    // card on it.
    Object& screen = ui::canvas("Screen");
    Object::make("GameController").add<GameController>([&](GameController& game) {
        // Hands over the function, not a runner. Until a controller exists, the track's on_frame
        // does nothing.
        game.playerPref = {make_runner};
        game.Cointext = add_bar_value(screen, "金币", "Cointext", 0);
        make_loading_card(screen, game);
    });
}

const GameScene entry{scene_name, "A figure runs on three lanes, jumps and rolls", build_scene};

}  // namespace
}  // namespace vt::lane_runner
