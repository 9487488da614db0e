#pragma once

#include <memory>

#include "engine/engine.h"
#include "tests/paths.h"

namespace vt {

/// An engine that draws off screen, for tests that look at pictures.
inline std::unique_ptr<Engine> make_drawing_engine(int width, int height) {
    return std::make_unique<Engine>(EngineOptions{
        .width = width, .height = height, .headless = true, .seed = 1, .assets = paths::assets});
}

}  // namespace vt

/// Graphics drivers never free some of their memory. A test program that includes this file has no leak
/// check: keep tests that draw in folders of their own.
extern "C" __attribute__((used)) inline const char* __asan_default_options() {
    return "detect_leaks=0";
}
