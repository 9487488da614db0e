#include "engine/storage/preferences.h"

#include <map>
#include <variant>

#include "engine/engine.h"
#include "engine/scene/time.h"
#include "engine/storage/crc32.h"
#include "engine/storage/json.h"
#include "engine/storage/stored_text.h"

namespace vt {
namespace {

// A change is written at the end of its frame, but not more often than this.
constexpr double seconds_between_writes = 0.25;

using Value = std::variant<int, float, std::string>;

struct Store {
    std::map<std::string, Value, std::less<>> values;
    std::filesystem::path file;
    bool changed = false;   // since the file was written
    double write_from = 0;  // not before that moment
};

Store store;

/// Reals are marked, so that 1.0 comes back as a real number.
Json to_json(const Value& value) {
    if (const float* real = std::get_if<float>(&value)) return Json{{"real", *real}};
    return std::visit([](const auto& plain) { return Json(plain); }, value);
}

void take(const Json& json) {
    for (const auto& [key, value] : json.items()) {
        if (value.is_string())
            store.values[key] = value.get<std::string>();
        else if (value.is_number_integer())
            store.values[key] = value.get<int>();
        else if (value.is_object() && value.contains("real") && value["real"].is_number())
            store.values[key] = value["real"].get<float>();
    }
}

/// A file's first line is the checksum of the rest.
std::string with_checksum(const std::string& text) {
    return std::to_string(CRC32::GetCRC32(text)) + "\n" + text;
}

/// Whether a file was whole. Those of earlier builds have no checksum: they are written anew.
bool take_file(const std::string& file) {
    const bool unchecked = file.starts_with('{');
    const std::string text = unchecked ? file : file.substr(file.find('\n') + 1);
    if (!unchecked && with_checksum(text) != file) return false;
    const auto json = parse_json(text);
    if (!json || !json->is_object()) return false;
    take(*json);
    store.changed = unchecked;
    return true;
}

template <class T>
T read(std::string_view key, T otherwise) {
    const auto found = store.values.find(key);
    if (found == store.values.end()) return otherwise;
    const T* value = std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}

void write_store() {
    if (store.file.empty() || !store.changed) return;
    Json json = Json::object();
    for (const auto& [key, value] : store.values) json[key] = to_json(value);
    StoredText::write_in_play(store.file,
                              with_checksum(json.dump(1, ' ', false, Json::error_handler_t::replace)));
    store.changed = false;
    store.write_from = Time::real_now() + seconds_between_writes;
}

void touch() {
    store.changed = true;
    // In the background no frame comes that could write it, and the system may end the process at any moment.
    if (Engine::current().paused()) write_store();
}

template <class T>
void write(std::string_view key, T value) {
    const auto found = store.values.find(key);
    if (found == store.values.end())
        store.values.emplace(key, std::move(value));
    else if (found->second == Value(value))
        return;
    else
        found->second = std::move(value);
    touch();
}

class StorageSystem : public System {
  public:
    explicit StorageSystem(const std::filesystem::path& folder) {
        store = {};
        if (folder.empty()) return;  // nothing outlives this engine
        store.file = folder / "preferences.json";
        StoredText::read_or_copy(store.file, take_file);
    }
    ~StorageSystem() override {
        write_all();
        store = {};
        StoredText::forget();
    }
    void end_frame() override {
        if (store.changed && Time::real_now() >= store.write_from) write_store();
        StoredText::write_held(false);
    }
    void pause(bool) override { write_all(); }

  private:
    static void write_all() {
        StoredText::write_held(true);
        Preferences::save();
    }
};

}  // namespace

int Preferences::integer(std::string_view key, int otherwise) {
    return read(key, otherwise);
}
float Preferences::real(std::string_view key, float otherwise) {
    return read(key, otherwise);
}
std::string Preferences::text(std::string_view key, std::string_view otherwise) {
    return read(key, std::string(otherwise));
}
void Preferences::set(std::string_view key, int value) {
    write(key, value);
}
void Preferences::set(std::string_view key, float value) {
    write(key, value);
}
void Preferences::set(std::string_view key, std::string_view value) {
    write(key, std::string(value));
}
bool Preferences::has(std::string_view key) {
    return store.values.contains(key);
}

void Preferences::remove(std::string_view key) {
    const auto found = store.values.find(key);
    if (found == store.values.end()) return;
    store.values.erase(found);
    touch();
}

void Preferences::remove_all() {
    store.values.clear();
    touch();
}

void Preferences::save() {
    write_store();  // a process may be killed while the disk takes its time
    StoredText::make_safe();
}

std::unique_ptr<System> make_storage_system() {
    return std::make_unique<StorageSystem>(Engine::current().options().data);
}

}  // namespace vt
