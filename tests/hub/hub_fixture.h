#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/platform/host.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/storage/crc32.h"
#include "engine/storage/safe_file.h"
#include "hub/host_bridge.h"
#include "hub/play_record.h"
#include "hub/resource_const.h"
#include "tests/new_folder.h"

namespace vt {

/// The hub without a screen: built-in texts that the test writes, a new data folder, a host that keeps the
/// calls.
class HubTest : public testing::Test, public Host {
  protected:
    HubTest()
        : engine_({.visible = false, .seed = 1, .assets = folder() / "assets", .data = folder() / "data"}) {
        logged().clear();
        set_log_sink([](LogLevel, std::string_view text) { logged().emplace_back(text); });
        set_current(this);
        PlayerDatManager::GetInstance().InitGameDate();
        write_bundles();
    }
    ~HubTest() override {
        set_current(nullptr);
        set_log_sink(nullptr);
    }

    void call(const std::string& method, const std::vector<std::string>& arguments) override {
        calls_.push_back(method);
        for (const std::string& argument : arguments) calls_.back() += " " + argument;
    }

    /// Puts a built-in text in place; each is read once in the process's life, so use a path once.
    static void write_resource(const std::string& path, const std::string& text) {
        SafeFile::write(folder() / "assets/resources" / path, text, false);
    }

    /// Two landscape objects: "ClickHappy", once in an old entry of the index, and "2048", whose bundle is
    /// missing.
    static void write_bundles() {
        const auto entry = [](const char* path, const std::string& bundle) {
            return R"({"Path":"","Crc":)" + std::to_string(CRC32::GetCRC32(path)) + R"(,"ABName":")" +
                   bundle + R"(","AssetName":"","ABDependce":["shared"]})";
        };
        write_resource(std::string(ResourceConst::CONFIG::ABCONFIG) + ".json",
                       "{\"ABBase\":[" + entry(ResourceConst::SCENE::CLICKHAPPY, "old") + "," +
                           entry(ResourceConst::SCENE::CLICKHAPPY, "clickhappy") + "," +
                           entry(ResourceConst::SCENE::TWO, "missing") + "]}");
        SafeFile::write(folder() / "assets/streaming/uiprefabs/clickhappy/clickhappy.json",
                        R"({"template":"Stand-in"})");
        SafeFile::write(folder() / "assets/streaming/gameresourecs/shared/note.txt", "");
    }

    static std::vector<std::string>& logged() {
        static std::vector<std::string> lines;
        return lines;
    }

    void frames(int count) {
        for (int i = 0; i < count; ++i) engine_.frame(1.0 / 60);
    }

    /// Loads the first scene and gives the bridge in it.
    GantryOrAndroid& bridge() {
        Scenes::load("Main");
        engine_.frame(0);
        return *GantryOrAndroid::Instance;
    }

    static const std::filesystem::path& folder() {
        static const NewFolder made;
        return made.path;
    }

    /// Goes after the engine, which stores its preferences at the end.
    struct FolderRemover {
        ~FolderRemover() { std::filesystem::remove_all(folder()); }
    };

    std::vector<std::string> calls_;
    FolderRemover remover_;
    Engine engine_;
};

}  // namespace vt
