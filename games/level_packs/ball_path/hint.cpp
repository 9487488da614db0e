/*
 * Reveals the solution over the board piece by piece. A press of the hint button spends a hint and
 * raises a flag, and the frame callback then tints one more piece each time the timer passes its
 * step. The counter, the timer and the flag are shared by all steps and go back to their start
 * together in hide.
 */
#include "games/level_packs/ball_path/hint.h"

#include <algorithm>

#include "engine/input/input.h"
#include "engine/scene/time.h"
#include "engine/storage/preferences.h"
#include "engine/ui/button.h"
#include "games/level_packs/ball_path/game_manager.h"
#include "games/level_packs/ball_path/sound_manager.h"

namespace vt::ball_path {

void BS_Hint::on_started() {
    for (Sprite* piece : object().all_in_children<Sprite>()) hints.emplace_back(piece);
    hide();
    if (Object* button = find_object("Hint-Button"))
        button->need<Button>().on_click_do([self = Ref<BS_Hint>(*this)] {
            if (self) self->ShowHint();
        });
}

void BS_Hint::ShowHint() {
    // An empty list has to stop here, because ShowHintPath reads a piece without checking that
    // there is one.
    if (BS_GameManager::hintCount <= 0 || hints.empty() || BS_GameManager::instance->finished()) return;
    BS_SoundManager& sounds = *BS_SoundManager::instance;
    sounds.PlaySound(*sounds.hintSound);
    if (counter == hints.size()) hide();  // before a press of this frame does, which would lose the hint
    show = true;
    Preferences::set(BS_Identifiers::hints, --BS_GameManager::hintCount);
    BS_GameManager::instance->SetHintCountText();
}

void BS_Hint::on_frame() {
    if (show) ShowHintPath();
    const auto& events = Input::events();
    const bool pressed = std::any_of(events.begin(), events.end(), [](const PointerInput& event) {
        return event.kind == PointerInput::Kind::press;
    });
    if (pressed && counter == hints.size()) hide();
}

void BS_Hint::ShowHintPath() {
    timer += Time::step();
    if (timer <= timeStep) return;
    // With three pieces the counter goes 1, 2, 3 and stays at 3, which tells on_frame that a press
    // may hide the drawing.
    hints[counter - 1]->tint = hintColor;
    timer = 0;
    show = counter < hints.size();
    if (show) ++counter;
}

void BS_Hint::hide() {
    // The pieces stay in the scene and merely turn transparent, so the next hint can tint them
    // again.
    for (const Ref<Sprite>& piece : hints) piece->tint = hintColor.with_alpha(0);
    show = false;
    timer = 0;
    counter = 1;
}

}  // namespace vt::ball_path
