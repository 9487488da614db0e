// A level's rules, in the game's own scenes.
#include "engine/draw/screen_effects.h"
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/sound/sound.h"
#include "engine/storage/preferences.h"
#include "engine/ui/button.h"
#include "games/action/flying/controls.h"
#include "games/action/flying/controls_prefs.h"
#include "games/action/flying/course.h"
#include "games/action/flying/crash.h"
#include "games/action/flying/failure.h"
#include "games/action/flying/fuel.h"
#include "games/action/flying/pause.h"
#include "games/action/flying/pickups.h"
#include "games/action/flying/pilot.h"
#include "games/action/flying/progress.h"
#include "games/action/flying/scenes.h"
#include "games/action/flying/start.h"
#include "games/action/flying/take_off.h"
#include "hub/game_configuration.h"
#include "tests/engine/engine_fixture.h"

namespace vt::flying {
namespace {

using testing::Contains;

// Loads the real scenes and steers time, fuel and the plane's place directly. The stored
// preferences are cleared first, so that no test sees the settings of another.
class Level : public EngineTest {
  protected:
    Level() {
        Preferences::remove_all();
        ReceiveLocalDataManager::GetInstance().ReceiveLocalDataJson(
            R"({"SceneName": "Aerovane_GameCompletedScreen"})");
    }
    // Levels count from 1 but the list from 0, so level 2 is entry 1. A number of 0 becomes a huge
    // index, on which at() throws.
    void start(int number) {
        Scenes::load(scenes::in_order().at(static_cast<std::size_t>(number - 1)));
        frames(2);
    }
    /// A level that begins by itself, in the air.
    void fly() {
        start(2);
        pass_seconds(6);
    }
    static void press(const char* button) { find_object(button)->need<Button>().press(); }
    static bool shows(const char* panel) { return find_object(panel); }
    static vec3 plane() { return find_object("Plane")->transform().position(); }
    static FuelController& tank() { return *first_of<FuelController>(); }
    // Lets 0.3 seconds pass to find out, so each call also moves the flight on. The places are
    // compared exactly, since a stopped plane must not move at all.
    bool stands_still() {
        const vec3 before = plane();
        pass_seconds(0.3);
        return plane() == before;
    }
    // The huge rate drains the tank within two frames. It goes back to 1, or a revived flight
    // would run dry again at once.
    void empty_tank() {
        tank().consumptionRate = 1e5f;
        frames(2);
        tank().consumptionRate = 1;
    }
    // Sets the plane into the ring instead of flying there, and gives the contact 0.1 seconds to
    // be noticed.
    void collect(int number) {
        find_object("Plane")->transform().set_position(
            find_object(("Ring" + std::to_string(number)).c_str())->transform().position());
        pass_seconds(0.1);
    }
};

// Eight seconds of waiting in the menu hand nothing over. After Play the control is still off at
// 4.9 seconds and on at 5.1.
TEST_F(Level, ThePlaneIsHandedOverFiveSecondsAfterPlayAndColourComesWithTheTakeOff) {
    start(1);
    pass_seconds(8);
    const AirplaneUserControl& control = *first_of<AirplaneUserControl>();
    EXPECT_FALSE(control.enabled());
    press("Play");
    pass_seconds(4.9);
    EXPECT_FALSE(control.enabled());
    EXPECT_FALSE(shows("MainMenu"));
    pass_seconds(0.2);
    EXPECT_TRUE(control.enabled());
    // The handover alone burns no fuel and brings neither colour nor gauge. These come with the
    // take-off, within the next five seconds.
    EXPECT_EQ(tank().fuelAmount(), 1);
    EXPECT_EQ(ColorCorrection::current()->saturation, 0);
    EXPECT_EQ(find_object("Fuel")->need<Group>().opacity, 0);
    pass_seconds(5);
    EXPECT_LT(tank().fuelAmount(), 1);
    EXPECT_EQ(ColorCorrection::current()->saturation, 1);
    EXPECT_EQ(find_object("Fuel")->need<Group>().opacity, 1);
}

TEST_F(Level, TheTankTellsOnceThatItIsLowAndAgainAfterARing) {
    fly();
    int low = 0;
    FuelController::OnFuelLowEvent.tell(tank(), [&] { ++low; });
    tank().consumptionRate = 100;
    while (tank().fuelAmount() > 0.24f) frames(1);
    // Still draining fast and already low: these frames must not tell it a second time.
    frames(5);
    EXPECT_EQ(low, 1);
    // Slowed down again, so that the ring's fuel isn't burnt before it is checked. Being above the
    // limit once more is what lets the warning come again.
    tank().consumptionRate = 1;
    collect(3);
    EXPECT_GT(tank().fuelAmount(), 0.25f);
    tank().consumptionRate = 100;
    while (tank().fuelAmount() > 0.2f) frames(1);
    EXPECT_EQ(low, 2);
}

TEST_F(Level, AnEmptyTankStopsTimeUntilTheFlightIsRevived) {
    fly();
    empty_tank();
    // The panel is not there at once: nothing shows after 0.9 seconds, and by 4.9 it is up and the
    // flight stands.
    pass_seconds(0.9);
    EXPECT_FALSE(shows("FailMenu"));
    pass_seconds(4);
    EXPECT_TRUE(shows("FailMenu"));
    EXPECT_TRUE(stands_still());
    EXPECT_EQ(Time::own_scale(), 1) << "the host's resume must change nothing";
    press("Revive");
    pass_seconds(0.1);
    EXPECT_FALSE(shows("FailMenu"));
    EXPECT_FALSE(stands_still());
    EXPECT_NEAR(tank().fuelAmount(), 0.5f, 0.02f);
    pass_seconds(2);
    // The fade changes the bloom, so a revived flight must get back both of its values.
    EXPECT_NEAR(Bloom::current()->intensity, 0.8f, 1e-4f);
    EXPECT_NEAR(Bloom::current()->threshold, 0.6f, 1e-4f);
}

// Each round loads the level anew, goes into the slow motion and leaves it by another button:
// Revive, Restart or Leave.
TEST_F(Level, WhoLeavesTheFadeOfAnEmptyTankFliesOnAtFullSpeed) {
    const auto in_fade = [&] {
        fly();
        empty_tank();
        // Late enough for time to run clearly slower, but before the flight is stopped altogether.
        pass_seconds(1.7);
        ASSERT_LT(Time::scale(), 0.7f);
    };
    const auto runs = [&] {
        pass_seconds(3);
        EXPECT_EQ(Time::scale(), 1);
        // The step of the physics has to come back along with the time scale, or the flight would
        // go on with the wrong step.
        EXPECT_EQ(Time::fixed_step(), 0.02f);
        EXPECT_FALSE(shows("FailMenu"));
    };
    in_fade();
    press("Revive");
    runs();
    in_fade();
    press("FailMenu/Card/Restart");
    runs();
    in_fade();
    press("FailMenu/Card/Leave");
    runs();
    EXPECT_EQ(Scenes::active(), scenes::completed);
}

TEST_F(Level, TheLastRingCountsEvenWhileTheFlightFails) {
    fly();
    const int rings = static_cast<int>(all_of<PickupSphere>().size());
    EXPECT_GE(rings, 10);
    // All but the last ring, which is kept for the moment when the fail panel is already up.
    for (int i = 1; i < rings; ++i) collect(i);
    empty_tank();
    pass_seconds(1.5);
    EXPECT_TRUE(shows("FailMenu"));
    collect(rings);
    pass_seconds(0.5);
    EXPECT_FALSE(shows("FailMenu"));
    pass_seconds(6);
    // The flight was in level 2, entry 1 of the list, so entry 2 is the next level.
    EXPECT_EQ(Scenes::active(), scenes::in_order()[2]);
    EXPECT_EQ(Time::scale(), 1);
    EXPECT_EQ(Time::fixed_step(), 0.02f);
}

// A scale of 0 set from outside belongs to the host. Loading a level must not start time again.
TEST_F(Level, TheHostsPauseOutlivesIt) {
    fly();
    Time::set_scale(0);
    start(1);
    EXPECT_EQ(Time::scale(), 0);
}

// The way to the next level takes between four and five seconds of counted time: one before the
// host's pause, none during its ten seconds, then three and one more behind the game's own pause
// panel.
TEST_F(Level, TheNextOneWaitsForTheHostButComesBehindThePausePanel) {
    fly();
    first_of<GameProgressTracker>()->RegisterLevelComplete();
    pass_seconds(1);
    Time::set_scale(0);
    pass_seconds(10);
    EXPECT_EQ(Scenes::active(), scenes::in_order()[1]);
    Time::set_scale(1);
    press("Pause");
    pass_seconds(3);
    EXPECT_TRUE(shows("PausePanel"));
    pass_seconds(1);
    EXPECT_EQ(Scenes::active(), scenes::in_order()[2]);
    // The pause belonged to the level that is gone and must not hold the new one.
    EXPECT_EQ(Time::scale(), 1);
}

TEST_F(Level, ThePauseHoldsTheFlightThroughTheSettingsAndBack) {
    fly();
    press("Pause");
    EXPECT_TRUE(stands_still());
    EXPECT_EQ(Time::own_scale(), 1);
    press("PausePanel/Card/Switches/Settings");
    // After 0.2 seconds the pause panel is still on its way out. A key it took now would resume
    // the flight behind the settings.
    pass_seconds(0.2);
    InputFeed::key_down("escape");  // too early for the pause panel, which goes
    frames(1);
    InputFeed::key_up("escape");
    frames(1);
    EXPECT_TRUE(stands_still());
    // The key has led back from the settings: the pause panel is alone again and fully opaque.
    pass_seconds(2);
    EXPECT_TRUE(shows("PausePanel"));
    EXPECT_FALSE(shows("SettingsPanel"));
    EXPECT_EQ(find_object("PausePanel")->need<Group>().opacity, 1);
    press("Resume");
    EXPECT_FALSE(stands_still());
    pass_seconds(1.5);
    EXPECT_EQ(find_object("Fuel")->need<Group>().opacity, 1);
}

// One second after Play the menu is still fading out, and the pause has to remove the rest of it.
TEST_F(Level, APauseSoonAfterPlayHidesWhatIsLeftOfTheMenu) {
    start(1);
    pass_seconds(8);
    press("Play");
    pass_seconds(1);
    press("Pause");
    EXPECT_TRUE(shows("PausePanel"));
    EXPECT_FALSE(shows("MainMenu"));
}

TEST_F(Level, TheMenuHasMusicAndSoundThatIsOffOutlivesTheHostsPause) {
    // Added before the level is loaded, so that the menu's music has a system to play on.
    engine_.add(make_sound_system());
    start(1);
    EXPECT_TRUE(find_object("MenuMusic")->need<SoundSource>().playing());
    fly();
    press("Pause");
    // One switch turns music and effects off together, and the next press turns both on.
    press("PausePanel/Card/Switches/Sound");
    Sound::set_volume(1);  // as the host does when it goes on
    EXPECT_FALSE(Sound::music_on() || Sound::effects_on());
    press("PausePanel/Card/Switches/Sound");
    EXPECT_TRUE(Sound::music_on() && Sound::effects_on());
}

TEST_F(Level, TheViewRightsItselfSoonAndFollowsAPlaneThatIsPutBackAtOnce) {
    fly();
    Transform& view = find_object("CameraRig")->transform();
    view.set_degrees({0, 0, 150});
    pass_seconds(2);
    // 0.97 is the cosine of about 14 degrees, so the view is nearly upright after two seconds.
    EXPECT_GT(view.up().y, 0.97f);
    view.set_degrees({0, 180, 90});
    // A reset without delay must turn the view within three frames, where righting itself takes
    // much longer.
    find_object("Plane")->need<ObjectResetter>().DelayedReset(0);
    frames(3);
    EXPECT_GT(view.up().y, 0.99f);
    EXPECT_GT(view.forward().z, 0.99f);
}

TEST_F(Level, TheThumbOnThePadSteersWhateverOtherFingersDo) {
    fly();
    // Sends one event of a finger and runs a frame, so that the controls see each event by itself.
    const auto feed = [&](auto action, int id, vec2 place) {
        action(id, place);
        frames(1);
    };
    // Finger 4 is the thumb. 200 units aside give a roll of 0.35, and 300 along y give a pitch of
    // -0.5, which climbs.
    feed(InputFeed::press, 4, {200, 200});
    feed(InputFeed::move, 4, {400, 200});
    const float right = Controls::axis("Roll");
    EXPECT_NEAR(right, 0.35f, 0.01f);
    const vec3 brakes = find_object("Brakes")->transform().position();
    // A second finger on the brakes must leave the roll exactly as it was, and the thumb must
    // still steer after that finger has gone.
    feed(InputFeed::press, 7, vec2(brakes));
    EXPECT_TRUE(Controls::held("Brakes"));
    EXPECT_EQ(Controls::axis("Roll"), right);
    feed(InputFeed::release, 7, vec2(brakes));
    EXPECT_FALSE(Controls::held("Brakes"));
    feed(InputFeed::move, 4, {200, 500});
    EXPECT_NEAR(Controls::axis("Pitch"), -0.5f, 0.01f);
    feed(InputFeed::release, 4, {200, 500});
    EXPECT_EQ(Controls::axis("Pitch"), 0);
}

TEST_F(Level, ControlsAreKeptAndTiltingIsSwitchedOffByEachLevel) {
    // The fixture has cleared the store, so these are the defaults before any level has started.
    EXPECT_TRUE(ControlsPrefs::IsRollEnabled());
    EXPECT_FALSE(ControlsPrefs::IsMouseEnabled());
    EXPECT_FALSE(ControlsPrefs::IsInversePitch());
    EXPECT_EQ(Preferences::integer("FlightControls_TiltEnabled"), 1);
    start(1);
    EXPECT_EQ(Preferences::integer("FlightControls_TiltEnabled"), 0);
    EXPECT_TRUE(shows("Pad"));
}

TEST_F(Level, WhoLeavesTheBoundsComesBackToThePlatform) {
    fly();
    find_object("Plane")->transform().set_position({0, 9000, 0});
    pass_seconds(3);
    EXPECT_LT(plane().y, 100);
}

/// A calm player: leans into the turn as far as the goal lies aside, and lets go to come level.
void steer_towards(vec3 goal) {
    const Object& plane = *find_object("Plane");
    const AeroplaneController& model = plane.need<AeroplaneController>();
    const vec3 way = goal - plane.transform().position(), ahead = plane.transform().forward();
    // The remainder picks the shorter way round: from a heading of -170 degrees to one of 170 the
    // difference is 340, which becomes -20.
    const float turn = std::remainder(std::atan2(way.x, way.z) - std::atan2(ahead.x, ahead.z), 6.2831853f);
    const float climb = std::atan2(way.y, glm::length(vec2(way.x, way.z)));
    // The wanted bank is 1.5 times the turn, at most 0.8 to either side. What remains is how far
    // the plane still has to roll.
    const float lean = glm::clamp(1.5f * turn, -0.8f, 0.8f) - model.RollAngle();
    // Pushes only while the bank falls short. For a turn of 0.4 the bank should be 0.6: at 0.5 the
    // stick gets 0.2, at 0.7 it is let go and the plane levels itself.
    Controls::set_axis("Roll", lean * turn > 0 ? glm::clamp(2 * lean, -0.35f, 0.35f) : 0);
    // The pitch angle is negative with the nose up, so the sum is 0 once the nose points along the
    // climb. A goal 0.2 above a level plane gives -0.4.
    Controls::set_axis("Pitch", glm::clamp(-2 * (climb + model.PitchAngle()), -0.5f, 0.5f));
}

TEST_F(Level, EachCanBeFlownThroughOnItsFuel) {
    for (int number = 1; number <= 3; ++number) {
        start(number);
        // The first level waits at its menu for Play, the others begin by themselves.
        if (number == 1) {
            pass_seconds(8);
            press("Play");
        }
        pass_seconds(6);
        for (const PickupSphere* ring : all_of<PickupSphere>()) {
            const vec3 place = ring->transform().position();
            // At most 600 frames of 0.05 seconds, 30 seconds for each ring. The last 18 units are
            // left to the plane's own course, and a missed ring shows in the scene check at the
            // end.
            for (int i = 0; i < 600 && glm::distance(plane(), place) > 18; ++i) {
                steer_towards(place);
                engine_.frame(0.05);
            }
        }
        pass_seconds(7);
        EXPECT_EQ(Scenes::active(), scenes::in_order()[static_cast<std::size_t>(number)]);
    }
}

// With no scene to follow, the active one stays as it is and a line goes to the log.
TEST_F(Level, AfterTheLastSceneComesTheSameAgain) {
    Scenes::load(scenes::completed);
    frames(2);
    Object::make("Test").add<LevelCompleteController>().HandleLevelComplete();
    frames(2);
    EXPECT_EQ(Scenes::active(), scenes::completed);
    EXPECT_THAT(logged(), Contains("AEROVANE: Trying to load next scene from the last scene."));
}

TEST(Courses, LeadFromRingToRingWithoutSharpBends) {
    for (const Course& course : courses()) {
        // The first course is the gentlest: its bends may reach 20 degrees, those of the others
        // 35.
        const float widest = &course == &courses().front() ? 20 : 35;
        std::vector<vec3> places = course.rings();
        for (std::size_t i = 1; i < course.way.size(); ++i) {
            EXPECT_LE(std::abs(course.way[i].turn), widest);
            // The climb is an angle of its own, so it is compared with the one before, while a
            // turn is already a change. That is why the loop starts at 1.
            EXPECT_LE(std::abs(course.way[i].climb - course.way[i - 1].climb), 15);
            EXPECT_LT(glm::length(places[i]), 1800) << "near enough to begin anew at the platform";
        }
    }
}

}  // namespace
}  // namespace vt::flying
