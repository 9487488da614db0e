// Writes characters with a finger, through the program's own input.
#include <algorithm>

#include "games/chrome_hosted/alphabet_board/alphabet_board_letters.h"
#include "tests/app/script.h"

namespace vt::alphabet_board {
namespace {

using testing::ElementsAre;

// Has to match the size given to the Script below, since touch and next_sign convert between
// pixels and the letter's measure with it.
constexpr double width = 320, height = 240;
// Any number but 0, the writing finger, so that both can be down at once.
constexpr int palm = 9;

class AlphabetBoardPlay : public testing::Test {
  protected:
    // The letter must be in the list, as the result of the search is used unchecked.
    void open(const std::string& letter) {
        start("Alphabet", letter);
        const auto& all = letters(false);
        parts_ = std::find_if(all.begin(), all.end(), [&](const Letter& one) {
                     return one.name == letter;
                 })->parts;
    }
    void start(const std::string& board, const std::string& character) {
        game_.seconds(2);
        // The digits have to be chosen from a list before the game starts; the letters need no
        // choice.
        if (board == "Number") {
            game_.click("chooseList1");
            game_.seconds(0.5);
            game_.click("Option1");
            game_.seconds(0.5);
        }
        game_.click("startGame");
        game_.seconds(0.5);
        game_.click(board + "/Card/Keys/" + character);
        game_.seconds(1);
    }
    /// So many pictures have been won.
    std::string count_in_next_run() {
        // Leaves the result and starts again, because the count is read from the board of the
        // following run.
        game_.click("continueGame");
        game_.seconds(2);
        game_.click("startGame");
        game_.seconds(0.5);
        return game_.text("Count/Text");
    }
    void touch(vec2 place, bool first, int finger = 0) {
        // The window is 10 units high, so a unit is 24 pixels. y grows upwards and the middle lies
        // at 0.5: the place (0, 0) is pixel (160, 132).
        const double x = width / 2 + place.x * height / 10, y = height / 2 - (place.y - 0.5) * height / 10;
        first ? game_.press(x, y, finger) : game_.move(x, y, finger);
        game_.frames(1);
    }
    /// From one share of the way to another.
    void write(const std::vector<vec2>& way, float from = 0, float to = 1) {
        // Shares refer to the last index: on a way of 101 points, 0.4 ends at point 40.
        const auto last = static_cast<std::size_t>(to * static_cast<float>(way.size() - 1));
        const auto first = static_cast<std::size_t>(from * static_cast<float>(way.size() - 1));
        // Takes every fourth point, so the finger may lift up to three points before the last one.
        for (std::size_t i = first; i <= last; i += 4) touch(way[i], i == first);
        game_.release();
        game_.frames(2);
    }
    /// Where the sign of the next stroke stands, in the letter's own measure.
    vec2 next_sign() {
        // The reverse of the conversion in touch: a sign at pixel (160, 132) gives (0, 0).
        for (const Seen& seen : game_.look())
            if (seen.name == "Number" && seen.path.find("Signs/") != seen.path.npos)
                return {(seen.x - width / 2) * 10 / height, (height / 2 - seen.y) * 10 / height + 0.5};
        // Without a sign this is a place far outside the window.
        return {99, 99};
    }
    /// Writes all characters from the chosen one on; each stroke begins so far from its sign: along the way,
    /// and to its side.
    void write_all(bool digits, vec2 beside) {
        // Follows the order of the list, so the caller must have opened its first character.
        for (const Letter& letter : letters(digits)) {
            for (const Alphabet_TracingPart& part : letter.parts) {
                const vec2 along = glm::normalize(part.way[5] - part.way[0]);
                // The second vector is the direction turned a quarter to the left, so a positive
                // beside.y moves the start to the left of the way.
                const vec2 start = next_sign() + along * beside.x + vec2(-along.y, along.x) * beside.y;
                touch(start, true);
                game_.frames(3);
                // Searching the first 25 points alone keeps a stroke that returns near its
                // beginning from being joined at its end. The finger then goes on 8 points ahead.
                auto next = nearest(part.way.begin(), part.way.begin() + 25, start) + 8;
                // The step shrinks near the end, so that the iterator lands on end() and never
                // passes it.
                for (; next < part.way.end(); next += std::min<std::ptrdiff_t>(3, part.way.end() - next))
                    touch(*next, false);
                game_.release();
                game_.frames(2);
                // A stroke was accepted when its number is no longer the one on the next sign, or
                // the letter's signs are gone. A failure leaves write_all but not the test that
                // called it.
                ASSERT_FALSE(game_.shows("Letter" + letter.name + "/Signs") &&
                             game_.text("Signs/Number") == std::to_string(part.priority))
                    << letter.name << " stroke " << part.priority << " begun " << beside.x << ", "
                    << beside.y;
            }
            game_.seconds(1.2);
            touch({0, 0}, true);  // goes on
            game_.release();
            game_.seconds(1);
        }
    }
    /// Strokes, the finished and the one being drawn.
    int strokes() {
        const std::vector<Seen> all = game_.look();
        return static_cast<int>(
            std::count_if(all.begin(), all.end(), [](const Seen& seen) { return seen.name == "Stroke"; }));
    }

    Script game_{{"AlphabetBoard", "--size", "320x240"}};
    // Filled by open; a test that calls start directly finds it empty.
    std::vector<Alphabet_TracingPart> parts_;
};

TEST_F(AlphabetBoardPlay, WritingTheLastLetterWins) {
    open("Z");
    // No release follows, so this finger rests in the corner while finger 0 writes.
    game_.press(310, 230, palm);  // stays
    // A copy, since the way is needed in its right order further down.
    std::vector<vec2> way = parts_[0].way;
    std::reverse(way.begin(), way.end());
    write(way);
    game_.seconds(2);
    EXPECT_FALSE(game_.shows("PanelResult")) << "written backwards";

    write(parts_[0].way, 0, 0.97f);  // a little too early
    // The score is recorded as soon as the letter is finished, before the result panel comes up.
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("-1"));
    EXPECT_FALSE(game_.shows("PanelResult")) << "the letter is seen for a moment";
    game_.seconds(6);
    EXPECT_TRUE(game_.shows("PanelResult"));
    EXPECT_EQ(count_in_next_run(), "1/26");
    EXPECT_TRUE(game_.shows("Keys/Z/Picture"));
}

TEST_F(AlphabetBoardPlay, APalmOnTheLetterKeepsNobodyFromWriting) {
    open("Z");
    // Each palm lies beyond 0.4, where the writing stops, so it rests on the part of the way still
    // to be drawn.
    for (const float share : {0.45f, 0.7f, 0.98f}) {
        const std::vector<vec2>& way = parts_[0].way;
        touch(way[static_cast<std::size_t>(share * static_cast<float>(way.size()))], true, palm);
        game_.seconds(0.3);
        write(way, 0, 0.4f);
        game_.seconds(0.5);
        // The palm adds no stroke of its own to the one begun by the finger.
        EXPECT_EQ(strokes(), 1) << "with a palm at " << share;
        game_.release(palm);
        game_.seconds(4);
        EXPECT_EQ(strokes(), 0) << "nobody went on";
    }
}

TEST_F(AlphabetBoardPlay, AStrokeGoesOnWhereTheFingerWasLifted) {
    open("Z");
    write(parts_[0].way, 0, 0.27f);  // to the corner
    game_.seconds(1.5);
    // The second piece starts before the end of the first, the third a little past the end of the
    // second; both must be taken as going on.
    write(parts_[0].way, 0.25f, 0.6f);  // a little back
    game_.seconds(1.5);
    write(parts_[0].way, 0.64f);
    EXPECT_THAT(game_.record().ScoresList, ElementsAre("-1"));
}

TEST_F(AlphabetBoardPlay, StrokesWrittenInOneGoCountAsTwo) {
    open("B");
    write(parts_[0].way);
    // Joins the two bows into one movement: the first loses its end near the stem, and the second
    // is added from its first point to the right of -0.4.
    std::vector<vec2> bows = parts_[1].way;
    while (bows.back().x < -0.4f) bows.pop_back();  // turns before it comes back to the stem
    const std::vector<vec2>& lower = parts_[2].way;
    bows.insert(bows.end(), std::find_if(lower.begin(), lower.end(), [](vec2 at) { return at.x > -0.4f; }),
                lower.end());
    write(bows);
    // The finger came down twice, yet all three strokes of the letter are there.
    EXPECT_EQ(strokes(), 3);
    game_.seconds(4);
    EXPECT_TRUE(game_.shows("LetterC"));
}

// Both write a whole set, which fills its book.
TEST_F(AlphabetBoardPlay, AStrokeMayBeginAnywhereOnItsSignAndThreeMillimetresBesideIt) {
    open("A");
    write_all(false, {0.8f, 0.3f});
    game_.seconds(9);
    EXPECT_EQ(count_in_next_run(), "0/26") << "of the next book";
    EXPECT_TRUE(game_.shows("Keys/A/Picture")) << "from the last one";
}

TEST_F(AlphabetBoardPlay, SoMayThoseOfDigits) {
    start("Number", "0");
    // The negative share starts a stroke before its sign, against the direction of writing. With
    // 0.6 to the side that is about 0.85 units, or 20 pixels, away.
    write_all(true, {-0.6f, 0.6f});
    game_.seconds(9);
    EXPECT_EQ(count_in_next_run(), "0/10");
}

}  // namespace
}  // namespace vt::alphabet_board
