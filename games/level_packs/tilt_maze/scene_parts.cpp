/*
 * Holds what the scenes build alike: the game's manager with its sounds and music, and the stars
 * in their empty and lit looks.
 */
#include "games/level_packs/tilt_maze/scene_parts.h"

#include "hub/game.h"

namespace vt::tilt_maze {

FindHoleGameMenus& add_game(const char* name) {
    // The first of each pair names the object and is how others find it: FindHoleScoreCounting
    // looks up "starSound", so a new name has to be changed there too.
    constexpr std::pair<const char*, const char*> sounds[] = {{"buttonClickSound", "ButtonClick"},
                                                              {"ballSplatSound", "MazeSplat"},
                                                              {"pauseSound", "MazePause"},
                                                              {"levelCompleteSound", "MazeComplete"},
                                                              {"starSound", "MazeStar"}};
    for (const auto& [object, sound] : sounds) hub::add_sound(Object::make(object), sound);
    Object& manager = Object::make(name);
    auto& game = manager.add<FindHoleGameMenus>();
    game.audioSource = hub::add_music(manager);
    return game;
}

Image& add_star(Object& parent, std::string name, float size, vec2 place) {
    return ui::icon(parent, std::move(name), "gold_star_empty", Color::white.with_alpha(0.95f))
        .size(size, size)
        .at(ui::Corner::centre, place);
}

// Changes picture and colour in place; size and position stay as add_star set them.
void light_star(Image& star) {
    star.picture = ui::icon_picture("gold_star");
    star.set_color(Color::white);
}

}  // namespace vt::tilt_maze
