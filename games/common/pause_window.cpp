/*
 * Shows and hides a window that holds time while it is active; its buttons either go on with the
 * game or run the choices handed in.
 */
#include "games/common/pause_window.h"

#include "engine/scene/holds_time.h"
#include "engine/ui/build.h"

namespace vt {

void PauseWindow::open() {
    object().set_active(true);
}

void PauseWindow::go_on() {
    // Hidden before the callback runs, so that a went_on that opens the window again leaves it
    // open.
    object().set_active(false);
    went_on();
}

PauseWindow& add_pause_window(Object& screen, std::vector<PauseChoice> choices) {
    constexpr vec2 size{500, 130};
    Object& window = ui::veil(screen, "PauseWindow").hidden();
    window.add<HoldsTime>();
    PauseWindow& pause = window.add<PauseWindow>();
    Object& card = ui::card(window, "Card").size(620, 0).stacked(28, {50, 50, 50, 100});
    ui::banner(card, "Title", "休息一下").size(500, 140);
    ui::button(card, "Resume", "继续", ui::Style::good).size(size).click([&pause] { pause.go_on(); });
    for (PauseChoice& choice : choices) {
        // The last choice gets the quiet look; a single choice is the last too.
        const bool last = &choice == &choices.back();
        ui::button(card, choice.name, choice.words, last ? ui::Style::quiet : ui::Style::accent)
            .size(size)
            .click(std::move(choice.chosen));
    }
    return pause;
}

}  // namespace vt
