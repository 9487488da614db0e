// Things to press and to move.
#include "engine/ui/make_part.h"

namespace vt::ui {

// The Button sits on the same object as the RoundBox because Button::squeeze looks for its face
// there. The radius is taken once from the height of 150, so a caller who sets another height
// still gets corners of 75.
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
        // The outline is a share of the text size, so it is multiplied by that size; a plain
        // button has returned before this and gets neither shadow nor outline.
        label.style.outline = paint(style).outline * label.style.size;
    });
    return Made<Button>(object.add<Button>([](Button& button) { button.sounds = true; }));
}

Made<Button> icon_button(Object& parent, std::string name, std::string_view icon_name, Style style) {
    Object& object = make<RoundBox>(parent, std::move(name), vec2(look::touch)).with([style](RoundBox& box) {
        raise(box, style);
        box.radius = look::touch / 2;
    });
    // Through a red glass, white and the warm colour are the same; through a blue one, ink and it.
    const Color color = style == Style::warm ? look::accent_low : paint(style).words;
    icon(object, "Icon", icon_name, color).size(80, 80);
    return Made<Button>(object.add<Button>([](Button& button) { button.sounds = true; }));
}

Made<Toggle> toggle(Object& parent, std::string name, bool on) {
    Object& object = well(parent, std::move(name)).size(176, 96).with([](RoundBox& box) { box.radius = 48; });
    make<RoundBox>(object, "Knob", vec2(80)).with([](RoundBox& box) {
        box.set_color(Color::white);
        box.radius = 40;
        box.shadow = 8;
        // Presses must reach the track, since the Toggle that answers clicks sits there and not on
        // the knob.
        box.takes_presses = false;
    });
    // Comes after the knob, which Toggle::show looks up by the name "Knob" in order to move it.
    Toggle& made = object.add<Toggle>();
    made.set_on(on);
    return Made<Toggle>(made);
}

namespace {

// The sunk bar that slider and progress share. Slider::set_value finds the child by the name
// "Filling" and replaces its first size of height by height with one that follows the value.
Object& track(Object& parent, std::string name, float height, Style style) {
    Object& object = well(parent, std::move(name)).size(600, height).with([height](RoundBox& box) {
        box.radius = height / 2;
    });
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
    // The knob and the filling must stand before this, as set_value places both by name. The call
    // does not report a change, so making a slider triggers no handler.
    return Made<Slider>(object.add<Slider>([value](Slider& slider) { slider.set_value(value); }));
}

Made<Slider> progress(Object& parent, std::string name, float value, Style style) {
    Object& object = track(parent, std::move(name), 36, style);
    // Turns presses off for the bar, so that only code moves it. Having no "Knob" is fine:
    // set_value skips a child it does not find.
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
    // Starts empty. The right margin of 100 clears the arrow, which is 60 wide and 28 from the
    // edge and so takes up the last 88 units.
    text(object, "Caption", "").fill({36, 0, 100, 0}).with([](Label& label) {
        label.style.align = TextStyle::Align::left;
        label.wraps = false;
    });
    icon(object, "Arrow", "chevron_down", look::ink).size(60, 60).at(Corner::right, {-28, 0});
    return Made<DropDown>(object.add<DropDown>([&](DropDown& drop_down) {
        // The options are set first, so that the value has a list to choose from.
        drop_down.set_options(std::move(options));
        drop_down.set_value(value);
    }));
}

Made<DropDown> setting(Object& parent, std::string name, std::string_view caption,
                       std::vector<std::string> options, int value) {
    // Made holds only a reference to its part, so this copy still speaks of the drop-down made
    // here.
    auto made = drop_down(parent, std::move(name), std::move(options), value).size(840, 136);
    text(made, "Name", caption, look::text_size, look::faint_ink)
        .at(Corner::left, {40, 0})
        .size(240, 100)
        .with([](Label& label) {
            label.style.align = TextStyle::Align::left;
            label.wraps = false;
        });
    // Takes the "Caption" that drop_down made and gives it new margins. The name on the left ends
    // at 40 + 240 = 280, so the choice starts at 290; of the 840 units, 440 are left for it.
    Label& chosen = made.object().at("Caption").need<Label>();
    chosen.rect().fill({290, 0, 110, 0});
    chosen.style.align = TextStyle::Align::right;
    chosen.style.weight = Weight::bold;
    return made;
}

}  // namespace vt::ui
