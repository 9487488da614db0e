/*
 * Tests the coin game in its real scene, made quiet by begin(): spawning is held off and what
 * already lies about is removed, so that what a test does decides score, level, power-up and life.
 * Tests then call the controller, the player or a creature directly, let time pass and read labels
 * and stored scores. Every begin() loads the scene anew and replaces game, so references from the
 * scene before must not be used after it.
 */
#include "engine/input/input.h"
#include "engine/physics/collider3.h"
#include "engine/storage/preferences.h"
#include "games/action/coin_bubble/coins/controller.h"
#include "games/action/coin_bubble/coins/enemy.h"
#include "games/action/coin_bubble/coins/things.h"
#include "games/action/coin_bubble/common/pause.h"
#include "tests/engine/engine_fixture.h"

namespace vt::coin_bubble {
namespace {

/// The game as it stands in the program, begun, with nothing on the ground and nobody about.
class Coins : public EngineTest {
  protected:
    Coins() {
        Preferences::remove_all();
        begin();
    }
    void begin() {
        Scenes::load("Dablin");
        frames(2);
        game = first_of<DBXGameController>();
        first_of<DBXPause>()->object().set_active(false);
        // All levels get the limit, not just the first, because tests raise the score and with it
        // the level.
        for (DBXLevel& level : game->levels) level.enemyLimit = 0;
        game->itemDelay = game->enemyDelay = 1000;
        pass_seconds(1.2);
        for (const char* name : {"Creature", "Coin", "Bag", "Powerup"})
            while (Object* object = find_object(name)) destroy_now(*object);
    }
    std::string text(const char* path) const {
        const Object* object = find_object(path);
        return object ? object->need<Label>().text : "";
    }
    DBXPlayer* player() const { return game->playerObject.get(); }

    Ref<DBXGameController> game;
};

TEST_F(Coins, TwoThresholdsAtOnceGiveOneLevelNowAndOneLater) {
    game->ChangeScore(250);
    EXPECT_EQ(text("LevelUpCanvas/Text"), "关卡 2");
    EXPECT_EQ(text("Progress/Track/ProgressCanvas/Text"), "2");
    frames(1);
    EXPECT_EQ(text("LevelUpCanvas/Text"), "关卡 3");
    pass_seconds(2);
    EXPECT_EQ(text("Progress/Track/ProgressCanvas/Text"), "3");
    EXPECT_EQ(text("TextScore"), "250");
    // The third level starts at 200 points and the bar spans 160 more, so 250 points fill 50 /
    // 160.
    EXPECT_NEAR(game->progressCanvas->amount, 50 / 160.0f, 0.01f);
    game->ChangeScore(10000);
    pass_seconds(3);
    EXPECT_EQ(text("Progress/Track/ProgressCanvas/Text"), "8") << "the last one";
}

TEST_F(Coins, APowerUpThatIsTakenAgainLastsItsWholeTimeAgain) {
    game->ActivatePowerup(double_points);
    pass_seconds(6);
    // Taken again at 6 s, the power-up ends at 16 s, not 10 s. Ten points at 15.8 s count 20, ten
    // at 16.3 s count 10, which makes 30.
    game->ActivatePowerup(double_points);
    pass_seconds(9.8);
    game->ChangeScore(10);
    EXPECT_TRUE(find_object("Powerups/double"));
    pass_seconds(0.5);
    game->ChangeScore(10);
    EXPECT_FALSE(find_object("Powerups/double"));
    // The shown score counts up to the real one, so it needs time before it is read.
    pass_seconds(2);
    EXPECT_EQ(text("TextScore"), "30");
}

TEST_F(Coins, AGiantLivesOnAndThenDiesOnce) {
    game->ActivatePowerup(giant_size);
    player()->Die();
    pass_seconds(1.1);
    ASSERT_TRUE(player());
    EXPECT_EQ(player()->transform().local_scale().x, 1.6f);
    pass_seconds(6);
    EXPECT_EQ(player()->transform().local_scale().x, 1);
    game->ChangeScore(70);
    game->ActivatePowerup(fast_feet);
    player()->Die();
    player()->Die();
    frames(1);
    EXPECT_FALSE(player());
    pass_seconds(1.4);
    EXPECT_FALSE(find_object("GameOverCanvas"));
    pass_seconds(0.2);
    EXPECT_EQ(text("GameOverCanvas/Base/Texts/TextScore"), "分数 70");
    EXPECT_EQ(text("GameOverCanvas/Base/Texts/TextHighScore"), "最高 分数 70");
    EXPECT_EQ(Preferences::real("DablinHighScore"), 70);

    // A lower score leaves the best one, and "Submit" begins anew.
    const Ref<DBXGameController> old = game;
    InputFeed::key_down("return");
    frames(2);
    // The old scene's controller is gone, which shows that the key itself restarted the game
    // before begin() loads it again.
    EXPECT_FALSE(old);
    begin();
    game->ChangeScore(20);
    player()->Die();
    pass_seconds(1.6);
    EXPECT_EQ(text("GameOverCanvas/Base/Texts/TextHighScore"), "最高 分数 70");
}

TEST_F(Coins, TheFigureStaysInTheAreaAndKeepsItsHeadingWhereItArrives) {
    InputFeed::key_down("right");
    pass_seconds(2.5);
    EXPECT_EQ(player()->transform().position(), vec3(6, 0, 0));
    InputFeed::key_up("right");
    pass_seconds(0.5);
    EXPECT_NEAR(player()->transform().degrees().y, 90, 0.1f);
    // A press in the corner sends the figure that way until the area's limits stop it, at x = -6
    // and z = -2.
    InputFeed::press(0, {0, 0});
    pass_seconds(5);
    EXPECT_EQ(player()->transform().position(), vec3(-6, 0, -2));
}

TEST_F(Coins, ATouchDoesWhatItsFunctionsSay) {
    Object& item = *create(all_items()[0].spawnObject, player()->transform().position());
    frames(4);
    EXPECT_EQ(text("TextScore"), "5") << "the display is on its way to 10";
    EXPECT_FALSE(find_object("Coin"));
    static_cast<void>(item);

    Object& creature = *create(all_creatures()[0].spawnObject, player()->transform().position());
    creature.need<DBXEnemy>().moveSpeed = 0;
    pass_seconds(1.5);
    EXPECT_TRUE(player()) << "it was there before the creature woke";
    // Moved away and back, so that the touch starts anew with the creature awake; with speed 0 it
    // does not walk off by itself.
    creature.transform().set_position({0, 0, 4});
    pass_seconds(0.2);
    creature.transform().set_position(player()->transform().position());
    pass_seconds(0.1);
    EXPECT_FALSE(player());
}

}  // namespace
}  // namespace vt::coin_bubble
