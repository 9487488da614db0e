/*
 * Exercises the shared parts of the level packs in a running engine: events, animations, pages and
 * popups, pools and lists, fingers, progress, utilities, saves and work in other threads. The
 * cases with a canvas build objects on it, act on them, let frames or seconds pass and then look
 * at the result, because much takes effect only in a later frame. Logged lines are compared as
 * well. The cases about saves own an engine and a folder, and end and start the engine again over
 * the same files to see what was kept.
 */
#include <unistd.h>

#include "engine/input/input.h"
#include "engine/storage/safe_file.h"
#include "engine/ui/build.h"
#include "games/level_packs/common/board_finger.h"
#include "games/level_packs/common/currencies.h"
#include "games/level_packs/common/popups.h"
#include "games/level_packs/common/progress.h"
#include "games/level_packs/common/recyclable_list.h"
#include "games/level_packs/common/screens.h"
#include "games/level_packs/common/sounds.h"
#include "games/level_packs/common/ui_line.h"
#include "games/level_packs/common/utilities.h"
#include "games/level_packs/common/worker.h"
#include "tests/engine/engine_fixture.h"

namespace vt::level_packs {
namespace {

using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

class Framework : public EngineTest {
  protected:
    // The engine is up by now, as the base class is built first. What it logged on the way must
    // not meet an expectation of the case.
    Framework() { logged().clear(); }
    // Empties the log after the look, so the next expectation can be met only by lines logged
    // later.
    void expect_logged(const std::string& line) {
        EXPECT_THAT(logged(), Contains(line));
        logged().clear();
    }
    Object& canvas_ = ui::canvas("Canvas");
};

// Events.

struct Base {};
// Serves to show that an event wants exactly the type that was agreed: a derived one is refused.
struct Derived : Base {};

class Events : public ShuntboxEventManager<Events> {
  public:
    const EventDataTypes& GetEventDataTypes() const override {
        // Moved carries an int and a Base, Done carries nothing. Number and types of the data are
        // checked against this table when an event is sent.
        static const EventDataTypes types{{"Moved", {typeid(int), typeid(Base)}}, {"Done", {}}};
        return types;
    }
};

TEST_F(Framework, EventsWaitForTheFirstFrameAndCarryWhatWasAgreed) {
    auto& events = canvas_.add<Events>();
    std::vector<std::string> heard;
    const EventHandler done([&](const std::string& id, const Data&) { heard.push_back(id); });
    events.SendEvent("Done");  // nobody listens: lost
    events.RegisterEventHandler("Done", done);
    // The same handler twice on purpose: it is then called twice for each event.
    events.RegisterEventHandler("Done", done);
    events.RegisterEventHandler("Moved", [&](const std::string&, const Data& data) {
        heard.push_back(std::to_string(*data_at<int>(data, 0)));
        events.SendEvent("Done");
    });
    events.SendEvent("Moved", {3, Base{}});
    events.SendEvent("Done");
    EXPECT_THAT(heard, IsEmpty());
    frames(2);
    // Moved gives the 3, and its handler sends one Done. With the Done that was waiting there are
    // two, each heard by two registrations: four in all. The one sent before anybody listened is
    // not among them.
    EXPECT_THAT(heard, ElementsAre("3", "Done", "Done", "Done", "Done"));
    heard.clear();

    // Takes away one of the two registrations, so the next Done is heard once. After the first
    // frame it is also heard at once, without waiting for another.
    events.UnRegisterEventHandler("Done", done);
    events.SendEvent("Done");
    EXPECT_THAT(heard, ElementsAre("Done"));
    events.SendEvent("Done", {1});
    expect_logged(
        "[EventManager] Number of data items does not match number of types the event is expecting, "
        "eventId: Done");
    events.SendEvent("Moved", {3, Derived{}});
    expect_logged("[EventManager] Mismatched data type for event, eventId: Moved");
    events.RegisterEventHandler("Other", done);
    events.SendEvent("Other");
    expect_logged("[EventManager] Event Id does not exists in the data types dictionary, eventId: Other");
    // None of the three refused events reached a handler.
    EXPECT_EQ(heard.size(), 1u);
}

TEST_F(Framework, ASceneHasOneOfEachManager) {
    Object& first = Object::make("first");
    first.add<Events>();
    Object::make("second").add<Events>();
    EXPECT_THAT(logged().back(), HasSubstr("[SingletonComponent] Instance already set for type "));
    // The first manager stays the instance, and the second only causes the log line.
    EXPECT_EQ(&Events::Instance()->object(), &first);
    destroy_now(first);
    // To be asked before Instance, which looks for a remaining manager and finds the second.
    EXPECT_FALSE(Events::Exists());
    EXPECT_EQ(Events::Instance()->object().name(), "second");
}

// Animations.

TEST_F(Framework, AnAnimationRunsItsPassesAndGoes) {
    Rect& rect = ui::box(canvas_, "Box").rect();
    int ended = 0;
    UIAnimation& move = UIAnimation::PositionX(rect, 10, 110, 1);
    move.startDelay = 0.5f;
    move.startOnFirstFrame = true;
    move.style = UIAnimation::Style::Custom;
    // Goes to 2 instead of 1, so the end lies at 10 + 2 * 100 = 210 and not at 110.
    move.animationCurve = [](float t) { return 2 * t; };
    move.OnAnimationFinished += [&](Object& object) {
        ++ended;
        EXPECT_NE(&UIAnimation::PositionX(rect, 0, 1), &move) << "one that ends is never used again";
        EXPECT_EQ(object.name(), "Box");
    };
    move.Play();
    EXPECT_EQ(rect.position().x, 10);
    // While an animation of this kind is there, asking for one returns the same object and makes
    // no second.
    EXPECT_EQ(&UIAnimation::PositionX(rect, 10, 110, 1), &move);
    pass_seconds(0.4);
    EXPECT_EQ(rect.position().x, 10);
    pass_seconds(0.6);
    // One second has passed, of which half was the delay. At half time the curve gives 2 * 0.5 =
    // 1, which is 110.
    EXPECT_NEAR(rect.position().x, 110, 5) << "a curve may go beyond the end";
    pass_seconds(0.7);
    EXPECT_EQ(rect.position().x, 210);
    EXPECT_EQ(ended, 1);

    UIAnimation& turn = UIAnimation::RotationZ(rect, 0, 90, 0.5f);
    // Half a second to 90 degrees and half a second back, so after about one second it is near 0
    // again.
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
    // What is destroyed is gone after the next frame.
    frames(1);
    EXPECT_EQ(UIAnimation::GetAnimation(rect.object(), UIAnimation::Type::RotationZ), nullptr);

    // The box has no opacity group to fade. That is logged with the kind and the name of the
    // object.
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
    // The label began half transparent but ends opaque: the new text fades in fully, not to the
    // old alpha.
    EXPECT_EQ(label.color(), Color(1, 0, 0, 1));
}

TEST_F(Framework, EffectsCallForAttentionAndSettle) {
    Object& box = ui::box(canvas_, "Box").at(ui::Corner::centre, {7, 0});
    auto& behaviour = box.add<UIBehaviour>();
    Rect& rect = box.need<Rect>();
    behaviour.Shake(7, 2, 20, 0.1f);
    behaviour.Pulse({1, 1}, 1, 1.5f, 0.4f);
    behaviour.Twist(1, 10, 0.1f);
    pass_seconds(0.1);
    // The shake swings 20 to both sides of 7: first to -13, later to 27. The twist of -10 degrees
    // is read as 350.
    EXPECT_NEAR(rect.position().x, -13, 8);
    EXPECT_NEAR(rect.transform().local_degrees().z, 350, 4);
    pass_seconds(0.1);
    EXPECT_NEAR(rect.position().x, 27, 12);
    EXPECT_NEAR(rect.transform().local_scale().x, 1.5f, 0.1f);
    pass_seconds(1);
    EXPECT_EQ(rect.position().x, 7);
    EXPECT_EQ(rect.transform().local_scale(), vec3(1));
    // An angle just below 360 is as good as one just above 0; the remainder brings both near 0.
    EXPECT_NEAR(std::remainder(rect.transform().local_degrees().z, 360), 0, 0.01);
}

// Pages and popups.

class Page : public ShuntboxScreen {
  public:
    int shown = 0;
    void OnShowing() override { ++shown; }
    // A page may be opaque and still be on its way, so the position counts as well.
    bool in_view() const { return CG().opacity == 1 && RectT().position().x == 0; }
    bool hears() const { return CG().takes_presses; }
};

class Notice : public ShuntboxPopup {
  public:
    int hidden = 0;
    void OnHiding(bool cancelled) override {
        ShuntboxPopup::OnHiding(cancelled);
        ++hidden;
    }
};

class PagesAndPopups : public Framework {
  protected:
    // Both managers get all their pages and popups before the first frame runs, and the two frames
    // at the end let them start. After that main is in view.
    PagesAndPopups() {
        for (const char* id : {"main", "a", "b", "c"}) {
            Page& page = ui::box(canvas_, id).fill().object().add<Page>();
            page.id = id;
            screens_.screens.emplace_back(page);
        }
        for (const char* id : {"free", "bound"}) {
            Object& object = ui::box(canvas_, id).fill();
            Notice& notice = object.add<Notice>();
            notice.animContainer = ui::box(object, "Panel").rect();
            // Only the popup called free may be closed with escape.
            notice.canAndroidBackClosePopup = id == std::string("free");
        }
        popups_ = Object::make("popups").add<ShuntboxPopupManager>([&](ShuntboxPopupManager& manager) {
            for (const char* id : {"free", "bound"})
                manager.popupInfos.push_back({id, canvas_.at(id).need<Notice>()});
        });
        frames(2);
    }
    Page& page(const std::string& id) { return static_cast<Page&>(*screens_.GetScreenById(id)); }
    bool open(const std::string& id) { return canvas_.at(id).active(); }
    // Also waits half a second, so that a popup or page has finished closing before the next key.
    void escape() {
        InputFeed::key_down("escape");
        InputFeed::key_up("escape");
        pass_seconds(0.5);
    }
    // Waits after each page until its change is over. Cases that want to disturb a change call
    // Show themselves.
    void go(std::initializer_list<const char*> ids) {
        for (const char* id : ids) {
            screens_.Show(id);
            pass_seconds(0.4);
        }
    }

    ShuntboxScreenManager& screens_ = Object::make("screens").add<ShuntboxScreenManager>();
    Ref<ShuntboxPopupManager> popups_;
};

TEST_F(PagesAndPopups, ThePageInViewAloneHearsPresses) {
    EXPECT_TRUE(page("main").in_view() && page("main").hears());
    screens_.Show("a");
    // During a change neither page takes presses, so a quick second tap cannot hit the page that
    // leaves or the one that comes.
    EXPECT_FALSE(page("main").hears() || page("a").hears());
    frames(3);
    screens_.Back();  // in the middle of the change
    pass_seconds(0.4);
    EXPECT_TRUE(page("main").in_view() && page("main").hears());
    EXPECT_FALSE(page("a").hears() || page("a").CG().opacity > 0);
}

TEST_F(PagesAndPopups, TheWayBackIsKept) {
    go({"a", "b", "c"});
    const int shown = page("c").shown;
    go({"c"});
    // Behind c lie main, a and b. Going back to a drops b as well, so the next step back leads to
    // main and the one after it finds nothing.
    EXPECT_EQ(page("c").shown, shown) << "it is there already";
    screens_.BackTo("a");
    EXPECT_EQ(screens_.CurrentScreenId(), "a");
    screens_.Back();
    EXPECT_EQ(screens_.CurrentScreenId(), "main");
    screens_.Back();
    expect_logged("[ScreenController] There is no screen on the back stack to go back to.");
    go({"a", "b"});
    // An id that is not on the way back unwinds all of it, down to main.
    screens_.BackTo("none");
    EXPECT_EQ(screens_.CurrentScreenId(), "main");
    screens_.Show("none");
    // Two lines are logged by the one call. This look leaves the log as it is; the next one
    // empties it.
    EXPECT_THAT(logged(), Contains("[ScreenTransitionController] No Screen exists with the id none"));
    expect_logged("[ScreenController] Could not find screen with the given screenId: none");
    EXPECT_EQ(screens_.CurrentScreenId(), "main");
}

TEST_F(PagesAndPopups, EscapeClosesGoesBackAndQuitsInThatOrder) {
    go({"a"});
    int cancelled = 0;
    const auto closed = [&](bool was_cancelled, const Data& data) {
        // Counts only a closing that was cancelled and brought no data.
        cancelled += was_cancelled && data.empty();
    };
    popups_->Show("bound");
    popups_->Show("free", {}, closed);
    popups_->Show("free", {}, closed);  // refused
    escape();
    // Still 1, though free was shown twice: the refused call does not get its callback called.
    EXPECT_EQ(cancelled, 1);
    EXPECT_FALSE(open("free"));
    escape();
    // The popup keeps the key from the page below as well: a is still the current page afterwards.
    EXPECT_TRUE(open("bound")) << "it must be answered";
    canvas_.at("bound").need<Notice>().Hide(false);
    pass_seconds(0.4);
    EXPECT_EQ(screens_.CurrentScreenId(), "a");
    escape();
    EXPECT_EQ(screens_.CurrentScreenId(), "main");
    EXPECT_FALSE(engine_.quitting());
    escape();
    EXPECT_TRUE(engine_.quitting());
}

TEST_F(PagesAndPopups, APopupAnswersOnceAndMayBeClosedWhileItOpens) {
    std::vector<std::string> answers;
    const auto closed = [&](bool, const Data& data) {
        answers.push_back(*data_at<std::string>(data, 0));
        // A callback that fails must not keep the popup from closing, as the checks for hidden and
        // for its answer show.
        throw std::runtime_error("a closed callback failed");
    };
    popups_->Show("free", {}, closed);
    frames(3);
    auto& notice = canvas_.at("free").need<Notice>();
    notice.HideWithAction("next");
    // Comes while the popup is already closing and is ignored, so its answer never arrives.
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
    // Closing in the middle of the opening must not leave the panel at a partial size for the next
    // time.
    EXPECT_EQ(notice.animContainer->transform().local_scale(), vec3(1));
    popups_->Show("none");
    expect_logged("[PopupController] Popup with id none does not exist");
}

TEST_F(Framework, APageKeepsFreeOfTheCutoutsOfOnePhone) {
    using Known = LinePuzzleGame_AdjustLayoutForSafeArea;
    EXPECT_EQ(Known::known_area({1125, 2436}).yMin, 102);
    // On this one size 2436 - 2304 = 132 pixels are kept free at the far end. The other height has
    // no entry and keeps its full 2000.
    EXPECT_EQ(Known::known_area({1125, 2436}).yMax, 2304);
    EXPECT_EQ(Known::known_area({1125, 2000}).yMax, 2000);
    struct Phone : SafeAreaAdjuster {
        // The two ends differ, so exchanged edges would be noticed: 20 pixels become 40 units and
        // 50 become 100.
        SafeArea safe_area(vec2 screen) const override { return {20, screen.y - 50}; }
    };
    Object& page = ui::box(canvas_, "Page").fill();
    page.add<Phone>();
    frames(1);
    // A unit is half a pixel here; the inset above lifts the lower edge.
    EXPECT_NEAR(page.need<Rect>().offset_max().y, -40, 0.1);
    EXPECT_NEAR(page.need<Rect>().offset_min().y, 100, 0.1);
}

// Pools and lists.

Object& make_row(Object& parent);

class Row : public RecyclableListItem<int> {
  public:
    // Counts the views that were really made; a view used again goes through Setup only. It is
    // shared by all lists, so a case sets it to 0 first.
    static inline int made = 0;
    int number = -1;
    void Initialize(const int&) override { ++made; }
    void Setup(const int& data) override { number = data; }
    void Removed() override { number = -1; }
};

Object& make_row(Object& parent) {
    Object& row = ui::button(parent, "Row", "").size(100, 100);
    row.add<Row>();
    return row;
}

TEST_F(Framework, APoolHandsOutWhatIsFree) {
    Object& home = ObjectPool::CreatePoolContainer(canvas_);
    // Starts without any object, so the first request has to make one. It reports that in made.
    ShuntboxObjectPool pool(make_row, 0, home);
    bool made = false;
    Object& first = pool.GetObject(canvas_, made);
    EXPECT_TRUE(made && first.active());
    ObjectPool::ReturnObjectToPool(first);
    // A returned object moves under the home of the pool, and the next request gets this very
    // object back.
    EXPECT_EQ(first.parent(), &home);
    EXPECT_EQ(&pool.GetObject(canvas_, made), &first);
    EXPECT_FALSE(made);
    ShuntboxObjectPool::ReturnChildObjectsToPool(canvas_);
    EXPECT_FALSE(first.active());
    // The canvas never came from a pool, which is logged.
    ObjectPool::ReturnObjectToPool(canvas_);
    EXPECT_THAT(logged().back(), testing::AllOf(HasSubstr("[ObjectPool]"), HasSubstr("Canvas")));

    ObjectPool unseen(make_row, 1, canvas_, ObjectPool::PoolBehaviour::OpacityGroup);
    // The last child of the canvas is the one object that this pool has just made. With this
    // behaviour it stays active and is hidden by opacity alone, without taking presses.
    const Group& group = *canvas_.child(canvas_.child_count() - 1).get<Group>();
    EXPECT_TRUE(group.object().active());
    EXPECT_TRUE(group.opacity == 0 && !group.takes_presses);
    unseen.GetObject();
    EXPECT_TRUE(group.opacity == 1 && group.takes_presses);
}

class LongList : public Framework {
  protected:
    std::vector<int> numbers(int count) {
        std::vector<int> all;
        for (int i = 0; i < count; ++i) all.push_back(i);
        return all;
    }
    std::vector<int> shown() {
        std::vector<int> all;
        for (const Row* row : canvas_.all_in_children<Row>()) all.push_back(row->number);
        return all;
    }
    // Three in a line, and two and a half lines in view.
    ScrollView& scroll_ = ui::scroll(canvas_, "List").size(320, 250);
    // Declared after the scroll view because it is built inside it.
    Object& fields_ =
        ui::grid(scroll_.object(), "Fields", vec2(100), vec2(0), 3).with([](Grid& grid) { grid.hug = true; });
};

TEST_F(LongList, OnlyWhatIsInViewHasAView) {
    Row::made = 0;
    scroll_.set_content(fields_.need<Rect>());
    RecyclableListHandler<int> list(numbers(500), make_row, fields_.need<Rect>(), scroll_);
    int clicked = -1;
    list.OnListItemClicked = [&](int, int number) { clicked = number; };
    list.Setup();
    // A view 250 high touches three lines of 100, and each line has three fields.
    EXPECT_THAT(shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8));
    for (int offset = 0; offset < 5000; offset += 170) {
        scroll_.set_offset(static_cast<float>(offset));
        EXPECT_EQ(shown().front(), offset / 100 * 3) << offset;
        EXPECT_GE(shown().size(), 9u) << offset;
    }
    scroll_.set_offset(120);
    EXPECT_THAT(shown(), ElementsAre(3, 4, 5, 6, 7, 8, 9, 10, 11));
    scroll_.set_offset(9000);  // past all that is shown
    EXPECT_THAT(shown(), ElementsAre(270, 271, 272, 273, 274, 275, 276, 277, 278));
    scroll_.set_offset(50);
    EXPECT_THAT(shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8));
    // At most four lines touch the view at once, so twelve views are enough however far the list
    // was scrolled.
    EXPECT_LE(Row::made, 12);
    frames(1);
    canvas_.all_in_children<Row>()[4]->UIButton()->press();
    EXPECT_EQ(clicked, 4);

    list.UpdateDataObjects(numbers(4));
    EXPECT_THAT(shown(), ElementsAre(0, 1, 2, 3));
    // The shorter list also starts at its top again, as the old offset would lie beyond its end.
    EXPECT_EQ(scroll_.offset(), 0);
    list.UpdateDataObjects({});
    list.Refresh();
    EXPECT_THAT(shown(), IsEmpty());
}

// What follows a finger.

TEST_F(Framework, ABoardFollowsItsFingersFromTheFirstPixel) {
    Object& board = ui::card(canvas_, "Board").size(400, 400);
    auto& finger = board.add<BoardFinger>();
    std::vector<std::string> heard;
    const auto note = [&](const char* what, int id, vec2 at) {
        heard.push_back(what + std::to_string(id) + " " + std::to_string(std::lround(at.x)));
    };
    // The callbacks write down what they hear, with the finger and its rounded x, so order and
    // place can be compared in one list.
    finger.pressed = [&](int id, vec2 at) { note("down", id, at); };
    finger.moved = [&](int id, vec2 at) { note("move", id, at); };
    finger.released = [&](int id, vec2 at, bool cancelled) { note(cancelled ? "lost" : "up", id, at); };
    frames(1);
    InputFeed::press(1, {512, 384});
    InputFeed::move(1, {513, 384});
    InputFeed::press(2, {10, 10});  // beside it
    frames(1);
    InputFeed::move(1, {900, 384});
    InputFeed::move(2, {512, 384});
    InputFeed::release(1, {901, 384});
    InputFeed::press(1, {500, 384});
    frames(1);
    // Finger 2 went down beside the board, so nothing is heard of it, even when it later moves
    // across the middle. Moves within one frame are all told, in their order.
    EXPECT_THAT(heard, ElementsAre("down1 512", "move1 513", "move1 900", "up1 901", "down1 500"));
    heard.clear();
    // Finger 1 is still down. Switching the board off ends its touch as cancelled, at the last
    // place that was known.
    board.set_active(false);
    EXPECT_THAT(heard, ElementsAre("lost1 500"));
}

// Progress.

TEST_F(Framework, ABarThatWaitsInTheDarkShowsItsLastProgress) {
    Object& box = ui::box(canvas_, "Bar").size(660, 40).hidden();
    auto& bar = box.add<ShuntboxProgressBar>();
    bar.barFillArea = box.need<Rect>();
    bar.bar = ui::box(box, "Filling").size(1, 40).rect();
    // The bar is hidden while both values are set; once it is shown only the later one counts.
    bar.SetProgress(0.2f);
    bar.SetProgress(0.5f);
    box.set_active(true);
    frames(2);
    // An empty bar is 60 wide and a full one 660, so half is 60 + 0.5 * 600 = 360.
    EXPECT_EQ(bar.bar->size(), vec2(360, 40));
    EXPECT_EQ(bar.GetBarWidth(0), 60);
    bar.SetProgressAnimated(0, 1, 0.5f, 0.5f);
    pass_seconds(0.4);
    // After 0.4 seconds the delay of half a second is not over, so the bar stands at its start.
    EXPECT_EQ(bar.bar->size().x, 60);
    pass_seconds(1);
    EXPECT_EQ(bar.bar->size().x, 660);

    auto& ring = box.add<ShuntboxProgressRing>([&](ShuntboxProgressRing& ring) {
        ring.firstHalf = ui::box(box, "First").rect();
        ring.secondHalf = ui::box(box, "Second").rect();
    });
    EXPECT_EQ(ring.firstHalf->transform().local_degrees().z, 180);
    ring.SetProgress(0.75f);
    // Three quarters: the first half has made its whole turn from 180 to 0, and the quarter that
    // remains turns the second half by 90 of its 180 degrees.
    EXPECT_NEAR(ring.firstHalf->transform().local_degrees().z, 0, 0.01);
    EXPECT_NEAR(ring.secondHalf->transform().local_degrees().z, 90, 0.01);
}

TEST_F(Framework, ATogglesKnobDecidesByItsSide) {
    Object& track = ui::card(canvas_, "Track").size(200, 100);
    std::vector<bool> told;
    auto& toggle = track.add<ToggleSlider>([&](ToggleSlider& toggle) {
        toggle.handleSlideArea = track.need<Rect>();
        toggle.handle = ui::box(track, "Knob").rect();
        toggle.OnValueChanged = [&](bool on) { told.push_back(on); };
    });
    frames(1);
    EXPECT_EQ(toggle.handle->position().x, 100);
    for (const float x : {500.0f, 505.0f, 520.0f}) {  // left, left, right of the middle
        InputFeed::press(0, {x, 384});
        frames(1);
        InputFeed::release(0, {x, 384});
        pass_seconds(0.3);
    }
    // The first true is told at the beginning, when the knob stands on the right. The first press
    // on the left tells false, the second changes nothing and tells nothing, and the one on the
    // right tells true.
    EXPECT_THAT(told, ElementsAre(true, false, true));
    EXPECT_EQ(toggle.handle->position().x, 100);
}

TEST(UILine, IsMadeOfSegmentsJointsAndRoundEnds) {
    ShuntboxUILine line;
    line.SetThickness(2);
    line.SetPoints({{0, 0}, {0, 0}});
    EXPECT_THAT(line.mesh(), IsEmpty()) << "one point is no line";
    line.SetPoints({{0, 0}, {10, 0}, {10, 10}, {10, 20}});
    ASSERT_EQ(line.mesh().size(), 3 * 6u);
    // The thickness counts to each side of the line, so a line with thickness 2 is 4 wide.
    EXPECT_EQ(line.mesh()[0], vec2(0, 2));
    EXPECT_EQ(line.mesh()[2], vec2(10, -2));
    line.SetLineRoundness(4);
    // Three corners to a triangle: 6 for the three segments, 4 for each of two ends and 4 for the
    // bend, 18 triangles in all.
    EXPECT_EQ(line.mesh().size(), 3 * (6 + 2 * 4 + 4u))
        << "two ends and one corner; straight on, there is none";
    for (const vec2 corner : line.mesh()) {
        EXPECT_GE(corner.x, -2.001f);
        EXPECT_LE(corner.x, 12.001f);
        EXPECT_LE(corner.y, 22.001f);
    }
}

// Utilities.

TEST(PackUtilities, WritesJsonOfBothGenerations) {
    const Json save{{"id", "a_1"},
                    {"on", true},
                    {"list", {1, -2}},
                    {"none", Json::object()},
                    {"empty", Json::array()},
                    {"time", 1766491061000.123}};
    const std::string text =
        R"({"id":"a_1","on":true,"list":[1,-2],"none":{},"empty":[],"time":1766491061000.123})";
    EXPECT_EQ(ShuntboxUtilities::ConvertToJsonString(save), text);
    EXPECT_EQ(LinePuzzleGame_Utilities::ConvertToJsonString(save), text);
    // With the second argument the quotes are escaped, so the result can stand inside another
    // string.
    EXPECT_EQ(ShuntboxUtilities::ConvertToJsonString(Json{{"a", "b"}}, true), R"({\"a\":\"b\"})");
    const std::map<int, char> letters{{1, 'x'}, {2, 'y'}};
    EXPECT_EQ(ShuntboxUtilities::ConvertToJsonString(letters), R"({"1":"x","2":"y"})");
    // The older generation takes no map with whole numbers as keys, where the newer one writes
    // them as strings. It also leaves characters without quotes.
    EXPECT_THROW(LinePuzzleGame_Utilities::ConvertToJsonString(letters), std::invalid_argument);
    EXPECT_EQ(LinePuzzleGame_Utilities::ConvertToJsonString(std::vector<char>{'x'}), "[x]");
    EXPECT_THROW(ShuntboxUtilities::ConvertToJsonString(Json{{"a", nullptr}}), std::invalid_argument);

    const std::string scrambled = ShuntboxUtilities::EncryptDecrypt(text + "关卡😀", 0x10181);
    EXPECT_FALSE(parse_json(scrambled));
    // The same call scrambles and restores. Only the lower 16 bits of the key count: 0x10181 and
    // 0x0181 work alike.
    EXPECT_EQ(ShuntboxUtilities::EncryptDecrypt(scrambled, 0x0181), text + "关卡😀");
}

TEST(PackUtilities, DoWhatTheirNamesSay) {
    using U = ShuntboxUtilities;
    // With zero or a negative number the answer is 1, also where arithmetic would give 4.
    for (const auto& [a, b, divisor] : {std::array{12, 18, 6}, {7, 7, 7}, {1, 9, 1}, {0, 4, 1}, {-4, 8, 1}})
        EXPECT_EQ(U::GCD(a, b), divisor);
    EXPECT_EQ(U::FormatTimer(0), "00:00");
    // The part of a second is dropped, not rounded: 75.9 seconds are 1 minute and 15. Minutes are
    // not turned into hours, as the next case shows.
    EXPECT_EQ(U::FormatTimer(75.9f), "01:15");
    EXPECT_EQ(U::FormatTimer(6000), "100:00");
    EXPECT_EQ(U::CalculateMD5Hash(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(U::CalculateMD5Hash("The quick brown fox jumps over the lazy dog"),
              "9e107d9d372bb6826bd81d3542a419d6");
    // Characters beyond ASCII are hashed as question marks.
    EXPECT_EQ(U::CalculateMD5Hash("Ä"), U::CalculateMD5Hash("?"));
    // Lines end at the line feed alone, so a carriage return stays in the last field.
    EXPECT_THAT(U::ParseCSVFile("a,b\r\nc", ','), ElementsAre(ElementsAre("a", "b\r"), ElementsAre("c")));
    std::vector<int> one{1, 2, 2}, other{2, 1, 2};
    EXPECT_TRUE(U::CompareLists(one, other));
    // The comparison works on the lists themselves and strikes out what both have. They are equal,
    // in whatever order, when nothing remains; otherwise the rest stays in them.
    EXPECT_TRUE(one.empty() && other.empty());
    one = {2, 1}, other = {1, 3};
    EXPECT_FALSE(U::CompareLists(one, other));
    EXPECT_THAT(one, ElementsAre(2));
    EXPECT_THAT(other, ElementsAre(3));
    EXPECT_EQ(U::CharToLower(U'Z'), U'z');
    EXPECT_EQ(U::CharToLower(U'Ä'), U'Ä');
}

// What is kept.

class Saves : public testing::Test {
  protected:
    Saves() { start(); }
    // The engine goes first, because its end still writes the saves. If the folder were removed
    // before that, it would be made again.
    ~Saves() override {
        engine_.reset();
        set_log_sink(nullptr);
        std::filesystem::remove_all(data_);
    }
    void start() {
        // Ends the old engine before the new one is built; the assignment alone would do it only
        // afterwards, with both alive for a while.
        engine_.reset();
        engine_ = std::make_unique<Engine>(EngineOptions{.visible = false, .seed = 1, .data = data_});
        set_log_sink([](LogLevel level, std::string_view text) {
            if (level == LogLevel::error) errors().emplace_back(text);
        });
        // Comes last, so a case sees only errors from the time after the start.
        errors().clear();
    }
    static std::vector<std::string>& errors() {
        static std::vector<std::string> lines;
        return lines;
    }
    void frames(int count) {
        for (int i = 0; i < count; ++i) engine_->frame(1.0 / 60);
    }
    // A missing file reads as the word none, which no save consists of.
    std::string file(const std::string& name) { return SafeFile::read(data_ / name).value_or("none"); }
    void put(const std::string& name, const std::string& text) { SafeFile::write(data_ / name, text); }

    /// A scene with all that is kept.
    void build_newer(float interval = 0) {
        // Built asleep, so amounts and interval are set before the managers wake and load.
        Object& root = build_asleep([&]() -> Object& {
            Object& managers = Object::make("Managers");
            // In the wrong order: they wake in the right one.
            managers.add<ShuntboxCurrencyManager>().currencyInfos = {{"coins", 20, {}}, {"stars", 3, {}}};
            managers.add<ShuntboxSoundManager>();
            managers.add<ShuntboxSaveManager>().saveInterval = interval;
            return managers;
        });
        root_ = root;
        frames(1);
    }
    void build_older() {
        root_ = build_asleep([&]() -> Object& {
            Object& managers = Object::make("Managers");
            managers.add<LinePuzzleGame_SoundManager>();
            managers.add<LinePuzzleGame_SaveManager>();
            return managers;
        });
        frames(1);
    }

    // The process number keeps tests that run side by side out of each other's files.
    const std::filesystem::path data_ =
        std::filesystem::temp_directory_path() / ("vt-saves-" + std::to_string(getpid()));
    std::unique_ptr<Engine> engine_;
    Ref<Object> root_;
};

TEST_F(Saves, AreWrittenWhenTheyAreDueAndReadAgain) {
    build_newer();
    auto& purse = *ShuntboxCurrencyManager::Instance();
    purse.Give("coins;25");
    // Giving may go below zero: 3 - 5 leaves -2, and this is saved and loaded like any other
    // amount.
    purse.Give("stars", -5);
    frames(200);
    EXPECT_EQ(file("SaveFiles/currency_manager.json"), "none") << "no interval, no writing by itself";
    // Only asks for a save, which is written in the next frame. What is spent until then is
    // included: 20 + 25 - 45 = 0.
    ShuntboxSaveManager::Instance()->save_soon();
    EXPECT_TRUE(purse.TrySpend("coins", 45)) << "still in the same frame";
    frames(1);
    EXPECT_EQ(file("SaveFiles/currency_manager.json"), R"({"amounts":{"coins":0,"stars":-2}})");
    ShuntboxSoundManager::Instance()->SetSoundTypeOnOff(SoundPlayer::SoundType::Music, false);
    // A pause writes at once, without a frame, as the program may not get another.
    engine_->pause(true);
    EXPECT_EQ(file("SaveFiles/sound_manager.json"), R"({"is_music_on":false,"is_sound_effects_on":true})");
    engine_->pause(false);
    purse.Give("coins", 7);
    start();
    EXPECT_EQ(file("SaveFiles/currency_manager.json"), R"({"amounts":{"coins":7,"stars":-2}})")
        << "at the end";
    build_newer();
    // The 7 that was written at the end, not the 20 that a new purse begins with.
    EXPECT_EQ(ShuntboxCurrencyManager::Instance()->GetAmount("coins"), 7);
    EXPECT_FALSE(ShuntboxSoundManager::Instance()->IsMusicOn);
}

TEST_F(Saves, DamageCostsOneFileAndIsKeptAside) {
    // This one is valid JSON with a wrong type, the other breaks off in the middle. Both count as
    // damage, and each manager falls back to its own first values.
    put("SaveFiles/currency_manager.json", R"({"amounts":{"coins":"many"}})");
    put("SaveFiles/sound_manager.json", R"({"is_music_on":fal)");
    build_newer();
    EXPECT_EQ(ShuntboxCurrencyManager::Instance()->GetAmount("coins"), 20);
    EXPECT_TRUE(ShuntboxSoundManager::Instance()->IsMusicOn);
    EXPECT_EQ(errors().size(), 2u);
    EXPECT_EQ(file("SaveFiles/sound_manager.json.damaged"), R"({"is_music_on":fal)");
    EXPECT_EQ(file("SaveFiles/currency_manager.json.damaged"), R"({"amounts":{"coins":"many"}})");
    // Before the file is put, not after: the engine that ends here writes its own amounts.
    start();
    put("SaveFiles/currency_manager.json", R"({"amounts":{"gone":4,"stars":8}})");
    build_newer();
    // An amount that the file lacks begins with its usual value, while the unknown name in the
    // file does no harm.
    EXPECT_EQ(ShuntboxCurrencyManager::Instance()->GetAmount("coins"), 20) << "one that it lacks";
    EXPECT_EQ(ShuntboxCurrencyManager::Instance()->GetAmount("stars"), 8);
}

TEST_F(Saves, OneOldFileHoldsAll) {
    build_older();
    EXPECT_TRUE(LinePuzzleGame_SoundManager::Instance()->IsMusicOn);
    LinePuzzleGame_SoundManager::Instance()->SetSoundTypeOnOff(SoundPlayer::SoundType::SoundEffect, false);
    start();
    const std::string whole = R"({"sound_manager":{"is_music_on":true,"is_sound_effects_on":false}})";
    // Here the managers share one file, each under its own name.
    EXPECT_EQ(file("save.json"), whole);
    build_older();
    EXPECT_FALSE(LinePuzzleGame_SoundManager::Instance()->IsSoundEffectsOn);
    start();
    const std::string damaged = R"({"game":{"a":1},"sound_manager":{"is_music_on":3}})";
    put("save.json", damaged);
    build_older();
    EXPECT_TRUE(LinePuzzleGame_SoundManager::Instance()->IsMusicOn);
    // Only the damaged part is lost. The part beside it can still be loaded, and the copy that is
    // kept aside holds the whole file.
    EXPECT_EQ(LinePuzzleGame_SaveManager::Instance()->LoadSave("game"), (Json{{"a", 1}}));
    EXPECT_EQ(file("save.json.damaged"), damaged);
}

TEST_F(Saves, MoneyIsCountedAndBadWordsAreRefused) {
    build_newer();
    auto& purse = *ShuntboxCurrencyManager::Instance();
    std::vector<std::string> changed;
    purse.OnCurrencyChanged = [&](const std::string& id) { changed.push_back(id); };
    // Asks for one more than there is. It is refused and not told as a change, so only the
    // spending and the giving after it appear in the list.
    EXPECT_FALSE(purse.TrySpend("coins", 21));
    EXPECT_TRUE(purse.TrySpend("coins", 20));
    purse.Give(" coins;+5 ");
    EXPECT_EQ(purse.GetAmount("coins"), 5);
    EXPECT_THAT(changed, ElementsAre("coins", "coins"));
    // No amount, one part too many, and an amount that is no number. None of them changes the
    // purse.
    for (const char* data : {"coins", "coins;1;2", "coins;x"}) purse.Give(data);
    purse.Give("gold", 1);
    EXPECT_THAT(
        errors(),
        ElementsAre(
            R"([CurrencyManager] Give(string data) : Data format incorrect: "coins", should be "id;amount")",
            R"([CurrencyManager] Give(string data) : Data format incorrect: "coins;1;2", should be "id;amount")",
            R"([CurrencyManager] Give(string data) : Amount must be an integer, given data: "coins;x")",
            R"([CurrencyManager] CheckCurrencyExists : The given currencyId "gold" does not exist)"));
    EXPECT_EQ(purse.GetAmount("coins"), 5);
}

// Work beside the game.

class Counting : public ShuntboxWorker {
  public:
    std::atomic<int> units = 0;
    // Units count up from 1, so -1 is never met and the work goes on without end.
    int fails_at = -1;

  protected:
    void Begin() override {}
    void DoWork() override {
        if (++units == fails_at) throw std::runtime_error("no more");
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
};

TEST_F(Framework, WorkersEndWithTheirWorkOrTheirObject) {
    auto failing = std::make_shared<Counting>();
    failing->fails_at = 2;
    bool told = false;
    ShuntboxWorkerBehaviour::StartWorker(failing,
                                         [&](ShuntboxWorker& worker) { told = worker.Error() == "no more"; });
    while (!failing->Stopped()) std::this_thread::yield();
    // The worker has stopped in its own thread, but the callback is run by a frame of the game,
    // which also removes the object.
    frames(2);
    EXPECT_TRUE(told);
    EXPECT_EQ(find_object("worker"), nullptr);

    auto endless = std::make_shared<Counting>();
    ShuntboxWorkerBehaviour::StartWorker(endless, {});
    // Destroying the object stops the thread, though the work itself would never end.
    destroy_now(*find_object("worker"));
    EXPECT_TRUE(endless->Stopped());
}

TEST_F(Framework, CallbacksRunOnceInTheMainThread) {
    LinePuzzleGame_InvokeOnMainThread::CreateInstance();
    LinePuzzleGame_InvokeOnMainThread::CreateInstance();
    EXPECT_EQ(all_of<LinePuzzleGame_InvokeOnMainThread>().size(), 1u);
    std::vector<int> called;
    const auto note = [&](const std::any& arg) { called.push_back(std::any_cast<int>(arg)); };
    std::thread([&] {
        // Called in another thread, but run by the frames below. The join makes sure that both
        // actions are waiting before the first of these frames.
        LinePuzzleGame_InvokeOnMainThread::Action([&](const std::any&) {
            called.push_back(0);
            LinePuzzleGame_InvokeOnMainThread::Action(note, 2);
            throw std::runtime_error("once is enough");
        });
        LinePuzzleGame_InvokeOnMainThread::Action(note, 1);
    }).join();
    frames(3);
    // The action queued from within comes after the one that was already waiting. The one that
    // throws neither holds up the others nor runs a second time.
    EXPECT_THAT(called, ElementsAre(0, 1, 2));
}

}  // namespace
}  // namespace vt::level_packs
