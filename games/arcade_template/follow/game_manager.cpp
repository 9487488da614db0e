/*
 * Ties a session to the flow of the game: it starts and resets runs, hears of a newly chosen
 * family and of opened cards, and keeps the coins and the drifting marks. A run begins through
 * `DelayStartGame` after a short wait, and a session that is over is reset before it starts again.
 */
#include "games/arcade_template/follow/game_manager.h"

#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/arcade_template/follow/animals.h"
#include "games/arcade_template/follow/scenery.h"
#include "games/arcade_template/follow/ui_manager.h"

namespace vt::follow {

void TK_GameManager::on_created() {
    picture_ = Random::range(0, marks_pictures);
    // Indexes the four `ways` in `on_fixed_step`, so it has to stay from 0 to 3.
    MaterialRandom_ = Random::range(0, 4);
    TK_SoundManager& sounds = *TK_SoundManager::Instance;
    sounds.jump = {"TrailJump"};
    sounds.zippy = {"TrailLost"};
    TK_CharacterScroller::ChangeCharacter.tell(*this, [this](int) { CreateNewCharacter(); });
    TK_UIManager::CardOpened.tell(*this, [this](bool open) { gameSession->leaderCam->behind_card = open; });
}

void TK_GameManager::on_fixed_step() {
    static const vec2 ways[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};
    constexpr float pace = 0.5f;  // periods a second
    // `fract` wraps both ways, so 0.005 less a step of 0.01 becomes 0.995.
    offset_ = glm::fract(offset_ + ways[MaterialRandom_] * pace * Time::step());
}

void TK_GameManager::on_enabled() {
    gameSession->GameOver = [this] { GameOver(); };
}
void TK_GameManager::on_disabled() {
    // The session may be gone already. Otherwise an empty function replaces the callback that
    // holds `this`, and the session can still call it.
    if (gameSession) gameSession->GameOver = [] {};
}

void TK_GameManager::PrepareGame() {
    OwnGameManager::PrepareGame();
    run(form_animals());
}

Sequence TK_GameManager::form_animals() {
    for (const Family& family : families())
        for (const auto form : {family.mother, family.young}) {
            form();
            co_await next_frame();
        }
}

Sequence TK_GameManager::DelayStartGame(float delay) {
    co_await seconds(delay);
    StartNewSession();
}

void TK_GameManager::drop_coin(vec3 place) {
    if (Random::chance(coinFrequency)) coins_.take(place);
}

void TK_GameManager::CreateNewCharacter() {
    coins_.free_all();
    gameSession->Reset();
}

void TK_GameManager::StartNewSession() {
    if (gameSession->IsSessionOver()) gameSession->Reset();
    gameSession->StartNewSession();
    begin_playing();
}

}  // namespace vt::follow
