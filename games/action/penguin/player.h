#pragma once

#include <string>

#include "engine/draw/particles.h"
#include "engine/motion/animator.h"
#include "engine/physics/collider2.h"
#include "engine/sound/sound_source.h"

namespace vt::penguin {

/// The penguin. Once the run has begun it never stops; the player jumps, slides and throws.
class PA_PlayerController : public Component {
  public:
    float speed = 0.07f;  // units a fixed step
    float jumpForce = 391;
    float gravityJump = 1.2f;  // while a jump is held
    float gravitySlide = 5;
    float throwForce = 300;
    Ref<Object> JetPack;
    float jetPackForce = 50;
    Ref<Particles> JetPackFire;
    Ref<SoundSource> JetPackSound;
    Ref<Object> throwPoint, smokePoint;
    Ref<Object> Magnet;  // its field
    float magnetTimer = 10;
    Ref<BoxCollider2> boxColl1, boxColl2;  // the standing body: a sliding one is lower
    Ref<Object> checkGround;
    bool play = false;
    bool die = false;
    bool isGrounded = true;
    bool isUsingJetPack = false;
    bool isJumpHold = false;
    bool isCannonFiring = false;
    bool isBoost = false;

    void Play();
    void Jump();
    void JumpOff();
    void Attack();
    void Slide(bool slide);
    void CannonFire();
    void Dead();
    /// Stops it and pushes it for one step.
    void throw_by(vec2 force);

    void on_created() override;
    void on_started() override;
    void on_frame() override;
    void on_fixed_step() override;
    void on_trigger_enter(const Contact& contact) override;
    void on_contact_enter(const Contact& contact) override;
    void on_contact_stay(const Contact& contact) override;

  private:
    void read_keys();
    void run_on();
    void probe_ground();
    void die_when_stuck();
    void pick_up(Object& thing);
    void wear_jetpack(bool worn);
    void show_flame(bool strong);
    Sequence CreateSmoke(float time);
    void WaitAndDisableMagnet(float time);

    Ref<Animator> anim;
    Ref<Body2> rig;
    float gravityNormal = 1;
    float timeStuck = 0.1f;
    vec2 slope_{0, 1};  // the normal of the ground below it
    int leaving_ = 0;   // fixed steps until it is off the ground from which it was thrown
};

/// What the buttons on the screen do.
class PA_UI_Controller : public Component {
  public:
    Ref<PA_PlayerController> player;

    void on_started() override;
    void JumpOn() { player->Jump(); }
    void JumpOff() { player->JumpOff(); }
    void Attack() { player->Attack(); }
    void SlideOn() { player->Slide(true); }
    void SlideOff() { player->Slide(false); }
};

}  // namespace vt::penguin
