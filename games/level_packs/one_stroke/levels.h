#pragma once

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/transform.h"
#include "engine/storage/record.h"

namespace vt::one_stroke {

/// One edge of a figure. It runs the way in which the solution first crosses it.
struct OneLine_Ways {
    int startingGridPosition = 0;
    int endGridPositon = 0;
    int solutionPosition = 0;  // the step of the solution that first crosses it, from 1
    int pathTag = 1;           // how often it is to be crossed
    int direction = 1;         // 1: both ways; 2: only from the first end to the other
    std::string
        solutions;  // of one crossed several times: "2_s,5_o", each step and whether it runs the other way

    bool one_way() const { return direction > 1; }
    bool repeated() const { return pathTag > 1; }
};
BOOST_DESCRIBE_STRUCT(OneLine_Ways, (),
                      (startingGridPosition, endGridPositon, solutionPosition, pathTag, direction, solutions))

/// A level's text: a JSON object for each edge, joined by "=". Throws level_packs::LevelTextError where it is
/// none.
std::vector<OneLine_Ways> read_ways(const std::string& file, std::string_view text);
std::string write_ways(const std::vector<OneLine_Ways>& ways);

/// The edges of a solution that is given stroke by stroke: those that lie on one another become one to be
/// crossed several times.
std::vector<OneLine_Ways> join_strokes(const std::vector<OneLine_Ways>& strokes);

/// One step of a solution, from dot to dot.
struct Step {
    int number = 0;  // from 1
    int from = 0;
    int to = 0;
};
/// The steps that cross an edge.
std::vector<Step> steps_of(const OneLine_Ways& way);
/// All steps of a level in their order.
std::vector<Step> solution(const std::vector<OneLine_Ways>& ways);
/// How many passes begin or end at each dot. Where some have an odd number, a stroke can only begin at one of
/// these.
std::map<int, int> passes_at_dots(const std::vector<OneLine_Ways>& ways);

/// Where the numbered positions of the grid lie: ten in a row, those divisible by ten leftmost.
class OneLine_GridManager {
  public:
    static const OneLine_GridManager& GetGridManger();
    vec3 GetPosForGrid(int gridNum) const;
};

/// What both scenes know of the levels; the choice lives as long as the process.
struct OneLine_LevelData {
    static constexpr int worlds = 12;
    static constexpr int totalLevelsPerWorld = 50;
    static constexpr int prvLevelToCrossToUnLock = 30;
    static constexpr std::array<const char*, worlds> worldNames = {
        "初出茅庐", "略知一二", "粗通皮毛", "小有成就", "登堂入室", "驾轻就熟",
        "青出於蓝", "融会贯通", "炉火纯青", "出类拔萃", "技冠群雄", "出神入化"};
    /// Hints that the first win of a hint level brings, by world.
    static constexpr std::array<int, worlds> hintGainForWorld = {3, 5, 7, 19, 21, 25, 25, 25, 25, 25, 25, 25};
    static constexpr std::array<int, 4> hintLevel = {16, 28, 36, 42};

    static inline int worldSelected = 1;
    static inline int levelSelected = 1;

    static bool isLevelIsHintLevel(int worldNumber, int level);
    static const char* name(int world) { return worldNames.at(static_cast<std::size_t>(world - 1)); }
    /// The edges of a level; none and a log line when its text is missing or damaged.
    static std::vector<OneLine_Ways> load(int world, int level);
};

}  // namespace vt::one_stroke
