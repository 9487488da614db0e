/*
 * Moves and scales parts of the user interface and builds the bar, counters and result panel of
 * the game's views. The moves change one coordinate, over time or at once, and keep the other.
 */
#include "games/snake_merge/snake/view.h"

#include <cmath>

#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "engine/ui/canvas.h"
#include "games/snake_merge/snake/services.h"

namespace vt::snake {
namespace {

void move(Object& part, vec2 from, vec2 to, float seconds) {
    // Leaves out a move whose rounded start is already the target: from (100, 49.8) to (100, 50)
    // nothing runs. Only whole-numbered targets can match, which is what out_of_sight returns.
    if (glm::vec2(std::nearbyint(from.x), std::nearbyint(from.y)) == to) return;
    Rect& rect = part.need<Rect>();
    // The ends are captured by value because the motion outlives this call. Each step writes both
    // coordinates, so MoveRectY holds x where it was at the start.
    change_value(
        rect, 0, 1, seconds, [&rect, from, to](float share) { rect.set_position(glm::mix(from, to, share)); },
        "position")
        .ease(ease::in_out_quart);
}

}  // namespace

void K_V_ViewManager::MoveRectY(Object& part, float y, float movingTime) {
    const vec2 from = part.need<Rect>().position();
    move(part, from, {from.x, y}, movingTime);
}
void K_V_ViewManager::MoveRectX(Object& part, float x, float movingTime) {
    const vec2 from = part.need<Rect>().position();
    move(part, from, {x, from.y}, movingTime);
}

void K_V_ViewManager::ScaleRect(Object& part, float scalingTime) {
    part.transform().set_local_scale({0, 0, 1});  // a part without depth hears no press
    scale_to(part, 1, scalingTime).ease(ease::in_out_quart);
}

void K_V_ViewManager::PlayClickButtonSound() {
    services().SoundManager.PlayOneSound(K_V_SoundManager::button);
}

void put_y(Object& part, float y) {
    Rect& rect = part.need<Rect>();
    rect.set_position({rect.position().x, y});
}
void put_x(Object& part, float x) {
    Rect& rect = part.need<Rect>();
    rect.set_position({x, rect.position().y});
}
float out_of_sight(const Object& part, float y) {
    // Dividing by the canvas scale turns the surface's insets into canvas units. With a scale of
    // 2, an inset cut.w of 60 moves y from 200 to 230. The part must already be under a Canvas.
    const vec4 cut = Surface::insets() / part.get_in_parents<Canvas>()->scale();
    return std::nearbyint(y > 0 ? y + cut.w : y - cut.y);
}

Object& add_bar(Object& view, const char* name, ui::Corner edge) {
    return ui::box(view, name).across(edge, 150);
}

Label& add_counter(Object& bar, const char* name, const char* icon, ui::Corner corner, Color tint) {
    // The offset points inwards: to the right from the top left corner, to the left from any
    // other.
    const float x = corner == ui::Corner::top_left ? 28.0f : -28.0f;
    Object& counter = ui::counter(bar, name, icon, tint).at(corner, {x, -24});
    return counter.at("Value").need<Label>();
}

void show_result(UGUI_Settlement& panel, int score) {
    panel.SetEndDate(score, "贪吃蛇大冒险", false, UGUI_Settlement::GameType::Persevering,
                     UGUI_Settlement::none);
}

}  // namespace vt::snake
