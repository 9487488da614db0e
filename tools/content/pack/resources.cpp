#include "tools/content/pack/resources.h"

#include <yaml-cpp/yaml.h>

#include <algorithm>
#include <nlohmann/json.hpp>

#include "tools/content/road/table.h"

namespace content {
namespace {

void check_json(const std::filesystem::path& file, const std::string& text) {
    try {
        [[maybe_unused]] const auto parsed = nlohmann::json::parse(text);
    } catch (const nlohmann::json::parse_error& error) {
        const auto read = std::min(error.byte > 0 ? error.byte - 1 : 0, text.size());
        const auto lines = std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(read), '\n');
        const std::string what = error.what();
        const auto reason = what.find("syntax error");
        throw Mistake({file, static_cast<int>(lines) + 1},
                      reason == std::string::npos ? what : what.substr(reason));
    }
}

void check_yaml(const std::filesystem::path& file, const std::string& text) {
    try {
        (void)YAML::Load(text);
    } catch (const YAML::Exception& error) {
        throw Mistake({file, error.mark.line + 1}, error.msg);
    }
}

}  // namespace

std::string read_resource(const std::filesystem::path& file) {
    std::string text = read_file(file);
    if (file.extension() == ".json") check_json(file, text);
    if (file.extension() == ".yaml") check_yaml(file, text);
    return text;
}

}  // namespace content
