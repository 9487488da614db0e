/*
 * Puts a copy of the sprite's picture on the canvas where the camera shows the sprite, hides the
 * sprite and tweens the copy to the middle of the part. Start and end are both brought into the
 * canvas's own coordinates, since the sprite lives in the world.
 */
#include "games/common/flight.h"

#include "engine/draw/camera.h"
#include "engine/ui/build.h"
#include "engine/ui/canvas.h"

namespace vt {

Tween fly_to(Object& part, Sprite& thing, float seconds, std::string_view words) {
    Canvas& canvas = *part.get_in_parents<Canvas>();
    const Rect& ground = canvas.object().need<Rect>();
    const auto on_canvas = [&](vec2 place) {
        const vec3 world = thing.transform().to_world(vec3(place, 0));
        return canvas.point_on(ground, Camera::main()->to_screen(world));
    };
    // The corner is half a size from the middle, so their distance on the canvas, doubled, gives
    // the size there.
    const vec2 middle = on_canvas(vec2(0)), corner = on_canvas(thing.drawn_size() / 2.0f);
    const vec2 size = glm::abs(corner - middle) * 2.0f;

    auto made = ui::image(canvas.object(), "Flight", thing.picture).size(size.x, size.y);
    made.part().takes_presses = false;
    made.part().tint = thing.tint;
    Object& flier = made;
    if (!words.empty())
        ui::text(flier, "Words", words, size.y * 0.4f, Color::white)
            .at(ui::Corner::bottom)
            .with([](Label& label) { label.style.outline = label.style.size * 0.1f; });
    flier.transform().set_local_position(vec3(middle, 0));
    thing.object().set_active(false);

    const Rect& goal = part.need<Rect>();
    const vec3 end = canvas.transform().to_local(goal.transform().to_world(vec3(goal.centre(), 0)));
    scale_to(flier, 0.4f, seconds).ease(ease::in_quad);
    // The part may be gone before the flight ends, so it is held by a Ref and asked for before the
    // punch.
    return move_to(flier, end, seconds).ease(ease::in_out_back).then([&flier, target = Ref<Object>(part)] {
        destroy(flier);
        if (target) punch_scale(*target, 0.15f, 0.25f);
    });
}

}  // namespace vt
