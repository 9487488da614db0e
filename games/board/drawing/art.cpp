/*
 * Provides the drawing game with its pages, paints, stickers, patterns and pictures. Tables are
 * read as JSON into row structs and then converted to the game's own types. Brief pictures are
 * shared through weak pointers, so they last only while someone holds them. The leave functions
 * hand such pictures to the bundle to hold, until forget_left releases them.
 */
#include "games/board/drawing/art.h"

#include <boost/describe/class.hpp>
#include <cstdlib>
#include <map>

#include "engine/assets/bundle.h"
#include "engine/storage/record.h"
#include "hub/game.h"
#include "hub/resource_manager.h"

namespace vt::drawing::art {
namespace {

const std::string game = "drawing";

// The tables as they are written.
struct AreaRow {
    std::string name;
    std::vector<float> place, size;
    std::vector<std::vector<float>> polygon;
};
// Boost.Describe knows just the members listed here, so a new field has to be added to this list
// as well.
BOOST_DESCRIBE_STRUCT(AreaRow, (), (name, place, size, polygon))
struct PageRow {
    std::string name;
    std::vector<AreaRow> areas;
};
BOOST_DESCRIBE_STRUCT(PageRow, (), (name, areas))
struct Pages {
    std::vector<PageRow> pictures;
};
BOOST_DESCRIBE_STRUCT(Pages, (), (pictures))
struct PaintRow {
    std::string name;
    std::vector<std::string> stops;
};
BOOST_DESCRIBE_STRUCT(PaintRow, (), (name, stops))
struct Contents {
    std::vector<PaintRow> colors;
    std::vector<std::string> stickers, patterns;
};
BOOST_DESCRIBE_STRUCT(Contents, (), (colors, stickers, patterns))

template <class Table>
Table read_table(const std::string& name) {
    Table table;
    const std::string& text =
        ResourceManager::GetInstance().loadConfigStringResource("Config/DrawingAndColoring/" + name);
    read_json_text(text, table);
    return table;
}

// at() throws std::out_of_range when there are fewer than two numbers; further ones are ignored.
vec2 point(const std::vector<float>& numbers) {
    return {numbers.at(0), numbers.at(1)};
}

Area area_from(const AreaRow& row) {
    // Of the size only the first number counts, but an empty list throws.
    Area area{row.name, point(row.place), row.size.at(0), {}};
    for (const auto& corner : row.polygon) area.polygon.push_back(point(corner));
    return area;
}

// Weak, so that remembering the bundle does not keep it loaded. It is empty until own_bundle has
// run.
std::weak_ptr<Bundle> last_bundle;

std::shared_ptr<Bundle> own_bundle() {
    const auto bundle =
        ResourceManager::GetInstance().loadAB(ResourceConst::StreamingAssets::GAMERESOURCES() + game);
    last_bundle = bundle;
    return bundle;
}

std::map<std::pair<std::string, bool>, std::weak_ptr<const Picture>> brief;  // by name, and whether halved

}  // namespace

const std::vector<Page>& pages() {
    // Read on the first call and kept to the end of the program, so references to the pages stay
    // valid. supplies, by contrast, reads its table on each call.
    static const std::vector<Page> pages = [] {
        std::vector<Page> read;
        for (const PageRow& row : read_table<Pages>("Pictures").pictures) {
            read.push_back({row.name, {}});
            for (const AreaRow& area : row.areas) read.back().areas.push_back(area_from(area));
        }
        return read;
    }();
    return pages;
}

Supplies supplies() {
    const auto table = read_table<Contents>("Contents");
    Supplies supplies{{}, table.stickers, table.patterns};
    for (const PaintRow& row : table.colors) {
        Paint& paint = supplies.paints.emplace_back(Paint{row.name, {}});
        // Each stop is read as hexadecimal digits: "ff8800" becomes 0xff8800. Text that does not
        // begin with such a number, for instance with a # in front, gives 0.
        for (const std::string& stop : row.stops)
            paint.colors.push_back(
                Color::hex(static_cast<std::uint32_t>(std::strtoul(stop.c_str(), nullptr, 16))));
    }
    return supplies;
}

std::shared_ptr<const Picture> picture(const std::string& name) {
    return hub::picture(game, name);
}

std::shared_ptr<const Picture> brief_picture(const std::string& name, bool halved) {
    const auto bundle = own_bundle();
    // A new key gets an empty entry whose lock fails, as it does for a picture that has gone; both
    // lead to loading. If that yields nothing, the entry stays empty, the next call tries again,
    // and the hub's picture is returned instead.
    std::weak_ptr<const Picture>& known = brief[{name, halved}];
    if (const auto alive = known.lock()) return alive;
    const auto found = bundle ? Picture::open(bundle->picture_file(name), halved) : nullptr;
    known = found;
    return found ? found : picture(name);
}

void leave(std::shared_ptr<const Picture> picture) {
    // Once the bundle is gone nothing holds the picture here, and the caller's share simply ends.
    if (const auto bundle = last_bundle.lock()) bundle->hold(std::move(picture));
}

void leave_all() {
    // The map itself keeps no picture alive, so those already gone are passed over.
    for (const auto& [name, picture] : brief)
        if (auto alive = picture.lock()) leave(std::move(alive));
}

void forget_left() {
    if (const auto bundle = last_bundle.lock()) bundle->release_held();
}

std::shared_ptr<const Picture> tile(const std::string& name) {
    return hub::tile(game, name);
}

}  // namespace vt::drawing::art
