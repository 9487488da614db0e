// What comes over a screen and goes again.
#include <algorithm>

#include "engine/input/ignore_presses.h"
#include "engine/motion/tween.h"
#include "engine/ui/build.h"

namespace vt::ui {

// The start size is set at once, so the part is never seen at full size first. The easing
// overshoots 1 a little before it settles.
void pop_up(Object& part) {
    part.transform().set_local_scale(0.7f);
    scale_to(part, 1, 0.3f).ease(ease::out_back).in_real_time();
}

void open_screen(Object& screen) {
    constexpr float seconds = 0.3f;
    // As long as the fade, so that no press lands on a screen that is still coming in.
    ignore_presses(seconds);
    screen.set_active(true);
    Group* group = screen.get<Group>();
    // A Group the screen already has is used again, and its opacity is overwritten.
    if (!group) group = &screen.add<Group>();
    group->opacity = 0;
    fade_to(*group, 1, seconds).ease(ease::out_cubic).in_real_time();
    screen.transform().set_local_scale(0.94f);
    scale_to(screen, 1, seconds).ease(ease::out_cubic).in_real_time();
}

Object& dialog(Object& canvas, std::string_view words, std::string_view yes, std::function<void()> on_yes,
               std::string_view no, std::function<void()> on_no) {
    Object& cover = veil(canvas, "Dialog");
    Object& ground = card(cover, "Card").size(1100, 620);
    text(ground, "Text", words, 60).fill({80, 240, 80, 80});
    Object& answers = row(ground, "Answers", 60).across(Corner::bottom, 150, 60, 76);
    // Wraps an action so that the dialog is answered once: after destroy, a second press finds the
    // handle empty or the cover doomed and does nothing. The returned function holds a Ref of its
    // own, as it outlives this call. The cover is given up before the action runs, so the action
    // may open another dialog; an empty action just closes.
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
    // Measures the words first to fit the plate: 500 units of text give a plate of 620, of which
    // the margins leave 540. The plate stops growing at 1700.
    TextBlock measure;
    measure.set(std::string(words), {.size = look::text_size});
    Object& ground = plate(canvas, "Toast")
                         .size(std::min(measure.size().x + 120, 1700.0f), 120)
                         .at(Corner::bottom, {0, 120});
    ground.need<RoundBox>().takes_presses = false;
    text(ground, "Text", words, look::text_size, Color::white).fill({40, 0, 40, 0});
    Group& group = ground.add<Group>();
    group.opacity = 0;
    fade_to(group, 1, 0.2f).in_real_time().then([&group, &ground, seconds] {
        // `seconds` counts from the start, so the 0.2 of the fade-in is taken off. With 2 seconds
        // it starts to fade at 2.0 and is destroyed at 2.3.
        fade_to(group, 0, 0.3f).delay(seconds - 0.2f).in_real_time().then([&ground] { destroy(ground); });
    });
    move_y_to(ground, ground.transform().local_position().y + 60, 0.3f).ease(ease::out_cubic).in_real_time();
}

void floating_text(Object& parent, vec2 place, std::string_view words, Color color, float size) {
    // Light enough for each single colour of it to stand out from the dark edge: glasses show no other.
    const Color light = Color::lerp(color, Color::white, 0.45f).with_alpha(color.a);
    auto made =
        text(parent, "FloatingText", words, size, light).size(900, size * 1.5f).with([&](Label& label) {
            label.style.weight = Weight::title;
            label.style.outline = size * 0.08f;
        });
    made.floating().rect().set_position(place);
    Object& object = made;
    // These tweens do not ask for real time, unlike the others here, so they keep to the game's
    // clock. The fade waits 0.65 and lasts 0.35, ending together with the rise of one second.
    object.transform().set_local_scale(0.3f);
    scale_to(object, 1, 0.25f).ease(ease::out_back);
    move_y_to(object, object.transform().local_position().y + size * 1.6f, 1).ease(ease::out_quad);
    fade_to(made.part(), 0, 0.35f).delay(0.65f).then([&object] { destroy(object); });
}

namespace {

Image& curtain(Object& canvas, Color color) {
    Object* old = canvas.find("Curtain");
    // Removed at once, so that there is one curtain at a time and a new fade takes over from an
    // unfinished one.
    if (old) destroy_now(*old);
    return veil(canvas, "Curtain").with([color](Image& image) { image.tint = color; }).part();
}

}  // namespace

void fade_out(Object& canvas, float seconds, std::function<void()> covered, Color color) {
    // Starts at alpha 0 and ends at 1, whatever alpha the colour came with. The curtain stays
    // afterwards, until fade_in replaces it with its own.
    Image& image = curtain(canvas, color.with_alpha(0));
    fade_to(image, 1, seconds).in_real_time().then(std::move(covered));
}

void fade_in(Object& canvas, float seconds, Color color) {
    Image& image = curtain(canvas, color);
    fade_to(image, 0, seconds).in_real_time().then([&image] { destroy(image.object()); });
}

}  // namespace vt::ui
