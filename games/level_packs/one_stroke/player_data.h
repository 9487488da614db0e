#pragma once

#include <map>
#include <string>

#include "engine/scene/object.h"
#include "engine/storage/record.h"

namespace vt::one_stroke {

inline constexpr int first_hints = 12;

/// The progress file, by worlds "1" to "12".
struct PlayerDataObj {
    OrderedMap<std::string> levelcross;  // "0", and "," and its number for each level crossed
    OrderedMap<int> currentLevel;        // 1: open whatever the world before it holds
    int totalhints = first_hints;
};
BOOST_DESCRIBE_STRUCT(PlayerDataObj, (), (levelcross, currentLevel, totalhints))

/// The player's progress: the levels crossed, the worlds opened, the hints left. Each of the game's scenes
/// has one.
class OneLine_PlayerData : public Component {
  public:
    static constexpr int run_order = -1;  // it is awake before all that ask it

    static inline Ref<OneLine_PlayerData> instance;

    std::map<int, std::string> TotalLevelCrossed;
    std::map<int, int> LEVELUNLOCKED;
    int NumberOfHints = first_hints;

    void on_created() override;

    void LoadData();
    void SaveData() const;

    int LevelCrossedForOneWorld(int worldNumber) const;
    bool IsLevelCrossed(int worldNumber, int levelToWatch) const;
    /// The highest level crossed, at least 1.
    int GetLargestLevel(int worldNumber) const;
    int GetTotalLevelCrossed() const;
    void SetLevelCrossed(int worldNumber, int level);

    /// Until enough levels of the world before it are crossed.
    bool locked(int world) const;

  private:
    void take(const PlayerDataObj& data);
};

}  // namespace vt::one_stroke
