/*
 * Describes the world's objects as text, a line for each, with tabs between path, state,
 * components, shown text and place. The lines go to the caller's function one by one, parents
 * before their children. With an empty name everything is told; otherwise the tree is searched for
 * active objects of that name or path, and each match is told with all that lies below it.
 */
#include "app/tree.h"

#include <cmath>
#include <typeindex>
#include <unordered_map>

#include "app/screen_place.h"
#include "engine/draw/surface.h"
#include "engine/platform/type_name.h"
#include "engine/scene/world.h"
#include "engine/storage/json.h"

namespace vt {
namespace {

using Tell = std::function<void(const std::string&)>;

/// The name of a component's class, without namespaces.
const std::string& class_name(const Component& component) {
    // Each name is worked out once. References into an unordered_map stay valid when it grows, so
    // returning one is fine.
    static std::unordered_map<std::type_index, std::string> names;
    std::string& name = names[typeid(component)];
    if (name.empty()) {
        name = type_name(typeid(component));
        // Looks for the last colon before any template arguments, which keep theirs: a::B<c::D>
        // becomes B<c::D>.
        const auto colon = name.rfind(':', name.find('<'));
        if (colon != name.npos) name.erase(0, colon + 1);
    }
    return name;
}

std::string describe(const Object& object, const std::string& path) {
    std::string line = path + (object.active() ? "\tactive\t" : "\tinactive\t");
    const char* separator = "";
    for (const auto& component : object.components()) {
        line += separator;
        line += class_name(*component);
        separator = ",";
    }
    // Written even when a field is empty, so that the columns keep their order.
    line += '\t';
    // As a JSON string a text with tabs or line breaks still stays in its field and on one line.
    if (const std::string text = shown_text(object); !text.empty())
        line += Json(text).dump(-1, ' ', false, Json::error_handler_t::replace);
    line += '\t';
    if (const auto place = object.active() ? screen_place(object) : std::nullopt) {
        const vec2 middle = (place->low + place->high) * 0.5f;
        const vec2 size = place->high - place->low;
        // The middle, then the size, in whole pixels. Heights are turned round to count from the
        // top: 100 above the bottom of a surface 768 high is 668.
        line += std::to_string(std::lround(middle.x)) + ' ' +
                std::to_string(std::lround(Surface::current().size().y - middle.y)) + ' ' +
                std::to_string(std::lround(size.x)) + 'x' + std::to_string(std::lround(size.y));
    }
    return line;
}

void describe_all(const Object& object, const std::string& path, const Tell& tell) {
    tell(describe(object, path));
    // Inactive children are told too, unlike in the search below.
    for (const auto& child : object.children()) describe_all(*child, path + '/' + child->name(), tell);
}

void describe_called(const std::string& called, const Object& object, const Tell& tell) {
    // Everything below an inactive object is skipped with it.
    if (!object.active()) return;
    // The cheap test of the name spares building most paths. The slash makes whole names match:
    // "B/C" finds "A/B/C" but not "A/XB/C". The search stops at a match, or matches inside it
    // would be told twice.
    if (called.ends_with(object.name()))
        if (const std::string path = object.path(); path == called || path.ends_with('/' + called))
            return describe_all(object, path, tell);
    for (const auto& child : object.children()) describe_called(called, *child, tell);
}

}  // namespace

void describe_objects(const std::string& called, const Tell& tell) {
    for (const auto& root : World::current().roots())
        if (called.empty())
            describe_all(*root, root->name(), tell);
        else
            describe_called(called, *root, tell);
}

}  // namespace vt
