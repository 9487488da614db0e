#pragma once

namespace vt::flying {

/// What the plane's contacts are known by.
struct Tags {
    static constexpr const char* TakeOffPlatform = "TakeOffPlatform";
    static constexpr const char* Player = "Player";
    static constexpr const char* LevelBounds = "LevelBounds";
};

}  // namespace vt::flying
