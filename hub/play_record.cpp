/*
 * Writes the play record as JSON and supplies its time stamps.
 */
#include "hub/play_record.h"

#include "engine/scene/time.h"
#include "engine/storage/record.h"

namespace vt {

// Boost.Describe knows just the fields named here, so a new field of the struct must be added to
// this list too.
BOOST_DESCRIBE_STRUCT(GamesSaveDataConfig, (),
                      (StartGameTimeList, EndGameTimeList, RetryGameList, ScoresList, LevelNameList,
                       SkinNameList, DifficultyList))

std::string PlayerDatManager::ReadGameDate() const {
    return to_json_text(dateConfig);
}
std::string PlayerDatManager::GetTimeStamp() {
    return std::to_string(Time::utc_milliseconds());
}

}  // namespace vt
