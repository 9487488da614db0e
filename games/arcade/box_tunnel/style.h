#pragma once

#include <vector>

#include "engine/model/model.h"
#include "engine/ui/build.h"
#include "games/common/singleton_component.h"

namespace vt::box_tunnel {

struct Palette {
    Color PlayerColor;
    Color PlayerRimColor;  // of the box's edges
    Color Obstacles;
    Color ItemColor;
    Color LevelText;
    Color FillImageColor;  // of the progress bar: at its top, and behind it
    Color FillImageColorBottom;
};

/// The colours of the run, and the marks on floor and ceiling.
class zr_Stylish : public SingletonComponent<zr_Stylish> {
  public:
    std::vector<Palette> Palettes;
    std::vector<MeshPtr> WallHorizonatalMatList;

    std::vector<Ref<Model>> WallHorizonatalMat;
    PaintPtr PlayerMat = make_paint();
    PaintPtr PlayerRimMat = make_paint();
    PaintPtr ObstaclesMat = make_paint();
    PaintPtr ItemMat = make_paint();
    Ref<Label> LevelText;
    Ref<RoundBox> FillImage;
    Ref<RoundBox> FillImageBack;

    void ChangeStyle(int id);
    /// Draws other marks.
    void WallHorizonatalMatTexyrue();
};

/// Leads a model from colour to colour.
class zr_ColorChanger : public Component {
  public:
    std::vector<Color> ColorArray;
    float Lerp = 5;
    float ColorRate = 3;

    void on_enabled() override;
    void on_disabled() override { cancel_all(); }

  private:
    Sequence change();

    Color TargetColor;
};

}  // namespace vt::box_tunnel
