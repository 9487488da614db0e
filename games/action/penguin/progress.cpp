/*
 * Keeps progress in the preferences under text keys built from world and level numbers, with no
 * copy held here: the getters read, and the setters overwrite without comparing.
 */
#include "games/action/penguin/progress.h"

#include <algorithm>

#include "engine/storage/preferences.h"

namespace vt::penguin::progress {
namespace {

constexpr const char* world_key = "WorldReached";

std::string key_of(int world, const std::string& what) {
    return "World" + std::to_string(world) + what;
}
// World 2, level 3 and "best" give "World23best"; with another form, what is already stored is no
// longer found.
std::string key_of(int world, int level, const char* what) {
    return key_of(world, std::to_string(level) + what);
}

/// The first is open whatever is stored.
int highest_open(const std::string& key) {
    // The fallback serves a missing key, and max lifts a stored 0 or less to 1.
    return std::max(1, Preferences::integer(key, 1));
}

}  // namespace

int world_reached() {
    return highest_open(world_key);
}
void open_world(int world) {
    Preferences::set(world_key, world);
}
int highest_level(int world) {
    return highest_open(key_of(world, "HighestLevel"));
}
void open_level(int world, int level) {
    Preferences::set(key_of(world, "HighestLevel"), level);
}
int best(int world, int level) {
    return Preferences::integer(key_of(world, level, "best"));
}
void set_best(int world, int level, int score) {
    Preferences::set(key_of(world, level, "best"), score);
}
int stars(int world, int level) {
    return Preferences::integer(key_of(world, level, "stars"));
}
void set_stars(int world, int level, int rating) {
    Preferences::set(key_of(world, level, "stars"), rating);
}

}  // namespace vt::penguin::progress
