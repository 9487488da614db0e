/*
 * Animates the liquid between a pouring tube's lip and the surface below as two distances fallen
 * from the lip, head_ and tail_. begin() starts or recolours the strand, follow() supplies both
 * ends of its way, and end() lets the tail go. From then on on_frame() moves the tail too, until
 * it has covered the way and the stream stops.
 */
#include "games/level_packs/colour_sort/stream.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/time.h"
#include "games/level_packs/colour_sort/liquid_image.h"

namespace vt::colour_sort {

void Stream::begin(Liquid liquid) {
    liquid_ = liquid;
    // A strand that still falls keeps its head and tail, so the next layer changes its colour
    // without starting again at the lip.
    if (!falls_) head_ = tail_ = 0;
    falls_ = true;
    ends_ = false;
    drops->look.color = Color::lerp(color_of(liquid), Color::white, 0.3f);
    drops->look.end_color = drops->look.color.with_alpha(0);
}

void Stream::follow(vec2 lip, float surface) {
    lip_ = lip;
    surface_ = surface;
}

void Stream::on_frame() {
    constexpr float speed = 45;  // units a second
    if (!falls_) return;
    const float way = lip_.y - surface_;
    // The cap makes head_ exactly equal to way on landing, which the comparison for the drops
    // relies on. A way of 9 units takes 0.2 seconds.
    head_ = std::min(head_ + speed * Time::step(), way);
    if (ends_) tail_ += speed * Time::step();
    falls_ = tail_ < way;
    drops->rate = falls_ && head_ == way ? 60 : 0;
    drops->transform().set_position({lip_.x, surface_, 0});
}

void Stream::draw(Batch& batch, const View&) {
    if (!falls_) return;
    const float top = lip_.y + 0.08f - tail_;
    const float bottom = lip_.y - head_ - 0.1f;
    const float length = top - bottom;
    const Color color = color_of(liquid_);
    const auto strand = [&](float x, float width, float share, Color top_color, Color bottom_color) {
        const vec3 middle{lip_.x + x, (top + bottom) / 2, 0};
        batch.shape(glm::translate(mat4(1), middle), {.size = {width, length * share},
                                                      .radius = std::min(width, length * share) / 2,
                                                      .top = top_color,
                                                      .bottom = bottom_color});
    };
    if (drops->rate > 0) {  // where it strikes the surface
        const float ripple = 0.85f + 0.12f * std::sin(Time::now() * 23);
        batch.shape(glm::translate(mat4(1), vec3(lip_.x, surface_, 0)),
                    {.size = {ripple, 0.16f},
                     .radius = 0.08f,
                     .top = Color::lerp(color, Color::white, 0.8f),
                     .bottom = Color::lerp(color, Color::white, 0.45f)});
    }
    const float trembling = 0.02f * std::sin(Time::now() * 40);
    // The darker strand goes first and shows as an edge of 0.045 on either side of the next; both
    // share the trembling, so that edge keeps its width.
    strand(0, 0.38f + trembling, 1, Color::lerp(color, Color::black, 0.55f),
           Color::lerp(color, Color::black, 0.4f));
    strand(0, 0.29f + trembling, 1, Color::lerp(color, Color::white, 0.15f), color);
    strand(-0.06f, 0.06f, 0.9f, Color(1, 1, 1, 0.75f), Color(1, 1, 1, 0.35f));
}

}  // namespace vt::colour_sort
