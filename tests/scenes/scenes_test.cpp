// Plays every scene that the host can name and that is there with random fingers, and does to it all that a
// host does in between. A new game is found by itself.
#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <numeric>
#include <sstream>

#include "tests/app/script.h"
#include "tests/paths.h"

namespace vt {
namespace {

using testing::Each;
using testing::HasSubstr;
using testing::MatchesRegex;
using testing::Not;

/// The program's own list: a line for each after "Games:", up to an empty one.
std::vector<std::string> scenes() {
    std::FILE* help = popen((std::string(paths::program) + " --help").c_str(), "r");
    std::vector<std::string> names;
    bool listed = false;
    for (std::array<char, 4096> line{}; std::fgets(line.data(), line.size(), help);) {
        std::istringstream words(line.data());
        std::string word;
        if (!(words >> word))
            listed = false;
        else if (listed)
            names.push_back(word);
        else
            listed = word == "Games:";
    }
    pclose(help);
    return names;
}

struct Played {
    std::string scene;
    int frame_rate = 60;

    std::string name() const { return frame_rate == 60 ? scene : scene + "_" + std::to_string(frame_rate); }
};

/// Every scene, and on slow phones a few in which much moves and meets.
std::vector<Played> played() {
    std::vector<Played> all;
    for (const std::string& scene : scenes()) all.push_back({scene});
    for (const char* scene : {"K_V_Home", "PianoGame", "Duelmark"}) all.push_back({scene, 30});
    for (const char* scene : {"zr_Menu", "VedivovAvurazereMenu", "Plane_main"}) all.push_back({scene, 20});
    return all;
}

/// All but those in lists that scroll.
std::vector<Seen> resting_buttons(Script& game) {
    const std::vector<Seen> before = game.look();
    game.frames(10);
    std::vector<Seen> buttons = game.look();
    std::erase_if(buttons, [&](const Seen& part) {
        const auto same = [&](const Seen& each) {
            return each.path == part.path && each.x == part.x && each.y == part.y;
        };
        return !std::count(part.components.begin(), part.components.end(), "Button") ||
               part.path.find("/Content/") != part.path.npos ||
               std::none_of(before.begin(), before.end(), same);
    });
    return buttons;
}

class EveryScene : public testing::TestWithParam<Played> {
  protected:
    void start(const std::string& scene) {
        const int before = game_->loaded();
        game_->say(R"(ReceiveGameConfigMessage {"SceneName":")" + scene +
                   R"(","RasterName":"spiral_red_green","RasterTypeID":4,"RasterSpeed":100})");
        game_->seconds(2);
        EXPECT_EQ(game_->loaded(), before + 1) << "the host hears once that " << scene << " is there";
    }

    /// A game may end the application, which its user then starts again.
    void press_at_random(int seconds) {
        game_->say(":monkey " + std::to_string(seconds));
        if (game_->last(":frames 1") == ":ok") return;
        expect_sound_end();
        game_ = begin();
        start(GetParam().scene);
    }

    void expect_sound_end() {
        EXPECT_EQ(game_->end(), 0);
        EXPECT_THAT(game_->log(), Not(HasSubstr("error: ")));
    }

    void play(int seconds) {
        for (; seconds > 0; seconds -= 10) {
            press_at_random(10);
            pattern_.push_back(std::stoi(game_->say(":pattern").at(0).substr(1)));
            expect_buttons_in_reach();
        }
    }

    void hold_and_let_go() {
        game_->say("GameStopOrPlay 0");
        const std::size_t scores = game_->record().ScoresList.size();
        game_->seconds(2);
        EXPECT_EQ(game_->record().ScoresList.size(), scores) << "no run ends while the host holds it";
        press_at_random(3);
        game_->say("GameStopOrPlay 1");
    }

    void retry() {
        for (const char* button : {"refresh", "Button_Refresh", "continueGame", "Button_ContinueGame"})
            if (game_->shows(button)) return game_->click(button);
    }

    /// In per cent of the screen, while it was played.
    int usual_pattern() const {
        return std::accumulate(pattern_.begin(), pattern_.end(), 0) / static_cast<int>(pattern_.size());
    }

    /// None that rests lies below a cutout.
    void expect_buttons_in_reach() {
        for (const Seen& part : resting_buttons(*game_)) {
            if (part.x <= 0 || part.x >= 400 || part.y <= 0 || part.y >= 300) continue;
            EXPECT_GE(part.x - part.width / 2, 30 - 1) << part.path;
            EXPECT_LE(part.x + part.width / 2, 400 - 20 + 1) << part.path;
            EXPECT_GE(part.y - part.height / 2, 6 - 1) << part.path;
            EXPECT_LE(part.y + part.height / 2, 300 - 10 + 1) << part.path;
        }
    }

    static std::unique_ptr<Script> begin() {
        return std::make_unique<Script>(std::vector<std::string>{"--size", "400x300", "--insets",
                                                                 "30,10,20,6", "--frame-rate",
                                                                 std::to_string(GetParam().frame_rate)});
    }
    std::unique_ptr<Script> game_ = begin();
    std::vector<int> pattern_;
};

void expect_to_fit(const GamesSaveDataConfig& record) {
    for (const auto& times : {record.StartGameTimeList, record.EndGameTimeList, record.RetryGameList}) {
        EXPECT_THAT(times, Each(MatchesRegex("[0-9]{13}")));
        EXPECT_TRUE(std::is_sorted(times.begin(), times.end())) << testing::PrintToString(times);
    }
    EXPECT_THAT(record.ScoresList, Each(MatchesRegex("-?[0-9]+")));
    // The result panel of some games notes a score alone.
    EXPECT_LE(record.EndGameTimeList.size(), record.ScoresList.size());
    EXPECT_LE(record.RetryGameList.size(), record.EndGameTimeList.size());
}

TEST_P(EveryScene, TakesWhateverComes) {
    // The acuity test looks the same whatever was played and chosen before it.
    const std::string& scene = GetParam().scene;
    const bool acuity = scene == "QuantitativeHyperopia";
    const std::string neighbour = acuity ? "Merrypuzzle" : "QuantitativeHyperopia";
    start(neighbour);
    const int objects_of_neighbour = game_->stats().objects;

    start(scene);
    expect_buttons_in_reach();
    const Stats fresh = game_->stats();
    play(20);
    const Stats warm = game_->stats();
    hold_and_let_go();
    play(20);
    retry();
    play(20);
    expect_to_fit(game_->record());
    EXPECT_LE(game_->stats().objects, 3 * fresh.objects + 600) << "a long run makes ever more objects";

    start(neighbour);  // in the middle of a run
    const Stats left = game_->stats();
    EXPECT_EQ(left.objects, objects_of_neighbour) << "objects outlive their run";
    // Some 60 MB come and go with the order in which the threads that make pictures free theirs.
    EXPECT_LE(left.rss_mb, warm.rss_mb + 100) << "memory grows";

    expect_sound_end();
    EXPECT_TRUE(acuity || usual_pattern() >= 33)
        << "a third of the moving pattern has to show; over time it was " << testing::PrintToString(pattern_);
}

INSTANTIATE_TEST_SUITE_P(, EveryScene, testing::ValuesIn(played()),
                         [](const auto& each) { return each.param.name(); });

struct Size {
    int width, height;
};

/// Buttons that are in view, after it was checked that each is so as a whole.
std::vector<Seen> whole_buttons(Script& game, Size screen) {
    std::vector<Seen> buttons = resting_buttons(game);
    std::erase_if(buttons, [&](const Seen& part) {
        return std::abs(part.x - screen.width / 2.0) >= (screen.width + part.width) / 2 ||
               std::abs(part.y - screen.height / 2.0) >= (screen.height + part.height) / 2;
    });
    for (const Seen& part : buttons) {
        EXPECT_LE(std::abs(part.x - screen.width / 2.0), (screen.width - part.width) / 2 + 1) << part.path;
        EXPECT_LE(std::abs(part.y - screen.height / 2.0), (screen.height - part.height) / 2 + 1) << part.path;
    }
    return buttons;
}

class FirstScreens : public testing::TestWithParam<std::string> {};

TEST_P(FirstScreens, ShowWholeButtonsBetweenTabletsAndLongPhones) {
    // A canvas has the least room at 16:10; just above 16:9, screens change to the layout of long phones.
    for (const Size screen : {Size{400, 250}, Size{400, 216}}) {
        const std::string size = std::to_string(screen.width) + "x" + std::to_string(screen.height);
        SCOPED_TRACE(size);
        Script game({GetParam(), "--size", size});
        game.seconds(2);
        const std::vector<Seen> buttons = whole_buttons(game, screen);
        if (buttons.empty()) continue;
        const auto area = [](const Seen& part) { return part.width * part.height; };
        const auto main = std::ranges::max_element(buttons, {}, area);
        game.tap(main->x, main->y);
        game.seconds(2);
        whole_buttons(game, screen);
    }
}

INSTANTIATE_TEST_SUITE_P(, FirstScreens, testing::ValuesIn(scenes()),
                         [](const auto& scene) { return scene.param; });

}  // namespace
}  // namespace vt
