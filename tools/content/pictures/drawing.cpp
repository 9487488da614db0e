/*
 * Reads SVG templates and fills them in, in two rounds that share replace_blanks(). read_drawing()
 * puts in the shapes of other files and hands all other blanks back in their braces; own_drawing()
 * then gives those their values. So a blank in an included file takes its value from the same
 * options as one in the outer drawing.
 */
#include "tools/content/pictures/drawing.h"

#include <functional>
#include <set>
#include <stdexcept>

namespace content {
namespace {

/// Gives the text for a blank. `colored` tells that a '#' stands before it, as before a colour.
using Fill = std::function<std::string(const std::string& blank, bool colored)>;

/// The text with each "{BLANK}" replaced by what `fill` gives for it.
std::string replace_blanks(const std::string& text, const Fill& fill) {
    std::string result;
    std::size_t at = 0;
    // Only the source text is searched. What `fill` returns goes straight to the result, so braces
    // in it are left as they are.
    for (std::size_t open = text.find('{'); open != std::string::npos; open = text.find('{', at)) {
        const std::size_t close = text.find('}', open);
        if (close == std::string::npos) throw std::runtime_error("the drawing has a { without its }");
        result.append(text, at, open - at);
        result += fill(text.substr(open + 1, close - open - 1), open > 0 && text[open - 1] == '#');
        at = close + 1;
    }
    return result.append(text, at);
}

/// As SVG has them behind a '#': with one or two digits each for red, green, blue and perhaps opacity.
bool is_color(const std::string& digits) {
    return std::set<std::size_t>{3, 4, 6, 8}.contains(digits.size()) &&
           digits.find_first_not_of("0123456789abcdefABCDEF") == std::string::npos;
}

/// What stands within a drawing's <svg> element.
std::string shapes_of(const std::string& drawing) {
    const std::size_t start = drawing.find('>', drawing.find("<svg"));
    const std::size_t end = drawing.rfind("</svg>");
    // Without "<svg" the inner search gives npos, and a search from there finds nothing either, so
    // this covers both cases.
    if (start == std::string::npos || end == std::string::npos)
        throw std::runtime_error("a drawing is an <svg> element");
    return drawing.substr(start + 1, end - start - 1);
}

std::string read_drawing(const std::filesystem::path& file, int depth) {
    // The first file has depth 0, so a chain of nine files still passes, while files that include
    // each other in a circle end here.
    if (depth > 8) throw std::runtime_error(file.string() + " is part of itself");
    return replace_blanks(read_file(file), [&](const std::string& blank, bool) {
        // The path is relative to the file that names it, not to the outermost drawing.
        return blank.ends_with(".svg") ? shapes_of(read_drawing(file.parent_path() / blank, depth + 1))
                                       : "{" + blank + "}";
    });
}

}  // namespace

std::string read_drawing(const std::filesystem::path& file) {
    return read_drawing(file, 0);
}

std::string own_drawing(const IconSets& icons, const std::string& drawing,
                        const std::map<std::string, std::string>& options) {
    std::set<std::string> used;
    const std::string filled = replace_blanks(drawing, [&](const std::string& blank, bool colored) {
        const std::size_t colon = blank.find(':');
        // Only the first colon splits: "petal:icon:star" has the name "petal" and the default
        // "icon:star". Without a colon, substr takes the whole blank.
        const std::string name = blank.substr(0, colon);
        const auto option = options.find(name);
        if (option == options.end() && colon == std::string::npos)
            throw std::runtime_error("the drawing needs " + name + "=...");
        used.insert(name);
        const std::string value = option != options.end() ? option->second : blank.substr(colon + 1);
        // This also keeps an icon's shapes from landing behind a '#', since "icon:" isn't
        // hexadecimal.
        if (colored && !is_color(value))
            throw std::runtime_error(name + " is a colour of six hexadecimal digits, not \"" + value + "\"");
        return value.starts_with("icon:") ? icons.shapes(value.substr(5)) : value;
    });
    // Without this, a misspelt option would go unnoticed wherever its blank has a default.
    for (const auto& [name, value] : options)
        if (!used.contains(name))
            throw std::runtime_error("neither pictures nor this drawing have an option " + name);
    return filled;
}

}  // namespace content
