/*
 * Small helpers for the look and motion of interface parts, shared by the games of the frame.
 */
#include "games/arcade/template/parts.h"

#include "engine/motion/tween.h"

namespace vt::arcade {

void letter(Label& label, float outline) {
    label.style.weight = Weight::title;
    label.style.outline = outline;
    label.style.outline_color = look::ink;
    label.style.shadow = {0, -8};
    label.wraps = false;
}

void enlarge(Object& icon_button, float size) {
    icon_button.need<Rect>().set_size(vec2(size));
    RoundBox& face = icon_button.need<RoundBox>();
    face.radius = size / 2;
    // The lip grows with the button: at twice look::touch it is twice look::lip.
    face.lip = size * look::lip / look::touch;
    icon_button.at("Icon").need<Rect>().set_size(vec2(size * 0.56f));
}

void breathe(Object& part, float by) {
    // Repeats without end, back and forth, so the part returns smoothly to its own size.
    scale_to(part, 1 + by, 0.8f).ease(ease::in_out_sine).repeat(-1, true);
}

void rock(Object& part) {
    // Starts at one end, so the swing goes evenly from -7 to 7 degrees.
    part.transform().set_local_degrees({0, 0, -7});
    turn_to(part, {0, 0, 7}, 0.35f).ease(ease::in_out_sine).repeat(-1, true);
}

void rest(Object& part) {
    turn_to(part, vec3(0), 0.2f);
}

}  // namespace vt::arcade
