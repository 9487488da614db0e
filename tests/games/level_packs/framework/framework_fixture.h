#pragma once

#include "engine/ui/build.h"
#include "tests/engine/engine_fixture.h"

namespace vt::level_packs {

/// A canvas on a screen of 1024 by 768, where a unit is half a pixel.
class Framework : public EngineTest {
  protected:
    Framework() { logged().clear(); }
    void expect_logged(const std::string& line) {
        EXPECT_THAT(logged(), testing::Contains(line));
        logged().clear();
    }
    Object& canvas_ = ui::canvas("Canvas");
};

}  // namespace vt::level_packs
