/*
 * Reads a page's SVG source into strokes whose paths are whole-number points for Clipper. GLib's
 * parser calls back for each opening element; the page reader turns it into a stroke, and the path
 * reader breaks its curves into short straight steps. Strokes are appended in source order, and a
 * stroke can refer just to those before it. A mistake found in a callback is stored with its line,
 * stops the parser and is thrown once the parser has returned. The function for combining paths
 * serves the neighbouring sources too.
 */
#include "tools/content/colouring/page.h"

#include <glib.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <map>
#include <memory>
#include <sstream>
#include <stdexcept>

namespace content {
namespace {

// A place in the source's measure, not rounded. Relative commands and curves are reckoned in it,
// so that rounding to whole points doesn't add up along a path.
struct Point {
    double x = 0, y = 0;

    Point operator+(Point other) const { return {x + other.x, y + other.y}; }
    Point operator-(Point other) const { return {x - other.x, y - other.y}; }
    Point operator*(double factor) const { return {x * factor, y * factor}; }
};

/// Reads the commands of a path's "d" and follows its curves in short steps.
class PathReader {
  public:
    // Keeps a pointer into the text, which therefore has to live until the reading is done.
    explicit PathReader(const char* text) : at_(text) {}

    ClipperLib::Paths read() {
        char command = 0;
        // Each round reads one command with its numbers. If numbers follow without a letter, the
        // last command is repeated, but after M as L: "M0 0 9 0 9 9" is one move and two lines. A
        // number at the very start is refused like one after Z, because strchr also finds the
        // terminating zero that stands for no command yet.
        for (skip(); *at_; skip()) {
            if (std::isalpha(static_cast<unsigned char>(*at_)))
                command = *at_++;
            else if (command == 'M' || command == 'm')
                command = command == 'M' ? 'L' : 'l';
            else if (std::strchr("Zz", command))
                throw std::runtime_error("the path has a number without a command");
            follow(command);
        }
        return paths_;
    }

  private:
    void skip() {
        while (*at_ && std::strchr(" \t\r\n,", *at_)) ++at_;
    }
    double number() {
        char* end = nullptr;
        skip();
        // Stops at the first character that doesn't belong to the number, so "10-5" gives 10 and
        // then -5 without a separator.
        const double value = std::strtod(at_, &end);
        if (end == at_) throw std::runtime_error("the path lacks a number");
        at_ = end;
        return value;
    }
    Point point(bool relative) {
        // Two declarations, so that x is surely read before y.
        const double x = number(), y = number();
        return relative ? pen_ + Point{x, y} : Point{x, y};
    }

    void follow(char command) {
        const bool relative = std::islower(static_cast<unsigned char>(command));
        switch (std::toupper(static_cast<unsigned char>(command))) {
            case 'M':
                // The start is remembered because Z leads back to it.
                pen_ = first_ = point(relative);
                paths_.emplace_back();
                return add(pen_);
            case 'L':
                return line_to(point(relative));
            case 'H':
                return line_to({number() + (relative ? pen_.x : 0), pen_.y});
            case 'V':
                return line_to({pen_.x, number() + (relative ? pen_.y : 0)});
            case 'C': {
                // The three points of a relative curve are all measured from its start, as the pen
                // doesn't move until they have been read.
                const Point out = point(relative), in = point(relative);
                return curve_to(out, in, point(relative));
            }
            case 'S': {
                const Point in = point(relative);
                // The first control point mirrors the last one of the curve before: with the pen
                // at (10, 0) and that point at (8, 3) it is (12, -3). After a line both coincide,
                // and so does the mirrored point.
                return curve_to(pen_ * 2 - control_, in, point(relative));
            }
            case 'Q': {
                const Point middle = point(relative), end = point(relative);
                // A quadratic curve is the same as a cubic one whose control points lie two thirds
                // of the way from its ends to the middle point.
                return curve_to(pen_ + (middle - pen_) * (2.0 / 3), end + (middle - end) * (2.0 / 3), end);
            }
            case 'Z':
                // Adds the first point again at the end, unless the pen is there already. The pen
                // then stands where a following relative command starts.
                return line_to(first_);
            default:
                throw std::runtime_error(std::string("paths have no command ") + command + " here");
        }
    }

    void add(Point point) {
        if (paths_.empty()) throw std::runtime_error("a path begins with M");
        const auto whole = [](double value) { return std::llround(value * source_scale); };
        const ClipperLib::IntPoint next(whole(point.x), whole(point.y));
        // Points that fall together after rounding are stored once, so that no steps without
        // length arise. The pen moves on nevertheless.
        if (paths_.back().empty() || paths_.back().back() != next) paths_.back().push_back(next);
        pen_ = control_ = point;
    }
    void line_to(Point end) { add(end); }
    void curve_to(Point out, Point in, Point end) {
        // A copy, because each step below moves the pen.
        const Point start = pen_;
        const auto length = [](Point a, Point b) { return std::hypot(b.x - a.x, b.y - a.y); };
        constexpr double step = 5;
        // The way over the control points is at least as long as the curve, so a step is less than
        // 5 on average. A way of 40 gives 2 + 8 = 10 steps.
        const int steps =
            2 + static_cast<int>((length(start, out) + length(out, in) + length(in, end)) / step);
        // Begins at 1 because the start is in the path already. At the last step t is 1, which
        // gives the end itself.
        for (int i = 1; i <= steps; ++i) {
            const double t = double(i) / steps, u = 1 - t;
            add(start * (u * u * u) + out * (3 * u * u * t) + in * (3 * u * t * t) + end * (t * t * t));
        }
        // Must follow the loop, since adding a point sets the control point to the pen.
        control_ = in;
    }

    const char* at_;
    Point pen_, first_, control_;
    ClipperLib::Paths paths_;
};

using Attributes = std::map<std::string, std::string>;

std::string attribute(const Attributes& all, const std::string& name, const std::string& otherwise) {
    const auto found = all.find(name);
    // The substitute stands in for a missing attribute, not for an empty one.
    return found == all.end() ? otherwise : found->second;
}

/// Takes the elements of the source, one after another.
struct PageReader {
    std::filesystem::path file;
    Page page;
    // The width for paths that give none of their own. It comes from the svg element, which opens
    // before its paths.
    double pen = 0;
    std::string fault;
    Place fault_place;

    void take(const std::string& element, const Attributes& attributes, const Place& place) {
        if (element == "svg") {
            if (attribute(attributes, "viewBox", "") != "0 0 1000 1000")
                throw std::runtime_error("a picture to colour has viewBox=\"0 0 1000 1000\"");
            page.ink = attribute(attributes, "stroke", "#000");
            pen = std::stod(attribute(attributes, "stroke-width", "1"));
        } else if (element == "path") {
            page.strokes.push_back(stroke(attributes, place));
        } else if (element != "title") {
            throw std::runtime_error("a picture to colour is made of paths, not of <" + element + ">");
        }
    }

    Stroke stroke(const Attributes& attributes, const Place& place) const {
        Stroke stroke;
        stroke.place = place;
        stroke.name = attribute(attributes, "id", "");
        stroke.colour = attribute(attributes, "fill", "");
        // A name makes an area, whatever its fill. Without a name, fill="none" makes a line, and
        // any other fill or none given makes a spot.
        stroke.kind = !stroke.name.empty()      ? Stroke::Kind::area
                      : stroke.colour == "none" ? Stroke::Kind::line
                                                : Stroke::Kind::spot;
        std::istringstream over(attribute(attributes, "data-over", ""));
        for (std::string name; over >> name;) stroke.over.push_back(name);
        const std::string width = attribute(attributes, "stroke-width", "");
        // Scaled like the points, so that widths and paths can be reckoned together. A spot is
        // filled and needs no pen.
        if (stroke.kind != Stroke::Kind::spot)
            stroke.pen = (width.empty() ? pen : std::stod(width)) * source_scale;
        stroke.paths = PathReader(attribute(attributes, "d", "").c_str()).read();
        // An area drawn within another is clipped to it and also counts as lying over it, so the
        // author needn't write data-over as well.
        if (const std::string within = attribute(attributes, "data-in", ""); !within.empty()) {
            stroke.over.push_back(within);
            stroke.paths = part_within(stroke.paths, within);
        }
        return stroke;
    }

    ClipperLib::Paths part_within(const ClipperLib::Paths& paths, const std::string& area) const {
        // The present stroke isn't in the page yet, so it can't find itself. The shape found is
        // the one drawn, before other areas are cut out of it.
        const auto found = std::find_if(page.strokes.begin(), page.strokes.end(),
                                        [&](const Stroke& stroke) { return stroke.name == area; });
        // Lines and spots have an empty name, which an empty search would match.
        if (area.empty() || found == page.strokes.end())
            throw std::runtime_error("no area " + area + " comes before this one");
        return combined(ClipperLib::ctIntersection, found->paths, paths);
    }
};

void start_element(GMarkupParseContext* context, const char* element, const char** names, const char** values,
                   void* data, GError** error) {
    auto& reader = *static_cast<PageReader*>(data);
    int line = 0;
    g_markup_parse_context_get_position(context, &line, nullptr);
    Attributes attributes;
    // Names and values are parallel arrays, and a null ends the names.
    for (; *names; ++names, ++values) attributes[*names] = *values;
    // No exception may pass through the parser, which is written in C. So the mistake is kept in
    // the reader, and setting the error makes the parser stop.
    try {
        reader.take(element, attributes, {reader.file, line});
    } catch (const std::exception& problem) {
        reader.fault = problem.what();
        reader.fault_place = {reader.file, line};
        g_set_error_literal(error, G_MARKUP_ERROR, G_MARKUP_ERROR_INVALID_CONTENT, problem.what());
    }
}

}  // namespace

ClipperLib::Paths combined(ClipperLib::ClipType type, const ClipperLib::Paths& first,
                           const ClipperLib::Paths& second) {
    ClipperLib::Clipper clipper;
    clipper.AddPaths(first, ClipperLib::ptSubject, true);
    clipper.AddPaths(second, ClipperLib::ptClip, true);
    ClipperLib::Paths result;
    // With the nonzero rule a path that crosses or covers itself counts as filled there. A union
    // with nothing therefore tidies a path. For a difference the order matters: the second is
    // taken from the first.
    clipper.Execute(type, result, ClipperLib::pftNonZero, ClipperLib::pftNonZero);
    return result;
}

Page read_page(const std::filesystem::path& file) {
    PageReader reader{file, {file.stem().string(), {}, {}}, 0, {}, {}};
    const GMarkupParser parser{start_element, nullptr, nullptr, nullptr, nullptr};
    // The parser's state is freed on every way out, including the throws below.
    const std::unique_ptr<GMarkupParseContext, void (*)(GMarkupParseContext*)> context(
        g_markup_parse_context_new(&parser, GMarkupParseFlags(0), &reader, nullptr),
        g_markup_parse_context_free);
    const std::string text = read_file(file);
    GError* error = nullptr;
    // The second call finds what the first can't know, such as an element that is never closed.
    // When either fails, the error is set.
    if (g_markup_parse_context_parse(context.get(), text.data(), static_cast<gssize>(text.size()), &error) &&
        g_markup_parse_context_end_parse(context.get(), &error))
        return reader.page;
    // Copied first, as the message is freed together with the error.
    const std::string reason = error->message;
    g_error_free(error);
    if (!reader.fault.empty()) throw Mistake(reader.fault_place, reader.fault);
    throw Mistake({file, 1}, reason);
}

}  // namespace content
