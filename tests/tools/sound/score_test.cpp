/*
 * Writes small scores to a file, reads them back through read_score and compares the notes, or the
 * message of the mistake, with what the notation should give. Times are counted in ticks: 480 are
 * an eighth and 3840 a bar of eight. The helper for notes puts the form and the part before the
 * text, while the one for mistakes takes the whole file, since there the line numbers matter.
 */
#include "tools/sound/music/score.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "tests/new_folder.h"
#include "tools/sound/pitch.h"

namespace content {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class ScoreTest : public testing::Test {
  protected:
    std::filesystem::path file(const std::string& text) const {
        const auto path = folder_.path / "test.score";
        // The stream is a temporary, so it is closed and the text written out before the path is
        // returned. A second call replaces the text of the first.
        std::ofstream(path) << text;
        return path;
    }

    /// The notes of the part "tune" as "pitch start length", in eighths.
    std::vector<std::string> tune(const std::string& text) const {
        const Score score = read_score(file("form A\npart tune flute from=C4\n" + text));
        std::vector<std::string> notes;
        for (const WrittenNote& note : score.parts[0].notes)
            notes.push_back(name_of(note.key) + " " + std::to_string(note.start / 480) + " " +
                            std::to_string(note.length / 480));
        // The divisions drop fractions. A triplet note of 640 ticks that starts at 2560 becomes
        // start 5 and length 1.
        return notes;
    }

    std::string mistake(const std::string& text) const {
        try {
            read_score(file(text));
        } catch (const std::exception& error) {
            return error.what();
        }
        // No expected message contains this word, so a score that is read without complaint fails
        // the comparison.
        return "none";
    }

    vt::NewFolder folder_;
};

TEST_F(ScoreTest, ReadsNotes) {
    // The key makes F an F#, and "=" takes the key's sharp from c. A comma lowers by an octave, an
    // apostrophe raises by one. The rest z2 leaves a gap from 4 to 6.
    EXPECT_THAT(tune("key D\nsection A\nchords | D |\ntune | F2 =c^G, z2 d'_E |"),
                ElementsAre("F#4 0 2", "C5 2 1", "G#3 3 1", "D6 6 1", "D#4 7 1"));
    // An accidental holds to the end of its bar; ties join notes over the bar line.
    EXPECT_THAT(tune("section A\nchords | C | C |\ntune | ^F4 F4- | ^F4 F4 |"),
                ElementsAre("F#4 0 4", "F#4 4 8", "F#4 12 4"));
    EXPECT_THAT(tune("section A\nchords | C |\ntune | [CEG]4 (3c2d2e2 |"),
                ElementsAre("C4 0 4", "E4 0 4", "G4 0 4", "C5 4 1", "D5 5 1", "E5 6 1"));
}

// The four signs of b1-2 share a bar, two eighths each, and "-" prolongs the note before it: 1
// sounds from 2 to 6. The figure starts again in the second bar.
TEST_F(ScoreTest, FiguresFollowTheChords) {
    // F lies close to C: its nearest tones, with the root in the bass.
    EXPECT_THAT(tune("section A\nchords | C | F/A |\ntune ~ b1-2"),
                ElementsAre("C3 0 2", "C4 2 4", "E4 6 2", "A3 8 2", "C4 10 4", "F4 14 2"));
    // A note that is held while the chord changes moves with it, or stays where it belongs to both.
    EXPECT_THAT(tune("section A\nchords | C Am |\ntune ~ (13)"), ElementsAre("C4 0 8", "G4 0 4", "A4 4 4"));
}

TEST_F(ScoreTest, SectionsRepeatAndCopy) {
    // The copy stands below section B, so the low part has a single note, in the second bar at
    // 3840. Its c is key 72 in the tune, and octave=-1 brings it to 60.
    const Score score =
        read_score(file("form A B A\npart tune flute\npart low cello octave=-1\n"
                        "section A\nchords | C |\ntune | c8 |\nsection B like A f\nlow copy tune\n"));
    EXPECT_EQ(score.length, 3 * 3840);
    EXPECT_EQ(score.parts[0].notes.size(), 3U);
    ASSERT_EQ(score.parts[1].notes.size(), 1U);
    EXPECT_EQ(score.parts[1].notes[0].start, 3840);
    EXPECT_EQ(score.parts[1].notes[0].key, 60);
    EXPECT_EQ(score.parts[1].notes[0].dynamic, dynamic_of("f"));
}

TEST_F(ScoreTest, MistakesNameTheirLine) {
    // These are four lines, so the first line added to them is number 5.
    const std::string head = "form A\npart tune flute\nsection A\nchords | C | G |\n";
    const std::vector<std::pair<std::string, std::string>> mistakes{
        {"part tune flote\n", "test.score:1: error: there is no instrument \"flote\""},
        {"tempo fast\n", "test.score:1: error: \"fast\" is no number"},
        {"form A B\nsection A\nchords | C |\n", "test.score:1: error: there is no section B"},
        {head + "tune | c8 | c6 |\n", "test.score:5: error: the bar | c6 | is"},
        {head + "tune | c8 |\n", "test.score:5: error: tune has 1 bars, but the chords have 2"},
        {head + "tune | c8 |\ntune | h8 |\n", "test.score:6: error: \"h8 \" doesn't begin with a note"},
        {head + "tune ~ 123\ntune copy\n", "test.score:6: error: tune plays something else"},
        {head + "tune copy tune\n", "test.score:5: error: the parts copy each other in a circle"},
        {"form A\nsection A\nchords | Cx |\n", "test.score:3: error: \"Cx\" is no chord"}};
    for (const auto& [text, expected] : mistakes) EXPECT_THAT(mistake(text), HasSubstr(expected));
}

}  // namespace
}  // namespace content
