#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "engine/storage/json.h"
#include "games/level_packs/framework/singleton.h"

namespace vt::level_packs {

/// What has something to keep: its id, and what it keeps as an object of texts, whole numbers, truths and
/// lists.
class LinePuzzleGame_ISaveable {
  public:
    virtual ~LinePuzzleGame_ISaveable() = default;
    virtual std::string SaveId() const = 0;
    virtual Json Save() = 0;
};

class ShuntboxISaveable : public LinePuzzleGame_ISaveable {
  public:
    virtual bool ShouldSave() const = 0;
    virtual void SetShouldSave(bool should) = 0;
};

/// What stands under a key of a save; `otherwise` where it is missing or of another kind: one odd value costs
/// no more than itself.
template <class T>
T saved(const Json& save, const char* key, T otherwise) {
    const Json* found = save.is_object() ? record::find(save, key) : nullptr;
    if (found) record::read_plain(*found, otherwise);
    return otherwise;
}
/// The same for a list, else empty.
const Json& saved_list(const Json& save, const char* key);

/// What both generations share of writing and reading.
class SaveFiles : public Component {
  public:
    /// Before all that keep something.
    static constexpr int run_order = -300;

    /// Writes everything at the end of this frame. After each completed level and each purchase, so that a
    /// killed process loses neither, nor half of it.
    void save_soon() { save_is_due = true; }
    virtual void Save() = 0;

    void on_late_frame() override;

  protected:
    /// None where there is no file. A damaged one is kept aside, and its last good copy read.
    static std::optional<Json> read(const std::filesystem::path& path,
                                    const std::function<std::string(const std::string&)>& restore);

  private:
    bool save_is_due = false;
};

/// A file for each saveable. They are written every `saveInterval` seconds, at pause and at the end.
class ShuntboxSaveManager : public ShuntboxSingletonComponent<ShuntboxSaveManager, SaveFiles> {
  public:
    float saveInterval = 30;  // 0: never by itself
    bool enableEncryption = false;

    void Register(ShuntboxISaveable& saveable);
    /// Writes it once more.
    void Unregister(ShuntboxISaveable& saveable);
    void Save() override;
    void Save(ShuntboxISaveable& saveable);
    std::optional<Json> LoadSave(const ShuntboxISaveable& saveable) const {
        return LoadSave(saveable.SaveId());
    }
    std::optional<Json> LoadSave(const std::string& saveId) const;
    bool HasSaveData(const std::string& saveId) const;
    void DeleteSaveFile(const std::string& saveId);
    void DeleteSave(ShuntboxISaveable& saveable);
    /// For a developer: removes everything and quits.
    static void DeleteSaveData();

    std::filesystem::path GetSaveFilePath(const std::string& saveId) const;
    static std::filesystem::path SaveFolderPath();

    void on_started() override;
    void on_frame() override;
    void on_application_pause(bool paused) override;
    void on_destroyed() override;

  private:
    std::string scrambled(const std::string& text) const;
    void schedule();

    std::vector<ShuntboxISaveable*> saveables;
    std::int64_t nextSaveTime = 0;  // on the wall clock, in milliseconds
    bool started = false;
};

/// Base of a manager that keeps something. When it wakes, it makes its containers and then calls InitSave.
template <class T, class Base = Component>
class ShuntboxSaveableManager : public ShuntboxSingletonComponent<T, Base>, public ShuntboxISaveable {
  public:
    /// After the save manager.
    static constexpr int run_order = -200;

    bool ShouldSave() const override { return true; }
    void SetShouldSave(bool) override {}
    /// `exists` is false, and the data empty, where nothing is kept yet.
    virtual void LoadSaveData(bool exists, const Json& saveData) = 0;

    void on_destroyed() override {
        ShuntboxSingletonComponent<T, Base>::on_destroyed();
        if (ShuntboxSaveManager::Exists()) ShuntboxSaveManager::Instance()->Unregister(*this);
    }

  protected:
    void InitSave() {
        ShuntboxSaveManager* manager = ShuntboxSaveManager::Instance();
        if (!manager) return LoadSaveData(false, {});
        manager->Register(*this);
        const std::optional<Json> data = manager->LoadSave(*this);
        LoadSaveData(data.has_value(), data.value_or(Json()));
    }
};

/// One file for all: "/save.json". It is written at the end, and when somebody asks for it.
class LinePuzzleGame_SaveManager
    : public LinePuzzleGame_SingletonComponent<LinePuzzleGame_SaveManager, SaveFiles> {
  public:
    void Register(LinePuzzleGame_ISaveable& saveable) { saveables.push_back(&saveable); }
    void Save() override;
    std::optional<Json> LoadSave(const LinePuzzleGame_ISaveable& saveable) {
        return LoadSave(saveable.SaveId());
    }
    std::optional<Json> LoadSave(const std::string& saveId);

    static std::filesystem::path SaveFilePath();

    void on_started() override;
    void on_destroyed() override;

  private:
    Json read_members();

    std::vector<LinePuzzleGame_ISaveable*> saveables;
    std::optional<Json> loadedSave;
};

}  // namespace vt::level_packs
