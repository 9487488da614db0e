// The built-in texts that the panels and games of the hub rely on.
#include <filesystem>

#include "engine/assets/resources.h"
#include "engine/storage/json.h"
#include "hub/chrome/game_config.h"
#include "hub/difficulty_manager.h"
#include "hub/game_const.h"
#include "hub/how_to_play.h"
#include "hub/resource_const.h"
#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

// The helpers read the assets as the engine serves them and reduce them to numbers that a test can
// compare.
struct ContentTest : EngineTest {
    static GameConfig options(const std::string& name) {
        return FromYAML<GameConfig>(Resources::text(ResourceConst::CONFIG::YAML + name).value_or(""));
    }
    // A group's kind is the last character of its key, so "关卡@0" is of kind '0'. The first group
    // that matches gives the count, and no match gives 0. A key must not be empty, since back()
    // needs a character.
    static std::size_t count(const GameConfig& config, char kind) {
        for (const auto& [key, items] : config.游戏选项)
            if (key.back() == kind) return items.size();
        return 0;
    }
    // A table that is absent or doesn't parse counts as one without rows.
    static std::size_t rows(const std::string& name) {
        const auto json =
            parse_json(Resources::text(ResourceConst::JSONCONFIG::DIFFICUITYDATE + name).value_or(""));
        return json ? (*json)["GameDateManager"].size() : 0;
    }
};

TEST_F(ContentTest, EveryChromeGameOffersWhatItsTableHas) {
    const struct {
        const char* name;
        const char* table;  // its difficulty table, or none
        char group;         // the option group that chooses its row
    } games[] = {{"ClickHappy", "ClickHappyConfig", '2'},
                 {"ColorChoice", nullptr, 0},
                 {"WhackMole", "WhackMoleConfig", '2'},
                 {"Bird", nullptr, 0},
                 {"2048", nullptr, 0},
                 {"CardGame", "CardGameConfig", '2'},
                 {"PianoGame", nullptr, 0},
                 {"LainLianKan", "LainLianKanConfig", '0'},
                 {"AlphabetBoard", nullptr, 0},
                 {"Hopscale", "HopscaleConfig", '2'},
                 {"Stairvex", nullptr, 0},
                 {"Whirlmond", nullptr, 0}};
    for (const auto& game : games) {
        const GameConfig config = options(game.name);
        EXPECT_FALSE(config.游戏名字.empty()) << game.name;
        EXPECT_GT(config.游戏版本, 0) << game.name;
        if (game.table) {
            // The chosen option picks a row of the table, so an option without a row, or a row
            // without an option, would break the pairing.
            EXPECT_EQ(count(config, game.group), rows(game.table)) << game.name;
        }
        // The star at the end marks the chosen item of a group, and a group needs exactly one.
        for (const auto& [key, items] : config.游戏选项)
            EXPECT_EQ(std::count_if(items.begin(), items.end(),
                                    [](const auto& item) { return item.ends_with('*'); }),
                      1)
                << game.name << " " << key;
    }
}

TEST_F(ContentTest, EveryGameSaysInOneLineWhatToDo) {
    // The limit is 48 bytes, as size() counts bytes: 16 characters of three bytes in UTF-8, or
    // more where some are ASCII.
    constexpr std::size_t widest = 16 * 3;  // bytes of the characters that fit on a start panel
    for (const std::string& scene : GameConst::SceneNameList()) {
        if (scene == "QuantitativeHyperopia") continue;
        // The scene FlyingBird has its line under the name Bird.
        const auto& [picture, line] = how_to_play(scene == "FlyingBird" ? "Bird" : scene);
        EXPECT_FALSE(line.empty()) << scene;
        EXPECT_LE(line.size(), widest) << scene;
        // The picture's name is relative to the icons folder.
        EXPECT_TRUE(Resources::read("icons/" + picture, AssetKind::picture)) << scene;
    }
}

}  // namespace
}  // namespace vt
