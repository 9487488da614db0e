/*
 * Builds the scene for buying and choosing a ship from the shared character selection, with this
 * game's portraits and sounds. A press goes through the scroller or BackBtn to `play`, which uses
 * the sound manager's instance. add_services must therefore have run before anything is pressed.
 */
#include "games/arcade/sky_hover/ship_selection.h"

#include "engine/draw/camera.h"
#include "engine/scene/scenes.h"
#include "games/arcade/sky_hover/services.h"
#include "games/arcade/sky_hover/ships.h"
#include "games/common/character_selection.h"

namespace vt::sky_hover {
namespace {

// Takes a pointer to a member, so callers name the sound while the manager is looked up at the
// moment of playing.
void play(ZephraneSoundManager::Sound ZephraneSoundManager::*sound) {
    ZephraneSoundManager& sounds = *ZephraneSoundManager::Instance;
    sounds.PlaySound(sounds.*sound);
}

void BackBtn() {
    play(&ZephraneSoundManager::button);
    Scenes::load(game_scene);
}

class ZephraneCharacterScroller : public CharacterScroller {
  public:
    // Adds the click and leaves the selecting to the base class.
    void SelectCharacter() override {
        play(&ZephraneSoundManager::button);
        CharacterScroller::SelectCharacter();
    }

  protected:
    void play_tick() override { play(&ZephraneSoundManager::tick); }
    void play_unlock() override { play(&ZephraneSoundManager::unlock); }
};

}  // namespace

void build_ship_selection() {
    add_services();
    add_camera();
    std::vector<CharacterScroller::Copy> portraits;
    // Stores functions, not portraits. Each captures its own number by value, because the loop
    // variable is gone when they are called.
    for (int i = 0; i < ships.count(); ++i)
        portraits.emplace_back([i]() -> Object& { return make_portrait(i); });
    Object& screen = ui::canvas("Screen");
    auto& row = add_character_selection<ZephraneCharacterScroller>(screen, "选择飞船", ships,
                                                                   std::move(portraits), BackBtn);
    row.characterSpace = 15;
    row.rotateSpeed = 50;
    row.lockColor = Color::black;
    row.originalScale = vec3(1.1f);
    row.originalRotation = {0, 140, 0};
    Showcase& picture = row.need<Showcase>();
    picture.camera().size = 7;
    picture.look_down(12, {0, 2.8f, 0}, 25);
    // Removed at once, so that the loop below no longer meets this button.
    destroy_now(row.lockButton->object());  // with too few coins there is no button
    for (Button* button : screen.all_in_children<Button>(true))
        button->sounds = false;  // the game's are heard
}

}  // namespace vt::sky_hover
