// What stands where in the sweets game, and what its sweets are made of.
#include "engine/draw/camera.h"
#include "engine/motion/animator.h"
#include "engine/physics/collider2.h"
#include "games/panel_hosted/sweets/game_manager.h"
#include "hub/chrome/ugui_canvas.h"
#include "hub/game.h"

namespace vt::sweets {
namespace {

// The board's object is scaled down by this; sizes below are those on the screen, in cells.
constexpr float board_scale = 0.7f;
// Divided by the board's scale so that the two cancel out: 0.92 / 0.7 is about 1.31 in the board's
// own units, which shows as 0.92 of a cell and leaves a gap of 0.08 between neighbours.
constexpr float sweet_size = 0.92f / board_scale;
constexpr float cell_size = 1.0f / board_scale;

// The place in this list is the number of the skin: color_sprites() loads the pictures in this
// order, and SetColor picks one by the manager's skin().
constexpr const char* skins[] = {"candy_", "fruit_", "animal_"};

/// The light and the full colour of each kind of sweet, for what flies when it bursts.
constexpr std::pair<std::uint32_t, std::uint32_t> spark_colors[] = {
    {0xffe14a, 0xffb300}, {0xb57bff, 0x8a3fe0}, {0xff6b6b, 0xec2b2b},
    {0x7cc8ff, 0x1f7df0}, {0x9cf07c, 0x2fb844}, {0xffc1e6, 0xff7fc4}};

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture("sweets", name);
}

// One entry for each colour, in the order of their numbers, then the rainbow's. A colour's number
// also picks its row of spark_colors, so that table needs at least color_count rows.
std::vector<ColorSprite> color_sprites() {
    std::vector<ColorSprite> all;
    ColorSprite rainbow;
    for (int color = 0; color < SweetsBoard::color_count; ++color) {
        const auto& [light, full] = spark_colors[color];
        ColorSprite& each =
            all.emplace_back(ColorSprite{{}, {Color::hex(light), Color::hex(full), Color::white}});
        // The name is the skin's beginning and the colour's number: colour 2 as a fruit is
        // "fruit_2".
        for (const char* skin : skins) each.sprite.push_back(picture(skin + std::to_string(color)));
        // The rainbow bursts in the light shade of each colour.
        rainbow.sparks.push_back(Color::hex(light));
    }
    // Its list of pictures stays empty, which tells SetColor to leave the template's own picture
    // in place.
    all.push_back(rainbow);
    return all;
}

/// Swells, bursts and is gone.
std::shared_ptr<const Clip> clear_clip() {
    // Each key is a time, a scale and the easing: it shrinks to 0.84, swells to 1.22 at 0.16
    // seconds and is down to nothing at 0.26.
    const std::vector<Key> swell = {
        {0, 1}, {0.08f, 0.84f, ease::out_quad}, {0.16f, 1.22f, ease::out_quad}, {0.26f, 0, ease::in_quad}};
    // Built once and shared by all sweets. The scale goes to the child "Sweet", and the event
    // comes at 0.16, when the picture is largest, so that the sparks fly from the peak.
    static const auto clip =
        std::make_shared<const Clip>(Clip(0.26f).scale(swell, "Sweet").event(0.16f, "burst"));
    return clip;
}

// The object carries the parts and the child "Sweet" the picture, so the picture can be scaled and
// shifted without touching the object's place or its collider. The clip is filed under the same
// name that burst() plays.
Object& make_sweet(const char* name, const std::shared_ptr<const Picture>& shown) {
    Object& sweet = Object::make(name);
    add_sprite(sweet, "Sweet", {0, 0}, shown, sweet_size, 1);
    sweet.add<Animator>().state(Pop_ClearSweet::clearAnimation, clear_clip());
    sweet.add<Pop_ClearSweet>();
    return sweet;
}

// Adds what lets a sweet slide, take a colour and be touched. Pop_GameSweet comes after the parts
// that its on_created looks up.
Object& make_movable(const char* name, const std::shared_ptr<const Picture>& shown) {
    Object& sweet = make_sweet(name, shown);
    sweet.add<Pop_MoveSweet>();
    sweet.add<Pop_ColorSweet>();
    // As large as the whole cell and not just the picture, so that a finger drawn across the board
    // meets no gaps between sweets.
    sweet.add<BoxCollider2>().size = vec2(cell_size);
    sweet.add<Pop_GameSweet>();
    return sweet;
}

// Has no picture of its own; SetColor gives it one, in the skin of the game.
Object& make_normal() {
    return make_movable("Normal", nullptr);
}
Object& make_rainbow() {
    return make_movable("Rainbow", picture("rainbow"));
}

// Without Pop_MoveSweet its CanMove() is false, and without Pop_ColorSweet no SetColor will ever
// fill in its sparks, so they are set here.
Object& make_barrier() {
    Object& barrier = make_sweet("Barrier", picture("barrier"));
    barrier.need<Pop_ClearSweet>().sparks = {Color::hex(0x8a4c26), Color::hex(0xc98a58)};
    barrier.add<Pop_GameSweet>();
    return barrier;
}

// Takes the full cell size, unlike a sweet, so that neighbouring cells meet without a gap.
Object& make_cell() {
    Object& cell = Object::make("Cell");
    add_sprite(cell, picture("cell"), cell_size, 0);
    return cell;
}

const TemplateEntry templates[] = {{"Pop_Normal", make_normal},
                                   {"Pop_Rainbow", make_rainbow},
                                   {"Pop_Barrier", make_barrier},
                                   {"Pop_Grid", make_cell}};

// The two particle objects are made under the board before the manager is added, because the
// manager's set-up finds them there by name.
void build_scene() {
    add_camera();
    Object& board = Object::make("Pop_GameManager");
    Object::make("Sparks", board).add<Particles>([](Particles& sparks) {
        // Sparks at 40 and rings at 39 both lie above the sweets, which go no higher than 30.
        sparks.order_in_layer = 40;
        sparks.look = {.picture = picture("spark"),
                       .life = {0.35f, 0.75f},
                       .speed = {1.5f, 5},
                       .size = {0.14f, 0.42f},
                       .end_size = 0.2f,
                       .gravity = {0, -6, 0},
                       .drag = 1.5f,
                       .spin = {-200, 200}};
    });
    Object::make("Rings", board).add<Particles>([](Particles& rings) {
        rings.order_in_layer = 39;
        // With neither speed nor gravity a ring stays where it was thrown, and only its size
        // changes during its 0.28 seconds.
        rings.look = {.picture = picture("ring"),
                      .life = 0.28f,
                      .speed = 0,
                      .size = 0.6f,
                      .end_size = 2.4f,
                      .gravity = vec3(0)};
    });
    board.add<Pop_GameManager>([&](Pop_GameManager& manager) {
        manager.CanvasUI = ugui_canvas().need<Canvas>();
        manager.UGUI_Main = add_start_panel();
        manager.Fgui = add_game_bar();
        manager.Settlement = add_result_panel();
        manager.sparks = board.at("Sparks").need<Particles>();
        manager.rings = board.at("Rings").need<Particles>();
        manager.colorSprites = color_sprites();
    });
}

const GameScene scene{"Pop", "Sweets are swapped so that three or more alike vanish", build_scene};

}  // namespace
}  // namespace vt::sweets
