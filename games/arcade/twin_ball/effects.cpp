/*
 * Puts the short effects of a run and the moves between screens into the scene. Events of the run
 * throw particles, and some also make a helper object that plays the sound and removes itself. The
 * screen moves are tweens in real time, so they also run while game time stands still. Callers
 * start an effect and have nothing to clean up.
 */
#include "games/arcade/twin_ball/effects.h"

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "games/arcade/twin_ball/behaviours.h"
#include "games/arcade/twin_ball/character_manager.h"
#include "games/arcade/twin_ball/colors.h"
#include "games/arcade/twin_ball/pictures.h"
#include "games/arcade/twin_ball/progress.h"

namespace vt::twin_ball {
namespace {

/// An effect that sounds and goes by itself.
Object& make_effect(const char* name, vec3 place, const char* sound) {
    // The removal script takes the object away after 1.5 seconds, so a caller may add components
    // at once but must not keep the reference.
    Object& effect = Object::make(name);
    effect.transform().set_position(place);
    effect.add<PR_SoundController>().sound = sound;
    effect.add<PR_RemoveAfterTimeScript>().removeAfterTime = 1.5f;
    return effect;
}

}  // namespace

void make_burst(vec3 place, const Color& color) {
    // The shake sits on the same helper object as the sound, so it can last no longer than that
    // object.
    make_effect("Burst", place, "TwinBurst").add<PR_ShakeCamera>().strength = {0.18f, 0.18f, 0};
    throw_particles(place, 40,
                    {.life = {0.4f, 0.9f},
                     .speed = {2, 7},
                     .size = {0.1f, 0.3f},
                     .colors = {color, color, Color::white},
                     .drag = 1.5f});
}

void make_color_splash(vec3 place, const Color& color) {
    make_effect("Splash", place, "TwinColor");
    // Zero gravity lets the drops spread evenly to all sides, where the burst leaves gravity at
    // its default.
    throw_particles(place, 24,
                    {.life = {0.3f, 0.6f},
                     .speed = {2, 4},
                     .size = {0.1f, 0.22f},
                     .colors = {color, Color::white},
                     .gravity = {0, 0, 0},
                     .drag = 3});
}

void make_sparkle(vec3 place) {
    throw_particles(place, 10,
                    {.life = {0.25f, 0.5f},
                     .speed = {1, 3},
                     .size = {0.08f, 0.18f},
                     .color = Color::hex(0xffe695),
                     .gravity = {0, 0, 0},
                     .drag = 2});
}

void close_panel(Object& panel) {
    // Presses are shut off before the shrinking starts, so a second tap within the 0.15 seconds
    // can't set off another button.
    panel.add<Group>().takes_presses = false;
    scale_to(panel, 0, 0.15f).in_real_time();
}

void make_transition(Object& screen, float seconds) {
    // Each ball starts 1500 to its side and stops at 0.34 * 420, about 143, from the middle. The
    // centres end about 286 apart, less than the width of 420, so the pictures overlap.
    constexpr float width = 420, beside = 1500;
    const GameColor& look = all_colors[0];
    const auto face = PR_SaveLoad::GetCurrentCharSprite(PR_CharacterManager::Instance()->characterSprites);
    Object& pair = ui::box(screen, "Transition").size(width, width);
    for (const float side : {-1, 1}) {
        Object& ball = ui::image(pair, "Ball", edge_picture(look)).size(width, width);
        ui::image(ball, "Rim", shape_picture(look)).size(width, width)->tint = look.color;
        ui::image(ball, "Disc", picture("disc")).size(vec2(width * 0.52f));
        ui::image(ball, "Base", face).size(vec2(width * 0.42f));
        ball.transform().set_local_position({side * beside, 0, 0});
        // The roll takes nine tenths of the time: of 1 second, the last 0.1 shows the balls at
        // rest before the scene changes. The full turn of 360 degrees brings the faces upright
        // again.
        move_x_to(ball, side * width * 0.34f, seconds * 0.9f).ease(ease::out_cubic).in_real_time();
        turn_by(ball, side * 360, seconds * 0.9f).ease(ease::out_cubic).in_real_time();
    }
}

}  // namespace vt::twin_ball
