/*
 * Takes a run from waiting through running to its end by switching the player's parts, the spawner
 * and the pipe on and off. Initialize looks up the player and holds everything still until
 * StartButton releases it; after that the player's collisions call add_point and end_run. The
 * gameIsOver flag of ColorTunnelCollision decides whether either still counts. The best score
 * lives in the preferences and is compared at the end of a run.
 */
#include "games/arcade/shape_tunnel/game_manager.h"

#include "engine/motion/tween.h"
#include "engine/physics/body3.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/storage/preferences.h"
#include "games/arcade/shape_tunnel/obstacles.h"
#include "games/arcade/shape_tunnel/player.h"
#include "games/arcade/shape_tunnel/view.h"
#include "hub/game.h"

namespace vt::shape_tunnel {
namespace {

// Best scores are stored under this key, so another one would lose sight of those already saved.
constexpr const char* best_key = "ColorTunnelHighScore";

}  // namespace

void ColorTunnelScoreManager::IncrementScore() {
    scoreText->text = std::to_string(++score_);
    punch_scale(scoreText->object(), 0.25f, 0.25f);
}

void ColorTunnelGameManager::on_created() {
    Initialize();
}

void ColorTunnelGameManager::on_started() {
    show_best();
    const Color material = Random::pick(materials);
    for (const Ref<Model>& renderer : meshRenderers) renderer->tint = material;
}

void ColorTunnelGameManager::Initialize() {
    actPlayer = find_tagged("Player");
    set_running(false);
}

void ColorTunnelGameManager::set_running(bool running) {
    // The body is kinematic while waiting, so that physics does not move the player before the
    // start.
    actPlayer->need<Body3>().type = running ? BodyType::dynamic : BodyType::kinematic;
    actPlayer->need<ColorTunnelPlayerMovement>().set_enabled(running);
    actPlayer->need<ColorTunnelPlayerParticleController>().set_enabled(running);
    first_of<ColorTunnelSpawner>()->set_enabled(running);
    first_of<ColorTunnelPipeMove>()->set_enabled(running);
    RunningPanel->set_active(running);
}

void ColorTunnelGameManager::StartButton(int speed) {
    constexpr float computer_speeds[] = {2, 4, 6};
    // Any other number still starts the run, with the steering speed left as it was.
    if (speed >= 0 && speed < 3)
        actPlayer->need<ColorTunnelPlayerMovement>().computerSpeed = computer_speeds[speed];
    set_running(true);
    hub::play("TunnelStart");
    ColorTunnelCamera& camera = *first_of<ColorTunnelCamera>();
    camera.swaying = false;
    camera.rush(16);
    StartPanel->set_active(false);
}

void ColorTunnelGameManager::RestartButton() {
    // The score and gameIsOver are members of the scene's components, so a fresh scene resets them
    // without further code.
    Scenes::reload();
}

void ColorTunnelGameManager::add_point() {
    if (actPlayer->need<ColorTunnelCollision>().gameIsOver) return;
    points->IncrementScore();
    hub::play("TunnelPass");
    first_of<ColorTunnelCamera>()->rush(3);
    flash();
}

void ColorTunnelGameManager::flash() {
    const auto light = [this](float glow) {
        for (const Ref<Model>& renderer : meshRenderers) renderer->glow = glow;
    };
    // The glow falls from 0.7 to 0 in 0.4 seconds, fastest at first.
    change_value(*this, 0.7f, 0, 0.4f, light, "flash").ease(ease::out_quad);
}

void ColorTunnelGameManager::end_run() {
    ColorTunnelCollision& collision = actPlayer->need<ColorTunnelCollision>();
    if (collision.gameIsOver) return;
    // Closing comes first: it sets the flag that makes a second end_run or a late add_point return
    // at once.
    collision.close();
    first_of<ColorTunnelPipeMove>()->StopPipes();
    hub::play("TunnelCrash");
    EndPanelActivation();
    first_of<ColorTunnelSpawner>()->set_enabled(false);
    // Hides the figure alone. The player object itself stays active, as its particle controller is
    // still to play the burst.
    actPlayer->child(0).set_active(false);
    actPlayer->need<Body3>().type = BodyType::kinematic;
    actPlayer->need<ColorTunnelPlayerMovement>().set_enabled(false);
    actPlayer->need<ColorTunnelPlayerParticleController>().PlayDeathParticle();
    first_of<ColorTunnelCamera>()->shake_it();
}

void ColorTunnelGameManager::EndPanelActivation() {
    Settlement->passed(points->score());
    HighScoreCheck();
}

void ColorTunnelGameManager::HighScoreCheck() {
    // An equal score is not written again. The label is refreshed from the preferences either way,
    // so it shows what is stored.
    if (Preferences::integer(best_key) < points->score()) Preferences::set(best_key, points->score());
    show_best();
}

void ColorTunnelGameManager::show_best() {
    highScoreText->text = std::to_string(Preferences::integer(best_key));
}

}  // namespace vt::shape_tunnel
