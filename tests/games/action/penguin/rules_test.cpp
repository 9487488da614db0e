// The penguin's rules, in the game's own scenes.
#include <algorithm>

#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "games/action/penguin/game_manager.h"
#include "games/action/penguin/global_value.h"
#include "games/action/penguin/home_screen.h"
#include "games/action/penguin/menu_manager.h"
#include "games/action/penguin/monsters.h"
#include "games/action/penguin/objects.h"
#include "games/action/penguin/progress.h"
#include "games/action/penguin/things.h"
#include "hub/game_configuration.h"
#include "tests/engine/engine_fixture.h"

namespace vt::penguin {
namespace {

using Global = PA_GlobalValue;

// Clears the stored progress, the checkpoint and the static world and level numbers, which outlive
// a scene and would carry over from test to test. Every test then starts in W1-1, before the run
// has begun.
class PenguinRules : public EngineTest {
  protected:
    PenguinRules() {
        Preferences::remove_all();
        Global::forget_checkpoint();
        Global::worldPlaying = Global::levelPlaying = 1;
        ReceiveLocalDataManager::GetInstance().ReceiveLocalDataJson(
            R"({"SceneName": "VedivovAvurazereMenu"})");
        enter("W1-1");
    }
    void enter(const char* scene) {
        Scenes::load(scene);
        frames(3);
    }
    // The key goes up after the one frame, so the release is seen only in the next frame that
    // runs.
    void press_key(const char* key) {
        InputFeed::key_down(key);
        frames(1);
        InputFeed::key_up(key);
    }
    // The first press only starts the run. The two frames also let the release be seen, so that a
    // later press counts as new.
    void begin() {
        press_key("space");
        frames(2);
    }
    static PA_GameManager& game() { return *first_of<PA_GameManager>(); }
    static PA_PlayerController& penguin() { return *first_of<PA_PlayerController>(); }
    static vec2 place() { return vec2(find_object("Penguin")->transform().position()); }
    /// Puts something on the level's map, that far from the penguin.
    static void put(char sign, vec2 away, vec2 size = vec2(1)) {
        build_asleep([&]() -> Object& {
            make_thing({sign, place() + away, size}, 1);
            // The callback has to return an object. This empty one serves for that, while the
            // thing itself is made above.
            return Object::make("Put");
        });
    }
    // Loads the level afresh and replaces its star limits with round numbers, so that the results
    // don't depend on the map.
    void win_with(int score) {
        enter("W1-1");
        game().score = score;
        game().star1 = 100;
        game().star2 = 500;
        game().star3 = 1000;
        game().GameSuccess();
    }
};

TEST_F(PenguinRules, AWinStoresTheBestScoreItsStarsAndTheNextLevel) {
    progress::set_best(1, 1, 499);
    progress::set_stars(1, 1, 1);
    // 500 beats the stored 499 and just reaches the second limit, which is enough for two stars.
    win_with(500);
    EXPECT_EQ(progress::best(1, 1), 500);
    EXPECT_EQ(progress::stars(1, 1), 2);
    EXPECT_EQ(Preferences::integer("World1HighestLevel"), 2);
    win_with(500);
    EXPECT_EQ(progress::stars(1, 1), 2);
    // 2000 points would be worth three stars, but they stay below the best score and so change
    // nothing.
    progress::set_best(1, 1, 2500);
    win_with(2000);
    EXPECT_EQ(progress::best(1, 1), 2500);
    EXPECT_EQ(progress::stars(1, 1), 2) << "a score below the best raises nothing";

    // Winning level 1 would open level 2. Progress must not fall back to that from 7.
    progress::open_level(1, 7);
    win_with(0);
    EXPECT_EQ(progress::highest_level(1), 7);
    EXPECT_EQ(progress::world_reached(), 1);
    // Level 15 is the last of its world, so it opens world 2. Someone who has already reached
    // world 3 stays there.
    for (const int reached : {1, 3}) {
        progress::open_world(reached);
        Global::levelPlaying = 15;
        enter("W1-15");
        game().GameSuccess();
        EXPECT_EQ(progress::world_reached(), std::max(2, reached));
    }
}

// Stored numbers below 1 must not lock the player out of the very first level.
TEST_F(PenguinRules, TheFirstWorldAndLevelOpenWhateverIsStored) {
    Preferences::set("WorldReached", -5);
    Preferences::set("World1HighestLevel", 0);
    enter(menu_scene_name);
    first_of<PA_Menu_HomeScreen>()->ShowWorld1();
    frames(2);
    ASSERT_TRUE(find_object("World1"));
    EXPECT_TRUE(find_object("W1-1/Button")->need<Button>().interactable());
    EXPECT_FALSE(find_object("W1-1/Lock"));
}

TEST_F(PenguinRules, ThePanelCountsUpToEveryScore) {
    for (const int score : {0, 40, 100, 500, 1000}) {
        win_with(score);
        pass_seconds(4);
        EXPECT_EQ(find_object("LevelComplete/Card/Score/Value")->need<Label>().text, std::to_string(score));
        EXPECT_TRUE(find_object("LevelComplete/Card/Buttons/Menu"));
        // A star shows when the running count has passed its points.
        EXPECT_EQ(find_object("Star1") != nullptr, score > 100);
        // 1000 is counted in steps of 1000 / 90 = 11 and ends at 1001, just past the limit of the
        // third star.
        EXPECT_EQ(find_object("Star3") != nullptr, score == 1000);
    }
}

// World 1 ends with level 15 and worlds 2 and 3 with level 3. After the last level comes the menu.
TEST_F(PenguinRules, LevelsFollowOneAnotherToTheEndOfTheirWorld) {
    EXPECT_EQ(scene_after("W1-14"), "W1-15");
    EXPECT_EQ(scene_after("W1-15"), menu_scene_name);
    EXPECT_EQ(scene_after("W2-2"), "W2-3");
    EXPECT_EQ(scene_after("W2-3"), menu_scene_name);
    EXPECT_EQ(scene_after("W3-3"), menu_scene_name);
}

// All three calls come within one frame. The first one decides, so the level goes from 1 to 2 and
// neither to 3 nor back.
TEST_F(PenguinRules, TwoFingersOnThePanelLeadOneLevelOn) {
    win_with(100);
    PA_MenuManager& menus = *first_of<PA_MenuManager>();
    menus.NextLevel();
    menus.NextLevel();
    menus.Restart();
    frames(3);
    EXPECT_EQ(Global::levelPlaying, 2);
    EXPECT_EQ(Scenes::active(), "W1-2");
}

TEST_F(PenguinRules, TheMusicIsPlayedByASourceThatGoesWithItsLevel) {
    engine_.add(make_sound_system());
    enter("W1-2");
    const std::vector<SoundSource*> sources = all_of<SoundSource>();
    EXPECT_TRUE(std::any_of(sources.begin(), sources.end(), [](auto* each) { return each->playing(); }));
}

TEST_F(PenguinRules, HeartsRunOutAndTheLevelBeginsAnew) {
    pass_seconds(10);
    EXPECT_EQ(game().Hearts(), 5) << "they wait for the run";
    begin();
    // Standing still, the penguin meets nothing that could end the run before its hearts do.
    penguin().speed = 0;
    // The hearts last longer than 11.5 seconds and are gone by 15.1.
    pass_seconds(11.5);
    EXPECT_EQ(game().state, GameState::Playing);
    pass_seconds(3.6);
    EXPECT_EQ(game().state, GameState::Menu);
    EXPECT_TRUE(penguin().die);
    pass_seconds(2.2);
    EXPECT_FALSE(penguin().die);
    EXPECT_EQ(game().Hearts(), 5);
}

TEST_F(PenguinRules, WhatIsPickedUpWorksOnceEvenWhenTheWholeBodyTouchesIt) {
    begin();
    // Puts the thing right onto the penguin, so that all of its colliders touch it at once.
    const auto meet = [&](char sign) {
        put(sign, {0, 0});
        frames(4);
    };
    meet(sign::boost);
    // 0.07 * 1.45 = 0.1015. A second boost ends the first, so one that worked twice in a single
    // touch would leave the speed at 0.07.
    EXPECT_NEAR(penguin().speed, 0.1015f, 1e-5f);
    meet(sign::boost);
    EXPECT_NEAR(penguin().speed, 0.07f, 1e-5f);
    // The jetpack is switched in the same way, by one on and by the next off.
    meet(sign::jetpack);
    EXPECT_TRUE(penguin().isUsingJetPack);
    meet(sign::jetpack);
    EXPECT_FALSE(penguin().isUsingJetPack);
    meet(sign::bullets);
    EXPECT_EQ(game().bullets, 20);
    meet(sign::star);
    EXPECT_EQ(game().stars, 1);
    EXPECT_EQ(game().score, 10);
    for (int i = 0; i < 4; ++i) meet(sign::fruit);
    EXPECT_EQ(game().Hearts(), 7);
}

TEST_F(PenguinRules, AMagnetDrawsStarsForTenSeconds) {
    put(sign::magnet, {0, 0});
    frames(4);
    // 2.2 units up is out of reach for the penguin, so only the magnet can bring this star.
    put(sign::star, {0, 2.2f});
    pass_seconds(0.5);
    EXPECT_EQ(game().stars, 1);
    pass_seconds(7);
    // The second magnet comes after about 7.5 seconds. The first is still at work at 9.8 and over
    // at 10.3, so its time isn't started anew.
    put(sign::magnet, {0, 0});
    pass_seconds(2.3);
    EXPECT_TRUE(penguin().Magnet->active());
    pass_seconds(0.5);
    EXPECT_FALSE(penguin().Magnet->active()) << "a second one adds no time";
}

TEST_F(PenguinRules, JumpsWaitForTheRunButThrowsAndSlidesDoNot) {
    press_key("up");
    pass_seconds(0.1);
    EXPECT_LT(place().y, 0.1f) << "the press that begins the run is no jump";
    enter("W1-1");
    // Before the run a throw already costs one of the ten bullets.
    penguin().Attack();
    EXPECT_EQ(game().bullets, 9);
    // Sliding switches this collider off, and the end of the slide has to bring it back.
    penguin().Slide(true);
    EXPECT_FALSE(penguin().boxColl1->enabled());
    penguin().Slide(false);
    EXPECT_TRUE(penguin().boxColl1->enabled());
    begin();
    const float ground = place().y;
    penguin().Jump();
    float highest = 0;
    // The frame runs in the loop's step, so each height is read before time moves on.
    for (int i = 0; i < 60; ++i, frames(1)) highest = std::max(highest, place().y - ground);
    EXPECT_NEAR(highest, 2.55f, 0.1f);
}

TEST_F(PenguinRules, AJumpIsAsHighFromSlopesAndWhereGroundsMeet) {
    const auto jump_at = [&](const char* level, float x, float height) {
        enter(level);
        begin();
        // Set down 1.5 units early, so that the penguin runs onto the spot and touches the ground
        // there as in play.
        penguin().transform().set_position({x - 1.5f, height, 0});
        while (place().x < x) frames(1);
        ASSERT_TRUE(penguin().isGrounded) << level << " at " << x;
        const float ground = place().y;
        penguin().Jump();
        float highest = 0;
        for (int i = 0; i < 40; ++i, frames(1)) highest = std::max(highest, place().y - ground);
        // Somewhat below the 2.55 of a jump from level ground, but far above a jump that was cut
        // short.
        EXPECT_GT(highest, 2.2f) << level << " at " << x;
    };
    for (const float x : {10.8f, 11.4f, 12.0f, 20.2f, 20.6f, 21.0f}) jump_at("W1-12", x, 1.6f);
    for (const float x : {27.44f, 29.36f, 29.42f}) jump_at("W1-6", x, 0.6f);
}

TEST_F(PenguinRules, AMonsterIsJumpedOnOrShotAndKillsWhoRunsIntoIt) {
    begin();
    penguin().speed = 0;
    // The monster appears where the penguin is, and the penguin is lifted 1.5 units before any
    // frame runs, so they meet from above.
    const auto fall_on = [&](char sign) {
        put(sign, {0, 0});
        penguin().transform().set_position(vec3(place() + vec2(0, 1.5f), 0));
    };
    fall_on(sign::sitter);
    pass_seconds(0.4);
    EXPECT_EQ(game().score, 200);
    EXPECT_FALSE(find_object("Monster"));
    EXPECT_EQ(game().state, GameState::Playing);
    pass_seconds(1);

    put(sign::sitter, {2, 0});
    penguin().Attack();
    pass_seconds(0.6);
    EXPECT_FALSE(find_object("Monster"));
    EXPECT_EQ(game().score, 200) << "throws give no points";

    // Now at running speed and on the ground, the penguin hits the monster from the side, which
    // ends the run.
    put(sign::sitter, {1.5f, 0});
    penguin().speed = 0.07f;
    pass_seconds(0.5);
    EXPECT_EQ(game().state, GameState::Menu);
}

TEST_F(PenguinRules, ASquashedWalkerLiesForASecondAndHarmsNobody) {
    begin();
    penguin().speed = 0;
    put(sign::walker, {0.2f, 0});
    // Walkers sleep until their PA_MonsterBlock wakes them. The test does it by hand, as the
    // penguin stands still.
    for (PA_MonsterBlock* waker : all_of<PA_MonsterBlock>())
        if (waker->BlockMonster->name() == "Monster") waker->BlockMonster->set_active(true);
    penguin().transform().set_position(vec3(place() + vec2(0, 1.4f), 0));
    pass_seconds(0.4);
    EXPECT_EQ(game().score, 200);
    // Creeps on while the squashed body still lies there: it must give no more points and do no
    // harm.
    penguin().speed = 0.01f;
    pass_seconds(0.5);
    EXPECT_EQ(game().score, 200);
    EXPECT_EQ(game().state, GameState::Playing);
    EXPECT_TRUE(find_object("Monster"));
    pass_seconds(0.5);
    EXPECT_FALSE(find_object("Monster"));
}

TEST_F(PenguinRules, ACannonFiresOnceThePenguinIsInIt) {
    begin();
    put(sign::cannon, {0.4f, 0});
    frames(3);
    // Pressed before the penguin is inside. The cannon must not keep this press and fire later.
    press_key("space");
    frames(2);
    pass_seconds(0.2);
    EXPECT_FALSE(find_object("Penguin")) << "too early a press is none";
    press_key("up");
    frames(3);
    // Inside the cannon the penguin can't be found. It has to be back before its state is read.
    ASSERT_TRUE(find_object("Penguin"));
    EXPECT_TRUE(penguin().isCannonFiring);
    pass_seconds(0.5);
    EXPECT_GT(place().y, 1.5f);
    pass_seconds(1.2);
    EXPECT_FALSE(penguin().isCannonFiring);
    EXPECT_TRUE(find_object("Penguin"));
}

TEST_F(PenguinRules, ASpringThrowsAndAPlankFallsBehindThePenguin) {
    begin();
    put(sign::bridge, {0, -0.9f});
    // Barely moving, so the penguin stays over the plank. It still holds after 0.4 seconds and has
    // dropped by a full second.
    penguin().speed = 0.001f;
    const float before = find_object("Bridge")->transform().position().y;
    pass_seconds(0.4);
    EXPECT_EQ(find_object("Bridge")->transform().position().y, before);
    pass_seconds(0.6);
    EXPECT_LT(find_object("Bridge")->transform().position().y, before - 0.2f);

    enter("W1-1");
    begin();
    penguin().speed = 0;
    put(sign::spring, {0, 0}, {2, 1});
    float highest = 0;
    for (int i = 0; i < 70; ++i, frames(1)) highest = std::max(highest, place().y);
    EXPECT_NEAR(highest, 4.6f, 0.3f);
}

// In a level the key counts as the press that starts the run, and the program stays open. On the
// menu the same key quits.
TEST_F(PenguinRules, TheBackKeyQuitsOnTheMenuAndBeginsTheRunInALevel) {
    press_key("escape");
    EXPECT_EQ(game().state, GameState::Playing);
    EXPECT_TRUE(Input::takes_escape());
    EXPECT_FALSE(engine_.quitting());
    enter(menu_scene_name);
    press_key("escape");
    EXPECT_TRUE(engine_.quitting());
}

/// For every score that can be reached, the panel shows as many stars as are stored.
TEST_F(PenguinRules, StarsOnThePanelAgreeWithTheStoredOnes) {
    for (const char* scene : {"W1-1", "W1-8", "W1-15", "W2-3", "W3-3"}) {
        enter(scene);
        const int needed[] = {game().star1, game().star2, game().star3};
        EXPECT_LT(needed[0], needed[1]);
        EXPECT_LT(needed[1], needed[2]);
        // Scores go up in tens, the points of a single star.
        for (int score = 10; score < 5000; score += 10) {
            const int step = std::max(1, score / 90);
            // The panel counts in steps of score / 90, at least 1, and ends on the first multiple
            // that reaches the score: 1000 ends at 1001, 200 at exactly 200. It compares with >
            // where the store uses >=, so a limit on which the count can land exactly would make
            // the two disagree.
            const int counted = (score + step - 1) / step * step;
            for (const int points : needed)
                ASSERT_EQ(score >= points, counted > points) << scene << ' ' << score;
        }
    }
}

TEST(PenguinMap, JoinsTheGroundAndReadsWhatItWrites) {
    const LevelMap map = LevelMap::read("stars 1 2 3\nup 4\n  jS  //##\n  j\n######  \n");
    EXPECT_EQ(map.up, 4);
    // Places count from the start sign, which is (0, 0) although it stands in the fourth column.
    EXPECT_EQ(map.at(0, 0), sign::start);
    const auto outlines = map.outlines();
    ASSERT_EQ(outlines.size(), 2u);
    EXPECT_EQ(outlines[0].size(), 4u) << "corners only where it bends";
    // Compares two written maps and not the text above, whose spacing need not survive.
    EXPECT_EQ(LevelMap::read(map.write()).write(), map.write());
    // A limit that is no number is refused, and so is a map with neither a line of stars nor a
    // start.
    EXPECT_THROW(LevelMap::read("stars 1 x\nS"), std::invalid_argument);
    EXPECT_THROW(LevelMap::read("###"), std::invalid_argument);
}

}  // namespace
}  // namespace vt::penguin
