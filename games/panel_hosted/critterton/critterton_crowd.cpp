/*
 * Places and moves the called animal and its strangers according to the level's task and
 * difficulty. begin_level sets up the field, the sizes and the bushes; come_out then starts each
 * new search by one of three ways: hiding in bushes, standing still, or wandering. Wandering keeps
 * itself going, as each finished tween starts the next, until end_level stops it. fear_window can
 * break in with a dart, of which a shy animal has a limited number per search.
 */
#include "games/panel_hosted/critterton/critterton_crowd.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>

#include "engine/draw/particles.h"
#include "engine/scene/random.h"
#include "games/common/rising_word.h"
#include "hub/game.h"

namespace vt::critterton {
namespace {

constexpr float wander_seconds = 3;
constexpr float reach = 1.4f;                          // of those who run up and down
constexpr int more_bushes = 3;                         // than animals
constexpr float stranger_gap = 1.7f;                   // between animals, in their sides
constexpr float hides_seconds[] = {2.8f, 2.3f, 1.9f};  // by difficulty
constexpr int breaths[] = {1, 2, 2};
constexpr float fear = 1.6f;  // from the edge of the window
constexpr float dart_seconds = 0.45f;
constexpr float least_dart = 2.4f;
constexpr float dart_length = 4.5f;
constexpr float bubble_room = 2.3f;  // above the window
constexpr int ways_out = 40;
constexpr float light = 0.5f;  // of the lantern, from the window's edge
constexpr float dusk = 1.1f;   // over which it fades

vec2 place_of(const Component& part) {
    return vec2(part.transform().position());
}

}  // namespace

// The strangers get the animal's scale in begin_level, so this one value serves for them too.
float Crowd::size() const {
    return animal->side * animal->transform().local_scale().x;
}

void Crowd::begin_level(const Task& task, int difficulty) {
    task_ = task;
    difficulty_ = difficulty;
    // Set before any place is taken from the field, so that the room for the bubble already
    // counts.
    field.roof = task.strangers > 0 ? bubble_room : 0;
    animal->object().set_active(true);
    // The order matters: the window's place is read back as taken[1] below.
    std::vector<vec2> taken{place_of(*animal), vec2(window->transform().position())};
    for (int i = 0; const Ref<CrittertonPlayer>& stranger : strangers) {
        // The first `task_.strangers` of them take part; the rest are switched off.
        stranger->object().set_active(i++ < task_.strangers);
        stranger->transform().set_local_scale(animal->transform().local_scale());
        taken.push_back(field.beside(taken, stranger_gap * size()));
        stranger->transform().set_position(vec3(taken.back(), 0));
    }
    // Slot 0 belongs to the animal and slot i + 1 to stranger i, so two strangers need three
    // slots.
    goals_.assign(1 + task_.strangers, vec2(0));
    window->transform().set_position(vec3(field.for_window(taken[1]), 0));
    bushes->seconds = hides_seconds[difficulty];
    if (task_.hides) bushes->grow(1 + task_.strangers + more_bushes, field, size());
}

void Crowd::end_level() {
    bushes->clear();
    const auto leave = [](CrittertonPlayer& who) {
        // MoveLevel and wander start themselves anew when a tween ends; without a stop they would
        // go on with the level over.
        Tweens::stop(who.object());
        who.object().set_active(false);
    };
    leave(*animal);
    for (const Ref<CrittertonPlayer>& stranger : strangers) leave(*stranger);
}

// The called animal is swapped to the end and popped, so it can't appear as its own stranger. In a
// riddle those that count as alike go as well. At least `task_.strangers` must remain, as the loop
// takes that many from the shuffled rest.
void Crowd::choose_strangers(int set, int number) {
    std::vector<int> others(animals);
    std::iota(others.begin(), others.end(), 0);
    std::swap(others[number], others.back());
    others.pop_back();
    if (task_.riddle) std::erase_if(others, [&](int other) { return alike(set, number, other); });
    Random::shuffle(others);
    for (int i = 0; i < task_.strangers; ++i) strangers[i]->become(vt::critterton::animal(set, others[i]));
}

void Crowd::come_out(int set, int number) {
    choose_strangers(set, number);
    breath_ = task_.shy ? breaths[difficulty_] : 0;
    // A dart left from the last search would still count in darting() and carry the animal off to
    // its old target.
    dart_.stop();
    if (task_.riddle) {
        animal->step_out();
        for (const Ref<CrittertonPlayer>& stranger : strangers) stranger->step_out();
    }
    if (task_.hides) {
        // The animal has to be first: Bushes throws the leaves at the first hider and keeps that
        // one from using the same bush twice running.
        std::vector<Ref<CrittertonPlayer>> all{animal};
        all.insert(all.end(), strangers.begin(), strangers.begin() + task_.strangers);
        bushes->hide(std::move(all));
        if (difficulty_ == 0) move_to(*window, vec3(bushes->clearing(field), 0), 0.2f).ease(ease::out_quad);
    } else if (difficulty_ == 0) {
        RangePosition1();
    } else {
        MoveLevel(ease::out_cubic);
        for (int i = 0; i < task_.strangers; ++i) wander(i, ease::out_cubic);
    }
    punch_scale(animal->object(), 0.3f, 0.4f);
}

void Crowd::RangePosition1() {
    vec2 place, lid;
    field.spread(place, lid);
    // A shy animal, or one among strangers, gets no room to run up and down.
    animal->stay(place, task_.shy || task_.strangers > 0 ? 0 : reach);
    move_to(*window, vec3(lid, 0), 0.2f).ease(ease::out_quad);
    // The third point lies 2.3 above the window and keeps strangers out of the bubble's space.
    std::vector<vec2> taken{place, lid, lid + vec2(0, bubble_room)};
    for (int i = 0; i < task_.strangers; ++i) {
        taken.push_back(field.beside(taken, stranger_gap * size()));
        strangers[i]->stay(taken.back(), 0);
    }
}

// `way` shapes the first leg alone. Later legs use the default, which starts and ends softly.
void Crowd::MoveLevel(Ease way) {
    const vec2 lid = vec2(window->transform().position());
    goals_[0] = field.away_from(lid, place_of(*animal), 1.5f * size());
    move_to(animal->object(), vec3(goals_[0], 0), wander_seconds).ease(way).then([this] { MoveLevel(); });
}

void Crowd::wander(int stranger, Ease way) {
    vec2& goal = goals_[stranger + 1];
    std::vector<vec2> taken = goals_;
    // A stranger needn't avoid its own old goal, so that slot of the copy holds the window
    // instead. The new goal goes into goals_ through the reference, where the others will see it.
    taken[stranger + 1] = vec2(window->transform().position());
    goal = field.beside(taken, stranger_gap * animal->side);
    move_to(strangers[stranger]->object(), vec3(goal, 0), wander_seconds).ease(way).then([this, stranger] {
        wander(stranger, ease::in_out_sine);
    });
}

void Crowd::fear_window() {
    // While a dart runs no second one starts, so one approach of the window can't use up several
    // breaths.
    if (breath_ == 0 || darting()) return;
    if (glm::distance(place_of(*animal), vec2(window->transform().position())) < size() + fear) dart();
}

/// To where the window is farthest; past it only where there is room.
void Crowd::dart() {
    const vec2 lid = vec2(window->transform().position()), from = place_of(*animal);
    vec2 target = from;
    // A way starts at `from` and so can never stay farther from the window than that. With size 2
    // and the window 2 away, 2.8 would rule out every way; the cap lowers it to 1.96.
    const float room = std::min(1.4f * size(), 0.98f * glm::distance(from, lid));
    for (int i = 0; i < ways_out; ++i) {
        const float angle = Random::real(0, 2 * std::numbers::pi_v<float>);
        const vec2 place = field.kept_in(from + dart_length * vec2(std::cos(angle), std::sin(angle)));
        // Field edges can cut a dart short, so the length is measured after kept_in. Of the ways
        // that remain, the one ending farthest from the window wins.
        if (glm::distance(place, from) < least_dart || distance_to_way(lid, from, place) < room) continue;
        if (target == from || glm::distance(place, lid) > glm::distance(target, lid)) target = place;
    }
    --breath_;
    // No way was found in 40 tries: the remaining breaths are forfeited, and the tween below ends
    // where it began, leaving the animal tired.
    if (target == from) breath_ = 0;  // cornered
    raise_word(vec3(from + vec2(0, 0.6f * size()), 0), "!",
               {.size = 0.9f, .way = {0, 0.5f}, .seconds = 0.6f});
    throw_particles(vec3(from - vec2(0, 0.4f * size()), 0), 10,
                    {.life = {0.3f, 0.6f}, .speed = {0.5f, 2}, .size = {0.2f, 0.45f}, .gravity = vec3(0)});
    hub::play("Jump", 0.6f, 1.3f);
    dart_ = move_to(animal->object(), vec3(target, 0), dart_seconds).ease(ease::out_quad).then([this] {
        animal->tired = breath_ == 0;
        if (!animal->tired && difficulty_ > 0) MoveLevel();
    });
}

// The animal is looked at first and wins a tie. The result is null if nobody is in view.
const CrittertonPlayer* Crowd::next_to_window() const {
    const vec2 lid = vec2(window->transform().position());
    const CrittertonPlayer* next = nullptr;
    const auto look_at = [&](const CrittertonPlayer& who) {
        if (!who.in_view()) return;
        if (!next || glm::distance(place_of(who), lid) < glm::distance(place_of(*next), lid)) next = &who;
    };
    look_at(*animal);
    for (int i = 0; i < task_.strangers; ++i) look_at(*strangers[i]);
    return next;
}

CrittertonPlayer* Crowd::stranger_below_window() const {
    const vec2 lid = vec2(window->transform().position());
    // Returns the first in the list that touches, which needn't be the nearest.
    for (int i = 0; i < task_.strangers; ++i)
        if (strangers[i]->in_view() && touch(place_of(*strangers[i]), size(), lid, size()))
            return &*strangers[i];
    return nullptr;
}

void Crowd::on_frame() {
    // With size 2, whoever is within 2.5 of the window is fully lit and beyond 3.6 fully dark.
    // Outside night levels the darkness is set back to 0.
    const float lit = size() + light;
    const auto darken = [&](CrittertonPlayer& who) {
        const float far = glm::distance(place_of(who), vec2(window->transform().position()));
        who.dark = task_.night ? share_between(lit, lit + dusk, far) : 0;
    };
    darken(*animal);
    for (const Ref<CrittertonPlayer>& stranger : strangers) darken(*stranger);
}

}  // namespace vt::critterton
