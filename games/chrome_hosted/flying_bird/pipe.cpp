/*
 * Keeps the score, ends the run and carries the course along. When the bird leaves the trigger in
 * a gap the score rises by 1; when it touches a pillar the shared state goes to its end, the bird
 * tumbles, and a sequence plays two sounds before it shows the result. A move trigger puts its
 * segment ahead of the furthest one with new gap heights, so a few segments serve a flight of any
 * length.
 */
#include "games/chrome_hosted/flying_bird/pipe.h"

#include "engine/motion/tween.h"
#include "engine/physics/contact.h"
#include "engine/scene/random.h"
#include "games/chrome_hosted/flying_bird/bird.h"
#include "games/chrome_hosted/flying_bird/effects.h"
#include "games/chrome_hosted/flying_bird/game_manager.h"
#include "games/chrome_hosted/flying_bird/rules.h"
#include "hub/game.h"

namespace vt::flying_bird {
namespace {

bool is_player(const Contact& contact) {
    return contact.other.tag() == "Player";
}

void set_local_y(Object& object, float y) {
    const vec3 position = object.transform().local_position();
    object.transform().set_local_position({position.x, y, position.z});
}

Sequence play_to_end(Ref<SoundSource> source) {
    if (!source->clip()) co_return;
    source->play();
    co_await seconds(source->clip()->seconds());
}

}  // namespace

void Bird_Pipe::on_created() {
    pipe_up = object().at("pipe_up");
    pipe_down = object().at("pipe_down");
    boxCollider = need<BoxCollider2>();
}

void Bird_Pipe::SetUpOrDown(int index) {
    const Gap gap = gap_of(index);
    set_local_y(*pipe_up, pipe_up->transform().local_position().y + gap.widened);
    set_local_y(*pipe_down, pipe_down->transform().local_position().y - gap.widened);
    boxCollider->size.y += 2 * gap.widened;
    if (!gap.moves) return;
    // next_height knows a way on only from an end, so the motion has to begin at one.
    set_local_y(object(), lowest_gap);
    MoveGeneratePosition();
}

void Bird_Pipe::RandomGeneratePosition() {
    set_local_y(object(), Random::real(lowest_gap, highest_gap));
}

void Bird_Pipe::MoveGeneratePosition() {
    if (const auto next = next_height(transform().local_position().y))
        move_y_to(object(), *next, Random::real(5, 10)).then([this] { MoveGeneratePosition(); });
}

void Bird_Pipe::on_trigger_exit(const Contact& contact) {
    if (!is_player(contact)) return;
    Bird_GameManager& game = *Bird_GameManager::Instance;
    hub::play("BirdPass");
    game.SetScore(game.Score() + 1);
    Bird_Effects::Instance->cheer(vec2(contact.other.transform().position()));
}

void Bird_PipeUpOrDown::on_contact_enter(const Contact& contact) {
    Bird_GameManager& game = *Bird_GameManager::Instance;
    if (!is_player(contact) || game.GameState != GAMESTATE_PLAYING) return;
    // Set before anything else, so that a second touch during the tumble does not end the run
    // again.
    game.GameState = GAMESTATE_END;
    game.Player->need<Bird_Bird>().tumble();
    Bird_Effects::Instance->crash(vec2(contact.point));
    run(end_run());
}

Sequence Bird_PipeUpOrDown::end_run() {
    co_await play_to_end(hitMusic);
    co_await play_to_end(dieMusic);
    Bird_GameManager& game = *Bird_GameManager::Instance;
    game.FGUI->ended(game.Score());
}

void Bird_MoveTrigger::on_trigger_enter(const Contact& contact) {
    if (!is_player(contact)) return;
    Bird_GameManager& game = *Bird_GameManager::Instance;
    const vec3 place = currentBg->transform().position();
    // With the furthest segment at 52 this one goes to 62, so firstBg must be read before it is
    // replaced below.
    currentBg->transform().set_position(
        {game.firstBg->transform().position().x + segment_length, place.y, place.z});
    game.firstBg = currentBg;
    pipe1->RandomGeneratePosition();
    pipe2->RandomGeneratePosition();
}

}  // namespace vt::flying_bird
