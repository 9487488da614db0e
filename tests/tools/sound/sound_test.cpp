/*
 * Renders effects and music from short tables and measures the resulting waves: loudness, peaks,
 * length and the step from the last sample back to the first. Tables go through one file in a
 * shared folder, so its text must be read before the next is written. The instruments are loaded
 * once and shared by the tests. Expected loudness is in LUFS, with small tolerances because the
 * waves are measured and not compared sample by sample.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <fstream>
#include <numbers>

#include "tests/new_folder.h"
#include "tools/sound/effects/effect.h"
#include "tools/sound/loudness.h"
#include "tools/sound/music/performance.h"
#include "tools/sound/vorbis.h"

/// What the synthesiser's own libraries keep is no fault of ours.
extern "C" const char* __lsan_default_suppressions() {
    // The leak sanitizer looks this function up by its plain name, hence extern "C", and ignores
    // leaks whose stack passes through a module or function matching the pattern.
    return "leak:libglib-2.0";
}

namespace content {
namespace {

using testing::HasSubstr;

const Instruments instruments("/usr/share/sounds/sf3/FluidR3Mono_GM.sf3");
const vt::NewFolder folder;

std::filesystem::path file(const std::string& text) {
    // The name returns in the expected messages below, so both must change together.
    const auto path = folder.path / "sound_test.txt";
    std::ofstream(path) << text;
    return path;
}

Audio effect(const std::string& table) {
    // An empty table makes at(0) throw instead of reading beyond the end.
    return render_effect(read_effects(file(table)).at(0), instruments);
}

float steepest(const Wave& wave, std::size_t from, std::size_t to) {
    float steepest = 0;
    for (std::size_t i = from; i < to; ++i)
        steepest = std::max(steepest, std::abs(wave[(i + 1) % wave.size()] - wave[i % wave.size()]));
    return steepest;
}

TEST(Loudness, FollowsTheStandard) {
    // A tone of 997 Hz at full scale in one channel is -3.01 LUFS by definition.
    Audio tone;
    // A full-scale sine has a mean square of 0.5, and 10 log10(0.5) is -3.01. As the tone is
    // steady, its loudest stretch is as loud as the whole, so both measures must agree.
    tone.resize(samples(3));
    for (std::size_t i = 0; i < tone.size(); ++i)
        tone.left[i] =
            static_cast<float>(std::sin(2 * std::numbers::pi * 997 * static_cast<double>(i) / sample_rate));
    EXPECT_NEAR(loudness(tone), -3.01, 0.05);
    EXPECT_NEAR(burst_loudness(tone), -3.01, 0.05);
}

TEST(Effects, AreEvenAndBeginAndEndInSilence) {
    const std::vector<std::string> tables{
        "A sine notes=C6 at=0.5 length=0.4\n", "A noise length=0.3 gain=0.01\n",
        "A celesta notes=C5,E5 step=0.1\n+ bell at=0.2 gain=3\n",
        "A saw notes=400>2000 length=0.5 hold=0.3 echo=0.1,0.5 room=0.5 low=3000\n",
        "A ocarina words=tai4,bang4,le0\n"};
    for (const std::string& table : tables) {
        // Names the table in the message when one of the checks below fails.
        SCOPED_TRACE(table);
        const Audio sound = effect(table);
        // The level is the same for a voice with gain=0.01 and for several voices on top of each
        // other: gain mixes voices within an effect and doesn't make the effect softer.
        EXPECT_NEAR(burst_loudness(sound), -17, 0.1);
        EXPECT_LT(sound.peak(), 0.8f);
        EXPECT_LT(std::abs(sound.left.front()) + std::abs(sound.left.back()), 0.001f);
        // Something must be heard within the first 441 samples, even where the table begins with
        // at=0.5, so silence before the first voice has to be cut off.
        EXPECT_GT(*std::max_element(sound.left.begin(), sound.left.begin() + 441), 0.005f);
    }
    // The option loud shifts the common level: -17 - 3 = -20.
    EXPECT_NEAR(burst_loudness(effect("A sine notes=C7 length=0.4 loud=-3\n")), -20, 0.1);
}

TEST(Effects, StandAboveAllMusicOnASmallSpeaker) {
    // With loud=-20 the sine would be at -37, yet both sounds must come out of the small speaker
    // at -21. That is the floor which keeps them above the music.
    for (const char* soft : {"A sine notes=C6 length=0.4 loud=-20\n", "A wood notes=E5 loud=-4\n"})
        EXPECT_NEAR(burst_loudness(on_small_speaker(effect(soft))), -21, 0.2);
    // Twelve of the sixteen eighths are rests, so one high note carries the piece. Its burst is
    // the hard case, and it must still stay below -24.
    const Audio shrill =
        render_score(read_score(file("form A\npart tune piccolo\nsection A\nchords | C | G |\n"
                                     "tune | z8 | z4 c''4 |\n")),
                     instruments);
    EXPECT_LT(burst_loudness(on_small_speaker(shrill)), -24);
}

TEST(Effects, LoopWithoutASeam) {
    const Audio loop = effect("A noise times=4 step=0.25 length=0.4 attack=0.1 band=900 loop=1\n");
    // Four bursts, 0.25 seconds apart, make a loop of one second. The last starts at 0.75 and
    // lasts until 1.15, so its final 0.15 seconds have to be laid over the beginning.
    EXPECT_EQ(loop.size(), samples(1));
    const std::size_t end = loop.size();
    // The range from end - 1 to end holds just the step over the seam. It may be little steeper
    // than the steepest step inside the loop.
    EXPECT_LT(steepest(loop.left, end - 1, end), 1.2f * steepest(loop.left, 0, end - 1));
    // What sounds on at the end lies over the start: it is as loud there as anywhere.
    const auto height = [&](std::size_t from) {
        return *std::max_element(loop.left.begin() + static_cast<std::ptrdiff_t>(from),
                                 loop.left.begin() + static_cast<std::ptrdiff_t>(from + samples(0.1)));
    };
    // At both places one burst is rising while the one before it fades. Without the overlap the
    // start would be lower. The tolerance is wide because peaks of noise vary.
    EXPECT_NEAR(height(0) / height(samples(0.5)), 1, 0.5);
}

TEST(Effects, PlayRecordings) {
    // The recording lies beside the table, which names it without a folder. It has to be written
    // before the table is rendered.
    std::ofstream(folder.path / "voice.ogg") << encode_vorbis(effect("A sine notes=C6 length=0.4\n"), 0.5f);
    const auto table = read_effects(file("A voice.ogg\n"));
    const Audio voice = render_effect(table[0], instruments);
    EXPECT_NEAR(voice.seconds(), 0.4, 0.1);
    EXPECT_NEAR(burst_loudness(voice), -17, 0.2);
    // The table's line has about a dozen characters, so a recipe of this size must contain the
    // recording's data too.
    EXPECT_GT(table[0].recipe().size(), 1000U) << "another recording makes the sound again";
}

TEST(Effects, MistakesNameTheirLine) {
    const std::vector<std::pair<std::string, std::string>> mistakes{
        {"+ sine\n", "sound_test.txt:1: error: there is no sound yet"},
        {"A sine\n+ sinus\n", "sound_test.txt:2: error: there is no voice or instrument \"sinus\""},
        {"A sine notes=C5,H5\n", "sound_test.txt:1: error: \"H5\" is no note"},
        {"A sine lenght=1\n", "sound_test.txt:1: error: there is no option lenght"},
        {"A sine gain=100\n", "sound_test.txt:1: error: gain is from 0 to 4, not 100"},
        {"A sine low=0\n", "sound_test.txt:1: error: \"0\" can't be heard"},
        {"A harp notes=C5>G5\n", "sound_test.txt:1: error: \"C5>G5\" is no note"},
        {"A sine notes=C3\n", "sound_test.txt:1: error: a phone hardly plays it"},
        {"A ocarina words=hao\n", "sound_test.txt:1: error: \"hao\" has no tone"},
        {"A sine words=hao3\n", "sound_test.txt:1: error: only instruments speak words"},
        {"A missing.ogg\n", "missing.ogg"},
        {"A sine gain=0\n", "sound_test.txt:1: error: nothing can be heard"}};
    for (const auto& [table, expected] : mistakes) {
        // Stays empty if nothing is thrown, and then the comparison fails.
        std::string mistake;
        try {
            effect(table);
        } catch (const std::exception& error) {
            mistake = error.what();
        }
        EXPECT_THAT(mistake, HasSubstr(expected));
    }
}

TEST(Music, LoopsWithoutASeamAndToTheSample) {
    // The last note is still loud when the piece ends, and rings on over its beginning.
    const Score score =
        read_score(file("tempo 137\nform A\nroom 0.5\npart tune vibraphone hold=2\npart pad strings\n"
                        "section A\nchords | C | G |\ntune | c4 e4 | d4 g4 |\npad ~ (123)\n"));
    const Audio piece = render_score(score, instruments);
    // Two bars are eight beats, at tempo 137 about 3.504 seconds. That is no round length, so an
    // error in rounding would show here.
    EXPECT_EQ(piece.size(), samples(8 * 60 / 137.0));
    EXPECT_NEAR(loudness(piece), -25, 1);

    const Audio heard = decode_vorbis(encode_vorbis(piece, 0.3f));
    // The codec works in blocks, and a length padded to a whole block would leave a gap in the
    // loop. The comparison of the seam below also relies on the right end.
    ASSERT_EQ(heard.size(), piece.size());
    const std::size_t end = heard.size();
    // The seam is measured against the last 400 samples and not the whole piece, because a click
    // stands out from what sounds around it. The constant allows for a very quiet end.
    EXPECT_LT(steepest(heard.left, end - 1, end), 1.5f * steepest(heard.left, end - 400, end - 2) + 0.002f);
}

}  // namespace
}  // namespace content
