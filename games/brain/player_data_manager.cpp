/*
 * Stores progress in Preferences as two entries for each level: its stars, and "yes" or "no" for
 * open. Reading and writing both go through find_keys, which turns a task's name and a level into
 * the entries' keys or logs why it can't. InitPlayerData fills in the starting values once.
 */
#include "games/brain/player_data_manager.h"

#include <optional>
#include <string>

#include "engine/platform/log.h"
#include "engine/storage/preferences.h"
#include "games/brain/tasks/tasks.h"

namespace vt::brain {
namespace {

constexpr const char* initialized = "PrimaryInitializationCompleted";

struct Keys {
    std::string points;
    std::string availability;
};

// For a stem "Sum" and level 3 the keys are "Key_Sum.Level_3_TotalPoints" and
// "Key_Sum.Level_3_Availability". Changing the pattern would orphan saved progress.
Keys keys_of(const Task& task, int level) {
    const std::string stem = "Key_" + std::string(task.stem) + ".Level_" + std::to_string(level);
    return {stem + "_TotalPoints", stem + "_Availability"};
}

std::optional<Keys> find_keys(std::string_view operation, std::string_view name, int level) {
    const Task* task = find_task(name);
    if (!task) {
        log_error(std::string(operation) + ": Incorrect game name");
        return std::nullopt;
    }
    if (level < 1 || level > task->levels_with_keys) {
        log_error("Incorrect " + std::string(task->stem) + " level number");
        return std::nullopt;
    }
    return keys_of(*task, level);
}

}  // namespace

BrainGamesPlayerDataManager::Level BrainGamesPlayerDataManager::GetGamesData(std::string_view gameName,
                                                                             int levelNumber) {
    const auto keys = find_keys("GetGamesData", gameName, levelNumber);
    // An unknown task or level reads as locked, without stars.
    if (!keys) return {};
    return {Preferences::text(keys->availability, "no") == "yes", Preferences::integer(keys->points)};
}

void BrainGamesPlayerDataManager::SetPointsPerLevel(std::string_view gameName, int levelNumber, int points) {
    const auto keys = find_keys("SetPointsPerLevel", gameName, levelNumber);
    // An equal or lower result writes nothing.
    if (keys && points > Preferences::integer(keys->points)) Preferences::set(keys->points, points);
}

void BrainGamesPlayerDataManager::SetLevelOpening(std::string_view gameName, int levelNumber) {
    const auto keys = find_keys("SetLevelOpening", gameName, levelNumber);
    if (keys) Preferences::set(keys->availability, "yes");
}

void BrainGamesPlayerDataManager::InitPlayerData() {
    if (Preferences::text(initialized, "no") != "no") return;
    Preferences::set("fxEnable", 1);
    Preferences::set("musicEnable", 1);
    for (const Task& task : tasks())
        for (int level = 1; level <= task.levels_with_keys; ++level) {
            const Keys keys = keys_of(task, level);
            Preferences::set(keys.points, 0);
            Preferences::set(keys.availability, level == 1 ? "yes" : "no");
        }
    // Written last, so that a setup broken off earlier is done again at the next call.
    Preferences::set(initialized, "yes");
}

}  // namespace vt::brain
