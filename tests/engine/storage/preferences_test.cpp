/*
 * Starts and closes engines on a folder of its own and checks which preferences are still there
 * afterwards. Between two starts the tests reach past Preferences to preferences.json and copy,
 * block or damage it, which stands for a killed process, a refusing disk or a broken file. Closing
 * the engine saves too, so a test that wants an earlier state has to put it back.
 */
#include "engine/storage/preferences.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/engine.h"
#include "engine/platform/log.h"
#include "engine/storage/safe_file.h"
#include "tests/new_folder.h"

namespace vt {
namespace {

class PreferencesTest : public testing::Test {
  protected:
    PreferencesTest() {
        set_log_sink([](LogLevel, std::string_view) {});
    }
    ~PreferencesTest() override { set_log_sink(nullptr); }
    std::unique_ptr<Engine> start() {
        return std::make_unique<Engine>(EngineOptions{.visible = false, .seed = 1, .data = data_});
    }
    NewFolder folder_;
    // Must stay below folder_, since members are initialised in the order of their declaration.
    const std::filesystem::path data_ = folder_.path;
};

TEST_F(PreferencesTest, AKilledProcessLosesNothingThatWasStored) {
    auto engine = start();
    Preferences::set("ClickHappy_Score", 120);
    Preferences::set("speed", 2.0f);
    Preferences::set("名字", "小明 \"1\"");
    engine->frame(1.0 / 60);
    engine->pause(true);
    // In the background there may be no further frame to save in, so this value has to reach the
    // file at once; the copy taken next shows it.
    Preferences::set("told in the background", 1);
    // What a process that dies now would leave behind.
    std::filesystem::copy_file(data_ / "preferences.json", data_ / "copy");
    engine.reset();
    // Replaces what the orderly closing has just written.
    std::filesystem::rename(data_ / "copy", data_ / "preferences.json");

    engine = start();
    EXPECT_EQ(Preferences::integer("ClickHappy_Score"), 120);
    EXPECT_EQ(Preferences::integer("told in the background"), 1);
    EXPECT_EQ(Preferences::real("speed"), 2.0f);
    EXPECT_EQ(Preferences::text("名字"), "小明 \"1\"");
    // The value was stored as a real number, so asking for an integer gives the fallback.
    EXPECT_EQ(Preferences::integer("speed", 5), 5);
    Preferences::remove_all();
    engine.reset();
    engine = start();
    EXPECT_FALSE(Preferences::has("speed"));
}

TEST_F(PreferencesTest, WhatTheDiskRefusesIsWrittenLater) {
    auto engine = start();
    std::filesystem::create_directories(data_ / "preferences.json.new");  // in the way
    Preferences::set("coin", 5);
    Preferences::save();
    EXPECT_FALSE(SafeFile::read(data_ / "preferences.json"));
    std::filesystem::remove(data_ / "preferences.json.new");
    // Six seconds of frames without a new value: the save that failed is tried again by itself.
    for (int i = 0; i < 6 * 60; ++i) engine->frame(1.0 / 60);
    EXPECT_TRUE(SafeFile::read(data_ / "preferences.json"));
}

TEST_F(PreferencesTest, WhateverByteIsDamagedTheLastGoodCopyTakesItsPlace) {
    const auto file = data_ / "preferences.json";
    auto engine = start();
    Preferences::set("coin", 5);
    Preferences::set("speed", 2.5f);
    engine.reset();
    const std::string whole = SafeFile::read(file).value();
    for (std::size_t at = 0; at <= whole.size(); ++at) {
        std::string damaged = whole.substr(0, at);  // cut off
        if (at > 0) SafeFile::write(file, damaged, false);
        if (at < whole.size()) {
            damaged = whole;
            // Flips a single bit, so the length stays right and only the content is off.
            damaged[at] ^= 4;
            SafeFile::write(file, damaged, false);
        }
        engine = start();
        EXPECT_EQ(Preferences::integer("coin"), 5) << at;
        EXPECT_EQ(Preferences::real("speed"), 2.5f) << at;
        engine.reset();
        // Closing has restored the file byte for byte, so each round starts from a whole one.
        EXPECT_EQ(SafeFile::read(file), whole) << at;
    }
    EXPECT_TRUE(SafeFile::read(file.string() + ".damaged"));
}

TEST_F(PreferencesTest, AFileOfAnEarlierBuildIsTakenOver) {
    // A plain file without a checksum is accepted and not taken for a damaged one.
    SafeFile::write(data_ / "preferences.json", "{\"coin\": 5}");
    auto engine = start();
    EXPECT_EQ(Preferences::integer("coin"), 5);
    engine.reset();
    EXPECT_NE(SafeFile::read(data_ / "preferences.json"), "{\"coin\": 5}");  // it has a checksum now
}

TEST_F(PreferencesTest, WhatCantBeReadIsNeverReplaced) {
    const auto file = data_ / "preferences.json";
    std::filesystem::create_symlink(file, file);  // is there, and can't be opened
    auto engine = start();
    Preferences::set("coin", 8);
    engine->pause(true);
    EXPECT_EQ(Preferences::integer("coin"), 8);
    engine.reset();
    // The values lived in memory only: neither the pause nor the closing has put a new file in the
    // place of one whose content is unknown.
    EXPECT_TRUE(std::filesystem::is_symlink(file));
    EXPECT_FALSE(SafeFile::read(data_ / "preferences.json.copy"));
    EXPECT_THROW(SafeFile::read(data_), std::runtime_error) << "a folder opens, and reading it fails";
}

}  // namespace
}  // namespace vt
