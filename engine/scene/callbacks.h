#pragma once

#include <functional>
#include <utility>
#include <vector>

namespace vt {

/// Callbacks that are called in the order in which they were added:
///
///     animation.OnAnimationFinished += [this](Object&) { show(); };
///     animation.OnAnimationFinished = nullptr;
template <class... Arguments>
class Callbacks {
  public:
    using Callback = std::function<void(Arguments...)>;

    Callbacks() = default;
    Callbacks& operator=(std::nullptr_t) {
        callbacks_.clear();
        return *this;
    }
    /// Takes the place of all.
    template <class Action>
    requires std::is_constructible_v<Callback, Action> Callbacks& operator=(Action action) {
        callbacks_.clear();
        return *this += std::move(action);
    }
    Callbacks& operator+=(Callback callback) {
        if (callback) callbacks_.push_back(std::move(callback));
        return *this;
    }

    explicit operator bool() const { return !callbacks_.empty(); }
    /// Those that are there now: a callback may change the list, or end its owner.
    void operator()(Arguments... arguments) const {
        const std::vector<Callback> callbacks = callbacks_;
        for (const Callback& callback : callbacks) callback(arguments...);
    }

  private:
    std::vector<Callback> callbacks_;
};

}  // namespace vt
