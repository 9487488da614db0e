/*
 * Turns finger strokes into cuts. In each frame the fingers come first: a press or a move places
 * the blade and sends rays along the finger's path, and balls or bombs they hit are told so. Then
 * the blade's place joins a short queue, and the finger's point is kept for the next frame. The
 * edge's collider is a second way to cut, through on_trigger_enter. Both ways take the kind of cut
 * from the stroke direction that the queue gives.
 */
#include "games/action/ball_slicing/slicer.h"

#include "engine/draw/camera.h"
#include "engine/physics/contact.h"
#include "engine/physics/physics3.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/action/ball_slicing/ball.h"
#include "games/action/ball_slicing/bomb.h"
#include "games/action/ball_slicing/rules.h"
#include "games/action/ball_slicing/state.h"
#include "hub/game.h"

namespace vt::ball_slicing {
namespace {

constexpr std::size_t maxQueueSize = 6;
constexpr float minimumSliceDistanceForAudio = 10;
constexpr float minimumTimeBetweenSwipes = 0.25f;
constexpr float ray_length = 100;
constexpr float cluster_radius = 4;
// Rays and overlaps see this one layer, so nothing on another layer can shield a ball.
const Seen sliceableObjects{.layers = layers::mask(sliceable_layer)};

}  // namespace

void BallSlicingTarvTouchSlicer::on_created() {
    swordSwipeCounter = minimumTimeBetweenSwipes;
    sliceColliderParent = object().child(0);
    sliceColliderParent->set_active(false);
}

void BallSlicingTarvTouchSlicer::on_frame() {
    for (const Pointer& finger : Input::touches()) follow(finger);
    // At most six places stay. Fingers move the blade before this frame's place is added, so the
    // front of a full queue is six frames old when a cut asks for the direction.
    if (positionQueue.size() >= maxQueueSize) positionQueue.pop_front();
    positionQueue.push_back(transform().position());
    newVec = Camera::main()->to_world(fingerPos);
}

void BallSlicingTarvTouchSlicer::follow(const Pointer& finger) {
    if (finger.pressed) {
        // Where the last stroke ended, the blade would cut what passes there.
        newVec = Camera::main()->to_world(finger.press_position);
        GrabSlicingDevice(finger.press_position, finger.press_position);
    }
    if (finger.position != finger.previous) {
        GrabSlicingDevice(finger.previous, finger.position);
        play_slash();
    }
    // Comes last, so that the movement in a finger's final frame still cuts.
    if (finger.released) ReleaseSlicingDevice();
}

void BallSlicingTarvTouchSlicer::GrabSlicingDevice(vec2 from, vec2 to) {
    fingerPos = to;
    transform().set_position({newVec.x, newVec.y, 0});
    delay("ActivateColliderAfterDelay", 0.0125f, [this] { sliceColliderParent->set_active(true); });
    // A quick finger would leap over balls from one frame to the next.
    constexpr float step = 2;
    const Camera& camera = *Camera::main();
    // A distance of 7 gives 3 + 1 = 4 rays, 1.75 apart; a press, with distance 0, still gives one.
    // Counting starts at 1 because the point at the start was tested when the finger got there.
    const int steps = static_cast<int>(glm::distance(camera.to_world(from), camera.to_world(to)) / step) + 1;
    for (int i = 1; i <= steps && active(); ++i)
        CheckForRaycastHit(glm::mix(from, to, static_cast<float>(i) / static_cast<float>(steps)));
}

void BallSlicingTarvTouchSlicer::ReleaseSlicingDevice() {
    // After a short tap the edge's activation may still be pending; left alone, it would switch
    // the edge on with no finger down.
    cancel_all();
    sliceColliderParent->set_active(false);
}

void BallSlicingTarvTouchSlicer::CheckForRaycastHit(vec2 screen) {
    const Ray ray = Camera::main()->ray(screen);
    const Hit hit = Physics3::ray(ray.origin, ray.direction, ray_length, sliceableObjects);
    if (!hit) return;
    Object& object = hit.object();
    if (object.tag() == BallSlicingTags::ballTag) {
        // Place and cut are taken before CutBall, so nothing it does to the ball can change them,
        // and the neighbours get the same cut.
        const vec3 place = object.transform().position();
        const int cut = SpawnProperBallDebris();
        object.need<BallSlicingDestroyBall>().CutBall(cut);
        CheckSwipeOverlap(place, cut);
    } else if (auto* bomb = object.get<BallSlicingDestroyBomb>()) {
        bomb->GameOverBombDestroy();
    }
}

// Cuts the balls near the one that was hit, without searching further around each of them. Bombs
// share the layer, so the tag check is what keeps them from going off here.
void BallSlicingTarvTouchSlicer::CheckSwipeOverlap(vec3 place, int cut) {
    std::vector<Collider3*> overlapList;
    Physics3::in_ball(place, cluster_radius, overlapList, sliceableObjects);
    for (const Collider3* each : overlapList)
        if (each->object().tag() == BallSlicingTags::ballTag)
            each->need<BallSlicingDestroyBall>().CutBall(cut);
}

void BallSlicingTarvTouchSlicer::on_trigger_enter(const Contact& contact) {
    if (contact.other.tag() == BallSlicingTags::ballTag)
        contact.other.need<BallSlicingDestroyBall>().CutBall(SpawnProperBallDebris());
    else if (contact.other.tag() == BallSlicingTags::bombTag)
        contact.other.need<BallSlicingDestroyBomb>().GameOverBombDestroy();
}

void BallSlicingTarvTouchSlicer::play_slash() {
    // Runs down only while a finger moves: at 60 frames a second, 0.25 takes about 15 frames of
    // movement.
    swordSwipeCounter -= Time::step();
    if (GetDistanceOfSliceGesture() <= minimumSliceDistanceForAudio || swordSwipeCounter > 0) return;
    constexpr const char* swordSlashSounds[] = {"BallSlicingSlash0", "BallSlicingSlash1",
                                                "BallSlicingSlash2"};
    hub::play(Random::pick(swordSlashSounds));
    swordSwipeCounter = minimumTimeBetweenSwipes;
}

vec3 BallSlicingTarvTouchSlicer::GetSlicerDirection() const {
    return positionQueue.empty() ? vec3(0) : transform().position() - positionQueue.front();
}

int BallSlicingTarvTouchSlicer::SpawnProperBallDebris() const {
    return cut_kind(stroke_angle(GetSlicerDirection()));
}

}  // namespace vt::ball_slicing
