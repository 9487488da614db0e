#pragma once

#include <functional>
#include <vector>

#include "engine/model/model.h"
#include "engine/scene/object.h"

/// The tunnel itself: it grows ahead of the plane, bends, and is taken away behind it.
namespace vt::plane_tunnel {

/// Lays segments ahead of the plane.
class create : public Component {
  public:
    using Template = std::function<Object&()>;
    std::vector<Template> holeObj;
    Template holeCoin;
    Template holeBullet;
    float createDistInStart = 0;  // what is built at the start, and kept ahead
    float holeLenght = 15;
    float coinTime = 4;     // seconds a row of coins lasts
    float coinTimeCD = 14;  // mean seconds between two of them
    float bulletCD = 0;     // mean seconds between boxes of ammunition

    void on_started() override;
    void on_fixed_step() override;

  private:
    void add(const Template& build, float z, bool turned);
    void add_next(float z);
    Sequence end_coins();

    Ref<Object> player;
    double timeTemp = 0;
    double timeTempBullet = 0;
    float playerPosZ = 0;
    bool coinTimeDO = false;
    bool bulletDO = false;
};

/// Takes away the segments that it meets.
class destroyBox : public Component {
  public:
    void on_trigger_enter(const Contact& contact) override;
};

/// Bends the world ahead, and leans the camera into it.
class CurveController : public Component {
  public:
    static inline Ref<CurveController> Static;

    float startX = 0, startY = 0;
    float EndX = 0, EndY = 0;
    float SpeedToChange = 0;  // share of the way a second
    float TimeToChange = 0;
    bool canUpdate = true;

    void on_created() override { Static = *this; }
    void on_started() override;
    void on_frame() override;

    void XCurve() { TargetX = -TargetX; }
    void YCurve() { TargetY = -TargetY; }

  private:
    void bend() const;
    /// How the camera stands when it leans into the bend.
    quat leaning() const;

    float CurveX = 0, CurveY = 0;
    float TargetX = 0, TargetY = 0;
    Ref<Object> camTrans;
};

/// Its model changes its colour all the time.
class RandColor : public Component {
  public:
    float WaitTime = 1;

    void on_created() override { paint(); }
    void on_frame() override;

  private:
    void paint();
    float timer = 0;
};

/// Is gone after a while.
class existTime : public Component {
  public:
    float eTime = 2;
    void on_started() override { destroy(object(), eTime); }
};

}  // namespace vt::plane_tunnel
