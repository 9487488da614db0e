#pragma once

#include "engine/platform/log.h"
#include "engine/platform/type_name.h"
#include "engine/scene/object.h"

namespace vt {

/// Base of a component of which a scene has one; new code takes this one. The first one stays. `Base` is what
/// it is besides.
///
/// Its kin stand where their games expect them: `MonoSingleton` (hub/singleton.h), of which the last one
/// counts; `Manager` (games/arcade_template/template/manager.h), whose game says which one; and both
/// generations' own of the level packs (games/level_packs/framework/singleton.h), which derive from this one.
template <class T, class Base = Component>
class SingletonComponent : public Base {
  public:
    static T* Instance() {
        if (!instance)
            if (T* found = first_of<T>()) static_cast<SingletonComponent&>(*found).become_instance();
        if (!instance)
            log_warning("[SingletonComponent] Returning null instance for component of type " +
                        type_name(typeid(T)) + ".");
        return instance.get();
    }
    static bool Exists() { return static_cast<bool>(instance); }

    bool SetInstance() {
        if (instance && instance.get() != this) {
            log_warning("[SingletonComponent] Instance already set for type " + type_name(typeid(T)));
            return false;
        }
        become_instance();
        return true;
    }

  protected:
    void on_waking() override {
        Base::on_waking();
        SetInstance();
    }
    virtual void became_instance() {}
    void clear_instance() {
        if (instance.get() == this) instance = nullptr;
    }

  private:
    void become_instance() {
        instance = static_cast<T*>(this);
        became_instance();
    }

    static inline Ref<T> instance;
};

}  // namespace vt
