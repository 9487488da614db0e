#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "games/arcade/lane_runner/items.h"
#include "games/arcade/lane_runner/patterns.h"
#include "hub/singleton.h"

namespace vt::lane_runner {

/// Lays the track: four floors in a row, each with a pattern of items. As the runner goes on, the last one
/// becomes the first. All objects are made beforehand, one a frame.
class Parkour_PatternSystem : public MonoSingleton<Parkour_PatternSystem> {
  public:
    using Template = std::function<Object&()>;
    std::vector<Template> item_Pref;  // in the order of their type numbers
    Template floor_Pref;
    std::vector<SetItem> patternItem;

    bool loadingComplete = false;
    float loadingPercent = 0;

    void on_started() override { run(load()); }
    void on_frame() override;

  private:
    struct QueueFloor {
        Ref<Object> floorObj;
        std::vector<Ref<EndlessRunItem>> getItem;  // what was put on it
    };

    Sequence load();
    Sequence SetPosStarter();
    /// How many items of each type are needed at most.
    std::vector<int> CalAmountItem() const;
    EndlessRunItem& make_item(int type, int number);
    void SetPosFloor();
    void AddBuildingToFloor(QueueFloor& floor);
    void SetPosItem(QueueFloor& floor, const Cell& cell, vec3 place);
    void ReturnItemWithType(EndlessRunItem& item);

    std::vector<std::deque<Ref<EndlessRunItem>>> item_Type_Script;  // by type, those that wait
    std::deque<QueueFloor> queneFloor;                              // the one furthest behind first
    float posFloorLast = 0;                                         // where the next floor goes
    float nextPos = 0;                                              // where the runner has it laid
};

}  // namespace vt::lane_runner
