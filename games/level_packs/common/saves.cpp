/*
 * Keeps game progress as JSON in the data folder, in two ways over the same reading and writing.
 * ShuntboxSaveManager gives each saveable a file of its own and also saves at intervals, while
 * LinePuzzleGame_SaveManager gathers all of them in one document under their ids. Both save when
 * they are destroyed, so whatever is still registered must be alive then. Damaged data is logged
 * and kept aside, and the caller gets no value, as if nothing had been saved.
 */
#include "games/level_packs/common/saves.h"

#include <algorithm>

#include "engine/engine.h"
#include "engine/scene/time.h"
#include "engine/storage/safe_file.h"
#include "engine/storage/stored_text.h"
#include "games/level_packs/common/utilities.h"

namespace vt::level_packs {
namespace {

constexpr int scramble_key = 0x2c750181;

std::filesystem::path data_folder() {
    return Engine::current().options().data;
}

}  // namespace

void SaveFiles::on_late_frame() {
    // The request is cleared before saving, so several in one frame lead to one save, and one made
    // during Save() stays for later.
    if (!std::exchange(save_is_due, false)) return;
    Save();
}

std::optional<Json> SaveFiles::read(const std::filesystem::path& path,
                                    const std::function<std::string(const std::string&)>& restore) {
    const std::optional<std::string> text = StoredText::read(path);
    if (!text) return std::nullopt;
    std::optional<Json> document = parse_json(restore(*text));
    // A JSON null counts as no save at all, so it is neither reported nor set aside, unlike text
    // that does not parse or holds another kind of value.
    if (document && document->is_null()) return std::nullopt;
    if (document && document->is_object()) return document;
    report_damage(path, "it holds no JSON object");
    SafeFile::keep_aside(path);
    return std::nullopt;
}

void SaveFiles::write(const std::filesystem::path& path, const std::string& text, bool in_play) {
    StoredText::write(path, text, !in_play);
}

void SaveFiles::report_damage(const std::filesystem::path& path, const std::string& fault) {
    log_error("[SaveManager] " + path.filename().string() + " is damaged and kept aside: " + fault);
}

std::filesystem::path ShuntboxSaveManager::SaveFolderPath() {
    return data_folder() / "SaveFiles";
}

std::filesystem::path ShuntboxSaveManager::GetSaveFilePath(const std::string& saveId) const {
    return SaveFolderPath() / (saveId + ".json");
}

// The list holds plain pointers and owns nothing: a saveable has to leave it before it is
// destroyed.
void ShuntboxSaveManager::Register(ShuntboxISaveable& saveable) {
    if (std::find(saveables.begin(), saveables.end(), &saveable) == saveables.end())
        saveables.push_back(&saveable);
    else
        log_warning("[SaveManager] The ISaveable " + saveable.SaveId() + " has already been registed");
}

void ShuntboxSaveManager::Unregister(ShuntboxISaveable& saveable) {
    // Saved before it leaves the list, since later rounds no longer reach it.
    Save(saveable);
    std::erase(saveables, &saveable);
}

void ShuntboxSaveManager::Save() {
    // Goes through a copy, so that a saveable may register or unregister while it is being saved.
    const std::vector<ShuntboxISaveable*> all = saveables;
    for (ShuntboxISaveable* saveable : all) Save(*saveable);
    schedule();
}

// A failure while converting or writing is logged and ends here, so the remaining saveables still
// get their turn.
void ShuntboxSaveManager::Save(ShuntboxISaveable& saveable) {
    if (!saveable.ShouldSave()) return;
    const std::string saveId = saveable.SaveId();
    try {
        const std::string text = ShuntboxUtilities::ConvertToJsonString(saveable.Save());
        write(GetSaveFilePath(saveId), scrambled(text), in_play);
    } catch (const std::exception& failure) {
        log_error("An exception occured while saving " + saveId);
        log_error(failure.what());
    }
}

// Both saving and loading pass through here, so the transformation has to undo itself. After a
// change of the key or of enableEncryption, existing files no longer read as JSON and read() sets
// them aside.
std::string ShuntboxSaveManager::scrambled(const std::string& text) const {
    return enableEncryption ? ShuntboxUtilities::EncryptDecrypt(text, scramble_key) : text;
}

std::optional<Json> ShuntboxSaveManager::LoadSave(const std::string& saveId) const {
    return read(GetSaveFilePath(saveId), [this](const std::string& text) { return scrambled(text); });
}

bool ShuntboxSaveManager::HasSaveData(const std::string& saveId) const {
    // Tells whether text can be read, not whether it is valid: a damaged file counts too.
    return StoredText::read(GetSaveFilePath(saveId)).has_value();
}

void ShuntboxSaveManager::DeleteSaveFile(const std::string& saveId) {
    const std::filesystem::path path = GetSaveFilePath(saveId);
    std::error_code error;
    if (!std::filesystem::remove(path, error))
        log_warning("[SaveManager] Could not delete save file because it does not exist: " + path.string());
}

// Leaves the list without a last save, unlike Unregister(), which would write the deleted file
// again.
void ShuntboxSaveManager::DeleteSave(ShuntboxISaveable& saveable) {
    DeleteSaveFile(saveable.SaveId());
    std::erase(saveables, &saveable);
}

void ShuntboxSaveManager::DeleteSaveData() {
    // The list is cleared first, because quitting destroys the manager and its last save would
    // bring the deleted files back.
    if (ShuntboxSaveManager* manager = Instance()) manager->saveables.clear();
    std::error_code error;
    std::filesystem::remove_all(SaveFolderPath(), error);
    log_info("Save data deleted");
    Engine::current().quit();
}

void ShuntboxSaveManager::keep_damaged(const std::string& saveId, const std::string& fault) const {
    report_damage(GetSaveFilePath(saveId), fault);
    SafeFile::keep_aside(GetSaveFilePath(saveId));
}

void ShuntboxSaveManager::on_started() {
    log_info("Save folder path: " + SaveFolderPath().string());
    started = true;
    schedule();
}

// The interval is in seconds: 30 sets the next save 30000 milliseconds ahead. Zero or less turns
// these saves off. As Save() calls this as well, the time counts from the latest full save.
void ShuntboxSaveManager::schedule() {
    if (saveInterval > 0)
        nextSaveTime = Time::utc_milliseconds() + static_cast<std::int64_t>(saveInterval * 1000);
}

void ShuntboxSaveManager::on_frame() {
    if (started && saveInterval > 0 && Time::utc_milliseconds() >= nextSaveTime) Save();
}

void ShuntboxSaveManager::on_application_pause(bool paused) {
    if (!paused) return;
    // write() hands the opposite of in_play to StoredText, so this save is marked as one outside
    // play; the flag returns to true for the saves after the pause.
    in_play = false;
    Save();
    in_play = true;
}

void ShuntboxSaveManager::on_destroyed() {
    ShuntboxSingletonComponent::on_destroyed();
    in_play = false;
    Save();
}

std::filesystem::path LinePuzzleGame_SaveManager::SaveFilePath() {
    return data_folder() / "save.json";
}

void LinePuzzleGame_SaveManager::on_started() {
    log_info("Save file path: " + SaveFilePath().string());
}

// Ids must differ, since a later saveable with the same id replaces the member of an earlier one.
void LinePuzzleGame_SaveManager::Save() {
    Json all = Json::object();
    for (LinePuzzleGame_ISaveable* saveable : saveables) all[saveable->SaveId()] = saveable->Save();
    write(SaveFilePath(), LinePuzzleGame_Utilities::ConvertToJsonString(all), in_play);
}

std::optional<Json> LinePuzzleGame_SaveManager::LoadSave(const std::string& saveId) {
    // The file is kept in memory after the first successful read, so later calls see the state
    // from then and not what Save() has written since. When nothing could be read, the next call
    // tries again.
    if (!loadedSave) loadedSave = read(SaveFilePath(), [](const std::string& text) { return text; });
    if (!loadedSave) return std::nullopt;
    const auto member = loadedSave->find(saveId);
    if (member == loadedSave->end()) return std::nullopt;
    if (member->is_object()) return *member;
    keep_damaged(saveId, "its member is no object");
    return std::nullopt;
}

bool LinePuzzleGame_SaveManager::LoadSave(const LinePuzzleGame_ISaveable& saveable,
                                          const std::function<void(const Json&)>& read) {
    const std::optional<Json> data = LoadSave(saveable);
    if (!data) return false;
    try {
        // The callback may throw on a member of the wrong kind; by then it may have applied part
        // of the data, although the result is false.
        read(*data);
        return true;
    } catch (const std::exception& failure) {
        keep_damaged(saveable.SaveId(), failure.what());
        return false;
    }
}

// The file is copied and not moved, as its other members may still be good. The copy has one fixed
// name, save.json.damaged, so a later one replaces it.
void LinePuzzleGame_SaveManager::keep_damaged(const std::string& saveId, const std::string& fault) {
    report_damage(SaveFilePath(), saveId + ": " + fault);
    std::filesystem::path aside = SaveFilePath();
    aside += ".damaged";
    if (const auto text = StoredText::read(SaveFilePath())) SafeFile::write(aside, *text);
}

void LinePuzzleGame_SaveManager::on_destroyed() {
    LinePuzzleGame_SingletonComponent::on_destroyed();
    in_play = false;
    Save();
}

}  // namespace vt::level_packs
