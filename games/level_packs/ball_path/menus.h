#pragma once

#include "engine/ui/build.h"

namespace vt::ball_path {

/// One button of the level list.
class BS_LevelButtonScript : public Component {
  public:
    std::shared_ptr<const Picture> star;           // a won one
    std::shared_ptr<const Picture> levelUnlocked;  // the ground of an open level
    std::vector<Ref<Image>> stars;

    void SetStars(int count);
};

/// The list of a mode's packs.
class BS_SelectLevelPack : public Component {
  public:
    void on_started() override { FillGrid(); }

  private:
    void FillGrid();
    void LoadLevel(int pack);
};

/// The list of a pack's levels.
class BS_SelectLevel : public Component {
  public:
    Color txtUnclockedColor = Color::hex(0x54280f);

    void on_started() override { FillGrid(); }

  private:
    void FillGrid();
    void open(Object& button, int level, int stars);
    void LoadLevel(int level);
};

/// Switches music and effects.
class BS_SoundButton : public Component {
  public:
    std::shared_ptr<const Picture> soundButtonEnabled, soundButtonDisabled;
    std::string soundSetting = "SoundSettings";

    void ToggleSoundButton();

    void on_started() override;

  private:
    void LoadSoundButtonImage();
};

}  // namespace vt::ball_path
