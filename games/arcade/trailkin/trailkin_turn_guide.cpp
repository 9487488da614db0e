/*
 * Leads the player through a turn with a ring, a swiping hand and the mother's calls. begin()
 * takes both controllers and shows the ring; from then on on_frame() keeps it on the first of the
 * young, watches for moves and times hand and calls. end() lets go of young_, which is what makes
 * on_frame() idle. The ring and the hand's two ends come from on_created(), so that has to run
 * before begin().
 */
#include "games/arcade/trailkin/trailkin_turn_guide.h"

#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "engine/scene/time.h"

namespace vt::trailkin {
namespace {

// Seconds: the hand's wait in the first turn and in later ones, then the silence before another
// call.
constexpr float until_hand = 0.9f, until_helped = 8, until_called_again = 6;

MeshPtr ring_mesh() {
    static const MeshPtr mesh = [] {
        const Solid band =
            solids::ring(0.5f, 0.09f, 28, 6).scaled({1, 0.5f, 1}).coloured(Color::hex(0xfffbe0));
        return outlined(*band.glowing(1).mesh(), 0.03f, Color::hex(0x2c3a52));
    }();
    return mesh;
}

}  // namespace

void TurnGuide::on_created() {
    Model& ring = Model::make("TurnRing", ring_mesh(), &object());
    ring.rim = 0;
    ring_ = ring.object();
    ring_->set_active(false);
    start_ = Object::make("HandStart", object());
    goal_ = Object::make("HandGoal", object());
}

void TurnGuide::begin(TK_LeaderController& mother, TK_FlockController& young, bool first_turn) {
    mother_ = mother;
    young_ = young;
    first_turn_ = first_turn;
    begun_ = false;
    last_ = young.Position();
    ring_->set_active(true);
    call();
}

void TurnGuide::end() {
    // The ring is missing until on_created() has run, and end() may come before that.
    if (ring_) ring_->set_active(false);
    hand_.end();
    young_ = nullptr;
}

// Needs at least one follower: begin() comes here directly, without the check that on_frame()
// makes.
void TurnGuide::call() {
    called_ = Time::now();
    mother_->call(young_->Followers().front()->transform().position());
    float after = 0.12f;
    // Raised before it is passed on, so the young answer one after another, at 0.19, 0.26, 0.33
    // seconds.
    for (const auto& each : young_->Followers()) each->answer(after += 0.07f);
}

void TurnGuide::on_frame() {
    if (!young_ || young_->Followers().empty()) return;
    // A move restarts the wait for the next call. It also interrupts the hand, which in later
    // turns isn't wanted again once the young have begun.
    const bool moved = young_->Position() != last_;
    if (moved) {
        last_ = young_->Position();
        begun_ = true;
        called_ = Time::now();
    }
    ring_->transform().set_position(young_->Followers().front()->transform().position() + vec3(0, 0.05f, 0));
    // Breathes between 0.93 and 1.07, about once in 0.9 seconds.
    ring_->transform().set_local_scale(1 + 0.07f * static_cast<float>(std::sin(Time::now() * 7)));
    // The first step is no secret: to where their mother stood.
    if (hand_.is_due(!moved && (first_turn_ || !begun_), first_turn_ ? until_hand : until_helped))
        show_swipe();
    if (Time::now() - called_ > until_called_again) call();
}

void TurnGuide::show_swipe() {
    // For a way of {0, 1} the side is {1, 0}: the hand keeps 1.5 cells to that side and swipes
    // from 0.4 behind the young to 1.9 ahead.
    const Cell way = mother_->GetNextPosition() - young_->Position();
    // Beside the way, so that the hand covers none of the young.
    const vec3 beside =
        young_->Followers().front()->transform().position() +
        1.5f * TK_EnvironmentUnitToRealWorldConverter::ConvertBoardToRealWorldPos({way.y, -way.x});
    const vec3 along = TK_EnvironmentUnitToRealWorldConverter::ConvertBoardToRealWorldPos(way);
    start_->transform().set_position(beside - 0.4f * along);
    goal_->transform().set_position(beside + 1.9f * along);
    hand_ = show_hand(*canvas, Gesture::swipe, *start_, *goal_);
}

}  // namespace vt::trailkin
