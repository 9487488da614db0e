/*
 * Builds small interfaces on a canvas, feeds them fingers through InputFeed and reads off
 * positions, clicks, offsets and values. What is fed is handled in the next frame, so a test runs
 * at least one before it checks, and more where an animation or a thrown list has to come to rest.
 * Fingers are placed in pixels while sizes and offsets are in canvas units, so expected values on
 * the flat canvas are twice the distance a finger moves. The last test makes panels from a YAML
 * file and reads the log.
 */
#include "engine/draw/camera.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/storage/safe_file.h"
#include "engine/ui/build.h"
#include "engine/ui/panel_package.h"
#include "tests/engine/engine_fixture.h"
#include "tests/new_folder.h"

namespace vt {
namespace {

/// A canvas on a screen of 1024 by 768: one unit is half a pixel.
class UiTest : public EngineTest {
  protected:
    void tap(Object& part) {
        // Takes the centre of the rectangle, since the origin of the transform need not lie there.
        const vec2 at = vec2(part.transform().to_world(vec3(part.need<Rect>().centre(), 0)));
        InputFeed::press(0, at);
        frames(1);
        InputFeed::release(0, at);
        frames(1);
    }
    Object& canvas_ = ui::canvas("Canvas");
};

TEST_F(UiTest, RectanglesFollowTheirParentAndWhatMovesThem) {
    auto box = ui::box(canvas_, "Box").at(ui::Corner::top_right, {-100, -50}).size(200, 100);
    // The canvas measures 2048 by 1536 units around its middle, so its top right corner is at
    // (1024, 768). The box hangs there by its own top right corner, hence offset_max equals the
    // offset given.
    EXPECT_EQ(vec2(box.object().transform().local_position()), vec2(1024 - 100, 768 - 50));
    EXPECT_EQ(box->offset_max(), vec2(-100, -50));
    move_to(box.object(), {0, 0, 0}, 0);
    frames(2);
    // The middle of the canvas, seen from the corner the box is tied to.
    EXPECT_EQ(box->position(), vec2(-1024, -768));

    auto inner = ui::box(box, "Inner").fill({10, 20, 30, 40});
    // The margins are left, bottom, right and top: 200 - 10 - 30 = 160 and 100 - 20 - 40 = 40.
    EXPECT_EQ(inner->size(), vec2(160, 40));
    inner->set_offset_max({0, 0});
    EXPECT_EQ(inner->size(), vec2(190, 80));
    EXPECT_EQ(inner->offset_min(), vec2(10, 20));
    box->set_size({400, 300});
    frames(1);
    // The margins stay and the size follows: 400 - 10 = 390 and 300 - 20 = 280.
    EXPECT_EQ(inner->size(), vec2(390, 280));
    EXPECT_EQ(inner->offset_min(), vec2(10, 20));
}

TEST_F(UiTest, AButtonClicksOnceAndComesBackToItsSize) {
    int clicks = 0;
    auto button = ui::button(canvas_, "Button", "开始").click([&] { ++clicks; });
    frames(1);
    tap(button);
    frames(60);
    EXPECT_EQ(clicks, 1);
    ui::pop_up(button);
    frames(16);
    tap(button);  // just as it has grown to its size
    frames(60);
    EXPECT_EQ(clicks, 2);
    // Exactly 1: a press during the growth must not leave the button at a size in between.
    EXPECT_EQ(button.object().transform().local_scale().x, 1);
    // Lies over the button and takes the tap in its place.
    ui::veil(canvas_);
    tap(button);
    EXPECT_EQ(clicks, 2);
}

TEST_F(UiTest, AButtonHearsOnlyFingersThatCameForWhatItIs) {
    int clicks = 0;
    auto button = ui::button(canvas_, "Button", "7").click([&] { ++clicks; });
    frames(1);
    const vec2 at =
        vec2(button.object().transform().to_world(vec3(button.object().need<Rect>().centre(), 0)));
    InputFeed::press(1, at);
    frames(1);
    // From here on the button stands for something new, so finger 1, which is already down, no
    // longer counts; finger 0 comes afterwards and does.
    button.object().need<Button>().renew();
    frames(1);
    InputFeed::press(0, at);
    InputFeed::release(1, at);
    frames(1);
    EXPECT_EQ(clicks, 0) << "held since it stood for something else";
    InputFeed::release(0, at);
    frames(1);
    EXPECT_EQ(clicks, 1);

    auto cover = ui::button(canvas_, "Cover", "");
    // The cover goes away when it is clicked and lays the button bare.
    cover.click([&] { cover.object().set_active(false); });
    frames(30);
    tap(cover);
    button.object().need<Button>().rest(0.5f);
    // 0.1 s of the rest of 0.5 s. The finger comes down within it and is lifted after it is over,
    // and still must not click.
    frames(6);
    InputFeed::press(0, at);
    pass_seconds(0.8);
    InputFeed::release(0, at);
    frames(1);
    EXPECT_EQ(clicks, 1) << "came while it rested, though it was heard later";
}

TEST_F(UiTest, ADropDownTellsWhatThePlayerChose) {
    std::vector<int> chosen;
    auto drop_down = ui::drop_down(canvas_, "Choice", {"a", "b", "c"}, 7);
    // 7 lies beyond the three choices and is held to the last one.
    EXPECT_EQ(drop_down->value(), 2);
    drop_down->changed += [&](int value) { chosen.push_back(value); };
    frames(1);
    tap(drop_down);
    frames(30);
    tap(canvas_.at("DropDownList/Card/List/Content/Option1"));
    EXPECT_EQ(chosen, std::vector<int>{1});
    EXPECT_EQ(drop_down->caption(), "b");
    EXPECT_FALSE(canvas_.find("DropDownList"));
}

TEST_F(UiTest, SixChoicesAreAllInReachWhereverTheFieldStands) {
    // The canvas reaches 768 units up and down, so at 600 there is little room on one side of the
    // field.
    for (const float y : {-600.0f, -100.0f, 0.0f, 300.0f, 600.0f}) {
        auto drop_down =
            ui::drop_down(canvas_, "Choice", {"1", "2", "3", "4", "5", "6"}).at(ui::Corner::centre, {0, y});
        frames(1);
        tap(drop_down);
        frames(30);
        tap(canvas_.at("DropDownList/Card/List/Content/Option5"));
        EXPECT_EQ(drop_down->value(), 5) << y;
        destroy_now(drop_down.object());
    }
}

TEST_F(UiTest, AListOfFiveHundredScrollsWithinItsEnds) {
    auto list = ui::scroll(canvas_, "List").size(600, 1000);
    for (int i = 0; i < 500; ++i) ui::well(ui::content(list), "Row").size(600, 100);
    frames(2);
    // 500 rows of 100 with gaps of 16 between them make 57984; less the 1000 in view, 56984 remain
    // to scroll.
    EXPECT_FLOAT_EQ(list->longest_offset(), 500 * 116 - 16 - 1000);
    const vec2 at = vec2(list.object().transform().position());
    InputFeed::press(0, at);
    for (int i = 1; i < 10; ++i) {
        InputFeed::move(0, at + vec2(0, i * 20));
        frames(1);
    }
    InputFeed::release(0, at + vec2(0, 180));
    frames(1);
    EXPECT_GT(list->offset(), 300);
    // Before the first row: the list has to come back to its beginning by itself.
    list->set_offset(-500);
    frames(300);
    EXPECT_EQ(list->offset(), 0);
}

TEST_F(UiTest, ASliderFollowsTheFingerAlsoBesideIt) {
    auto slider = ui::slider(canvas_, "Slider", 0).size(600, 40);
    frames(1);
    const vec2 middle = vec2(slider.object().transform().position());
    InputFeed::press(0, middle);
    frames(1);
    EXPECT_NEAR(slider->value(), 0.5f, 1e-3f);
    // 75 pixels are 150 units, a quarter of the width of 600, so 0.5 becomes 0.75; the 200 pixels
    // across do not matter.
    InputFeed::move(0, middle + vec2(75, 200));
    frames(1);
    EXPECT_NEAR(slider->value(), 0.75f, 1e-3f);
}

TEST_F(UiTest, AFingerThatRestsBeforeItIsLiftedThrowsNoList) {
    auto list = ui::scroll(canvas_, "List").size(600, 1000);
    ui::box(ui::content(list), "Tall").size(600, 5000);
    frames(1);
    // Drags by 100 pixels, which is 200 units, rests and lets go. Without a rest the list runs on
    // past 400; after 30 frames of rest it stays at 200.
    const auto drag = [&](int frames_of_rest) {
        list->set_offset(0);
        const vec2 from = vec2(list.object().transform().position());
        InputFeed::press(0, from);
        for (int i = 1; i <= 5; ++i) {
            InputFeed::move(0, from + vec2(0, 20 * i));
            frames(1);
        }
        frames(frames_of_rest);
        InputFeed::release(0, from + vec2(0, 100));
        frames(60);
        return list->offset();
    };
    EXPECT_GT(drag(0), 400);
    EXPECT_NEAR(drag(30), 200, 1);
}

TEST_F(UiTest, AStackThatHugsAPartThatFillsItComesToRest) {
    auto card = ui::card(canvas_, "Card").stacked();
    // Card and part take their sizes from each other, the part standing out by 10 on every side;
    // the layout must still settle within the frame.
    ui::box(card, "Filling").fill(vec4(-10));
    frames(1);
    EXPECT_GT(card->rect().size().y, 0);
}

TEST_F(UiTest, ACanvasInTheWorldIsPressedThroughTheCamera) {
    Object& eye = Object::make("Camera");
    eye.transform().set_local_position({3, 0, -10});
    eye.add<Camera>();  // 10 units high: 76.8 pixels a unit
    int clicks = 0;
    const auto add_canvas = [&clicks](int order, int worth) {
        Object& board = Object::make("Board");
        board.add<Rect>().set_size_delta({200, 200});
        board.transform().set_local_scale(0.01f);
        board.add<Canvas>([order](Canvas& canvas) {
            canvas.in_world = true;
            canvas.order_in_layer = order;
        });
        ui::button(board, "Button", "").size(100, 100).click([&clicks, worth] { clicks += worth; });
    };
    add_canvas(2, 1);
    add_canvas(1, 100);
    frames(1);
    // The boards stand at the origin, 3 units left of the camera. A button of 100 at scale 0.01 is
    // one unit wide and reaches 38.4 pixels to each side, so the first two places hit it and the
    // one at 50 misses.
    const vec2 place = vec2(512 - 3 * 76.8f, 384);
    for (const vec2 at : {place, place + vec2(30, 0), place + vec2(50, 0)}) {
        InputFeed::press(0, at);
        InputFeed::release(0, at);
        frames(1);
    }
    // Two hits worth 1 each: the board with the higher order takes them, and a click on the one
    // behind would add 100.
    EXPECT_EQ(clicks, 2);
}

TEST(PanelPackageTest, AMistakeCostsOneLineAndOnePart) {
    const NewFolder folder;
    SafeFile::write(folder.path / "resources/panels/Broken.yaml", R"(
- card: Ground
  parts:
    - buton: A
    - button: B
      wrods: 开始
    - button: C
      size: wide
    - button: D
      at: [middle, 0, 0]
    - button: E
      words: 好
)");
    Engine engine({.visible = false, .seed = 1, .assets = folder.path});
    static std::vector<std::string> logged;
    set_log_sink([](LogLevel, std::string_view text) { logged.emplace_back(text); });
    Object& canvas = ui::canvas("Canvas");
    Object& panel = PanelPackage::make("Broken", canvas);
    PanelPackage::make("Missing", canvas);
    set_log_sink(nullptr);
    ASSERT_EQ(logged.size(), 5u);
    EXPECT_EQ(logged[0], "panel Broken: line 4: there is no kind of part buton");
    EXPECT_EQ(logged[1], "panel Broken: line 6: unknown word wrods");
    EXPECT_THAT(logged[2], testing::HasSubstr("line 7"));
    EXPECT_EQ(logged[3], "panel Broken: line 10: unknown word middle");
    EXPECT_EQ(logged[4], "there is no panel Missing");
    // The last part comes after all the mistakes and is still made in full.
    ASSERT_TRUE(PanelPackage::find(panel, "E"));
    EXPECT_EQ(PanelPackage::find(panel, "E")->get_in_children<Label>()->text, "好");
}

}  // namespace
}  // namespace vt
