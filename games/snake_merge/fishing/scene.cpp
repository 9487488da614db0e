// What stands where in the fishing game.
#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/line.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "games/snake_merge/fishing/home.h"
#include "games/snake_merge/fishing/templates.h"
#include "games/snake_merge/fishing/water.h"
#include "hub/chrome/ugui_main_base.h"
#include "hub/game.h"

namespace vt::fishing {
namespace {

using ui::Corner;

constexpr vec2 anchor{0, 2.2f};  // of the rope, at the boat's keel
// The hook hangs at 2.2 - 1.9 = 0.3 at rest, and straight down at a scale of 4 it reaches 2.2 -
// 7.6 = -5.4, just above the ground.
constexpr float rope_length = 1.9f;
constexpr float hook_side = 0.4f;
constexpr float ground_height = -5.95f;  // just below the view

/// Keeps the whole pond in view, on every shape of screen.
class FishingCam : public Component {
  public:
    void on_created() override { ChangeViewForCamera(); }
    void on_frame() override { ChangeViewForCamera(); }

  private:
    static constexpr float verticalSize = 5.25f;  // halves of what has to be seen
    static constexpr float horizontalSize = 6.25f;

    void ChangeViewForCamera() {
        Camera& camera = need<Camera>();
        // size is half the height in view. At an aspect of 2 the width needs just 3.1, so 5.25
        // wins; at 0.5 it needs 12.5, which shows more above and below.
        camera.size = std::max(verticalSize, horizontalSize / camera.aspect());
    }
};

void build_camera() {
    Camera& camera = add_camera();
    camera.object().set_name("Main Camera");
    camera.transform().move({0, -0.5f, 0});
    camera.object().add<FishingCam>();
}

// FishingManage finds these children by name when it plays or stops them, so a renamed one needs
// its callers changed too.
void build_sounds(Object& manage) {
    const auto child = [&](const char* name) -> Object& { return Object::make(name, manage); };
    hub::add_music(child("Soundgame1")).set_clip(hub::music("BGM_05"));
    hub::add_music(child("Soundgame2")).set_clip(hub::music("BGM_06"));
    hub::add_endless_sound(child("Bird"), "FishingShoreLoop", 0.5f);
    hub::add_sound(child("Globe"), "FishingBubbles").set_volume(0.35f);
    hub::add_sound(child("Cast"), "FishingCast");
    hub::add_sound(child("Eat"), "FishingEat");
    hub::add_sound(child("Coin"), "FishingCatch");
    hub::add_sound(child("Eror"), "FishingBump");
}

FishingManage& build_manage() {
    FishingManage& manage = Object::make("Manage").add<FishingManage>();
    build_sounds(manage.object());
    // From beyond 5 on either side they swim inward once add_point switches them on, in this
    // order, at 10, 20 and 40 points.
    manage.Black = {make_black_fish("Black1", {5.5f, -3.5f}), make_black_fish("Black2", {-5.5f, -2}),
                    make_black_fish("Black3", {5.5f, -4.5f})};
    for (const auto& fish : manage.Black) fish->set_active(false);
    return manage;
}

/// It rocks about the wheel that the rope runs out of.
void build_boat() {
    Object& boat = Object::make("Boat");
    boat.set_tag(tags::boat);
    boat.transform().set_local_position(vec3(anchor, 0));
    // As wide and deep as the hook swings at rest, so that a fish that comes up always arrives.
    add_trigger(boat, {3.6f, 2.2f}, {0, -0.9f});
    // The picture is a child, so the clip rocks it alone and the boat's trigger stays level. Equal
    // first and last keys let the loop close without a jump.
    Sprite& look = add_sprite(boat, "Picture", {0, 0}, picture("boat"), 3.8f, boat_order);
    look.pivot = {0.5f, 0.076f};
    boat.add<Animator>()
        .state("Rock", std::make_shared<const Clip>(
                           Clip(4, true).turn({{0, -1.5f}, {2, 1.5f}, {4, -1.5f}}, "Picture")))
        .start_in("Rock");
}

/// Light, with dark edges.
void add_rope_line(Object& rope, const char* name, float width, Color color) {
    // Laid out for a scale of 1 and stretched by the rope's own. The edge is 0.12 wide and the
    // light 0.06, which leaves 0.03 of dark on each side.
    Object::make(name, rope).add<Line>([&](Line& line) {
        line.points = {vec3(0), vec3(0, -rope_length, 0)};
        line.width = width;
        line.tint = color;
        line.order_in_layer = rope_order;
    });
}

void build_rope(FishingHome& home) {
    // Pos1 holds the anchor, so that the rope can turn and stretch about its own origin.
    Object& pos = Object::make("Pos1");
    pos.transform().set_local_position(vec3(anchor, 0));
    Object& rope = Object::make("Rope", pos);
    add_rope_line(rope, "Edge", 0.12f, Color::hex(0x4a2a10));
    add_rope_line(rope, "Light", 0.06f, Color::hex(0xfff0c8));
    home.Rope = rope.add<FishingRope>();
    home.Rope->manage = home.Ma;

    Object& hook = Object::make("TARGET", rope);
    // Stretching the rope carries its child along, which keeps the hook at the end at every
    // length.
    hook.transform().set_local_position({0, -rope_length, 0});
    add_trigger(hook, vec2(hook_side));
    add_sprite(hook, picture("hook"), 0.48f, hook_order).pivot = {0.42f, 0.2f};
    home.hook = hook.add<FishingTarget>();
    home.hook->manage = home.Ma;
    home.hook->Rope = home.Rope;
}

void build_fish() {
    // Their drives start with up false, so these set off to the left, as their pictures face; the
    // deeper they swim, the faster they are.
    make_fish({2.5f, -0.9f}, 1);
    make_fish({-3, -2.2f}, 1.5f);
    make_fish({3.5f, -3.5f}, 2);
    make_fish({-1, -4.8f}, 2.5f);
}

void add_kelp(Object& parent, vec2 root, float length, float lean, int kind) {
    Object& kelp = Object::make("Kelp", parent);
    kelp.transform().set_local_position(vec3(root, 0));
    // The picture lies on its side with the root at its left edge, so 90 degrees stand it up. A
    // positive lean tips it to the left.
    kelp.transform().set_local_degrees({0, 0, 90 + lean});
    kelp.add<Rippling>([&](Rippling& look) {
        look.picture = picture("kelp_" + std::to_string(kind));
        look.width = length;
        look.pivot = {0, 0.5f};
        look.swing = 0.05f;
        look.pace = 1.3f;
        look.order_in_layer = kelp_order;
    });
}

/// Two banks of kelp, behind which new fish appear.
void build_kelp(Object& banks) {
    for (const float side : {-1.0f, 1.0f}) {
        // side also sets the sign of the lean, so both banks bend inward. The kelp reaches from
        // -5.95 to about -0.15 and 0.55, which covers the depths of -5.2 to -0.5 where Supply puts
        // new fish.
        add_kelp(banks, {side * 5.45f, ground_height}, 5.8f, side * 1, 0);
        add_kelp(banks, {side * 5.8f, ground_height}, 6.5f, side * 0.5f, 1);
    }
}

/// The ground, and what a wide screen shows beside the pond.
void build_banks() {
    Object& banks = Object::make("Banks");
    build_kelp(banks);
    constexpr vec2 tile{9, 0.9f};
    // Three tiles of 9 make it 27 wide, enough for an aspect of about 2.5 at a half height of
    // 5.25. The height is set apart from the width, to that of one tile.
    Sprite& sand = add_sprite(banks, "Sand", {0, ground_height}, picture("sand"), 3 * tile.x, ground);
    sand.size.y = tile.y;
    sand.pivot = {0.5f, 0};
    sand.fill = Sprite::Fill::tiled;
    sand.tile = tile;
    add_sprite(banks, "Coral", {-8.6f, -4.6f}, picture("coral"), 1.8f, ground);
    add_sprite(banks, "Shell", {-10.4f, -5.2f}, picture("shell"), 0.7f, ground);
    add_sprite(banks, "Crab", {7.7f, -5}, picture("crab"), 1, ground);
    add_sprite(banks, "Island", {4.9f, 3.3f}, picture("island"), 2, ground);
}

void build_screen(FishingHome& home) {
    Object& game = ui::box(home.object(), "Game").fill().hidden();
    home.Game = game;
    Object& card = ui::card(game, "Status")
                       .size(460, look::touch)
                       .at(Corner::top_left, {28, -24})
                       .with([](RoundBox& box) {
                           box.radius = look::small_radius;
                           box.lip = look::lip / 2;
                           box.shadow = 18;
                           box.shadow_offset = {0, -6};
                       });
    ui::number(card, "TextScore", "", 60).at(Corner::top, {0, -8}).size(420, 72).keep(home.TextScore);
    ui::icon(card, "Clock", "clock", look::faint_ink).size(48, 48).at(Corner::bottom_left, {24, 10});
    ui::progress(card, "Imagebarlife", 1)
        .at(Corner::bottom_right, {-28, 16})
        .size(350, 36)
        .keep(home.Imagebarlife);
    // home is a component on the canvas, not a local, so the captured reference holds after this
    // function returns.
    ui::icon_button(game, "Home", "home", ui::Style::plain).at(Corner::top_right, {-28, -24}).click([&home] {
        home.ButtonHome();
    });
}

void build_scene() {
    build_camera();
    FishingManage& manage = build_manage();
    FishingHome& home = ui::canvas("Canvas").add<FishingHome>();
    // Has to come before build_rope, which copies Ma into the rope and the hook.
    home.Ma = manage;
    build_screen(home);
    build_boat();
    build_rope(home);
    build_fish();
    build_banks();
    Object::make("Surface").add<Surface>([](Surface& surface) {
        surface.transform().set_local_position({0, surface_height, 0});
        surface.order_in_layer = surface_order;
    });
    add_start_panel().MyDelegate += [&home] { home.Buttonplay(); };
    manage.settlement = add_result_panel();
}

// build_scene is local to this file, so this object is the way by which it gets called.
const GameScene scene{"FishingPlay", "A swinging hook brings fish up to the boat", build_scene};

}  // namespace
}  // namespace vt::fishing
