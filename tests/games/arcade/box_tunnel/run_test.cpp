// Plays the box tunnel through the real program by what a player sees.
#include <algorithm>
#include <cmath>

#include "tests/app/script.h"
#include "tests/games/arcade/box_tunnel/way.h"

namespace vt::box_tunnel {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// Turns y round, so that up is positive as in the tunnel.
vec2 on_screen(const Seen& seen) {
    return {seen.x, -seen.y};
}

/// What a picture of the tunnel tells.
class Sight {
  public:
    // Sorts one look at the screen into corners, player and sets. place() and next() need all four
    // corners, in the order in which they are listed, and place() needs the player too.
    explicit Sight(const std::vector<Seen>& all) {
        for (const Seen& seen : all) {
            if (seen.name == "Corner") corners_.push_back(on_screen(seen));
            if (seen.path == "Player") player_ = on_screen(seen);
            if (seen.path.starts_with("SpawnObtacles/Set") && seen.placed) add(seen);
        }
    }

    /// Where the player is in the tunnel: its corners lie as far away.
    vec2 place() const { return unrolled(player_ - (corners_[0] + corners_[2]) / 2.0f) / pixels_a_unit(); }

    // Tells how far off a set is by its size alone, as nothing on the screen gives its depth. As
    // in the scene, the nearest set from 4 behind on is taken.
    Coming next() const {
        Coming next{.ahead = 200};
        for (const Set& set : sets_) {
            const vec2 size = set.high - set.low;
            const float unit = std::max(size.x, size.y) / (2 * tunnel_half);  // of its front
            // Size shrinks with the distance from the camera. A unit that looks half as large as
            // at the player is 22 away instead of 11, so 11 ahead, and 13.5 with the 2.5 added.
            const float ahead = pixels_a_unit() * to_player / unit - to_player + 2.5f;
            if (ahead < -4 || ahead > next.ahead) continue;
            next = {set.layout, ahead};
            if (set.item)
                next.item = glm::clamp(unrolled(*set.item - (set.low + set.high) / 2.0f) / unit, -ride, ride);
        }
        return next;
    }

  private:
    static constexpr float to_player = 11;  // from the camera

    struct Set {
        std::string path;
        const Layout* layout;
        // Starts inside out, so that the first part sets both corners whatever its place.
        vec2 low{1e9f}, high{-1e9f};
        std::optional<vec2> item;
    };

    void add(const Seen& seen) {
        const std::size_t name = seen.path.find("Layout");
        // The path up to the end of the layout's name tells one set from another. What follows
        // "Layout" is the index into layouts(): "Layout12/..." gives 12.
        const std::string path = seen.path.substr(0, seen.path.find('/', name));
        // Only the latest set is compared, which relies on the parts of a set being listed one
        // after another.
        if (sets_.empty() || sets_.back().path != path)
            sets_.push_back({path, &layouts().at(std::stoul(path.substr(name + 6)))});
        Set& set = sets_.back();
        if (seen.name == "Item") set.item = on_screen(seen);
        // Neither the item nor what hangs below it may widen the bounds, since the distance is
        // worked out from them.
        if (seen.path.find("Item") != std::string::npos) return;
        const vec2 half = vec2(seen.width, seen.height) / 2.0f;
        set.low = glm::min(set.low, on_screen(seen) - half);
        set.high = glm::max(set.high, on_screen(seen) + half);
    }

    // The first and the last corner are the two ends of one side, and their middles lie one unit
    // less apart than the walls.
    float pixels_a_unit() const { return glm::distance(corners_[0], corners_[3]) / (2 * tunnel_half - 1); }
    /// Turned back as the camera has rolled.
    vec2 unrolled(vec2 way) const {
        // The side between these corners shows which way is right after the roll, and the second
        // axis is square to it. If right now points up the screen, a way of (0, 5) there becomes
        // (5, 0).
        const vec2 right = glm::normalize(corners_[0] - corners_[3]);
        return {glm::dot(way, right), glm::dot(way, vec2(-right.y, right.x))};
    }

    std::vector<vec2> corners_;  // from the lower right one on, to the left as the box goes
    vec2 player_{0};
    std::vector<Set> sets_;
};

// Drives the whole program by messages, clicks and touches, and judges it by what it shows and
// records. A test calls choose() and then start(), after which play_until() steers from one look
// at the screen to the next.
class BoxTunnelRun : public testing::Test {
  protected:
    BoxTunnelRun() {
        game_.say(R"(ReceiveGameConfigMessage {"SceneName":"zr_Menu","RasterName":"spiral_red_green",)"
                  R"("RasterTypeID":4,"RasterSpeed":100})");
        game_.seconds(1);
    }
    // Every test thus also demands a log without errors and an orderly end of the program.
    ~BoxTunnelRun() override {
        EXPECT_THAT(game_.log(), Not(HasSubstr("error: ")));
        EXPECT_EQ(game_.end(), 0);
    }

    void choose(const char* mode) {
        game_.click("SelectButton");
        game_.seconds(0.5);
        // Pressed before a mode is chosen, which must bring up the notice instead of the game.
        game_.click("PlayButton");
        game_.seconds(1.5);
        EXPECT_TRUE(game_.shows("NonSelectGMText")) << "no mode, no game";
        game_.click(mode);
        game_.click("PlayButton");
        game_.seconds(1.5);
    }
    void start() {
        game_.click("StartButton");
        game_.click("StartButton");  // twice counts once
        game_.seconds(1.7);
    }

    void touch(Move move) {
        // An unchanged move keeps the finger where it is, so the box goes on sliding without a
        // break.
        if (move == held_) return;
        // The old touch is lifted first, as there is only one finger.
        if (held_ != Move::none) game_.release();
        held_ = move;
        if (move != Move::none) game_.press(move == Move::left ? 60 : move == Move::right ? 340 : 200, 200);
    }

    /// Plays until something shows that text, or the run is over.
    bool play_until(const std::string& object, const std::string& text, float units_a_second) {
        // At two frames or more a round this lasts for at least 2400 frames, then gives up.
        for (int i = 0; i < 60 * 20; ++i) {
            if (game_.text(object) == text) {
                touch(Move::none);
                return true;
            }
            const std::vector<Seen> all = game_.look();
            // Without the player the run is over. This has to be asked before a Sight is used,
            // which would take the player to be at 0, 0.
            if (std::none_of(all.begin(), all.end(), [](const Seen& seen) { return seen.path == "Player"; }))
                return false;
            const Sight sight(all);
            touch(next_move(sight.place(), sight.next(), units_a_second));
            game_.frames(2);
            // A slide goes on into the next round with the finger down. A flip is let go at once,
            // or the box would flip back.
            if (held_ != Move::flip) continue;
            touch(Move::none);
            game_.frames(24);  // until the view has rolled
        }
        return false;
    }

    Script game_{{"--size", "400x300"}};
    Move held_ = Move::none;
};

TEST_F(BoxTunnelRun, ItemsLeadToTheNextLevelAndACrashGivesTheScore) {
    choose("PickUpButton");
    start();
    ASSERT_TRUE(play_until("ScoreText", "5", 30));
    EXPECT_EQ(game_.text("LevelText"), "第2关");

    // The pause outlasts the slow motion.
    game_.click("PauseButton");
    game_.seconds(5);  // until the view is as it was, too
    // Sets move on the screen as the tunnel runs, so this height shows whether time passes.
    const auto first_set = [&] { return game_.look("SpawnObtacles").at(2).y; };
    const double before = first_set();
    game_.seconds(1);
    EXPECT_EQ(first_set(), before) << "time stands";
    game_.say("GameStopOrPlay 0");
    game_.say("GameStopOrPlay 1");
    game_.seconds(1);
    EXPECT_EQ(first_set(), before) << "the host's resume doesn't start the game behind the window";
    game_.click("ResumeButton");
    game_.seconds(0.3);
    EXPECT_NE(first_set(), before);

    // Nobody steers any more.
    for (int i = 0; i < 60 && game_.shows("Player"); ++i) game_.seconds(0.5);
    game_.seconds(4);
    const std::string score = game_.text("GameOverScoreText");
    EXPECT_THAT(score, HasSubstr("<b>5</b>"));
    // The crash alone records nothing; the score is entered when the result is opened.
    EXPECT_THAT(game_.record().ScoresList, ElementsAre());
    game_.click("ResultButton");
    game_.seconds(1);
    EXPECT_FALSE(game_.shows("ResultButton")) << "the result shows alone";
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("5"));
    game_.click("Button_ContinueGame");
    game_.seconds(1);
    EXPECT_TRUE(game_.shows("StartButton"));
}

TEST_F(BoxTunnelRun, LastingLeadsToTheNextLevelToo) {
    choose("FreeButton");
    start();
    ASSERT_TRUE(play_until("LevelText", "第2关", 30));
    for (int i = 0; i < 60 && game_.shows("Player"); ++i) game_.seconds(0.5);
    game_.seconds(3);
    const std::string score = game_.text("ProgresiveScoreText");
    EXPECT_THAT(game_.text("GameOverScoreText"),
                HasSubstr("<b>" + std::to_string(std::stoi(score)) + "</b>"));
    game_.click("ResultButton");
    game_.seconds(1);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre(std::to_string(std::stoi(score))));
}

}  // namespace
}  // namespace vt::box_tunnel
