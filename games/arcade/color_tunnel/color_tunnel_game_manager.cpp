/*
 * Runs a round from the start panel to the result. Creation finds the player and holds the movers
 * still; StartButton hands out the chosen pace and then lets them run. A matching shape arrives
 * through add_point, which raises the score and derives from it the sounds, the words, the known
 * formations and the next tunnel. A wrong one arrives through end_run, which stops the movers and
 * settles the score. The player's gameIsOver flag is the shared sign that the round has ended, and
 * both paths test it first.
 */
#include "games/arcade/color_tunnel/color_tunnel_game_manager.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/motion/tween.h"
#include "engine/physics/body3.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "engine/ui/build.h"
#include "games/arcade/color_tunnel/color_tunnel_models.h"
#include "games/arcade/color_tunnel/color_tunnel_obstacles.h"
#include "games/arcade/color_tunnel/color_tunnel_player.h"
#include "games/arcade/color_tunnel/color_tunnel_rules.h"
#include "games/arcade/color_tunnel/color_tunnel_view.h"
#include "games/common/notice.h"
#include "games/common/praise.h"
#include "hub/game.h"

namespace vt::color_tunnel {
namespace {

constexpr const char* best_key = "ColorTunnelHighScore";

/// Goes up and down a scale, point by point.
void play_point(int score) {
    // The pitch step climbs to 5 and falls back within ten points: 3 gives 3, 5 gives 5, 8 gives
    // 2, and 10 gives 0 together with the extra sound.
    const int in_row = score % 10;
    hub::play("TunnelPass", 1, Sound::pitch_of_note(std::min(in_row, 10 - in_row)));
    if (in_row == 0) hub::play("TunnelFaster");
}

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
    material_ = Random::range(0, static_cast<int>(materials.size()));
    paint(materials[material_]);
}

void ColorTunnelGameManager::paint(Color color) {
    for (const Ref<Model>& renderer : meshRenderers) renderer->tint = color;
}

void ColorTunnelGameManager::paint_anew() {
    // The old colour is copied before the index moves on, while the target is looked up at each
    // step of the blend. With four materials, index 3 is followed by 0; the list must not be
    // empty.
    const Color from = materials[material_];
    material_ = (material_ + 1) % materials.size();
    const auto mix = [this, from](float share) { paint(Color::lerp(from, materials[material_], share)); };
    change_value(*this, 0, 1, 1, mix, "paint");
}

void ColorTunnelGameManager::Initialize() {
    actPlayer = find_tagged("Player");
    set_running(false);
}

// Needs actPlayer, so Initialize looks it up before calling this. end_run stops things one by one
// instead, because the running panel has to stay up for the words about the wrong shape.
void ColorTunnelGameManager::set_running(bool running) {
    actPlayer->need<Body3>().type = running ? BodyType::dynamic : BodyType::kinematic;
    actPlayer->need<ColorTunnelPlayerMovement>().set_enabled(running);
    actPlayer->need<ColorTunnelPlayerParticleController>().set_enabled(running);
    first_of<ColorTunnelSpawner>()->set_enabled(running);
    first_of<ColorTunnelPipeMove>()->set_enabled(running);
    RunningPanel->set_active(running);
}

void ColorTunnelGameManager::StartButton(int speed) {
    speed_ = speed;
    const Pace pace = pace_of(speed);
    actPlayer->need<ColorTunnelPlayerMovement>().computerSpeed = pace.computerSpeed;
    // At a fixed step of 0.02 seconds a flight of 20 becomes a push of 1000, which gives a body of
    // mass 1 a speed of 20. The wake below gets the plain flight.
    const float push = pace.flight / Time::fixed_step();  // a force lasts one fixed step
    ColorTunnelSpawner& spawner = *first_of<ColorTunnelSpawner>();
    spawner.movementSpeed = push;
    spawner.times = pace.times;
    spawner.known = formations_known(speed, 0);
    first_of<ColorTunnelPipeMove>()->movementSpeed = push;
    first_of<ColorTunnelWake>()->flight = pace.flight;
    // Pace, times and formations are in place before the movers are enabled, so that they don't
    // start with old values.
    set_running(true);
    spawner.send_lessons();
    guide->object().set_active(true);
    hub::play("TunnelStart");
    ColorTunnelCamera& camera = *first_of<ColorTunnelCamera>();
    camera.swaying = false;
    camera.rush(16);
    StartPanel->set_active(false);
}

void ColorTunnelGameManager::RestartButton() {
    Scenes::reload();
}

void ColorTunnelGameManager::add_point() {
    if (actPlayer->need<ColorTunnelCollision>().gameIsOver) return;
    points->IncrementScore();
    first_of<ColorTunnelSpawner>()->known = formations_known(speed_, points->score());
    guide->scored(points->score());
    play_point(points->score());
    show_point();
    first_of<ColorTunnelCamera>()->rush(3);
    flash();
    if (points->score() % 10 == 0) praise_aloud();
    const int tunnel = tunnel_of(points->score());
    // Holds just at the point that crosses a border: 15 lies in tunnel 1 and 14 in tunnel 0, while
    // 16 and 15 share one.
    if (tunnel != tunnel_of(points->score() - 1)) lead_on(tunnel);
}

void ColorTunnelGameManager::lead_on(int tunnel) {
    // The spawner already knows the new formations, but rings of the old tunnel are still in
    // flight. The change waits as long as a ring needs from the spawner: from z 60 at 20 units a
    // second, 3 seconds.
    const float on_their_way =
        first_of<ColorTunnelSpawner>()->transform().position().z / pace_of(speed_).flight;
    delay(on_their_way, [this, tunnel] { begin_tunnel(tunnel); });
}

void ColorTunnelGameManager::begin_tunnel(int tunnel) {
    constexpr float from_afar = 0.9f;  // seconds
    // Asked again because the run may have ended during the delay.
    if (actPlayer->need<ColorTunnelCollision>().gameIsOver) return;
    const MeshPtr& wall = pipe_mesh(tunnel % pipe_designs);
    const std::size_t parts = meshRenderers.size();
    // Later entries change first: with three parts the last waits 0.3 seconds, the middle one 0.6
    // and the first 0.9.
    for (std::size_t i = 0; i < parts; ++i)
        delay(from_afar * static_cast<float>(parts - i) / static_cast<float>(parts),
              [part = meshRenderers[i], &wall] { part->mesh = wall; });
    paint_anew();
    first_of<ColorTunnelCamera>()->rush(20);
    hub::play("TunnelFaster");
    const std::string words = "第" + std::to_string(tunnel + 1) + "段：" + std::string(tunnel_name(tunnel));
    show_notice(*RunningPanel, words, 2.5f);
}

void ColorTunnelGameManager::show_point() {
    const int score = points->score();
    constexpr int explained = 2;  // so many points say what they are for
    if (score % 10 == 0) return say(std::to_string(score) + "！", 130);
    if (score > explained) return say("+1", 110);
    say("一样！+1", 90);
}

// The word's size counts bytes, not characters: "+1" at size 110 lies 130 + 44 = 174 aside, and a
// Chinese character in UTF-8 counts three times. A negative side mirrors the place to the left.
void ColorTunnelGameManager::say(std::string_view word, float size, float side) {
    // Beside the place where the view keeps the player: ahead of it the next ring comes.
    const float aside = 130 + size * 0.2f * static_cast<float>(word.size());
    const float height = -0.3f * RunningPanel->need<Rect>().size().y;
    ui::floating_text(*RunningPanel, {side * aside, height}, word, look::gold, size);
}

void ColorTunnelGameManager::flash() {
    const auto light = [this](float glow) {
        for (const Ref<Model>& renderer : meshRenderers) renderer->glow = glow;
    };
    change_value(*this, 0.7f, 0, 0.4f, light, "flash").ease(ease::out_quad);
}

void ColorTunnelGameManager::end_run() {
    ColorTunnelCollision& collision = actPlayer->need<ColorTunnelCollision>();
    if (collision.gameIsOver) return;
    // Sets gameIsOver, so a second hit gets no further than the test above and add_point no longer
    // counts.
    collision.close();
    first_of<ColorTunnelPipeMove>()->StopPipes();
    hub::play("TunnelCrash");
    EndPanelActivation();
    first_of<ColorTunnelSpawner>()->set_enabled(false);
    actPlayer->need<Body3>().type = BodyType::kinematic;
    actPlayer->need<ColorTunnelPlayerMovement>().set_enabled(false);
    actPlayer->need<ColorTunnelPlayerParticleController>().PlayDeathParticle();
    first_of<ColorTunnelCamera>()->shake_it();
}

void ColorTunnelGameManager::EndPanelActivation() {
    Settlement->completed(points->score());
    HighScoreCheck();
}

void ColorTunnelGameManager::HighScoreCheck() {
    // Compared before the stored best is overwritten; an equal score is no record.
    if (Preferences::integer(best_key) < points->score()) {
        Preferences::set(best_key, points->score());
        delay("record", Settlement->wait, [] { hub::play("Excellent"); });
    }
    show_best();
}

void ColorTunnelGameManager::show_best() {
    highScoreText->text = std::to_string(Preferences::integer(best_key));
}

}  // namespace vt::color_tunnel
