/*
 * Opens and closes popups and tracks which are open. A popup goes from Hidden through Showing to
 * Shown and through Hidding back to Hidden, and the animations' finished handlers make the last
 * step of each way. PopupManager finds popups by id and lists those it has opened, newest last. A
 * popup that begins to hide takes itself off that list through leave().
 */
#include "games/level_packs/framework/popups.h"

#include <algorithm>

#include "engine/motion/easing.h"
#include "engine/platform/guarded.h"

namespace vt::level_packs {

// Both pieces meet at 1.06 when t is 0.65, so the zoom does not jump there. Halfway up, at t =
// 0.325, the cubic gives 0.875 and the result is 0.9275. Values of t above 1 stay at 1.
float popup_zoom(float t) {
    constexpr float top = 0.65f;
    constexpr float height = 1.06f;
    if (t < top) return height * ease::out_cubic(t / top);
    return height + (1 - height) * ease::in_out_sine((std::min(t, 1.0f) - top) / (1 - top));
}

float late_popup_zoom(float t) {
    return t < 0.5f ? 0 : popup_zoom(2 * t - 1);
}

void Popup::Initialize() {
    object().set_active(false);
    CG().opacity = 0;
    state = State::Hidden;
}

bool Popup::Show(const Data& inData, PopupClosed given) {
    // A refused call drops the new callback; the one from the running show stays in place.
    if (state != State::Hidden) return false;
    state = State::Showing;
    callback = std::move(given);
    object().set_active(true);
    object().bring_to_front();
    CG().takes_presses = true;
    if (animType == AnimType::Zoom)
        zoom_in();
    else
        fade_in();
    OnShowing(inData);
    return true;
}

void Popup::fade_in() {
    UIAnimation& animation = UIAnimation::Alpha(CG(), 0, 1, animDuration);
    animation.startOnFirstFrame = true;
    animation.OnAnimationFinished += [this](Object&) { state = State::Shown; };
    animation.Play();
}

// Needs animContainer, which fading does without. The three animations last equally long, so only
// y reports the end and the state changes once.
void Popup::zoom_in() {
    UIAnimation& alpha = UIAnimation::Alpha(CG(), 0, 1, animDuration);
    UIAnimation& x = UIAnimation::ScaleX(*animContainer, 0, 1, animDuration);
    UIAnimation& y = UIAnimation::ScaleY(*animContainer, 0, 1, animDuration);
    alpha.style = UIAnimation::Style::EaseOut;
    for (UIAnimation* scale : {&x, &y}) {
        scale->style = UIAnimation::Style::Custom;
        scale->animationCurve = animCurve ? animCurve : popup_zoom;
    }
    y.OnAnimationFinished += [this](Object&) { state = State::Shown; };
    for (UIAnimation* animation : {&alpha, &x, &y}) {
        animation->startOnFirstFrame = true;
        animation->Play();
    }
}

void Popup::Hide(bool cancelled, const Data& outData) {
    if (state == State::Hidden || state == State::Hidding) return;
    // The opening must be stopped first: its finished handler would set Shown while the popup
    // fades out. The fade runs on this object and the zoom on the container, so both are cleared.
    if (state == State::Showing) {
        UIAnimation::DestroyAllAnimations(object());
        if (animContainer) UIAnimation::DestroyAllAnimations(animContainer->object());
    }
    // Set before the callback runs, so a Hide or Show of this popup from inside it does nothing.
    state = State::Hidding;
    // Whatever fails in it, the popup must not stay.
    if (const PopupClosed closed = callback)
        guarded(object().path() + ": closed callback", [&] { closed(cancelled, outData); });
    UIAnimation& animation = UIAnimation::Alpha(CG(), 1, 0, animDuration);
    animation.style = UIAnimation::Style::EaseOut;
    animation.startOnFirstFrame = true;
    animation.OnAnimationFinished += [this](Object&) {
        state = State::Hidden;
        object().set_active(false);
    };
    animation.Play();
    // Subclasses tell the manager here, so the popup is off the active list while it still fades.
    hiding(cancelled);
}

void Popup::leave() {
    if (manager) manager->OnPopupHiding(*this);
}

// popupInfos must be filled by now, with a popup in each entry. Only here do popups get their
// manager, without which leave() tells no one.
void PopupManager::on_created() {
    for (const PopupInfo& info : popupInfos) {
        info.popup->manager = this;
        info.popup->Initialize();
    }
}

void PopupManager::Show(const std::string& id, const Data& inData, Popup::PopupClosed popupClosed) {
    Popup* popup = GetPopupById(id);
    if (!popup) {
        log_error("[PopupController] Popup with id " + id + " does not exist");
        return;
    }
    if (popup->Show(inData, std::move(popupClosed))) activePopups.emplace_back(popup);
}

void PopupManager::show_when_hidden(const std::string& id, const Data& inData,
                                    Popup::PopupClosed popupClosed) {
    const Popup* popup = GetPopupById(id);
    if (!popup || !popup->object().active()) return Show(id, inData, std::move(popupClosed));
    // Asks again every 0.1 seconds until the popup's object is inactive. The callback is copied
    // because each try may need to pass it on.
    delay(waiting, 0.1f, [this, id, inData, popupClosed] { show_when_hidden(id, inData, popupClosed); });
}

bool PopupManager::CloseActivePopup() {
    if (activePopups.empty()) return false;
    // A Ref of its own, because Hide leads to OnPopupHiding, which erases the list's entry.
    const Ref<Popup> popup = activePopups.back();
    if (popup->CanAndroidBackClosePopup()) popup->Hide(true);
    return true;
}

Popup* PopupManager::GetPopupById(const std::string& id) const {
    for (const PopupInfo& info : popupInfos)
        if (info.popupId == id) return info.popup.get();
    return nullptr;
}

void PopupManager::OnPopupHiding(const Popup& popup) {
    const auto last = std::find_if(activePopups.rbegin(), activePopups.rend(),
                                   [&popup](const Ref<Popup>& active) { return active == &popup; });
    // A reverse iterator's base() is one element further on, hence the next: for the entry at
    // index 1 of three, last.base() is index 2 and std::next(last).base() is index 1. A popup that
    // was shown without the manager is not found, and nothing is erased.
    if (last != activePopups.rend()) activePopups.erase(std::next(last).base());
}

}  // namespace vt::level_packs
