#include "games/panel_hosted/critterton/critterton_manager.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/sound/sound.h"
#include "games/common/gesture.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::critterton {
namespace {

constexpr int animals = 16;  // in a set
constexpr const char* sets[] = {"farm_", "forest_"};
constexpr const char* backgrounds[] = {"meadow", "wood", "night"};
constexpr const char* catch_sounds[] = {"CrittertonCatch0", "CrittertonCatch1", "CrittertonCatch2",
                                        "CrittertonCatch3"};

constexpr float wander_seconds = 3;
constexpr float success_scale = 1.5f;
constexpr float success_seconds = 2;

}  // namespace

void CrittertonMove::on_pointer_down(const PointerEvent& event) {
    if (finger_ >= 0) return;
    finger_ = event.id;
    hold_ = vec2(transform().position()) - vec2(event.world);
    Instance->hold(true);
}

/// Where the finger took hold of it, there it stays under the finger.
void CrittertonMove::follow(const PointerEvent& event) {
    if (event.id == finger_) transform().set_position(vec3(vec2(event.world) + hold_, 0));
}

void CrittertonMove::on_pointer_up(const PointerEvent& event) {
    if (event.id != finger_) return;
    finger_ = -1;
    Instance->hold(false);
}

void CrittertonGameManager::on_started() {
    field_ = {Camera::main()->half_extent(), side};
    BgSpriteRenderer->size = field_.half * 2.0f;
    mainBase->MyDelegate.push_back([this] { StartGame(); });
}

void CrittertonGameManager::StartGame() {
    running_ = true;
    dif = std::clamp<int>(StartChoice::get("Critterton", StartChoice::difficulty), 0,
                          std::size(backgrounds) - 1);
    const int skin = StartChoice::get("Critterton", StartChoice::skin) == 1;
    for (int i = 0; i < animals; ++i)
        sprites.push_back(hub::picture("critterton", sets[skin] + std::to_string(i)));
    BgSpriteRenderer->picture = hub::picture("critterton", backgrounds[dif]);
    for (Object* part : {&crittertonPlayer->object(), &crittertonMove->object(), &BgSpriteRenderer->object()})
        part->set_active(true);
    show_level();
    if (dif == 0)
        RangePosition1();
    else
        MoveLevel();
    crittertonPlayer->need<Animator>().set_enabled(dif == 2);
    hint_ = show_hand(*canvas, Gesture::drag, place_on(*canvas, crittertonMove->transform().position()),
                      place_on(*canvas, dif == 0 ? crittertonPlayer->transform().position() : vec3(0)));
}

void CrittertonGameManager::hold(bool held) {
    IsMouseInput = held;
    Object& window = crittertonMove->object();
    if (held) {
        IsCollision = true;
        if (hint_) destroy(*hint_);
        hub::play("Deal", 0.7f);
    }
    punch_scale(window, held ? 0.1f : -0.06f, 0.2f);
}

void CrittertonGameManager::RangePosition1() {
    vec2 animal, window;
    field_.spread(animal, window);
    crittertonPlayer->transform().set_position(vec3(animal, 0));
    move_to(crittertonMove->object(), vec3(window, 0), 0.2f).ease(ease::out_quad);
}

void CrittertonGameManager::MoveLevel() {
    const vec2 target = field_.away_from(vec2(crittertonMove->transform().position()));
    move_to(crittertonPlayer->object(), vec3(target, 0), wander_seconds).ease(ease::in_out_sine).then([this] {
        MoveLevel();
    });
}

void CrittertonGameManager::on_fixed_step() {
    if (!running_ || IsMouseInput || !IsCollision) return;
    const Transform& animal = crittertonPlayer->transform();
    const Transform& window = crittertonMove->transform();
    if (!touch(vec2(animal.position()), side * animal.local_scale().x, vec2(window.position()),
               side * window.local_scale().x))
        return;
    IsCollision = false;
    RangeSprite();
    hub::play(Random::pick(catch_sounds));
}

void CrittertonGameManager::RangeSprite() {
    const vec3 place = crittertonPlayer->transform().position();
    throw_particles(place, 14,
                    {.life = {0.4f, 0.8f},
                     .speed = {2, 5},
                     .size = {0.1f, 0.28f},
                     .colors = {Color::hex(0xffd23f), Color::hex(0xffffff), Color::hex(0x7ee081)}});
    crittertonPlayer->picture = sprites[spritesIndex];
    spritesIndex = (spritesIndex + 1) % animals;
    punch_scale(crittertonPlayer->object(), 0.25f, 0.3f);
    if (progress_.catch_one()) LevelUp();
    if (dif == 0 && running_) RangePosition1();
}

void CrittertonGameManager::LevelUp() {
    for (Object* part : {&crittertonPlayer->object(), &crittertonMove->object()})
        part->transform().set_local_scale(part->transform().local_scale() * SpriteSize);
    show_level();
    hub::play("LevelUp");
    if (!progress_.finished()) return;
    running_ = false;
    SuccessSprite->set_active(true);
    SuccessSprite->transform().set_local_scale(0);
    scale_to(*SuccessSprite, success_scale, success_seconds).ease(ease::out_back).then([] {
        Scenes::reload();
    });
}

void CrittertonGameManager::show_level() {
    CurrentlevelText->object().parent()->set_active(true);
    CurrentlevelText->text = level_text(progress_.level());
    punch_scale(*CurrentlevelText->object().parent(), 0.15f, 0.3f);
}

}  // namespace vt::critterton
