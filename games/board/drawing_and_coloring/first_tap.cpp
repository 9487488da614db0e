/*
 * Looks up the largest area of the current picture in each frame while nothing has been drawn, and
 * puts the tapping hand on it once that area has stayed the same for long enough.
 */
#include "games/board/drawing_and_coloring/first_tap.h"

namespace vt::drawing_and_coloring {
namespace {

constexpr float patience = 1.5;  // seconds

/// The largest area of the current figure: easy to hit.
Object* largest_area() {
    const Object* parts = DrawingAndColoring_ShapesManager::Instance()->current().instance->find("Parts");
    if (!parts) return nullptr;
    Object* largest = nullptr;
    float most = 0;
    for (const auto& part : parts->children()) {
        const vec2 size = part->need<Sprite>().drawn_size();
        // The paper would often win by size, but isn't part of the figure.
        if (part->name() == paper) continue;
        if (size.x * size.y > most) largest = part.get();
        most = std::max(most, size.x * size.y);
    }
    return largest;
}

}  // namespace

void FirstTap::on_frame() {
    Object* area = is_waiting() ? largest_area() : nullptr;
    // Compares with the area of the previous frame, so it has to come before area_ is overwritten.
    const bool same = area && area == area_.get();  // another picture has another one
    area_ = area;
    // area may be null when same is false, so is_due must not agree then.
    if (hand_.is_due(same, patience))
        hand_ = show_hand(*canvas, Gesture::tap, place_on(*canvas, area->transform().position()));
}

}  // namespace vt::drawing_and_coloring
