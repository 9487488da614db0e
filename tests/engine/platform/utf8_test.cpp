/*
 * Converts texts between UTF-8 and UTF-16 in both directions, and checks that broken input loses
 * only its broken part, which becomes U+FFFD.
 */
#include "engine/platform/utf8.h"

#include <gtest/gtest.h>

namespace vt {
namespace {

using namespace std::string_literals;

TEST(Utf8, TextsCrossInFull) {
    const std::pair<std::string, std::u16string> texts[] = {
        {"", u""},
        {R"({"a":"\"b\""})", uR"({"a":"\"b\""})"},
        {"é视力训练€", u"é视力训练€"},
        {"🎮𠀀\U0010FFFF", u"🎮𠀀\U0010FFFF"},
        {"a\0b"s, u"a\0b"s},
    };
    for (const auto& [utf8, utf16] : texts) {
        EXPECT_EQ(to_utf16(utf8), utf16) << utf8;
        EXPECT_EQ(to_utf8(utf16), utf8);
    }
}

TEST(Utf8, BrokenTextsKeepWhatIsWhole) {
    EXPECT_EQ(to_utf8(u"a\xD83C"s), "a\uFFFD");
    EXPECT_EQ(to_utf8(u"\xD83C\xD83C\xDFAEz"s), "\uFFFD🎮z");
    EXPECT_EQ(to_utf8(u"\xDFAE-"s), "\uFFFD-");
    // Compares the first two units alone, which leaves open how many replacement characters a cut
    // sequence gives.
    EXPECT_EQ(to_utf16("a\xF0\x9F").substr(0, 2), u"a\uFFFD");
    EXPECT_TRUE(to_utf16("\xFF训").ends_with(u"训"));
}

}  // namespace
}  // namespace vt
