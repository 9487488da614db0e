/*
 * Draws the parts of a figure: edges with their pips and arrows, dots, and rings that grow and
 * fade. An edge changes state in createUI, which needs its way to be set, and in chageColor and
 * moveBack; on_frame only moves its clocks on, and draw turns state and clocks into strokes. After
 * a pass the old look stays underneath while the new one grows across it from the dot where the
 * pass began. The colours come from one static theme, picked when the theme changer is created.
 */
#include "games/level_packs/one_stroke/figure.h"

#include <algorithm>
#include <array>

#include "engine/scene/object.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/common/stroke.h"

namespace vt::one_stroke {
namespace {

constexpr Color casing_color = Color::hex(0x0b1430);
constexpr Color open_color{0.886f, 0.886f, 0.886f};
constexpr Color repeated_color{1, 0, 0, 0.6f};
constexpr float pass_alpha = 0.2f;  // a pass more or less on an edge to be crossed several times

constexpr float open_width = 0.1f;
constexpr float repeated_width = 0.18f;
constexpr float finished_width = 0.2f;
constexpr float pass_seconds = 0.13f;
constexpr float shine_seconds = 0.45f;

Color with_more_alpha(const Color& color, float more) {
    return color.with_alpha(std::clamp(color.a + more, 0.0f, 1.0f));
}

/// An arrowhead around that place; `edge` is how far it stands out on all sides.
void draw_arrowhead(Batch& batch, vec2 place, vec2 ahead, float edge, const Color& color) {
    // The direction turned by a quarter, which gives half the width of the head. The sizes hold
    // only if ahead has length 1.
    const vec2 aside = vec2(-ahead.y, ahead.x) * 0.19f;
    const vec2 tip = place + ahead * 0.32f, notch = place - ahead * 0.02f, back = place - ahead * 0.17f;
    // The corners go round the outline in order, since each is joined to the next below, and the
    // last to the first.
    const std::array<vec2, 4> corners = {tip, back + aside, notch, back - aside};
    batch.quad({vec3(tip, 0), vec3(back + aside, 0), vec3(notch, 0), vec3(back - aside, 0)}, color);
    // Round strokes along its sides give it an even edge.
    for (std::size_t i = 0; i < corners.size(); ++i)
        draw_stroke(batch, mat4(1), corners[i], corners[(i + 1) % corners.size()], 2 * (0.025f + edge),
                    color);
}

}  // namespace

void OneLine_ThemeChanger::on_created() {
    current = Random::pick(themes);
}

void draw_band(Batch& batch, vec2 from, vec2 to, float width, const Color& color, float casing) {
    // The casing goes first and is wider by its measure on both sides: a band of 0.1 gets one of
    // 0.2 beneath it. It shares the alpha of the band, so both fade together.
    draw_stroke(batch, mat4(1), from, to, width + 2 * casing, casing_color.with_alpha(color.a));
    draw_stroke(batch, mat4(1), from, to, width, color);
}

void draw_disc(Batch& batch, vec2 middle, float radius, const Color& color) {
    batch.shape(glm::translate(mat4(1), vec3(middle, 0)),
                {.size = vec2(2 * radius), .radius = radius, .top = color, .bottom = color});
}

vec2 OneLine_WaysUI::start() const {
    return OneLine_GridManager::GetGridManger().GetPosForGrid(way.startingGridPosition);
}
vec2 OneLine_WaysUI::end() const {
    return OneLine_GridManager::GetGridManger().GetPosForGrid(way.endGridPositon);
}
vec2 OneLine_WaysUI::pointOnLine() const {
    return glm::mix(start(), end(), 0.2f);
}

void OneLine_WaysUI::createUI() {
    connectTime = 0;
    color_ = before_ = way.repeated() ? repeated_color : open_color;
    width_before_ = width();
    order_in_layer = open_edge_order;
}

float OneLine_WaysUI::width() const {
    return isConnected ? finished_width : way.repeated() ? repeated_width : open_width;
}

void OneLine_WaysUI::chageColor(int from) {
    // The old look must be saved before isConnected changes, because width() depends on it.
    before_ = color_;
    width_before_ = width();
    // An edge with pathTag 2 stays open after its first pass and is finished by the second.
    isConnected = ++connectTime >= way.pathTag;
    color_ = isConnected ? OneLine_ThemeChanger::current.lineColor : with_more_alpha(color_, pass_alpha);
    order_in_layer = isConnected ? finished_edge_order : open_edge_order;
    // Tells draw from which end the new colour has to grow.
    from_start_ = from == way.startingGridPosition;
    share_ = 0;
}

void OneLine_WaysUI::moveBack() {
    isConnected = false;
    connectTime = std::max(connectTime - 1, 0);
    color_ = way.repeated() ? with_more_alpha(color_, -pass_alpha) : open_color;
    order_in_layer = open_edge_order;
    // A full share means that taking back shows at once, without an animation.
    share_ = 1;
}

void OneLine_WaysUI::on_frame() {
    // shine sets this to a negative delay, so the light starts when it passes 0: after a call with
    // 0.3, the edge glows from 0.3 s to 0.75 s.
    shine_ += Time::step();
    share_ = std::min(share_ + Time::step() / pass_seconds, 1.0f);
}

void OneLine_WaysUI::draw(Batch& batch, const View&) {
    const vec2 from = start(), to = end();
    const auto draw_line = [&](vec2 begin, vec2 stop, float width, const Color& color) {
        // Light below and beside the red, so that it is seen through a green glass too.
        const bool red = way.repeated() && !isConnected;
        // An edge for several passes gets a white band first. While it is open the red covers 62
        // percent of the width, about 0.11 of 0.18, and leaves a white rim on both sides; once
        // finished, the colour covers the full width.
        draw_band(batch, begin, stop, width, way.repeated() ? Color::white : color);
        if (way.repeated()) draw_stroke(batch, mat4(1), begin, stop, red ? width * 0.62f : width, color);
    };
    if (share_ < 1) {
        draw_line(from, to, width_before_, before_);
        if (from_start_)
            draw_line(from, glm::mix(from, to, share_), width(), color_);
        else
            draw_line(to, glm::mix(to, from, share_), width(), color_);
    } else {
        draw_line(from, to, width(), color_);
    }
    // The white fades evenly to nothing within 0.45 s. The initial value of 10 keeps an edge dark
    // until shine is called.
    if (shine_ > 0 && shine_ < shine_seconds)
        draw_stroke(batch, mat4(1), from, to, width(), Color::white.with_alpha(1 - shine_ / shine_seconds));
}

void OneLine_WaysUI::draw_marks(Batch& batch) const {
    if (way.repeated() && !isConnected) draw_pips(batch);
    if (way.one_way()) draw_arrow(batch);
}

void OneLine_WaysUI::draw_pips(Batch& batch) const {
    constexpr float gap = 0.21f;
    const vec2 middle = glm::mix(start(), end(), pips_at);
    const vec2 ahead = glm::normalize(end() - start());
    const int left = way.pathTag - connectTime;
    for (int i = 0; i < left; ++i) {
        // Centres the row on its place: three pips stand at -0.21, 0 and 0.21, two at -0.105 and
        // 0.105, and a single one right in the middle.
        const vec2 place = middle + ahead * gap * (static_cast<float>(i) - static_cast<float>(left - 1) / 2);
        draw_disc(batch, place, 0.105f, casing_color);
        draw_disc(batch, place, 0.07f, Color::white);
    }
}

void OneLine_WaysUI::draw_arrow(Batch& batch) const {
    const vec2 ahead = glm::normalize(end() - start());
    const vec2 place = pointOnLine();
    const Color face = isConnected ? OneLine_ThemeChanger::current.lineColor : Color::hex(0xffb02e);
    // From the largest to the smallest, each head covers the middle of the one before, which
    // leaves a dark and a white rim around the face.
    draw_arrowhead(batch, place, ahead, 0.095f, casing_color);
    draw_arrowhead(batch, place, ahead, 0.05f, Color::white);
    draw_arrowhead(batch, place, ahead, 0, face);
}

void Knot::draw(Batch& batch, const View&) {
    const vec2 place = transform().position();
    // The scale of the object counts here, so that a tween such as punch_scale makes the dot hop.
    const float size = transform().scale().x * radius;
    draw_disc(batch, place, size + 0.05f, casing_color);
    draw_disc(batch, place, size, Color::white);
    draw_disc(batch, place, size * 0.68f, OneLine_ThemeChanger::current.dotColor);
}

void OneLine_DotAnimation::setEnableAtPosition(bool enable, vec3 position) {
    transform().set_position(position);
    isEnabled = enable;
    scale_ = 0.6f;
}

void OneLine_DotAnimation::on_frame() {
    if (!isEnabled) return;
    scale_ += Time::step() * scalingSpeed;
    // Starting over makes the ring pulse. With a target of 2.5 and a speed of 2.5, one round from
    // 0.6 takes about 0.76 s.
    if (scale_ > targetScale) scale_ = 0.6f;
}

void OneLine_DotAnimation::draw(Batch& batch, const View&) {
    if (!isEnabled) return;
    // Falls to 0 just as the ring reaches its target, so the jump back to the small size isn't
    // seen. With a target of 2 it starts at 0.7.
    const float alpha = (targetScale - scale_) / targetScale;
    const auto ring = [&](float radius, float width, const Color& color) {
        batch.shape(
            transform().world(),
            {.size = vec2(2 * radius), .radius = radius, .border = width, .top = color, .bottom = color});
    };
    // At the starting scale of 0.6 this is about 0.19, close to the radius of a dot, so the ring
    // seems to come out of its rim.
    const float radius = scale_ * 0.31f;
    ring(radius + 0.05f, 0.17f, Color::white.with_alpha(alpha));
    ring(radius, 0.07f, OneLine_ThemeChanger::current.dotColor.with_alpha(alpha));
}

}  // namespace vt::one_stroke
