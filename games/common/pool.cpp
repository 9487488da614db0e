/*
 * Keeps every object it has made, together with a record of how each part of it looked when new.
 * Whether an object is out is read from its own active switch, so giving one back needs no call to
 * the pool. The cleaning up happens when an object is taken again, not when it is given back.
 */
#include "games/common/pool.h"

#include <algorithm>

#include "engine/draw/sprite.h"
#include "engine/model/model.h"
#include "engine/motion/tween.h"

namespace vt {
namespace {

Color* tint_of(const Object& object) {
    if (auto* sprite = object.get<Sprite>()) return &sprite->tint;
    if (auto* model = object.get<Model>()) return &model->tint;
    return nullptr;
}

bool lives(const Ref<Object>& object) {
    return object && !object->doomed();
}

}  // namespace

Pool::Pool(Make make, Object* parent, int ready) : make_(std::move(make)), parent_(parent) {
    for (int i = 0; i < ready; ++i) add();
}

Pool::Parts& Pool::add() {
    // Built asleep and switched off before it can wake, so that its first waking comes in take(),
    // after it has been placed and set up.
    Object& made = build_asleep([this]() -> Object& {
        Object& object = make_();
        if (parent_) object.set_parent(parent_.get(), false);
        object.set_active(false);
        return object;
    });
    remember(made, all_.emplace_back());
    return all_.back();
}

void Pool::remember(Object& object, Parts& parts) {
    const Transform& place = object.transform();
    const Color* tint = tint_of(object);
    Part& part = parts.emplace_back(Part{object, place.local_rotation(), place.local_position(),
                                         place.local_scale(), object.active_self(), tint ? *tint : Color()});
    // Must stand before the recursion below: that appends to the same vector, which may move its
    // elements and leave `part` dangling.
    for (const auto& component : object.components())
        part.components.emplace_back(*component, component->enabled());
    for (const auto& child : object.children()) remember(*child, parts);
}

void Pool::renew(const Parts& parts) {
    for (const Part& part : parts) {
        // A part destroyed since the making is skipped; a child added since then has no record and
        // stays as it is.
        if (!part.object) continue;
        Object& object = *part.object;
        Tweens::stop(object);
        for (const auto& component : object.components()) {
            Tweens::stop(*component);
            component->cancel_all();
        }
        object.transform().set_local_position(part.position);
        object.transform().set_local_rotation(part.rotation);
        object.transform().set_local_scale(part.scale);
        if (Color* tint = tint_of(object)) *tint = part.tint;
        for (const auto& [component, enabled] : part.components)
            if (component) component->set_enabled(enabled);
        // The object itself was recorded while switched off, and take() switches it on last, so
        // only the parts below it are restored here.
        if (&part != &parts.front()) object.set_active(part.active);
    }
}

Object& Pool::take(vec3 place, const std::function<void(Object&)>& set_up) {
    // Forgets objects that were destroyed elsewhere. The search below follows the references
    // without a check and relies on this.
    std::erase_if(all_, [](const Parts& parts) { return !lives(parts.front().object); });
    const auto free = std::find_if(all_.begin(), all_.end(),
                                   [](const Parts& parts) { return !parts.front().object->active_self(); });
    const Parts& parts = free == all_.end() ? add() : *free;
    renew(parts);
    Object& object = *parts.front().object;
    object.transform().set_position(place);
    // Runs after the renewal, so that its changes are kept, and before the switching on, so that
    // components see them when they wake.
    if (set_up) set_up(object);
    object.set_active(true);
    return object;
}

const std::vector<Object*>& Pool::taken() const {
    // One buffer serves every call, which is why an earlier list changes with the next one.
    taken_.clear();
    for (const Parts& parts : all_)
        if (const auto& object = parts.front().object; lives(object) && object->active_self())
            taken_.push_back(object.get());
    return taken_;
}

void Pool::free_all() {
    for (const Parts& parts : all_)
        if (const auto& object = parts.front().object; lives(object)) object->set_active(false);
}

}  // namespace vt
