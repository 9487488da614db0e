#pragma once

#include "engine/ui/build.h"
#include "games/common/singleton_component.h"

namespace vt::knife_throw {

/// The home screen: on to play, and a gift of apples every eight hours.
class JabwoodMainMenu : public SingletonComponent<JabwoodMainMenu> {
  public:
    // Set by the scene.
    Ref<Button> giftButton;
    Ref<Label> giftLable;
    Ref<Group> giftLableCanvasGroup;
    Ref<Object> giftBlackScreen;
    Ref<Image> selectedKnifeImage;
    Ref<Object> apples;  // where they are counted

    void OnGiftClick();

    void on_started() override;

  private:
    void updateGiftStatus();
    void show_gift();
    void HideGiftParticle();
};

}  // namespace vt::knife_throw
