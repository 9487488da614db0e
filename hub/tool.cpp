#include "hub/tool.h"

#include <optional>
#include <vector>

#include "engine/assets/bundle.h"
#include "engine/platform/host.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/storage/crc32.h"
#include "engine/storage/record.h"
#include "hub/load_perfab.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {

/// One landscape object: the checksum of its asset path, its bundle and the bundles that it needs.
struct ABBase {
    std::string Path;
    std::uint32_t Crc = 0;
    std::string ABName;
    std::string AssetName;
    std::vector<std::string> ABDependce;
};
struct AssetBundleConfig {
    std::vector<vt::ABBase> ABBase;
};
BOOST_DESCRIBE_STRUCT(ABBase, (), (Path, Crc, ABName, AssetName, ABDependce))
BOOST_DESCRIBE_STRUCT(AssetBundleConfig, (), (ABBase))

namespace {

/// The last entry of the bundle index for that path.
std::optional<ABBase> find_entry(const std::string& path) {
    AssetBundleConfig index;
    read_json_text(
        ResourceManager::GetInstance().loadConfigStringResource(ResourceConst::CONFIG::ABCONFIG), index);
    const std::uint32_t crc = CRC32::GetCRC32(path);
    for (auto entry = index.ABBase.rbegin(); entry != index.ABBase.rend(); ++entry)
        if (entry->Crc == crc) return *entry;
    return std::nullopt;
}

/// The template that builds a landscape object, from the text in its bundle: {"template":"Pop_Landscape"}.
std::string template_name(const std::string& text) {
    OrderedMap<std::string> entries;
    read_json_text(text, entries);
    for (const auto& [key, name] : entries)
        if (key == "template") return name;
    return {};
}

/// Places the landscape object at that asset path in the scene; false, and a log line, when any of it is
/// missing.
bool place(const std::string& path) {
    const std::optional<ABBase> entry = find_entry(path);
    if (!entry) {
        log_error("the bundle index has no " + path);
        return false;
    }
    ResourceManager& resources = ResourceManager::GetInstance();
    for (const std::string& name : entry->ABDependce)
        resources.loadAB(ResourceConst::StreamingAssets::GAMERESOURCES() + name);
    const std::string bundle = ResourceConst::StreamingAssets::UIPREFABS() + entry->ABName;
    const auto text = resources.loadAB<std::string>(bundle, entry->ABName);
    return text && Templates::make(template_name(*text));
}

}  // namespace

void Tool::SceneLoadAB(const std::string& filePathName) {
    if (!place(filePathName)) {
        log_error("the standard game takes the place of " + filePathName);
        if (!place(ResourceConst::SCENE::CLICKHAPPY)) return;
    }
    if (LoadPerfab::Instance) LoadPerfab::Instance->Send();
}

void Tool::SendDate() {
    if (!IsFirstInit) return;
    IsFirstInit = false;
    try {
        Host::current().call("gantryCallAndroid", {"-1"});
        log_info("数据已经发出");
    } catch (const std::exception& failure) {
        log_info(std::string("数据发出失败：") + failure.what());
    }
}

}  // namespace vt
