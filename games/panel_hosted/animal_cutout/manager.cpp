/*
 * Runs a game in which a window is dragged onto an animal. The start delegate leads to StartGame,
 * which loads the pictures and sets the pieces up by difficulty. hold and let_go only set flags;
 * on_fixed_step reads them and, at a touch, has RangeSprite change the animal and count the match.
 * Enough matches lead to level_up, and the last level to succeed, which reloads the scene.
 */
#include "games/panel_hosted/animal_cutout/manager.h"

#include <string>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/ui/look.h"
#include "games/common/rim.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::animal_cutout {
namespace {

constexpr int animals = 16;  // in a set
constexpr const char* sets[] = {"farm_", "forest_"};
constexpr Rims bglist = {"rim_meadow", "rim_leaves", "rim_clouds"};
constexpr const char* audioClips[] = {"CrittertonCatch0", "CrittertonCatch1", "CrittertonCatch2",
                                      "CrittertonCatch3"};

constexpr float success_scale = 1.5f;
constexpr float success_seconds = 2;

int chosen_difficulty() {
    return StartChoice::get("Critterton", StartChoice::difficulty);
}

void throw_sparks(vec3 place) {
    throw_particles(place, 24,
                    {.life = {0.4f, 0.9f},
                     .speed = {2, 6},
                     .size = {0.15f, 0.4f},
                     .colors = {look::spark, Color::white, Color::hex(0x7ee081)}});
}

/// Puts a picture where a ring of light spreads.
void jump(Component& picture, vec2 place) {
    picture.transform().set_position(vec3(place, 0));
    throw_particles(vec3(place, 0), 24,
                    {.life = 0.5f, .speed = 3, .size = 0.18f, .color = Color::white, .gravity = vec3(0)});
}

}  // namespace

void CrittertonGameManager::on_started() {
    field_ = {Camera::main()->half_extent(), crittertonPlayer->sprite->size.x};
    show_rim(*BgSpriteRenderer, bglist, chosen_difficulty());
    hub::add_music(object(), hub::random_music());
    mainBase->MyDelegate += [this] { StartGame(); };
}

void CrittertonGameManager::StartGame() {
    dif = chosen_difficulty();
    // The comparison gives 0 or 1, so any other choice falls back to the first set and the index
    // stays within sets.
    const int skin = StartChoice::get("Critterton", StartChoice::skin) == 1;
    for (int i = 0; i < animals; ++i)
        sprites.push_back(hub::picture("animal_cutout", sets[skin] + std::to_string(i)));
    for (Object* part : {&crittertonPlayer->object(), &crittertonMove->object(), &CurrentlevelText->object()})
        part->set_active(true);
    if (dif == 0) RangePosition1();
    if (dif == 1 || dif == 2) crittertonPlayer->MoveLevel();
    if (dif == 2) crittertonPlayer->AnimationLevel();
    crittertonMove->fit_collider();
    show_level();
    // Shown again, because the difficulty may have been chosen after on_started drew the rim.
    show_rim(*BgSpriteRenderer, bglist, dif);
}

void CrittertonGameManager::hold() {
    // IsMouseInput holds the check back while the finger is down; IsCollision arms it for one
    // match.
    IsMouseInput = true;
    IsCollision = true;
    punch_scale(crittertonMove->object(), 0.1f, 0.2f);
    hub::play("Deal", 0.7f);
}

void CrittertonGameManager::let_go() {
    // IsCollision stays set, so the window remains armed after it is let go: an animal that moves
    // into it later counts as well.
    IsMouseInput = false;
    punch_scale(crittertonMove->object(), -0.06f, 0.2f);
}

void CrittertonGameManager::RangePosition1() {
    vec2 animal, window;
    field_.spread(animal, window);
    jump(*crittertonPlayer, animal);
    jump(*crittertonMove, window);
}

vec3 CrittertonGameManager::RangePosition2() const {
    return vec3(field_.away_from(vec2(crittertonMove->transform().position())), 0);
}

void CrittertonGameManager::on_fixed_step() {
    if (IsMouseInput || !IsCollision) return;
    if (!crittertonPlayer->need<Collider2>().touches(*crittertonMove->BoxCollider)) return;
    // Cleared before the match is handled, so one hold can't score again in the next step while
    // the two still touch.
    IsCollision = false;
    RangeSprite();
    PlaySound();
}

void CrittertonGameManager::RangeSprite() {
    // Thrown before RangePosition1 can move the animal, so the sparks show where it was caught.
    throw_sparks(crittertonPlayer->transform().position());
    crittertonPlayer->sprite->picture = sprites[spritesIndex];
    // Goes round the set: after index 15 comes 0. StartGame has to have filled sprites, or there
    // would be nothing to divide by.
    spritesIndex = (spritesIndex + 1) % sprites.size();
    if (progress_.match()) level_up();
    if (dif == 0) RangePosition1();
    punch_scale(crittertonPlayer->object(), 0.3f, 0.3f);
}

void CrittertonGameManager::PlaySound() {
    hub::play(Random::pick(audioClips));
}

void CrittertonGameManager::level_up() {
    // Each level multiplies the scale that the last one left, so the change builds up: a
    // SpriteSize of 0.9 would give 0.81 after two levels. The collider is fitted afterwards, to
    // the new size.
    for (Transform* picture : {&crittertonPlayer->transform(), &crittertonMove->transform()})
        picture->set_local_scale(picture->local_scale() * SpriteSize);
    crittertonMove->fit_collider();
    show_level();
    hub::play("LevelUp");
    if (progress_.finished()) succeed();
}

void CrittertonGameManager::succeed() {
    hub::play("Cheer");
    SuccessSprite->set_active(true);
    SuccessSprite->transform().set_local_scale(0);
    // The reload waits for the end of the growth, so the picture is seen for two seconds.
    scale_to(*SuccessSprite, success_scale, success_seconds).then([] { Scenes::reload(); });
}

void CrittertonGameManager::show_level() {
    CurrentlevelText->text = level_text(progress_.level());
    punch_scale(CurrentlevelText->object(), 0.2f, 0.3f);
}

}  // namespace vt::animal_cutout
