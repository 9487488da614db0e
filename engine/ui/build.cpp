#include "engine/ui/build.h"

#include <algorithm>
#include <map>

#include "engine/assets/resources.h"
#include "engine/draw/surface.h"
#include "engine/motion/tween.h"
#include "engine/platform/log.h"
#include "engine/scene/layers.h"
#include "engine/ui/confetti.h"

namespace vt::ui {
namespace {

std::map<std::string, std::shared_ptr<const Picture>, std::less<>> icons;

template <class T>
Made<T> make(Object& parent, std::string name, vec2 size = vec2(100)) {
    Object& object = Object::make(std::move(name), parent);
    object.set_layer(parent.layer());
    object.add<Rect>().set_size_delta(size);
    if constexpr (std::is_same_v<T, Rect>) return Made<T>(object.need<Rect>());
    else return Made<T>(object.add<T>());
}

/// Makes a thing to press of a box.
void raise(RoundBox& box, Style style) {
    const look::Paint& colors = paint(style);
    box.top = colors.top;
    box.bottom = colors.bottom;
    box.lip = look::lip;
    box.lip_color = colors.lip;
    box.shadow = 18;
    box.shadow_offset = {0, -6};
    box.shadow_color = Color(0.03f, 0.06f, 0.16f, 0.3f);
}

}  // namespace

void celebrate(Object& canvas) { make<Confetti>(canvas, "Confetti").fill(); }

void pop_up(Object& part) {
    part.transform().set_local_scale(0.7f);
    scale_to(part, 1, 0.3f).ease(ease::out_back).in_real_time();
}

void forget_icons() { icons.clear(); }

const look::Paint& paint(Style style) {
    switch (style) {
        case Style::accent: return look::accent_paint;
        case Style::good: return look::good_paint;
        case Style::warm: return look::warm_paint;
        case Style::bad: return look::bad_paint;
        case Style::quiet: return look::quiet_paint;
        case Style::plain: return look::plain_paint;
    }
    return look::accent_paint;
}

Object& canvas(std::string name, int order, Object* parent) {
    Object& object = Object::make(std::move(name), parent);
    object.set_layer(layers::ui);
    object.add<Rect>();
    object.add<Canvas>([order](Canvas& canvas) { canvas.order = order; });
    return object;
}

Made<Rect> box(Object& parent, std::string name) { return make<Rect>(parent, std::move(name)); }

Made<RoundBox> card(Object& parent, std::string name) {
    return make<RoundBox>(parent, std::move(name), {900, 600}).with([](RoundBox& box) {
        box.top = look::card_top;
        box.bottom = look::card_bottom;
        box.radius = look::radius;
        box.lip = look::lip;
        box.lip_color = look::plain_paint.lip;
        box.border = 3;
        box.border_color = look::card_edge;
        box.shadow = 56;
        box.shadow_offset = {0, -16};
        box.shadow_color = Color(0.03f, 0.06f, 0.16f, 0.55f);
    });
}

Made<RoundBox> plate(Object& parent, std::string name) {
    return make<RoundBox>(parent, std::move(name), {400, look::touch}).with([](RoundBox& box) {
        box.set_color(look::bar);
        box.radius = look::small_radius;
    });
}

Made<RoundBox> value(Object& parent, std::string name, std::string_view caption, std::string_view shown) {
    auto made = card(parent, std::move(name)).size(272, look::touch).with([](RoundBox& box) {
        box.radius = look::small_radius;
        box.lip = look::lip / 2;
        box.shadow = 18;
        box.shadow_offset = {0, -6};
    });
    text(made, "Caption", caption, look::small_size, look::faint_ink).at(Corner::top, {0, -10}).size(240, 48)->wraps = false;
    text(made, "Value", shown, 66).at(Corner::bottom, {0, 4}).size(240, 78).with([](Label& label) {
        label.style.weight = Weight::bold;
        label.wraps = false;
    });
    return made;
}

Made<RoundBox> well(Object& parent, std::string name) {
    return make<RoundBox>(parent, std::move(name), {400, look::touch}).with([](RoundBox& box) {
        box.set_color(look::well);
        box.radius = look::small_radius;
    });
}

Made<Image> veil(Object& parent, std::string name) {
    return make<Image>(parent, std::move(name)).fill().with([](Image& image) { image.tint = look::veil; });
}

Made<Image> image(Object& parent, std::string name, std::shared_ptr<const Picture> picture) {
    const vec2 size = picture ? picture->size() : vec2(100);
    return make<Image>(parent, std::move(name), size).with([&](Image& image) {
        image.picture = std::move(picture);
        image.keep_proportions = true;
    });
}

std::shared_ptr<const Picture> icon_picture(std::string_view name) {
    const auto known = icons.find(name);
    if (known != icons.end()) return known->second;
    std::shared_ptr<const Picture> picture;
    const bool can_draw = Surface::exists();
    const auto file = can_draw ? Resources::read("icons/" + std::string(name), AssetKind::picture) : std::nullopt;
    if (file) picture = Picture::decode(*file);
    if (!picture && can_draw) log_error("there is no icon " + std::string(name));
    return icons[std::string(name)] = picture;
}

Made<Image> icon(Object& parent, std::string name, std::string_view icon_name, Color tint) {
    return image(parent, std::move(name), icon_picture(icon_name)).size(72, 72).with([&](Image& image) {
        image.tint = tint;
        image.takes_presses = false;
    });
}

Made<Label> text(Object& parent, std::string name, std::string_view words, float size, Color color) {
    return make<Label>(parent, std::move(name), {600, size * 1.4f}).with([&](Label& label) {
        label.text = words;
        label.style.size = size;
        label.style.color = color;
    });
}

Made<Label> title(Object& parent, std::string name, std::string_view words, Color color) {
    return text(parent, std::move(name), words, look::title_size, color).size(900, look::title_size * 1.4f).with([](Label& label) {
        label.style.weight = Weight::bold;
    });
}

Made<RoundBox> banner(Object& card, std::string name, std::string_view words, Style style) {
    constexpr float height = 156;
    auto made = make<RoundBox>(card, std::move(name), {760, height}).with([style](RoundBox& box) {
        raise(box, style);
        box.radius = height / 2;
    });
    made.at(Corner::top, {0, height / 2}).floating();
    title(made, "Text", words, Color::white).fill({60, 6, 60, 6}).with([style](Label& label) {
        label.wraps = false;
        label.style.shadow = {0, -4};
        label.style.shadow_color = paint(style).lip.with_alpha(0.6f);
    });
    return made;
}

Made<Button> button(Object& parent, std::string name, std::string_view words, Style style) {
    constexpr float height = 150;
    Object& object = make<RoundBox>(parent, std::move(name), {480, height}).with([style](RoundBox& box) {
        raise(box, style);
        box.radius = height / 2;
    });
    text(object, "Text", words, 64, paint(style).words).fill({44, 8, 44, 8}).with([style](Label& label) {
        label.style.weight = Weight::bold;
        label.wraps = false;
        if (style == Style::plain) return;
        label.style.shadow = {0, -3};
        label.style.shadow_color = paint(style).lip.with_alpha(0.6f);
    });
    return Made<Button>(object.add<Button>([](Button& button) { button.sounds = true; }));
}

Made<Button> icon_button(Object& parent, std::string name, std::string_view icon_name, Style style) {
    Object& object = make<RoundBox>(parent, std::move(name), vec2(look::touch)).with([style](RoundBox& box) {
        raise(box, style);
        box.radius = look::touch / 2;
    });
    icon(object, "Icon", icon_name, style == Style::plain ? look::accent : Color::white).size(80, 80);
    return Made<Button>(object.add<Button>([](Button& button) { button.sounds = true; }));
}

Made<Toggle> toggle(Object& parent, std::string name, bool on) {
    Object& object = well(parent, std::move(name)).size(176, 96).with([](RoundBox& box) { box.radius = 48; });
    make<RoundBox>(object, "Knob", vec2(80)).with([](RoundBox& box) {
        box.set_color(Color::white);
        box.radius = 40;
        box.shadow = 8;
        box.takes_presses = false;
    });
    Toggle& made = object.add<Toggle>();
    made.set_on(on);
    return Made<Toggle>(made);
}

namespace {

Object& track(Object& parent, std::string name, float height, Style style) {
    Object& object = well(parent, std::move(name)).size(600, height).with([height](RoundBox& box) { box.radius = height / 2; });
    make<RoundBox>(object, "Filling", vec2(height)).with([&](RoundBox& box) {
        box.top = paint(style).top;
        box.bottom = paint(style).bottom;
        box.radius = height / 2;
        box.takes_presses = false;
    });
    return object;
}

}  // namespace

Made<Slider> slider(Object& parent, std::string name, float value) {
    Object& object = track(parent, std::move(name), 40, Style::accent);
    make<RoundBox>(object, "Knob", vec2(88)).with([](RoundBox& box) {
        box.set_color(Color::white);
        box.radius = 44;
        box.shadow = 10;
    });
    return Made<Slider>(object.add<Slider>([value](Slider& slider) { slider.set_value(value); }));
}

Made<Slider> progress(Object& parent, std::string name, float value, Style style) {
    Object& object = track(parent, std::move(name), 36, style);
    object.add<Group>().takes_presses = false;
    return Made<Slider>(object.add<Slider>([value](Slider& slider) { slider.set_value(value); }));
}

Made<DropDown> drop_down(Object& parent, std::string name, std::vector<std::string> options, int value) {
    Object& object = well(parent, std::move(name)).size(600, 128).with([](RoundBox& box) {
        box.top = Color::white;
        box.bottom = look::card_bottom;
        box.border = 4;
        box.border_color = look::line;
    });
    text(object, "Caption", "").fill({36, 0, 100, 0}).with([](Label& label) {
        label.style.align = TextStyle::Align::left;
        label.wraps = false;
    });
    icon(object, "Arrow", "chevron_down", look::accent).size(60, 60).at(Corner::right, {-28, 0});
    return Made<DropDown>(object.add<DropDown>([&](DropDown& drop_down) {
        drop_down.set_options(std::move(options));
        drop_down.set_value(value);
    }));
}

Made<DropDown> setting(Object& parent, std::string name, std::string_view caption, std::vector<std::string> options, int value) {
    auto made = drop_down(parent, std::move(name), std::move(options), value).size(840, 136);
    text(made, "Name", caption, look::text_size, look::faint_ink).at(Corner::left, {40, 0}).size(240, 100).with([](Label& label) {
        label.style.align = TextStyle::Align::left;
        label.wraps = false;
    });
    Label& chosen = made.object().at("Caption").need<Label>();
    chosen.rect().fill({290, 0, 110, 0});
    chosen.style.align = TextStyle::Align::right;
    chosen.style.weight = Weight::bold;
    return made;
}

Made<Rect> stars(Object& parent, std::string name, int lit, int count, float size) {
    Object& object = row(parent, std::move(name), size * 0.1f).size(size * 1.1f * static_cast<float>(count), size);
    for (int i = 0; i < count; ++i) icon(object, "Star" + std::to_string(i + 1), "star").size(size, size);
    light_stars(object, lit);
    return Made<Rect>(object.need<Rect>());
}

void light_stars(Object& stars, int lit) {
    for (int i = 0; i < stars.child_count(); ++i) {
        Image& star = stars.child(i).need<Image>();
        star.picture = icon_picture(i < lit ? "star" : "star_empty");
        star.tint = i < lit ? look::gold : look::line;
    }
}

Made<Stack> row(Object& parent, std::string name, float gap) {
    return make<Stack>(parent, std::move(name), {900, 150}).with([gap](Stack& stack) {
        stack.column = false;
        stack.gap = gap;
    });
}

Made<Stack> column(Object& parent, std::string name, float gap) {
    return make<Stack>(parent, std::move(name), {600, 600}).with([gap](Stack& stack) { stack.gap = gap; });
}

Made<Grid> grid(Object& parent, std::string name, vec2 cell, vec2 gap, int columns) {
    return make<Grid>(parent, std::move(name), {900, 900}).with([&](Grid& grid) {
        grid.cell = cell;
        grid.gap = gap;
        grid.columns = columns;
    });
}

namespace {

/// A part that takes drags on the list's whole area.
Made<ScrollView> scroll_area(Object& parent, std::string name) {
    Object& object = make<Image>(parent, std::move(name), {600, 600}).with([](Image& image) { image.tint = Color::clear; });
    make<RoundBox>(object, "Position", {10, 100}).floating().hidden().with([](RoundBox& box) {
        box.set_color(look::quiet.with_alpha(0.6f));
        box.radius = 5;
        box.takes_presses = false;
    });
    return Made<ScrollView>(object.add<ScrollView>());
}

}  // namespace

Made<ScrollView> scroll(Object& parent, std::string name, float gap) {
    auto made = scroll_area(parent, std::move(name));
    column(made, "Content", gap).with([](Stack& stack) {
        stack.hug = true;
        stack.stretch = true;
    });
    return made;
}

Object& content(Object& scroll) { return scroll.at("Content"); }

Made<ScrollView> levels(Object& parent, std::string name, const std::vector<LevelField>& fields, std::function<void(int)> chosen) {
    auto made = scroll_area(parent, std::move(name));
    Object& fields_grid = grid(made, "Content", {176, 196}, vec2(24)).with([](Grid& grid) {
        grid.hug = true;
        grid.padding = vec4(20);
    });
    for (const LevelField& field : fields) {
        Object& button = make<RoundBox>(fields_grid, "Level" + std::to_string(field.number)).with([&](RoundBox& box) {
            // The next one to play calls.
            raise(box, field.stars > 0 ? Style::accent : Style::warm);
            box.radius = 44;
        });
        if (field.locked) {
            RoundBox& box = button.need<RoundBox>();
            box.set_color(look::well);
            box.lip_color = look::line;
            box.shadow = 0;
            icon(button, "Lock", "lock", look::quiet).size(84, 84);
            continue;
        }
        if (!made->begins_at && field.stars == 0) made->begins_at = button.need<Rect>();
        text(button, "Number", std::to_string(field.number), 84, Color::white).at(Corner::top, {0, -16}).size(170, 108).with([](Label& label) {
            label.style.weight = Weight::bold;
        });
        stars(button, "Stars", field.stars, 3, 52).at(Corner::bottom, {0, 20});
        button.add<Button>().on_click_do([chosen, number = field.number] { chosen(number); });
    }
    return made;
}

Object& dialog(Object& canvas, std::string_view words, std::string_view yes, std::function<void()> on_yes, std::string_view no,
               std::function<void()> on_no) {
    Object& cover = veil(canvas, "Dialog");
    Object& ground = card(cover, "Card").size(1100, 620);
    text(ground, "Text", words, 60).fill({80, 240, 80, 80});
    Object& answers = row(ground, "Answers", 60).across(Corner::bottom, 150, 60, 76);
    const auto answer = [&cover](std::function<void()> action) {
        return [handle = Ref<Object>(cover), action = std::move(action)] {
            if (!handle || handle->doomed()) return;
            destroy(*handle);
            if (action) action();
        };
    };
    if (!no.empty()) button(answers, "No", no, Style::quiet).click(answer(std::move(on_no)));
    button(answers, "Yes", yes, Style::good).click(answer(std::move(on_yes)));
    pop_up(ground);
    return cover;
}

void toast(Object& canvas, std::string_view words, float seconds) {
    TextBlock measure;
    measure.set(std::string(words), {.size = look::text_size});
    Object& ground = plate(canvas, "Toast").size(std::min(measure.size().x + 120, 1700.0f), 120).at(Corner::bottom, {0, 120});
    ground.need<RoundBox>().takes_presses = false;
    text(ground, "Text", words, look::text_size, Color::white).fill({40, 0, 40, 0});
    Group& group = ground.add<Group>();
    group.opacity = 0;
    change_value(group, 0, 1, 0.2f, [&group](float share) { group.opacity = share; }).in_real_time();
    change_value(group, 1, 0, 0.3f, [&group](float share) { group.opacity = share; }).delay(seconds).in_real_time().then([&ground] { destroy(ground); });
    move_y_to(ground, ground.transform().local_position().y + 60, 0.3f).ease(ease::out_cubic).in_real_time();
}

void floating_text(Object& parent, vec2 place, std::string_view words, Color color, float size) {
    auto made = text(parent, "FloatingText", words, size, color).size(900, size * 1.5f).with([&](Label& label) {
        label.style.weight = Weight::bold;
        label.style.outline = size * 0.08f;
        label.style.outline_color = look::ink;
    });
    made.rect().set_position(place);
    Object& object = made;
    object.transform().set_local_scale(0.3f);
    scale_to(object, 1, 0.25f).ease(ease::out_back);
    move_y_to(object, object.transform().local_position().y + size * 1.6f, 1).ease(ease::out_quad);
    fade_to(made.part(), 0, 0.35f).delay(0.65f).then([&object] { destroy(object); });
}

namespace {

Image& curtain(Object& canvas, Color color) {
    Object* old = canvas.find("Curtain");
    if (old) destroy_now(*old);
    return image(canvas, "Curtain").fill().with([color](Image& image) { image.tint = color; }).part();
}

}  // namespace

void fade_out(Object& canvas, float seconds, std::function<void()> covered, Color color) {
    Image& image = curtain(canvas, color.with_alpha(0));
    fade_to(image, 1, seconds).in_real_time().then(std::move(covered));
}

void fade_in(Object& canvas, float seconds, Color color) {
    Image& image = curtain(canvas, color);
    fade_to(image, 0, seconds).in_real_time().then([&image] { destroy(image.object()); });
}

}  // namespace vt::ui
