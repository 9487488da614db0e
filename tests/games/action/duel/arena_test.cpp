// Fights and chooses in the game's own scene.
#include "engine/physics/body2.h"
#include "engine/storage/preferences.h"
#include "games/action/duel/bullet.h"
#include "games/action/duel/character_select.h"
#include "games/action/duel/effects.h"
#include "games/action/duel/enemy.h"
#include "games/action/duel/game_manager.h"
#include "games/action/duel/hazards.h"
#include "games/action/duel/loading.h"
#include "games/action/duel/menu.h"
#include "games/action/duel/player.h"
#include "games/action/duel/power_ups.h"
#include "games/action/duel/random_events.h"
#include "hub/game_configuration.h"
#include "tests/engine/engine_fixture.h"

namespace vt::duel {
namespace {

class DuelArena : public EngineTest {
  protected:
    DuelArena() {
        Preferences::remove_all();
        // The tutorial opens in a run without HasPlayed, so it is set here for the tests that want
        // the menu or a match.
        Preferences::set("HasPlayed", 1);
        ReceiveLocalDataManager::GetInstance().ReceiveLocalDataJson(R"({"SceneName": "Duelmark"})");
    }
    // Adds one check to every test: nothing may have been logged as an error by its end.
    ~DuelArena() override { EXPECT_THAT(logged(), testing::IsEmpty()) << "errors"; }

    void enter() {
        Scenes::load("Duelmark");
        pass_seconds(1);
    }
    // Only asks; the screen changes over the following fraction of a second, which is why open()
    // waits 0.6 s afterwards.
    static void ask_for(const char* screen) { DuelmarkPlayerLoadingManager::Instance()->Load(screen); }
    void open(const char* screen) {
        enter();
        ask_for(screen);
        pass_seconds(0.6);
    }
    /// A match whose opponent doesn't act, and in which nothing happens by itself.
    void fight_alone() {
        // The order matters: zone and events are stopped early in the match, the player is enabled
        // only after an opening wait of about three seconds, and the opponent is switched off once
        // the fight runs. Shots it fired until then need time to vanish, and the health they took
        // is given back.
        open("Gameplay");
        first_of<DuelmarkPlayerPowerUpManager>()->StopPowerUps();
        events().StopEventsForTutorial();
        pass_seconds(3.2);
        ASSERT_TRUE(player().isEnabled);
        enemy().isEnabled = false;
        pass_seconds(2);  // what it has fired by then
        ASSERT_FALSE(bullet());
        player().health = player().maxHealth;
    }
    static int screens() {
        int count = 0;
        for (const char* name : {"Menu", "CharacterSelect", "Tutorial", "Gameplay"})
            count += find_object(name) != nullptr;
        return count;
    }

    static DuelmarkPlayerPlayer& player() { return *first_of<DuelmarkPlayerPlayer>(); }
    static DuelmarkPlayerEnemy& enemy() { return *first_of<DuelmarkPlayerEnemy>(); }
    static DuelmarkPlayerRandomEvents& events() { return *DuelmarkPlayerRandomEvents::find(); }
    static vec2 place(const Component& of) { return vec2(of.transform().position()); }
    static void put(Component& what, vec2 where) {
        what.transform().set_position(vec3(where, 0));
        what.need<Body2>().set_velocity(vec2(0));
    }
    static vec2 velocity(const Component& of) { return of.need<Body2>().velocity(); }
    static DuelmarkPlayerBullet* bullet() { return first_of<DuelmarkPlayerBullet>(); }
};

TEST_F(DuelArena, ShowsTheTutorialInTheFirstRunAlone) {
    Preferences::remove("HasPlayed");
    enter();
    pass_seconds(0.5);
    EXPECT_TRUE(find_object("Tutorial"));
    EXPECT_EQ(screens(), 1);
    enter();
    pass_seconds(0.5);
    EXPECT_TRUE(find_object("Menu"));
}

TEST_F(DuelArena, KeepsTheScreenThatWasAskedForLast) {
    enter();
    // The second request falls at three different moments of the first change. The later one has
    // to win each time, with no screen left over.
    for (const double wait : {0.1, 0.25, 0.38}) {
        ask_for("CharacterSelect");
        pass_seconds(wait);
        ask_for("Gameplay");
        pass_seconds(1);
        EXPECT_TRUE(find_object("Gameplay")) << "asked for after " << wait << " s";
        EXPECT_EQ(screens(), 1);
        ask_for("Menu");
        pass_seconds(1);
    }
}

TEST_F(DuelArena, TakesTheNearestCharacterWhereTheRosterLacksTheStoredOne) {
    // Six characters have indices 0 to 5, so 40 falls back to 5, whose health is 110. The opponent
    // must not be that same character.
    Preferences::set("CharacterIndex", 40);
    open("Gameplay");
    pass_seconds(1);
    EXPECT_EQ(player().maxHealth, 110);
    EXPECT_NE(DuelmarkPlayerMenuSettings::Instance()->enemyIndex, 5);
}

TEST_F(DuelArena, AShotThrowsItsShooterBackAndHurtsTheOther) {
    fight_alone();
    put(player(), {-3, 0});
    put(enemy(), {3, 0});
    const float health = enemy().health;
    player().RotateToShoot({3, 0});
    frames(5);
    ASSERT_TRUE(bullet());
    EXPECT_LT(velocity(player()).x, -6) << "350 for a fiftieth of a second";
    pass_seconds(0.5);
    EXPECT_FALSE(bullet());
    EXPECT_EQ(enemy().health, health - 9);
    EXPECT_GT(velocity(enemy()).x, 1) << "the blast pushes it away";
    // A bullet that ends must also leave the opponent's list, or the list would keep an entry for
    // a destroyed object.
    EXPECT_TRUE(enemy().playerBullets.empty());
}

TEST_F(DuelArena, BulletsOfBothSidesEndEachOther) {
    fight_alone();
    put(player(), {-6, 0});
    put(enemy(), {6, 0});
    const auto shoot = [](Fighter& fighter, vec2 from, vec2 way) {
        Object& shot = spawn("DuelmarkBullet_owl", fighter.object(), from);
        shot.set_tag(fighter.object().tag());
        shot.need<Body2>().set_velocity(22.0f * way);
    };
    // At 22 units a second each, the two close by 44 / 50 = 0.88 units in a fiftieth of a second.
    // Ten offsets, from 0 to 0.81, spread their meeting over such a step, so that bullets passing
    // through each other between two steps would show.
    for (int i = 0; i < 10; ++i) {  // wherever they are when a step ends
        const float off = 0.09f * static_cast<float>(i);
        shoot(player(), {-2, 3}, {1, 0});
        shoot(enemy(), {2 + off, 3}, {-1, 0});
        pass_seconds(0.15);
        EXPECT_FALSE(bullet()) << off;
    }
}

TEST_F(DuelArena, AShieldTakesAWholeHitAndComesBackAfterASecond) {
    fight_alone();
    player().isGettingShield = true;
    frames(1);
    const float health = player().health;
    player().TakeDamage(1000);
    EXPECT_EQ(player().health, health);
    pass_seconds(0.9);
    EXPECT_FALSE(player().hasShield);
    pass_seconds(0.2);
    EXPECT_TRUE(player().hasShield);
}

TEST_F(DuelArena, APauseNeitherHealsNorBrakes) {
    fight_alone();
    player().health = 10;
    player().healthRegenRate = 1;
    player().need<Body2>().set_velocity({3, 0});
    Time::set_scale(0);
    pass_seconds(0.5);
    EXPECT_EQ(player().health, 10);
    EXPECT_EQ(velocity(player()), vec2(3, 0));
    Time::set_scale(1);
    frames(1);
    // One running frame adds the rate once, so 10 becomes 11.
    EXPECT_EQ(player().health, 11);
}

TEST_F(DuelArena, APlasmaBallHurtsWhomItTouchesTwiceASecond) {
    // Stored before fight_alone(), because the match takes the player's character from there when
    // it is set up.
    Preferences::set("CharacterIndex", 5);
    fight_alone();
    const float health = enemy().health;
    put(player(), {-5, 3});
    put(enemy(), {-3.4f, 3});
    pass_seconds(1.2);
    EXPECT_EQ(enemy().health, health - 20);
}

TEST_F(DuelArena, TheZoneGivesToThoseInItAndTakesItBack) {
    fight_alone();
    auto& zone = *first_of<DuelmarkPlayerPowerUpManager>();
    // At (0, 0.5) and later (0, -1) a fighter stands inside the zone around the middle; x = 5 and
    // x = -6 lie outside. The three frames after each move let the zone notice it before the
    // effect is checked.
    put(player(), {0, 0.5f});
    put(enemy(), {5, 0});
    frames(3);
    zone.StartPowerUp("TripleShooting");
    EXPECT_TRUE(player().isTripleShooting);
    EXPECT_FALSE(enemy().isTripleShooting);
    put(enemy(), {0, -1});
    frames(3);
    EXPECT_TRUE(enemy().isTripleShooting) << "it came later";
    put(player(), {-6, 0});
    frames(3);
    EXPECT_FALSE(player().isTripleShooting);
    // One goes and the next one comes in the same moment: one icon is left.
    zone.CancelPowerUp();
    zone.StartPowerUp("Shield");
    pass_seconds(1);
    EXPECT_FALSE(enemy().isTripleShooting);
    EXPECT_TRUE(enemy().isGettingShield);
    // No frame passes between cancel and start above, so the hiding of the old icon and the
    // showing of the new one overlap. Neither may undo the other.
    int shown = 0;
    for (const Ref<Object>& icon : zone.PowerupIcons) shown += icon->active();
    EXPECT_EQ(shown, 1);
    EXPECT_FLOAT_EQ(zone.powerupZone->transform().local_scale().x, 1);
}

TEST_F(DuelArena, WithoutWallsAFighterComesInOnTheOtherSide) {
    fight_alone();
    events().TeleportWalls();
    EXPECT_FALSE(find_object("TopCollider"));
    // At 8 units a second it covers up to 3.2 units in 0.4 s, enough to pass the edge. It comes in
    // at negative x with its direction kept.
    put(player(), {9, 1});
    player().need<Body2>().set_velocity({8, 0});
    pass_seconds(0.4);
    EXPECT_LT(place(player()).x, 0);
    EXPECT_GT(velocity(player()).x, 0);
}

TEST_F(DuelArena, NobodyIsCaughtOutsideWhenTheWallsComeBack) {
    fight_alone();
    // Tries four sides and one corner, from half a unit inside the wall line to nearly 0.9 beyond
    // it. For side (1, 0) and beyond -0.5 the fighter starts at x = 9; for the corner and 0.8 at
    // (10.3, 5.8).
    for (const vec2 side : {vec2(1, 0), vec2(-1, 0), vec2(0, 1), vec2(0, -1), vec2(1, 1)})
        for (float beyond = -0.5f; beyond < 0.9f; beyond += 0.1f) {
            events().TeleportWalls();
            frames(2);
            put(player(), side * (vec2(9.5f, 5) + beyond));
            events().DestroyTeleportWalls();
            pass_seconds(1.5);
            EXPECT_LT(std::abs(place(player()).x), 9.5f) << side.x << ", " << side.y << " by " << beyond;
            EXPECT_LT(std::abs(place(player()).y), 5) << side.x << ", " << side.y << " by " << beyond;
        }
}

TEST_F(DuelArena, BouncingBulletsTurnAgainstBothFighters) {
    fight_alone();
    put(player(), {0, 0});
    put(enemy(), {-7, -3});
    events().BouncyBullets();
    const float health = player().health;
    player().RotateToShoot({0.3f, 9});
    frames(5);
    ASSERT_TRUE(bullet());
    EXPECT_EQ(bullet()->object().tag(), "Player");
    player().need<Body2>().set_velocity(vec2(0));
    // Puts the shooter under its own bullet, which turns at the upper wall and comes down again.
    // It still carries the tag "Player", so losing 9 health shows that a bounced bullet spares not
    // even its shooter.
    put(player(), place(*bullet()) - vec2(0, 3));
    pass_seconds(0.8);
    EXPECT_FLOAT_EQ(player().health, health - 9);
}

TEST_F(DuelArena, WhatAMatchLeavesBehindIsGoneInTheNext) {
    fight_alone();
    events().SpawnWalls();
    first_of<DuelmarkPlayerVolcano>()->StartVolcanoing();
    pass_seconds(2);
    EXPECT_FALSE(all_tagged("SpawnedWalls").empty());
    first_of<DuelmarkPlayerGameManager>()->Replay();
    pass_seconds(1);
    EXPECT_TRUE(all_tagged("SpawnedWalls").empty());
    EXPECT_FALSE(find_object("Rock"));
}

TEST_F(DuelArena, EveryDifficultyFightsAMatchToItsEndWithEvents) {
    for (const char* difficulty : {"Easy", "Medium", "Hard"}) {
        open("Menu");
        DuelmarkPlayerMenuSettings::Instance()->difficulty = difficulty;
        ask_for("Gameplay");
        pass_seconds(1);
        auto& manager = *first_of<DuelmarkPlayerGameManager>();
        float waited = 0;
        // At least five seconds and at most 300 are played; the player never acts, so it is
        // expected to lose.
        for (; waited < 300 && (waited < 5 || !manager.gameEnded); ++waited) pass_seconds(1);
        EXPECT_TRUE(manager.gameEnded) << difficulty;
        EXPECT_LE(player().health, 0) << "it never shot";
        EXPECT_FALSE(bullet());
    }
}

TEST_F(DuelArena, TheOpeningSpinEndsOnTheFirstCharacterAndPagesWrapAround) {
    open("CharacterSelect");
    pass_seconds(2.5);
    auto& pages = *first_of<DuelmarkPlayerSelectCharacter>();
    // Gives the index of the single active name, -1 if none is active and 99 if several are, so a
    // page left switched on can't pass.
    const auto shown = [&] {
        int found = -1;
        for (std::size_t i = 0; i < pages.Names.size(); ++i)
            if (pages.Names[i]->active()) found = found == -1 ? static_cast<int>(i) : 99;
        return found;
    };
    EXPECT_EQ(shown(), 0);
    pages.ChangeCharacterLeft();
    EXPECT_EQ(shown(), 5);
    pages.SelectCharacterButton();
    EXPECT_EQ(Preferences::integer("CharacterIndex"), 5);
    pages.ChangeCharacterRight();
    EXPECT_EQ(shown(), 0);
    pass_seconds(4);
    EXPECT_NEAR(pages.DemoCharacter->transform().position().x, 0, 1e-4f) << "its shots don't move it";
}

TEST_F(DuelArena, TheDemoFighterShootsAlsoWhereFramesAreLong) {
    open("CharacterSelect");
    frames(3);  // so that its first shot falls in the frame that brings the first character
    for (int i = 0; i < 30 && !bullet(); ++i) engine_.frame(0.1);
    EXPECT_TRUE(bullet());
}

TEST_F(DuelArena, WhatIsComingSoonIsSaidForASecondAfterEachPress) {
    enter();
    auto& menu = *first_of<DuelmarkPlayerUIManager>();
    const auto shown = [&] {
        return menu.comingSoonPanel->active() && menu.comingSoonPanel->transform().local_scale().x > 0.9f;
    };
    menu.ComingSoonActiveTrue();
    pass_seconds(0.6);
    // The second press restarts the second: the panel goes at about 1.6 s, so it is still there at
    // 1.5 s and gone at 2.5 s.
    menu.ComingSoonActiveTrue();
    pass_seconds(0.9);
    EXPECT_TRUE(shown());
    pass_seconds(1);
    EXPECT_FALSE(menu.comingSoonPanel->active());
    menu.ComingSoonActiveTrue();
    pass_seconds(0.5);
    EXPECT_TRUE(shown());
}

TEST_F(DuelArena, TheMenuNeverLosesItsButtonsToQuickFingers) {
    enter();
    auto& menu = *first_of<DuelmarkPlayerUIManager>();
    menu.LoadLeavingPanel();
    // Three frames leave the panel in the middle of its movement, so the way back starts before
    // the way in has ended.
    frames(3);
    menu.FromLeavingToMenu();
    pass_seconds(0.5);
    EXPECT_TRUE(menu.buttons->active());
    menu.LoadDifficultyMenu();
    frames(3);
    menu.BackFromDifficulty();
    frames(3);
    menu.LoadDifficultyMenu();
    // After open, back, open in six frames, the last request counts. Three seconds let delayed
    // steps of the earlier ones run, which must not hide the panel or shift its outer buttons from
    // -5 and 5.
    pass_seconds(3);
    EXPECT_TRUE(menu.chooseDifficultyPanel->active());
    EXPECT_NEAR(menu.difficultyButtons[0]->transform().position().x, -5, 0.01f);
    EXPECT_NEAR(menu.difficultyButtons[2]->transform().position().x, 5, 0.01f);
}

}  // namespace
}  // namespace vt::duel
