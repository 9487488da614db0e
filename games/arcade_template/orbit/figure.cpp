/*
 * Builds a creature from separate sprites and moves them by calculation, without stored
 * animations. Each frame wanted() works out the pose for the current motion from a running clock,
 * on_frame() eases the held pose towards it, and show() writes the result to the parts. A damped
 * spring for squashing runs beside the poses and is only joined to them in show(), so that a gulp
 * or a landing can go with any motion.
 */
#include "games/arcade_template/orbit/figure.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/motion/tween.h"
#include "engine/scene/time.h"
#include "games/arcade_template/orbit/layers.h"
#include "hub/game.h"

namespace vt::orbit {
namespace {

struct Looks {
    const char* body;
    const char* wing;
    const char* foot;
    vec2 wing_at;
    float wing_width;
    bool hides_wing;  // while it doesn't fly
    vec2 feet_at;     // of the hind one, and how far the other is from it
};
// Indexed by Figure::creature, so the order of the rows matters. The second number of feet_at is a
// gap and no height: the hen's feet are at -0.12 and -0.12 + 0.34 = 0.22.
constexpr Looks looks[creatures] = {
    {"hen", "wing_hen", "foot_bird", {-0.08f, -0.1f}, 0.9f, false, {-0.12f, 0.34f}},
    {"duck", "wing_duck", "foot_bird", {-0.08f, -0.12f}, 0.92f, false, {-0.12f, 0.36f}},
    {"pig", "wing_pig", "foot_pig", {-0.06f, 0.26f}, 0.86f, true, {-0.36f, 0.6f}},
    {"cat", "wing_cat", "foot_cat", {-0.14f, 0.16f}, 0.86f, true, {-0.4f, 0.64f}}};

constexpr float body_width = 1.9f, foot_width = 0.4f, ground = -0.6f;
constexpr float full_turn = 2 * std::numbers::pi_v<float>;

float wave(float phase, float times_a_second, float shift = 0) {
    return std::sin(full_turn * (phase * times_a_second + shift));
}

std::shared_ptr<const Picture> picture(const char* name) {
    return hub::picture("orbit", name);
}

}  // namespace

// on_created picks the pictures by creature, so the number goes in through the callback. Changing
// it on the finished figure would leave the old sprites in place.
Figure& add_figure(Object& owner, int creature) {
    return owner.add<Figure>([&](Figure& figure) { figure.creature = creature; });
}

void Figure::on_created() {
    const Looks& own = looks[creature];
    Object& whole = Object::make("Whole", object());
    whole_ = whole;
    for (std::size_t i = 0; i < feet_.size(); ++i) {
        Sprite& foot =
            add_sprite(whole, "Foot", vec2(0), picture(own.foot), foot_width, layers::creature - 1);
        // Feet and wing get pivots away from the middle of their pictures, so they swing from
        // where they join the body.
        foot.pivot = {0.45f, 0.9f};
        feet_[i] = foot.object();
    }
    add_sprite(whole, "Body", {0.02f, 0.06f}, picture(own.body), body_width, layers::creature);
    Sprite& wing =
        add_sprite(whole, "Wing", own.wing_at, picture(own.wing), own.wing_width, layers::creature + 1);
    wing.pivot = {0.86f, 0.62f};
    wing_ = wing.object();

    stars_ = Object::make("Stars", object());
    for (int i = 0; i < 3; ++i)
        add_sprite(*stars_, "Star", vec2(0), picture("star"), 0.42f, layers::creature + 2);
    stars_->set_active(false);
    // Starts in the full pose; easing from an empty one would show the parts sliding into place.
    pose_ = wanted();
    show();
}

Figure::Pose Figure::wanted() const {
    const Looks& own = looks[creature];
    Pose pose;
    // Sets both feet to one height, with the gap between them scaled by apart: the cat in flight
    // has its front foot at -0.4 + 0.64 * 0.8 = 0.112.
    const auto feet = [&](float height, float apart = 1) {
        pose.feet = {vec2(own.feet_at.x, height), vec2(own.feet_at.x + own.feet_at.y * apart, height)};
    };
    // Only a starting value: flying, sinking and being dazed replace it, so pig and cat show their
    // wings just then.
    pose.wing_size = own.hides_wing ? 0 : 1;
    constexpr float hip = -0.4f;
    switch (motion) {
        case Motion::stands:
            feet(hip);
            pose.height = 0.025f * wave(phase_, 0.6f);
            break;
        case Motion::walks: {
            constexpr float steps = 2.2f;
            feet(hip);
            for (std::size_t i = 0; i < pose.feet.size(); ++i) {
                const float shift = i == 0 ? 0 : 0.5f;
                // The lift runs a quarter ahead of the stride and is cut off at zero. So a foot is
                // in the air while it moves forward and stays down while it goes back; the other
                // one does the opposite.
                pose.feet[i] += vec2(0.16f * wave(phase_, steps, shift),
                                     0.13f * std::max(wave(phase_, steps, shift + 0.25f), 0.0f));
                pose.toes[i] = -22 * wave(phase_, steps, shift + 0.25f);
            }
            // Without its sign the wave peaks twice in a cycle, once for each foot's step.
            pose.height = 0.05f * std::abs(wave(phase_, steps));
            pose.lean = 3 * wave(phase_, steps);
            pose.wing = 7 * wave(phase_, steps);
            break;
        }
        case Motion::flies:
            feet(hip + 0.06f, 0.8f);
            pose.toes = {-50, -58};
            pose.lean = 13;
            pose.wing = -8 + 48 * wave(phase_, 5.5f);
            // Has the same rate as the wing, so the body keeps time with the beat.
            pose.height = -0.05f * wave(phase_, 5.5f);
            pose.wing_size = 1.15f;
            break;
        case Motion::sinks:
            feet(hip - 0.02f);
            pose.toes = {18 + 8 * wave(phase_, 1.5f), 14 + 8 * wave(phase_, 1.5f, 0.3f)};
            pose.lean = -7;
            pose.wing = -34 + 6 * wave(phase_, 2);
            pose.wing_size = 1.15f;
            break;
        case Motion::swims:
            feet(hip);
            for (std::size_t i = 0; i < pose.feet.size(); ++i)
                pose.toes[i] = 35 * wave(phase_, 1.6f, i == 0 ? 0 : 0.5f);
            pose.height = 0.5f + 0.06f * wave(phase_, 0.9f);
            pose.lean = 5 * wave(phase_, 0.9f, 0.2f);
            pose.wing = 5 * wave(phase_, 0.9f);
            break;
        case Motion::dazed:
            feet(hip);
            pose.toes = {30, -30};
            pose.wing = 40;
            pose.wing_size = 1;
            break;
    }
    return pose;
}

void Figure::on_frame() {
    phase_ += Time::step();
    // From one motion to the next it takes a moment.
    const float share = 1 - std::exp(-Time::step() * (motion == Motion::flies ? 30.0f : 18.0f));
    const Pose to = wanted();
    // The share depends on the time gone by, so easing looks alike at any frame rate: at 60 frames
    // a second it is about 26 percent of what is left, and 39 in flight. The higher rate there
    // keeps more of the quick wing beat, which slow easing would flatten.
    const auto near = [share](auto& value, auto goal) { value += (goal - value) * share; };
    near(pose_.height, to.height);
    near(pose_.lean, to.lean);
    near(pose_.wing, to.wing);
    near(pose_.wing_size, to.wing_size);
    for (std::size_t i = 0; i < pose_.feet.size(); ++i) {
        near(pose_.feet[i], to.feet[i]);
        near(pose_.toes[i], to.toes[i]);
    }
    // A damped spring.
    squash_speed_ += (-420 * squash_ - 16 * squash_speed_) * Time::step();
    // Uses the speed just worked out, which keeps the spring steadier than the old one would. It
    // swings about three times a second and dies away.
    squash_ += squash_speed_ * Time::step();
    show();
}

void Figure::show() const {
    Transform& whole = whole_->transform();
    whole.set_local_scale({1 - squash_ * 0.7f, 1 + squash_, 1});
    // Scaling alone would move the feet off the ground. At a squash of 0.1 the height -0.6 becomes
    // -0.66, and the 0.06 added here brings it back.
    whole.set_local_position({0, pose_.height + ground * -squash_, 0});
    whole.set_local_degrees({0, 0, pose_.lean});
    wing_->transform().set_local_degrees({0, 0, pose_.wing});
    // Stays above zero, since a transform with a scale of 0 can't be inverted.
    wing_->transform().set_local_scale(std::max(pose_.wing_size, 0.001f));
    for (std::size_t i = 0; i < feet_.size(); ++i) {
        feet_[i]->transform().set_local_position(vec3(pose_.feet[i], 0));
        feet_[i]->transform().set_local_degrees({0, 0, pose_.toes[i]});
    }
    const bool dazed = motion == Motion::dazed;
    if (stars_->active_self() != dazed) stars_->set_active(dazed);
    for (int i = 0; dazed && i < stars_->child_count(); ++i) {
        // A third of a turn lies between the stars, and a round on the flat ellipse takes about
        // 1.3 seconds.
        const float angle = phase_ * 5 + full_turn * static_cast<float>(i) / 3;
        stars_->child(i).transform().set_local_position(
            {0.15f + 0.75f * std::cos(angle), 0.95f + 0.2f * std::sin(angle), 0});
    }
}

void Figure::squash(float by) {
    // Pushes the spring and doesn't set its stretch, so there is no jump and several calls add up.
    // Positive values make the figure higher first, negative ones wider.
    squash_speed_ += by * 20;
}

void Figure::gulp() {
    squash(0.16f);
}

}  // namespace vt::orbit
