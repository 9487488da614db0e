// Hits only what wants to be hit; then only what doesn't; then anything, without a look.
#include <iostream>
#include <random>

#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

class WhackMolePlay : public testing::Test {
  protected:
    void SetUp() override {
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(0.5);
    }
    /// Taps the figures from that one to that one wherever they look out, until the run ends.
    void hit(char first, char last) {
        for (int i = 0; i < 1500 && !game_.shows("PanelResult"); ++i) {
            for (const Seen& seen : game_.look())
                if (looks_out(seen, first, last)) game_.tap(seen.x, seen.y);
            game_.seconds(0.1);
        }
    }
    static bool looks_out(const Seen& seen, char first, char last) {
        return seen.name.starts_with("animal_") && seen.name.size() == 8 && seen.name[7] >= first &&
               seen.name[7] <= last;
    }
    /// Taps any burrow, whoever is in it.
    void tap_blindly() {
        std::vector<Seen> burrows;
        for (Seen& seen : game_.look())
            if (seen.name == "Hole") burrows.push_back(std::move(seen));
        if (burrows.empty()) return;
        const Seen& burrow = burrows[chance_() % burrows.size()];
        game_.tap(burrow.x, burrow.y);
    }
    int score() { return std::atoi(game_.text("value1").c_str()); }

    Script game_{{"WhackMole", "--size", "320x240", "--seed", "3"}};
    std::mt19937 chance_{7};
};

TEST_F(WhackMolePlay, WhoeverHitsThoseWithAFaceWins) {
    hit('0', '2');
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("500"));
    EXPECT_TRUE(game_.shows("Feats"));
}

TEST_F(WhackMolePlay, WhoeverHitsThingsLoses) {
    hit('3', '5');
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("0"));
}

TEST_F(WhackMolePlay, FiveFacesInARowBringAGoldenOne) {
    for (int i = 0; i < 600 && !game_.shows("Rays"); ++i) {
        for (const Seen& seen : game_.look())
            if (looks_out(seen, '0', '2')) game_.tap(seen.x, seen.y);
        game_.seconds(0.1);
    }
    EXPECT_TRUE(game_.shows("Rays"));
    EXPECT_GE(score(), 100);
}

TEST_F(WhackMolePlay, TappingWithoutALookLeadsNowhere) {
    for (int i = 0; i < 5 * 90 && !game_.shows("PanelResult"); ++i) {
        tap_blindly();
        game_.seconds(0.2);
    }
    EXPECT_LT(score(), 250);
}

/// Players by hands, difficulties and maps: how long they take, and what they reach.
TEST(WhackMoleHands, DISABLED_Table) {
    std::mt19937 chance{11};
    for (const char* hands : {"blind 0.2", "blind 0.5", "blind 1", "child", "average", "good"})
        for (int difficulty = 0; difficulty < 3; ++difficulty)
            for (int run = 0; run < 3; ++run) {
                Script game(
                    {"WhackMole", "--size", "1024x768", "--dpi", "127", "--seed", std::to_string(run + 1)});
                game.seconds(1);
                for (const auto& [list, choice] :
                     {std::pair{"chooseList1", run}, {"chooseList3", difficulty}}) {
                    game.click(list);
                    game.seconds(0.5);
                    game.click("Option" + std::to_string(choice));
                    game.seconds(0.5);
                }
                game.click("startGame");
                game.seconds(0.1);
                const std::string name = hands;
                const bool blind = name.starts_with("blind");
                if (!blind) game.hands(name);
                std::string score;
                double seconds = 0;
                for (; seconds < 300 && !game.shows("PanelResult"); seconds += 0.2) {
                    std::vector<Seen> choices;
                    for (Seen& seen : game.look()) {
                        const bool face =
                            seen.name.size() == 8 && seen.name.starts_with("animal_") && seen.name[7] <= '2';
                        if (blind ? seen.name == "Hole" : face) choices.push_back(std::move(seen));
                    }
                    if (const std::string shown = game.text("value1"); !shown.empty()) score = shown;
                    if (!choices.empty()) {
                        const Seen& one = choices[chance() % choices.size()];
                        game.tap(one.x, one.y);
                    }
                    const double pause = blind ? std::atof(hands + 6) : 0.2;
                    game.seconds(pause);
                    seconds += pause - 0.2;
                }
                std::cout << name << ", difficulty " << difficulty << ", map " << run << ": " << seconds
                          << " s, " << score << std::endl;
            }
}

}  // namespace
}  // namespace vt
