/*
 * Checks the two readers of level texts: LevelFields, which takes fields between semicolons one
 * after another, and LevelJson, which is asked by name and index. Both turn bad input into a
 * LevelTextError whose message names the file and the place, and fault_of makes that message
 * comparable.
 */
#include "games/level_packs/framework/level_text.h"

#include <gmock/gmock.h>

#include <functional>

namespace vt::level_packs {
namespace {

using ::testing::ElementsAre;

// Gives the message, or "none" if nothing was thrown. Exceptions of other types pass through and
// fail the test.
std::string fault_of(const std::function<void()>& read) {
    try {
        read();
    } catch (const LevelTextError& error) {
        return error.what();
    }
    return "none";
}

TEST(LevelText, ReadsFieldsInTheirOrder) {
    // Each call uses up one field, so the calls must follow the order of the text. Blanks and line
    // ends around a field, a plus sign and the case of truth values do not matter.
    LevelFields fields("l", "a b;+6; 2\r\n;0;tRUE;-1;False\n");
    EXPECT_EQ(fields.text("stamp"), "a b");
    EXPECT_EQ(fields.number("size", Range::at_least(1)), 6);
    // 2 items of 2 fields need 4 more fields, and exactly 4 follow.
    ASSERT_EQ(fields.count("items", 2), 2);
    EXPECT_EQ(fields.number("x", Range::index(1), 0), 0);
    EXPECT_TRUE(fields.truth("upright", 0));
    EXPECT_EQ(fields.number("x", {}, 1), -1);
    EXPECT_FALSE(fields.truth("upright", 1));
    EXPECT_EQ(fields.left(), 0);
}

TEST(LevelText, NamesTheFileAndTheWrongField) {
    const auto number = [](const char* text) {
        return fault_of([&] { LevelFields("pack/3", text).number("x of block", Range::index(6), 2); });
    };
    EXPECT_EQ(number("6"), "pack/3: x of block 2: 6 is not in 0 to 5");
    EXPECT_EQ(number("2a"), "pack/3: x of block 2: \"2a\" is no whole number");
    for (const char* text : {"", "+", "+-2", "1.5", "99999999999"})
        EXPECT_THAT(number(text), ::testing::HasSubstr("no whole"));
    // 2 blocks of 2 fields would need 4, but 3 follow; the count is refused before any block is
    // read.
    EXPECT_EQ(fault_of([] { LevelFields("l", "2;1;1;1").count("blocks", 2); }),
              "l: blocks: 2, but only 3 fields follow");
    EXPECT_EQ(fault_of([] {
                  LevelFields fields("l", "yes");
                  fields.text("a");
                  fields.truth("b");
              }),
              "l: b: the text ends before it");
}

TEST(LevelText, ReadsJsonAndNamesThePlaceOfAFault) {
    const LevelJson level("l", R"({"rows":2,"cells":[[0,1],[2,3]],"name":"n","big":5000000000,"half":1.5})");
    EXPECT_EQ(level["rows"].number(), 2);
    EXPECT_EQ(level["none"].number(), 0);
    EXPECT_EQ(level["name"].text(), "n");
    EXPECT_THAT(level["cells"].items(2)[1].numbers(), ElementsAre(2, 3));
    // The limits include both ends, so 2 passes and the 3 at cells[1][1] does not.
    EXPECT_EQ(fault_of([&] {
                  level["cells"].items(2)[1].numbers({0, 2});
              }),
              "l: cells[1][1]: 3 is not in 0 to 2");
    EXPECT_EQ(fault_of([&] { level["cells"].items(3); }), "l: cells: has 2 items instead of 3");
    // 5000000000 is beyond a 32-bit integer and 1.5 is not whole; both are refused instead of
    // being cut.
    EXPECT_NE(fault_of([&] { level["big"].number(); }), "none");
    EXPECT_NE(fault_of([&] { level["half"].number(); }), "none");
    EXPECT_EQ(fault_of([] { LevelJson("l", "{\"rows\":"); }), "l: the text is no JSON object");
}

}  // namespace
}  // namespace vt::level_packs
