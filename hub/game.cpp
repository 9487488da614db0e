/*
 * Registers games under their names and gives them sounds, music and pictures. The constructors
 * put a game's line into one shared map and hand its build function, wrapped where more is needed,
 * to Scenes or Templates; about() later finds the line by the same key. The loading helpers pass
 * names on to the resource manager, and only music() keeps something of its own, the last piece.
 */
#include "hub/game.h"

#include <map>

#include "engine/assets/bundle.h"
#include "engine/sound/sound.h"
#include "hub/common_tool.h"
#include "hub/game_configuration.h"
#include "hub/game_const.h"
#include "hub/game_date_manager.h"
#include "hub/load_perfab.h"
#include "hub/moving_pattern.h"
#include "hub/resource_manager.h"
#include "hub/tool.h"

namespace vt {
namespace {

/// By the names of scenes and landscape objects.
std::map<std::string, std::string>& lines() {
    // Inside a function because constants at file level in other sources fill it during start-up,
    // in no fixed order between files. The first call makes the map, whichever file comes first.
    static std::map<std::string, std::string> lines;
    return lines;
}

}  // namespace

GameScene::GameScene(std::string name, std::string about, Scenes::Build build) {
    lines()[name] = std::move(about);
    // The pattern is made before the game and SendDate after it, so the word to the host waits
    // until build has returned. If build throws, SendDate is never made.
    Scenes::add(std::move(name), [build = std::move(build)] {
        Object::make("BackgroundRunning").add<BackgroundRunning>();
        build();
        Object::make("SendDate").add<SendDate>();
    });
}

BareGameScene::BareGameScene(std::string name, std::string about, Scenes::Build build) {
    lines()[name] = std::move(about);
    Scenes::add(std::move(name), std::move(build));
}

GameLandscape::GameLandscape(std::string name, std::string about, Templates::Build build) {
    lines()[name] = std::move(about);
    // Without the written return type the lambda would deduce Object by value instead of a
    // reference to the landscape. Unlike GameScene, this wrapper adds no SendDate.
    Templates::add(std::move(name), [build = std::move(build)]() -> Object& {
        Object& landscape = build();
        Object::make("BackgroundRunning", landscape).add<BackgroundRunning>();
        return landscape;
    });
}

std::string hub::about(const std::string& game) {
    // "Merrypuzzle" is in the list and is looked up as it stands. "ClickHappy" isn't, so
    // template_of has to give the very name under which its GameLandscape was registered.
    const bool scene = Common_Tool::IsConfigName(game, GameConst::NoCommonSceneNameList());
    const auto line = lines().find(scene ? game : LoadPerfab::template_of(game));
    return line == lines().end() ? "" : line->second;
}

std::string hub::title(std::string_view scene) {
    const ListData* list = ReceiveLocalDataManager::GetInstance().GetSceneNameListData(scene);
    return list ? list->TitleName : "";
}

void hub::play(const std::string& effect, float volume, float pitch) {
    Sound::play(GameDateManager::GetSoundMusicDic(effect), volume, pitch);
}

SoundSource& hub::add_sound(Object& object, const std::string& effect) {
    return object.add<SoundSource>(
        [&](SoundSource& source) { source.set_clip(GameDateManager::GetSoundMusicDic(effect)); });
}

SoundSource& hub::add_endless_sound(Object& object, const std::string& effect, float volume) {
    SoundSource& source = add_sound(object, effect);
    source.set_loop(true);
    source.set_volume(volume);
    return source;
}

/// The last piece stays in memory: the next run often has the same.
std::shared_ptr<const SoundClip> hub::music(const std::string& name) {
    static std::string last_name;
    static std::shared_ptr<const SoundClip> last;
    if (last && name == last_name) return last;
    // Lets go of the old piece before loading, so that this cache never holds two. A load that
    // gives null leaves last empty, and the next call for the same name tries again.
    last = nullptr;
    last = ResourceManager::GetInstance().loadLoopAB<SoundClip>(
        ResourceConst::StreamingAssets::BACKGROUNDMUSIC(), name, true);
    last_name = name;
    return last;
}
std::shared_ptr<const SoundClip> hub::random_music() {
    return music(GameConst::GameConfigDate::GetBackgroundMusicDicRandName());
}

void hub::begin_music(SoundSource& source) {
    source.set_clip(random_music());
    source.play();
}

SoundSource& hub::add_music(Object& object, std::shared_ptr<const SoundClip> piece) {
    return object.add<SoundSource>([&](SoundSource& source) {
        source.set_music(true);
        source.set_loop(true);
        source.set_volume(0.8f);
        // Has to ask before the next line gives piece away; the other way round it could already
        // be null, and the music would not begin by itself.
        source.set_plays_when_enabled(piece != nullptr);
        source.set_clip(std::move(piece));
    });
}

std::shared_ptr<const Picture> hub::picture(const std::string& game, const std::string& name) {
    return ResourceManager::GetInstance().loadAB<Picture>(
        ResourceConst::StreamingAssets::GAMERESOURCES() + game, name);
}

std::shared_ptr<const Picture> hub::tile(const std::string& game, const std::string& name) {
    const auto bundle =
        ResourceManager::GetInstance().loadAB(ResourceConst::StreamingAssets::GAMERESOURCES() + game);
    // Asks the bundle for the texture itself, as the repeating is chosen there. Without a bundle
    // or a texture, picture() takes over, which makes no such request.
    const auto texture = bundle ? bundle->texture(name, {.repeats = true}) : nullptr;
    return texture ? std::make_shared<const Picture>(texture) : picture(game, name);
}

}  // namespace vt
