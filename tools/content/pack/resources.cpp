#include "tools/content/pack/resources.h"

#include <yaml-cpp/yaml.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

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

/// JSON is read as YAML, which knows the lines.
void check_keys(const std::filesystem::path& file, const YAML::Node& node) {
    std::set<std::string> keys;
    for (const auto& part : node) {
        if (!node.IsMap()) {
            check_keys(file, part);
            continue;
        }
        if (part.first.IsScalar() && !keys.insert(part.first.Scalar()).second)
            throw Mistake({file, part.first.Mark().line + 1}, part.first.Scalar() + " is given twice");
        check_keys(file, part.second);
    }
}

void check_yaml(const std::filesystem::path& file, const std::string& text) {
    try {
        check_keys(file, YAML::Load(text));
    } catch (const YAML::Exception& error) {
        throw Mistake({file, error.mark.line + 1}, error.msg);
    }
}

}  // namespace

std::string read_resource(const std::filesystem::path& file) {
    std::string text = read_file(file);
    if (file.extension() == ".json") check_json(file, text);
    if (file.extension() == ".json" || file.extension() == ".yaml") check_yaml(file, text);
    return text;
}

}  // namespace content
