#pragma once

namespace vt {

/// The engine's side of Scenes: does between frames what was asked for during one.
struct SceneLoader {
    static void load_wanted();
    /// No scene is active or asked for; the registered ones stay known.
    static void forget();
};

}  // namespace vt
