#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/platform/log.h"
#include "engine/scene/component.h"

namespace vt::drift_car {

/// An operation of a component, to be called with an event's arguments. Two of the same operation and
/// component are equal.
template <class... Arguments>
struct Handler {
    Ref<Component> target;
    void (*call)(Component&, Arguments...);

    bool operator==(const Handler& other) const { return target == other.target && call == other.call; }
};

template <auto operation>
struct HandlerOf;
template <class Target, class... Arguments, void (Target::*operation)(Arguments...)>
struct HandlerOf<operation> {
    static void call(Component& target, Arguments... arguments) {
        (static_cast<Target&>(target).*operation)(arguments...);
    }
    static Handler<Arguments...> on(Target& target) { return {target, call}; }
};

/// `GameStarted += handler<&Car::OnGameStarted>(*this)`.
template <auto operation, class Target>
auto handler(Target& target) {
    return HandlerOf<operation>::on(target);
}

class Cindral_IEvent {
  protected:
    explicit Cindral_IEvent(std::string name) : name_(std::move(name)) {}
    /// Only says so in the log.
    void ThrowSubscribeException() const { log_error("Event duplicate subscription detected: " + name_); }

  private:
    std::string name_;
};

/// What hidden panels and other inactive components hear, too. The one that came last hears first; who is
/// gone is forgotten. It serves the drift car alone: other games take games/common/event.h, where only active
/// components hear, in their order.
template <class... Arguments>
class Event : public Cindral_IEvent {
  public:
    using Subscriber = Handler<Arguments...>;

    explicit Event(std::string name) : Cindral_IEvent(std::move(name)) {}

    Event& operator+=(const Subscriber& subscriber) {
        std::erase_if(subscribers_, [](const Subscriber& each) { return !each.target; });
        if (std::find(subscribers_.begin(), subscribers_.end(), subscriber) != subscribers_.end())
            ThrowSubscribeException();
        subscribers_.push_back(subscriber);
        return *this;
    }
    Event& operator-=(const Subscriber& subscriber) {
        const auto found = std::find(subscribers_.begin(), subscribers_.end(), subscriber);
        if (found != subscribers_.end()) subscribers_.erase(found);
        return *this;
    }

    void Call(Arguments... arguments) const {
        // A subscriber may remove itself meanwhile.
        for (std::size_t i = subscribers_.size(); i-- > 0;) {
            if (i >= subscribers_.size()) continue;
            const Subscriber subscriber = subscribers_[i];
            if (subscriber.target) subscriber.call(*subscriber.target, arguments...);
        }
    }

  private:
    std::vector<Subscriber> subscribers_;
};

using Cindral_Event = Event<>;

}  // namespace vt::drift_car
