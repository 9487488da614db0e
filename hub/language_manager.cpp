/*
 * Keeps one map of texts for the whole program. The first GetText fills it through LoadTxt, and
 * later calls just look up. LoadTxt drops its flag before it reads, so an empty or missing text
 * file is tried once and from then on names come back unchanged.
 */
#include "hub/language_manager.h"

#include <sstream>

#include "engine/platform/log.h"
#include "hub/resource_const.h"
#include "hub/resource_manager.h"

namespace vt {
namespace {

// " Play \r" becomes "Play": begin is 1, the last kept character 4, the length 4. Blank text needs
// its own case, since substr from npos would throw.
std::string trimmed(const std::string& text) {
    const auto begin = text.find_first_not_of(" \t\r");
    return begin == std::string::npos ? std::string()
                                      : text.substr(begin, text.find_last_not_of(" \t\r") - begin + 1);
}

}  // namespace

std::string LanguageManager::GetText(const std::string& name) {
    if (_dictLang.empty()) LoadTxt();
    const auto found = _dictLang.find(name);
    return found == _dictLang.end() ? name : found->second;
}

void LanguageManager::LoadTxt() {
    if (!_needLoad) return;
    _needLoad = false;
    std::istringstream lines(
        ResourceManager::GetInstance().loadConfigStringResource(ResourceConst::CONFIG::LANG));
    for (std::string line; std::getline(lines, line);) {
        // The first '=' splits, so "a=b=c" gives key "a" and text "b=c". Lines without one, blank
        // ones too, are skipped.
        const auto split = line.find('=');
        if (split == std::string::npos) continue;
        const bool added =
            _dictLang.emplace(trimmed(line.substr(0, split)), trimmed(line.substr(split + 1))).second;
        // emplace keeps the earlier entry, so with a repeated key the first text wins.
        if (!added) log_error("key error :" + line.substr(0, split));
    }
}

}  // namespace vt
