/*
 * Lets time go on, then loads a scene, reloads the current one or opens an address once loadDelay
 * is over.
 */
#include "games/action/coin_bubble/common/load_level.h"

#include <SDL_misc.h>

#include "engine/scene/scenes.h"
#include "games/action/coin_bubble/common/pause.h"

namespace vt::coin_bubble {

void DBXLoadLevel::RestartLevel() {
    let_time_go();
    // The lambda captures nothing, so it does not depend on this component; the gust and the sound
    // fill the wait.
    delay(loadDelay, [] { Scenes::reload(); });
    create(transitionEffect, vec3(0));
    play_on(soundSourceTag, soundLoad);
}

void FZKLoadLevel::LoadURL() {
    after_delay([this] { SDL_OpenURL(urlName.c_str()); });
}
void FZKLoadLevel::LoadLevel() {
    after_delay([this] { Scenes::load(levelName); });
}
void FZKLoadLevel::RestartLevel() {
    after_delay([] { Scenes::reload(); });
}

void FZKLoadLevel::after_delay(std::function<void()> action) {
    let_time_go();
    delay(loadDelay, std::move(action));
}

}  // namespace vt::coin_bubble
