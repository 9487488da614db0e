#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/draw/color.h"
#include "engine/scene/object.h"

namespace vt {

/// Objects that are used again and again: hands out one that is free, and makes another when none is. An
/// object is free while it is switched off:
///
///     Pool coins_{make_coin, &object()};
///     Object& coin = coins_.take({3, 2, 0});
///     coin.set_active(false);  // gives it back
///
/// It comes as new: with the turns, sizes, tints and switches that it and all below it were made with, and
/// nothing runs on that was begun in its life before. All else that a game has changed, its component sets
/// anew in on_enabled.
class Pool {
  public:
    using Make = std::function<Object&()>;

    Pool() = default;
    /// Makes `ready` of them at once.
    explicit Pool(Make make, Object* parent = nullptr, int ready = 0);

    /// One that stands at that place in the world and is switched on. `set_up` changes it before it wakes.
    Object& take(vec3 place, const std::function<void(Object&)>& set_up = {});
    /// All that are out, in the order of their making; the list is good until it is asked for again.
    const std::vector<Object*>& taken() const;
    /// Takes all of them back.
    void free_all();

  private:
    /// How a part of an object was made.
    struct Part {
        Ref<Object> object;
        quat rotation;
        vec3 position;
        vec3 scale;
        bool active;
        Color tint;
        std::vector<std::pair<Ref<Component>, bool>> components;  // and whether they were enabled
    };
    using Parts = std::vector<Part>;  // the object itself first

    Parts& add();
    static void remember(Object& object, Parts& parts);
    static void renew(const Parts& parts);

    Make make_;
    Ref<Object> parent_;
    std::vector<Parts> all_;
    mutable std::vector<Object*> taken_;
};

}  // namespace vt
