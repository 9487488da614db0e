#pragma once

#include <string>
#include <vector>

namespace vt {

/// What the host may ask for: scene names and background patterns; and the background pieces.
struct GameConst {
    /// Every scene name that the host may send.
    static const std::vector<std::string>& SceneNameList();
    /// Those that are loaded as scenes of their own; the others are landscape objects.
    static const std::vector<std::string>& NoCommonSceneNameList();
    /// Every background pattern.
    static const std::vector<std::string>& RasterNameList();

    struct GameConfigDate {
        static inline std::vector<std::string> BackgroundMusicDicName;
        /// The name of one of the background pieces, each equally likely.
        static const std::string& GetBackgroundMusicDicRandName();
    };
};

}  // namespace vt
