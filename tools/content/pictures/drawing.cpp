#include "tools/content/pictures/drawing.h"

#include <set>
#include <stdexcept>

namespace content {

std::string icon_drawing(const IconSet& icons, const std::string& name) {
    return R"(<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 128 128">)" +
           icons.body(name) + "</svg>";
}

std::string own_drawing(const IconSet& icons, const std::string& source,
                        const std::map<std::string, std::string>& options) {
    std::string drawing;
    std::set<std::string> used;
    std::size_t at = 0;
    for (std::size_t open = source.find('{'); open != std::string::npos; open = source.find('{', at)) {
        const std::size_t close = source.find('}', open);
        if (close == std::string::npos) throw std::runtime_error("the drawing has a { without its }");
        const std::string blank = source.substr(open + 1, close - open - 1);
        const std::size_t colon = blank.find(':');
        const std::string name = blank.substr(0, colon);
        const auto option = options.find(name);
        if (option == options.end() && colon == std::string::npos)
            throw std::runtime_error("the drawing needs " + name + "=...");
        const std::string value = option != options.end() ? option->second : blank.substr(colon + 1);
        drawing.append(source, at, open - at);
        drawing += value.starts_with("icon:") ? icons.body(value.substr(5)) : value;
        used.insert(name);
        at = close + 1;
    }
    for (const auto& [name, value] : options)
        if (!used.contains(name))
            throw std::runtime_error("neither pictures nor this drawing have an option " + name);
    return drawing.append(source, at);
}

}  // namespace content
