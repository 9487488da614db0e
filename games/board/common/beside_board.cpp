#include "games/board/common/beside_board.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/motion/tween.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

using ui::Corner;
using ui::Style;

constexpr float column = 560;  // the least that words and buttons need
constexpr float tip_width = 600;
constexpr float tip_height = 430;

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
    if (std::exchange(size_, size) == size) return;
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
    for (const Ref<Rect>& part : {words, buttons})
        part->transform().set_local_scale(
            vec3(std::min({part->size().x / needed.x, part->size().y / needed.y, 1.0f})));
}

void TurnTip::say(std::string_view text, Tone tone) {
    words->set_text(text);
    tone_ = tone;
    const Color color = tone == Tone::turn ? Color::white : look::gold;
    words->set_color(color);
    ground->border_color = tone == Tone::turn ? Color::white.with_alpha(0.8f) : color;
    ground->border = tone == Tone::turn ? 5 : 12;
    punch_scale(words->object(), tone == Tone::turn ? 0.08f : 0.2f, 0.35f);
}

void TurnTip::set_turn(std::optional<int> side) {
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
        const float wave = side_ == each ? std::sin(static_cast<float>(Time::now()) * 4) : 0;
        sides[each]->need<Rect>().set_position({each == 0 ? -130 : 130, 84 + 6 * wave});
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
                              .at(Corner::centre, {side == 0 ? -130 : 130, 84});
        picture.need<Image>().takes_presses = false;
        picture.add<Group>();
        tip.sides[side] = picture;
    }
    ui::number(ground, "tipUIText", "", 112, Color::white)
        .size(tip_width - 36, 160)
        .at(Corner::bottom, {0, 24})
        .keep(tip.words);
    return tip;
}

namespace {

constexpr float ask_seconds = 3;
constexpr float double_tap = 0.4f;

/// Gives up a game that has begun only at a second press: the small buttons lie close to the one that takes
/// a move back.
class GiveUp : public Component {
  public:
    Ref<Button> undo;  // can be pressed once there are moves to lose
    Ref<Label> words;
    std::string meaning;
    std::function<void()> action;

    void press() {
        if (!asked_ && undo->interactable()) return ask();
        if (asked_ && Time::now() - *asked_ < double_tap) return;
        forget();
        action();
    }

  private:
    void ask() {
        asked_ = Time::now();
        show("再按一次", look::gold);
        shake(object(), 12, 0.3f);
        delay("forget", ask_seconds, [this] { forget(); });
    }

    void forget() {
        asked_.reset();
        cancel("forget");
        show(meaning, Color::white);
    }

    void show(std::string_view text, const Color& color) {
        words->set_text(text);
        words->set_color(color);
    }

    std::optional<double> asked_;
};

Object& add_small_button(Object& row, const char* name, const char* icon, const char* words) {
    Object& place = ui::box(row, std::string(name) + "Place").size(160, 220);
    ui::icon_button(place, name, icon, Style::plain)
        .size(150, 150)
        .at(Corner::top)
        .object()
        .need<RoundBox>()
        .radius = 75;
    ui::text(place, "Words", words, 46, Color::white).size(200, 60).at(Corner::bottom).with([](Label& label) {
        label.style.weight = Weight::bold;
        label.style.outline = 8;
    });
    return place;
}

void add_way_out(Object& row, Button& undo, const char* name, const char* icon, const char* words,
                 std::function<void()> action) {
    Object& place = add_small_button(row, name, icon, words);
    GiveUp& way_out = place.add<GiveUp>();
    way_out.undo = undo;
    way_out.words = place.at("Words").need<Label>();
    way_out.meaning = words;
    way_out.action = std::move(action);
    place.at(name).need<Button>().on_click_do([&way_out] { way_out.press(); });
}

}  // namespace

Object& add_board_buttons(Object& parent, const BoardButtons& buttons) {
    Object& all = ui::column(parent, "Buttons", 56).size(600, 520);
    auto undo = ui::button(all, "UnDo", "悔棋", Style::good).size(520, 230).click(buttons.take_back);
    undo.object().need<RoundBox>().radius = 115;
    undo.object().at("Text").need<Label>().style.size = 92;
    undo.object().at("Text").need<Rect>().fill({170, 8, 40, 8});
    ui::icon(undo, "Icon", "undo").size(120, 120).at(Corner::left, {62, 4});
    Object& row = ui::row(all, "Row", 36).size(600, 220);
    Button& take_back = undo.object().need<Button>();
    add_way_out(row, take_back, "Replay", "retry", "重来", buttons.again);
    add_way_out(row, take_back, "ReturnToMain", "home", "菜单", buttons.menu);
    if (buttons.music)
        add_small_button(row, "Music", "music", "音乐").at("Music").need<Button>().on_click_do(buttons.music);
    return all;
}

void BoardResult::come(std::string_view who, std::string_view what_it_means) {
    winner->set_text(who);
    comment->set_text(what_it_means);
    buttons->set_active(false);
    object().set_active(true);
    ui::come_later(object(), ui::result_seconds);
}

void BoardResult::go() {
    object().set_active(false);
    buttons->set_active(true);
}

BoardResult& add_board_result(Object& parent, Object& buttons, const std::vector<ResultButton>& choices) {
    auto card = ui::card(parent, "Result").size(600, 790).hidden();
    BoardResult& result = card.object().add<BoardResult>();
    result.buttons = buttons;
    ui::title(card, "Winner", "").size(540, 130).at(Corner::top, {0, -40}).keep(result.winner);
    ui::text(card, "Comment", "", look::text_size, look::faint_ink)
        .size(540, 80)
        .at(Corner::top, {0, -165})
        .keep(result.comment);
    Object& column = ui::column(card, "Buttons", 28).fill({30, 40, 30, 255});
    for (const ResultButton& choice : choices)
        ui::button(column, choice.name, choice.words, choice.style).size(500, 140).click(choice.pressed);
    return result;
}

}  // namespace vt
