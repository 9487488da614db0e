// Plays the shape tunnel through the real program by what a player sees: where the shapes are on the screen.
#include <cmath>
#include <numbers>

#include "tests/app/script.h"

namespace vt {
namespace {

using testing::ElementsAre;

constexpr double width = 400, height = 300;
// How the camera shows the pipe: it looks down from 0.9 above the axis, the player is 3.1 below that.
constexpr double zoom = height / 2 * std::numbers::sqrt3, orbit = 3.1, to_player = 7.4;
double axis_height(double distance) {
    return height / 2 - zoom * (0.14 - 0.9 / distance);
}

double from_axis(const Seen& shape, double distance) {
    return std::hypot(shape.x - width / 2, shape.y - axis_height(distance));
}
/// Degrees from the lowest place of the pipe, to the right.
double angle(const Seen& shape, double distance) {
    return std::atan2(shape.x - width / 2, shape.y - axis_height(distance)) * 180 / std::numbers::pi;
}

double distance_of(const std::vector<Seen>& ring) {
    double distance = 20;
    for (int i = 0; i < 6; ++i) {
        double radius = 0;
        for (const Seen& each : ring) radius += from_axis(each, distance) / static_cast<double>(ring.size());
        distance = zoom * orbit / radius;
    }
    return distance;
}

class ShapeTunnelRun : public testing::Test {
  protected:
    void look() {
        rings_.clear();
        over_ = false;
        for (const Seen& seen : game_.look()) {
            if (seen.path == "Ring") rings_.emplace_back();
            if (seen.path.starts_with("Ring/") && seen.placed) rings_.back().push_back(seen);
            if (seen.path.starts_with("Player/Shape/") && seen.name != "Face") player_ = seen;
            if (seen.name == "scoreText") score_ = seen.text;
            if (seen.name == "UGUI_Settlement") over_ = true;
        }
    }

    /// How far the player's own shape is away in the next ring, in degrees.
    double way_to_go() {
        const std::vector<Seen>* next = nullptr;
        double nearest = 40;
        for (const auto& ring : rings_) {
            const double distance = ring.empty() ? 0 : distance_of(ring);
            if (distance < to_player - 0.8 || distance > nearest) continue;
            nearest = distance;
            next = &ring;
        }
        double way = 360;
        if (!next) return 0;
        for (const Seen& each : *next) {
            if (each.name != player_.name) continue;
            const double turn = std::remainder(angle(each, nearest) - angle(player_, to_player), 360);
            if (std::abs(turn) < std::abs(way)) way = turn;
        }
        return way == 360 ? 0 : way;
    }

    void swipe(double degrees) {
        constexpr double pixels_a_degree = 0.7;
        finger_ += std::clamp(degrees, -12.0, 12.0) * 0.5 * pixels_a_degree;
        if (finger_ > 10 && finger_ < width - 10) return game_.move(finger_, 200);
        game_.release();
        finger_ = width / 2;
        game_.press(finger_, 200);
    }

    Script game_{{"ColorTunnel", "--size", "400x300"}};
    std::vector<std::vector<Seen>> rings_;
    Seen player_;
    std::string score_;
    bool over_ = false;
    double finger_ = width / 2;
};

TEST_F(ShapeTunnelRun, ScoresByMeetingItsShapesAndEndsOnAnother) {
    game_.seconds(1);
    game_.click("Speed0");
    game_.press(390, 290, 3);  // a resting palm blocks nobody
    game_.press(finger_, 200);
    for (int i = 0; i < 40 * 20 && !over_ && score_ != "12"; ++i) {
        game_.frames(3);
        look();
        swipe(way_to_go());
    }
    EXPECT_EQ(score_, "12");
    EXPECT_FALSE(over_);

    // Nobody steers any more: sooner or later another shape comes.
    game_.release();
    for (int i = 0; i < 60 && !over_; ++i) {
        game_.seconds(1);
        look();
    }
    ASSERT_TRUE(over_);
    game_.seconds(3);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(score_));

    game_.click("Button_ContinueGame");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("StartPanel"));
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(score_));
    EXPECT_EQ(game_.end(), 0);
}

}  // namespace
}  // namespace vt
