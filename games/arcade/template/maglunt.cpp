/*
 * Gives the result screen three restart buttons, one for each speed, and opens the hub's result
 * panel over it. A button stores its speed in the preferences and then restarts in the usual way.
 * The frame's screens step back while the panel is open and return through the callback given to
 * result_.
 */
#include "games/arcade/template/maglunt.h"

#include "games/arcade/template/parts.h"

namespace vt::arcade {
namespace {

// In the order of the buttons: button i shows i + 1 chevrons and stores speeds[i].
constexpr float speeds[] = {15, 30, 45};

/// One, two or three chevrons in place of the icon.
void mark_speed(Object& button, int chevrons) {
    constexpr float size = 130, step = 56;
    const Color tint = button.at("Icon").need<Image>().tint;
    // Done before the chevrons are added, as they become children too and would be hidden as well.
    for (const auto& part : button.children()) part->set_active(false);
    for (int i = 0; i < chevrons; ++i) {
        // Centres the row: two chevrons stand at -28 and 28, three at -56, 0 and 56.
        const float x = (static_cast<float>(i) - static_cast<float>(chevrons - 1) / 2) * step;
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
    const ui::Style styles[] = {ui::Style::good, ui::Style::accent, ui::Style::warm};
    // This button comes from the frame with its own action, which would otherwise run besides the
    // new one. The other two are made in the loop.
    restartBtn->need<Button>().clicked.clear();
    for (int i = 0; i < 3; ++i) {
        if (i > 0)
            ui::icon_button(*resultButtons, "Restart" + std::to_string(i), "play", styles[i])
                .keep(*buttons[i]);
        (*buttons[i])->need<Button>().on_click_do([this, i] { RestartGame(i); });
        enlarge(**buttons[i], 290);
        mark_speed(**buttons[i], i + 1);
    }
}

void MagluntUIManager::RestartGame(int index) {
    Preferences::set(speed_key, speeds[index]);
    UIManager::RestartGame();
}

void MagluntUIManager::OpenSettleUI() {
    step_back(true, 0);
    result_.open(MagluntScoreManager::Instance->Score(), "完美飞行");
}

void MagluntUIManager::ShowGameOverUI() {
    UIManager::ShowGameOverUI();
    OpenSettleUI();
}

}  // namespace vt::arcade
