/*
 * Turns a page's area strokes into regions that don't overlap, and each region into a simple
 * polygon for testing taps. Areas are taken in drawing order: each is cut out of the earlier ones
 * it names as lying below it. Once all cuts are made, the regions are checked for overlap, pieces
 * and width, and their polygons are derived. What the areas leave of the sheet becomes the paper,
 * added last. The geometry relies on Clipper's convention that outlines and holes run in opposite
 * directions, and on y growing downwards.
 */
#include "tools/content/colouring/areas.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace content {
namespace {

using namespace ClipperLib;

// Tested by shrinking an area by half of this from all sides: if nothing remains, it is nowhere
// wider.
constexpr double least_width = 1 * unit;
constexpr double slit = 0.001 * unit;
/// What is smaller came about where two lines run side by side.
constexpr double least_piece = 0.03 * unit * unit;

/// Grown by that much, or shrunk by a negative number.
Paths grown(const Paths& region, double by) {
    // The corners are round, so the second number matters: how far the short lines of an arc may
    // stray from a true circle.
    ClipperOffset offset(2, 0.002 * unit);
    offset.AddPaths(region, jtRound, etClosedPolygon);
    Paths result;
    offset.Execute(result, by);
    return result;
}

double size_of(const Paths& region) {
    double sum = 0;
    // Holes have a negative area, so they are subtracted from the outline around them.
    for (const Path& path : region) sum += ClipperLib::Area(path);
    return std::abs(sum);
}

/// Without specks, in its pieces and in its holes.
Paths cleaned(Paths region) {
    // The sign is dropped, so tiny holes go as well as tiny pieces. Where a hole goes, the region
    // is filled.
    std::erase_if(region, [](const Path& path) { return std::abs(ClipperLib::Area(path)) < least_piece; });
    return region;
}

void check_name(const std::vector<const Stroke*>& before, const Stroke& stroke) {
    // Names must be unique because data-over refers to areas by name. An area can lie over earlier
    // ones alone, since later ones aren't in the list yet.
    for (const Stroke* other : before)
        if (other->name == stroke.name) throw Mistake(stroke.place, "a second area is named " + stroke.name);
    for (const std::string& name : stroke.over)
        if (std::none_of(before.begin(), before.end(),
                         [&](const Stroke* other) { return other->name == name; }))
            throw Mistake(stroke.place, "no area " + name + " comes before " + stroke.name);
}

bool lies_over(const Stroke& upper, const Stroke& lower) {
    return std::find(upper.over.begin(), upper.over.end(), lower.name) != upper.over.end();
}

void check_overlap(const Area& lower, const Area& upper, const Place& place) {
    // Areas named in data-over have been cut out by now and leave at most slivers, which the
    // cleaning removes. So this finds overlaps that the page doesn't declare.
    if (size_of(cleaned(combined(ctIntersection, lower.region, upper.region))) > 0)
        throw Mistake(place, upper.name + " overlaps " + lower.name + ": cut it out by data-over=\"" +
                                 lower.name + "\"");
}

void check_shape(const Area& area, const Place& place) {
    // Counts the outlines and leaves out the holes. An area that others cover completely has none
    // and is refused too.
    if (std::count_if(area.region.begin(), area.region.end(), Orientation) != 1)
        throw Mistake(place, area.name + " isn't in one piece");
    if (grown(area.region, -0.5 * least_width).empty())
        throw Mistake(place, area.name + " is nowhere a unit wide: a finger would miss it");
}

double distance(const IntPoint& point, const IntPoint& from, const IntPoint& to) {
    const double x = to.X - from.X, y = to.Y - from.Y, length = std::hypot(x, y);
    // Both ends can be the same point, which gives no direction to measure from and would divide
    // by zero.
    if (length == 0) return std::hypot(point.X - from.X, point.Y - from.Y);
    return std::abs((point.X - from.X) * y - (point.Y - from.Y) * x) / length;
}

/// Keeps the points between two others without which the line would leave its course.
void thin_out(const Path& path, std::size_t from, std::size_t to, double tolerance, Path& kept) {
    // Keeping this value means that no point strays by more than the tolerance, so all between the
    // ends are dropped. Otherwise the farthest one stays and both sides are treated likewise. The
    // ends themselves are left to the caller.
    std::size_t farthest = from;
    double most = tolerance;
    for (std::size_t i = from + 1; i < to; ++i)
        if (const double away = distance(path[i], path[from], path[to]); away > most)
            most = away, farthest = i;
    if (farthest == from) return;
    thin_out(path, from, farthest, tolerance, kept);
    kept.push_back(path[farthest]);
    thin_out(path, farthest, to, tolerance, kept);
}

Path thinned(Path path, double tolerance) {
    // A closed path begins and ends at one point, which gives no line to measure from. So it is
    // split at the middle point, and that and the first are kept whatever the tolerance. For a
    // square, corners 0 and 2 are fixed, and 1 and 3 are found between them.
    const std::size_t half = path.size() / 2;
    path.push_back(path.front());
    Path kept{path.front()};
    thin_out(path, 0, half, tolerance, kept);
    kept.push_back(path[half]);
    thin_out(path, half, path.size() - 1, tolerance, kept);
    return kept;
}

/// Where a way straight up from a point meets one of the paths next.
double next_above(const IntPoint& start, const Paths& paths) {
    // Upwards means a smaller y, so the nearest line above is the greatest y below the start's.
    // With crossings at 200 and 350 above a point at 500, the result is 350.
    double nearest = -std::numeric_limits<double>::infinity();
    for (const Path& path : paths)
        for (std::size_t i = 0; i < path.size(); ++i) {
            const IntPoint &a = path[i], &b = path[(i + 1) % path.size()];
            // Counts a corner shared by two edges once where the path passes through it, and skips
            // vertical edges, which would divide by zero below.
            if ((a.X <= start.X) == (b.X <= start.X)) continue;
            const double y = a.Y + double(b.Y - a.Y) * (start.X - a.X) / (b.X - a.X);
            // The margin of 1 keeps the edges that meet in the start point itself from being
            // found, as the crossing is rounded.
            if (y < start.Y - 1) nearest = std::max(nearest, y);
        }
    return nearest;
}

/// Leads a slit from each hole to what lies above it. Fewer points may have cut a narrow part off: that is
/// left out.
Path slit_open(Paths region) {
    const auto is_hole = [](const Path& path) { return !Orientation(path); };
    const auto higher = [](const IntPoint& a, const IntPoint& b) { return a.Y < b.Y; };
    const auto smaller = [](const Path& a, const Path& b) {
        return ClipperLib::Area(a) < ClipperLib::Area(b);
    };
    // Each slit joins one hole to the outline or to another hole, so there is one hole fewer after
    // each round. With one outline among the paths, this many rounds are enough to open the holes
    // and then return.
    for (std::size_t left = region.size(); left > 0; --left) {
        const auto hole = std::find_if(region.begin(), region.end(), is_hole);
        if (hole == region.end()) return *std::max_element(region.begin(), region.end(), smaller);
        const IntPoint top = *std::min_element(hole->begin(), hole->end(), higher);
        const cInt west = top.X - cInt(slit / 2), east = west + cInt(slit);
        // Reaches two slit widths beyond both lines, so that the cut surely breaks through them in
        // spite of rounding.
        const cInt high = cInt(next_above(top, region) - 2 * slit), low = top.Y + cInt(2 * slit);
        region = combined(ctDifference, region, {{{west, high}, {east, high}, {east, low}, {west, low}}});
    }
    throw std::runtime_error("a hole in the area can't be opened");
}

/// A tap is tested against it: the fewer points the better, as long as it runs under the outline.
Path polygon_of(const Paths& region) {
    constexpr std::size_t enough = 60;
    constexpr double finest = 0.03 * unit, coarsest = 0.07 * unit;
    // The tolerance rises from 0.03 units by a fifth each round. The sixth value, about 0.075, is
    // past the coarsest, so its polygon is taken even with more than 60 points. Each round thins
    // the full region again, so deviations don't add up.
    for (double tolerance = finest;; tolerance *= 1.2) {
        Paths rough;
        for (const Path& path : region) rough.push_back(thinned(path, tolerance));
        // Thinned lines may cross themselves or each other. The union resolves that and restores
        // the directions by which holes are told from outlines.
        Path polygon = slit_open(combined(ctUnion, rough, {}));
        if (polygon.size() <= enough || tolerance > coarsest) return polygon;
    }
}

/// The sheet around all of them. Pieces that they enclose are filled with it, but can't be tapped.
Area paper_around(const std::vector<Area>& areas) {
    constexpr cInt beyond = cInt(0.1 * unit), far = cInt(sheet_units * unit) + beyond;
    const Path sheet{{-beyond, -beyond}, {far, -beyond}, {far, far}, {-beyond, far}};
    Paths taken;
    for (const Area& area : areas) taken.insert(taken.end(), area.region.begin(), area.region.end());
    Area paper{"paper", cleaned(combined(ctDifference, {sheet}, combined(ctUnion, taken, {}))), {}};
    paper.polygon = polygon_of(paper.region);
    return paper;
}

}  // namespace

std::vector<Area> areas_of(const Page& page) {
    // Entry i here and entry i of the areas belong together, so both lists must grow in step.
    std::vector<const Stroke*> strokes;
    std::vector<Area> areas;
    for (const Stroke& stroke : page.strokes) {
        if (stroke.kind != Stroke::Kind::area) continue;
        check_name(strokes, stroke);
        Area area{stroke.name, combined(ctUnion, stroke.paths, {}), {}};
        for (std::size_t i = 0; i < areas.size(); ++i)
            if (lies_over(stroke, *strokes[i]))
                areas[i].region = cleaned(combined(ctDifference, areas[i].region, area.region));
        strokes.push_back(&stroke);
        areas.push_back(std::move(area));
    }
    // Has to wait until all cuts are made: two areas may overlap as drawn if a third, lying over
    // both, covers the place.
    for (std::size_t i = 0; i < areas.size(); ++i) {
        const Place& place = strokes[i]->place;
        for (std::size_t lower = 0; lower < i; ++lower) check_overlap(areas[lower], areas[i], place);
        check_shape(areas[i], place);
        areas[i].polygon = at(place, [&] { return polygon_of(areas[i].region); });
    }
    areas.push_back(paper_around(areas));
    return areas;
}

}  // namespace content
