#include "games/chrome_hosted/alphabet_board/alphabet_board_manager.h"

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

namespace vt::alphabet_board {
namespace {

enum Order {
    edge_order,
    band_order,
    arrow_order,
    stroke_edge_order,
    stroke_order,
    start_order,
    number_order
};

constexpr float pen_width = 0.95f;
constexpr float pen_step = 0.1f;      // a stroke gets no point nearer than that
constexpr float first_reach = 0.75f;  // so near its first point a press begins a stroke
constexpr float admire_seconds = 0.9f;
constexpr float guide_speed = 3.2f;  // units a second
constexpr float guide_pause = 0.6f;  // seconds before it shows the way again

// They show on white and on red characters, for each has a white edge.
const Color pens[] = {Color::hex(0x2d62e0), Color::hex(0x8a3fe0), Color::hex(0x0c8f86), Color::hex(0xd9780c),
                      Color::hex(0xc22a86), Color::hex(0x3c4a6a), Color::hex(0x2f8f2f)};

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
    add_line(parent, "Disc", {place, place + vec2(0.01f, 0)}, width, color, order);
}

}  // namespace

void Guide::show(const std::vector<vec2>& way) {
    way_ = way;
    at_ = 0;
    object().set_active(!way.empty());
}

void Guide::on_frame() {
    if (way_.empty()) return;
    at_ += Time::step();
    float left = at_ * guide_speed;
    std::size_t i = 1;
    for (; i < way_.size(); ++i) {
        const float length = glm::length(way_[i] - way_[i - 1]);
        if (left < length) break;
        left -= length;
    }
    transform().set_local_position(vec3(way_[std::min(i, way_.size() - 1)], 0));
    if (i == way_.size() && left > guide_pause * guide_speed) at_ = 0;
}

void Alphabet_WritingHandler::begin(bool digits, int letter, bool plain) {
    letters_ = &letters(digits);
    currentLetterIndex = letter;
    plain_ = plain;
    log_info("当前数值：" + std::to_string(letter));
    const std::string& pattern = ReceiveLocalDataManager::GetInstance().GetReceiveLocalData().RasterName;
    letter_color_ = pattern.find("white") == pattern.npos ? Color::white : Color::hex(0xf23b3b);
    LoadLetter();
}

void Alphabet_WritingHandler::LoadLetter() {
    letter_ = (*letters_)[currentLetterIndex];
    letterDone = false;
    pen_ = Random::pick(pens);
    if (sheet_) destroy(*sheet_);
    sheet_ = Object::make("Letter" + letter_.name, object());
    draw_letter();
    if (!plain_) draw_signs();
    ui::pop_up(*sheet_);
    guide_on();
}

void Alphabet_WritingHandler::draw_letter() {
    for (const Alphabet_TracingPart& part : letter_.parts) {
        add_line(*sheet_, "Edge", part.way, band_width + 0.2f, look::ink, edge_order);
        add_line(*sheet_, "Band", part.way, band_width, letter_color_, band_order);
    }
}

/// Where each stroke begins, its number, and which way it goes; gone when it is written.
void Alphabet_WritingHandler::draw_signs() {
    const Color ink =
        letter_color_ == Color::white ? look::accent.with_alpha(0.55f) : Color::white.with_alpha(0.75f);
    for (std::size_t i = 0; i < letter_.parts.size(); ++i) {
        const std::vector<vec2>& way = letter_.parts[i].way;
        Object& signs = Object::make("Signs" + std::to_string(i), *sheet_);
        for (std::size_t at = 9; at + 6 < way.size(); at += 14) {
            Line& arrow = add_line(signs, "Arrow", {way[at], way[at + 5]}, 0.36f, ink, arrow_order);
            arrow.end_width = 0;
            arrow.round = false;
        }
        // Strokes that begin at the same place have their numbers side by side.
        vec2 place = way.front();
        for (std::size_t k = 0; k < i; ++k)
            if (glm::length(letter_.parts[k].way.front() - way.front()) < 0.7f)
                place += glm::normalize(way[9] - way[0]) * 0.85f;
        add_disc(signs, place, 0.84f, Color::white, start_order);
        add_disc(signs, place, 0.72f, look::good, start_order);
        Object& number = Object::make("Number", signs);
        number.transform().set_local_position(vec3(place, 0));
        number.add<WorldText>([i](WorldText& text) {
            text.text = std::to_string(i + 1);
            text.style.size = 0.52f;
            text.style.weight = Weight::bold;
            text.style.color = Color::white;
            text.order_in_layer = number_order;
        });
    }
}

void Alphabet_WritingHandler::guide_on() {
    const Alphabet_TracingPart* next = letter_.next();
    guide->show(next && !plain_ ? next->way : std::vector<vec2>());
}

void Alphabet_WritingHandler::on_frame() {
    if (letterDone || Time::scale() == 0) return;
    const Pointer& pointer = Input::pointer();
    const vec2 place = vec2(transform().to_local(Camera::main()->to_world(pointer.position)));
    if (pointer.pressed)
        begin_stroke(place);
    else if (currentLineRender && pointer.down)
        trace(place);
    if (currentLineRender && !pointer.down) EndTouchLetterHandle(false);
}

void Alphabet_WritingHandler::begin_stroke(vec2 place) {
    if (currentLineRender) EndTouchLetterHandle(false);
    int first = letter_.point_at(place);
    float nearest = first_reach;
    for (std::size_t i = 0; !first && i < letter_.points.size(); ++i)
        if (const float away = glm::length(letter_.points[i] - place); away < nearest) {
            nearest = away;
            first = static_cast<int>(i) + 1;
        }
    if (!first) return;
    guide->show({});
    currentTracingPoints = {first};
    stroke_ = {place};
    edge_ = add_line(*sheet_, "StrokeEdge", stroke_, pen_width + 0.16f, Color::white, stroke_edge_order);
    currentLineRender = add_line(*sheet_, "Stroke", stroke_, pen_width, pen_, stroke_order);
    hub::play("Pencil", 0.6f);
}

void Alphabet_WritingHandler::trace(vec2 place) {
    if (const int point = letter_.point_at(place))
        add_point(point);
    else if (!letter_.covers(place))
        return EndTouchLetterHandle(true);
    if (glm::length(place - stroke_.back()) <= pen_step) return;
    stroke_.push_back(place);
    currentLineRender->points.emplace_back(place, 0);
    edge_->points.emplace_back(place, 0);
}

void Alphabet_WritingHandler::add_point(int point) {
    if (currentTracingPoints.back() != point) currentTracingPoints.push_back(point);
}

void Alphabet_WritingHandler::EndTouchLetterHandle(bool left_the_letter) {
    Alphabet_TracingPart* part = left_the_letter ? nullptr : letter_.part_for(currentTracingPoints);
    if (part) {
        finish_stroke(*part);
    } else {
        hub::play("Wrong0");
        for (const Ref<Line>& line : {currentLineRender, edge_})
            fade_to(*line, 0, 0.25f).then([line] { destroy(line->object()); });
        shake(*sheet_, 0.08f, 0.25f);
    }
    currentLineRender = nullptr;
    guide_on();
    CheckLetterDone();
}

/// The line becomes smooth and stays where it was drawn.
void Alphabet_WritingHandler::finish_stroke(Alphabet_TracingPart& part) {
    part.succeded = true;
    hub::play("Good");
    if (Object* signs = sheet_->find("Signs" + std::to_string(&part - letter_.parts.data())))
        signs->set_active(false);
    if (stroke_.size() > 2) stroke_.erase(stroke_.begin());
    currentLineRender->points = edge_->points = in_space(MakeSmoothCurve(stroke_, 10));
    for (const vec2 place : {stroke_.front(), stroke_.back()})
        throw_particles(transform().to_world(vec3(place, 0)), 8,
                        {.life = {0.3f, 0.6f}, .speed = {1, 3}, .size = {0.1f, 0.24f}, .color = look::gold});
}

void Alphabet_WritingHandler::CheckLetterDone() {
    if (letter_.next()) return;
    letterDone = true;
    log_info("一个字母书写成功");
    hub::play("Cheer");
    punch_scale(*sheet_, 0.12f, 0.5f);
    throw_particles(transform().position(), 60,
                    {.life = {0.6f, 1.1f},
                     .speed = {4, 9},
                     .size = {0.14f, 0.36f},
                     .colors = {look::gold, Color::white, Color::hex(0x4dd4ff), Color::hex(0xff8fbb)}});
    delay("Next", admire_seconds, [this] { LoadNextLetter(); });
}

void Alphabet_WritingHandler::LoadNextLetter() {
    if (currentLetterIndex + 1 == static_cast<int>(letters_->size())) return FGUI->passed();
    ++currentLetterIndex;
    LoadLetter();
}

void Alphabet_GameManager::on_started() {
    FGUI = add_chrome(object(), "AlphabetBoard", [this] { Init(); });
    sheet->FGUI = FGUI;
}

void Alphabet_GameManager::Init() {
    Object& board = digits() ? *Number : *Alphabet;
    board.set_active(true);
    ui::pop_up(board);
}

void Alphabet_GameManager::OpenLetter(int index) {
    log_info(std::to_string(index));
    Alphabet->parent()->set_active(false);
    sheet->object().set_active(true);
    sheet->begin(digits(), index, FGUI->selectIndexs[2] == 1);
}

}  // namespace vt::alphabet_board
