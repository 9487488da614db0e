#pragma once

#include <string>

#include "engine/ui/build.h"

namespace vt::snake {

inline constexpr const char *home_scene = "K_V_Home", *loading_scene = "K_V_Loading",
                            *ingame_scene = "K_V_Ingame", *character_scene = "K_V_Character";

/// Loads the next scene while a word shows.
class K_V_SceneLoader : public Component {
  public:
    /// Goes to a scene by way of the loading one. A picture stands above the word meanwhile.
    static void load(const char* scene, std::shared_ptr<const Picture> picture = nullptr);

    Ref<Label> loadingTxt;
    Ref<Image> loadingImg;

    void on_started() override;

  private:
    Sequence show_loading();

    static inline std::string targetScene;
    static inline std::shared_ptr<const Picture> targetPicture;
};

}  // namespace vt::snake
