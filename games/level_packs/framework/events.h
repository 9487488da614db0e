#pragma once

#include <any>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "games/level_packs/framework/singleton.h"

namespace vt::level_packs {

/// What events and popups carry: texts as std::string, numbers as int, records that last by pointer.
using Data = std::vector<std::any>;

/// One item of it; null where there is none or it has another type.
template <class T>
const T* data_at(const Data& data, std::size_t index) {
    return index < data.size() ? std::any_cast<T>(&data[index]) : nullptr;
}

/// Hears events. Copies are the same handler, so keep one to take it off the bus again.
class EventHandler {
  public:
    using Call = std::function<void(const std::string& eventId, const Data& data)>;

    template <class Action>
    requires(!std::is_same_v<Action, EventHandler>) && std::is_constructible_v<Call, Action> EventHandler(
                                                           Action action)
        : call_(std::make_shared<const Call>(std::move(action))) {}
    void operator()(const std::string& eventId, const Data& data) const { (*call_)(eventId, data); }
    friend bool operator==(const EventHandler&, const EventHandler&) = default;

  private:
    std::shared_ptr<const Call> call_;
};

/// The events that a bus takes, and for each the exact types of its data.
using EventDataTypes = std::map<std::string, std::vector<std::type_index>, std::less<>>;

/// Brings events from one part of a game to the others. What is sent before its first frame waits for that,
/// unless nobody has registered for it: then it is lost.
class EventBus : public Component {
  public:
    /// Everybody else registers here while waking.
    static constexpr int run_order = -400;

    void RegisterEventHandler(const std::string& eventId, EventHandler eventHandler);
    void UnRegisterEventHandler(const std::string& eventId, const EventHandler& eventHandler);
    void SendEvent(const std::string& eventId, Data data = {});

    void on_frame() override;

  protected:
    void on_waking() override;
    /// One table for the whole class.
    virtual const EventDataTypes& GetEventDataTypes() const = 0;

  private:
    struct EarlyEvent {
        std::string eventId;
        Data data;
    };

    bool Check(const std::string& eventId, const Data& data) const;

    const EventDataTypes* eventDataTypes = nullptr;
    std::map<std::string, std::vector<EventHandler>> eventHandlers;
    std::vector<EarlyEvent> earlyEvents;
    bool updateLoopStarted = false;
};

template <class T>
class ShuntboxEventManager : public ShuntboxSingletonComponent<T, EventBus> {};
template <class T>
class LinePuzzleGame_EventManager : public LinePuzzleGame_SingletonComponent<T, EventBus> {};

}  // namespace vt::level_packs
