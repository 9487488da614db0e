#include "games/panel_hosted/critterton/critterton_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"
#include "engine/draw/millimetres.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/input/pointer_event.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/flight.h"
#include "games/common/gesture.h"
#include "games/common/praise.h"
#include "games/common/rim.h"
#include "games/common/rising_word.h"
#include "games/common/texts.h"
#include "hub/game.h"

namespace vt::critterton {
namespace {

constexpr int difficulties = 3;
/// Each difficulty begins in the place of its number; the others follow.
constexpr const char* places[] = {"rim_meadow", "rim_leaves", "rim_night",
                                  "rim_autumn", "rim_snow",   "rim_dusk"};
constexpr int levels_a_place = 2;
constexpr const char* catch_sounds[] = {"CrittertonCatch0", "CrittertonCatch1", "CrittertonCatch2",
                                        "CrittertonCatch3"};

constexpr float centring = 12;   // of the window below the finger, by the second
constexpr float small = 0.5f;    // from that size on rings show where animal and window are
constexpr float fingertip = 7;   // millimetres: the least side of both
constexpr float least_aim = 19;  // millimetres, to be seen around a finger
constexpr float late = 0.2f;     // seconds by which hands follow what wanders
constexpr float hint_pause = 4;  // without a drag, until the hand comes again
constexpr float wander_seconds = 3;
constexpr float flight_seconds = 0.7f;
constexpr float reach = 1.4f;     // of those who run up and down
constexpr float quicker = 0.03f;  // by so much with each level
constexpr float ground = 2.3f;    // the height of the grass, which would hide the window's hole
constexpr float headroom = 1;
constexpr vec2 word_room{3.2f, 2};   // from the view's edges
constexpr float new_golden = 0.25f;  // chances
constexpr float old_golden = 0.08f;
constexpr float ring_seconds = 0.7f;
constexpr float ring_pause = 3;
constexpr float least_ring = 0.4f;  // it closes in to so much of its first size
constexpr float success_scale = 1.5f;
constexpr float success_seconds = 2;

/// A picture above all others that is gone after some time.
Sprite& flash(const char* name, std::shared_ptr<const Picture> picture, float side, float seconds) {
    Object& object = Object::make(name);
    destroy(object, seconds);
    return add_sprite(object, std::move(picture), side, 10);
}

}  // namespace

void CrittertonMove::on_pointer_down(const PointerEvent& event) {
    if (finger_ >= 0) return;
    finger_ = event.id;
    Tweens::stop(object());
    hold_ = vec2(transform().position() - Camera::main()->to_world(event.position));
    Instance->hold(true);
}

void CrittertonMove::on_frame() {
    const Pointer* finger = finger_ >= 0 ? Input::touch(finger_) : nullptr;
    if (finger && finger->position != finger->press_position) follow(finger->position);
}

/// It sticks to the finger, and its middle soon lies below it.
void CrittertonMove::follow(vec2 screen) {
    hold_ *= std::exp(-centring * Time::step());
    transform().set_position(vec3(vec2(Camera::main()->to_world(screen)) + hold_, 0));
}

void CrittertonMove::on_pointer_up(const PointerEvent& event) {
    if (event.id != finger_) return;
    if (event.position != event.press_position) follow(event.position);
    finger_ = -1;
    Instance->hold(false);
}

void CrittertonGameManager::on_started() {
    field_ = {Camera::main()->half_extent(), side, ground, headroom};
    hub::add_music(object(), hub::random_music());
    least_scale_ = std::min(world_length(fingertip) / side, 1.0f);
    mainBase->MyDelegate.push_back([this] { StartGame(); });
}

void CrittertonGameManager::StartGame() {
    running_ = true;
    dif = std::clamp(StartChoice::get("Critterton", StartChoice::difficulty), 0, difficulties - 1);
    sprites = StartChoice::get("Critterton", StartChoice::skin) == 1;
    album_ = Album(sprites);
    shown_ = {crittertonPlayer->sprite->picture, kind(0, animals - 1)};
    for (Object* part : {&crittertonPlayer->object(), &crittertonMove->object(), &BgSpriteRenderer->object()})
        part->set_active(true);
    show_level();
    if (dif == 0)
        RangePosition1();
    else
        MoveLevel();
    crittertonPlayer->need<Animator>().set_enabled(dif == 2);
    const auto show = [this] { show_places(); };
    delay("rings", ring_pause, show, ring_pause);
    delay("hint", 0.3f, [this] { show_hint(); });
}

void CrittertonGameManager::show_hint() {
    if (running_ && !hint_)
        hint_ = show_hand(*canvas, Gesture::drag, crittertonMove->object(), crittertonPlayer->object());
}

void CrittertonGameManager::hold(bool held) {
    IsMouseInput = held;
    Object& window = crittertonMove->object();
    cancel("hint");
    if (held) {
        IsCollision = true;
        over_ = false;
        if (hint_) destroy(*hint_);
        hub::play("Deal", 0.7f);
    } else {
        delay("hint", hint_pause, [this] { show_hint(); });
    }
    punch_scale(window, held ? 0.1f : -0.06f, 0.2f);
}

void CrittertonGameManager::RangePosition1() {
    vec2 animal, window;
    field_.spread(animal, window);
    seen_ = animal;
    crittertonPlayer->stay(animal, reach);
    move_to(crittertonMove->object(), vec3(window, 0), 0.2f).ease(ease::out_quad);
}

/// The next one doesn't wait below the window until that is tapped again.
void CrittertonGameManager::come_out() {
    if (dif == 0)
        RangePosition1();
    else
        MoveLevel(ease::out_cubic);
    punch_scale(crittertonPlayer->object(), 0.3f, 0.4f);
    show_places();
}

void CrittertonGameManager::MoveLevel(Ease way) {
    const vec2 target = field_.away_from(vec2(crittertonMove->transform().position()));
    move_to(crittertonPlayer->object(), vec3(target, 0), wander_seconds).ease(way).then([this] {
        MoveLevel();
    });
}

bool CrittertonGameManager::touching() const {
    const Transform& animal = crittertonPlayer->transform();
    const vec2 window = vec2(crittertonMove->transform().position());
    const float size = side * animal.local_scale().x;  // of both
    return touch(vec2(animal.position()), size, window, size) || touch(seen_, size, window, size);
}

void CrittertonGameManager::on_frame() {
    const bool held = running_ && IsMouseInput;
    aim->object().set_active(held);
    if (held) show_aim();
}

void CrittertonGameManager::show_aim() {
    const bool over = touching();
    if (over && !over_) hub::play("Tick", 0.6f);
    over_ = over;
    const Transform& animal = crittertonPlayer->transform();
    const float ring = std::max(1.4f * side * animal.local_scale().x, world_length(least_aim));
    aim->transform().set_position(animal.position());
    aim->size = vec2(over ? 1.2f * ring : ring);
    aim->tint = over ? look::spark : Color::white;
}

void CrittertonGameManager::on_fixed_step() {
    const vec2 animal = vec2(crittertonPlayer->transform().position());
    seen_ += (animal - seen_) * (Time::step() / late);
    if (!running_ || IsMouseInput || !IsCollision || !touching()) return;
    IsCollision = false;
    const Kind caught = shown_.kind;
    RangeSprite();
    hub::play(Random::pick(catch_sounds), 0.8f);
    hub::play(caught.call, 0.9f, caught.pitch);
}

void CrittertonGameManager::RangeSprite() {
    let_go(*crittertonPlayer->sprite);
    caught_.push_back(shown_);
    if (shown_.golden) praise_golden();
    show_next();
    if (progress_.catch_one()) LevelUp();
    if (running_) come_out();
}

void CrittertonGameManager::show_next() {
    shown_index_ = spritesIndex;
    spritesIndex = (spritesIndex + 1) % animals;
    shown_ = {animal_picture(sprites, shown_index_), kind(sprites, shown_index_), lucky(shown_index_)};
    crittertonPlayer->become(shown_.picture, shown_.kind.manner, shown_.golden);
}

/// At most one a level; the first comes soon, so that the player learns of them.
bool CrittertonGameManager::lucky(int animal) {
    if (std::any_of(caught_.begin(), caught_.end(), [](const Guest& guest) { return guest.golden; }))
        return false;
    if (progress_.level() == 1 && caught_.size() == 3) return true;
    return Random::real(0, 1) < (album_.has(animal) ? old_golden : new_golden);
}

void CrittertonGameManager::let_go(const Sprite& animal) {
    const vec3 place = animal.transform().position();
    throw_particles(place, 24,
                    {.life = {0.4f, 0.9f},
                     .speed = {2, 6},
                     .size = {0.15f, 0.4f},
                     .colors = {look::spark, Color::hex(0xffffff), Color::hex(0x7ee081)}});
    Sprite& caught = flash("Caught", animal.picture, side, flight_seconds);
    caught.tint = animal.tint;
    caught.transform().set_local_position(place);
    caught.transform().set_local_scale(animal.transform().local_scale());
    Image& slot = catches->child(progress_.catches()).need<Image>();
    fly_to(slot.object(), caught, flight_seconds).then([slot = Ref<Image>(slot), who = shown_] {
        if (!slot) return;
        slot->picture = who.picture;
        slot->tint = who.golden ? gold : Color::white;
    });
}

void CrittertonGameManager::praise_golden() {
    album_.add(shown_index_);
    delay("praise", 0.5f, praise_aloud);  // after its own voice
    const vec3 place = crittertonPlayer->transform().position();
    throw_particles(place, 50,
                    {.life = {0.7f, 1.4f}, .speed = {3, 8}, .size = {0.2f, 0.5f}, .color = look::gold});
    const vec2 room = field_.half - word_room;
    raise_word(vec3(glm::clamp(vec2(place), -room, room), 0), "金色小动物！",
               {.size = 0.5f, .way = {0, 1.3f}, .seconds = 1});
}

void CrittertonGameManager::show_places() {
    const float size = crittertonPlayer->transform().local_scale().x;
    if (!running_ || IsMouseInput || size > small) return;
    for (Object* part : {&crittertonPlayer->object(), &crittertonMove->object()}) {
        Object& ring = flash("Ring", hub::picture("critterton", "ring"), side, ring_seconds + 0.4f).object();
        ring.set_parent(part, false);
        ring.transform().set_local_scale(1.8f / size);
        scale_to(ring, std::max(1.4f, least_ring / size), ring_seconds).ease(ease::in_out_quad);
    }
}

void CrittertonGameManager::LevelUp() {
    for (Object* part : {&crittertonPlayer->object(), &crittertonMove->object()})
        part->transform().set_local_scale(
            std::max(part->transform().local_scale().x * SpriteSize, least_scale_));
    running_ = false;
    hub::play("LevelUp");
    if (progress_.finished())
        finish();
    else
        feast();
}

void CrittertonGameManager::feast() {
    CurrentlevelText->text = level_text(progress_.level());
    for (Object* part : {&crittertonPlayer->object(), &crittertonMove->object()}) part->set_active(false);
    hold_feast(caught_, side);
    delay("album", flight_seconds, [this] { album_panel_ = album_.show(*canvas); });
    ui::celebrate(*canvas);
    delay("feast", feast_seconds, [this] { end_feast(); });
}

void CrittertonGameManager::end_feast() {
    running_ = true;
    caught_.clear();
    if (album_panel_) destroy(*album_panel_);
    for (Object* part : {&crittertonPlayer->object(), &crittertonMove->object()}) part->set_active(true);
    show_level();
    come_out();
}

void CrittertonGameManager::finish() {
    show_level();
    hub::play("Win");
    SuccessSprite->set_active(true);
    SuccessSprite->transform().set_local_scale(0);
    scale_to(*SuccessSprite, success_scale, success_seconds).ease(ease::out_back).then([] {
        Scenes::reload();
    });
}

/// A new place comes with every other level.
void CrittertonGameManager::show_level() {
    const int place = dif + (progress_.level() - 1) / levels_a_place;
    show_rim(*BgSpriteRenderer, places[place % std::size(places)]);
    crittertonPlayer->pace = 1 + quicker * static_cast<float>(progress_.level() - 1);
    ui::light_stars(*catches, 0);
    CurrentlevelText->object().parent()->set_active(true);
    CurrentlevelText->text = level_text(progress_.level());
    punch_scale(*CurrentlevelText->object().parent(), 0.15f, 0.3f);
}

}  // namespace vt::critterton
