/*
 * Keeps objects made by a template and hands them out again instead of making new ones. The pool's
 * data sits in a shared Inner, so copies of a pool see the same items, and each item points back
 * to it weakly. An object goes out through GetObject, which makes one only when none is free, and
 * comes back through ReturnObjectToPool, which ends its animations, hides it and puts it below the
 * pool's parent.
 */
#include "games/level_packs/framework/object_pool.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/ui/make_part.h"
#include "games/level_packs/framework/ui_animation.h"

namespace vt::level_packs {

struct ObjectPool::Inner {
    ObjectTemplate objectTemplate;
    std::vector<Ref<ShuntboxObjectPoolItem>> poolItems;
    Ref<Object> parent;
    PoolBehaviour poolBehaviour;
};

ObjectPool::ObjectPool(ObjectTemplate objectTemplate, int initialSize, Object& parent,
                       PoolBehaviour poolBehaviour)
    : inner(std::make_shared<Inner>(Inner{std::move(objectTemplate), {}, parent, poolBehaviour})) {
    for (int i = 0; i < initialSize; ++i) make();
}

// The new item is listed and then returned at once, so it starts out hidden and free like a used
// one. GetObject shows it afterwards; the constructor leaves it waiting.
ShuntboxObjectPoolItem& ObjectPool::make() {
    Object& object = inner->objectTemplate(*inner->parent);
    auto& item = object.add<ShuntboxObjectPoolItem>();
    item.pool = inner;
    if (inner->poolBehaviour == PoolBehaviour::OpacityGroup) {
        Group* group = object.get<Group>();
        item.canvasGroup = group ? *group : object.add<Group>();
    }
    inner->poolItems.emplace_back(item);
    ReturnObjectToPool(item);
    return item;
}

// With a group the object stays active and only its opacity and presses change; without one it is
// switched on or off.
void ObjectPool::show(ShuntboxObjectPoolItem& item, bool shown) {
    item.isInPool = !shown;
    if (!item.canvasGroup) return item.object().set_active(shown);
    item.canvasGroup->opacity = shown ? 1 : 0;
    item.canvasGroup->takes_presses = shown;
}

void ObjectPool::ReturnObjectToPool(ShuntboxObjectPoolItem& poolItem) {
    // One that is still on its way would go on when it is used again.
    UIAnimation::DestroyAllAnimations(poolItem.object());
    poolItem.object().set_parent(inner->parent.get(), false);
    show(poolItem, false);
}

Object& ObjectPool::GetObject() {
    bool instantiated;
    return GetObject(instantiated);
}

Object& ObjectPool::GetObject(bool& instantiated) {
    // Entries whose Ref is empty are skipped, not removed. The first free item wins, so the same
    // few objects tend to be used again.
    const auto free = std::find_if(inner->poolItems.begin(), inner->poolItems.end(),
                                   [](const auto& item) { return item && item->isInPool; });
    instantiated = free == inner->poolItems.end();
    ShuntboxObjectPoolItem& item = instantiated ? make() : **free;
    show(item, true);
    return item.object();
}

Object& ObjectPool::GetObject(Object& parent) {
    bool instantiated;
    return GetObject(parent, instantiated);
}

Object& ObjectPool::GetObject(Object& parent, bool& instantiated) {
    Object& object = GetObject(instantiated);
    object.set_parent(&parent, false);
    return object;
}

void ObjectPool::ReturnObjectToPool(Object& object) {
    auto* item = object.get<ShuntboxObjectPoolItem>();
    // A temporary handle on the item's own pool, which lets a static call reach the member
    // function. It stays empty if the object has no item or if the last copy of its pool is gone.
    ObjectPool pool;
    if (item) pool.inner = item->pool.lock();
    if (pool.inner)
        pool.ReturnObjectToPool(*item);
    else
        log_warning("[ObjectPool] " + object.name() + " belongs to no pool");
}

// Items that already wait are returned once more, which leaves them waiting. A default-constructed
// pool has nothing to return.
void ObjectPool::ReturnAllObjectsToPool() {
    if (!inner) return;
    for (const auto& item : inner->poolItems)
        if (item) ReturnObjectToPool(*item);
}

Object& ObjectPool::CreatePoolContainer(Object& containerParent, const std::string& name) {
    return ui::make<Rect>(containerParent, name).hidden().object();
}

// Going backwards matters because a returned child leaves this parent: going forwards, the
// children behind it would move down one index and be skipped.
void ShuntboxObjectPool::ReturnChildObjectsToPool(Object& parentObject) {
    for (int i = parentObject.child_count() - 1; i >= 0; --i) ReturnObjectToPool(parentObject.child(i));
}

}  // namespace vt::level_packs
