/*
 * Names the events that the parts of the game exchange and states which data each one carries. A
 * new event needs both a name and an entry in the table of types.
 */
#pragma once

#include "games/level_packs/connect_dots/levels.h"
#include "games/level_packs/framework/events.h"

namespace vt::connect_dots {

/// What the parts of the game tell each other.
class LinePuzzleGame_GameEventManager
    : public level_packs::LinePuzzleGame_EventManager<LinePuzzleGame_GameEventManager> {
  public:
    static constexpr const char* EventId_BundleSelected = "BundleSelected";              // const BundleInfo*
    static constexpr const char* EventId_PackSelected = "PackSelected";                  // PackInfo*
    static constexpr const char* EventId_ActiveLevelCompleted = "ActiveLevelCompleted";  // int: the moves
    static constexpr const char* EventId_LevelStarted = "LevelStarted";
    static constexpr const char* EventId_StarsIncreased = "StarsIncreased";

  protected:
    const level_packs::EventDataTypes& GetEventDataTypes() const override {
        // Built at the first call and kept, so the returned reference stays valid. typeid tells
        // const BundleInfo* from BundleInfo*, so the const is part of what a sender has to match.
        static const level_packs::EventDataTypes types = {
            {EventId_BundleSelected, {typeid(const BundleInfo*)}},
            {EventId_PackSelected, {typeid(PackInfo*)}},
            {EventId_ActiveLevelCompleted, {typeid(int)}},
            {EventId_LevelStarted, {}},
            {EventId_StarsIncreased, {}}};
        return types;
    }
};

}  // namespace vt::connect_dots
