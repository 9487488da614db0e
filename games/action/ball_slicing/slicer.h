#pragma once

#include <deque>

#include "engine/input/input.h"
#include "engine/scene/layers.h"
#include "games/common/singleton_component.h"

namespace vt::ball_slicing {

/// The layer of all that can be cut.
inline constexpr int sliceable_layer = layers::first_free;

/// The blade: goes where fingers go, a frame behind them, and cuts what lies on their way. Its first child is
/// the edge, which shows and cuts during a stroke.
class BallSlicingTarvTouchSlicer : public SingletonComponent<BallSlicingTarvTouchSlicer> {
  public:
    /// The last frames' stroke.
    vec3 GetSlicerDirection() const;
    float GetDistanceOfSliceGesture() const { return glm::length(GetSlicerDirection()); }

    void on_created() override;
    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void follow(const Pointer& finger);
    void GrabSlicingDevice(vec2 from, vec2 to);
    void ReleaseSlicingDevice();
    void CheckForRaycastHit(vec2 screen);
    void CheckSwipeOverlap(vec3 place, int cut);
    void play_slash();
    int SpawnProperBallDebris() const;

    std::deque<vec3> positionQueue;  // the oldest first
    vec2 fingerPos{0};
    vec3 newVec{0};
    float swordSwipeCounter = 0;  // seconds until a slash may sound
    Ref<Object> sliceColliderParent;
};

}  // namespace vt::ball_slicing
