/*
 * Strews pictures to the left and right of the camera as it climbs, and puts away those it has
 * left behind. Each frame raises next_ in steps of distance until it passes the top of the view
 * and takes one thing from the pool for each step; things a view's height below the camera are set
 * inactive. The current step picks the stage, and the stage picks the pictures. camera has to be
 * set before on_started runs, which already reads its height.
 */
#include "games/chrome_hosted/stairvex/stairvex_sky.h"

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "hub/game.h"

namespace vt::stairvex {
namespace {

constexpr float distance = 1.5f;  // from one to the next
constexpr float drift = 0.14f;
constexpr int behind = -1;  // the stairs

}  // namespace

const Stage& stage_of(int step) {
    static constexpr Stage all[] = {{"花园", {"butterfly", "honeybee", "bird"}},
                                    {"风筝天", {"kite", "balloon", "parachute"}},
                                    {"云彩间", {"cloud", "rainbow", "sun-behind-small-cloud"}},
                                    {"航线上", {"small-airplane", "helicopter", "eagle"}},
                                    {"月亮旁", {"crescent-moon", "glowing-star", "owl"}},
                                    {"太空里", {"rocket", "satellite", "comet"}},
                                    {"行星间", {"ringed-planet", "full-moon-face", "sun-with-face"}},
                                    {"外星人家", {"flying-saucer", "alien-monster", "alien"}},
                                    {"仙境", {"unicorn", "castle", "dragon"}}};
    // Steps 0 to 29 give the first entry and step 30 the second; step 270 gives 9, which wraps to
    // the first again.
    return all[step / steps_a_stage % std::size(all)];
}

void Stairvex_Sky::on_started() {
    things_ = Pool(
        [this]() -> Object& {
            Object& thing = Object::make("Thing", object());
            add_sprite(thing, nullptr, 0, behind);
            return thing;
        },
        &object(), 4);
    // Half a unit below the camera's middle, so the first frame already fills the upper part of
    // the view.
    next_ = camera->transform().position().y - 0.5f;
}

void Stairvex_Sky::on_frame() {
    const float view = camera->need<Camera>().size + 1;
    const float height = camera->transform().position().y;
    // They keep to the sides, wherever the path winds.
    transform().set_position({camera->transform().position().x, 0, 0});
    // A loop, since the camera may climb more than one distance in a frame. next_ is never
    // lowered, so a camera that sinks and rises again adds nothing twice.
    for (; next_ < height + view; next_ += distance) add(next_);
    for (Object* thing : things_.taken())
        if (thing->transform().position().y < height - view) thing->set_active(false);
}

void Stairvex_Sky::add(float height) {
    const float side = camera->need<Camera>().half_extent().x * Random::real(0.78f, 0.88f);
    const float x = camera->transform().position().x + (left_ ? -side : side);
    // Flipped before the drift is chosen below, which therefore sees the opposite side: a thing
    // placed on the left finds left_ false and drifts by +0.14, towards the middle.
    left_ = !left_;
    // count_ runs on through all stages. Three pictures against two sides: a picture comes back on
    // the other side, and the pattern repeats after six.
    const char* name = stage_of(step).things[count_++ % 3];
    Object& thing = things_.take({x, height, 0}, [&](Object& taken) {
        Sprite& picture = taken.need<Sprite>();
        picture.picture = hub::picture("stairvex", name);
        picture.size = {Random::real(0.55f, 0.75f), 0};
    });
    move_x_to(thing, thing.transform().local_position().x + (left_ ? -drift : drift), 2.5f)
        .ease(ease::in_out_sine)
        .repeat(-1, true);
}

}  // namespace vt::stairvex
