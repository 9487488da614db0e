// The moving pattern, measured on pictures that lie some frames apart.
#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/draw/backdrop.h"
#include "engine/draw/draw_stats.h"
#include "engine/draw/screenshot.h"
#include "engine/platform/log.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "hub/game_configuration.h"
#include "hub/game_const.h"
#include "hub/moving_pattern.h"
#include "hub/resource_manager.h"
#include "tests/engine/drawing_engine.h"

namespace vt {
namespace {

/// Speed 100 of the host makes 300 units a second: 5 a frame.
constexpr float host_speed = 100;
constexpr int units_a_frame = 5;

// Each test draws a real picture, lets a known number of frames pass and compares a second picture
// with the first. Pixel offsets follow from the speed, the frame count and the scale.
class Stimulus : public testing::Test {
  protected:
    static constexpr int height = 384;  // half a pixel a unit

    explicit Stimulus(int width = 512) : engine_(make_drawing_engine(width, height)) {
        set_log_sink([](LogLevel, std::string_view text) { last_log = text; });
    }
    // The bundles go while the engine still lives, since members are destroyed after this body.
    ~Stimulus() override {
        ResourceManager::GetInstance().UnloadAssetBundle(true);
        set_log_sink(nullptr);
    }

    // The shared data must be set before the scene loads, because BackgroundRunning takes its
    // pattern, motion and speed from there. Clearing the log leaves only what this start reports,
    // and the frame of no length loads the scene without moving the pattern.
    void start(const std::string& name, int motion, float speed = host_speed) {
        ReceiveLocalData& game = ReceiveLocalDataManager::GetInstance().GetReceiveLocalData();
        game.RasterName = name;
        game.RasterTypeID = motion;
        game.RasterSpeed = speed;
        last_log.clear();
        Scenes::add("pattern", [] { Object::make("Background").add<BackgroundRunning>(); });
        Scenes::load("pattern");
        engine_->frame(0);
    }

    Pixels picture_after(int frames) {
        for (int i = 0; i < frames; ++i) engine_->frame(1.0 / 60);
        Pixels picture;
        // The picture arrives during the next frame, so that frame must run before the return. It
        // has no length and adds no movement.
        take_screenshot([&](Pixels pixels) { picture = std::move(pixels); });
        engine_->frame(0);
        return picture;
    }

    // Gives the largest difference in red, green or blue, and leaves alpha out.
    static int difference(const Pixels& a, int ax, int ay, const Pixels& b, int bx, int by) {
        int most = 0;
        for (int part = 0; part < 3; ++part)
            most = std::max(most, std::abs(a.bytes[(ay * a.width + ax) * 4 + part] -
                                           b.bytes[(by * b.width + bx) * 4 + part]));
        return most;
    }

    /// The share of pixels that differ from those of the earlier picture, moved by so many pixels right and
    /// down.
    static double moved_wrongly(const Pixels& before, const Pixels& after, int right, int down) {
        // Only the part that both pictures show is compared. With right = 10, x starts at 10 and
        // pixel 10 is held against the old pixel 0; with down = -10 the last ten rows are left
        // out. A difference of up to 8 is allowed.
        int wrong = 0, all = 0;
        for (int y = std::max(down, 0); y < after.height + std::min(down, 0); ++y)
            for (int x = std::max(right, 0); x < after.width + std::min(right, 0); ++x, ++all)
                wrong += difference(after, x, y, before, x - right, y - down) > 8;
        return static_cast<double>(wrong) / all;
    }

    /// Pixels whose red, green or blue is neither none nor full.
    static auto mixed(const Pixels& picture) {
        // This counts single bytes, alpha included. A result of 0 means that no edge of the
        // pattern is blended.
        return std::count_if(picture.bytes.begin(), picture.bytes.end(),
                             [](int part) { return part != 0 && part != 255; });
    }

    // It is static because the log sink captures nothing and so can't reach a member of the
    // object.
    static inline std::string last_log;
    std::unique_ptr<Engine> engine_;
};

struct WideStimulus : Stimulus {
    WideStimulus() : Stimulus(854) {}
};

struct Way {
    int right, down;
};
// The index is the motion: 0 goes up, 1 down, 2 left and 3 right.
constexpr Way ways[] = {{0, -1}, {0, 1}, {-1, 0}, {1, 0}};

TEST_F(WideStimulus, EveryPatternFillsTheScreenAndMovesByExactlySpeedTimesTime) {
    int motion = 0;
    for (const std::string& name : GameConst::RasterNameList()) {
        // The direction changes from one pattern to the next, so the list covers them all without
        // trying every pair.
        motion = (motion + 1) % 4;
        start(name, motion);
        const Pixels before = picture_after(3);
        const Pixels after = picture_after(4);
        EXPECT_EQ(last_log, "") << name;
        EXPECT_EQ(DrawStats::last().draw_calls, 1);
        // Four frames make 20 units, or 10 pixels. The number of frames must be even, as one frame
        // moves by two and a half pixels.
        const int pixels = 4 * units_a_frame / 2;
        EXPECT_LT(moved_wrongly(before, after, ways[motion].right * pixels, ways[motion].down * pixels),
                  0.001)
            << name << ", motion " << motion;
        EXPECT_EQ(mixed(after), 0) << name;
    }
}

TEST_F(Stimulus, ScrollsInFourDirections) {
    for (int motion = 0; motion < 4; ++motion) {
        start("outerglowball_redandgreen", motion);
        const Pixels before = picture_after(0);
        const Pixels after = picture_after(8);
        const int pixels = 8 * units_a_frame / 2;
        EXPECT_LT(moved_wrongly(before, after, ways[motion].right * pixels, ways[motion].down * pixels),
                  0.001)
            << motion;
        // This guards the check above: a pattern that stood still would differ too little here.
        EXPECT_GT(moved_wrongly(before, after, 0, 0), 0.1) << motion;
    }
}

TEST_F(Stimulus, NeverJumpsInALongRun) {
    start("thebigsquare_redandgreen", 2);
    // These 3600 frames are one minute, in which the pattern travels 18000 units.
    for (int i = 0; i < 60 * 60; ++i) engine_->frame(1.0 / 60);
    const Pixels before = picture_after(0);
    const Pixels after = picture_after(2);
    // Two frames make 10 units, which is 5 pixels and so happens to equal units_a_frame.
    EXPECT_LT(moved_wrongly(before, after, -units_a_frame, 0), 0.02);
}

/// A quarter turn takes 18 frames at 300 degrees a second.
TEST_F(Stimulus, TurnsBothWays) {
    for (const std::string name : {"spiral_red_green", "spiral_redandblue", "vertical_redandblue"})
        for (const int motion : {4, 5}) {
            start(name, motion);
            const Pixels before = picture_after(0);
            const Pixels after = picture_after(18);
            EXPECT_EQ(mixed(after), 0) << name;
            int wrong = 0;
            const int side = height;
            // Only a centred square covers itself after a quarter turn. At 512 by 384 it begins at
            // x = 64.
            const int left = (before.width - side) / 2;
            for (int y = 0; y < side; ++y)
                for (int x = 0; x < side; ++x) {
                    // Clockwise: what was at the top is now at the right.
                    const int old_x = motion == 4 ? y : side - 1 - y;
                    // For motion 4 the new top right pixel, x = 383 and y = 0, comes from old_x =
                    // 0 and old_y = 0, the top left. Motion 5 turns the other way.
                    const int old_y = motion == 4 ? side - 1 - x : x;
                    wrong += difference(after, left + x, y, before, left + old_x, old_y) > 32;
                }
            // At most 737 of the 147456 pixels may differ, which is half a percent.
            EXPECT_LT(wrong, side * side / 200) << name << ", motion " << motion;
        }
}

TEST_F(Stimulus, BadMotionAndSpeedFallBack) {
    // Motions run from 0 to 5, so 6 is the first one that is logged and replaced by Top.
    start("vertical_redandgreen", 6);
    EXPECT_EQ(last_log, "游戏背景光栅数据出错，请检查！");
    EXPECT_EQ(first_of<BackgroundRunning>()->gType, BGType::Top);
    // From 0 to 400 the real speed is the asked one plus 200. Anything outside, even 400.5,
    // becomes 350.
    const std::pair<float, float> speeds[] = {{0, 200}, {400, 600}, {400.5f, 350}, {-1, 350}};
    for (const auto& [asked, real] : speeds) {
        start("vertical_redandgreen", 0, asked);
        EXPECT_EQ(first_of<BackgroundRunning>()->BGSpeed, real);
    }
}

TEST_F(Stimulus, StandsStillInAPause) {
    start("oblique_redandgreen", 3);
    const Pixels before = picture_after(1);
    Time::set_scale(0);
    // The ten frames pass with a time scale of 0, so not one pixel may count as moved.
    EXPECT_EQ(moved_wrongly(before, picture_after(10), 0, 0), 0);
}

TEST_F(Stimulus, AMissingPatternIsLoggedAndGrey) {
    start("no_such_pattern", 0);
    EXPECT_NE(last_log, "");
    const Pixels picture = picture_after(2);
    EXPECT_EQ(picture.bytes[0], 128);
}

/// A game deals its pictures by their count: there is always one.
TEST_F(Stimulus, ASkinWithoutPicturesIsOnePlainPicture) {
    // No such bundle exists, yet the set must hold one usable picture, and the log names the path
    // joined from both parts.
    PictureSet pictures = ResourceManager::GetInstance().loadABs("nowhere/", "skin", true);
    ASSERT_EQ(pictures.size(), 1);
    EXPECT_TRUE(pictures.at(0));
    EXPECT_EQ(last_log, "there is no bundle nowhere/skin");
}

}  // namespace
}  // namespace vt
