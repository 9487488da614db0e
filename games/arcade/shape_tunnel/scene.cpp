// What stands where in the shape tunnel, how large it is and how it looks.

#include "engine/draw/camera.h"
#include "engine/model/environment.h"
#include "engine/motion/animator.h"
#include "engine/physics/collider3.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/arcade/shape_tunnel/game_manager.h"
#include "games/arcade/shape_tunnel/models.h"
#include "games/arcade/shape_tunnel/obstacles.h"
#include "games/arcade/shape_tunnel/player.h"
#include "games/arcade/shape_tunnel/view.h"
#include "games/common/bar_value.h"
#include "hub/game.h"
#include "hub/how_to_play.h"

namespace vt::shape_tunnel {
namespace {

// Also the key for how_to_play(), so the entry at the end and the hint on the start panel share
// it.
constexpr const char* scene_name = "ColorTunnel";

// The pipe leads along z; the player circles its axis at z = 0.
constexpr float spawn_distance = 62;
// Obstacles begin to shrink at z = -0.74 and need 0.15 s, or 3 units, so they are tiny long before
// they get here.
constexpr float catcher_distance = -14;
constexpr float pipe_begin = -14;
constexpr int pipe_periods = 17;  // reaches out of sight when it is about to be put back
constexpr float flight = 20;      // units a second

// All light, so that they stand out from every pattern and are seen through coloured glasses too.
const std::vector<Color> player_colors{Color::hex(0xff8f70), Color::hex(0x66d9f2), Color::hex(0xff9ed2),
                                       Color::hex(0xaaf07c), Color::hex(0xc5a6ff)};
const std::vector<Color> pipe_colors{Color::hex(0x6670d6), Color::hex(0x3a93b0), Color::hex(0x8a5cc8),
                                     Color::hex(0x4a7ac4)};
// One colour for all of them, so only the form tells which one matches the player.
const Color obstacle_color = Color::hex(0xffd84d);
const Color token_color = Color::hex(0xffb0e0);
const Color lamp_color = Color::hex(0xfff0c0);

// In the order of Shape, because make_obstacle(), ChooseShape() and the player's show() use a
// shape or a drawn number as the index. Built on the first call, then shared by all rings and the
// player.
const std::vector<MeshPtr>& shape_meshes() {
    static const std::vector<MeshPtr> meshes{shape_mesh(Shape::cube), shape_mesh(Shape::prism),
                                             shape_mesh(Shape::sphere)};
    return meshes;
}

std::shared_ptr<const Picture> picture(const char* name) {
    return hub::picture("shape_tunnel", name);
}

// Without gravity the single push is all that sets a body moving, so it flies on along z.
void add_flight(Object& object) {
    object.add<Body3>([](Body3& body) {
        body.gravity_scale = 0;
        body.turn_drag = 0;
    });
}

/// A force lasts one fixed step.
float push() {
    // For a body of mass 1, force times step is the speed it gains: with a step of 0.02 s the push
    // is 1000, and 1000 * 0.02 gives 20 units a second.
    return flight / Time::fixed_step();
}

void make_obstacle(Object& ring, Slot slot, int place) {
    const bool any = slot == Slot::any_shape;
    // The shapes follow Slot::cube in the same order, so a sphere's slot, 4, less 2 gives Shape 2.
    // A gap must not come here. "Any shape" starts as a prism, since that tag is what makes the
    // obstacle call ChooseShape(); a plain prism has no obstMeshes and stays one.
    const Shape shape =
        any ? Shape::prism : static_cast<Shape>(static_cast<int>(slot) - static_cast<int>(Slot::cube));
    const float angle = glm::radians(360.0f * place / slot_count);
    // Sine for x and cosine for y put place 0 at the top, (0, 3.1), and place 2 at (3.1, 0).
    const vec3 position = vec3(std::sin(angle), std::cos(angle), 0) * orbit_radius;
    Model& model =
        Model::make(name_of(shape), shape_meshes()[static_cast<std::size_t>(shape)], &ring, position);
    model.tint = obstacle_color;
    model.rim = 0;
    model.glow = 0.15f;
    Object& obstacle = model.object();
    obstacle.set_tag(tag_of(shape));
    add_flight(obstacle);
    // Midway between two neighbouring places the player is 1.21 from the middle of each, less than
    // the two radii together, 0.74 + 0.48 = 1.22. So it can't slip between two filled places,
    // while a single gap, 2.37 from its neighbours, is wide enough.
    add_ball_trigger(obstacle, shape_radius);
    obstacle.add<ColorTunnelObstacle>([&](ColorTunnelObstacle& it) {
        it.rotationSpeed = 50;
        if (any) it.obstMeshes = shape_meshes();
    });
}

Object& make_ring(const Ring& slots) {
    Object& ring = Object::make("Ring");
    ring.add<ColorTunnelMainObstacles>([](ColorTunnelMainObstacles& group) {
        group.rotationSpeedMin = 15;
        group.rotationSpeedMax = 50;
    });
    // A gap gets no object, so the ring's child count is the number of obstacles left, by which
    // ColorTunnelMainObstacles knows when to remove it.
    for (int place = 0; place < slot_count; ++place)
        if (const Slot slot = slots[static_cast<std::size_t>(place)]; slot != Slot::gap)
            make_obstacle(ring, slot, place);
    return ring;
}

/// A star at the top of the pipe.
Object& make_token() {
    static const MeshPtr star = token_mesh();
    Object& token = Object::make("Token");
    token.set_tag("Token");
    add_flight(token);
    // The body stays on the pipe's axis and the ball sits out where the star is. Rolling the whole
    // token about z, as SpawnToken() does, moves both together to any place around the pipe.
    add_ball_trigger(token, shape_radius, {0, orbit_radius, 0});
    // Its rotationSpeed stays 0: a turn of the token about y would swing the star away from its
    // place. The star spins through its own clip instead. The push comes from the spawner's
    // send().
    token.add<ColorTunnelObstacle>();
    Model& model = Model::make("Star", star, &token, {0, orbit_radius, 0});
    model.tint = token_color;
    model.rim = 0;
    // Linear and a full 360 degrees, so the loop closes without a jump.
    static const auto turning =
        std::make_shared<const Clip>(Clip(2.4f, true).turn({{0, 0}, {2.4f, 360, ease::linear}}));
    model.object().add<Animator>().state("Turn", turning).start_in("Turn");
    return token;
}

void make_pipe(ColorTunnelGameManager& game) {
    static const MeshPtr wall = pipe_mesh(), lamps = lamps_mesh();
    Object& pipe = Object::make("Pipe");
    pipe.set_tag("Pipe");
    pipe.transform().set_local_position({0, 0, pipe_begin});
    add_flight(pipe);
    // The same push as the spawner's, so that wall and rings come at one speed.
    pipe.add<ColorTunnelPipeMove>().movementSpeed = push();
    for (int i = 0; i < pipe_periods; ++i) {
        Model& part = Model::make("Wall", wall, &pipe, {0, 0, pipe_period * i});
        part.rim = 0.5f;
        Model::make("Lamps", lamps, &part.object()).tint = lamp_color;
        // Only the walls are handed over; the lamps are objects of their own with their own tint.
        game.meshRenderers.emplace_back(part);
    }
}

void make_spawner() {
    Object& spawner = Object::make("Spawner");
    spawner.transform().set_local_position({0, 0, spawn_distance});
    spawner.add<ColorTunnelSpawner>([](ColorTunnelSpawner& sender) {
        // The builders keep references into rings(), which is a static table and outlives them.
        // Each call makes a new ring from its row.
        for (const Ring& slots : rings())
            sender.obstacles.emplace_back([&slots]() -> Object& { return make_ring(slots); });
        sender.token = make_token;
        // From 2 s down to 0.75 s in steps of 0.025 takes about 50 rings. At 20 units a second the
        // rings are 40 units apart at first and 15 at the end.
        sender.times = {2, 0.025f, 0.75f};
        sender.movementSpeed = push();
    });

    Object& catcher = Object::make("Catcher");
    catcher.transform().set_local_position({0, 0, catcher_distance});
    add_trigger(catcher, {12, 12, 4});
    catcher.add<ColorTunnelObjectDestroyer>();
}

std::shared_ptr<const Clip> flying() {
    // First and last keys are equal in height and turn, so the loop has no seam.
    static const auto clip = std::make_shared<const Clip>(Clip(1.6f, true)
                                                              .y({{0, 0}, {0.8f, 0.12f}, {1.6f, 0}})
                                                              .turn({{0, -5}, {0.8f, 5}, {1.6f, -5}})
                                                              .scale({{0, 1}}));
    return clip;
}

std::shared_ptr<const Clip> changing() {
    // Played once, right after show() has swapped the mesh: the new shape springs up from half its
    // size, overshoots to 1.25 and settles at 1 while a quarter turn runs out. The animator then
    // goes back to "Fly".
    static const auto clip =
        std::make_shared<const Clip>(Clip(0.4f)
                                         .scale({{0, 0.5f}, {0.16f, 1.25f, ease::out_quad}, {0.4f, 1}})
                                         .turn({{0, 90}, {0.4f, 0, ease::out_back}}));
    return clip;
}

Object& make_player() {
    Object& player = Object::make("Player");
    player.set_tag("Player");
    // The distance to the axis set here is the one the player keeps, since steering only turns
    // this position. It equals the rings' own, so the player meets their shapes in the middle.
    player.transform().set_local_position({0, -orbit_radius, 0});
    player.transform().set_local_degrees({0, 180, 0});  // looks back at who plays
    add_flight(player);
    // Smaller than the body that is seen, 0.74 * 0.8 = 0.59, so a slight graze does not count.
    player.add<SphereCollider3>([](SphereCollider3& collider) { collider.radius = 0.48f; });

    // Three levels keep the turns apart: steering moves the player, the clips move this object,
    // and show() turns the body alone, so the face stays in front whatever the shape. It has to be
    // made before the other children, because the player's code finds the animator through
    // child(0).
    Object& shape = Object::make("Shape", player);
    shape.add<Animator>()
        .state("Fly", flying())
        .state("Change", changing())
        .at_end("Change", "Fly")
        .start_in("Fly");
    // The cube is only a start: ColorTunnelCollision::show() sets mesh, colour, name and turn when
    // the player starts.
    Model& body = Model::make("Body", shape_meshes()[0], &shape);
    body.transform().set_local_scale(0.8f);
    body.rim = 0;
    body.glow = 0.2f;
    Model& face = Model::make("Face", face_mesh(), &shape, {0, 0.05f, 0.62f});
    face.rim = 0;
    face.object().add<ColorTunnelFace>();

    player.add<ColorTunnelPlayerMovement>();
    // Has to sit on the same object as ColorTunnelCollision, which asks for it there at every
    // point.
    player.add<ColorTunnelPlayerParticleController>();
    player.add<ColorTunnelCollision>([&](ColorTunnelCollision& collision) {
        collision.meshes = shape_meshes();
        collision.playerMaterials = player_colors;
        collision.playerRenderer = body;
        collision.collisionParticle = {.life = {0.4f, 0.8f},
                                       .speed = {4, 12},
                                       .size = {0.25f, 0.55f},
                                       .area = {1.6f, 1.6f, 0},
                                       .gravity = {0, 0, 0},
                                       .drag = 2.5f};
        collision.tokenParticle = {.picture = picture("star"),
                                   .life = {0.4f, 0.8f},
                                   .speed = {4, 10},
                                   .size = {0.4f, 0.8f},
                                   .area = {1.2f, 1.2f, 0},
                                   .gravity = {0, 0, 0},
                                   .drag = 2,
                                   .spin = {-300, 300}};
        collision.wave = wave_mesh();
    });

    // A little outside the player's middle: 3.1 + 0.62 = 3.72 from the axis, between it and the
    // wall at 4.3. As a child of the player it circles along.
    Object& trail = Object::make("BasicParticle", player);
    trail.set_tag("BasicParticle");
    trail.transform().set_local_position({0, -0.62f, 0.1f});
    trail.add<Particles>([](Particles& particles) {
        particles.look = {.life = {0.2f, 0.4f},
                          .speed = {0.2f, 1.4f},
                          .size = {0.08f, 0.2f},
                          .area = {0.6f, 0.1f, 0},
                          .gravity = {0, 0, -30}};
    });
    trail.add<ColorTunnelWake>([&](ColorTunnelWake& wake) {
        wake.player = body;
        wake.flight = flight;
        wake.order_in_layer = -1;
    });
    Object& death = Object::make("DeathParticle", player);
    death.set_tag("DeathParticle");
    death.add<Particles>([](Particles& particles) {
        particles.look = {.life = {0.6f, 1.3f},
                          .speed = {2, 9},
                          .size = {0.2f, 0.55f},
                          .gravity = {0, 0, 0},
                          .drag = 2,
                          .deep = true};
    });
    return player;
}

void make_camera(Object& player) {
    Object& rig = Object::make("Camera");
    rig.add<ColorTunnelCamera>([&](ColorTunnelCamera& camera) { camera.player = player; });
    rig.add<Environment>([](Environment& air) {
        air.sky = Color::hex(0xdbe6ff);
        air.ground = Color::hex(0xb9a9b4);
        air.fog_start = 42;
        // Just short of the 62 at which rings and tokens start, so a new spawn_distance calls for
        // a look at this too.
        air.fog_end = 60;
        air.fog = Color::hex(0xdfe9f7, 0.2f);
    });
    Object::make("Lens", rig).add<Camera>([](Camera& lens) { lens.perspective = true; });
}

void make_music() {
    hub::add_music(Object::make("Music"), hub::random_music());
}

void make_start_panel(Object& screen, ColorTunnelGameManager& game) {
    Object& panel = ui::box(screen, "StartPanel").fill();
    game.StartPanel = panel;
    Object& card = ui::card(panel, "Card").size(1240, 740).at(ui::Corner::top, {0, -40});
    ui::title(card, "Title", "形状隧道").at(ui::Corner::top, {0, -24}).size(1100, 110);
    ui::image(card, "Rule", picture("rule")).size(1100, 286).at(ui::Corner::top, {0, -140});
    ui::text(card, "Hint", how_to_play(scene_name).line).at(ui::Corner::top, {0, -434}).size(1140, 70);
    Object& speeds = ui::row(card, "Speeds").size(1140, 170).at(ui::Corner::bottom, {0, 40});
    // The click handler lives on after this function has returned, so it copies the speed and
    // refers only to the game, not to the panel's local names.
    const auto button = [&](int speed, const char* word, ui::Style style) {
        ui::button(speeds, "Speed" + std::to_string(speed), word, style).size(350, 160).click([&game, speed] {
            game.StartButton(speed);
        });
    };
    button(0, "慢速", ui::Style::good);
    button(1, "中速", ui::Style::accent);
    button(2, "快速", ui::Style::warm);
}

void make_running_panel(Object& screen, ColorTunnelGameManager& game) {
    Object& panel = ui::box(screen, "RunningPanel").fill();
    game.RunningPanel = panel;
    ui::icon_button(panel, "Restart", "retry", ui::Style::plain)
        .at(ui::Corner::top_right, {-28, -24})
        .click([&game] { game.RestartButton(); });
    Label& score = add_bar_value(panel, "得分", "scoreText", 1);
    // The counter sits on the running panel together with the label it writes to, and the game
    // reaches it through points.
    game.points = panel.add<ColorTunnelScoreManager>(
        [&](ColorTunnelScoreManager& points) { points.scoreText = score; });
}

void make_screen(ColorTunnelGameManager& game) {
    Object& screen = ui::canvas("Screen");
    // On the screen itself and not in a panel, so showing or hiding either panel leaves it alone.
    game.highScoreText = add_bar_value(screen, "最佳分数", "highScoreText", 0);
    make_running_panel(screen, game);
    make_start_panel(screen, game);
}

void build_scene() {
    // Made first, because the pipe and the panels enter themselves into it. The pipe's colours,
    // the score, both panels and the result panel all reach the game through these fields.
    ColorTunnelGameManager& game = Object::make("GameManager").add<ColorTunnelGameManager>();
    game.materials = pipe_colors;
    make_pipe(game);
    make_spawner();
    // The camera keeps a reference to the player, so the player has to exist before it.
    make_camera(make_player());
    make_music();
    make_screen(game);
    game.Settlement = add_result_panel();
}

// Nothing calls build_scene() directly; it is handed over here together with the scene's name.
const GameScene entry{scene_name, "A shape runs through a tunnel and meets only its own kind", build_scene};

}  // namespace
}  // namespace vt::shape_tunnel
