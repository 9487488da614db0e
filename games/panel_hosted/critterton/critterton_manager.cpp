/*
 * Carries a run from the start panel to the trophy. StartGame fixes the list of tasks, and
 * begin_level lays out one of them; from then on on_fixed_step looks for a catch whenever the
 * window is not held, and RangeSprite books it and brings the next animal. After a level's last
 * catch LevelUp leads to feast, which returns to begin_level by timer or tap, or to finish, which
 * ends in a reload of the scene. running_ is true only between begin_level and LevelUp, and gates
 * catches, hints and rings. Later steps hang on named delays, which other methods cancel or ask
 * about.
 */
#include "games/panel_hosted/critterton/critterton_manager.h"

#include <algorithm>
#include <string>

#include "engine/draw/camera.h"
#include "engine/draw/millimetres.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "games/common/choice.h"
#include "games/common/flight.h"
#include "games/common/gesture.h"
#include "games/common/notice.h"
#include "games/common/praise.h"
#include "games/common/rim.h"
#include "games/common/rising_word.h"
#include "games/common/texts.h"
#include "games/panel_hosted/critterton/critterton_feast.h"
#include "hub/game.h"

namespace vt::critterton {
namespace {

constexpr int difficulties = 3;
/// Each difficulty begins in the place of its number; the others follow.
constexpr const char* places[] = {"rim_meadow", "rim_leaves", "rim_clouds",
                                  "rim_autumn", "rim_snow",   "rim_dusk"};
constexpr int levels_a_place = 2;
constexpr const char* night_place = "rim_night";
constexpr const char* catch_sounds[] = {"CrittertonCatch0", "CrittertonCatch1", "CrittertonCatch2",
                                        "CrittertonCatch3"};

constexpr float small = 0.5f;           // from that size on rings show where animal and window are
constexpr float fingertip = 9;          // millimetres: the least side of both, to be seen and taken
constexpr float least_share = 0.1f;     // and of the view's height
constexpr float least_aim = 19;         // millimetres, to be seen around a finger
constexpr float late = 0.2f;            // seconds by which hands follow what wanders
constexpr float longest_look = 1.5f;    // what is farther has jumped there
constexpr vec2 golden_word{730, -260};  // from the upper left corner
constexpr float hint_pause = 4;         // without a drag, until the hand comes again
constexpr float news_seconds = 1.5f;    // until it shows what is new
constexpr float flight_seconds = 0.7f;
constexpr float quicker = 0.03f;  // by so much with each level
constexpr float higher = 0.07f;   // the sound of a catch with each of the level
constexpr float ground = 2.3f;    // the height of the grass, which would hide the window's hole
constexpr float headroom = 1;
constexpr float golden_chance = 0.25f;
constexpr float known_golden_chance = 0.08f;
constexpr float ring_seconds = 0.7f;
constexpr float ring_pause = 3;
constexpr float least_ring = 0.4f;  // it closes in to so much of its first size
constexpr float success_scale = 1.5f;
constexpr float success_seconds = 2;
constexpr float least_feast_seconds = 1.5f;  // then a tap goes on
constexpr float parade_side = 1.9f;
constexpr float trophy_after = parade_seconds - 1;
constexpr float call_after = 0.7f;  // the voice of the one before it

/// A picture above all others that is gone after some time.
Sprite& flash(const char* name, std::shared_ptr<const Picture> picture, float side, float seconds) {
    Object& object = Object::make(name);
    destroy(object, seconds);
    return add_sprite(object, std::move(picture), side, 10);
}

int chosen_difficulty() {
    return known_choice(StartChoice::get("Critterton", StartChoice::difficulty), difficulties);
}

}  // namespace

void CrittertonGameManager::on_started() {
    crowd->field = {Camera::main()->half_extent(), side, ground, headroom};
    hub::add_music(object(), hub::random_music());
    // Twice the half extent is the view's height, so the second figure is a tenth of it. In a view
    // 10 high that is 1, and 1 / 2.3 gives a scale of about 0.43, unless the nine millimetres ask
    // for more. Anything above 1 is cut to the full size.
    const float least = std::max(world_length(fingertip), 2 * least_share * crowd->field.half.y);
    least_scale_ = std::min(least / side, 1.0f);
    mainBase->MyDelegate.push_back([this] { StartGame(); });
    // Read while the start panel shows.
    ui::icon_picture(places[chosen_difficulty()]);
}

void CrittertonGameManager::StartGame() {
    dif = chosen_difficulty();
    sprites = StartChoice::get("Critterton", StartChoice::skin) == 1;
    album_ = Album(sprites);
    shown_ = animal(0, first_animal);
    crittertonPlayer->become(shown_);
    levels_ = levels_from(Journey::place());
    BgSpriteRenderer->object().set_active(true);
    pause->set_active(true);
    begin_level();
    crittertonPlayer->need<Animator>().set_enabled(dif == 2);
    const auto show = [this] { show_places(); };
    delay("rings", ring_pause, show, ring_pause);
    delay("hint", 0.3f, [this] { show_hint(); });
}

void CrittertonGameManager::begin_level() {
    running_ = true;
    // A tap can start the level before the timer does, which would then start it a second time.
    cancel("feast");
    caught_.clear();
    for (const Ref<Object>& part : {feast_, feast_panel_})
        if (part) destroy(*part);
    task_ = levels_[progress_.level() - 1];
    crittertonMove->object().set_active(true);
    crittertonMove->lantern->set_active(task_.night);
    bubble->object().set_active(task_.strangers > 0);
    tell_news();  // the others keep clear of it
    crowd->begin_level(task_, dif);
    show_level();
    come_out();
}

void CrittertonGameManager::tell_news() {
    const int level = progress_.level();
    const Stop& here = stop_at(task_.stop);
    // News comes with the run's first level and wherever the stop differs from that of the level
    // before, which is levels_[level - 2]; asking for level 1 first keeps that index from going
    // below 0. A run from stop 1, with two levels a stop, tells of stop 2 in level 3 and is silent
    // in level 4.
    crowd->field.news = here.news && (level == 1 || levels_[level - 2].stop != task_.stop);
    if (!crowd->field.news) return;
    show_notice(*canvas, here.news, 6, hub::picture("critterton", here.picture)).keep(news_);
    hub::play("Unlock", 0.7f);
    delay("hint", news_seconds, [this] { show_hint(); });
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
        // Arms the window for one catch; the catch itself waits in on_fixed_step until the window
        // is let go.
        IsCollision = true;
        over_ = false;
        if (hint_) destroy(*hint_);
        hub::play("Deal", 0.7f);
    } else {
        if (crittertonMove->dragged()) fresh_ = true;
        if (running_ && !touching()) {
            miss();
            const vec2 place = vec2(window.transform().position());
            vec2 free = crowd->field.beside_button(place);
            free.y = std::min(free.y, crowd->field.for_window(free).y);  // the bubble above it stays in view
            if (free != place) move_to(window, vec3(free, 0), 0.2f).ease(ease::out_quad);
        }
        delay("hint", hint_pause, [this] { show_hint(); });
    }
    punch_scale(window, held ? 0.1f : -0.06f, 0.2f);
}

void CrittertonGameManager::miss() {
    CrittertonPlayer* stranger = crowd->stranger_below_window();
    if (!stranger) {
        crowd->bushes->rustle(vec2(crittertonMove->transform().position()));
        return;
    }
    const float size = crowd->size();
    shake(stranger->object(), 0.15f * size, 0.5f);
    raise_word(stranger->transform().position() - vec3(0, 0.7f * size, 0), "不是我！",
               {.size = 0.6f, .way = {0, -0.4f}, .seconds = 1.2f});  // the bubble above stays in view
    hub::play("Wrong0", 0.6f);
    if (bubble->object().active()) punch_scale(bubble->object(), 0.35f, 0.4f);
}

/// The next one doesn't wait below the window until that is tapped again.
void CrittertonGameManager::come_out() {
    fresh_ = false;
    crowd->come_out(sprites, shown_index_);
    // Read after the crowd has placed the animal; with the old value the window could catch where
    // the last one stood.
    seen_ = vec2(crittertonPlayer->transform().position());
    show_places();
    if (task_.strangers == 0) return;
    bubble->call_for(shown_, task_.riddle);
    delay("call", call_after, [this] { hub::play(shown_.kind.call, 0.6f, shown_.kind.pitch); });
}

// Either place counts, the true one or the trailing seen_, so a hand aimed at where a running
// animal was a moment ago still catches it. An animal out of view is not caught, even where seen_
// still lies under the window.
bool CrittertonGameManager::touching() const {
    if (!crittertonPlayer->in_view()) return false;
    const vec2 place = vec2(crittertonPlayer->transform().position());
    const vec2 window = vec2(crittertonMove->transform().position());
    const float size = crowd->size();  // of both
    return touch(place, size, window, size) || touch(seen_, size, window, size);
}

void CrittertonGameManager::on_frame() {
    const bool held = running_ && IsMouseInput;
    aim->object().set_active(held);
    // A tap cuts the feast short, but not before "admire" has run out.
    if (is_pending("feast") && !is_pending("admire") && Input::pointer().pressed) begin_level();
    if (!held) return;
    crowd->fear_window();
    show_aim();
}

void CrittertonGameManager::show_aim() {
    const CrittertonPlayer* next = crowd->next_to_window();
    aim->object().set_active(next);
    if (!next) return;
    const bool over = touching() || crowd->stranger_below_window();
    // Ticks only as the ring lights up, not in each frame it stays lit; hold clears over_ so that
    // each press can tick anew.
    if (over && !over_) hub::play("Tick", 0.6f);
    over_ = over;
    const float ring = std::max(1.4f * crowd->size(), world_length(least_aim));
    aim->transform().set_position(next->transform().position());
    aim->size = vec2(over ? 1.2f * ring : ring);
    aim->tint = over ? look::spark : Color::white;
}

void CrittertonGameManager::on_fixed_step() {
    const vec2 animal = vec2(crittertonPlayer->transform().position());
    const bool jumped = crowd->darting() || glm::distance(animal, seen_) > longest_look;
    // Closes step / 0.2 of the gap each time: a tenth at steps of 0.02 seconds, so seen_ trails a
    // steady runner by nearly 0.2 seconds. A dart or a gap above 1.5 is taken at once, since
    // trailing there would leave a false place to catch.
    seen_ += (animal - seen_) * (jumped ? 1 : Time::step() / late);
    if (!running_ || IsMouseInput) return;
    if (!touching()) fresh_ = true;
    // Three things must hold at once: a press since the last catch, a window that was dragged or
    // lay elsewhere, and a touch. Without fresh_, an animal that happens to appear under a resting
    // window would be caught by a mere tap.
    if (!IsCollision || !fresh_ || !touching()) return;
    IsCollision = false;
    // Voice and pitch are taken before RangeSprite, which puts the next animal into shown_ and
    // counts the catch. With 2 catches counted the sound is at 1 + 0.07 * 2 = 1.14.
    const Kind caught = shown_.kind;
    const float pitch = 1 + higher * static_cast<float>(progress_.catches());
    RangeSprite();
    hub::play(Random::pick(catch_sounds), 0.8f, pitch);
    hub::play(caught.call, 0.9f, caught.pitch);
}

// The order matters: let_go and praise_golden need the caught animal in shown_ and the count of
// catches before it, so show_next and catch_one follow them. lucky, called by show_next, in turn
// looks at caught_ and the album, which must already hold this catch.
void CrittertonGameManager::RangeSprite() {
    if (news_) destroy(*news_);
    crowd->field.news = false;
    let_go(*crittertonPlayer->sprite);
    caught_.push_back(shown_);
    // A golden friend is kept, so a later plain catch of the same animal doesn't push it out of
    // the parade.
    if (!friends_[shown_index_].golden) friends_[shown_index_] = shown_;
    if (shown_.golden) praise_golden();
    show_next();
    if (progress_.catch_one()) LevelUp();
    if (running_) come_out();
}

void CrittertonGameManager::show_next() {
    shown_index_ = spritesIndex;
    spritesIndex = (spritesIndex + 1) % animals;
    shown_ = animal(sprites, shown_index_);
    shown_.golden = lucky(shown_index_);
    crittertonPlayer->become(shown_);
}

/// At most one a level; the first comes soon, so that the player learns of them.
bool CrittertonGameManager::lucky(int animal) {
    if (std::any_of(caught_.begin(), caught_.end(), [](const Guest& guest) { return guest.golden; }))
        return false;
    // caught_ already holds the last catch, so if none of the first three was golden, the fourth
    // animal of level 1 is for certain. Otherwise the chance is 0.25 for one not yet in the album
    // and 0.08 for one that is.
    if (progress_.level() == 1 && caught_.size() == 3) return true;
    return Random::real(0, 1) < (album_.has(animal) ? known_golden_chance : golden_chance);
}

void CrittertonGameManager::let_go(const Sprite& animal) {
    const vec3 place = animal.transform().position();
    throw_particles(place, 24,
                    {.life = {0.4f, 0.9f},
                     .speed = {2, 6},
                     .size = {0.15f, 0.4f},
                     .colors = {look::spark, Color::hex(0xffffff), Color::hex(0x7ee081)}});
    Image& slot = catches->child(progress_.catches()).need<Image>();
    if (task_.follow) {
        followers->join(shown_, vec2(place), 0.8f * crowd->size());
        fill_place(slot, shown_);
        return;
    }
    Sprite& caught = flash("Caught", animal.picture, side, flight_seconds);
    caught.tint = animal.tint;
    caught.transform().set_local_position(place);
    caught.transform().set_local_scale(animal.transform().local_scale());
    // A copy of shown_ goes along, since show_next overwrites it long before the flight ends. The
    // place is held as a Ref and tested, as it may be gone by then.
    fly_to(slot.object(), caught, flight_seconds).then([this, slot = Ref<Image>(slot), who = shown_] {
        if (slot) fill_place(*slot, who);
    });
}

void CrittertonGameManager::fill_place(Image& place, const Guest& who) {
    place.picture = who.picture;
    place.tint = who.tint();
}

/// Beside its place below the level, where the eyes follow it: over the animals a word would hide the next.
void CrittertonGameManager::praise_golden() {
    if (!album_.has(shown_index_)) new_golden_ = shown_index_;
    album_.add(shown_index_);
    delay("praise", 0.5f, praise_aloud);  // after its own voice
    throw_particles(crittertonPlayer->transform().position(), 50,
                    {.life = {0.7f, 1.4f}, .speed = {3, 8}, .size = {0.2f, 0.5f}, .color = look::gold});
    delay("golden", flight_seconds, [this] {
        const vec2 corner = canvas->need<Rect>().size() * vec2(-0.5f, 0.5f);
        ui::floating_text(*canvas, corner + golden_word, "金色小动物！", look::gold, 72);
    });
}

void CrittertonGameManager::show_places() {
    const float size = crittertonPlayer->transform().local_scale().x;
    const bool searched = task_.strangers > 0 || task_.hides;
    if (!running_ || IsMouseInput || size > small || searched) return;
    for (Object* part : {&crittertonPlayer->object(), &crittertonMove->object()}) {
        Object& ring = flash("Ring", hub::picture("critterton", "ring"), side, ring_seconds + 0.4f).object();
        ring.set_parent(part, false);
        // The ring is a child of the part and shares its scale, so dividing by size gives it the
        // same first width however small the part is. At a size of 0.5 it closes in from 3.6 to
        // 1.4; at 0.2 from 9 to 2, where least_ring takes over from 1.4.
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
    // catch_one has already moved on to the next level, so the finished one is a number lower.
    say_above_level(level_text(progress_.level() - 1) + "完成！");
    CurrentlevelText->text = level_text(progress_.level());
    cancel("golden");  // the album says it
    crowd->end_level();
    followers->leave();
    for (Object* part : {&crittertonMove->object(), &bubble->object()}) part->set_active(false);
    if (hint_) destroy(*hint_);
    ui::celebrate(*canvas);
    if (progress_.finished())
        finish();
    else
        feast();
}

void CrittertonGameManager::feast() {
    const int next = levels_[progress_.level() - 1].stop;
    const bool is_new = Journey::come_to(next);
    // The panel comes at 0.7 seconds and a tap counts from 1.5, so the panel is there for
    // begin_level to take away.
    delay("panel", flight_seconds, [this, next, is_new] { is_new ? show_journey(next) : show_album(); });
    feast_ = hold_feast(caught_, side);
    // Does nothing when it ends; on_frame only asks whether it is still pending.
    delay("admire", least_feast_seconds, [] {});
    delay("feast", feast_seconds, [this] { begin_level(); });
}

void CrittertonGameManager::show_album() {
    feast_panel_ = album_.show(*canvas, "金色小动物").at(ui::Corner::top, {0, -28}).object();
    ui::pop_up(*feast_panel_);
    if (new_golden_ >= 0)
        punch_scale(feast_panel_->at("Animal" + std::to_string(new_golden_)), 0.8f, 1).delay(0.4f);
    // Where show_journey takes the album's turn, the number waits for the next album, unless a
    // newer find replaces it.
    new_golden_ = -1;
}

void CrittertonGameManager::show_journey(int stop) {
    feast_panel_ = Journey::show(*canvas, "新的一站！", stops / 2).at(ui::Corner::top, {0, -28}).object();
    ui::pop_up(*feast_panel_);
    punch_scale(feast_panel_->at("Stops/Stop" + std::to_string(stop)), 0.5f, 1).delay(0.4f);
    hub::play("Unlock", 0.7f);
}

/// All friends of the run march past, and then the trophy comes.
void CrittertonGameManager::finish() {
    hub::play("Win");
    Journey::win_trophy();
    delay("panel", flight_seconds, [this] { show_album(); });
    pause->set_active(false);
    hold_parade({friends_.begin(), friends_.end()}, parade_side);
    Object& words = ui::title(*canvas, "AllFound", "全部找到啦！", Color::white)
                        .size(1400, 240)
                        .at(ui::Corner::centre, {0, 60})
                        .with([](Label& label) {
                            label.style.size = 150;
                            label.style.outline = 14;
                        });
    ui::pop_up(words);
    delay("trophy", trophy_after, [this, &words] {
        destroy(words);
        hub::play("Cheer");
        SuccessSprite->set_active(true);
        SuccessSprite->transform().set_local_scale(0);
        // The reload throws away this run's state, so it waits until the trophy has grown to its
        // full size.
        scale_to(*SuccessSprite, success_scale, success_seconds).ease(ease::out_back).then([] {
            Scenes::reload();
        });
    });
}

void CrittertonGameManager::say_above_level(std::string_view words) {
    CurrentlevelText->object().parent()->at("Caption").need<Label>().text = words;
}

/// A new place comes with every other level.
void CrittertonGameManager::show_level() {
    // A run at difficulty 2 starts at "rim_clouds"; by level 9 the sum is 2 + 8 / 2 = 6, which
    // wraps round to "rim_meadow". A night task overrides the place without shifting those that
    // follow.
    const int place = dif + (progress_.level() - 1) / levels_a_place;
    const char* rim = task_.night ? night_place : places[place % std::size(places)];
    show_rim(*BgSpriteRenderer, rim);
    // Speeds up the animal's own clock, and with it the movements reckoned from that: 1.3 times in
    // level 11.
    crittertonPlayer->pace = 1 + quicker * static_cast<float>(progress_.level() - 1);
    ui::light_stars(*catches, 0);
    Object& plate = *CurrentlevelText->object().parent();
    plate.set_active(true);
    say_above_level(stop_at(task_.stop).name);
    CurrentlevelText->text = level_text(progress_.level());
    punch_scale(plate, 0.15f, 0.3f);
}

}  // namespace vt::critterton
