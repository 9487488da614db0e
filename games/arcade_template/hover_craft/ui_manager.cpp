/*
 * Puts three restart buttons on the result screen, each tied to an index into the same tables of
 * speeds and styles, and keeps the chosen speed in the preferences. A press stores its speed
 * before the base class restarts, so whoever asks chosen_speed() from then on gets the new one. At
 * the end of a run the template's own game-over step comes first, then the host's result with the
 * score.
 */
#include "games/arcade_template/hover_craft/ui_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/storage/preferences.h"
#include "engine/ui/make_part.h"
#include "games/common/parts.h"

namespace vt::hover_craft {
namespace {

constexpr const char* speed_key = "MagluntPlayerControllerSpeed";
constexpr float speeds[] = {15, 30, 45};
constexpr ui::Style styles[] = {ui::Style::good, ui::Style::accent, ui::Style::warm};

/// One, two or three chevrons in place of the icon, and the speed's own colour.
void mark_speed(Object& button, int speed) {
    constexpr float size = 130, step = 56;
    RoundBox& face = button.need<RoundBox>();
    // The button keeps the lip it had before: raise restyles the whole face, so the value is put
    // back afterwards.
    const float lip = face.lip;
    ui::raise(face, styles[speed]);
    face.lip = lip;
    for (const auto& part : button.children()) part->set_active(false);
    const Color tint = styles[speed] == ui::Style::warm ? look::accent_low : Color::white;
    for (int i = 0; i <= speed; ++i) {
        // Centres the row on the button: speed 2 puts chevrons at -56, 0 and 56, speed 1 at -28
        // and 28.
        const float x = (static_cast<float>(i) - static_cast<float>(speed) / 2) * step;
        Object& chevron =
            ui::icon(button, "Chevron", "chevron_down", tint).size(size, size).at(vec2(0.5f), {x, 0});
        chevron.transform().set_local_degrees({0, 0, 90});
        shade(chevron);
    }
}

}  // namespace

void MagluntUIManager::add_own_parts() {
    result_.add([this] { step_back(false); });
    Ref<Object>* const buttons[] = {&restartBtn, &restartBtn1, &restartBtn2};
    // The first button comes from the template, and its old handler must go before the indexed one
    // is set.
    restartBtn->need<Button>().clicked = nullptr;
    for (int i = 0; i < 3; ++i) {
        if (i > 0) ui::icon_button(*resultButtons, "Restart" + std::to_string(i), "play").keep(*buttons[i]);
        (*buttons[i])->need<Button>().on_click_do([this, i] { RestartGame(i); });
        enlarge(**buttons[i], 290);
        mark_speed(**buttons[i], i);
    }
}

float MagluntUIManager::chosen_speed() {
    const float stored = Preferences::real(speed_key, speeds[0]);
    // Takes the nearest entry, so a stored value outside the table still gives a usable speed: 40
    // gives 45. On a tie the slower one wins, as min_element keeps the first.
    return *std::min_element(std::begin(speeds), std::end(speeds), [stored](float a, float b) {
        return std::abs(a - stored) < std::abs(b - stored);
    });
}

void MagluntUIManager::RestartGame(int index) {
    Preferences::set(speed_key, speeds[index]);
    UIManager::RestartGame();
}

void MagluntUIManager::OpenSettleUI() {
    step_back(true, 0);
    objectResetter->set_active(false);
    result_.open(MagluntScoreManager::Instance->Score(), "完美飞行");
}

void MagluntUIManager::ShowGameOverUI() {
    UIManager::ShowGameOverUI();
    OpenSettleUI();
}

}  // namespace vt::hover_craft
