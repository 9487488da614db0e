/*
 * Puts a question on a field, each class in its own manner, and takes it off again. StartWork
 * turns the question's cells into texts, colours, marks or pictures and ends by calling shown;
 * with flashing numbers a coroutine makes that call after the last one. The plain, moving and
 * coloured fields pass through the base class's StartWork, which writes cell i into label i, so
 * their own setup comes first. StopWork takes back what StartWork left on view. Moving numbers
 * also keep one direction for each text, which on_frame follows until StopWork empties the list.
 */
#include "games/brain/tasks/fields.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt::brain {
namespace {

void appear(Object& part) {
    part.transform().set_local_scale(0.75f);
    scale_to(part, 1, 0.2f).ease(ease::out_back);
}

}  // namespace

void BrainGamesInterfacePlaceholder::StartWork(const Question& question) {
    // The loop runs over the labels, so a question needs at least as many cells as there are
    // labels; further cells are not shown.
    for (std::size_t i = 0; i < cells.size(); ++i) {
        cells[i]->set_text(question.cells[i].text);
        appear(cells[i]->object());
    }
    // An empty std::function throws when called, so shown has to be set before any StartWork.
    shown();
}

void BrainGamesInterfacePlaceholder::StopWork() {
    for (const Ref<Label>& cell : cells) cell->set_text("");
}

// Flashing numbers, and all questions in one line.

void BrainGamesFlashingNumbersInterfacePlaceholder::StartWork(const Question& question) {
    // Zero seconds marks a question that is not a run of numbers, which the base class writes and
    // reports at once.
    if (question.seconds_shown == 0) return BrainGamesInterfacePlaceholder::StartWork(question);
    run(flash(question.cells, question.seconds_shown), "flash");
}

// Both arguments come by value because the coroutine goes on after StartWork has returned and its
// question may be gone. There must be at least one number. Four numbers of 2 seconds take 4 * 2 +
// 3 * 0.7 = 10.1 seconds until shown is called, and 0.7 more after a stop.
Sequence BrainGamesFlashingNumbersInterfacePlaceholder::flash(std::vector<Cell> numbers,
                                                              float seconds_shown) {
    constexpr float pause = 0.7f;
    show(numbers.front().text);
    // Who comes back to it gets a moment more for the first one.
    if (std::exchange(stopped_, false)) co_await seconds(pause);
    for (const Cell& number : numbers) {
        // The first number is already on view. Addresses are compared, not texts, so a later
        // number equal to the first still gets its blank pause, without which two equal neighbours
        // would look like one.
        if (&number != &numbers.front()) {
            show("");
            co_await seconds(pause);
            show(number.text);
        }
        co_await seconds(seconds_shown);
    }
    show("");
    shown();
}

void BrainGamesFlashingNumbersInterfacePlaceholder::show(std::string_view text) {
    cells.front()->set_text(text);
    appear(cells.front()->object());
}

// The sequence is stopped before the label is cleared; one that still ran would write its next
// number into the empty field. The flag is spent by the next flash.
void BrainGamesFlashingNumbersInterfacePlaceholder::StopWork() {
    stop("flash");
    stopped_ = true;
    BrainGamesInterfacePlaceholder::StopWork();
}

// Moving numbers.

namespace {

constexpr float speed = 1.9f * 60;  // units a second: across a field in ten seconds

// Each axis draws on its own, so a diagonal text is faster than a straight one by a factor of
// about 1.4. Standing still is replaced by (-1, 1), which therefore comes up about twice as often
// as another diagonal.
vec2 any_direction() {
    const auto way = [] {
        const float drawn = Random::real(0, 1);
        return drawn < 0.33f ? -1.0f : drawn < 0.66f ? 0.0f : 1.0f;
    };
    const vec2 direction(way(), way());
    return direction == vec2(0) ? vec2(-1, 1) : direction;
}

/// Away from an edge that was reached.
float turn_inwards(float place, float reach, float direction) {
    // The sign is set from the place and not flipped: at 205 with a reach of 200, a direction of
    // 114 becomes -114 and stays so in the next frame, even if the text is still outside. Flipping
    // would make it tremble at the edge.
    return std::abs(place) < reach ? direction : std::copysign(direction, -place);
}

}  // namespace

/// How far from the middle of the field a text may go.
vec2 BrainGamesMovingNumbersInterfacePlaceholder::reach() const {
    // With a field 800 wide and a text 100 wide this is 350 to either side. The first text's
    // parent is measured for all of them.
    return (need<Rect>().size() - cells.front()->object().parent()->need<Rect>().size()) / 2.0f;
}

void BrainGamesMovingNumbersInterfacePlaceholder::StartWork(const Question& question) {
    constexpr int tries = 100;
    const vec2 room = reach();
    // Directions belong to the texts by index, so old ones must go before new ones are added.
    directions_.clear();
    for (std::size_t i = 0; i < cells.size(); ++i) {
        Object& text = *cells[i]->object().parent();
        text.set_active(true);
        directions_.push_back(any_direction() * speed);
        // The first round places the text in any case; up to 100 more follow while it overlaps.
        // After that it stays where it last fell, so a crowded field cannot hang the loop.
        for (int k = 0; k <= tries && (k == 0 || overlaps(i)); ++k)
            text.transform().set_local_position(
                {Random::real(-room.x, room.x), Random::real(-room.y, room.y), 0});
    }
    BrainGamesInterfacePlaceholder::StartWork(question);
}

/// Whether a text lies on one that was placed before it.
bool BrainGamesMovingNumbersInterfacePlaceholder::overlaps(std::size_t text) const {
    const Object& own = *cells[text]->object().parent();
    const vec2 size = own.need<Rect>().size();
    // The range ends before the text itself, so the first one has nothing to collide with. Its own
    // size serves for both: at 100 by 40, centres 90 and 30 apart overlap, 90 and 50 apart do not.
    return std::any_of(cells.begin(), cells.begin() + static_cast<std::ptrdiff_t>(text),
                       [&](const Ref<Label>& other) {
                           const vec3 there = other->object().parent()->transform().local_position();
                           const vec2 apart = glm::abs(vec2(own.transform().local_position() - there));
                           return apart.x < size.x && apart.y < size.y;
                       });
}

void BrainGamesMovingNumbersInterfacePlaceholder::StopWork() {
    // With no directions left, on_frame has nothing to move.
    directions_.clear();
    for (const Ref<Label>& cell : cells) cell->object().parent()->set_active(false);
}

void BrainGamesMovingNumbersInterfacePlaceholder::on_frame() {
    const vec2 room = reach();
    for (std::size_t i = 0; i < directions_.size(); ++i) {
        Transform& place = cells[i]->object().parent()->transform();
        const vec3 at = place.local_position();
        // A reference, so that a turn is kept for the frames to come.
        vec2& direction = directions_[i];
        direction = {turn_inwards(at.x, room.x, direction.x), turn_inwards(at.y, room.y, direction.y)};
        place.set_local_position(at + vec3(direction * Time::step(), 0));
    }
}

// Counting pictures.

void BrainGamesCountingPicturesInterfacePlaceholder::StartWork(const Question& question) {
    // The question's cells follow the order of the pictures, with the operator as the last cell.
    // The base class would write texts by index, so it is not used here.
    for (std::size_t i = 0; i < pictures.size(); ++i) show(*pictures[i], question.cells[i].kind);
    cells.front()->set_text(question.cells.back().text);
    shown();
}

void BrainGamesCountingPicturesInterfacePlaceholder::StopWork() {
    for (const Ref<Image>& picture : pictures) show(*picture, 0);
    BrainGamesInterfacePlaceholder::StopWork();
}

// The kind is an index into things, which needs an entry for 0 too, though a clear tint hides it.
void BrainGamesCountingPicturesInterfacePlaceholder::show(Image& picture, int kind) const {
    picture.picture = things[kind];
    picture.tint = kind ? Color::white : Color::clear;
    appear(picture.object());
}

// Colorful numbers.

namespace {

// Indexed by a cell's kind, in the same order as the names in mark_of; 0 means no colour.
constexpr Color color_of_numbers[] = {look::ink, Color::hex(0xed1b23), Color::hex(0xffdd15),
                                      Color::hex(0x4bff3c), Color::hex(0x52d4ff)};

}  // namespace

std::shared_ptr<const Picture> mark_of(int color) {
    constexpr const char* names[] = {"", "mark_red", "mark_yellow", "mark_green", "mark_blue"};
    return color ? hub::picture("brain", names[color]) : nullptr;
}

void BrainGamesColorfulNumbersInterfacePlaceholder::StartWork(const Question& question) {
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const int color = question.cells[i].kind;
        cells[i]->set_color(color_of_numbers[color]);
        marks[i]->picture = mark_of(color);
        marks[i]->object().parent()->set_active(color != 0);
    }
    BrainGamesInterfacePlaceholder::StartWork(question);
}

void BrainGamesColorfulNumbersInterfacePlaceholder::StopWork() {
    for (const Ref<Image>& mark : marks) mark->object().parent()->set_active(false);
    BrainGamesInterfacePlaceholder::StopWork();
}

// Shining numbers.

void BrainGamesShiningNumbersInterfacePlaceholder::StartWork(const Question& question) {
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const bool lit = question.cells[i].kind;
        light(i, lit, lit ? 1 : 0.5f);
        if (lit) appear(*cells[i]->object().parent());
    }
    shown();
}

// The texts are neither written in StartWork nor cleared here, so the base class is left out. At
// rest all cells have an opacity of about 0.31, dimmer than the 0.5 of unlit cells in a question.
void BrainGamesShiningNumbersInterfacePlaceholder::StopWork() {
    for (std::size_t i = 0; i < cells.size(); ++i) light(i, false, 80 / 255.0f);
}

void BrainGamesShiningNumbersInterfacePlaceholder::light(std::size_t cell, bool lit, float alpha) const {
    const Object& ground = *cells[cell]->object().parent();
    ground.need<Group>().opacity = alpha;
    RoundBox& face = ground.need<RoundBox>();
    face.set_color(lit ? look::gold : look::line);
    face.border = lit ? 10 : 0;
    face.border_color = look::ink;
}

}  // namespace vt::brain
