/*
 * Links all living parts into one list in the order of their creation, which copy_all, make_all
 * and drop_copies walk from first to last.
 */
#include "engine/draw/card_part.h"

#include <utility>

namespace vt {
namespace {

CardPart* first = nullptr;
CardPart* last = nullptr;
bool copies = false;

}  // namespace

CardPart::CardPart(std::function<void()> make, std::function<Bytes()> read,
                   std::function<void(const Bytes&)> fill)
    : make_(std::move(make)), read_(std::move(read)), fill_(std::move(fill)), before_(last) {
    make_();
    (before_ ? before_->after_ : first) = this;
    last = this;
}

// Closes the gap from both sides; at either end of the list, first or last moves instead.
CardPart::~CardPart() {
    (before_ ? before_->after_ : first) = after_;
    (after_ ? after_->before_ : last) = before_;
}

void CardPart::copy_all() {
    for (CardPart* part = first; part; part = part->after_)
        if (part->read_) part->copy_ = part->read_();
    copies = true;
}

void CardPart::make_all() {
    for (CardPart* part = first; part; part = part->after_) {
        part->make_();
        // A part that reads is filled only when its copy holds something.
        if (part->fill_ && (!part->read_ || !part->copy_.empty())) part->fill_(part->copy_);
    }
}

void CardPart::drop_copies() {
    // Returns at once unless copies were made since the last drop.
    if (!std::exchange(copies, false)) return;
    for (CardPart* part = first; part; part = part->after_) part->copy_ = {};
}

}  // namespace vt
