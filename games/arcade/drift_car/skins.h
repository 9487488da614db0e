#pragma once

#include <memory>
#include <string>

#include "engine/draw/sprite.h"
#include "games/common/shop.h"

namespace vt::drift_car {

/// The cars that the player can drive. The store keeps the owned ones as a list: {"array":[0,3,1]}.
class Cindral_SkinsManager : public Shop {
  public:
    Cindral_SkinsManager();

    /// Pays for it, and drives it from now on.
    bool TryUnlockSkin(int index) const;
    void SetCurrentSkin(int index) const;

  protected:
    bool marked(int good) const override;
    void mark(int good) const override;
};
extern const Cindral_SkinsManager skins;

/// A car from above, its nose up.
std::shared_ptr<const Picture> skin_picture(int index);

/// Gives the car the picture of the chosen skin.
class Cindral_SkinChanger : public Component {
  public:
    Ref<Sprite> spriteRenderer;

    void on_created() override;
    void on_started() override { UpdateSkin(); }

  private:
    void UpdateSkin();
};

}  // namespace vt::drift_car
