/*
 * Small finishing touches for UI parts: lettering, sizes, shadows and endless motions, each
 * applied to a part that is already built.
 */
#include "games/common/parts.h"

#include "engine/motion/tween.h"

namespace vt {

void letter(Label& label, float outline) {
    label.style.weight = Weight::title;
    label.style.outline = outline;
    label.style.shadow = {0, -8};
    label.wraps = false;
}

void enlarge(Object& icon_button, float size) {
    icon_button.need<Rect>().set_size(vec2(size));
    RoundBox& face = icon_button.need<RoundBox>();
    face.radius = size / 2;
    // Half the size keeps the button round, and the lip grows in the same proportion.
    face.lip = size * look::lip / look::touch;
    Object& icon = icon_button.at("Icon");
    icon.need<Rect>().set_size(vec2(size * 0.56f));
    // Comes after the resizing, because the shade copies the icon's size at this moment and does
    // not follow it later.
    shade(icon);
}

void shade(Object& icon) {
    const Image& picture = icon.need<Image>();
    // An icon with a tint of its own gets no shade.
    if (picture.tint != Color::white) return;
    const Rect& rect = icon.need<Rect>();
    Object& below =
        ui::image(*icon.parent(), "Shade", picture.picture).size(rect.size()).with([](Image& image) {
            image.tint = look::ink;
            image.takes_presses = false;
        });
    // Lower by 6% of the height, so that a dark edge shows beneath: 6 units for an icon 100 high.
    below.need<Rect>().set_position(rect.position() - vec2(0, rect.size().y * 0.06f));
    below.transform().set_local_rotation(icon.transform().local_rotation());
    // Takes the icon's place among its siblings, so that the shade is drawn before it and lies
    // behind.
    below.set_index_in_parent(icon.index_in_parent());
}

void breathe(Object& part, float by) {
    scale_to(part, 1 + by, 0.8f).ease(ease::in_out_sine).repeat(-1, true);
}

void rock(Object& part) {
    // Starts at one end of the swing, so that the repeat goes between -7 and 7 degrees.
    part.transform().set_local_degrees({0, 0, -7});
    turn_to(part, {0, 0, 7}, 0.35f).ease(ease::in_out_sine).repeat(-1, true);
}

void rest(Object& part) {
    turn_to(part, vec3(0), 0.2f);
}

}  // namespace vt
