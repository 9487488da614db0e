/*
 * Drives the bridge as the host does and checks what a run takes over, resets and sends back. A
 * configuration message fills the shared ReceiveLocalData, empties the play record, resets time
 * and asks for a scene, which loads in a later frame. A component of that scene then signals to
 * the host, once for each configuration. The calls to the host gather in calls_ and the log lines
 * in logged(), and the cases compare both. Time scale, sound volume and the managers are shared
 * state, so the order of calls within a case matters.
 */
#include "engine/scene/holds_time.h"
#include "engine/scene/time.h"
#include "engine/sound/sound.h"
#include "hub/chrome/fgui_base.h"
#include "hub/chrome/ugui_game_base.h"
#include "hub/game_configuration.h"
#include "hub/resource_manager.h"
#include "hub/tool.h"
#include "tests/hub/hub_fixture.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Tests compare this with the whole text sent to the host, so the order of the fields and the lack
// of spaces count.
constexpr const char* empty_record =
    R"({"StartGameTimeList":[],"EndGameTimeList":[],"RetryGameList":[],"ScoresList":[],"LevelNameList":[],"SkinNameList":[],"DifficultyList":[]})";

class RunStart : public HubTest {
  protected:
    RunStart() {
        // Pop is a scene of its own, without a landscape bundle. SendDate sends the signal when
        // the scene starts.
        Scenes::add("Pop", [] { Object::make("Game").add<SendDate>(); });
    }
    // The reference leads to the shared data, so it shows what the latest message left there.
    const ReceiveLocalData& game() { return ReceiveLocalDataManager::GetInstance().GetReceiveLocalData(); }
};

TEST_F(RunStart, LoadsTheGamesOwnSceneAndSignalsOncePerConfiguration) {
    GantryOrAndroid& host = bridge();
    // The unknown field "More" must not spoil the rest of the message.
    host.ReceiveGameConfigMessage(
        R"({"SceneName":"Pop","RasterName":"spiral_red_blue","RasterTypeID":4,"RasterSpeed":12.5,"More":1})");
    frames(2);
    EXPECT_EQ(Scenes::active(), "Pop");
    EXPECT_EQ(game().RasterName, "spiral_red_blue");
    EXPECT_EQ(game().RasterSpeed, 12.5f);
    EXPECT_THAT(calls_, ElementsAre("gantryCallAndroid -1"));
    // A reload runs SendDate again, but the signal for this configuration has already gone out.
    Scenes::reload();
    frames(2);
    EXPECT_EQ(calls_.size(), 1u);
    // The same scene in a new message is a new configuration, so it signals again.
    host.ReceiveGameConfigMessage(R"({"SceneName":"Pop"})");
    frames(2);
    EXPECT_EQ(calls_.size(), 2u);
}

TEST_F(RunStart, AGameAfterAnotherOneHasItsBundleAsItWas) {
    GantryOrAndroid& host = bridge();
    const auto play = [&](const std::string& game) {
        const auto bundle = folder() / "bundles" / game;
        SafeFile::write(bundle / "text.txt", game, false);
        host.ReceiveGameConfigMessage(R"({"SceneName":"Pop"})");
        // The weak pointer lets the test watch the bundle without keeping it alive itself.
        const std::weak_ptr<Bundle> loaded = ResourceManager::GetInstance().loadAB(bundle.string());
        frames(60);
        return loaded;
    };
    const auto first = play("first");
    play("second");
    // Playing the second game twice shows that a repeat doesn't push the first one out.
    play("second");
    ASSERT_FALSE(first.expired());
    // Equal pointers prove that the bundle was kept and not loaded a second time.
    EXPECT_EQ(play("first").lock(), first.lock());
    // Five other games in a row are enough to have the first bundle released.
    for (const char* other : {"a", "b", "c", "d", "e"}) play(other);
    EXPECT_TRUE(first.expired()) << "what nobody goes back to must not fill the memory";
}

TEST_F(RunStart, UnknownNamesFallBack) {
    bridge().ReceiveGameConfigMessage(
        R"({"SceneName":"clickhappy","RasterName":"blockette_spiral_red_blue"})");
    // The name is matched without regard to case and stored in the spelling of the list. The
    // unknown pattern gives way to the standard one.
    EXPECT_EQ(game().SceneName, "ClickHappy");
    EXPECT_EQ(game().RasterName, "thebigsquare_redandwhiteandblack");
    frames(1);
    // ClickHappy is placed by the shared scene LoadPerfab instead of loading a scene of its own
    // name.
    EXPECT_EQ(Scenes::active(), "LoadPerfab");
}

TEST_F(RunStart, ASceneThatIsntLoadedSinceItsNameIsMissingInAListIsLogged) {
    for (const std::string name : {"Stairvex", "new game"}) {
        // The scene is registered, so what keeps it from loading is the list of names and not a
        // missing builder.
        Scenes::add(name, [] {});
        bridge().ReceiveGameConfigMessage(R"({"SceneName":")" + name + R"("})");
        EXPECT_THAT(logged().back(), HasSubstr("the scene " + name + " isn't loaded"));
    }
}

TEST_F(RunStart, LeadersFollowThoseOfTheMessage) {
    bridge().ReceiveGameConfigMessage(
        R"({"LeaderNameList":["甲"],"LeaderScoreList":[9],"GameRankInfo":{"rankList":[{"attributes":{"gameHighestScore":5,"name":"乙"}},{"attributes":{"gameHighestScore":"x"}}]}})");
    // The message's own leader comes first, then those of rankList in their order. The last entry
    // has no name and a text as its score, which become "" and 0.
    EXPECT_THAT(game().LeaderNameList, ElementsAre("甲", "乙", ""));
    EXPECT_THAT(game().LeaderScoreList, ElementsAre(9, 5, 0));
}

TEST_F(RunStart, WhatIsNoConfigurationChangesNothing) {
    GantryOrAndroid& host = bridge();
    host.ReceiveGameConfigMessage(R"({"SceneName":"Pop","RasterSpeed":7})");
    frames(1);
    PlayerDatManager::GetInstance().AddScoresList("12");
    Time::set_scale(0.5f);
    // Some of these are broken JSON and others are valid JSON that isn't an object. Both kinds
    // must leave the run, its record and its time scale alone.
    for (const char* text : {"", "{", "[]", "3", "null", R"({"SceneName":"Pop")"}) {
        logged().clear();
        host.ReceiveGameConfigMessage(text);
        // The first line repeats what the host sent and the second reports the failure.
        ASSERT_EQ(logged().size(), 2u) << text;
        EXPECT_EQ(logged()[0], std::string("原生传来配置参数:") + text);
    }
    EXPECT_FALSE(Scenes::loading());
    EXPECT_EQ(game().RasterSpeed, 7);
    EXPECT_EQ(Time::scale(), 0.5f);
    EXPECT_THAT(PlayerDatManager::GetInstance().ReadGameDate(), HasSubstr(R"("ScoresList":["12"])"));
    // A field of another type counts as missing.
    host.ReceiveGameConfigMessage(R"({"SceneName":"Pop","RasterSpeed":"fast","RasterTypeID":3})");
    // The speed falls to 0 instead of keeping the 7 of the earlier message, and the field after it
    // is still read.
    EXPECT_EQ(game().RasterSpeed, 0);
    EXPECT_EQ(game().RasterTypeID, 3);
}

TEST_F(RunStart, TakesBackWhatTheLastGameLeftBehind) {
    GantryOrAndroid& host = bridge();
    host.GameStopOrPlay("0");
    Time::set_fixed_step(0.005f);
    Time::set_frame_rate(30);
    host.ReceiveGameConfigMessage(R"({"SceneName":"Pop"})");
    // No frame has run since the message, so the message itself resets these, before the new scene
    // loads.
    EXPECT_EQ(Time::scale(), 1);
    EXPECT_FLOAT_EQ(Time::fixed_step(), 0.02f);
    EXPECT_EQ(Time::frame_rate(), 60);
}

TEST_F(RunStart, ARetryHoldsForTheNextConfiguration) {
    UGUI_GameBase::IsMain = FGUIBase::IsMainPanel = false;
    bridge().ReceiveGameConfigMessage(R"({"SceneName":"Pop"})");
    // The message must leave both flags false. The exchange also puts them back to true, as they
    // are static and outlast this test.
    EXPECT_FALSE(std::exchange(UGUI_GameBase::IsMain, true));
    EXPECT_FALSE(std::exchange(FGUIBase::IsMainPanel, true));
}

TEST_F(RunStart, HostPausesOnlyWhatRunsAtFullSpeed) {
    GantryOrAndroid& host = bridge();
    host.GameStopOrPlay("0");
    // A second pause must not overwrite what the resume needs to restore.
    host.GameStopOrPlay("0");
    EXPECT_EQ(Time::scale(), 0);
    EXPECT_EQ(Sound::volume(), 0);
    // An argument other than "0" and "1" changes nothing.
    host.GameStopOrPlay("x");
    EXPECT_EQ(Time::scale(), 0);
    host.GameStopOrPlay("1");
    EXPECT_EQ(Time::scale(), 1);
    EXPECT_EQ(Sound::volume(), 1);
    Time::set_scale(0.5f);
    host.GameStopOrPlay("0");
    host.GameStopOrPlay("1");
    // A game that runs slowly by its own choice keeps its speed through the host's pause and
    // resume.
    EXPECT_EQ(Time::scale(), 0.5f);

    Time::set_scale(1);
    host.GameStopOrPlay("0");
    Time::set_scale(1);  // by the game
    host.GameStopOrPlay("1");
    // The sound comes back even if the game has already set time running again.
    EXPECT_EQ(Sound::volume(), 1);
}

TEST_F(RunStart, TheHostsResumeDoesNotStartTheGameBehindItsOwnPauseWindow) {
    GantryOrAndroid& host = bridge();
    Object& window = Object::make("Pause window");
    window.add<HoldsTime>();
    EXPECT_EQ(Time::scale(), 0);
    host.GameStopOrPlay("0");
    EXPECT_EQ(Sound::volume(), 0);
    // The host's pause and the window hold time separately. The resume returns the sound, but time
    // stays at 0 until the window closes.
    host.GameStopOrPlay("1");
    EXPECT_EQ(Time::scale(), 0);
    EXPECT_EQ(Sound::volume(), 1);
    window.set_active(false);
    EXPECT_EQ(Time::scale(), 1);

    // Closed while the host pauses, it leaves time to the host.
    window.set_active(true);
    host.GameStopOrPlay("0");
    window.set_active(false);
    EXPECT_EQ(Time::scale(), 0);
    host.GameStopOrPlay("1");
    EXPECT_EQ(Time::scale(), 1);

    // Left open, it stops neither the next run nor the next scene.
    window.set_active(true);
    host.ReceiveGameConfigMessage(R"({"SceneName":"Pop"})");
    EXPECT_EQ(Time::scale(), 1);
    // This object belongs to the old scene, which the next frame replaces with Pop, so its hold
    // must end with it.
    Object::make("Another").add<HoldsTime>();
    frames(1);
    EXPECT_EQ(Time::scale(), 1);
}

TEST_F(RunStart, TheRecordGoesToTheHostAndEachRunBeginsWithAnEmptyOne) {
    GantryOrAndroid& host = bridge();
    // The argument doesn't matter here: "x" and "" both send the record.
    host.AndroidCommon("x");
    // The quotes in the score show that the record escapes them.
    PlayerDatManager::GetInstance().AddScoresList("\"1\"");
    host.AndroidCommon("");
    // An empty object is still a configuration with every field missing, so it starts a new run
    // and clears the record.
    host.ReceiveGameConfigMessage("{}");
    host.AndroidCommon("");
    // No frame runs after the message, so no "-1" signal mixes with the three records.
    ASSERT_EQ(calls_.size(), 3u);
    EXPECT_EQ(calls_[0], std::string("gantryCallAndroid ") + empty_record);
    EXPECT_THAT(calls_[1], HasSubstr(R"("ScoresList":["\"1\""])"));
    EXPECT_EQ(calls_[2], calls_[0]);
}

TEST_F(RunStart, AHostThatFailsIsLoggedAndNotAskedAgain) {
    GantryOrAndroid& host = bridge();
    // Without a host the signal can't be delivered, and the scene must survive that.
    Host::set_current(nullptr);
    host.ReceiveGameConfigMessage(R"({"SceneName":"Pop"})");
    frames(1);
    EXPECT_THAT(logged().back(), testing::StartsWith("数据发出失败："));
    Host::set_current(this);
    // The failed attempt counts as the one signal of this configuration, so the returned host gets
    // nothing.
    Tool::SendDate();
    EXPECT_THAT(calls_, IsEmpty());
}

TEST_F(RunStart, TheFirstBridgeOutlivesItsSceneAndASecondOneDoesNot) {
    const Ref<GantryOrAndroid> first = bridge();
    // Loading Main again builds another bridge, and Instance then gives that one.
    const Ref<GantryOrAndroid> second = bridge();
    EXPECT_NE(first.get(), second.get());
    Scenes::load("Pop");
    frames(1);
    EXPECT_TRUE(first);
    // A Ref turns false once its object is gone, so the second bridge went with its scene.
    EXPECT_FALSE(second);
    EXPECT_EQ(all_of<GantryOrAndroid>().size(), 1u);
    GantryOrAndroid::receive("AndroidCommon", "");
    EXPECT_THAT(calls_.back(), HasSubstr(empty_record)) << "the host reaches the one that is left";
}

}  // namespace
}  // namespace vt
