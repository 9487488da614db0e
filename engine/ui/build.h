#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/layout.h"
#include "engine/ui/look.h"
#include "engine/ui/scroll_view.h"

/// Words to build screens with; each makes one part below a parent, in the one look:
///
///     Object& screen = ui::canvas("Menu");
///     Object& card = ui::card(screen, "Card").size(1000, 0).stacked(look::gap, {80, 70, 80, 130});
///     ui::banner(card, "Title", "快乐拼图");
///     ui::setting(card, "Level", "关卡", {"3x3", "4x4"}).keep(level_);
///     ui::button(card, "Start", "开始", ui::Style::good).click([this] { start(level_->value()); });
///     ui::button(card, "Back", "返回", ui::Style::quiet).click([this] { leave(); });
///
/// What is made stands in the middle of its parent until it is told where to.
namespace vt::ui {

enum class Corner { centre, top, bottom, left, right, top_left, top_right, bottom_left, bottom_right };
enum class Style { accent, good, warm, bad, quiet, plain };

/// The part just made: tell it its place and size, and take its component or its object from it.
template <class T>
class Made {
  public:
    explicit Made(T& part) : part_(part) {}

    /// To a corner, an edge's middle or the centre of the parent, with the same point of its own there.
    Made& at(Corner corner, vec2 offset = {0, 0}) {
        const vec2 point = share(corner);
        rect().set_anchor(point);
        rect().set_pivot(point);
        rect().set_position(offset);
        return *this;
    }
    /// To any point of the parent, given as shares of its size, with its own middle there.
    Made& at(vec2 share, vec2 offset = {0, 0}) {
        rect().set_anchor(share);
        rect().set_position(offset);
        return *this;
    }
    Made& size(float width, float height) {
        rect().set_size({width, height});
        return *this;
    }
    Made& size(vec2 both) { return size(both.x, both.y); }
    /// Fills the parent but for margins: left, bottom, right, top.
    Made& fill(vec4 margins = vec4(0)) {
        rect().fill(margins);
        return *this;
    }
    /// As wide as the parent but for margins, at its top or bottom, in its own height.
    Made& across(Corner edge, float height, float margin = 0, float offset = 0) {
        const float y = edge == Corner::top ? 1.0f : edge == Corner::bottom ? 0.0f : 0.5f;
        rect().set_anchors({0, y}, {1, y});
        rect().set_pivot({0.5f, y});
        rect().set_size_delta({-2 * margin, height});
        rect().set_position({0, offset});
        return *this;
    }
    /// Lays the children out one below the other, and is as high as they need: left, bottom, right, top of
    /// the padding.
    Made& stacked(float gap = look::gap, vec4 padding = vec4(look::gap)) {
        object().template add<Stack>([&](Stack& stack) {
            stack.gap = gap;
            stack.padding = padding;
            stack.hug = true;
        });
        return *this;
    }
    /// Keeps its own place where the parent lays its other children out.
    Made& floating() {
        rect().floats = true;
        return *this;
    }
    Made& hidden() {
        object().set_active(false);
        return *this;
    }
    Made& keep(Ref<T>& handle) {
        handle = part_;
        return *this;
    }
    Made& keep(Ref<Object>& handle) {
        handle = object();
        return *this;
    }
    /// Calls a handler at each click; makes a button of what is none yet.
    Made& click(std::function<void()> handler) {
        if constexpr (std::is_base_of_v<UiPart, T>) part_.takes_presses = true;
        Button* button = object().template get<Button>();
        (button ? *button : object().template add<Button>()).on_click_do(std::move(handler));
        return *this;
    }
    /// Changes the part itself: `.with([](Label& label) { label.wraps = false; })`.
    template <class Change>
    Made& with(Change&& change) {
        change(part_);
        return *this;
    }

    T& part() const { return part_; }
    T* operator->() const { return &part_; }
    Object& object() const { return part_.object(); }
    Rect& rect() const { return part_.object().template need<Rect>(); }
    operator T&() const { return part_; }
    operator Object&() const requires(!std::is_same_v<T, Object>) { return part_.object(); }

  private:
    static vec2 share(Corner corner) {
        switch (corner) {
            case Corner::centre:
                return {0.5f, 0.5f};
            case Corner::top:
                return {0.5f, 1};
            case Corner::bottom:
                return {0.5f, 0};
            case Corner::left:
                return {0, 0.5f};
            case Corner::right:
                return {1, 0.5f};
            case Corner::top_left:
                return {0, 1};
            case Corner::top_right:
                return {1, 1};
            case Corner::bottom_left:
                return {0, 0};
            case Corner::bottom_right:
                return {1, 0};
        }
        return {0.5f, 0.5f};
    }
    T& part_;
};

/// A canvas over the whole screen, on which 2048 by 1296 units are always in view.
Object& canvas(std::string name, int order = 0, Object* parent = nullptr);

/// An empty rectangle, to hold others.
Made<Rect> box(Object& parent, std::string name);
/// A card: the ground of every panel. Casts a shadow.
Made<RoundBox> card(Object& parent, std::string name);
/// A dark, see-through bar or plate straight over the moving pattern, for white texts.
Made<RoundBox> plate(Object& parent, std::string name);
/// A small card over the moving pattern that shows a number in play below its caption.
Made<RoundBox> value(Object& parent, std::string name, std::string_view caption, std::string_view shown = {});
/// A dark plate with round ends that shows an icon and beside it a number, its "Value". Takes no presses.
Made<RoundBox> counter(Object& parent, std::string name, std::string_view icon_name,
                       Color tint = Color::white);
/// A sunk area on a card.
Made<RoundBox> well(Object& parent, std::string name);
/// Keeps presses from all that lies behind, and leaves it in view: the moving pattern stays as it is.
Made<Image> veil(Object& parent, std::string name = "Veil");

Made<Image> image(Object& parent, std::string name, std::shared_ptr<const Picture> picture = nullptr);
/// One of the built-in icons, white until it is tinted.
Made<Image> icon(Object& parent, std::string name, std::string_view icon_name, Color tint = Color::white);
/// The built-in icon of that name; a missing one is logged and gives a plain square.
std::shared_ptr<const Picture> icon_picture(std::string_view icon_name);

Made<Label> text(Object& parent, std::string name, std::string_view words, float size = look::text_size,
                 Color color = look::ink);
/// A number, or another short text that stands out: bold, and on one line.
Made<Label> number(Object& parent, std::string name, std::string_view shown, float size = look::text_size,
                   Color color = look::ink);
Made<Label> title(Object& parent, std::string name, std::string_view words, Color color = look::ink);

/// A title on a coloured plate that stands out over a card's upper edge.
Made<RoundBox> banner(Object& card, std::string name, std::string_view words, Style style = Style::accent);

/// A button with a word; 480 by 150 units.
Made<Button> button(Object& parent, std::string name, std::string_view words, Style style = Style::accent);
/// A round button with an icon; 136 units wide.
Made<Button> icon_button(Object& parent, std::string name, std::string_view icon_name,
                         Style style = Style::accent);
Made<Toggle> toggle(Object& parent, std::string name, bool on);
Made<Slider> slider(Object& parent, std::string name, float value);
/// Shows how far something has come; set_value moves it.
Made<Slider> progress(Object& parent, std::string name, float value, Style style = Style::good);
Made<DropDown> drop_down(Object& parent, std::string name, std::vector<std::string> options, int value = 0);
/// The same with a caption of its own inside, on the left.
Made<DropDown> setting(Object& parent, std::string name, std::string_view caption,
                       std::vector<std::string> options, int value = 0);
/// Stars in a row, `lit` of them golden.
Made<Rect> stars(Object& parent, std::string name, int lit, int count = 3, float size = 96);
void light_stars(Object& stars, int lit);

Made<Stack> row(Object& parent, std::string name, float gap = look::gap);
Made<Stack> column(Object& parent, std::string name, float gap = look::gap);
Made<Grid> grid(Object& parent, std::string name, vec2 cell, vec2 gap = vec2(look::gap), int columns = 0);
/// A list that scrolls; put its rows below `content(list)`, a column that grows with them.
Made<ScrollView> scroll(Object& parent, std::string name, float gap = 16);
Object& content(Object& scroll);

/// One field of a level grid.
struct LevelField {
    int number = 1;
    int stars = 0;
    bool locked = false;
};
/// Numbered fields with stars and locks in a scrolling grid; `chosen` gets the number of an open one.
Made<ScrollView> levels(Object& parent, std::string name, const std::vector<LevelField>& fields,
                        std::function<void(int)> chosen);

/// Lets a part that has just come grow to its size with a little spring.
void pop_up(Object& part);
/// Shows a whole screen, which comes softly.
void open_screen(Object& screen);

/// A question over everything, with up to two answers. Gone when one is given.
Object& dialog(Object& canvas, std::string_view words, std::string_view yes, std::function<void()> on_yes,
               std::string_view no = {}, std::function<void()> on_no = {});
/// A short notice that rises from below and goes by itself.
void toast(Object& canvas, std::string_view words, float seconds = 2);
/// A word that pops up at a place (in the parent's space), rises and fades.
void floating_text(Object& parent, vec2 place, std::string_view words, Color color = look::gold,
                   float size = 72);
/// Covers the screen with a colour and then calls `covered`; or uncovers it.
void fade_out(Object& canvas, float seconds, std::function<void()> covered, Color color = Color::black);
void fade_in(Object& canvas, float seconds, Color color = Color::black);

/// Lets go of the icons' pictures; for the end of the engine.
void forget_icons();

/// What a style is painted with.
const look::Paint& paint(Style style);

}  // namespace vt::ui
