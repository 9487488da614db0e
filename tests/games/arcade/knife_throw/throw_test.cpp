// Throws knives in the game's own scene, without a display.
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/platform/host.h"
#include "games/arcade/knife_throw/play_manager.h"
#include "hub/host_bridge.h"
#include "tests/engine/engine_fixture.h"

namespace vt::knife_throw {
namespace {

// Starts the game the way a host would and then opens the play scene directly. The object is
// itself the host: it registers in the constructor, ignores all calls, and signs off in the
// destructor so that no pointer to a destroyed test remains.
class KnifeThrow : public EngineTest, public Host {
  protected:
    KnifeThrow() {
        set_current(this);
        Scenes::load("Main");
        frames(1);
        GantryOrAndroid::Instance->ReceiveGameConfigMessage(R"({"SceneName":"JabwoodHome"})");
        frames(2);
        Scenes::load(play_scene);
    }
    ~KnifeThrow() override { set_current(nullptr); }
    void call(const std::string&, const std::vector<std::string>&) override {}

    static JabwoodGamePlayManager& game() { return *JabwoodGamePlayManager::Instance(); }
    static Object& log() { return first_of<JabwoodCircle>()->object(); }
    // Lets the log finish growing and then ends its tweens, so that it turns only when a test
    // turns it.
    void hold_log() {
        frames(60);
        Tweens::stop(log());
    }
    void press() {
        InputFeed::press(0, {300, 300});
        frames(1);
        InputFeed::release(0, {300, 300});
        frames(1);
    }
    void throw_knife() {
        press();
        frames(30);
    }

    /// Throws two knives with so many degrees between them; whether both stick.
    bool fit(float degrees) {
        // A fresh scene each time, so that knives and score of the previous call do not count.
        Scenes::load(play_scene);
        hold_log();
        throw_knife();
        // Both knives hit at the same place, so the turn between the throws is the distance
        // between them on the rim.
        log().transform().turn({0, 0, degrees});
        throw_knife();
        // Also catches a first throw that failed: the run would then be over with 0 points instead
        // of 1.
        EXPECT_EQ(game().score(), game().isGameOver ? 1 : 2);
        return !game().isGameOver;
    }
};

TEST_F(KnifeThrow, AKnifeTakesSevenDegreesOfTheRim) {
    // The values close in on the limit from both sides, 5.5 and 7.5, and in both directions of
    // turning.
    for (const float degrees : {0.0f, 2.0f, 4.0f, 5.5f, -2.0f, -5.5f}) EXPECT_FALSE(fit(degrees)) << degrees;
    for (const float degrees : {7.5f, 9.0f, 20.0f, -7.5f, 180.0f}) EXPECT_TRUE(fit(degrees)) << degrees;
}

TEST_F(KnifeThrow, AKnifeSticksWhereItHitsAlsoInALogThatGrows) {
    // The short waits throw while the log is still growing, the last one when it is done.
    for (const int wait : {2, 5, 9, 60}) {
        Scenes::load(play_scene);
        frames(wait);
        throw_knife();
        frames(30);
        ASSERT_EQ(game().score(), 1) << wait;
        const Transform& knife = log().at("Knife1").transform();
        // The knife has to sit 2 from the middle and keep its own size, however large the log was
        // at the moment of the hit.
        EXPECT_NEAR(glm::distance(knife.position(), log().transform().position()), 2, 0.04) << wait;
        EXPECT_NEAR(knife.scale().y, game().knifeScale, 0.001) << wait;
    }
}

// The second and third press follow within a few frames. As the log stands still, a remembered
// press would hit the first knife and end the run.
TEST_F(KnifeThrow, APressWithoutAWaitingKnifeIsForgotten) {
    hold_log();
    press();
    press();
    press();
    frames(60);
    EXPECT_EQ(game().score(), 1);
    EXPECT_FALSE(game().isGameOver);
}

TEST_F(KnifeThrow, ARunThatStartsLaterHasTheLogOfItsStage) {
    // Static for the callback, which cannot capture. Stage 0 switches the callback off, so
    // start_at() sets it back once its scene has loaded.
    static int stage = 0;
    Scenes::on_loaded([](const std::string&) {
        if (stage == 0) return;
        game().isDebug = true;
        game().cLevel = stage;
    });
    const auto start_at = [&](int first) {
        stage = first;
        Scenes::load(play_scene);
        frames(30);
        stage = 0;
    };
    start_at(10);
    EXPECT_THAT(game().lblStage->text, testing::StartsWith("Boss : "));
    EXPECT_FALSE(game().bossFightStart->active());
    EXPECT_TRUE(first_of<JabwoodCircle>()->isBoss);

    start_at(29);
    EXPECT_EQ(game().lblStage->text, "关卡 29");
    int preset = 0;
    for (const JabwoodKnife* knife : log().all_in_children<JabwoodKnife>()) {
        ++preset;
        EXPECT_NEAR(knife->transform().scale().y, game().knifeScale, 0.001);
    }
    // Nothing has been thrown yet, so the knives found on the log are the preset ones.
    EXPECT_EQ(preset, 4);
}

}  // namespace
}  // namespace vt::knife_throw
