#pragma once

#include <memory>
#include <vector>

#include "engine/draw/color.h"
#include "engine/model/model.h"
#include "games/common/singleton_component.h"

namespace vt::towers3d {

/// A colour that many models wear; it changes on all of them at once.
using Paint = std::shared_ptr<Color>;

/// Keeps a model in a paint.
class Painted : public Component {
  public:
    Paint paint;
    void on_created() override { on_late_frame(); }
    void on_late_frame() override { need<Model>().tint = *paint; }
};

struct TowersColorList {
    Color Ground1;
    Color Ground2;
    Color Obstacle;
    Color PlayerMain;  // worn by nothing
    Color backgroundMain;
    Color backgroundSub;
};

/// Fades the world to another set of colours with every new tower.
class TowersColorManager : public SingletonComponent<TowersColorManager> {
  public:
    Paint backgroundMainMat;
    Paint backgroundSubMat;
    Paint ground1Mat;
    Paint ground2Mat;
    Paint obstacleMat;
    std::vector<TowersColorList> colorSets;  // the last one is never chosen

    void ChangeColors();

    void on_started() override;

  private:
    Sequence ChangeColor(Paint mat, Color startColor, Color endColor, int alpha);
    int next_index() const;

    int colorIndex = 0;
};

}  // namespace vt::towers3d
