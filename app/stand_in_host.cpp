/*
 * Writes the program's calls to its host on standard output, and makes the message with which a
 * host would start a run.
 */
#include "app/stand_in_host.h"

#include <iostream>
#include <utility>

#include "engine/storage/json.h"

namespace vt {

void StandInHost::call(const std::string& method, const std::vector<std::string>& arguments) {
    // endl flushes, so that a program reading through a pipe gets each call at once.
    std::cout << method << ' ' << to_json_text(arguments) << std::endl;
}

std::string StandInHost::configuration(const Options& options) {
    // Listed from the highest score down; nothing below sorts them.
    static constexpr std::pair<const char*, int> leaders[] = {
        {"小宇", 9860}, {"晨晨", 8420}, {"果果", 7315}, {"明轩", 6240}, {"Lily", 5180},
        {"乐乐", 4075}, {"子涵", 2990}, {"安安", 1860}, {"阿哲", 920},  {"豆豆", 240}};
    Json ranks = Json::array();
    for (const auto& [name, score] : leaders)
        ranks.push_back({{"attributes", {{"gameHighestScore", score}, {"name", name}}}});
    // The -1 keeps the JSON on one line. Text from the command line needn't be valid UTF-8; bad
    // bytes are replaced, where the default would throw.
    return Json{{"ScreenWidth", options.width},         {"ScreenHeight", options.height},
                {"SceneName", options.scene},           {"RasterTypeID", options.motion},
                {"RasterName", options.pattern},        {"RasterSpeed", options.speed},
                {"GameRankInfo", {{"rankList", ranks}}}}
        .dump(-1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace vt
