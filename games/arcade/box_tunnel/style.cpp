/*
 * Recolours the run in place: ChangeStyle writes one palette into the paints that the models
 * share, and into the texts and bars, whose references must be set by then. Separately,
 * zr_ColorChanger picks a new target on a timer while its sequence moves the model's tint towards
 * it frame by frame.
 */
#include "games/arcade/box_tunnel/style.h"

#include <algorithm>

#include "engine/platform/log.h"
#include "engine/scene/random.h"
#include "engine/scene/time.h"
#include "games/common/choice.h"

namespace vt::box_tunnel {

void zr_Stylish::ChangeStyle(int id) {
    const Palette& colors = picked(Palettes, id);
    PlayerMat->set_color(colors.PlayerColor);
    PlayerRimMat->set_color(colors.PlayerRimColor);
    WallHorizonatalMatTexyrue();
    ObstaclesMat->set_color(colors.Obstacles);
    ItemMat->set_color(colors.ItemColor);
    LevelText->set_color(colors.LevelText.with_alpha(LevelText->color().a));  // it may be on its way
    FillImage->top = colors.FillImageColor;
    FillImage->bottom = colors.FillImageColorBottom;
    FillImageBack->set_color(colors.FillImageColor);
}

void zr_Stylish::WallHorizonatalMatTexyrue() {
    // One pick for all walls, so floor and ceiling match.
    const MeshPtr& marks = Random::pick(WallHorizonatalMatList);
    for (const Ref<Model>& wall : WallHorizonatalMat) wall->mesh = marks;
}

void zr_ColorChanger::on_enabled() {
    if (!get<Model>() || ColorArray.empty())
        return log_error(object().path() + ": there is nothing to colour, or no colour for it");
    TargetColor = need<Model>().tint;
    delay(
        "Color", 1, [this] { TargetColor = Random::pick(ColorArray); }, ColorRate);
    run(change());
}

Sequence zr_ColorChanger::change() {
    for (;;) {
        co_await end_of_frame();
        Model& model = need<Model>();
        // At 60 frames a second this covers about 0.083 of the rest; the cap prevents overshooting
        // in frames over 0.2 s.
        model.tint = Color::lerp(model.tint, TargetColor, std::min(Time::step() * Lerp, 1.0f));
    }
}

}  // namespace vt::box_tunnel
