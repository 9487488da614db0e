/*
 * Checks the rules of the tunnel without a scene: layouts as data, the choice of the next layout,
 * progress through the levels, and easing. The layouts are sampled every quarter of a unit along
 * the walls, which form one closed way round the tunnel. Room for the box along that way and the
 * open share of the walls are measured separately, then held against limits for every layout.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "engine/scene/random.h"
#include "games/arcade/box_tunnel/levels.h"
#include "games/arcade/box_tunnel/movers.h"
#include "tests/games/arcade/box_tunnel/way.h"

namespace vt::box_tunnel {
namespace {

constexpr float step = 0.25f;

/// The free stretches of wall that a place on the way belongs to or not, for one layout.
std::vector<bool> roomy_places(const Layout& layout) {
    constexpr float room = 5;  // of wall: the box takes 2 of it
    const int count = static_cast<int>(way::length / step);
    std::vector<bool> open(count), roomy(count);
    for (int i = 0; i < count; ++i) open[i] = way::is_open(layout, way::place(static_cast<float>(i) * step));
    // The middle of a box 2 wide can shift by 3 in a stretch of 5, so 3 / 0.25 + 1 = 13 open
    // samples in a row are needed.
    const int needed = static_cast<int>((room - 2 * box_half) / step) + 1;
    for (int i = 0; i < count; ++i) {
        int run = 0;
        while (run < needed && open[(i + run) % count]) ++run;
        // Marks the whole run, so a place near the end of a stretch is as roomy as its middle. A
        // shorter run marks nothing.
        for (int k = 0; run == needed && k < run; ++k) roomy[(i + k) % count] = true;
    }
    return roomy;
}

/// The share of the walls on which nothing stands as near as the box would be.
float open_wall(const Layout& layout) {
    constexpr float thin = 0.01f;
    int open = 0, all = 0;
    for (float along = -tunnel_half + step / 2; along < tunnel_half; along += step)
        for (const float away : {-ride, ride}) {
            // Two walls are probed in each pass and the other two in the second one. The probe is
            // thin along the wall and as deep as the box, so the share is of bare wall and not of
            // places where the box fits.
            all += 2;
            open += way::is_open(layout, {along, away}, {thin, box_half});
            open += way::is_open(layout, {away, along}, {box_half, thin});
        }
    return static_cast<float>(open) / static_cast<float>(all);
}

TEST(BoxTunnelLayouts, EachLeavesAThirdToAHalfOfTheWallsOpenNearEveryPlace) {
    constexpr float slide = 8;
    for (const Layout& layout : layouts()) {
        const float open = open_wall(layout);
        EXPECT_GE(open, 0.33f) << layout.ID;
        EXPECT_LE(open, 0.51f) << layout.ID;
        const std::vector<bool> roomy = roomy_places(layout);
        const auto is_roomy = [&](float at) {
            // Brings any distance into one round, also a negative one: -0.25 becomes the last
            // sample. Adding 0.5 rounds to the nearest sample, and the remainder catches a
            // rounding up to the very end.
            return roomy[static_cast<std::size_t>((at - std::floor(at / way::length) * way::length) / step +
                                                  0.5f) %
                         roomy.size()];
        };
        for (float at = 0; at < way::length; at += step) {
            // Roomy places can be reached by a flip to the opposite wall or by sliding up to 8
            // units either way.
            bool near = is_roomy(way::opposite(at));
            for (float far = 0; far <= slide; far += step) near |= is_roomy(at + far) || is_roomy(at - far);
            EXPECT_TRUE(near) << layout.ID << " at " << at;
        }
    }
}

TEST(BoxTunnelLayouts, TheirNumbersAreSound) {
    std::set<int> ids;
    for (const Layout& layout : layouts()) ids.insert(layout.ID);
    EXPECT_EQ(ids.size(), layouts().size());
    for (const Layout& layout : layouts()) {
        // At least two layouts remain to choose from, even after the last one itself is left out.
        EXPECT_LT(layout.Rejects.size(), ids.size() - 2);
        for (const int id : layout.Rejects) EXPECT_TRUE(ids.contains(id));
        for (const int id : layout.Secuence) EXPECT_TRUE(ids.contains(id));
        EXPECT_TRUE(layout.Secuence.empty() || layout.Secuence.back() == 0) << "the rule puts 0 there";
    }
}

class BoxTunnelChoice : public testing::Test {
  protected:
    // A fixed seed makes the 300 draws below the same in each run of the tests.
    BoxTunnelChoice() { Random::seed(5); }
    std::set<int> followers(const std::vector<Layout>& all, const Layout& last) {
        std::set<int> seen;
        for (int i = 0; i < 300; ++i) seen.insert(choice_.SelectNext(all, &last));
        return seen;
    }
    LayoutChoice choice_;
};

TEST_F(BoxTunnelChoice, NeitherTheLastNorARejectedLayoutFollowsUnlessNothingElseIsLeft) {
    const std::vector<Layout> all{
        {.ID = 0}, {.ID = 1, .Rejects = {2}}, {.ID = 2, .Rejects = {0, 1, 3}}, {.ID = 3}};
    EXPECT_THAT(followers(all, all[0]), testing::ElementsAre(1, 2, 3));
    EXPECT_THAT(followers(all, all[1]), testing::ElementsAre(0, 3));
    // Layout 2 rejects all the others, so its rejections are ignored, but it still doesn't follow
    // itself.
    EXPECT_THAT(followers(all, all[2]), testing::ElementsAre(0, 1, 3)) << "all are rejected";
}

TEST_F(BoxTunnelChoice, ASequenceNeedsFourPointsAndIsWalkedToItsEnd) {
    const std::vector<Layout> all{{.ID = 0}, {.ID = 1, .Secuence = {7, 8, 9, 0}, .Possibilities = 1}};
    // Three points are one too few, so the ordinary choice is made, and only layout 0 is left for
    // it.
    for (int i = 0; i < 3; ++i) choice_.count_point();
    EXPECT_EQ(choice_.SelectNext(all, &all[1]), 0);
    choice_.count_point();
    // These numbers needn't be among the layouts passed in, as the sequence is handed out as it
    // stands.
    for (const int id : {7, 8, 9, 0}) {
        EXPECT_EQ(choice_.SelectNext(all, &all[1]), id);
        choice_.count_point();  // counts only after the sequence
    }
    // The point after the closing 0 already counted, so these two make three and the next one is
    // the fourth.
    for (int i = 0; i < 2; ++i) choice_.count_point();
    EXPECT_EQ(choice_.SelectNext(all, &all[1]), 0);
    choice_.count_point();
    EXPECT_EQ(choice_.SelectNext(all, &all[1]), 7);
}

TEST(BoxTunnelProgress, PointsFillTheBarAndTheSpeedIsALevelLate) {
    Progress run;
    run.begin();
    const std::vector<float> shares{0.25f, 0.5f, 0.75f, 1, 1.25f, 0.2f, 0.4f, 0.6f, 0.8f, 1, 0.16f};
    for (const float share : shares) {
        // The share is asked for after the point but before PointByLevel rises, so the two
        // counters have to go up in this order.
        ++run.point;
        EXPECT_FLOAT_EQ(run.next_share(), share) << run.point;
        ++run.PointByLevel;
        EXPECT_EQ(run.advance(), run.point == 5 || run.point == 10) << run.point;
        // The first advance, at 5 points, leaves the speed at 3; it rises to 5 with the second, at
        // 10.
        EXPECT_EQ(run.GetLevelSpeed(), run.point < 10 ? 3 : 5) << run.point;
    }
}

TEST(BoxTunnelProgress, TheLastLevelStaysAndEveryChangeOfColoursHasAPalette) {
    Progress run{.mode = zr_GameMode::Free};
    run.begin();
    int speed = run.GetLevelSpeed();
    for (; run.progresiveScore < 6000; run.progresiveScore += 5) {
        run.advance();
        EXPECT_GE(run.GetLevelSpeed(), speed);
        speed = run.GetLevelSpeed();
    }
    EXPECT_EQ(run.lastLevel, 11);
    EXPECT_EQ(speed, 18);
    EXPECT_EQ(run.CurrentCompleteLevel, 5);
    // A reset takes back the level but leaves the score.
    run.reset();
    EXPECT_EQ(run.lastLevel, 0);
    EXPECT_EQ(run.progresiveScore, 6000);
}

TEST(BoxTunnelMovers, AreEasedBelowASpeedOfOne) {
    EXPECT_FLOAT_EQ(EaseLerp(0.5f), 0.25f);
    EXPECT_FLOAT_EQ(EaseLerp(8), 8);
    // Negative values end at 0 and don't turn positive, as they would by squaring.
    EXPECT_FLOAT_EQ(EaseLerp(-1), 0);
}

}  // namespace
}  // namespace vt::box_tunnel
