// The system inside an ordinary Java program, as a phone's app has it, but without a display.
#include "tests/app/script.h"
#include "tests/paths.h"

namespace vt {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// The call that a started run makes to the host; the tests recognise a start by it.
constexpr const char* ready = R"(gantryCallAndroid ["-1"])";
constexpr const char* first_game =
    R"(ReceiveGameConfigMessage {"SceneName":"ClickHappy","RasterName":"vertical_redandgreen","RasterTypeID":2,"RasterSpeed":100})";
constexpr const char* second_game =
    R"(ReceiveGameConfigMessage {"SceneName":"FlyingBird","RasterName":"spiral_red_green","RasterTypeID":4,"RasterSpeed":50})";

class Phone : public Script {
  public:
    // Java runs Host.java straight from its source. Options must stand before that file; what
    // follows it, here the assets folder, goes to the program as its argument. Native code is
    // looked up in the library path.
    Phone()
        : Script({"java", "-cp", std::string(paths::phone) + "/vision-training.jar",
                  std::string("-Djava.library.path=") + paths::phone,
                  std::string(paths::tests) + "/phone/Host.java", paths::assets},
                 {}) {}
};

/// The same host in an app that was shrunk for release.
class ShrunkPhone : public Script {
  public:
    // The rules go through the environment; RULES is empty unless a test names a file.
    explicit ShrunkPhone(const std::string& rules = {})
        : Script({"env", "RULES=" + rules, std::string(paths::tests) + "/phone/shrunk", paths::phone,
                  paths::assets},
                 {}) {}
};

/// Lets time pass until the host has had so many calls; two minutes at most.
void wait_for_calls(Script& script, std::size_t count) {
    // 1200 rounds of 6 frames make 7200, two minutes at 60 a second.
    for (int i = 0; i < 1200 && script.host_calls().size() < count; ++i) script.frames(6);
    // Calls are counted from the start of the script, and one too many fails as well.
    EXPECT_EQ(script.host_calls().size(), count) << script.log();
}

/// Lets time pass until the log holds the text.
void wait_for_log(Script& script, const std::string& text) {
    // The whole log is searched, so a text that an earlier step wrote ends the wait at once.
    for (int i = 0; i < 1200 && script.log().find(text) == std::string::npos; ++i) script.frames(6);
    EXPECT_THAT(script.log(), HasSubstr(text));
}

/// Two runs with a pause and records; all calls that the host gets.
std::vector<std::string> calls_of_two_runs(Script& script) {
    script.say("AndroidCommon before any run");
    wait_for_calls(script, 1);
    script.say(first_game);
    wait_for_calls(script, 2);
    script.say("GameStopOrPlay 0");
    script.say("AndroidCommon in the pause");
    wait_for_calls(script, 3);
    script.say("GameStopOrPlay 1");
    // A message of unknown name must add no call: the five are three answers to AndroidCommon and
    // two starts.
    script.say("NoSuchMessage 1");
    script.say(second_game);
    // Sent after the second game but answered before that is ready: this call is the fourth, the
    // start's the fifth.
    script.say("AndroidCommon at the start");
    wait_for_calls(script, 5);
    return script.host_calls();
}

TEST(PhoneTest, TheSameMessagesGiveTheSameCallsAsOnADesktop) {
    Phone phone;
    Script desktop;
    const auto calls = calls_of_two_runs(phone);
    EXPECT_EQ(calls, calls_of_two_runs(desktop));
    // Ends the test if calls are missing, since the indexes below need all five.
    ASSERT_EQ(calls.size(), 5u);
    EXPECT_EQ(calls[1], ready);
    EXPECT_EQ(calls[4], ready);
    EXPECT_EQ(phone.end(), 0);
}

TEST(PhoneTest, AShrunkAppPlaysARunToo) {
    ShrunkPhone phone;
    EXPECT_EQ(calls_of_two_runs(phone).back(), ready);
    EXPECT_EQ(phone.end(), 0);
}

TEST(PhoneTest, AnAppThatWasShrunkTooMuchSaysSo) {
    ShrunkPhone phone(std::string(paths::tests) + "/phone/natives_only.pro");
    phone.say("AndroidCommon x");
    wait_for_log(phone, "VisionTraining has no field currentActivity");
    EXPECT_EQ(phone.end(), 0);
}

TEST(PhoneTest, AHostThatCannotTakeACallIsLoggedAndTheRunGoesOn) {
    Phone phone;
    // The emoji is two UTF-16 units in Java, so the last text also shows that the conversion joins
    // them.
    const std::pair<const char*, const char*> hosts[] = {
        {"none", "there is no current activity to call gantryCallAndroid"},
        {"Lacking", "java.lang.NoSuchMethodError"},
        {"Throwing", "java.lang.IllegalStateException: 坏了 🎮"}};
    for (const auto& [host, failure] : hosts) {
        phone.say(std::string(":activity ") + host);
        phone.say("AndroidCommon x");
        wait_for_log(phone, failure);
    }
    // The activity still throws, so now the start's own call fails.
    phone.say(first_game);
    wait_for_log(phone, "数据发出失败：java.lang.IllegalStateException: 坏了 🎮");
    phone.say(":activity Good");
    // Failed calls are neither counted nor made up for later: the next message gives call number
    // one.
    EXPECT_THAT(phone.host_calls(), ElementsAre());
    phone.say("AndroidCommon x");
    wait_for_calls(phone, 1);
}

TEST(PhoneTest, MessagesArriveInFullAndInTheirOrder) {
    Phone phone;
    phone.say(R"(AndroidCommon {"名字":"小宇 🎮 \"é\""})");
    phone.say(":crowd 500");
    phone.say("AndroidCommon last");
    // The second call answers the last message, so the crowd's messages are handled before the log
    // is read.
    wait_for_calls(phone, 2);
    const std::string log = phone.log();
    EXPECT_THAT(log, HasSubstr(R"(成功:{"名字":"小宇 🎮 \"é\""}   )"));
    for (int thread = 0; thread < 4; ++thread) {
        std::size_t place = 0;
        // Each search starts where the previous number was found, so a number out of order is
        // missed and place becomes npos. The threads may mix. The line end keeps 1 from matching
        // 10.
        for (int i = 0; i < 500 && place != log.npos; ++i)
            place =
                log.find("thread " + std::to_string(thread) + " sends " + std::to_string(i) + "\n", place);
        EXPECT_NE(place, log.npos) << thread;
    }
}

TEST(PhoneTest, InTheBackgroundTimeStandsStillAndTheHostIsAnswered) {
    Phone phone;
    phone.say(first_game);
    phone.say(":pause");
    // No start is reported in the background, however long it lasts; the message below is answered
    // all the same.
    phone.seconds(3);
    EXPECT_THAT(phone.host_calls(), ElementsAre());
    phone.say("AndroidCommon x");
    wait_for_calls(phone, 1);
    phone.say(":resume");
    phone.say(":size 600");
    wait_for_calls(phone, 2);
    EXPECT_EQ(phone.host_calls().back(), ready);
    phone.say(":size 0");
    wait_for_log(phone, "a surface has a size above 0");
}

TEST(PhoneTest, ItStopsAndStartsAgain) {
    Phone phone;
    // Counts run on across restarts: the first round expects 1 and 2 calls, the second 3 and 4.
    for (std::size_t calls : {2, 4}) {
        phone.say(first_game);
        wait_for_calls(phone, calls - 1);
        // What was sent before the end is still answered.
        phone.say("AndroidCommon x");
        phone.say(":stop");
        phone.say(":stop");
        wait_for_calls(phone, calls);
        phone.say(":start");
    }
    // The host may ask for the end while it is called.
    phone.say(":activity Ending");
    phone.say("AndroidCommon x");
    wait_for_calls(phone, 5);
    EXPECT_EQ(phone.end(), 0);
}

}  // namespace
}  // namespace vt
