// Colours, draws and sticks as a child would, with a finger and with the mouse.
#include "engine/draw/picture.h"
#include "tests/app/script.h"

namespace vt::drawing {
namespace {

using testing::Each;

constexpr int mouse = 0, finger = 1;

// GoogleTest builds this fixture anew for every test, so each one starts its own run of the
// program and stands on the first picture once the constructor has pressed the start button. The
// parameter is the number of the pointer.
class DrawingGame : public testing::TestWithParam<int> {
  protected:
    DrawingGame() {
        game_.seconds(0.5);
        game_.click("Button_StartGame");
        game_.seconds(1);
    }

    vec2 place(const std::string& object) {
        const auto seen = game_.find(object);
        if (!seen) throw std::runtime_error("nobody sees " + object);
        return {seen->x, seen->y};
    }
    /// A place in an area of the fish on which no line is drawn.
    vec2 free_spot(const std::string& area) {
        const vec2 beside = area == "face" ? vec2(-20, 40) : area == "middle" ? vec2(0, -60) : vec2(12, 0);
        return place("fish/Parts/" + area) + beside;
    }
    void press_button(const std::string& name) {
        game_.click(name);
        game_.frames(3);
    }
    void tap(vec2 at, int pointer) {
        game_.tap(at.x, at.y, pointer);
        game_.frames(4);
    }
    // Presses at the first point, moves through every point including that one, and then lifts.
    // The wait grows with the way: four points give 8 frames.
    void draw(const std::vector<vec2>& way, int pointer) {
        game_.press(way.front().x, way.front().y, pointer);
        for (const vec2 at : way) game_.move(at.x, at.y, pointer);
        game_.release(pointer);
        game_.frames(static_cast<int>(way.size()) + 4);
    }
    /// What shows at each place, as 0xRRGGBB.
    std::vector<int> colors(const std::vector<vec2>& places) {
        game_.seconds(1.5);
        const Pixels shown = Pixels::decode(game_.picture());
        std::vector<int> colors;
        for (const vec2 at : places) {
            // Four bytes stand for a pixel, row after row. In a picture 1000 wide the place (3.7,
            // 2) begins at (2 * 1000 + 3) * 4 = 8012, as the casts drop the fraction. Places must
            // lie inside the picture.
            const auto* pixel = &shown.bytes[static_cast<std::size_t>(
                (static_cast<int>(at.y) * shown.width + static_cast<int>(at.x)) * 4)];
            colors.push_back(pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
        }
        return colors;
    }
    /// The strokes and stickers of a picture that can be seen.
    std::size_t drawn_on(const std::string& picture) { return game_.children(picture + " Contents").size(); }

    Script game_{{"DrawingAndColoring"}};
};

// Five areas in two colours make exactly the ten steps that are undone. Green covers blue, so the
// areas must be green before, white after ten undos and green again after ten redos; turning to
// the next picture and back must not change them.
TEST_P(DrawingGame, TenStepsAreUndoneAndDoneAgainAndAnotherPictureLeavesThemAlone) {
    const int pointer = GetParam();
    std::vector<vec2> areas;
    for (const char* name : {"face", "middle", "body", "belly_fin", "bubble"})
        areas.push_back(free_spot(name));
    for (const char* color : {"blue", "green"}) {
        press_button(color);
        for (const vec2 area : areas) tap(area, pointer);
    }
    const std::vector<int> coloured = colors(areas);
    EXPECT_THAT(coloured, Each(0x3fa648));
    for (int i = 0; i < 10; ++i) press_button("UndoButton");
    EXPECT_THAT(colors(areas), Each(0xffffff));
    for (int i = 0; i < 10; ++i) press_button("RedoButton");
    EXPECT_EQ(colors(areas), coloured);
    press_button("Next");
    EXPECT_EQ(game_.text("ShapeOrder"), "2/13");
    EXPECT_FALSE(game_.shows("fish"));
    press_button("Previous");
    EXPECT_EQ(colors(areas), coloured);
}

// Follows the number of things on the picture: the pencil's dot makes 1 and its stroke 2, the
// pattern adds one only for a stroke, the sticker makes 4, and the hand adds none.
TEST_P(DrawingGame, EachToolLeavesWhatItShould) {
    const int pointer = GetParam();
    const vec2 middle = place("Sheet");
    const std::vector<vec2> way{middle, middle + vec2(40, 0), middle + vec2(80, 30), middle + vec2(90, 60)};
    press_button("Tools/pencil");
    tap(middle, pointer);
    EXPECT_EQ(drawn_on("fish"), 1u) << "a dot";
    draw(way, pointer);
    EXPECT_EQ(drawn_on("fish"), 2u);
    press_button("Tools/pattern");
    tap(middle, pointer);
    EXPECT_EQ(drawn_on("fish"), 2u) << "a pattern has no dots";
    draw(way, pointer);
    EXPECT_EQ(drawn_on("fish"), 3u);
    press_button("Tools/stickers");
    tap(middle, pointer);
    EXPECT_EQ(drawn_on("fish"), 4u);
    press_button("Tools/hand");
    draw(way, pointer);
    EXPECT_EQ(drawn_on("fish"), 4u);
}
INSTANTIATE_TEST_SUITE_P(ByHand, DrawingGame, testing::Values(mouse, finger));

// A class of its own for tests that name their pointers themselves and run once with TEST_F. They
// have no parameter, so GetParam must not be called here.
class DrawingFaults : public DrawingGame {};

// Three things must remain at the end: the dot, the stroke cut off by the second finger and the
// one cut off by the key. They are undone one by one, which shows that each is a single step.
TEST_F(DrawingFaults, AKeyOrASecondFingerEndsAStrokeWhereItStands) {
    const vec2 middle = place("Sheet");
    const auto begin_stroke = [&] {
        game_.press(middle.x + 50, middle.y, finger);
        for (const float way : {20.0f, 40.0f, 60.0f}) {
            game_.frames(1);
            game_.move(middle.x + 50, middle.y + way, finger);
        }
        game_.frames(1);
    };
    press_button("Tools/pencil");
    tap(middle, finger);
    begin_stroke();
    game_.press(middle.x, middle.y + 90, 2);
    game_.frames(5);
    EXPECT_EQ(drawn_on("fish"), 2u) << "the second finger draws nothing";
    game_.release(finger);
    game_.release(2);
    game_.frames(5);
    begin_stroke();
    game_.say(":key right");
    game_.frames(3);
    game_.release(finger);
    game_.frames(3);
    // Turns back to the fish, as the right key has moved on to another picture.
    press_button("Previous");
    for (std::size_t left = 3; left > 0; --left) {
        EXPECT_EQ(drawn_on("fish"), left);
        press_button("UndoButton");
    }
    EXPECT_EQ(drawn_on("fish"), 0u);
}

// The dot is drawn first so that a stroke left behind by the zoom would show as a second thing.
// Whether the fingers come down 0, 1 or 10 frames apart, one undo must still empty the picture.
TEST_F(DrawingFaults, TwoFingersThatZoomLeaveNothingToUndo) {
    const vec2 middle = place("Sheet");
    press_button("Tools/pencil");
    tap(middle, finger);
    for (const int between : {0, 1, 10}) {
        game_.press(middle.x + 50, middle.y, finger);
        game_.frames(between);
        game_.press(middle.x, middle.y + 90, 2);
        game_.frames(5);
        game_.release(finger);
        game_.release(2);
        game_.frames(5);
        EXPECT_EQ(drawn_on("fish"), 1u) << between;
    }
    press_button("UndoButton");
    EXPECT_EQ(drawn_on("fish"), 0u);
}

// No colour is chosen, so the first finger's area takes the one set at the start, 0xe53935; the
// second finger's area must stay white although that finger comes down while the first is held.
TEST_F(DrawingFaults, TheFirstFingerAloneColours) {
    const vec2 one = free_spot("middle"), other = free_spot("bubble");
    game_.press(one.x, one.y, 1);
    game_.frames(3);
    game_.press(other.x, other.y, 2);
    game_.frames(3);
    game_.release(1);
    game_.release(2);
    EXPECT_THAT(colors({one, other}), testing::ElementsAre(0xe53935, 0xffffff));
}

TEST_F(DrawingFaults, ThePictureChosenInTheAlbumIsTheOneThatIsDrawnOn) {
    press_button("AlbumButton");
    game_.seconds(1);
    game_.say(":key right");
    game_.say(":key right");
    game_.seconds(1);
    game_.click("Shape-3");
    game_.seconds(1);
    EXPECT_FALSE(game_.shows("CloseAlbum"));
    EXPECT_FALSE(game_.shows("fish"));
    EXPECT_EQ(game_.text("ShapeOrder"), "3/13");
    press_button("Tools/stickers");
    tap(place("Sheet"), finger);
    EXPECT_EQ(drawn_on("house"), 1u);
    press_button("AlbumButton");
    game_.seconds(1);
    // The tap falls on the open album while stickers are still chosen; the count must stay at 1,
    // so it may not reach the sheet behind.
    tap(place("Album/Title"), finger);
    game_.say(":key escape");
    game_.frames(5);
    EXPECT_FALSE(game_.shows("CloseAlbum"));
    EXPECT_EQ(drawn_on("house"), 1u);
}

TEST_F(DrawingFaults, AStickerStaysWhereItWasPlacedBelowAllThatComesLater) {
    const vec2 face = free_spot("face");
    press_button("Tools/stickers");
    // The finger slides far away before it lifts, yet the sticker has to stay at the point of the
    // press.
    draw({face, place("Sheet") + vec2(0, 200)}, finger);
    const auto sticker = game_.find("Stamp");
    ASSERT_TRUE(sticker);
    EXPECT_NEAR(sticker->x, face.x, 3);
    EXPECT_NEAR(sticker->y, face.y, 3);
    const std::vector<int> star = colors({face});
    EXPECT_THAT(star, testing::Not(Each(0xffffff)));
    // Later colour covers the sticker, and undoing it brings back the same pixel; the eraser then
    // wipes the place to white.
    press_button("Tools/bucket");
    tap(face, finger);
    EXPECT_THAT(colors({face}), Each(0xe53935));
    press_button("UndoButton");
    EXPECT_EQ(colors({face}), star);
    press_button("Tools/eraser");
    draw({face - vec2(20, 0), face, face + vec2(20, 0)}, finger);
    EXPECT_THAT(colors({face}), Each(0xffffff));
}

TEST_F(DrawingFaults, ColoursCanBeUsedAfterARunThatEndedWithTheLastSticker) {
    press_button("Tools/stickers");
    press_button(game_.children("Contents").back().name);
    // The message starts the scene again inside the same program. No tool is pressed in the second
    // run, so the tap shows that the earlier choice of the last sticker doesn't keep it from
    // colouring.
    game_.say(R"(ReceiveGameConfigMessage {"SceneName":"DrawingAndColoring"})");
    game_.seconds(0.5);
    game_.click("Button_StartGame");
    game_.seconds(1);
    const vec2 face = free_spot("face");
    tap(face, finger);
    EXPECT_THAT(colors({face}), testing::Not(Each(0xffffff)));
}

TEST(DrawingScreen, AllToolsAreInViewOnEachScreen) {
    for (const auto& [size, height] :
         {std::pair{"1024x768", 768}, {"1280x800", 800}, {"1280x720", 720}, {"1200x540", 540}}) {
        Script game({"DrawingAndColoring", "--size", size});
        game.seconds(0.5);
        for (const Seen& tool : game.children("Tools")) {
            // y is the middle of a tool, so half its height is taken off and added: one 80 high at
            // 728 ends exactly at 768.
            EXPECT_GE(tool.y - tool.height / 2, 0) << size;
            EXPECT_LE(tool.y + tool.height / 2, height) << size << " " << tool.name;
        }
    }
}

TEST_F(DrawingFaults, ThePictureIsWipedOnlyWhenAsked) {
    const vec2 face = free_spot("face");
    tap(face, finger);
    press_button("TrashButton");
    game_.seconds(0.5);
    game_.click("NoButton");
    EXPECT_THAT(colors({face}), Each(0xe53935));
    press_button("TrashButton");
    game_.seconds(0.5);
    game_.click("YesButton");
    EXPECT_THAT(colors({face}), Each(0xffffff));
    tap(face, finger);
    EXPECT_THAT(colors({face}), Each(0xe53935)) << "drawing goes on";
}

TEST_F(DrawingFaults, TwoFingersAndTheWheelBringTheDrawingNearer) {
    const auto width = [this] { return game_.find("fish")->width; };
    const double whole = width();
    const vec2 middle = place("Sheet");
    press_button("Tools/hand");
    game_.press(middle.x - 20, middle.y, 1);
    game_.press(middle.x + 20, middle.y, 2);
    // The fingers go from 40 to 480 apart, twelve times as far, while the drawing must stop at 2.5
    // times its size.
    for (int i = 20; i < 250; i += 10) {
        game_.move(middle.x - i, middle.y, 1);
        game_.move(middle.x + i, middle.y, 2);
        game_.frames(1);
    }
    game_.seconds(1.5);
    EXPECT_NEAR(width() / whole, 2.5, 0.05) << "as near as it comes";
    game_.release(1);
    game_.release(2);
    game_.seconds(0.2);
    press_button("ResetZoom");
    game_.seconds(2);
    EXPECT_NEAR(width() / whole, 1, 0.05);
    game_.move(middle.x, middle.y, mouse);
    game_.frames(2);
    for (int i = 0; i < 5; ++i) {
        game_.say(":wheel 1");
        game_.frames(2);
    }
    game_.seconds(1);
    EXPECT_GT(width() / whole, 1.2);
}

TEST_F(DrawingFaults, ADragCarriesOnByFiveOfItsLastSteps) {
    press_button("Tools/hand");
    const vec2 zoom = place("ZoomIn"), middle = place("Sheet");
    game_.press(zoom.x, zoom.y, finger);
    game_.seconds(2);
    game_.release(finger);
    game_.seconds(1);
    const double before = game_.find("fish")->x;
    game_.press(middle.x, middle.y, finger);
    for (int way = 20; way <= 80; way += 20) {
        game_.frames(1);
        game_.move(middle.x + way, middle.y, finger);
    }
    // The finger rests for four frames before it lifts, and its last step must still count.
    game_.frames(4);
    game_.release(finger);
    game_.seconds(2);
    // Four steps of 20 carry the drawing 80, and five times the last step adds 100, so it ends 180
    // further.
    EXPECT_NEAR(game_.find("fish")->x - before, 80 + 5 * 20, 3);
}

}  // namespace
}  // namespace vt::drawing
