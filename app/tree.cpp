#include "app/tree.h"

#include <cmath>
#include <sstream>

#include "app/screen_place.h"
#include "engine/draw/surface.h"
#include "engine/platform/type_name.h"
#include "engine/scene/world.h"
#include "engine/storage/json.h"

namespace vt {
namespace {

/// The name of a component's class, without namespaces.
std::string class_name(const Component& component) {
    const std::string name = type_name(typeid(component));
    const auto arguments = name.find('<');
    const auto colon = name.rfind(':', arguments);
    return colon == name.npos ? name : name.substr(colon + 1);
}

std::string describe(const Object& object) {
    std::ostringstream line;
    line << object.path() << '\t' << (object.active() ? "active" : "inactive") << '\t';
    const char* separator = "";
    for (const auto& component : object.components()) {
        line << separator << class_name(*component);
        separator = ",";
    }
    line << '\t';
    if (const std::string text = shown_text(object); !text.empty())
        line << Json(text).dump(-1, ' ', false, Json::error_handler_t::replace);
    line << '\t';
    if (const auto place = screen_place(object)) {
        const vec2 middle = (place->low + place->high) * 0.5f;
        const vec2 size = place->high - place->low;
        line << std::lround(middle.x) << ' ' << std::lround(Surface::current().size().y - middle.y) << ' '
             << std::lround(size.x) << 'x' << std::lround(size.y);
    }
    return line.str();
}

void describe_all(const Object& object, const std::function<void(const std::string&)>& tell) {
    tell(describe(object));
    for (const auto& child : object.children()) describe_all(*child, tell);
}

}  // namespace

void describe_objects(const std::function<void(const std::string&)>& tell) {
    for (const auto& root : World::current().roots()) describe_all(*root, tell);
}

}  // namespace vt
