#include "games/level_packs/colour_sort/counter.h"

#include <algorithm>

#include "engine/draw/surface.h"
#include "engine/ui/canvas.h"
#include "games/level_packs/colour_sort/liquid_image.h"
#include "hub/game.h"

namespace vt::colour_sort {
namespace {

constexpr float top = glass::foot + 0.02f;        // the tubes stand there
constexpr float above = 9.6f;                     // so high over the row's origin a tube pours
constexpr float right_room = 2.9f - glass::foot;  // and so far beside the last one
constexpr float left_room = 1.3f * glass::size;

Sprite& add_picture(Object& parent, const char* name, const std::string& picture, int order) {
    return add_sprite(parent, name, {0, 0}, hub::picture("colour_sort", picture), 0, order);
}

}  // namespace

void Counter::show_fruit(bool shown) {
    fruit_->set_active(shown);
}

void Counter::on_started() {
    wood_ = add_picture(object(), "Wood", "counter", -2);
    wood_->fill = Sprite::Fill::tiled;
    fruit_ = Object::make("Fruit", object());
    for (int i = 1; i <= 5; ++i)
        pieces_.emplace_back(add_picture(*fruit_, "Piece", "fruit_" + std::to_string(i), -1));
    fit();
}

void Counter::on_frame() {
    if (fitted_ != Surface::screen_size()) fit();
}

void Counter::fit() {
    fitted_ = Surface::screen_size();
    const float pixels = height * canvas->need<Canvas>().scale() + Surface::insets().y;
    const float share = pixels / fitted_.y;  // of the screen's height
    const float wide = (row + left_room + right_room) / 2 / camera->aspect();
    const float high = (above - top) / 2 / (1 - share);
    constexpr float smaller = 1.08f;  // at most, to bring the row nearer to the middle
    const float centred = (row / 2 + right_room) / camera->aspect();
    const float large = std::max(wide, high);
    camera->size = std::clamp(centred, large, smaller * large);
    const float thick = 2 * camera->size * share;
    const vec2 half = camera->half_extent();
    // The row stands in the middle where the screen is wide enough.
    const float aside = std::max(0.0f, row / 2 + right_room - half.x);
    camera->transform().set_position({aside, top - thick + half.y, -10});
    wood_->size = {2 * half.x, thick};
    wood_->tile = {3 * thick, thick};
    wood_->transform().set_position({aside, top - thick / 2, 0});
    set_out_fruit(aside - half.x, aside + half.x);
}

/// As much as there is room for, at both ends.
void Counter::set_out_fruit(float left, float right) {
    constexpr float sizes[] = {1.8f, 1.6f, 2.1f, 3.2f, 1.7f};
    constexpr float beside = 1.2f * glass::size;  // stays free for the tubes
    float from_left = left + 0.25f, from_right = right - 0.25f;
    for (std::size_t i = 0; i < pieces_.size(); ++i) {
        const float size = sizes[i];
        const bool at_left = i % 2 == 1;
        const float place = at_left ? from_left + size / 2 : from_right - size / 2;
        (at_left ? from_left : from_right) += at_left ? size * 0.85f : -size * 0.85f;
        pieces_[i]->size = vec2(size);
        pieces_[i]->object().set_active(std::abs(place) - size / 2 > row / 2 + beside);
        pieces_[i]->transform().set_position({place, top + size * 0.46f, 0});
    }
}

}  // namespace vt::colour_sort
