/*
 * Tries out the interface parts that the level games share: object pools, a scrolling list that
 * reuses its rows, fingers on a board, progress bars, a toggle and a drawn line. Most tests build
 * objects on the fixture's canvas, feed presses or offsets, let frames or seconds pass and then
 * look at positions, callbacks or the log. Input put into InputFeed is taken up by the next frame,
 * so the frames between the steps are part of what is tested. The line needs no canvas, as its
 * mesh is read directly.
 */
#include "engine/input/input.h"
#include "games/level_packs/framework/board_finger.h"
#include "games/level_packs/framework/progress.h"
#include "games/level_packs/framework/recyclable_list.h"
#include "games/level_packs/framework/ui_animation.h"
#include "games/level_packs/framework/ui_line.h"
#include "tests/games/level_packs/framework/framework_fixture.h"

namespace vt::level_packs {
namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

Object& make_row(Object& parent);

// A row that remembers what the list did with it: number is the data of the last Setup, or -1
// after Removed. The count of Initialize calls is static and outlives a test, so whoever checks it
// sets it to 0 first.
class Row : public RecyclableListItem<int> {
  public:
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
    // The pool starts with 0 objects, so the first request has to make one.
    ShuntboxObjectPool pool(make_row, 0, home);
    bool made = false;
    Object& first = pool.GetObject(canvas_, made);
    EXPECT_TRUE(made && first.active());
    // The object goes back while its animation still has a second to run. Returning it must stop
    // that, or the half second below would move it for its next user.
    UIAnimation::PositionX(first.need<Rect>(), 0, 500, 1).Play();
    ObjectPool::ReturnObjectToPool(first);
    EXPECT_EQ(first.parent(), &home);
    EXPECT_EQ(&pool.GetObject(canvas_, made), &first);
    EXPECT_FALSE(made);
    pass_seconds(0.5);
    EXPECT_EQ(first.need<Rect>().position().x, 0) << "as still as a new one";
    ShuntboxObjectPool::ReturnChildObjectsToPool(canvas_);
    EXPECT_FALSE(first.active());
    // The canvas came from no pool, so returning it is reported in the log.
    ObjectPool::ReturnObjectToPool(canvas_);
    EXPECT_THAT(logged().back(), testing::AllOf(HasSubstr("[ObjectPool]"), HasSubstr("Canvas")));

    // In this mode an unused object stays active but has opacity 0 and takes no presses. The one
    // object made in advance is the last child of the canvas.
    ObjectPool unseen(make_row, 1, canvas_, ObjectPool::PoolBehaviour::OpacityGroup);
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
    // Gives the numbers in the order of the rows under the canvas, so the comparisons also check
    // that reused rows are put in the right place.
    std::vector<int> shown() {
        std::vector<int> all;
        for (const Row* row : canvas_.all_in_children<Row>()) all.push_back(row->number);
        return all;
    }
    // Three in a line, and two and a half lines in view.
    ScrollView& scroll_ = ui::scroll(canvas_, "List").size(320, 250);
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
    EXPECT_THAT(shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8));
    for (int offset = 0; offset < 5000; offset += 170) {
        scroll_.set_offset(static_cast<float>(offset));
        // Lines are 100 high and hold 3: at offset 170 the first visible line is 170 / 100 = 1,
        // whose first number is 3. The division must be done in whole numbers before the
        // multiplication.
        EXPECT_EQ(shown().front(), offset / 100 * 3) << offset;
        EXPECT_GE(shown().size(), 9u) << offset;
    }
    scroll_.set_offset(120);
    EXPECT_THAT(shown(), ElementsAre(3, 4, 5, 6, 7, 8, 9, 10, 11));
    scroll_.set_offset(9000);  // past all that is shown
    EXPECT_THAT(shown(), ElementsAre(270, 271, 272, 273, 274, 275, 276, 277, 278));
    scroll_.set_offset(50);
    EXPECT_THAT(shown(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8));
    // A view of 250 touches at most 4 lines, as from 170 to 420, and 4 lines of 3 are 12 rows.
    EXPECT_LE(Row::made, 12);
    frames(1);
    canvas_.all_in_children<Row>()[4]->UIButton()->press();
    EXPECT_EQ(clicked, 4);

    // 4 numbers fill 2 lines, 200 high, which fit into the view of 250; so the offset has to fall
    // back to 0.
    list.UpdateDataObjects(numbers(4));
    EXPECT_THAT(shown(), ElementsAre(0, 1, 2, 3));
    EXPECT_EQ(scroll_.offset(), 0);
    list.UpdateDataObjects({});
    list.Refresh();
    EXPECT_THAT(shown(), IsEmpty());
}

TEST_F(Framework, ABoardFollowsItsFingersFromTheFirstPixel) {
    Object& board = ui::card(canvas_, "Board").size(400, 400);
    auto& finger = board.add<BoardFinger>();
    std::vector<std::string> heard;
    const auto note = [&](const char* what, int id, vec2 at) {
        heard.push_back(what + std::to_string(id) + " " + std::to_string(std::lround(at.x)));
    };
    finger.pressed = [&](int id, vec2 at) { note("down", id, at); };
    finger.moved = [&](int id, vec2 at) { note("move", id, at); };
    finger.released = [&](int id, vec2 at, bool cancelled) { note(cancelled ? "lost" : "up", id, at); };
    frames(1);
    InputFeed::press(1, {512, 384});
    InputFeed::move(1, {513, 384});
    // Finger 2 goes down off the board, so its later move across the board must not be heard.
    // Finger 1 began on the board and is followed to 900, outside it.
    InputFeed::press(2, {10, 10});  // beside it
    frames(1);
    InputFeed::move(1, {900, 384});
    InputFeed::move(2, {512, 384});
    // Move, release and a new press of the same finger fall into one frame, and each must be told
    // in its order.
    InputFeed::release(1, {901, 384});
    InputFeed::press(1, {500, 384});
    frames(1);
    EXPECT_THAT(heard, ElementsAre("down1 512", "move1 513", "move1 900", "up1 901", "down1 500"));
    heard.clear();
    // Switching the board off ends the held stroke at once as cancelled, at its last place and
    // without waiting for a frame.
    board.set_active(false);
    EXPECT_THAT(heard, ElementsAre("lost1 500"));
}

TEST_F(Framework, ABarThatWaitsInTheDarkShowsItsLastProgress) {
    Object& box = ui::box(canvas_, "Bar").size(660, 40).hidden();
    auto& bar = box.add<ShuntboxProgressBar>();
    bar.barFillArea = box.need<Rect>();
    bar.bar = ui::box(box, "Filling").size(1, 40).rect();
    bar.SetProgress(0.2f);
    bar.SetProgress(0.5f);
    box.set_active(true);
    frames(2);
    // The width runs from 60 at no progress to the full 660: 60 + 0.5 * 600 = 360. The earlier 0.2
    // leaves no trace.
    EXPECT_EQ(bar.bar->size(), vec2(360, 40));
    EXPECT_EQ(bar.GetBarWidth(0), 60);
    // A delay of half a second comes before half a second of movement: after 0.4 the bar still has
    // its starting width, after 1.4 it is full.
    bar.SetProgressAnimated(0, 1, 0.5f, 0.5f);
    pass_seconds(0.4);
    EXPECT_EQ(bar.bar->size().x, 60);
    pass_seconds(1);
    EXPECT_EQ(bar.bar->size().x, 660);

    auto& ring = box.add<ShuntboxProgressRing>([&](ShuntboxProgressRing& ring) {
        ring.firstHalf = ui::box(box, "First").rect();
        ring.secondHalf = ui::box(box, "Second").rect();
    });
    EXPECT_EQ(ring.firstHalf->transform().local_degrees().z, 180);
    // At 0.75 the first half is complete and has turned from 180 to 0, while the second is half
    // done and stands at 90.
    ring.SetProgress(0.75f);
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
    // The middle lies at 512, so the presses are 12 and 7 pixels left of it and then 8 right of
    // it.
    for (const float x : {500.0f, 505.0f, 520.0f}) {  // left, left, right of the middle
        InputFeed::press(0, {x, 384});
        frames(1);
        InputFeed::release(0, {x, 384});
        pass_seconds(0.3);
    }
    EXPECT_THAT(told, ElementsAre(true, false, true));
    EXPECT_EQ(toggle.handle->position().x, 100);
}

TEST(UILine, IsMadeOfSegmentsJointsAndRoundEnds) {
    ShuntboxUILine line;
    line.SetThickness(2);
    line.SetPoints({{0, 0}, {0, 0}});
    EXPECT_THAT(line.mesh(), IsEmpty()) << "one point is no line";
    line.SetPoints({{0, 0}, {10, 0}, {10, 10}, {10, 20}});
    // 3 segments of two triangles are 18 corners. The thickness counts to each side of the line,
    // hence the y of 2 and -2.
    ASSERT_EQ(line.mesh().size(), 3 * 6u);
    EXPECT_EQ(line.mesh()[0], vec2(0, 2));
    EXPECT_EQ(line.mesh()[2], vec2(10, -2));
    line.SetLineRoundness(4);
    // In triangles: 6 for the segments, 4 for each of two ends and 4 for the bend at (10, 0) make
    // 18, or 54 corners.
    EXPECT_EQ(line.mesh().size(), 3 * (6 + 2 * 4 + 4u))
        << "two ends and one corner; straight on, there is none";
    // Rounding may reach no further than the thickness of 2 beyond the points; the 0.001 allows
    // for float error.
    for (const vec2 corner : line.mesh()) {
        EXPECT_GE(corner.x, -2.001f);
        EXPECT_LE(corner.x, 12.001f);
        EXPECT_LE(corner.y, 22.001f);
    }
}

}  // namespace
}  // namespace vt::level_packs
