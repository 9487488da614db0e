#pragma once

#include <string>
#include <vector>

#include "games/level_packs/framework/events.h"
#include "games/level_packs/framework/ui_animation.h"
#include "games/level_packs/framework/ui_behaviour.h"

namespace vt::level_packs {

class PopupManager;

/// A panel over the screen in view, with what it is told when it opens and what it answers when it closes.
class Popup : public UIBehaviour {
  public:
    enum class AnimType { Fade, Zoom };
    enum class State { Shown, Hidden, Showing, Hidding };
    /// Told when hiding begins, while the popup is still fading.
    using PopupClosed = std::function<void(bool cancelled, const Data& outData)>;

    bool canAndroidBackClosePopup = true;
    float animDuration = 0.3f;
    AnimType animType = AnimType::Zoom;
    Curve animCurve;          // of the zoom; none: popup_zoom
    Ref<Rect> animContainer;  // what zooms

    bool CanAndroidBackClosePopup() const { return canAndroidBackClosePopup; }
    virtual void Initialize();
    /// False, and nothing happens, unless it is hidden.
    bool Show(const Data& inData = {}, PopupClosed callback = {});
    void Hide(bool cancelled, const Data& outData = {});
    /// What its buttons do: closes it with that word as its answer.
    void HideWithAction(const std::string& action) { Hide(false, {action}); }

    virtual void OnShowing(const Data&) {}

  protected:
    virtual void hiding(bool cancelled) = 0;
    /// Tells the manager.
    void leave();

  private:
    friend class PopupManager;
    UIAnimation& animate(UIAnimation& animation, UIAnimation::Style style);
    void fade_in();
    void zoom_in();

    Ref<PopupManager> manager;
    State state = State::Hidden;
    PopupClosed callback;
};

/// Rises to 1.06 and settles at 1.
float popup_zoom(float t);
/// The same in the second half, 0 before it: what the popup will cover can still be seen.
float late_popup_zoom(float t);

/// The popups of a scene by their ids.
class PopupManager : public Component {
  public:
    struct PopupInfo {
        std::string popupId;
        Ref<Popup> popup;
    };

    std::vector<PopupInfo> popupInfos;

    void Show(const std::string& id, const Data& inData = {}, Popup::PopupClosed popupClosed = {});
    /// The same; one that still fades out comes again after that.
    void show_when_hidden(const std::string& id, const Data& inData, Popup::PopupClosed popupClosed);
    /// What waits for that no longer comes.
    void forget_waiting() { cancel(waiting); }
    /// Whether a popup was open. One that the back key must not close stays.
    bool CloseActivePopup();
    Popup* GetPopupById(const std::string& id) const;
    void OnPopupHiding(const Popup& popup);

    void on_created() override;

  private:
    static constexpr const char* waiting = "waiting";

    std::vector<Ref<Popup>> activePopups;
};

class ShuntboxPopup : public Popup {
  public:
    /// Subclasses that override it call it, too.
    virtual void OnHiding(bool /*cancelled*/) { leave(); }

  protected:
    void hiding(bool cancelled) override { OnHiding(cancelled); }
};
class ShuntboxPopupManager : public ShuntboxSingletonComponent<ShuntboxPopupManager, PopupManager> {};

class LinePuzzleGame_Popup : public Popup {
  public:
    /// Subclasses that override it call it, too.
    virtual void OnHiding() { leave(); }

  protected:
    void hiding(bool) override { OnHiding(); }
};
class LinePuzzleGame_PopupManager
    : public LinePuzzleGame_SingletonComponent<LinePuzzleGame_PopupManager, PopupManager> {};

}  // namespace vt::level_packs
