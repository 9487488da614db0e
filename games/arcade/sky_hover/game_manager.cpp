/*
 * Drives a run from preparation through play to game over, and lays the track. The start puts down
 * the first segments, then PlayingGame starts the music, the clearing of the first paths and the
 * score as parallel sequences. The score in turn advances the environment, which GetPath reads
 * when the next segment is laid. State changes go through set_state, which tells the listeners.
 */
#include "games/arcade/sky_hover/game_manager.h"

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/model/model.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"

namespace vt::sky_hover {
namespace {

float depth_of(const Object& segment) {
    // The mesh's bounds know nothing of the object's scale, so it is multiplied in.
    return segment.need<Model>().mesh->bounds().size().z * segment.transform().scale().z;
}

}  // namespace

void ZephraneGameManager::set_state(ZephraneGameState state) {
    if (state == gameState) return;
    // Set before the event, so that a listener asking GameState() gets the new state.
    gameState = state;
    GameStateChanged(state);
}

void ZephraneGameManager::on_started() {
    Time::set_frame_rate(60);
    ZephraneScoreManager::Instance->Reset();
    // Counts as a change, because a new manager begins in GameOver.
    set_state(ZephraneGameState::Prepare);
    // Has to come before the segments are laid, as each one is placed against currentPath.
    currentPath = firstPaths.back();
    groundMaterial->set_color(environment().groundColor);
    listCoinExplode = Pool(coinExplodeTemplate);
    for (int i = 0; i < firstPathNumer; ++i) CreateNextEnvironmentPath();
    if (isRestart) PlayingGame();
}

void ZephraneGameManager::PlayingGame() {
    // A second call during play would start a second score counter.
    if (gameState == ZephraneGameState::Playing) return;
    // Comes before CountScore, whose loop runs only while the state is Playing.
    set_state(ZephraneGameState::Playing);
    run(PlayBackgroundMusic(0.5f));
    run(WaitAndDestroyFirstPaths());
    run(CountScore());
}

void ZephraneGameManager::GameOver() {
    set_state(ZephraneGameState::GameOver);
    run(PauseBackgroundMusic(0.5f));
    isRestart = true;
}

Sequence ZephraneGameManager::PlayBackgroundMusic(float delay) {
    co_await seconds(delay);
    ZephraneSoundManager::Instance->PlayMusic();
}

Sequence ZephraneGameManager::PauseBackgroundMusic(float delay) {
    co_await seconds(delay);
    ZephraneSoundManager::Instance->StopMusic();
}

Sequence ZephraneGameManager::WaitAndDestroyFirstPaths() {
    co_await seconds(5);
    for (const Ref<Object>& path : firstPaths)
        if (path) destroy(*path);
}

Sequence ZephraneGameManager::CountScore() {
    ZephraneScoreManager& points = *ZephraneScoreManager::Instance;
    while (gameState == ZephraneGameState::Playing) {
        points.AddScore(1);
        // At roughly 25 points a second, 500 points take about 20 seconds. The test follows the
        // adding, so a score of 0 changes nothing.
        if (points.Score() % distanceToUpdateEnvironment == 0) {
            environmentIndex = (environmentIndex + 1) % static_cast<int>(listEnvironmentPath.size());
            tint_to(*groundMaterial, environment().groundColor, groundColorLerpTime);
        }
        co_await seconds(0.04);
    }
}

Sequence ZephraneGameManager::LoadingScene(const char* sceneName, float delay) {
    co_await seconds(delay);
    Scenes::load(sceneName);
}

Object& ZephraneGameManager::GetPath() {
    ++pathTemplateIndex;
    const bool changed = std::exchange(previousEnvironmentIndex, environmentIndex) != environmentIndex;
    std::vector<Pool>& templates = environment().listPath;
    // The index restarts on a change too, since it belonged to the former list. With three
    // templates it runs 0, 1, 2, 0; the initial -1 makes the first one 0. The list must not be
    // empty.
    if (changed || pathTemplateIndex == static_cast<int>(templates.size())) pathTemplateIndex = 0;
    return templates[static_cast<std::size_t>(pathTemplateIndex)].take(currentPath->transform().position());
}

void ZephraneGameManager::CreateNextEnvironmentPath() {
    Object& next = GetPath();
    // Origins lie in the middle, so depths of 200 and 100 put them 150 apart and the ends meet.
    next.transform().move({0, 0, (depth_of(*currentPath) + depth_of(next)) / 2});
    currentPath = next;
}

void ZephraneGameManager::CreateCoinExplode(vec3 position) {
    run(PlayCoinExplode(listCoinExplode.take(position)));
}

Sequence ZephraneGameManager::PlayCoinExplode(Ref<Object> coin_explode) {
    Particles& particles = coin_explode->need<Particles>();
    particles.along = Camera::main()->object();  // the ship is far away in no time
    particles.burst(18);
    // Waits for the longest life, so that no spark is cut off.
    co_await seconds(particles.look.life.high);
    coin_explode->set_active(false);
}

}  // namespace vt::sky_hover
