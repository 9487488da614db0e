// Runs in the game's own scene without a display.
#include <set>

#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/physics/collider3.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "games/arcade/box_tunnel/game_manager.h"
#include "games/arcade/box_tunnel/menu.h"
#include "games/arcade/box_tunnel/movers.h"
#include "games/arcade/box_tunnel/obstacles.h"
#include "games/arcade/box_tunnel/player.h"
#include "hub/play_record.h"
#include "tests/engine/engine_fixture.h"
#include "tests/games/arcade/box_tunnel/way.h"

namespace vt::box_tunnel {
namespace {

using enum zr_LevelSides;

// Steers the box by fingers fed into the input, one frame at a time, and reads the result from the
// game's own objects. load() comes before begin(), since the scene has to exist before a run can
// start in it.
class BoxTunnelPlay : public EngineTest {
  protected:
    // So every test here also fails when a line with "error" was logged, whatever else it checks.
    ~BoxTunnelPlay() override {
        for (const std::string& line : logged()) EXPECT_THAT(line, testing::Not(testing::HasSubstr("error")));
    }

    // The mode has to be written after the wipe, which would remove it, and before the scene is
    // loaded.
    void load(zr_GameMode mode) {
        Preferences::remove_all();
        PlayerDatManager::GetInstance().InitGameDate();
        Preferences::set("QK-TR-GameMode", static_cast<int>(mode));
        Scenes::load("zr_Game");
        frames(2);
    }
    void begin() {
        game().StartGame();
        pass_seconds(1.7);
    }
    void begin(zr_GameMode mode) {
        load(mode);
        begin();
    }

    /// A tunnel in which nothing comes.
    void begin_in_peace() {
        // The run is started first and the obstacles are switched off afterwards, so the box can
        // be moved about without a crash ending the test.
        begin(zr_GameMode::Free);
        find_object("SpawnObtacles")->set_active(false);
    }

    static zr_GameManager& game() { return *zr_GameManager::Instance(); }
    static Object& player() { return zr_PlayerController::Instance()->object(); }
    static vec2 place() { return vec2(player().transform().position()); }
    static zr_LevelSides side() { return zr_ChangerManager::Instance()->Side(); }

    /// A finger in the left (0), middle (1) or right (2) third.
    void press(int third) {
        // There is one finger, number 0, so it is lifted before it goes down elsewhere. The thirds
        // are touched near their middles, at 0.17, 0.5 and 0.83 of the width.
        release();
        const vec2 screen = Surface::screen_size();
        InputFeed::press(0, {screen.x * (0.17f + 0.33f * static_cast<float>(third)), screen.y / 2});
        down_ = true;
    }
    void release() {
        // Lifts only a finger that is down, so a second call does nothing.
        if (std::exchange(down_, false)) InputFeed::release(0, {});
    }
    void tap_middle() {
        press(1);
        frames(1);
        release();
        frames(1);
    }

    // Takes the nearest obstacle between 4 behind the box and 200 ahead. One that is just passing
    // still counts, or the player would move into its side. When there is none, the layout stays
    // unset and the distance 200.
    static Coming next() {
        Coming next{.ahead = 200};
        for (const zr_Obstacle* each : all_of<zr_Obstacle>()) {
            const float z = each->transform().position().z;
            if (z < -4 || z > next.ahead) continue;
            // This also clears the item of a farther obstacle that was found earlier, so the item
            // is filled in after it.
            next = {each->layout, z};
            if (const Object* item = each->object().find("Item"); item && item->active())
                next.item = vec2(item->transform().position());
        }
        return next;
    }

    /// A frame of a player who looks ahead.
    void steer() {
        // The last argument is in units a second: a scroll speed of 3 gives 30.
        const Move move = next_move(place(), next(), 10 * game().ScrollSpeed());
        if (move == Move::none)
            release();
        else if (move != held_ || !down_)
            press(move == Move::left ? 0 : move == Move::right ? 2 : 1);
        // After a flip this still says flip although the finger is up, which is why down_ is asked
        // as well: otherwise a second flip in a row would never be pressed.
        held_ = move;
        // A flip is a tap of one frame, because a finger held in the middle flips the box again
        // and again.
        if (move == Move::flip) {
            frames(1);
            release();
            frames(18);  // until it has landed
        }
        frames(1);
    }

  private:
    bool down_ = false;
    Move held_ = Move::none;
};

TEST_F(BoxTunnelPlay, TheBoxSlidesRollsOverCornersAndFlips) {
    begin_in_peace();
    press(2);
    frames(11);
    // Eleven frames of 0.35 make 3.85; the tolerance allows for one frame more or less.
    EXPECT_NEAR(place().x, 11 * 0.35f, 0.36f);
    std::vector<zr_LevelSides> walls{side()};
    // Stops at the fifth wall, which is the first one again, or after five seconds if the box is
    // stuck.
    for (int i = 0; i < 60 * 5 && walls.size() < 5; ++i) {
        frames(1);
        if (side() != walls.back()) walls.push_back(side());
        EXPECT_TRUE(std::abs(place().x) == ride || std::abs(place().y) == ride) << "always on a wall";
    }
    EXPECT_THAT(walls, testing::ElementsAre(Down, Right, Up, Left, Down));
    release();
    frames(2);

    tap_middle();
    EXPECT_EQ(side(), Up);
    EXPECT_LT(place().y, ride) << "on its way";
    frames(18);
    EXPECT_EQ(place().y, ride);

    // Held, it flips again and again.
    press(1);
    int flips = 0;
    zr_LevelSides last = side();
    for (int i = 0; i < 60; ++i) {
        frames(1);
        flips += std::exchange(last, side()) != side();
    }
    // Four to six flips in 60 frames, so one takes about twelve.
    EXPECT_NEAR(flips, 5, 1);
}

TEST_F(BoxTunnelPlay, ACornerTakenInAFlipEndsTheFlip) {
    begin_in_peace();
    // The start is 0.7 short of the corner, so that the box reaches the right wall while it is
    // still in the air.
    player().transform().set_position({ride - 0.7f, -ride, 0});
    tap_middle();  // it flies up beside the right wall
    press(0);      // on the ceiling that is the way to the right
    for (int i = 0; i < 60 && side() == Up; ++i) frames(1);
    EXPECT_EQ(side(), Right);
    release();
    // A second later the box is still exactly on the right wall, so nothing of the flip is left to
    // carry it off.
    frames(60);
    EXPECT_EQ(place().x, ride);
}

TEST_F(BoxTunnelPlay, AttentivePlayersGetFarInBothModes) {
    for (const zr_GameMode mode : {zr_GameMode::PickUp, zr_GameMode::Free}) {
        begin(mode);
        int level = 0;
        for (int i = 0; i < 60 * 150 && player().active(); ++i) {
            steer();
            // The highest level is kept from frame to frame, so it doesn't matter what the level
            // is once the run has ended.
            level = std::max(level, game().CurrentLevel());
        }
        EXPECT_GE(level, 5) << static_cast<int>(mode);
    }
}

TEST_F(BoxTunnelPlay, EveryShowingOfASetHasOneItem) {
    load(zr_GameMode::PickUp);
    Object& set = find_object("SpawnObtacles")->child(3);
    int missing = 0;
    for (int i = 0; i < 100; ++i) {
        // Each switching on is a new showing, for which the item is placed anew.
        set.set_active(true);
        const auto items = set.all_in_children<zr_ItemPickUp>();
        EXPECT_LE(items.size(), 1U);
        missing += items.empty();
        frames(1);
        set.set_active(false);
    }
    EXPECT_LE(missing, 20) << "of a dozen places none may be free";
}

/// Whether a part reaches where the box could be.
bool reaches(const Collider3& part, vec2 place) {
    // Boxes have to overlap by more than this on both axes. With half sizes of 1 each, middles
    // 1.95 apart leave a gap of 0.05 and don't count; at 1.8 the gap is -0.1 and they do.
    constexpr float touching = 0.1f;
    const Collider3::Bounds bounds = part.bounds();
    const vec2 middle = vec2(bounds.min + bounds.max) / 2.0f, half = vec2(bounds.max - bounds.min) / 2.0f;
    const vec2 gap = glm::abs(place - middle) - half - box_half + touching;
    return gap.x < 0 && gap.y < 0;
}

TEST_F(BoxTunnelPlay, MovingPartsMoveWithinWhatCountsAsBlocked) {
    load(zr_GameMode::Free);
    Object& set = find_object("SpawnObtacles")->child(3);
    // Far down the tunnel, so that the set stays away from the box while frames pass.
    set.transform().set_position({0, 0, 1e5f});
    std::set<int> moved;
    const auto look_at = [&](const Layout& layout, const BoxCollider3& part) {
        // The parts hang in the order of the layout's blocks, so a part's index finds its block.
        const Block& block = layout.blocks[static_cast<std::size_t>(part.object().index_in_parent())];
        const Transform& now = part.transform();
        if (vec2(now.local_position()) != block.middle || now.local_scale() != vec3(1) ||
            now.local_degrees() != vec3(0))
            moved.insert(layout.ID);
        // Parts that spin or swing are noted as moved above, but aren't held to the blocked
        // places.
        if (block.motion == Block::Motion::spin || block.motion == Block::Motion::swing) return;
        // Goes round all the walls in steps of one unit: where the layout says open, the part must
        // not reach the box.
        for (float at = 0; at < way::length; at += 1)
            EXPECT_FALSE(way::is_open(layout, way::place(at)) && reaches(part, way::place(at))) << layout.ID;
    };
    // The layout changes between showings, so it takes many of them for every moving one to turn
    // up.
    for (int i = 0; i < 80; ++i) {
        set.set_active(true);
        const zr_Obstacle& shown = *set.get_in_children<zr_Obstacle>();
        // Layouts without moving parts are passed over at once; the others are looked at 20 times,
        // over 60 frames.
        for (int step = 0; step < 20 && shown.get<zr_ObstacleDynamic>(); ++step) {
            frames(3);
            for (const BoxCollider3* part : shown.object().all_in_children<BoxCollider3>())
                look_at(*shown.layout, *part);
        }
        set.set_active(false);
    }
    // The set is sorted, so the numbers are expected in rising order.
    EXPECT_THAT(moved, testing::ElementsAre(12, 13, 14, 15, 20));
}

TEST_F(BoxTunnelPlay, ARunCountsOnceAndItsScoreIsKept) {
    // Starting and ending are each called twice, and the second call must change nothing.
    const auto play = [this](int points) {
        game().StartGame();
        game().StartGame();
        frames(2);
        game().set_point(points);
        game().GameOver();
        game().GameOver();
        EXPECT_EQ(game().GetCacheScore(), points);
        EXPECT_EQ(game().point(), 0);
    };
    load(zr_GameMode::PickUp);
    // The -1 is the answer when nothing has been stored under that name.
    const auto last = [] { return Preferences::integer("QK-RT-LastScore", -1); };
    play(3);
    EXPECT_EQ(last(), -1) << "nothing to remember yet";
    play(7);
    EXPECT_EQ(last(), 0);
    play(4);
    EXPECT_EQ(last(), 7) << "the run before the last one";
    EXPECT_EQ(Preferences::integer("QK-RT-BestScore"), 7);

    // Showing the board enters the score, and showing it again must not enter it twice.
    game().ShowLoaderboard();
    game().ShowLoaderboard();
    EXPECT_THAT(PlayerDatManager::GetInstance().ReadGameDate(), testing::HasSubstr(R"("ScoresList":["4"])"));
}

TEST_F(BoxTunnelPlay, TheScoreInFreeModeGrowsFourTimesASecond) {
    begin_in_peace();  // 1.7 s of which the first second doesn't count
    frames(60 * 4);
    game().GameOver();
    // 4.7 s / 0.25 is 18.8, so 18 and the first one make 19 ticks. At 3 to 6 points each the score
    // lies between 57 and 114.
    const int ticks = static_cast<int>((1.7f + 4 - 1) / 0.25f) + 1;
    EXPECT_GE(game().GetCacheScore(), ticks * 3);
    EXPECT_LE(game().GetCacheScore(), ticks * 6);
}

TEST_F(BoxTunnelPlay, SoundAndVolumeStayAsChosenWhateverTheHostDoes) {
    load(zr_GameMode::Free);
    Preferences::set("QK-TR-Volume", 0.4f);
    Preferences::set("QK-RT-Sound", 0);
    frames(1);
    EXPECT_FALSE(Sound::music_on() || Sound::effects_on());
    EXPECT_FLOAT_EQ(Sound::volume(), 0.4f);
    // While time stands, the volume of 0 has to last; once time runs again, a single frame brings
    // back the chosen 0.4.
    Time::set_scale(0);
    Sound::set_volume(0);
    frames(2);
    EXPECT_EQ(Sound::volume(), 0) << "stopped by the host";
    Time::set_scale(1);
    Sound::set_volume(1);
    frames(1);
    EXPECT_FLOAT_EQ(Sound::volume(), 0.4f);
}

TEST_F(BoxTunnelPlay, TheMenusSoundSwitchIsHeardAtOnce) {
    // With nothing stored the sound begins switched on, so the first turn has to give off and the
    // second on.
    Preferences::remove_all();
    Scenes::load("zr_Menu");
    frames(2);
    for (const bool on : {false, true}) {
        zr_MenuManager::Instance()->turn_audio();
        EXPECT_EQ(Sound::music_on(), on);
        EXPECT_EQ(Sound::effects_on(), on);
    }
}

}  // namespace
}  // namespace vt::box_tunnel
