#pragma once

#include <vector>

#include "engine/model/paint.h"
#include "games/common/singleton_component.h"

namespace vt::towers {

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
    PaintPtr backgroundMainMat;
    PaintPtr backgroundSubMat;
    PaintPtr ground1Mat;
    PaintPtr ground2Mat;
    PaintPtr obstacleMat;
    std::vector<TowersColorList> colorSets;  // the last one is never chosen

    void ChangeColors();

    void on_started() override;

  private:
    Sequence ChangeColor(PaintPtr mat, Color startColor, Color endColor, int alpha);
    int next_index() const;

    int colorIndex = 0;
};

}  // namespace vt::towers
