#include "games/common/pause_window.h"

#include "engine/scene/holds_time.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt {

void PauseWindow::open() {
    if (counting_) counting_->stop();
    show_card(true);
    object().set_active(true);
}

void PauseWindow::go_on() {
    if (!counts_down) return close();
    counting_ = run(count_down());
}

void PauseWindow::close() {
    object().set_active(false);
    went_on();
}

/// Or the countdown, which lets thumbs come down on the buttons already, and shows what comes next.
void PauseWindow::show_card(bool shown) {
    Image& veil = need<Image>();
    veil.tint = shown ? look::veil : Color::clear;
    veil.takes_presses = shown;
    object().at("Card").set_active(shown);
    object().at("Countdown").set_active(!shown);
}

Sequence PauseWindow::count_down() {
    show_card(false);
    Object& countdown = object().at("Countdown");
    for (int left = 3; left > 0; --left) {
        countdown.need<Label>().text = std::to_string(left);
        ui::pop_up(countdown);
        hub::play("Tick");
        co_await real_seconds(0.5f);
    }
    close();
}

PauseWindow& add_pause_window(Object& screen, std::vector<PauseChoice> choices) {
    constexpr vec2 size{600, 150};
    Object& window = ui::veil(screen, "PauseWindow").hidden();
    window.add<HoldsTime>();
    PauseWindow& pause = window.add<PauseWindow>();
    ui::title(window, "Countdown", "", Color::white)
        .size(400, 400)
        .at(ui::Corner::centre, {0, 60})
        .hidden()
        .with([](Label& label) {
            label.style.size = 300;
            label.style.outline = 18;
        });
    Object& card = ui::card(window, "Card").size(820, 0).stacked(look::gap, {70, 70, 70, 120});
    ui::banner(card, "Title", "休息一下");
    ui::button(card, "Resume", "继续", ui::Style::good).size(size).click([&pause] { pause.go_on(); });
    for (PauseChoice& choice : choices) {
        const bool last = &choice == &choices.back();
        ui::button(card, choice.name, choice.words, last ? ui::Style::quiet : ui::Style::accent)
            .size(size)
            .click(std::move(choice.chosen));
    }
    return pause;
}

}  // namespace vt
