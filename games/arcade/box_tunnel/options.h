#pragma once

#include <string_view>

namespace vt::box_tunnel {

/// What the game keeps in the preferences; switches are 1 and 0.
namespace zr_KeyMasters {

inline constexpr const char* GameMode = "QK-TR-GameMode";
inline constexpr const char* Quality = "QK-TR-Quality";  // 1: low
inline constexpr const char* Sound = "QK-RT-Sound";
inline constexpr const char* Volume = "QK-TR-Volume";
inline constexpr const char* BestScore = "QK-RT-BestScore";
inline constexpr const char* LastScore = "QK-RT-LastScore";
inline constexpr const char* BestScoreProgresive = "QK-RT-BestScore-Progresive";
inline constexpr const char* LastScoreProgresive = "QK-RT-LastScore-Progresive";

}  // namespace zr_KeyMasters

bool read_switch(std::string_view key, bool otherwise);
float stored_volume();

/// Lets the player's switch and volume be heard. Again and again: the host sets the volume, too.
void apply_sound();

}  // namespace vt::box_tunnel
