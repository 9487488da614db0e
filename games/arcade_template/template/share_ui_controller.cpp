/*
 * Shows a picture in a bordered frame that takes on its proportions, and keeps the backdrop's
 * window where the picture stands on the screen. Enabling the frame loads the picture and scales
 * the frame, each late frame renews the window, and disabling clears it. So ImgTex has to be set
 * before the frame is enabled.
 */
#include "games/arcade_template/template/share_ui_controller.h"

#include "engine/draw/backdrop.h"

namespace vt::arcade_template {

void ShareUIController::LoadStaticImage() {
    staticImage->picture = ImgTex;
    staticImage->object().set_active(ImgTex != nullptr);
    if (ImgTex) ScaleContainer(ImgTex->size().x / ImgTex->size().y);
}

void ShareUIController::ScaleContainer(float aspect) {
    Rect& frame = need<Rect>();
    // With AutoWidth and an aspect of 1.5, a frame of 740 by 520 becomes 780 by 520; in the other
    // mode the width stays.
    vec2 size = frame.size();
    if (scaleMode == ScaleMode::AutoWidth)
        size.x = size.y * aspect;
    else
        size.y = size.x / aspect;
    frame.set_size(size);
}

void ShareUIController::on_late_frame() {
    const auto on_screen = [&](vec2 corner) {
        return vec2(staticImage->transform().to_world(vec3(corner, 0)));
    };
    Backdrop::current().window = {on_screen(staticImage->rect().low()),
                                  on_screen(staticImage->rect().high())};
}

void ShareUIController::on_disabled() {
    Backdrop::current().window.reset();
}

ShareUIController& add_share_ui(Object& parent) {
    constexpr float edge = 18;
    Object& frame = ui::plate(parent, "Share").size(740, 520).hidden().with([](RoundBox& box) {
        box.set_color(Color::clear);
        box.border = edge;
        box.border_color = Color::white;
        box.radius = 40;
        box.shadow = 0;
    });
    return frame.add<ShareUIController>([&](ShareUIController& share) {
        share.staticImage = ui::image(frame, "Picture").fill(vec4(edge)).part();
    });
}

}  // namespace vt::arcade_template
