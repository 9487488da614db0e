/*
 * Builds a jointed figure and moves it by poses. dressed turns an Outfit into one mesh per body
 * part, and add_figure hangs these on a tree of objects: chest and legs on the hips, head and arms
 * on the chest, each lower limb on its upper one. A Pose holds angles for those joints; stride
 * computes one for walking or running, and posed wraps such a function in a Clip. Each frame of
 * the clip ends in Figure::show, which blends from the former pose and writes the angles to the
 * joints.
 */
#include "games/common/figure.h"

#include <algorithm>
#include <cmath>

#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "engine/scene/time.h"

namespace vt {
namespace {

using namespace solids;

// The meshes, the joints in add_figure and the foot height in stride all rest on these lengths, so
// they have to change together.
constexpr float thigh = 0.25f, shin = 0.3f;  // down to the sole
constexpr float hip_height = thigh + shin;
constexpr float upper_arm = 0.19f;
constexpr vec3 chest_at{0, 0.05f, 0};  // above the hips
constexpr vec3 shoulder{0.205f, 0.31f, 0};
constexpr vec3 hand{0, -0.18f, 0};  // below the elbow
constexpr vec3 neck{0, 0.37f, 0};
constexpr vec3 hip{0.1f, 0, 0};
constexpr float head_middle = 0.27f;  // above the neck
constexpr vec3 chest_middle{0, 0.18f, 0};

constexpr Color ink = Color::hex(0x1d2140);

MeshPtr with_line(const Solid& solid) {
    return outlined(*solid.mesh(), 0.017f, ink);
}

// Share 0 gives the first limb and 1 the second.
Pose::Limb mix(const Pose::Limb& from, const Pose::Limb& to, float share) {
    return {glm::mix(from.forward, to.forward, share), glm::mix(from.out, to.out, share),
            glm::mix(from.bent, to.bent, share)};
}

/// How far below the hips a leg ends while the body leans forwards.
float reach(const Pose::Limb& leg, float lean) {
    // The shin's angle is the thigh's less the bend of the knee, and the cosines give the upright
    // part of each. A straight leg without lean reaches 0.55; bending the knee by 90 degrees
    // leaves 0.25.
    const float upper = glm::radians(leg.forward - lean), lower = glm::radians(leg.forward - leg.bent - lean);
    return thigh * std::cos(upper) + shin * std::cos(lower);
}

/// The same turn, as near to another one as full circles allow.
vec3 nearest_turn(vec3 turn, vec3 to) {
    // Takes off whole circles for each axis: 350 towards 10 becomes -10, which leaves 20 degrees
    // to blend instead of 340.
    return turn - 360.0f * glm::round((turn - to) / 360.0f);
}

Solid head_of(const Outfit& outfit) {
    const Solid face = ball(0.25f, 2).scaled({1, 0.98f, 0.96f}).coloured(outfit.skin);
    const Solid ear = ball(0.055f, 1).scaled({0.6f, 1, 1}).coloured(outfit.skin);
    const Solid eye = ball(0.034f, 1).scaled({0.8f, 1.35f, 0.5f}).coloured(ink).glossy(1);
    // Hair lies over all but the face.
    const Solid hair = ball(0.27f, 2)
                           .warped([](vec3 p) {
                               // Goes from 0 at the back to 1 towards the front and below. There
                               // the hair shrinks by a fifth, from 0.27 to 0.216, and the face's
                               // larger ball comes through.
                               const float face_side = glm::smoothstep(0.02f, 0.14f, p.z - p.y * 0.7f);
                               return p * (1 - 0.2f * face_side);
                           })
                           .at({0, 0.025f, -0.015f})
                           .coloured(outfit.hair);
    return face + hair + ear.at({0.25f, -0.02f, 0.01f}) + ear.at({-0.25f, -0.02f, 0.01f}) +
           eye.at({0.085f, -0.005f, 0.232f}) + eye.at({-0.085f, -0.005f, 0.232f}) + outfit.on_head;
}

Solid shoe(Color colour) {
    const Color tread = Color::lerp(colour, ink, 0.5f);
    const Solid sole = box({0.135f, 0.04f, 0.27f}, 0.015f).coloured(Color::hex(0xf4f0e6));
    const Solid under = box({0.11f, 0.03f, 0.08f}, 0.01f).coloured(tread);
    return (sole + under.at({0, -0.014f, 0.07f}) + under.at({0, -0.014f, -0.07f}))
               .at({0, 0.02f - shin, 0.045f}) +
           box({0.125f, 0.1f, 0.25f}, 0.045f).at({0, 0.085f - shin, 0.045f}).coloured(colour);
}

/// A part of a limb that hangs from its joint.
Solid hanging(float length, float radius, Color colour) {
    return capsule(radius, length + 2 * radius, 10).at({0, -length / 2, 0}).coloured(colour);
}

}  // namespace

// Each mesh is laid out around its own joint, as add_figure puts its origin there: the head is
// raised above the neck, and limbs hang down from zero. Arms and legs get one mesh for both sides.
FigureMeshes dressed(const Outfit& outfit) {
    const Solid trunk =
        lathe({{0.14f, 0}, {0.165f, 0.05f}, {0.175f, 0.18f}, {0.16f, 0.3f}, {0.09f, 0.38f}}, 14)
            .scaled({1.12f, 1, 0.85f})
            .coloured(outfit.top);
    return {
        .hips = with_line(ball(0.155f, 2).scaled({1.15f, 0.75f, 0.9f}).coloured(outfit.trousers)),
        .chest = with_line(trunk + outfit.on_chest.at(chest_middle)),
        .head = with_line(head_of(outfit).at({0, head_middle, 0})),
        .upper_arm = with_line(hanging(upper_arm, 0.062f, outfit.top)),
        .forearm =
            with_line(hanging(0.13f, 0.048f, outfit.skin) + ball(0.064f, 1).at(hand).coloured(outfit.skin)),
        .thigh = with_line(hanging(thigh, 0.078f, outfit.trousers)),
        .shin = with_line(hanging(shin - 0.12f, 0.056f, outfit.skin) + shoe(outfit.shoes)),
    };
}

// Blends angles as plain numbers without regard to full circles; show brings the turn close
// beforehand.
Pose mix(const Pose& from, const Pose& to, float share) {
    Pose mixed{glm::mix(from.place, to.place, share), glm::mix(from.turn, to.turn, share),
               glm::mix(from.chest, to.chest, share), glm::mix(from.head, to.head, share)};
    for (std::size_t side = 0; side < 2; ++side) {
        mixed.arms[side] = mix(from.arms[side], to.arms[side], share);
        mixed.legs[side] = mix(from.legs[side], to.legs[side], share);
    }
    return mixed;
}

// One share from 0 to 1 is a full cycle of two steps, and both ends give the same pose, so it can
// loop. The effort widens the swing: the thigh goes from -18 to 18 degrees at 0 and from -44 to 60
// at 1.
Pose stride(float share, float effort) {
    const float angle = share * 6.2831853f;
    Pose pose;
    pose.turn.x = 14 * effort * effort;
    for (std::size_t side = 0; side < 2; ++side) {
        // The right side runs half a cycle behind the left.
        const float phase = side == 0 ? angle : angle + 3.1415927f;
        const float swing = std::sin(phase);
        const float lifted = std::max(std::cos(phase + 0.35f), 0.0f);  // while the leg comes forwards
        pose.legs[side] = {8 * effort + (18 + 34 * effort) * swing, 0, 6 + 8 * effort + 95 * effort * lifted};
        // The minus sign swings each arm against the leg of its own side.
        pose.arms[side] = {-(14 + 44 * effort) * swing, 5 + 5 * effort, 10 + 80 * effort * effort};
    }
    pose.chest.y = 12 * effort * std::sin(angle);
    // The head hangs on the chest and the chest on the hips, so taking their angles back keeps the
    // face looking ahead.
    pose.head.y = -pose.chest.y;
    pose.head.x = -pose.turn.x;
    // The lower foot is on the ground, but for a moment between two steps of a run.
    pose.place.y = std::max(reach(pose.legs[0], pose.turn.x), reach(pose.legs[1], pose.turn.x)) - hip_height +
                   0.07f * effort * effort * std::abs(std::sin(angle));
    return pose;
}

// The share runs evenly from 0 to 1 over the seconds. A share of exactly 0 tells show that a pose
// begins and has to be blended in. The object that the clip plays on needs a Figure.
std::shared_ptr<const Clip> posed(float seconds, std::function<Pose(float share)> pose, bool loops) {
    const auto apply = [pose = std::move(pose)](Object& figure, float share) {
        figure.need<Figure>().show(pose(share), share == 0);
    };
    return std::make_shared<const Clip>(
        Clip(seconds, loops).value({{0, 0}, {seconds, 1, ease::linear}}, apply));
}

void Figure::show(const Pose& pose, bool fresh) {
    constexpr float soft_seconds = 0.12f;
    if (fresh) {
        before_ = shown_;
        // The old turn is brought within half a circle of the new one, or the blend would spin the
        // figure around.
        before_.turn = nearest_turn(shown_.turn, pose.turn);
        // At 1 the blend below still gives the former pose, so a new clip begins without a jump.
        // It falls to 0 within 0.12 s: after 0.06 s both poses count half.
        softness_ = 1;
    } else {
        softness_ = std::max(softness_ - Time::step() / soft_seconds, 0.0f);
    }
    shown_ = mix(pose, before_, ease::in_out_sine(softness_));

    // The pose's place is an offset from standing height, so a pose of zeros stands upright.
    hips_->transform().set_local_position(vec3(0, hip_height, 0) + shown_.place);
    hips_->transform().set_local_degrees(shown_.turn);
    chest_->transform().set_local_degrees(shown_.chest);
    head_->transform().set_local_degrees(shown_.head);
    for (std::size_t side = 0; side < 2; ++side) {
        // Mirrors the sideways angle, so that a positive out spreads the limbs away from the body
        // on either side.
        const float out = side == 0 ? -1 : 1;
        const auto& [arm, leg] = std::pair(shown_.arms[side], shown_.legs[side]);
        arms_[side].upper->transform().set_local_degrees({-arm.forward, 0, out * arm.out});
        arms_[side].lower->transform().set_local_degrees({-arm.bent, 0, 0});
        legs_[side].upper->transform().set_local_degrees({-leg.forward, 0, out * leg.out});
        // Knees bend backwards and elbows forwards, hence the opposite signs.
        legs_[side].lower->transform().set_local_degrees({leg.bent, 0, 0});
    }
}

// Parents are made before their children, since a part's place is relative to the one above. Index
// 0 is the left side, with x mirrored; index 1 is the right.
Object& add_figure(Object& parent, const FigureMeshes& meshes) {
    const auto part = [](const char* name, const MeshPtr& mesh, Object& above, vec3 place) -> Object& {
        Model& model = Model::make(name, mesh, &above, place);
        model.rim = 0;
        return model.object();
    };
    const vec3 other_side(-1, 1, 1);
    Object& object = Object::make("Figure", parent);
    Figure& figure = object.add<Figure>();
    Object& hips = part("Hips", meshes.hips, object, {0, hip_height, 0});
    Object& chest = part("Chest", meshes.chest, hips, chest_at);
    hips.need<Model>().shadow = 1;
    figure.hips_ = hips;
    figure.chest_ = chest;
    figure.head_ = part("Head", meshes.head, chest, neck);
    for (std::size_t side = 0; side < 2; ++side) {
        const vec3 mirror = side == 0 ? other_side : vec3(1);
        Object& arm = part(side == 0 ? "LeftArm" : "RightArm", meshes.upper_arm, chest, shoulder * mirror);
        Object& leg = part(side == 0 ? "LeftLeg" : "RightLeg", meshes.thigh, hips, hip * mirror);
        figure.arms_[side] = {arm, part("Forearm", meshes.forearm, arm, {0, -upper_arm, 0})};
        figure.legs_[side] = {leg, part("Shin", meshes.shin, leg, {0, -thigh, 0})};
    }
    // An empty object at the end of the right forearm that follows the arm. It needs arms_ to be
    // filled first.
    figure.hand_ = Object::make("Hand", *figure.arms_[1].lower);
    figure.hand_->transform().set_local_position(hand);
    return object;
}

}  // namespace vt
