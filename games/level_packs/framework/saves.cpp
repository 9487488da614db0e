/*
 * Keeps game progress as JSON in the data folder, either in one file per registered object or in a
 * single file for all. Objects register and ask for their data as they come up; later the managers
 * call their Save() and hand the text to StoredText. Reading goes through a check that refuses
 * damaged text, so that an earlier copy can step in. Registered objects are held as plain pointers
 * and have to be alive whenever a manager's Save() runs.
 */
#include "games/level_packs/framework/saves.h"

#include <algorithm>

#include "engine/engine.h"
#include "engine/scene/time.h"
#include "engine/storage/stored_text.h"
#include "games/level_packs/framework/utilities.h"

namespace vt::level_packs {
namespace {

constexpr int scramble_key = 0x2c750181;

std::filesystem::path data_folder() {
    return Engine::current().options().data;
}

}  // namespace

// The result refers into `save` or to a shared empty array, so `save` has to outlive its use.
const Json& saved_list(const Json& save, const char* key) {
    static const Json none = Json::array();
    const Json* found = save.is_object() ? record::find(save, key) : nullptr;
    return found && found->is_array() ? *found : none;
}

void SaveFiles::on_late_frame() {
    // The mark is cleared before Save(), so several requests in one frame cost one write, and a
    // request made during the write waits for the next late frame.
    if (!std::exchange(save_is_due, false)) return;
    Save();
}

std::optional<Json> SaveFiles::read(const std::filesystem::path& path,
                                    const std::function<std::string(const std::string&)>& restore) {
    std::optional<Json> document;
    const bool whole = StoredText::read_or_copy(path, [&](const std::string& text) {
        document = parse_json(restore(text));
        // A text of null counts as whole, yet the caller gets nullopt; [1] is refused as damaged.
        return document && (document->is_object() || document->is_null());
    });
    return whole && document->is_object() ? document : std::nullopt;
}

std::filesystem::path ShuntboxSaveManager::SaveFolderPath() {
    return data_folder() / "SaveFiles";
}

std::filesystem::path ShuntboxSaveManager::GetSaveFilePath(const std::string& saveId) const {
    return SaveFolderPath() / (saveId + ".json");
}

void ShuntboxSaveManager::Register(ShuntboxISaveable& saveable) {
    if (std::find(saveables.begin(), saveables.end(), &saveable) == saveables.end())
        saveables.push_back(&saveable);
    else
        log_warning("[SaveManager] The ISaveable " + saveable.SaveId() + " has already been registed");
}

void ShuntboxSaveManager::Unregister(ShuntboxISaveable& saveable) {
    Save(saveable);
    std::erase(saveables, &saveable);
}

void ShuntboxSaveManager::Save() {
    // A copy, since a saveable's Save() may register or unregister others and so invalidate the
    // loop.
    const std::vector<ShuntboxISaveable*> all = saveables;
    for (ShuntboxISaveable* saveable : all) Save(*saveable);
    schedule();
}

void ShuntboxSaveManager::Save(ShuntboxISaveable& saveable) {
    if (!saveable.ShouldSave()) return;
    const std::string saveId = saveable.SaveId();
    try {
        const std::string text = ShuntboxUtilities::ConvertToJsonString(saveable.Save());
        StoredText::write_in_play(GetSaveFilePath(saveId), scrambled(text));
    } catch (const std::exception& failure) {
        log_error("An exception occured while saving " + saveId);
        log_error(failure.what());
    }
}

std::string ShuntboxSaveManager::scrambled(const std::string& text) const {
    // Both directions pass through here, so EncryptDecrypt has to undo itself under the same key,
    // and enableEncryption must be as it was when the file was written.
    return enableEncryption ? ShuntboxUtilities::EncryptDecrypt(text, scramble_key) : text;
}

std::optional<Json> ShuntboxSaveManager::LoadSave(const std::string& saveId) const {
    return read(GetSaveFilePath(saveId), [this](const std::string& text) { return scrambled(text); });
}

// Asks only whether a text can be read: a file with null gives true here, but nothing from
// LoadSave.
bool ShuntboxSaveManager::HasSaveData(const std::string& saveId) const {
    return StoredText::read(GetSaveFilePath(saveId)).has_value();
}

void ShuntboxSaveManager::DeleteSaveFile(const std::string& saveId) {
    const std::filesystem::path path = GetSaveFilePath(saveId);
    if (!StoredText::remove(path))
        log_warning("[SaveManager] Could not delete save file because it does not exist: " + path.string());
}

void ShuntboxSaveManager::DeleteSave(ShuntboxISaveable& saveable) {
    DeleteSaveFile(saveable.SaveId());
    std::erase(saveables, &saveable);
}

void ShuntboxSaveManager::DeleteSaveData() {
    if (ShuntboxSaveManager* manager = Instance()) manager->saveables.clear();
    std::error_code error;
    std::filesystem::remove_all(SaveFolderPath(), error);
    log_info("Save data deleted");
    Engine::current().quit();
}

void ShuntboxSaveManager::on_started() {
    log_info("Save folder path: " + SaveFolderPath().string());
    started = true;
    schedule();
}

void ShuntboxSaveManager::schedule() {
    // With 30, the next save falls 30000 ms from now, whoever asked for this one. At 0 or below
    // the old time stays, and on_frame does not look at it.
    if (saveInterval > 0)
        nextSaveTime = Time::utc_milliseconds() + static_cast<std::int64_t>(saveInterval * 1000);
}

void ShuntboxSaveManager::on_frame() {
    if (started && saveInterval > 0 && Time::utc_milliseconds() >= nextSaveTime) Save();
}

void ShuntboxSaveManager::on_application_pause(bool paused) {
    if (paused) Save();
}

void ShuntboxSaveManager::on_destroyed() {
    // This clears the instance, so managers that end later no longer call Unregister; the Save()
    // below writes those still in the list.
    ShuntboxSingletonComponent::on_destroyed();
    Save();
}

std::filesystem::path LinePuzzleGame_SaveManager::SaveFilePath() {
    return data_folder() / "save.json";
}

void LinePuzzleGame_SaveManager::on_started() {
    log_info("Save file path: " + SaveFilePath().string());
}

void LinePuzzleGame_SaveManager::Save() {
    Json all = Json::object();
    for (LinePuzzleGame_ISaveable* saveable : saveables) all[saveable->SaveId()] = saveable->Save();
    StoredText::write_in_play(SaveFilePath(), LinePuzzleGame_Utilities::ConvertToJsonString(all));
}

/// A damaged member comes from the last good copy, the others as they are.
Json LinePuzzleGame_SaveManager::read_members() {
    Json members = Json::object();
    bool damaged = false;
    StoredText::read_or_copy(SaveFilePath(), [&](const std::string& text) {
        const std::optional<Json> document = parse_json(text);
        bool whole = document && (document->is_object() || document->is_null());
        if (whole)
            for (const auto& [id, member] : document->items()) {
                whole &= member.is_object();
                // The first text read wins: if the file holds an object for a but a number for b,
                // and the copy has objects for both, a comes from the file and b from the copy.
                if (member.is_object() && !members.contains(id)) members[id] = member;
            }
        damaged |= !whole;
        return whole;
    });
    // Put off to the end of the frame, because a saveable that is still loading would now write
    // its defaults.
    if (damaged) save_soon();
    return members;
}

std::optional<Json> LinePuzzleGame_SaveManager::LoadSave(const std::string& saveId) {
    // Read once; a later Save() does not refresh it, so this gives what was kept at the first
    // call.
    if (!loadedSave) loadedSave = read_members();
    const auto member = loadedSave->find(saveId);
    return member == loadedSave->end() ? std::nullopt : std::optional<Json>(*member);
}

void LinePuzzleGame_SaveManager::on_destroyed() {
    LinePuzzleGame_SingletonComponent::on_destroyed();
    Save();
}

}  // namespace vt::level_packs
