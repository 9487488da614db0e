// The growing snake: what the score brings onto the track, and how numbers are written. Plain data.
#pragma once

#include <string>
#include <vector>

#include "engine/draw/color.h"

namespace vt::snake {

enum class K_V_BlockType { EASY, NORMAL, MEDIUM, HARD, EVIL };
inline constexpr int block_types = 5;

/// From which score on blocks of a kind come, and what stands on them.
struct K_V_BlockConfig {
    int minScoreToCreate = 0;
    K_V_BlockType blockType = K_V_BlockType::EASY;
    int minBlockNumber = 1;
    int maxBlockNumber = 3;  // exclusive
};

/// The same for the "+N" things.
struct K_V_BodyPartAdderConfig {
    int minScoreToCreate = 0;
    int minBodyPartNumber = 1;  // the first entry's counts
    int maxBodyPartNumber = 3;  // exclusive
};

/// The words that rise where a block of that kind broke.
struct K_V_FadingTextConfig {
    K_V_BlockType blockType;
    Color textColor;
    std::vector<std::string> texts;
};

const std::vector<K_V_BlockConfig>& listBlockConfig();
const std::vector<K_V_BodyPartAdderConfig>& listBodyPartAdderConfig();
const std::vector<K_V_FadingTextConfig>& listFadingTextConfig();

/// One of the kinds that this score allows; a kind that is listed twice comes twice as often.
K_V_BlockType RandomAvailableBlockType(const std::vector<K_V_BlockConfig>& list, int score);
int GetBlockNumber(const std::vector<K_V_BlockConfig>& list, K_V_BlockType type);
int GetRandomBodyPartNumber(const std::vector<K_V_BodyPartAdderConfig>& list, int score);

/// A number that rises with the score up to a maximum.
struct Ramp {
    int minimum;
    int maximum;
    int score_step = 30;
    int increase = 1;

    int at(int score) const;
};
/// How many of each a tile carries at most (exclusive), and units a second.
inline constexpr Ramp adders_a_tile{2, 8}, blocks_a_tile{5, 13}, obstacles_a_tile{3, 13},
    moving_speed{12, 30};

namespace K_V_Utilities {
/// "438 M", "2.50 KM".
std::string FloatToMeters(float distance);
/// "1:2:5".
std::string SecondsToTimeFormat(double seconds);
}  // namespace K_V_Utilities

}  // namespace vt::snake
