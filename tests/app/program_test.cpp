/*
 * Drives the real program through a Script and checks its answers, exit codes, standard error and
 * pictures. A line that begins with a colon is a command, whose answer is awaited up to ":ok" or
 * ":error". Other lines are messages that return at once, so a test sends a command after them
 * before it looks at what they caused. A Script ends its program by itself, and a test calls end()
 * where the exit code matters.
 */
#include <fstream>
#include <nlohmann/json.hpp>
#include <sstream>

#include "tests/app/script.h"
#include "tests/paths.h"

namespace vt {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

TEST(Program, AnswersCommandsAndEndsWithZero) {
    Script script;
    EXPECT_THAT(script.say(":frames 3"), ElementsAre(":ok"));
    const auto stats = script.say(":stats");
    ASSERT_EQ(stats.size(), 2u);
    // The first line is a colon with JSON behind it and the second is ":ok", so the colon has to
    // go before parsing.
    const auto costs = nlohmann::json::parse(stats[0].substr(1));
    EXPECT_EQ(costs["frames"], 3);
    for (const char* name : {"cpu_ms_p50", "cpu_ms_p99", "cpu_ms_max", "draw_calls", "objects", "rss_mb"})
        EXPECT_TRUE(costs[name].is_number()) << name;
    EXPECT_THAT(script.say(":quit"), ElementsAre(":ok"));
    EXPECT_EQ(script.end(), 0);
}

TEST(Program, EndsWithItsInput) {
    Script script;
    script.frames(1);
    EXPECT_EQ(script.end(), 0);
}

TEST(Program, EndsWhenItIsKilled) {
    constexpr int ended_by_the_first_signal = 124;
    // Here `timeout` is the program that the Script starts. It gives 124 when its first signal,
    // after 3 seconds, ended the child; had the kill 10 seconds later been needed, the code would
    // be another.
    Script script({"timeout", "--kill-after=10", "3", paths::program, "--headless"}, {});
    // So many frames outlast the 3 seconds, so the signal arrives in the middle of a command. The
    // call returns without ":ok" once the output closes.
    script.say(":frames 1000000000");
    EXPECT_EQ(script.end(), ended_by_the_first_signal);
}

TEST(Program, RefusesWhatMakesNoSenseWithOneLineEach) {
    Script script;
    script.frames(1);  // by then the sound library has said what it lacks
    // What was logged up to here is cut off below, so that the count covers the refusals alone.
    const std::string before = script.log();
    const char* refused[] = {":frames x",
                             ":frames -1",
                             ":frames 1.5",
                             ":frames",
                             ":tap 10",
                             ":tap 10 nan",
                             ":press 5000 1",
                             ":release",
                             ":move a b",
                             ":click Nobody",
                             ":tap 1 1 10",
                             ":key nokey",
                             ":shot",
                             ":shot /proc/no/1.png",
                             ":stats all",
                             ":nonsense",
                             ":monkey x",
                             ":film",
                             ":film /tmp/1.png 0",
                             ":"};
    for (const char* line : refused) EXPECT_THAT(script.last(line), StartsWith(":error ")) << line;
    script.say("NoSuchMessage 1");
    script.say("ReceiveGameConfigMessage {\"SceneName\":");
    script.say("");
    // Messages get no answer, so this command waits until the three before it have been dealt with
    // and logged.
    script.frames(1);
    const std::string log = script.log().substr(before.size());
    // 20 commands and 3 messages make 23 lines. A refusal that says nothing fails this as much as
    // one that takes two lines.
    EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), static_cast<std::ptrdiff_t>(std::size(refused)) + 3)
        << log;
}

TEST(Program, KnowsKeysInAnyCase) {
    Script script;
    for (const char* key : {"Q", "w", "Left", "PageUp", "BACK", "0"})
        EXPECT_EQ(script.last(std::string(":key ") + key), ":ok") << key;
    script.frames(10);
    EXPECT_THAT(script.log(), HasSubstr("Android传来参数接收：0")) << "Q pauses";
}

TEST(Program, AnswersTheHostAtOnce) {
    Script script;
    script.say("AndroidCommon x");
    // Collects the call to the host that the message caused, without asking for a frame in
    // between.
    script.say(":stats");
    EXPECT_THAT(script.host_calls(),
                ElementsAre(StartsWith(R"(gantryCallAndroid ["{\"StartGameTimeList\":[],)")));
}

TEST(Program, TakesPicturesWithoutTimePassing) {
    Script script({"DemoUI", "--size", "320x240"});
    script.frames(2);
    const std::filesystem::path first = script.data() / "1.png", second = script.data() / "2.png";
    EXPECT_EQ(script.last(":shot " + first.string()), ":ok");
    EXPECT_EQ(script.last(":shot " + second.string()), ":ok");
    std::ostringstream a, b;
    a << std::ifstream(first).rdbuf();
    b << std::ifstream(second).rdbuf();
    // A PNG file begins with a byte that is no letter; its name follows in bytes 1 to 3.
    EXPECT_EQ(a.str().substr(1, 3), "PNG");
    EXPECT_EQ(a.str(), b.str());
    EXPECT_EQ(script.last(":film " + first.string() + " 4 1"), ":ok");
    // The film went to the path of the first picture, whose old bytes are still in `a`, so another
    // size shows that the file was replaced.
    EXPECT_NE(std::filesystem::file_size(first), a.str().size());
    EXPECT_THAT(script.last(":shot /proc/no/1.png"), StartsWith(":error "));
}

TEST(Program, TheSameSeedAndLinesGiveTheSameRun) {
    // Each call starts a new program with an empty data folder and the seed that Script passes by
    // default.
    const auto run = [] {
        Script script({"ClickHappy"});
        script.frames(60);
        script.click("startGame");
        script.frames(90);
        return script.say(":tree");
    };
    const auto first = run();
    // Two empty answers would be equal too, so the tree must hold something.
    EXPECT_GT(first.size(), 5u);
    EXPECT_EQ(first, run());
}

TEST(Program, BadOptionsEndItWithASentence) {
    const std::vector<std::string> cases[] = {
        {"--size", "0x5"}, {"--size", "big"},    {"--speed", "fast"},   {"--nonsense", "1"},
        {"--seed"},        {"One", "Two"},       {"--insets", "1,2,3"}, {"--insets", "1,2,3,4,5"},
        {"--pattern"},     {"--data", "--size"}, {"--frame-rate", "0"}};
    for (const auto& arguments : cases) {
        Script script(arguments);
        // end() waits for the program to exit, so the log read after it is complete.
        EXPECT_EQ(script.end(), 2) << arguments[0];
        EXPECT_THAT(script.log(), StartsWith("vision-training: "));
    }
}

TEST(Program, AnOptotypeIsAsLargeAsTheEyeMustSeeIt) {
    for (const double dots : {110, 220}) {
        Script test({"QuantitativeHyperopia", "--size", "1200x540", "--dpi", std::to_string(int(dots))});
        test.seconds(1);
        test.click("But_Affirm");
        test.seconds(1);
        // Acuity 0.1 at one metre: 50 minutes of arc.
        EXPECT_NEAR(test.find("OnlyImage").value().width, 1.4544 / 2.54 * dots, 1);
    }
}

}  // namespace
}  // namespace vt
