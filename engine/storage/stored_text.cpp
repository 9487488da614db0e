/*
 * Keeps the latest text of a file readable even while the disk refuses it. A write that fails
 * lands in failed.held, where read looks before it goes to the disk, and write_held tries it again
 * later. Quick writes are noted in at_risk until make_safe has written both the file and its copy
 * through to the disk. This state is static and has no lock, so calls must not overlap between
 * threads.
 */
#include "engine/storage/stored_text.h"

#include <map>
#include <set>

#include "engine/platform/log.h"
#include "engine/scene/time.h"
#include "engine/storage/safe_file.h"

namespace vt {
namespace {

constexpr double seconds_until_tried_again = 5;

struct Failed {
    std::map<std::filesystem::path, std::string> held;  // what the files should say and don't
    std::set<std::filesystem::path> unreadable;
    double try_from = 0;  // not before that moment
};

Failed failed;
std::set<std::filesystem::path> at_risk;  // written in play, neither safe from power cuts nor copied

std::filesystem::path copy_of(std::filesystem::path path) {
    return path += ".copy";
}

bool write_text(const std::filesystem::path& path, const std::string& text, bool through_power_cuts) {
    // A file whose last write failed isn't tried again before try_from: the new text just replaces
    // the held one. After a failure at second 10, a write at 12 only changes memory, and one at 15
    // goes to the disk.
    const bool waits = failed.held.contains(path) && Time::real_now() < failed.try_from;
    if (!waits && !failed.unreadable.contains(path)) {
        if (SafeFile::write(path, text, through_power_cuts)) {
            failed.held.erase(path);
            return true;
        }
        failed.try_from = Time::real_now() + seconds_until_tried_again;
    }
    failed.held[path] = text;
    return false;
}

}  // namespace

std::optional<std::string> StoredText::read(const std::filesystem::path& path) {
    if (const auto held = failed.held.find(path); held != failed.held.end()) return held->second;
    try {
        return SafeFile::read(path);
    } catch (const std::exception& failure) {
        // From here on write_text and write_held leave this path alone, until forget.
        failed.unreadable.insert(path);
        log_error(std::string(failure.what()) + "; it stays as it is, and nothing new is stored there");
        return std::nullopt;
    }
}

bool StoredText::write(const std::filesystem::path& path, const std::string& text) {
    return write_text(path, text, true);
}

bool StoredText::read_or_copy(const std::filesystem::path& path,
                              const std::function<bool(const std::string&)>& take) {
    const auto copy = read(copy_of(path));
    if (const auto text = read(path)) {
        if (take(*text)) {
            // The last process was killed.
            if (text != copy && !at_risk.contains(path)) write(copy_of(path), *text);
            return true;
        }
        log_error(path.filename().string() + " is damaged and kept aside");
        SafeFile::keep_aside(path);
    }
    if (!copy || !take(*copy)) return false;
    log_error("the last good copy takes the place of " + path.filename().string());
    write_in_play(path, *copy);
    return true;
}

void StoredText::write_in_play(const std::filesystem::path& path, const std::string& text) {
    write_text(path, text, false);
    // Noted even when the write failed: make_safe then reads the held text and tries that.
    at_risk.insert(path);
}

bool StoredText::remove(const std::filesystem::path& path) {
    failed.held.erase(path);
    std::error_code error;
    std::filesystem::remove(copy_of(path), error);
    return std::filesystem::remove(path, error);
}

void StoredText::make_safe() {
    std::erase_if(at_risk, [](const std::filesystem::path& path) {
        // The copy is written only after the file is through, so a good version is on the disk
        // throughout. The path stays noted until both succeed; one without a text is dropped.
        const auto text = read(path);
        return !text || (write(path, *text) && write(copy_of(path), *text));
    });
}

void StoredText::write_held(bool at_once) {
    if (failed.held.empty() || (!at_once && Time::real_now() < failed.try_from)) return;
    std::erase_if(failed.held, [](const auto& file) {
        return !failed.unreadable.contains(file.first) && SafeFile::write(file.first, file.second);
    });
    failed.try_from = Time::real_now() + seconds_until_tried_again;
}

void StoredText::forget() {
    failed = {};
    at_risk.clear();
}

}  // namespace vt
