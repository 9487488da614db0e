/*
 * Checks the small parts that games share: grid, texts, swipes, figure, gesture hint, camera and
 * object pool. The pure calculations run as plain tests, while those that need objects, input or
 * passing time use the engine's fixture. There, input is fed in first and takes effect in the next
 * frame, so the order of feeding, letting frames pass and asking matters throughout.
 */
#include "engine/draw/sprite.h"
#include "engine/draw/surface.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/body2.h"
#include "engine/ui/build.h"
#include "games/common/cells.h"
#include "games/common/figure.h"
#include "games/common/follow.h"
#include "games/common/gesture.h"
#include "games/common/pool.h"
#include "games/common/swipe.h"
#include "games/common/texts.h"
#include "tests/engine/engine_fixture.h"

namespace vt {
namespace {

class CommonPieces : public EngineTest {};

TEST(Cells, KnowTheirPlacesAndIndexes) {
    // The board is centred on the origin and its rows count downwards: three columns 2 wide put
    // the first centre at x = -2, two rows 1 high put it at y = 0.5.
    const Cells cells{.columns = 3, .rows = 2, .size = {2, 1}};
    EXPECT_EQ(cells.place({0, 0}), vec2(-2, 0.5f));
    EXPECT_EQ(cells.place({1, -1}), vec2(0, 1.5f)) << "beside the board";
    for (std::size_t i = 0; i < cells.count(); ++i) {
        const Cell cell = cells.cell(i);
        EXPECT_TRUE(cells.has(cell));
        EXPECT_EQ(cells.index(cell), i);
        // Just inside the cell's edge, which lies 1 to the side and 0.5 below the centre.
        EXPECT_EQ(cells.at(cells.place(cell) + vec2(0.9f, -0.45f)), cell);
    }
    // At -3.1 the column is -0.05, which must round down to -1; cutting off the fraction would
    // give column 0 and count as on the board.
    EXPECT_FALSE(cells.has(cells.at({-3.1f, 0})));
    EXPECT_FALSE(cells.has(cells.at({0, -1.1f})));
}

TEST(Texts, OfLevelsAndClocks) {
    EXPECT_EQ(level_text(3), "第3关");
    EXPECT_EQ(next_level_text(3, 4), "第4关");
    // The second number is the last level, after which there is no next one.
    EXPECT_EQ(next_level_text(4, 4), "无");
    // Fractions of a second are dropped, not rounded.
    EXPECT_EQ(clock_text(75.9), "01:15");
    EXPECT_EQ(clock_text(-1), "00:00");
    EXPECT_EQ(clock_text(6000), "100:00");
    EXPECT_EQ(long_clock_text(28798.5), "07:59:58");
    // The time stops at 2147483647 seconds, the largest 32-bit int.
    EXPECT_EQ(long_clock_text(1e12), "596523:14:07") << "a stored time may lie ages away";
}

TEST(Swipe, GoesOneWay) {
    // A move of exactly 40 is enough, y grows upwards, and a tie between both axes goes to the
    // vertical one.
    const struct {
        vec2 moved;
        Way way;
    } swipes[] = {{{-41, 0}, Way::left}, {{-39, 0}, Way::none}, {{60, 15}, Way::right},
                  {{0, -45}, Way::down}, {{-50, 50}, Way::up},  {{40, -30}, Way::right}};
    for (const auto& each : swipes) EXPECT_EQ(way_of(each.moved, 40), each.way) << each.moved.x;
}

TEST_F(CommonPieces, AFigureWalksOnTheGroundAndGoesSoftlyIntoAnotherPose) {
    Object& object = add_figure(Object::make("Walker"), dressed({}));
    Figure& figure = object.need<Figure>();
    // The sole lies 0.3 below the shin's origin, measured along the shin, so it follows the leg's
    // turns.
    const auto lower_foot = [&] {
        const auto sole = [&](const char* shin) {
            return object.at(shin).transform().to_world({0, -0.3f, 0}).y;
        };
        return std::min(sole("Hips/LeftLeg/Shin"), sole("Hips/RightLeg/Shin"));
    };
    for (const float effort : {0.4f, 1.0f})
        for (float share = 0; share < 1; share += 0.05f) {
            figure.show(stride(share, effort), false);
            EXPECT_GE(lower_foot(), -0.001f) << share;
            // The allowed lift shrinks with the square of the effort: at 0.4 it is only about
            // 0.011.
            EXPECT_LE(lower_foot(), 0.071f * effort * effort) << share;
        }
    Pose bowing;
    bowing.turn.x = 350;
    const vec3 before = figure.chest().transform().position();
    // No frame passes before the check, so a soft change must not have moved the chest yet.
    figure.show(bowing, true);
    EXPECT_LT(glm::distance(figure.chest().transform().position(), before), 0.001f);
}

TEST_F(CommonPieces, APressIsOneSwipeAtMost) {
    const float width = Surface::screen_size().x;
    Swipes swipes;
    // Places are shares of the screen's width on both axes, so the test holds for any screen size.
    const auto move = [&](vec2 share) {
        InputFeed::move(1, share * width);
        frames(1);
        return swipes.next();
    };
    InputFeed::press(1, vec2(0.1f) * width);
    frames(1);
    EXPECT_EQ(swipes.next(), Way::none);
    EXPECT_EQ(pressed_half(), Way::left);
    EXPECT_EQ(move({0.14f, 0.1f}), Way::none) << "too short";
    // 0.04 of the width was too little, 0.06 is enough.
    EXPECT_EQ(move({0.16f, 0.1f}), Way::right);
    EXPECT_EQ(move({0.1f, 0.3f}), Way::none) << "the finger is still down";
    // The half is told only in the frame of the press, not while the finger stays down.
    EXPECT_EQ(pressed_half(), Way::none);

    // One so quick that a single frame sees it whole; and another finger, which counts for the half.
    InputFeed::release(1, {0, 0});
    frames(1);
    EXPECT_EQ(swipes.next(), Way::none);
    InputFeed::press(1, vec2(0.1f) * width);
    InputFeed::release(1, vec2(0.1f, 0.2f) * width);
    InputFeed::press(2, vec2(0.9f, 0.1f) * width);
    frames(1);
    EXPECT_EQ(swipes.next(), Way::up);
    frames(1);
    // The first finger is up again; the second one still holds the right side.
    EXPECT_EQ(held_half(), Way::right);
}

TEST_F(CommonPieces, AGestureIsShownWithoutTakingThePress) {
    Object& canvas = ui::canvas("Canvas");
    Object& hint = show_hand(canvas, Gesture::drag, {0, 0}, {1, 0});
    frames(40);
    // Presses where the hint is now and tells whether the press got through. It is read before the
    // release, and the two frames after that give the next call a fresh start.
    const auto press = [&] {
        InputFeed::press(1, vec2(hint.transform().position()));
        frames(1);
        const bool heard = Input::pointer().pressed;
        InputFeed::release(1, {0, 0});
        frames(2);
        return heard;
    };
    EXPECT_TRUE(press());
    // The counter-check: once the finger takes presses, the same press must no longer get through.
    hint.at("Finger").need<UiPart>().takes_presses = true;
    EXPECT_FALSE(press()) << "the press did not meet the hint at all";
}

TEST_F(CommonPieces, FollowsSoftlyAndOnlyForward) {
    Object& jumper = Object::make("Jumper");
    Object& camera = Object::make("Camera");
    camera.transform().set_position({0, 3, -10});
    // The camera keeps the distance it had to its target at the start, here 3 up and 10 back; x is
    // left alone.
    camera.add<Follow>([&](Follow& each) {
        each.target = jumper;
        each.axes = {0, 1, 1};
        each.seconds = 0.2f;
        each.never_back = {0, 1, 0};
        each.highest.y = 20;
    });
    // The distance has to be taken before the jumper moves.
    frames(1);
    jumper.transform().set_position({5, 10, 0});
    frames(1);
    const float begun = camera.transform().position().y;
    EXPECT_TRUE(begun > 3 && begun < 6) << begun;
    // The goal would now be -5 + 3 = -2, below the camera, and never_back forbids going there.
    jumper.transform().set_position({5, -5, 0});
    frames(5);
    EXPECT_EQ(camera.transform().position().y, begun) << "it rests while the target is behind it";
    jumper.transform().set_position({5, 10, 0});
    pass_seconds(2);
    const auto stands_at = [&](vec3 place) {
        EXPECT_LT(glm::distance(camera.transform().position(), place), 0.01f)
            << camera.transform().position().y;
    };
    // 10 + 3 = 13, with x still 0 although the jumper is at 5.
    stands_at({0, 13, -10});
    jumper.transform().set_position({5, 0, 0});
    pass_seconds(1);
    stands_at({0, 13, -10});
    jumper.transform().set_position({5, 50, 0});
    pass_seconds(2);
    // 50 + 3 would be 53, but highest stops it at 20.
    stands_at({0, 20, -10});
    // The camera must bear the loss of its target and stay where it is.
    destroy(jumper);
    frames(2);
    stands_at({0, 20, -10});
}

// Counts its starts and puts its object to sleep a second later, which shows whether a delay
// outlives its object's turn.
struct Counter : Component {
    void on_started() override {
        ++started;
        delay(1, [this] { object().set_active(false); });
    }
    // Shared by all counters, so the count of 0 in the pool test holds only if none started
    // earlier.
    static inline int started = 0;
};

Object& make_coin() {
    Object& coin = Object::make("Coin");
    coin.add<Sprite>([](Sprite& sprite) { sprite.tint = Color::hex(0xff0000); });
    coin.add<Body2>();
    coin.add<Counter>();
    // Begins switched off, so the pool has to restore a child's state too.
    Object::make("Glow", coin).set_active(false);
    return coin;
}

TEST_F(CommonPieces, APoolHandsItsObjectsOutAsNew) {
    Object& home = Object::make("Coins");
    // One coin is made ahead, under home.
    Pool coins{make_coin, &home, 1};
    EXPECT_EQ(home.child_count(), 1);
    EXPECT_EQ(Counter::started, 0) << "sleeps until it is taken";

    Object& coin = coins.take({1, 2, 0});
    frames(2);
    EXPECT_NE(&coins.take({0, 0, 0}), &coin) << "it is out: another is made";
    EXPECT_EQ(home.child_count(), 2);

    // From here on everything a coin can carry over is changed: speed, child, sprite, and two
    // tweens under way.
    coin.need<Body2>().set_velocity({5, 5});
    coin.child(0).set_active(true);
    coin.need<Sprite>().set_enabled(false);
    scale_to(coin, 0, 5);
    fade_to(coin.need<Sprite>(), 0, 0.2f);
    // The fade is over by now, while the scaling and the counter's delay are still running.
    pass_seconds(0.5);
    // Switching a coin off is what gives it back to the pool.
    coin.set_active(false);

    Object& again = coins.take({3, 4, 0}, [](Object& object) { object.set_name("Second"); });
    ASSERT_EQ(&again, &coin);
    EXPECT_EQ(again.name(), "Second");
    EXPECT_EQ(again.transform().position(), vec3(3, 4, 0));
    EXPECT_EQ(again.need<Body2>().velocity(), vec2(0));
    EXPECT_FALSE(again.child(0).active_self());
    EXPECT_TRUE(again.need<Sprite>().enabled());
    // 0.5 + 0.7 goes beyond the old delay's one second, so it would have struck by now; a delay
    // begun with the new life would not.
    pass_seconds(0.7);
    EXPECT_EQ(again.transform().local_scale(), vec3(1));
    EXPECT_EQ(again.need<Sprite>().tint.a, 1);
    EXPECT_TRUE(again.active()) << "what its life before had put off must not reach it";

    coins.free_all();
    EXPECT_TRUE(coins.taken().empty());
    destroy(again);
    EXPECT_NE(&coins.take({0, 0, 0}), &again) << "destroyed ones are not handed out";
}

}  // namespace
}  // namespace vt
