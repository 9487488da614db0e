/*
 * Takes a camera's view as a picture by letting a second camera with the same settings draw into a
 * target for two frames, after which a sequence destroys it. The target is made once and kept for
 * later takes.
 */
#include "games/arcade_template/template/screenshot_sharer.h"

#include <algorithm>

namespace vt::arcade_template {

std::shared_ptr<const Picture> Snapshot::take(Camera& camera) {
    constexpr float widest = 1200;
    constexpr int samples = 4;
    const vec2 screen = camera.screen_size();
    // A screen 2400 wide gives a factor of 0.5; one narrower than 1200 keeps its own size.
    const vec2 size = screen * std::min(1.0f, widest / screen.x);
    if (!picture_)
        picture_ =
            std::make_shared<DrawnPicture>(static_cast<int>(size.x), static_cast<int>(size.y), samples);
    Object& eye = Object::make("Eye", camera.object());
    eye.add<Camera>([&](Camera& copy) {
        copy.perspective = camera.perspective;
        copy.size = camera.size;
        copy.field_of_view = camera.field_of_view;
        copy.near = camera.near;
        copy.far = camera.far;
        copy.layers = camera.layers;
        copy.target = picture_;
    });
    run(develop(eye));
    return picture_->picture();
}

Sequence Snapshot::develop(Ref<Object> eye) {
    co_await next_frame();
    co_await next_frame();
    if (eye) destroy(*eye);
}

}  // namespace vt::arcade_template
