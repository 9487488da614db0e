#pragma once

#include <vector>

#include "engine/scene/object.h"

namespace vt::plane_tunnel {

class gameManage;
class soundResources;

/// The plane's holder: flies along the tunnel's axis, ever faster, and rolls around it. The plane itself is
/// its child "plane", beside the axis.
class playerControl : public Component {
  public:
    static constexpr float top_speed = 34;

    float speed = 0;        // units a second
    float speedRotate = 0;  // degrees a second
    float fireCD = 0;       // seconds between two pairs of shots
    int bulletCount = 0;
    float speedAdd = 0;  // at each step
    float speedAddDist = 0;
    float smoothTime = 0.2f;  // seconds until it rolls at full speed
    int bulletCountTemp = 0;  // what is left
    bool gameOverDO = false;

    /// Before the first frame, once the plane is there.
    void begin();

    void slideL() { slide(-1); }
    void slideR() { slide(1); }
    void slideOff();
    /// The first pair of shots leaves when `fireCD` has passed.
    void fireOn();
    void fireOff() { fireDO = false; }

    /// The crash.
    void gameOver();

    /// How fast it rolls now: below 0 to the left.
    float roll() const { return slideDO ? speedRotateTemp * static_cast<float>(fangxiang) : 0; }

    void on_frame() override;
    void on_trigger_enter(const Contact& contact) override;

  private:
    void slide(int way);
    void fly();
    void turn();
    void fire();
    void read_keys();
    void take(Object& thing);
    Sequence crash();

    Ref<gameManage> gm;
    Ref<soundResources> sr;
    std::vector<Ref<Object>> firePoint;
    float speedTemp = 0;  // at the start
    float distTemp = 0;   // where it gets faster next
    double timeTemp = 0;  // from when on it may fire
    float speedRotateTemp = 0;
    float velocity = 0;
    int fangxiang = 0;
    bool slideDO = false;
    bool fireDO = false;
};

}  // namespace vt::plane_tunnel
