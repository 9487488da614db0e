// Plays the shape tunnel through the real program by what a player sees: where the shapes are on the screen.
#include <cmath>
#include <nlohmann/json.hpp>
#include <numbers>

#include "tests/app/script.h"

namespace vt {
namespace {

using nlohmann::json;

// Must agree with the --size given to script_, since places are read in pixels of that picture.
constexpr double width = 400, height = 300;
// How the camera shows the pipe: its axis lies above the middle of the screen, the player 3.1 below the axis.
constexpr double zoom = height / 2 * std::numbers::sqrt3, orbit = 3.1, to_player = 7.4;
double axis_height(double distance) {
    return height / 2 - zoom * (0.5 / distance + 0.07);
}

struct Seen {
    std::string shape;
    double x = 0, y = 0;

    double from_axis(double distance) const { return std::hypot(x - width / 2, y - axis_height(distance)); }
    /// Degrees from the lowest place of the pipe, to the right.
    double angle(double distance) const {
        // With x as the first argument 0 degrees points down the screen, where y grows, and 90
        // points to the right.
        return std::atan2(x - width / 2, y - axis_height(distance)) * 180 / std::numbers::pi;
    }
};

// Finds the distance by repetition, because the radius on the screen is measured from an axis
// whose height itself depends on the distance. Each round puts the mean radius into zoom * orbit /
// radius. The ring must not be empty, or the radius stays 0.
double distance_of(const std::vector<Seen>& ring) {
    double distance = 20;
    for (int i = 0; i < 6; ++i) {
        double radius = 0;
        for (const Seen& each : ring) radius += each.from_axis(distance) / static_cast<double>(ring.size());
        distance = zoom * orbit / radius;
    }
    return distance;
}

class ShapeTunnelRun : public testing::Test {
  protected:
    // Reads the object tree anew, one object a line with columns parted by tabs. The rings are
    // rebuilt on each call, while the player, score and end keep their last values if their lines
    // are absent. A ":Ring" line has to come before its shapes, which go into the last ring begun.
    void look() {
        rings_.clear();
        for (const std::string& line : script_.say(":tree")) {
            std::istringstream columns(line);
            std::string path, active, components, text, place;
            for (std::string* column : {&path, &active, &components, &text, &place})
                std::getline(columns, *column, '\t');
            Seen seen{path.substr(path.rfind('/') + 1)};
            const bool placed = bool(std::istringstream(place) >> seen.x >> seen.y);
            if (path == ":Ring") rings_.emplace_back();
            if (path.starts_with(":Ring/") && placed) rings_.back().push_back(seen);
            if (path.starts_with(":Player/Shape/") && seen.shape != "Face") player_ = seen;
            if (path.ends_with("/scoreText")) score_ = json::parse(text);
            if (path.ends_with("/UGUI_Settlement")) over_ = active == "active";
        }
    }

    /// How far the player's own shape is away in the next ring, in degrees.
    double way_to_go() {
        // The nearest ring that is not yet passed, with 0.8 units of grace: from distance 6.6 up
        // to 40. An empty ring gets distance 0 and so drops out.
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
            if (each.shape != player_.shape) continue;
            // The remainder picks the shorter turn: from -170 to 170 degrees it is -20, not 340.
            const double turn = std::remainder(each.angle(nearest) - player_.angle(to_player), 360);
            if (std::abs(turn) < std::abs(way)) way = turn;
        }
        // 360 marks that the ring has no such shape, as a real turn stays within 180 either way;
        // then the player holds still.
        return way == 360 ? 0 : way;
    }

    void swipe(double degrees) {
        constexpr double pixels_a_degree = 0.7;
        // Half the way at most 12 degrees is made good in one call, so a step is never over 4.2
        // pixels; the next look corrects the rest.
        finger_ += std::clamp(degrees, -12.0, 12.0) * 0.5 * pixels_a_degree;
        if (finger_ > 10 && finger_ < width - 10) return move(":move ");
        // Near the edge the finger is lifted and set down in the middle again. The turn of this
        // call is dropped.
        script_.say(":release");
        finger_ = width / 2;
        move(":press ");
    }
    void move(const char* command) { script_.say(command + std::to_string(finger_) + " 200"); }

    json record() {
        script_.say("AndroidCommon record");
        script_.say(":stats");
        const std::string& call = script_.host_calls().back();
        // The call is a name, a space and a JSON array whose first element is a string that holds
        // JSON itself, hence the two parses.
        return json::parse(json::parse(call.substr(call.find(' ')))[0].get<std::string>());
    }

    Script script_{{"ColorTunnel", "--size", "400x300"}};
    std::vector<std::vector<Seen>> rings_;
    Seen player_;
    std::string score_;
    bool over_ = false;
    double finger_ = width / 2;
};

TEST_F(ShapeTunnelRun, ScoresByMeetingItsShapesAndEndsOnAnother) {
    script_.seconds(1);
    script_.say(":click Speed0");
    move(":press ");
    // Looks every third frame, up to 800 times, which is 40 s at 60 frames a second.
    for (int i = 0; i < 40 * 20 && !over_ && score_ != "12"; ++i) {
        script_.frames(3);
        look();
        swipe(way_to_go());
    }
    EXPECT_EQ(score_, "12");
    EXPECT_FALSE(over_);

    // Nobody steers any more: sooner or later another shape comes.
    script_.say(":release");
    for (int i = 0; i < 60 && !over_; ++i) {
        script_.seconds(1);
        look();
    }
    ASSERT_TRUE(over_);
    script_.seconds(3);
    EXPECT_EQ(record()["ScoresList"], json::array({score_}));

    script_.say(":click Button_ContinueGame");
    script_.seconds(1);
    // The tab ties the match to the start of the column, so that "inactive" would not pass.
    EXPECT_NE(script_.object("Screen/StartPanel").find("\tactive"), std::string::npos);
    // Going back to the start panel must not note the same result a second time.
    EXPECT_EQ(record()["ScoresList"], json::array({score_}));
    EXPECT_EQ(script_.end(), 0);
}

}  // namespace
}  // namespace vt
