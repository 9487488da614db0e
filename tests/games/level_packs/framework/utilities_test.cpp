/*
 * Pins down the exact results of the pack helpers, odd ones included, because callers and saved
 * texts depend on them. The first tests call pure functions of both generations and compare text,
 * hashes and lists. The others start threads: work runs elsewhere, but its callbacks come back in
 * the main thread when a frame runs, so these tests step frames before they look.
 */
#include <atomic>
#include <chrono>

#include "games/level_packs/framework/utilities.h"
#include "games/level_packs/framework/worker.h"
#include "tests/games/level_packs/framework/framework_fixture.h"

namespace vt::level_packs {
namespace {

using ::testing::ElementsAre;

TEST(PackUtilities, WritesJsonOfBothGenerations) {
    const Json save{{"id", "a_1"},
                    {"on", true},
                    {"list", {1, -2}},
                    {"none", Json::object()},
                    {"empty", Json::array()},
                    {"time", 1766491061000.123}};
    const std::string text =
        R"({"id":"a_1","on":true,"list":[1,-2],"none":{},"empty":[],"time":1766491061000.123})";
    // The keys come out in the order in which they were put in, and the time keeps its fraction.
    EXPECT_EQ(ShuntboxUtilities::ConvertToJsonString(save), text);
    EXPECT_EQ(LinePuzzleGame_Utilities::ConvertToJsonString(save), text);
    // The flag escapes the quotes, so that the result can stand inside another JSON string.
    EXPECT_EQ(ShuntboxUtilities::ConvertToJsonString(Json{{"a", "b"}}, true), R"({\"a\":\"b\"})");
    const std::map<int, char> letters{{1, 'x'}, {2, 'y'}};
    EXPECT_EQ(ShuntboxUtilities::ConvertToJsonString(letters), R"({"1":"x","2":"y"})");
    // One generation writes number keys as strings, the other refuses such a map.
    EXPECT_THROW(LinePuzzleGame_Utilities::ConvertToJsonString(letters), std::invalid_argument);
    // A char is written bare here, without quotes, so the result is not valid JSON.
    EXPECT_EQ(LinePuzzleGame_Utilities::ConvertToJsonString(std::vector<char>{'x'}), "[x]");
    EXPECT_THROW(ShuntboxUtilities::ConvertToJsonString(Json{{"a", nullptr}}), std::invalid_argument);

    // The emoji takes two 16-bit units and must survive the way there and back.
    const std::string scrambled = ShuntboxUtilities::EncryptDecrypt(text + "关卡😀", 0x10181);
    EXPECT_FALSE(parse_json(scrambled));
    // Another number unscrambles it: only the low 16 bits count, and 0x10181 cut to them is
    // 0x0181.
    EXPECT_EQ(ShuntboxUtilities::EncryptDecrypt(scrambled, 0x0181), text + "关卡😀");
}

TEST(PackUtilities, DoWhatTheirNamesSay) {
    using U = ShuntboxUtilities;
    // The last two cases are not the mathematical divisor: with a zero or a negative number the
    // answer is 1.
    for (const auto& [a, b, divisor] : {std::array{12, 18, 6}, {7, 7, 7}, {1, 9, 1}, {0, 4, 1}, {-4, 8, 1}})
        EXPECT_EQ(U::GCD(a, b), divisor);
    EXPECT_EQ(U::FormatTimer(0), "00:00");
    // Part seconds are cut off, not rounded: 75.9 is 1 minute and 15 seconds.
    EXPECT_EQ(U::FormatTimer(75.9f), "01:15");
    EXPECT_EQ(U::FormatTimer(6000), "100:00");
    EXPECT_EQ(U::CalculateMD5Hash(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(U::CalculateMD5Hash("The quick brown fox jumps over the lazy dog"),
              "9e107d9d372bb6826bd81d3542a419d6");
    // Letters outside ASCII are hashed as a question mark, so different texts may share a hash.
    EXPECT_EQ(U::CalculateMD5Hash("Ä"), U::CalculateMD5Hash("?"));
    // Lines split at the line feed alone; the carriage return stays in the last cell.
    EXPECT_THAT(U::ParseCSVFile("a,b\r\nc", ','), ElementsAre(ElementsAre("a", "b\r"), ElementsAre("c")));
    std::vector<int> one{1, 2, 2}, other{2, 1, 2};
    EXPECT_TRUE(U::CompareLists(one, other));
    // Comparing uses the lists up: what matches is taken out of both, and the leftovers stay, as
    // the next case shows with 2 and 3.
    EXPECT_TRUE(one.empty() && other.empty());
    one = {2, 1}, other = {1, 3};
    EXPECT_FALSE(U::CompareLists(one, other));
    EXPECT_THAT(one, ElementsAre(2));
    EXPECT_THAT(other, ElementsAre(3));
    EXPECT_EQ(U::CharToLower(U'Z'), U'z');
    EXPECT_EQ(U::CharToLower(U'Ä'), U'Ä');
}

// Works without end in steps of a millisecond, unless fails_at names the unit that throws. Units
// count from 1, so the default of -1 is never met. The count is atomic because the worker's thread
// raises it.
class Counting : public ShuntboxWorker {
  public:
    std::atomic<int> units = 0;
    int fails_at = -1;

  protected:
    void Begin() override {}
    void DoWork() override {
        if (++units == fails_at) throw std::runtime_error("no more");
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
};

// A worker's exception ends up as its Error(), and its callback and object are dealt with in the
// frames after it has stopped. The test holds a shared pointer, so it can still ask the worker
// when the object is gone.
TEST_F(Framework, WorkersEndWithTheirWorkOrTheirObject) {
    auto failing = std::make_shared<Counting>();
    failing->fails_at = 2;
    bool told = false;
    ShuntboxWorkerBehaviour::StartWorker(failing,
                                         [&](ShuntboxWorker& worker) { told = worker.Error() == "no more"; });
    while (!failing->Stopped()) std::this_thread::yield();
    frames(2);
    EXPECT_TRUE(told);
    EXPECT_EQ(find_object("worker"), nullptr);

    auto endless = std::make_shared<Counting>();
    ShuntboxWorkerBehaviour::StartWorker(endless, {});
    // Destroying the object must stop the thread before the call returns: Stopped() is checked
    // with no frame in between.
    destroy_now(*find_object("worker"));
    EXPECT_TRUE(endless->Stopped());
}

TEST_F(Framework, CallbacksRunOnceInTheMainThread) {
    LinePuzzleGame_InvokeOnMainThread::CreateInstance();
    LinePuzzleGame_InvokeOnMainThread::CreateInstance();
    // Creating the instance twice must leave one, or the callbacks could be spread over two
    // queues.
    EXPECT_EQ(all_of<LinePuzzleGame_InvokeOnMainThread>().size(), 1u);
    std::vector<int> called;
    const auto note = [&](const std::any& arg) { called.push_back(std::any_cast<int>(arg)); };
    // Joined before any frame runs, so both actions are waiting and nothing touches the list from
    // two threads.
    std::thread([&] {
        LinePuzzleGame_InvokeOnMainThread::Action([&](const std::any&) {
            called.push_back(0);
            // Queued from inside a running action, it goes behind the one that already waits: 0,
            // 1, 2.
            LinePuzzleGame_InvokeOnMainThread::Action(note, 2);
            // The failing action must neither run again in the next frame nor hold up those behind
            // it.
            throw std::runtime_error("once is enough");
        });
        LinePuzzleGame_InvokeOnMainThread::Action(note, 1);
    }).join();
    frames(3);
    EXPECT_THAT(called, ElementsAre(0, 1, 2));
}

}  // namespace
}  // namespace vt::level_packs
