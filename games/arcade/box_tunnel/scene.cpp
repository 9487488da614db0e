// What stands where in the box tunnel, how large it is and how it looks.
#include <algorithm>

#include "engine/model/environment.h"
#include "engine/physics/collider3.h"
#include "games/arcade/box_tunnel/camera.h"
#include "games/arcade/box_tunnel/figure.h"
#include "games/arcade/box_tunnel/models.h"
#include "games/arcade/box_tunnel/movers.h"
#include "games/arcade/box_tunnel/obstacles.h"
#include "games/arcade/box_tunnel/player.h"
#include "games/arcade/box_tunnel/scenes.h"
#include "games/arcade/box_tunnel/screen.h"
#include "games/arcade/box_tunnel/tunnel.h"
#include "hub/game.h"

namespace vt::box_tunnel {
namespace {

using enum zr_LevelSides;

// Measured along z from the box, which starts at z 0; the camera stands another 11 behind that.
constexpr float spawn_distance = 120;

// Turns a block's motion into one entry of the movers' list. A still block returns before the
// entry is stored, so the list holds just the parts that move. The lambda takes pace and delay
// from the block and differs in nothing but the target it is given.
void add_mover(zr_ObstacleDynamic& movers, Object& part, const Block& block) {
    zr_DynamicInfo info{.part = part};
    const auto set_up = [&block](Mover& mover, vec3 to) {
        mover.Enable = true;
        mover.To = to;
        mover.Lerp = block.Lerp;
        mover.Delay = block.Delay;
    };
    switch (block.motion) {
        case Block::Motion::still:
            return;
        case Block::Motion::slide:
            // The target's z is 0, like the z at which make_layout puts the part, so a slide stays
            // in the plane of the obstacle.
            set_up(info.Position, {block.to, 0});
            break;
        case Block::Motion::grow:
            // Depth keeps the factor 1: a block grows in width and height, while its hit volume
            // stays obstacle_depth thick.
            set_up(info.Scale, {block.to, 1});
            break;
        case Block::Motion::spin:
            // A spin gets the same rotation settings as a swing, plus AutoRotate; the fall through
            // to the next case is what fills in its target, pace and delay.
            info.Rotation.AutoRotate = true;
            [[fallthrough]];
        case Block::Motion::swing:
            // Just to.x is read here, as the angle about z; to.y has no effect on a swing or a
            // spin.
            set_up(info.Rotation, {0, 0, block.to.x});
            break;
    }
    movers.Objects.push_back(info);
}

// The middle is relative to the object that gets the trigger. A still layout calls this once per
// block on one object, so the middles tell the triggers apart; a moving part already stands at its
// block's middle and passes 0.
void add_hit_volume(Object& object, vec2 size, vec2 middle) {
    object.set_layer(obstacle_layer);
    add_trigger(object, {size, obstacle_depth}, {middle, 0});
}

// The paint is handed on as a pointer and not copied into the model, so a later set_color on it in
// ChangeStyle recolours what has been built by then.
Model& add_model(Object& object, const MeshPtr& mesh, const PaintPtr& paint) {
    return object.add<Model>([&](Model& model) {
        model.mesh = mesh;
        model.paint = paint;
        model.rim = 0;  // it would fall on the dark lines
    });
}

// Builds one layout as an inactive child of the set and enters it in AllObstacles. The obstacle
// keeps a pointer to the layout, so the list behind layouts() has to outlive every set made from
// it.
void make_layout(zr_ObstacleRoot& set, const Layout& layout, const PaintPtr& paint) {
    Object& object = Object::make("Layout" + std::to_string(layout.ID), set.object());
    object.set_active(false);
    set.AllObstacles.emplace_back(object.add<zr_Obstacle>([&](zr_Obstacle& obstacle) {
        obstacle.layout = &layout;
        obstacle.m_Root = set;
    }));
    // One moving block is enough to make this false. With no blocks at all it is true, which leads
    // to a single model without hit volumes.
    const bool still = std::all_of(layout.blocks.begin(), layout.blocks.end(),
                                   [](const Block& block) { return block.motion == Block::Motion::still; });
    // Nothing moves by itself here, so one mesh and one collision component serve the whole
    // layout, with a trigger per block. Otherwise each block needs an object of its own: three
    // blocks of which one slides become three parts, but one entry in the movers' list.
    if (still) {
        add_model(object, layout_mesh(layout), paint);
        for (const Block& block : layout.blocks) add_hit_volume(object, block.size, block.middle);
        object.add<zr_ObstacleCollision>();
        return;
    }
    zr_ObstacleDynamic& movers = object.add<zr_ObstacleDynamic>();
    for (const Block& block : layout.blocks) {
        Object& part = Object::make("Part", object);
        // The part's origin lies in the middle of its block, so growing and turning happen about
        // that middle, and the trigger can sit at 0 and follow.
        part.transform().set_local_position({block.middle, 0});
        add_model(part, block_mesh(block.size), paint);
        add_hit_volume(part, block.size, vec2(0));
        part.add<zr_ObstacleCollision>();
        add_mover(movers, part, block);
    }
}

/// The item bursts into golden splinters, which fly out from behind the box.
Object& make_pick_up_effect(Object& set) {
    Object& effect = Object::make("PickupEffect", set);
    // Stays inactive until something switches it on through the set's PickupEffect.
    effect.set_active(false);
    effect.add<Sparks>().look = {.picture = hub::picture("box_tunnel", "shard"),
                                 .life = {0.35f, 0.55f},
                                 .speed = {12, 24},
                                 .size = {0.8f, 1.6f},
                                 .end_color = Color::hex(0xffb01e),
                                 .colors = {Color::white, Color::hex(0xffe14d), Color::hex(0xffc42e)},
                                 .area = {1.5f, 1.5f, 0},
                                 .gravity = {0, 0, -90},  // with the obstacle, past the box
                                 .drag = 3,
                                 .spin = {-500, 500}};
    return effect;
}

// Each call builds a full set: one root, its own pick-up effect and one inactive object per
// layout. Adding a layout therefore adds objects to every set that the manager asks for.
Object& make_set(Object& parent, const PaintPtr& paint) {
    Object& object = Object::make("Set", parent);
    zr_ObstacleRoot& set = object.add<zr_ObstacleRoot>();
    // The same range as the player's clamps, so that both speak of the places which the middle of
    // the box can reach.
    set.HorizontalLimit = set.VerticalLimit = {-ride, ride};
    set.explosion = {.picture = hub::picture("box_tunnel", "shard"),
                     .life = {0.6f, 1.4f},
                     .speed = {5, 20},
                     .size = {0.5f, 1.6f},
                     .end_size = 0.4f,
                     .colors = {Color::white, Color::hex(0xffe9a8), Color::hex(0xffa24a)},
                     .area = {1.5f, 1.5f, 1.5f},
                     .gravity = {0, 0, -110},  // at who plays, ahead of the obstacle
                     .drag = 1.5f,
                     .spin = {-400, 400},
                     .deep = true};
    set.PickupEffect = make_pick_up_effect(object);
    for (const Layout& layout : layouts()) make_layout(set, layout, paint);
    return object;
}

Object& make_item(Object& parent, const PaintPtr& paint) {
    // Built at the first call and shared by the items that follow.
    static const MeshPtr gem = item_mesh();
    Object& item = Object::make("Item", parent);
    add_trigger(item, {2.4f, 2.4f, obstacle_depth});
    item.add<zr_ItemPickUp>();
    // The turning sits on this child, so the trigger on the item itself keeps its orientation
    // while the gem goes round.
    Object& shown = Object::make("Gem", item);
    add_model(shown, gem, paint);
    shown.add<zr_AutoRotate>().Speed = 90;
    return item;
}

// Builds no obstacle or item yet: it gives the manager two functions that make them under a parent
// of its choice. Each function holds its own copy of the paint pointer, so it doesn't depend on
// the style reference after this call ends.
void make_obstacles(const zr_Stylish& style) {
    Object& spawn = Object::make("SpawnObtacles");
    spawn.transform().set_local_position({0, 0, spawn_distance});
    Object& items = Object::make("ItemParent");
    Object::make("ObstaclesManager").add<zr_ObstaclesManager>([&](zr_ObstaclesManager& manager) {
        manager.SpawnObtacles = spawn;
        manager.ItemParent = items;
        manager.ObstacleTemplate = [paint = style.ObstaclesMat](Object& parent) -> Object& {
            return make_set(parent, paint);
        };
        manager.ItemTemplate = [paint = style.ItemMat](Object& parent) -> Object& {
            return make_item(parent, paint);
        };
    });
}

/// Flies up from the wall on which the box lands.
Particles& add_dust(Object& player) {
    return Object::make("Dust", player).add<Particles>([](Particles& dust) {
        dust.look = {.life = {0.25f, 0.5f},
                     .speed = {4, 9},
                     .size = {0.25f, 0.6f},
                     .color = Color::hex(0xfff6e2, 0.9f),
                     .area = {1.6f, 1.6f, 0.6f},
                     .gravity = {0, 0, -20},
                     .drag = 5};
    });
}

Object& make_player(const zr_Stylish& style) {
    // The box ducks to -0.2 at 0.12 s, rises to 3 at 0.4 s and lands at 0.66 s. The full turn runs
    // from 0.12 to 0.66 s, so it happens off the ground, and 360 degrees end in the pose it began
    // with.
    static const auto hop = std::make_shared<const Clip>(
        Clip(0.8f)
            .y({{0, 0}, {0.12f, -0.2f}, {0.4f, 3, ease::out_quad}, {0.66f, 0, ease::in_quad}, {0.8f, 0}},
               "Figure/Body")
            .turn({{0, 0}, {0.12f, 0}, {0.66f, 360, ease::linear}, {0.8f, 360}}, "Figure/Body"));
    Object::make("ChangerManager").add<zr_ChangerManager>([](zr_ChangerManager& walls) {
        // Each row names a wall, the wall across from it, and where the middle of the box lies
        // when it rests there: x for Left and Right, y for Up and Down.
        walls.Sides = {{Left, Right, -ride}, {Right, Left, ride}, {Up, Down, ride}, {Down, Up, -ride}};
    });
    Object& player = Object::make("Player");
    player.set_tag("Player");
    // In the middle of the floor, at the same -ride that the row for Down holds.
    player.transform().set_local_position({0, -ride, 0});
    player.add<BoxCollider3>().size = vec3(2 * box_half);
    make_figure(player, style.PlayerMat, style.PlayerRimMat).add<RollsWithWall>();
    // Switched off, so the hop doesn't play until someone enables the animator.
    player.add<Animator>([](Animator& animator) { animator.set_enabled(false); }).state("InitGame", hop);
    player.add<zr_PlayerController>([&](zr_PlayerController& control) {
        control.dust = add_dust(player);
        control.MoveSpeed = 0.35f;
        control.FlipLerp = 80;
        control.HorizontalClamp = control.VerticalClamp = {-ride, ride};
        // Stretched along the flight and narrowed across it: 0.88 times 1.18 is about 1.04, so the
        // face keeps nearly its area. The horizontal pair swaps the two numbers.
        control.m_Scale.FlipScaleVertical = {0.88f, 1.18f, 1};
        control.m_Scale.FlipScaleHorizontal = {1.18f, 0.88f, 1};
        control.m_Scale.OnChangeSide = {0.9f, 0.9f, 1.2f};
    });
    return player;
}

/// Where the box rolls on to the next wall.
void make_corners() {
    // The zone's outer edge meets the wall line: middle + 0.5 is tunnel_half again. It thus covers
    // the last unit before the corner on both axes.
    constexpr float wide = 1, middle = tunnel_half - wide / 2;
    const auto corner = [](vec2 place, zr_LevelSides from, zr_LevelSides to) {
        Object& zone = Object::make("Corner");
        zone.transform().set_local_position({place, 0});
        add_trigger(zone, {wide, wide, 4});
        zone.add<zr_SideLimitDetector>([&](zr_SideLimitDetector& it) {
            it.LeftChange = from;
            it.RightChange = to;
        });
    };
    // The four form a ring, Down, Right, Up, Left and back to Down; each zone's second wall is the
    // next one's first. Changing one pair breaks the round.
    corner({middle, -middle}, Down, Right);
    corner({middle, middle}, Right, Up);
    corner({-middle, middle}, Up, Left);
    corner({-middle, -middle}, Left, Down);
}

// Three nested objects keep the movements apart: the controller sits on the rig, the shaker on its
// child, and the lens below both, so their transforms add up instead of overwriting each other.
// The environment is what the caller gets, because the game needs it as its air.
Environment& make_camera(Object& player) {
    Object& rig = Object::make("CameraRig");
    // 4 above the middle of the box on the floor, and 11 behind it.
    rig.transform().set_local_position({0, 4 - ride, -11});
    Object& shaken = Object::make("Shaken", rig);
    shaken.add<zr_Shaker>().ShakesPresents = {{0.15f, 0.015f, 0.02f},
                                              {0.6f, 0.02f, 0.02f},
                                              {0.3f, 0.015f, 0.02f},
                                              {0.3f, 0.015f, 0.02f},
                                              {0.15f, 0.015f, 0.02f}};
    Object& lens = Object::make("Lens", shaken);
    Camera& camera = lens.add<Camera>();
    camera.perspective = true;
    camera.field_of_view = 74;
    lens.add<zr_CameraTil>();
    Environment& sky = lens.add<Environment>([](Environment& air) {
        air.sky = Color::white;
        air.ground = Color::hex(0xa9a3bd);
        air.fog = Color::hex(0xdfe9f7, 0.2f);
    });
    rig.add<zr_CameraController>([&](zr_CameraController& control) {
        control.Target = player;
        control.lens = camera;
        control.air = sky;
        control.FoVTarget = 95;
    });
    Object::make("SlowMotion").add<zr_SlowMotion>();
    return sky;
}

// The order matters. The style exists first because player and obstacles take its paints, still
// uncoloured; the tunnel gives it the walls to change; the player comes before the camera that
// targets it.
void build_scene() {
    Object& object = Object::make("GameManager");
    zr_GameManager& game = object.add<zr_GameManager>();
    zr_Stylish& style = object.add<zr_Stylish>();
    style.Palettes = palettes();
    style.WallHorizonatalMatList = marks_meshes();
    const Tunnel tunnel = make_tunnel();
    style.WallHorizonatalMat = tunnel.floor_and_ceiling;
    game.LevelMats = tunnel.marks;
    game.music = hub::add_music(object);
    game.mixer = object.add<Muffler>();
    Object& player = make_player(style);
    game.player = player;
    game.air = make_camera(player);
    make_corners();
    make_obstacles(style);
    // Has to be set before make_screen, whose end screen reaches through Settlement to the panel's
    // object.
    game.Settlement = add_result_panel();
    make_screen(game, style);
    // Comes last, because ChangeStyle writes to the level text and the progress bar, which exist
    // only after make_screen.
    style.ChangeStyle(0);  // the box waits in its colours
}

const GameScene scene{play_scene, "The tunnel that the box rides through", build_scene};

}  // namespace
}  // namespace vt::box_tunnel
