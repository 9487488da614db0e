/*
 * Shifts and scales objects just for drawing: every live Sway stands in one list, put_on_all saves
 * the own values of the objects it changes, and take_off_all must follow to put them back.
 */
#include "engine/motion/sway.h"

#include <vector>

namespace vt {
namespace {

std::vector<Sway*> sways;

}  // namespace

Sway::Sway(Object& object) : object_(object) {
    sways.push_back(this);
}

Sway::~Sway() {
    std::erase(sways, this);
}

void Sway::put_on_all() {
    for (Sway* sway : sways) {
        sway->on_ = sway->object_ && (sway->offset != vec3(0) || sway->size != 1);
        if (!sway->on_) continue;
        Transform& transform = sway->object_->transform();
        // At x = 1 with offsets 2 and 3, the first saves 1 and the second saves 3; taken off
        // backwards, x goes 6, 3, 1.
        sway->own_position_ = transform.local_position();
        sway->own_scale_ = transform.local_scale();
        transform.set_local_position(sway->own_position_ + sway->offset);
        transform.set_local_scale(sway->own_scale_ * sway->size);
    }
}

void Sway::take_off_all() {
    // The last one first: an object may have several.
    for (auto sway = sways.rbegin(); sway != sways.rend(); ++sway) {
        if (!(*sway)->on_) continue;
        Transform& transform = (*sway)->object_->transform();
        transform.set_local_position((*sway)->own_position_);
        transform.set_local_scale((*sway)->own_scale_);
    }
}

}  // namespace vt
