#include "engine/storage/preferences.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/engine.h"
#include "engine/platform/log.h"
#include "engine/storage/safe_file.h"

namespace vt {
namespace {

class PreferencesTest : public testing::Test {
  protected:
    PreferencesTest() {
        std::filesystem::remove_all(data_);
        set_log_sink([](LogLevel, std::string_view) {});
    }
    ~PreferencesTest() override {
        std::filesystem::remove_all(data_);
        set_log_sink(nullptr);
    }
    std::unique_ptr<Engine> start() {
        return std::make_unique<Engine>(EngineOptions{.visible = false, .seed = 1, .data = data_});
    }
    std::filesystem::path data_ = std::filesystem::path(testing::TempDir()) / "preferences_test";
};

TEST_F(PreferencesTest, AKilledProcessLosesNothingThatWasStored) {
    auto engine = start();
    Preferences::set("ClickHappy_Score", 120);
    Preferences::set("speed", 2.0f);
    Preferences::set("名字", "小明 \"1\"");
    engine->frame(1.0 / 60);
    engine->pause(true);
    Preferences::set("told in the background", 1);
    // What a process that dies now would leave behind.
    std::filesystem::copy_file(data_ / "preferences.json", data_ / "copy");
    engine.reset();
    std::filesystem::rename(data_ / "copy", data_ / "preferences.json");

    engine = start();
    EXPECT_EQ(Preferences::integer("ClickHappy_Score"), 120);
    EXPECT_EQ(Preferences::integer("told in the background"), 1);
    EXPECT_EQ(Preferences::real("speed"), 2.0f);
    EXPECT_EQ(Preferences::text("名字"), "小明 \"1\"");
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
    for (int i = 0; i < 6 * 60; ++i) engine->frame(1.0 / 60);
    EXPECT_TRUE(SafeFile::read(data_ / "preferences.json"));
}

TEST_F(PreferencesTest, ADamagedFileIsKeptAside) {
    SafeFile::write(data_ / "preferences.json", "{\"coin\": 5");
    auto engine = start();
    EXPECT_EQ(Preferences::integer("coin", 7), 7);
    EXPECT_EQ(SafeFile::read(data_ / "preferences.json.damaged"), "{\"coin\": 5");
    Preferences::set("coin", 8);
    engine.reset();
    engine = start();
    EXPECT_EQ(Preferences::integer("coin"), 8);
}

}  // namespace
}  // namespace vt
