/*
 * Lets a player write letters or digits with a finger, stroke by stroke. Alphabet_GameManager
 * shows the board that fits the choice in the chrome and hands a chosen letter to
 * Alphabet_WritingHandler, which draws it and follows the pointer frame by frame. A stroke begins
 * on a tracing point, collects the numbers it passes and is compared with the letter when the
 * finger lifts. It then stays as a smooth line or fades away, and a finished letter makes room for
 * the next. A set currentLineRender means that a stroke is being written.
 */
#include "games/chrome_hosted/letter_tracing/manager.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/draw/world_text.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "hub/game.h"
#include "hub/game_configuration.h"

namespace vt::letter_tracing {
namespace {

// From back to front. With every edge below every band, the dark rim of one stroke does not cut
// through another where they meet.
enum Order { edge_order, band_order, arrow_order, stroke_edge_order, stroke_order, disc_order, number_order };

constexpr float pen_width = 0.95f;
constexpr float pen_step = 0.1f;    // a stroke gets no point nearer than that
constexpr float trace_step = 0.2f;  // a quick finger goes further in a frame
constexpr float number_width = 0.7f;

// Dark enough for white characters through any glass; on red ones the white edge helps.
const Color pens[] = {Color::hex(0x2350aa), Color::hex(0x6c36a8), Color::hex(0x0c8f86), Color::hex(0xac500a),
                      Color::hex(0xa8246e), Color::hex(0x3c4a6a), Color::hex(0x2f8f2f)};

std::vector<vec3> in_space(const std::vector<vec2>& way) {
    std::vector<vec3> points;
    for (const vec2 place : way) points.emplace_back(place, 0);
    return points;
}

Line& add_line(Object& parent, const char* name, const std::vector<vec2>& way, float width,
               const Color& color, Order order) {
    return Object::make(name, parent).add<Line>([&](Line& line) {
        line.points = in_space(way);
        line.width = width;
        line.tint = color;
        line.order_in_layer = order;
    });
}

/// A round spot.
void add_disc(Object& parent, vec2 place, float width, const Color& color, Order order) {
    // A line needs two points, so a very short one with round ends makes the spot.
    add_line(parent, "Disc", {place, place + vec2(0.01f, 0)}, width, color, order);
}

vec2 direction(const Alphabet_TracingPart& part) {
    // Needs a way of at least six samples; the sixth is far enough on to show where the stroke
    // sets out.
    return glm::normalize(part.way[5] - part.way[0]);
}

/// Where a stroke's number stands: at its start, and beside that of another which begins there too.
vec2 number_place(const Letter& letter, const Alphabet_TracingPart& part) {
    for (const Alphabet_TracingPart& other : letter.parts)
        if (&other != &part && other.way.front() == part.way.front())
            return part.way.front() +
                   glm::normalize(direction(part) - direction(other)) * (number_width / 2 + 0.05f);
    return part.way.front();
}

}  // namespace

void Alphabet_WritingHandler::begin(bool digits, int letter, bool plain) {
    letters_ = &letters(digits);
    currentLetterIndex = letter;
    plain_ = plain;
    log_info("当前数值：" + std::to_string(letter));
    const std::string& pattern = ReceiveLocalDataManager::GetInstance().GetReceiveLocalData().RasterName;
    // Must be settled before LoadLetter, because drawing the bands and signs reads it.
    letter_color_ = pattern.find("white") == pattern.npos ? Color::white : Color(1, 0, 0);
    LoadLetter();
}

void Alphabet_WritingHandler::LoadLetter() {
    // A copy, since the strokes written are marked in it; the shared table stays unmarked for the
    // next time.
    letter_ = (*letters_)[currentLetterIndex];
    letterDone = false;
    pen_ = Random::pick(pens);
    sheet_ = Object::make("Letter" + letter_.name, object());
    draw_letter();
    ui::pop_up(*sheet_);
}

void Alphabet_WritingHandler::draw_letter() {
    for (const Alphabet_TracingPart& part : letter_.parts) {
        add_line(*sheet_, "Edge", part.way, band_width + 0.2f, look::ink, edge_order);
        add_line(*sheet_, "Band", part.way, band_width, letter_color_, band_order);
        if (!plain_) draw_signs(part);
    }
}

/// The number of a stroke, and arrows along it where neither another sign nor another stroke is near.
void Alphabet_WritingHandler::draw_signs(const Alphabet_TracingPart& part) {
    // finish_stroke finds the signs again by this name.
    Object& signs = Object::make("Signs" + std::to_string(part.priority), *sheet_);
    const Color ink = letter_color_ == Color::white ? look::accent : Color::hex(0x94f0ff);
    // An arrow spans six samples and is judged by its middle, three samples on. A way of 71
    // samples gives six places to try, from 9 to 59.
    for (std::size_t at = 9; at + 7 < part.way.size(); at += 10) {
        const auto near = [&](vec2 place) { return glm::length(place - part.way[at + 3]) < 0.6f; };
        const auto in_the_way = [&](const Alphabet_TracingPart& other) {
            return near(number_place(letter_, other)) ||
                   (&other != &part && std::any_of(other.way.begin(), other.way.end(), near));
        };
        if (std::any_of(part.corners.begin(), part.corners.end(), near) ||
            std::any_of(letter_.parts.begin(), letter_.parts.end(), in_the_way))
            continue;
        Line& arrow = add_line(signs, "Arrow", {part.way[at], part.way[at + 6]}, 0.46f, ink, arrow_order);
        // Narrowing to nothing without round ends turns the short line into an arrowhead that
        // points along the stroke.
        arrow.end_width = 0;
        arrow.round = false;
    }
    const vec2 place = number_place(letter_, part);
    add_disc(signs, place, number_width + 0.1f, Color::white, disc_order);
    add_disc(signs, place, number_width, look::good, disc_order);
    Object& number = Object::make("Number", signs);
    number.transform().set_local_position(vec3(place, 0));
    number.add<WorldText>([&](WorldText& text) {
        text.text = std::to_string(part.priority);
        text.style.size = 0.52f;
        text.style.weight = Weight::bold;
        text.style.color = Color::white;
        text.order_in_layer = number_order;
    });
}

void Alphabet_WritingHandler::on_frame() {
    if (letterDone || Time::scale() == 0) return;
    const Pointer& pointer = Input::pointer();
    const vec2 place = vec2(transform().to_local(Camera::main()->to_world(pointer.position)));
    if (pointer.down) Hand->set_active(true);
    Hand->transform().set_local_position(vec3(place, 0));
    // The frame in which the finger lifts still traces up to its last place, so a point reached
    // just then counts before the stroke is judged.
    if (pointer.pressed)
        begin_stroke(place);
    else if (currentLineRender)
        trace(place);
    if (currentLineRender && !pointer.down) EndTouchLetterHandle();
}

void Alphabet_WritingHandler::begin_stroke(vec2 place) {
    const int point = letter_.point_at(place);
    // A press away from the tracing points starts nothing and is not held against the player.
    if (!point) return;
    currentTracingPoints = {point};
    stroke_ = {place};
    edge_ = add_line(*sheet_, "StrokeEdge", stroke_, pen_width + 0.16f, Color::white, stroke_edge_order);
    currentLineRender = add_line(*sheet_, "Stroke", stroke_, pen_width, pen_, stroke_order);
    hub::play("Pencil", 0.6f);
}

void Alphabet_WritingHandler::trace(vec2 place) {
    // Copied, as stroke_ grows in the loop. It is the last place that was kept, so movements too
    // small to keep add up over the frames.
    const vec2 from = stroke_.back();
    const float steps = std::max(1.0f, std::ceil(glm::length(place - from) / trace_step));
    // A jump of 0.5 is walked in three steps, so no tracing point is skipped. pass may refuse the
    // stroke midway, which ends the loop.
    for (float i = 1; i <= steps && currentLineRender; ++i) pass(from + (place - from) * (i / steps));
}

void Alphabet_WritingHandler::pass(vec2 place) {
    const int point = letter_.point_at(place);
    if (!point && !letter_.covers(place)) return refuse();
    // Noted before the distance test below, so a point touched by a tiny step is not lost. Staying
    // on a point adds it once, in the same way as the stroke's own order was made.
    if (point && currentTracingPoints.back() != point) currentTracingPoints.push_back(point);
    if (glm::length(place - stroke_.back()) <= pen_step) return;
    stroke_.push_back(place);
    currentLineRender->points.emplace_back(place, 0);
    edge_->points.emplace_back(place, 0);
}

void Alphabet_WritingHandler::EndTouchLetterHandle() {
    // The first stroke that is open, due and passes exactly these points. Going back and forth
    // between points adds numbers and so spoils the match.
    Alphabet_TracingPart* part = letter_.part_for(currentTracingPoints);
    if (!part) return refuse();
    finish_stroke(*part);
    CheckLetterDone();
}

void Alphabet_WritingHandler::refuse() {
    hub::play("Wrong0");
    for (const Ref<Line>& line : {currentLineRender, edge_})
        fade_to(*line, 0, 0.25f).then([line] { destroy(line->object()); });
    currentLineRender = nullptr;
}

/// The line becomes smooth and stays.
void Alphabet_WritingHandler::finish_stroke(Alphabet_TracingPart& part) {
    part.succeded = true;
    hub::play("Good");
    // A plain letter was drawn without signs, so there is nothing to hide.
    if (!plain_) sheet_->at("Signs" + std::to_string(part.priority)).set_active(false);
    // Where the finger came down it often slipped, which would bend the curve.
    if (stroke_.size() > 1) stroke_.erase(stroke_.begin());
    // 30 places become 300 on the curve, which begins and ends where the stroke does.
    const std::vector<vec2> curve = MakeSmoothCurve(stroke_, 10);
    for (const Ref<Line>& line : {currentLineRender, edge_}) {
        line->points = in_space(curve);
        line->keep();
    }
    currentLineRender = nullptr;
    for (const vec2 place : {curve.front(), curve.back()})
        throw_particles(transform().to_world(vec3(place, 0)), 8,
                        {.life = {0.3f, 0.6f}, .speed = {1, 3}, .size = {0.1f, 0.24f}, .color = look::gold});
}

void Alphabet_WritingHandler::CheckLetterDone() {
    if (!letter_.done()) return;
    letterDone = true;
    throw_particles(transform().position(), 60,
                    {.life = {0.6f, 1.1f},
                     .speed = {4, 9},
                     .size = {0.14f, 0.36f},
                     .colors = {look::gold, Color::white, Color::hex(0x4dd4ff), Color::hex(0xff8fbb)}});
    // The written strokes are children of the sheet and go with it. LoadLetter makes a new sheet.
    destroy(*sheet_);
    log_info("一个字母书写成功");
    LoadNextLetter();
}

void Alphabet_WritingHandler::LoadNextLetter() {
    // After the last letter letterDone stays true, so on_frame rests while the chrome shows the
    // result.
    if (currentLetterIndex + 1 == static_cast<int>(letters_->size())) {
        Hand->set_active(false);
        FGUI->passed();
    } else {
        ++currentLetterIndex;
        LoadLetter();
    }
    hub::play("Cheer");
}

void Alphabet_GameManager::on_started() {
    FGUI = add_chrome(object(), "AlphabetBoard", [this] { Init(); });
    // The sheet reports the end of the last letter to the chrome itself and needs it before
    // writing starts.
    sheet->FGUI = FGUI;
}

void Alphabet_GameManager::Init() {
    const int skin = FGUI->selectIndexs[1];
    // 0 opens the letters and 1 the digits; another choice shows no board.
    if (skin != 0 && skin != 1) return;
    Object& board = skin == 0 ? *Alphabet : *Number;
    board.set_active(true);
    ui::pop_up(board.at("Card"));  // the board itself is scaled to its room
}

void Alphabet_GameManager::OpenLetter(int index) {
    log_info(std::to_string(index));
    Alphabet->parent()->set_active(false);
    sheet->object().set_active(true);
    // The second choice picks digits over capitals and the third leaves out the signs. The index
    // counts from 0 within the chosen table and must lie inside it. The sheet is made active
    // first, then given its letter.
    sheet->begin(FGUI->selectIndexs[1] == 1, index, FGUI->selectIndexs[2] == 1);
}

}  // namespace vt::letter_tracing
