#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "tests/paths.h"

namespace vt {

/// An engine without a screen, and the lines that it logs.
class EngineTest : public testing::Test {
  protected:
    EngineTest() : engine_({.visible = false, .seed = 1, .assets = paths::assets}) {
        logged().clear();
        set_log_sink([](LogLevel, std::string_view text) { logged().emplace_back(text); });
    }
    ~EngineTest() override { set_log_sink(nullptr); }

    static std::vector<std::string>& logged() {
        static std::vector<std::string> lines;
        return lines;
    }

    /// Frames of 1/60 s.
    void frames(int count) {
        for (int i = 0; i < count; ++i) engine_.frame(1.0 / 60);
    }
    void pass_seconds(double seconds) { frames(static_cast<int>(seconds * 60 + 0.5)); }

    /// Loads a scene that this test builds.
    void load(Scenes::Build build) {
        Scenes::add("test scene", std::move(build));
        Scenes::load("test scene");
        engine_.frame(0);
    }

    Engine engine_;
};

}  // namespace vt
