/*
 * Tests the tools that build the content: tables, the workshop that makes files, bundles, and the
 * checks on resources. A test mostly writes its sources into a folder of its own, runs a tool on
 * them and compares the result or the error text. Most errors start with file and line, so line
 * ends in the inputs matter. One bundle is also opened by the engine's reader, which shows that
 * both sides agree on the format.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/assets/archive.h"
#include "tests/new_folder.h"
#include "tools/content/pack/landscapes.h"
#include "tools/content/pack/resources.h"
#include "tools/content/pack/zip.h"
#include "tools/content/road/table.h"
#include "tools/content/road/workshop.h"

namespace content {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;

class RoadTest : public testing::Test {
  protected:
    std::filesystem::path file(const std::string& name, const std::string& text) const {
        std::filesystem::create_directories((folder_ / name).parent_path());
        // Overwrites what is there, so a test can use one name for several texts. Binary mode
        // keeps line ends as given.
        std::ofstream(folder_ / name, std::ios::binary) << text;
        return folder_ / name;
    }
    // Catches all standard exceptions, so the text may come from elsewhere than a Mistake; "none"
    // means that nothing was thrown.
    static std::string mistake_in(const std::function<void()>& work) {
        try {
            work();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "none";
    }

    // Must stand before folder_, which is initialised from its path: members are set up in the
    // order of declaration.
    vt::NewFolder new_;
    const std::filesystem::path folder_ = new_.path;
};

TEST_F(RoadTest, TablesHoldWordsAndOptions) {
    const auto lines = read_table(
        file("a.txt", "# a note\n\nrose  red.svg size=12 note=\"a b\" # more\n\"two words\" \"\"\n"));
    ASSERT_EQ(lines.size(), 2U);
    EXPECT_THAT(lines[0].words, ElementsAre("rose", "red.svg"));
    EXPECT_THAT(lines[0].options, ElementsAre(Pair("note", "a b"), Pair("size", "12")));
    EXPECT_EQ(lines[0].place.line, 3);
    EXPECT_EQ(lines[0].number("size", 0), 12);
    EXPECT_THAT(lines[1].words, ElementsAre("two words", ""));

    EXPECT_THAT(mistake_in([&] { lines[0].number("note", 0); }),
                HasSubstr("a.txt:3: error: note is a number"));
    EXPECT_THAT(mistake_in([&] { read_table(file("b.txt", "a\nb \"c\n")); }),
                HasSubstr("b.txt:2: error: a double quote"));
    EXPECT_THAT(mistake_in([&] { read_table(file("c.txt", "a x=1 x=2\n")); }),
                HasSubstr("c.txt:1: error: x is given twice"));
}

TEST_F(RoadTest, WorkshopMakesOnlyWhatChanged) {
    std::atomic<int> made = 0;
    const auto run = [&](const std::map<std::string, std::string>& wanted) {
        // Each run has a new workshop on the same folder, so what it knows of earlier runs has to
        // come from the disk.
        Workshop shop(folder_);
        for (const auto& [path, recipe] : wanted)
            shop.order({"table.txt", 1}, path, recipe, [&made, recipe = recipe] { return ++made, recipe; });
        // Set back after the orders, so only what finish makes is counted.
        made = 0;
        return shop.finish();
    };
    EXPECT_TRUE(run({{"a/one", "1"}, {"a/two", "2"}}));
    EXPECT_EQ(made, 2);
    // Only the recipe of a/two differs, so one file is made.
    EXPECT_TRUE(run({{"a/one", "1"}, {"a/two", "two"}}));
    EXPECT_EQ(made, 1);
    EXPECT_EQ(read_file(folder_ / "a/two"), "two");

    std::filesystem::remove(folder_ / "a/one");
    EXPECT_TRUE(run({{"a/one", "1"}}));
    EXPECT_EQ(made, 1) << "a file that was deleted is made again";
    EXPECT_FALSE(std::filesystem::exists(folder_ / "a/two")) << "nobody asks for it any more";
}

TEST_F(RoadTest, WorkshopReportsMistakesAndTriesAgain) {
    const auto run = [&](bool broken) {
        Workshop shop(folder_);
        shop.order({"table.txt", 10}, "a", "same", [=]() -> std::string {
            return broken ? throw std::runtime_error("no such icon") : "fine";
        });
        shop.order({"table.txt", 9}, "b", "same", [=]() -> std::string {
            return broken ? throw Mistake({"drawing.svg", 3}, "no such colour") : "fine";
        });
        return shop.finish();
    };
    testing::internal::CaptureStderr();
    EXPECT_FALSE(run(true));
    // A Mistake brings its own place, while another exception gets that of the order. The order
    // given first is reported last, so messages do not follow the order of the calls.
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "drawing.svg:3: error: no such colour\ntable.txt:10: error: no such icon\n");
    // The recipes are the same as before: an order that failed must not count as done.
    EXPECT_TRUE(run(false));

    Workshop shop(folder_);
    shop.order({"table.txt", 1}, "a", "", [] { return ""; });
    EXPECT_THAT(mistake_in([&] {
                    shop.order({"other.txt", 2}, "a", "", [] { return ""; });
                }),
                HasSubstr("other.txt:2: error: a is already made at table.txt:1"));
    // Each of these leads out of the folder: a/../../b goes down one level and up two.
    for (const char* elsewhere : {"../a", "a/../../b", "/a"})
        EXPECT_THAT(mistake_in([&] {
                        shop.order({"t", 3}, elsewhere, "", [] { return ""; });
                    }),
                    HasSubstr("t:3: error: "));
}

TEST_F(RoadTest, TheEngineReadsBundles) {
    // The length 7 is needed: without it the string would end at its first byte, a zero.
    const std::map<std::string, std::string> entries{
        {"b.txt", "text"}, {"a.png", std::string("\0pixels", 7)}, {"花.txt", ""}};
    const std::string bundle = zip(entries);
    EXPECT_EQ(unzip(bundle), entries);
    const auto archive = vt::Archive::open(file("bundle", bundle));
    ASSERT_TRUE(archive);
    // Names come without their ending, and the empty text is listed too.
    EXPECT_THAT(archive->list(vt::AssetKind::text), ElementsAre("b", "花"));
    EXPECT_EQ(archive->read("a", vt::AssetKind::picture), entries.at("a.png"));
}

TEST_F(RoadTest, BrokenTextsAreFound) {
    EXPECT_THAT(mistake_in([&] { read_resource(file("a.json", "{\n \"a\": 1,\n}")); }),
                HasSubstr("a.json:3: error: "));
    EXPECT_THAT(mistake_in([&] { read_resource(file("a.yaml", "a: 1\nb: [2\nc: 3\n")); }),
                HasSubstr("a.yaml:3: error: "));
    EXPECT_THAT(mistake_in([&] { read_resource(file("a.json", "{\"a\": [{\"b\": 1,\n\"b\": 2}]}")); }),
                HasSubstr("a.json:2: error: b is given twice"));
    EXPECT_EQ(read_resource(file("b.json", "{}")), "{}");
}

TEST_F(RoadTest, AnOptionFileHasAnotherVersionWithEveryText) {
    std::vector<std::string> versions;
    for (const char* text : {"游戏名字: a\n游戏中选项: [b]\n", "游戏名字: a\n游戏中选项: [c]\n",
                             "游戏名字: a\n游戏版本: 2\n游戏中选项: [b]\n", "游戏名字: a\n游戏中选项: [b]"}) {
        const std::string read = read_resource(file("Options.yaml", text));
        // Without a version in the result, find gives npos and substr throws, which fails the
        // test.
        versions.push_back(read.substr(read.find("\n游戏版本: ")));
    }
    EXPECT_NE(versions[0], versions[1]);
    // A version that the source gives itself is replaced, so the 2 leaves no trace.
    EXPECT_EQ(versions[0], versions[2]);
    EXPECT_EQ(versions[0], versions[3]) << "without a last line's end";
    EXPECT_THAT(read_resource(file("Options.yaml", "# A remark\n游戏名字: a\n")), HasSubstr("\n游戏版本: "));
    EXPECT_EQ(join_start_panels({file("a/start_panel.json", "{\"a\":1}"), file("b/start_panel.json", "{}")}),
              "{\"listData\": [\n{\"a\":1},\n{}]}\n");
}

TEST_F(RoadTest, WhatToDoIsALineForEachGame) {
    // Double spaces shrink to one, remarks are dropped and a missing line end is added.
    EXPECT_EQ(join_how_to_play({file("a/how_to_play.txt", "Pop  hand_tap 点一点\n"),
                                file("b/how_to_play.txt", "# A remark\n2048 hand_swipe 滑一滑")}),
              "Pop hand_tap 点一点\n2048 hand_swipe 滑一滑\n");
    EXPECT_THAT(mistake_in([&] { join_how_to_play({file("c/how_to_play.txt", "点一点\n")}); }),
                HasSubstr("how_to_play.txt:1: error: "));
}

TEST_F(RoadTest, LandscapeObjectsAreFoundByTheChecksumOfTheirPath) {
    file("game/landscape.txt", "123456789 digits shared\n");
    // 58124007 is 0x0376E6E7, the value that the CRC32 test expects for the same text. The words
    // after the path become the bundle's name and what it depends on.
    EXPECT_EQ(
        bundle_index(read_landscapes(folder_)),
        R"({"ABBase":[{"Path":"123456789","Crc":58124007,"ABName":"digits","AssetName":"123456789","ABDependce":["shared"]}]})");
}

}  // namespace
}  // namespace content
