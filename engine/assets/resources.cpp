/*
 * Answers reads and listings from a single archive under the assets folder, opened on first use
 * and shared by all calls; without an archive they yield nothing.
 */
#include "engine/assets/resources.h"

#include "engine/engine.h"

namespace vt {
namespace {

std::shared_ptr<Archive> archive() {
    static std::filesystem::path opened;
    static std::shared_ptr<Archive> current;
    const std::filesystem::path wanted = Engine::current().options().assets / "resources";
    // Whatever open returned is kept, null included, so it is tried again only when the assets
    // folder changes.
    if (wanted != opened) {
        opened = wanted;
        current = Archive::open(wanted);
    }
    return current;
}

}  // namespace

std::optional<std::string> Resources::read(std::string_view path, AssetKind kind) {
    const auto resources = archive();
    return resources ? resources->read(path, kind) : std::nullopt;
}

std::vector<std::string> Resources::list(AssetKind kind, std::string_view folder) {
    const auto resources = archive();
    return resources ? resources->list(kind, folder) : std::vector<std::string>();
}

}  // namespace vt
