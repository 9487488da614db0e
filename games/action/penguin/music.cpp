/*
 * Starts background music for a world by picking one of its three pieces at random.
 */
#include "games/action/penguin/music.h"

#include "engine/scene/random.h"
#include "hub/game.h"

namespace vt::penguin {

void add_level_music(int world) {
    static constexpr const char* musics[][3] = {
        {"BGM_00", "BGM_03", "BGM_06"}, {"BGM_01", "BGM_04", "BGM_08"}, {"BGM_02", "BGM_05", "BGM_09"}};
    SoundSource& music = Object::make("Music").add<SoundSource>();
    music.set_music(true);
    music.set_volume(0.5f);
    // Worlds count from 1, so world must be 1 to 3.
    music.play_once(hub::music(Random::pick(musics[world - 1])));
}

}  // namespace vt::penguin
