/*
 * Runs landscape games from the host's message to the "-1" signal that goes back to the host. The
 * message passes through the bridge, the scene loads within two frames, and the template named by
 * the bundle builds the object "Game". The cases cover the signal's delay and what is placed when
 * a scene or bundle can't be had.
 */
#include "engine/scene/time.h"
#include "hub/load_perfab.h"
#include "tests/hub/hub_fixture.h"

namespace vt {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class Landscape : public HubTest {
  protected:
    // The bundle text that the base fixture writes for ClickHappy names this template.
    Landscape() {
        Templates::add("Stand-in", []() -> Object& { return Object::make("Game"); });
    }
    void start(const std::string& scene) {
        bridge().ReceiveGameConfigMessage(R"({"SceneName":")" + scene + "\"}");
        frames(2);
    }
};

TEST_F(Landscape, IsPlacedAndSignalsAfterOneAndAHalfSeconds) {
    start("ClickHappy");
    ASSERT_TRUE(find_object("Game"));
    // With the two frames of start() this makes 82, or 1.37 seconds; 15 more make 1.62.
    frames(80);
    EXPECT_THAT(calls_, IsEmpty());
    frames(15);
    EXPECT_THAT(calls_, ElementsAre("gantryCallAndroid -1"));
    // A retry builds it anew and sends nothing.
    Scenes::reload();
    frames(120);
    EXPECT_TRUE(find_object("Game"));
    EXPECT_EQ(calls_.size(), 1u);
}

TEST_F(Landscape, ThePauseHoldsTheSignalBack) {
    start("ClickHappy");
    Time::set_scale(0);
    frames(200);
    EXPECT_THAT(calls_, IsEmpty());
    Time::set_scale(1);
    frames(100);
    EXPECT_EQ(calls_.size(), 1u);
}

TEST_F(Landscape, TheStandardGameTakesThePlaceOfAnUnknownOne) {
    start("Brakkle");
    EXPECT_TRUE(find_object("Game"));
    EXPECT_THAT(logged(), Contains(HasSubstr("Brakkle_Landscape")));
}

TEST_F(Landscape, SoItDoesForASceneThatThisBuildLacks) {
    start("Barquell");
    EXPECT_TRUE(find_object("Game"));
    EXPECT_THAT(logged(), Contains(HasSubstr("Barquell")));
}

TEST_F(Landscape, SoItDoesForOneWhoseBundleIsMissing) {
    start("2048");
    EXPECT_TRUE(find_object("Game"));
    EXPECT_THAT(logged(), Contains(HasSubstr("uiprefabs/missing")));
}

TEST_F(Landscape, NothingPlacedIsNeverReportedAsLoaded) {
    // This replaces the constructor's template, so building the object fails.
    Templates::add("Stand-in", []() -> Object& { throw std::runtime_error("broken"); });
    start("ClickHappy");
    frames(200);
    EXPECT_THAT(calls_, IsEmpty());
}

}  // namespace
}  // namespace vt
