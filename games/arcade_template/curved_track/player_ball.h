#pragma once

#include <vector>

#include "engine/draw/line.h"
#include "engine/model/model.h"
#include "engine/physics/body3.h"
#include "games/arcade_template/curved_track/effects.h"

namespace vt::curved_track {

/// The ball that the player steers. Its child 0 is the trail, child 1 the body that spins; the shell with the
/// sign of its colour does not.
class Wendrow_PlayerBallController : public Component {
  public:
    Ref<Burst> scoreEffect, collisionEffect;

    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_fixed_step() override;
    void on_contact_enter(const Contact& contact) override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    // Steering.
    void follow_finger();
    float sideways();

    // What it meets.
    void collect(Object& ball);
    void pass_gate(int colour);
    void end_at(Object& ball);
    void wear(int colour);
    void createCollisionEffect();
    void CreateScoreEffect(vec3 position);

    // The hop over a gate, which lifts it by 15 and takes it 50 units ahead.
    float hop_time() const;
    float hop_height(float share) const;
    void land();
    void touch_down();

    Ref<Body3> rigiBody;
    Ref<Object> body;
    std::vector<Ref<Trail>> trailRender;
    float speed = 0;
    float velocity = 0;          // ahead, as it is imposed now
    float limitDistance = 0;     // to the left; 0 until the first landing
    float coordinatesScore = 0;  // how far along the track the last ball was collected
    bool first = true;           // it has not landed yet
    bool start = false;          // it can be steered
    bool collision = true;       // gates count: not during a hop
    bool die = false;

    int finger_ = -1;  // the one that steers
    bool seen_press_ = false;
    float prevPoint = 0;     // how far to the right it was, in pixels
    float screenTravel = 0;  // since the last fixed step

    float hopped_ = -1;  // seconds since the hop began; below 0: none
    float y0_ = 0;       // the height from which it hops
};

/// The ball of that number in the shop, and how it stands there.
Object& make_player(int number);
Object& make_portrait(int number);

}  // namespace vt::curved_track
