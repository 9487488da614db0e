// What meets what in the water, in the game's own scene.
#include <cmath>

#include "engine/storage/preferences.h"
#include "games/snake_merge/fishing/fish.h"
#include "games/snake_merge/fishing/home.h"
#include "hub/game_configuration.h"
#include "tests/engine/engine_fixture.h"

namespace vt::fishing {
namespace {

class Pond : public EngineTest {
  protected:
    Pond() {
        Preferences::remove_all();
        ReceiveLocalDataManager::GetInstance().ReceiveLocalDataJson(R"({"SceneName": "FishingPlay"})");
    }
    void start() {
        Scenes::load("FishingPlay");
        frames(2);
        first_of<FishingHome>()->Buttonplay();
        pass_seconds(0.5);
    }
    // Valid only after start(), which loads the scene these are looked up in.
    static FishingManage& manage() { return *first_of<FishingManage>(); }
    static FishingTarget& hook() { return *first_of<FishingTarget>(); }
    static std::size_t free_fish() { return all_tagged("Fish").size(); }

    /// Runs the hook out into the first so many fish, and keeps the others away.
    void cast_into(int count) {
        // Taken before the cast; fish that join later aren't moved.
        const std::vector<Object*> fish = all_tagged("Fish");
        hook().Rope->Fishing = true;
        frames(20);
        // Fish on the hook's own place meet it in the next frames; the others go to y -50, out of
        // its way. With count 0 the hook stays empty.
        for (std::size_t i = 0; i < fish.size(); ++i)
            fish[i]->transform().set_position(static_cast<int>(i) < count ? hook().transform().position()
                                                                          : vec3(0, -50, 0));
        frames(3);
    }
};

TEST_F(Pond, TheRopeSwingsFurtherToTheRightAndTheBarLasts46Seconds) {
    start();
    float left = 0, right = 0;
    const auto ended = [] { return manage().settlement->object().active(); };
    // 46 seconds at 60 frames each make 2760 frames, in none of which the run may end.
    for (int i = 0; i < 46 * 60; ++i) {
        frames(1);
        // Brings the angle into -180 to 180: 317 degrees count as -43, a swing to the left.
        const float angle = std::remainder(hook().Rope->transform().local_degrees().z, 360.0f);
        left = std::min(left, angle);
        right = std::max(right, angle);
        ASSERT_FALSE(ended());
    }
    EXPECT_NEAR(left, -43, 1);
    EXPECT_NEAR(right, 54, 1);
    pass_seconds(1);
    EXPECT_TRUE(ended());
}

TEST_F(Pond, TheHookTakesOneOfTwoFishAndTheOtherSwimsOn) {
    start();
    ASSERT_EQ(free_fish(), 4);
    cast_into(2);
    // The caught fish has changed its tag to Fish2, so it no longer counts as free.
    EXPECT_EQ(all_tagged("Fish2").size(), 1);
    EXPECT_EQ(free_fish(), 4) << "one is replaced";
    EXPECT_FALSE(hook().Rope->Fishing);
    // Time for the rope to bring the catch home, where it becomes a point.
    pass_seconds(2);
    EXPECT_EQ(manage().Score, 1);
    EXPECT_FALSE(hook().Hunt);
    EXPECT_EQ(free_fish(), 4);
}

TEST_F(Pond, BlackFishJoinByTheScoreAndEatTheCatch) {
    start();
    for (int i = 0; i < 9; ++i) manage().add_point();
    EXPECT_EQ(find_object("Black1"), nullptr);
    manage().add_point();
    Object* black = find_object("Black1");
    ASSERT_TRUE(black);
    EXPECT_EQ(find_object("Black2"), nullptr);

    cast_into(1);
    // Puts the black fish onto the hook that holds a catch: it leaves a bone and frees the hook.
    black->transform().set_position(hook().transform().position());
    frames(3);
    EXPECT_TRUE(find_object("Bone"));
    EXPECT_FALSE(hook().Hunt);
    const vec3 place = black->transform().position();
    // Still in place at 1.8 s, and moved by 2.8 s.
    pass_seconds(1.8);
    EXPECT_EQ(black->transform().position(), place) << "it eats";
    pass_seconds(1);
    EXPECT_NE(black->transform().position(), place);
    // These are the 10 from add_point(): the eaten catch brings none.
    EXPECT_EQ(manage().Score, 10);
    EXPECT_EQ(Preferences::integer("BestScore"), 10);
}

TEST_F(Pond, ABlackFishSendsTheEmptyHookHome) {
    start();
    for (int i = 0; i < 10; ++i) manage().add_point();
    // No fish is near, so the rope is still out when the black one comes.
    cast_into(0);
    EXPECT_TRUE(hook().Rope->Fishing);
    find_object("Black1")->transform().set_position(hook().transform().position());
    frames(3);
    EXPECT_FALSE(hook().Rope->Fishing);
    EXPECT_FALSE(hook().Hunt);
}

}  // namespace
}  // namespace vt::fishing
