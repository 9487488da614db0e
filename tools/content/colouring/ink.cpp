/*
 * Draws a page's outline as SVG, from filled shapes instead of stroked lines, so that the width
 * can change along the way. Strokes are taken in drawing order and gathered in layers of one
 * colour each. Areas and lines are traced by a pen that sets discs along the path and bridges
 * them, while spots go in as they are. An area first wipes its shape out of what was drawn before,
 * so that nothing beneath it shows through.
 */
#include "tools/content/colouring/ink.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <sstream>

namespace content {
namespace {

using namespace ClipperLib;

/// Adds a disc and the way from the last one to it.
class Pen {
  public:
    void touch(const IntPoint& point, double width) {
        const double radius = width / 2;
        Path disc;
        constexpr int sides = 18;
        for (int i = 0; i < sides; ++i) {
            const double angle = 2 * std::numbers::pi * i / sides;
            disc.push_back(moved(point, std::cos(angle) * radius, std::sin(angle) * radius));
        }
        trace_.push_back(disc);
        // The first disc has none before it to be joined to. The last point and radius may be
        // replaced only after this.
        if (down_) add_way(last_, last_radius_, point, radius);
        down_ = true, last_ = point, last_radius_ = radius;
    }

    Paths trace() const {
        Clipper clipper;
        // The pieces overlap heavily. With the nonzero rule they merge, as long as they all run in
        // the same direction.
        clipper.AddPaths(trace_, ptSubject, true);
        Paths result;
        clipper.Execute(ctUnion, result, pftNonZero, pftNonZero);
        return result;
    }

  private:
    static IntPoint moved(const IntPoint& point, double x, double y) {
        return {point.X + std::llround(x), point.Y + std::llround(y)};
    }
    void add_way(const IntPoint& from, double from_radius, const IntPoint& to, double to_radius) {
        const double x = to.X - from.X, y = to.Y - from.Y, length = std::hypot(x, y);
        // The disc covers the place already, and there is no direction to go in.
        if (length == 0) return;
        const double across = -y / length, up = x / length;
        // A four-sided piece, at each end as wide as the disc there, so the width changes evenly
        // between two discs.
        Path way{moved(from, across * from_radius, up * from_radius),
                 moved(from, -across * from_radius, -up * from_radius),
                 moved(to, -across * to_radius, -up * to_radius),
                 moved(to, across * to_radius, up * to_radius)};
        // The discs run in the positive direction. A way running against them would cancel them
        // out where they overlap and leave holes in the line.
        if (!Orientation(way)) ReversePath(way);
        trace_.push_back(way);
    }

    Paths trace_;
    bool down_ = false;
    IntPoint last_;
    double last_radius_ = 0;
};

/// Around an area: bolder where it turns away from the light, which comes from the upper left.
Paths contour(Path path, double width) {
    constexpr double swelling = 0.3, light_x = 0.5, light_y = 0.87;
    // A path closed by Z repeats its first point. Left in, it would count twice among the
    // neighbours below.
    if (path.size() > 1 && path.front() == path.back()) path.pop_back();
    const double side = Orientation(path) ? 1 : -1;
    const std::size_t count = path.size();
    Pen pen;
    // Goes one step past the last point, back to the first, so that the contour closes.
    for (std::size_t i = 0; i <= count; ++i) {
        // The direction is taken from three points before to three points after, which evens out
        // the short steps of a curve. Adding the count keeps the index from falling below zero.
        const IntPoint &before = path[(i + count - 3) % count], &after = path[(i + 3) % count];
        const double x = after.X - before.X, y = after.Y - before.Y, length = std::max(std::hypot(x, y), 1.0);
        // Compares the outward direction with the light's: -1 faces the light, 1 turns away from
        // it. A level upper edge gives -0.87 and 0.74 of the width, a lower edge 1.26. The
        // variable for the side makes this hold for paths in either direction.
        const double shade = side * (y * light_x - x * light_y) / length;
        pen.touch(path[i % count], width * (1 + swelling * shade));
    }
    return pen.trace();
}

/// Full in its middle, thin at its ends.
Paths line(const Path& path, double width) {
    std::vector<double> way{0};
    for (std::size_t i = 1; i < path.size(); ++i)
        way.push_back(way.back() + std::hypot(path[i].X - path[i - 1].X, path[i].Y - path[i - 1].Y));
    // The length over which an end swells to full width. A short line uses half its length and is
    // full at its middle alone.
    const double reach = std::min(way.back() / 2, 0.9 * unit);
    Pen pen;
    for (std::size_t i = 0; i < path.size(); ++i) {
        // The lower bound of 1 prevents a division by zero for a line without length.
        const double end = std::min(way[i], way.back() - way[i]) / std::max(reach, 1.0);
        // Half the width at the very end, about 0.85 of it halfway through the swelling, and all
        // of it from there on inwards.
        pen.touch(path[i], width * (0.5 + 0.5 * std::sin(std::min(end, 1.0) * std::numbers::pi / 2)));
    }
    return pen.trace();
}

}  // namespace

std::string svg_path(const Paths& paths) {
    std::ostringstream text;
    for (const Path& path : paths) {
        char command = 'M';
        for (const IntPoint& point : path) {
            text << command << point.X / source_scale << ' ' << point.Y / source_scale;
            command = 'L';
        }
        text << 'Z';
    }
    return text.str();
}

std::string outline_of(const Page& page) {
    std::vector<std::pair<std::string, Paths>> layers;  // by colour, from the lowest
    const auto put = [&layers](const std::string& colour, const Paths& paths) {
        // Joins just the topmost layer. Ink, red and ink again make three layers, as merging the
        // two of ink would change what covers what.
        if (layers.empty() || layers.back().first != colour) layers.push_back({colour, {}});
        layers.back().second = combined(ctUnion, layers.back().second, paths);
    };
    for (const Stroke& stroke : page.strokes) {
        if (stroke.kind == Stroke::Kind::area)
            for (auto& layer : layers) layer.second = combined(ctDifference, layer.second, stroke.paths);
        // A spot without a fill takes the page's ink.
        if (stroke.kind == Stroke::Kind::spot)
            put(stroke.colour.empty() ? page.ink : stroke.colour, combined(ctUnion, stroke.paths, {}));
        else if (stroke.pen > 0)
            for (const Path& path : stroke.paths)
                put(page.ink,
                    stroke.kind == Stroke::Kind::area ? contour(path, stroke.pen) : line(path, stroke.pen));
    }
    std::string svg = "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 1000 1000\">";
    // Later elements cover earlier ones, so the layers are written from the lowest. The unions
    // leave no overlaps, hence evenodd leaves just the holes open.
    for (const auto& [colour, paths] : layers)
        svg += "<path fill=\"" + colour + "\" fill-rule=\"evenodd\" d=\"" + svg_path(paths) + "\"/>";
    return svg + "</svg>";
}

}  // namespace content
