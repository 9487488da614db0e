/*
 * Draws a sticker together with the paint that lies over it. Others register paint through
 * lay_under; draw then picks what is visible above, and paints it again inside the sticker's
 * shape. Where a fill hides the outline, that is drawn once more on top.
 */
#include "games/board/drawing_and_coloring/sticker.h"

#include <algorithm>

#include "engine/scene/object.h"

namespace vt::drawing_and_coloring {

void Sticker::lay_under(Drawable& paint, bool hides) {
    // Drops paint that no longer exists and an older entry for the same one, so each is listed
    // once with its latest hides.
    std::erase_if(paints_, [&](const Paint& known) { return !known.part || known.part.get() == &paint; });
    paints_.push_back({paint, hides});
}

/// What was undone, or painted before, isn't over it.
bool Sticker::is_under(const Paint& paint) const {
    return paint.part && paint.part->active() && paint.part->order_in_layer > order_in_layer;
}

void Sticker::draw(Batch& batch, const View& view) {
    // Moves what lies over the sticker to the end of the list; from here on, over to the end is
    // all that is drawn.
    const auto over = std::partition(paints_.begin(), paints_.end(),
                                     [this](const Paint& paint) { return !is_under(paint); });
    if (over == paints_.end()) return Sprite::draw(batch, view);
    // Lowest first: for a sticker at 5 with paint at 7, 3 and 6, it draws 6 and then 7.
    std::sort(over, paints_.end(),
              [](const Paint& a, const Paint& b) { return a.part->order_in_layer < b.part->order_in_layer; });

    // Only its own square is painted anew.
    const vec3 middle = transform().position();
    const vec3 corner = vec3(reach, reach, 0) * transform().local_scale().x;
    const ScreenRect square{view.to_screen(middle - corner), view.to_screen(middle + corner)};
    const bool seen = glm::all(glm::lessThan(square.low, view.low + view.pixels)) &&
                      glm::all(glm::greaterThan(square.high, view.low));
    // Leaves before the clip and stencil are set, so there is nothing to reset.
    if (!seen) return;
    batch.set_clip(square);

    // The sticker's shape goes into the stencil first, which keeps the paint from spilling over
    // its edge.
    batch.begin_stencil();
    Sprite::draw(batch, view);
    batch.end_stencil(true);
    Sprite::draw(batch, view);
    for (auto paint = over; paint != paints_.end(); ++paint) paint->part->draw(batch, view);

    if (lines && std::any_of(over, paints_.end(), [](const Paint& paint) { return paint.hides; })) {
        // Now the stencil takes the shape of the hiding paint, so the outline returns just there.
        batch.begin_stencil();
        for (auto paint = over; paint != paints_.end(); ++paint)
            if (paint->hides) paint->part->draw(batch, view);
        batch.end_stencil(true);
        lines->draw(batch, view);
    }
    // Both have to be reset, or they would cut off whatever the batch draws next.
    batch.end_stencil(std::nullopt);
    batch.set_clip(std::nullopt);
}

}  // namespace vt::drawing_and_coloring
