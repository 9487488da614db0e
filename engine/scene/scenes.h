#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/scene/object.h"

namespace vt {

/// Scenes by name. A scene's folder registers it once, at file level:
///
///     const SceneEntry entry{"Merrypuzzle", build_scene};
class Scenes {
  public:
    using Build = std::function<void()>;

    static void add(std::string name, Build build);
    static bool known(std::string_view name);
    /// Replaces the current scene between this frame and the next; asked for twice, the last one wins. An
    /// unknown name is logged and nothing changes.
    static void load(std::string_view name);
    /// Adds a scene's objects to what is there; the active scene stays the active one.
    static void load_on_top(std::string_view name);
    static void reload() { load(active()); }
    /// The name of the scene that was loaded last.
    static const std::string& active();
    /// Whether a load has been asked for and not yet happened.
    static bool loading();
    /// Called after every load, when all have woken and none has started; lives as long as the process.
    static void on_loaded(std::function<void(const std::string& name)> notice);
};

struct SceneEntry {
    SceneEntry(std::string name, Scenes::Build build) { Scenes::add(std::move(name), std::move(build)); }
};

/// Object templates by name: a function that builds one object with all that belongs to it. What it builds
/// sleeps until it is whole.
class Templates {
  public:
    using Build = std::function<Object&()>;

    static void add(std::string name, Build build);
    static bool known(std::string_view name);
    /// A new copy, or null and a log line when there is no such template.
    static Object* make(std::string_view name, Object* parent = nullptr);
    static Object* make(std::string_view name, vec3 position, const quat& rotation = {1, 0, 0, 0});
};

struct TemplateEntry {
    TemplateEntry(std::string name, Templates::Build build) {
        Templates::add(std::move(name), std::move(build));
    }
};

}  // namespace vt
