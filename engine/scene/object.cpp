/*
 * Keeps the tree of objects and offers searches over it. Each object is owned by a unique_ptr in
 * its parent's list of children, or in the World's roots when it has no parent, and moving it
 * means taking that pointer out and putting it into another list. Changes of parent or activity
 * end with the World settling the object. Destruction goes through the World as well, and ending
 * objects refuse to be moved or switched.
 */
#include "engine/scene/object.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/platform/type_name.h"
#include "engine/scene/time.h"
#include "engine/scene/world.h"

namespace vt {
namespace {

// Walks down one name at a time from the start, which itself isn't compared; an empty path gives
// the start.
Object* find_from(Object& start, std::string_view path, bool active_only) {
    Object* object = &start;
    while (object && !path.empty()) {
        const std::size_t end = path.find('/');
        const std::string_view name = path.substr(0, end);
        path = end == std::string_view::npos ? std::string_view() : path.substr(end + 1);
        const auto& children = object->children();
        // The first match is final for its level: with two children "a", the path "a/b" fails if
        // only the second has a "b".
        const auto match = std::find_if(children.begin(), children.end(), [&](const auto& child) {
            return child->name() == name && (child->active() || !active_only);
        });
        object = match == children.end() ? nullptr : match->get();
    }
    return object;
}

}  // namespace

Object::Object(std::string name) : name_(std::move(name)), transform_(*this) {}
Object::~Object() = default;

Object& Object::make(std::string name, Object* parent) {
    return World::current().make_object(std::move(name), parent);
}

void Object::set_layer_of_all(int layer) {
    layer_ = layer;
    for (const auto& child : children_) child->set_layer_of_all(layer);
}

std::string Object::path() const {
    return parent_ ? parent_->path() + "/" + name_ : name_;
}

void Object::set_active(bool active) {
    if (active == active_self_ || ending_) return;
    active_self_ = active;
    World::current().settle(*this);
}

// Takes the owning pointer out of the list but leaves parent_ as it was. The object must be in
// that list, and the caller must store the pointer, or the object dies with it.
std::unique_ptr<Object> Object::release() {
    auto& siblings = parent_ ? parent_->children_ : World::current().roots();
    const auto place = std::find_if(siblings.begin(), siblings.end(),
                                    [this](const auto& each) { return each.get() == this; });
    std::unique_ptr<Object> owned = std::move(*place);
    siblings.erase(place);
    return owned;
}

void Object::set_parent(Object* parent, bool keep_place) {
    if (parent == parent_ || ending_ || (parent && parent->ending_)) return;
    // The walk starts at the new parent itself, so an object can't become its own parent either.
    for (const Object* above = parent; above; above = above->parent_)
        if (above == this) return log_error(path() + ": an object can't go below itself");
    // Read before the move, since they depend on the old parent.
    const vec3 position = transform_.position();
    const quat rotation = transform_.rotation();
    const vec3 scale = transform_.scale();

    std::unique_ptr<Object> owned = release();
    parent_ = parent;
    (parent ? parent->children_ : World::current().roots()).push_back(std::move(owned));
    transform_.changed();
    if (keep_place) {
        const vec3 base = parent ? parent->transform_.scale() : vec3(1);
        // A world scale of 6 under a parent of scale 2 becomes a local 3. Under a scale of 0
        // nothing can be restored, so the value is kept undivided.
        const auto divided = [](float a, float b) { return b != 0 ? a / b : a; };
        transform_.set_local_scale(
            {divided(scale.x, base.x), divided(scale.y, base.y), divided(scale.z, base.z)});
        transform_.set_rotation(rotation);
        transform_.set_position(position);
    }
    World::current().settle(*this);
}

Object& Object::child(int index) const {
    // missing() throws, so the access below is reached with a valid index only.
    if (index < 0 || index >= child_count()) missing("child number " + std::to_string(index));
    return *children_[index];
}

Object* Object::find(std::string_view path) const {
    return find_from(const_cast<Object&>(*this), path, false);
}

Object& Object::at(std::string_view path) const {
    Object* found = find(path);
    if (!found) missing(path);
    return *found;
}

int Object::index_in_parent() const {
    const auto& siblings = parent_ ? parent_->children_ : World::current().roots();
    const auto place = std::find_if(siblings.begin(), siblings.end(),
                                    [this](const auto& each) { return each.get() == this; });
    return static_cast<int>(place - siblings.begin());
}

void Object::set_index_in_parent(int index) {
    if (ending_) return;
    auto& siblings = parent_ ? parent_->children_ : World::current().roots();
    // The reference above stays right because release() doesn't touch parent_. The size below no
    // longer counts this object: in A B C D, moving A to 2 gives B C A D, while 3 or more, or a
    // negative index, puts it last.
    std::unique_ptr<Object> owned = release();
    const bool last = index < 0 || index >= static_cast<int>(siblings.size());
    siblings.insert(last ? siblings.end() : siblings.begin() + index, std::move(owned));
}

void Object::adopt(std::unique_ptr<Component> component, int order, std::uint8_t wants) {
    // The fields are filled in before the World hears of the component, which is reached through
    // the list because the pointer has been moved from.
    component->object_ = this;
    component->order_ = order;
    component->wants_ = wants;
    components_.push_back(std::move(component));
    World::current().adopted(*components_.back());
}

void Object::wake(Component& component) {
    if (active_) World::current().settle(component);
}

// Never returns: it logs the object's path and throws, which child() and at() rely on.
void Object::missing(std::string_view what) const {
    log_error(path() + ": has no " + std::string(what));
    throw NoneError();
}

void Object::missing(const std::type_info& component) const {
    missing(type_name(component));
}

void Object::survive_scenes() {
    Object* root = this;
    while (root->parent_) root = root->parent_;
    // The mark goes on the topmost ancestor, not on the object that was asked.
    root->survives_ = true;
}

void destroy(Object& object) {
    World::current().doom(object, Time::now());
}
void destroy(Object& object, float after_seconds) {
    World::current().doom(object, Time::now() + after_seconds);
}
void destroy(Component& component) {
    World::current().doom(component);
}
void destroy_now(Object& object) {
    World::current().bury(object);
}

Object& build_asleep(const std::function<Object&()>& build) {
    World::current().begin_building();
    // A destructor ends the building, so that it also ends when build throws.
    struct Whole {
        ~Whole() { World::current().end_building(); }
    } whole;
    return build();
}

Object* find_object(std::string_view path) {
    const std::size_t end = path.find('/');
    const std::string_view first = path.substr(0, end);
    // If the rest of the path fails under one object, the search goes on with the next of the same
    // first name. Inactive objects are passed over at each level, unlike in Object::find.
    for (Object* object : World::current().objects()) {
        if (!object->active() || object->name() != first) continue;
        if (end == std::string_view::npos) return object;
        if (Object* found = find_from(*object, path.substr(end + 1), true)) return found;
    }
    return nullptr;
}

Object* find_tagged(std::string_view tag) {
    for (Object* object : World::current().objects())
        if (object->active() && object->tag() == tag) return object;
    return nullptr;
}

std::vector<Object*> all_tagged(std::string_view tag) {
    std::vector<Object*> found;
    for (Object* object : World::current().objects())
        if (object->active() && object->tag() == tag) found.push_back(object);
    return found;
}

void visit_components(const std::function<bool(Component&)>& visit) {
    const auto& components = World::current().components();
    // The count is fixed first, so components that a visit adds at the end aren't visited;
    // indices, unlike iterators, stay good when the list grows.
    const std::size_t count = components.size();
    // A component's own switch isn't asked, so disabled ones on active objects are visited too.
    // The first visit that returns false ends the round.
    for (std::size_t i = 0; i < count; ++i)
        if (components[i]->life()->alive && components[i]->object().active() && !visit(*components[i]))
            return;
}

}  // namespace vt
