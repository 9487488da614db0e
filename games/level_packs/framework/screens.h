#pragma once

#include <string>
#include <vector>

#include "games/level_packs/framework/singleton.h"
#include "games/level_packs/framework/ui_animation.h"
#include "games/level_packs/framework/ui_behaviour.h"

/// The framework has two generations upon common bases. The newer one, with names in `Shuntbox`, keeps a file
/// for each part and has balances; the older one, with names in `LinePuzzleGame_`, keeps one file for all. A
/// game takes one of them whole, and a new game the newer one.
namespace vt::level_packs {

/// A screen that fills the canvas. Its object stays active; out of view, it can neither be seen nor pressed.
class Screen : public SafeAreaAdjuster {
  public:
    struct TransitionInfo {
        enum class Type { Fade, Swipe };

        bool animate = true;
        Type animationType = Type::Swipe;
        float animationDuration = 0.3f;
        UIAnimation::Style animationStyle = UIAnimation::Style::EaseOut;
        Curve animationCurve;
        Callbacks<> onTransition;
    };

    std::string id;
    TransitionInfo showTransition;
    TransitionInfo hideTransition;

    const std::string& Id() const { return id; }
    virtual void Initialize() {}
    virtual void Show(bool back, bool immediate);
    virtual void Hide(bool back, bool immediate);
    void SetVisibility(bool isVisible);

  protected:
    /// In units, with cutouts: what moves so far is out of view.
    float screen_width() const;

  private:
    void Transition(const TransitionInfo& info, bool back, bool immediate, bool show);
    UIAnimation& fade(float duration, bool show);
    UIAnimation& swipe(float duration, bool back, bool show);
};

/// The screens of a scene, of which one is in view, and the way back through them.
class ScreenManager : public Component {
  public:
    /// After the others have started: the first screen that comes is told to all.
    static constexpr int run_order = 100;

    std::string homeScreenId = "main";
    std::vector<Ref<Screen>> screens;
    Callbacks<const std::string&, const std::string&> OnSwitchingScreens;  // from, to
    Callbacks<const std::string&> OnShowingScreen;

    const std::string& HomeScreenId() const { return homeScreenId; }
    std::string CurrentScreenId() const { return currentScreen ? currentScreen->id : std::string(); }
    void Show(const std::string& screenId);
    void Show(const std::string& screenId, bool back, bool immediate);
    void Back();
    void BackTo(const std::string& screenId);
    void Home();
    void ClearBackStack() { backStack.clear(); }
    Screen* GetScreenById(const std::string& id) const;

    void on_started() override;

  protected:
    virtual void showing(const std::string&) {}

  private:
    std::vector<std::string> backStack;
    Ref<Screen> currentScreen;
};

/// Fades its object's button in away from the home screen; a press goes back.
class ScreenBackButton : public UIBehaviour {
  public:
    float fadeDuration = 0.5f;

    void on_started() override;

  protected:
    virtual ScreenManager* manager() const = 0;

  private:
    void fade(const std::string& from, const std::string& to);
};

class ShuntboxScreen : public Screen {
  public:
    void Show(bool back, bool immediate) override;
    void Hide(bool back, bool immediate) override;
    virtual void OnShowing() {}
    virtual void OnHiding() {}
};

/// Escape closes the open popup, or goes back, or quits at home.
class ShuntboxScreenManager : public ShuntboxSingletonComponent<ShuntboxScreenManager, ScreenManager> {
  public:
    void on_frame() override;
};

class ShuntboxScreenBackButton : public ScreenBackButton {
  protected:
    ScreenManager* manager() const override { return ShuntboxScreenManager::Instance(); }
};

class LinePuzzleGame_Screen : public Screen {
  protected:
    SafeArea safe_area(vec2 screen) const override {
        return LinePuzzleGame_AdjustLayoutForSafeArea::known_area(screen);
    }
};

class LinePuzzleGame_ScreenManager
    : public LinePuzzleGame_SingletonComponent<LinePuzzleGame_ScreenManager, ScreenManager> {
  protected:
    void showing(const std::string& screenId) override;
};

class LinePuzzleGame_ScreenBackButton : public ScreenBackButton {
  protected:
    ScreenManager* manager() const override { return LinePuzzleGame_ScreenManager::Instance(); }
};

}  // namespace vt::level_packs
