/*
 * Draws an optotype at its exact size in screen pixels, fractions included. A new picture is
 * stored by show() and stays invisible for a moment; draw() then works out the side in pixels, has
 * resample() compute a greyscale copy for that side and puts it on whole screen pixels. The copy
 * is kept until the picture or the side changes, so the costly step doesn't run at each frame.
 */
#include "acuity/optotype.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/time.h"

namespace vt {
namespace {

constexpr double blink = 0.1;  // seconds: two alike in a row are seen to be two, and nothing tells them apart

/// How much of each pixel of the picture lies below each pixel of the canvas, along one axis.
struct Cover {
    // Index of the first source pixel; shares[k] belongs to pixel first + k. The shares add up to
    // 1 where the canvas pixel lies wholly within the picture, and to less at its edges.
    int first = 0;
    std::vector<double> shares;  // of the canvas's pixel
};

// With 4 source pixels, a side of 2 and a canvas of 3, the margin is 0.5 and the scale 2. The
// shares become {0.5}, {0.5, 0.5} and {0.5}: together 2, the side asked for. The side must be
// above 0, as it is a divisor.
std::vector<Cover> covers(int pixels, double side, int canvas) {
    std::vector<Cover> all(canvas);
    const double margin = (canvas - side) / 2;
    const double scale = pixels / side;
    for (int i = 0; i < canvas; ++i) {
        // Beyond the picture both ends clamp to the same value, so the pixel gets no shares and
        // `first` is never used to read past the end.
        const double from = std::clamp((i - margin) * scale, 0.0, static_cast<double>(pixels));
        const double to = std::clamp((i + 1 - margin) * scale, 0.0, static_cast<double>(pixels));
        Cover& cover = all[i];
        cover.first = static_cast<int>(from);
        for (int source = cover.first; source < to; ++source)
            cover.shares.push_back(
                (std::min(to, source + 1.0) - std::max(from, static_cast<double>(source))) / scale);
    }
    return all;
}

/// How dark each pixel is, from 0 (white, or nothing there) to 1.
std::vector<float> darkness(const Pixels& picture) {
    // Reads four bytes per pixel and takes red alone for the brightness, weighted by alpha;
    // coloured pictures would lose their other channels.
    std::vector<float> dark(picture.bytes.size() / 4);
    for (std::size_t i = 0; i < dark.size(); ++i)
        dark[i] = (1 - static_cast<float>(picture.bytes[i * 4]) / 255) *
                  static_cast<float>(picture.bytes[i * 4 + 3]) / 255;
    return dark;
}

}  // namespace

// Works on darkness, not light, so that whatever the picture doesn't cover adds nothing and comes
// out white. The axes are independent, which allows two short passes instead of one over whole
// areas.
Pixels resample(const Pixels& picture, double side, int canvas) {
    const std::vector<float> dark = darkness(picture);
    const std::vector<Cover> columns = covers(picture.width, side, canvas);
    const std::vector<Cover> rows = covers(picture.height, side, canvas);
    const std::size_t width = picture.width;
    const std::size_t out = canvas;

    // First along the rows, then down the columns.
    std::vector<double> narrowed(static_cast<std::size_t>(picture.height) * out);
    for (std::size_t y = 0; y < static_cast<std::size_t>(picture.height); ++y)
        for (std::size_t x = 0; x < out; ++x)
            for (std::size_t k = 0; k < columns[x].shares.size(); ++k)
                narrowed[y * out + x] +=
                    columns[x].shares[k] * dark[y * width + static_cast<std::size_t>(columns[x].first) + k];

    Pixels result{canvas, canvas, {}};
    result.bytes.reserve(out * out * 4);
    for (std::size_t y = 0; y < out; ++y)
        for (std::size_t x = 0; x < out; ++x) {
            double covered = 0;
            for (std::size_t k = 0; k < rows[y].shares.size(); ++k)
                covered +=
                    rows[y].shares[k] * narrowed[(static_cast<std::size_t>(rows[y].first) + k) * out + x];
            // The clamp catches rounding errors in the sum, which would wrap round in a byte. Half
            // covered gives 127.5, rounded to 128.
            const auto light =
                static_cast<std::uint8_t>(std::lround(255 * (1 - std::clamp(covered, 0.0, 1.0))));
            result.bytes.insert(result.bytes.end(), {light, light, light, 255});
        }
    return result;
}

void Optotype::show(std::shared_ptr<const Pixels> picture) {
    shown_from_ = Time::real_now() + blink;
    picture_ = std::move(picture);
    // draw() compares only the side, so without this a new picture of the same size would never
    // replace the old one.
    drawn_ = nullptr;
}

bool Optotype::shown() const {
    return picture_ && Time::real_now() >= shown_from_;
}

void Optotype::draw(Batch& batch, const mat4& place, float, bool) {
    // The length of the matrix's first column is the horizontal scale; the width alone counts, as
    // the optotype is square.
    const float side = rect().size().x * glm::length(vec3(place[0]));
    if (!shown() || picture_->bytes.empty() || side < 1) return;
    if (!drawn_ || side != drawn_side_) {
        drawn_side_ = side;
        // A side of 40.3 gets a canvas of 42 pixels, with a margin of 0.85 all round.
        const Pixels pixels = resample(*picture_, side, static_cast<int>(std::ceil(side)) + 1);
        drawn_ = std::make_shared<Picture>(std::make_shared<Texture>(pixels, Texture::Kind{.smooth = false}));
    }
    // One pixel of the picture on one of the screen.
    const vec2 middle = vec2(place * vec4(rect().centre(), 0, 1));
    // Whole coordinates and an unsmoothed texture keep the computed greys; half a pixel's shift
    // would spoil the match.
    const vec2 low = glm::round(middle - drawn_->size() * 0.5f);
    const vec2 high = low + drawn_->size();
    batch.quad(*drawn_, {vec3(low, 0), vec3(high.x, low.y, 0), vec3(high, 0), vec3(low.x, high.y, 0)},
               Color::white);
}

}  // namespace vt
