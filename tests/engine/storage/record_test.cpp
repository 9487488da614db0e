/*
 * Reads and writes described structs as JSON and YAML, and checks that a wrong value costs only
 * itself. Fields are found through BOOST_DESCRIBE_STRUCT; one that is missing or does not fit
 * keeps the default of its struct, which is why the defaults here differ from zero and empty.
 */
#include <gtest/gtest.h>

#include "engine/storage/json.h"
#include "engine/storage/yaml.h"

namespace vt {
namespace {

struct Inner {
    std::string name = "none";
    int score = 7;
};
BOOST_DESCRIBE_STRUCT(Inner, (), (name, score))

struct Outer {
    std::string 标题;
    float speed = 1.5f;
    std::vector<Inner> list;
    OrderedMap<std::vector<std::string>> 选项;
};
BOOST_DESCRIBE_STRUCT(Outer, (), (标题, speed, list, 选项))

TEST(Record, JsonKeepsDefaultsForWhatIsMissingOrOfAnotherType) {
    Outer outer;
    const auto json = parse_json(
        R"({"unknown":1,"speed":"fast","标题":"题","list":[{"score":3},5,{"name":2,"score":1e99}]})");
    // A text for speed leaves 1.5. In the list the bare 5 is dropped, as it is no Inner, while the
    // third entry stays with both defaults: its name is a number and 1e99 fits no int.
    ASSERT_TRUE(json && read_json(*json, outer));
    EXPECT_EQ(outer.speed, 1.5f);
    EXPECT_EQ(
        to_json_text(outer),
        R"({"标题":"题","speed":1.5,"list":[{"name":"none","score":3},{"name":"none","score":7}],"选项":{}})");
    EXPECT_FALSE(parse_json("{"));
    EXPECT_FALSE(parse_json(""));
}

TEST(Record, OneBrokenValueDoesNotCostTheRest) {
    const std::pair<const char*, const char*> names[] = {
        {"a\\ud83d", "a\uFFFD"},
        {"a\\ude00\\n", "a\uFFFD\n"},
        {"\\ud83d\\ud83d\\ude00", "\uFFFD\U0001F600"},
        {"a\xF0\x9F", "a\uFFFD\uFFFD"},
        {"\xC0\xA2", "\uFFFD"},
        {"\\\\ud83d [1e999\\\"", "\\ud83d [1e999\""},
    };
    for (const auto& [sent, read] : names) {
        // Each odd name sits beside a score out of range and before a sound entry, so damage that
        // spreads would show in either.
        const auto json =
            parse_json(R"([{"score":1e999,"name":")" + std::string(sent) + R"("},{"score":-2e1}])");
        std::vector<Inner> list;
        ASSERT_TRUE(json && read_json(*json, list)) << sent;
        EXPECT_EQ(list.at(0).name, read);
        EXPECT_EQ(list[0].score, 7);
        EXPECT_EQ(list.at(1).score, -20);
    }
    const auto nested = [](std::size_t levels) {
        return std::string(levels, '[') + std::string(levels, ']');
    };
    // 64 levels are the deepest nesting that is accepted.
    EXPECT_TRUE(parse_json(nested(64)));
    EXPECT_FALSE(parse_json(nested(65)));
    EXPECT_FALSE(parse_json("\"\\"));
}

TEST(Record, YamlReadsBackWhatItWrites) {
    // These texts hold signs that mean something in YAML, such as a colon, a # or a leading dash,
    // and must come back as plain text.
    Outer outer{"+5: #", 2, {{"a", 1}}, {{"z@0", {"3x3*", "- 4"}}, {"a@1", {}}}};
    Outer again;
    ASSERT_TRUE(read_yaml(YAML::Load(to_yaml_text(outer)), again));
    EXPECT_EQ(to_json_text(again), to_json_text(outer));
    EXPECT_EQ(again.选项[0].first, "z@0");
}

}  // namespace
}  // namespace vt
