/*
 * Turns level text into the edges of a figure and back, and edges into the steps of their
 * solution. load fetches a level's text and has read_ways parse it; join_strokes and write_ways go
 * the other way, from drawn strokes to text. An edge crossed several times keeps its steps as a
 * list in solutions, which join_strokes writes and steps_of takes apart, so the two must agree on
 * its form. The grid gives each position number its place in the world.
 */
#include "games/level_packs/one_stroke/levels.h"

#include <algorithm>
#include <charconv>

#include "engine/assets/resources.h"
#include "engine/platform/log.h"
#include "games/level_packs/framework/level_text.h"

namespace vt::one_stroke {
namespace {

using level_packs::LevelJson;
using level_packs::Range;

constexpr std::string_view blanks = " \t\r\n";

std::string_view trimmed(std::string_view text) {
    const std::size_t first = text.find_first_not_of(blanks);
    if (first == text.npos) return {};
    return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

// "a=b" gives a and b, and so does "a=b=", as nothing is left after the last divider; a doubled
// divider does give an empty part. Without a divider, find returns npos, which the two calls of
// min cut down to the end of the text.
template <class Visit>
void each_part(std::string_view text, char divider, const Visit& visit) {
    while (!text.empty()) {
        const std::size_t end = std::min(text.find(divider), text.size());
        visit(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
}

}  // namespace

std::vector<OneLine_Ways> read_ways(const std::string& file, std::string_view text) {
    std::vector<OneLine_Ways> ways;
    each_part(trimmed(text), '=', [&](std::string_view part) {
        const LevelJson edge(file, part);
        ways.push_back({.startingGridPosition = edge["startingGridPosition"].number(Range::at_least(1)),
                        .endGridPositon = edge["endGridPositon"].number(Range::at_least(1)),
                        .solutionPosition = edge["solutionPosition"].number(Range::at_least(1)),
                        .pathTag = edge["pathTag"].number(Range::at_least(1)),
                        .direction = edge["direction"].number({1, 2}),
                        .solutions = edge["solutions"].text()});
        // A loop on one dot would be no move in the puzzle, so the level is refused as damaged.
        if (ways.back().startingGridPosition == ways.back().endGridPositon)
            edge.fail("an edge leads nowhere");
    });
    return ways;
}

std::string write_ways(const std::vector<OneLine_Ways>& ways) {
    std::string text;
    for (const OneLine_Ways& way : ways) text += (text.empty() ? "" : "=") + to_json_text(way);
    return text;
}

// The pair of dots is compared without regard to direction. Strokes 1 to 2, 2 to 3 and 2 to 1 give
// two edges; the first has pathTag 2 and solutions "1_s,3_o". An edge keeps the direction of its
// first stroke.
std::vector<OneLine_Ways> join_strokes(const std::vector<OneLine_Ways>& strokes) {
    std::vector<OneLine_Ways> edges;
    for (const OneLine_Ways& stroke : strokes) {
        const int from = stroke.startingGridPosition, to = stroke.endGridPositon;
        const auto edge = std::find_if(edges.begin(), edges.end(), [&](const OneLine_Ways& each) {
            return std::minmax(each.startingGridPosition, each.endGridPositon) == std::minmax(from, to);
        });
        if (edge == edges.end()) {
            edges.push_back(stroke);
            continue;
        }
        // The first crossing enters the list when a second one comes, and as "_s", since it gave
        // the edge its direction. This must precede the increment, because repeated() looks at
        // pathTag.
        if (!edge->repeated()) edge->solutions = std::to_string(edge->solutionPosition) + "_s";
        ++edge->pathTag;
        edge->solutions += "," + std::to_string(stroke.solutionPosition) +
                           (edge->startingGridPosition == from ? "_s" : "_o");
        // One arrow makes the whole edge one-way. The level creator admits no stroke against an
        // arrow, so no "_o" step meets it there.
        if (stroke.one_way()) edge->direction = 2;
    }
    return edges;
}

// For an edge from 1 to 2, "2_s,5_o" gives step 2 from 1 to 2 and step 5 from 2 to 1. An edge
// crossed once does not look at solutions at all.
std::vector<Step> steps_of(const OneLine_Ways& way) {
    const int start = way.startingGridPosition, end = way.endGridPositon;
    if (!way.repeated()) return {{way.solutionPosition, start, end}};
    std::vector<Step> steps;
    each_part(way.solutions, ',', [&](std::string_view entry) {
        int number = 0;
        // Reading stops at the underscore; an entry without a leading number keeps 0.
        std::from_chars(entry.data(), entry.data() + entry.size(), number);
        const bool along = entry.ends_with("_s");
        steps.push_back({number, along ? start : end, along ? end : start});
    });
    return steps;
}

std::vector<Step> solution(const std::vector<OneLine_Ways>& ways) {
    std::vector<Step> steps;
    for (const OneLine_Ways& way : ways)
        for (const Step& step : steps_of(way)) steps.push_back(step);
    std::sort(steps.begin(), steps.end(), [](const Step& a, const Step& b) { return a.number < b.number; });
    return steps;
}

// An edge crossed twice adds 2 to both of its dots, so it leaves odd and even as they were.
std::map<int, int> passes_at_dots(const std::vector<OneLine_Ways>& ways) {
    std::map<int, int> passes;
    for (const OneLine_Ways& way : ways)
        for (const int dot : {way.startingGridPosition, way.endGridPositon}) passes[dot] += way.pathTag;
    return passes;
}

const OneLine_GridManager& OneLine_GridManager::GetGridManger() {
    static const OneLine_GridManager grid;
    return grid;
}

// Position 1 lies at x = -2, while 10 has column 0 and so lies leftmost at -2.67 in the same top
// row. The 1 taken off before the division keeps 10 in that row; 11 begins the next, 0.47 lower.
vec3 OneLine_GridManager::GetPosForGrid(int gridNum) const {
    constexpr float step = 0.6666667f;
    const auto column = static_cast<float>(gridNum % 10);
    const auto row = static_cast<float>((gridNum - 1) / 10);
    return {column * step - 2.6666667f, 3.7f + (row * step) * -0.7f, 0};
}

bool OneLine_LevelData::isLevelIsHintLevel(int worldNumber, int level) {
    return worldNumber >= 1 && worldNumber <= worlds &&
           std::count(hintLevel.begin(), hintLevel.end(), level) > 0;
}

std::vector<OneLine_Ways> OneLine_LevelData::load(int world, int level) {
    const std::string path = "Package_" + std::to_string(world) + "/level_" + std::to_string(level);
    const auto text = Resources::text(path);
    // A missing text is logged and then read as an empty one, which has no edges.
    if (!text) log_error("there is no level " + path);
    try {
        return read_ways(path, text.value_or(""));
    } catch (const level_packs::LevelTextError& error) {
        log_error(error.what());
        return {};
    }
}

}  // namespace vt::one_stroke
