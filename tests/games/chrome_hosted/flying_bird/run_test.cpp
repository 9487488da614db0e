// Flies the bird through the real program, by what a player sees: where the gaps are and where the bird is.
#include <nlohmann/json.hpp>

#include "tests/app/script.h"

namespace vt {
namespace {

using nlohmann::json;

/// A line of ":tree": what it is called, what it shows and where it lies on the screen.
struct Seen {
    std::string path;
    std::string text;
    double x = 0, y = 0, width = 0;

    explicit Seen(const std::string& line) {
        std::istringstream columns(line.substr(1));
        std::string active, components, place;
        std::getline(columns, path, '\t');
        std::getline(columns, active, '\t');
        std::getline(columns, components, '\t');
        std::getline(columns, text, '\t');
        std::getline(columns, place, '\t');
        std::istringstream(place) >> x >> y >> width;
    }
    bool ends_with(const char* name) const { return path.ends_with(name); }
};

class FlyingBirdRun : public testing::Test {
  protected:
    std::vector<Seen> look() {
        std::vector<Seen> seen;
        for (const std::string& line : script_.say(":tree"))
            if (line.find('\t') != line.npos) seen.emplace_back(line);
        return seen;
    }
    std::string text(const char* part) {
        for (const Seen& each : look())
            if (each.ends_with(part)) return each.text;
        return {};
    }
    bool shows(const char* part) {
        const auto seen = look();
        return std::any_of(seen.begin(), seen.end(),
                           [part](const Seen& each) { return each.ends_with(part); });
    }

    void hold(bool wanted) {
        if (wanted != std::exchange(held_, wanted)) script_.say(wanted ? ":press 300 150" : ":release");
    }
    /// Holds the screen while the bird is below the middle of the next gap.
    void steer() {
        const auto seen = look();
        const auto bird =
            std::find_if(seen.begin(), seen.end(), [](const Seen& each) { return each.ends_with("/Bird"); });
        ASSERT_NE(bird, seen.end());
        const Seen* next = nullptr;
        for (const Seen& each : seen) {
            const bool is_pair = each.ends_with("/Pipe 1") || each.ends_with("/Pipe 2");
            if (is_pair && each.x + each.width / 2 > bird->x - 12 && (!next || each.x < next->x))
                next = &each;
        }
        ASSERT_NE(next, nullptr);
        hold(bird->y > next->y + 4);
    }
    void fly(double seconds) {
        for (int i = 0; i < seconds * 10; ++i) {
            ASSERT_NO_FATAL_FAILURE(steer());
            script_.frames(6);
        }
    }
    json record() {
        script_.say("AndroidCommon record");
        script_.say(":stats");
        const std::string& call = script_.host_calls().back();
        return json::parse(json::parse(call.substr(call.find(' ')))[0].get<std::string>());
    }

    Script script_{{"FlyingBird", "--size", "400x300"}};
    bool held_ = false;
};

TEST_F(FlyingBirdRun, ScoresUntilItHitsSomethingAndEndsOnce) {
    script_.seconds(1);
    script_.say(":click startGame");
    // Nothing moves before the first press.
    script_.seconds(3);
    EXPECT_FALSE(shows("/PanelResult"));

    fly(34);  // far enough for every segment to have come round
    const int score = std::atoi(text("value1").c_str() + 1);
    EXPECT_GE(score, 18);
    EXPECT_FALSE(shows("/PanelResult"));

    hold(false);
    script_.seconds(5);
    EXPECT_TRUE(shows("/PanelResult"));
    const json played = record();
    EXPECT_EQ(played["StartGameTimeList"].size(), 1u);
    EXPECT_EQ(played["EndGameTimeList"].size(), 1u);
    ASSERT_EQ(played["ScoresList"].size(), 1u);
    EXPECT_NEAR(std::stoi(played["ScoresList"][0].get<std::string>()), score, 1);
    EXPECT_EQ(script_.end(), 0);
}

}  // namespace
}  // namespace vt
