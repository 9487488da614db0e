#pragma once

#include <functional>
#include <utility>
#include <vector>

#include "engine/scene/component.h"

namespace vt {

/// Tells components that something has happened. It may outlive them, and so stand in a static field: each
/// hears it while it is active, and is forgotten when it is gone. (The drift car's, in
/// games/arcade/framework/event.h, has the opposite rules.)
///
///     static inline Event<int> ScoreUpdated;
///     ScoreUpdated.tell(*this, [this](int score) { show(score); });
///     ScoreUpdated(3);
template <class... Arguments>
class Event {
  public:
    using Call = std::function<void(Arguments...)>;

    void tell(Component& listener, Call call) {
        std::erase_if(listeners_, [](const Listener& each) { return !each.component; });
        listeners_.push_back({listener, std::move(call)});
    }
    /// In the order in which they asked for it.
    void operator()(Arguments... arguments) const {
        const std::vector<Listener> listeners = listeners_;  // a listener may end, or begin, another
        for (const Listener& each : listeners)
            if (each.component && each.component->active()) each.call(arguments...);
    }

  private:
    struct Listener {
        Ref<Component> component;
        Call call;
    };
    std::vector<Listener> listeners_;
};

}  // namespace vt
