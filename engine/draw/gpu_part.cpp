/*
 * Links the living GpuParts in one chain, in the order of their construction, and walks it to copy
 * what the GPU holds, to make everything anew and to free the copies. A lost context needs the
 * calls in that order: copy_all, make_all, drop_copies.
 */
#include "engine/draw/gpu_part.h"

#include <utility>

namespace vt {
namespace {

GpuPart* first = nullptr;
GpuPart* last = nullptr;
bool copies = false;

}  // namespace

GpuPart::GpuPart(std::function<void()> make, std::function<PixelBytes()> read,
                 std::function<void(const PixelBytes&)> fill)
    : make_(std::move(make)), read_(std::move(read)), fill_(std::move(fill)), before_(last) {
    make_();
    (before_ ? before_->after_ : first) = this;
    last = this;
}

GpuPart::~GpuPart() {
    (before_ ? before_->after_ : first) = after_;
    (after_ ? after_->before_ : last) = before_;
}

void GpuPart::copy_all() {
    for (GpuPart* part = first; part; part = part->after_)
        if (part->read_) part->copy_ = part->read_();
    copies = true;
}

void GpuPart::make_all() {
    for (GpuPart* part = first; part; part = part->after_) {
        part->make_();
        // With `read`, an empty copy means that there is nothing to put back; without it, `fill`
        // is called all the same and gets the empty copy.
        if (part->fill_ && (!part->read_ || !part->copy_.empty())) part->fill_(part->copy_);
    }
}

void GpuPart::drop_copies() {
    if (!std::exchange(copies, false)) return;
    for (GpuPart* part = first; part; part = part->after_) part->copy_ = {};
}

}  // namespace vt
