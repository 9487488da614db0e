/*
 * Plays test tones through a headless engine and judges them by the samples that the sound device
 * has mixed. listen() is the ear of the tests: it runs frames, returns the loudest sample and
 * remembers the steepest step between two samples, which is how clicks and seams are found. Where
 * a change needs a moment to come through, a test listens once without using the result and
 * measures only afterwards.
 */
#include "engine/sound/sound.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>

#include "engine/engine.h"
#include "engine/platform/log.h"
#include "engine/scene/object.h"
#include "engine/sound/muffler.h"
#include "engine/sound/sound_device.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/safe_file.h"
#include "tests/paths.h"

namespace vt {
namespace {

constexpr int silence = 1;  // the mixer rounds by chance

/// Listens to what is mixed without a sound card. Both test sounds are a pure tone.
class SoundTest : public testing::Test {
  protected:
    SoundTest() { start(); }

    // Called a second time by the test that closes its engine, so it builds all that is needed to
    // play; source_ then points into the new engine.
    void start() {
        engine_ = std::make_unique<Engine>(EngineOptions{.headless = true, .visible = false, .seed = 1});
        engine_->add(make_sound_system());
        source_ = Object::make("source").add<SoundSource>();
    }

    static std::shared_ptr<const SoundClip> clip(const std::string& name) {
        return SoundClip::decode(
            SafeFile::read(std::string(paths::tests) + "/engine/sound/" + name).value_or(""));
    }

    /// Lets the time pass; the loudest sample heard meanwhile.
    int listen(double seconds) {
        int loudest = 0;
        // Rounds to whole frames of 1/60 s: 0.05 s becomes 3 of them.
        for (int i = 0; i < static_cast<int>(seconds * 60 + 0.5); ++i) {
            engine_->frame(1.0 / 60);
            const auto& mixed = SoundDevice::current()->mixed();
            // Takes every second sample, so that neighbours of one channel are compared and not
            // left with right.
            for (std::size_t s = 0; s < mixed.size(); s += 2) {
                loudest = std::max(loudest, std::abs(mixed[s]));
                // last_ is kept from frame to frame and between calls, so a jump where two pieces
                // of the mix meet counts too.
                steepest_ = std::max(steepest_, std::abs(mixed[s] - last_));
                last_ = mixed[s];
            }
        }
        return loudest;
    }

    std::unique_ptr<Engine> engine_;
    Ref<SoundSource> source_;
    int last_ = 0;
    int steepest_ = 0;  // the greatest step from one sample to the next
};

TEST_F(SoundTest, PlaysOnceAtTheGlobalVolume) {
    Sound::play(clip("tone.ogg"));
    const int loud = listen(0.2);
    EXPECT_GT(loud, 1000);
    Sound::set_volume(0.25f);
    listen(0.1);
    EXPECT_NEAR(listen(0.1), loud / 4, loud / 20);
    listen(0.2);
    EXPECT_LE(listen(0.2), silence);
    Sound::play(nullptr);
}

TEST_F(SoundTest, NothingOfTheLastRunIsHeardInTheNext) {
    Sound::play(clip("tone.ogg"));
    listen(0.1);
    Sound::set_volume(0);
    // Neither the tone that still plays nor the volume of 0 may carry over. The volume is checked
    // before the silence, which would prove nothing at volume 0.
    engine_->reset_for_run();
    EXPECT_EQ(Sound::volume(), 1);
    listen(0.05);
    EXPECT_LE(listen(0.1), silence);
    Sound::play(clip("tone.ogg"));
    EXPECT_GT(listen(0.1), 1000);
}

TEST_F(SoundTest, MusicAndEffectsHaveSwitchesOfTheirOwn) {
    source_->set_music(true);
    source_->set_loop(true);
    source_->play(clip("tone.ogg"));
    // Leaves the source alone, since it counts as music.
    Sound::set_effects_on(false);
    EXPECT_GT(listen(0.2), 1000);
    Sound::set_music_on(false);
    listen(0.1);
    // A new volume must not make the muted music heard.
    source_->set_volume(0.9f);
    Sound::play(clip("tone.ogg"));
    EXPECT_LE(listen(0.1), silence);
    Sound::set_music_on(true);
    EXPECT_GT(listen(0.2), 1000) << "it has played on";
    Sound::set_music_on(false);
    engine_->reset_for_run();
    EXPECT_TRUE(Sound::music_on() && Sound::effects_on());
}

TEST_F(SoundTest, AMufflerTakesTheHighTonesAndGivesThemBackWithItsScene) {
    source_->set_loop(true);
    // Eight times the pitch lifts the tone into the range that the muffler takes away.
    source_->set_pitch(8);
    source_->play(clip("tone.ogg"));
    listen(0.1);
    const int loud = listen(0.2);
    Muffler& muffler = Object::make("muffler").add<Muffler>();
    muffler.fade(1, 0.4f);
    EXPECT_GT(listen(0.1), loud / 4) << "it fades";
    listen(0.4);
    EXPECT_LT(listen(0.2), loud / 4);
    Sound::play(clip("tone.ogg"), 1, 8);
    EXPECT_LT(listen(0.2), loud / 2) << "sounds that begin are muffled too";
    muffler.fade(0, 0.1f);
    listen(0.2);
    EXPECT_NEAR(listen(0.2), loud, loud / 10);
    muffler.fade(1, 0);
    listen(0.1);
    destroy(muffler.object());
    listen(0.1);
    EXPECT_NEAR(listen(0.2), loud, loud / 10);
}

TEST_F(SoundTest, ASourceThatIsNotActiveSaysThatItCannotPlay) {
    // Static, so that the sink can count in it without a capture, and set to 0 by hand in case the
    // test is repeated in one process.
    static int errors;
    errors = 0;
    set_log_sink([](LogLevel level, std::string_view) { errors += level == LogLevel::error; });
    source_->set_enabled(false);
    source_->play(clip("tone.ogg"));
    set_log_sink(nullptr);
    EXPECT_EQ(errors, 1);
    EXPECT_FALSE(source_->playing());
}

TEST_F(SoundTest, NothingClicks) {
    source_->set_clip(clip("long_tone.ogg"));
    source_->play();
    listen(0.3);
    // The steepest step of the undisturbed tone is the yardstick. Cutting or starting the sound at
    // full strength could jump by far more in one sample, so each pause, resume and deactivation
    // below has to stay under one and a half times this value.
    const int tone = steepest_;
    source_->pause();
    listen(0.1);
    EXPECT_LE(listen(0.2), silence);
    EXPECT_FALSE(source_->playing());
    source_->resume();
    EXPECT_GT(listen(0.2), 1000);
    engine_->pause(true);
    listen(0.05);
    EXPECT_LE(listen(0.2), silence);
    engine_->pause(false);
    EXPECT_GT(listen(0.2), 1000);
    source_->object().set_active(false);
    listen(0.1);
    EXPECT_LE(listen(0.2), silence);
    EXPECT_LT(steepest_, tone * 3 / 2);
}

TEST_F(SoundTest, LongPiecesAreDecodedWhileTheyPlayAndLoop) {
    const auto piece = clip("long_tone.ogg");
    ASSERT_TRUE(piece->streamed());
    source_->set_loop(true);
    source_->play(piece);
    for (int i = 0; i < 20; ++i) EXPECT_GT(listen(1), 1000) << i;
    // Takes effect while the piece plays: it runs to its end and is not begun again.
    source_->set_loop(false);
    listen(10);
    EXPECT_FALSE(source_->playing());
    source_->play(7.5f);
    listen(0.7);
    EXPECT_FALSE(source_->playing());
}

TEST_F(SoundTest, ShortSoundsLoopWithoutASeam) {
    const auto loop = clip("loop.ogg");  // 0.4 s of a tone that goes on where it began
    source_->play(loop);
    // Stops short of the 0.4 s, so the yardstick holds no seam.
    listen(0.3);
    const int tone = steepest_;
    source_->set_loop(true);
    listen(3);
    EXPECT_LT(steepest_, tone * 5 / 4);
    for (int i = 0; i < 20; ++i) EXPECT_GT(listen(0.05), 1000) << i;
}

TEST_F(SoundTest, AStormOfSoundsStaysListenable) {
    const auto tone = clip("tone.ogg");
    // The speeds rise from 1 to 2.99, so the sounds overlap and end at different times; none may
    // be left hanging afterwards.
    for (int i = 0; i < 200; ++i) Sound::play(tone, 1, 1 + 0.01f * static_cast<float>(i));
    listen(1);
    EXPECT_LE(listen(0.1), silence);
}

TEST_F(SoundTest, ClipsOutliveTheDeviceAndPlayOnTheNext) {
    const auto tone = clip("tone.ogg");
    // Weak, so that the test does not keep the device open itself.
    const std::weak_ptr<SoundDevice> device = SoundDevice::current();
    engine_.reset();
    EXPECT_TRUE(device.expired()) << "closed, whatever still holds clips";
    start();
    Sound::play(tone);
    EXPECT_GT(listen(0.2), 1000);
}

TEST_F(SoundTest, LoopsGoOnWhenTheCardWasTakenAway) {
    source_->set_clip(clip("tone.ogg"));
    source_->set_loop(true);
    source_->play();
    const int loud = listen(0.2);
    // A sound played once, long enough to be under way when the card goes. It is not taken up
    // again, so the level falls back to that of the loop.
    Sound::play(clip("long_tone.ogg"));
    listen(0.1);
    SoundDevice::current()->lose();
    listen(0.1);
    EXPECT_FALSE(SoundDevice::current()->lost());
    EXPECT_TRUE(source_->playing());
    EXPECT_NEAR(listen(2), loud, loud / 10);  // the loop alone
    source_->stop();
    listen(0.2);
    EXPECT_LE(listen(0.2), silence);
}

TEST_F(SoundTest, ADamagedFileIsNoClip) {
    set_log_sink([](LogLevel, std::string_view) {});
    EXPECT_FALSE(SoundClip::decode("no sound"));
    set_log_sink(nullptr);
}

}  // namespace
}  // namespace vt
