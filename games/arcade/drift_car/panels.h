// What the drift car's panels show, and when.
#pragma once

#include <vector>

#include "engine/ui/build.h"
#include "games/arcade/framework/canvas_element.h"
#include "hub/chrome/ugui_settlement.h"

namespace vt::drift_car {

/// A number behind a coin: both stay centred.
struct CoinText {
    Ref<Rect> holder;
    Ref<Label> text;

    void show(int number) const;
};

/// Before a run: the chosen car and the best distance.
class Cindral_Menu : public Cindral_CanvasElement {
  public:
    Ref<Image> carPivot;
    Ref<Label> maxDistanceText;

    void Subscribe() override;
    void OnShowStore();

  protected:
    void OnStartShowing() override;

  private:
    void OnSceneLoaded() { Show(); }
    void OnGameStarted() { Hide(); }
    void OnSkinChanged();
    Sequence AnimateCar();
    void UpdateMaxScoreText();
};

struct Cindral_UpgradeButton {
    Ref<Label> upgradeValueText;
    CoinText price;
};

/// Before a run: what can be bought for the car.
class Cindral_Upgrade : public Cindral_CanvasElement {
  public:
    Cindral_UpgradeButton tankCapacityButton;
    Cindral_UpgradeButton tankLoseMultiplierButton;

    void Subscribe() override;
    void OnUpgradeTankCapacity();
    void OnUpgradeTankLoseMultiplier();

  protected:
    void OnStartShowing() override;

  private:
    void OnSceneLoaded() { Show(); }
    void OnGameStarted() { Hide(); }
    void UpdateTankCapacityButtonInfo();
    void UpdateTankLoseMultiplierButtonInfo();
};

struct Cindral_StoreButton {
    Ref<Object> object;
    Ref<Label> infoText;
    CoinText price;  // in place of the text
};

class Cindral_Store : public Cindral_CanvasElement {
  public:
    Ref<Label> infoText;                       // a message
    std::vector<Cindral_StoreButton> buttons;  // by skin

    void Subscribe() override;
    void OnCloseStore() { Hide(); }
    void press(int skin);

  protected:
    void OnStartShowing() override;
    void OnStartHiding() override;

  private:
    void OnSkinUnlocked(int) { UpdateInfoText("皮肤解锁!"); }
    void OnSkinUnlockFailed() { UpdateInfoText("没有足够的金币!"); }
    void OnSkinChanged() { UpdateButtonsInfo(); }
    void UpdateButtonsInfo();
    void UpdateInfoText(const char* words);
};

/// During a run: how far the car has come, and its fuel.
class Cindral_Game : public Cindral_CanvasElement {
  public:
    Ref<Slider> tankCapacityProgress;
    Ref<Label> distanceText;

    void Subscribe() override;
    void on_frame() override;

  private:
    void OnGameStarted() { Show(); }
    void OnGameFinished() { Hide(); }
};

class Cindral_Pause : public Cindral_CanvasElement {
  public:
    Ref<Object> resumeButton;
    Ref<Object> replayButton;

    void Subscribe() override;

  protected:
    void OnStartShowing() override;
};

class Cindral_Coins : public Cindral_CanvasElement {
  public:
    CoinText coins;

    void Subscribe() override;

  protected:
    void OnStartShowing() override { UpdateCoinsText(); }

  private:
    void OnSceneLoaded() { Show(); }
    void OnGameFinished() { Hide(); }
    void UpdateCoinsText();
};

/// Says how much fuel a ring has brought.
class Cindral_FuelIncrease : public Cindral_CanvasElement {
  public:
    Ref<Label> increaseText;

    void Subscribe() override;

  private:
    void OnPlayerFuelIncreased(int fuel);
    Sequence AnimateIncreaseText(int fuel);
};

/// Hands the run over to the result panel.
class Cindral_Finish : public Cindral_CanvasElement {
  public:
    Ref<UGUI_Settlement> settlement;

    void Subscribe() override;

  protected:
    void OnStartShowing() override;

  private:
    void OnGameFinished() { Show(); }
};

}  // namespace vt::drift_car
