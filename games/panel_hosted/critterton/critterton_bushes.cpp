/*
 * Plants bushes on the field and lets the hiders come up and duck among them in an endless cycle.
 * grow has to come before hide, which takes over the hiders and deals out the first places. From
 * then on on_frame moves one clock, sets from it how far the hiders are out, and deals again at
 * the end of each round. clear drops the hiders too, which halts the cycle.
 */
#include "games/panel_hosted/critterton/critterton_bushes.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "hub/game.h"

namespace vt::critterton {
namespace {

constexpr float width = 1.35f;  // of a bush, in sides of an animal
constexpr float below = 0.32f;  // so much lower lies its middle
constexpr float apart = 1.9f;
constexpr float rise_seconds = 0.25f;
constexpr float pause = 0.5f;  // until they come up again
constexpr int bush_order = 4;

void shake_leaves(vec2 place, float side) {
    throw_particles(vec3(place, 0), 10,
                    {.life = {0.4f, 0.8f},
                     .speed = {1, 3},
                     .size = {0.1f * side, 0.2f * side},
                     .colors = {Color::hex(0x79c95c), Color::hex(0x23401a), Color::white}});
    hub::play("Swish", 0.5f, 1.5f);
}

}  // namespace

void Bushes::grow(int count, const Field& field, float side) {
    clear();
    side_ = side;
    std::vector<vec2> taken;
    for (int i = 0; i < count; ++i) {
        // Each new place joins `taken`, so the next bush keeps its distance from those before it:
        // 3.8 for a side of 2.
        taken.push_back(field.beside(taken, apart * side));
        Object& bush = Object::make("Bush");
        // The bush is drawn lower than the place it stands for. Whoever turns a bush back into an
        // animal's place must add the same offset again.
        bush.transform().set_position(vec3(taken.back() - vec2(0, below * side), 0));
        add_sprite(bush, hub::picture("critterton", "bush"), width * side, bush_order);
        punch_scale(bush, 0.3f, 0.4f);
        bushes_.push_back(Ref<Object>(bush));
    }
}

void Bushes::clear() {
    for (const Ref<Object>& bush : bushes_) destroy(*bush);
    bushes_.clear();
    hiders_.clear();
}

void Bushes::hide(std::vector<Ref<CrittertonPlayer>> hiders) {
    hiders_ = std::move(hiders);
    for (const Ref<CrittertonPlayer>& hider : hiders_) hider->hide();
    deal();
}

/// Each gets a bush of its own, and not the one where it was.
void Bushes::deal() {
    // Negative time is the pause in which everybody is down; they rise from 0 on.
    time_ = -pause;
    Random::shuffle(bushes_);
    const vec2 lid = vec2(window->transform().position());
    const auto free = [&](const Ref<Object>& bush) {
        const vec2 place = vec2(bush->transform().position()) + vec2(0, below * side_);
        return glm::distance(place, lid) > apart * side_ &&
               glm::distance(place, vec2(hiders_[0]->transform().position())) > 0.1f;
    };
    // Bushes away from the window and from the first hider's last place move to the front, still
    // in shuffled order. If they are too few, the others behind them are used as well, so no two
    // hiders share a bush.
    std::stable_partition(bushes_.begin(), bushes_.end(), free);
    for (std::size_t i = 0; i < hiders_.size() && i < bushes_.size(); ++i)
        hiders_[i]->stay(vec2(bushes_[i]->transform().position()) + vec2(0, below * side_), 0);
}

vec2 Bushes::clearing(const Field& field) const {
    std::vector<vec2> taken;
    for (const Ref<Object>& bush : bushes_) taken.push_back(vec2(bush->transform().position()));
    return field.for_window(field.beside(taken, apart * side_));
}

bool Bushes::rustle(vec2 place) {
    for (const Ref<Object>& bush : bushes_) {
        if (glm::distance(vec2(bush->transform().position()), place) > side_) continue;
        shake(*bush, 0.12f * side_, 0.4f);
        shake_leaves(vec2(bush->transform().position()), side_);
        return true;
    }
    return false;
}

void Bushes::on_frame() {
    if (hiders_.empty()) return;
    const float before = time_;
    time_ += Time::step();
    // True just in the frame that crosses zero, so the leaves fly once per round.
    if (before < 0 && time_ >= 0) shake_leaves(vec2(hiders_[0]->transform().position()), side_);
    // With 2.6 seconds, `up` is 0 at time 0, 1 from 0.25 to 2.6, and 0 again at 2.85, when new
    // bushes are dealt.
    const float up =
        share_between(0, rise_seconds, time_) - share_between(seconds, seconds + rise_seconds, time_);
    for (const Ref<CrittertonPlayer>& hider : hiders_) hider->out = up;
    if (time_ > seconds + rise_seconds) deal();
}

}  // namespace vt::critterton
