/*
 * Draws small SVG pages, turns them into areas and checks which points each area holds or which
 * mistake is reported. Each square is a path on a line of its own; the page goes through a real
 * file, so errors can name it and the line. Areas keep the order of their paths, with the paper
 * last, and the tests address them by index.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <fstream>

#include "tests/new_folder.h"
#include "tools/content/colouring/areas.h"

namespace content {
namespace {

using testing::HasSubstr;

/// A square in the source's measure.
std::string square(const std::string& attributes, int left, int top, int size) {
    const std::string side = std::to_string(size);
    return "<path " + attributes + " d=\"M" + std::to_string(left) + " " + std::to_string(top) + "h" + side +
           "v" + side + "h-" + side + "Z\"/>\n";
}

std::vector<Area> areas_in(const std::string& paths) {
    const vt::NewFolder folder;
    const auto file = folder.path / "page.svg";
    std::ofstream(file) << "<svg viewBox=\"0 0 1000 1000\" stroke-width=\"10\">\n" << paths << "</svg>";
    return areas_of(read_page(file));
}

std::string mistake_in(const std::string& paths) {
    try {
        areas_in(paths);
    } catch (const Mistake& mistake) {
        return mistake.what();
    }
    return "none";
}

bool holds(const Area& area, double x, double y) {
    const ClipperLib::IntPoint point(std::llround(x * source_scale), std::llround(y * source_scale));
    // PointInPolygon gives 0 outside and -1 on the edge, so a point on the edge counts as held.
    return ClipperLib::PointInPolygon(point, area.polygon) != 0;
}

TEST(Colouring, ATapMeansTheAreaOnTop) {
    const auto areas = areas_in(square("id=\"face\"", 100, 100, 800) +
                                square("id=\"left\" data-over=\"face\"", 200, 300, 150) +
                                square("id=\"right\" data-over=\"face\"", 600, 300, 150) +
                                square("id=\"below\" data-over=\"face\"", 230, 600, 150));
    ASSERT_EQ(areas.size(), 5U) << "with the paper around them";
    // Each point belongs to exactly one area: (275, 375) is within face too, but left covers it.
    for (const auto& [x, y, place] :
         {std::tuple{150, 150, 0}, {480, 500, 0}, {275, 375, 1}, {675, 375, 2}, {300, 700, 3}, {950, 950, 4}})
        for (int i = 0; i < 5; ++i) EXPECT_EQ(holds(areas[i], x, y), i == place) << areas[i].name << " " << x;
}

TEST(Colouring, AStripeStaysWithinItsBody) {
    const auto areas = areas_in(square("id=\"body\"", 100, 100, 400) +
                                square("id=\"stripe\" data-in=\"body\"", 300, 0, 700));
    // The body ends at 500 and the stripe starts at 300: at 400 they meet and the stripe wins, at
    // 600 it is cut off.
    EXPECT_TRUE(holds(areas[1], 400, 300));
    EXPECT_FALSE(holds(areas[1], 600, 300));
    EXPECT_FALSE(holds(areas[0], 400, 300));
}

TEST(Colouring, MistakesNameTheLine) {
    const std::string body = square("id=\"body\"", 100, 100, 400);
    EXPECT_THAT(mistake_in(body + square("id=\"body\"", 600, 600, 200)),
                HasSubstr("page.svg:3: error: a second area"));
    EXPECT_THAT(mistake_in(body + square("id=\"eye\"", 200, 200, 150)), HasSubstr("eye overlaps body"));
    EXPECT_THAT(mistake_in(body + square("id=\"eye\" data-over=\"bodi\"", 200, 200, 150)),
                HasSubstr("no area bodi"));
    // A width of 80 is too narrow, while the 150 of the squares above passes.
    EXPECT_THAT(mistake_in(square("id=\"dot\"", 100, 100, 80)), HasSubstr("nowhere a unit wide"));
    EXPECT_THAT(mistake_in("<path id=\"a\" d=\"M1 2 A3\"/>"), HasSubstr("page.svg:2"));
    // Areas that share only the edge at 500 do not overlap.
    EXPECT_EQ(mistake_in(body + square("id=\"beside\"", 500, 100, 400)), "none");
}

}  // namespace
}  // namespace content
