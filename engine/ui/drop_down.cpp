/*
 * Shows the chosen text in a caption and builds its list anew at each opening, as a veil under the
 * canvas's root with a card of rows on it. A click on a row goes through choose(), which closes
 * the list, stores the value and then tells the handlers. A click on the veil only closes. value_
 * is kept within the options, or at 0 when there are none.
 */
#include "engine/ui/drop_down.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/ui/build.h"

namespace vt {
namespace {

constexpr float row_height = 120;
constexpr float row_gap = 8;
constexpr float margin = 20;
constexpr float distance = 12;  // between the field and its list
constexpr int most_rows = 7;
constexpr float rows_of_more = 6.6f;  // they scroll; a row that is cut says so

}  // namespace

void DropDown::set_options(std::vector<std::string> options) {
    close();
    options_ = std::move(options);
    // The old index is kept where it still fits: 5 becomes 2 with three options. The inner max
    // keeps the upper bound from falling to -1 when there are none.
    value_ = std::clamp(value_, 0, std::max(static_cast<int>(options_.size()) - 1, 0));
    show();
}

void DropDown::set_value(int value) {
    value_ = std::clamp(value, 0, std::max(static_cast<int>(options_.size()) - 1, 0));
    show();
}

const std::string& DropDown::caption() const {
    // The answer is a reference, so the empty text has to outlive the call.
    static const std::string none;
    return options_.empty() ? none : options_[value_];
}

Label* DropDown::caption_label() const {
    const Object* label = object().find("Caption");
    return label ? label->get<Label>() : nullptr;
}

void DropDown::show() {
    if (Label* label = caption_label()) label->text = caption();
}

void DropDown::on_started() {
    show();
    Button* button = get<Button>();
    if (!button) button = &object().add<Button>();
    button->sounds = true;
    button->on_click_do([this] { open(); });
}

void DropDown::choose(int value) {
    // The list is gone before any handler runs, so a handler may open it again or set other
    // options. Choosing the present value closes the list and tells nobody.
    close();
    if (value == value_) return;
    set_value(value);
    changed(value_);
}

void DropDown::close() {
    if (list_) destroy(*list_);
    // If the object is still there after destroy(), it is switched off at once, so that it no
    // longer takes presses.
    if (list_) list_->set_active(false);
    list_ = nullptr;
}

void DropDown::open() {
    close();
    Canvas* canvas = object().get_in_parents<Canvas>();
    if (!canvas || options_.empty()) return;
    Object& root = canvas->object();
    const Rect& own = need<Rect>();
    const Rect& space = root.need<Rect>();

    // Everything but the list closes it.
    Object& cover =
        ui::veil(root, "DropDownList").with([](Image& image) { image.tint = Color::clear; }).click([this] {
            close();
        });
    list_ = cover;

    // The list hangs at the root, so the field's corners go through the world into the root's
    // space, however deep the field lies.
    const vec2 low = vec2(root.transform().to_local(transform().to_world(vec3(own.low(), 0))));
    const vec2 high = vec2(root.transform().to_local(transform().to_world(vec3(own.high(), 0))));
    // Below the field where there is room, else above it. Where neither has enough the list covers the field
    // whole.
    const auto height_of = [](float rows) { return rows * (row_height + row_gap) - row_gap + 2 * margin; };
    const int count = static_cast<int>(options_.size());
    // Seven options are shown whole at 928 units; from eight on the list is 876.8 units high and
    // scrolls.
    const float whole = height_of(count <= most_rows ? static_cast<float>(count) : rows_of_more);
    const float lowest = space.low().y + margin;
    const float highest = space.high().y - margin;
    const float height = std::min(whole, highest - lowest);
    // Here y grows upwards. With the field from -300 to -200, a height of 416 and a lowest of
    // -600, below would begin at -728, so the list goes above and begins at -188.
    float bottom = low.y - distance - height;
    if (bottom < lowest) bottom = high.y + distance;
    // In the last case its top lies a margin above the field's top, unless that would push the
    // bottom out of the canvas.
    if (bottom + height > highest) bottom = std::max(lowest, high.y + margin - height);
    const float width = std::max(high.x - low.x, 420.0f);
    // Centred on the field, then pushed in from the canvas's sides.
    const float left =
        std::clamp((low.x + high.x - width) / 2, space.low().x + margin, space.high().x - margin - width);
    Object& card = ui::card(cover, "Card")
                       .size(width, height)
                       .at(ui::Corner::centre, {left + width / 2, bottom + height / 2});
    auto list = ui::scroll(card, "List", row_gap).fill(vec4(margin));
    // True only when there are more than seven options, for then the height is less than the rows
    // need.
    if (whole < height_of(static_cast<float>(count))) ui::content(list).need<Stack>().padding.z = margin;
    const Label* label = caption_label();
    const float text_size = label ? label->style.size : look::text_size;
    for (int i = 0; i < count; ++i) {
        const bool is_chosen = i == value_;
        auto row =
            ui::well(ui::content(list), "Option" + std::to_string(i)).size(width - 2 * margin, row_height);
        row->set_color(is_chosen ? look::accent : Color::clear);
        row.click([this, i] { choose(i); });
        ui::text(row, "Text", options_[i], text_size, is_chosen ? Color::white : look::ink)
            .fill({24, 0, 24, 0});
        if (is_chosen) list->begins_at = row.rect();
    }
    // The new parts get their places now rather than at the next frame's layout, before the card
    // is squeezed for its opening.
    canvas->lay_out();
    card.transform().set_local_scale({1, 0.6f, 1});
    scale_to(card, 1, 0.15f).ease(ease::out_back).in_real_time();
}

}  // namespace vt
