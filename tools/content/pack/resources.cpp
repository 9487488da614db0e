/*
 * Checks, stamps and joins the texts that become built-in resources. read_resource handles a
 * single file: JSON has to pass the JSON parser and then, like YAML, a search for repeated keys,
 * and a text with options gets a version computed from its content. join_start_panels sends each
 * file through read_resource before splicing it into one list, while join_how_to_play reads its
 * files as tables. Errors found in a text are thrown as a Mistake with file and line.
 */
#include "tools/content/pack/resources.h"

#include <yaml-cpp/yaml.h>
#include <zlib.h>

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
        // `byte` counts from 1, so the line breaks before the last character read are counted. The
        // minimum keeps the range within the text if it ended too early.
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
    // Each map has its own set, so a key may occur again in another map. YAML marks count lines
    // from 0, hence the + 1 below.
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

/// Saved copies of an option file count as long as its version is theirs.
std::string with_version(std::string text) {
    static const std::string key = "游戏版本: ";
    const auto line = text.find("\n" + key);
    // The old version line goes before the sum is taken; otherwise stamping a stamped text would
    // change its version. If no line break follows, the text is erased to its end.
    if (line != text.npos) text.erase(line + 1, text.find('\n', line + 1) - line);
    if (!text.ends_with('\n')) text += '\n';
    const auto sum = crc32_z(0, reinterpret_cast<const Bytef*>(text.data()), text.size());
    // The shift leaves 31 bits: 0xFFFFFFFF becomes 2147483647.
    const auto version = sum >> 1;  // it is read as a signed number
    return text + key + std::to_string(version) + "\n";
}

}  // namespace

std::string join_start_panels(const std::vector<std::filesystem::path>& files) {
    std::string lists;
    for (const auto& file : files) lists += (lists.empty() ? "" : ",\n") + read_resource(file);
    return "{\"listData\": [\n" + lists + "]}\n";
}

std::string join_how_to_play(const std::vector<std::filesystem::path>& files) {
    std::string all;
    for (const auto& file : files)
        for (const Line& line : read_table(file)) {
            if (line.words.size() != 3 || !line.options.empty())
                throw Mistake(line.place, "what to do is \"NAME PICTURE WORDS\"");
            all += line.words[0] + " " + line.words[1] + " " + line.words[2] + "\n";
        }
    return all;
}

std::string read_resource(const std::filesystem::path& file) {
    std::string text = read_file(file);
    if (file.extension() == ".json") check_json(file, text);
    if (file.extension() == ".json" || file.extension() == ".yaml") check_yaml(file, text);
    // The line break put in front lets the key be found on the first line too.
    const bool has_options = ("\n" + text).find("\n游戏名字:") != text.npos;
    return has_options ? with_version(std::move(text)) : text;
}

}  // namespace content
