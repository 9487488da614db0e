/*
 * Moves a game between full-canvas screens. ScreenManager finds a screen by its id, hides the
 * current one, remembers it on a stack if the move goes forward, and shows the new one; Screen
 * turns both halves into a fade or a swipe through UIAnimation. The back button and Escape lead to
 * Back(), which takes the last id off that stack. Listeners are told of the switch between the
 * hiding and the showing.
 */
#include "games/level_packs/framework/screens.h"

#include "engine/draw/surface.h"
#include "engine/engine.h"
#include "engine/input/ignore_presses.h"
#include "engine/input/input.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "games/level_packs/framework/popups.h"

namespace vt::level_packs {

void Screen::Show(bool back, bool immediate) {
    Transition(showTransition, back, immediate, true);
}

void Screen::Hide(bool back, bool immediate) {
    Transition(hideTransition, back, immediate, false);
}

void Screen::SetVisibility(bool isVisible) {
    CG().opacity = isVisible ? 1 : 0;
    CG().takes_presses = isVisible;
}

void Screen::Transition(const TransitionInfo& info, bool back, bool immediate, bool show) {
    // A screen that leaves with an animation stays visible until the animation's end; without one
    // it vanishes here.
    SetVisibility(info.animate || show);
    if (info.animate) {
        const float duration = immediate ? 0 : info.animationDuration;
        UIAnimation& animation = info.animationType == TransitionInfo::Type::Swipe
                                     ? swipe(duration, back, show)
                                     : fade(duration, show);
        animation.style = info.animationStyle;
        animation.animationCurve = info.animationCurve;
        // Puts the screen at its starting place now, so that it is not seen for a frame where it
        // will end.
        animation.startOnFirstFrame = true;
        // An unfinished animation of the same type is used again. Without this, a Show soon after
        // a Hide would inherit the callback that makes the screen invisible.
        animation.OnAnimationFinished = nullptr;
        if (!show) animation.OnAnimationFinished += [this](Object&) { SetVisibility(false); };
        animation.Play();
        ignore_presses(duration);
        // Even with a duration of 0 the finishing callback waits for a frame, so the final state
        // is set here.
        if (immediate) SetVisibility(show);
    }
    info.onTransition();
}

UIAnimation& Screen::fade(float duration, bool show) {
    return UIAnimation::Alpha(CG(), show ? 0 : 1, show ? 1 : 0, duration);
}

float Screen::screen_width() const {
    const Canvas* canvas = object().get_in_parents<Canvas>();
    // Pixels over scale give units: 1080 pixels at a scale of 2 are 540.
    return canvas ? Surface::screen_size().x / canvas->scale() : RectT().size().x;
}

UIAnimation& Screen::swipe(float duration, bool back, bool show) {
    const float width = screen_width();
    // Forward, the new one comes from the right and the old one leaves to the left.
    const float outside = back == show ? -width : width;
    // With a width of 540, going back brings the new screen from -540 to 0 and sends the old one
    // from 0 to 540.
    return UIAnimation::PositionX(RectT(), show ? outside : 0, show ? 0 : outside, duration);
}

void ScreenManager::on_started() {
    for (const Ref<Screen>& screen : screens) {
        screen->CG();
        screen->Initialize();
        screen->object().set_active(true);
        screen->Hide(false, true);
    }
    // No screen is current yet, so nothing goes on the back stack and OnSwitchingScreens stays
    // silent; OnShowingScreen is called.
    Show(homeScreenId, false, true);
}

void ScreenManager::Show(const std::string& screenId) {
    // Without this test the current screen would be put on its own back stack. The longer overload
    // does not check.
    if (screenId != CurrentScreenId()) Show(screenId, false, false);
}

void ScreenManager::Show(const std::string& screenId, bool back, bool immediate) {
    showing(screenId);
    Screen* screen = GetScreenById(screenId);
    if (!screen) {
        log_error("[ScreenController] Could not find screen with the given screenId: " + screenId);
        return;
    }
    if (currentScreen) {
        const std::string from = currentScreen->id;
        currentScreen->Hide(back, immediate);
        if (!back) backStack.push_back(from);
        // Listeners still find the old screen in CurrentScreenId(), which changes after the new
        // one's Show.
        OnSwitchingScreens(from, screenId);
    }
    screen->Show(back, immediate);
    currentScreen = screen;
    OnShowingScreen(screenId);
}

void ScreenManager::Back() {
    if (backStack.empty()) {
        log_warning("[ScreenController] There is no screen on the back stack to go back to.");
        return;
    }
    const std::string screenId = backStack.back();
    backStack.pop_back();
    Show(screenId, true, false);
}

// The wanted id stays on the stack for Back() to take: from main, packs, levels, BackTo("packs")
// drops levels, shows packs and leaves main. An id that is not there empties the stack and leads
// home.
void ScreenManager::BackTo(const std::string& screenId) {
    while (!backStack.empty() && backStack.back() != screenId) backStack.pop_back();
    if (backStack.empty())
        Home();
    else
        Back();
}

void ScreenManager::Home() {
    if (CurrentScreenId() == homeScreenId) return;
    Show(homeScreenId, true, false);
    backStack.clear();
}

Screen* ScreenManager::GetScreenById(const std::string& id) const {
    for (const Ref<Screen>& screen : screens)
        if (screen && screen->id == id) return screen.get();
    log_error("[ScreenTransitionController] No Screen exists with the id " + id);
    return nullptr;
}

void ScreenBackButton::on_started() {
    need<Button>().on_click_do([this] { manager()->Back(); });
    // The first showing of the home screen calls no OnSwitchingScreens, so the hidden state is set
    // by hand.
    CG().opacity = 0;
    CG().takes_presses = false;
    manager()->OnSwitchingScreens +=
        [this](const std::string& from, const std::string& to) { fade(from, to); };
}

void ScreenBackButton::fade(const std::string& from, const std::string& to) {
    const std::string& home = manager()->HomeScreenId();
    // Between two screens away from home the button is already shown and needs no fade.
    if (from != home && to != home) return;
    const float shown = to == home ? 0 : 1;
    CG().takes_presses = to != home;
    UIAnimation& animation = UIAnimation::Alpha(CG(), 1 - shown, shown, fadeDuration);
    animation.style = UIAnimation::Style::EaseOut;
    animation.startOnFirstFrame = true;
    animation.Play();
}

void ShuntboxScreen::Show(bool back, bool immediate) {
    Screen::Show(back, immediate);
    OnShowing();
}

void ShuntboxScreen::Hide(bool back, bool immediate) {
    Screen::Hide(back, immediate);
    OnHiding();
}

void ShuntboxScreenManager::on_frame() {
    if (!Input::pressed("escape")) return;
    if (ShuntboxPopupManager::Exists() && ShuntboxPopupManager::Instance()->CloseActivePopup()) return;
    if (CurrentScreenId() == homeScreenId)
        Engine::current().quit();
    else
        Back();
}

void LinePuzzleGame_ScreenManager::showing(const std::string& screenId) {
    log_info("[ScreenController] Showing screen " + screenId);
}

}  // namespace vt::level_packs
