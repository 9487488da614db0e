#pragma once

#include <vector>

#include "engine/scene/object.h"
#include "games/arcade/sky_hover/lerp_type.h"

namespace vt::sky_hover {

/// Between these, both ends included, a value is drawn.
struct Range {
    float low, high;
    float any() const;
};

/// On the root of a segment: gives its obstacles other sizes, turns and speeds each time that it is laid on
/// the track, and sets them moving. They come as they were made, since segments come out of a Pool.
class PathController : public Component {
  public:
    std::vector<Ref<Object>> obstacles;

    void on_enabled() override { run(set_out()); }

  protected:
    virtual void vary(Object&) {}

  private:
    Sequence set_out();
};

/// They shrink to nothing and grow again, for ever.
class ZephraneGrowingConesPathController : public PathController {
  public:
    Range scale{1, 2};
    Range scalingUpTime{1, 3};
    Range scalingDownTime{1, 1.5f};
    ZephraneLerpType scalingUpLerpType = ZephraneLerpType::Liner;
    ZephraneLerpType scalingDownLerpType = ZephraneLerpType::Liner;

  protected:
    void vary(Object& cone) override;

  private:
    Sequence ScalingCone(Ref<Object> cone);
};

/// Each has a ZephraneThornController.
class ZephraneGrowingThornsPathController : public PathController {
  public:
    Range distance{200, 250};
    Range scale{1, 2};
    Range scalingTime{1, 2};
    std::vector<ZephraneLerpType> lerpTypes;

  protected:
    void vary(Object& thorn) override;
};

/// Each has a ZephraneMovingWallController.
class ZephraneMovingWallsPathController : public PathController {
  public:
    Ref<Object> leftWall, rightWall;  // between which they slide
    Range wallMovingSpeed{20, 40};
    Range scale{1, 2};

  protected:
    void vary(Object& wall) override;
};

enum class ZephraneRotateRirection { LEFT, RIGHT };

/// Cubes that roll to one side, to the other and back, all at once.
class ZephraneRollingBoxsPathController : public PathController {
  public:
    Range rotatingTime{1, 2};
    ZephraneRotateRirection rotateDirection = ZephraneRotateRirection::LEFT;
    float edge = 1;  // of a cube, in whole units: their places are rounded to a tenth

    void on_enabled() override { run(RotatingBoxs()); }

  private:
    Sequence RotatingBoxs();
    Sequence roll(float side, float time);
};

/// Each has a ZephranePyramidController.
class ZephraneRotatingPyramidsPathController : public PathController {
  public:
    Range scale{0.7f, 1.7f};
    Range rotatingSpeed{100, 200};

  protected:
    void vary(Object& pyramid) override;
};

/// Each has a ZephraneSpindleController.
class ZephraneSpindlesPathController : public PathController {
  public:
    Range scale{1, 1.8f};
    Range rotatingSpeed{100, 200};

  protected:
    void vary(Object& spindle) override;
};

class ZephraneStaticPinesPathController : public PathController {
  public:
    Range pineScale{0.55f, 1.15f};

  protected:
    void vary(Object& pine) override;
};

class ZephraneStaticRocksPathController : public PathController {
  public:
    Range scaleX{1, 3}, scaleY{1.5f, 3}, scaleZ{1, 2};

  protected:
    void vary(Object& rock) override;
};

}  // namespace vt::sky_hover
