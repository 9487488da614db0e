#include "games/arcade/trailkin/trailkin_turn_guide.h"

#include "engine/model/model.h"
#include "engine/model/outline.h"
#include "engine/model/solids.h"
#include "engine/scene/time.h"
#include "games/common/gesture.h"

namespace vt::trailkin {
namespace {

constexpr double until_hand = 0.9, until_helped = 8, until_called_again = 6;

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
}

void TurnGuide::begin(TK_LeaderController& mother, TK_FlockController& young, bool first_turn) {
    mother_ = mother;
    young_ = young;
    first_turn_ = first_turn;
    begun_ = false;
    last_ = young.Position();
    still_since_ = Time::now();
    ring_->set_active(true);
    call();
}

void TurnGuide::end() {
    if (ring_) ring_->set_active(false);
    hide_swipe();
    young_ = nullptr;
}

void TurnGuide::call() {
    called_ = Time::now();
    mother_->call(young_->Followers().front()->transform().position());
    float after = 0.12f;
    for (const auto& each : young_->Followers()) each->answer(after += 0.07f);
}

void TurnGuide::on_frame() {
    if (!young_ || young_->Followers().empty()) return;
    if (young_->Position() != last_) {
        last_ = young_->Position();
        begun_ = true;
        still_since_ = Time::now();
        called_ = Time::now();
        hide_swipe();
    }
    ring_->transform().set_position(young_->Followers().front()->transform().position() + vec3(0, 0.05f, 0));
    ring_->transform().set_local_scale(1 + 0.07f * static_cast<float>(std::sin(Time::now() * 7)));
    const bool needs_hand =
        first_turn_ || !begun_;  // the first step is no secret: to where their mother stood
    if (needs_hand && !hand_ && Time::now() - still_since_ > (first_turn_ ? until_hand : until_helped))
        show_swipe();
    if (Time::now() - called_ > until_called_again) call();
}

void TurnGuide::show_swipe() {
    const Cell way = mother_->GetNextPosition() - young_->Position();
    // Beside the way, so that the hand covers none of the young.
    const vec3 beside =
        young_->Followers().front()->transform().position() +
        1.5f * TK_EnvironmentUnitToRealWorldConverter::ConvertBoardToRealWorldPos({way.y, -way.x});
    const vec3 along = TK_EnvironmentUnitToRealWorldConverter::ConvertBoardToRealWorldPos(way);
    const auto add_end = [&](Ref<Object>& end, vec3 place) {
        end = Object::make("HandEnd", object());
        end->transform().set_position(place);
    };
    add_end(start_, beside - 0.4f * along);
    add_end(goal_, beside + 1.9f * along);
    hand_ = show_hand(*canvas, Gesture::swipe, *start_, *goal_);
}

void TurnGuide::hide_swipe() {
    for (Ref<Object>* part : {&hand_, &start_, &goal_}) {
        if (*part) destroy(**part);
        *part = nullptr;
    }
}

}  // namespace vt::trailkin
