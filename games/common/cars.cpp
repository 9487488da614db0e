/*
 * Builds a car as one solid from the few numbers of a plan. Body and cabin are outlines seen from
 * the side and extruded to their width; lamps, bumpers and plates are set where the body's outline
 * ends at their height. Paint and the rest are made apart, so both have to pass through the same
 * narrowing in shaped() to stay fitted together. Wheels join after it.
 */
#include "games/common/cars.h"

#include <algorithm>
#include <cmath>

namespace vt {

using namespace solids;

namespace {

const Color tyre = Color::hex(0x272c3d), pane = Color::hex(0x2b3650), steel = Color::hex(0xc3ccd9);
const Color pale = Color::hex(0xfff6e2), light = Color::hex(0xfff0b8), tail_light = Color::hex(0xff7f6e);

/// Outlines are drawn in x and y; the car looks along z.
Solid seen_from_side(const std::vector<vec2>& outline, float width, float soft) {
    return extrude(outline, width, soft).turned({0, -90, 0});
}

/// The x at which a line through points, from left to right, first or last reaches a height.
float reach(const std::vector<vec2>& line, float height, bool front) {
    // The outline's own end stands when no stretch crosses the height; a crossing can only move
    // the answer further out.
    float found = front ? line.back().x : line.front().x;
    for (std::size_t i = 0; i + 1 < line.size(); ++i) {
        const vec2 a = line[i], b = line[i + 1];
        // A product above 0 means that both ends lie on one side of the height. Level stretches
        // are left out, as they would divide by 0 below.
        if ((a.y - height) * (b.y - height) > 0 || a.y == b.y) continue;
        const float x = glm::mix(a.x, b.x, (height - a.y) / (b.y - a.y));
        found = front ? std::max(found, x) : std::min(found, x);
    }
    return found;
}

/// The upper edge, and below it the underside with an arch over each wheel.
std::vector<vec2> body_outline(const Car& plan) {
    std::vector<vec2> outline = plan.body;
    outline.emplace_back(plan.body.back().x - 0.06f, plan.floor);
    std::vector<float> axles = plan.axles;
    // From front to back, because the underside is drawn from the nose back to the tail and would
    // cross itself otherwise.
    std::sort(axles.rbegin(), axles.rend());
    const float arch = plan.wheel * 1.22f, up = plan.wheel - plan.floor;
    // The angle at which the arch's circle meets the underside. By default up is 0.06 and arch
    // 0.439, so it begins about 8 degrees below level and ends as far below on the other side. The
    // clamp keeps asin defined when the circle does not reach the underside.
    const float begins = std::asin(std::clamp(-up / arch, -1.0f, 1.0f));
    for (const float axle : axles) {
        constexpr int steps = 7;
        for (int i = 0; i <= steps; ++i) {
            const float angle = glm::mix(begins, glm::pi<float>() - begins,
                                         static_cast<float>(i) / static_cast<float>(steps));
            outline.emplace_back(axle + std::cos(angle) * arch, plan.wheel + std::sin(angle) * arch);
        }
    }
    outline.emplace_back(plan.body.front().x + 0.06f, plan.floor);
    return outline;
}

/// Narrower towards the roof, and a little towards nose and tail.
Solid shaped(const Solid& solid, const Car& plan) {
    // The roof narrows from the cabin's foot upwards. An open car gets a foot of 10, far above it,
    // so that nothing narrows with height.
    const float foot = plan.cabin.empty() ? 10 : plan.cabin[0].y, half = plan.front(plan.lamps);
    return solid.warped([=](vec3 p) {
        const float up = std::max(p.y - foot, 0.0f), along = std::min(std::abs(p.z) / half, 1.0f);
        // A roof 0.55 above the foot keeps about 91 percent of its width, and so do nose and tail.
        // The cube leaves the middle nearly straight and bends the ends.
        return vec3(p.x * (1 - 0.16f * up) * (1 - 0.09f * along * along * along), p.y, p.z);
    });
}

Solid wheels(const Car& plan) {
    const float deep = 0.24f;
    // Tyre, rim and hub lie inside one another, each a little deeper than the one around it, so
    // that its face shows.
    const Solid wheel = cylinder(plan.wheel, deep, 0.05f, 14).coloured(tyre).glossy(0.1f) +
                        cylinder(plan.wheel * 0.58f, deep + 0.03f, 0.02f, 10).coloured(steel).glossy(0.8f) +
                        cylinder(plan.wheel * 0.2f, deep + 0.06f, 0.02f, 8).coloured(tyre);
    Solid all;
    for (const float axle : plan.axles)
        for (const float side : {-1.0f, 1.0f})
            all += wheel.turned({0, 0, 90}).at({side * (plan.width - deep) / 2, plan.wheel, axle});
    return all;
}

Solid side_windows(const Car& plan) {
    constexpr float frame = 0.08f;
    const vec2 low_back = plan.cabin[0], high_back = plan.cabin[1], high_front = plan.cabin[2],
               low_front = plan.cabin[3];
    // Blends between the cabin's four corners, both shares from 0 to 1, so the windows lean with
    // its front and back.
    const auto at = [&](float along, float up) {
        return glm::mix(glm::mix(low_back, low_front, along), glm::mix(high_back, high_front, along), up);
    };
    const float height = high_back.y - low_back.y, low = frame / height, high = 1 - 1.4f * frame / height;
    const float length = high_front.x - high_back.x, gap = frame * 0.8f / length;
    // By default gap is about 0.056 and each 0.444, so the windows run from 0.056 to 0.444 and
    // from 0.5 to 0.944. A closed share larger than the gap moves the first one forward.
    const float from = std::max(plan.closed, gap), each = (1 - gap - from) / static_cast<float>(plan.windows);
    Solid all;
    for (int i = 0; i < plan.windows; ++i) {
        const float begin = from + each * static_cast<float>(i),
                    end = begin + each - (i + 1 < plan.windows ? gap : 0);
        // One pane goes right through the cabin and stands out by 0.015 on either side, so it
        // serves both.
        all += seen_from_side({at(begin, low), at(end, low), at(end, high), at(begin, high)},
                              plan.cabin_width + 0.03f, 0);
    }
    return all.coloured(pane).glossy(0.35f);
}

Solid cabin_glass(const Car& plan) {
    const float width = plan.cabin_width - 0.2f;
    const auto window = [&](vec2 a, vec2 b) {
        // Leaves a painted rim on the slope, 12 percent below and 16 above; this is why both calls
        // name the lower corner first.
        return on_slope(glm::mix(a, b, 0.12f), glm::mix(a, b, 0.84f), width, pane).glossy(0.35f);
    };
    return side_windows(plan) + window(plan.cabin[0], plan.cabin[1]) + window(plan.cabin[3], plan.cabin[2]);
}

Solid lamps(const Car& plan) {
    const float half = plan.width / 2, y = plan.lamps;
    const Solid round = cylinder(0.15f, 0.1f, 0.03f, 12).turned({90, 0, 0}).coloured(light).glowing(1);
    const Solid lying = box({half * 0.52f, 0.13f, 0.08f}, 0.02f).coloured(tail_light).glowing(0.9f);
    const float front = plan.front(y), back = plan.back(y), low_front = plan.front(y - 0.18f),
                low_back = plan.back(y - 0.2f);
    // The grille fits between the lamps: 0.4 to each side by default, where the lamps begin at
    // 0.47. Its width is the car's less 1, so a plan must be wider than that.
    return round.at({half - 0.28f, y, front}) + round.at({0.28f - half, y, front}) +
           box({plan.width - 1.0f, 0.16f, 0.06f}, 0.02f).at({0, y, front}).coloured(tyre) +
           lying.at({half * 0.62f, y, back}) + lying.at({-half * 0.62f, y, back}) +
           box({0.46f, 0.15f, 0.06f}, 0.01f).at({0, y - 0.2f, low_back - 0.02f}).coloured(pale) +
           box({0.4f, 0.1f, 0.06f}, 0.01f).at({0, y - 0.2f, low_front + 0.02f}).coloured(pale);
}

Solid bumpers(const Car& plan) {
    const float y = plan.floor + 0.09f;
    const Solid bar = box({plan.width * 0.93f, 0.16f, 0.16f}, 0.04f).coloured(tyre).glossy(0.2f);
    // Centred on the body's end, so that half of the bar's depth stands out.
    return bar.at({0, y, plan.front(y + 0.1f)}) + bar.at({0, y, plan.back(y + 0.1f)});
}

}  // namespace

float Car::front(float height) const {
    return reach(body, height, true);
}
float Car::back(float height) const {
    return reach(body, height, false);
}

Solid on_slope(vec2 from, vec2 to, float width, Color colour) {
    // A slab 0.032 thick with the slope in its middle, so half of it rises above the surface. The
    // two points must differ, or there is no direction to normalize.
    const vec2 along = glm::normalize(to - from), aside = vec2(-along.y, along.x) * 0.016f;
    return seen_from_side({from + aside, to + aside, to - aside, from - aside}, width, 0).coloured(colour);
}

Solid painted_part(const Car& plan) {
    Solid all = seen_from_side(body_outline(plan), plan.width, 0.07f);
    // The cabin's foot should lie a little inside the body, as by default, 0.9 under an edge of at
    // least 0.92, or a slit would show.
    if (!plan.cabin.empty()) all += seen_from_side(rounded(plan.cabin, 0.1f, 3), plan.cabin_width, 0.05f);
    return shaped(all, plan).coloured(Color::white).glossy(0.9f);
}

Solid bare_part(const Car& plan) {
    Solid all = lamps(plan) + bumpers(plan);
    if (!plan.cabin.empty()) all += cabin_glass(plan);
    // Wheels are added after the narrowing, which would bend them out of round.
    return shaped(all, plan) + wheels(plan);
}

Solid car(const Car& plan) {
    // Only the painted part is coloured over; the rest keeps the colours of its pieces.
    return painted_part(plan).coloured(plan.paint) + bare_part(plan);
}

}  // namespace vt
