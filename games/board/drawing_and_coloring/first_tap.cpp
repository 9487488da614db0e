#include "games/board/drawing_and_coloring/first_tap.h"

#include "engine/scene/time.h"
#include "games/common/gesture.h"

namespace vt::drawing_and_coloring {
namespace {

constexpr double patience = 1.5;  // seconds

/// The largest area of the current picture: easy to hit.
Object* largest_area() {
    const Object* parts = DrawingAndColoring_ShapesManager::Instance()->current().instance->find("Parts");
    if (!parts) return nullptr;
    Object* largest = nullptr;
    float most = 0;
    for (const auto& part : parts->children()) {
        const vec2 size = part->need<Sprite>().drawn_size();
        if (size.x * size.y > most) largest = part.get();
        most = std::max(most, size.x * size.y);
    }
    return largest;
}

}  // namespace

void FirstTap::on_frame() {
    if (!is_waiting()) {
        since_ = -1;
        if (hand_) destroy(*hand_);
        return;
    }
    if (since_ < 0) since_ = Time::now();
    Object* area = largest_area();
    // Another picture has another one.
    if (hand_ && area != area_.get()) destroy(*hand_);
    if (hand_ || !area || Time::now() - since_ < patience) return;
    area_ = area;
    hand_ = show_hand(*canvas, Gesture::tap, place_on(*canvas, area->transform().position()));
}

}  // namespace vt::drawing_and_coloring
