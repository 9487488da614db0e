#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/assets/picture_set.h"
#include "engine/platform/log.h"
#include "hub/singleton.h"

namespace vt {

/// Loads scenes, asset bundles and built-in texts, and keeps the bundles by path until a new run begins.
/// Assets are shared: what a game still uses of an unloaded bundle lives until the game drops it, whatever
/// `isUnload` says.
class ResourceManager : public Singleton<ResourceManager> {
  public:
    ResourceManager();

    /// Loads a scene after this frame, in place of the current one or on top of it.
    void LoadSceneAsync(const std::string& sceneName, bool isAdditive);
    /// Loads the active scene anew.
    void LoadLocalSceneAsync(bool isAdditive);

    /// The bundle file at that path, or none and a log line.
    std::shared_ptr<Bundle> loadAB(const std::string& path);
    /// An asset of that bundle. A missing one is logged: a plain picture takes its place, other kinds are
    /// none.
    template <class T>
    std::shared_ptr<const T> loadAB(const std::string& path, const std::string& abName) {
        return asset<T>(loadAB(path), path, abName);
    }
    /// All pictures of the bundle file `abName` in the folder `path`; the one loaded before it from there is
    /// unloaded. Without any picture: one plain picture.
    PictureSet loadABs(const std::string& path, const std::string& abName, bool isUnload);
    /// An asset of a bundle that is loaded anew at each call, so that only one piece of music stays in
    /// memory.
    template <class T>
    std::shared_ptr<const T> loadLoopAB(const std::string& path, const std::string& abName, bool isUnload) {
        return asset<T>(reload(path, path, isUnload), path, abName);
    }
    /// Lets go of all bundles. What is asked for again before it is forgotten comes back as it was: the next
    /// run often needs the same, and players go back to a game after another one.
    void UnloadAssetBundle(bool isUnload);
    /// Forgets what was let go of, but for the last few bundles: these stay as long as the common sheet of
    /// pictures has room.
    void forget_unloaded();

    /// The built-in text at that path; empty when there is none. Read once.
    const std::string& loadConfigStringResource(const std::string& path);

  private:
    std::shared_ptr<Bundle> reload(const std::string& key, const std::string& path, bool isUnload);
    /// The unloaded bundle of that path, or none.
    std::shared_ptr<Bundle> take_unloaded(const std::string& path);

    template <class T>
    static std::shared_ptr<const T> asset(const std::shared_ptr<Bundle>& bundle, const std::string& path,
                                          const std::string& name) {
        auto found = bundle ? bundle->template load<T>(name) : nullptr;
        if (bundle && !found) log_error("the bundle " + path + " holds no " + name);
        if constexpr (std::is_same_v<T, Picture>)
            if (!found) return plain_picture();
        return found;
    }
    /// Stands in for a missing picture: a calm grey square.
    static std::shared_ptr<const Picture> plain_picture();

    std::map<std::string, std::shared_ptr<Bundle>> _ABDic;
    std::vector<std::pair<std::string, std::shared_ptr<Bundle>>> unloaded_;  // the last ones at the end
    int surface_ = 0;  // the number of the one that the bundles' pictures were made for
    std::map<std::string, std::string> texts_;
};

}  // namespace vt
