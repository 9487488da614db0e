#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/scene/component.h"

namespace vt {

/// A thing in a scene: a name, a place, children and components. Made with Object::make or by a template.
class Object final : public Managed {
  public:
    /// A new object, active, at the end of the parent's children (or of the scene's roots).
    static Object& make(std::string name, Object* parent = nullptr);
    static Object& make(std::string name, Object& parent) { return make(std::move(name), &parent); }
    ~Object() override;

    const std::string& name() const { return name_; }
    void set_name(std::string name) { name_ = std::move(name); }
    const std::string& tag() const { return tag_; }
    void set_tag(std::string tag) { tag_ = std::move(tag); }
    /// 0 to 31; cameras, lights and rays choose by it. See engine/scene/layers.h for the named ones.
    int layer() const { return layer_; }
    void set_layer(int layer) { layer_ = layer; }
    void set_layer_of_all(int layer);
    /// The names from the root down, joined with "/".
    std::string path() const;

    /// Its own switch, and whether it and all its ancestors are switched on.
    bool active_self() const { return active_self_; }
    bool active() const { return active_; }
    void set_active(bool active);

    Transform& transform() { return transform_; }
    const Transform& transform() const { return transform_; }

    Object* parent() const { return parent_; }
    /// Moves it below another parent (null: a root); it keeps its place in the world unless told otherwise.
    void set_parent(Object* parent, bool keep_place = true);
    int child_count() const { return static_cast<int>(children_.size()); }
    Object& child(int index) const;
    /// A child by name or by path ("Left/Text"), inactive ones too; null when there is none.
    Object* find(std::string_view path) const;
    /// The same, and a NoneError with a log line when there is none.
    Object& at(std::string_view path) const;
    int index_in_parent() const;
    void set_index_in_parent(int index);
    void bring_to_front() { set_index_in_parent(-1); }
    const std::vector<std::unique_ptr<Object>>& children() const { return children_; }

    /// Adds a component. `set_up` fills its fields before anything of it runs.
    template <class T>
    T& add(const std::function<void(T&)>& set_up) {
        auto owned = std::make_unique<T>();
        T& component = *owned;
        adopt(std::move(owned), T::run_order, wanted_callbacks<T>());
        if (set_up) set_up(component);
        wake(component);
        return component;
    }
    template <class T>
    T& add() {
        return add<T>(std::function<void(T&)>());
    }

    /// The first component of that type (a base class will do), or null.
    template <class T>
    T* get() const {
        for (const auto& component : components_)
            if (auto* match = dynamic_cast<T*>(component.get())) return match;
        return nullptr;
    }
    /// The same, and a NoneError with a log line when there is none.
    template <class T>
    T& need() const {
        if (T* match = get<T>()) return *match;
        missing(typeid(T));
    }
    template <class T>
    T* get_in_parents() const {
        for (const Object* object = this; object; object = object->parent_)
            if (T* match = object->get<T>()) return match;
        return nullptr;
    }
    template <class T>
    T* get_in_children(bool inactive_too = false) const {
        if (!active_ && !inactive_too) return nullptr;
        if (T* match = get<T>()) return match;
        for (const auto& child : children_)
            if (T* match = child->get_in_children<T>(inactive_too)) return match;
        return nullptr;
    }
    /// All components of that type in this object and below, depth first.
    template <class T>
    std::vector<T*> all_in_children(bool inactive_too = false) const {
        std::vector<T*> found;
        collect(found, inactive_too);
        return found;
    }
    const std::vector<std::unique_ptr<Component>>& components() const { return components_; }

    /// Marks the root that holds it to live on when the scene is replaced.
    void survive_scenes();

    /// Whether its or an ancestor's destruction is due at this frame's end: it steps and touches no more.
    bool doomed() const { return doomed_ || (parent_ && parent_->doomed()); }

  private:
    friend class World;
    friend class Component;
    friend class Transform;
    explicit Object(std::string name);
    void adopt(std::unique_ptr<Component> component, int order, std::uint8_t wants);
    void wake(Component& component);
    std::unique_ptr<Object> release();
    [[noreturn]] void missing(std::string_view what) const;
    [[noreturn]] void missing(const std::type_info& component) const;
    template <class T>
    void collect(std::vector<T*>& found, bool inactive_too) const {
        if (!active_ && !inactive_too) return;
        for (const auto& component : components_)
            if (auto* match = dynamic_cast<T*>(component.get())) found.push_back(match);
        for (const auto& child : children_) child->collect(found, inactive_too);
    }

    std::string name_;
    std::string tag_;
    int layer_ = 0;
    bool active_self_ = true;
    bool active_ = false;
    bool asleep_ = false;  // still being built
    bool doomed_ = false;
    bool ending_ = false;  // its components hear that they are destroyed: it can't be moved or woken any more
    bool survives_ = false;
    Object* parent_ = nullptr;
    Transform transform_;
    std::vector<std::unique_ptr<Object>> children_;
    std::vector<std::unique_ptr<Component>> components_;
};

/// Destroys at the end of this frame: until then it stays whole, from then on every handle reads as none.
void destroy(Object& object);
void destroy(Object& object, float after_seconds);
void destroy(Component& component);
/// Destroys here and now, for the rare case that the same frame must not see it.
void destroy_now(Object& object);

/// Builds a group of objects while they sleep: all of them wake in order when `build` has returned.
Object& build_asleep(const std::function<Object&()>& build);

/// Look-ups among the active objects, in the order of their making; null when there is none.
Object* find_object(std::string_view name_or_path);
Object* find_tagged(std::string_view tag);
std::vector<Object*> all_tagged(std::string_view tag);

/// Calls `visit` for every component on an active object, in the order of their making, until it returns
/// false.
void visit_components(const std::function<bool(Component&)>& visit);

template <class T>
std::vector<T*> all_of() {
    std::vector<T*> found;
    visit_components([&](Component& component) {
        if (auto* match = dynamic_cast<T*>(&component)) found.push_back(match);
        return true;
    });
    return found;
}
template <class T>
T* first_of() {
    T* found = nullptr;
    visit_components([&](Component& component) { return (found = dynamic_cast<T*>(&component)) == nullptr; });
    return found;
}

template <class T>
T* Component::get() const {
    return object_->get<T>();
}
template <class T>
T& Component::need() const {
    return object_->need<T>();
}

}  // namespace vt
