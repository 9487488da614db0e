/*
 * Checks that currencies and sound settings survive the end of the program, and what is rescued
 * when their files are damaged. The fixture keeps one folder for the whole test while start() ends
 * one engine and begins another over it, which stands for a restart. After each start a scene of
 * managers has to be built again: build_newer makes one with a file for each manager, build_older
 * one with a single save.json. Ending an engine writes files too, so tests that plant files by
 * hand end the running scene first.
 */
#include "engine/storage/safe_file.h"
#include "games/level_packs/framework/currencies.h"
#include "games/level_packs/framework/sounds.h"
#include "tests/engine/engine_fixture.h"
#include "tests/new_folder.h"

namespace vt::level_packs {
namespace {

using ::testing::ElementsAre;

class Saves : public testing::Test {
  protected:
    Saves() { start(); }
    // The engine goes before the log sink is taken away, so what it reports while ending still
    // reaches the sink.
    ~Saves() override {
        engine_.reset();
        set_log_sink(nullptr);
    }
    void start() {
        // The old engine has to be gone before the new one is made. Assignment alone would make
        // the new one first, and both would be alive over the same folder.
        engine_.reset();
        engine_ = std::make_unique<Engine>(EngineOptions{.visible = false, .seed = 1, .data = data_});
        set_log_sink([](LogLevel level, std::string_view text) {
            if (level == LogLevel::error) errors().emplace_back(text);
        });
        // Cleared last, so a test sees only the errors that come after the start.
        errors().clear();
    }
    static std::vector<std::string>& errors() {
        static std::vector<std::string> lines;
        return lines;
    }
    void frames(int count) {
        for (int i = 0; i < count; ++i) engine_->frame(1.0 / 60);
    }
    std::string file(const std::string& name) { return SafeFile::read(data_ / name).value_or("none"); }
    void put(const std::string& name, const std::string& text) { SafeFile::write(data_ / name, text); }

    /// A scene with all that is kept.
    void build_newer(float interval = 0) {
        // The managers are made asleep, so their currencies and interval are set before they wake
        // and read the saves.
        Object& root = build_asleep([&]() -> Object& {
            Object& managers = Object::make("Managers");
            // In the wrong order: they wake in the right one.
            managers.add<ShuntboxCurrencyManager>().currencyInfos = {{"coins", 20, {}}, {"stars", 3, {}}};
            managers.add<ShuntboxSoundManager>();
            managers.add<ShuntboxSaveManager>().saveInterval = interval;
            return managers;
        });
        root_ = root;
        frames(1);
    }
    void build_older() {
        root_ = build_asleep([&]() -> Object& {
            Object& managers = Object::make("Managers");
            managers.add<LinePuzzleGame_SoundManager>();
            managers.add<LinePuzzleGame_SaveManager>();
            return managers;
        });
        frames(1);
    }

    // The order of these members matters: data_ is taken from folder_, and the folder is destroyed
    // after the engine that writes into it.
    NewFolder folder_;
    const std::filesystem::path data_ = folder_.path;
    std::unique_ptr<Engine> engine_;
    Ref<Object> root_;
};

TEST_F(Saves, AreWrittenWhenTheyAreDueAndReadAgain) {
    build_newer();
    auto& purse = *ShuntboxCurrencyManager::Instance();
    // 20 + 25 = 45 coins, and 3 - 5 = -2 stars: giving a negative amount may lead below 0.
    purse.Give("coins;25");
    purse.Give("stars", -5);
    frames(200);
    EXPECT_EQ(file("SaveFiles/currency_manager.json"), "none") << "no interval, no writing by itself";
    // The writing waits for the next frame, so the 45 coins spent after the request are already in
    // the file.
    ShuntboxSaveManager::Instance()->save_soon();
    EXPECT_TRUE(purse.TrySpend("coins", 45)) << "still in the same frame";
    frames(1);
    EXPECT_EQ(file("SaveFiles/currency_manager.json"), R"({"amounts":{"coins":0,"stars":-2}})");
    ShuntboxSoundManager::Instance()->SetSoundTypeOnOff(SoundPlayer::SoundType::Music, false);
    engine_->pause(true);
    EXPECT_EQ(file("SaveFiles/sound_manager.json"), R"({"is_music_on":false,"is_sound_effects_on":true})");
    engine_->pause(false);
    purse.Give("coins", 7);
    // Ending the engine writes the 7 coins given after the pause.
    start();
    EXPECT_EQ(file("SaveFiles/currency_manager.json"), R"({"amounts":{"coins":7,"stars":-2}})")
        << "at the end";
    build_newer();
    EXPECT_EQ(ShuntboxCurrencyManager::Instance()->GetAmount("coins"), 7);
    EXPECT_FALSE(ShuntboxSoundManager::Instance()->IsMusicOn);
}

TEST_F(Saves, ADamagedFileIsKeptAsideAndAnOddValueCostsOnlyItself) {
    // The unknown "gone" and the word "many" cost only themselves: coins keep their starting 20
    // and stars become 8. The single error expected below comes from the sound file, which is no
    // JSON at all.
    put("SaveFiles/currency_manager.json", R"({"amounts":{"gone":4,"coins":"many","stars":8}})");
    put("SaveFiles/sound_manager.json", R"({"is_music_on":fal)");
    build_newer();
    EXPECT_EQ(ShuntboxCurrencyManager::Instance()->GetAmount("coins"), 20);
    EXPECT_EQ(ShuntboxCurrencyManager::Instance()->GetAmount("stars"), 8);
    EXPECT_TRUE(ShuntboxSoundManager::Instance()->IsMusicOn);
    EXPECT_EQ(errors().size(), 1u);
    EXPECT_EQ(file("SaveFiles/sound_manager.json.damaged"), R"({"is_music_on":fal)");
}

TEST_F(Saves, APowerCutCostsNoMoreThanWhatCameSinceThePause) {
    build_newer();
    ShuntboxCurrencyManager::Instance()->Give("coins", 5);
    engine_->pause(true);
    engine_->pause(false);
    // The main file now has 32 coins, while the copy still holds the 25 from the pause.
    ShuntboxCurrencyManager::Instance()->Give("coins", 7);
    ShuntboxSaveManager::Instance()->Save();
    const std::filesystem::path copy = data_ / "SaveFiles/currency_manager.json.copy";
    const std::string at_pause = SafeFile::read(copy).value();
    // The copy from the pause is therefore put back by hand after the engine has ended. The empty
    // main file plays the part of a write that was cut off.
    start();  // the end writes the copy as well
    SafeFile::write(copy, at_pause);
    put("SaveFiles/currency_manager.json", "");
    build_newer();
    EXPECT_EQ(ShuntboxCurrencyManager::Instance()->GetAmount("coins"), 25);

    ShuntboxSaveManager::Instance()->DeleteSaveFile("currency_manager");
    EXPECT_FALSE(ShuntboxSaveManager::Instance()->LoadSave("currency_manager")) << "nor its copy";
}

TEST_F(Saves, OneOldFileHoldsAll) {
    build_older();
    EXPECT_TRUE(LinePuzzleGame_SoundManager::Instance()->IsMusicOn);
    LinePuzzleGame_SoundManager::Instance()->SetSoundTypeOnOff(SoundPlayer::SoundType::SoundEffect, false);
    start();
    const std::string whole = R"({"sound_manager":{"is_music_on":true,"is_sound_effects_on":false}})";
    EXPECT_EQ(file("save.json"), whole);
    build_older();
    EXPECT_FALSE(LinePuzzleGame_SoundManager::Instance()->IsSoundEffectsOn);
    start();
    // 3 is no truth value, so music keeps its default. The member "game" belongs to no manager of
    // this scene and must still be loadable.
    put("save.json", R"({"game":{"a":1},"sound_manager":{"is_music_on":3,"is_sound_effects_on":false}})");
    build_older();
    EXPECT_TRUE(LinePuzzleGame_SoundManager::Instance()->IsMusicOn);
    EXPECT_FALSE(LinePuzzleGame_SoundManager::Instance()->IsSoundEffectsOn);
    EXPECT_EQ(LinePuzzleGame_SaveManager::Instance()->LoadSave("game"), (Json{{"a", 1}}));
    // Ends the scene before the files are planted; its writing at the end would otherwise replace
    // them.
    start();

    // Of a damaged member the last good copy is read, and the others are as they were.
    put("save.json.copy", R"({"game":{"a":1},"sound_manager":{"is_sound_effects_on":true}})");
    // "game" is a number where an object belongs, so it comes from the copy. The sound settings
    // are intact here and must not be taken from the copy, which says true.
    put("save.json", R"({"game":7,"sound_manager":{"is_sound_effects_on":false}})");
    build_older();
    EXPECT_EQ(LinePuzzleGame_SaveManager::Instance()->LoadSave("game"), (Json{{"a", 1}}));
    EXPECT_FALSE(LinePuzzleGame_SoundManager::Instance()->IsSoundEffectsOn);
}

TEST_F(Saves, MoneyIsCountedAndBadWordsAreRefused) {
    build_newer();
    auto& purse = *ShuntboxCurrencyManager::Instance();
    std::vector<std::string> changed;
    purse.OnCurrencyChanged = [&](const std::string& id) { changed.push_back(id); };
    // 21 of 20 coins is refused: nothing is taken and no change is told. So only the later
    // spending and giving appear in changed.
    EXPECT_FALSE(purse.TrySpend("coins", 21));
    EXPECT_TRUE(purse.TrySpend("coins", 20));
    // Blanks around the text and a plus sign are accepted.
    purse.Give(" coins;+5 ");
    EXPECT_EQ(purse.GetAmount("coins"), 5);
    EXPECT_THAT(changed, ElementsAre("coins", "coins"));
    for (const char* data : {"coins", "coins;1;2", "coins;x"}) purse.Give(data);
    // Each of the four bad calls logs its own error, and the amount stays at 5.
    purse.Give("gold", 1);
    EXPECT_THAT(
        errors(),
        ElementsAre(
            R"([CurrencyManager] Give(string data) : Data format incorrect: "coins", should be "id;amount")",
            R"([CurrencyManager] Give(string data) : Data format incorrect: "coins;1;2", should be "id;amount")",
            R"([CurrencyManager] Give(string data) : Amount must be an integer, given data: "coins;x")",
            R"([CurrencyManager] CheckCurrencyExists : The given currencyId "gold" does not exist)"));
    EXPECT_EQ(purse.GetAmount("coins"), 5);
}

}  // namespace
}  // namespace vt::level_packs
