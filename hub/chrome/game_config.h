#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/scene/callbacks.h"

namespace vt {

enum class FGUIGameState { Start, Playing, End, Suspended, Loading };

struct FGUIDateMager {
    using SMTCallback = Callbacks<>;
};

/// A game's option file: what the player may choose, and the captions of the values in play. Keys of the file
/// are the names of the first eight fields.
struct GameConfig {
    /// Option groups in file order: "label@0" level, "label@1" skin, "label@2" difficulty, each with its
    /// items; the chosen item carries a "*".
    using OptionGroups = std::vector<std::pair<std::string, std::vector<std::string>>>;

    std::string 游戏名字;
    OptionGroups 游戏选项;
    std::vector<std::string> 游戏中选项;
    std::string 游戏光栅名字;
    std::string 游戏父布局名字;
    std::string 光栅父布局名字;
    std::string 图层父布局名字;
    int 游戏版本 = 0;

    // The run's state; never written to the file.
    std::string gameName;
    int gameState = 0;
    int highestScore = 0;
    int bureauScore = 0;
    int gold = 0;
    FGUIGameState fguiGameState = FGUIGameState::Start;
    FGUIDateMager::SMTCallback startGameCallback;
    FGUIDateMager::SMTCallback refreshGameCallback;
    FGUIDateMager::SMTCallback chooseCallback;
    FGUIDateMager::SMTCallback switchMusicCallback;
    FGUIDateMager::SMTCallback continueGameCallback;
};

/// The UI packages that the chrome loads, in order.
struct PanelwickConfig {
    std::vector<std::string> 界面名字;
};

/// Which package shows which panel.
struct PanelwickNameConfig {
    std::string 游戏背景;
    std::string 游戏开始;
    std::string 游戏中;
    std::string 游戏结算;
    std::string 游戏暂停;
};

/// The records from and to YAML. Reading throws when the text is no YAML map.
template <class Config>
Config FromYAML(const std::string& text);
template <class Config>
std::string ToYAML(const Config& config);

}  // namespace vt
