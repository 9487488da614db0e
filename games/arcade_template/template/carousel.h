#pragma once

#include "games/arcade_template/template/sound_manager.h"
#include "games/common/character_scroller.h"

namespace vt::arcade_template {

/// The swiped row of characters with the game's own sounds.
template <const Variant& variant>
class Carousel : public CharacterScroller {
  public:
    /// The number of the one that was chosen.
    static inline Event<int> ChangeCharacter;

    Carousel() {
        apart = variant.characters_apart;
        if (variant.blackens_locked) lockColor = Color::black;
    }

    void SelectCharacter() override {
        CharacterScroller::SelectCharacter();
        ChangeCharacter(shop->chosen());
    }

  protected:
    void play_tick() override { play(SoundManager<variant>::Instance->tick); }
    void play_unlock() override { play(SoundManager<variant>::Instance->unlock); }

  private:
    static void play(NamedSound& sound) { SoundManager<variant>::Instance->PlaySound(sound); }
};

}  // namespace vt::arcade_template
