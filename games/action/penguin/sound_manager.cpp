/*
 * Plays effects and one randomly picked piece of music through two sources, so that the music's
 * half volume leaves the effects alone; add_sound_manager fills the list from which on_started
 * picks.
 */
#include "games/action/penguin/sound_manager.h"

#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "hub/game.h"
#include "hub/game_date_manager.h"

namespace vt::penguin {

void PA_SoundManager::PlaySfx(const std::string& clip, float volume) {
    if (!Exists()) return log_info("No SoundManager found");
    // The source is made in on_started; an effect asked for before that is dropped without a
    // message.
    if (SoundSource* source = Instance()->soundFx.get())
        source->play_once(GameDateManager::GetSoundMusicDic(clip), volume);
}

void PA_SoundManager::on_started() {
    soundFx = object().add<SoundSource>();
    musicAudio = object().add<SoundSource>([](SoundSource& source) {
        source.set_music(true);
        source.set_volume(0.5f);
    });
    if (!musics.empty()) musicAudio->play(hub::music(Random::pick(musics)));
}

void add_sound_manager(int world) {
    static const std::vector<std::string> of_worlds[] = {
        {"BGM_00", "BGM_03", "BGM_06"}, {"BGM_01", "BGM_04", "BGM_08"}, {"BGM_02", "BGM_05", "BGM_09"}};
    // The world must be 1 to 3, as it indexes the lists.
    Object::make("SoundManager").add<PA_SoundManager>().musics = of_worlds[world - 1];
}

}  // namespace vt::penguin
