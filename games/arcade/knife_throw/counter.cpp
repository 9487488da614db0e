/*
 * Makes a row of knife icons and dims those already thrown. setUpCounter has to come first, as
 * setHitedKnife only tints icons that exist.
 */
#include "games/arcade/knife_throw/counter.h"

namespace vt::knife_throw {
namespace {

constexpr Color activeColor = Color::white;
constexpr Color deactiveColor = Color(1, 1, 1, 0.2f);

}  // namespace

void JabwoodKnifeCounter::setUpCounter(int totalKnife) {
    for (const Ref<Image>& icon : iconList) destroy_now(icon->object());
    iconList.clear();
    for (int i = 0; i < totalKnife; ++i)
        iconList.emplace_back(ui::icon(object(), "Knife", "knife_left", activeColor).size(148, 37).part());
}

void JabwoodKnifeCounter::setHitedKnife(int val) {
    // Sets every icon either way, so a lower val lights icons up again: with val 2, icons 0 and 1
    // are dim.
    for (int i = 0; i < static_cast<int>(iconList.size()); ++i)
        iconList[static_cast<std::size_t>(i)]->tint = i < val ? deactiveColor : activeColor;
}

}  // namespace vt::knife_throw
