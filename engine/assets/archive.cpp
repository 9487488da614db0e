/*
 * Reads assets from folders and zip files through PhysicsFS, whose mounts are shared by the whole
 * process. Opening gives each archive a numbered root of its own, so that equal names in two
 * archives don't meet, and the last owner's release unmounts it. Reading and listing put that root
 * before the caller's path and tell kinds apart by extension. What can't be opened or read comes
 * back as null or none.
 */
#include "engine/assets/archive.h"

#include <physfs.h>

#include <algorithm>
#include <map>

#include "engine/platform/log.h"

namespace vt {
namespace {

// Whatever isn't known here counts as text, and case matters: ".PNG" is text.
AssetKind kind_of(std::string_view extension) {
    if (extension == ".png") return AssetKind::picture;
    if (extension == ".ogg" || extension == ".wav") return AssetKind::sound;
    return AssetKind::text;
}

// Tried once; a failure stays for the rest of the run.
bool start_library() {
    static const bool started = PHYSFS_isInit() || PHYSFS_init(nullptr);
    return started;
}

// "ui/icons/ok" gives "ui/icons", and a path without a slash gives nothing. The result points into
// the argument.
std::string_view folder_of(std::string_view path) {
    const auto slash = path.rfind('/');
    return slash == std::string_view::npos ? std::string_view() : path.substr(0, slash);
}

struct Entry {
    std::string stem;
    std::string extension;
};

/// The files in a mounted folder, split at their extension.
std::vector<Entry> entries_in(const std::string& folder) {
    std::vector<Entry> entries;
    char** files = PHYSFS_enumerateFiles(folder.c_str());
    for (char** file = files; file && *file; ++file) {
        const std::string_view name(*file);
        const auto dot = name.rfind('.');
        // Passes over names without an extension, such as most folders, and those whose only dot
        // is the first, such as ".hidden".
        if (dot == std::string_view::npos || dot == 0) continue;
        entries.push_back({std::string(name.substr(0, dot)), std::string(name.substr(dot))});
    }
    // The names point into this list, so the entries hold copies.
    PHYSFS_freeList(files);
    return entries;
}

std::optional<std::string> content_of(const std::string& file_name) {
    PHYSFS_File* file = PHYSFS_openRead(file_name.c_str());
    if (!file) return std::nullopt;
    // An unknown length is reported as -1, which would ask for a huge string.
    std::string content(std::max<PHYSFS_sint64>(PHYSFS_fileLength(file), 0), '\0');
    const PHYSFS_sint64 read = PHYSFS_readBytes(file, content.data(), content.size());
    PHYSFS_close(file);
    // A short read gives none rather than a cut file.
    if (read != static_cast<PHYSFS_sint64>(content.size())) return std::nullopt;
    return content;
}

}  // namespace

std::shared_ptr<Archive> Archive::open(const std::filesystem::path& path) {
    // The library mounts a file once: those who open it again share it.
    static std::map<std::filesystem::path, std::weak_ptr<Archive>> open_archives;
    // Counts up only, so a root is never used twice.
    static int count = 0;
    if (auto archive = open_archives[path].lock()) return archive;
    if (!start_library()) {
        log_error("the archive library does not start");
        return nullptr;
    }
    const std::string mount = "/" + std::to_string(++count);
    if (!PHYSFS_mount(path.c_str(), mount.c_str(), 1)) return nullptr;
    std::shared_ptr<Archive> archive(new Archive(mount, path));
    // Held weakly, so that this map doesn't keep an archive mounted.
    open_archives[path] = archive;
    return archive;
}

Archive::~Archive() {
    PHYSFS_unmount(path_.c_str());
}

// Tries .png or .ogg directly; texts, .wav sounds and misses need the folder's list. Of several
// texts with one stem, the first listed wins.
std::optional<std::string> Archive::read(std::string_view path, AssetKind kind) const {
    const std::string_view folder = folder_of(path);
    const std::string_view name = folder.empty() ? path : path.substr(folder.size() + 1);
    const std::string mounted = mount_ + (folder.empty() ? "" : "/" + std::string(folder));
    // The usual files without a look at all of the folder.
    if (kind != AssetKind::text)
        if (auto content = content_of(mounted + "/" + std::string(name) +
                                      (kind == AssetKind::picture ? ".png" : ".ogg")))
            return content;
    for (const Entry& entry : entries_in(mounted))
        if (entry.stem == name && kind_of(entry.extension) == kind)
            return content_of(mounted + "/" + entry.stem + entry.extension);
    return std::nullopt;
}

// Doesn't go into subfolders. The paths can be handed to read() as they are; "a.ogg" beside
// "a.wav" gives "a" twice.
std::vector<std::string> Archive::list(AssetKind kind, std::string_view folder) const {
    const std::string prefix = folder.empty() ? "" : std::string(folder) + "/";
    std::vector<std::string> paths;
    for (const Entry& entry : entries_in(mount_ + "/" + std::string(folder)))
        if (kind_of(entry.extension) == kind) paths.push_back(prefix + entry.stem);
    std::sort(paths.begin(), paths.end());
    return paths;
}

}  // namespace vt
