#include "games/chrome_hosted/alphabet_board/alphabet_board_manager.h"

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
#include "games/common/choice.h"
#include "games/common/praise.h"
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
constexpr float pen_step = 0.1f;  // a stroke gets no point nearer than that
constexpr float ink_follows = 0.55f;
constexpr float neat = 0.75f;           // so far a finished stroke settles to the middle of its way
constexpr float reach = 0.85f;          // so near a point a stroke may begin and end
constexpr float palm_gap = 2.5f;        // what touches the sheet further away doesn't mean to write
constexpr float trace_step = 0.2f;      // a quick finger goes further in a frame
constexpr float rest_radius = 0.6f;     // a finger that has gone no further is resting
constexpr float take_up_reach = 1.2f;   // so near the end of its ink a stroke is taken up again
constexpr double ink_stays = 2.5;       // seconds that an unfinished stroke waits for that
constexpr float cheer_seconds = 0.5f;   // the finished character alone, before its picture comes
constexpr float away_seconds = 0.3f;    // what is finished leaves, and its picture flies
constexpr float admire_seconds = 2.2f;  // all of that
constexpr float hurry_seconds = 1.1f;   // from then on a tap goes on
constexpr float last_seconds = 3.2f;    // the last character is admired for longer,
constexpr float album_seconds = 0.8f;   // and then the album alone before the result
constexpr float guide_speed = 3.2f;     // units a second
constexpr float guide_pause = 0.6f;     // seconds before it shows the way again
constexpr int patience = 2;             // misses until a plain character shows how it is written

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
Line& add_disc(Object& parent, vec2 place, float width, const Color& color, Order order) {
    return add_line(parent, "Disc", {place, place + vec2(0.01f, 0)}, width, color, order);
}

/// What is left of a way for a stroke that was drawn so far. Where the way crosses itself its length tells.
std::vector<vec2> way_after(const std::vector<vec2>& drawn, const std::vector<vec2>& way) {
    float length = 0, least = 1e9f, along = 0;
    for (std::size_t i = 1; i < drawn.size(); ++i) length += glm::length(drawn[i] - drawn[i - 1]);
    std::size_t at = 0;
    for (std::size_t i = 0; i < way.size(); ++i) {
        if (i > 0) along += glm::length(way[i] - way[i - 1]);
        const float away = glm::length(way[i] - drawn.back()) + 0.2f * std::abs(along - length);
        if (away >= least) continue;
        least = away;
        at = i;
    }
    return {way.begin() + at, way.end()};
}

/// Its lines get thinner with it, which their widths don't do by themselves.
void shrink(Object& sheet, float share, float seconds) {
    scale_to(sheet, share, seconds).ease(ease::in_out_sine);
    for (Line* line : sheet.all_in_children<Line>())
        change_value(*line, line->width, line->width * share, seconds, [line](float width) {
            line->width = width;
        }).ease(ease::in_out_sine);
}

}  // namespace

void Guide::show(const std::vector<vec2>& way) {
    way_ = way;
    at_ = 0;
    object().set_active(!way.empty());
}

void Guide::follow(vec2 place) {
    show({place});
    transform().set_local_position(vec3(place, 0));
}

void Guide::on_frame() {
    if (way_.size() < 2) return;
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
    album->open(digits);
    LoadLetter();
}

void Alphabet_WritingHandler::LoadLetter() {
    album->mark(currentLetterIndex);
    letter_ = (*letters_)[currentLetterIndex];
    letterDone = false;
    pen_ = Random::pick(pens);
    if (sheet_) destroy(*sheet_);
    sheet_ = Object::make("Letter" + letter_.name, object());
    draw_letter();
    misses_ = 0;
    ui::pop_up(*sheet_);
    show_next();
}

void Alphabet_WritingHandler::draw_letter() {
    for (const Alphabet_TracingPart& part : letter_.parts) {
        add_line(*sheet_, "Edge", part.way, band_width + 0.2f, look::ink, edge_order);
        add_line(*sheet_, "Band", part.way, band_width, letter_color_, band_order);
    }
}

/// Where the open strokes begin, with their numbers, and which way the next one goes. Whose turn it is stands
/// exactly where it begins. Who writes without these signs gets them after a few misses.
void Alphabet_WritingHandler::show_next() {
    if (signs_) destroy(*signs_);
    const Alphabet_TracingPart* next = letter_.next();
    if (!next || (plain_ && misses_ < patience)) return guide->show({});
    signs_ = Object::make("Signs", *sheet_);
    std::vector<vec2> taken;
    for (const Alphabet_TracingPart& part : letter_.parts) {
        if (part.succeded) continue;
        // Strokes that begin at the same place have their numbers side by side.
        vec2 place = part.way.front();
        for (const vec2 other : taken)
            if (glm::length(other - part.way.front()) < 0.7f)
                place += glm::normalize(part.way[9] - part.way[0]) * 0.85f;
        taken.push_back(part.way.front());
        draw_sign(part, place, &part == next);
    }
    guide->show(next->way);
}

void Alphabet_WritingHandler::draw_sign(const Alphabet_TracingPart& part, vec2 place, bool next) {
    if (next) {
        const Color ink = letter_color_ == Color::white ? look::accent : Color::white;
        for (std::size_t at = 9; at + 7 < part.way.size(); at += 10) {
            const auto near = [&](vec2 corner) { return glm::length(corner - part.way[at + 3]) < 0.55f; };
            const auto hidden = [&](const auto& other) { return !other.succeded && near(other.way.front()); };
            if (std::any_of(part.corners.begin(), part.corners.end(), near) ||
                std::any_of(letter_.parts.begin(), letter_.parts.end(), hidden))
                continue;
            Line& arrow =
                add_line(*signs_, "Arrow", {part.way[at], part.way[at + 6]}, 0.46f, ink, arrow_order);
            arrow.end_width = 0;
            arrow.round = false;
        }
        Line& glow = add_disc(*signs_, place, 0.9f, look::gold, start_order);
        change_value(glow, 0.9f, 1.35f, 0.5f, [&glow](float width) { glow.width = width; })
            .ease(ease::in_out_sine)
            .repeat(-1, true);
    }
    add_disc(*signs_, place, 0.84f, Color::white, start_order);
    add_disc(*signs_, place, 0.72f, next ? look::good : Color::hex(0x9aa5bd), start_order);
    Object& number = Object::make("Number", *signs_);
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
    if (Time::scale() == 0) return;
    if (letterDone) {
        const bool tapped = std::any_of(Input::touches().begin(), Input::touches().end(),
                                        [](const Pointer& touch) { return touch.pressed; });
        if (tapped && is_pending("Next") && Time::now() - done_at_ > hurry_seconds) {
            cancel("Next");
            go_on();
        }
        return;
    }
    const auto place_of = [&](const Pointer& touch) {
        return vec2(transform().to_local(Camera::main()->to_world(touch.position)));
    };
    if (currentLineRender && lifted_at_ < 0) {
        const Pointer* pen = Input::touch(finger_);
        if (pen && pen->down && !pen->pressed)
            trace(place_of(*pen));
        else
            EndTouchLetterHandle(false);
    }
    for (const Pointer& touch : Input::touches())
        if (touch.pressed && !letterDone) press(touch.id, place_of(touch));
    if (currentLineRender && lifted_at_ >= 0 && Time::now() - lifted_at_ > ink_stays) refuse();
}

/// One finger writes; others may rest on the sheet.
void Alphabet_WritingHandler::press(int finger, vec2 place) {
    if (currentLineRender) {
        if (lifted_at_ >= 0 && take_up(place)) {
            finger_ = finger;
            return;
        }
        if (!gives_way(place)) return;
        drop_line();
    }
    finger_ = finger;
    begin_stroke(place);
}

/// Whether what has touched the character so far was a palm, or an attempt that is begun anew.
bool Alphabet_WritingHandler::gives_way(vec2 place) const {
    if (!letter_.begins_next(currentTracingPoints)) return letter_.nearest_point(place, palm_gap);
    return (rests() || lifted_at_ >= 0) && !letter_.begun(place).empty();
}

/// Whether the finger is still where it came down.
bool Alphabet_WritingHandler::rests() const {
    return currentTracingPoints.size() <= 2 && glm::length(stroke_.back() - set_down_) < rest_radius;
}

void Alphabet_WritingHandler::begin_stroke(vec2 place) {
    const std::vector<vec2> begun = letter_.begun(place);
    const int elsewhere = begun.empty() ? letter_.nearest_point(place, reach) : 0;
    if (begun.empty() && !elsewhere) {
        if (!letter_.nearest_point(place, palm_gap)) return;
        hub::play("Denied", 0.6f);
        return miss();
    }
    guide->follow(place);
    set_down_ = place;
    if (elsewhere) {
        currentTracingPoints = {elsewhere};
        begin_line({place});
    } else {
        currentTracingPoints = letter_.passed(begun);
        begin_line(begun);
    }
    hub::play("Pencil", 0.6f);
}

void Alphabet_WritingHandler::begin_line(const std::vector<vec2>& way) {
    stroke_ = way;
    lifted_at_ = -1;
    taken_up_ = 0;
    edge_ = add_line(*sheet_, "StrokeEdge", way, pen_width + 0.16f, Color::white, stroke_edge_order);
    currentLineRender = add_line(*sheet_, "Stroke", way, pen_width, pen_, stroke_order);
}

/// The hand shows the way anew.
void Alphabet_WritingHandler::miss() {
    ++misses_;
    shake(*sheet_, 0.08f, 0.25f);
    show_next();
}

void Alphabet_WritingHandler::trace(vec2 place) {
    guide->follow(place);
    const vec2 from = stroke_.back();
    const float steps = std::max(1.0f, std::ceil(glm::length(place - from) / trace_step));
    for (float i = 1; i <= steps && currentLineRender; ++i) pass(from + (place - from) * (i / steps));
}

void Alphabet_WritingHandler::pass(vec2 place) {
    const bool starts = glm::length(place - set_down_) < start_reach;
    if (const int point = letter_.point_at(place))
        add_point(point, starts);
    else if (!letter_.covers(place) && !starts)
        return EndTouchLetterHandle(true);
    if (glm::length(place - stroke_.back()) <= pen_step) return;
    stroke_.push_back(place);
    // The ink goes softly after an unsteady finger.
    const vec2 ink = glm::mix(vec2(currentLineRender->points.back()), place, ink_follows);
    currentLineRender->points.emplace_back(ink, 0);
    edge_->points.emplace_back(ink, 0);
}

void Alphabet_WritingHandler::add_point(int point, bool starts) {
    if (currentTracingPoints.back() == point) return;
    // Who sets down beside the start may touch another stroke's point on the way to it.
    if (starts) {
        std::vector<int> passed = currentTracingPoints;
        passed.push_back(point);
        if (!letter_.begins_next(passed)) return;
    }
    // Who takes a stroke up may begin a little before its end.
    if (taken_up_ > 1 && currentTracingPoints.size() == taken_up_ &&
        currentTracingPoints[taken_up_ - 2] == point)
        return;
    if (Alphabet_TracingPart* part = letter_.part_before(point, currentTracingPoints, stroke_))
        go_over(*part);
    currentTracingPoints.push_back(point);
}

/// The finger has gone on into the next stroke: each gets its part of the line.
void Alphabet_WritingHandler::go_over(Alphabet_TracingPart& part) {
    const Alphabet_TracingPart& next = *(&part + 1);
    const auto end = nearest(stroke_.begin() + stroke_.size() / 2, stroke_.end(), part.way.back());
    const std::vector<vec2> rest(nearest(end, stroke_.end(), next.way.front()), stroke_.end());
    stroke_.erase(end + 1, stroke_.end());
    finish_stroke(part);
    set_down_ = rest.front();
    begin_line(rest);
    currentTracingPoints = {next.order.front()};
}

/// The finger was lifted on its way: the ink stays for a while, and the hand shows how it goes on.
void Alphabet_WritingHandler::wait_for_finger() {
    lifted_at_ = Time::now();
    guide->show(signs_ ? way_after(stroke_, letter_.next()->way) : std::vector<vec2>{});
}

/// Goes on from the end of the ink if a finger comes down there.
bool Alphabet_WritingHandler::take_up(vec2 place) {
    if (!letter_.covers(place)) return false;
    auto tail = stroke_.end() - 1;
    while (tail != stroke_.begin() && glm::length(*(tail - 1) - stroke_.back()) < take_up_reach) --tail;
    const auto at = nearest(tail, stroke_.end(), place);
    if (glm::length(*at - place) > take_up_reach) return false;
    stroke_.erase(at + 1, stroke_.end());
    currentLineRender->points.resize(stroke_.size());
    edge_->points.resize(stroke_.size());
    lifted_at_ = -1;
    taken_up_ = currentTracingPoints.size();
    hub::play("Pencil", 0.6f);
    trace(place);
    return true;
}

void Alphabet_WritingHandler::EndTouchLetterHandle(bool left_the_letter) {
    if (left_the_letter) return refuse();
    Alphabet_TracingPart* part = letter_.part_for(currentTracingPoints);
    if (!part) {
        std::vector<int> passed = currentTracingPoints;
        passed.push_back(letter_.nearest_point(stroke_.back(), reach));
        part = letter_.part_for(passed);
    }
    if (!part) return !rests() && letter_.begins_next(currentTracingPoints) ? wait_for_finger() : refuse();
    finish_stroke(*part);
    currentLineRender = nullptr;
    CheckLetterDone();
}

void Alphabet_WritingHandler::refuse() {
    hub::play("Wrong0");
    drop_line();
    miss();
}

void Alphabet_WritingHandler::drop_line() {
    for (const Ref<Line>& line : {currentLineRender, edge_})
        fade_to(*line, 0, 0.25f).then([line] { destroy(line->object()); });
    currentLineRender = nullptr;
}

/// The line becomes smooth and settles.
void Alphabet_WritingHandler::finish_stroke(Alphabet_TracingPart& part) {
    part.succeded = true;
    misses_ = 0;
    show_next();
    hub::play("Good");
    if (stroke_.size() > 2) stroke_.erase(stroke_.begin());
    const std::vector<vec2> from = smooth_stroke(stroke_, part), to = smooth_stroke(stroke_, part, neat);
    change_value(*currentLineRender, 0, 1, 0.25f,
                 [from, to, line = currentLineRender, edge = edge_](float share) {
                     for (std::size_t i = 0; i < from.size(); ++i)
                         line->points[i] = edge->points[i] = vec3(glm::mix(from[i], to[i], share), 0);
                 })
        .ease(ease::out_back);
    currentLineRender->points = edge_->points = in_space(from);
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
    done_at_ = Time::now();
    album->add(currentLetterIndex);
    delay("Picture", cheer_seconds, [this] { admire(); });
    if (currentLetterIndex + 1 < static_cast<int>(letters_->size()))
        return delay("Next", admire_seconds, [this] { go_on(); });
    delay("Keep", last_seconds, [this] { put_away(); });
    FGUI->wait = last_seconds + album_seconds + (album->full() ? Album::feast_seconds : 0);
    FGUI->passed();
}

/// The character makes room for a picture of what begins with it.
void Alphabet_WritingHandler::admire() {
    constexpr float smaller = 0.5f, seconds = 0.35f;
    move_to(*sheet_, vec3(-2.1f, 0.9f, 0), seconds).ease(ease::out_cubic);
    shrink(*sheet_, smaller, seconds);
    album->show(currentLetterIndex);
    praise_aloud();
}

/// The picture flies to its place, and nothing else is to be seen then.
void Alphabet_WritingHandler::put_away() {
    album->keep();
    shrink(*sheet_, 0, away_seconds);
    if (album->full()) album->feast();
}

void Alphabet_WritingHandler::go_on() {
    put_away();
    const bool full = album->full();
    delay("Letter", full ? Album::feast_seconds : away_seconds, [this, full] {
        if (full) album->open(letters_ == &letters(true));
        LoadNextLetter();
    });
}

void Alphabet_WritingHandler::LoadNextLetter() {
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
    ui::pop_up(board.at("Card"));  // the board itself is scaled to its room
}

void Alphabet_GameManager::OpenLetter(int index) {
    log_info(std::to_string(index));
    Alphabet->parent()->set_active(false);
    sheet->object().set_active(true);
    sheet->begin(digits(), index, known_choice(FGUI->selectIndexs[2], 2) == 1);
}

}  // namespace vt::alphabet_board
