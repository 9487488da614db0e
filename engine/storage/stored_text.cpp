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

}  // namespace

std::optional<std::string> StoredText::read(const std::filesystem::path& path) {
    if (const auto held = failed.held.find(path); held != failed.held.end()) return held->second;
    try {
        return SafeFile::read(path);
    } catch (const std::exception& failure) {
        failed.unreadable.insert(path);
        log_error(std::string(failure.what()) + "; it stays as it is, and nothing new is stored there");
        return std::nullopt;
    }
}

bool StoredText::write(const std::filesystem::path& path, const std::string& text, bool through_power_cuts) {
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

void StoredText::write_held(bool at_once) {
    if (failed.held.empty() || (!at_once && Time::real_now() < failed.try_from)) return;
    std::erase_if(failed.held, [](const auto& file) {
        return !failed.unreadable.contains(file.first) && SafeFile::write(file.first, file.second);
    });
    failed.try_from = Time::real_now() + seconds_until_tried_again;
}

void StoredText::forget() {
    failed = {};
}

}  // namespace vt
