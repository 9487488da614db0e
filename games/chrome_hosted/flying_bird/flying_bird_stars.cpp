/*
 * While a run is on, each star checks in every frame whether the bird is near or the flock fetches
 * it, and then hands itself to the shared counter, which hides it, sounds a note, throws sparks
 * and redraws the goal bar.
 */
#include "games/chrome_hosted/flying_bird/flying_bird_stars.h"

#include "engine/draw/particles.h"
#include "engine/sound/sound.h"
#include "engine/ui/build.h"
#include "games/chrome_hosted/flying_bird/flying_bird_flock.h"
#include "games/chrome_hosted/flying_bird/flying_bird_game_manager.h"
#include "hub/game.h"

namespace vt::flying_bird {
namespace {

constexpr float bird_reach = 0.95f;

}  // namespace

void Bird_Star::on_frame() {
    const Bird_GameManager& game = *Bird_GameManager::Instance;
    if (game.GameState != GAMESTATE_PLAYING) return;
    const vec3 place = transform().position();
    const bool taken = glm::length(place - game.Player->transform().position()) < bird_reach ||
                       Bird_Flock::Instance->fetch(place);
    if (taken) Bird_Stars::Instance->take(object());
}

void Bird_Stars::show_goal() {
    // Runs from 6 down to 1 and is never 0: after 4 stars it is 2 and the bar stands at 2/3, and
    // the sixth star empties the bar again.
    const int left = a_friend - count_ % a_friend;
    goal->show(1 - static_cast<float>(left) / a_friend, "再" + std::to_string(left) + "颗来个伙伴",
               ui::icon_picture("gold_star"));
}

void Bird_Stars::take(Object& star) {
    star.set_active(false);
    // The count before this star picks the note, so it goes from 0 to 5 and starts again.
    hub::play("Combo", 0.8f, Sound::pitch_of_note(count_ % a_friend));
    throw_particles(star.transform().position(), 10,
                    {.life = {0.3f, 0.6f},
                     .speed = {2, 4},
                     .size = {0.12f, 0.3f},
                     .colors = {Color::white, look::spark}});
    if (++count_ % a_friend == 0) Bird_Flock::Instance->join();
    show_goal();
}

}  // namespace vt::flying_bird
