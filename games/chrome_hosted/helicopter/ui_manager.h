#pragma once

#include <array>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "games/chrome_hosted/helicopter/upgrades.h"
#include "hub/chrome/fgui_manager.h"
#include "hub/singleton.h"

namespace vt::helicopter {

/// What lies over the flight: the values on the bar, the hangar at the start, the end.
class Helicopter_UIManager : public MonoSingleton<Helicopter_UIManager> {
  public:
    /// A row of the hangar: a cell for each level.
    struct Trail {
        const Track* track;
        std::vector<Ref<RoundBox>> cells;
    };

    Ref<Object> hangar;
    Ref<Label> totalCoinInHangar;
    Ref<Object> drones1, drones2;  // as the hangar shows them
    std::array<Trail, 3> trails;   // armour, gun, drones: in the order in which they are bought
    Ref<Sprite> helicopter;        // with the chosen pilot, in the air
    Ref<Image> portrait;           // and in the hangar
    Ref<Sprite> ground;

    void on_started() override;

    void SetPlayerHP(int HP);
    void show_score(int score);
    void show_coins(int coins);
    /// Those that aren't banked yet: as soon as the run is decided, for it may be left before its result.
    void bank_coins();
    /// Shows how the run has ended.
    void GameOver();

  private:
    void StartGameCallback();
    void Init(int mapLevel, int sexSelect);
    /// The hangar opens for a second and sells what the bank allows.
    Sequence Play();
    void Upgrade(const Trail& trail);
    void show_drones() const;

    Ref<FGUIManager> _FGUI;
    int banked_ = 0;  // of this run's coins
};

}  // namespace vt::helicopter
