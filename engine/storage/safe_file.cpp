/*
 * Reads and replaces whole files through POSIX calls. A write goes to a neighbour named NAME.new,
 * which takes the real name only once its content is complete, so a failure before that leaves the
 * old file alone. Both names lie in one folder, as a rename is atomic only within a file system.
 */
#include "engine/storage/safe_file.h"

#include <fcntl.h>
#include <unistd.h>

#include <stdexcept>

#include "engine/platform/log.h"

namespace vt {
namespace {

bool write_whole(const std::filesystem::path& path, std::string_view content, bool through_power_cuts) {
    const int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    bool whole = true;
    while (whole && !content.empty()) {
        // One call may take only part of the content, so the rest is offered again; zero counts as
        // failure, or the loop might never end.
        const ssize_t written = ::write(file, content.data(), content.size());
        whole = written > 0;
        if (whole) content.remove_prefix(written);
    }
    // The content must reach the disk before the rename does, or a power cut could leave the new
    // name on an empty file.
    if (through_power_cuts) whole = whole && ::fsync(file) == 0;
    return ::close(file) == 0 && whole;
}

/// Makes the disk remember now which files a folder holds.
void settle_folder(const std::filesystem::path& path) {
    const int folder = ::open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0) return;
    ::fsync(folder);
    ::close(folder);
}

}  // namespace

std::optional<std::string> SafeFile::read(const std::filesystem::path& path) {
    const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    std::error_code error;
    // Only a path that surely isn't there counts as no file; where even that can't be told, as in
    // a locked folder, the throw below follows.
    if (file < 0 && !std::filesystem::exists(path, error) && !error) return std::nullopt;
    std::string content;
    char block[1 << 14];
    // Stays -1 if the open failed, so that case ends in the same throw as a failed read.
    ssize_t got = -1;
    while (file >= 0 && (got = ::read(file, block, sizeof block)) > 0) content.append(block, got);
    ::close(file);
    if (got < 0) throw std::runtime_error("can't read " + path.filename().string());
    return content;
}

bool SafeFile::write(const std::filesystem::path& path, std::string_view content, bool through_power_cuts) {
    std::error_code error;
    std::filesystem::create_directories(path.parent_path(), error);
    std::filesystem::path aside = path;
    aside += ".new";
    if (write_whole(aside, content, through_power_cuts)) {
        std::filesystem::rename(aside, path, error);
        if (!error) {
            if (through_power_cuts) settle_folder(path.parent_path());
            return true;
        }
    }
    ::unlink(aside.c_str());  // half a file would only fill a full disk
    log_error("can't write " + path.filename().string());
    return false;
}

void SafeFile::keep_aside(const std::filesystem::path& path) {
    std::filesystem::path aside = path;
    aside += ".damaged";
    std::error_code error;
    std::filesystem::rename(path, aside, error);
}

}  // namespace vt
