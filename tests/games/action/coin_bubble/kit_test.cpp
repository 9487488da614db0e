/*
 * Tests shared helpers, most of them in a small scene that load() builds from just the objects
 * needed. The engine's time scale links several of them: a pause sets it to 0, and intros and
 * level loads have to go on regardless, while a camera's shake has to stop. Loading a scene again
 * within a test checks what outlives it, such as the stored sound setting.
 */
#include "engine/draw/camera.h"
#include "engine/motion/animator.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "games/action/coin_bubble/common/load_level.h"
#include "games/action/coin_bubble/common/looks.h"
#include "games/action/coin_bubble/common/panels.h"
#include "games/action/coin_bubble/common/pause.h"
#include "games/action/coin_bubble/common/removal.h"
#include "games/action/coin_bubble/common/sounds.h"
#include "tests/engine/engine_fixture.h"

namespace vt::coin_bubble {
namespace {

class CoinBubbleKit : public EngineTest {
  protected:
    CoinBubbleKit() { Preferences::remove_all(); }
};

TEST(CoinBubbleTexts, NumbersHaveNoFractionWhenTheyAreWhole) {
    EXPECT_EQ(number_text(37), "37");
    EXPECT_EQ(number_text(1.5f), "1.5");
    EXPECT_EQ(number_text(2000000), "2000000");
}

TEST_F(CoinBubbleKit, AnIntroPlaysWhileTimeStands) {
    load([] {
        Object::make("Pause").add<DBXPause>();
        add_intro(Object::make("Panel"));
    });
    frames(3);
    EXPECT_EQ(Time::scale(), 0);
    const Transform& panel = find_object("Panel")->transform();
    EXPECT_LT(panel.local_scale().x, 1);
    // The scale is still 0, so the intro reaches full size only by running on unscaled time.
    pass_seconds(0.4);
    EXPECT_EQ(panel.local_scale().x, 1);
}

TEST_F(CoinBubbleKit, TwoPausesInARowEndWithOneResume) {
    load([] { Object::make("Pause").add<DBXPause>(); });
    frames(2);
    DBXPause& pause = *first_of<DBXPause>();
    // The component has already paused the game by itself, so this is the second pause; pauses
    // aren't counted, and one Resume() undoes both.
    pause.Pause();
    pause.Resume();
    frames(1);
    EXPECT_EQ(Time::scale(), 1);
}

TEST_F(CoinBubbleKit, ALevelThatIsAskedForInAPauseIsLoaded) {
    load([] {
        Object::make("Pause").add<DBXPause>();
        Object::make("Load").add<FZKLoadLevel>();
        Object::make("Restart").add<DBXLoadLevel>();
    });
    for (const bool first : {true, false}) {
        frames(3);
        // The reference goes empty when the scene is replaced, which happens about a second after
        // the request although time stands. The second round runs in the reloaded scene with the
        // other loader.
        const Ref<Object> old = *find_object("Load");
        first ? first_of<FZKLoadLevel>()->RestartLevel() : first_of<DBXLoadLevel>()->RestartLevel();
        pass_seconds(0.9);
        EXPECT_TRUE(old);
        pass_seconds(0.2);
        EXPECT_FALSE(old);
    }
}

TEST_F(CoinBubbleKit, AnObjectsLifeIncludesItsLastClip) {
    load([] {
        Object& object = Object::make("Thing");
        object.add<Animator>();
        object.add<DBXRemoveAfterTime>().removeAnimation =
            std::make_shared<const Clip>(Clip(2).scale({{0, 1}, {2, 0}}));
    });
    // Life is ten seconds with the two-second clip inside it: full size until 8 s, half size at 9
    // s, gone by 10.1 s.
    const Ref<Object> thing = *find_object("Thing");
    pass_seconds(7.9);
    EXPECT_EQ(thing->transform().local_scale().x, 1);
    pass_seconds(1.1);
    EXPECT_NEAR(thing->transform().local_scale().x, 0.5f, 0.1f);
    pass_seconds(1.1);
    EXPECT_FALSE(thing);
}

TEST_F(CoinBubbleKit, TheSoundSwitchKeepsWhatIsChosen) {
    const auto build = [] {
        Object& source = Object::make("Source");
        source.set_tag(effects_tag);
        source.add<SoundSource>();
        Object::make("Switch").add<DBXToggleSound>();
    };
    load(build);
    EXPECT_EQ(Preferences::real(sound_key), 1);
    first_of<DBXToggleSound>()->ToggleSound();
    EXPECT_EQ(first_of<SoundSource>()->volume(), 0);
    // Builds the scene again with a new source, so its silence comes from the choice kept outside
    // the scene.
    load(build);
    EXPECT_EQ(first_of<SoundSource>()->volume(), 0) << "the next scene is silent too";
    EXPECT_FALSE(Sound::effects_on()) << "buttons click no more";
    first_of<DBXToggleSound>()->ToggleSound();
    EXPECT_EQ(first_of<SoundSource>()->volume(), 1);
    EXPECT_EQ(Preferences::real(sound_key), 1);
}

TEST_F(CoinBubbleKit, AShakenCameraStandsStillInAPauseAndComesBackToItsPlace) {
    const vec3 place(1, 2, -10);
    load([&] {
        Object& camera = add_camera().object();
        camera.set_tag("MainCamera");
        camera.transform().set_local_position(place);
        Object::make("Shake").add<DBXShakeCamera>();
    });
    const Transform& camera = Camera::main()->transform();
    frames(2);
    const vec3 aside = camera.position();
    EXPECT_NE(aside, place);
    Time::set_scale(0);
    frames(3);
    EXPECT_EQ(camera.position(), aside);
    Time::set_scale(1);
    // The shake lasts no longer than about a second, then the starting position is restored
    // exactly.
    pass_seconds(1.1);
    EXPECT_EQ(camera.position(), place);
}

}  // namespace
}  // namespace vt::coin_bubble
