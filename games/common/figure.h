#pragma once

#include <array>
#include <functional>
#include <memory>

#include "engine/model/model.h"
#include "engine/model/solid.h"
#include "engine/motion/clip.h"

/// A small person with joints, 1.6 units high, that walks, runs and does whatever else its poses say. It
/// stands on its object and looks along z:
///
///     static const FigureMeshes ann = dressed({.top = Color::hex(0xffc23d)});
///     Object& figure = add_figure(walker, ann);
///     figure.add<Animator>()
///         .state("Stand", posed(2, [](float) { return Pose(); }, true))
///         .state("Walk", posed(0.9f, [](float share) { return stride(share, 0.4f); }, true))
///         .start_in("Stand");
///
/// From one clip to the next it moves softly, so that any pose may follow any other.
namespace vt {

/// How it holds itself, in degrees; upright with hanging arms where nothing is said.
struct Pose {
    struct Limb {
        float forward = 0;
        float out = 0;   // away from the body
        float bent = 0;  // at the elbow or the knee
    };

    vec3 place{0};  // of the hips, against where they are when it stands
    vec3 turn{0};   // of all of it about the hips; x leans it forwards
    vec3 chest{0};
    vec3 head{0};
    std::array<Limb, 2> arms;  // the left one, then the right one
    std::array<Limb, 2> legs;
};
Pose mix(const Pose& from, const Pose& to, float share);

/// Two steps, for a share from 0 to 1. An effort of 0.4 strolls, 1 runs.
Pose stride(float share, float effort);

/// A clip of poses, by the share of it that has passed.
std::shared_ptr<const Clip> posed(float seconds, std::function<Pose(float share)> pose, bool loops = false);

/// What it wears. The solids stand around the middle of the head and of the chest.
struct Outfit {
    Color skin = Color::hex(0xffd9b8);
    Color hair = Color::hex(0x4a3020);
    Color top = Color::hex(0x4f9de8);
    Color trousers = Color::hex(0x3a4470);
    Color shoes = Color::hex(0xe4572e);
    Solid on_head;
    Solid on_chest;
};
struct FigureMeshes {
    MeshPtr hips, chest, head, upper_arm, forearm, thigh, shin;
};
/// Takes some milliseconds: do it once a process.
FigureMeshes dressed(const Outfit& outfit);

/// Moves its joints.
class Figure : public Component {
  public:
    /// `fresh` begins another movement, into which it goes softly.
    void show(const Pose& pose, bool fresh);
    /// What else it wears or carries hangs here.
    Object& chest() const { return *chest_; }
    Object& right_hand() const { return *hand_; }

  private:
    friend Object& add_figure(Object& parent, const FigureMeshes& meshes);
    struct Joints {
        Ref<Object> upper, lower;
    };

    Ref<Object> hips_, chest_, head_, hand_;
    std::array<Joints, 2> arms_, legs_;
    Pose shown_, before_;  // now, and when this movement began
    float softness_ = 0;   // how much of that is left: 1 to 0
};

/// A new object below the parent that shows the figure.
Object& add_figure(Object& parent, const FigureMeshes& meshes);

}  // namespace vt
