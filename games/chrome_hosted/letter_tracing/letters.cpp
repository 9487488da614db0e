/*
 * Turns short stroke descriptions into letters that can be drawn and traced. way_of samples each
 * stroke into places about 0.1 apart, and make finds the corners, sets numbered tracing points and
 * notes in which order each stroke passes them. A trace counts as a stroke when it passed exactly
 * that order of numbers, so the points must lie where no other stroke touches them by chance.
 * letters builds both tables at its first call. MakeSmoothCurve stands apart from them and smooths
 * what a finger has drawn.
 */
#include "games/chrome_hosted/letter_tracing/letters.h"

#include <algorithm>
#include <cmath>
#include <sstream>

namespace vt::letter_tracing {
namespace {

/// The strokes of a character. "x,y" is a line to there; "@x,y,width,height,from,to" a bow around x,y with
/// these half sizes, between two angles in degrees (0 is right, 90 up).
struct Form {
    // The name becomes Letter::name, and the strokes stand in writing order, as make numbers them
    // from 1 by their place here.
    const char* name;
    std::vector<const char*> strokes;
};
const std::vector<Form> capitals = {
    {"A", {"0,3.5 -2.4,-3.5", "0,3.5 2.4,-3.5", "-1.509,-0.9 1.509,-0.9"}},
    {"B",
     {"-1.8,3.5 -1.8,-3.5", "-1.8,3.5 @0.1,1.8,1.9,1.7,90,-90 -1.8,0.1",
      "-1.8,0.1 @0.2,-1.7,2.1,1.8,90,-90 -1.8,-3.5"}},
    {"C", {"@0.3,0,2.5,3.5,48,312"}},
    {"D", {"-1.8,3.5 -1.8,-3.5", "-1.8,3.5 @-0.6,0,2.7,3.5,90,-90 -1.8,-3.5"}},
    {"E", {"-1.7,3.5 -1.7,-3.5", "-1.7,3.5 1.9,3.5", "-1.7,0.1 1.4,0.1", "-1.7,-3.5 1.9,-3.5"}},
    {"F", {"-1.7,3.5 -1.7,-3.5", "-1.7,3.5 1.9,3.5", "-1.7,0.1 1.4,0.1"}},
    {"G", {"@0.1,0,2.5,3.5,48,335 2.45,-0.1 0.7,-0.1"}},
    {"H", {"-2,3.5 -2,-3.5", "2,3.5 2,-3.5", "-2,0 2,0"}},
    {"I", {"0,3.5 0,-3.5", "-1.5,3.5 1.5,3.5", "-1.5,-3.5 1.5,-3.5"}},
    {"J", {"1.3,3.5 1.3,-1.6 @-0.4,-1.6,1.7,1.9,0,-160"}},
    {"K", {"-1.8,3.5 -1.8,-3.5", "2,3.5 -1.8,0", "-1.8,0 2.2,-3.5"}},
    {"L", {"-1.6,3.5 -1.6,-3.5 1.9,-3.5"}},
    {"M", {"-2.3,3.5 -2.3,-3.5", "-2.3,3.5 0,-0.8 2.3,3.5", "2.3,3.5 2.3,-3.5"}},
    {"N", {"-2,3.5 -2,-3.5", "-2,3.5 2,-3.5 2,3.5"}},
    {"O", {"@0,0,2.6,3.5,90,450"}},
    {"P", {"-1.8,3.5 -1.8,-3.5", "-1.8,3.5 @0.1,1.7,2,1.8,90,-90 -1.8,-0.1"}},
    {"Q", {"@0,0,2.6,3.5,90,450", "0.4,-1.2 2.95,-3.5"}},
    {"R", {"-1.8,3.5 -1.8,-3.5", "-1.8,3.5 @0.1,1.7,2,1.8,90,-90 -1.8,-0.1", "-0.3,-0.1 2.1,-3.5"}},
    {"S", {"@0,1.75,2,1.75,40,270 @0,-1.75,2.1,1.75,90,-140"}},
    {"T", {"-2.3,3.5 2.3,3.5", "0,3.5 0,-3.5"}},
    {"U", {"-2,3.5 -2,-1.4 @0,-1.4,2,2.1,180,360 2,3.5"}},
    {"V", {"-2.3,3.5 0,-3.5 2.3,3.5"}},
    {"W", {"-2.8,3.5 -1.4,-3.5 0,2 1.4,-3.5 2.8,3.5"}},
    {"X", {"-2.1,3.5 2.1,-3.5", "2.1,3.5 -2.1,-3.5"}},
    {"Y", {"-2.2,3.5 0,0", "2.2,3.5 0,0 0,-3.5"}},
    {"Z", {"-2.1,3.5 2.1,3.5 -2.1,-3.5 2.1,-3.5"}}};
const std::vector<Form> figures = {
    {"0", {"@0,0,2.2,3.5,90,450"}},
    {"1", {"-1.3,2 0.3,3.5 0.3,-3.5"}},
    {"2", {"@0,1.6,2,1.9,165,-35 -2.1,-3.5 2.2,-3.5"}},
    {"3", {"@-0.2,1.75,1.9,1.75,140,-90 @-0.2,-1.75,2.2,1.75,90,-145"}},
    {"4", {"-1.3,3.5 -2.4,-1 2.5,-1", "1,3.5 1,-3.5"}},
    {"5", {"-1.5,3.5 @0,-1.2,2.1,2.3,140,-140", "-1.5,3.5 1.8,3.5"}},
    {"6", {"@1.6,-1.5,3.6,5,95,180 @0,-1.5,2,2,180,540"}},
    {"7", {"-2,3.5 2.1,3.5 -0.7,-3.5"}},
    {"8", {"@0,1.8,1.7,1.7,45,270 @0,-1.7,2,1.8,90,-270 @0,1.8,1.7,1.7,-90,45"}},
    {"9", {"@0,1.5,1.9,2,0,360 1.2,-3.5"}}};

constexpr float sample_length = 0.1f;
constexpr float least_gap = 1.2f;   // between two tracing points
constexpr float sharp_turn = 0.6f;  // cosine below which the way turns at a corner

std::vector<vec2> way_of(const char* stroke) {
    std::vector<vec2> way;
    const auto line_to = [&](vec2 to) {
        if (way.empty()) return way.push_back(to);
        const vec2 from = way.back();
        // A bow often starts where the pen already is, as in J at 1.3,-1.6. A doubled place would
        // be a step without direction, which corners_of could not normalize.
        if (glm::length(to - from) < 1e-3f) return;
        const int samples = std::max(1, static_cast<int>(glm::length(to - from) / sample_length));
        for (int i = 1; i <= samples; ++i)
            way.push_back(from + (to - from) * (i / static_cast<float>(samples)));
    };
    std::istringstream words(stroke);
    for (std::string word; words >> word;) {
        const bool bow = word[0] == '@';
        std::replace(word.begin(), word.end(), ',', ' ');
        // The bool counts as 0 or 1 and so skips the "@" of a bow. The commas became spaces
        // because reading a number stops at them.
        std::istringstream numbers(word.substr(bow));
        vec2 place, half;
        float from = 0, to = 0;
        numbers >> place.x >> place.y;
        if (!bow) {
            line_to(place);
            continue;
        }
        numbers >> half.x >> half.y >> from >> to;
        // The angle times the mean of the half sizes is near enough to the length: the O turns by
        // 360 degrees with 2.6 and 3.5, which gives about 19.2 and so 191 steps. A bow must be
        // longer than sample_length, since samples is a divisor below.
        const float length = glm::radians(std::abs(to - from)) * (half.x + half.y) / 2;
        const int samples = static_cast<int>(length / sample_length);
        for (int i = 0; i <= samples; ++i) {
            const float angle = glm::radians(from + (to - from) * i / samples);
            const vec2 next = place + half * vec2(std::cos(angle), std::sin(angle));
            // The first place of a bow is reached by a line from the pen, or opens the way if the
            // stroke starts with the bow.
            if (i == 0)
                line_to(next);
            else
                way.push_back(next);
        }
    }
    return way;
}

/// Adds a point unless one lies there; too near another it is left out.
void add_point(std::vector<vec2>& points, vec2 place, bool needed) {
    for (const vec2 other : points) {
        const float gap = glm::length(other - place);
        // Needed points are the ends and corners. They give way only to one at the same place, so
        // the two strokes of A that start at 0,3.5 share a point.
        if (gap < 0.05f || (!needed && gap < least_gap)) return;
    }
    points.push_back(place);
}

// Finds turns of more than about 53 degrees. The first and last three samples are not looked at;
// make adds both ends anyway.
std::vector<vec2> corners_of(const std::vector<vec2>& way) {
    std::vector<vec2> corners;
    constexpr std::size_t reach = 3;
    for (std::size_t i = reach; i + reach < way.size(); ++i) {
        const vec2 before = way[i] - way[i - reach], after = way[i + reach] - way[i];
        const vec2 near_before = way[i] - way[i - 1], near_after = way[i + 1] - way[i];
        // The wide test can also be met by samples beside a corner, and the near one picks out the
        // corner itself. In L the directions are at right angles, cosine 0, at just one sample.
        if (glm::dot(glm::normalize(before), glm::normalize(after)) < sharp_turn &&
            glm::dot(glm::normalize(near_before), glm::normalize(near_after)) < sharp_turn)
            corners.push_back(way[i]);
    }
    return corners;
}

/// Whether another stroke, or the same one later or earlier, comes so near that a finger might touch a point
/// there.
bool crowded(std::size_t at, const std::vector<vec2>& way, const std::vector<Alphabet_TracingPart>& parts) {
    constexpr std::size_t near = 25;  // samples on the way to the place and from it
    for (const Alphabet_TracingPart& part : parts)
        for (std::size_t i = 0; i < part.way.size(); ++i) {
            // Samples of the same way within 24 steps are near by nature and do not count. Adding
            // on the left side keeps the unsigned numbers from going below zero.
            if (part.way == way && i + near > at && i < at + near) continue;
            if (glm::length(part.way[i] - way[at]) < 2 * point_radius) return true;
        }
    return false;
}

/// One near each quarter of the way, where there is room.
void add_middles(std::vector<vec2>& points, const std::vector<vec2>& way,
                 const std::vector<Alphabet_TracingPart>& parts) {
    for (const float share : {0.25f, 0.5f, 0.75f})
        for (const float aside : {0.0f, 0.06f, -0.06f, 0.12f, -0.12f}) {
            // Tries the share itself first, then 6 and 12 percent to either side. With 71 samples
            // the middle is tried at 35, then at 39 and 30.
            const auto at = static_cast<std::size_t>((share + aside) * (way.size() - 1));
            if (crowded(at, way, parts)) continue;
            add_point(points, way[at], false);
            // The first place with room ends the search, even if add_point leaves it out for being
            // too near another point.
            break;
        }
}

// Works in three rounds over the strokes, since crowded needs the ways of all of them, and the
// orders need all points in place.
Letter make(const Form& form) {
    Letter letter{form.name, {}, {}};
    for (const char* stroke : form.strokes) {
        const std::vector<vec2> way = way_of(stroke), corners = corners_of(way);
        // The number is taken before the part is added, so the first stroke gets 1.
        letter.parts.push_back({way, corners, {}, static_cast<int>(letter.parts.size()) + 1});
        add_point(letter.points, way.front(), true);
        add_point(letter.points, way.back(), true);
        for (const vec2 corner : corners) add_point(letter.points, corner, true);
    }
    // A point may come twice in an order, but not twice running: the O starts and ends on its
    // first point and gives 1, 2, 3, 4, 1.
    for (const Alphabet_TracingPart& part : letter.parts) add_middles(letter.points, part.way, letter.parts);
    // A stroke passes its own points, and those of others that lie on it.
    for (Alphabet_TracingPart& part : letter.parts)
        for (const vec2 place : part.way)
            if (const int point = letter.point_at(place);
                point && (part.order.empty() || part.order.back() != point))
                part.order.push_back(point);
    return letter;
}

std::vector<vec2> thinned(const std::vector<vec2>& points) {
    constexpr std::size_t most = 400;  // the cost of smoothing grows with the square
    if (points.size() <= most) return points;
    std::vector<vec2> kept;
    // Spreads the picks evenly and keeps both ends: of 1000 points it takes number 0, 2, 5 and so
    // on up to 999.
    for (std::size_t i = 0; i < most; ++i) kept.push_back(points[i * (points.size() - 1) / (most - 1)]);
    return kept;
}

/// At a share of the Bezier curve by these points. Weighs them from the nearer end on, where no weight is too
/// small for a number.
vec2 point_of_curve(const std::vector<vec2>& points, double share) {
    const std::size_t last = points.size() - 1;
    const bool backwards = share > 0.5;
    if (backwards) share = 1 - share;
    // The share is at most a half here and there are at most 400 points, so the smallest first
    // weight is 0.5 to the power of 399, which a double still holds.
    double weight = std::pow(1 - share, last);
    glm::dvec2 sum{0};
    for (std::size_t i = 0; i <= last; ++i) {
        sum += weight * glm::dvec2(points[backwards ? last - i : i]);
        // Each weight follows from the one before. Three points at a share of 0.5 weigh 0.25, 0.5
        // and 0.25.
        weight *= share / (1 - share) * (last - i) / (i + 1);
    }
    return vec2(sum);
}

std::vector<Letter> make_all(const std::vector<Form>& forms) {
    std::vector<Letter> made;
    for (const Form& form : forms) made.push_back(make(form));
    return made;
}

}  // namespace

// The nearest point within point_radius wins, and of two equally near the earlier one. Numbers
// start at 1 so that 0 can mean none.
int Letter::point_at(vec2 place) const {
    int nearest = 0;
    float reach = point_radius;
    for (std::size_t i = 0; i < points.size(); ++i)
        if (const float away = glm::length(points[i] - place); away < reach) {
            reach = away;
            nearest = static_cast<int>(i) + 1;
        }
    return nearest;
}

bool Letter::covers(vec2 place) const {
    for (const Alphabet_TracingPart& part : parts)
        for (const vec2 there : part.way)
            if (glm::length(there - place) < band_width / 2) return true;
    return false;
}

Alphabet_TracingPart* Letter::part_for(const std::vector<int>& passed) {
    for (Alphabet_TracingPart& part : parts) {
        const bool due =
            part.priority == 1 || std::none_of(parts.begin(), parts.end(), [&](const auto& other) {
                return other.priority < part.priority && !other.succeded;
            });
        // The numbers must match as a whole and in direction: for the order 1, 2, 3 neither 3, 2,
        // 1 nor 1, 2 will do. The pointer leads into this letter's own parts.
        if (!part.succeded && due && part.order == passed) return &part;
    }
    return nullptr;
}

bool Letter::done() const {
    return std::all_of(parts.begin(), parts.end(), [](const auto& part) { return part.succeded; });
}

const std::vector<Letter>& letters(bool digits) {
    // Both tables are made together at the first call and stay until the program ends, so
    // references to them keep.
    static const std::vector<Letter> all[] = {make_all(capitals), make_all(figures)};
    return all[digits];
}

// The curve starts and ends at the first and last point, while those between merely pull at it. 12
// points with a smoothness of 10 give 120 places; no points give none.
std::vector<vec2> MakeSmoothCurve(std::vector<vec2> points, float smoothness) {
    if (points.empty()) return {};
    points = thinned(points);
    const std::size_t samples =
        points.size() * static_cast<std::size_t>(std::max(1L, std::lrint(std::max(smoothness, 1.0f))));
    std::vector<vec2> curve;
    for (std::size_t i = 0; i < samples; ++i)
        curve.push_back(point_of_curve(points, samples == 1 ? 0 : i / static_cast<double>(samples - 1)));
    return curve;
}

}  // namespace vt::letter_tracing
