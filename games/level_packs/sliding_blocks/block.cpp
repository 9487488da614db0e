/*
 * Draws one block and answers to being held or hinted at. A view is made empty by make_block, gets
 * its picture from show and its colour and turn from Setup, which reads the block's rect and so
 * has to come after the rect is sized. Holding and turning touch only the picture's shape, so the
 * rect itself stays as the board laid it out.
 */
#include "games/level_packs/sliding_blocks/block.h"

#include "engine/motion/tween.h"
#include "engine/ui/build.h"
#include "hub/game.h"

namespace vt::sliding_blocks {

void ShuntboxBlock::show(const std::string& kind, int size) {
    bkgImage->picture = hub::picture("sliding_blocks", kind + "_" + std::to_string(size));
}

void ShuntboxBlock::Setup(const Color& color, bool flipBkg) {
    const vec2 size = RectT().size();
    bkgImage->tint = color;
    Rect& picture = bkgImage->rect();
    picture.set_anchor(vec2(0.5f));
    // A flat block of 210 by 100 gets a picture of 100 by 210, which the quarter turn then lays
    // into the block's shape.
    picture.set_size(flipBkg ? vec2(size.y, size.x) : size);
    picture.set_position({0, 0});
    Transform& place = picture.transform();
    place.set_local_degrees({0, 0, flipBkg ? 90.0f : 0.0f});
    place.set_local_scale(1);
    HideHintArrow();
}

void ShuntboxBlock::ShowHintArrow(int arrowDirection) {
    if (!hintDirArrow) return;
    hintDirArrow->transform().set_local_degrees({0, 0, 90.0f * static_cast<float>(arrowDirection)});
    hintDirArrow->set_active(true);
}

void ShuntboxBlock::HideHintArrow() {
    if (hintDirArrow) hintDirArrow->set_active(false);
}

void ShuntboxBlock::hold(bool held) {
    if (held) object().bring_to_front();
    scale_to(bkgImage->object(), held ? 1.05f : 1, held ? 0.08f : 0.15f).ease(ease::out_quad);
}

Object& make_block(Object& parent, const char* name, bool with_arrow) {
    Object& block = ui::box(parent, name);
    Image& picture = ui::image(block, "Bkg");
    picture.takes_presses = false;
    ShuntboxBlock& view = block.add<ShuntboxBlock>();
    view.bkgImage = picture;
    if (!with_arrow) return block;
    Image& arrow = ui::image(block, "HintArrow", hub::picture("sliding_blocks", "arrow")).size(118, 118);
    arrow.takes_presses = false;
    view.hintDirArrow = arrow.object();
    arrow.object().set_active(false);
    return block;
}

}  // namespace vt::sliding_blocks
