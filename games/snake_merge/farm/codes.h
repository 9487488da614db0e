#pragma once

namespace vt::farm {

// What stands in a cell, is held or is kept, by the numbers that are stored.
inline constexpr int maxN = 10;  // plants are 1 to 10, each made from three of the one before
inline constexpr int nothing = 0;
inline constexpr int allfit = 101;
inline constexpr int bomb = 102;
inline constexpr int shove = 103;
inline constexpr int small_tomb = 200;
inline constexpr int big_tomb = 201;
inline constexpr int chest = 202;
inline constexpr int animal = 1001;

/// All pieces that there are pictures of.
inline constexpr int all_codes[] = {1,  2,      3,    4,     5,          6,        7,     8,     9,
                                    10, allfit, bomb, shove, small_tomb, big_tomb, chest, animal};

constexpr bool is_animal(int code) {
    return code > 999;
}
/// Plants, tombs and the chest: they have ground below them.
constexpr bool is_solid(int code) {
    return code > nothing && code <= 999;
}
constexpr bool is_tool(int code) {
    return code == bomb || code == shove;
}
constexpr bool is_piece(int code) {
    for (const int known : all_codes)
        if (code == known) return true;
    return false;
}
/// Whether it may stand on the board; wildcards and tools are only ever held or kept.
constexpr bool may_stand(int code) {
    return code == nothing || (is_piece(code) && code != allfit && !is_tool(code));
}

}  // namespace vt::farm
