/*
 * Checks a shop whose state is kept wholly in Preferences, first by direct calls and then through
 * the running DemoShop. The ShopTest cases share one constant shop and write its keys themselves
 * to reach rare states, such as a nearly full purse. The ShopRow cases start the program afresh,
 * swipe and click in it, and read both the screen and the preferences file on disk.
 */
#include "games/common/shop.h"

#include <fstream>
#include <limits>

#include "engine/storage/json.h"
#include "engine/storage/preferences.h"
#include "tests/app/script.h"
#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

const Shop hats{{.coins = "TestCoins",
                 .chosen = "TestHat",
                 .goods = {{"TEST CAP"}, {"TEST HELMET", 100}, {"TEST CROWN", 250}},
                 .first_coins = 100}};

class ShopTest : public EngineTest {
  protected:
    // Coins, goods and choice would otherwise outlast a test; cleared, each one starts with the
    // 100 first coins and nothing bought.
    ShopTest() { Preferences::remove_all(); }
};

TEST_F(ShopTest, SellsForCoinsOnce) {
    EXPECT_TRUE(hats.owns(0)) << "the free one";
    EXPECT_FALSE(hats.buy(2));
    EXPECT_EQ(hats.coins(), 100) << "too few coins: nothing changes";
    EXPECT_FALSE(hats.owns(2));
    EXPECT_TRUE(hats.buy(1)) << "for exactly what there is";
    EXPECT_EQ(hats.coins(), 0);
    EXPECT_TRUE(hats.buy(1)) << "what is owned costs nothing";
    EXPECT_EQ(hats.coins(), 0);
    hats.earn(30);
    EXPECT_EQ(Preferences::integer("TestCoins"), 30);
    EXPECT_EQ(Preferences::integer("TEST HELMET"), 1);
}

TEST_F(ShopTest, AFullPurseStaysFull) {
    constexpr int most = std::numeric_limits<int>::max();
    // Adding 5 to one below the limit would overflow an int, so earn has to stop at the limit.
    Preferences::set("TestCoins", most - 1);
    hats.earn(5);
    EXPECT_EQ(hats.coins(), most);
}

TEST_F(ShopTest, AChoiceOutsideTheListIsTheNearest) {
    // Good 1 hasn't been bought here: choosing doesn't ask for ownership.
    hats.choose(1);
    EXPECT_EQ(hats.chosen(), 1);
    Preferences::set("TestHat", 7);
    EXPECT_EQ(hats.chosen(), 2);
    Preferences::set("TestHat", -1);
    EXPECT_EQ(hats.chosen(), 0);
}

/// The demo's row of shapes, swiped and pressed as players do.
class ShopRow : public testing::Test {
  protected:
    ShopRow() { game_.seconds(1); }

    /// Moves the row by so many places.
    void swipe(double places) {
        const Seen row = *game_.find("Characters");
        constexpr double place = 160;  // pixels: the row goes by how quick the finger is on the screen
        constexpr int steps = 8;
        game_.press(row.x, row.y);
        // The way is cut into 8 moves of two frames each, so -1.3 places go as eight moves of -26
        // pixels, not as one jump.
        for (int i = 1; i <= steps; ++i) {
            game_.move(row.x + places * place * i / steps, row.y);
            game_.frames(2);
        }
        game_.release();
        game_.seconds(0.5);
    }

    /// A value in the file, as a process that dies now would leave it.
    int stored(const char* key, int otherwise) const {
        std::ifstream file(game_.data() / "preferences.json");
        std::string checksum;
        // The first line isn't JSON and has to go before parsing.
        std::getline(file, checksum);
        const auto json = parse_json(std::string(std::istreambuf_iterator<char>(file), {}));
        return json && json->contains(key) ? (*json)[key].get<int>() : otherwise;
    }

    Script game_{{"DemoShop", "--size", "800x600"}};
};

TEST_F(ShopRow, StaysUnderTheFingerAndSnaps) {
    EXPECT_TRUE(game_.shows("selectButon"));
    EXPECT_FALSE(game_.shows("priceText")) << "the first one is free";
    swipe(-1.3);
    EXPECT_EQ(game_.text("priceText"), "100");
    EXPECT_TRUE(game_.shows("unlockButton"));
    swipe(-1.8);
    EXPECT_EQ(game_.text("priceText"), "500");
    EXPECT_TRUE(game_.shows("lockButton")) << "the coins don't suffice";
    // From the fourth good 5.4 places back lead well beyond the first, so this tests the stop at
    // the end.
    for (int i = 0; i < 3; ++i) swipe(1.8);
    EXPECT_TRUE(game_.shows("selectButon")) << "beyond the end the first one comes back";
}

TEST_F(ShopRow, CoinsAndGoodsAgreeWheneverTheProcessIsKilled) {
    swipe(-2);
    game_.click("unlockButton");
    for (int frame = 0; frame < 40; ++frame) {
        game_.frames(1);
        // Only two states may be on disk: 300 coins without the ring, or 50 with it. Saving the
        // two in separate frames would show up here as a mixed pair.
        EXPECT_EQ(stored("DemoCoins", 300), stored("DEMO RING", 0) ? 50 : 300);
    }
    EXPECT_EQ(stored("DEMO RING", 0), 1);
    game_.click("selectButon");
    game_.seconds(0.5);
    EXPECT_EQ(stored("DemoShape", 0), 2);
    EXPECT_FALSE(game_.shows("Selection"));
}

}  // namespace
}  // namespace vt
