#pragma once

#include "engine/scene/object.h"
#include "games/arcade_template/template/variant.h"

namespace vt::arcade_template {

/// Base of the managers. A scene has one of each, on an object of its own. What isn't of this frame takes
/// SingletonComponent (games/common/singleton_component.h).
template <class T, InstanceRule rule>
class Manager : public Component {
  public:
    static inline Ref<T> Instance;

  protected:
    void on_waking() override {
        if (Instance && rule == InstanceRule::first_wins) return destroy(object());
        if (Instance && rule == InstanceRule::replace_older) destroy_now(Instance->object());
        Instance = static_cast<T*>(this);
    }
};

}  // namespace vt::arcade_template
