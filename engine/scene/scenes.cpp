/*
 * Keeps the builders of scenes and templates by name, and loads scenes in two steps. Asking for a
 * scene only checks and notes its name; SceneLoader::load_wanted later hands the builder to the
 * World and then calls the notices. Templates don't wait for that: their object is built during
 * the call and set up while it sleeps.
 */
#include "engine/scene/scenes.h"

#include <map>
#include <vector>

#include "engine/platform/guarded.h"
#include "engine/scene/callbacks.h"
#include "engine/scene/scene_loader.h"
#include "engine/scene/world.h"

namespace vt {
namespace {

// Behind functions, since scenes and templates register themselves before main.
std::map<std::string, Scenes::Build, std::less<>>& scenes() {
    static std::map<std::string, Scenes::Build, std::less<>> all;
    return all;
}
std::map<std::string, Templates::Build, std::less<>>& templates() {
    static std::map<std::string, Templates::Build, std::less<>> all;
    return all;
}
Callbacks<const std::string&>& notices() {
    static Callbacks<const std::string&> all;
    return all;
}

std::string active_scene;
std::string wanted_scene;
// Kept in the order of asking; a name asked for twice is added twice.
std::vector<std::string> wanted_on_top;

/// Builds an object from a template and sets it up while it sleeps.
template <class SetUp>
Object* make_from(std::string_view name, SetUp&& set_up) {
    const auto found = templates().find(name);
    if (found == templates().end()) {
        log_error("there is no template \"" + std::string(name) + "\"");
        return nullptr;
    }
    // set_up runs inside the build, so the parent or place is set before any component wakes.
    return &build_asleep([&]() -> Object& {
        Object& object = found->second();
        set_up(object);
        return object;
    });
}

}  // namespace

void Scenes::add(std::string name, Build build) {
    scenes()[std::move(name)] = std::move(build);
}
bool Scenes::known(std::string_view name) {
    return scenes().contains(name);
}

void Scenes::load(std::string_view name) {
    // Checked here because load_wanted follows the result of find without a test; no entry is
    // taken out of the map again.
    if (!known(name)) return log_error("there is no scene \"" + std::string(name) + "\"");
    wanted_scene = name;
}

void Scenes::load_on_top(std::string_view name) {
    if (!known(name)) return log_error("there is no scene \"" + std::string(name) + "\"");
    wanted_on_top.emplace_back(name);
}

const std::string& Scenes::active() {
    return active_scene;
}
bool Scenes::loading() {
    return !wanted_scene.empty() || !wanted_on_top.empty();
}
void Scenes::on_loaded(std::function<void(const std::string&)> notice) {
    notices() += [notice = std::move(notice)](const std::string& name) {
        guarded("notice of a scene", [&] { notice(name); });
    };
}

void SceneLoader::load_wanted() {
    if (!wanted_scene.empty()) {
        // Emptied before the load, so that a scene asked for by a notice is kept for the next call
        // instead of being wiped.
        const std::string name = std::exchange(wanted_scene, {});
        active_scene = name;
        World::current().replace_scene(scenes().find(name)->second);
        notices()(name);
    }
    // Comes after the replacement, so that these objects join the new scene. The list is taken out
    // whole: a notice of this loop that asks for more doesn't disturb it, and its scene waits for
    // the next call.
    for (const std::string& name : std::exchange(wanted_on_top, {})) {
        World::current().add_scene(scenes().find(name)->second);
        notices()(name);
    }
}

void SceneLoader::forget() {
    active_scene.clear();
    wanted_scene.clear();
    wanted_on_top.clear();
}

void Templates::add(std::string name, Build build) {
    templates()[std::move(name)] = std::move(build);
}
bool Templates::known(std::string_view name) {
    return templates().contains(name);
}

Object* Templates::make(std::string_view name, Object* parent) {
    return make_from(name, [&](Object& object) {
        if (parent) object.set_parent(parent, false);
    });
}

Object* Templates::make(std::string_view name, vec3 position, const quat& rotation) {
    return make_from(name, [&](Object& object) {
        object.transform().set_local_position(position);
        object.transform().set_local_rotation(rotation);
    });
}

}  // namespace vt
