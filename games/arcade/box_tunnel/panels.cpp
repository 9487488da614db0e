/*
 * Builds what the game's panels share: the animation by which a screen comes and goes, and rows
 * with a caption and a button or slider. add_show_animation must have run on a screen before show
 * is called for it, since it adds the Group and the switch that show uses.
 */
#include "games/arcade/box_tunnel/panels.h"

namespace vt::box_tunnel {

Animator& add_show_animation(Object& screen) {
    static const auto still = std::make_shared<const Clip>(Clip(0).alpha<Group>({{0, 0}}).scale({{0, 0.9f}}));
    static const auto coming =
        std::make_shared<const Clip>(Clip(panel_seconds)
                                         .alpha<Group>({{0, 0}, {panel_seconds, 1, ease::out_quad}})
                                         .scale({{0, 0.9f}, {panel_seconds, 1, ease::out_back}}));
    // Starts from full size and opacity, the values at which the coming clip ends.
    static const auto going =
        std::make_shared<const Clip>(Clip(panel_seconds)
                                         .alpha<Group>({{0, 1}, {panel_seconds, 0, ease::in_quad}})
                                         .scale({{0, 1}, {panel_seconds, 0.9f, ease::in_quad}}));
    // Unseen from the start, even before the animator has set anything.
    screen.add<Group>().opacity = 0;
    Animator& animator = screen.add<Animator>();
    // Real time, so that panels also move while the game's time stands still.
    animator.set_real_time(true);
    return animator.state("Hidden", still)
        .state("Show", coming)
        .state("Hide", going)
        .start_in("Hidden")
        .on_switch("show", true, "Show")
        .on_switch("show", false, "Hide", "Show");
}

void show(Animator& screen, bool shown) {
    screen.set_switch("show", shown);
    screen.need<Group>().takes_presses = shown;
}

namespace {

Object& add_row(Object& rows, const char* name, const char* caption) {
    Object& row = ui::well(rows, name).size(760, 140);
    ui::text(row, "Caption", caption).at(ui::Corner::left, {40, 0}).size(200, 80)->style.align =
        TextStyle::Align::left;
    return row;
}

}  // namespace

Label& add_option(Object& rows, const char* name, const char* caption, std::function<void()> press) {
    Object& row = add_row(rows, caption, caption);
    Object& button = ui::button(row, name, "", ui::Style::accent)
                         .size(300, 112)
                         .at(ui::Corner::right, {-14, 4})
                         .click(std::move(press));
    // The button is made without text; the caller writes the current choice into this label.
    return button.at("Text").need<Label>();
}

Slider& add_volume(Object& rows, std::function<void(float)> changed) {
    Object& row = add_row(rows, "VolumeRow", "音量");
    Slider& slider = ui::slider(row, "VolumeSlider", 1).size(460, 40).at(ui::Corner::right, {-60, 0});
    slider.changed += std::move(changed);
    return slider;
}

}  // namespace vt::box_tunnel
