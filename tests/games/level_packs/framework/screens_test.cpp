/*
 * Exercises events, scene-wide managers, UI animations, screens, popups and safe-area layout on
 * small scenes that are built by hand. Nothing moves by itself: a test makes its calls, lets
 * frames or seconds pass and then looks at positions, opacities, logged messages or what its
 * callbacks noted. What is checked before time passes is therefore what takes effect at once, and
 * what is checked after it is the result of a fade or a queue. The navigation tests share one
 * fixture with four screens and two popups, whose small subclasses count how often they are shown
 * or hidden.
 */
#include "games/level_packs/framework/screens.h"
#include "engine/input/input.h"
#include "games/level_packs/framework/events.h"
#include "games/level_packs/framework/popups.h"
#include "games/level_packs/framework/ui_animation.h"
#include "tests/games/level_packs/framework/framework_fixture.h"

namespace vt::level_packs {
namespace {

using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

struct Base {};
struct Derived : Base {};

// Agrees on two events: one that carries an int and a Base, and one that carries nothing. Any
// other id or set of data must be refused.
class Events : public ShuntboxEventManager<Events> {
  public:
    const EventDataTypes& GetEventDataTypes() const override {
        // Static, because a reference to it is returned and has to stay valid after the call.
        static const EventDataTypes types{{"Moved", {typeid(int), typeid(Base)}}, {"Done", {}}};
        return types;
    }
};

// Follows one queue from before the first frame to its delivery, then three kinds of refused
// events.
TEST_F(Framework, EventsWaitForTheFirstFrameAndCarryWhatWasAgreed) {
    auto& events = canvas_.add<Events>();
    std::vector<std::string> heard;
    const EventHandler done([&](const std::string& id, const Data&) { heard.push_back(id); });
    events.SendEvent("Done");  // nobody listens: lost
    events.RegisterEventHandler("Done", done);
    events.RegisterEventHandler("Done", done);
    // This handler sends another event while its own is being delivered, so delivery must stand
    // being entered again.
    events.RegisterEventHandler("Moved", [&](const std::string&, const Data& data) {
        heard.push_back(std::to_string(*data_at<int>(data, 0)));
        events.SendEvent("Done");
    });
    // No frame has run yet, so both events are held back and nothing is heard until frames pass.
    events.SendEvent("Moved", {3, Base{}});
    events.SendEvent("Done");
    EXPECT_THAT(heard, IsEmpty());
    frames(2);
    // The handler for "Done" is registered twice and hears two sendings, one from inside "Moved"
    // and one from the test: 2 x 2 = 4. The very first "Done" had no listener and is missing.
    EXPECT_THAT(heard, ElementsAre("3", "Done", "Done", "Done", "Done"));
    heard.clear();

    // Takes away one of the two registrations, not both: the next sending is heard once.
    events.UnRegisterEventHandler("Done", done);
    events.SendEvent("Done");
    EXPECT_THAT(heard, ElementsAre("Done"));
    events.SendEvent("Done", {1});
    expect_logged(
        "[EventManager] Number of data items does not match number of types the event is expecting, "
        "eventId: Done");
    // A Derived is not taken for a Base: the types must match exactly, and inheritance does not
    // help.
    events.SendEvent("Moved", {3, Derived{}});
    expect_logged("[EventManager] Mismatched data type for event, eventId: Moved");
    events.RegisterEventHandler("Other", done);
    events.SendEvent("Other");
    expect_logged("[EventManager] Event Id does not exists in the data types dictionary, eventId: Other");
    // Still the one "Done" from above: none of the three refused events has reached a handler.
    EXPECT_EQ(heard.size(), 1u);
}

// The first manager of a type keeps its place, and a second one is logged but lives on. Once the
// first is destroyed, asking for the instance finds the second.
TEST_F(Framework, ASceneHasOneOfEachManager) {
    Object& first = Object::make("first");
    first.add<Events>();
    Object::make("second").add<Events>();
    EXPECT_THAT(logged().back(), HasSubstr("[SingletonComponent] Instance already set for type "));
    EXPECT_EQ(&Events::Instance()->object(), &first);
    destroy_now(first);
    // Asked before Instance(), because that call looks for the manager that is left and changes
    // the answer.
    EXPECT_FALSE(Events::Exists());
    EXPECT_EQ(Events::Instance()->object().name(), "second");
}

TEST_F(Framework, AnAnimationRunsItsPassesAndGoes) {
    Rect& rect = ui::box(canvas_, "Box").rect();
    int ended = 0;
    UIAnimation& move = UIAnimation::PositionX(rect, 10, 110, 1);
    move.startDelay = 0.5f;
    move.startOnFirstFrame = true;
    move.style = UIAnimation::Style::Custom;
    // Doubles the progress, so the way of 100 ends at 10 + 2 * 100 = 210 and not at 110.
    move.animationCurve = [](float t) { return 2 * t; };
    move.OnAnimationFinished += [&](Object& object) {
        ++ended;
        // Asks for the same kind of animation on the same rect from inside the callback; getting
        // the ended one back would restart an object that is about to go.
        EXPECT_NE(&UIAnimation::PositionX(rect, 0, 1), &move) << "one that ends is never used again";
        EXPECT_EQ(object.name(), "Box");
    };
    move.Play();
    EXPECT_EQ(rect.position().x, 10);
    // While one is under way, the same kind on the same rect gives back that very object and no
    // second one that would pull against it.
    EXPECT_EQ(&UIAnimation::PositionX(rect, 10, 110, 1), &move);
    pass_seconds(0.4);
    EXPECT_EQ(rect.position().x, 10);
    pass_seconds(0.6);
    // At 1.0 s half of the movement is over: the curve makes 1 of 0.5, which is already the
    // nominal end.
    EXPECT_NEAR(rect.position().x, 110, 5) << "a curve may go beyond the end";
    pass_seconds(0.7);
    EXPECT_EQ(rect.position().x, 210);
    EXPECT_EQ(ended, 1);

    UIAnimation& turn = UIAnimation::RotationZ(rect, 0, 90, 0.5f);
    // Runs there and back without end: near 90 degrees after the first half second, near 0 after
    // the next. That is why it has to be stopped by its id.
    turn.loopType = UIAnimation::LoopType::Reverse;
    turn.id = "turn";
    turn.Play();
    pass_seconds(0.51);
    EXPECT_NEAR(rect.transform().local_degrees().z, 90, 4);
    pass_seconds(0.5);
    EXPECT_NEAR(rect.transform().local_degrees().z, 0, 8);
    UIAnimation::StopAllById(rect.object(), "turn");
    EXPECT_FALSE(turn.IsPlaying());
    UIAnimation::DestroyAllAnimations(rect.object());
    // The lookup comes a frame after the destruction, when the animation must be gone from the
    // object.
    frames(1);
    EXPECT_EQ(UIAnimation::GetAnimation(rect.object(), UIAnimation::Type::RotationZ), nullptr);

    // The box has no opacity group, which Alpha needs. The message must name the class, the kind,
    // the object and what is lacking.
    UIAnimation::CreateAnimation(UIAnimation::Type::Alpha, rect.object(), true, 0, 1, 1).Play();
    EXPECT_THAT(logged().back(), testing::AllOf(HasSubstr("[UIAnimation]"), HasSubstr("Alpha"),
                                                HasSubstr("Box"), HasSubstr("opacity group")));
}

TEST_F(Framework, ATextFadesIntoAnother) {
    Label& label = ui::text(canvas_, "Text", "old", 40, Color(1, 0, 0, 0.5f));
    UIAnimation::SwapText(label, "new", 1);
    pass_seconds(0.4);
    EXPECT_EQ(label.text, "old");
    EXPECT_LT(label.color().a, 0.1f);
    pass_seconds(1);
    EXPECT_EQ(label.text, "new");
    EXPECT_EQ(label.color(), Color(1, 0, 0, 1));
}

// Runs three effects at once on one object; they touch position, scale and rotation, so each can
// be checked alone. Afterwards all three must be back where they began, without drift.
TEST_F(Framework, EffectsCallForAttentionAndSettle) {
    Object& box = ui::box(canvas_, "Box").at(ui::Corner::centre, {7, 0});
    auto& behaviour = box.add<UIBehaviour>();
    Rect& rect = box.need<Rect>();
    behaviour.Shake(7, 2, 20, 0.1f);
    behaviour.Pulse({1, 1}, 1, 1.5f, 0.4f);
    behaviour.Twist(1, 10, 0.1f);
    pass_seconds(0.1);
    // The shake swings 20 around its base of 7: first to 7 - 20 = -13, then to 7 + 20 = 27.
    EXPECT_NEAR(rect.position().x, -13, 8);
    // 350 is how a twist of minus 10 degrees reads.
    EXPECT_NEAR(rect.transform().local_degrees().z, 350, 4);
    pass_seconds(0.1);
    EXPECT_NEAR(rect.position().x, 27, 12);
    // Half of the pulse's 0.4 s has passed, which is its peak.
    EXPECT_NEAR(rect.transform().local_scale().x, 1.5f, 0.1f);
    pass_seconds(1);
    EXPECT_EQ(rect.position().x, 7);
    EXPECT_EQ(rect.transform().local_scale(), vec3(1));
    // Folds the angle around zero, so that 359.999 counts as settled just like 0.001.
    EXPECT_NEAR(std::remainder(rect.transform().local_degrees().z, 360), 0, 0.01);
}

class TestScreen : public ShuntboxScreen {
  public:
    int shown = 0;
    // The count tells a real change of screen from a Show that does nothing because the screen is
    // there already.
    void OnShowing() override { ++shown; }
    // Both must hold exactly, so a screen that is still sliding or fading is not in view.
    bool in_view() const { return CG().opacity == 1 && RectT().position().x == 0; }
    bool hears() const { return CG().takes_presses; }
};

class Notice : public ShuntboxPopup {
  public:
    int hidden = 0;
    // The base class does its own part first; the count then shows that a popup hides once however
    // often it is asked to.
    void OnHiding(bool cancelled) override {
        ShuntboxPopup::OnHiding(cancelled);
        ++hidden;
    }
};

// Sets up screens "main", "a", "b" and "c", a popup "free" that escape may close and a popup
// "bound" that it may not. Screens and popups lie on the same canvas, and their ids are also their
// object names.
class ScreensAndPopups : public Framework {
  protected:
    ScreensAndPopups() {
        for (const char* id : {"main", "a", "b", "c"}) {
            TestScreen& screen = ui::box(canvas_, id).fill().object().add<TestScreen>();
            screen.id = id;
            screens_.screens.emplace_back(screen);
        }
        for (const char* id : {"free", "bound"}) {
            Object& object = ui::box(canvas_, id).fill();
            Notice& notice = object.add<Notice>();
            notice.animContainer = ui::box(object, "Panel").rect();
            // Compared as a std::string, since two const char* would compare their addresses.
            notice.canAndroidBackClosePopup = id == std::string("free");
        }
        popups_ = Object::make("popups").add<ShuntboxPopupManager>([&](ShuntboxPopupManager& manager) {
            for (const char* id : {"free", "bound"})
                manager.popupInfos.push_back({id, canvas_.at(id).need<Notice>()});
        });
        // The managers get their lists before the first frame runs; after these frames "main" is
        // the current screen.
        frames(2);
    }
    TestScreen& screen(const std::string& id) {
        // The cast holds because the constructor registers nothing but TestScreens. The id must be
        // one of the four, as the pointer is followed unchecked.
        return static_cast<TestScreen&>(*screens_.GetScreenById(id));
    }
    bool open(const std::string& id) { return canvas_.at(id).active(); }
    void escape() {
        InputFeed::key_down("escape");
        InputFeed::key_up("escape");
        // Long enough for a popup or screen to finish its change, so that the next escape meets a
        // settled scene.
        pass_seconds(0.5);
    }
    // Shows the screens one after another and waits for each change to end, which also puts them
    // on the way back in this order.
    void go(std::initializer_list<const char*> ids) {
        for (const char* id : ids) {
            screens_.Show(id);
            pass_seconds(0.4);
        }
    }

    // Initialised before the constructor's body runs, which fills its list of screens.
    ShuntboxScreenManager& screens_ = Object::make("screens").add<ShuntboxScreenManager>();
    Ref<ShuntboxPopupManager> popups_;
};

TEST_F(ScreensAndPopups, TheScreenInViewAloneHearsPresses) {
    EXPECT_TRUE(screen("main").in_view() && screen("main").hears());
    screens_.Show("a");
    EXPECT_TRUE(screen("main").hears() && screen("a").hears()) << "both are in view";
    frames(3);
    // Turns round while "a" is still coming in: "main" must end fully in view, and "a" must not
    // stay half visible or go on hearing presses.
    screens_.Back();  // in the middle of the change
    pass_seconds(0.4);
    EXPECT_TRUE(screen("main").in_view() && screen("main").hears());
    EXPECT_FALSE(screen("a").hears() || screen("a").CG().opacity > 0);
}

TEST_F(ScreensAndPopups, TheWayBackHasAButtonAwayFromHome) {
    Object& object = ui::button(canvas_, "Back", "");
    const Group& group = object.add<ShuntboxScreenBackButton>().CG();
    frames(1);
    EXPECT_TRUE(group.opacity == 0 && !group.takes_presses);
    go({"a", "b"});
    // The button fades with a delay of its own, so it gets more time than the change of screens.
    pass_seconds(0.5);
    EXPECT_TRUE(group.opacity == 1 && group.takes_presses);
    object.need<Button>().press();
    EXPECT_EQ(screens_.CurrentScreenId(), "a");
    object.need<Button>().press();
    // Back at "main" the button stops taking presses at once, without waiting for its fade; a
    // third press could otherwise find nothing to go back to.
    EXPECT_FALSE(group.takes_presses);
}

TEST_F(ScreensAndPopups, TheWayBackIsKept) {
    go({"a", "b", "c"});
    const int shown = screen("c").shown;
    go({"c"});
    EXPECT_EQ(screen("c").shown, shown) << "it is there already";
    // Drops "b" and "c" from the way back, so that the next Back leads to "main" and not to "b".
    // The current id changes at once, no time has to pass.
    screens_.BackTo("a");
    EXPECT_EQ(screens_.CurrentScreenId(), "a");
    screens_.Back();
    EXPECT_EQ(screens_.CurrentScreenId(), "main");
    screens_.Back();
    expect_logged("[ScreenController] There is no screen on the back stack to go back to.");
    go({"a", "b"});
    // An id that is not on the way back unwinds it all, down to "main".
    screens_.BackTo("none");
    EXPECT_EQ(screens_.CurrentScreenId(), "main");
    // An unknown screen, in contrast, leaves the current one as it is; both the transitions and
    // the manager log it.
    screens_.Show("none");
    EXPECT_THAT(logged(), Contains("[ScreenTransitionController] No Screen exists with the id none"));
    expect_logged("[ScreenController] Could not find screen with the given screenId: none");
    EXPECT_EQ(screens_.CurrentScreenId(), "main");
}

TEST_F(ScreensAndPopups, EscapeClosesGoesBackAndQuitsInThatOrder) {
    go({"a"});
    int cancelled = 0;
    const auto closed = [&](bool was_cancelled, const Data& data) {
        // Counts closings that were cancelled and carry no data. The refused second Show must not
        // add its callback, or the count would be 2.
        cancelled += was_cancelled && data.empty();
    };
    // Shown first, so that "free" lies on top and is the one that the first escape meets.
    popups_->Show("bound");
    popups_->Show("free", {}, closed);
    popups_->Show("free", {}, closed);  // refused
    escape();
    EXPECT_EQ(cancelled, 1);
    EXPECT_FALSE(open("free"));
    // This press is swallowed: "bound" stays open, and the screen behind it does not go back
    // either, as the check for "a" below shows.
    escape();
    EXPECT_TRUE(open("bound")) << "it must be answered";
    canvas_.at("bound").need<Notice>().Hide(false);
    pass_seconds(0.4);
    EXPECT_EQ(screens_.CurrentScreenId(), "a");
    escape();
    EXPECT_EQ(screens_.CurrentScreenId(), "main");
    EXPECT_FALSE(engine_.quitting());
    // On the first screen with no popup open there is nothing left to close, so escape ends the
    // program.
    escape();
    EXPECT_TRUE(engine_.quitting());
}

TEST_F(ScreensAndPopups, APopupAnswersOnceAndMayBeClosedWhileItOpens) {
    std::vector<std::string> answers;
    const auto closed = [&](bool, const Data& data) {
        answers.push_back(*data_at<std::string>(data, 0));
        // Thrown after the answer is noted: a failing callback must not keep the popup from
        // closing or from being shown again.
        throw std::runtime_error("a closed callback failed");
    };
    popups_->Show("free", {}, closed);
    // The popup is still opening when it is told to hide, so the two animations meet.
    frames(3);
    auto& notice = canvas_.at("free").need<Notice>();
    notice.HideWithAction("next");
    // Comes while the popup already hides: it is ignored, and neither a second answer nor a second
    // OnHiding follows.
    notice.HideWithAction("again");
    frames(2);
    EXPECT_GT(notice.CG().opacity, 0.5f) << "from full opacity";
    EXPECT_FALSE(notice.Show()) << "it still fades";
    pass_seconds(0.4);
    EXPECT_FALSE(open("free"));
    EXPECT_EQ(notice.hidden, 1);
    EXPECT_THAT(answers, ElementsAre("next"));
    EXPECT_TRUE(notice.Show());
    pass_seconds(0.4);
    // The first opening was cut short in the middle of its growth; the next one must still end at
    // full size.
    EXPECT_EQ(notice.animContainer->transform().local_scale(), vec3(1));
    popups_->Show("none");
    expect_logged("[PopupController] Popup with id none does not exist");
}

TEST_F(Framework, APageKeepsFreeOfTheCutoutsOfOnePhone) {
    using Known = LinePuzzleGame_AdjustLayoutForSafeArea;
    EXPECT_EQ(Known::known_area({1125, 2436}).yMin, 102);
    EXPECT_EQ(Known::known_area({1125, 2436}).yMax, 2304);
    // The same width with another height is not the known phone, so the area reaches up to the
    // full 2000.
    EXPECT_EQ(Known::known_area({1125, 2000}).yMax, 2000);
    struct Phone : SafeAreaAdjuster {
        SafeArea safe_area(vec2 screen) const override { return {20, screen.y - 50}; }
    };
    Object& box = ui::box(canvas_, "Box").fill();
    box.add<Phone>();
    frames(1);
    // A unit is half a pixel here; the inset above lifts the lower edge.
    EXPECT_NEAR(box.need<Rect>().offset_max().y, -40, 0.1);
    // The insets of 20 and 50 pixels are doubled into units: 20 gives the 40 at the upper edge, 50
    // the 100 at this one.
    EXPECT_NEAR(box.need<Rect>().offset_min().y, 100, 0.1);
}

}  // namespace
}  // namespace vt::level_packs
