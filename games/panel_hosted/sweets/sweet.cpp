/*
 * Moves, colours and bursts a single sweet, and hands the touches on it to the manager. The parts
 * sit side by side on one object and find each other there, while tweens and the clip work on the
 * child that holds the picture. Pop_GameSweet keeps the cell and the manager, which must be set
 * before a sweet is moved, coloured, touched or burst. A burst goes from Clear() through the clip,
 * whose event throws the sparks, to the end of the object.
 */
#include "games/panel_hosted/sweets/sweet.h"

#include <cmath>

#include "engine/input/pointer_event.h"
#include "engine/motion/animator.h"
#include "games/panel_hosted/sweets/game_manager.h"

namespace vt::sweets {
namespace {

// Must be the name that make_sweet gives the child; the clip scales it under that name too.
constexpr const char* picture_child = "Sweet";
// Colours are drawn one after the other, so that all sweets with one picture take one draw call.
constexpr int lowest_order = 10;
// Above the colours' orders, which run from 10 for yellow to 16 for the rainbow.
constexpr int front_order = 30;  // of those that burst or are held

int order_of(ColorType color) {
    return lowest_order + static_cast<int>(color);
}

/// A sweet's object is called like its colour.
constexpr const char* color_names[] = {"Yellow", "Purple", "Red", "Blue", "Green", "Pink", "Rainbow"};

}  // namespace

// The new cell counts at once, while the picture is still on its way, so cell() tells where the
// sweet is going and not where it is seen.
void Pop_MoveSweet::Move(int newX, int newY, float time) {
    auto& sweet = need<Pop_GameSweet>();
    sweet.x = newX;
    sweet.y = newY;
    const vec3 target = sweet.gameManager->CorrectPositon(newX, newY);
    if (time <= 0) return transform().set_position(target);
    // Where the last slide ended: a sweet that falls on would falter there for a frame.
    slide_.complete();
    slide_ = move_to_world(object(), target, time);
}

void Pop_MoveSweet::appear(float time) {
    Object& picture = object().at(picture_child);
    picture.transform().set_local_scale(0);
    scale_to(picture, 1, time);
}

void Pop_MoveSweet::land() {
    constexpr float seconds = 0.3f, squash = 0.22f;
    Object& picture = object().at(picture_child);
    // The sine makes one and a half waves, since 9.42 is about 3 pi, and the squared rest damps
    // them. After 0.05 seconds share is 1/6 and flat is 0.22 * 1 * 0.69 = 0.15: wider by 15
    // percent and lower by as much. Halfway flat is about -0.055, so the picture is stretched a
    // little instead.
    Tweens::start(picture, "scale", seconds, [&picture](float share) {
        const float flat = share == 1 ? 0 : squash * std::sin(share * 9.42f) * (1 - share) * (1 - share);
        picture.transform().set_local_scale({1 + flat, 1 - flat, 1});
        // Sinks while it is flat, so that it seems pressed on the ground and not shrunk around its
        // middle.
        picture.transform().set_local_position({0, -flat * 0.5f, 0});
    });
}

void Pop_MoveSweet::lift(bool lifted) {
    Object& picture = object().at(picture_child);
    // A bounce from land() that still runs would go on writing scale and place. Stopped halfway it
    // leaves the picture off its middle, hence the next line.
    Tweens::stop(picture);
    picture.transform().set_local_position(vec3(0));
    picture.need<Sprite>().order_in_layer = lifted ? front_order : order_of(need<Pop_ColorSweet>().Color());
    scale_to(picture, lifted ? 1.2f : 1.0f, 0.2f).ease(ease::out_back);
}

// Brings all that hangs on the colour into line: name, sparks, drawing order and picture. The
// object needs its other parts for this, and the manager must be known.
void Pop_ColorSweet::SetColor(ColorType c) {
    color = c;
    object().set_name(color_names[static_cast<int>(c)]);
    const ColorSprite& look = need<Pop_GameSweet>().gameManager->look_of(c);
    need<Pop_ClearSweet>().sparks = look.sparks;
    auto& sprite = object().at(picture_child).need<Sprite>();
    sprite.order_in_layer = order_of(c);
    if (!look.sprite.empty()) sprite.picture = look.sprite[need<Pop_GameSweet>().gameManager->skin()];
}

void Pop_ColorSweet::turn_to_color(ColorType c) {
    Object& picture = object().at(picture_child);
    // The wait grows with the distance from cell (0, 0), so that the change runs over the board as
    // a slanting wave: cell (3, 5) starts after 0.24 seconds.
    const float wait = 0.03f * (need<Pop_GameSweet>().x + need<Pop_GameSweet>().y);
    // The colour changes only when the picture has no width, so the swap isn't seen. Until then
    // Color() still gives the old one.
    scale_to(picture, {0, 1, 1}, 0.15f).delay(wait).ease(ease::in_quad).then([this, c, &picture] {
        SetColor(c);
        scale_to(picture, 1, 0.25f).ease(ease::out_back);
    });
}

// Only starts the burst; the object lives on until the clip is over.
void Pop_ClearSweet::Clear() {
    run(burst());
}

Sequence Pop_ClearSweet::burst() {
    auto& animator = need<Animator>();
    Object& picture = object().at(picture_child);
    // Tweens that still run would write the same scale as the clip.
    Tweens::stop(picture);
    picture.need<Sprite>().order_in_layer = front_order;
    animator.play(clearAnimation);
    // The length comes from the clip itself, so a longer clip isn't cut off by destroy().
    co_await seconds(animator.seconds(clearAnimation));
    destroy(object());
}

// Doesn't look at the name, as the clip has a single event; another one in it would throw sparks
// as well.
void Pop_ClearSweet::on_clip_event(std::string_view) {
    need<Pop_GameSweet>().gameManager->sparkle(transform().position(), sparks);
}

// Uses get() because parts may be missing: a barrier has nothing to move or colour it, and its
// references stay empty.
void Pop_GameSweet::on_created() {
    moveSweet = get<Pop_MoveSweet>();
    colorSweet = get<Pop_ColorSweet>();
    clearSweet = get<Pop_ClearSweet>();
}

void Pop_GameSweet::on_pointer_down(const PointerEvent& event) {
    gameManager->PressSweet(*this, event);
}
void Pop_GameSweet::on_pointer_enter(const PointerEvent& event) {
    gameManager->EnterSweet(*this, event);
}
void Pop_GameSweet::on_pointer_up(const PointerEvent& event) {
    gameManager->ReleaseSweet(event);
}

}  // namespace vt::sweets
