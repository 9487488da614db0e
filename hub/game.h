#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/picture.h"
#include "engine/scene/scenes.h"
#include "engine/sound/sound_source.h"
#include "hub/difficulty_manager.h"
#include "hub/resource_const.h"

namespace vt {

/// Names a scene of a game, says in one line which game it is, and brings what each has to have: the moving
/// pattern, and the word to the host that the game has loaded. It stands once, at file level:
///
///     const GameScene scene{"Merrypuzzle", "A picture in sliding tiles is put in order", build_scene};
struct GameScene {
    GameScene(std::string name, std::string about, Scenes::Build build);
};

/// The same for a scene that does without both.
struct BareGameScene {
    BareGameScene(std::string name, std::string about, Scenes::Build build);
};

/// The same for a game without a scene of its own: names the object that holds all of it, which the hub
/// places.
///
///     const GameLandscape landscape{"ClickHappy_Landscape", "A picture is shown, and then found among many",
///                                   build_landscape};
struct GameLandscape {
    GameLandscape(std::string name, std::string about, Templates::Build build);
};

/// What a game asks of the hub. Whatever was loaded once is at hand, so ask by name each time. What is
/// missing is logged, and silence, a grey picture or default values take its place.
namespace hub {

/// The line that says which game it is, by the name that the host knows; none where the game isn't here.
std::string about(const std::string& game);
/// What the game is called on the screen, by the name of its scene.
std::string title(std::string_view scene);

/// Plays a sound effect. Pitch 2 is an octave higher; those from Sound::pitch_of_note are in tune.
void play(const std::string& effect, float volume = 1, float pitch = 1);
/// For an effect that may have to stop, or whose end others wait for: a source of the object's that holds it.
SoundSource& add_sound(Object& object, const std::string& effect);
/// The same for an engine or what else goes on: once played, it does until it is stopped.
SoundSource& add_endless_sound(Object& object, const std::string& effect, float volume);
/// The piece of background music of that name ("BGM_00" to "BGM_10"), or one at random; the one before it is
/// let go.
std::shared_ptr<const SoundClip> music(const std::string& name);
std::shared_ptr<const SoundClip> random_music();
/// Plays a piece at random.
void begin_music(SoundSource& source);
/// A source for music, which loops and leaves room for the effects. One that has a piece begins by itself.
SoundSource& add_music(Object& object, std::shared_ptr<const SoundClip> piece = nullptr);

/// A picture from the game's own bundle, which bears the name of its folder in content/.
std::shared_ptr<const Picture> picture(const std::string& game, const std::string& name);
/// The same as one that repeats along a line.
std::shared_ptr<const Picture> tile(const std::string& game, const std::string& name);

/// All rows of a difficulty table, "PopLevelConfig", in their order. The record names its fields with
/// BOOST_DESCRIBE_STRUCT.
template <class Row>
std::vector<Row> table(const std::string& name) {
    return DifficultyManager::GetInstance()
        .LoadDifficultyListConfigDate<Row>(ResourceConst::JSONCONFIG::DIFFICUITYDATE + name)
        .value_or(std::vector<Row>());
}
/// One row of it; for a number outside the table, the nearest one.
template <class Row>
Row table_row(const std::string& name, int number) {
    return DifficultyManager::GetInstance().LoadDifficultyConfigDate<Row>(
        ResourceConst::JSONCONFIG::DIFFICUITYDATE + name, number);
}

}  // namespace hub
}  // namespace vt
