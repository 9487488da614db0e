/*
 * Builds what lies on the screen during a flight: the touch controls with the pause button, one of
 * three fuel gauges, and the count of rings. Most parts start out clear and wait for a component
 * to fade them in. Pictures and plates let presses through, so that only what is meant to be
 * touched catches them.
 */
#include "games/action/flying/hud.h"

#include "engine/draw/surface.h"
#include "engine/ui/make_part.h"
#include "games/action/flying/effects.h"
#include "games/action/flying/gauges.h"
#include "games/action/flying/pause.h"
#include "games/action/flying/touch.h"
#include "hub/game.h"

namespace vt::flying {
namespace {

using ui::Corner;

ui::Made<Image> add_picture(Object& parent, const char* name, const char* picture, vec2 size) {
    return ui::image(parent, name, hub::picture("flying", picture)).size(size).with([](Image& image) {
        image.takes_presses = false;
    });
}

/// A round, see-through thing over the moving pattern.
ui::Made<RoundBox> add_disc(Object& parent, const char* name, float size, float opacity) {
    return ui::make<RoundBox>(parent, name, vec2(size)).with([&](RoundBox& box) {
        // Half the size as the radius makes the box a circle.
        box.radius = size / 2;
        box.set_color(look::bar.with_alpha(opacity));
        box.border = 6;
        box.border_color = Color::white.with_alpha(0.85f);
        box.takes_presses = false;
    });
}

// The group has to be there for FadeInOnStart, which raises its opacity and lets it take presses
// once Play is told.
void show_on_play(Object& part) {
    part.add<Group>([](Group& group) {
        group.opacity = 0;
        group.takes_presses = false;
    });
    part.add<FadeInOnStart>();
}

Object& add_pad(Object& screen) {
    // `reach` is in pixels and `unit` is the canvas's scale, so dividing by it gives canvas units.
    // On a screen 1080 high with a scale of 0.5, reach is 154 pixels and the base is 617 units
    // wide, which is again 309 pixels.
    const float reach = Surface::screen_size().y / 7, unit = screen.need<Canvas>().scale();
    Object& pad = ui::veil(screen, "Pad");
    Object& base = add_disc(pad, "Base", 2 * reach / unit, 0.3f);
    // Hidden at first, and the handle with it, being its child.
    base.set_active(false);
    pad.add<AirplaneTouchControl>([&](AirplaneTouchControl& control) {
        control.horizontalAxisName = "Roll";
        control.verticalAxisName = "Pitch";
        control.Xsensitivity = 0.35f;
        control.Ysensitivity = 0.5f;
        // Stays in pixels, unlike the sizes of the discs. It is also the radius of the base, so at
        // full reach the handle's middle lies on the base's edge.
        control.maxHandleDistance = reach;
        control.baseImage = base;
        control.handleImage = add_disc(base, "Handle", 0.8f * reach / unit, 0.75f).object();
    });
    return pad;
}

Object& add_brakes(Object& screen) {
    auto brakes = add_disc(screen, "Brakes", 250, 0.45f).at(Corner::bottom_right, {-40, 40});
    // add_disc() turns presses off; this disc is there to be held.
    brakes->takes_presses = true;
    add_picture(brakes, "Icon", "brakes", {130, 130}).at(Corner::centre, {0, 24});
    ui::text(brakes, "Words", "刹车", 46, Color::white).size(200, 60).at(Corner::bottom, {0, 26});
    // Has to match the name in the table of button keys, so that the disc and the space key mean
    // the same button.
    brakes.object().add<HeldButton>().button = "Brakes";
    show_on_play(brakes);
    return brakes;
}

/// The dark ground of a gauge, which fades and pulses with it.
Object& add_gauge_plate(Object& screen, vec2 size) {
    Object& plate =
        ui::plate(screen, "Fuel").size(size).at(Corner::top_left, {28, -24}).with([](RoundBox& box) {
            box.takes_presses = false;
        });
    // FuelGauge needs a group on its own object to fade and pulse, so the plate gets it before any
    // gauge is added.
    plate.add<Group>();
    return plate;
}

/// The low one lies below the full one.
void add_bars(FuelGauge& gauge, Object& parent, const char* low, const char* full, vec2 size) {
    // The order matters: what is added later is drawn on top.
    gauge.barFuelLow = add_picture(parent, "Low", low, size).part();
    gauge.barFuelFull = add_picture(parent, "Filling", full, size).part();
}

void add_bar(Object& screen) {
    constexpr vec2 size{420, 56};
    Object& plate = add_gauge_plate(screen, {570, 110});
    add_picture(plate, "Icon", "fuel", {76, 76}).at(Corner::left, {22, 0});
    // The gauge sits on the plate, next to its group, while the bars hang on the track.
    plate.add<FuelProgressBarRect>([&](FuelProgressBarRect& gauge) {
        auto track =
            ui::make<RoundBox>(plate, "Track", size).at(Corner::right, {-30, 0}).with([&](RoundBox& box) {
                box.radius = size.y / 2;
                box.set_color(Color::black.with_alpha(0.5f));
                box.takes_presses = false;
            });
        gauge.slider = track.object().add<Slider>();
        add_bars(gauge, track, "bar_low", "bar_full", size);
        for (Image* bar : {gauge.barFuelLow.get(), gauge.barFuelFull.get()}) {
            bar->fill = Image::Fill::nine_slice;
            // Half of the bar's height of 56, so the round ends keep their shape while the middle
            // grows shorter.
            bar->border = vec4(28);
            // Pinned to the track's left edge over its whole height. With the pivot on the left
            // too, the bar shrinks from the right.
            bar->rect().set_anchors({0, 0}, {0, 1});
            bar->rect().set_pivot({0, 0.5f});
            bar->rect().set_position({0, 0});
        }
    });
}

void add_ring(Object& screen) {
    constexpr vec2 size{200, 200};
    Object& plate = add_gauge_plate(screen, {230, 230});
    // Half of 230, which makes the plate round like the ring on it.
    plate.need<RoundBox>().radius = 115;
    plate.add<FuelProgressBarCircle>([&](FuelProgressBarCircle& gauge) {
        add_bars(gauge, plate, "ring_low", "ring_full", size);
        // The radial fill is what makes `amount` close the ring.
        gauge.barFuelLow->fill = gauge.barFuelFull->fill = Image::Fill::radial;
    });
    add_picture(plate, "Icon", "fuel", {80, 80});
}

void add_dial(Object& screen) {
    constexpr vec2 size{300, 170};
    Object& plate = add_gauge_plate(screen, {450, 210});
    add_picture(plate, "Icon", "fuel", {76, 76}).at(Corner::left, {26, 0});
    Object& face = ui::box(plate, "Face").size(size).at(Corner::right, {-24, 0});
    plate.add<FuelProgressBarDial>([&](FuelProgressBarDial& gauge) {
        add_bars(gauge, face, "dial_low", "dial_full", size);
        gauge.dialHand = add_picture(face, "Hand", "hand", {44, 158}).part();
        // Together these lines set the point around which the hand turns. The pivot lies 0.13 *
        // 158 = 20.5 up the hand, and the position puts it 20 above the middle of the face's lower
        // edge.
        gauge.dialHand->rect().set_anchor({0.5f, 0});
        gauge.dialHand->rect().set_pivot({0.5f, 0.13f});
        gauge.dialHand->rect().set_position({0, 20});
    });
}

}  // namespace

// The pad comes before the brakes and the pause button, so these lie above it and get their
// presses first.
void add_controls(Object& screen) {
    Object& activator = Object::make("TouchControls", screen);
    Object& pad = add_pad(screen);
    Object& brakes = add_brakes(screen);
    // The pause button is left out: it is no touch control and does not depend on the activator.
    activator.add<MobileInputUIActivator>().touchUIElements = {pad, brakes};
    auto pause =
        ui::icon_button(screen, "Pause", "pause", ui::Style::plain).at(Corner::top_right, {-28, -24});
    PauseButton& button = pause.object().add<PauseButton>();
    // The component sits on the button's own object, so the reference lasts as long as the clicks
    // do.
    pause.click([&button] { button.OnClick(); });
    show_on_play(pause);
}

// Adds one gauge, and its tank has to be in the scene by the time the gauge starts, or the gauge
// switches itself off.
void add_gauge(Object& screen, Gauge kind) {
    if (kind == Gauge::bar) add_bar(screen);
    if (kind == Gauge::ring) add_ring(screen);
    if (kind == Gauge::dial) add_dial(screen);
}

void add_ring_counter(Object& screen) {
    Object& plate =
        ui::plate(screen, "PickupIcon").size(400, 110).at(Corner::top, {0, -24}).with([](RoundBox& box) {
            box.takes_presses = false;
        });
    // Clear from the start; this code adds nothing that fades it in.
    plate.add<Group>().opacity = 0;
    add_picture(plate, "Icon", "light", {84, 84}).at(Corner::left, {24, 0});
    ui::text(plate, "Of", "/", 60, Color::white).size(40, 90).at(Corner::centre, {60, 0});
    // The numbers hang on the screen and not on the plate, so its group does not reach them and
    // each starts with a clear colour of its own. Their height fits the plate: 29 + 100 / 2 and 24
    // + 110 / 2 both put the middle 79 below the top.
    const auto number = [&](const char* name, float x, float size) {
        ui::number(screen, name, "0", size, Color::white.with_alpha(0))
            .size(120, 100)
            .at(Corner::top, {x, -29});
    };
    // The slash sits at 60, so the two numbers stand 70 to its left and 65 to its right.
    number("PickupsCurrent", -10, 72);
    number("PickupsTotal", 125, 60);
}

}  // namespace vt::flying
