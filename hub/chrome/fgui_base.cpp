/*
 * Sets up what the panel chrome shares: Init loads the UI packages, settles the panel names, finds
 * or makes the scene's UIPanel and starts the music. CreateUI later swaps the shown component for
 * a fresh one. BGAudioSource has to be set before SwitchMusicCallback, which dereferences it.
 */
#include "hub/chrome/fgui_base.h"

#include "engine/platform/log.h"
#include "engine/scene/layers.h"
#include "engine/ui/build.h"
#include "hub/chrome/path_util.h"
#include "hub/game.h"

namespace vt {
namespace {

constexpr vec2 design_size{2048, 1296};
constexpr int over_the_game = 100;  // the order of the chrome's canvas

UIPanel& panel_of_the_scene() {
    if (UIPanel* panel = first_of<UIPanel>()) return *panel;
    Object& object = ui::canvas("UIPanel", over_the_game);
    object.set_layer(layers::ui);
    return object.add<UIPanel>();
}

/// The saved copy of the names has no version: one that names panels which this build lacks is replaced.
PanelwickNameConfig panel_names() {
    // One name that fails to load is enough to bring back the whole built-in set, not just that
    // name.
    const auto names = FromYAML<PanelwickNameConfig>(PathUtil::readStringFile("PanelwickName"));
    for (const std::string& name :
         {names.游戏背景, names.游戏开始, names.游戏中, names.游戏结算, names.游戏暂停})
        if (!PanelPackage::load(name))
            return FromYAML<PanelwickNameConfig>(PathUtil::restoreStringFile("PanelwickName"));
    return names;
}

}  // namespace

void UIPanel::CreateUI() {
    if (root_) {
        root_->set_active(false);
        destroy(*root_);
    }
    root_ = PanelPackage::make(componentName, object());
}

void FGUIBase::Init() {
    // One place per option kind, so a game reads 0 for a kind that its option file doesn't offer.
    selectIndexs = {0, 0, 0};
    for (const std::string& package :
         FromYAML<PanelwickConfig>(PathUtil::readStringFile("PanelwickInit")).界面名字)
        PanelPackage::load(package);
    panelwickNameConfig = panel_names();
    uiPanel = panel_of_the_scene();
    uiPanel->object().need<Canvas>().reference = design_size;
    BGAudioSource = hub::add_music(object());
    SwitchMusicCallback();
}

void FGUIBase::SwitchMusicCallback() {
    log_info("切换音乐");
    hub::begin_music(*BGAudioSource);
}

}  // namespace vt
