#pragma once

#include <string>
#include <vector>

#include "engine/draw/line.h"
#include "engine/draw/sprite.h"
#include "engine/physics/body2.h"

namespace vt::penguin {

class PA_PlayerController;

/// What monsters have in common: whoever jumps on the zone above one destroys it and bounces; whoever runs
/// into its body has lost.
class Monster : public Component {
  public:
    std::string soundDead = "HitSoft";
    int scoreRewarded = 200;

    void on_trigger_enter(const Contact& contact) override;
    void on_contact_enter(const Contact& contact) override;

  protected:
    virtual bool harmless() const { return false; }
    virtual void caught() {}
    virtual void Dead();
};

/// Walks to and fro, as steep as the ground below it.
class PA_MonsterWalk : public Monster {
  public:
    float speed = 0.02f;  // units a fixed step
    float dieDelay = 1;

    void on_started() override;
    void on_fixed_step() override;

  protected:
    bool harmless() const override { return isDead; }
    void caught() override;
    void Dead() override;

  private:
    void turn_at_walls();
    void stand_on_slope();

    bool isDead = false;
    float direction = -1;
    float speedWalk = 0;
};

/// Sits where it is.
class PA_MonsterV : public Monster {};

/// Hangs on a thread until it falls.
class PA_MonsterIV : public Monster {
  public:
    Ref<Object> linePoint;

    void on_started() override;
    void on_frame() override;

  private:
    Ref<Line> line;
};

/// Lets a hanging monster fall when the penguin comes.
class PA_DetectMonsterFalling : public Component {
  public:
    Ref<Body2> monsterIV;
    std::string soundShowUp = "Release";

    void on_trigger_enter(const Contact& contact) override;
};

/// Leaps out of the water towards the penguin.
class PA_MonsterFish : public Monster {
  public:
    float jumpForce = 500;
    float rotate = 60;
    float delayAttack = 0.35f;
    std::string soundAttack = "Splash";

    void Attack();

  protected:
    bool harmless() const override { return !isAttack; }

  private:
    Sequence WaitAndAttack(float time);

    bool isAttack = false;
};

class PA_MonsterFishDetect : public Component {
  public:
    Ref<PA_MonsterFish> monster;

    void on_trigger_enter(const Contact& contact) override;
};

/// Hides something until the penguin is near: a monster behind a pair of eyes, or, unseen, one that must not
/// set out before.
class PA_MonsterBlock : public Component {
  public:
    Ref<Object> BlockMonster;
    Ref<Object> BlockEyes;
    bool isSurprise = false;
    std::string soundShowUp = "Pop";

    void on_created() override;
    void on_trigger_enter(const Contact& contact) override;
};

/// Eyes that blink.
class PA_MonsterEyes : public Component {
  public:
    float open = 1;
    float close = 0.3f;

    void on_started() override;

  private:
    Sequence Open();
    Sequence Close();

    Ref<Sprite> rend;
};

/// Looks out of its pipe and can't be destroyed.
class PA_MonsterPipe : public Component {
  public:
    void on_contact_enter(const Contact& contact) override;
};

/// Flies to the left.
class PA_EnemyBullet : public Monster {
  public:
    float speed = 0.1f;  // units a fixed step

    void on_fixed_step() override;
    void on_frame() override;

  protected:
    void caught() override { isStop = true; }

  private:
    bool isStop = false;
    bool seen_ = false;
};

/// A bullet that the penguin has thrown.
class PA_Bullet : public Component {
  public:
    std::string soundMiss = "HitSoft", soundHit = "BreakStone";

    void on_contact_enter(const Contact& contact) override;

  private:
    bool spent_ = false;
};

/// Flies ahead of the penguin and drops monsters.
class PA_Boss : public Component {
  public:
    Ref<Object> eyes, dropMonsterPoint;
    std::vector<Object& (*)(vec2)> Monsters;
    std::string soundDrop = "FallDown";
    float minAttackTime = 1;
    float maxAttackTime = 3;
    float offsetPlayer = 6;

    void on_started() override;
    void on_frame() override;
    void on_fixed_step() override;

  private:
    Sequence Attack(float time);
    float next_time() const;

    Ref<PA_PlayerController> player;
};

/// Lies below the level: whatever falls in is gone.
class PA_DestroyFalling : public Component {
  public:
    std::string soundWater = "Splash";

    void on_trigger_enter(const Contact& contact) override;
};

}  // namespace vt::penguin
