#pragma once

#include <vector>

#include "engine/scene/object.h"

namespace vt::plane_main {

class gameManage;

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
    float pace = 1;           // the share of its speed at which it flies while a beginner is shown what to do
    float smoothTime = 0.2f;  // seconds until it rolls at full speed
    int bulletCountTemp = 0;  // what is left
    bool gameOverDO = false;

    /// Before the first frame, once the plane is there.
    void begin();

    void slideL() { slide(-1); }
    void slideR() { slide(1); }
    /// Stops the roll to that side (-1 left, 1 right) alone: the other thumb may have begun another.
    void slideOff(int way);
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
    std::vector<Ref<Object>> firePoint;
    float speedTemp = 0;   // at the start
    float distTemp = 0;    // where it gets faster next
    double timeTemp = 0;   // from when on it may fire
    bool tapped_ = false;  // the shot of a press comes, however short it was
    float speedRotateTemp = 0;
    float velocity = 0;
    int fangxiang = 0;
    bool slideDO = false;
    bool fireDO = false;
    bool held_[2] = {};  // the buttons to the left and to the right
};

}  // namespace vt::plane_main
