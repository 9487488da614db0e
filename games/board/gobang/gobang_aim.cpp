/*
 * Builds the whole aim once, on start, and afterwards only moves it and switches it on and off.
 * The glass is a round sprite whose picture is drawn by a second camera, view_, that stands over
 * the aimed cell. Each call of show moves stone, lines and camera to the cell, but the glass to
 * the finger. While the object is inactive, show goes through come, which lets the glass grow.
 */
#include "games/board/gobang/gobang_aim.h"

#include "engine/draw/millimetres.h"
#include "engine/motion/tween.h"
#include "engine/scene/layers.h"
#include "games/board/gobang/gobang_chess_board.h"
#include "hub/game.h"

namespace vt::gobang {
namespace {

constexpr int glass_layer = layers::first_free;
constexpr int lines_order = 3, stone_order = 4, glass_order = 10;
constexpr float fingertip = 8;       // millimetres: larger cells need no glass
constexpr float glass_radius = 14;   // millimetres
constexpr float above_finger = 9;    // millimetres from the finger's middle to the glass
constexpr float glass_shows = 3.6f;  // cells
constexpr int glass_pixels = 384;
constexpr float half = board_cells / 2.0f;

void add_line(Object& object, vec2 way, float width, const Color& tint, int order) {
    Line& line = Object::make("Line", object).add<Line>();
    line.points = {vec3(-half * way, 0), vec3(half * way, 0)};
    line.width = width;
    line.tint = tint;
    line.order_in_layer = order;
}

}  // namespace

void GobangAim::on_started() {
    for (const int side : {0, 1}) {
        lines_[side] = Object::make(side == 0 ? "Row" : "Column", object());
        const vec2 way = side == 0 ? vec2(1, 0) : vec2(0, 1);
        add_line(*lines_[side], way, 0.2f, Color::hex(0x1b1408), lines_order);
        add_line(*lines_[side], way, 0.1f, Color::hex(0xffe14a), lines_order);
    }
    stone_ = add_sprite(object(), "Stone", {0, 0}, stones[0], 1, stone_order);
    stone_->tint = Color::white.with_alpha(0.9f);
    add_glass();
    hide();
}

void GobangAim::add_glass() {
    const float radius = world_length(glass_radius);
    glass_ = Object::make("Glass", object());
    // The rim is 2.12 radii wide and the picture 2, so 0.06 of a radius shows all round.
    add_sprite(*glass_, "Rim", {0, 0}, hub::picture("gobang", "glass"), 2.12f * radius, glass_order);
    Mask& round = Object::make("Round", *glass_).add<Mask>([&](Mask& mask) {
        mask.size = vec2(2 * radius);
        mask.radius = radius;
    });
    const auto seen = std::make_shared<DrawnPicture>(glass_pixels, glass_pixels);
    Sprite& shown = add_sprite(*glass_, "Shown", {0, 0}, seen->picture(), 2 * radius, glass_order + 1);
    shown.mask = round;
    glass_->set_layer_of_all(glass_layer);
    view_ = Object::make("View", object()).add<Camera>([&](Camera& camera) {
        camera.target = seen;
        // Half the height that is seen: 3.6 cells fill the glass's 28 millimetres, which makes a
        // cell nearly 8 wide.
        camera.size = glass_shows / 2;
        // Without its own layer left out, the glass would be drawn into the picture that it shows.
        camera.layers = ~layers::mask(glass_layer);
    });
}

void GobangAim::show(Cell cell, ChessType colour, vec2 finger) {
    const vec2 place = place_of(cell);
    // The old cell is compared and replaced in one step, so the tick comes only when a visible aim
    // changes its cell, not when it appears.
    const bool moved = std::exchange(cell_, cell) != cell;
    if (!object().active())
        come();
    else if (moved)
        hub::play("Tick", 0.4f);
    stone_->picture = stones[colour == ChessType::White];
    stone_->transform().set_position(vec3(place, 0));
    lines_[0]->transform().set_position({0, place.y, 0});
    lines_[1]->transform().set_position({place.x, 0, 0});
    view_->transform().set_position({place, -10});
    // World units are cells: if 8 millimetres measure 1.3, a cell is about 6 wide and the glass is
    // needed; at 0.8 a cell is 10 wide and it stays off, along with its camera.
    const bool enlarged = world_length(fingertip) > 1;
    glass_->set_active(enlarged);
    view_->set_enabled(enlarged);
    place_glass(finger);
}

/// The glass waits a moment: a quick tap needs none.
void GobangAim::come() {
    object().set_active(true);
    glass_->transform().set_local_scale(0);
    scale_to(*glass_, 1, 0.12f).delay(0.12f);
}

/// Above the finger; at the board's top beside it, on the side of the middle.
void GobangAim::place_glass(vec2 finger) {
    const float radius = world_length(glass_radius), away = radius + world_length(above_finger);
    vec2 place = finger + vec2(0, away);
    // Keeps the glass's upper rim within the board's edge at 7.5. With a radius of 2.8 and 4.6
    // away, a finger at (2, 1) would put it at height 5.6, above the limit of 4.7, so it goes to
    // (-2.6, 4.7).
    if (place.y > half - radius) place = {finger.x + (finger.x > 0 ? -away : away), half - radius};
    glass_->transform().set_position(vec3(place, 0));
}

void GobangAim::hide() {
    object().set_active(false);
}

}  // namespace vt::gobang
