/*
 * Builds an animal as a small tree of objects, gives it clips that move this tree, and turns its
 * head apart from them. Each clip is made on first use and then shared by all animals. A trigger
 * starts a state, a finished jump passes through "Land" to "Idle", and the gaze sets the head's
 * own turn, which no clip touches.
 */
#include "games/arcade_template/follow/figure.h"

#include <cmath>

#include "engine/model/model.h"
#include "engine/motion/animator.h"
#include "engine/scene/time.h"

namespace vt::follow {
namespace {

// Paths from the owner down; they must match the names given in `add_figure` and `add_arm`.
constexpr const char* figure = "Size/Figure";
constexpr const char* left_arm = "Size/Figure/Left/Arm";
constexpr const char* right_arm = "Size/Figure/Right/Arm";
constexpr const char* tail = "Size/Figure/Tail";

/// Higher and thinner, or lower and wider, as one lump of dough.
void stretch(Object& object, float by) {
    // By 0.2 the height becomes 1.2 and both widths 0.89, so the bulk stays nearly the same (about
    // 0.95).
    object.transform().set_local_scale({1 - by * 0.55f, 1 + by, 1 - by * 0.55f});
}

/// A clip that moves everything, so that nothing stays as another clip left it.
Clip pose(float seconds, bool loops, std::vector<Key> height, std::vector<Key> stretched,
          std::vector<Key> arms, std::vector<Key> wag) {
    // Both arms take the same keys, and the mirrored left shoulder makes them move symmetrically.
    // The first call copies the keys because the second moves them away.
    return Clip(seconds, loops)
        .y(std::move(height), figure)
        .value(std::move(stretched), stretch, figure)
        .turn(arms, left_arm)
        .turn(std::move(arms), right_arm)
        .turn(std::move(wag), tail);
}
std::shared_ptr<const Clip> shared(Clip clip) {
    return std::make_shared<const Clip>(std::move(clip));
}

const auto rest = std::vector<Key>{{0, 0}};

std::shared_ptr<const Clip> idle() {
    // Each channel ends on the value it starts with, so the loop shows no jerk.
    static const auto clip =
        shared(pose(2.2f, true, rest, {{0, 0}, {1.1f, 0.035f}, {2.2f, 0}}, {{0, 0}, {1.1f, 4}, {2.2f, 0}},
                    {{0, -7}, {0.35f, 7}, {0.7f, -7}, {1.05f, 7}, {1.5f, 0}, {2.2f, -7}}));
    return clip;
}

std::shared_ptr<const Clip> jump() {
    const std::vector<Key> flap{{0, 0}, {0.07f, 62, ease::out_quad}, {1 / 6.0f, 12, ease::in_quad}};
    // Lasts as long as the default `jumpStepTime`. It ends squashed by -0.2 with the arms at 12
    // degrees, which is where "Land" begins.
    static const auto clip = shared(
        pose(1 / 6.0f, false, {{0, 0}, {0.08f, 0.42f, ease::out_quad}, {1 / 6.0f, 0, ease::in_quad}},
             {{0, -0.14f}, {0.05f, 0.2f}, {0.12f, 0.1f}, {1 / 6.0f, -0.2f}}, flap, {{0, 0}, {0.08f, 10}}));
    return clip;
}

std::shared_ptr<const Clip> land() {
    static const auto clip = shared(
        pose(0.26f, false, rest, {{0, -0.2f}, {0.11f, 0.07f}, {0.26f, 0}}, {{0, 12}, {0.1f, 0}}, rest));
    return clip;
}

std::shared_ptr<const Clip> call() {
    const std::vector<Key> flap{{0, 0},      {0.15f, 55}, {0.27f, 18}, {0.4f, 58},
                                {0.53f, 18}, {0.66f, 50}, {0.95f, 0}};
    static const auto clip = shared(pose(
        0.95f, false, {{0, 0}, {0.15f, 0.12f}, {0.28f, 0}, {0.42f, 0.1f}, {0.55f, 0}},
        {{0, 0}, {0.06f, -0.1f}, {0.17f, 0.15f}, {0.3f, -0.08f}, {0.43f, 0.12f}, {0.58f, -0.06f}, {0.95f, 0}},
        flap, {{0, 0}, {0.2f, 14}, {0.4f, -14}, {0.6f, 14}, {0.95f, 0}}));
    return clip;
}

std::shared_ptr<const Clip> cheer() {
    const std::vector<Key> flap{{0, 0}, {0.1f, 75}, {0.2f, 30}, {0.3f, 60}, {0.42f, 0}};
    static const auto clip =
        shared(pose(0.42f, false, {{0, 0}, {0.14f, 0.26f, ease::out_quad}, {0.28f, 0, ease::in_quad}},
                    {{0, -0.12f}, {0.1f, 0.14f}, {0.28f, -0.16f}, {0.36f, 0.05f}, {0.42f, 0}}, flap, rest));
    return clip;
}

std::shared_ptr<const Clip> startled() {
    const std::vector<Key> up{{0, 0}, {0.2f, 20}, {0.28f, 110}, {0.38f, 85}, {0.5f, 100}};
    // Two hops, with the arms flung up only for the second; they end raised, at 100 degrees.
    static const auto clip =
        shared(pose(0.5f, false,
                    {{0, 0},
                     {0.08f, 0.3f, ease::out_quad},
                     {1 / 6.0f, 0, ease::in_quad},
                     {0.3f, 0.34f, ease::out_quad},
                     {0.44f, 0, ease::in_quad}},
                    {{0, 0}, {1 / 6.0f, -0.2f}, {0.27f, 0.22f}, {0.44f, -0.18f}, {0.5f, 0}}, up, rest));
    return clip;
}

void add_clips(Object& owner) {
    Animator& animator = owner.add<Animator>();
    animator.state("Idle", idle())
        .state("Jump", jump())
        .state("Land", land())
        .state("Call", call())
        .state("Cheer", cheer())
        .state("Die", startled());
    for (const char* name : {"Die", "Jump", "Call", "Cheer"}) animator.on_trigger(name, name);
    animator.at_end("Jump", "Land");
    // "Die" has no state after it: a lost follower is destroyed after 0.5 s, the length of that
    // clip.
    for (const char* name : {"Land", "Call", "Cheer"}) animator.at_end(name, "Idle");
    animator.start_in("Idle");
}

void add_arm(Object& body, const char* name, const Animal& animal, float side) {
    Object& shoulder = Object::make(name, body);
    shoulder.transform().set_local_position(animal.arm_at * vec3(side, 1, 1));
    // A side of -1 mirrors the arm, so one model and one set of keys serve both sides.
    shoulder.transform().set_local_scale({side, 1, 1});
    Model::make("Arm", animal.arm, &shoulder).rim = 0;
}

}  // namespace

void add_figure(Object& owner, const Animal& animal) {
    Object& grown = Object::make("Size", owner);
    // The size sits on an object of its own, since `stretch` overwrites the scale of "Figure".
    grown.transform().set_local_scale(animal.size);
    Object& body = Object::make("Figure", grown);
    Model& trunk = Model::make("Body", animal.body, &body);
    trunk.rim = 0;
    trunk.shadow = 0.8f;
    Model& head = Model::make("Head", animal.head, &body, animal.head_at);
    head.rim = 0;
    add_arm(body, "Left", animal, -1);
    add_arm(body, "Right", animal, 1);
    Object& rear = Object::make("Tail", body);
    rear.transform().set_local_position(animal.tail_at);
    // The pivot above exists even without a tail model, so the clips' path still leads to an
    // object.
    if (animal.tail) Model::make("Tail", animal.tail, &rear).rim = 0;
    owner.add<Gaze>([&](Gaze& gaze) {
        gaze.head = head.object();
        gaze.highest = animal.looks_up;
    });
    add_clips(owner);
}

void Gaze::on_late_frame() {
    constexpr float farthest = 65, lowest = 10, pace = 9;
    vec2 wanted(0);
    if (target) {
        const vec3 way = object().transform().to_local(target->transform().position()) - vec3(0, 0.3f, 0);
        const float aside = glm::degrees(std::atan2(way.x, way.z));
        // Between 65 and 150 degrees the head stays at its limit; for something farther behind it
        // faces straight on.
        if (std::abs(aside) < 150) wanted.y = glm::clamp(aside, -farthest, farthest);
        // The nearer, the steeper: with `highest` at 42, a distance of 1 gives 42 degrees, 5 gives
        // 26, and 9 or more gives 10. `highest` must not be less than `lowest`.
        wanted.x = glm::clamp(highest + 4 - 4 * glm::length(way), lowest, highest);
    }
    // At 60 frames a second this covers 0.15 of what is left each time. The limit of 1 keeps a
    // frame longer than 1/9 s from overshooting.
    turn_ += (wanted - turn_) * std::min(pace * Time::step(), 1.0f);
    head->transform().set_local_degrees({-turn_.x, turn_.y, 0});
}

}  // namespace vt::follow
