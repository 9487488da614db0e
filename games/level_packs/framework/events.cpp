/*
 * Checks events against a table of types and hands them to the handlers registered for their id.
 * Until the first frame SendEvent keeps them in earlyEvents; on_frame then sends them again in
 * their order, and later ones go straight to the handlers. on_waking must have set the table
 * before an event with a registered id is sent, as Check dereferences it.
 */
#include "games/level_packs/framework/events.h"

#include <algorithm>

namespace vt::level_packs {

void EventBus::on_waking() {
    eventDataTypes = &GetEventDataTypes();
}

void EventBus::RegisterEventHandler(const std::string& eventId, EventHandler eventHandler) {
    eventHandlers[eventId].push_back(std::move(eventHandler));
}

// Removes the first equal handler. The id keeps its entry even when its list becomes empty, so
// early events for it are still queued.
void EventBus::UnRegisterEventHandler(const std::string& eventId, const EventHandler& eventHandler) {
    const auto found = eventHandlers.find(eventId);
    if (found == eventHandlers.end()) return;
    auto& handlers = found->second;
    const auto first = std::find(handlers.begin(), handlers.end(), eventHandler);
    if (first != handlers.end()) handlers.erase(first);
}

void EventBus::SendEvent(const std::string& eventId, Data data) {
    const auto found = eventHandlers.find(eventId);
    if (found == eventHandlers.end() || !Check(eventId, data)) return;
    if (!updateLoopStarted) {
        earlyEvents.push_back({eventId, std::move(data)});
        return;
    }
    // By index: who registers for it meanwhile hears it, too.
    const std::vector<EventHandler>& handlers = found->second;
    for (std::size_t i = 0; i < handlers.size(); ++i) {
        // A copy, since a handler that registers another one for this event can make the vector
        // move its elements during the call.
        const EventHandler handler = handlers[i];
        handler(eventId, data);
    }
}

bool EventBus::Check(const std::string& eventId, const Data& data) const {
    const auto fault = [&eventId](const char* what) {
        log_error("[EventManager] " + std::string(what) + ", eventId: " + eventId);
        return false;
    };
    const auto found = eventDataTypes->find(eventId);
    if (found == eventDataTypes->end()) return fault("Event Id does not exists in the data types dictionary");
    const auto& types = found->second;
    if (types.size() != data.size())
        return fault("Number of data items does not match number of types the event is expecting");
    // Types must match exactly: a literal stored as const char* doesn't pass for std::string.
    for (std::size_t i = 0; i < data.size(); ++i)
        if (types[i] != data[i].type()) return fault("Mismatched data type for event");
    return true;
}

void EventBus::on_frame() {
    if (updateLoopStarted) return;
    // Set before the loop: otherwise SendEvent would append each event to earlyEvents again and
    // the loop would not end.
    updateLoopStarted = true;
    for (std::size_t i = 0; i < earlyEvents.size(); ++i) {
        const EarlyEvent event = earlyEvents[i];
        SendEvent(event.eventId, event.data);
    }
    earlyEvents.clear();
}

}  // namespace vt::level_packs
