#pragma once

#include "engine/scene/object.h"

namespace vt {

/// Base of plain process-wide objects, created on first use and never replaced.
template <class T>
class Singleton {
  public:
    static T& GetInstance() {
        static T instance;
        return instance;
    }
};

/// Base of scene components that register themselves as the instance when they are created; a later one
/// replaces the earlier. Reads as none once the registered one is destroyed. New games take
/// SingletonComponent (games/common/singleton_component.h), of which the first one stays.
template <class T>
class MonoSingleton : public Component {
  public:
    static inline Ref<T> Instance;

  protected:
    void on_waking() override { Instance = static_cast<T*>(this); }
};

}  // namespace vt
