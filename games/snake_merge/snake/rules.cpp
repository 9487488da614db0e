/*
 * Holds the tables that tie the score to what comes onto the track, and the functions that draw
 * from them. The functions take the table as an argument and keep nothing between calls, so a
 * result depends on table, score and chance alone.
 */
#include "games/snake_merge/snake/rules.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "engine/scene/random.h"

namespace vt::snake {

const std::vector<K_V_BlockConfig>& listBlockConfig() {
    using enum K_V_BlockType;
    static const std::vector<K_V_BlockConfig> list{
        {0, EASY, 1, 3}, {30, NORMAL, 2, 5}, {80, MEDIUM, 3, 8}, {150, HARD, 5, 12}, {250, EVIL, 8, 18}};
    return list;
}

const std::vector<K_V_BodyPartAdderConfig>& listBodyPartAdderConfig() {
    static const std::vector<K_V_BodyPartAdderConfig> list{{0, 2, 5}};
    return list;
}

const std::vector<K_V_FadingTextConfig>& listFadingTextConfig() {
    using enum K_V_BlockType;
    static const std::vector<K_V_FadingTextConfig> list{
        {EASY, Color::hex(0xffffff), {"好!", "不错!", "加油!"}},
        {NORMAL, Color::hex(0xfff3b0), {"漂亮!", "真棒!", "很好!"}},
        {MEDIUM, Color::hex(0xffe08a), {"厉害!", "太棒了!", "精彩!"}},
        {HARD, Color::hex(0xffd0a8), {"惊人!", "超强!", "了不起!"}},
        {EVIL, Color::hex(0xf3d2ff), {"传奇!", "无敌!", "难以置信!"}}};
    return list;
}

// Kinds that have been reached stay in the draw: at 100 points EASY, NORMAL and MEDIUM come
// equally often. The list needs an entry that starts at or below the score, or there is nothing to
// pick from.
K_V_BlockType RandomAvailableBlockType(const std::vector<K_V_BlockConfig>& list, int score) {
    std::vector<K_V_BlockType> available;
    for (const K_V_BlockConfig& each : list)
        if (each.minScoreToCreate <= score) available.push_back(each.blockType);
    return Random::pick(available);
}

int GetBlockNumber(const std::vector<K_V_BlockConfig>& list, K_V_BlockType type) {
    for (const K_V_BlockConfig& each : list)
        if (each.blockType == type) return Random::range(each.minBlockNumber, each.maxBlockNumber);
    return 1;
}

// The lower bound is the first entry's, so the list must not be empty; the upper one is the
// largest that the score has reached. With {0, 2, 5} that gives 2 to 4.
int GetRandomBodyPartNumber(const std::vector<K_V_BodyPartAdderConfig>& list, int score) {
    int bound = 0;
    for (const K_V_BodyPartAdderConfig& each : list)
        if (each.minScoreToCreate <= score) bound = std::max(bound, each.maxBodyPartNumber);
    return Random::range(list.front().minBodyPartNumber, bound);
}

int Ramp::at(int score) const {
    // The division drops the rest, so the value goes up in steps: 59 points count as one step, 60
    // as two.
    return std::min(minimum + score / score_step * increase, maximum);
}

std::string K_V_Utilities::FloatToMeters(float distance) {
    char text[32];
    // The unit is chosen before rounding, so 999.6 is still written as "1000 M".
    if (distance < 1000)
        std::snprintf(text, sizeof text, "%d M", static_cast<int>(std::nearbyint(distance)));
    else
        std::snprintf(text, sizeof text, "%.2f KM", static_cast<double>(distance) / 1000);
    return text;
}

std::string K_V_Utilities::SecondsToTimeFormat(double seconds) {
    const int whole = static_cast<int>(seconds);
    const int rest = static_cast<int>(std::nearbyint(std::fmod(seconds, 60)));
    return std::to_string(whole / 3600) + ":" + std::to_string(whole % 3600 / 60) + ":" +
           std::to_string(rest);
}

}  // namespace vt::snake
