/*
 * Bundles move between a map of loaded ones and a list of unloaded ones, oldest first. Unloading
 * appends the whole map to the list, and loading by path looks in the map, then in the list, and
 * opens the file last. The list shrinks when it is trimmed, when the sheet asks for room or when
 * the surface changes.
 */
#include "hub/resource_manager.h"

#include <algorithm>
#include <utility>

#include "engine/assets/resources.h"
#include "engine/draw/sheet.h"
#include "engine/draw/surface.h"
#include "engine/scene/scenes.h"

namespace vt {
namespace {

// UnloadAssetBundle trims before it adds, so the list can exceed this until the next trim.
constexpr std::ptrdiff_t most_unloaded = 3;

}  // namespace

ResourceManager::ResourceManager() {
    Sheet::set_room_maker([this] {
        if (unloaded_.empty()) return false;
        // Moved out first, so the bundle is let go of only when the lambda returns and the list is
        // whole again.
        const auto oldest = std::move(unloaded_.front());
        unloaded_.erase(unloaded_.begin());
        return true;
    });
}

void ResourceManager::LoadSceneAsync(const std::string& sceneName, bool isAdditive) {
    if (isAdditive)
        Scenes::load_on_top(sceneName);
    else
        Scenes::load(sceneName);
}

void ResourceManager::LoadLocalSceneAsync(bool isAdditive) {
    LoadSceneAsync(Scenes::active(), isAdditive);
}

std::shared_ptr<Bundle> ResourceManager::loadAB(const std::string& path) {
    // This makes an empty entry for a new path. A failed load leaves it empty, so the next call
    // tries again.
    std::shared_ptr<Bundle>& bundle = _ABDic[path];
    if (bundle) return bundle;
    const int surface = Surface::number();
    // Unloaded bundles hold pictures made for the former surface, so a new number drops them
    // before one could be taken back.
    if (std::exchange(surface_, surface) != surface) unloaded_.clear();
    bundle = take_unloaded(path);
    if (!bundle) bundle = Bundle::open(path);
    if (!bundle) log_error("there is no bundle " + path);
    return bundle;
}

PictureSet ResourceManager::loadABs(const std::string& path, const std::string& abName, bool isUnload) {
    // The folder is the key: after "a/" with "b", a call for "a/" with "c" replaces the bundle of
    // "a/b".
    const auto bundle = reload(path, path + abName, isUnload);
    PictureSet pictures = bundle ? PictureSet(bundle) : PictureSet();
    return pictures.size() > 0 ? pictures : PictureSet(plain_picture());
}

std::shared_ptr<Bundle> ResourceManager::reload(const std::string& key, const std::string& path, bool) {
    // Both holders let go before the file is opened, so old and new needn't be in memory together
    // unless someone still uses the old one. After a failure the key stays absent.
    _ABDic.erase(key);
    take_unloaded(key);
    const auto bundle = Bundle::open(path);
    if (!bundle)
        log_error("there is no bundle " + path);
    else
        _ABDic[key] = bundle;
    return bundle;
}

void ResourceManager::UnloadAssetBundle(bool) {
    // Trimming comes first, so this run's bundles all stay: with 5 unloaded and 4 loaded, 2 are
    // forgotten and 7 remain.
    forget_unloaded();
    for (const auto& each : std::exchange(_ABDic, {})) unloaded_.push_back(each);
    if (surface_ != Surface::number()) unloaded_.clear();
}

void ResourceManager::forget_unloaded() {
    if (std::ssize(unloaded_) > most_unloaded)
        unloaded_.erase(unloaded_.begin(), unloaded_.end() - most_unloaded);
}

std::shared_ptr<Bundle> ResourceManager::take_unloaded(const std::string& path) {
    const auto found = std::find_if(unloaded_.begin(), unloaded_.end(),
                                    [&](const auto& each) { return each.first == path; });
    if (found == unloaded_.end()) return nullptr;
    // Copied before the erase, which makes the iterator invalid.
    const auto bundle = found->second;
    unloaded_.erase(found);
    return bundle;
}

const std::string& ResourceManager::loadConfigStringResource(const std::string& path) {
    const auto known = texts_.find(path);
    if (known != texts_.end()) return known->second;
    // A missing text is stored as empty too, so it isn't looked for again. Map entries don't move,
    // so references handed out earlier stay valid.
    return texts_[path] = Resources::text(path).value_or("");
}

std::shared_ptr<const Picture> ResourceManager::plain_picture() {
    constexpr int side = 64;
    return Picture::from(Pixels::plain(side, side));
}

}  // namespace vt
