/*
 * Arranges and builds what stands beside a board. BesideBoard divides the canvas into board, words
 * and buttons, and does so again when the size changes. TurnTip marks the side to move by size,
 * brightness and a gentle swing; add_turn_tip creates it and fills the references that its methods
 * use. Side 0 is on the left of the tip and side 1 on the right.
 */
#include "games/board/common/beside_board.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/tween.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

using ui::Corner;
using ui::Style;

constexpr float column = 500;  // the least that words and buttons need
constexpr float tip_width = 600;
constexpr float tip_height = 270;
constexpr float said_height = 430;  // with words

constexpr vec2 needed{640, 830};  // what stands beside a wide board shrinks to fit

/// From `left` to `right` and from `low` to `high`, as shares of the parent.
void place(Rect& part, float left, float right, float low = 0, float high = 1) {
    part.set_anchors({left, low}, {right, high});
    part.set_offset_min({0, 0});
    part.set_offset_max({0, 0});
}

}  // namespace

void BesideBoard::lay_out() {
    const vec2 size = need<Rect>().size();
    // Runs each frame, but goes on only when the canvas has a new size.
    if (std::exchange(size_, size) == size) return;
    // With share 1, a canvas of 2400 by 1080 gives width 0.45 and leaves 660 units on each side,
    // enough for two columns. At 1920 by 1080 just 420 are left on each side, so the board moves
    // to the left and the other parts share 840 units.
    const float width = std::min(share * size.y / size.x, 1.0f);
    const float beside = (1 - width) / 2;
    if (beside * size.x >= column) {
        place(*board, beside, 1 - beside);
        place(*words, 0, beside);
        place(*buttons, 1 - beside, 1);
    } else {
        place(*board, 0, width);
        place(*words, width, 1, 0.5f, 1);
        place(*buttons, width, 1, 0, 0.5f);
    }
    // Needs the sizes that place has just set. Parts shrink but are not enlarged: one of 840 by
    // 540 units gets the scale 540 / 830, about 0.65.
    for (const Ref<Rect>& part : {words, buttons})
        part->transform().set_local_scale(
            vec3(std::min({part->size().x / needed.x, part->size().y / needed.y, 1.0f})));
}

void TurnTip::say(std::string_view text, bool golden) {
    // The plate is built 270 units high, with room for the pictures alone; the first words make it
    // higher.
    need<Rect>().set_size({tip_width, said_height});
    words->set_text(text);
    words->set_color(golden ? look::gold : Color::white);
    ground->border_color = golden ? look::gold : Color::white.with_alpha(0.8f);
    ground->border = golden ? 12 : 5;
    punch_scale(words->object(), golden ? 0.2f : 0.08f, 0.35f);
}

void TurnTip::set_turn(int side) {
    // side_ starts at -1, so the first call with 0 or 1 gets through, while a repeated side does
    // not restart the animations.
    if (std::exchange(side_, side) == side) return;
    for (const int each : {0, 1}) {
        const bool lit = side == each;
        scale_to(*sides[each], lit ? 1 : 0.62f, 0.25f).ease(ease::out_back);
        fade_to(sides[each]->need<Group>(), lit ? 1 : 0.45f, 0.2f);
    }
}

/// Who is to move is never quite still.
void TurnTip::on_frame() {
    for (const int each : {0, 1}) {
        // The side to move swings 6 units up and down around -133; the other gets a wave of 0 and
        // rests. Both positions are written each frame, so one set elsewhere would not last.
        const float wave = side_ == each ? std::sin(static_cast<float>(Time::now()) * 4) : 0;
        sides[each]->need<Rect>().set_position({each == 0 ? -130 : 130, 6 * wave - 133});
    }
}

TurnTip& add_turn_tip(Object& parent, std::shared_ptr<const Picture> first,
                      std::shared_ptr<const Picture> second) {
    auto ground = ui::plate(parent, "Tip").size(tip_width, tip_height);
    ground->radius = 60;
    TurnTip& tip = ground.object().add<TurnTip>();
    tip.ground = ground.part();
    for (const int side : {0, 1}) {
        Object& picture = ui::image(ground, side == 0 ? "First" : "Second", side == 0 ? first : second)
                              .size(190, 190)
                              .at(Corner::top);
        // Lets set_turn scale the picture about its middle, and makes the position in on_frame
        // that of the middle.
        picture.need<Rect>().set_pivot({0.5f, 0.5f});
        picture.need<Image>().takes_presses = false;
        // set_turn fades the picture through this Group.
        picture.add<Group>();
        tip.sides[side] = picture;
    }
    ui::number(ground, "tipUIText", "", 112, Color::white)
        .size(tip_width - 36, 160)
        .at(Corner::bottom, {0, 24})
        .keep(tip.words);
    return tip;
}

Object& add_board_buttons(Object& parent, std::function<void()> take_back,
                          const std::vector<BoardButton>& others) {
    Object& all = ui::column(parent, "Buttons", 56).size(600, 520);
    auto undo = ui::button(all, "UnDo", "悔棋", Style::good).size(520, 230).click(std::move(take_back));
    // Half the height of 230, which makes the ends round; the small buttons become circles
    // likewise, with 75 for 150.
    undo.object().need<RoundBox>().radius = 115;
    undo.object().at("Text").need<Label>().style.size = 92;
    undo.object().at("Text").need<Rect>().fill({170, 8, 40, 8});
    ui::icon(undo, "Icon", "undo").size(120, 120).at(Corner::left, {62, 4});
    Object& row = ui::row(all, "Row", 36).size(600, 220);
    for (const BoardButton& other : others) {
        // The button's 150 units and the words' 60 fit below each other in 220. Three places with
        // their gaps take 3 * 160 + 2 * 36 = 552 of the row's 600.
        Object& place = ui::box(row, std::string(other.name) + "Place").size(160, 220);
        auto button = ui::icon_button(place, other.name, other.icon, Style::plain)
                          .size(150, 150)
                          .at(Corner::top)
                          .click(other.pressed);
        button.object().need<RoundBox>().radius = 75;
        ui::text(place, "Words", other.words, 46, Color::white)
            .size(200, 60)
            .at(Corner::bottom)
            .with([](Label& label) {
                label.style.weight = Weight::bold;
                label.style.outline = 8;
            });
    }
    return all;
}

}  // namespace vt
