/*
 * Holds what a maze scene is put together from: the game component with its sounds and music, and
 * the stars.
 */
#include "games/level_packs/find_hole_menu/scene_parts.h"

#include "hub/game.h"

namespace vt::find_hole {

FindHoleGameMenus& add_game(const char* name) {
    constexpr std::pair<const char*, const char*> sounds[] = {{"buttonClickSound", "ButtonClick"},
                                                              {"ballSplatSound", "MazeSplat"},
                                                              {"pauseSound", "MazePause"},
                                                              {"levelCompleteSound", "MazeComplete"},
                                                              {"starSound", "MazeStar"}};
    // Each sound gets an object of its own under this name, so a second call in a scene would make
    // them all twice.
    for (const auto& [object, sound] : sounds) hub::add_sound(Object::make(object), sound);
    Object& manager = Object::make(name);
    auto& game = manager.add<FindHoleGameMenus>();
    game.audioSource = hub::add_music(manager);
    return game;
}

Image& add_star(Object& parent, std::string name, float size, vec2 place) {
    // A star starts in the colour of one not won; the image is returned so that the caller can
    // change it.
    constexpr Color not_won = Color(0.3f, 0.36f, 0.6f, 0.92f);
    return ui::icon(parent, std::move(name), "gold_star", not_won)
        .size(size, size)
        .at(ui::Corner::centre, place);
}

}  // namespace vt::find_hole
