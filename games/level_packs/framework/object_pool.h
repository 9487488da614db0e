#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/object.h"
#include "engine/ui/part.h"

namespace vt::level_packs {

/// Makes an object below a parent.
using ObjectTemplate = std::function<Object&(Object& parent)>;

class ShuntboxObjectPoolItem;

/// Objects that are used again and again. Copies are the same pool:
///
///     pool_ = ObjectPool(make_block, 2, ObjectPool::CreatePoolContainer(object(), "block_pool"));
///     Block& block = pool_.GetObject<Block>(board);
///     ObjectPool::ReturnObjectToPool(block.object());
class ObjectPool {
  public:
    /// How one that waits is hidden: switched off, or awake but neither seen nor pressed.
    enum class PoolBehaviour { SceneObject, OpacityGroup };

    ObjectPool() = default;
    ObjectPool(ObjectTemplate objectTemplate, int initialSize, Object& parent,
               PoolBehaviour poolBehaviour = PoolBehaviour::SceneObject);

    Object& GetObject();
    /// `instantiated`: whether it was made for this call.
    Object& GetObject(bool& instantiated);
    Object& GetObject(Object& parent);
    Object& GetObject(Object& parent, bool& instantiated);
    template <class T, class... Arguments>
    T& GetObject(Arguments&... arguments) {
        return GetObject(arguments...).template need<T>();
    }

    /// Ends its animations.
    void ReturnObjectToPool(ShuntboxObjectPoolItem& poolItem);
    /// To whatever pool made it.
    static void ReturnObjectToPool(Object& object);
    void ReturnAllObjectsToPool();
    /// A switched-off object to keep those that wait.
    static Object& CreatePoolContainer(Object& containerParent, const std::string& name = "pool_container");

  private:
    friend class ShuntboxObjectPoolItem;
    struct Inner;
    ShuntboxObjectPoolItem& make();
    void show(ShuntboxObjectPoolItem& item, bool shown);

    std::shared_ptr<Inner> inner;
};

/// Marks an object that a pool has made.
class ShuntboxObjectPoolItem : public Component {
  public:
    bool isInPool = false;
    std::weak_ptr<ObjectPool::Inner> pool;
    Ref<Group> canvasGroup;
};

class ShuntboxObjectPool : public ObjectPool {
  public:
    using ObjectPool::ObjectPool;
    /// The last child first.
    static void ReturnChildObjectsToPool(Object& parentObject);
};

using LinePuzzleGame_ObjectPool = ObjectPool;
using LinePuzzleGame_PoolObject = ShuntboxObjectPoolItem;

}  // namespace vt::level_packs
