/*
 * Keeps an endless road going with a fixed stock of floors and items. Loading fills a queue of
 * waiting items for each type and a queue of floors, then lays the floors out in a row. From then
 * on, whenever the runner has passed another floor length, the rearmost floor gives its items
 * back, moves to the far end and is filled from a random pattern. Floors and items are reused, not
 * destroyed.
 */
#include "games/arcade/lane_runner/track.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/scene/random.h"
#include "games/arcade/lane_runner/controller.h"
#include "games/arcade/lane_runner/models.h"

namespace vt::lane_runner {
namespace {

constexpr int amountFloorSpawn = 4;
constexpr float lane_step = 0.9f;

}  // namespace

// Enough for the worst case, in which every floor carries the pattern richest in that type, plus
// one spare: at most 12 coins in a pattern make 4 * 12 + 1 = 49.
std::vector<int> Parkour_PatternSystem::CalAmountItem() const {
    std::vector<int> most(item_Pref.size(), 0);
    for (const SetItem& pattern : patternItem) {
        std::vector<int> count(most.size(), 0);
        for (const auto& lane : pattern.lanes)
            for (const Cell& cell : lane)
                if (cell.type > 0) ++count.at(cell.type - 1);
        for (std::size_t type = 0; type < most.size(); ++type) most[type] = std::max(most[type], count[type]);
    }
    for (int& amount : most) amount = amountFloorSpawn * amount + 1;
    return most;
}

Sequence Parkour_PatternSystem::load() {
    loadingPercent = 3;
    const std::vector<int> amountItemSpawn = CalAmountItem();
    co_await next_frame();
    loadingPercent = 5;
    co_await next_frame();
    loadingPercent = 30;
    // Must come before the first ReturnItemWithType, which indexes without a check.
    item_Type_Script.resize(item_Pref.size());
    for (std::size_t type = 0; type < item_Pref.size(); ++type, co_await next_frame())
        for (int i = 0; i < amountItemSpawn[type]; ++i, co_await next_frame())
            ReturnItemWithType(make_item(static_cast<int>(type), i));
    loadingPercent = 70;
    for (int i = 0; i < amountFloorSpawn; ++i, co_await next_frame()) {
        Object& floor = floor_Pref();
        floor.set_name("Floor[" + std::to_string(i) + "]");
        floor.set_active(false);
        queneFloor.push_back({floor, {}});
    }
    loadingPercent = 100;
    co_await SetPosStarter();
}

EndlessRunItem& Parkour_PatternSystem::make_item(int type, int number) {
    Object& object = item_Pref.at(type)();
    object.set_name("Item[" + std::to_string(type) + "][" + std::to_string(number) + "]");
    EndlessRunItem& item = object.need<EndlessRunItem>();
    // Counted from 1, as Cell::type is; ReturnItemWithType takes the one off again.
    item.itemID = type + 1;
    return item;
}

Sequence Parkour_PatternSystem::SetPosStarter() {
    // The start piece lies at 0, so the floors go to 32, 64, 96 and 128. The first one moves when
    // the runner reaches 64, well past its last items at 47.
    posFloorLast = floor_length;
    for (int i = 0; i < amountFloorSpawn; ++i, co_await next_frame()) SetPosFloor();
    nextPos = 2 * floor_length;
    co_await seconds(1);
    loadingComplete = true;
}

void Parkour_PatternSystem::on_frame() {
    if (!loadingComplete || !Controller::Instance) return;
    if (Controller::Instance->transform().position().z < nextPos) return;
    nextPos += floor_length;
    SetPosFloor();
}

void Parkour_PatternSystem::SetPosFloor() {
    QueueFloor floor = std::move(queneFloor.front());
    queneFloor.pop_front();
    // Returned before the floor is filled again, so the new pattern can use these same items.
    for (const Ref<EndlessRunItem>& item : std::exchange(floor.getItem, {})) ReturnItemWithType(*item);
    floor.floorObj->transform().set_position({0, 0, posFloorLast});
    floor.floorObj->set_active(true);
    AddBuildingToFloor(floor);
    posFloorLast += floor_length;
    queneFloor.push_back(std::move(floor));
}

void Parkour_PatternSystem::AddBuildingToFloor(QueueFloor& floor) {
    // Lanes 0 to 4 lie at x -1.8 to 1.8. Row 30 lands at z -15, the near end, and row 0 at 15.
    const SetItem& pattern = Random::pick(patternItem);
    for (int lane = 0; lane < lane_count; ++lane)
        for (int row = 0; row < row_count; ++row)
            if (const Cell& cell = pattern.lanes[lane][row]; cell.type > 0)
                SetPosItem(floor, cell,
                           {lane_step * static_cast<float>(lane - lane_count / 2), cell.height,
                            static_cast<float>(row_count / 2 - row)});
}

void Parkour_PatternSystem::SetPosItem(QueueFloor& floor, const Cell& cell, vec3 place) {
    auto& waiting = item_Type_Script.at(cell.type - 1);
    // With none waiting, the cell stays empty.
    if (waiting.empty()) return;
    EndlessRunItem& item = *waiting.front();
    waiting.pop_front();
    floor.getItem.emplace_back(item);
    // The parent comes first, since the place is relative to the floor.
    item.object().set_parent(floor.floorObj.get());
    item.transform().set_local_position(place);
    item.object().set_active(true);
}

void Parkour_PatternSystem::ReturnItemWithType(EndlessRunItem& item) {
    item.object().set_active(false);
    item_Type_Script[static_cast<std::size_t>(item.itemID) - 1].emplace_back(item);
}

}  // namespace vt::lane_runner
